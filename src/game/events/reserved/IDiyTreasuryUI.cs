namespace Holm.Game;

/// <summary>The lottery whose prizes the player picks.</summary>
[DEventInterface(DEventGroup.GroupUI), Unheard]
public interface IDiyTreasuryUI
{
    delegate void ShowDiyTreasuryUI();
    delegate void ShowDiyTreasurySelectUI();
    delegate void ShowDiyTreasuryRuleUI();
    delegate void ShowDiyTreasuryGetAwardUI();
    void RefreshTimeLuckDataInfo();
    void RefreshTimeLuckGlobalDataInfo();
    delegate void RefreshTimeLuckNumDataInfo();
    delegate void ShowDiyTreasuryAwardResult();
    delegate void ShowDiyTreasuryRecordUI();
}
