/*
 * Shows one gift at a time out of a sorted list and lets arrows move through it. RefreshByType
 * rebuilds the list, picks a place that holds a gift on offer, and hides the group when there is
 * none. RefreshContent then fills the single gift card and decides which arrows show; the arrows
 * move the place and call it again. The card keeps its gift for the purchase.
 */
namespace Holm.Game;

/// <summary>The gifts for chapters, one at a time, with arrows to the others.</summary>
[Template("ShopGroupTargetGiftUI")]
public sealed partial class ShopGroupTargetGiftUI : ShopGroupCommonUI
{
    private ShopGroupTargetGiftItem m_curGiftItem = null!;
    private List<CSTargetGiftEntry> m_giftList = [];
    /// <summary>
    /// A place in m_giftList, or -1 while no gift is on offer. RefreshByType sets it again whenever
    /// it rebuilds the list.
    /// </summary>
    private int m_curIndex = -1;

    public override void UpdateUI() => RefreshByType(TargetGiftDataMgr.ShopGiftType);

    /// <summary>Stays with the gift on show, or goes to the nearest one that is on offer: a later one first.</summary>
    public void RefreshByType(uint type)
    {
        // GiftID settles equal reach times, so the order is the same after each rebuild and the
        // place keeps its meaning.
        m_giftList = [.. TargetGiftDataMgr.Instance.GetTargetGiftEntryListByType(type).OrderBy(gift => (gift.ReachTime, gift.GiftID))];
        // The first look starts at the end of the list, where the latest reach time stands. An
        // empty list leaves the flag set for a later update.
        if (m_giftList.Count > 0 && ShopDataMgr.Instance.IsFirstLookGift)
        {
            m_curIndex = m_giftList.Count - 1;
            ShopDataMgr.Instance.IsFirstLookGift = false;
        }
        // Clamping to Count is allowed, as FindIndex accepts a start at the very end and returns
        // -1. A place of -1 becomes 0. With three gifts, place 2 and only 0 and 1 on offer,
        // nothing is found from 2 on, and FindLastIndex gives 1.
        var later = m_giftList.FindIndex(Math.Clamp(m_curIndex, 0, m_giftList.Count), IsValid);
        m_curIndex = later >= 0 ? later : m_giftList.FindLastIndex(IsValid);
        Show(m_curIndex >= 0);
        if (m_curIndex >= 0)
            RefreshContent();
    }

    protected override void BindMemberProperty() => m_curGiftItem = CreateWidget<ShopGroupTargetGiftItem>(m_itemGift)!;

    protected override void RegisterEvent()
    {
        AddUIEvent(IWelfareUI_Event.TargetGiftDataChange, UpdateUI);
        AddUIEvent(IShopLogicEvent_Event.OnShopDataChange, UpdateUI);
    }

    protected override void OnCreate() => ShopDataMgr.Instance.IsFirstLookGift = true;

    private static bool IsValid(CSTargetGiftEntry gift) => TargetGiftDataMgr.Instance.CheckTargetGiftValidForShop(gift.GiftID, 0);

    private void RefreshContent()
    {
        m_curGiftItem.UpdateUi(m_giftList[m_curIndex]);
        // An arrow shows only when a gift on offer lies on its side. That side then has at least
        // one entry, so a single step by Turn stays inside the list.
        m_btnLeft.sceneObject.SetActive(m_giftList.Take(m_curIndex).Any(IsValid));
        m_btnRight.sceneObject.SetActive(m_giftList.Skip(m_curIndex + 1).Any(IsValid));
    }

    private void OnClickLeftBtn() => Turn(-1);

    private void OnClickRightBtn() => Turn(1);

    private void Turn(int step)
    {
        m_curIndex += step;
        RefreshContent();
    }
}

[Template("ShopGroupTargetGiftUI/m_itemGift")]
public sealed partial class ShopGroupTargetGiftItem : UIWindowWidget
{
    private CSTargetGiftEntry m_curEntry = null!;
    private List<RewardItem>? m_awardItemList;

    public void UpdateUi(CSTargetGiftEntry gift)
    {
        m_curEntry = gift;
        this.ShowRewards(ref m_awardItemList, gift.BootyList, m_tfRewards);
        m_textHeadline.text = gift.Name;
        m_textWords.text = gift.Desc;
        m_textFl.text = G.R(Texts.Shop.Off, gift.DiscountRate);
        // A GoodID other than 0 means a gift sold as goods; with 0 the gift has a price in a
        // currency.
        if (gift.GoodID != 0)
            m_btnBuy.SetGoods(gift.GoodID);
        else
            m_btnBuy.SetCost((CurrencyType)gift.CurrencyType, gift.CurrencyCount);
        m_goHadBuy.SetActive(gift.BuyTime != 0);
    }

    private void OnClickRuleBtn() => GameEvent.Get<ICommUI>().ShowCommRuleUI(G.R(Texts.Shop.GiftRules));

    private void OnClickBuyBtn()
    {
        // Only gifts with a currency price are checked against the player's balance; CurrencyCount
        // is not the price of one sold by GoodID.
        if (m_curEntry.GoodID == 0 && !ActorHelper.CheckCurrencyEnough((CurrencyType)m_curEntry.CurrencyType, m_curEntry.CurrencyCount))
            return;
        if (m_curEntry.BuyTime != 0)
            UIManager.ShowTipMsg(Texts.Shop.HaveOffer);
        else
            ShopNetMgr.Instance.BuyTargetGiftReq(m_curEntry);
    }
}
