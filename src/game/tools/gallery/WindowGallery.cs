namespace Holm.Game;

/// <summary>For developers: the shared windows, opened the way the game opens them and filled with what they may have to show. A tour says "scene TipGallery".</summary>
public static class WindowGallery
{
    private static readonly Dictionary<string, Action> s_scenes = new()
    {
        ["TipGallery"] = static () => UIManager.ShowTipMsg("Not enough gold."),
        ["LoadingGallery"] = static () =>
        {
            GameEvent.Get<ICommUI>().ShowLoadingUI(null);
            GameEvent.Get<ICommUI>().UpdateLoadingUIProgress(62, 100);
        },
        ["LogGallery"] = static () => UIManager.ShowLogUI("GameClient: the packet has 27 bytes, not 34\n  at GameClient.Read()\n  at GameClient.OnUpdate()"),
    };

    public static void RegisterScenes()
    {
        foreach (var (scene, open) in s_scenes) Scenes.Register(scene, () => Show(open));
    }

    private static void Show(Action open)
    {
        UISys.Mgr.CloseAllWindow(true);
        Templates.Create("MainScreenGallery", new SceneObject("stage").AddComponent<GalleryStage>().canvas.transform);
        open();
    }
}
