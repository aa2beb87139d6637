namespace Holm.Battle;

/// <summary>A boss against the clock. What counts is how many of its HP bars go.</summary>
public abstract class BossLevelLogic(BattleContext context, BattleLevelLogicType logicType) : WaveLevelLogic(context, logicType)
{
    private ActorEntity? m_bossEntity;
    private bool m_isBossDie;
    private int m_bossKillCnt;
    private bool m_isStartFight;

    /// <summary>The length of the fight; once the waves have begun, the battle time at which it ends.</summary>
    protected FP m_bossFightTime;

    /// <summary>The outcome when the time is up.</summary>
    protected abstract bool IsTimeOutWon { get; }

    public override FP GetBattleFightTime() => TSMath.Max(m_bossFightTime - m_context.time, FP.Zero);

    public override int GetLeagueBossSchedule()
    {
        if (m_isBossDie)
            return m_bossKillCnt;
        return m_bossEntity == null ? 0 : ((FP)m_bossEntity.ActorData.AttrData.HpCount * (FP.One - m_bossEntity.ActorData.HpPercent)).AsInt;
    }

    public override void OnStartSpawn()
    {
        base.OnStartSpawn();
        m_isStartFight = true;
        m_bossFightTime += m_context.time;
    }

    /// <summary>Time counts before the boss's death.</summary>
    protected override void UpdateFight()
    {
        if (m_isStartFight && m_context.time >= m_bossFightTime)
            BattleFinish(IsTimeOutWon);
        base.UpdateFight();
    }

    protected override bool IsFightWon() => m_isBossDie || base.IsFightWon();

    protected override void OnActorCreate(ActorEntity actor)
    {
        base.OnActorCreate(actor);
        if (ActorEntityHelper.IsMonsterActor(actor) && actor.IsBoss())
            m_bossEntity = actor;
    }

    protected override void OnActorDie(ActorEntity actor)
    {
        base.OnActorDie(actor);
        if (!ActorEntityHelper.IsMonsterActor(actor) || !actor.IsBoss())
            return;
        m_isBossDie = true;
        m_bossKillCnt += actor.ActorData.AttrData.HpCount;
    }
}
