namespace Holm.Game;

/// <summary>Shop data, purchases and wishes.</summary>
[DEventInterface(DEventGroup.GroupLogic)]
public interface IShopLogicEvent
{
    delegate void OnHeroBoxSrvDataChange();
    void OnShopDataChange();
    void OnChargeDataChange();
    void OnShopItemChange(CSGetShopItemRes resData);
    delegate void OnNotifyTeJiaLiBaoDataChange();
    void OnBuyShopItemSucc(int ShopID);
    void OnChargeSucc(CSNotifyKJSucc data);
    void JumpMainShop(ShopSubPageType pageType, int groupType);
    delegate void OnBuyBoxSrvCfgChange();
    void OnBuyBoxSrvDataChange();
    void OnNotifyShopCurrency();
    delegate void OnRandBoxDataChange();
    void OnRefreshDataChange();
    delegate void OnMainSalePageClickTimeChange();
    delegate void OnClickTargetGiftPage();

    [Unheard]
    void OnQuickShopBuyItemChange();
    void UpdateWishSelectData();
    void UpdateWishSelectWeaponData();
    void RefreshShopPageRedPoint();
}
