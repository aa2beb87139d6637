namespace Holm.Game;

// What the role can pay, and what becomes of it when he can't.
public static partial class ActorHelper
{
    public static uint GetItemCountByItemId(uint itemId) => Player?.GetItemCountByItemId(itemId) ?? 0;

    /// <summary>Whether the bag holds enough of an item; a tip names it if not.</summary>
    public static bool CheckItemEnough(uint CostItemID, uint needNum, bool showTip = true)
    {
        if (Player is not { } player)
            return false;
        if (player.GetItemCountByItemId(CostItemID) >= needNum)
            return true;
        if (!showTip)
            return false;
        if (ItemConfigDataMgr.Instance.GetItemConfig(CostItemID) is { } item)
            UIManager.ShowTipMsg(G.R(Texts.Shop.NotEnough, item.ItemName));
        else
            DLogger.Error("get  ItemConfig failed, ItemID: {0}", CostItemID);
        return false;
    }

    /// <summary>Whether the bag holds enough of an item; the shop offers it if not.</summary>
    public static bool CheckItemEnoughByQuickBuy(uint CostItemID, uint needNum, bool showTip = true)
    {
        if (Player is not { } player)
            return false;
        var isEnough = player.GetItemCountByItemId(CostItemID) >= needNum;
        if (!isEnough && showTip)
            GameEvent.Get<IShopUI>().ShowShopBuyGoodsUIById((int)CostItemID, (int)needNum);
        return isEnough;
    }

    /// <summary>Whether the bag holds enough of an item. If not, the player is asked whether the request shall pay for the rest.</summary>
    public static bool CompletionItem(
        uint itemId,
        uint needNum,
        CurrencyType currencyType,
        uint itemPrice,
        Action? reqFunc,
        string skipTags
    )
    {
        if (Player is not { } player)
            return false;
        var missing = (long)needNum - player.GetItemCountByItemId(itemId);
        if (missing < 1)
            return true;
        var tables = ItemConfigMgr.Instance;
        if (tables.GetGoodsConfig((int)itemId) is not { } goods || tables.GetCurrencyTypeCfg(currencyType) is not { } currency)
            return false;

        var name = goods.NameText;
        Questions.AskSkippable(
            G.R(Texts.Common.Note),
            G.R(Texts.Shop.AskBuyMissing, name, itemPrice * missing, currency.CurrencyText, missing, name, needNum),
            skipTags,
            isTicked: false,
            () => reqFunc?.Invoke(),
            price: itemPrice * missing
        );
        return false;
    }

    public static bool CompletionItem(
        uint itemId,
        uint needNum,
        CurrencyType currencyType,
        uint itemPrice,
        Action<uint> reqFunc,
        string skipTags
    ) => CompletionItem(itemId, needNum, currencyType, itemPrice, () => reqFunc(needNum), skipTags);

    /// <inheritdoc cref="PlayerData.CheckCurrencyEnough"/>
    public static bool CheckCurrencyEnough(CurrencyType currencyType, uint need, bool showTip = true, Action? OnBuySuccessRes = null) =>
        Player?.CheckCurrencyEnough(currencyType, need, showTip, OnBuySuccessRes) ?? false;
}
