/*
 * Keeps a beam between transform.SourcePosition and transform.position and strikes along it.
 * Create puts both ends on the same point and readies the area; Update waits out the delay, then
 * fits the area to the ends and lets m_shootPointFunc strike. The tip isn't moved by the code
 * here, which only reads it. When the area is used up the bullet itself lives on, until m_waitFree
 * is set or its time is over.
 */
namespace Holm.Battle;

/// <summary>A beam between two points, which hurts whoever stands in it.</summary>
public sealed class RayBullet : Bullet
{
    private readonly ShootPointDamageFunc m_shootPointFunc;

    // The element's shape with a length of its own: that of the beam.
    private readonly SkillShootTestParam m_shootTestParam = new();
    private readonly SkillAttackRect m_rect = new();

    /// <summary>
    /// True while the area can strike. EndArea resets it, so Update and OnDestroy may both call
    /// that method and Destroy runs once.
    /// </summary>
    private bool m_hasShootPointFunc;
    private bool m_isFlying;
    private FP m_startFlyTime;
    /// <summary>
    /// Doesn't move the beam here; it only gives the direction of the event sent at the end.
    /// </summary>
    private TSVector m_currFlyVel;
    private TSVector m_InitScale;

    public RayBullet() => m_shootPointFunc = new ShootPointDamageFunc(this);

    public SkillBulletData m_bulletData { get; private set; } = null!;

    public override string name => "RayBullet";

    public override EntityTypeDefine GetTypeId() => EntityTypeDefine.EntityRayBullet;

    public override void SelfDestroy() => FMemPool<RayBullet>.Instance.Free(this);

    public bool Create(in CreateBulletBaseParam baseParam, in CreatFlyBulletParam rayParam)
    {
        var element = rayParam.elemData;
        if (!BaseCreate(baseParam, ActorEntityHelper.GetEnemySide(baseParam.caster), element.m_subSkillID, element.m_impactData.m_shootId))
            return false;
        m_bulletData = element.m_bulletData;
        if (m_bulletData.m_lockTarget)
            m_lockTarget = rayParam.target;
        transform.position = transform.SourcePosition = rayParam.initPos;
        var effect = m_bulletData.m_bulletEffect;
        m_InitScale =
            effect.m_scaleType == ScaleType.SCALE_WHOLE
                ? new TSVector(effect.m_scale)
                : new TSVector(effect.m_scaleX, effect.m_scaleY, effect.m_scaleZ);
        transform.Scale = m_InitScale;
        StartArea(element);
        m_isFlying = m_bulletData.m_delayMove <= FP.EN2;
        // The lifetime counts from here, so the delay isn't taken off it.
        m_startFlyTime = Context.time + m_bulletData.m_delayMove;
        // The attribute is a share on top: a speed of 10 with 0.2 gives 12.
        m_currFlyVel =
            TSVecterNormalizeUtil.TSVectorNormalized(rayParam.initForward)
            * m_bulletData.m_initMoveSpeed
            * (FP.One + GetAttr(ActorAttrDataType.BulletFlySpeed));
        CreateVisual();
        return true;
    }

    public override bool Update(FP nowTime, FP deltaTime)
    {
        // Worked out from the first scale each time, so that it doesn't pile up: 2 with an
        // attribute of 0.5 stays 3 in every step.
        transform.Scale = m_InitScale * (FP.One + GetAttr(ActorAttrDataType.SkillRange));
        if (m_waitFree)
            return false;
        if (!m_isFlying)
        {
            if (nowTime < m_startFlyTime)
                return true;
            m_isFlying = true;
        }
        else if (m_startFlyTime + BattleCoreConfig.MaxBulletLife < nowTime)
        {
            BLogger.EditorWarning("bullet is fly too long, SKillID[{0}]", m_skillId);
            return false;
        }
        if (m_bulletData.m_rayBulletSourcePosMoveType == RayBulletSourcePosMoveType.MoveTypeFollowActor && m_caster != null)
            transform.SourcePosition = m_caster.Position;
        if (!m_hasShootPointFunc)
            return true;
        // Has to come before TryFire. The ends may have moved since the last step, and m_rect may
        // still hold the length of an earlier beam.
        RefreshShootPointParam();
        if (!m_shootPointFunc.TryFire(nowTime, m_shootId, m_battleSide))
            EndArea();
        return true;
    }

    public override void OnDestroyTriggerHitSceneEvent()
    {
        if (m_bulletData.m_destroyTriggerHitScenceEvent)
            SendHitSceneEvent(m_shootId, m_currFlyVel);
    }

    protected override void OnDestroy() => EndArea();

    private void StartArea(SkillElemBullet element)
    {
        var (test, shape) = (element.m_bulletTestParam, element.m_bulletTestParam.m_shootTestParam);
        m_hasShootPointFunc = test.m_hasShootPoint;
        if (!m_hasShootPointFunc)
            return;
        m_shootTestParam.m_type = shape.m_type;
        m_shootTestParam.m_centerParam = shape.m_centerParam;
        m_shootTestParam.m_range = shape.m_range;
        m_shootTestParam.m_rect = m_rect;
        // A dynamic ray keeps its width in a place of its own. The length is left to
        // RefreshShootPointParam.
        m_rect.m_width = shape.m_type == SkillShootTestType.SHOOTTEST_DYNAMIC_RAY ? shape.m_dynamicRay.m_width : shape.m_rect.m_width;
        m_shootPointFunc.Init(element.m_impactData, m_shootTestParam, test.m_shootFireCount, null, FP.One, FP.One, FP.Zero);
    }

    private void EndArea()
    {
        if (m_hasShootPointFunc)
            m_shootPointFunc.Destroy();
        m_hasShootPointFunc = false;
    }

    /// <summary>Spans the area between the beam's ends.</summary>
    private void RefreshShootPointParam()
    {
        var (source, tip) = (transform.SourcePosition, transform.position);
        // Ends at (0,0,0) and (6,0,0) give a centre at (3,0,0), a forward towards the tip and a
        // length of 6.
        m_shootPointFunc.SetPosition((source + tip) * FP.Half);
        m_shootPointFunc.SetForward(tip - source);
        m_rect.m_length = TSVector.Distance(source, tip);
    }
}
