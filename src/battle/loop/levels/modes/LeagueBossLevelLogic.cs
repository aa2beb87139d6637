/*
 * Runs a boss fight that is lost when the clock runs out, and gives each player starting gold, a
 * build and a configured number of random build events once its actors stand.
 */
namespace Holm.Battle;

/// <summary>A guild's boss: whoever doesn't kill it in time has lost.</summary>
public sealed class LeagueBossLevelLogic(BattleContext context) : BossLevelLogic(context, BattleLevelLogicType.LeagueBossType)
{
    protected override bool IsTimeOutWon => false;

    protected override bool OnInit()
    {
        // Still a plain duration here; the base class adds the battle time to it when the waves
        // begin, so it has to be set before then.
        m_bossFightTime = JiaZuBossConfigMgr.Instance.GetFuncParamValue(LeagueBossFuncID.LEAGUE_BOSS_FUNC_PARAM_MAX_FIGHT_TIME);
        return base.OnInit();
    }

    protected override void OnPlayerReady(BattlePlayer player)
    {
        player.AddGold((int)GetLeagueBossData().InitMoney, true);
        player.m_randomBuildCtrl.SelectBuild(GetLeagueBossData().BuildID, false);
        base.OnPlayerReady(player);
        var library = (uint)JiaZuBossConfigMgr.Instance.GetFuncParamValue(LeagueBossFuncID.LEAGUE_BOSS_FUNC_PARAM_RANDOM_SKILL_LIB_ID);
        var count = JiaZuBossConfigMgr.Instance.GetFuncParamValue(LeagueBossFuncID.LEAGUE_BOSS_FUNC_PARAM_RANDOM_SKILL_LEARN_CNT);
        for (var i = 0; i < count; i++)
            player.TriggerRandomOtherBuildEvent(library);
    }
}
