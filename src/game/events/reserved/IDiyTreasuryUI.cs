/*
 * Declares the lottery's window events, whose ids follow method order; the Unheard mark on the
 * interface covers all of them.
 */
namespace Holm.Game;

/// <summary>The lottery whose prizes the player picks.</summary>
[DEventInterface(DEventGroup.GroupUI), Unheard]
public interface IDiyTreasuryUI
{
    [Unraised]
    void ShowDiyTreasuryUI();

    [Unraised]
    void ShowDiyTreasurySelectUI();

    [Unraised]
    void ShowDiyTreasuryRuleUI();

    [Unraised]
    void ShowDiyTreasuryGetAwardUI();
    /// <summary>
    /// This refresh and the next lack the Unraised mark that their neighbours carry.
    /// </summary>
    void RefreshTimeLuckDataInfo();
    void RefreshTimeLuckGlobalDataInfo();

    [Unraised]
    void RefreshTimeLuckNumDataInfo();

    [Unraised]
    void ShowDiyTreasuryAwardResult();

    [Unraised]
    void ShowDiyTreasuryRecordUI();
}
