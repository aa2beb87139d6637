namespace Holm.Battle;

/// <summary>The world's boss: whoever lasts the whole time has won. Merging has a limit, too.</summary>
public sealed class WorlBossLevelLogic(BattleContext context) : BossLevelLogic(context, BattleLevelLogicType.WorldBossType)
{
    // The battle time at which merging ends.
    private FP m_mergeTime;

    protected override bool IsTimeOutWon => true;

    public override int GetLastMergeTime() => Math.Max((m_mergeTime - m_context.time).AsInt, 0);

    protected override bool OnInit()
    {
        m_bossFightTime = WorldBossConfigMgr.Instance.GetFuncParamValue(WorldBossFuncID.WORLD_BOSS_FUNC_PARAM_MAX_FIGHT_TIME);
        m_mergeTime = WorldBossConfigMgr.Instance.GetFuncParamValue(WorldBossFuncID.WORLD_BOSS_FUNC_MERGE_TIME);
        return base.OnInit();
    }
}
