using System.Reflection;

namespace Holm.Game;

/// <summary>
/// Makes a static method without arguments a developers' scene of its name, wherever it stands: it runs over an empty landscape, with
/// all windows closed, and opens what is to be seen. A tour says "scene MailGallery".
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class DeveloperSceneAttribute : Attribute;

internal static class DeveloperScenes
{
    public static void Register()
    {
        const BindingFlags Statics = BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        var methods = typeof(DeveloperScenes).Assembly.GetTypes().SelectMany(static type => type.GetMethods(Statics));
        foreach (var method in methods.Where(static method => method.IsDefined(typeof(DeveloperSceneAttribute))))
            Register(method.Name, method.CreateDelegate<Action>());
    }

    public static void Register(string scene, Action open) =>
        Scenes.Register(
            scene,
            () =>
            {
                FrameTimesPanel.Instance.sceneObject.SetActive(false);
                UISys.Mgr.CloseAllWindow(true);
                GalleryStage.Show("GalleryBackdrop");
                open();
            }
        );
}
