/*
 * Opens and closes the one exchange window that several shops share, choosing its hint and title
 * by shop type and falling back to the general exchange texts for a type with no case of its own.
 */
namespace Holm.Game;

/// <summary>Shops that sell for a currency of their own. All share the treasure wheel's window.</summary>
public static class Exchanges
{
    public static void Open(ShopType shop, CurrencyType currency)
    {
        var (hint, title) = shop switch
        {
            ShopType.SHOP_TYPE_LEAGUE_GONGXIAN => (TextDefine.LabelId20370074, TextDefine.LabelId20370075),
            ShopType.SHOP_TYPE_VIRTUAL_FIGHT => (TextDefine.LabelId20560007, TextDefine.LabelId20560008),
            ShopType.SHOP_TYPE_GOLD_MATCH => (TextDefine.ID_LABEL_GOLD_MATCH_SHOP_TIP, TextDefine.ID_LABEL_GOLD_MATCH_SHOP_TITLE),
            _ => (LotteryText.ExchangeHint, LotteryText.ExchangeTitle),
        };
        // The window is shown asynchronously, so it gets its shop and texts in the callback.
        UISys.Mgr.ShowWindowAsync<DuShiMiZangExchangeUI>(window => window.Init(currency, shop, G.R(hint), G.R(title)));
    }

    /// <summary>Another shop stays open.</summary>
    public static void Close(ShopType shop)
    {
        // With no such window there is nothing to do; otherwise its Shop tells whose goods it
        // shows now.
        if (UISys.Mgr.GetWindow<DuShiMiZangExchangeUI>() is { } window && window.Shop == shop)
            window.Close();
    }
}
