/*
 * Carries a rule out during a skill's play along one of three paths that OnStart chooses by event
 * type. A self-trigger fires once or in a loop checked each frame, a selection of random enemies
 * repeats by timer or in rounds, and any other type fires once at the start. The paths end in
 * m_comm.Trigger and share the counters, times and two timers. OnInit resets the counters and
 * times for each run, and OnStop destroys the timers.
 */
namespace Holm.Battle;

/// <summary>Carries a rule out while its skill plays: once, or over and over at intervals that go with the caster's cooldowns.</summary>
public sealed class SkillRuleEventHandle : SkillTemplateHandle<SkillElemRuleEvent>
{
    /// <summary>
    /// A configured minimum of -1 switches the lower limit in GetInterval off.
    /// </summary>
    private const int NoMinimum = -1;

    private SkillRuleEventHandleComm m_comm = new();
    private readonly Action m_startLoopSelfTrigger;
    private readonly Action m_selfTrigger;
    private readonly Action m_randomSelectEnemy;
    private readonly Action m_randomSelectEnemyByDouble;
    private FTimer? m_timer;
    /// <summary>
    /// Has two uses: the single delay before a self-trigger loop, and the frame loop of a
    /// DoubleLayer selection.
    /// </summary>
    private FTimer? m_delayTimer;

    // How often the rule was carried out: in this round, and altogether.
    private int m_triggerCount;
    private int m_triggerMaxCount;
    /// <summary>
    /// The pause in force for selections, which is also handed to m_comm.Trigger.
    /// </summary>
    private FP m_cdTime;
    private FP m_currInternalTime;
    /// <summary>
    /// When the current pause began.
    /// </summary>
    private FP m_startTimerTime;

    public SkillRuleEventHandle(SkillElemRuleEvent elemData)
        : base(elemData)
    {
        (m_startLoopSelfTrigger, m_selfTrigger) = (StartLoopSelfTrigger, SelfTrigger);
        (m_randomSelectEnemy, m_randomSelectEnemyByDouble) = (RandomSelectEnemy, RandomSelectEnemyByDouble);
    }

    private SkillRuleEventSelfTrigger Self => m_elemData.m_selfTriggerEvent;
    private SkillRuleEventSelectRandomEnemy Selection => m_elemData.m_selectRandomEnemy;

    protected override void OnInit()
    {
        m_triggerCount = m_triggerMaxCount = 0;
        m_cdTime = FP.Zero;
        m_currInternalTime = FP.Zero;
        m_startTimerTime = FP.Zero;
        m_comm = m_comm.ForNewRun(Context, m_skillId);
    }

    protected override void OnStart(SkillPlayData playData, SkillTriggleEvent eventType)
    {
        if (m_elemData.m_eventType == SkillRuleEventType.RuleSelfTrigger)
            StartSelfTrigger();
        else if (m_elemData.m_eventType == SkillRuleEventType.RuleSelectRandomEnemy)
            StartSelection();
        else
            m_comm.Trigger(CasterActor, playData, m_elemData, FP.Zero);
    }

    protected override void OnStop()
    {
        Context.timerMgr.DestroyTimer(ref m_timer);
        Context.timerMgr.DestroyTimer(ref m_delayTimer);
    }

    private void StartSelfTrigger()
    {
        // Anything but a loop fires once, right here; a loop with a delay of FP.EN4 or less starts
        // without a timer.
        if (Self.m_loopType != SkillSelfTriggerLoopType.Loop)
            TriggerEvent();
        else if (Self.m_delayStartTime > FP.EN4)
            m_delayTimer = Context.timerMgr.CreateOnceTimer("DelayRuleTimer", Self.m_delayStartTime, m_startLoopSelfTrigger);
        else
            StartLoopSelfTrigger();
    }

    private void StartSelection()
    {
        if (Selection.m_loopType == SkillElemRuleLoopType.DoubleLayer)
        {
            Context.timerMgr.CreateLoopFrameTimer(ref m_delayTimer, "RuleSelectRandomEnemyByDouble", m_randomSelectEnemyByDouble);
            return;
        }
        // The interval is worked out once, so a change of cooldown during the play doesn't reach
        // this timer. The first selection comes at once, the second after one full interval.
        m_cdTime = GetOuterTime();
        RandomSelectEnemy();
        Context.timerMgr.CreateLoopTimer(ref m_timer, "RuleSelectRandomEnemy", m_cdTime, m_randomSelectEnemy);
    }

    private void TriggerEvent()
    {
        if (CasterActor.IsDied)
            return;
        m_comm.Trigger(CasterActor, m_playData, m_elemData, FP.Zero);
        // A negative m_tickCount means no limit, and then the counter isn't even raised. With 3,
        // the third trigger stops the timers.
        if (Self.m_tickCount >= 0 && ++m_triggerCount >= Self.m_tickCount)
            OnStop();
    }

    private void StartLoopSelfTrigger()
    {
        if (Self.m_runWhenTrigger)
            TriggerEvent();
        m_currInternalTime = GetSelfTime();
        // If the trigger above has already used up the count, its OnStop came before m_timer
        // existed. Without this test the loop would start all the same, for instance with
        // m_tickCount at 1.
        if (Self.m_tickCount >= 0 && m_triggerCount >= Self.m_tickCount)
            return;
        m_startTimerTime = Context.time;
        // Ticks each frame and compares times in SelfTrigger, because the interval may differ from
        // one trigger to the next.
        Context.timerMgr.CreateLoopFrameTimer(ref m_timer, "RuleTimerTick", m_selfTrigger);
    }

    private void SelfTrigger()
    {
        if (Context.time - m_startTimerTime < m_currInternalTime)
            return;
        TriggerEvent();
        m_startTimerTime = Context.time;
        // Worked out anew after each trigger, so a changed cooldown takes effect from the next
        // interval.
        m_currInternalTime = GetSelfTime();
    }

    private void RandomSelectEnemy()
    {
        if (CasterActor.IsDied)
            return;
        // In a DoubleLayer selection the limit holds for one round, otherwise for the whole play.
        var limit =
            Selection.m_loopType == SkillElemRuleLoopType.DoubleLayer ? Selection.m_innerLayerCallCnt : Selection.m_outerLayerCallCnt;
        // Zero or less means no limit. With a limit of 3, three selections are made and the fourth
        // tick only destroys the timer.
        if (limit > 0 && m_triggerCount >= limit)
        {
            Context.timerMgr.DestroyTimer(ref m_timer);
            return;
        }
        m_triggerCount++;
        // Goes on counting across rounds, while m_triggerCount starts again at 0 after each pause.
        m_triggerMaxCount++;
        m_comm.Trigger(CasterActor, m_playData, m_elemData, m_cdTime);
    }

    /// <summary>Rounds of selections, with a longer pause after each.</summary>
    private void RandomSelectEnemyByDouble()
    {
        if (CasterActor.IsDied)
            return;
        var (inner, outer) = (Selection.m_innerLayerCallCnt, Selection.m_outerLayerCallCnt);
        // With 3 selections a round and 2 rounds, the loop ends once 6 have been made; an outer
        // count of zero or less lets it run until OnStop.
        if (outer > 0 && m_triggerMaxCount >= inner * outer)
        {
            Context.timerMgr.DestroyTimer(ref m_delayTimer);
            return;
        }
        // With 3 selections a round, an inner time of 1 and an outer time of 5, selections come at
        // about t, t+1, t+2 and then t+7. The long pause replaces the short one and isn't added to
        // it.
        var isPause = m_triggerCount >= inner;
        m_cdTime = isPause ? GetOuterTime() : Selection.m_innerLayerDurTime;
        if (Context.time - m_startTimerTime < m_cdTime)
            return;
        // Reset only once the long pause is over and before RandomSelectEnemy, whose own limit
        // would otherwise refuse the first selection of the new round.
        if (isPause)
            m_triggerCount = 0;
        RandomSelectEnemy();
        m_startTimerTime = Context.time;
    }

    private FP GetOuterTime() => GetInterval(Selection.m_outerLayerDurTime, Selection.m_outerLayerMinDurTime);

    private FP GetSelfTime() => GetInterval(Self.m_intervalTime, Self.m_miniIntervalTime);

    private FP GetInterval(FP time, FP minimum)
    {
        var ratio = ActorAttrHelper.GetFinalAttr(CasterActor, ActorAttrDataType.SkillCD, m_skillId, m_elemData.m_subSkillID);
        // The cooldown attribute works as a ratio: a time of 10 with -0.2 gives 8. A minimum of 9
        // raises that to 9, and a minimum of -1 leaves it at 8.
        var interval = time * (FP.One + ratio);
        return minimum == NoMinimum ? interval : TSMath.Max(interval, minimum);
    }
}
