/*
 * Gathers sprites, aliases and big pictures once, in the constructor, for the steps that draw them
 * and for checks of names. Pictures come from the scenes, the wide drawings and the lands. Sprites
 * come from the folders that atlases.json lists for each atlas: an icons/ folder goes through
 * icons.json, any other holds drawings. Once all sprites are listed, some can be moved to another
 * atlas by pattern. Missing drawings and clashing icons are added to the problems, and the work
 * goes on.
 */
using System.IO.Enumeration;
using System.Text.Json;
using Holm.Content.Build;

namespace Holm.Content.Art;

/// <summary>A picture with the name under which the game finds it.</summary>
public sealed record Sprite(string Name, string File, string Atlas)
{
    /// <summary>Size in design pixels; null: as the picture has it.</summary>
    public float[]? Size { get; init; }

    /// <summary>Borders of a nine-slice: left, top, right, bottom.</summary>
    public int[]? Slice { get; init; }

    /// <summary>Width of the dark rim around an icon, in design pixels.</summary>
    public float? Rim { get; init; }

    /// <summary>Drawn to fill its size, whatever size the file has.</summary>
    public bool Fitted { get; init; }
}

/// <summary>Something too big for an atlas, the files that it is made of, and how.</summary>
public sealed record Picture(IReadOnlyList<string> Files, Func<Sources, Raster> Draw);

/// <summary>Every sprite and picture of the content, from the lists in art/.</summary>
public sealed class ArtCatalog
{
    public const string Kit = "art/kit/kit.json";

    private const string Scenes = "art/scenes",
        Atlases = "art/atlases.json",
        Icons = "art/icons.json";

    public List<Sprite> Sprites { get; } = [];

    /// <summary>Names that show another sprite.</summary>
    public Dictionary<string, string> Aliases { get; } = [];

    /// <summary>Pictures too big for an atlas, by name.</summary>
    public Dictionary<string, Picture> Pictures { get; } = [];

    /// <summary>Whether atlases are made of this file, or say how.</summary>
    public static bool IsForAtlases(string file) =>
        !file.StartsWith(Scenes + "/", StringComparison.Ordinal) && !file.StartsWith(Lands.Folder + "/", StringComparison.Ordinal);

    /// <summary>
    /// Worked out anew at each use, and a name can occur twice.
    /// </summary>
    public IEnumerable<string> Names => Sprites.Select(s => s.Name).Concat(Aliases.Keys).Concat(Pictures.Keys);

    public ArtCatalog(Sources sources, Problems problems)
    {
        // Files of the wide folder are left out here because WideDrawing.All brings in the wide
        // drawings below. The name is the bare file name, so of two pictures with the same one the
        // later replaces the earlier.
        foreach (var file in sources.In(Scenes).Except(sources.In(WideDrawing.Folder)))
            Pictures[Path.GetFileNameWithoutExtension(file)] = new Picture(Drawing.FilesOf(sources, file), from => Raster.Load(from, file));
        foreach (var (name, picture) in WideDrawing.All(sources).Concat(Lands.All(sources, problems)))
            Pictures[name] = picture;
        // Without this list there are only pictures, and neither the kit nor the icon list is
        // needed.
        if (!sources.Has(Atlases))
            return;
        using var atlases = sources.ReadJson(Atlases);
        using var kit = sources.ReadJson(Kit);
        using var icons = sources.ReadJson(Icons);
        var rims = atlases.RootElement.GetProperty("rims").Deserialize<Dictionary<string, float>>()!;
        var slices = kit.RootElement.GetProperty("sprites");
        foreach (var atlas in atlases.RootElement.GetProperty("atlases").EnumerateObject())
        foreach (var folder in atlas.Value.EnumerateArray().Select(f => f.GetString()!))
        {
            if (folder.StartsWith("icons/", StringComparison.Ordinal))
            {
                var group = folder["icons/".Length..];
                // The group must have a size here and an entry in icons.json, or GetProperty
                // throws.
                var size = atlases.RootElement.GetProperty("icons").GetProperty(group).GetSingle();
                AddIcons(sources, problems, atlas.Name, group, size, rims, icons.RootElement.GetProperty(group));
            }
            else
                AddDrawings(sources, atlas.Name, folder, slices);
        }
        // Has to follow the loop above, since the patterns are matched against sprites already
        // listed.
        if (atlases.RootElement.TryGetProperty("apart", out var apart))
            SetApart(apart.Deserialize<Dictionary<string, string[]>>()!, problems);
        foreach (var sprite in slices.EnumerateObject().Where(s => !sources.Has($"art/kit/{s.Name}.svg")))
            problems.Add(Kit, 0, $"there is no drawing {sprite.Name}.svg");
    }

    private void SetApart(Dictionary<string, string[]> atlases, Problems problems)
    {
        foreach (var (atlas, patterns) in atlases)
        foreach (var pattern in patterns)
        {
            // A pattern may hold * and ?, and ignores case; it is matched against the full name,
            // for an icon group/name.
            var places = Enumerable
                .Range(0, Sprites.Count)
                .Where(i => FileSystemName.MatchesSimpleExpression(pattern, Sprites[i].Name))
                .ToList();
            if (places.Count == 0)
                problems.Add(Atlases, 0, $"apart: there is no sprite {pattern}");
            // A star in the atlas name becomes the last part of the sprite's name: big-* puts
            // ui/map into big-map, so sprites with different last parts get different atlases. If
            // two patterns match a sprite, the later one wins.
            places.ForEach(i => Sprites[i] = Sprites[i] with { Atlas = atlas.Replace("*", Path.GetFileName(Sprites[i].Name)) });
        }
    }

    private void AddDrawings(Sources sources, string atlas, string folder, JsonElement slices)
    {
        foreach (var file in sources.In("art/" + folder, ".svg"))
        {
            var name = Path.GetFileNameWithoutExtension(file);
            // Without an entry the slice is null, and AtlasStep then trims the clear edges; a
            // sliced drawing keeps its full area, so that its borders still fit.
            var slice = slices.TryGetProperty(name, out var entry) ? entry.GetProperty("slice").Deserialize<int[]>() : null;
            Sprites.Add(new Sprite(name, file, atlas) { Slice = slice });
        }
    }

    private void AddIcons(
        Sources sources,
        Problems problems,
        string atlas,
        string group,
        float size,
        Dictionary<string, float> rims,
        JsonElement icons
    )
    {
        foreach (var icon in icons.EnumerateObject())
        {
            var name = $"{group}/{icon.Name}";
            var source = icon.Value.GetString()!;
            if (source.StartsWith("kit:", StringComparison.Ordinal))
            {
                // An alias takes no room on a page, but AtlasStep looks its target up among the
                // sprites, so that must exist.
                Aliases[name] = source["kit:".Length..];
                continue;
            }
            if (source.StartsWith("drawn:", StringComparison.Ordinal))
            {
                Sprites.Add(new Sprite(name, $"art/kit/{source["drawn:".Length..]}.svg", atlas) { Size = [size, size], Fitted = true });
                continue;
            }
            var file = $"art/icons/{name}.png";
            if (!sources.Has(file))
                problems.Add(Icons, 0, $"{name} has no picture yet: run tools/content/bake/icons.mjs");
            else
            {
                // Rims are fractions of the icon's size: 0.05 at size 64 gives 3.2 design pixels.
                // A missing entry gives 0, and the sprite then has no rim.
                var rim = rims.GetValueOrDefault(source.StartsWith("fe:", StringComparison.Ordinal) ? "coloured" : group);
                Sprites.Add(new Sprite(name, file, atlas) { Size = [size, size], Rim = rim > 0 ? rim * size : null });
            }
        }
        // What comes from no icon set is somebody's own drawing.
        var taken = icons.EnumerateObject().Select(static icon => icon.Name).ToHashSet();
        foreach (var file in sources.In("art/icons/" + group))
        {
            var name = Path.GetFileNameWithoutExtension(file);
            // Add fails if the name is listed in icons.json or an earlier file took it. A listed
            // icon's .png then passes, but its .svg, or a second file for an unlisted name, is
            // reported.
            if (taken.Add(name))
                Sprites.Add(new Sprite($"{group}/{name}", file, atlas) { Size = [size, size], Fitted = true });
            else if (!icons.TryGetProperty(name, out _) || !file.EndsWith(".png", StringComparison.Ordinal))
                problems.Add(file, 0, $"there is an icon {group}/{name} already; choose another name");
        }
    }
}
