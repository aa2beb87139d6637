/*
 * Shows the timed gifts of one group and sells them, for money or a currency. Init takes the
 * group's valid gifts and calls Refresh, which draws one of them, its button and the tabs; a tap
 * on a tab calls Refresh again. Closing by button, background or back key runs through GoOn, which
 * in a window that opened by itself first moves on to the next waiting gift. GoOn also runs when
 * the current gift becomes invalid. The current entry is shared by the button, the purchase and
 * the shop updates.
 */
namespace Holm.Game;

/// <summary>The gifts of one group, a tab for each. Where it opened by itself, it shows all that wait before it lets itself be closed.</summary>
[Template("TargetGiftUI")]
public sealed partial class TargetGiftUI : UIWindow
{
    /// <summary>
    /// Bounds the queries over the window's life, not for each gift.
    /// </summary>
    private const int MostGoodsQueries = 3;

    private List<CSTargetGiftEntry> m_targetGiftEntryList = [];
    private List<PointItem>? m_tabs;
    private List<TargetGiftUIAwardItem>? m_awards;
    private UIActorWidget? m_actorWidget;
    /// <summary>
    /// Null until a valid gift was drawn. An invalid one leaves the previous entry in place.
    /// </summary>
    private CSTargetGiftEntry? m_curEntry;
    private bool m_isAuto;
    private byte m_groupID;
    private float m_canCloseAt;
    private int m_reqGoodInfoCounter;

    private static TargetGiftDataMgr Gifts => TargetGiftDataMgr.Instance;

    /// <summary>Gift 0 is the one that ends first.</summary>
    public void Init(uint giftID, byte groupID, bool isAuto)
    {
        m_isAuto = isAuto;
        m_groupID = groupID;
        m_targetGiftEntryList = Gifts.GetLastestValidTargetGiftUIEntryList(groupID);
        // A given id is used as it is, even if it isn't in the list. With id 0 and an empty list,
        // 0 goes on to Refresh, whose validity check deals with it.
        Refresh(giftID != 0 ? giftID : m_targetGiftEntryList.FirstOrDefault()?.GiftID ?? 0);
    }

    public override void OnBackKey() => GoOn();

    protected override void RegisterEvent()
    {
        AddUIEvent(IWelfareUI_Event.TargetGiftDataChange, OnGiftsChanged);
        AddUIEvent(IShopLogicEvent_Event.OnShopDataChange, UpdateShopData);
    }

    /// <summary>
    /// Measured in real time since the start, the same clock that GoOn compares with.
    /// </summary>
    protected override void OnCreate() => m_canCloseAt = GameTime.realtimeSinceStartup + Params.Float(FuncIdDef.TargetGiftCloseTime);

    protected override void OnDestroy()
    {
        GameEvent.Get<IWelfareUI>().OnCloseTargetGiftUI();
        // Sent only for a window that opened by itself, and not between its gifts, since those are
        // shown in the same window.
        if (m_isAuto)
            GameEvent.Get<ITargetGiftUI>().OnTargetGiftUIRealClose();
    }

    /// <summary>
    /// The second in which the gift ends already counts as over.
    /// </summary>
    private static bool IsOver(CSTargetGiftEntry gift) => TargetGiftDataMgr.EndOf(gift) <= TimeUtil.GetServerSeconds();

    private void Refresh(uint giftID)
    {
        // Marked before the validity check, so a gift that turns out to be invalid is marked too.
        Gifts.SetTargetGiftCheck(giftID);
        if (!Gifts.CheckTargetGiftValid(giftID, 0))
        {
            GoOn();
            return;
        }
        var gift = m_curEntry = Gifts.GetTargetGiftEntry(giftID)!;
        AdjustIconNum(ref m_awards, gift.BootyList.AwardItemCnt, m_tfAwardNode, m_itemRward);
        foreach (var (cell, award) in m_awards.Zip(gift.BootyList.AwardItem))
            cell.Init(award, gift.AwardIcon);
        m_textHeadline.text = gift.Name;
        m_textWords.text = gift.Desc;
        m_textTip.text = gift.WindowsName;
        m_textDiscountTwo.text = G.R(Texts.Shop.Off, gift.DiscountRate);
        UICommonCfg.SetSprite(m_imgBanner, gift.WindowsIcon);
        UICommonCfg.SetSprite(m_imgBottom, gift.WindowsUnderFloor);
        m_goTime.SetActive(gift.DelayTime > 0);
        // The countdown gets UpdateShopData as its callback; that method looks at the end time
        // again and blocks the button once the gift is over.
        if (gift.DelayTime > 0)
            m_textTime.RunWith(Texts.Shop.TimeLeft, TargetGiftDataMgr.EndOf(gift), UpdateShopData, Texts.Common.Over);
        ShowBigAward(gift);
        UpdateShopData();
        ShowTabs(giftID);
    }

    private void ShowBigAward(CSTargetGiftEntry gift)
    {
        // A model id without configuration gives null as well, and the picture then takes the
        // model's place.
        var model = gift.MaxAwardModel > 0 ? ModelConfigMgr.Instance.GetModelConfig((uint)gift.MaxAwardModel) : null;
        m_tfModleNode.sceneObject.SetActive(model != null);
        m_imgBigAward.sceneObject.SetActive(model == null);
        if (model == null)
            UICommonCfg.SetSprite(m_imgBigAward, gift.MaxAwardIcon);
        else
            (m_actorWidget ??= CreateWidgetByType<UIActorWidget>(m_tfModleNode)!).UpdateModel(UIActorModelType.Hero, (uint)model.ModelID);
    }

    private void ShowTabs(uint giftID)
    {
        var gifts = m_targetGiftEntryList;
        // A single gift needs no tab, so the count becomes 0 and the loop below, which stops at
        // the shorter list, does nothing.
        AdjustIconNum(ref m_tabs, gifts.Count > 1 ? gifts.Count : 0, m_rectTabContent, m_itemTab);
        foreach (var (tab, gift) in m_tabs.Zip(gifts))
        {
            tab.Init(gift, gift.GiftID == giftID);
            tab.BindClickEvent(_ => Refresh(gift.GiftID));
        }
        m_scrollTab.horizontal = gifts.Count > 2;
        if (m_scrollTab.horizontal)
        {
            // The scroll position is a share of the content's size, so the layout with the new
            // tabs has to be settled first.
            LayoutRebuilder.ForceRebuildLayoutImmediate(m_rectTabContent);
            // First tab 0, last tab 1: the third of five gives 2 / 4 = 0.5. A gift that isn't in
            // the list gives -1, raised to 0. More than two gifts are certain here, so the divisor
            // is at least 2.
            m_scrollTab.horizontalNormalizedPosition = Math.Max(gifts.FindIndex(gift => gift.GiftID == giftID), 0) / (gifts.Count - 1f);
        }
    }

    private void UpdateShopData()
    {
        if (m_curEntry is not { } gift)
            return;
        // The end is checked before any price, so an expired gift can't get its price back from a
        // shop update.
        if (IsOver(gift))
        {
            m_btnBuy.SetUnavailable(G.R(Texts.Common.Over));
            return;
        }
        if (gift.GoodID == 0)
        {
            m_btnBuy.SetCost((CurrencyType)gift.CurrencyType, gift.CurrencyCount);
            return;
        }
        m_btnBuy.SetGoods(gift.GoodID);
        // Replaces the price set just above, but only once the goods are known.
        if (MiniGameLib.IsDouZuanPay() && ShopDataMgr.Instance.GetGoodInfo(gift.GoodID) is { } goods)
            m_btnBuy.SetCost("host-coin", $"{goods.Price}");
        // The counter moves only when the goods are unknown, and allows three queries. As each
        // shop update leads back here, goods that stay unknown would otherwise be asked for again
        // and again.
        if (ShopDataMgr.Instance.GetGoodInfo(gift.GoodID) == null && m_reqGoodInfoCounter++ < MostGoodsQueries)
            ShopNetMgr.Instance.QueryGoodsInfoReq();
    }

    private void OnGiftsChanged()
    {
        // A change that leaves the current gift valid draws nothing anew.
        if (m_curEntry != null && !Gifts.CheckTargetGiftValid(m_curEntry.GiftID, 0))
            GoOn();
    }

    /// <summary>To the next gift that waits to show itself, or away; but a tap that was meant for the screen before doesn't close it unseen.</summary>
    private void GoOn()
    {
        // The waiting time holds back only the closing. A next gift appears at once, and Init
        // renews the list for it but not the time.
        if (m_isAuto && Gifts.TryDequeueToBeShowTargetGiftEntry(m_groupID) is { } next)
            Init(next.GiftID, m_groupID, true);
        else if (!m_isAuto || GameTime.realtimeSinceStartup >= m_canCloseAt)
            Close();
    }

    private void OnClickBuyBtn()
    {
        // The pattern fails for a missing entry as well as for a gift already bought. After that
        // comes the end time, and last the balance, which matters only without a goods id.
        if (m_curEntry is not { BuyTime: 0 } gift)
            UIManager.ShowTipMsg(G.R(Texts.Shop.NoPurchasesLeft));
        else if (IsOver(gift))
            UIManager.ShowTipMsg(Texts.Common.Over);
        else if (gift.GoodID != 0 || ActorHelper.CheckCurrencyEnough((CurrencyType)gift.CurrencyType, gift.CurrencyCount))
            ShopNetMgr.Instance.BuyTargetGiftReq(gift);
    }

    private void OnClickCloseBgBtn() => GoOn();

    private void OnClickCloseBtn() => GoOn();
}

/// <summary>A reward in front of the picture that its gift names.</summary>
[Template("TargetGiftUI/m_itemRward")]
public sealed partial class TargetGiftUIAwardItem : UIWindowWidget
{
    private RewardItem m_rewardItem = null!;

    public void Init(CSBootyAwardItem award, string background)
    {
        // An empty name hides the picture, so a gift without one shows the bare reward.
        m_imgBack.sceneObject.SetActive(background != "");
        UICommonCfg.SetSprite(m_imgBack, background);
        m_rewardItem.InitItem(award, showQualityBoxEffect: true);
    }

    protected override void BindMemberProperty() => m_rewardItem = CreateWidgetByType<RewardItem>(transform)!;
}

/// <summary>The tab of one gift.</summary>
[Template("TargetGiftUI/m_itemTab")]
public sealed partial class PointItem : UIEventItem<PointItem>
{
    public void Init(CSTargetGiftEntry gift, bool isSelected)
    {
        m_goSelectNode.SetActive(isSelected);
        // The dot gets a question instead of a fixed answer, so it can follow once the gift has
        // been seen.
        ShowDot(m_goRedNote, () => !TargetGiftDataMgr.Instance.IsSeen(gift.GiftID));
        UICommonCfg.SetSprite(m_imgIcon, gift.EntranceIcon);
        m_textName.text = gift.Name;
        // Only a gift with a delay runs out visibly; others show no time on their tab.
        m_textTime.sceneObject.SetActive(gift.DelayTime > 0);
        if (gift.DelayTime > 0)
            m_textTime.RunTo(TargetGiftDataMgr.EndOf(gift), null, left => left > 0 ? Countdown.Format(left) : G.R(Texts.Common.Over));
    }
}
