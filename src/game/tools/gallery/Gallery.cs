namespace Holm.Game;

/// <summary>
/// For developers: whole screens as their designs show them, made of templates, sprites and skeletons without a game behind them.
/// A tour opens one with "scene MainScreenGallery".
/// </summary>
public static class Gallery
{
    public static void RegisterScenes()
    {
        if (!DeveloperMode.IsOn)
            return;
        WindowGallery.RegisterScenes();
        DeveloperScenes.Register();
        Register("MainScreenGallery", static stage => stage.Show("MainScreenGallery"));
        Register(
            "ConfirmDialogGallery",
            static stage =>
            {
                stage.Show("MainScreenGallery");
                stage.Show("ConfirmDialogGallery").AddComponent<ConfirmDialogGallery>();
            }
        );
        Register(
            "BattleGallery",
            static stage =>
            {
                stage.field.sceneObject.AddComponent<BattleGallery>();
                stage.Show("BattleGallery");
            }
        );
        Register("WidgetGallery", static stage => stage.Show("WidgetGallery").AddComponent<WidgetGallery>());
    }

    private static void Register(string scene, Action<GalleryStage> fill) =>
        Scenes.Register(
            scene,
            () =>
            {
                DResources.m_imp ??= new ResourcesImp();
                Templates.Mount();
                fill(new SceneObject("stage").AddComponent<GalleryStage>());
            }
        );
}
