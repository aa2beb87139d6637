/*
 * Turns a step and its words into a sequence that is drawn from once a frame, so the engine goes
 * on running while a step waits, moves or types. Read picks the sequence and often joins smaller
 * ones such as MoveTo, Press and Release. They hand events to engine.input and share m_pointer, so
 * "down", "move" and "up" as separate steps make one gesture. Waits ask a Why method, which gives
 * null when all is well, else the reason that becomes the failure's message.
 */
using System.Diagnostics;
using System.Globalization;

namespace Holm.Engine;

/// <summary>What a tour can do. A step yields once for each frame it takes, and throws when it fails.</summary>
internal sealed class TourSteps(EngineHost engine, string shotsFolder, string folder)
{
    private const float Patience = 10,
        MoveTime = 0.15f,
        DragTime = 0.4f;

    // More than fonts and edges that another graphics card draws a little differently.
    private const float MostDifference = 0.12f;

    /// <summary>
    /// In pixels from the lower left. Only MoveTo changes it; Press and Release use it as it
    /// stands.
    /// </summary>
    private Vector2 m_pointer;

    /// <summary>
    /// Numbers and key names are parsed here at once, so bad ones throw before the step takes a
    /// frame. The sequences run only when drawn from: a place such as "10,x" fails later, in
    /// Locate.
    /// </summary>
    public IEnumerable<object?> Read(string step, string[] words) =>
        (step, words) switch
        {
            ("wait", [var seconds]) => Wait(Number(seconds)),
            ("wait-for", [var node]) => WaitWhile(() => WhyMissing(node), Patience),
            ("wait-for", [var node, var seconds]) => WaitWhile(() => WhyMissing(node), Number(seconds)),
            ("click", [var place]) => Join(MoveTo(place, MoveTime), Press(place), Release()),
            ("down", [var place]) => Join(MoveTo(place, MoveTime), Press(place)),
            ("move", [var place]) => MoveTo(place, MoveTime),
            ("up", []) => Release(),
            ("drag", [var from, var to]) => Join(MoveTo(from, MoveTime), Press(from), MoveTo(to, DragTime), Release()),
            ("type", [var text]) => Type(text),
            ("key", [var names]) => Strike([.. names.Split('+').Select(Key)]),
            // For letters that no key has, it changes a key's meaning for as long as it is held. A slow frame must not miss that.
            ("keyboard", ["type", var text]) => Run("xdotool", "type", "--delay", "400", text),
            ("keyboard", ["key", var names]) => Run("xdotool", "key", names),
            ("expect-text", [var node, var text]) => WaitWhile(() => WhyDifferent(node, text), Patience),
            ("scene", [var name]) => Open(name),
            ("resize", [var size]) => Resize(Numbers(size, 'x')),
            ("pace", [var seconds]) => SetPace(Number(seconds)),
            ("shot", [var name]) => Shoot(name),
            ("expect-picture", [var name]) => Join(Shoot(name), Compare(name)),
            _ => throw new FormatException("there is no such step, or it takes other words"),
        };

    /// <summary>
    /// A part starts only when the one before it has run out. Press needs that to check what lies
    /// under the moved pointer, and Compare to read the picture that Shoot has just written.
    /// </summary>
    private static IEnumerable<object?> Join(params IEnumerable<object?>[] parts) => parts.SelectMany(static part => part);

    private static IEnumerable<object?> Wait(float seconds)
    {
        for (var end = Time.unscaledTime + seconds; Time.unscaledTime < end; )
            yield return null;
    }

    /// <summary>Asks in each frame, until there is no reason left to wait.</summary>
    private static IEnumerable<object?> WaitWhile(Func<string?> reason, float seconds)
    {
        // Asks before it looks at the clock: a condition that already holds takes no frame, and
        // with 0 seconds it is still asked once.
        for (var end = Time.unscaledTime + seconds; reason() is { } why; )
        {
            if (Time.unscaledTime >= end)
                throw new TimeoutException(why);
            yield return null;
        }
    }

    /// <summary>Moves the pointer over as many frames as a hand would take, after a target that may move itself.</summary>
    private IEnumerable<object?> MoveTo(string place, float seconds)
    {
        foreach (var frame in WaitWhile(() => WhyOutOfReach(place), Patience))
            yield return frame;
        var (from, passed) = (m_pointer, 0f);
        while (passed < seconds)
        {
            passed += Time.SteadyDeltaTime;
            // Located anew in each frame, so the way bends after a target that moves, and one that
            // vanishes fails the step. With frames of 0.1 s, a drag of 0.4 s reaches a quarter, a
            // half, three quarters and the whole of the way.
            if (Locate(place, out var why) is not { } to)
                throw new InvalidOperationException(why);
            m_pointer = Vector2.Lerp(from, to, passed / seconds);
            engine.input.Add(new InputEvent(InputKind.PointerMove, position: m_pointer));
            yield return null;
        }
    }

    private IEnumerable<object?> Press(string place)
    {
        // Only a named node can be covered; a bare point means whatever lies there.
        if (!IsPoint(place) && TourNodes.Find(place, out _) is { } node && TourNodes.Cover(node, m_pointer) is { } cover)
            throw new InvalidOperationException($"'{cover.name}' lies over it");
        engine.input.Add(new InputEvent(InputKind.PointerDown, position: m_pointer));
        yield return null;
    }

    private IEnumerable<object?> Release()
    {
        engine.input.Add(new InputEvent(InputKind.PointerUp, position: m_pointer));
        yield return null;
    }

    private IEnumerable<object?> Type(string text)
    {
        // Runes, not chars, keep a letter that takes two chars, such as an emoji, in one event.
        foreach (var letter in text.EnumerateRunes())
        {
            engine.input.Add(new InputEvent(InputKind.Text, text: letter.ToString()));
            yield return null;
        }
    }

    private IEnumerable<object?> Strike(KeyCode[] keys)
    {
        // Keys go down in the order written and come up in reverse a frame later, so the first is
        // held around the others.
        foreach (var key in keys)
            engine.input.Add(new InputEvent(InputKind.KeyDown, key));
        yield return null;
        foreach (var key in keys.Reverse())
            engine.input.Add(new InputEvent(InputKind.KeyUp, key));
        yield return null;
    }

    private IEnumerable<object?> Resize(Vector2 size)
    {
        engine.window.Resize((int)size.x, (int)size.y);
        // The window may take frames to follow. The size must be in whole numbers, since the
        // request cuts fractions off and this compares with the uncut size.
        foreach (var frame in WaitWhile(() => engine.window.size == size ? null : $"the window stays at {engine.window.size}", Patience))
            yield return frame;
    }

    private static IEnumerable<object?> Open(string name)
    {
        var load = Scenes.Load(name);
        // One frame passes even if the load is done at once, and no time limit applies.
        do yield return null;
        while (!load.isDone);
    }

    private IEnumerable<object?> Shoot(string name)
    {
        // What the steps before it did shows in the next frame.
        yield return null;
        if (!SavePicture(name))
            throw new InvalidOperationException("there is no screen to take a picture of");
    }

    private IEnumerable<object?> Compare(string name)
    {
        // As an iterator it gets here only when its turn comes, not when Read calls it, which is
        // before the picture is saved.
        var (taken, wanted) = (Path.Combine(shotsFolder, name + ".png"), Path.Combine(folder, name + ".png"));
        var (share, place) = Pictures.Compare(File.ReadAllBytes(taken), File.ReadAllBytes(wanted));
        if (share > MostDifference)
            throw new InvalidOperationException(
                $"{taken} and {wanted} differ by {100 * share:0} %, most of all around {place.x}, {place.y}"
            );
        yield break;
    }

    private IEnumerable<object?> SetPace(float seconds)
    {
        engine.pace = seconds;
        yield break;
    }

    private static IEnumerable<object?> Run(string program, params string[] words)
    {
        using var running = Process.Start(program, words);
        // Looking once a frame instead of blocking lets the engine take in the keys while the
        // program still sends them.
        while (!running.HasExited)
            yield return null;
        if (running.ExitCode != 0)
            throw new InvalidOperationException($"{program} ended with {running.ExitCode}");
    }

    public bool SavePicture(string name)
    {
        var picture = engine.window.Capture();
        // An empty capture leaves the folder untouched; Shoot turns the false into a failure.
        if (picture.Length == 0)
            return false;
        Directory.CreateDirectory(shotsFolder);
        File.WriteAllBytes(Path.Combine(shotsFolder, name + ".png"), picture);
        return true;
    }

    private static string? WhyMissing(string node) => TourNodes.Find(node, out var why) is null ? why : null;

    private string? WhyOutOfReach(string place) => Locate(place, out var why) is null ? why : null;

    private static string? WhyDifferent(string node, string text)
    {
        if (TourNodes.Find(node, out var why) is not { } found)
            return why;
        var shown = found.sceneObject.GetComponentInChildren<Text>();
        if (shown is null)
            return "nothing is written there";
        return shown.text == text ? null : $"it says \"{shown.text}\"";
    }

    /// <summary>A place in pixels from the lower left, or the reason why it can't be pointed at.</summary>
    private Vector2? Locate(string place, out string why)
    {
        var size = engine.window.size;
        why = "";
        if (IsPoint(place))
        {
            // Points are written from the upper left, but the pointer counts from the lower left:
            // in a window 600 high, "10,20" becomes (10, 580). Unlike a node's place, a point
            // isn't checked against the window.
            var point = Numbers(place, ',');
            return new Vector2(point.x, size.y - point.y);
        }
        if (TourNodes.Find(place, out why) is not { } node)
            return null;
        if (TourNodes.PlaceOf(node) is { } at && new Rect(0, 0, size.x, size.y).Contains(at))
            return at;
        why = "it lies outside the window";
        return null;
    }

    /// <summary>
    /// The place must not be empty. "12,40" is a point, while "-5,10" is looked up as a node.
    /// </summary>
    private static bool IsPoint(string place) => char.IsAsciiDigit(place[0]) && place.Contains(',');

    private static Vector2 Numbers(string pair, char between) =>
        pair.Split(between) is [var a, var b]
            ? new Vector2(Number(a), Number(b))
            : throw new FormatException($"'{pair}' isn't two numbers with '{between}' between them");

    private static float Number(string word) =>
        float.TryParse(word, CultureInfo.InvariantCulture, out var number) ? number : throw new FormatException($"'{word}' is no number");

    private static KeyCode Key(string name) =>
        Enum.TryParse<KeyCode>(name, true, out var key) ? key : throw new FormatException($"there is no key '{name}'");
}
