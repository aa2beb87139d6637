namespace Holm.Game;

/// <summary>Opens shop windows and tells them what was bought.</summary>
[DEventInterface(DEventGroup.GroupUI)]
public interface IShopUI
{
    [Unraised]
    void ShowShopUI();

    [Unraised]
    void ShowShopBuyGoodsUI();
    void ShowShopBuyGoodsUIById(int itemId, int itemCnt);
    void ShowBuyPowerUI();
    void ShowMonthlyCardUI();
    void ShowMoneyBoxUI();
    void ShowPassesUI();

    [Unraised]
    void CloseOpenBoxUI();

    [Unraised]
    void OnFocusShopPage();
    void ShowQuickBuyUI();

    [Unraised]
    void CloseQuickBuyUI();

    /// <summary>The window that sells what is missing covers the one that asked.</summary>
    void OnQuickBuyUIShow();
    void OnQuickBuyUIClose();

    [Unraised]
    void ShowQuickBuyUIGold();

    [Unraised]
    void ShowNotEnoughConfirmUI();

    [Unraised]
    void CloseNotEnoughConfirmUI();

    [Unraised]
    void BuyGoldSuccessRes();

    [Unraised]
    void BuyItemSuccessRes();

    /// <summary>Something in the bag was used.</summary>
    void UseItemSuccessRes();

    [Unraised]
    void ShowShopNewBuyGoddsUIById();

    [Unraised]
    void OnLeaveExchangeShopPage();
}
