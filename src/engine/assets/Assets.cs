using System.Runtime.CompilerServices;
using System.Text;
using System.Text.Json;
using Holm.Core;

namespace Holm.Engine;

/// <summary>
/// Makes assets of the compiled content's files, each once: it is known here by its resource path until <see cref="UnloadUnused"/>
/// finds that nobody holds it.
/// </summary>
public static partial class Assets
{
    // Long pieces of music are decoded while they play.
    private const int StreamedSize = 1 << 17;

    private static readonly string[] s_endings = [".bytes", ".json", ".webp", ".png", ".wav", ".sound", ".glsl"];
    private static readonly Dictionary<(string path, Type type), object> s_loaded = [];

    // What the source before this one gave: a picture that is the same in both is decoded once.
    private static readonly List<Texture> s_formerTextures = [];

    /// <summary>The folder of what comes with the program: all of the loose content, or the package with its bundles.</summary>
    public static string folder { get; private set; } = "";

    /// <summary>The plain files of that folder.</summary>
    public static IContentSource builtIn { get; private set; } = new FolderSource("");

    /// <summary>What assets are read from.</summary>
    public static IContentSource source { get; private set; } = builtIn;

    /// <summary>Everything that was loaded before is of another source.</summary>
    public static event Action? SourceChanged;

    /// <summary>Opens loose content: in the given folder, or in HOLM_CONTENT, or "content" beside the program or in "out" of the repository.</summary>
    public static void Mount(string? from = null)
    {
        folder = from ?? Search("HOLM_CONTENT", "content");
        builtIn = new FolderSource(folder);
        Use(builtIn);
        s_formerTextures.Clear();
        foreach (var file in builtIn.List("shaders").Where(file => file.EndsWith(".glsl", StringComparison.Ordinal)))
            Make(file, typeof(Shader), () => builtIn.Read(file));
    }

    /// <summary>Opens the package, found in the same way by HOLM_PACKAGE and "package". Its plain files are what the start screen needs.</summary>
    public static void MountPackage() => Mount(Search("HOLM_PACKAGE", "package"));

    /// <summary>
    /// While the window opens, this picture is decoded, the templates are mounted and this one is read, and what reads effects is made ready.
    /// No other may be loaded until the template is there; the task tells.
    /// </summary>
    public static Task Expect(string picture, string template)
    {
        FindTexture(picture)?.DecodeAhead();
        var reading = Task.Run(() =>
        {
            Templates.Mount();
            Templates.Prepare(template);
        });
        reading.ContinueWith(static _ => GetReadyForEffects(), TaskScheduler.Default);
        return reading;
    }

    /// <summary>What reads moving figures is made ready in the background: the first screens show none.</summary>
    public static void ExpectFigures() => Task.Run(GetReadyForFigures);

    internal static void GetReadyForEffects() => ContentJson.ReadExample<ParticleEffect>();

    internal static void GetReadyForFigures()
    {
        ContentJson.ReadExample<AnimatorController>();
        _ = new SkeletonData("", ContentJson.ReadExample<SkeletonFile>() with { skins = [] });
    }

    /// <summary>From now on assets come from there.</summary>
    public static void Use(IContentSource other)
    {
        s_formerTextures.AddRange(s_loaded.Values.OfType<Texture>());
        source = other;
        s_loaded.Clear();
        ForgetAtlas();
        SourceChanged?.Invoke();
    }

    /// <summary>An asset by its resource path, or null when there is none of that type. With the type object it comes as what it is.</summary>
    public static object? Load(string path, Type type)
    {
        if (s_loaded.TryGetValue((path, type), out var known))
            return known;
        if (path.StartsWith(ContentNames.Templates, StringComparison.Ordinal))
            return Make($"ui/{ContentNames.GetLastName(path)}.xml", type, static () => null);
        if (path.StartsWith(ContentNames.Atlas, StringComparison.Ordinal) && path.Count('/') == 2)
            return Make(path + ".sprite", type, static () => null);
        var stem = ContentNames.GetFileStem(path);
        foreach (var ending in s_endings)
            if (stem + ending is var file && source.Exists(file))
                return Make(file, type, () => source.Read(file), longerThan => source.Lend(file, longerThan));
        return null;
    }

    public static AssetRequest<object> LoadAsync(string path, Type type) => new(() => Prepare(Load(path, type)));

    /// <summary>The folder in which assets of a type are known by their names, with its slash; empty for those that are asked for by path.</summary>
    public static string GetFolder(Type type)
    {
        if (type == typeof(SkeletonData))
            return "skeletal/";
        if (type == typeof(ParticleEffect))
            return "particles/";
        if (type == typeof(AnimatorController) || type == typeof(SpriteSet))
            return "animators/";
        return type == typeof(AnimCurveAsset) ? "curves/" : "";
    }

    public static Texture GetTexture(string path) => FindTexture(path) ?? throw Missing("texture", path);

    /// <summary>A picture by its path below the content folder, without its ending.</summary>
    public static Texture? FindTexture(string path) => Load(path, typeof(Texture)) as Texture;

    public static ParticleEffect GetParticles(string name) => Get<ParticleEffect>(name);

    public static SkeletonData GetSkeleton(string name) => Get<SkeletonData>(name);

    public static AnimatorController GetAnimator(string name) => Get<AnimatorController>(name);

    /// <summary>The bytes of any content file.</summary>
    public static byte[] GetBytes(string path) => source.Read(path) ?? throw Missing("file", path);

    /// <summary>The pictures that are loaded, and the bytes of those whose pixels are on the graphics card.</summary>
    public static (int count, long bytes) GetTextureUse()
    {
        var textures = s_loaded.Values.OfType<Texture>().ToList();
        return (textures.Count, textures.Sum(texture => texture.CardId == 0 ? 0 : 4L * texture.width * texture.height));
    }

    /// <summary>
    /// Lets go of every asset that nothing refers to; it takes a full collection to find them. Pictures of scenes that are held,
    /// but not on the screen, give up their pixels until they are drawn again; so do pages that were decoded for a window of another size.
    /// </summary>
    public static void UnloadUnused()
    {
        Templates.ForgetPlans();
        Font.MakeRoom();
        var (assets, textures) = LetGo();
        Housekeeper.CollectAll();
        foreach (var (key, asset) in assets)
            if (asset.Target is { } held)
                s_loaded[key] = held;
        foreach (var (id, texture) in textures)
        {
            if (texture.Target is not Texture held)
                Texture.FreeOnCard(id);
            else if (held.IsUnfit || !held.name.StartsWith(ContentNames.Atlas, StringComparison.Ordinal))
                held.DropPixelsUnlessShown();
        }
        EngineLog.Info($"pictures that are still held: {string.Join(' ', s_loaded.Values.OfType<Texture>().Select(held => held.name))}");
    }

    /// <summary>Pictures that were on the screen, but aren't now, give up their pixels until they are drawn again.</summary>
    public static void DropUnseenPixels()
    {
        foreach (var texture in s_loaded.Values.OfType<Texture>().Concat(s_formerTextures))
            texture.DropPixelsUnlessShown();
    }

    /// <summary>The asset of a file, which is read only when it isn't known yet.</summary>
    internal static object? Make(string file, Type wanted, Func<byte[]?> read, Func<int, LongFile?>? lend = null)
    {
        var (path, type) = (ContentNames.GetResourcePath(file), GetTypeOf(file, wanted));
        if (!type.IsAssignableTo(wanted))
            return null;
        if (s_loaded.TryGetValue((path, type), out var known))
            return known;
        try
        {
            // They stay on the disk: to read a whole tune would hold up the window that begins it, and a picture may be decoded again.
            var asset =
                type == typeof(AudioClip) && lend?.Invoke(StreamedSize) is { } tune ? AudioClip.Load(path, tune, stream: true)
                : type == typeof(Texture) && lend?.Invoke(0) is { } picture ? MakeTexture(path, picture)
                : Create(path, type, read, lend);
            // Plain files are their readers' to keep, and templates are the library's.
            if (asset is not (null or TextAsset or SceneTemplate))
                s_loaded[(path, type)] = asset;
            return asset;
        }
        catch (JsonException e)
        {
            throw new InvalidDataException($"{file}: {e.Message}", e);
        }
    }

    /// <summary>Begins now with what would hold up the first frame that shows it.</summary>
    internal static object? Prepare(object? asset)
    {
        if ((asset is Sprite sprite ? sprite.texture : asset) is Texture texture)
            texture.DecodeInBackground();
        return asset;
    }

    internal static Exception Missing(string kind, string name) =>
        new FileNotFoundException($"there is no {kind} '{name}' in {(folder == "" ? "the content, which isn't mounted" : folder)}");

    private static T Get<T>(string name)
        where T : class => Load(GetFolder(typeof(T)) + name, typeof(T)) as T ?? throw Missing(GetFolder(typeof(T))[..^1], name);

    private static Type GetTypeOf(string file, Type wanted) =>
        (file[..Math.Max(file.IndexOf('/'), 0)], Path.GetExtension(file)) switch
        {
            (_, ".sprite") => typeof(Sprite),
            (_, ".png" or ".webp") => wanted == typeof(Sprite) ? wanted : typeof(Texture),
            (_, ".wav" or ".sound") => typeof(AudioClip),
            (_, ".glsl") => typeof(Shader),
            ("ui", _) => typeof(SceneTemplate),
            ("skeletal", _) => typeof(SkeletonData),
            ("particles", _) => typeof(ParticleEffect),
            ("media", _) => typeof(AudioMixer),
            ("curves", _) => typeof(AnimCurveAsset),
            ("animators", _) => wanted == typeof(SpriteSet) ? wanted : typeof(AnimatorController),
            _ => typeof(TextAsset),
        };

    private static object? Create(string path, Type type, Func<byte[]?> read, Func<int, LongFile?>? lend)
    {
        if (type == typeof(SceneTemplate))
            return Templates.Find(ContentNames.GetLastName(path));
        if (type == typeof(Sprite))
            return MakeSprite(path, read, lend);
        // Decoding reads the file again when the pixels were given up.
        if (type == typeof(Texture) && lend?.Invoke(0) is { } file)
            return MakeTexture(path, file);
        if (read() is not { } bytes)
            return null;
        return type.Name switch
        {
            nameof(Texture) => MakeTexture(path, new LongFile(bytes)),
            nameof(AudioClip) => AudioClip.Load(path, bytes, bytes.Length > StreamedSize),
            nameof(Shader) => AddShader(path, Encoding.UTF8.GetString(bytes)),
            nameof(SkeletonData) => new SkeletonData(path[GetFolder(type).Length..], ReadSkeleton(bytes)),
            nameof(ParticleEffect) => ContentJson.Read<ParticleEffect>(bytes),
            nameof(AnimatorController) => ContentJson.Read<AnimatorController>(bytes),
            nameof(AudioMixer) => AudioMixer.Read(bytes),
            nameof(SpriteSet) => ContentJson.Read<SpriteSet>(bytes),
            nameof(AnimCurveAsset) => new AnimCurveAsset { m_curve = ContentJson.Read<Curve>(bytes) },
            _ => new TextAsset(bytes),
        };
    }

    private static Texture MakeTexture(string path, LongFile file) =>
        s_formerTextures.Find(former => former.IsOf(file)) is { IsDestroyed: false } same
            ? same
            : Texture.OfFile(path, file, FindHalf(path));

    private static LongFile? FindHalf(string path) =>
        path.StartsWith(ContentNames.Atlas, StringComparison.Ordinal)
        && ContentNames.GetHalfPage(path) + ".png" is var half
        && source.Exists(half)
            ? source.Lend(half, 0)
            : null;

    private static Shader? AddShader(string path, string text)
    {
        if (path != "shaders/common.shader")
            return Shader.Add(text);
        Shader.Common = text;
        return null;
    }

    private static SkeletonFile ReadSkeleton(byte[] bytes)
    {
        var file = ContentJson.Read<SkeletonFile>(bytes);
        return file.@base is null ? file : file.Over(ReadSkeleton(GetBytes($"skeletal/{file.@base}.json")));
    }

    // A method of its own, so that no variable holds an asset during the collection.
    [MethodImpl(MethodImplOptions.NoInlining)]
    private static (Dictionary<(string, Type), WeakReference> assets, List<LetGoTexture> textures) LetGo()
    {
        var assets = new Dictionary<(string, Type), WeakReference>(s_loaded.Count);
        var textures = new HashSet<Texture>(s_formerTextures);
        foreach (var (key, asset) in s_loaded)
        {
            assets.Add(key, new WeakReference(asset));
            if (asset is Texture texture)
                textures.Add(texture);
        }
        s_loaded.Clear();
        s_formerTextures.Clear();
        return (assets, [.. textures.Select(static texture => new LetGoTexture(texture.CardId, new WeakReference(texture)))]);
    }

    // A class: for lists of values the runtime would have to compile their code while the player waits.
    private sealed record LetGoTexture(uint id, WeakReference texture);

    private static string Search(string variable, string name)
    {
        if (Environment.GetEnvironmentVariable(variable) is { Length: > 0 } set)
            return Path.GetFullPath(set);
        var beside = Path.Combine(AppContext.BaseDirectory, name);
        if (Directory.Exists(beside))
            return beside;
        for (var at = new DirectoryInfo(AppContext.BaseDirectory); at is not null; at = at.Parent)
            if (File.Exists(Path.Combine(at.FullName, "Holm.slnx")))
                return Path.Combine(at.FullName, "out", name);
        return beside;
    }
}
