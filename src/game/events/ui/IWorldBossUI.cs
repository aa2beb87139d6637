/*
 * Declares the world boss's signals as an event interface of the UI group; ChallengeActBuyCountRes
 * carries its mode as a plain int, while the others pass no arguments.
 */
namespace Holm.Game;

/// <summary>The world boss.</summary>
[DEventInterface(DEventGroup.GroupUI)]
public interface IWorldBossUI
{
    void OnWorldBossDataUpdate();

    [Unraised]
    void OnPlayerWorldBossDataUpdate();

    [Unraised]
    void OnClickCloseFight();

    [Unraised]
    void ChangePlanHeroReq();

    [Unraised]
    void ResetClickState();

    [Unraised]
    void ResetWorldBossHeroSettingPage();

    [Unraised]
    void ResetDragPageClickState();

    /// <summary>Further attempts at a mode were bought.</summary>
    void ChallengeActBuyCountRes(int chapterType);
}
