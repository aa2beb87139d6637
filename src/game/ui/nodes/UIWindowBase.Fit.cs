namespace Holm.Game;

// Follows the proportions of the screen.
public abstract partial class UIWindowBase
{
    private UIFit? m_uifit;
    private readonly List<Image> ImageStretchList = [];

    /// <summary>Keeps the edges of a rectangle clear of what the screen doesn't show.</summary>
    public void SetFit(
        RectTransform rectTsf,
        bool reverseFit = true,
        float spacingNum = 0,
        bool bottomFit = false,
        float bottomSpacingNum = 0
    )
    {
        m_uifit ??= new UIFit();
        m_uifit.InitUIFit(rectTsf, reverseFit, spacingNum, bottomFit, bottomSpacingNum);
        m_uifit.SetUIFit();
    }

    public void RefreshFit()
    {
        m_uifit?.SetUIFit();
        DoImageStretch();
    }

    public void DoImageStretch()
    {
        foreach (var image in ImageStretchList)
            image.transform.localScale = UIBackgroundImageStretch.ScaleFor(UIBackgroundImageStretch.PhoneAspect);
    }
}
