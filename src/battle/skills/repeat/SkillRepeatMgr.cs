/*
 * Holds the element handles of one caster's skills and passes battle events on to those whose
 * filters let them through. CreateRepeatSkill comes first: it builds a SkillRepeatPlayData whose
 * handles listen either to their own skill or, through GlobalHandles, to the caster's skills at
 * large. The Trigger methods then pick the handles for the event, compare their trigger parameters
 * and call the matching reaction; shots also pass through React. SetDirtyRepeatSkill exchanges
 * elements in place, and the next cast rebuilds the entry. Bullets are counted, and
 * DestoryFromActor ends everything only once none is left.
 */
namespace Holm.Battle;

/// <summary>
/// Lets the elements of one caster's skills react to what happens, each time and in their order. A reaction may cause further events. The manager
/// outlives its caster until the last bullet has ended, which goes on to set them off.
/// </summary>
public sealed class SkillRepeatMgr(ActorEntity ownActor)
{
    private readonly List<SkillRepeatPlayData> m_listRepeat = new(2);
    /// <summary>
    /// Scratch for SetDirtyRepeatSkill, empty outside it. CreateRepeatSkill relies on that: with
    /// nothing in here, no element finds an old handle and new ones are made.
    /// </summary>
    private readonly List<SkillElementRepeatHandle> m_kept = [];
    /// <summary>
    /// AddBulletCnt and DecBulletCnt have to come in pairs: a bullet that is not counted down keeps
    /// the manager and its timer from ending.
    /// </summary>
    private int m_bulletRefCount;
    private FTimer? m_checkDestoryTimer;

    public ActorEntity m_ownActor { get; } = ownActor;
    public SkillRepeatVisualInterface VisualInter { get; } = new();

    /// <summary>Nothing reacts any more, and no bullet may be made.</summary>
    public bool m_destroy { get; private set; }

    /// <summary>What waits for events of the caster's other skills.</summary>
    internal EventHandles GlobalHandles { get; } = new();

    private BattleContext Context => m_ownActor.m_context;

    public void AddBulletCnt() => m_bulletRefCount++;

    public void DecBulletCnt() => m_bulletRefCount--;

    /// <summary>Bullets that still fly go on setting its handles off.</summary>
    public void DestoryFromActor()
    {
        // Tried at once, so a caster without flying bullets needs no timer. Otherwise the timer
        // repeats the check until the count is down, and CheckCanDestroy then stops it.
        CheckCanDestroy();
        if (!m_destroy)
            Context.timerMgr.CreateLoopFrameTimer(ref m_checkDestoryTimer, "RepeatMgr", CheckCanDestroy);
    }

    public SkillRepeatPlayData? FindRepeatPlayData(uint skillId)
    {
        foreach (var data in m_listRepeat)
            if (data.m_skillId == skillId)
                return data;
        return null;
    }

    /// <summary>Called with each cast: the first one lets the skill's elements react from now on.</summary>
    public void CreateRepeatSkill(uint skillId, SkillDispData dispData, SkillBaseConfg skillBaseConfig)
    {
        // A clean entry stays as it is, so a further cast keeps its counters and stacks; only a
        // dirty one is replaced.
        var present = FindRepeatPlayData(skillId);
        if (present is { m_dirty: false })
            return;
        if (present != null)
        {
            // Taken off the list before its handles are destroyed, so a lookup made meanwhile does
            // not find a half-emptied entry.
            m_listRepeat.Remove(present);
            present.Destroy();
        }
        var data = SkillRepeatPlayData.Take(this, skillId);
        BuildElemHandle(data, dispData);
        // Init waits until the handles are all bound, so each finds its siblings in place. The
        // entry joins the list last; until then events of this skill do not reach its own handles.
        foreach (var handle in data.AllHandle)
            handle.Init(skillBaseConfig);
        m_listRepeat.Add(data);
    }

    /// <summary>An attached skill was cast once more.</summary>
    public void AddRepeatSkillStack(uint skillId)
    {
        if (FindRepeatPlayData(skillId) is { } data)
            data.m_stackCount++;
    }

    /// <summary>The skill's timeline has changed. Elements that it still has go on as they are.</summary>
    public void SetDirtyRepeatSkill(uint skillId, SkillDispData? newSkillDispData)
    {
        if (FindRepeatPlayData(skillId) is not { } data)
            return;
        // Set before the early return: even when the handles cannot be exchanged now, the next
        // cast builds the entry anew. Until then the old ones go on reacting.
        data.m_dirty = true;
        if (newSkillDispData == null || Context.IsSkillEditor || SkillConfigMgr.Instance.GetSkillBaseConfig(skillId) is not { } config)
            return;
        // All present handles start as candidates for removal, and Add strikes out those whose gid
        // is in the new timeline. Old gids 1, 2, 3 against new 2, 3, 4 make a handle for 4 and
        // leave 1 in m_kept, to be removed below.
        m_kept.AddRange(data.AllHandle);
        var old = data.AllHandle.Count;
        BuildElemHandle(data, newSkillDispData);
        // New handles were appended, so they begin at the old count, and the older ones are not
        // initialised twice. Removal has to wait, since it would shift these indexes.
        for (var i = old; i < data.AllHandle.Count; i++)
            data.AllHandle[i].Init(config);
        foreach (var gone in m_kept)
            data.RemoveHandle(gone);
        m_kept.Clear();
    }

    public void TriggerShootEvent(uint skillId, SkillTriggleShootData shootData, bool firstHitTarget)
    {
        if (FindLiving(skillId) is not { } data)
            return;
        // Recorded before any reaction, so a handle that looks at the play data finds this shot in
        // it.
        m_ownActor.SkillCaster?.GeSkillPlayDataBySkillId(skillId)?.RecordShootInfo(shootData.m_listTarget, shootData.m_shootId);
        foreach (var handle in data.GetHandles(SkillRepeatTriggleEvent.ShootEvent))
        {
            var filter = handle.GetRepeatTriggleParam();
            // The counter moves only when the shoot id fits, and must exceed the needed number:
            // with 2, two shots pass by and the third goes to React. React resets it only when the
            // handle really reacts, so after a refusal the very next shot tries again.
            if (filter.m_shootId != shootData.m_shootId || ++handle.m_counterTriggerCnt <= filter.m_counterNeedTriggerCnt)
                continue;
            React(handle, shootData, firstHitTarget, isGlobal: false);
        }
        // For global handles neither shoot id nor counter is checked; those of the skill that shot
        // are left out.
        foreach (var handle in GlobalHandles.Get(SkillRepeatTriggleEvent.ShootEvent))
            if (handle.SkillId != skillId)
                React(handle, shootData, firstHitTarget, isGlobal: true);
    }

    public void TriggerKillTargetEvent(uint skillId, int shootId, ActorEntity target, int magicType, int buffId)
    {
        if (m_destroy)
            return;
        // A skill without an entry still reaches the global handles below, which are judged by the
        // buff id instead of shoot id and magic type.
        if (FindRepeatPlayData(skillId) is { } data)
        {
            foreach (var handle in data.GetHandles(SkillRepeatTriggleEvent.KillTarget))
                if (CheckKillTargetCondition(handle, shootId, magicType, target))
                    handle.OnKillTarget(m_ownActor, target);
        }
        foreach (var handle in GlobalHandles.Get(SkillRepeatTriggleEvent.KillTarget))
            if (Context.shootUtil.CanTriggerKillTarget(handle.GetRepeatTriggleParam(), target, buffId))
                handle.OnKillTarget(m_ownActor, target);
    }

    public void TriggerPlaySkillEvent(SkillPlayData playData)
    {
        if (m_destroy)
            return;
        // A skill's own handles are left out, so a cast does not answer itself directly.
        foreach (var handle in GlobalHandles.Get(SkillRepeatTriggleEvent.PlaySkill))
            if (handle.SkillId != playData.m_skillId && handle.GetRepeatTriggleParam().m_useSkillTrigger)
                handle.OnPlaySkill(m_ownActor, playData);
    }

    public void TriggleKilledByOtherEvent()
    {
        // Works without looking at m_destroy: destroying the entries also takes their handles out
        // of GlobalHandles, so nothing is left to walk.
        foreach (var handle in GlobalHandles.Get(SkillRepeatTriggleEvent.KilledByOther))
            if (IsMagic(handle.GetRepeatTriggleParam().m_magicType, m_ownActor.KillMagicType))
                handle.OnKilled(m_ownActor);
    }

    public void TriggerOnHittedEvent(DamageInfo damageInfo)
    {
        foreach (var handle in GlobalHandles.Get(SkillRepeatTriggleEvent.TriggerHitted))
        {
            var filter = handle.GetRepeatTriggleParam();
            // Misses and negative damage count only for handles that ask for them; a damage of 0
            // that is no miss passes.
            if ((damageInfo.isMiss && !filter.m_isMissTriggle) || (damageInfo.damage < 0 && !filter.m_addHpTriggle))
                continue;
            if (!IsTooNearWall(filter) && IsMagic(filter.m_magicType, damageInfo.magicType))
                handle.OnHitted(m_ownActor);
        }
    }

    public void TriggerTranslateStartEvent(uint skillId, int transId)
    {
        foreach (var handle in GetHandles(skillId, SkillRepeatTriggleEvent.TranslateStartEvent))
            if (handle.GetRepeatTriggleParam().m_translateId == transId)
                handle.OnTranslateStart(m_ownActor, transId);
    }

    public void TriggerTranslateFinEvent(uint skillId, int transId)
    {
        foreach (var handle in GetHandles(skillId, SkillRepeatTriggleEvent.TranslateFinishEvent))
            if (handle.GetRepeatTriggleParam().m_translateId == transId)
                handle.OnTranslateFinish(m_ownActor, transId);
    }

    /// <summary>Something hit the scene, or left it. The ground counts always, the rest as an element wants.</summary>
    public void TriggerHitSceneEvent(
        uint skillId,
        int shootId,
        TSVector hitInDir,
        TSVector point,
        TSVector normal,
        int layer,
        Bullet? bullet
    )
    {
        // A record of its own: a reaction may hit the scene again.
        var data = FDataPool<HitWallTriggerData>.Instance.Alloc();
        data.shootId = shootId;
        data.wallLayer = layer;
        data.hitPos = point;
        data.hitNormal = normal;
        data.hitInDir = hitInDir;
        data.m_hitBullet = bullet;
        foreach (var handle in GetHandles(skillId, SkillRepeatTriggleEvent.HitSceneEvent))
        {
            var filter = handle.GetRepeatTriggleParam();
            if (filter.m_shootId == shootId && IsWantedLayer(filter, layer))
                handle.OnHitScene(m_ownActor, data);
        }
        // Cleared before the record goes back, or the pool would keep the bullet referenced.
        // Handles must not hold on to the record after OnHitScene, since a later hit may fill it
        // again.
        data.m_hitBullet = null;
        FDataPool<HitWallTriggerData>.Instance.Free(data);
    }

    /// <summary>Something came down from above.</summary>
    public void TriggerHitSceneEvent(uint skillId, int shootId, TSVector hitPos) =>
        TriggerHitSceneEvent(skillId, shootId, TSVector.down, hitPos, TSVector.up, BattleLayer.WalkerLayer, null);

    public void TriggerSelfEvent(uint skillId, int eventId)
    {
        foreach (var handle in GetHandles(skillId, SkillRepeatTriggleEvent.TriggerSelf))
            if (handle.GetRepeatTriggleParam().m_triggerSelfId == eventId)
                handle.OnSelfTrigger(m_ownActor);
    }

    public void TriggleNoneBulletEvent()
    {
        foreach (var handle in GetHandles(m_ownActor.WeaponSkillId, SkillRepeatTriggleEvent.NoneBulletEvent))
            handle.TriggerNoneBullet(m_ownActor);
    }

    public void TriggerSkillDurationChange(uint skillId, FP durationTime)
    {
        if (FindRepeatPlayData(skillId) is not { } data)
            return;
        // Walks the skill's global handles too, as AllHandle holds both sorts.
        foreach (var handle in new HandleWalk(data.AllHandle))
            handle.OnSkillDurationChange(m_ownActor, durationTime);
    }

    public void TriggerHpChange(FP hpPercent)
    {
        // Indexed, with Count read anew each time, because a reaction may lead to a cast that adds
        // or replaces an entry, and a foreach over the list would then throw.
        for (var i = 0; i < m_listRepeat.Count; i++)
        {
            foreach (var handle in m_listRepeat[i].GetHandles(SkillRepeatTriggleEvent.HpEvent))
            {
                var filter = handle.GetRepeatTriggleParam();
                // Reacts at or below the threshold until the limit is reached: with 0.5 and a
                // limit of 1, a drop to 0.4 sets it off and a further one to 0.3 does not. A limit
                // of 0 rules it out.
                if (IsTooNearWall(filter) || hpPercent > filter.hpPercnt || handle.HpTriggleCount >= filter.m_hpTriggleCount)
                    continue;
                // Counted before the call, so a reaction that changes health again already meets
                // the raised count.
                handle.HpTriggleCount++;
                handle.TriggerHpChange(m_ownActor);
            }
        }
    }

    public void TriggerBulletCreateEvent(int bulletShootId)
    {
        // Each entry is asked, not just that of the skill the bullet belongs to; the shoot id
        // alone decides.
        for (var i = 0; i < m_listRepeat.Count; i++)
        {
            foreach (var handle in m_listRepeat[i].GetHandles(SkillRepeatTriggleEvent.BulletCreateEvent))
                if (handle.GetRepeatTriggleParam().m_shootId == bulletShootId)
                    handle.TriggerBulletCreate(m_ownActor);
        }
    }

    private void CheckCanDestroy()
    {
        if (m_bulletRefCount > 0 || m_destroy)
            return;
        Context.timerMgr.DestroyTimer(ref m_checkDestoryTimer);
        // Raised before the handles go, so events set off by their destruction no longer find an
        // entry through FindLiving.
        m_destroy = true;
        foreach (var data in m_listRepeat)
            data.Destroy();
        m_listRepeat.Clear();
        // A listener's exception is reported and stopped here, so that Clear still runs.
        try
        {
            VisualInter.OnSelfDestroy?.Invoke();
        }
        catch (Exception e)
        {
            HostErrors.Report("[Exception]SkillRepeatVisualInterface.OnSelfDestroy", e);
        }
        VisualInter.Clear();
    }

    private SkillRepeatPlayData? FindLiving(uint skillId) => m_destroy ? null : FindRepeatPlayData(skillId);

    /// <summary>
    /// An unknown skill or a destroyed manager gives an empty walk, so callers loop without a null
    /// check.
    /// </summary>
    private HandleWalk GetHandles(uint skillId, SkillRepeatTriggleEvent eventType) =>
        FindLiving(skillId)?.GetHandles(eventType) ?? new HandleWalk(null);

    /// <summary>The order of the kinds is that in which they react to one event.</summary>
    private void BuildElemHandle(SkillRepeatPlayData playData, SkillDispData dispData)
    {
        Add(playData, dispData.m_allRuleEvent, static element => new SkillRepeatRuleEventHandle(element));
        Add(playData, dispData.m_allElemShootPoint, static element => new SkillRepeatShootPointHandle(element));
        Add(playData, dispData.m_allElemAnimation, static element => new SkillRepeatAnimationHandle(element));
        Add(playData, dispData.m_allElemBullet, static element => new SkillRepeatBulletHandle(element));
        Add(playData, dispData.m_allElemTranslate, static element => new SkillRepeatTranslateHandle(element));
        Add(playData, dispData.m_allElemBuff, static element => new SkillRepeatBuffHandle(element));
        Add(playData, dispData.m_allElemSound, static element => new SkillRepeatSoundHandle(element));
        Add(playData, dispData.m_allElemEffect, static element => new SkillRepeatEffectHandle(element));
        Add(playData, dispData.m_allElemSummonNpc, static element => new SkillRepeatSummonNpcHandle(element));
        Add(playData, dispData.m_allElemSummonDropItem, static element => new SkillRepeatSummonDropItemHandle(element));
        Add(playData, dispData.m_allElemLightChain, static element => new SkillRepeatLightChainHandle(element));
        Add(playData, dispData.m_allElemClear, static element => new SkillRepeatClearHandle(element));
        Add(playData, dispData.m_AllElemHideObj, static element => new SkillRepeatHideObjHandle(element));
    }

    /// <summary>What is still there keeps its handle.</summary>
    private void Add<T>(SkillRepeatPlayData playData, T[]? elements, Func<T, SkillElementRepeatHandle> create)
        where T : SkillElemData
    {
        foreach (var element in elements ?? [])
        {
            // Range elements get no handle. One that had a handle before and is a range now stays
            // in m_kept and is thus removed.
            if (element.m_triggerType == SkillElemTriggerType.TriggerTypeRange)
                continue;
            var kept = FindKept(element.m_gid);
            // A kept handle goes on with the element data it was made from, not with the new
            // element. A new one that AddElementHandle refuses is simply absent.
            if (kept < 0)
                playData.AddElementHandle(create(element));
            else
                m_kept.RemoveAt(kept);
        }
    }

    private int FindKept(uint gid)
    {
        for (var i = 0; i < m_kept.Count; i++)
            if (m_kept[i].ElemDataGid == gid)
                return i;
        return -1;
    }

    /// <summary>Hands a shot to an element that wants it, with the targets that it wants.</summary>
    private void React(SkillElementRepeatHandle handle, SkillTriggleShootData shootData, bool firstHitTarget, bool isGlobal)
    {
        var filter = handle.GetRepeatTriggleParam();
        // Taken before narrowing, so m_shootCount is compared with the targets of the whole shot.
        var targets = shootData.m_listTarget.Count;
        if (filter.m_ownBufIdTrigger > 0 && m_ownActor.BuffMgr.GetBuffItem(filter.m_ownBufIdTrigger) == null)
            return;
        if (!isGlobal && filter.m_noneBulletTriggle && shootData.LastBullet && handle.SkillId == m_ownActor.WeaponSkillId)
            return;
        if ((filter.m_firstBulletTriggle && !shootData.FirstBullet) || (filter.m_shootCount > 0 && filter.m_shootCount != targets))
            return;
        if (filter.m_firstHitTarget && !firstHitTarget)
            return;

        // Others see all targets, and this one keeps its own while further events happen.
        var working = FDataPool<SkillTriggleShootData>.Instance.Alloc();
        working.CopyFrom(shootData);
        working.Narrow(filter, targets, countsStacks: !isGlobal);
        if (filter.m_firstHitTarget && filter.m_leftOne)
            working.LeftOne(Context.random);
        // The trigger check comes second, so it is not asked when narrowing has left no target.
        // Its count is handed on as triggleCount.
        if (working.IsHaveTargetData && handle.CheckShootTriggleTime(out var count))
        {
            // Reset before the reaction, so that shots it causes count from zero.
            if (!isGlobal)
                handle.m_counterTriggerCnt = 0;
            handle.OnShootTarget(m_ownActor, working, count);
        }
        FDataPool<SkillTriggleShootData>.Instance.Free(working);
    }

    private static bool CheckKillTargetCondition(SkillElementRepeatHandle handle, int shootId, int magicType, ActorEntity target)
    {
        var filter = handle.GetRepeatTriggleParam();
        if (filter.m_shootId > 0 && filter.m_shootId != shootId)
            return false;
        // A kill number of 1 passes and 2 is turned down; without play data this condition does
        // not apply.
        if (filter.m_firstKillTarget && handle.SkillPlayData is { m_killNum: > 1 })
            return false;
        if (!IsMagic(filter.m_magicType, magicType))
            return false;
        return filter.m_targetHaveBufIdTrigger <= 0 || target.BuffMgr.GetBuffItem(filter.m_targetHaveBufIdTrigger) != null;
    }

    private static bool IsMagic(DamageSkillMagicType wanted, int magicType) =>
        wanted == DamageSkillMagicType.SKILL_MAGIC_NONE || (int)wanted == magicType;

    /// <summary>
    /// Compares only the distance along z: with m_disToWall at 3, a distance of 2 is too near and 3
    /// is not. Without a wall, or with 0, nothing is too near.
    /// </summary>
    private bool IsTooNearWall(SkillRepeatTriggleParam filter)
    {
        var wall = Context.actorMgr.m_wallEntity;
        return wall != null && filter.m_disToWall > TSMath.Abs(m_ownActor.Position.z - wall.Position.z);
    }

    /// <summary>
    /// Layers not named here are refused even with both masks set.
    /// </summary>
    private static bool IsWantedLayer(SkillRepeatTriggleParam filter, int layer) =>
        layer == BattleLayer.WalkerLayer
        || (filter.m_maskWall && layer == BattleLayer.BounderLayer)
        || (
            filter.m_maskItem
            && (layer == BattleLayer.ColliderSceneBoxLayer || layer == BattleLayer.ColliderAtkBox || layer == BattleLayer.ColliderDefBox)
        );
}
