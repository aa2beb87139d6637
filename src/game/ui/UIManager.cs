namespace Holm.Game;

/// <summary>The window manager.</summary>
public sealed class UIManager
{
    /// <summary>A short message that floats over everything.</summary>
    public static void ShowTipMsg(string text) => DLogger.Warning(text);

    /// <summary>What went wrong, for a developer to read.</summary>
    public static void ShowLogUI(string text) => DLogger.Warning(text);
}
