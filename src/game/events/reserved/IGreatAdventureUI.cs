namespace Holm.Game;

/// <summary>The adventure board.</summary>
[DEventInterface(DEventGroup.GroupUI), Unheard]
public interface IGreatAdventureUI
{
    delegate void ShowGreatAdventureUI();
    delegate void ShowGreatAdventureRoundUI();
    delegate void CutSeletTier();
    void RefreshTaskShow();
    void RefreshShopShow();
    void RefreshRoundAwardShow();
    delegate void RefreshJumpPage();
    void RefreshGiftShow();
    delegate void GreatAdventureMove();
    void GreatAdventureRefreshRed();
    delegate void GreatAdvenetureMaskShow();
}
