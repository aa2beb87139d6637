/*
 * Moves actors in one of two ways, chosen by m_destType. For a push or pull, OnShootTarget queues
 * a MoveData with a direction and a speed, and a frame timer steps it until it comes to rest. For
 * an area move a centre is drawn at random, each actor gets a random landing point around it, and
 * one delayed tick sets them all down. Both ways share m_moveDatas and the single m_transTimer,
 * which StartTimer starts once the list has entries and which is destroyed when the work is done.
 */
namespace Holm.Battle;

/// <summary>Pushes or pulls the targets of shots, or sets them down somewhere else.</summary>
public sealed class SkillRepeatTranslateHandle : SkillTemplateRepeatHandle<SkillElemTranslate>
{
    private readonly List<MoveData> m_moveDatas = [];
    /// <summary>
    /// Both delegates are made once in the constructor, so starting a timer doesn't allocate a new
    /// one each time.
    /// </summary>
    private readonly Action m_updateForwardTranslate;
    private readonly Action m_moveActorMoment;
    private readonly FP m_maxDis;
    private FTimer? m_transTimer;

    public SkillRepeatTranslateHandle(SkillElemTranslate elemData)
        : base(elemData)
    {
        (m_updateForwardTranslate, m_moveActorMoment) = (UpdateForwardTranslate, MoveActorMoment);
        // A configured distance of zero or less counts as one, so Push has a positive distance to
        // use up.
        m_maxDis = Param.m_maxDis > FP.Zero ? Param.m_maxDis : FP.One;
    }

    private SkillTranslateParam Param => m_elemData.m_transParam;
    private bool IsToArea => Param.m_destType == SkillMoveDestType.SKILL_MOVE_TO_AREA_MOMENT;

    public override void OnShootTarget(ActorEntity caster, SkillTriggleShootData shootData, int triggleCount)
    {
        if (Param.m_actorType != SkillMoveActorType.SKILL_MOVE_TARGET)
            return;
        var isPush = Param.m_destType is SkillMoveDestType.SKILL_MOVE_AWAY or SkillMoveDestType.SKILL_MOVE_TO_CASTER;
        // The centre comes before the target checks: a shot draws it and announces the start even
        // when nobody is queued. Moving this call would change the order of the random draws.
        var center = IsToArea ? ChooseArea(caster) : TSVector.zero;
        // Any other destination type gives a count of 0, so nothing is queued.
        var count = isPush || IsToArea ? CountTargets(shootData, triggleCount) : 0;
        for (var i = 0; i < count; i++)
        {
            var target = shootData.m_listTarget[i].m_target;
            // An actor that is still queued is passed over, so a second hit neither restarts nor
            // doubles its movement.
            if (ActorEntityHelper.IsDied(target) || IsMoving(target))
                continue;
            if (isPush)
                m_moveDatas.Add(new MoveData(target) { Speed = Param.m_initSpeed, Dir = GetPush(caster, target) });
            else
                AddToArea(target, center);
        }
        StartTimer();
    }

    public override void OnSelfTrigger(ActorEntity caster)
    {
        if (!IsToArea)
            return;
        var center = ChooseArea(caster);
        if (caster.IsDied || IsMoving(caster))
            return;
        AddToArea(caster, center);
        StartTimer();
    }

    protected override void OnDestroy()
    {
        // The timer goes first, then living actors whose move was cut short are put on the ground;
        // the dead are left as they are.
        Context.timerMgr.DestroyTimer(ref m_transTimer);
        foreach (var move in m_moveDatas)
            if (!move.Target.IsDied)
                move.Target.MoveCmpt?.MoveToGround();
        m_moveDatas.Clear();
    }

    private TSVector GetPush(ActorEntity caster, ActorEntity target)
    {
        // The vector is used as it is for a push and reversed for a pull: (1, 0, 0) becomes (-1,
        // 0, 0).
        var direction = MoveUtil.GetXZForward(target.Position, caster.Position);
        return TSVecterNormalizeUtil.TSVectorNormalized(
            Param.m_destType == SkillMoveDestType.SKILL_MOVE_TO_CASTER ? direction * -FP.One : direction
        );
    }

    private TSVector ChooseArea(ActorEntity caster)
    {
        var x = Context.random.Next(Param.m_minCenterArea.x, Param.m_maxCenterArea.x);
        var center = new TSVector(x, 0, Context.random.Next(Param.m_minCenterArea.z, Param.m_maxCenterArea.z));
        // Set before the event is raised, so that whoever hears of the start can already read the
        // new centre from the caster.
        caster.TranslatePos = center;
        caster.SkillCaster?.RepeatTriggerMgr.TriggerTranslateStartEvent(m_skillId, Param.m_translateId);
        return center;
    }

    private void AddToArea(ActorEntity target, TSVector center)
    {
        var offset = Context.random.RandomInsideCircle(Param.m_range);
        // The offset is flat, so its y is added to z and the height stays 0: centre (10, 0, 5)
        // with offset (1, -2) gives (11, 0, 3).
        m_moveDatas.Add(new MoveData(target) { Dest = new TSVector(center.x + offset.x, 0, center.z + offset.y) });
    }

    private bool IsMoving(ActorEntity target)
    {
        foreach (var move in m_moveDatas)
            if (move.Target.ActorID == target.ActorID)
                return true;
        return false;
    }

    private void StartTimer()
    {
        // A running timer is kept, and actors queued meanwhile join it. In an area move they land
        // at the tick already pending and don't wait the full delay.
        if (!FTimer.IsNull(m_transTimer) || m_moveDatas.Count == 0)
            return;
        if (IsToArea)
            Context.timerMgr.CreateLoopTimer(ref m_transTimer, "TranslateMoment", Param.m_delayMove, m_moveActorMoment);
        else
            Context.timerMgr.CreateLoopFrameTimer(ref m_transTimer, "TranslateAway", m_updateForwardTranslate);
    }

    /// <summary>All land together.</summary>
    private void MoveActorMoment()
    {
        // The timer loops, so destroying it at its first tick makes it fire once and lets the next
        // shot start a new one.
        Context.timerMgr.DestroyTimer(ref m_transTimer);
        for (var i = m_moveDatas.Count - 1; i >= 0; i--)
        {
            var target = m_moveDatas[i].Target;
            if (!target.IsDied && target.MoveCmpt != null)
                target.Position = m_moveDatas[i].Dest;
        }
        m_moveDatas.Clear();
    }

    private void UpdateForwardTranslate()
    {
        // Runs backwards so that RemoveAt doesn't make the loop skip an entry.
        for (var i = m_moveDatas.Count - 1; i >= 0; i--)
        {
            var move = m_moveDatas[i];
            if (Push(ref move))
                m_moveDatas[i] = move;
            else
                m_moveDatas.RemoveAt(i);
        }
        if (m_moveDatas.Count == 0)
            Context.timerMgr.DestroyTimer(ref m_transTimer);
    }

    /// <summary>False when the target has come to rest.</summary>
    private bool Push(ref MoveData move)
    {
        if (move.Target.IsDied || move.Target.MoveCmpt is not { } body)
            return false;
        // The step uses the speed before acceleration, while the speed after it decides whether
        // there is a step at all. With speed 10, acceleration -20 and frames of 0.1, the steps are
        // 1, 0.8, 0.6 and 0.4; the fifth frame would reach speed 0, so the push ends at 2.8.
        var nextSpeed = move.Speed + Param.m_accelSpeed * Context.deltaTime;
        if (nextSpeed > FP.Zero)
        {
            // The last step is cut to the distance left: with a maximum of 2, the steps above
            // become 1, 0.8 and 0.2.
            var step = TSMath.Min(move.Speed * Context.deltaTime, m_maxDis - move.SumDis);
            move.SumDis += step;
            move.Speed = nextSpeed;
            // A false from StartTranslateDir ends the push early, just as a used-up distance does.
            if (body.StartTranslateDir(move.Dir, step) && move.SumDis < m_maxDis)
                return true;
        }
        body.MoveToGround();
        return false;
    }

    /// <summary>
    /// An area move fills only Dest; a push uses Dir, Speed and SumDis.
    /// </summary>
    private struct MoveData(ActorEntity target)
    {
        public readonly ActorEntity Target = target;
        public TSVector Dir;
        public FP Speed;
        public FP SumDis;
        public TSVector Dest;
    }
}
