/*
 * Keeps a local mark on one prize out of a list and hands its index to the subclass on
 * confirmation. A subclass calls Offer to build the items and set the first mark, and taps then
 * move the mark through Mark. Confirming calls the subclass's Choose and closes the window, while
 * closing it otherwise drops the mark.
 */
namespace Holm.Game;

/// <summary>Lets the player mark one of a wheel's grand prizes. Nothing is sent before he confirms.</summary>
[Template("PrizeChoiceWindow")]
public abstract partial class PrizeChoiceWindow(ActivityType wheel) : UIWindow, IEventWindow
{
    private List<PrizeChoiceItem>? m_itemList;
    /// <summary>
    /// Index into the offered prizes, or -1 while none is marked.
    /// </summary>
    private int m_selectIndex = -1;

    public ActivityType? Event => wheel;

    public override ModalType GetModalType() => ModalType.NormalHaveClose;

    /// <summary>
    /// Gets an index of 0 or more, in the order of the list given to Offer. The window closes as
    /// soon as this returns.
    /// </summary>
    protected abstract void Choose(int index);

    protected void Offer(IReadOnlyList<CSBootyAwardList> prizes, int marked)
    {
        AdjustIconNum(ref m_itemList, prizes.Count, m_tfPoolContent, m_itemGoodsNode);
        foreach (var (i, item) in m_itemList.Index())
        {
            item.Init(prizes[i].First());
            item.BindClickEvent(_ => Mark(i));
        }
        // A mark past the end is dropped: with 3 prizes, 2 marks the last and 3 becomes -1. A
        // negative mark matches no item, so it clears them all.
        Mark(marked < prizes.Count ? marked : -1);
    }

    private void Mark(int index)
    {
        m_selectIndex = index;
        foreach (var (i, item) in m_itemList!.Index())
            item.IsSelect(i == index);
    }

    private void OnClickConfirmBtn()
    {
        if (m_selectIndex < 0)
        {
            UIManager.ShowTipMsg(TextDefine.ID_LABEL_CHOOSE_BOX_CHOOSE_USE_BOX);
            return;
        }
        Choose(m_selectIndex);
        Close();
    }

    private void OnClickCloseBtn() => Close();
}

[Template("PrizeChoiceWindow/m_itemGoodsNode")]
public sealed partial class PrizeChoiceItem : UIEventItem<PrizeChoiceItem>
{
    private BootyBaseShowData? m_showData;

    public void Init(CSBootyAwardItem? award)
    {
        if (award == null)
            return;
        m_showData = BootyHelper.GetBaseShowData(award);
        m_textName.text = m_showData.ItemName;
        CreateWidgetByType<RewardItem>(m_tfRewardNode)!.ShowCounted(award, false);
    }

    public void IsSelect(bool isSelect) => m_goSelect.SetActive(isSelect);

    private void OnClickCheckBtn() => BootyHelper.CommonClickFunc(m_showData);
}
