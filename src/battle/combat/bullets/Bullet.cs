namespace Holm.Battle;

/// <summary>Something that a skill has sent off: it moves and hits on its own until it ends.</summary>
public abstract class Bullet : Entity, FMemPoolObject
{
    public uint m_skillId;
    public int m_shootId;
    public ActorEntitySide m_casterSide;
    public ActorEntitySideFilter m_battleSide;
    public ActorEntity? m_caster;
    public ActorEntity? m_lockTarget;
    public uint m_casterActorId;
    public SkillRepeatMgr? m_repeatMgr;

    /// <summary>Whoever had bound the bullet is done with it.</summary>
    public bool m_waitFree;
    public bool m_firstBullet;
    public bool m_lastBullet;

    /// <summary>Rests in its pool.</summary>
    public bool m_isDestroy = true;

    public ActorEntitySideFilter TargetSide => m_battleSide;

    public virtual void InitFromPool() => throw new NotImplementedException();
    public virtual void Destroy() => throw new NotImplementedException();

    /// <summary>Returns the bullet to its pool.</summary>
    public abstract void SelfDestroy();

    /// <summary>False when the bullet ends.</summary>
    public virtual bool Update(FP nowTime, FP deltaTime) => false;
    public virtual void OnDestroy() { }
    public virtual void OnDelayDestroyStart() { }
    public virtual void OnDestroyTriggerHitSceneEvent() { }
    public virtual void SendCheckHiBulletEvent(BulletBeHitParam param) { }
    public virtual void FilterListActor(List<ActorEntity> list) { }

    public ActorEntity? GetCaster() => m_caster;
    public void SetDelayDestroyTime(FP time) => throw new NotImplementedException();
    public FP GetDelayDestroyTime() => throw new NotImplementedException();
    public bool BaseCreate(in CreateBulletBaseParam createParam) => throw new NotImplementedException();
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

    // The bullet's kind fills in what follows.
    public ActorEntitySideFilter side;
    public int sceneColliderLayerMask;
    public int sceenColliderExceptTag;
    public int shootId;
}
