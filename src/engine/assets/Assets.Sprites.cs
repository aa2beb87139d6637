using System.Text.Json;
using Holm.Core;

namespace Holm.Engine;

// Sprites: parts of the atlas's pages, and whole pictures.
public static partial class Assets
{
    private static readonly List<string> s_pictureEndings = [".webp", ".png"];
    private static readonly Dictionary<string, string?> s_spritePaths = [];
    private static Dictionary<string, (string page, JsonElement entry)>? s_atlas;

    private static Dictionary<string, (string page, JsonElement entry)> Atlas => s_atlas ??= ReadAtlas();

    /// <summary>A sprite that will soon be seen.</summary>
    public static Sprite GetSprite(string name) => Prepare(FindSprite(name)) as Sprite ?? throw Missing("sprite", name);

    /// <summary>A sprite of the atlas or a whole picture; null when there is none of that name.</summary>
    public static Sprite? FindSprite(string name) => GetSpritePath(name) is { } path ? Load(path, typeof(Sprite)) as Sprite : null;

    /// <summary>The resource path of a sprite, or null.</summary>
    public static string? GetSpritePath(string name)
    {
        if (s_spritePaths.TryGetValue(name, out var path))
            return path;
        return s_spritePaths[name] =
            Atlas.TryGetValue(name, out var found) ? ContentNames.GetSpritePath(found.page, name)
            : s_pictureEndings.Exists(ending => source.Exists(ContentNames.Pictures + name + ending)) ? ContentNames.Pictures + name
            : null;
    }

    private static void ForgetAtlas()
    {
        s_atlas = null;
        s_spritePaths.Clear();
    }

    private static Dictionary<string, (string page, JsonElement entry)> ReadAtlas()
    {
        if (source.Read("atlas/index.json") is not { } file)
            return [];
        var index = JsonElement.Parse(file);
        var pages = index.GetProperty("pages").EnumerateArray().Select(page => Path.ChangeExtension(page.GetString()!, null)).ToList();
        var sprites = new Dictionary<string, (string, JsonElement)>();
        foreach (var sprite in index.GetProperty("sprites").EnumerateObject())
            sprites[sprite.Name] = (pages[sprite.Value.GetProperty("page").GetInt32()], sprite.Value);
        return sprites;
    }

    private static Sprite? MakeSprite(string path, Func<byte[]?> read, Func<int, LongFile?>? lend)
    {
        var name = ContentNames.GetSpriteName(path);
        if (path.StartsWith(ContentNames.Atlas, StringComparison.Ordinal))
            return Atlas.TryGetValue(name, out var found) ? Cut(name, found.entry, GetTexture(ContentNames.Atlas + found.page)) : null;
        return Make(path + s_pictureEndings[0], typeof(Texture), read, lend) is Texture picture ? Sprite.Of(picture, name) : null;
    }

    private static Sprite Cut(string name, JsonElement entry, Texture page)
    {
        var (x, y, width, height) = (Number("x"), Number("y"), Number("w"), Number("h"));
        var size = entry.GetProperty("size");
        return new Sprite
        {
            name = name,
            texture = page,
            uv = new Rect(x / page.width, (y + height) / page.height, width / page.width, -height / page.height),
            size = new Vector2(size[0].GetSingle(), size[1].GetSingle()),
            border = Edges("slice"),
            trim = Edges("trim"),
            rim = entry.TryGetProperty("rim", out var rim) ? rim.GetSingle() : 0,
        };

        float Number(string key) => entry.GetProperty(key).GetSingle();

        // Files count edges from the left and the top, clockwise.
        (float left, float bottom, float right, float top) Edges(string key) =>
            entry.TryGetProperty(key, out var e) && e.ValueKind == JsonValueKind.Array
                ? (e[0].GetSingle(), e[3].GetSingle(), e[2].GetSingle(), e[1].GetSingle())
                : default;
    }
}
