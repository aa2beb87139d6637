using System.Collections;

namespace Holm.Game;

/// <summary>Puts another scene in place of the current one.</summary>
public static class EngineSceneLoader
{
    public static void LoadScene(string sceneName) => Scenes.Load(sceneName);

    /// <summary>A routine for a component that survives the change; the progress goes from 0 to 1.</summary>
    public static IEnumerator LoadSceneAsync(string sceneName, Action<float> sceneProgress, Action? onLoaded)
    {
        yield return null;
        var load = Scenes.Load(sceneName);
        while (!load.isDone)
        {
            sceneProgress(load.progress);
            yield return null;
        }
        sceneProgress(1);
        onLoaded?.Invoke();
    }
}
