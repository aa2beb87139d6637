namespace Holm.Battle;

/// <summary>The player arranges and merges the bag; no monster comes.</summary>
public sealed class BattleMergeBagStageLogic(BattleStageLogicCtrl owner) : BattleStageLogicBase(owner)
{
    private FP m_teamBagMergeReadyTime;
    private FTimer? m_teamMergeTimer;

    public override void OnEnter()
    {
        BLogger.Warning("[BattleProcessLog]MergeBagStage OnEnter!");
        foreach (var player in Players)
            player.OnMergeStageEnter();
        if (IsSkipped())
            EnterFight();
        else
            TeamMergeEnter();
    }

    /// <summary>Against the world's boss merging has a limit; with an empty bag nobody can fight.</summary>
    public override bool OnUpdate()
    {
        if (Logic.LogicType != BattleLevelLogicType.WorldBossType || Logic.GetLastMergeTime() >= 1)
            return true;
        if (CheckWorldBossCanFight())
            EnterFight();
        else
            Logic.BattleFinish(false);
        return true;
    }

    public override void OnEnd() => Context.timerMgr.DestroyTimer(ref m_teamMergeTimer);

    /// <summary>Two players in a room merge against the clock.</summary>
    public void TeamMergeEnter()
    {
        if (Logic.LogicType != BattleLevelLogicType.TeamworkType || !Logic.IsMultiPlayerBattle())
            return;
        var moveTime = ParamConfigMgr.Instance.GetFloatParam(FuncIdDef.MergeBagUImoveTime);
        var total = moveTime + ParamConfigMgr.Instance.GetFloatParam(FuncIdDef.TeamBagMergeReadyTime);
        Context.timerMgr.CreateLoopFrameTimer(ref m_teamMergeTimer, "TeamMergeEnter", () => CountDown(moveTime, total));
    }

    public bool CheckWorldBossCanFight() => Players.Exists(player => player.GetMergeBagData() is { AllInBagItemDatas.Count: > 0 });

    /// <summary>A tower run merges only where it starts; elsewhere the level decides.</summary>
    private bool IsSkipped() =>
        Logic.LogicType == BattleLevelLogicType.TowerType ? !Logic.CheckIsStartStage() : Logic.CheckLevelNoEnterMergeBag();

    private void CountDown(FP moveTime, FP total)
    {
        if (m_teamBagMergeReadyTime >= moveTime)
            Logic.SendVisualEvent(EntityVisualEvent.LEVEL_TEAM_BAGMERGE_TIME, m_teamBagMergeReadyTime.AsInt, canMerged: true);
        if (m_teamBagMergeReadyTime >= total)
            EnterFight();
        m_teamBagMergeReadyTime += Context.deltaTime;
    }

    private void EnterFight() => m_owner.ChangeStage(BattleGamePlayStage.FightStage, true);
}
