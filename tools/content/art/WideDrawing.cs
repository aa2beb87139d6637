using System.Text;
using System.Text.RegularExpressions;
using System.Xml.Linq;
using Holm.Content.Build;

namespace Holm.Content.Art;

/// <summary>
/// A drawing as wide as three narrow windows. It becomes a picture for each, so that those of the sides needn't be loaded where nobody sees them:
/// the middle one has the drawing's name, the others that with "-left" and "-right".
/// </summary>
public static partial class WideDrawing
{
    public const string Folder = "art/scenes/wide";

    private const int PartWidth = 750;

    private static readonly (string Part, int Left)[] s_parts = [("-left", -PartWidth), ("", 0), ("-right", PartWidth)];

    public static IEnumerable<(string Name, Picture Picture)> All(Sources sources) =>
        sources
            .In(Folder, ".svg")
            .SelectMany(file =>
                Parts(
                    Path.GetFileNameWithoutExtension(file),
                    [file, .. ShownIn(sources, file)],
                    from => WithOthers(from, Parse(from, file))
                )
            );

    public static IEnumerable<(string Name, Picture Picture)> Parts(string name, string[] files, Func<Sources, XElement> load) =>
        s_parts.Select(part => (name + part.Part, new Picture(files, sources => Draw(load(sources), part.Left))));

    public static XElement Parse(Sources sources, string file) =>
        sources.Read(file, static bytes => XElement.Load(new MemoryStream(bytes)));

    private static Raster Draw(XElement drawing, int left)
    {
        drawing.SetAttributeValue("width", PartWidth);
        drawing.SetAttributeValue("viewBox", $"{left} 0 {PartWidth} {(string?)drawing.Attribute("height")}");
        return Raster.FromSvg(Encoding.UTF8.GetBytes(drawing.ToString(SaveOptions.DisableFormatting)));
    }

    private static IEnumerable<string> ShownIn(Sources sources, string file) =>
        Other()
            .Matches(Encoding.UTF8.GetString(sources.Read(file)))
            .Select(static match => "art/scenes/" + match.Groups[1].Value)
            .Distinct();

    /// <summary>Such a drawing can show others of art/scenes: href="chapter-mill.svg".</summary>
    private static XElement WithOthers(Sources sources, XElement drawing)
    {
        foreach (var use in drawing.Elements().Where(static part => ((string?)part.Attribute("href"))?.EndsWith(".svg") == true).ToList())
        {
            var name = (string)use.Attribute("href")!;
            var other = Parse(sources, "art/scenes/" + name);
            // Each drawing has names of its own for its colours.
            foreach (var attribute in other.Descendants().Attributes().Where(static attribute => !attribute.IsNamespaceDeclaration))
                attribute.Value =
                    attribute.Name == "id" ? name + attribute.Value
                    : attribute.Name == "href" ? attribute.Value.Replace("#", "#" + name)
                    : attribute.Value.Replace("url(#", "url(#" + name);
            use.ReplaceWith(
                new XElement(use.Name.Namespace + "g", use.Attributes().Where(static at => at.Name != "href"), other.Elements())
            );
        }
        return drawing;
    }

    [GeneratedRegex("href=\"([a-z0-9-]+\\.svg)\"")]
    private static partial Regex Other();
}
