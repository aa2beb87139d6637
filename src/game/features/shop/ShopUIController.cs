namespace Holm.Game;

/// <summary>Opens the shop's windows for whoever asks.</summary>
public sealed class ShopUIController : IUiController
{
    public void RegUIMessage()
    {
        GameEvent.AddListener(IShopUI_Event.ShowBuyPowerUI, static () => UISys.Mgr.ShowWindowAsync<BuyPowerUI>());
        GameEvent.AddListener(IShopUI_Event.ShowQuickBuyUI, ShowQuickBuy);
        GameEvent.AddListener<int, int>(IShopUI_Event.ShowShopBuyGoodsUIById, ShowBuyGoods);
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
        if (!Offers.IsShopHidden)
            UISys.Mgr.ShowWindowAsync<QuickBuyUI>();
    }

    /// <summary>What isn't sold is named at least.</summary>
    private static void ShowBuyGoods(int itemId, int count)
    {
        if (ShopDataMgr.Instance.GetQuickBuyItemData((uint)itemId) != null)
            UISys.Mgr.ShowWindowAsync<ShopBuyGoodsUI>(window => window.InitUI((uint)itemId, count));
        else
            ActorHelper.CheckItemEnough((uint)itemId, (uint)count);
    }

    [DeveloperScene]
    private static void ExchangeGallery() => Exchanges.Open(ShopType.SHOP_TYPE_LEAGUE_GONGXIAN, CurrencyType.CURRENCY_LEAGUE_GONGXIAN);

    [DeveloperScene]
    private static void CurrencyShopGallery() =>
        UISys.Mgr.ShowWindowAsync<CommQuickBuyUI>(static window =>
            window.Init(ShopType.SHOP_TYPE_LEAGUE_GONGXIAN, CurrencyType.CURRENCY_LEAGUE_GONGXIAN)
        );
}
