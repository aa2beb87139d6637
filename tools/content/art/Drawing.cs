using System.Text.RegularExpressions;
using System.Xml.Linq;
using Holm.Content.Build;

namespace Holm.Content.Art;

/// <summary>
/// A drawing can show others, and its colours can have names. So a tree is drawn once, and stands in many places, by day and at dusk.
/// </summary>
public static partial class Drawing
{
    /// <summary>The file, and those of all that it shows.</summary>
    public static IReadOnlyList<string> FilesOf(Sources sources, string file)
    {
        List<string> files = [file];
        for (var i = 0; i < files.Count; i++)
            if (files[i].EndsWith(".svg", StringComparison.Ordinal))
                files.AddRange(
                    sources.Read(files[i], Parse).Descendants().Select(OtherIn).OfType<string>().Distinct().Where(sources.Has).Except(files)
                );
        return files;
    }

    public static XElement LoadPainted(Sources sources, string file)
    {
        var drawing = Load(sources, file);
        Paint(drawing, new Dictionary<string, string>());
        return drawing;
    }

    /// <summary>Where a "use" names a file of art/, that stands in its place: href="things/tree.svg".</summary>
    public static XElement Load(Sources sources, string file)
    {
        var drawing = sources.Read(file, Parse);
        foreach (var use in drawing.Descendants().Where(static part => OtherIn(part) != null).ToList())
        {
            var name = OtherIn(use)!;
            if (!sources.Has(name))
                throw new SlipException(file, 0, $"there is no {name}");
            var other = Load(sources, name);
            // Each drawing has names of its own for its parts.
            var own = Path.GetFileNameWithoutExtension(name) + "-";
            foreach (var attribute in other.Descendants().Attributes().Where(static attribute => !attribute.IsNamespaceDeclaration))
                attribute.Value =
                    attribute.Name == "id" ? own + attribute.Value
                    : attribute.Name == "href" ? attribute.Value.Replace("#", "#" + own)
                    : attribute.Value.Replace("url(#", "url(#" + own);
            use.ReplaceWith(
                new XElement(use.Name.Namespace + "g", use.Attributes().Where(static at => at.Name != "href"), other.Elements())
            );
        }
        return drawing;
    }

    /// <summary>
    /// A colour with a name, such as "var(--leaf,#55BE45)", is what the style of something around it says ("--leaf:#F08CC0"), or else the list,
    /// or else what stands there. Returns the names.
    /// </summary>
    public static HashSet<string> Paint(XElement drawing, IReadOnlyDictionary<string, string> colours)
    {
        var names = new HashSet<string>();
        Paint(drawing, colours, names);
        return names;
    }

    private static void Paint(XElement part, IReadOnlyDictionary<string, string> colours, HashSet<string> names)
    {
        if (part.Attribute("style") is { } style && Given().Matches(style.Value) is { Count: > 0 } given)
        {
            colours = given
                .Select(one => KeyValuePair.Create(one.Groups[1].Value, Colour(one.Groups[2].Value)))
                .Concat(colours)
                .DistinctBy(static one => one.Key)
                .ToDictionary();
            style.Remove();
        }
        foreach (var attribute in part.Attributes())
            attribute.Value = Colour(attribute.Value);
        foreach (var inner in part.Elements())
            Paint(inner, colours, names);

        string Colour(string value)
        {
            if (Named().Match(value) is not { Success: true } colour)
                return value;
            names.Add(colour.Groups[1].Value);
            return colours.GetValueOrDefault(colour.Groups[1].Value, colour.Groups[2].Value);
        }
    }

    private static XElement Parse(byte[] bytes) => XElement.Load(new MemoryStream(bytes));

    private static string? OtherIn(XElement part) =>
        (string?)part.Attribute("href") is { } other && other.EndsWith(".svg", StringComparison.Ordinal) ? "art/" + other : null;

    [GeneratedRegex(@"^var\(--([a-z0-9-]+),(#[0-9A-Fa-f]{3,6})\)$")]
    private static partial Regex Named();

    [GeneratedRegex(@"--([a-z0-9-]+):([^;]+)")]
    private static partial Regex Given();
}
