namespace Holm.Game;

/// <summary>The sprites of an expression, in the order in which they are shown.</summary>
public sealed class ExpressionFrameData
{
    public List<string> m_listFrameIcon { get; } = [];
    public bool IsActiveRayCaster { get; init; } = true;

    /// <summary>Frames are counted from 1, and may come in any order.</summary>
    public void AddOneFrameIcon(int frameIdx, string icon) =>
        m_listFrameIcon.Insert(Math.Clamp(frameIdx - 1, 0, m_listFrameIcon.Count), icon);
}

/// <summary>Gives the pictures in rich texts their sprites.</summary>
public interface ISpriteTool
{
    void SetSprite(Image? image, string? spriteName, bool bSetNativeSize, bool nullClear);
}

/// <summary>What rich texts know besides letters: the features register it when the game starts.</summary>
public static partial class RichTextCfgHelper
{
    private static readonly Dictionary<string, ExpressionFrameData> m_dicExpression = [];
    private static ISpriteTool? m_spriteTool;

    /// <summary>A sprite in a text is written as this, its name and "]".</summary>
    public static string m_iconPrefix { get; set; } = "[icon_";

    /// <summary>Makes the objects behind links; without it links show nothing.</summary>
    public static IZavLinkParamCreator? LinkParamCreator { get; private set; }

    public static void SetSpriteTool(ISpriteTool? tool) => m_spriteTool = tool;

    /// <summary>Does nothing without a tool.</summary>
    public static void SetSprite(Image? image, string spriteName) => m_spriteTool?.SetSprite(image, spriteName, false, true);

    public static void SetCreateLinkParamFunc(IZavLinkParamCreator? creator) => LinkParamCreator = creator;

    public static IZavLinkParam? CreateLinkParam(string formatString, object? parmValue = null)
    {
        var link = LinkParamCreator?.CreateParam();
        link?.InitParam(formatString, parmValue);
        return link;
    }

    /// <summary>Adds a frame to what a word in brackets shows: "[smile]". A sprite is found by its name alone, whatever its atlas.</summary>
    public static void AddExpressData(string format, string atlasName, string iconName, int frameNo, bool isActiveRayCaster = true)
    {
        if (!m_dicExpression.TryGetValue(format, out var expression))
            m_dicExpression[format] = expression = new ExpressionFrameData { IsActiveRayCaster = isActiveRayCaster };
        expression.AddOneFrameIcon(frameNo, iconName);
    }

    /// <summary>Null when there is none of that name.</summary>
    public static ExpressionFrameData? GetExpressionData(string format) => m_dicExpression.GetValueOrDefault(format);
}
