namespace Holm.Game;

/// <summary>The guild's boss.</summary>
[DEventInterface(DEventGroup.GroupUI)]
public interface IJiaZuBossUI
{
    /// <summary>What the whole guild has done to its boss has changed.</summary>
    void UpdateJiaZuBossData();

    /// <summary>The player's own attempts and damage have changed.</summary>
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

    [Unraised]
    void RefreshChallengeCntRed();
}
