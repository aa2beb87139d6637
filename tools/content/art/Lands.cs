using System.Globalization;
using System.Text.Json;
using System.Text.RegularExpressions;
using System.Xml.Linq;
using Holm.Content.Build;

namespace Holm.Content.Art;

/// <summary>
/// The lands that battles are fought on. Each is a list of colours for a drawing that several lands share, and may have a drawing of its own with what
/// stands only there.
/// </summary>
public static partial class Lands
{
    public const string Folder = "art/lands";

    public static IEnumerable<(string Name, Picture Picture)> All(Sources sources, Problems problems)
    {
        foreach (var file in sources.In(Folder, ".json"))
        {
            using var list = sources.ReadJson(file);
            var drawing = $"{Folder}/drawings/{list.RootElement.GetProperty("like").GetString()}.svg";
            if (!sources.Has(drawing))
            {
                problems.Add(file, 0, $"like: there is no {drawing}");
                continue;
            }
            var own = Path.ChangeExtension(file, ".svg");
            string[] files = sources.Has(own) ? [file, drawing, own] : [file, drawing];
            foreach (var part in WideDrawing.Parts("ground-" + Path.GetFileNameWithoutExtension(file), files, from => Draw(from, files)))
                yield return part;
        }
    }

    private static XElement Draw(Sources sources, string[] files)
    {
        var land = WideDrawing.Parse(sources, files[1]);
        if (files.Length > 2)
            Settle(land, WideDrawing.Parse(sources, files[2]));

        using var list = sources.ReadJson(files[0]);
        var colours = list.RootElement.GetProperty("colours").Deserialize<Dictionary<string, string>>()!;
        var unused = colours.Keys.ToHashSet();
        foreach (var attribute in land.Descendants().Attributes())
            if (Colour().Match(attribute.Value) is { Success: true } colour)
            {
                var name = colour.Groups[1].Value;
                unused.Remove(name);
                attribute.Value = colours.GetValueOrDefault(name, colour.Groups[2].Value);
            }
        return unused.Count == 0
            ? land
            : throw new SlipException(files[0], 0, $"colours: {files[1]} has no {string.Join(" and no ", unused)}");
    }

    /// <summary>
    /// Puts a land's own things among the others, from the far ones to the near ones. A definition takes the place of that with the same id: so another kind of
    /// tree can grow there. Where a thing has "data-room", nothing else stands so far to its sides, or before it.
    /// </summary>
    private static void Settle(XElement land, XElement own)
    {
        var things = land.Elements().Single(static part => (string?)part.Attribute("id") == "things");
        var definitions = land.Element(land.Name.Namespace + "defs")!;
        foreach (var part in own.Elements())
            if (part.Name != definitions.Name)
            {
                things.Add(part);
                if ((float?)part.Attribute("data-room") is { } room)
                    things.Elements().Where(other => IsWithin(other, part, room)).Remove();
            }
            else
            {
                var ids = part.Elements().Select(static one => (string?)one.Attribute("id")).ToHashSet();
                definitions.Elements().Where(one => ids.Contains((string?)one.Attribute("id"))).Remove();
                definitions.Add(part.Elements());
            }
        things.ReplaceNodes(things.Elements().OrderBy(static thing => Foot(thing).Y).ToList());
    }

    private static bool IsWithin(XElement thing, XElement centre, float room)
    {
        var (x, y) = (Foot(thing).X - Foot(centre).X, Foot(thing).Y - Foot(centre).Y);
        return thing.Attribute("data-room") == null && Math.Abs(x) < room && y > -room / 2 && y < room;
    }

    /// <summary>What has no place lies on the ground, below all that stands.</summary>
    private static (float X, float Y) Foot(XElement thing) =>
        Place().Match((string?)thing.Attribute("transform") ?? "") is { Success: true } place
            ? (Number(place.Groups[1]), Number(place.Groups[2]))
            : (float.MinValue, float.MinValue);

    private static float Number(Group digits) => float.Parse(digits.ValueSpan, CultureInfo.InvariantCulture);

    [GeneratedRegex(@"^var\(--([a-z0-9-]+),(#[0-9A-F]{6})\)$")]
    private static partial Regex Colour();

    [GeneratedRegex(@"^translate\(([-\d.]+) ([-\d.]+)\)")]
    private static partial Regex Place();
}
