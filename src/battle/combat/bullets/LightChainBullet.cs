/*
 * Runs a bolt of lightning that waits, jumps from actor to actor and lingers for a while after its
 * last jump. Create sets the start and the delay; Update then drives m_status and returns false
 * once the chain is over. StartNewNode opens a jump, UpdateFlying grows it, and on arrival
 * HitTarget deals the damage and FindTarget picks the next actor. If the element asks for spread
 * damage, a jump also gets a Spread, whose strikes share m_limit with the direct hits. What is to
 * be seen goes out through the callbacks in VisualInter.
 */
namespace Holm.Battle;

/// <summary>Lightning that jumps from target to target, to each once. It may also hurt whoever stands along its jumps.</summary>
public sealed class LightChainBullet : Bullet
{
    /// <summary>
    /// Actors the search is to pass over: those already jumped to, and the lock target if the chain
    /// starts from it. OnDestroy empties it, because a freed bullet can be created again.
    /// </summary>
    private readonly List<ActorEntity> m_reflectedList = [];
    private readonly List<ActorEntity> m_findList = [];
    private readonly SkillTriggleShootData m_shootData = new();
    private readonly HitInfo m_hitInfo = new();
    private readonly DamageInfo m_damageInfo = new();

    // The areas along the jumps, by their order; those beyond the chain's jumps wait to be used again.
    private readonly List<Spread> m_spreads = [];

    /// <summary>Seconds between two hits on one actor, by the chain and all its areas together.</summary>
    private readonly SkillShootPointNumLimit m_limit = new();

    private ActorEntity? m_firstSelectActor;
    /// <summary>
    /// Read once in Create, so a change of the attribute during the flight neither adds nor removes
    /// jumps.
    /// </summary>
    private FP m_attrReflectCount;
    private ChainBulletStatus m_status;

    /// <summary>Until the chain may start, or until it goes.</summary>
    private FP m_statusTime;

    // The jump that runs, numbered from 1.
    private uint m_nodeId;
    private FP m_nodeCreateTime;
    private TSVector m_startPos;
    private ActorEntity? m_target;

    /// <summary>
    /// The states run in this order, but WaitFly goes straight to FlyDestroy if there is nobody to
    /// jump to.
    /// </summary>
    private enum ChainBulletStatus
    {
        WaitFly,
        Flying,
        FlyReached,
        FlyDestroy,
    }

    public LightChainVisualInterface VisualInter { get; } = new();
    public SkillElemLightChain m_elemData { get; private set; } = null!;

    public override string name => "LightChainBullet";
    private SkillLightChainData ChainData => m_elemData.m_chainData;

    public override EntityTypeDefine GetTypeId() => EntityTypeDefine.EntityLightChainBullet;

    public override void SelfDestroy() => FMemPool<LightChainBullet>.Instance.Free(this);

    public bool Create(in CreateBulletBaseParam baseParam, in CreatLightChainBulletParam param)
    {
        var element = param.elemData;
        if (!BaseCreate(baseParam, ActorEntityHelper.GetEnemySide(baseParam.caster), element.m_subSkillID, element.m_impactData.m_shootId))
            return false;
        m_elemData = element;
        m_lockTarget = param.target;
        m_firstSelectActor = param.firstSelectActor;
        m_target = null;
        m_nodeId = 0;
        if (!BindPosition(param.initPos))
            return false;
        (m_status, m_statusTime) = (ChainBulletStatus.WaitFly, Context.time + ChainData.m_delayMove);
        m_attrReflectCount = GetAttr(ActorAttrDataType.LightChainSpreadCount);
        m_limit.Init(element.m_spreadImpactData.m_shareFireInterval);
        // Has to come before the start effect: OnDestroy sets the callbacks to null, so on a
        // reused bullet they must be filled again by the end of this call.
        CreateVisual();
        try
        {
            VisualInter.CreateStartEffect?.Invoke();
        }
        catch (Exception e)
        {
            // A visual that throws is only reported. The chain is created all the same and its
            // damage doesn't depend on it.
            HostErrors.Report($"[Exception]LightChainVisualInterface.CreateStartEffect. skillId:{m_skillId}.", e);
        }
        return true;
    }

    public override bool Update(FP nowTime, FP deltaTime)
    {
        if (m_caster == null)
            return false;
        switch (m_status)
        {
            case ChainBulletStatus.WaitFly:
                // This step only opens the first jump. It begins to grow in the next one, which is
                // also the first to reach CheckDamage.
                if (nowTime >= m_statusTime)
                    UpdateWaitFly();
                return true;
            case ChainBulletStatus.Flying:
                UpdateFlying(nowTime);
                break;
            case ChainBulletStatus.FlyReached:
                // The chain outlives its last jump by m_lifeTime, in which its areas go on
                // striking. The step that switches to FlyDestroy still runs CheckDamage; the next
                // one returns false.
                if (nowTime > m_statusTime)
                    m_status = ChainBulletStatus.FlyDestroy;
                break;
            default:
                return false;
        }
        CheckDamage(nowTime);
        return true;
    }

    protected override void OnDestroy()
    {
        m_reflectedList.Clear();
        VisualInter.Clear();
        m_limit.Destroy();
        foreach (var spread in m_spreads)
            spread.End();
    }

    /// <summary>False when whoever the chain is to start from isn't there.</summary>
    private bool BindPosition(TSVector initPos)
    {
        // For a place that is neither the caster nor the target, initPos stays the start.
        var place = ChainData.m_position;
        m_startPos = initPos;
        if (place.m_type == SkillElemPositionType.FromCaster)
        {
            m_startPos = m_caster.DmPoint.GetDummyPosition(place.m_shootPoint, place.m_posOffset, place.m_isWorldAxis);
        }
        else if (place.m_type == SkillElemPositionType.FromTarget)
        {
            if (m_lockTarget == null)
                return false;
            m_reflectedList.Add(m_lockTarget);
            m_startPos = m_lockTarget.DmPoint.GetDummyPosition(SkillCoreDummyPoint.DM_ACTOR_S_ROOT);
        }
        return true;
    }

    private void UpdateWaitFly()
    {
        // An actor chosen beforehand goes before the search, and isn't checked against
        // m_reflectedList.
        var target = m_firstSelectActor != null ? m_firstSelectActor : FindTarget(m_startPos);
        if (ActorEntityHelper.IsDied(target))
        {
            m_status = ChainBulletStatus.FlyDestroy;
            return;
        }
        m_status = ChainBulletStatus.Flying;
        StartNewNode(m_startPos, target);
    }

    /// <summary>Grows the current jump; when it arrives, hits its target and looks for the next one.</summary>
    private void UpdateFlying(FP nowTime)
    {
        if (m_target == null)
        {
            m_status = ChainBulletStatus.FlyDestroy;
            return;
        }
        var time = ChainData.m_moveNodeTime;
        // The share of the way done, at most one: 0.2 seconds into a jump of 0.5 give 0.4. A time
        // of FP.EN4 or less arrives at once, which also keeps zero out of the division.
        var part = time > FP.EN4 ? TSMath.Min((nowTime - m_nodeCreateTime) / time, FP.One) : FP.One;
        // Read anew in each step, so that the tip follows a target that moves.
        var end = m_target.DmPoint.GetDummyPosition(ChainData.m_endPoint);
        var tip = TSVector.Lerp(m_startPos, end, part);
        Tell(VisualInter.UpdateNodePos, tip, nameof(VisualInter.UpdateNodePos));
        if (part < FP.One)
            return;

        // The area and the hit need the number and the start of the jump that has arrived, so both
        // come before StartNewNode, which overwrites them.
        if (m_elemData.m_spreadDamage)
            m_spreads[(int)m_nodeId - 1].Lay(m_startPos, tip);
        HitTarget(m_target, end - m_startPos, end);
        // The sum is the number of jumps in all, the first included: with 3, jumps 1 and 2 look
        // for another target and jump 3 doesn't. A fraction counts as a whole jump, so 2.5 allows
        // three as well.
        var next = m_nodeId < ChainData.m_reflectCount + m_attrReflectCount ? FindTarget(m_target.Position) : null;
        if (next != null)
            StartNewNode(tip, next);
        else
            (m_status, m_statusTime) = (ChainBulletStatus.FlyReached, nowTime + ChainData.m_lifeTime);
    }

    private void CheckDamage(FP nowTime)
    {
        // Passes over areas whose jump is still under way and those used up. End changes the
        // spread and not the list, so the loop can go on.
        foreach (var spread in m_spreads)
            if (spread.IsLaid && !spread.Func.TryFire(nowTime, m_elemData.m_spreadImpactData.m_shootId, m_battleSide))
                spread.End();
    }

    private ActorEntity? FindTarget(TSVector center)
    {
        m_findList.Clear();
        Context.actorMgr.FindTargetHelper.FindTargetBySeleEnemyParam(
            m_caster,
            center,
            ChainData.m_SearchTargetParam,
            m_skillId,
            m_elemData.m_subSkillID,
            m_curSkillNotEffectByAttr,
            1,
            m_reflectedList,
            m_findList,
            forSkillTarget: true,
            ignoreDis: false
        );
        return m_findList.Count > 0 ? m_findList[0] : null;
    }

    private void StartNewNode(TSVector startPos, ActorEntity target)
    {
        // The target can be listed already: BindPosition adds the lock target, and the first
        // chosen actor may be the same one.
        if (!m_reflectedList.Contains(target))
            m_reflectedList.Add(target);
        m_startPos = startPos;
        m_target = target;
        m_nodeCreateTime = Context.time;
        // Raised before the area and the visual are dealt with, since both go by the new number.
        m_nodeId++;
        if (m_elemData.m_spreadDamage)
        {
            // Numbers grow one by one, so one new entry is enough. Jump 3 uses entry 2.
            if (m_spreads.Count < m_nodeId)
                m_spreads.Add(new Spread(this));
            m_spreads[(int)m_nodeId - 1].Begin();
        }
        Tell(VisualInter.CreateLightNode, startPos, nameof(VisualInter.CreateLightNode));
    }

    private void HitTarget(ActorEntity actor, TSVector direction, TSVector hitPos)
    {
        var impact = m_elemData.m_impactData;
        var row = m_damageAttr[impact.m_damageIndex];
        if (!Context.shootUtil.CheckCanHitByActorAttr(m_caster, actor, row, m_skillId, m_elemData.m_subSkillID))
        {
            ActorEntityEventHelper.SendSkillImpactedMiss(actor, m_caster);
            return;
        }
        if (actor.IsDied || (m_elemData.m_spreadDamage && !m_limit.CheckHitRecord(Context.time, actor)))
            return;
        // With IMPACT_NONE no damage is worked out: the shoot event still goes out, with null in
        // its place, and SendSkillImpacted is left out.
        var info = impact.m_ImpactType == SkillImpactType.IMPACT_NONE ? null : m_damageInfo;
        if (info != null)
        {
            info.Reset();
            info.sourceType = DamageSourceType.SourceLightChain;
            info.m_hitPos = hitPos;
            info.impactDir = direction;
            m_hitInfo.targetActor = actor;
            m_hitInfo.sourceActor = m_caster;
            m_hitInfo.hitType = impact.m_damageType;
            m_hitInfo.SetShot(m_source, m_shootId);
            Context.damageHelper.CalWeaponDamage(m_hitInfo, info, FP.One, FP.One, row);
        }
        m_shootData.Set(actor, m_shootId, direction, info);
        SendShootEvent(m_shootData);
        if (info != null)
            ActorEntityEventHelper.SendSkillImpacted(actor, m_caster, info, impact, m_source);
    }

    private void Tell(Action<uint, TSVector>? call, TSVector position, string callName)
    {
        try
        {
            call?.Invoke(m_nodeId, position);
        }
        catch (Exception e)
        {
            HostErrors.Report($"[Exception]LightChainVisualInterface.{callName}. buffId:{m_skillId}.", e);
        }
    }

    /// <summary>The area along one jump. It strikes from the jump's arrival until it is used up.</summary>
    private sealed class Spread(LightChainBullet chain)
    {
        private readonly SkillShootTestParam m_shape = new();

        public ShootPointDamageFunc Func { get; } = new(chain);
        public bool IsLaid { get; private set; }

        /// <summary>
        /// Readies the area when its jump starts. It doesn't strike before Lay, as only then both
        /// ends are known.
        /// </summary>
        public void Begin()
        {
            var element = chain.m_elemData;
            m_shape.Clone(element.m_spreadShootTestParam);
            Func.Init(element.m_spreadImpactData, m_shape, element.m_spreadShootFireCount, chain.m_limit, FP.One, FP.One, FP.Zero);
        }

        /// <summary>
        /// A jump from (0,0,0) to (4,0,0) gives a length of 4, a centre at (2,0,0) and a forward of
        /// (-1,0,0), back towards the start. Ends that coincide have no direction, so a fixed one
        /// is used.
        /// </summary>
        public void Lay(TSVector start, TSVector end)
        {
            m_shape.m_rect.m_length = TSVector.Distance(start, end);
            Func.SetPosition(TSVector.Lerp(start, end, FP.Half));
            Func.SetForward(start == end ? TSVector.forward : (start - end).normalized);
            IsLaid = true;
        }

        public void End()
        {
            Func.Destroy();
            IsLaid = false;
        }
    }
}

/// <summary>Calls of a light chain's visual. Nodes are numbered from 1.</summary>
public sealed class LightChainVisualInterface
{
    public Action? CreateStartEffect;
    public Action<uint, TSVector>? CreateLightNode;
    public Action<uint, TSVector>? UpdateNodePos;

    /// <summary>
    /// Drops the callbacks, so that the next use of the bullet doesn't call the visual of this one.
    /// </summary>
    public void Clear()
    {
        CreateStartEffect = null;
        CreateLightNode = UpdateNodePos = null;
    }
}

public struct CreatLightChainBulletParam
{
    public SkillElemLightChain elemData;
    public TSVector initPos;
    public ActorEntity? target;
    public ActorEntity? firstSelectActor;

    /// <summary>
    /// Leaves the rest at its default. An element that starts from the target needs target set as
    /// well, or Create returns false.
    /// </summary>
    public static CreatLightChainBulletParam CreateParam(SkillElemLightChain elemData) => new() { elemData = elemData };
}
