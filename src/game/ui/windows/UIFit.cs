namespace Holm.Game;

/// <summary>Moves the upper and lower edge of a rectangle that fills the screen clear of notches and rounded corners.</summary>
public sealed class UIFit
{
    private RectTransform? m_curRect;
    private bool m_reverseFit,
        m_bottomFit;
    private float m_spacingNum,
        m_bottomSpacingNum;

    /// <summary>Says which edges are fitted, and how far the content may reach into the covered part.</summary>
    public void InitUIFit(RectTransform rectTsf, bool reverseFit, float spacingNum, bool bottomFit, float bottomSpacingNum)
    {
        m_curRect = rectTsf;
        m_reverseFit = reverseFit;
        m_spacingNum = spacingNum;
        m_bottomFit = bottomFit;
        m_bottomSpacingNum = bottomSpacingNum;
    }

    public void SetUIFit() => SetUIFit(UISys.GetSafeArea(), Screen.height);

    public void SetUIFit(Rect safe, float screenHeight)
    {
        if (m_curRect == null)
            return;
        var pixels = m_curRect.GetComponentInParent<Canvas>()?.rootCanvas.scaleFactor ?? 1;
        var (top, bottom) = ((screenHeight - safe.yMax) / pixels - m_spacingNum, safe.y / pixels - m_bottomSpacingNum);
        var covered = m_reverseFit ? Math.Max(top, 0) : 0;
        m_curRect.offsetMax = new Vector2(m_curRect.offsetMax.x, ZavPlatform.IsMiniGameScreen() ? -UISys.MiniGameScreenOffset : -covered);
        m_curRect.offsetMin = new Vector2(m_curRect.offsetMin.x, m_bottomFit ? Math.Max(bottom, 0) : 0);
    }
}
