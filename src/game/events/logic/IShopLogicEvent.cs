namespace Holm.Game;

/// <summary>Shop data, purchases and wishes.</summary>
[DEventInterface(DEventGroup.GroupLogic)]
public interface IShopLogicEvent
{
    [Unraised]
    void OnHeroBoxSrvDataChange();
    void OnShopDataChange();
    void OnChargeDataChange();
    void OnShopItemChange(CSGetShopItemRes resData);

    [Unraised]
    void OnNotifyTeJiaLiBaoDataChange();
    void OnBuyShopItemSucc(int ShopID);
    void OnChargeSucc(CSNotifyKJSucc data);
    void JumpMainShop(ShopSubPageType pageType, int groupType);

    [Unraised]
    void OnBuyBoxSrvCfgChange();
    void OnBuyBoxSrvDataChange();
    void OnNotifyShopCurrency();

    [Unraised]
    void OnRandBoxDataChange();
    void OnRefreshDataChange();

    [Unraised]
    void OnMainSalePageClickTimeChange();

    [Unraised]
    void OnClickTargetGiftPage();

    [Unheard]
    void OnQuickShopBuyItemChange();
    void UpdateWishSelectData();
    void UpdateWishSelectWeaponData();
    void RefreshShopPageRedPoint();
}
