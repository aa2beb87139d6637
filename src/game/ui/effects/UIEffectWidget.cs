namespace Holm.Game;

/// <summary>A widget whose effects follow its window through the drawing order.</summary>
public class UIEffectWidget : UIWindowWidget
{
    protected UIEffectSortingLayer? m_sortingLayer;

    public void ResetSortingLayer()
    {
        if (m_sortingLayer != null)
            m_sortingLayer.ResetLayer();
    }

    protected override void OnSortingOrderChg() => ResetSortingLayer();
}
