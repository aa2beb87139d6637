using System.Collections;

namespace Holm.Game;

/// <summary>Puts another scene in place of the current one.</summary>
public static class EngineSceneLoader
{
    // Of the progress, when the scene has bundles to be opened first.
    private const float BundleShare = 0.5f;

    public static void LoadScene(string sceneName, bool persist = false)
    {
        if (GameCoreConfig.UseAssetBundle)
            SceneAssetLoader.Instance.LoadSceneAssetBundle(sceneName, persist);
        Scenes.Load(sceneName);
    }

    /// <summary>A routine for a component that survives the change; the progress goes from 0 to 1.</summary>
    public static IEnumerator LoadSceneAsync(string sceneName, Action<float> sceneProgress, Action? onLoaded)
    {
        var resPercent = GameCoreConfig.UseAssetBundle ? BundleShare : 0;
        if (GameCoreConfig.UseAssetBundle)
        {
            yield return SceneAssetLoader.Instance.LoadSceneAssetBundleAsync(sceneName, progress => sceneProgress(resPercent * progress));
            // The scene that stands can still tell the player.
            if (SceneAssetLoader.Instance.haveError)
                yield break;
            sceneProgress(resPercent);
        }
        yield return null;
        var load = Scenes.Load(sceneName);
        while (!load.isDone)
        {
            sceneProgress((1 - resPercent) * load.progress + resPercent);
            yield return null;
        }
        sceneProgress(1);
        onLoaded?.Invoke();
    }
}
