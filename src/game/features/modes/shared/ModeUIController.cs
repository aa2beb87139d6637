/*
 * Listens for the requests to open a mode and opens its full window. Trial and tower open at once,
 * while world boss and star challenge first pass a check and show a tip if it fails. Callers such
 * as the cards therefore needn't test whether a mode is open.
 */
namespace Holm.Game;

/// <summary>Opens the modes for cards, jumps and the way back from a battle.</summary>
public sealed class ModeUIController : IUiController
{
    public void RegUIMessage()
    {
        GameEvent.AddListener(IBattleUI_Event.ShowTrialMainUI, static () => UISys.Mgr.ShowFullWindowAsync<ShiLianZhiDiUI>());
        GameEvent.AddListener(IBattleUI_Event.ShowClimbTowerUI, static () => UISys.Mgr.ShowFullWindowAsync<ClimbTowerUI>());
        GameEvent.AddListener(IBattleUI_Event.ShowWorldBossUI, ShowWorldBoss);
        GameEvent.AddListener(IBattleUI_Event.ShowStarChallengeUI, ShowStarChallenge);
    }

    private static void ShowWorldBoss()
    {
        if (ActivityDataMgr.Instance.IsActivtyOpen(ActivityType.ACTIVITY_TYPE_WORLD_BOSS))
            UISys.Mgr.ShowFullWindowAsync<WorldBossUI>();
        else
            UIManager.ShowTipMsg(Texts.Modes.Closed);
    }

    private static void ShowStarChallenge()
    {
        // Closed is tested before missing data: otherwise a closed mode without data would ask the
        // player to wait.
        if (!ActivityDataMgr.Instance.IsActivtyOpen(StarChallengeDataMgr.Activity))
            UIManager.ShowTipMsg(Texts.Modes.Closed);
        else if (StarChallengeDataMgr.Instance.Data == null)
            UIManager.ShowTipMsg(Texts.Modes.WaitAMoment);
        else
            UISys.Mgr.ShowFullWindowAsync<StarChallengeUI>();
    }
}
