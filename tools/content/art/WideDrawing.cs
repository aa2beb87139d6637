using System.Xml.Linq;
using Holm.Content.Build;

namespace Holm.Content.Art;

/// <summary>
/// A drawing as wide as three narrow windows. It becomes a picture for each, so that those of the sides needn't be loaded where nobody sees them:
/// the middle one has the drawing's name, the others that with "-left" and "-right".
/// </summary>
public static class WideDrawing
{
    public const string Folder = "art/scenes/wide";

    private const int PartWidth = 750;

    private static readonly (string Part, int Left)[] s_parts = [("-left", -PartWidth), ("", 0), ("-right", PartWidth)];

    public static IEnumerable<(string Name, Picture Picture)> All(Sources sources) =>
        sources
            .In(Folder, ".svg")
            .SelectMany(file =>
                Parts(Path.GetFileNameWithoutExtension(file), Drawing.FilesOf(sources, file), from => Drawing.LoadPainted(from, file))
            );

    public static IEnumerable<(string Name, Picture Picture)> Parts(
        string name,
        IReadOnlyList<string> files,
        Func<Sources, XElement> load
    ) => s_parts.Select(part => (name + part.Part, new Picture(files, sources => Draw(load(sources), part.Left))));

    private static Raster Draw(XElement drawing, int left)
    {
        drawing.SetAttributeValue("width", PartWidth);
        drawing.SetAttributeValue("viewBox", $"{left} 0 {PartWidth} {(string?)drawing.Attribute("height")}");
        return Raster.FromSvg(drawing);
    }
}
