namespace Holm.Game;

/// <summary>Shop data, purchases and wishes.</summary>
[DEventInterface(DEventGroup.GroupLogic)]
public interface IShopLogicEvent
{
    [Unraised]
    void OnHeroBoxSrvDataChange();

    /// <summary>Goods for play money have come, with their prices.</summary>
    void OnShopDataChange();
    void OnChargeDataChange();

    /// <summary>The goods of one page have come, or what is left of them.</summary>
    void OnShopItemChange(CSGetShopItemRes resData);

    [Unraised]
    void OnNotifyTeJiaLiBaoDataChange();
    void OnBuyShopItemSucc(int ShopID);

    /// <summary>A payment has gone through, and the goods are there.</summary>
    void OnChargeSucc(CSNotifyKJSucc data);
    void JumpMainShop(ShopSubPageType pageType, int groupType);

    [Unraised]
    void OnBuyBoxSrvCfgChange();

    /// <summary>How far the player is with the boxes of the shop has changed.</summary>
    void OnBuyBoxSrvDataChange();

    /// <summary>The packs of gold and of other money have come.</summary>
    void OnNotifyShopCurrency();

    [Unraised]
    void OnRandBoxDataChange();

    /// <summary>How often a shelf may still be renewed has changed.</summary>
    void OnRefreshDataChange();

    [Unraised]
    void OnMainSalePageClickTimeChange();

    [Unraised]
    void OnClickTargetGiftPage();

    [Unheard]
    void OnQuickShopBuyItemChange();

    /// <summary>The meters that lead to a wished weapon have changed.</summary>
    void UpdateWishSelectData();

    /// <summary>The weapons that the player wishes for have come.</summary>
    void UpdateWishSelectWeaponData();

    [Unraised]
    void RefreshShopPageRedPoint();
}
