/*
 * Moves the caster on a frame timer, in a straight dash or along an arc. OnStart picks the kind by
 * destination type and fills that kind's fields; the timer then calls the matching update until it
 * ends the move or OnStop does. Both ways lead to StopTranslate, which takes the live timer as the
 * sign that a move is under way. Repeat handles are told of a jump's start and of the end of
 * either kind.
 */
namespace Holm.Battle;

/// <summary>Lets the caster dash or jump.</summary>
public sealed class SkillTranslateHandle : SkillTemplateHandle<SkillElemTranslate>
{
    private readonly Action m_updateForwardTranslate;
    private readonly Action m_updateJumpTranslate;
    private FTimer? m_transTimer;

    // A dash.
    private TSVector m_moveDir;
    private FP m_moveSpeed;

    // A jump.
    private FP m_startTransTime;
    private FP m_totalTime;
    private FP m_upInitSpeed;
    private TSVector m_startPos;
    private TSVector m_targetPos;

    public SkillTranslateHandle(SkillElemTranslate elemData)
        : base(elemData) => (m_updateForwardTranslate, m_updateJumpTranslate) = (UpdateForwardTranslate, UpdateJumpTranslate);

    private SkillTranslateParam Param => m_elemData.m_transParam;
    private bool IsJump => Param.m_destType is SkillMoveDestType.SKILL_JUMP_TO_POS or SkillMoveDestType.SKILL_MOVE_SELF_RANDE;

    /// <summary>
    /// An initial speed of 0 passes if there is acceleration, since the dash picks up speed from
    /// its second step.
    /// </summary>
    public override string? CheckElementConfig() =>
        Param.m_destType == SkillMoveDestType.SKILL_MOVE_DEST_FORWARD && Param.m_initSpeed <= FP.Zero && Param.m_accelSpeed <= FP.Zero
            ? "should set trans speed or accel speed when move forward"
            : null;

    protected override void OnStart(SkillPlayData playData, SkillTriggleEvent eventType)
    {
        // No timer starts without a MoveCmpt, which is why UpdateForwardTranslate may use it
        // unchecked.
        if (CasterActor.MoveCmpt == null)
            return;
        switch (Param.m_destType)
        {
            // Actors look back when they go forward.
            case SkillMoveDestType.SKILL_MOVE_DEST_FORWARD:
                StartDash(CasterActor.Forward * -FP.One, "TranslateForward");
                break;
            case SkillMoveDestType.SKILL_MOVE_DEST_BACKWARD:
                StartDash(CasterActor.Forward, "TranslateBackward");
                break;
            case SkillMoveDestType.SKILL_MOVE_AWAY or SkillMoveDestType.SKILL_MOVE_TO_CASTER:
                StartDash(CasterActor.Forward, "TranslateForward");
                break;
            case SkillMoveDestType.SKILL_JUMP_TO_POS or SkillMoveDestType.SKILL_MOVE_SELF_RANDE:
                StartJump(playData);
                break;
        }
    }

    protected override void OnStop() => StopTranslate();

    private void StartDash(TSVector direction, string timer)
    {
        (m_moveDir, m_moveSpeed) = (direction, Param.m_initSpeed);
        Context.timerMgr.CreateLoopFrameTimer(ref m_transTimer, timer, m_updateForwardTranslate);
    }

    private void StartJump(SkillPlayData playData)
    {
        var target = CasterActor.Position;
        if (Param.m_destType == SkillMoveDestType.SKILL_JUMP_TO_POS && !playData.TryGetDestPosition(out target))
        {
            BLogger.Info("skill[{0}] has no dest position, cancel jump", m_skillId);
            return;
        }
        var (start, stop) = (GetStartTriggleParam(), GetStopTriggleParam());
        // The duration is the difference of two times on the timeline, so both ends must be time
        // events.
        if (start.m_eventType != SkillTriggleEvent.TimeEvent || stop.m_eventType != SkillTriggleEvent.TimeEvent)
            return;
        m_totalTime = stop.m_eventTime - start.m_eventTime;
        // UpdateJumpTranslate divides by this time.
        if (m_totalTime <= FP.EN3)
            return;

        // Chosen so that the height is 0 again at the end. For 1 s and gravity 10 it is 5: halfway
        // the height is 5 * 0.5 - 10 * 0.25 / 2 = 1.25.
        m_upInitSpeed = m_totalTime * Param.m_gravity / 2;
        m_startTransTime = Context.time;
        m_startPos = OnGround(CasterActor.Position);
        m_targetPos = OnGround(Spread(target));
        // Set before the start event, because SkillRepeatBulletHandle fires from TranslatePos when
        // it hears of it.
        CasterActor.TranslatePos = m_targetPos;
        GetRepeatTrigger().TriggerTranslateStartEvent(m_skillId, Param.m_translateId);
        Context.timerMgr.CreateLoopFrameTimer(ref m_transTimer, "TranslateJump", m_updateJumpTranslate);
        CasterActor.BuffMgr.SetTranslateState(true);
    }

    /// <summary>
    /// A range of 0 or less takes no draw. The random jump draws one distance for both axes and
    /// then a side for each, so 3 from the origin lands on (3, 3), (3, -3), (-3, 3) or (-3, -3).
    /// </summary>
    private TSVector Spread(TSVector target)
    {
        var random = Context.random;
        if (Param.m_destType == SkillMoveDestType.SKILL_JUMP_TO_POS)
        {
            if (Param.m_range <= FP.Zero)
                return target;
            var offset = random.RandomInsideCircle(Param.m_range);
            return new TSVector(target.x + offset.x, target.y, target.z + offset.y);
        }
        if (Param.m_selfMaxrRange <= FP.Zero)
            return target;
        var distance = random.Next(Param.m_selfMinrRange, Param.m_selfMaxrRange);
        var x = random.Next01() >= FP.Half ? target.x + distance : target.x - distance;
        return new TSVector(x, target.y, random.Next01() >= FP.Half ? target.z + distance : target.z - distance);
    }

    private static TSVector OnGround(TSVector position) => new(position.x, MoveUtil.GroundHeight, position.z);

    private void UpdateForwardTranslate()
    {
        if (m_moveDir == TSVector.zero)
            return;
        if (CasterActor.MoveCmpt!.StartTranslateDir(m_moveDir, m_moveSpeed * Context.deltaTime))
        {
            // Raised after the step: with speed 10, acceleration 5 and frames of 0.1 s the steps
            // are 1, then 1.05.
            m_moveSpeed += Param.m_accelSpeed * Context.deltaTime;
            return;
        }
        StopTranslate();
        if (Param.m_triggerSkillFinish)
            m_playData.m_requestStop = true;
    }

    private void UpdateJumpTranslate()
    {
        var elapsed = Context.time - m_startTransTime;
        var part = elapsed / m_totalTime;
        if (part >= FP.One)
        {
            // The last frame may come late, so the exact target is set.
            CasterActor.Position = m_targetPos;
            StopTranslate();
            return;
        }
        var position = TSVector.Lerp(m_startPos, m_targetPos, part);
        var height = m_upInitSpeed * elapsed - Param.m_gravity * elapsed * elapsed / 2;
        position.y = MoveUtil.GroundHeight + TSMath.Max(FP.Zero, height);
        CasterActor.Position = position;
    }

    private void StopTranslate()
    {
        // Landing already destroys the timer, so the OnStop that follows returns here and the
        // finish event isn't sent twice.
        if (FTimer.IsNull(m_transTimer))
            return;
        Context.timerMgr.DestroyTimer(ref m_transTimer);
        CasterActor.MoveCmpt?.MoveToGround();
        if (IsJump)
            CasterActor.BuffMgr.SetTranslateState(false);
        // Sent last, when the caster is down and its translate state is lifted, since handles may
        // fire from where it stands.
        GetRepeatTrigger().TriggerTranslateFinEvent(m_skillId, Param.m_translateId);
    }
}
