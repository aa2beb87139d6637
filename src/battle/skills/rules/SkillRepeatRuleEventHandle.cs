/*
 * Reacts to repeat events by carrying out the element's rule through SkillRuleEventHandleComm.
 * Callbacks that know a place first store it in the shared m_comm, then call Trigger, which limits
 * nesting with m_depth. RuleHitRandomTriggerHit takes another path: after a chance roll, HitAgain
 * fills a pooled shot record, and TriggerEvent raises it as a new shot event, at once or from a
 * timer, then frees it. OnInit has to run before the callbacks, as it prepares m_comm and the
 * interval, and OnDestroy cancels the hits still waiting.
 */
namespace Holm.Battle;

/// <summary>Carries a rule out when something happens. One kind hits the same targets again, by chance and perhaps later.</summary>
public sealed class SkillRepeatRuleEventHandle(SkillElemRuleEvent elemData) : SkillTemplateRepeatHandle<SkillElemRuleEvent>(elemData)
{
    /// <summary>
    /// Eight triggers may be nested in one another; a ninth is refused.
    /// </summary>
    private const int DeepestChain = 8;

    /// <summary>
    /// Not readonly, because OnInit replaces it with whatever ForNewRun returns for the run.
    /// </summary>
    private SkillRuleEventHandleComm m_comm = new();
    private readonly List<FTimer?> m_delayTimerList = [];
    private int m_depth;
    /// <summary>
    /// Time of the last successful trigger by a shot; only OnShootTarget moves it on.
    /// </summary>
    private FP m_triggleTime;

    private SkillRuleEventHitRandomTriggerHit Again => m_elemData.m_hitRandomTriggerHit;
    /// <summary>
    /// With an interval of 2 and a success at time 10, the next shot target can trigger from time
    /// 12.
    /// </summary>
    private bool CanTriggle => Context.time >= m_triggleTime + m_elemData.m_triggleInterval;

    /// <summary>A hit that repeats itself would never end.</summary>
    public override string? CheckElementConfig()
    {
        var trigger = GetRepeatTriggleParam();
        // The repeated hit is raised as a shot event with Again.m_shootId; a trigger waiting for
        // that same id would hear its own hit and start over.
        var setsItselfOff =
            m_elemData.m_eventType == SkillRuleEventType.RuleHitRandomTriggerHit
            && trigger.m_eventType is SkillRepeatTriggleEvent.ShootEvent or SkillRepeatTriggleEvent.KillTarget
            && trigger.m_shootId == Again.m_shootId;
        // Returns null when there is nothing to object to; other trigger types don't react to the
        // event and so can't form the loop.
        return setsItselfOff && GetTriggerType() == SkillElemTriggerType.TriggerTypeRepeat
            ? $"TriggerShootId is same as generate shootId, SKillID[{m_skillId}]"
            : null;
    }

    public override void OnShootTarget(ActorEntity caster, SkillTriggleShootData shootData, int triggleCount)
    {
        if (caster.IsDied)
            return;
        if (m_elemData.m_eventType == SkillRuleEventType.RuleHitRandomTriggerHit)
        {
            // One roll decides for the whole shot: either all its targets are hit again or none.
            if (IsLucky())
                HitAgain(caster, shootData);
            return;
        }
        if (
            m_elemData.m_eventType
            is not (SkillRuleEventType.RuleHitGroundEvnet or SkillRuleEventType.RuleSelectRandomEnemy or SkillRuleEventType.RuleSelfTrigger)
        )
            return;
        var count = CountTargets(shootData, triggleCount);
        // The interval is tested again before each target. If it is above zero, the first success
        // ends the loop; at zero, each counted target may trigger.
        for (var i = 0; i < count && CanTriggle; i++)
        {
            var target = shootData.m_listTarget[i].m_target;
            if (target == null)
                continue;
            // The selection is told to ignore the actor that was just hit.
            if (m_elemData.m_eventType == SkillRuleEventType.RuleSelectRandomEnemy)
                m_comm.SettrigleRuleEventIgnoreActor(target);
            m_comm.SettrigleRuleEventPos(target.DmPoint.GetDummyPosition(m_elemData.m_shootPoint));
            // Only a success starts the interval, so after a refusal the next target may still
            // try.
            if (Trigger(caster, SkillRuleEventHandleComm.GetcenterPos(caster, m_elemData, shootData, null)))
                m_triggleTime = Context.time;
        }
    }

    /// <summary>
    /// Kills don't pass through CanTriggle and don't move m_triggleTime, so the interval holds back
    /// shots alone.
    /// </summary>
    public override void OnKillTarget(ActorEntity caster, ActorEntity target)
    {
        if (caster.IsDied)
            return;
        if (m_elemData.m_eventType == SkillRuleEventType.RuleHitRandomTriggerHit)
        {
            if (IsLucky())
                HitAgain(caster, target);
        }
        else if (SelectsOrCalls())
        {
            m_comm.SettrigleRuleEventPos(target.DmPoint.GetDummyPosition(SkillCoreDummyPoint.DM_ACTOR_S_BREAST));
            Trigger(caster, SkillRuleEventHandleComm.GetcenterPos(caster, m_elemData, null, target));
        }
    }

    public override void OnHitScene(ActorEntity caster, HitWallTriggerData triggerData)
    {
        if (caster.IsDied || !SelectsOrCalls())
            return;
        // The place has to be stored before Trigger, which reads the rule's position from m_comm
        // and gets none as an argument here.
        m_comm.SettrigleRuleEventPos(triggerData.hitPos);
        Trigger(caster);
    }

    public override void OnPlaySkill(ActorEntity caster, SkillPlayData playData)
    {
        // Passes the play's data along, which Trigger doesn't do, and so calls m_comm directly and
        // outside the depth count.
        if (!caster.IsDied)
            m_comm.Trigger(caster, playData, m_elemData, FP.Zero);
    }

    public override void OnSelfTrigger(ActorEntity caster)
    {
        if (!caster.IsDied)
            Trigger(caster);
    }

    public override void OnTranslateFinish(ActorEntity caster, int transId) => OnSelfTrigger(caster);

    public override void OnHitted(ActorEntity caster) => Trigger(caster);

    public override void TriggerNoneBullet(ActorEntity ownActor) => Trigger(ownActor);

    public override void TriggerHpChange(ActorEntity ownActor) => Trigger(ownActor);

    /// <summary>
    /// There is no IsDied test here; it would turn away an actor that has just been killed.
    /// </summary>
    public override void OnKilled(ActorEntity target) => Trigger(target);

    protected override void OnInit()
    {
        m_comm = m_comm.ForNewRun(Context, m_skillId);
        // The lowest value lets the first shot of a run trigger without waiting for an interval.
        m_triggleTime = FP.MinValue;
    }

    protected override void OnDestroy()
    {
        // DestroyTimer takes its timer by reference, which a plain foreach over the list can't
        // give; the span reaches the list's own slots. The list must not grow or shrink during the
        // loop.
        foreach (ref var timer in System.Runtime.InteropServices.CollectionsMarshal.AsSpan(m_delayTimerList))
            Context.timerMgr.DestroyTimer(ref timer);
        m_delayTimerList.Clear();
    }

    private bool SelectsOrCalls() =>
        m_elemData.m_eventType is SkillRuleEventType.RuleSelectRandomEnemy or SkillRuleEventType.RuleSelfTrigger;

    private void Trigger(ActorEntity caster) => Trigger(caster, null);

    /// <summary>A rule may set itself off, but not for ever.</summary>
    private bool Trigger(ActorEntity caster, TSVector? center)
    {
        // The rule's effects may raise events that lead back into this handle before the outer
        // call has returned; m_depth counts those open calls.
        if (m_depth >= DeepestChain)
            return false;
        m_depth++;
        try
        {
            if (center is { } place)
                return m_comm.Trigger(caster, null, m_elemData, FP.Zero, place);
            // Without a centre the result isn't looked at, and the call counts as a success.
            m_comm.Trigger(caster, null, m_elemData, FP.Zero);
            return true;
        }
        finally
        {
            // In a finally block so that an exception can't leave the count raised; after enough
            // of those the rule would be refused for good.
            m_depth--;
        }
    }

    /// <summary>
    /// With m_random at 0.3, a draw of 0.25 hits again and one of 0.4 doesn't.
    /// </summary>
    private bool IsLucky() => Context.random.Next01() <= Again.m_random;

    private void HitAgain(ActorEntity caster, SkillTriggleShootData shootData)
    {
        var again = SkillTriggleShootData.Take(Again.m_shootId);
        // The targets are copied because the shot's maker uses its record again, perhaps before a
        // delayed hit comes due. Miss, crit and ratios go along unchanged.
        again.m_listTarget.AddRange(shootData.m_listTarget);
        TriggerDelayShootEvent(caster, again);
    }

    private void HitAgain(ActorEntity caster, ActorEntity target)
    {
        var again = SkillTriggleShootData.Take(Again.m_shootId);
        var direction = MoveUtil.GetXZForward(target.Position, caster.Position);
        // If target and caster stand practically on the same spot, the vector has no usable
        // direction, and forward takes its place.
        again.AddTarget(target, false, false, direction.sqrMagnitude > FP.EN5 ? direction : TSVector.forward, FP.One, FP.One, 0, false);
        TriggerDelayShootEvent(caster, again);
    }

    private void TriggerDelayShootEvent(ActorEntity caster, SkillTriggleShootData shootData)
    {
        // A delay this small isn't worth a timer, so the hit is raised within the current call.
        if (Again.m_delayTriggerTime <= FP.EN3)
            TriggerEvent(caster, shootData);
        else
            TriggerLater(caster, shootData);
    }

    private void TriggerLater(ActorEntity caster, SkillTriggleShootData shootData)
    {
        // Timers that are done are dropped before a new one is added, so the list doesn't grow
        // with every delayed hit.
        m_delayTimerList.RemoveAll(FTimer.IsNull);
        m_delayTimerList.Add(
            Context.timerMgr.CreateOnceTimer("delayTriggerShoot", Again.m_delayTriggerTime, () => TriggerEvent(caster, shootData))
        );
    }

    private void TriggerEvent(ActorEntity caster, SkillTriggleShootData shootData)
    {
        caster.SkillCaster!.RepeatTriggerMgr.TriggerShootEvent(m_skillId, shootData, firstHitTarget: false);
        // Freed only after the event has been raised. From here on the pool may hand the record
        // out again, so neither this handle nor a listener may hold on to it.
        FDataPool<SkillTriggleShootData>.Instance.Free(shootData);
    }
}
