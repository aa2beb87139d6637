using System.Diagnostics;
using System.Text;

namespace Holm.Engine;

/// <summary>The steps of a tour that point, scroll and type. A place is a node, or x,y in pixels from the upper left, as pictures are measured.</summary>
public sealed class TourHand(Tour tour)
{
    private const float MoveTime = 0.15f,
        DragTime = 0.4f,
        LongestUnrest = 0.6f;

    // Notches of the wheel in a frame.
    private const float QuickTurn = 2;

    private Vector2 m_pointer;

    public IEnumerable<object?> Click(string place) => Tour.Join(Reach(place), Press(), Release());

    /// <summary>Whether a press would reach that node now.</summary>
    public static bool CanReach(string node) => WhyOutOfReach(node) is null;

    /// <summary>All controls that a press would reach now, with their places in pixels from the lower left.</summary>
    public static List<(Transform Node, Vector2 Place)> FindControls() =>
        [
            .. from node in Scenes.Roots.SelectMany(TourNodes.Branch)
            where node.GetComponent<Selectable>() is not null
            let place = TourNodes.PlaceOf(node)
            where place is { } at && TourNodes.ViewOf(node).Contains(at) && TourNodes.Cover(node, at) is null && TakesPress(at)
            select (node, place.Value),
        ];

    /// <summary>Presses at once, and lets go at the second place.</summary>
    public IEnumerable<object?> Swipe(Vector2 from, Vector2 to)
    {
        const int Steps = 4;
        Add(new InputEvent(InputKind.PointerMove, position: from));
        Add(new InputEvent(InputKind.PointerDown, position: from));
        yield return null;
        for (var i = 1f; from != to && i <= Steps; i++)
        {
            Add(new InputEvent(InputKind.PointerMove, position: Vector2.Lerp(from, to, i / Steps)));
            yield return null;
        }
        Add(new InputEvent(InputKind.PointerUp, position: m_pointer = to));
        yield return null;
    }

    public IEnumerable<object?>? Read(string step, string[] words) =>
        (step, words) switch
        {
            ("click", [var place]) => Click(place),
            ("click", [var place, var times]) => Repeat(place, (int)TourScript.Number(times)),
            ("double-click", [var place]) => Tour.Join(Click(place), Press(), Release()),
            ("double-click", [var place, var seconds]) => Tour.Join(
                Click(place),
                Tour.Wait(TourScript.Number(seconds)),
                Press(),
                Release()
            ),
            ("tap", [var place]) => Tour.Join(MoveTo(place, MoveTime), AwaitOpening(), Press(), Release()),
            ("hold", [var place, var seconds]) => Tour.Join(Reach(place), Press(), Tour.Wait(TourScript.Number(seconds)), Release()),
            ("down", [var place]) => Tour.Join(Reach(place), Press()),
            ("move", [var place]) => Tour.Join(MoveTo(place, MoveTime), Point()),
            ("wheel", [var place, var notches]) => Tour.Join(MoveTo(place, MoveTime), Turn(TourScript.Number(notches))),
            ("up", []) => Release(),
            ("drag", [var from, var to]) => Tour.Join(Reach(from), Press(), MoveTo(to, DragTime), Release()),
            ("drag", [var from, var to, "by", var picture]) => Tour.Join(
                Reach(from),
                Press(),
                MoveTo(to, DragTime),
                Aim(picture, to),
                Release()
            ),
            ("scroll-to", [var node]) => ScrollTo(node, null),
            ("scroll-to", [var node, "in", var list]) => ScrollTo(node, list),
            ("type", [var text]) => Type(text),
            ("fill", [var field, var text]) => Tour.Join(
                Click(field),
                Strike(KeyCode.LeftControl, KeyCode.A),
                Strike(KeyCode.Backspace),
                Type(text)
            ),
            ("key", [var names]) => Strike([.. names.Split('+').Select(Key)]),
            // For letters that no key has, it changes a key's meaning for as long as it is held. A slow frame must not miss that.
            ("keyboard", ["type", var text]) => Run(
                "env",
                ["LC_ALL=C.UTF-8", "xdotool", "type", "--delay", Ascii.IsValid(text) ? "0" : "2500", text]
            ),
            ("keyboard", ["key" or "keydown" or "keyup", _]) => Run("xdotool", words),
            ("mouse", ["click", var place]) => UseMouse(place, "1", 1),
            ("mouse", ["click", var place, var times]) => UseMouse(place, "1", TourScript.Number(times)),
            ("mouse", ["wheel", var place, var notches]) when TourScript.Number(notches) is var count => UseMouse(
                place,
                count > 0 ? "4" : "5",
                Math.Abs(count)
            ),
            _ => null,
        };

    /// <summary>Whether what lies there has been open for long enough.</summary>
    private static bool TakesPress(Vector2 at) => !Pointers.IsTooEarly(CanvasHit.Find(at).target, at, Time.unscaledTime);

    private static bool IsPoint(string place) => place is [>= '0' and <= '9', ..] && place.Contains(',');

    private static KeyCode Key(string name) =>
        Enum.TryParse<KeyCode>(name, true, out var key) ? key : throw new FormatException($"there is no key '{name}'");

    /// <summary>A place in pixels from the lower left, or the reason why it can't be pointed at.</summary>
    private static Vector2? Locate(string place, out string why)
    {
        why = "";
        if (IsPoint(place))
        {
            var point = TourScript.Pair(place, ',');
            return new Vector2(point.x, Screen.height - point.y);
        }
        if (TourNodes.Find(place, out why) is not { } node)
            return null;
        if (TourNodes.PlaceOf(node) is { } at && TourNodes.ViewOf(node).Contains(at))
            return at;
        why = $"{TourNodes.PathOf(node)} lies out of sight";
        return null;
    }

    private static string? WhyOutOfReach(string place)
    {
        if (Locate(place, out var why) is not { } at)
            return why;
        if (!IsPoint(place) && TourNodes.Cover(TourNodes.Find(place, out _)!, at) is { } cover)
            return $"{TourNodes.PathOf(cover.transform)} lies over it";
        return TakesPress(at) ? null : "its window is still opening";
    }

    /// <summary>Brings the system's own pointer there; all its presses come at once, and each is let go in the same moment.</summary>
    private static IEnumerable<object?> UseMouse(string place, string button, float times)
    {
        foreach (var frame in Tour.WaitWhile(() => WhyOutOfReach(place)))
            yield return frame;
        var at = Locate(place, out _)!.Value;
        string[] way = ["search", "--name", "^Holm$", "mousemove", "--window", "%1", $"{at.x:0}", $"{Screen.height - at.y:0}"];
        string[] press = ["mousedown", button, "mouseup", button];
        foreach (var frame in Run("xdotool", [.. way, .. Enumerable.Repeat(press, (int)times).SelectMany(static words => words)]))
            yield return frame;
    }

    private static IEnumerable<object?> Run(string program, string[] words)
    {
        using var running = Process.Start(program, words);
        while (!running.HasExited)
            yield return null;
        if (running.ExitCode != 0)
            throw new TourException($"{program} ended with {running.ExitCode}");
    }

    private void Add(InputEvent input) => tour.Engine.input.Add(input);

    private IEnumerable<object?> Repeat(string place, int times) =>
        Enumerable.Range(0, times).SelectMany(_ => Tour.Join(Click(place), Tour.Wait(0.5f)));

    /// <summary>Brings the pointer onto a place, as soon as nothing lies over it.</summary>
    private IEnumerable<object?> Reach(string place)
    {
        foreach (var frame in Tour.WaitWhile(() => ScrollTowards(place) ? "it can't be scrolled to" : WhyOutOfReach(place)))
            yield return frame;
        foreach (var frame in Tour.Join(Rest(place), MoveTo(place, MoveTime)))
            yield return frame;
        // Something may have come up meanwhile.
        foreach (var frame in Tour.WaitWhile(() => WhyOutOfReach(place)))
            yield return frame;
        m_pointer = Locate(place, out _)!.Value;
    }

    private IEnumerable<object?> AwaitOpening() => Tour.WaitWhile(() => TakesPress(m_pointer) ? null : "its window doesn't open");

    /// <summary>Lets a window finish coming in. What never stands still is pressed all the same.</summary>
    private IEnumerable<object?> Rest(string place)
    {
        Vector2? last = null;
        for (var end = Time.unscaledTime + LongestUnrest; !tour.HasOwnPace && Time.unscaledTime < end; )
        {
            var now = Locate(place, out _);
            if (now == last)
                break;
            last = now;
            yield return null;
        }
    }

    /// <summary>Moves the pointer over as many frames as a hand would take, after a target that may move itself.</summary>
    private IEnumerable<object?> MoveTo(string place, float seconds)
    {
        foreach (var frame in Tour.WaitWhile(() => Locate(place, out var why) is null ? why : null))
            yield return frame;
        var (from, passed) = (m_pointer, 0f);
        while (passed < seconds)
        {
            passed += Time.SteadyDeltaTime;
            m_pointer = Vector2.Lerp(from, Locate(place, out _) ?? m_pointer, passed / seconds);
            Add(new InputEvent(InputKind.PointerMove, position: m_pointer));
            yield return null;
        }
    }

    /// <summary>Moves the pointer until a thing that it drags along is seen over the place, as a player aims.</summary>
    private IEnumerable<object?> Aim(string picture, string to)
    {
        foreach (var frame in Tour.Join(Tour.WaitWhile(() => Locate(picture, out var why) is null ? why : null), Rest(picture)))
            yield return frame;
        m_pointer += Locate(to, out _)!.Value - Locate(picture, out _)!.Value;
        Add(new InputEvent(InputKind.PointerMove, position: m_pointer));
        yield return null;
    }

    private IEnumerable<object?> Press() =>
        Tour.Do(() =>
        {
            // Links in texts know their places only once they were drawn.
            if (tour.Engine.isHurried)
                Graphics.DrawCameras(null);
            Add(new InputEvent(InputKind.PointerDown, position: m_pointer));
        });

    private IEnumerable<object?> Release() => Tour.Do(() => Add(new InputEvent(InputKind.PointerUp, position: m_pointer)));

    /// <summary>Leaves a mouse there, which shows what it points at; presses come as from a finger, and pictures without that light.</summary>
    private IEnumerable<object?> Point() => Tour.Do(() => Add(new InputEvent(InputKind.PointerMove, position: m_pointer, isMouse: true)));

    private IEnumerable<object?> Turn(float notches) =>
        Tour.Do(() => Add(new InputEvent(InputKind.Wheel, position: m_pointer, amount: notches)));

    private IEnumerable<object?> Type(string text)
    {
        foreach (var letter in text.EnumerateRunes())
        {
            Add(new InputEvent(InputKind.Text, text: letter.ToString()));
            yield return null;
        }
    }

    private IEnumerable<object?> Strike(params KeyCode[] keys)
    {
        foreach (var key in keys)
            Add(new InputEvent(InputKind.KeyDown, key));
        yield return null;
        foreach (var key in keys.Reverse())
            Add(new InputEvent(InputKind.KeyUp, key));
        yield return null;
    }

    /// <summary>Long lists have only the rows near their view, so it goes through the list until the node is there: to the end, then back.</summary>
    private IEnumerable<object?> ScrollTo(string node, string? listName)
    {
        foreach (var frame in Tour.WaitWhile(() => FindList(listName) is null ? "there is no list to scroll" : null))
            yield return frame;
        var list = FindList(listName)!;
        foreach (var notches in (float[])[-QuickTurn, QuickTurn])
        {
            for (var (still, end) = (0, Time.unscaledTime + 120); still < 10 && Time.unscaledTime < end; )
            {
                if (TourNodes.FindAll(node).Count > 0)
                    break;
                var before = list.content!.anchoredPosition;
                TurnWheel(list, notches);
                yield return null;
                still = list.content.anchoredPosition == before ? still + 1 : 0;
            }
        }
        foreach (var frame in Tour.WaitWhile(() => ScrollTowards(node) || Locate(node, out _) is null ? WhyOutOfReach(node) : null))
            yield return frame;
    }

    /// <summary>The list in that node; without a name the largest one in front.</summary>
    private static ScrollRect? FindList(string? name) =>
        (name is null ? Scenes.Roots : TourNodes.FindAll(name))
            .SelectMany(TourNodes.Branch)
            .Select(static node => node.GetComponent<ScrollRect>())
            .Where(static list => list is { content: not null } && !TourNodes.IsBehind(list.transform))
            .MaxBy(static list => list!.viewport.rect.width * list.viewport.rect.height);

    /// <summary>Turns the wheel of the list that keeps a node out of sight, if there is one.</summary>
    private bool ScrollTowards(string place)
    {
        if (IsPoint(place) || TourNodes.Find(place, out _) is not { } node || TourNodes.PlaceOf(node) is not { } at)
            return false;
        foreach (var mask in TourNodes.MasksAround(node).Reverse())
        {
            var view = TourNodes.AreaOf(mask, mask.rect);
            if (mask.GetComponentInParent<ScrollRect>() is not { } list)
                continue;
            if (list.isGliding)
                return true;
            // It isn't laid out yet.
            if (view.width <= 0 || view.height <= 0)
                continue;
            // What shrinks under the finger must not be pressed on the very edge.
            const float Edge = 12;
            var hasMoreBelow =
                list.vertical && list.content!.rect.height > list.viewport.rect.height && list.verticalNormalizedPosition > 0.01f;
            var isAhead = list.vertical ? at.y < view.y + (hasMoreBelow ? Edge : 0) : at.x >= view.xMax;
            var isPassed = list.vertical ? at.y >= view.yMax : at.x < view.x;
            if (!isAhead && !isPassed)
                continue;
            var (spot, first, length) = list.vertical ? (at.y, view.y, view.height) : (at.x, view.x, view.width);
            // Its window is still opening.
            if (length <= Edge)
                return true;
            var missing = Math.Abs(spot - Math.Clamp(spot, first + Edge, first + length)) / length;
            return TurnWheel(list, (isAhead ? -1 : 1) * list.CountNotches(missing));
        }
        return false;
    }

    /// <summary>Turns it over a spot where the list itself gets it, and no list inside it or window above it.</summary>
    private bool TurnWheel(ScrollRect list, float notches)
    {
        var view = TourNodes.AreaOf(list.viewport, list.viewport.rect);
        foreach (var x in (float[])[0.5f, 0.02f, 0.98f])
        foreach (var y in (float[])[0.5f, 0.3f, 0.7f, 0.1f, 0.9f])
        {
            var spot = new Vector2(view.x + view.width * x, view.y + view.height * y);
            if (CanvasHit.Find(spot).target?.transform.GetComponentInParent<ScrollRect>() != list)
                continue;
            m_pointer = spot;
            Add(new InputEvent(InputKind.PointerMove, position: spot));
            Add(new InputEvent(InputKind.Wheel, position: spot, amount: notches));
            return true;
        }
        return false;
    }
}
