/*
 * Fits a scrolling column to the number of its visible entries. Entries report through
 * OnEntryChanged, which only marks the column stale; the next OnUpdate lays it out once, however
 * many have reported. The arrow and its dot depend on the scroll position, so they are refreshed
 * after a layout, on scrolling and after the arrow's own tween.
 */
namespace Holm.Game;

/// <summary>
/// The entries along a side of the fight page. Six have room, and seven once they are a little smaller; more than that scroll, and an
/// arrow leads to those out of sight and bears their red dot.
/// </summary>
[Template("EntryColumn")]
public abstract partial class EntryColumn(params MainLevelPageBtnBase[] buttons)
    : MainCommonUIBase(MainLevelPageBtnBase.SideSize, true, buttons)
{
    private const int Roomy = 6,
        Most = 7;
    private const float SmallSize = 78,
        Gap = 32,
        SmallGap = 28,
        ArrowHeight = 44,
        ScrollTime = 0.25f;

    private readonly HashSet<MainLevelPageBtnBase> m_entries = [];
    private bool m_isStale;

    protected override Transform Holder => m_rectEntries;

    /// <summary>
    /// Zero or less when everything fits; IsAtEnd is then true at position 0.
    /// </summary>
    private float Travel => m_rectEntries.rect.height - View.rect.height;
    private bool IsAtEnd => m_rectEntries.anchoredPosition.y > Travel - Gap;
    private RectTransform View => m_scrollView.viewport;

    public override void OnEntryChanged(MainLevelPageBtnBase entry)
    {
        m_entries.Add(entry);
        m_isStale = true;
    }

    protected override void BindMemberProperty() => m_scrollView.onValueChanged.AddListener(_ => RefreshArrow());

    protected override void OnUpdate()
    {
        if (!m_isStale)
            return;
        m_isStale = false;
        // Six visible entries keep SideSize; seven shrink to 78 with gaps of 28; from eight on the
        // arrow shows and the view gives up 44 at its bottom.
        var count = m_entries.Count(static entry => entry.sceneObject.activeSelf);
        foreach (var entry in m_entries)
            entry.transform.sizeDelta = Vector2.one * (count > Roomy ? SmallSize : MainLevelPageBtnBase.SideSize);
        m_rectEntries.GetComponent<VerticalLayoutGroup>()!.spacing = count > Roomy ? SmallGap : Gap;
        m_btnMore.sceneObject.SetActive(count > Most);
        ((RectTransform)m_scrollView.transform).offsetMin = new Vector2(0, count > Most ? ArrowHeight : 0);
        // RefreshArrow reads the content's height, so the new layout has to be in place before it.
        LayoutRebuilder.ForceRebuildLayoutImmediate(m_rectEntries);
        RefreshArrow();
    }

    private void RefreshArrow()
    {
        m_tfArrow.localEulerAngles = new Vector3(0, 0, IsAtEnd ? 90 : -90);
        ShowDot(m_goRed, () => m_entries.Any(entry => entry.HasRedPoint && IsBeyondArrow(entry)));
    }

    private bool IsBeyondArrow(MainLevelPageBtnBase entry)
    {
        var y = View.InverseTransformPoint(entry.transform.position).y;
        // At the end the arrow leads back up, so entries that stick out above the view count;
        // otherwise those whose position lies below its bottom edge.
        return IsAtEnd ? y + SmallSize / 2 > View.rect.yMax : y < View.rect.y;
    }

    private void OnClickMoreBtn()
    {
        m_scrollView.StopMovement();
        // A step is one small entry less than the view, to keep some overlap: a view of 700 moves
        // by 622, but never past Travel.
        var y = IsAtEnd ? 0 : Math.Min(Travel, m_rectEntries.anchoredPosition.y + View.rect.height - SmallSize);
        Tween
            .MoveAnchored(m_rectEntries.sceneObject, new Vector2(m_rectEntries.anchoredPosition.x, y), ScrollTime)
            .OnComplete(RefreshArrow);
    }
}
