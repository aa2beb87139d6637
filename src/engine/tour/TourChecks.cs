/*
 * Turns the checking words of a tour script into sequences of frames. Most checks poll a function
 * that gives null once the expectation holds, and otherwise the reason that ends up in the
 * failure. Notes is the state the value checks share: a note step fills it, and the relative ones
 * compare the value of now with it. Each value check that succeeds writes its value back, so the
 * order of the steps in a script matters.
 */
using System.Globalization;
using System.Text.RegularExpressions;

namespace Holm.Engine;

/// <summary>The steps of a tour that expect something. Each waits for it a while, and fails with what it found in its place.</summary>
internal sealed partial class TourChecks(Tour tour)
{
    // What must not be there, or must not change, gets this long to do so all the same.
    private const float Chance = 0.5f;

    /// <summary>Values as they were when they were noted, or last expected.</summary>
    public Dictionary<string, string> Notes { get; set; } = [];

    /// <summary>
    /// Matches the step together with the number of its words, and gives null if no pattern fits.
    /// "same" waits before it looks, since an unchanged value would satisfy it at once, while the
    /// other changes are polled from the start. For "+5" the first number is 5, for "-5" it is -5,
    /// and the difference must be exactly that.
    /// </summary>
    public IEnumerable<object?>? Read(string step, string[] words) =>
        (step, words) switch
        {
            ("wait-for", [var node]) => Tour.WaitWhile(() => WhyMissing(node)),
            ("wait-for", [var node, var seconds]) => Tour.WaitWhile(() => WhyMissing(node), TourScript.Number(seconds)),
            ("expect-no", [var node]) => ExpectCount(node, 0, Tour.Patience),
            ("expect-no", [var node, var seconds]) => ExpectCount(node, 0, TourScript.Number(seconds)),
            ("expect-count", [var node, var count]) => ExpectCount(node, (int)TourScript.Number(count), Tour.Patience),
            ("expect-text", [var node, var text]) => Expect(node, found => WhyOther(TourNodes.TextsOf(found), text, "it says")),
            ("expect-sprite", [var node, var name]) => Expect(node, found => WhyOther(SpritesOf(found), name, "it shows")),
            ("expect-state", [var node, "on" or "off" or "enabled" or "disabled" or "grey" or "coloured"]) => Expect(
                node,
                found => WhyOther(StatesOf(found), words[1], "it is")
            ),
            ("expect-clipboard", [var text]) => Tour.WaitWhile(() => WhyOther([Application.clipboard], text, "it holds")),
            ("expect-file", [var name]) => Tour.WaitWhile(() => FilesLike(name).Length == 0 ? "there is no such file" : null),
            ("expect-file", [var name, var text]) => Tour.WaitWhile(() => CountLines(name, text) == 0 ? "no line reads so" : null),
            ("expect-file", [var name, var text, var count]) => Tour.WaitWhile(() =>
                CountLines(name, text) is var found && found != TourScript.Number(count) ? $"{found} lines read so" : null
            ),
            ("lose-file", [var name]) => Tour.Do(() => Array.ForEach(FilesLike(name), File.Delete)),
            ("note", [_, ..]) => Note(words),
            ("expect", [var name, "same"]) => Tour.Join(Tour.Wait(Chance), ExpectChange(name, static (was, now) => was == now)),
            ("expect", [var name, "changed"]) => ExpectChange(name, static (was, now) => was != now),
            ("expect", [var name, "up"]) => ExpectChange(name, static (was, now) => NumberIn(now) > NumberIn(was)),
            ("expect", [var name, "down"]) => ExpectChange(name, static (was, now) => NumberIn(now) < NumberIn(was)),
            ("expect", [var name, ['+' or '-', ..] by]) => ExpectChange(name, (was, now) => NumberIn(now) - NumberIn(was) == NumberIn(by)),
            ("expect", [var name, "=" or "<" or ">" or "<=" or ">=", var value]) => ExpectValue(name, now => Holds(now, words[1], value)),
            _ => null,
        };

    private static string? WhyMissing(string node) =>
        TourNodes.FindAll(node).Count == 0 ? $"'{node}' isn't there"
        : Graphics.isAwaited ? $"'{node}' isn't drawn yet"
        : null;

    /// <summary>
    /// An absent node would meet a count of 0 in the very first frame, so that case lets some time
    /// pass first; other counts are polled immediately. A single unwanted node is named by its
    /// path, which tells more than a number.
    /// </summary>
    private static IEnumerable<object?> ExpectCount(string node, int count, float seconds) =>
        Tour.Join(
            Tour.Wait(count == 0 ? Chance : 0),
            Tour.WaitWhile(
                () =>
                    TourNodes.FindAll(node) is var found && found.Count == count ? null
                    : found.Count == 1 ? $"there is {TourNodes.PathOf(found[0])}"
                    : $"there are {found.Count}",
                seconds
            )
        );

    /// <summary>
    /// The node is looked up again at every poll, so one that appears or is replaced during the
    /// wait is still found.
    /// </summary>
    private static IEnumerable<object?> Expect(string node, Func<Transform, string?> whyNot) =>
        Tour.WaitWhile(() => TourNodes.Find(node, out var why) is { } found ? whyNot(found) : why);

    /// <summary>
    /// One match among the found texts is enough. The reason quotes at most 12 of them, to keep the
    /// message readable.
    /// </summary>
    private static string? WhyOther(IEnumerable<string> found, string wanted, string verb)
    {
        var all = found.ToList();
        return all.Exists(one => TourScript.Reads(one, wanted)) ? null
            : all.Count == 0 ? $"{verb} nothing"
            : $"{verb} {string.Join(", ", all.Take(12).Select(static one => $"\"{TourScript.Plain(one)}\""))}";
    }

    /// <summary>
    /// Images without a sprite yield an empty name and are dropped, so a branch with none reads "it
    /// shows nothing".
    /// </summary>
    private static IEnumerable<string> SpritesOf(Transform node) =>
        TourNodes.Branch(node).Select(static below => NameOf(below.GetComponent<Image>()?.sprite)).Where(static name => name != "");

    private static string NameOf(EngineObject? asset) => asset != null ? asset.name : "";

    /// <summary>
    /// Gives up to three states at once, and the expected word has to match just one: a
    /// switched-on, usable toggle with a normal picture gives "on", "enabled" and "coloured".
    /// </summary>
    private static IEnumerable<string> StatesOf(Transform node)
    {
        if (node.GetComponent<Toggle>() is { } toggle)
            yield return toggle.isOn ? "on" : "off";
        if (node.GetComponent<Selectable>() is { } control)
            yield return control.IsInteractable() ? "enabled" : "disabled";
        // Grey comes either from the material or from the sprite's name, whatever its case:
        // "Button_Gray" and "icon_disabled" both count.
        if (node.sceneObject.GetComponentInChildren<Image>() is { } image)
            yield return image.material == Material.gray || Grey().IsMatch(NameOf(image.sprite)) ? "grey" : "coloured";
    }

    private static string[] FilesLike(string name) =>
        Path.Combine(UserData.folder, Path.GetDirectoryName(name) ?? "") is var folder && Directory.Exists(folder)
            ? Directory.GetFiles(folder, Path.GetFileName(name))
            : [];

    /// <summary>
    /// Adds up the matching lines of all files that fit the name; without a file the sum is 0.
    /// </summary>
    private static int CountLines(string name, string text) =>
        FilesLike(name)
            .Sum(file =>
            {
                // Sharing for writing lets it read a file that is still open for writing
                // elsewhere, such as a growing log.
                using var reader = new StreamReader(new FileStream(file, FileMode.Open, FileAccess.Read, FileShare.ReadWrite));
                return reader.ReadToEnd().Split('\n').Count(line => TourScript.Reads(line, text));
            });

    /// <summary>The first number in a text.</summary>
    private static decimal? NumberIn(string text) =>
        Digits().Match(text) is { Success: true } match ? decimal.Parse(match.Value.Replace(",", ""), CultureInfo.InvariantCulture) : null;

    /// <summary>
    /// A comparison with a text that has no number is false, since null is neither less nor
    /// greater. For "=", a value that is a number as a whole is compared as one, so "1,250 gold"
    /// equals 1250; anything else, like "12 / 20", is compared as text.
    /// </summary>
    private static bool Holds(string now, string relation, string value) =>
        relation switch
        {
            "<" => NumberIn(now) < NumberIn(value),
            ">" => NumberIn(now) > NumberIn(value),
            "<=" => NumberIn(now) <= NumberIn(value),
            ">=" => NumberIn(now) >= NumberIn(value),
            _ => decimal.TryParse(value, CultureInfo.InvariantCulture, out var number)
                ? NumberIn(now) == number
                : TourScript.Reads(now, value),
        };

    /// <summary>One of the game's values, or what is written in a node.</summary>
    private string? ValueOf(string name, out string why)
    {
        why = "";
        // A value of the game wins over a node of the same name.
        if (tour.Game?.ValueOf(name) is { } value)
            return value;
        return TourNodes.Find(name, out why) is { } node ? string.Join(' ', TourNodes.TextsOf(node).Select(TourScript.Plain)) : null;
    }

    // Numbers on the screen may still be counting up.
    private IEnumerable<object?> Note(string[] names) =>
        Tour.Join(Tour.Wait(Chance), names.SelectMany(name => ExpectValue(name, static _ => true)));

    private IEnumerable<object?> ExpectValue(string name, Func<string, bool> isRight, string before = "") =>
        Tour.WaitWhile(() =>
        {
            if (ValueOf(name, out var why) is not { } now)
                return why;
            if (!isRight(now))
                return $"it {before}is \"{now}\"";
            // Only a success moves the note on: after 100 was noted and "+20" met at 120, a
            // following "+5" wants 125.
            Notes[name] = now;
            return null;
        });

    private IEnumerable<object?> ExpectChange(string name, Func<string, string, bool> isRight)
    {
        // This runs when the first frame is asked for, not when the step is read, so notes taken
        // by earlier steps count. Waiting couldn't supply a missing note, so it fails at once.
        if (!Notes.TryGetValue(name, out var was))
            throw new TourException($"write 'note {name}' before what changes it");
        foreach (var frame in ExpectValue(name, now => isRight(was, now), $"was \"{was}\" and "))
            yield return frame;
    }

    /// <summary>
    /// Commas count only before groups of three digits: "1,250.5" is read whole, but "12,5" gives
    /// 12.
    /// </summary>
    [GeneratedRegex(@"-?\d+(,\d{3})*(\.\d+)?")]
    private static partial Regex Digits();

    [GeneratedRegex("gr[ae]y|disabled", RegexOptions.IgnoreCase)]
    private static partial Regex Grey();
}
