/*
 * Loads a scene's bundle with its dependencies through AssetBundleLoader, at once or as a routine.
 * Either way the one shared error text is cleared first and filled on failure, so it speaks of the
 * latest load only. The routine returns no result: its caller runs it to the end and then reads
 * haveError.
 */
using System.Collections;

namespace Holm.Game;

/// <summary>Opens the bundle of a scene, and with it those that the scene begins with.</summary>
public sealed class SceneAssetLoader : BSingleton<SceneAssetLoader>
{
    private string m_errInfo = "";

    public string lastError => m_errInfo;
    public bool haveError => m_errInfo != "";

    public void ResetErr() => m_errInfo = "";

    public static string GetBundleName(string sceneName) => AssetBundleUtil.GetPathHash(AssetBundleUtil.NormalScenePath(sceneName));

    public bool LoadSceneAssetBundle(string sceneName, bool persist)
    {
        ResetErr();
        if (GameCoreConfig.RunWebGLMode)
        {
            // This refusal leaves the error text empty, so only the return value tells of it.
            BLogger.Warning("not support sync load scene: {0}", sceneName);
            return false;
        }
        AssetBundleUtil.RecordLoadFileFunc?.Invoke(AssetBundleUtil.NormalScenePath(sceneName));
        if (
            !AssetBundleLoader.Instance.SyncLoadAllDependAsset(
                GetBundleName(sceneName),
                AssetBundleLoadFromType.FromScene,
                sceneName,
                persist
            )
        )
            Fail(sceneName);
        return !haveError;
    }

    public IEnumerator LoadSceneAssetBundleAsync(string sceneName, Action<float>? progress)
    {
        ResetErr();
        AssetBundleUtil.RecordLoadFileFunc?.Invoke(AssetBundleUtil.NormalScenePath(sceneName));
        var loader = AssetBundleLoader.Instance;
        yield return loader.StartLoadAssetBundleAsync(GetBundleName(sceneName), progress, null, sceneName, true);
        // The yielded load gives no result here, so the loader is asked whether all the
        // dependencies are loaded.
        if (!loader.IsAllDependAbLoaded(GetBundleName(sceneName)))
            Fail(sceneName);
    }

    private void Fail(string sceneName)
    {
        m_errInfo = $"Load depends asset failed, scene path[{AssetBundleUtil.NormalScenePath(sceneName)}]";
        BLogger.Info("{0}", m_errInfo);
    }
}
