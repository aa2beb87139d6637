/*
 * Defines the service that DResources forwards to, and a simple implementation for tools. Members
 * without a body must be supplied by each implementation; the others have defaults that do
 * nothing, answer 0 or false, or go straight to Assets. EditorNotRunResourcesImp supplies just the
 * required ones: it loads and instantiates at once, and answers asynchronous requests with null.
 */
using System.Text;

namespace Holm.Game;

/// <summary>The resource service. What stands here is what holds for a service that has neither cache, pool nor bundles.</summary>
public interface IResources
{
    void DestroyObject(EngineObject? obj, float delay);
    Shader? FindShader(string shaderName);
    SceneObject? AllocSceneObject(string path, Transform? parent, bool initEnable);
    SceneObject? AllocSceneObject(string path, Transform? parent, Vector3 localPos, Quaternion localRot, bool initEnable);
    void AllocSceneObjectAsync(
        string path,
        Action<SceneObject?>? callback,
        Transform? parent,
        Vector3 localPos,
        Quaternion localRot,
        bool initEnable,
        BAsyncOper? oper
    );
    /// <summary>
    /// The flag tells whether a miss may be logged: DResources passes true for ordinary loads and
    /// false from Find, where a miss is expected.
    /// </summary>
    object? LoadResourceAsset(string path, Type? type, bool logNotFound);
    void LoadResourceAssetAsync(string path, Type type, Action<object?>? callback, BAsyncOper? oper);

    /// <summary>
    /// Like the other defaults, this can be called only through an IResources reference unless the
    /// class declares it itself.
    /// </summary>
    byte[]? LoadStreamAsset(string path) => Assets.builtIn.Read(path);
    /// <summary>
    /// Goes through LoadStreamAsset, so an implementation that overrides the bytes changes the text
    /// as well. Null and zero-length results both become null, so callers need only one check.
    /// </summary>
    string? LoadStreamTextAsset(string path) => LoadStreamAsset(path) is { Length: > 0 } bytes ? Encoding.UTF8.GetString(bytes) : null;
    void PreloadResourceAssetAsync(string path, Action? callback, BAsyncOper? oper) { }
    void PreloadResourceAsset(string path) { }
    void SetMaxResourceLoadNum(int count) { }
    int GetMaxResourceLoadNum() => 0;
    void InitCacheConfig() { }
    void UnloadUnusedAssets() => Assets.UnloadUnused();
    void UnloadUnusedAb(bool unloadNeverExpireAb) { }
    void UnloadBinResource(string path) { }
    void MarkResourceHotUnload(string path) { }
    void SetGoPoolEnable(bool enable) { }
    void SetPoolFullLog(bool enable) { }
    bool IsGoPoolEnable() => false;
    void PauseAllCache() { }
    void ResumeAllCache() { }
    void FreeCacheAndPool() { }
    void StopAssetBundleAutoExpire() { }
    void StartAssetBundleAutoExpire() { }
    /// <summary>
    /// False here agrees with the zero bundle counts below; an implementation that does open
    /// bundles has to override them together.
    /// </summary>
    bool IsUseAssetBundle() => false;
    int GetAllAssetBundleCount() => 0;
    int GetAssetBundleLoadingStackCount() => 0;
    int GetGoPoolObjectCount() => 0;
    int GetDelayFreeObjectCount() => 0;
    int GetFreedDelayCount() => 0;
    void ClearAllDelayDestroy() { }
    int GetCacheResourceCount() => 0;
    void SeeAllAssetBundle() { }

    // Scenes are the business of EngineSceneLoader, and there are no scripts.
    void LoadScene(string sceneName, bool persist) { }
    void LoadSceneAsync(string sceneName, Action<float>? progress, Action? onLoaded) { }
    int GetScriptMemUsed() => 0;
    bool IsScriptGcRunning() => false;
}

/// <summary>For tools that run without the game: straight from the loose files, and nothing over several frames.</summary>
public class EditorNotRunResourcesImp : IResources
{
    public void DestroyObject(EngineObject? obj, float delay) => XResource.DestroyAfter(obj, delay);

    public Shader? FindShader(string shaderName) => Shader.Find(shaderName);

    public SceneObject? AllocSceneObject(string path, Transform? parent, bool initEnable) => Instantiate(path, null);

    public SceneObject? AllocSceneObject(string path, Transform? parent, Vector3 localPos, Quaternion localRot, bool initEnable) =>
        Instantiate(path, parent);

    /// <summary>
    /// The callback runs with null before this method returns, so callers must be ready for it by
    /// then. Neither the path nor the token is looked at.
    /// </summary>
    public void AllocSceneObjectAsync(
        string path,
        Action<SceneObject?>? callback,
        Transform? parent,
        Vector3 localPos,
        Quaternion localRot,
        bool initEnable,
        BAsyncOper? oper
    ) => callback?.Invoke(null);

    /// <summary>
    /// The type is checked before the path is located, so an unsuitable type gives null without
    /// touching the files. The logging flag has no effect here.
    /// </summary>
    public object? LoadResourceAsset(string path, Type? type, bool logNotFound) =>
        ResourcePaths.IsValid(type) ? Assets.Load(ResourcePaths.Locate(path, type), type) : null;

    public void LoadResourceAssetAsync(string path, Type type, Action<object?>? callback, BAsyncOper? oper) => callback?.Invoke(null);

    /// <summary>
    /// Null comes back both when nothing is found and when the asset isn't a SceneTemplate. There
    /// is no pool, so a successful call instantiates the template anew.
    /// </summary>
    private SceneObject? Instantiate(string path, Transform? parent) =>
        (LoadResourceAsset(path, typeof(SceneTemplate), false) as SceneTemplate)?.Instantiate(parent);
}
