using System.Text.RegularExpressions;
using Holm.Content.Build;

namespace Holm.Content.Art;

/// <summary>The figures of skeletal/, monsters drawn frame by frame, and the skins of the wall, which are pictures alone.</summary>
public static partial class Figures
{
    private const string Folder = "skeletal",
        Frames = "animators/monsters";

    /// <summary>By these names tables speak of them; a figure's is its file's.</summary>
    public static IEnumerable<string> Names(Sources sources, ArtCatalog catalog) =>
        sources
            .In(Folder)
            .Concat(sources.In(Frames))
            .Select(file => Path.GetFileNameWithoutExtension(file))
            .Concat(catalog.Pictures.Keys.Select(picture => Ground().Match(picture)).Where(match => match.Success).Select(Skin))
            .Select(AssetName);

    /// <summary>How a figure stands among the names of pictures and sounds.</summary>
    public static string AssetName(string figure) => $"{Folder}/{figure}";

    public static bool Has(string file) => file.StartsWith(Folder + "/", StringComparison.Ordinal);

    /// <summary>Complains of drawings that a figure names and nobody has made.</summary>
    public static void Check(StepRun run, string file, IReadOnlySet<string> assets)
    {
        var lines = File.ReadAllLines(run.Sources.FullPath(file));
        for (var i = 0; i < lines.Length; i++)
            foreach (var name in Drawing().Matches(lines[i]).Select(static match => match.Groups[1].Value))
                if (!assets.Contains(name))
                    run.Problems.Add(file, i + 1, $"sprite: there is no picture {name}");
    }

    private static string Skin(Match match) => match.Groups[1].Value;

    [GeneratedRegex("^wall-(.+)-ground$")]
    private static partial Regex Ground();

    [GeneratedRegex("\"sprite\": *\"([^\"]+)\"")]
    private static partial Regex Drawing();
}
