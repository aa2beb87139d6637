namespace Holm.Game;

public partial class ZavText
{
    /// <summary>Reads them unless they are known.</summary>
    public static void LoadTextContains() => GetAllTextData();

    /// <summary>0 until they have been read.</summary>
    public static int GetTextContainsCnt() => s_textContains?.Count ?? 0;
}
