namespace Holm.Game;

/// <summary>The only door through which the game reads its content.</summary>
public sealed partial class DResources : BaseClsTemplate<IResources>
{
    /// <summary>Whatever was loaded so far is of other content: of the start screen, or of another test.</summary>
    public static event Action ContentChanged
    {
        add => Assets.SourceChanged += value;
        remove => Assets.SourceChanged -= value;
    }

    /// <summary>The bytes of a plain file of the package, such as a setting, or null when there is none.</summary>
    public static byte[]? LoadStreamAsset(string path) => m_imp?.LoadStreamAsset(path);

    /// <summary>The same as UTF-8 text; null for an empty file too.</summary>
    public static string? LoadStreamTextAsset(string path) => m_imp?.LoadStreamTextAsset(path);

    /// <summary>An asset by its path without extension, or null when there is none of that type.</summary>
    public static T? LoadResourceAsset<T>(string path)
        where T : class => LoadResourceAsset(path, typeof(T)) as T;

    public static object? LoadResourceAsset(string path, Type? type) =>
        IsCanSyncLoad(path) ? m_imp?.LoadResourceAsset(path, type, true) : null;

    /// <summary>The same for what may well be missing: nothing is logged.</summary>
    public static T? Find<T>(string path)
        where T : class => m_imp?.LoadResourceAsset(path, typeof(T), false) as T;

    /// <summary>The same for what has to be there: a skeleton, particles, an animator.</summary>
    public static T Get<T>(string path)
        where T : class => Find<T>(path) ?? throw new FileNotFoundException($"there is no {typeof(T).Name} '{path}'");

    /// <summary>A sprite of the atlas or a whole picture; null when there is none of that name.</summary>
    public static Sprite? FindSprite(string? name) => string.IsNullOrEmpty(name) ? null : Find<Sprite>(name);

    /// <summary>Calls back on the main thread, with null when there is no such asset; not at all once the token is cancelled or used anew.</summary>
    public static void LoadResourceAssetAsync<T>(string path, Action<T?> callback, BAsyncOper? oper)
        where T : class => LoadResourceAssetAsync(path, typeof(T), asset => callback(asset as T), oper);

    public static void LoadResourceAssetAsync(string path, Type type, Action<object?>? callback, BAsyncOper? oper)
    {
        if (m_imp == null)
            callback?.Invoke(null);
        else
            m_imp.LoadResourceAssetAsync(path, type, callback, oper);
    }

    public static void PreloadResourceAssetAsync(string path, Action? callback, BAsyncOper? oper)
    {
        if (m_imp == null)
            callback?.Invoke();
        else
            m_imp.PreloadResourceAssetAsync(path, callback, oper);
    }

    public static void PreloadResourceAsset(string? path)
    {
        if (!string.IsNullOrEmpty(path))
            m_imp?.PreloadResourceAsset(path);
    }

    public static string? LoadTextResource(string path) => LoadResourceAsset<TextAsset>(path)?.text;

    public static AudioMixer? LoadAudioMixer(string path) => LoadResourceAsset<AudioMixer>(path);

    public static Shader? FindShader(string shaderName) => m_imp?.FindShader(shaderName);

    /// <summary>An object after the template at a path, new or out of the pool; null when there is none or it can't be made.</summary>
    public static SceneObject? AllocSceneObject(string path, Transform? parent = null) =>
        IsCanSyncLoad(path) ? m_imp?.AllocSceneObject(path, parent, true) : null;

    public static SceneObject? AllocSceneObject(string path, Transform? parent, Vector3 localPos, Quaternion localRot) =>
        IsCanSyncLoad(path) ? m_imp?.AllocSceneObject(path, parent, localPos, localRot, true) : null;

    public static void AllocSceneObjectAsync(string path, Action<SceneObject?>? callback, BAsyncOper? oper) =>
        AllocSceneObjectAsync(path, callback, null, true, oper);

    public static void AllocSceneObjectAsync(string path, Action<SceneObject?>? callback, Transform? parent, BAsyncOper? oper) =>
        AllocSceneObjectAsync(path, callback, parent, true, oper);

    public static void AllocSceneObjectAsync(
        string path,
        Action<SceneObject?>? callback,
        Transform? parent,
        bool initEnable,
        BAsyncOper? oper
    ) => AllocSceneObjectAsync(path, callback, parent, Vector3.zero, Quaternion.identity, initEnable, oper);

    public static void AllocSceneObjectAsync(
        string path,
        Action<SceneObject?>? callback,
        Transform? parent,
        Vector3 localPos,
        Vector3 forward,
        BAsyncOper? oper
    ) => AllocSceneObjectAsync(path, callback, parent, localPos, Quaternion.LookRotation(forward), true, oper);

    public static void AllocSceneObjectAsync(
        string path,
        Action<SceneObject?>? callback,
        Transform? parent,
        Vector3 localPos,
        Quaternion localRot,
        BAsyncOper? oper
    ) => AllocSceneObjectAsync(path, callback, parent, localPos, localRot, true, oper);

    public static void AllocSceneObjectAsync(
        string path,
        Action<SceneObject?>? callback,
        Transform? parent,
        Vector3 localPos,
        Quaternion localRot,
        bool initEnable,
        BAsyncOper? oper
    ) => m_imp?.AllocSceneObjectAsync(path, callback, parent, localPos, localRot, initEnable, oper);

    /// <summary>A scene object may go back to the pool instead.</summary>
    public static void DestroyObject(EngineObject? obj, float delay = 0) => m_imp?.DestroyObject(obj, delay);

    /// <summary>A developer who plays at the browser build with loose files is stopped where that build would lack a bundle.</summary>
    public static bool IsCanSyncLoad(string path)
    {
        if (
            !DPlatform.IsWebGLMode()
            || !DPlatform.IsEditorPlatform()
            || GameCoreConfig.UseAssetBundle
            || DWebGLHelper.IsCurrInPreload(path)
        )
            return true;
        BLogger.Fatal(
            "---Sync load resource failed: {0}, 需要预载入preload或者请检查是否导出AB，生成/out/ab_webgl/ab/preload_webgl.bytes配置文件---",
            path
        );
        return false;
    }

    public static void LoadScene(string sceneName, bool persist) => m_imp?.LoadScene(sceneName, persist);

    public static void LoadSceneAsync(string sceneName, Action<float>? progress, Action? onLoaded) =>
        m_imp?.LoadSceneAsync(sceneName, progress, onLoaded);

    public static void InitCacheConfig() => m_imp?.InitCacheConfig();

    /// <summary>Lets go of the assets that nothing refers to. It takes a full collection, so not while something moves.</summary>
    public static void UnloadUnusedAssets() => m_imp?.UnloadUnusedAssets();

    public static void UnloadUnusedAb(bool unloadNeverExpireAb) => m_imp?.UnloadUnusedAb(unloadNeverExpireAb);

    /// <summary>Takes an asset out of pool and cache, and closes its bundle soon.</summary>
    public static void UnloadBinResource(string path) => m_imp?.UnloadBinResource(path);

    public static void MarkResourceHotUnload(string path) => m_imp?.MarkResourceHotUnload(path);

    public static void SetGoPoolEnable(bool enable) => m_imp?.SetGoPoolEnable(enable);

    public static void SetPoolFullLog(bool enable) => m_imp?.SetPoolFullLog(enable);

    public static bool IsGoPoolEnable() => m_imp?.IsGoPoolEnable() ?? false;

    public static void PauseAllCache() => m_imp?.PauseAllCache();

    public static void ResumeAllCache() => m_imp?.ResumeAllCache();

    public static void FreeCacheAndPool() => m_imp?.FreeCacheAndPool();

    public static void StopAssetBundleAutoExpire() => m_imp?.StopAssetBundleAutoExpire();

    public static void StartAssetBundleAutoExpire() => m_imp?.StartAssetBundleAutoExpire();

    public static bool IsUseAssetBundle() => m_imp?.IsUseAssetBundle() ?? false;

    public static int GetAllAssetBundleCount() => m_imp?.GetAllAssetBundleCount() ?? 0;

    public static int GetAssetBundleLoadingStackCount() => m_imp?.GetAssetBundleLoadingStackCount() ?? 0;

    public static int GetGoPoolObjectCount() => m_imp?.GetGoPoolObjectCount() ?? 0;

    public static int GetDelayFreeObjectCount() => m_imp?.GetDelayFreeObjectCount() ?? 0;

    public static int GetFreedDelayCount() => m_imp?.GetFreedDelayCount() ?? 0;

    public static void ClearAllDelayDestroy() => m_imp?.ClearAllDelayDestroy();

    public static int GetCacheResourceCount() => m_imp?.GetCacheResourceCount() ?? 0;

    /// <summary>Writes all open bundles to the log.</summary>
    public static void SeeAllAssetBundle() => m_imp?.SeeAllAssetBundle();

    public static int GetScriptMemUsed() => m_imp?.GetScriptMemUsed() ?? 0;

    public static bool IsScriptGcRunning() => m_imp?.IsScriptGcRunning() ?? false;

    /// <summary>The pictures that are loaded, and the bytes of their pixels on the graphics card.</summary>
    public static (int count, long bytes) GetTextureUse() => Assets.GetTextureUse();

    public static void CollectGC() => GC.Collect();
}
