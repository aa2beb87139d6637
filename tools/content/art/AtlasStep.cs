using System.Text;
using System.Text.Json;
using Holm.Content.Build;
using Holm.Core;

namespace Holm.Content.Art;

/// <summary>Draws all sprites and packs them into pages. What is wrong with a single one names its file.</summary>
public static class AtlasStep
{
    private const int PageSize = 4096;

    private static readonly JsonSerializerOptions s_short = new()
    {
        DefaultIgnoreCondition = System.Text.Json.Serialization.JsonIgnoreCondition.WhenWritingNull,
    };

    private sealed record Placed(Sprite Sprite, Raster Raster, Cut Cut)
    {
        public int Page { get; set; }
        public int X { get; set; }
        public int Y { get; set; }

        /// <summary>
        /// Pixels around it that repeat its edge, so that filtering never mixes in a neighbour. Big pictures are also drawn at a fraction of
        /// their size, where a pixel of the screen takes in many.
        /// </summary>
        public int Gutter { get; } = Aligned(Math.Clamp(Math.Max(Cut.Width, Cut.Height) / 32, 4, 16));
    }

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
        var placed = new Placed?[sprites.Count];
        Parallel.For(0, placed.Length, i => placed[i] = Draw(run, sprites[i]));
        if (run.Problems.Any)
            return [];

        var pages = new List<(string Name, Packer Packer)>();
        foreach (var atlas in placed.GroupBy(p => p!.Sprite.Atlas))
            Place(atlas.Key, atlas!, pages);
        Parallel.For(
            0,
            pages.Count,
            i => run.Write(folder + "atlas/" + pages[i].Name, Compose(pages[i].Packer, placed.Where(p => p!.Page == i)!))
        );
        run.Write(folder + "atlas/index.json", Index(pages.Select(p => p.Name), placed!, aliases));

        var pageOf = new Dictionary<string, string>();
        foreach (var item in placed)
            pageOf[item!.Sprite.Name] = Path.ChangeExtension(pages[item.Page].Name, null);
        foreach (var (name, other) in aliases)
            pageOf[name] = pageOf[other];
        return pageOf;
    }

    private static Placed? Draw(StepRun run, Sprite sprite)
    {
        try
        {
            var raster = Raster.Load(run.Sources, sprite.File);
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

    private static void Place(string atlas, IEnumerable<Placed> sprites, List<(string Name, Packer Packer)> pages)
    {
        var first = pages.Count;
        foreach (var item in sprites.OrderByDescending(p => p.Cut.Height).ThenBy(p => p.Sprite.Name, StringComparer.Ordinal))
        {
            int width = Aligned(item.Cut.Width) + 2 * item.Gutter,
                height = Aligned(item.Cut.Height) + 2 * item.Gutter;
            for (var page = first; ; page++)
            {
                if (page == pages.Count)
                    pages.Add(($"{atlas}{(page == first ? "" : page - first + 1)}.png", new Packer(PageSize)));
                if (!pages[page].Packer.TryPlace(width, height, out var x, out var y))
                    continue;
                (item.Page, item.X, item.Y) = (page, x + item.Gutter, y + item.Gutter);
                break;
            }
        }
    }

    /// <summary>The smaller versions of a page melt four by four pixels into one: that must never be two sprites, nor a sprite's edge.</summary>
    private static int Aligned(int length) => (length + 3) / 4 * 4;

    private static byte[] Compose(Packer packer, IEnumerable<Placed> sprites)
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
        return page.ToPng();
    }

    /// <summary>
    /// Place on the page in its pixels; size, slice and trim in design pixels. Trim is what the page leaves out on each side;
    /// a negative one stands out of the sprite's size, as the rim of an icon does.
    /// </summary>
    private static byte[] Index(IEnumerable<string> pages, Placed[] sprites, Dictionary<string, string> aliases)
    {
        var entries = new SortedDictionary<string, string>(StringComparer.Ordinal);
        foreach (var item in sprites)
            entries[item.Sprite.Name] = Entry(item);
        foreach (var (name, other) in aliases)
            entries[name] = entries[other];
        var text = new StringBuilder($"{{\"pages\":{JsonSerializer.Serialize(pages)},\"sprites\":{{\n");
        text.AppendJoin(",\n", entries.Select(e => $"{JsonSerializer.Serialize(e.Key)}:{e.Value}")).Append("\n}}\n");
        return Encoding.UTF8.GetBytes(text.ToString());
    }

    private static string Entry(Placed item)
    {
        var (sprite, raster, cut) = (item.Sprite, item.Raster, item.Cut);
        float width = (float)raster.Width / Raster.Scale,
            height = (float)raster.Height / Raster.Scale;
        var size = sprite.Size ?? [width, height];
        float overX = (width - size[0]) / 2,
            overY = (height - size[1]) / 2;
        return JsonSerializer.Serialize(
            new
            {
                page = item.Page,
                x = item.X,
                y = item.Y,
                w = cut.Width,
                h = cut.Height,
                size,
                slice = sprite.Slice,
                trim = new[]
                {
                    (float)cut.Left / Raster.Scale - overX,
                    (float)cut.Top / Raster.Scale - overY,
                    (float)(raster.Width - cut.Left - cut.Width) / Raster.Scale - overX,
                    (float)(raster.Height - cut.Top - cut.Height) / Raster.Scale - overY,
                },
                rim = sprite.Rim,
            },
            s_short
        );
    }
}
