namespace Holm.Game;

/// <summary>The guild's boss.</summary>
[DEventInterface(DEventGroup.GroupUI)]
public interface IJiaZuBossUI
{
    void UpdateJiaZuBossData();
    void UpdatePlayerJiaZuBossData();

    [Unraised]
    void UpdateJiaZuBossRecordData();
    void ShowJiaZuBossMainUI();
    void ShowJiaZuBossLayerHelpUI();
    void ShowJiaZuBossAwardMainUI();

    [Unraised]
    void ShowJiaZuBossBattlePrepareUI();
    void ShowJiaZuBossDifficultSelectUI();
    void ShowJiaZuBossRankUI();
    void RefreshChallengeCntRed();
}
