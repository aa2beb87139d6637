/*
 * Lists the super-value packs with those still available first, and buys one on a tap. The window
 * fills its rows on opening and again after each purchase push. A row's tap goes either to the
 * payment for goods or to the net manager for a currency, after the checks that would make the
 * purchase pointless. Closing the window records the time, which quiets the daily red dot until
 * the next noon.
 */
namespace Holm.Game;

/// <summary>The super-value packs.</summary>
[Template("ChaoZhiLiBaoUI")]
public sealed partial class ChaoZhiLiBaoUI : UIWindow, IEventWindow
{
    public const ActivityType Activity = ActivityType.ACTIVITY_TYPE_SUPER_LIMIT_GIFT;

    private List<ChaoZhiLiBaoItem>? m_items;

    public ActivityType? Event => Activity;

    public override ModalType GetModalType() => ModalType.NormalHaveClose;

    protected override void RegisterEvent() => AddUIEvent(IChaoZhiLiBaoUI_Event.UpdataChaoZhiLiBaoInfo, Refresh);

    protected override void OnCreate()
    {
        // An event without an entry counts to 0.
        m_textTime.CountTo(ActivityDataMgr.Instance.GetActivityEntry(Activity)?.EndTime ?? 0);
        Refresh();
    }

    /// <summary>
    /// Runs however the window goes away, so the visit is recorded even without the close button.
    /// </summary>
    protected override void OnDestroy() => ChaoZhiLiBaoDataMgr.Instance.SaveOnClickBtnTime();

    private void Refresh()
    {
        var packs = ChaoZhiLiBaoDataMgr.Instance.GetChaoZhiLiBaoGiftInfos();
        // Sorts a copy by the packs' own order, so a pack that has just sold out moves to the end
        // on the next refresh.
        packs.Sort();
        this.Fill(ref m_items, packs, m_tfRows, (cell, row) => cell.Init(row), m_itemGiftPack);
    }

    private void OnClickRuleBtn() => GameEvent.Get<ICommUI>().ShowCommRuleUI(G.R(Texts.Shop.HotRules));

    private void OnClickCloseBtn() => Close();
}

public sealed class ChaoZhiLiBaoItem : PackRow
{
    private ChaoZhiLiBaoGiftInfo m_info = null!;

    public void Init(ChaoZhiLiBaoGiftInfo info)
    {
        m_info = info;
        var offer = info.m_baseConfig;
        sceneObject.name = $"pack{offer.DangWei}";

        // Packs for money tell their worth, those for a currency their discount.
        var tag = offer.GoodsID != 0 ? G.R(Texts.Shop.Worth, offer.Discount) : OfferLooks.TenthsOff(offer.Discount);
        var limit = G.R(Texts.Shop.LeftOf, info.CanBuyCnt, offer.MaxBuyCnt);
        // A currency count of 0 alone doesn't make a pack free, since one sold for money may have
        // it too; there must be no goods id either.
        var isFree = offer is { GoodsID: 0, CurrencyCnt: 0 };
        // A discount of 0 passes null, so the row gets no tag, neither worth nor discount.
        ShowPack(offer.Title, info.m_booties, limit, offer.Discount != 0 ? tag : null, !info.IsBuy, isFree);
        if (offer.GoodsID != 0)
            m_btnBuy.SetGoods(offer.GoodsID);
        else
            m_btnBuy.SetCost((CurrencyType)offer.CurrencyType, offer.CurrencyCnt);
    }

    /// <summary>
    /// The order decides which message is seen: a closed event comes before a used-up limit, and
    /// only then does payment matter. The balance is checked just for packs without goods, and a
    /// failed check sends no request.
    /// </summary>
    protected override void OnClickBuyBtn()
    {
        var offer = m_info.m_baseConfig;
        if (!ActivityDataMgr.Instance.IsActivtyOpen(ChaoZhiLiBaoUI.Activity))
            UIManager.ShowTipMsg(Texts.Common.Over);
        else if (!m_info.IsBuy)
            UIManager.ShowTipMsg(Texts.Modes.NoMoreToday);
        else if (offer.GoodsID != 0)
            Offers.Buy(offer.GoodsID);
        else if (ActorHelper.CheckCurrencyEnough((CurrencyType)offer.CurrencyType, offer.CurrencyCnt))
            ChaoZhiLiBaoNetMgr.Instance.SuperLimitGiftBuyReq(offer.DangWei);
    }
}
