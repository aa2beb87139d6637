/*
 * Decides tasks that depend on time. Three of them run on a one-second timer and keep a count or a
 * window of past seconds; the quick kill compares the times of actor events instead. OnCreate sets
 * up the timer or listeners, and OnDestroy takes them down. Only what is kept in m_taskData
 * outlasts the task object.
 */
namespace Holm.Battle;

/// <summary>More kills than a number within some seconds.</summary>
public sealed class BattleTaskLimitKillFunc : BattleTaskBaseFunc
{
    private int[] m_killNumSecond = [];
    private int m_curTime;
    private int m_lastKillSum;
    private FTimer? m_fTimer;

    protected override void OnCreate()
    {
        // At least one slot, so that the index m_curTime is valid even for a parameter of 0.
        m_killNumSecond = new int[Math.Max(Param(0), 1)];
        // Continues from the stored total, so that earlier kills don't all fall into the first
        // second.
        m_lastKillSum = m_taskData.param1;
        StartSecondTimer(ref m_fTimer, OnSecond);
    }

    public override void OnDestroy() => Context.timerMgr.DestroyTimer(ref m_fTimer);

    private void OnSecond()
    {
        if (IsFinished || !Context.logic.IsFightStage())
            return;
        var kills = m_ownPlayer.GetKillMonsterNum();
        var sum = kills - m_lastKillSum;
        var last = m_killNumSecond.Length - 1;
        m_lastKillSum = m_taskData.param1 = kills;

        // Every second after the first shifts the window, full or not: early sums miss some seconds.
        var earlier = 0;
        // Moves each count one slot forward and drops the oldest. With three slots, [4, 3, 5] and
        // 2 new kills give [3, 5, 2]: earlier is 8 and the whole sum 10.
        for (var i = 0; i < m_curTime; i++)
            earlier += m_killNumSecond[i] = m_killNumSecond[i + 1];
        m_killNumSecond[m_curTime] = sum;
        m_curTime = Math.Min(m_curTime + 1, last);
        // The number must be exceeded: a parameter of 10 needs eleven kills.
        if (earlier + sum <= Param(1))
            return;
        OnFinish();
        OnDestroy();
    }
}

/// <summary>A monster of some type, killed within some seconds after it came.</summary>
public sealed class BattleTaskQuickKillFunc : BattleTaskBaseFunc
{
    private readonly Dictionary<uint, FP> m_monsterDieTimeDict = [];

    protected override void OnCreate()
    {
        Context.actorMgr.OnActorCreate += OnActorCreate;
        Context.actorMgr.OnActorDieAction += OnActorDie;
    }

    public override void OnDestroy()
    {
        Context.actorMgr.OnActorCreate -= OnActorCreate;
        Context.actorMgr.OnActorDieAction -= OnActorDie;
        m_monsterDieTimeDict.Clear();
    }

    private void OnActorCreate(ActorEntity actor)
    {
        if (IsFinished || !Context.logic.IsFightStage())
            return;
        if (actor is MonsterEntity monster && monster.Cfg.Type == Param(0))
            m_monsterDieTimeDict.TryAdd(actor.ActorID, Context.time);
    }

    private void OnActorDie(ActorEntity actor)
    {
        // Monsters removed by LevelMonsterMgr.DestroyAll die while IsClearingField is set, and
        // don't count.
        if (IsFinished || !Context.logic.IsFightStage() || Context.logic.IsClearingField)
            return;
        // The limit is inclusive: with 5 seconds, a monster that came at 12 counts up to 17. One
        // that came outside the fight was not noted.
        if (!m_monsterDieTimeDict.TryGetValue(actor.ActorID, out var createTime) || Context.time - createTime > Param(1))
            return;
        OnFinish();
        OnDestroy();
    }
}

/// <summary>Little HP for some seconds without a break.</summary>
public sealed class BattleTaskLowHpFunc : BattleTaskBaseFunc
{
    /// <summary>
    /// The answer of the last OnUpdate in the fight; OnSecond relies on it until the next one.
    /// </summary>
    private bool m_mathHp;
    private FTimer? m_fTimer;

    protected override void OnCreate() => StartSecondTimer(ref m_fTimer, OnSecond);

    public override void OnDestroy() => Context.timerMgr.DestroyTimer(ref m_fTimer);

    public override void OnUpdate(uint param1, uint param2)
    {
        if (IsFinished || !Context.logic.IsFightStage())
            return;
        // The parameter is in ten-thousandths: 3000 asks for less than 0.3, and exactly 0.3 is not
        // enough.
        m_mathHp = m_ownPlayer.HpPercent < Param(0) * FP.EN4;
        if (!m_mathHp)
            m_taskData.param1 = 0;
    }

    private void OnSecond()
    {
        if (m_mathHp && ++m_taskData.param1 >= Param(1))
            OnFinish();
    }
}

/// <summary>Many hits on the wall within some seconds.</summary>
public sealed class BattleTaskTypeInjuredMoreFunc : BattleTaskBaseFunc
{
    // The seconds in which the wall was hit.
    private readonly Queue<int> m_killTimeQueue = new();
    /// <summary>
    /// Counts fight seconds; the clock stands still in other stages.
    /// </summary>
    private int m_currentTime;
    private WallEntity? m_wallEntity;
    private FTimer? m_fTimer;

    protected override void OnCreate() => StartSecondTimer(ref m_fTimer, OnSecond);

    public override void OnDestroy()
    {
        Context.timerMgr.DestroyTimer(ref m_fTimer);
        if (m_wallEntity != null)
            m_wallEntity.Event.RemoveEventListener(ActorEntityEventType.SkillImpacted, OnSkillImpact);
        m_wallEntity = null;
    }

    private void OnSecond()
    {
        // Looks for the wall each second until there is one; hits before that are not heard.
        if (m_wallEntity == null && Context.actorMgr.GetWallEntity() is WallEntity { IsDestroyed: false } wall)
        {
            m_wallEntity = wall;
            wall.Event.AddEventListener(ActorEntityEventType.SkillImpacted, OnSkillImpact, this);
        }
        if (m_wallEntity == null || !Context.logic.IsFightStage())
            return;
        // With 3 seconds and second 7 just over, oldest is 5: hits from 5, 6 and 7 stay, and new
        // ones are filed under 8.
        var oldest = m_currentTime++ - Param(0) + 1;
        while (m_killTimeQueue.TryPeek(out var second) && second < oldest)
            m_killTimeQueue.Dequeue();
        CheckRequirement();
    }

    private void OnSkillImpact(ActorEntity caster, DamageInfo damage, SkillImpactData impactData, SkillImpactSource source)
    {
        m_killTimeQueue.Enqueue(m_currentTime);
        CheckRequirement();
    }

    private void CheckRequirement()
    {
        if (m_killTimeQueue.Count < Param(1))
            return;
        // Listener and timer go first, so that a hit during the reward doesn't lead here again.
        OnDestroy();
        OnFinish();
    }
}
