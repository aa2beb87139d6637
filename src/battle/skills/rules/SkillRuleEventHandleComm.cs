/*
 * Executes the rule elements of a skill: Trigger picks a handler by event type, and the handlers
 * search targets, draw ground points or pass a self trigger on to the caster's SkillRepeatMgr.
 * Callers first obtain an executor from ForNewRun, may then set the event position and an actor to
 * leave out, and call Trigger last. Targets and ground points can be spread over time by two loop
 * timers, whose callbacks take no arguments and so read the caster, rule and progress from fields.
 * A later trigger overwrites those fields even while a timer runs.
 */
namespace Holm.Battle;

/// <summary>
/// Carries a rule out: chooses targets or points on the ground, and tells the caster's other elements of them. What it spreads over time goes on by
/// itself, even when the element has ended.
/// </summary>
public sealed class SkillRuleEventHandleComm
{
    // How far from the middle of the field the ground around a point is hit.
    private static readonly FP s_maxX = FP.Half + 3;

    /// <summary>
    /// Filled by SettrigleRuleEventIgnoreActor and emptied by SearchTarget, so an entry counts for
    /// one search.
    /// </summary>
    private readonly List<ActorEntity> m_listIgnoreList = [];
    /// <summary>
    /// Scratch result of the latest search. TriggerShootEvent searches into it again, which is why
    /// targets waiting for their turn are copied to m_listTarget.
    /// </summary>
    private readonly List<ActorEntity> m_found = [];
    /// <summary>
    /// Both delegates are made once in the constructor, so starting a timer allocates no new one.
    /// </summary>
    private readonly Action m_triggerShootEvent;
    private readonly Action m_hitGround;
    private BattleContext m_context = null!;
    private uint m_skillId;
    private SkillBaseConfg? m_skillBaseConfg;
    private TSVector m_trigleRuleEventPos;
    /// <summary>
    /// Unlike the ignore list, this outlives the search and is copied into each shot record.
    /// </summary>
    private ActorEntity? m_ignoredActor;

    // Self triggers.
    private FP m_lastTriggerTime;
    /// <summary>
    /// Attempts that passed the random roll since the last self trigger, including those the
    /// cooldown then held back.
    /// </summary>
    private int m_counterTriggerCnt;

    // Targets that are shot one after another.
    private readonly List<ActorEntity> m_listTarget = [];
    private FTimer? m_shootTimer;
    private ActorEntity m_caster = null!;
    private SkillElemRuleEvent m_selection = null!;

    // Points on the ground that are hit one after another.
    private FTimer? m_groundTimer;
    private SkillElemRuleEvent m_ground = null!;
    private ActorEntity m_groundCaster = null!;
    private TSVector m_groundCenter;
    private int m_groundIndex;

    public SkillRuleEventHandleComm() => (m_triggerShootEvent, m_hitGround) = (TriggerShootEvent, HitGroundInTurn);

    private bool IgnoresAttr => m_skillBaseConfg is { NotAffectByAttr: 1 };

    /// <summary>The executor for a new run: this one, unless it is still spreading for the run before, which it is left to finish.</summary>
    public SkillRuleEventHandleComm ForNewRun(BattleContext context, uint skillId)
    {
        // Either timer still needs this object's fields, so a busy executor is left alone and the
        // caller has to go on with the returned one.
        var executor = FTimer.IsNull(m_shootTimer) && FTimer.IsNull(m_groundTimer) ? this : new SkillRuleEventHandleComm();
        executor.Init(context, skillId);
        return executor;
    }

    private void Init(BattleContext context, uint skillId)
    {
        (m_context, m_skillId) = (context, skillId);
        // May be null. The property patterns then fail: silence does not stop the skill, and
        // attributes count.
        m_skillBaseConfg = SkillConfigMgr.Instance.GetSkillBaseConfig(skillId);
        m_counterTriggerCnt = 0;
        // Zero acts like a trigger at time 0: with a cooldown of 5, a self trigger is held back
        // until the context's time reaches 5.
        m_lastTriggerTime = FP.Zero;
    }

    /// <summary>Where the event happened that set the rule off.</summary>
    public void SettrigleRuleEventPos(TSVector pos) => m_trigleRuleEventPos = pos;

    /// <summary>Whom the next search leaves out, unless there is nobody else.</summary>
    public void SettrigleRuleEventIgnoreActor(ActorEntity actor)
    {
        // Several calls before a search add up here, while m_ignoredActor keeps just the last
        // actor.
        m_listIgnoreList.Add(actor);
        m_ignoredActor = actor;
    }

    /// <summary>
    /// Without shot data or a killed target, TargetPos and HitPos both come down to the caster's
    /// position.
    /// </summary>
    public bool Trigger(ActorEntity caster, SkillPlayData? playData, SkillElemRuleEvent elemData, FP cdTime) =>
        Trigger(caster, playData, elemData, cdTime, GetcenterPos(caster, elemData, null, null));

    /// <summary>False when nothing came of it.</summary>
    public bool Trigger(ActorEntity caster, SkillPlayData? playData, SkillElemRuleEvent elemData, FP cdTime, TSVector centerPos)
    {
        if (m_skillBaseConfg is { CanBeSilence: 1 } && caster.BuffMgr.StateMgr.IsBuffState(BuffStateID.BUFF_STATE_SILENCE))
            return false;
        // Only the two selecting events report failure. The others end in true even if the target
        // is dead, no ground point is found or the roll fails.
        switch (elemData.m_eventType)
        {
            case SkillRuleEventType.RuleLockTargetHitEvent:
                TriggerHitLockTarget(caster, playData, elemData);
                break;
            case SkillRuleEventType.RuleHitGroundEvnet:
                TriggerHitGroundEvent(caster, playData, elemData);
                break;
            case SkillRuleEventType.RuleSelectRandomEnemy:
                if (!TriggerSelectEnemy(caster, elemData, centerPos))
                    return false;
                // Reached only after a successful selection, so a search that finds nobody leaves
                // the cooldown as it was.
                if (elemData.m_triggerType == SkillElemTriggerType.TriggerTypeRange)
                    caster.SkillCaster!.RestartCD(m_skillId, cdTime);
                break;
            case SkillRuleEventType.RuleSelfTrigger:
                TriggerSelfEvent(caster, elemData);
                break;
            case SkillRuleEventType.SelectEnemyTrigger:
                if (!TriggerSelectEnemy(caster, elemData, centerPos))
                    return false;
                break;
            default:
                return false;
        }
        // The early returns above skip this, so a failed trigger keeps the kills counted so far.
        if (playData != null)
            playData.m_killNum = 0;
        return true;
    }

    /// <summary>Around what a rule searches.</summary>
    public static TSVector GetcenterPos(
        ActorEntity caster,
        SkillElemRuleEvent elemData,
        SkillTriggleShootData? shootData,
        ActorEntity? killTarget
    )
    {
        var search = elemData.m_selectRandomEnemy.m_searchTargetParam;
        // The order of cases sets the preference when both sources are given: TargetPos takes the
        // killed target before the bullet's hit position, HitPos the other way round. BulletPos,
        // CasterActor and missing data end at the caster.
        switch (search.m_centerPosType)
        {
            case SkillSearchTargetCenterType.TargetPos when killTarget != null:
                return killTarget.Position;
            case SkillSearchTargetCenterType.TargetPos or SkillSearchTargetCenterType.HitPos when shootData != null:
                return shootData.m_bulletHitPos;
            case SkillSearchTargetCenterType.HitPos when killTarget != null:
                return killTarget.Position;
            case SkillSearchTargetCenterType.DefinePos:
                return search.m_defineCenterPos;
            default:
                return caster.Position;
        }
    }

    private static SkillRepeatMgr Repeat(ActorEntity caster) => caster.SkillCaster!.RepeatTriggerMgr;

    private void TriggerHitLockTarget(ActorEntity caster, SkillPlayData? playData, SkillElemRuleEvent elemData)
    {
        var target = playData?.m_targetActor;
        if (ActorEntityHelper.IsDied(target))
            return;
        Shoot(caster, target, elemData.m_triggerShootEvent.m_shootId);
    }

    private void TriggerHitGroundEvent(ActorEntity caster, SkillPlayData? playData, SkillElemRuleEvent elemData)
    {
        var rule = elemData.m_triggerHitScene;
        if (!FindGround(caster, playData, rule, out var center))
            return;
        // Kept in fields because HitGroundInTurn runs from a timer. The index restarts, so a timer
        // still running serves the new points in full.
        m_groundCaster = caster;
        m_ground = elemData;
        m_groundCenter = center;
        m_groundIndex = 0;
        // Without a radius every point would be the centre, so one hit is sent and count and
        // interval play no part. A defined area has its own bounds and ignores m_range.
        if (rule.m_type != SkillElemRulePositionType.DefineArea && rule.m_range <= FP.Zero)
        {
            Repeat(caster).TriggerHitSceneEvent(m_skillId, rule.m_shootId, m_groundCenter);
        }
        else if (rule.m_triggerInterval > FP.Zero)
        {
            // The timer is created before the first hit, so that with a count of 1 that hit can
            // destroy it again. With a count of 3, one point is hit at once and the timer brings
            // two more. A timer already running keeps its old interval.
            if (FTimer.IsNull(m_groundTimer))
                m_context.timerMgr.CreateLoopTimer(ref m_groundTimer, "Bullet", rule.m_triggerInterval, m_hitGround);
            HitGroundInTurn();
        }
        else
        {
            for (var i = 0; i < rule.m_triggerCount; i++)
                HitGround();
        }
    }

    private bool FindGround(ActorEntity caster, SkillPlayData? playData, SkillRuleEventTriggerHitScene rule, out TSVector center)
    {
        center = TSVector.zero;
        switch (rule.m_type)
        {
            case SkillElemRulePositionType.FromCaster:
                // The offset is in the caster's local space, so it turns with the caster.
                center = caster.transform.TransformPoint(rule.m_posOffset);
                break;
            case SkillElemRulePositionType.FromTarget:
                center = m_trigleRuleEventPos;
                break;
            case SkillElemRulePositionType.FromLockTargetPos:
                if (playData == null || !playData.TryGetFireTargetPos(out center))
                    return false;
                break;
            case SkillElemRulePositionType.FromShootPoint:
                if (!caster.SkillCaster!.TryGetShootPoint(out center))
                    return false;
                break;
            case SkillElemRulePositionType.DefineArea:
                // The centre stays zero, since HitGround draws points from the area itself and
                // does not read it.
                return true;
            default:
                return false;
        }
        center.y = MoveUtil.GroundHeight;
        return true;
    }

    private void HitGroundInTurn()
    {
        // Counted before the comparison below, so the timer goes in the same call as the last hit.
        // A missing caster also ends the run, without a hit.
        m_groundIndex++;
        if (m_groundCaster != null)
            HitGround();
        if (m_groundCaster == null || m_groundIndex >= m_ground.m_triggerHitScene.m_triggerCount)
            m_context.timerMgr.DestroyTimer(ref m_groundTimer);
    }

    private void HitGround()
    {
        var rule = m_ground.m_triggerHitScene;
        TSVector point;
        if (rule.m_type == SkillElemRulePositionType.DefineArea)
        {
            // x is drawn before z; swapping the draws would give other points from the same random
            // sequence.
            var x = m_context.random.Next(rule.m_minDefineArea.x, rule.m_maxDefineArea.x);
            point = new TSVector(x, 0, m_context.random.Next(rule.m_minDefineArea.z, rule.m_maxDefineArea.z));
        }
        else
        {
            var offset = m_context.random.RandomInsideCircle(rule.m_range);
            point = m_groundCenter + new TSVector(offset.x, 0, offset.y);
            // Only x is limited, to 3.5 either side: a point at 4.2 is pulled back to 3.5. Points
            // of a defined area are not clamped.
            point.x = TSMath.Clamp(point.x, -s_maxX, s_maxX);
        }
        Repeat(m_groundCaster).TriggerHitSceneEvent(m_skillId, rule.m_shootId, point);
    }

    private bool TriggerSelectEnemy(ActorEntity caster, SkillElemRuleEvent elemData, TSVector centerPos)
    {
        if (caster.IsDied)
            return false;
        var rule = elemData.m_selectRandomEnemy;
        (m_caster, m_selection) = (caster, elemData);
        // SearchTarget and Find read m_caster and m_selection, so both must be set by now.
        SearchTarget(centerPos);
        // Decided before the random roll thins the list. If three are found and none passes, this
        // still counts as in turn and returns true, whereas a single target that fails the roll
        // returns false.
        var isInTurn = rule.m_shootDurTime > FP.Zero && m_found.Count > 1;
        CalRandom(m_found, rule.m_randomRate);
        if (isInTurn)
        {
            // Targets still waiting from an earlier trigger are dropped; a timer already running
            // goes on with the new ones.
            m_listTarget.Clear();
            m_listTarget.AddRange(m_found);
            TriggerShootEvent();
            // The first target was shot just above, so a timer is needed only if others remain.
            if (m_listTarget.Count > 0 && FTimer.IsNull(m_shootTimer))
                m_context.timerMgr.CreateLoopTimer(
                    ref m_shootTimer,
                    "SkillRuleEventHandleComm.TriggerShootEvent",
                    rule.m_shootDurTime,
                    m_triggerShootEvent
                );
            return true;
        }
        if (m_found.Count == 0)
            return false;
        // All targets go out together in one record.
        var data = TakeShootData();
        data.Set(m_found, rule.m_shootId, caster.Position, null);
        Send(caster, data);
        return true;
    }

    private void SearchTarget(TSVector centerPos)
    {
        var rule = m_selection.m_selectRandomEnemy;
        var bonus =
            IgnoresAttr || m_caster.SkillAttr == null
                ? FP.Zero
                : m_caster.SkillAttr.GetImpactSkillAttr(ActorAttrDataType.RuleEventShootTimes, m_skillId, m_selection.m_subSkillID);
        m_found.Clear();
        // The attribute bonus raises the number of targets: 3 with a bonus of 1 asks for 4.
        Find(centerPos, (rule.m_shootCnt + bonus).AsInt, false);
        // With nobody else in reach, the first ignored actor is taken after all.
        if (m_found.Count == 0 && m_listIgnoreList.Count > 0)
            m_found.Add(m_listIgnoreList[0]);
        m_listIgnoreList.Clear();
    }

    /// <summary>
    /// Adds to m_found, which both callers clear beforehand.
    /// </summary>
    private void Find(TSVector centerPos, int count, bool ignoreDis) =>
        m_context.actorMgr.FindTargetHelper.FindTargetBySeleEnemyParam(
            m_caster,
            centerPos,
            m_selection.m_selectRandomEnemy.m_searchTargetParam,
            m_skillId,
            m_selection.m_subSkillID,
            IgnoresAttr,
            count,
            m_listIgnoreList,
            m_found,
            forSkillTarget: true,
            ignoreDis
        );

    private void CalRandom(List<ActorEntity> list, FP triggerRatio)
    {
        // A certain rate draws no random numbers at all.
        if (triggerRatio >= FP.One)
            return;
        // Each target has its own roll. The index moves on only when one is kept, because removal
        // shifts the next into its place: at 0.3, rolls of 0.2, 0.7 and 0.3 keep the first and
        // third.
        for (var i = 0; i < list.Count; )
        {
            if (m_context.random.Next(FP.Zero, FP.One) <= triggerRatio)
                i++;
            else
                list.RemoveAt(i);
        }
    }

    /// <summary>Shoots the next target, or another one if that has died.</summary>
    private void TriggerShootEvent()
    {
        if (m_caster == null)
            m_listTarget.Clear();
        else if (m_listTarget.Count > 0)
        {
            var target = m_listTarget[0];
            m_listTarget.RemoveAt(0);
            if (target.IsDied)
            {
                // Looks for one replacement around the caster's present position, ignoring
                // distance. It may be a target already shot or still waiting; if there is none,
                // this turn passes without a shot.
                m_found.Clear();
                Find(m_caster.Position, 1, true);
                if (m_found.Count > 0)
                    target = m_found[0];
            }
            if (!target.IsDied)
                Shoot(m_caster, target, m_selection.m_selectRandomEnemy.m_shootId);
        }
        if (m_listTarget.Count == 0)
            m_context.timerMgr.DestroyTimer(ref m_shootTimer);
    }

    private void TriggerSelfEvent(ActorEntity caster, SkillElemRuleEvent elemData)
    {
        var rule = elemData.m_selfTriggerEvent;
        if (rule.m_randomRate < FP.One && m_context.random.Next01() > rule.m_randomRate)
            return;
        // With a needed count of 2, the third attempt that passes the roll gets through.
        if (++m_counterTriggerCnt <= rule.m_counterNeedTriggerCnt)
            return;
        // Returning here keeps the count, so the next attempt that passes the roll after the
        // cooldown fires. A cooldown of FP.EN3 or less counts as none.
        if (rule.m_coolTime > FP.EN3 && m_lastTriggerTime + rule.m_coolTime > m_context.time)
            return;
        // Noted before the event is sent, so a reaction that sets this rule off again meets the
        // new time and count.
        m_lastTriggerTime = m_context.time;
        m_counterTriggerCnt = 0;
        Repeat(caster).TriggerSelfEvent(m_skillId, rule.m_triggerSelfId);
    }

    private void Shoot(ActorEntity caster, ActorEntity target, int shootId)
    {
        var data = TakeShootData();
        // The direction is not normalized; its length is the distance to the target.
        data.Set(target, shootId, target.Position - caster.Position, null);
        Send(caster, data);
    }

    /// <summary>A record of its own: a reaction may set the rule off again.</summary>
    private SkillTriggleShootData TakeShootData()
    {
        var data = SkillTriggleShootData.Take(0);
        (data.m_trigleRuleEventPos, data.m_TrigleRuleEventIgnoreEntity) = (m_trigleRuleEventPos, m_ignoredActor);
        return data;
    }

    private void Send(ActorEntity caster, SkillTriggleShootData data)
    {
        Repeat(caster).TriggerShootEvent(m_skillId, data, firstHitTarget: true);
        // The record returns to the pool as soon as the call is over, so receivers must not hold
        // on to it.
        FDataPool<SkillTriggleShootData>.Instance.Free(data);
    }
}
