namespace Holm.Game;

/// <summary>Has the main screen's big pictures decoded side by side while the server lets the role in, and holds them until that screen is there.</summary>
public static class FirstPictures
{
    private static readonly string[] s_paths =
    [
        "atlas/items",
        "atlas/battle",
        "atlas/symbols",
        "atlas/showy",
        "atlas/collection",
        "atlas/looks",
        "pictures/main-bg-day",
    ];
    private static readonly List<Texture> s_held = [];

    public static void Begin()
    {
        // A browser fetches what a window needs when it opens.
        if (DPlatform.IsWebGLMode() || s_held.Count > 0)
            return;
        foreach (var path in s_paths)
        {
            if (XResource.LoadAsset<Texture>(path) is not { } picture)
                continue;
            picture.DecodeInBackground();
            s_held.Add(picture);
        }
    }

    public static void End() => s_held.Clear();
}
