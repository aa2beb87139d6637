namespace Holm.Game;

public interface IResources
{
    byte[]? LoadStreamAsset(string path);
    string? LoadStreamTextAsset(string path);
    object? LoadResourceAsset(string path, Type type, bool logNotFound);
    void LoadResourceAssetAsync(string path, Type type, Action<object?> callback, BAsyncOper? oper);
    SceneObject? AllocSceneObject(string path, Transform? parent);
    void DestroyObject(EngineObject? obj);
}

/// <summary>The only door through which the game reads its content.</summary>
public sealed class DResources : BaseClsTemplate<IResources>
{
    /// <summary>The bytes of a file in the compiled content, or null when there is none.</summary>
    public static byte[]? LoadStreamAsset(string path) => m_imp?.LoadStreamAsset(path);

    /// <summary>The same as UTF-8 text; null for an empty file too.</summary>
    public static string? LoadStreamTextAsset(string path) => m_imp?.LoadStreamTextAsset(path);

    /// <summary>An asset by its path without extension, or null when there is none of that type.</summary>
    public static T? LoadResourceAsset<T>(string path)
        where T : class => m_imp?.LoadResourceAsset(path, typeof(T), true) as T;

    /// <summary>The same for what may well be missing: nothing is logged.</summary>
    public static T? Find<T>(string path)
        where T : class => m_imp?.LoadResourceAsset(path, typeof(T), false) as T;

    /// <summary>The same for what has to be there: a skeleton, particles, an animator.</summary>
    public static T Get<T>(string path)
        where T : class => Find<T>(path) ?? throw new FileNotFoundException($"there is no {typeof(T).Name} '{path}'");

    /// <summary>A sprite of the atlas or a whole picture; null when there is none of that name.</summary>
    public static Sprite? FindSprite(string name) => Find<Sprite>(name);

    /// <summary>Calls back on the main thread, with null when there is no such asset; not at all once the token is cancelled or used anew.</summary>
    public static void LoadResourceAssetAsync<T>(string path, Action<T?> callback, BAsyncOper? oper)
        where T : class
    {
        if (m_imp == null)
            callback(null);
        else
            m_imp.LoadResourceAssetAsync(path, typeof(T), asset => callback(asset as T), oper);
    }

    public static string? LoadTextResource(string path) => LoadResourceAsset<TextAsset>(path)?.text;

    /// <summary>A new object after the template at a path, or null when there is none or it can't be made.</summary>
    public static SceneObject? AllocSceneObject(string path, Transform? parent = null) => m_imp?.AllocSceneObject(path, parent);

    public static void DestroyObject(EngineObject? obj) => m_imp?.DestroyObject(obj);

    public static void CollectGC() => GC.Collect();
}
