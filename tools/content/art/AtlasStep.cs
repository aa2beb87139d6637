using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using Holm.Content.Build;
using Holm.Core;

namespace Holm.Content.Art;

/// <summary>Draws all sprites and packs them into pages. What is wrong with a single one names its file.</summary>
public static class AtlasStep
{
    private const int PageSize = 4096,
        WidthStep = 64;

    private static readonly JsonSerializerOptions s_short = new()
    {
        IncludeFields = true,
        PropertyNamingPolicy = JsonNamingPolicy.CamelCase,
        DefaultIgnoreCondition = System.Text.Json.Serialization.JsonIgnoreCondition.WhenWritingNull,
    };

    private sealed record Placed(Sprite Sprite, Raster Raster, Cut Cut)
    {
        public int Page { get; set; }
        public int X { get; set; }
        public int Y { get; set; }

        public int FullWidth => Aligned(Cut.Width) + 2 * Gutter;
        public int FullHeight => Aligned(Cut.Height) + 2 * Gutter;

        /// <summary>
        /// Pixels around it that repeat its edge, so that filtering never mixes in a neighbour. Big pictures are also drawn at a fraction of
        /// their size, where a pixel of the screen takes in many.
        /// </summary>
        public int Gutter { get; } = Aligned(Math.Clamp(Math.Max(Cut.Width, Cut.Height) / 32, 4, 16));
    }

    /// <summary>
    /// Place on the page in its pixels; size, slice and trim in design pixels. Trim is what the page leaves out on each side;
    /// a negative one stands out of the sprite's size, as the rim of an icon does.
    /// </summary>
    private sealed record Entry(int Page, int X, int Y, int W, int H, float[] Size, int[]? Slice, float[] Trim, float? Rim);

    /// <summary>The pages of one atlas, and where its sprites lie on them. The key stands for all that it was made of.</summary>
    private sealed record Layout(string Key, List<string> Pages, Dictionary<string, Entry> Entries);

    /// <summary>The part of a picture that is worth keeping.</summary>
    private readonly record struct Cut(int Left, int Top, int Width, int Height);

    /// <summary>The game's atlas, and the table in which the game finds the resource path of each sprite and picture.</summary>
    public static void Run(StepRun run, ArtCatalog catalog)
    {
        var paths = new SortedDictionary<string, string>(StringComparer.Ordinal);
        foreach (var name in catalog.Pictures.Keys)
            paths[name] = ContentNames.Pictures + name;
        foreach (var (name, page) in Run(run, catalog.Sprites, catalog.Aliases, ""))
            paths[name] = ContentNames.GetSpritePath(page, name);
        if (!run.Problems.Any)
            run.Write(ContentNames.GetFileStem(ContentNames.SpriteTable) + ".bytes", JsonSerializer.SerializeToUtf8Bytes(paths));
    }

    /// <summary>An atlas of some sprites, below a folder. Tells the page of each.</summary>
    public static Dictionary<string, string> Run(StepRun run, List<Sprite> sprites, Dictionary<string, string> aliases, string folder)
    {
        var layouts = sprites
            .GroupBy(sprite => sprite.Atlas)
            .AsParallel()
            .AsOrdered()
            .Select(atlas => Lay(run, [.. atlas], folder))
            .ToList();
        if (run.Problems.Any)
            return [];

        var pages = new List<string>();
        var entries = new SortedDictionary<string, Entry>(StringComparer.Ordinal);
        foreach (var layout in layouts)
        {
            foreach (var (name, entry) in layout!.Entries)
                entries[name] = entry with { Page = pages.Count + entry.Page };
            pages.AddRange(layout.Pages);
        }
        foreach (var (name, other) in aliases)
            entries[name] = entries[other];
        run.Write(folder + "atlas/index.json", Index(pages, entries));
        return entries.ToDictionary(entry => entry.Key, entry => Path.ChangeExtension(pages[entry.Value.Page], null));
    }

    /// <summary>Makes the pages of one atlas, unless its sprites are as they were.</summary>
    private static Layout? Lay(StepRun run, List<Sprite> sprites, string folder)
    {
        // A name that begins with a dot is not packed.
        var note = $"{folder}atlas/.{sprites[0].Atlas}.layout";
        var inputs = (CodeVersion.Of(Lay, []), sprites, sprites.ConvertAll(sprite => run.Sources.Hash(sprite.File)));
        var key = Convert.ToHexString(SHA256.HashData(JsonSerializer.SerializeToUtf8Bytes(inputs, s_short)));
        if (
            run.ReadEarlier(note) is { } bytes
            && JsonSerializer.Deserialize<Layout>(bytes, s_short) is { } earlier
            && earlier.Key == key
            && run.Keep([note, .. earlier.Pages.SelectMany(page => (string[])[PathOf(page), HalfOf(page)])])
        )
            return earlier;

        var placed = new Placed?[sprites.Count];
        Parallel.For(0, placed.Length, i => placed[i] = Draw(run, sprites[i]));
        if (placed.Contains(null))
            return null;
        // Should the run break off, no note speaks for half-new pages.
        run.Write(note, "null"u8);
        var pages = Place(sprites[0].Atlas, placed!);
        for (var i = 0; i < pages.Count; i++)
        {
            var page = Compose(pages[i].Packer, placed.Where(p => p!.Page == i)!);
            run.Write(PathOf(pages[i].Name), page.ToPng());
            run.Write(HalfOf(pages[i].Name), page.Halved().ToPng());
        }
        var layout = new Layout(key, pages.ConvertAll(page => page.Name), placed.ToDictionary(item => item!.Sprite.Name, EntryOf!));
        run.Write(note, JsonSerializer.SerializeToUtf8Bytes(layout, s_short));
        return layout;

        string PathOf(string page) => folder + ContentNames.Atlas + page;

        // Windows that show no more of it are quicker with this one.
        string HalfOf(string page) => ContentNames.GetHalfPage(PathOf(page)[..^4]) + ".png";
    }

    private static Placed? Draw(StepRun run, Sprite sprite)
    {
        try
        {
            var raster = Raster.Load(run.Sources, sprite.File, sprite.Fitted ? sprite.Size : null);
            return new Placed(sprite, raster, sprite.Slice == null ? Trim(raster) : new Cut(0, 0, raster.Width, raster.Height));
        }
        catch (SlipException slip)
        {
            run.Problems.Add(slip);
            return null;
        }
    }

    private static Cut Trim(Raster raster)
    {
        int left = raster.Width,
            top = raster.Height,
            right = 0,
            bottom = 0;
        for (var y = 0; y < raster.Height; y++)
        for (var x = 0; x < raster.Width; x++)
        {
            if (raster.Pixels[y * raster.Width + x] == 0)
                continue;
            (left, right) = (Math.Min(left, x), Math.Max(right, x));
            (top, bottom) = (Math.Min(top, y), Math.Max(bottom, y));
        }
        // One clear pixel stays around the shape to soften its edge.
        (left, top) = (Math.Max(0, left - 1), Math.Max(0, top - 1));
        (right, bottom) = (Math.Min(raster.Width, right + 2), Math.Min(raster.Height, bottom + 2));
        return new Cut(left, top, right - left, bottom - top);
    }

    /// <summary>Pages are as wide as leaves the least room empty: on the graphics card that costs as much as a picture.</summary>
    private static List<(string Name, Packer Packer)> Place(string atlas, IEnumerable<Placed> sprites)
    {
        var sorted = sprites.OrderByDescending(p => p.Cut.Height).ThenBy(p => p.Sprite.Name, StringComparer.Ordinal).ToList();
        var least = sorted.Max(p => p.FullWidth);
        var width = Enumerable
            .Range(0, (PageSize - least) / WidthStep + 1)
            .Select(step => PageSize - step * WidthStep)
            .MinBy(width => Place(atlas, sorted, width).Sum(page => (long)page.Packer.Area));
        return Place(atlas, sorted, width);
    }

    private static List<(string Name, Packer Packer)> Place(string atlas, List<Placed> sprites, int pageWidth)
    {
        var pages = new List<(string Name, Packer Packer)>();
        foreach (var item in sprites)
            for (var page = 0; ; page++)
            {
                if (page == pages.Count)
                    pages.Add(($"{atlas}{(page == 0 ? "" : page + 1)}.png", new Packer(pageWidth, PageSize)));
                if (!pages[page].Packer.TryPlace(item.FullWidth, item.FullHeight, out var x, out var y))
                    continue;
                item.Page = page;
                item.X = x + item.Gutter;
                item.Y = y + item.Gutter;
                break;
            }
        return pages;
    }

    /// <summary>The smaller versions of a page melt four by four pixels into one: that must never be two sprites, nor a sprite's edge.</summary>
    private static int Aligned(int length) => (length + 3) / 4 * 4;

    private static Raster Compose(Packer packer, IEnumerable<Placed> sprites)
    {
        var page = new Raster(sprites.Max(item => item.X + Aligned(item.Cut.Width) + item.Gutter), packer.Used);
        foreach (var item in sprites)
            for (var y = -item.Gutter; y < item.Cut.Height + item.Gutter; y++)
            for (var x = -item.Gutter; x < item.Cut.Width + item.Gutter; x++)
            {
                var (fromX, fromY) = (
                    item.Cut.Left + Math.Clamp(x, 0, item.Cut.Width - 1),
                    item.Cut.Top + Math.Clamp(y, 0, item.Cut.Height - 1)
                );
                page.Pixels[(item.Y + y) * page.Width + item.X + x] = item.Raster.Pixels[fromY * item.Raster.Width + fromX];
            }
        return page;
    }

    private static byte[] Index(List<string> pages, SortedDictionary<string, Entry> entries)
    {
        var text = new StringBuilder($"{{\"pages\":{JsonSerializer.Serialize(pages)},\"sprites\":{{\n");
        text.AppendJoin(",\n", entries.Select(e => $"{JsonSerializer.Serialize(e.Key)}:{JsonSerializer.Serialize(e.Value, s_short)}"));
        return Encoding.UTF8.GetBytes(text.Append("\n}}\n").ToString());
    }

    private static Entry EntryOf(Placed item)
    {
        var (sprite, raster, cut) = (item.Sprite, item.Raster, item.Cut);
        float width = (float)raster.Width / Raster.Scale,
            height = (float)raster.Height / Raster.Scale;
        var size = sprite.Size ?? [width, height];
        float overX = (width - size[0]) / 2,
            overY = (height - size[1]) / 2;
        float[] trim =
        [
            (float)cut.Left / Raster.Scale - overX,
            (float)cut.Top / Raster.Scale - overY,
            (float)(raster.Width - cut.Left - cut.Width) / Raster.Scale - overX,
            (float)(raster.Height - cut.Top - cut.Height) / Raster.Scale - overY,
        ];
        return new Entry(item.Page, item.X, item.Y, cut.Width, cut.Height, size, sprite.Slice, trim, sprite.Rim);
    }
}
