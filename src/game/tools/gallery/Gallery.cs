namespace Holm.Game;

/// <summary>
/// For developers: whole screens as their designs show them, made of templates, sprites and skeletons without a game behind them.
/// A tour opens one with "scene MainScreenGallery".
/// </summary>
public static class Gallery
{
    // Each with its windows, the first one at the back.
    private static readonly Dictionary<string, string[]> s_scenes = new()
    {
        ["MainScreenGallery"] = ["MainScreenGallery"],
        ["ConfirmDialogGallery"] = ["MainScreenGallery", "ConfirmDialogGallery"],
        ["BattleGallery"] = ["BattleGallery"],
        ["WidgetGallery"] = ["WidgetGallery"],
    };

    public static void RegisterScenes()
    {
        if (!DeveloperMode.IsOn) return;
        foreach (var scene in s_scenes.Keys) Scenes.Register(scene, () => Open(scene));
    }

    private static void Open(string scene)
    {
        Templates.Mount();
        var stage = new SceneObject("stage").AddComponent<GalleryStage>();
        if (scene == "BattleGallery") stage.field.sceneObject.AddComponent<BattleGallery>();
        foreach (var window in s_scenes[scene]) Templates.Create(window, stage.canvas.transform);
    }
}
