using System.Text;

namespace Holm.Game;

/// <summary>Reads the compiled content. What it made once it keeps, but for plain files.</summary>
public sealed class ResourcesImp : IResources
{
    // Long pieces of music are decoded while they play.
    private const int StreamedSize = 1 << 20;

    /// <summary>What the engine keeps by itself.</summary>
    private static readonly Dictionary<Type, Func<string, object?>> s_engineAssets = new()
    {
        [typeof(Sprite)] = Assets.FindSprite,
        [typeof(Texture)] = Assets.FindTexture,
        [typeof(SkeletonData)] = Assets.GetSkeleton,
        [typeof(ParticleEffect)] = Assets.GetParticles,
        [typeof(AnimatorController)] = Assets.GetAnimator,
        [typeof(SpriteSet)] = Assets.GetSpriteSet,
    };

    private readonly Dictionary<(string path, Type type), object> m_cache = [];

    public static System.Collections.IEnumerator Preload() => Assets.Preload();

    public byte[]? LoadStreamAsset(string path)
    {
        var file = Path.Combine(Assets.folder, path);
        return File.Exists(file) ? File.ReadAllBytes(file) : null;
    }

    public string? LoadStreamTextAsset(string path) =>
        LoadStreamAsset(path) is { Length: > 0 } bytes ? Encoding.UTF8.GetString(bytes) : null;

    public object? LoadResourceAsset(string path, Type type, bool logNotFound)
    {
        if (m_cache.TryGetValue((path, type), out var known))
            return known;
        var asset = Make(path, type, ReadFile(path, type));
        if (asset == null && logNotFound)
            BLogger.Info("load resource[{0}] failed", path);
        return asset;
    }

    public void LoadResourceAssetAsync(string path, Type type, Action<object?> callback, BAsyncOper? oper)
    {
        if (m_cache.TryGetValue((path, type), out var known))
        {
            callback(known);
            return;
        }
        var session = oper?.CurrOperId ?? 0;
        MainThread.Run(
            () => ReadFile(path, type),
            read =>
            {
                if (oper == null || oper.IsCurrOperValid(session))
                    callback(Make(path, type, read.IsCompletedSuccessfully ? read.Result : null));
            }
        );
    }

    public SceneObject? AllocSceneObject(string path, Transform? parent)
    {
        try
        {
            // Templates have names of their own; the folders before them only say what they are for.
            return Templates.Create(path[(path.LastIndexOf('/') + 1)..], parent);
        }
        catch (Exception e)
        {
            EngineLog.Exception(e, path);
            return null;
        }
    }

    public void DestroyObject(EngineObject? obj) => EngineObject.Destroy(obj);

    private byte[]? ReadFile(string path, Type type) =>
        type == typeof(TextAsset) ? LoadStreamAsset(path + ".bytes")
        : type == typeof(AudioClip) ? LoadStreamAsset(path + ".ogg") ?? LoadStreamAsset(path + ".wav")
        : null;

    private object? Make(string path, Type type, byte[]? file)
    {
        if (s_engineAssets.TryGetValue(type, out var find))
            return Find(find, path);
        if (file == null)
            return null;
        return type == typeof(AudioClip)
            ? m_cache[(path, type)] = AudioClip.Load(path, file, file.Length > StreamedSize)
            : new TextAsset(file);
    }

    private static object? Find(Func<string, object?> find, string path)
    {
        try
        {
            return find(path);
        }
        catch (FileNotFoundException)
        {
            return null;
        }
    }
}
