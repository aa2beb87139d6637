/*
 * Creates bullets from pooled objects, updates them each fixed step and gives them back when they
 * end. The create methods check the caster, take an object, let it set itself up and put it on the
 * list if that worked. FixedUpdate releases delayed bullets first, then moves the others, and
 * finally flushes their visual events. An ended bullet goes straight back to its pool or waits in
 * the delay list, where it is no longer updated. Since objects are reused, holders have to pass
 * the sequence number they remember when they end a bullet.
 */
namespace Holm.Battle;

/// <summary>Owns the battle's bullets and moves them on, after the actors.</summary>
public sealed class BulletMgr : BattleSystem
{
    // Ended, but still to be seen until then.
    private readonly List<(Bullet Bullet, FP Until)> m_listDelayDestroy = [];

    /// <summary>What flies, lies and shines. The order changes whenever one ends.</summary>
    public List<Bullet> m_listBullet { get; } = [];
    /// <summary>
    /// Keyed by caster and skill. FixedUpdate ends a bullet that has an entry here without updating
    /// it once more.
    /// </summary>
    public ForceDestroySkillBulletDataMgr m_destroySkillBulletDataMgr { get; } = new();

    public CreateBulletBaseParam CreateBaseParam(ActorEntity caster, uint skillId, SkillAttrDamageData[] attrData, SkillPlayData? playData)
    {
        // The flag lives in the play data, so of several calls with the same play data just the
        // first yields a first bullet. Without play data none counts as first.
        var isFirst = playData is { FirstBulletCreated: false };
        if (isFirst)
            playData!.FirstBulletCreated = true;
        return new CreateBulletBaseParam
        {
            bulletMgr = this,
            caster = caster,
            skillId = skillId,
            attrData = attrData,
            FirstBullet = isFirst,
        };
    }

    public void CreateFlyBullet(
        in CreateBulletBaseParam baseParam,
        in CreatFlyBulletParam flyParam,
        SkillBulletHandle.CreateBulletCallBack? callback
    )
    {
        // Has to come before the allocation and Create, because BaseCreate reads the caster's
        // repeat manager without a check of its own.
        if (!HasRepeatMgr(baseParam))
            return;
        var bullet = Alloc<FlyBullet>();
        // The callback runs after the bullet is on the list and its creation event is out. A
        // bullet that couldn't be set up isn't reported.
        if (AddBulletList(bullet, bullet.Create(baseParam, flyParam)))
            callback?.Invoke(SkillBulletType.FlyBullet, bullet);
    }

    public void CreateRayBullet(
        in CreateBulletBaseParam baseParam,
        in CreatFlyBulletParam rayParam,
        SkillBulletHandle.CreateBulletCallBack? callback
    )
    {
        if (!HasRepeatMgr(baseParam))
            return;
        var bullet = Alloc<RayBullet>();
        if (AddBulletList(bullet, bullet.Create(baseParam, rayParam)))
            callback?.Invoke(SkillBulletType.RayBullet, bullet);
    }

    public void CreateLightChainBullet(in CreateBulletBaseParam baseParam, in CreatLightChainBulletParam chainParam)
    {
        if (!HasRepeatMgr(baseParam))
            return;
        var bullet = Alloc<LightChainBullet>();
        AddBulletList(bullet, bullet.Create(baseParam, chainParam));
    }

    /// <summary>Places an area by its own rules, around a target if it needs one.</summary>
    public ShootPointBullet? CreateShootPointBullet(
        in CreateBulletBaseParam baseParam,
        SkillElemShootPoint elemData,
        ActorEntity? target,
        SkillShootPointNumLimit? sharedLimit,
        FP damageRatio,
        FP fiveDamageRatio,
        TSVector initForward,
        uint sourceTargetActorId,
        uint sourceHandleGid
    ) =>
        DoCreateShootPointBullet(
            baseParam,
            new CreateShootPointBulletParam
            {
                elemData = elemData,
                isBindActor = true,
                bindEntity = target,
                shareLimit = sharedLimit,
                damageRatio = damageRatio,
                fiveDamageRatio = fiveDamageRatio,
                initForward = initForward == TSVector.forward ? null : initForward,
                sourceTargetActorId = sourceTargetActorId,
                sourceHandleGid = sourceHandleGid,
            }
        );

    /// <summary>Places an area at a point, unless it is to be bound to an actor.</summary>
    public ShootPointBullet? CreateShootPointBullet(
        in CreateBulletBaseParam baseParam,
        SkillElemShootPoint elemData,
        TSVector initPos,
        TSVector initForward,
        SkillShootPointNumLimit? sharedLimit,
        ActorEntity? bindEntity,
        Bullet? bindBullet,
        uint sourceTargetActorId,
        uint sourceHandleGid
    ) =>
        DoCreateShootPointBullet(
            baseParam,
            new CreateShootPointBulletParam
            {
                elemData = elemData,
                isBindActor = bindEntity != null,
                bindEntity = bindEntity,
                m_bindBullet = bindBullet,
                shareLimit = sharedLimit,
                damageRatio = FP.One,
                fiveDamageRatio = FP.One,
                initPos = initPos,
                initForward = initForward,
                sourceTargetActorId = sourceTargetActorId,
                sourceHandleGid = sourceHandleGid,
            }
        );

    /// <summary>Ends a beam or an area, unless the object is another one by now.</summary>
    public void DestroyBindBullet(Bullet bullet, uint bindSeq)
    {
        // BaseCreate raises the number for each new use. A holder who remembers 7 while the object
        // has become number 8 changes nothing.
        if (bullet.m_sessSeq == bindSeq)
            bullet.m_waitFree = true;
    }

    public void ClearBullet()
    {
        // Ends everything at once: no scene events are triggered here, and no bullet is moved to
        // the delay list.
        foreach (var bullet in m_listBullet)
            bullet.SelfDestroy();
        foreach (var (bullet, _) in m_listDelayDestroy)
            bullet.SelfDestroy();
        m_listBullet.Clear();
        m_listDelayDestroy.Clear();
    }

    /// <summary>Ends the flying bullets that are aimed at a side.</summary>
    public void ClearFlyBulletBySide(ActorEntitySide side)
    {
        // Bullets are just marked here. The list stays as it is, so the loop can't be upset by
        // removals.
        foreach (var bullet in m_listBullet)
            if (bullet is FlyBullet flying && flying.m_battleSide.IsMatch(side))
                flying.MarkWaitDestroy();
    }

    /// <summary>Shows all bullets the box of an area's strike: they change when they fly through it.</summary>
    public void SendCheckHiBulletEvent(BulletBeHitParam param)
    {
        // Reaches the bullets that are on the list now; one created after this call doesn't learn
        // of the box from it. The method does nothing in Bullet itself, so a kind of bullet has to
        // override it to react.
        foreach (var bullet in m_listBullet)
            bullet.SendCheckHiBulletEvent(param);
    }

    public override void FixedUpdate()
    {
        // Runs before the loop, so a bullet that ends in this step with a delay is looked at in a
        // later step at the earliest.
        CheckDelayDestroy();
        // Bullets that others send off take part at once.
        for (var i = 0; i < m_listBullet.Count; i++)
        {
            var bullet = m_listBullet[i];
            // The entry is tested first: a bullet whose skill is being cleared neither moves nor
            // hits again.
            if (
                !m_destroySkillBulletDataMgr.CheckDataExist(bullet.m_casterActorId, bullet.m_skillId)
                && bullet.Update(Context.time, Context.deltaTime)
            )
                continue;
            bullet.OnDestroyTriggerHitSceneEvent();
            // The entry is marked here and cleared after the loop, so that other bullets of the
            // same caster and skill can still find it in this pass.
            m_destroySkillBulletDataMgr.SetDataStateToClear(bullet.m_casterActorId, bullet.m_skillId);
            // The last bullet fills the gap and the index steps back, so that it still gets its
            // turn. If B ends at index 1 of A, B, C, then C moves to 1, i drops to 0 and the loop
            // raises it to 1 again.
            m_listBullet[i--] = m_listBullet[^1];
            m_listBullet.RemoveAt(m_listBullet.Count - 1);
            // Comes after the removal, so that an object back in its pool is no longer on the list
            // when it is used again.
            DoDestroyBullet(bullet);
        }
        m_destroySkillBulletDataMgr.ClearNeedClearData();
        // Runs when all bullets have moved. The flush must not add or remove bullets, since that
        // would break this foreach.
        foreach (var bullet in m_listBullet)
            bullet.FlushVisualEvent();
    }

    public override void OnDestroy()
    {
        ClearBullet();
        m_destroySkillBulletDataMgr.Destroy();
    }

    private static bool HasRepeatMgr(in CreateBulletBaseParam baseParam)
    {
        // The pattern also fails if the caster has no SkillCaster or no repeat manager. The caster
        // itself must not be null here.
        if (baseParam.caster.SkillCaster is { RepeatTriggerMgr.m_destroy: false })
            return true;
        BLogger.EditorWarning("SkillId[{0}] repeat mgr is destroy", baseParam.skillId);
        return false;
    }

    private T Alloc<T>()
        where T : Bullet, new()
    {
        var bullet = FMemPool<T>.Instance.Alloc();
        // The context has to be there before Create runs, as bullets reach the battle through it.
        bullet.InitEntity(Context);
        return bullet;
    }

    private bool AddBulletList(Bullet bullet, bool isCreated)
    {
        if (!isCreated)
        {
            // Goes back to the pool without having been on the list. If BaseCreate refused, there
            // is no repeat manager yet, which Destroy allows for.
            bullet.SelfDestroy();
            return false;
        }
        m_listBullet.Add(bullet);
        bullet.m_repeatMgr.TriggerBulletCreateEvent(bullet.m_shootId);
        return true;
    }

    private ShootPointBullet? DoCreateShootPointBullet(in CreateBulletBaseParam baseParam, CreateShootPointBulletParam param)
    {
        if (!HasRepeatMgr(baseParam))
            return null;
        // The element's position type can overrule what the caller passed: FromCaster replaces the
        // point and keeps the direction, FromScreenCenter replaces both, and other types leave
        // both alone.
        var place = param.elemData.m_position;
        if (place.m_type == SkillElemPositionType.FromCaster)
            param.initPos = baseParam.caster.DmPoint.GetDummyPosition(place.m_shootPoint, place.m_posOffset, place.m_isGlobalPos);
        else if (place.m_type == SkillElemPositionType.FromScreenCenter)
            (param.initPos, param.initForward) = (place.m_posOffset, TSVector.forward);
        var bullet = Alloc<ShootPointBullet>();
        return AddBulletList(bullet, bullet.Create(baseParam, param)) ? bullet : null;
    }

    private void DoDestroyBullet(Bullet bullet)
    {
        // With a delay of 0.5 at time 10 the object is kept until 10.5. It stays out of its pool
        // so long, so no new bullet can take it over while it is still shown.
        if (bullet.m_needDelayDestroyTime > FP.Zero)
            m_listDelayDestroy.Add((bullet, Context.time + bullet.m_needDelayDestroyTime));
        else
            bullet.SelfDestroy();
    }

    private void CheckDelayDestroy()
    {
        // Goes backwards, so that RemoveAt doesn't make the loop skip an entry.
        for (var i = m_listDelayDestroy.Count - 1; i >= 0; i--)
        {
            if (m_listDelayDestroy[i].Until > Context.time)
                continue;
            m_listDelayDestroy[i].Bullet.SelfDestroy();
            m_listDelayDestroy.RemoveAt(i);
        }
    }
}
