/*
 * Turns the picture steps of a tour into sequences and writes what they yield, pictures, node
 * trees and a contact sheet, into the shots folder. Read only picks the sequence; its parts run
 * when it is enumerated. Shoot raises Count before it saves, and Compare and PutBeside find that
 * same picture again through Count, so they must follow their shot before another one is taken.
 * SaveFailure works outside the steps and leaves Count alone.
 */
using System.Text;

namespace Holm.Engine;

/// <summary>The steps of a tour that take pictures. They are numbered in the order in which they are taken.</summary>
internal sealed class TourPictures(Tour tour, string shotsFolder, string folder)
{
    // More than fonts and edges that another graphics card draws a little differently.
    private const float MostDifference = 0.12f;

    // Windows have come in by then.
    private const float CalmTime = 0.6f;

    /// <summary>
    /// Paths in twos, the picture taken and then its design. The list only grows, so each new pair
    /// redraws the sheet with the earlier ones on it.
    /// </summary>
    private readonly List<string> m_pairs = [];

    public string Folder => shotsFolder;
    public int Count { get; set; }

    /// <summary>
    /// Null for an unknown step, and also for a known one with the wrong number of words.
    /// </summary>
    public IEnumerable<object?>? Read(string step, string[] words) =>
        (step, words) switch
        {
            ("shot", [var name]) => Tour.Join(Calm(), Shoot(name)),
            ("shot", [var name, "now"]) => Shoot(name),
            ("shot", [var name, "beside", var design]) => Tour.Join(Calm(), Shoot(name), Tour.Do(() => PutBeside(name, design))),
            ("expect-picture", [var name]) => Tour.Join(Calm(), Shoot(name), Compare(name)),
            ("nodes", [var name]) => Tour.Do(() => SaveNodes(name)),
            _ => null,
        };

    public void SaveFailure()
    {
        // Without an engine or a first frame there is nothing to capture.
        if (tour.Engine is null || Time.frameCount == 0)
            return;
        SaveNodes("failed");
        Save("failed");
    }

    private static void Describe(Transform node, int depth, StringBuilder lines)
    {
        // Leaves out the whole branch, since the children are reached only from here.
        if (!node.sceneObject.activeSelf)
            return;
        lines.Append(' ', depth).Append(node.name);
        if (TourNodes.TextOn(node) is { } text)
            lines.Append($" \"{TourScript.Plain(text.text)}\"");
        if (node.GetComponent<Image>()?.sprite is { } sprite)
            lines.Append($" <{sprite.name}>");
        if (node.GetComponent<Selectable>() is { } control)
            lines.Append($" {control.GetType().Name}");
        lines.AppendLine();
        foreach (var child in node)
            Describe(child, depth + 1, lines);
    }

    private IEnumerable<object?> Calm()
    {
        foreach (var frame in Tour.Wait(tour.HasOwnPace ? 0 : CalmTime))
            yield return frame;
    }

    private IEnumerable<object?> Shoot(string name)
    {
        // What the steps before it did shows in the next frame.
        yield return null;
        // Flaws are handed to the tour and don't keep the picture from being taken.
        foreach (var flaw in TourLook.FindFlaws(tour.IsChinese))
            tour.AddFlaw(flaw);
        Count++;
        if (!Save(Numbered(name)))
            throw new TourException("there is no screen to take a picture of");
    }

    private IEnumerable<object?> Compare(string name)
    {
        var (taken, wanted) = (PathOf(Numbered(name) + ".png"), Path.Combine(folder, name + ".png"));
        var (share, place) = Pictures.Compare(File.ReadAllBytes(taken), File.ReadAllBytes(wanted));
        // The share is a fraction: 0.12 still passes, 0.13 fails as "13 %".
        if (share > MostDifference)
            throw new TourException($"{taken} and {wanted} differ by {100 * share:0} %, most of all around {place.x}, {place.y}");
        // Makes this an iterator, so that the files are read only after Shoot has written the new
        // one.
        yield break;
    }

    private void PutBeside(string name, string design)
    {
        var file = Path.GetFullPath(Path.Combine(folder, design));
        if (!File.Exists(file))
            throw new TourException($"there is no picture {file}");
        m_pairs.AddRange(PathOf(Numbered(name) + ".png"), file);
        File.WriteAllBytes(PathOf(ContactSheet.Pairs), ContactSheet.Draw([.. m_pairs]));
    }

    /// <summary>
    /// The first shot named "shop" raises Count from 0 to 1 and becomes "01-shop".
    /// </summary>
    private string Numbered(string name) => $"{Count:00}-{name}";

    private string PathOf(string file) =>
        Path.Combine(Directory.CreateDirectory(shotsFolder).FullName, tour.isSecond ? $"second-{file}" : file);

    private bool Save(string name)
    {
        var picture = tour.Engine.window.Capture();
        if (picture.Length > 0)
            File.WriteAllBytes(PathOf(name + ".png"), picture);
        // An empty capture writes no file; Shoot turns the false into an error, SaveFailure
        // ignores it.
        return picture.Length > 0;
    }

    private void SaveNodes(string name)
    {
        var lines = new StringBuilder();
        foreach (var root in Scenes.Roots)
            Describe(root, 0, lines);
        File.WriteAllText(PathOf(name + ".txt"), lines.ToString());
    }
}
