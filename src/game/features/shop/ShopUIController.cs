/*
 * Turns interface events into shop windows, so that callers need to know only an event and not a
 * window class. RegUIMessage binds the listeners and has to run before any of these events can
 * open something. Plain cases open their window straight from the listener. Those with a condition
 * or arguments go through the private methods, which hand the arguments to the window in its
 * callback.
 */
namespace Holm.Game;

/// <summary>Opens the shop's windows for whoever asks.</summary>
public sealed class ShopUIController : IUiController
{
    public void RegUIMessage()
    {
        GameEvent.AddListener(IShopUI_Event.ShowBuyPowerUI, static () => UISys.Mgr.ShowWindowAsync<BuyPowerUI>());
        GameEvent.AddListener(IShopUI_Event.ShowQuickBuyUI, ShowQuickBuy);
        GameEvent.AddListener<int, int>(IShopUI_Event.ShowShopBuyGoodsUIById, ShowBuyGoods);
        GameEvent.AddListener<ShopType, CurrencyType>(ICommUI_Event.ShowCommQuickBuyUI, ShowCurrencyShop);
        GameEvent.AddListener<ShopType, CurrencyType>(ICommUI_Event.ShowChangeStoreUI, Exchanges.Open);
        // Only the item id is used. The goods type and the last number are dropped and the count
        // is fixed at 1, so a call with item 500 and a last number of 7 still offers one of item
        // 500.
        GameEvent.AddListener<GoodsTypeDefine, uint, uint>(
            ICommUI_Event.ShowCommonQuickBuyUI,
            static (_, itemId, _) => ShowBuyGoods((int)itemId, 1)
        );
        // Closes the window that ShowBuyGoods opens, which serves this event and the one by id.
        GameEvent.AddListener(ICommUI_Event.CloseCommonQuickBuyUI, static () => UISys.Mgr.CloseWindow<ShopBuyGoodsUI>());
        GameEvent.AddListener(IShopUI_Event.ShowMonthlyCardUI, static () => UISys.Mgr.ShowFullWindowAsync<MonthlyCardUI>());
        GameEvent.AddListener(IBuJiZhanUI_Event.ShowBuJiZhanUI, static () => UISys.Mgr.ShowWindowAsync<BuJiZhanUI>());
        GameEvent.AddListener(IShopUI_Event.ShowPassesUI, static () => UISys.Mgr.ShowFullWindowAsync<ZhanLingMainUI>());
        GameEvent.AddListener(IChaoZhiLiBaoUI_Event.ShowChaoZhiLiBaoUI, static () => UISys.Mgr.ShowWindowAsync<ChaoZhiLiBaoUI>());
        GameEvent.AddListener<uint, byte, bool>(
            IWelfareUI_Event.ShowTargetGiftUI,
            static (giftId, groupId, isAuto) => UISys.Mgr.ShowWindowAsync<TargetGiftUI>(window => window.Init(giftId, groupId, isAuto))
        );
    }

    private static void ShowQuickBuy()
    {
        // While the shop is hidden the request ends here, without a window or a message.
        if (!Offers.IsShopHidden)
            UISys.Mgr.ShowWindowAsync<QuickBuyUI>();
    }

    /// <summary>What isn't sold is named at least.</summary>
    private static void ShowBuyGoods(int itemId, int count)
    {
        // Only an item with a quick-buy entry gets the window. The casts expect an id and a count
        // that aren't negative: unchecked, -1 would turn into 4294967295.
        if (ShopDataMgr.Instance.GetQuickBuyItemData((uint)itemId) != null)
            UISys.Mgr.ShowWindowAsync<ShopBuyGoodsUI>(window => window.InitUI((uint)itemId, count));
        else
            ActorHelper.CheckItemEnough((uint)itemId, (uint)count);
    }

    private static void ShowCurrencyShop(ShopType shop, CurrencyType currency) =>
        UISys.Mgr.ShowWindowAsync<CommQuickBuyUI>(window => window.Init(shop, currency));

    /// <summary>
    /// Takes no arguments, so the shop and its currency are fixed here.
    /// </summary>
    [DeveloperScene]
    private static void ExchangeGallery() => Exchanges.Open(ShopType.SHOP_TYPE_LEAGUE_GONGXIAN, CurrencyType.CURRENCY_LEAGUE_GONGXIAN);

    [DeveloperScene]
    private static void CurrencyShopGallery() =>
        ShowCurrencyShop(ShopType.SHOP_TYPE_LEAGUE_GONGXIAN, CurrencyType.CURRENCY_LEAGUE_GONGXIAN);
}
