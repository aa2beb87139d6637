namespace Holm.Battle;

/// <summary>Something that a skill has sent off: it moves and hits on its own until it ends. The objects are used over and over.</summary>
public abstract class Bullet : Entity, FMemPoolObject
{
    private readonly List<ActorEntity> m_listInHitActor = [];
    private readonly List<ActorEntity> m_listHitTemp = [];

    public uint m_skillId;
    public int m_shootId;
    public ActorEntitySide m_casterSide;
    public ActorEntitySideFilter m_battleSide;

    /// <summary>May be gone while the bullet still flies.</summary>
    public ActorEntity m_caster = null!;
    public uint m_casterActorId;
    public ActorEntity? m_lockTarget;
    public SkillRepeatMgr m_repeatMgr = null!;
    public bool m_firstBullet;

    /// <summary>Whoever had bound the bullet is done with it.</summary>
    public bool m_waitFree;

    internal SkillAttrDamageData[] m_damageAttr = [];

    /// <summary>Seconds that the bullet is still to be seen after its end.</summary>
    internal FP m_needDelayDestroyTime;

    /// <summary>The skill's row says that attributes don't change it.</summary>
    internal bool m_curSkillNotEffectByAttr;
    protected bool m_firstHitTarget;

    /// <summary>Another one for each bullet that this object has been: so a holder knows whether it is still his.</summary>
    public uint m_sessSeq { get; private set; }

    /// <summary>Rests in its pool.</summary>
    public bool m_isDestroy { get; private set; } = true;

    internal SkillImpactSource m_source { get; } = new();

    /// <summary>Returns the bullet to its pool.</summary>
    public abstract void SelfDestroy();

    /// <summary>False when the bullet ends.</summary>
    public abstract bool Update(FP nowTime, FP deltaTime);

    /// <summary>The bullet has ended by itself.</summary>
    public virtual void OnDestroyTriggerHitSceneEvent() { }

    public virtual void SendCheckHiBulletEvent(BulletBeHitParam param) { }

    protected virtual void OnDestroy() { }

    /// <summary>Narrows down whom a cast has touched.</summary>
    protected virtual void FilterListActor(List<ActorEntity> list) { }

    public void InitFromPool() => m_isDestroy = false;

    public void Destroy()
    {
        OnDestroy();
        m_repeatMgr?.DecBulletCnt();
        m_repeatMgr = null!;
        ClearWhenInPool();
        m_listInHitActor.Clear();
        m_isDestroy = true;
    }

    /// <summary>False without a caster. From now on the caster's reactions last at least as long as the bullet.</summary>
    protected bool BaseCreate(in CreateBulletBaseParam createParam, ActorEntitySideFilter side, uint subSkillId, int shootId)
    {
        if (createParam.caster == null)
            return false;
        m_sessSeq++;
        m_caster = createParam.caster;
        m_casterActorId = m_caster.ActorID;
        m_casterSide = m_caster.ActorEntitySide;
        m_battleSide = side;
        m_skillId = createParam.skillId;
        m_shootId = shootId;
        m_damageAttr = createParam.attrData;
        (m_source.m_skillId, m_source.m_subSkillld) = (m_skillId, subSkillId);
        m_curSkillNotEffectByAttr = SkillConfigMgr.Instance.GetSkillBaseConfig(m_skillId) is { NotAffectByAttr: 1 };
        m_repeatMgr = m_caster.SkillCaster!.RepeatTriggerMgr;
        m_repeatMgr.AddBulletCnt();
        m_lockTarget = null;
        m_needDelayDestroyTime = FP.Zero;
        m_waitFree = false;
        m_firstHitTarget = true;
        m_firstBullet = createParam.FirstBullet;
        return true;
    }

    /// <summary>An attribute of the caster as this skill has it.</summary>
    internal FP GetAttr(ActorAttrDataType type) => ActorAttrHelper.GetFinalAttr(m_caster, type, m_skillId, m_source.m_subSkillld);

    /// <summary>Whom the way has touched that it didn't touch the last time.</summary>
    protected ActorEntity? CheckRaycastTarget(TSVector pos, TSVector forward, FP dist)
    {
        Context.actorMgr.Physics.RaycastActor(pos, forward, dist, m_listHitTemp, m_casterSide, SkillDispTargetType.SkillTargetEnemy, null);
        return UpdateNewHitActor();
    }

    protected ActorEntity? CheckSphereCastActor(TSVector pos, FP radius, TSVector forward, FP dist)
    {
        Context.actorMgr.Physics.SphereCastActor(
            pos,
            radius,
            forward,
            dist,
            m_listHitTemp,
            m_casterSide,
            SkillDispTargetType.SkillTargetEnemy,
            null,
            isSimpleWorld: true,
            limitLevel: 0
        );
        return UpdateNewHitActor();
    }

    protected void SendShootEvent(SkillTriggleShootData shootData)
    {
        m_repeatMgr.TriggerShootEvent(m_skillId, shootData, m_firstHitTarget);
        m_firstHitTarget = false;
    }

    /// <summary>Tells the skill's reactions that the bullet meets the scene where it is, head-on unless there is a normal.</summary>
    internal void SendHitSceneEvent(int shootId, TSVector inDir, Bullet? bullet = null, TSVector? normal = null) =>
        m_repeatMgr.TriggerHitSceneEvent(
            m_skillId,
            shootId,
            inDir,
            transform.position,
            normal ?? inDir * -FP.One,
            BattleLayer.WalkerLayer,
            bullet
        );

    /// <summary>One actor at a time. Whoever was touched counts again once he has been missed.</summary>
    private ActorEntity? UpdateNewHitActor()
    {
        FilterListActor(m_listHitTemp);
        ActorEntity? found = null;
        for (var i = 0; found == null && i < m_listHitTemp.Count; i++)
            if (!m_listInHitActor.Contains(m_listHitTemp[i]))
                found = m_listHitTemp[i];
        for (var i = m_listInHitActor.Count - 1; i >= 0; i--)
            if (!m_listHitTemp.Contains(m_listInHitActor[i]))
                m_listInHitActor.RemoveAt(i);
        if (found != null)
            m_listInHitActor.Add(found);
        return found;
    }
}

/// <summary>By whom and for what a bullet is made.</summary>
public struct CreateBulletBaseParam
{
    public BulletMgr bulletMgr;
    public ActorEntity caster;
    public uint skillId;
    public SkillAttrDamageData[] attrData;

    /// <summary>The first bullet of its play.</summary>
    public bool FirstBullet;
}
