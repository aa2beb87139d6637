namespace Holm.Game;

/// <summary>Lists what a box holds, beside the box. A window makes one, hidden, and shows it on demand.</summary>
[Template("CommonSuperBoxTip")]
public sealed partial class CommonSuperBoxTip : UIWindowWidget
{
    private List<RewardItem>? m_chapterBoxTipItemList;

    /// <summary>Shows itself so far above a box.</summary>
    public void SetValue(CSBootyAwardList awardList, int offset, Transform box)
    {
        this.ShowRewards(ref m_chapterBoxTipItemList, awardList, m_tfBoxInfoContent);
        Place(box, offset);
    }

    public void SetValue(int bootyId, int offset, Transform box)
    {
        if (BootyConfigMgr.Instance.GetBootyConfigByBootyID(bootyId) is { } rows)
            this.Fill(ref m_chapterBoxTipItemList, rows, m_tfBoxInfoContent, (cell, row) => cell.InitItem(row, showNum: true));
        Place(box, offset);
    }

    // It stays whole on the screen, however near to the edge the box stands.
    private void Place(Transform box, int offset)
    {
        Show(true);
        transform.SetAsLastSibling();
        LayoutRebuilder.ForceRebuildLayoutImmediate(m_rectPanel);
        Vector2 at = transform.InverseTransformPoint(box.position);
        var room = Math.Max((transform.rect.width - m_rectPanel.rect.width) / 2, 0);
        m_rectPanel.anchoredPosition = new Vector2(Math.Clamp(at.x, -room, room), at.y + offset);
    }

    private void OnClickClosePanelBtn() => Show(false);
}
