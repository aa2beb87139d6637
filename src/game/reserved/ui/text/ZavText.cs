namespace Holm.Game;

public partial class ZavText
{
    /// <summary>0 until they have been read.</summary>
    public static int GetTextContainsCnt() => s_textContains?.Count ?? 0;
}
