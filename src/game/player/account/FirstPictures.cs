namespace Holm.Game;

/// <summary>
/// Has big pictures decoded side by side before they are needed: those of the main screen while the server lets the role in,
/// and once that screen is there, the pages that most windows draw from.
/// </summary>
public static class FirstPictures
{
    // Seconds; handing pages to the card must not keep the loading screen up.
    private const float AfterLoadingScreen = 0.2f,
        AfterLogin = 2;

    private static readonly string[] s_ofMainScreen = ["atlas/home", "atlas/monsters", "atlas/looks", "pictures/main-bg-day"],
        s_ofWindows = ["atlas/items", "atlas/weapons", "atlas/symbols"];
    private static List<Texture> s_held = [];

    public static void PrepareMainScreen() => Hold(s_ofMainScreen);

    public static void PrepareWindows() =>
        GameTimerMgr.Instance.CreateUnscaleOnceTimer("pictures of windows", AfterLoadingScreen, static () => Hold(s_ofWindows));

    /// <summary>The way to the main screen shows much that isn't seen again for long.</summary>
    public static void ForgetLogin() =>
        GameTimerMgr.Instance.CreateUnscaleOnceTimer("pictures of the login", AfterLogin, XResource.DropUnseenPixels);

    private static void Hold(string[] paths)
    {
        // A browser fetches what a window needs when it opens.
        if (DPlatform.IsWebGLMode())
            return;
        s_held = [.. paths.Select(XResource.LoadAsset<Texture>).OfType<Texture>()];
        s_held.ForEach(static picture => picture.DecodeInBackground());
    }
}
