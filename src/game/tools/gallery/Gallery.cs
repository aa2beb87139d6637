namespace Holm.Game;

/// <summary>For developers: the kit's controls, and windows without a game behind them. A tour opens one with "scene WidgetGallery".</summary>
public static class Gallery
{
    public static void RegisterScenes()
    {
        if (!DeveloperMode.IsOn)
            return;
        WindowGallery.RegisterScenes();
        DeveloperScenes.Register();
        Scenes.Register("WidgetGallery", ShowWidgets);
    }

    private static void ShowWidgets()
    {
        DResources.m_imp ??= new ResourcesImp();
        Templates.Mount();
        GalleryStage.Show("WidgetGallery").AddComponent<WidgetGallery>();
    }
}
