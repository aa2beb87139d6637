/*
 * Holds the state of a skill while it is cast, and recycles it afterwards. A run comes from
 * SkillPlayPool.Alloc; Begin ties it to a caster and a config and announces it to the visual, and
 * InitHandles binds its element handles, which can then be started and stopped. Free resets the
 * run and stores it under its timeline and skill type. Handles and hit sets outlive a run, while
 * the target, the positions' flags and the counters are reset.
 */
namespace Holm.Battle;

public enum SkillPlayStatus
{
    PlayInit,

    /// <summary>Until the next frame, in which the skill begins.</summary>
    PlayingAim,

    /// <summary>As long as the main animation.</summary>
    PlayingFront,
    PlayingBack,
    PlayingToFree,
}

/// <summary>One run of one skill. Free ones keep the handles of their timeline, for the next run of the same.</summary>
public sealed class SkillPlayData(SkillDispData dispData, SkillType skillType)
{
    /// <summary>
    /// Null until Prepare or InitHandles builds it, so StartAll, StopAll and Handles need one of
    /// those first. Reset keeps it.
    /// </summary>
    private List<SkillElementHandle>? m_handleList;
    /// <summary>
    /// The ActorIDs hit in this run, by shoot id. Reset empties the sets but keeps them here for
    /// the next run.
    /// </summary>
    private readonly Dictionary<int, HashSet<uint>> m_shootRecord = [];
    /// <summary>
    /// The same sets as in m_shootRecord, for Reset to go through. RecordOf adds to both together.
    /// </summary>
    private readonly List<HashSet<uint>> m_listShootRecord = [];
    /// <summary>
    /// True from the create event to the destroy event, so that a destroy is sent only for a run
    /// the visual was told of.
    /// </summary>
    private bool m_hasVisualPlayData;
    private bool m_haveLockTargetPos;
    private TSVector m_lockTargetPos;
    private bool m_hasDestPos;
    private TSVector m_destPos;

    /// <summary>Unique in a battle; the visual knows the run by it.</summary>
    public uint m_skillGID { get; private set; }
    public uint m_skillId { get; private set; }
    public int m_skillDispId { get; private set; }
    public SkillType m_skillType { get; } = skillType;
    public SkillBaseConfg m_baseConfig { get; private set; } = null!;
    public ActorEntity CasterActor { get; private set; } = null!;
    public ActorEntity? m_targetActor { get; private set; }
    public SkillDispData m_dispData { get; } = dispData;
    public SkillPlayVisualInterface VisualInterface { get; } = new();
    public BattleContext Context => CasterActor.m_context;

    public SkillPlayStatus Status { get; internal set; }

    /// <summary>The time from which the elements' times count.</summary>
    public FP m_startTime;
    public FP m_skillSpeedScale = FP.One;
    public bool m_needFireAimToTarget;

    /// <summary>An element wants the run to end.</summary>
    public bool m_requestStop;

    /// <summary>How many the run has killed.</summary>
    public int m_killNum;

    /// <summary>Set with the run's first bullet.</summary>
    public bool FirstBulletCreated;

    /// <summary>The animation whose end ends an active skill's first part.</summary>
    public SkillAnimationHandle? m_animHandle { get; private set; }

    /// <summary>
    /// PlayingFront counts both as running and as front. PlayingAim is front only, PlayingBack is
    /// running only, and the other two are neither.
    /// </summary>
    public bool IsRunningStatus => Status is SkillPlayStatus.PlayingFront or SkillPlayStatus.PlayingBack;
    public bool IsFrontStatus => Status is SkillPlayStatus.PlayingAim or SkillPlayStatus.PlayingFront;
    public bool IsNeedShootRot => m_hasDestPos && m_needFireAimToTarget;
    internal List<SkillElementHandle> Handles => m_handleList!;

    /// <summary>
    /// Takes the position at this moment and doesn't follow the target. After null the old position
    /// stays in its field, but the flag keeps TryGetFireTargetPos from giving it out.
    /// </summary>
    public void SetLockTarget(ActorEntity? target)
    {
        m_targetActor = target;
        m_haveLockTargetPos = target != null;
        if (target != null)
            m_lockTargetPos = target.Position;
    }

    public void SetDestPosition(TSVector pos) => (m_hasDestPos, m_destPos) = (true, pos);

    public bool TryGetDestPosition(out TSVector pos)
    {
        // Zero can also be a real destination, so only the returned flag tells the two apart.
        pos = m_hasDestPos ? m_destPos : TSVector.zero;
        return m_hasDestPos;
    }

    /// <summary>Where the target stood when it was chosen.</summary>
    public bool TryGetFireTargetPos(out TSVector pos)
    {
        pos = m_haveLockTargetPos ? m_lockTargetPos : TSVector.zero;
        return m_haveLockTargetPos;
    }

    /// <summary>Counts whom each kind of shot hits for the first time.</summary>
    public void RecordShootInfo(List<SkillShootTargetData> shootData, int shootId)
    {
        // The set lasts for the whole run, so the index goes on counting over several calls. If
        // one call hits A and B, they get 1 and 2. If the next hits B and C with the same shoot
        // id, B keeps the index it came with and C gets 3.
        var hit = RecordOf(shootId);
        for (var i = 0; i < shootData.Count; i++)
        {
            var target = shootData[i];
            if (target.m_target == null || !hit.Add(target.m_target.ActorID))
                continue;
            target.m_shootIndex = hit.Count;
            // If the element type is a struct, target is a copy, and only this store brings the
            // index into the list.
            shootData[i] = target;
        }
    }

    /// <summary>
    /// A used run must go through Reset first: with its visual flag still set, no event would
    /// announce the new number. The visual comes last because its event carries the ids set above
    /// and is sent through CasterActor.
    /// </summary>
    internal void Begin(ActorEntity caster, SkillBaseConfg config, bool needAim)
    {
        m_skillGID = caster.m_context.AllocNextSkillGID();
        CasterActor = caster;
        m_skillId = config.SkillID;
        m_skillDispId = (int)config.SkillDispID;
        m_baseConfig = config;
        m_needFireAimToTarget = needAim;
        Status = SkillPlayStatus.PlayInit;
        CreateVisualObject();
    }

    /// <summary>Makes now what its first run would.</summary>
    internal void Prepare()
    {
        // Builds without asking whether handles exist, so it is meant for a run just made, as in
        // Reserve. Binding them waits for InitHandles.
        BuildSkillElemHandle();
        foreach (var area in m_dispData.m_allElemShootPoint ?? [])
            RecordOf(area.m_impactData.m_shootId).EnsureCapacity(1);
    }

    internal void InitHandles()
    {
        // A reused run has its handles already and only binds them anew. Init is given
        // m_baseConfig's data, so Begin has to come first.
        if (m_handleList == null)
            BuildSkillElemHandle();
        foreach (var handle in m_handleList!)
            handle.Init(this, m_baseConfig.AttrDamageData);
    }

    /// <summary>All elements of an attached skill run, whatever their triggers.</summary>
    internal void StartAll()
    {
        foreach (var handle in m_handleList!)
            handle.Start(this, SkillTriggleEvent.TimeEvent);
    }

    internal void StopAll()
    {
        foreach (var handle in m_handleList!)
            handle.Stop();
    }

    /// <summary>Ends all elements and makes the run ready for another one.</summary>
    internal void Reset()
    {
        // Handles go first, while the visual's callbacks are still set, so that a handle can still
        // report its end. The destroy event then uses the caster and ids of this run, which stay
        // until the next Begin replaces them.
        foreach (var handle in m_handleList ?? [])
            handle.Destroy();
        DestroyVisualObject();
        VisualInterface.Clear();
        foreach (var record in m_listShootRecord)
            record.Clear();
        SetLockTarget(null);
        m_hasDestPos = false;
        m_requestStop = false;
        FirstBulletCreated = false;
        m_killNum = 0;
        m_startTime = FP.Zero;
        m_skillSpeedScale = FP.One;
        Status = SkillPlayStatus.PlayInit;
    }

    private HashSet<uint> RecordOf(int shootId)
    {
        if (m_shootRecord.TryGetValue(shootId, out var hit))
            return hit;
        m_shootRecord.Add(shootId, hit = []);
        m_listShootRecord.Add(hit);
        return hit;
    }

    /// <summary>The order of the kinds is that in which elements of one moment start.</summary>
    private void BuildSkillElemHandle()
    {
        m_handleList = [];
        // For other skill types no animation handle is made, so m_animHandle is null.
        if (m_skillType == SkillType.ACTIVE_SKILL)
            Add(m_dispData.m_allElemAnimation, static element => new SkillAnimationHandle(element));
        Add(m_dispData.m_allRuleEvent, static element => new SkillRuleEventHandle(element));
        Add(m_dispData.m_allElemShootPoint, static element => new SkillShootPointHandle(element));
        Add(m_dispData.m_allElemBullet, static element => new SkillBulletHandle(element));
        Add(m_dispData.m_allElemTranslate, static element => new SkillTranslateHandle(element));
        Add(m_dispData.m_allElemBuff, static element => new SkillBuffHandle(element));
        Add(m_dispData.m_allElemRotate, static element => new SkillRotateHandle(element));
        Add(m_dispData.m_allElemSummonNpc, static element => new SkillSummonNpcHandle(element));
        Add(m_dispData.m_allElemSummonDropItem, static element => new SkillSummonDropItemHandle(element));
        Add(m_dispData.m_allElemLightChain, static element => new SkillLightChainHandle(element));
        Add(m_dispData.m_allElemEffect, static element => new SkillEffectHandle(element));
        Add(m_dispData.m_allElemLineEffect, static element => new SkillLineEffectHandle(element));
        Add(m_dispData.m_allElemSound, static element => new SkillSoundHandle(element));
        Add(m_dispData.m_AllElemHideObj, static element => new SkillHideObjHandle(element));
        Add(m_dispData.m_allElemClear, static element => new SkillClearHandle(element));
        Add(m_dispData.m_AllElemTargetFinds, static element => new SkillFindTargetHandle(element));
        // Of main animation A, main animation B and prepare animation C, this picks B. Elements
        // that Add left out can't be picked, and if no main animation remains the result is null.
        m_animHandle =
            m_handleList.FindLast(static handle => handle is SkillAnimationHandle { ElemData.m_prepareAnim: false })
            as SkillAnimationHandle;
    }

    /// <summary>
    /// Elements with another trigger type get no handle, so StartAll and StopAll don't reach them.
    /// A config error costs only the element concerned; the others still get their handles.
    /// </summary>
    private void Add<T>(T[]? elements, Func<T, SkillElementHandle> create)
        where T : SkillElemData
    {
        foreach (var element in elements ?? [])
        {
            if (element.m_triggerType != SkillElemTriggerType.TriggerTypeRange)
                continue;
            var handle = create(element);
            if (handle.CheckElementConfig() is { } error)
                BLogger.Warning(
                    "skill elemnet config[{0}] error: {1}, RandomSkillLibraryId[{2}]",
                    handle.GetType().FullName!,
                    error,
                    m_skillId
                );
            else
                m_handleList!.Add(handle);
        }
    }

    private void CreateVisualObject()
    {
        if (m_hasVisualPlayData || CasterActor.visual == null)
            return;
        m_hasVisualPlayData = true;
        var param = EntityVisualEventParam.CreateEventParam<EntityVisualSkillPlayParam>(EntityVisualEvent.ACTOR_SKILL_PLAY);
        param.m_skillGID = m_skillGID;
        param.m_skillId = m_skillId;
        param.m_skillDispId = m_skillDispId;
        param.m_dispData = m_dispData;
        // Gives the visual the run itself, and with it the VisualInterface whose callbacks it can
        // set.
        param.m_entityPlayData = this;
        CasterActor.SendVisualEvent(EntityVisualEvent.ACTOR_SKILL_PLAY, param, syncSend: true);
    }

    private void DestroyVisualObject()
    {
        if (!m_hasVisualPlayData)
            return;
        m_hasVisualPlayData = false;
        var param = EntityVisualEventParam.CreateEventParam<EntityVisualSkillDestroyParam>(EntityVisualEvent.ACTOR_SKILL_DESTROY);
        (param.m_skillGID, param.m_skillId) = (m_skillGID, m_skillId);
        CasterActor.SendVisualEvent(EntityVisualEvent.ACTOR_SKILL_DESTROY, param, syncSend: true);
    }
}

/// <summary>Free runs by their timeline, so that casting a skill again makes nothing new.</summary>
public sealed class SkillPlayPool : FSingleton<SkillPlayPool>, FMemPoolBase
{
    /// <summary>
    /// The timeline decides which handles a run has, and the type whether animations are among
    /// them, so a reused run has to match in both.
    /// </summary>
    private readonly Dictionary<(SkillDispData, SkillType), Stack<SkillPlayData>> m_free = [];

    public SkillPlayPool() => FMemPoolMgr.Instance.RegMemPool(this);

    /// <summary>
    /// Takes the run freed last. One made here has no handles until InitHandles.
    /// </summary>
    public SkillPlayData Alloc(SkillDispData timeline, SkillType type) =>
        m_free.TryGetValue((timeline, type), out var free) && free.TryPop(out var play) ? play : new SkillPlayData(timeline, type);

    public void Free(SkillPlayData play)
    {
        // Comes before the push, so that Alloc hands out runs ready for Begin. Free a run only
        // once per use: pushed twice, it could serve two casts at the same time.
        play.Reset();
        FreeOf(play.m_dispData, play.m_skillType).Push(play);
    }

    /// <summary>Makes new ones, with their handles, until so many are free.</summary>
    public void Reserve(SkillDispData timeline, SkillType type, int count)
    {
        // Runs in use don't count. With one free and a count of 3, two are made.
        var free = FreeOf(timeline, type);
        while (free.Count < count)
        {
            free.Push(new SkillPlayData(timeline, type));
            free.Peek().Prepare();
        }
    }

    /// <summary>
    /// Runs in use are not touched. When they are freed later, FreeOf makes a new stack for them.
    /// </summary>
    public void ClearPool() => m_free.Clear();

    private Stack<SkillPlayData> FreeOf(SkillDispData timeline, SkillType type) =>
        m_free.TryGetValue((timeline, type), out var free) ? free : m_free[(timeline, type)] = new();
}
