/*
 * Opens and closes the one exchange window, with hint and title picked by shop type and the goods
 * left to the window itself.
 */
namespace Holm.Game;

/// <summary>Shops that sell for a currency of their own. All share one window.</summary>
public static class Exchanges
{
    public static void Open(ShopType shop, CurrencyType currency)
    {
        // A shop type without an arm of its own gets the lottery's words.
        var (hint, title) = shop switch
        {
            ShopType.SHOP_TYPE_LEAGUE_GONGXIAN => (Texts.Guild.NewGoodsWeekly, Texts.Guild.Shop),
            ShopType.SHOP_TYPE_VIRTUAL_FIGHT => (Texts.Duel.NewGoodsNextSeason, Texts.Duel.Shop),
            ShopType.SHOP_TYPE_GOLD_MATCH => (TextDefine.ID_LABEL_GOLD_MATCH_SHOP_TIP, TextDefine.ID_LABEL_GOLD_MATCH_SHOP_TITLE),
            _ => (Texts.Lottery.NewGoodsNextTime, Texts.Lottery.DoubloonShop),
        };
        // The window comes asynchronously, so Init runs in the callback, once there is a window.
        UISys.Mgr.ShowWindowAsync<DuShiMiZangExchangeUI>(window => window.Init(currency, shop, G.R(hint), G.R(title)));
    }

    /// <summary>Another shop stays open.</summary>
    public static void Close(ShopType shop)
    {
        if (UISys.Mgr.GetWindow<DuShiMiZangExchangeUI>() is { } window && window.Shop == shop)
            window.Close();
    }
}
