namespace Holm.Game;

/// <summary>The world boss.</summary>
[DEventInterface(DEventGroup.GroupUI)]
public interface IWorldBossUI
{
    void OnWorldBossDataUpdate();
    delegate void OnPlayerWorldBossDataUpdate();
    delegate void OnClickCloseFight();
    delegate void ChangePlanHeroReq();
    delegate void ResetClickState();
    delegate void ResetWorldBossHeroSettingPage();
    delegate void ResetDragPageClickState();
    void ChallengeActBuyCountRes(int chapterType);
}
