/*
 * Declares the board's window events, none of which has a listener; the marks on single methods
 * show which are not raised either.
 */
namespace Holm.Game;

/// <summary>The adventure board.</summary>
[DEventInterface(DEventGroup.GroupUI), Unheard]
public interface IGreatAdventureUI
{
    [Unraised]
    void ShowGreatAdventureUI();

    [Unraised]
    void ShowGreatAdventureRoundUI();

    [Unraised]
    void CutSeletTier();
    /// <summary>
    /// Carries no argument, so a listener must be a plain Action.
    /// </summary>
    void RefreshTaskShow();
    void RefreshShopShow();
    void RefreshRoundAwardShow();

    [Unraised]
    void RefreshJumpPage();
    void RefreshGiftShow();

    [Unraised]
    void GreatAdventureMove();
    void GreatAdventureRefreshRed();

    [Unraised]
    void GreatAdvenetureMaskShow();
}
