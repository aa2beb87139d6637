namespace Holm.Game;

/// <summary>What all windows do that sell something.</summary>
public static class Offers
{
    /// <summary>A world may be run without a shop.</summary>
    public static bool IsShopHidden =>
        DataCenterSys.Instance.DirMgr.GetWorldInfo(DataCenterSys.Instance.DirMgr.LoginWorldId)?.IsNotCanShowShop ?? false;

    /// <summary>Whether the player has come far enough for a function, and its activity runs.</summary>
    public static bool IsOpen(FuncType function, ActivityType activity) =>
        FuncOpenMgr.Instance.CheckFuncOpen(function, false) && ActivityDataMgr.Instance.IsActivtyOpen(activity);

    /// <summary>Starts the purchase of goods for money, or says that they aren't on sale.</summary>
    public static void Buy(uint goodsId)
    {
        if (ShopDataMgr.Instance.GetGoodInfo(goodsId) == null)
            UIManager.ShowTipMsg(Texts.Shop.GoodsUnknown, goodsId);
        else
            ShopNetMgr.Instance.ChargeCheckReq(goodsId, true);
    }

    /// <summary>The price on a button; null for goods that aren't on sale.</summary>
    public static string? PriceOf(uint goodsId) =>
        ShopDataMgr.Instance.GetGoodInfo(goodsId) is { } goods ? PriceText(goods.Price, goods.ShowPrice1, goods.ShowPrice2) : null;

    public static string PriceText(int price, string showPrice1, string showPrice2)
    {
        var text = G.R(Texts.Shop.RealPrice, price);
        LocalizationManager.Instance.GetMoneyShowText(ref text, showPrice1, showPrice2);
        return text;
    }

    /// <summary>"Time left: ..." up to a second of the server's clock, and "Over" from then on.</summary>
    public static string TimeLeft(long end) =>
        end - TimeUtil.GetServerSeconds() is > 0 and var left
            ? G.R(Texts.Common.TimeLeft, G.R(Texts.Events.GreenTime, Countdown.Format((int)left)))
            : G.R(Texts.Common.Over);
}
