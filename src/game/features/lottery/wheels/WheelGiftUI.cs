/*
 * Lists the packs of one wheel with what is left of each, and sends a tap to the way of buying
 * that the pack asks for. Init sets the wheel and must run before the list can be filled.
 * OnRefreshView then joins config with purchase counts, sorts the packs and hands them to
 * WheelGiftUIItem, and the gift event repeats this for the same wheel.
 */
namespace Holm.Game;

/// <summary>The packs that are sold beside a wheel.</summary>
[Template("WheelGiftUI")]
public sealed partial class WheelGiftUI : UIWindow, IEventWindow
{
    private List<WheelGiftUIItem>? m_items;
    private ActivityType m_nowType;
    /// <summary>
    /// Lasts from one refresh to the next, and Init replaces it, so that an order kept for one
    /// wheel is not carried over to another.
    /// </summary>
    private ShelfOrder m_order = new();

    public ActivityType? Event => m_nowType;

    public override ModalType GetModalType() => ModalType.NormalHaveClose;

    public void Init(ActivityType actType)
    {
        (m_nowType, m_order) = (actType, new ShelfOrder());
        OnRefreshView();
        m_textTime.CountToEndOf(actType, Texts.Lottery.TimeLeft);
    }

    protected override void RegisterEvent() => AddUIEvent(IWelfareUI_Event.UpdataWheelGift, OnRefreshView);

    private void OnRefreshView()
    {
        var data = WelfareDataMgr.Instance;
        if (data.GetWheelGiftCfgIdListByType(m_nowType) is not { } tiers)
            return;
        // A pack without purchase data counts as not bought yet. Both counts become int before the
        // subtraction, so a limit of 5 with 6 bought gives -1 instead of a huge unsigned number.
        var packs = m_order.Sort(
            tiers
                .Select(tier => data.GetWheelGiftCfg(m_nowType, tier)!)
                .Select(cfg => (Cfg: cfg, Left: (int)cfg.BuyCnt - (int)(data.GetWheelGiftData(m_nowType, cfg.DangWei)?.BuyCnt ?? 0))),
            static pack => pack.Left < 1,
            static pack => pack.Cfg.DangWei
        );
        this.Fill(ref m_items, packs, m_tfRows, (cell, row) => cell.SetCfg(row.Cfg, m_nowType, row.Left), m_itemGift);
        m_goEmpty.SetActive(packs.Count == 0);
    }

    private void OnClickCloseBtn() => Close();
}

public sealed class WheelGiftUIItem : PackRow
{
    private CSNotifyActGiftCfgEntry m_cfg = null!;
    private ActivityType m_type;

    public void SetCfg(CSNotifyActGiftCfgEntry cfg, ActivityType type, int left)
    {
        (m_cfg, m_type) = (cfg, type);
        var buyType = (GiftBuyType)cfg.BuyType;
        // A price of zero means free for currency packs alone. Packs sold by advert or by goods id
        // may carry no currency price either.
        var isFree = buyType == GiftBuyType.Currency && cfg.CurrencyCnt == 0;
        var limit = G.R(Texts.Shop.LeftOf, Math.Max(left, 0), cfg.BuyCnt);
        var tag = G.R(buyType == GiftBuyType.Currency ? Texts.Shop.PercentLess : Texts.Weapons.Percent, cfg.Discount);
        sceneObject.name = $"pack{cfg.DangWei}";
        ShowPack(cfg.Title, cfg.Booty, limit, cfg.Discount != 0 ? tag : null, left < 1, isFree);
        m_btnBuy.SetPack(buyType, (CurrencyType)cfg.CurrencyType, cfg.CurrencyCnt, cfg.GoodID);
    }

    /// <summary>
    /// The order matters: adverts come first, then packs with a goods id, and what remains is paid
    /// in currency. Too few diamonds open the quick purchase instead of sending a request. If the
    /// player data is missing, that comparison is false and the request goes out.
    /// </summary>
    protected override void OnClickBuyBtn()
    {
        const CurrencyType diamonds = CurrencyType.CURRENCY_DIAMOND;
        if (m_cfg.BuyType == (uint)GiftBuyType.Advert)
            AdDataMgr.Instance.ShowAd(WelfareDataMgr.Instance.GetAdType(m_type));
        else if (m_cfg.GoodID != 0)
            Offers.Buy(m_cfg.GoodID);
        else if (m_cfg.CurrencyType == (uint)diamonds && PlayerData.Current?.GetMoney(diamonds) < m_cfg.CurrencyCnt)
            GameEvent.Get<IShopUI>().ShowQuickBuyUI();
        else
            WelfareNetMgr.Instance.SendBuyWheelGiftRes(m_type, (int)m_cfg.DangWei);
    }
}
