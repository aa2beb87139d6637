using Holm.Core;
using Holm.Engine;

namespace Holm.Launcher;

/// <summary>
/// Watches a start from downloaded files until the player sees a window that works. When something throws and none comes all the same, the
/// program starts anew from its package.
/// </summary>
internal sealed class StoreWatch : Behaviour
{
    // Something may throw that the game doesn't need to come up.
    private const float Patience = 8;

    private volatile bool m_hasThrown;
    private float m_waited;

    public static void Begin()
    {
        var watch = new SceneObject(nameof(StoreWatch)).AddComponent<StoreWatch>();
        watch.sceneObject.SurviveSceneChange();
        EngineLog.Logged += watch.OnLogged;
        AppDomain.CurrentDomain.UnhandledException += static (_, _) => AssetTrial.Fail();
    }

    public static void StartFromPackage()
    {
        EngineLog.Warning("the downloaded version can't start: the package takes its place");
        AssetTrial.Fail();
        Application.Restart();
    }

    protected override void Update()
    {
        if (!AssetTrial.isRunning)
            Destroy(sceneObject);
        else if (m_hasThrown && (m_waited += Time.unscaledDeltaTime) > Patience)
            StartFromPackage();
    }

    protected override void OnDestroy() => EngineLog.Logged -= OnLogged;

    private void OnLogged(LogEntry entry) => m_hasThrown |= entry.kind == LogKind.Exception;
}
