namespace Holm.Game;

public enum WindowStackIndex
{
    StackNormal,
    StackTop,
    StackMaxTop,
    StackMax,
}

/// <summary>The windows of one layer, bottom first.</summary>
public sealed class UIWindowStack(WindowStackIndex stackIndex, Transform parentTrans)
{
    /// <summary>Drawing orders that each window has for itself.</summary>
    public const int OrderBand = 50;

    public readonly WindowStackIndex m_stackIndex = stackIndex;
    public readonly int m_baseOrder = 1000 * ((int)stackIndex + 1);
    public readonly List<uint> m_windowList = [];
    public readonly Transform m_parentTrans = parentTrans;

    /// <summary>Counts the decisions on what is shown.</summary>
    internal int m_showPass;

    public int FindIndex(uint windowId) => m_windowList.IndexOf(windowId);
}
