/*
 * Holds two windows for a player who is short of a currency. QuickBuyUI lists packs of diamonds:
 * it asks the server for fresh goods on opening and redraws on shop, charge and advert events.
 * CommQuickBuyUI shows the amount held of one currency and a countdown to new goods; it needs Init
 * to know the currency, and then follows the currency events.
 */
namespace Holm.Game;

/// <summary>The packs of diamonds, wherever diamonds are short.</summary>
[Template("QuickBuyUI")]
public sealed partial class QuickBuyUI : UIWindow
{
    private List<ShopDiamondUIItem>? m_items;

    public override ModalType GetModalType() => ModalType.NormalHaveClose;

    public override UIWindowType GetWindowType() => UIWindowType.WindowTop;

    protected override void RegisterEvent()
    {
        AddUIEvent(IShopLogicEvent_Event.OnShopDataChange, Refresh);
        AddUIEvent(IShopLogicEvent_Event.OnChargeDataChange, Refresh);
        AddUIEvent(IADLogic_Event.OnADDataChange, Refresh);
    }

    protected override void OnCreate()
    {
        OfferLooks.PlayOpening();
        GameEvent.Get<IShopUI>().OnQuickBuyUIShow();
        ShopDataMgr.Instance.ReqUpdateGoodsInfoFromSrv();
        // Draws the packs already at hand without waiting for the server; a later data event draws
        // them again.
        Refresh();
    }

    protected override void OnDestroy() => GameEvent.Get<IShopUI>().OnQuickBuyUIClose();

    private void Refresh()
    {
        var packs = ShopDataMgr.Instance.GetCurDiamondGoodsDatas();
        // An empty list leaves the rows as they are instead of clearing them.
        if (packs.Count == 0)
            return;
        this.Fill(ref m_items, packs, m_tfRows, (cell, row) => cell.UpdateUI(row), m_itemCard);
    }

    private void OnClickCloseBtn() => Close();
}

/// <summary>How much the player has of a shop's currency, where more comes from, and when that shop has new goods.</summary>
[Template("CommQuickBuyUI")]
public sealed partial class CommQuickBuyUI : UIWindow
{
    private CurrencyType m_currencyType = CurrencyType.CURRENCY_MAX;

    public void Init(ShopType shopType, CurrencyType currencyType)
    {
        m_currencyType = currencyType;
        UICommonCfg.SetSprite(m_imgIcon, UICommonCfg.GetCurrencyIconName(currencyType));
        ShowAmount();
        // The pattern fails for a shop without data as well as for a RefreshTime of 0, and both
        // stop the countdown.
        if (ShopDataMgr.Instance.GetShopItemDataByShoptype((byte)shopType) is { RefreshTime: not 0 } shop)
            m_textTime.RunWith(Texts.Shop.NewIn, shop.RefreshTime);
        else
            m_textTime.Stop();
    }

    protected override void RegisterEvent() =>
        AddUIEvent<CurrencyType, uint>(IActorLogicEvent_Event.OnPlayerOtherCurrencyChange, (_, _) => ShowAmount());

    private void ShowAmount() => m_textVal.text = PlayerData.Current?.GetMoneyStr(m_currencyType) ?? ZavUtil.ZeroString;

    private void OnClickGetMoreBtn()
    {
        // The config row gives the item to show and the player gives the amount, so a click does
        // nothing when either is missing.
        if (ItemConfigMgr.Instance.GetCurrencyTypeCfg(m_currencyType) is { } row && PlayerData.Current is { } player)
            UISys.Mgr.ShowWindowAsync<GetItemTipsUI>(window => window.Initdata(row.ItemId, (int)player.GetMoney(m_currencyType)));
    }

    private void OnClickCloseBtn() => Close();
}
