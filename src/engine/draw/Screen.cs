namespace Holm.Engine;

/// <summary>The drawing area of the window, in pixels.</summary>
public static class Screen
{
    public static int width { get; private set; } = 750;
    public static int height { get; private set; } = 1334;

    /// <summary>How many times as many pixels the system takes for a thing as it would on a screen of ordinary dots.</summary>
    public static float density { get; internal set; } = 1;

    /// <summary>The part that no notch or rounded corner covers; the whole of it on a desktop.</summary>
    public static Rect safeArea => new(0, 0, width, height);

    internal static void Resize(Vector2 size) => (width, height) = (Math.Max((int)size.x, 1), Math.Max((int)size.y, 1));
}
