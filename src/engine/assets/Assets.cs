using System.Collections;
using System.Text.Json;

namespace Holm.Engine;

/// <summary>The compiled content: everything by its name, loaded when it is first asked for and kept.</summary>
public static class Assets
{
    private static readonly Dictionary<string, Sprite> s_sprites = [];
    private static readonly Dictionary<string, Texture> s_textures = [];
    private static readonly Dictionary<string, Material> s_materials = [];
    private static readonly Dictionary<string, JsonElement> s_atlas = [];
    private static readonly Dictionary<string, ParticleEffect> s_particles = [];
    private static readonly Dictionary<string, SkeletonData> s_skeletons = [];
    private static readonly Dictionary<string, AnimatorController> s_animators = [];
    private static readonly Dictionary<string, SpriteSet> s_spriteSets = [];
    private static string[] s_pages = [];

    /// <summary>The folder that everything comes from.</summary>
    public static string folder { get; private set; } = "";

    /// <summary>
    /// Opens the content: in the given folder, or in HOLM_CONTENT, or in "content" beside the program, or in "out/content" of the repository.
    /// </summary>
    public static void Mount(string? from = null)
    {
        folder = from ?? (Environment.GetEnvironmentVariable("HOLM_CONTENT") is { Length: > 0 } set ? set : Search());
        s_sprites.Clear();
        s_textures.Clear();
        s_atlas.Clear();
        s_particles.Clear();
        s_skeletons.Clear();
        s_animators.Clear();
        s_spriteSets.Clear();
        ReadAtlas();
        ReadShaders();
    }

    public static Sprite GetSprite(string name) => FindSprite(name) ?? throw Missing("sprite", name);

    /// <summary>A sprite of the atlas or a whole picture; null when there is none of that name.</summary>
    public static Sprite? FindSprite(string name)
    {
        if (s_sprites.TryGetValue(name, out var sprite))
            return sprite;
        if (s_atlas.TryGetValue(name, out var entry))
            sprite = Cut(name, entry);
        else if (FindTexture($"pictures/{name}") is { } picture)
            sprite = Whole(name, picture);
        else
            return null;
        return s_sprites[name] = sprite;
    }

    /// <summary>Steps for a routine that reads all pages of the atlas in the background, so that no window stumbles when it first shows one.</summary>
    public static IEnumerator Preload()
    {
        if (Graphics.isCardLate)
            yield break;
        var pages = Array.ConvertAll(
            s_pages,
            static page =>
                (
                    path: $"atlas/{page}",
                    picture: Task.Run(() => Pictures.Decode(File.ReadAllBytes(Path.Combine(folder, "atlas", page + ".png"))))
                )
        );
        foreach (var (path, reading) in pages)
        {
            while (!reading.IsCompleted)
                yield return null;
            using var picture = reading.Result;
            if (!s_textures.ContainsKey(path))
                Keep(path, Texture.Of(picture)).GetReady();
            yield return null;
        }
    }

    public static Texture GetTexture(string path) => FindTexture(path) ?? throw Missing("texture", path);

    /// <summary>A picture by its path below the content folder, without ".png".</summary>
    public static Texture? FindTexture(string path)
    {
        if (s_textures.TryGetValue(path, out var texture))
            return texture;
        var file = Path.Combine(folder, path + ".png");
        if (!File.Exists(file))
            return null;
        return Keep(path, Texture.Decode(File.ReadAllBytes(file)));
    }

    public static ParticleEffect GetParticles(string name) => Get(s_particles, "particles", name);

    public static SkeletonData GetSkeleton(string name) =>
        s_skeletons.TryGetValue(name, out var data) ? data : s_skeletons[name] = new SkeletonData(name, ReadSkeleton(name));

    /// <summary>The material that all users of a shader share, under the shader's name; null when there is no such shader.</summary>
    public static Material? FindMaterial(string name)
    {
        if (s_materials.TryGetValue(name, out var material))
            return material;
        return Shader.Find(name) is { } shader ? s_materials[name] = new Material(shader) { name = name } : null;
    }

    public static AnimatorController GetAnimator(string name) => Get(s_animators, "animators", name);

    public static SpriteSet GetSpriteSet(string name) => Get(s_spriteSets, "animators", name);

    /// <summary>The bytes of any content file.</summary>
    public static byte[] GetBytes(string path) =>
        Path.Combine(folder, path) is var file && File.Exists(file) ? File.ReadAllBytes(file) : throw Missing("file", path);

    internal static Exception Missing(string kind, string name) =>
        new FileNotFoundException($"there is no {kind} '{name}' in {(folder == "" ? "the content, which isn't mounted" : folder)}");

    private static T Get<T>(Dictionary<string, T> known, string kind, string name) =>
        known.TryGetValue(name, out var value) ? value : known[name] = Read<T>(kind, name);

    private static SkeletonFile ReadSkeleton(string name)
    {
        var file = Read<SkeletonFile>("skeletal", name);
        return file.@base is null ? file : file.Over(ReadSkeleton(file.@base));
    }

    private static T Read<T>(string kind, string name)
    {
        var file = Path.Combine(folder, kind, name + ".json");
        if (!File.Exists(file))
            throw Missing(kind, name);
        try
        {
            return ContentJson.Read<T>(File.ReadAllBytes(file));
        }
        catch (JsonException e)
        {
            throw new InvalidDataException($"{file}: {e.Message}", e);
        }
    }

    private static Texture Keep(string path, Texture texture)
    {
        texture.name = path;
        return s_textures[path] = texture;
    }

    private static string Search()
    {
        var beside = Path.Combine(AppContext.BaseDirectory, "content");
        if (Directory.Exists(beside))
            return beside;
        for (var at = new DirectoryInfo(AppContext.BaseDirectory); at is not null; at = at.Parent)
            if (File.Exists(Path.Combine(at.FullName, "Holm.slnx")))
                return Path.Combine(at.FullName, "out", "content");
        return beside;
    }

    private static void ReadAtlas()
    {
        var file = Path.Combine(folder, "atlas", "index.json");
        if (!File.Exists(file))
            return;
        using var index = JsonDocument.Parse(File.ReadAllBytes(file));
        s_pages =
        [
            .. index.RootElement.GetProperty("pages").EnumerateArray().Select(page => Path.ChangeExtension(page.GetString()!, null)),
        ];
        foreach (var sprite in index.RootElement.GetProperty("sprites").EnumerateObject())
            s_atlas[sprite.Name] = sprite.Value.Clone();
    }

    private static void ReadShaders()
    {
        var shaders = Path.Combine(folder, "shaders");
        if (!Directory.Exists(shaders))
            return;
        Shader.Common = File.ReadAllText(Path.Combine(shaders, "common.glsl"));
        foreach (var file in Directory.EnumerateFiles(shaders, "*.glsl", SearchOption.AllDirectories))
            Shader.Add(File.ReadAllText(file));
    }

    private static Sprite Cut(string name, JsonElement entry)
    {
        var page = GetTexture($"atlas/{s_pages[entry.GetProperty("page").GetInt32()]}");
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

    // Art is rasterised at twice its design size.
    private static Sprite Whole(string name, Texture picture) =>
        new()
        {
            name = name,
            texture = picture,
            uv = new Rect(0, 1, 1, -1),
            size = new Vector2(picture.width, picture.height) / 2,
        };
}
