using System.Globalization;
using System.Text.Json;
using System.Text.RegularExpressions;
using System.Xml.Linq;
using Holm.Content.Build;

namespace Holm.Content.Art;

/// <summary>
/// The lands that battles are fought on. All lie on the same ground. Each is a list of colours, names what grows there, and may have a drawing of its own
/// with what stands only there.
/// </summary>
public static partial class Lands
{
    public const string Folder = "art/lands";

    private const string Ground = $"{Folder}/drawings/ground.svg";
    private const float Width = 750;

    public static IEnumerable<(string Name, Picture Picture)> All(Sources sources, Problems problems)
    {
        foreach (var file in sources.In(Folder, ".json"))
        {
            using var list = sources.ReadJson(file);
            if (DrawingsOf(sources, file, list).FirstOrDefault(drawing => !sources.Has(drawing)) is { } missing)
            {
                problems.Add(file, 0, $"like: there is no {missing}");
                continue;
            }
            var files = DrawingsOf(sources, file, list).SelectMany(drawing => Drawing.FilesOf(sources, drawing)).Prepend(file).Distinct();
            foreach (
                var part in WideDrawing.Parts("ground-" + Path.GetFileNameWithoutExtension(file), [.. files], from => Draw(from, file))
            )
                yield return part;
        }
    }

    private static IEnumerable<string> DrawingsOf(Sources sources, string file, JsonDocument list)
    {
        var own = Path.ChangeExtension(file, ".svg");
        string[] shared = [Ground, $"{Folder}/drawings/{list.RootElement.GetProperty("like").GetString()}.svg"];
        return sources.Has(own) ? [.. shared, own] : shared;
    }

    private static XElement Draw(Sources sources, string file)
    {
        using var list = sources.ReadJson(file);
        var drawings = DrawingsOf(sources, file, list).Select(drawing => Drawing.Load(sources, drawing)).ToList();
        var land = drawings[0];
        drawings.Skip(1).ToList().ForEach(own => Settle(land, own));
        if (list.RootElement.TryGetProperty("mirrored", out var mirrored) && mirrored.GetBoolean())
            Mirror(land);

        var colours = list.RootElement.GetProperty("colours").Deserialize<Dictionary<string, string>>()!;
        var unused = colours.Keys.Except(Drawing.Paint(land, colours)).ToList();
        return unused.Count == 0 ? land : throw new SlipException(file, 0, $"colours: no drawing has {string.Join(" and no ", unused)}");
    }

    /// <summary>The road bends the other way. Things only change their place, since the light stays where it is.</summary>
    private static void Mirror(XElement land)
    {
        var things = Things(land);
        foreach (var part in land.Elements().Concat(things.Elements()).Where(part => part != things && part.Name.LocalName != "defs"))
        {
            var own = (string?)part.Attribute("transform") ?? "";
            part.SetAttributeValue(
                "transform",
                part.Parent == things && Place().Match(own) is { Success: true } place
                    ? FormattableString.Invariant($"translate({Width - Number(place.Groups[1])} {place.Groups[2]}){place.Result("$'")}")
                    : $"translate({Width} 0) scale(-1 1) {own}"
            );
        }
    }

    private static XElement Things(XElement land) => land.Elements().Single(static part => (string?)part.Attribute("id") == "things");

    /// <summary>
    /// Puts a land's own things among the others, from the far ones to the near ones. A definition takes the place of that with the same id: so another kind of
    /// tree can grow there. Where a thing has "data-room", nothing else stands so far to its sides, or before it.
    /// </summary>
    private static void Settle(XElement land, XElement own)
    {
        var things = Things(land);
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

    [GeneratedRegex(@"^translate\(([-\d.]+) ([-\d.]+)\)")]
    private static partial Regex Place();
}
