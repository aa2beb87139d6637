namespace Holm.Game;

/// <summary>What rich texts know besides letters: the features register it when the game starts.</summary>
public static class RichTextCfgHelper
{
    private static readonly Dictionary<string, List<string>> m_dicExpression = [];

    /// <summary>A sprite in a text is written as this, its name and "]".</summary>
    public static string m_iconPrefix { get; set; } = "[icon_";

    /// <summary>Makes the object behind a link; without it links show nothing.</summary>
    public static Func<IZavLinkParam>? LinkParamCreator { get; set; }

    /// <summary>Adds a frame, counted from 1, to what a word in brackets shows: "[smile]".</summary>
    public static void AddExpressData(string format, string iconName, int frameNo)
    {
        if (!m_dicExpression.TryGetValue(format, out var frames))
            m_dicExpression[format] = frames = [];
        frames.Insert(Math.Clamp(frameNo - 1, 0, frames.Count), iconName);
    }

    /// <summary>The sprites of an expression, in their order; null when there is none of that name.</summary>
    public static IReadOnlyList<string>? GetExpressionData(string format) => m_dicExpression.GetValueOrDefault(format);
}
