namespace Holm.Game;

/// <summary>Opens shop windows and tells them what was bought.</summary>
[DEventInterface(DEventGroup.GroupUI)]
public interface IShopUI
{
    delegate void ShowShopUI();
    delegate void ShowShopBuyGoodsUI();
    void ShowShopBuyGoodsUIById(int itemId, int itemCnt);
    void ShowBuyPowerUI();
    void ShowMonthlyCardUI();
    void ShowMoneyBoxUI();
    void ShowPassesUI();
    delegate void CloseOpenBoxUI();
    delegate void OnFocusShopPage();
    void ShowQuickBuyUI();
    delegate void CloseQuickBuyUI();
    void OnQuickBuyUIShow();
    void OnQuickBuyUIClose();
    delegate void ShowQuickBuyUIGold();
    delegate void ShowNotEnoughConfirmUI();
    delegate void CloseNotEnoughConfirmUI();
    delegate void BuyGoldSuccessRes();
    delegate void BuyItemSuccessRes();
    void UseItemSuccessRes();
    delegate void ShowShopNewBuyGoddsUIById();
    delegate void OnLeaveExchangeShopPage();
}
