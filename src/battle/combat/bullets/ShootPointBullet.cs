/*
 * Keeps a damage area alive as a pooled bullet: it decides when the area begins, when it ends and
 * in which order its parts strike, while ShootPointDamageFunc finds and hurts the targets. Create
 * stores the element, starts up to two damage areas and hooks up the visual. Update then moves the
 * bullet, lets the areas strike and returns false once it is over. OnDestroy undoes what Create
 * set up, so that the object can be created again. An element with m_disableImpact gets no areas,
 * and m_func stays null as the sign of it.
 */
namespace Holm.Battle;

/// <summary>An area that strikes by its own schedule. How it moves has a file of its own.</summary>
public sealed partial class ShootPointBullet : Bullet
{
    private readonly ShootPointDamageFunc m_damageFunc;
    private readonly ShootPointDamageFunc m_centerDamageFunc;
    private readonly SkillShootPointNumLimit m_shareLimit = new();
    /// <summary>
    /// One delegate for the object's whole life: adding and removing the listener use the same one,
    /// and a reused bullet allocates none.
    /// </summary>
    private readonly Action<uint, FP> m_changeDuration;

    // The two areas, if they are there. One that is only to be seen has none.
    private ShootPointDamageFunc? m_func;
    private ShootPointDamageFunc? m_centerFunc;
    private FP m_createTime;
    private FP m_lifeTime;
    /// <summary>
    /// Read once in Create and handed to the areas, so a later change of the caster's buffs doesn't
    /// alter this share of their range.
    /// </summary>
    private FP m_buffImpactScale;
    private HitSceneSeries m_hitSceneSeries;

    public ShootPointBullet()
    {
        m_damageFunc = new ShootPointDamageFunc(this);
        m_centerDamageFunc = new ShootPointDamageFunc(this);
        m_changeDuration = ChangeDuration;
    }

    public ShootPointBulletVisualInterface VisualInter { get; } = new();
    public SkillElemShootPoint m_elemData { get; private set; } = null!;

    /// <summary>Whose hit has made the area, and which element; 0 for none.</summary>
    public uint SourceTargetActorId { get; private set; }
    public uint SourceHandleGid { get; private set; }

    public override string name => "ShootPointBullet";
    private SkillShootPointPosition Place => m_elemData.m_position;

    public override EntityTypeDefine GetTypeId() => EntityTypeDefine.EntityShootPointBullet;

    public override void SelfDestroy() => FMemPool<ShootPointBullet>.Instance.Free(this);

    public bool Create(in CreateBulletBaseParam baseParam, in CreateShootPointBulletParam param)
    {
        var element = param.elemData;
        if (!BaseCreate(baseParam, ActorEntityHelper.GetEnemySide(baseParam.caster), element.m_subSkillID, element.m_impactData.m_shootId))
            return false;
        // An area placed from its target can't do without that target, so creation stops here,
        // before any area or listener exists.
        if (param.isBindActor && element.m_position.m_type == SkillElemPositionType.FromTarget && param.bindEntity == null)
            return false;
        m_elemData = element;
        (SourceTargetActorId, SourceHandleGid) = (param.sourceTargetActorId, param.sourceHandleGid);
        m_hitSceneSeries = default;
        m_createTime = Context.time;
        m_lifeTime = element.m_shootPointLife.m_lifeTime * GetLifeRatio();
        m_buffImpactScale = m_caster.BuffMgr.ProcessSkillRange(m_skillId);
        if (element.m_effectInfo.m_delayDestroyTime > FP.EN2)
            m_needDelayDestroyTime = element.m_effectInfo.m_delayDestroyTime;
        // Has to run before anything places the areas, because Init puts their centre back to zero
        // and their heading to forward.
        if (!element.m_disableImpact)
            CreateFuncs(param);
        Bind(param);
        // OnDestroy removes the listener under the same element flag, so the two conditions have
        // to change together.
        if (element.m_shootPointLife.m_dynamicLifeTime)
            m_caster.Event.AddEventListener(ActorEntityEventType.ActorSkillDurationChange, m_changeDuration, this);
        CreateVisual();
        SetEffectScale();
        FlushVisualEvent();
        return true;
    }

    public override bool Update(FP nowTime, FP deltaTime)
    {
        if (m_waitFree)
        {
            FireOnFree(nowTime);
            return false;
        }
        // Only this life type ends by the clock. Created at 10 with a life of 3, the area is over
        // in the first update at 13 or later. Other types end when Move or the strikes say so.
        var isOver = m_elemData.m_shootPointLife.m_lifeType == SkillShootPointLifeType.LifeSepearte && m_createTime + m_lifeTime <= nowTime;
        // When time is up Move is skipped, so a last strike lands where the area already was.
        if (isOver || !Move(deltaTime))
        {
            FireOnFree(nowTime);
            Tell(VisualInter.DestroyAnim, nameof(VisualInter.DestroyAnim));
            return false;
        }
        SetEffectScale();
        if (m_func == null)
            return true;
        // Strikes after the move, and the result is held back so that a due scene event still goes
        // out together with the last strike.
        var goesOn = Fire(m_func, nowTime);
        if (m_elemData.m_sendHitScenceEvent && m_hitSceneSeries.IsDue(m_elemData.m_hitScenceEventParam, m_createTime, nowTime))
            SendHitSceneEvent(m_elemData.m_hitScenceEventParam.m_shootId, transform.forward);
        return goesOn;
    }

    public override void OnDestroyTriggerHitSceneEvent()
    {
        // Carries the bullet's own m_shootId, whereas the repeated event in Update takes its id
        // from m_hitScenceEventParam.
        if (m_elemData.m_destroyTriggerHitScenceEvent)
            SendHitSceneEvent(m_shootId, transform.forward);
    }

    protected override void OnDestroy()
    {
        m_func?.Destroy();
        m_centerFunc?.Destroy();
        m_func = m_centerFunc = null;
        m_shareLimit.Destroy();
        // m_elemData and m_caster may be null here, as Create can fail before the element is
        // stored; the pattern covers the first, the second is tested.
        if (m_elemData is { m_shootPointLife.m_dynamicLifeTime: true } && m_caster != null)
            m_caster.Event.RemoveEventListener(ActorEntityEventType.ActorSkillDurationChange, m_changeDuration);
        VisualInter.Clear();
    }

    private void CreateFuncs(in CreateShootPointBulletParam param)
    {
        var element = m_elemData;
        m_shareLimit.Init(element.m_shootFireCount.m_fireInterval);
        // With a shared limit both areas ask the same object, so an actor hit in the middle is
        // refused by the outer area until the interval has passed. The limit passed in by the
        // creator then goes unused; otherwise the outer area keeps it.
        var limit = element is { m_needCenterDamage: true, m_shareLimit: true } ? m_shareLimit : param.shareLimit;
        m_func = StartFunc(m_damageFunc, element.m_impactData, element.m_shootTestParam, limit, param);
        if (!element.m_needCenterDamage)
            return;
        // A middle area that doesn't share answers to its own per-actor limit alone.
        if (!element.m_shareLimit)
            limit = null;
        m_centerFunc = StartFunc(m_centerDamageFunc, element.m_centerImpactData, element.m_centerShootTestParam, limit, param);
    }

    private ShootPointDamageFunc StartFunc(
        ShootPointDamageFunc func,
        SkillImpactData impact,
        SkillShootTestParam shape,
        SkillShootPointNumLimit? limit,
        in CreateShootPointBulletParam param
    )
    {
        // Init comes first because it sets the target type back to enemy and drops the bullet
        // changes; the two settings below would be lost the other way round.
        func.Init(impact, shape, m_elemData.m_shootFireCount, limit, param.damageRatio, param.fiveDamageRatio, m_buffImpactScale);
        func.m_targetType = m_elemData.m_targetType;
        func.SetBulletImapctData(m_elemData.m_bulletImapctData);
        return func;
    }

    private FP GetLifeRatio()
    {
        // A bonus of 0.2 turns a life of 5 into 6. A bonus of exactly -1 would give no life at
        // all, so the ratio falls back to 1.
        var ratio = FP.One + GetAttr(ActorAttrDataType.SkillDuration);
        return ratio == FP.Zero ? FP.One : ratio;
    }

    /// <summary>The skill lasts longer or shorter from now on.</summary>
    private void ChangeDuration(uint skillID, FP durationTime)
    {
        // The event concerns any skill of the caster, hence the test. The new value replaces the
        // whole life and still counts from m_createTime: changed to 8 at second 3, the area has 5
        // seconds left.
        if (skillID == m_skillId)
            m_lifeTime = durationTime;
    }

    /// <summary>The area in the middle strikes first, and alone decides whether there is more to come.</summary>
    private bool Fire(ShootPointDamageFunc func, FP nowTime)
    {
        if (m_centerFunc == null)
            return func.TryFire(nowTime, m_shootId, m_battleSide);
        var goesOn = m_centerFunc.TryFire(nowTime, m_elemData.m_centerImpactData.m_shootId, m_battleSide);
        // m_curHitCount is a running total, so only the difference tells whether this strike of
        // the outer area landed: 4 before and 6 after shows the extra effect.
        var hits = func.m_curHitCount;
        func.TryFire(nowTime, m_shootId, m_battleSide);
        if (func.m_curHitCount > hits)
            Tell(VisualInter.ShowEtraEffect, nameof(VisualInter.ShowEtraEffect));
        return goesOn;
    }

    private void FireOnFree(FP nowTime)
    {
        // The middle goes first here as well, so that it wins an actor under a shared limit just
        // as in Fire.
        m_centerFunc?.CheckFirstFireOnFree(nowTime, m_elemData.m_centerImpactData.m_shootId, m_battleSide);
        m_func?.CheckFirstFireOnFree(nowTime, m_shootId, m_battleSide);
    }

    private void Tell(Action? call, string callName)
    {
        // A visual that throws is reported and then ignored, so it can't break off the battle
        // update that called it.
        try
        {
            call?.Invoke();
        }
        catch (Exception e)
        {
            HostErrors.Report($"[Exception]ShootPointBullet.{callName}. skillID:{m_skillId}.", e);
        }
    }
}

/// <summary>Calls of an area's visual.</summary>
public sealed class ShootPointBulletVisualInterface
{
    public Action? ShowEtraEffect;
    public Action? DestroyAnim;

    /// <summary>
    /// The object stays with its bullet through reuse, so calls left in it would reach the visual
    /// of an earlier area.
    /// </summary>
    public void Clear() => ShowEtraEffect = DestroyAnim = null;
}

public struct CreateShootPointBulletParam
{
    public SkillElemShootPoint elemData;

    /// <summary>Placed by the element's rules, around an actor if there is one; else at a point.</summary>
    public bool isBindActor;
    public ActorEntity? bindEntity;
    public Bullet? m_bindBullet;
    public TSVector initPos;

    /// <summary>Null when nobody says where the area looks.</summary>
    public TSVector? initForward;
    public SkillShootPointNumLimit? shareLimit;
    public FP damageRatio;
    public FP fiveDamageRatio;
    public uint sourceTargetActorId;
    public uint sourceHandleGid;
}
