namespace Holm.Game;

/// <summary>
/// For developers: whole screens as their designs show them, made of templates, sprites and skeletons without a game behind them.
/// A tour opens one with "scene MainScreenGallery".
/// </summary>
public static class Gallery
{
    // The windows lie one over the other, the first one at the back.
    private static readonly Dictionary<string, string[]> s_windows = new()
    {
        ["MainScreenGallery"] = ["MainScreenGallery"],
        ["ConfirmDialogGallery"] = ["MainScreenGallery", "ConfirmDialogGallery"],
        ["WidgetGallery"] = ["WidgetGallery"],
    };

    public static void RegisterScenes()
    {
        if (!DeveloperMode.IsOn) return;
        foreach (var (scene, windows) in s_windows) Scenes.Register(scene, () => Open(windows));
    }

    private static void Open(string[] windows)
    {
        Templates.Mount();
        var stage = new SceneObject("stage").AddComponent<GalleryStage>();
        foreach (var window in windows) Templates.Create(window, stage.canvas.transform);
    }
}
