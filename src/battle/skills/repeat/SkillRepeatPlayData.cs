namespace Holm.Battle;

/// <summary>How one skill of one caster reacts to events.</summary>
public sealed class SkillRepeatPlayData
{
    private readonly EventHandles m_handles = new();
    private SkillShootPointNumLimit? m_shareShootlimit;
    private SkillRepeatMgr m_repeatMgr = null!;

    public uint m_skillId { get; private set; }

    /// <summary>How often an attached skill has been cast.</summary>
    public int m_stackCount = 1;

    /// <summary>The skill's timeline has changed: everything begins anew with the next cast.</summary>
    public bool m_dirty;

    public ActorEntity Caster => m_repeatMgr.m_ownActor;
    public BattleContext Context => Caster.m_context;
    public SkillRepeatVisualInterface VisualInter => m_repeatMgr.VisualInter;
    internal List<SkillElementRepeatHandle> AllHandle { get; } = [];

    /// <summary>The pool only holds new ones, made ahead: none goes back, since its bullets may outlive it.</summary>
    internal static SkillRepeatPlayData Take(SkillRepeatMgr repeatMgr, uint skillId)
    {
        var data = FDataPool<SkillRepeatPlayData>.Instance.Alloc();
        (data.m_repeatMgr, data.m_skillId) = (repeatMgr, skillId);
        return data;
    }

    /// <summary>False when something is wrong with the element.</summary>
    public bool AddElementHandle(SkillElementRepeatHandle handle)
    {
        handle.Bind(this);
        if (handle.CheckElementConfig() is { } error)
        {
            BLogger.EditorWarning(
                "skill elemnet config[{0}] error: {1}, RandomSkillLibraryId[{2}]",
                handle.GetType().Name,
                error,
                m_skillId
            );
            return false;
        }
        AllHandle.Add(handle);
        FindList(handle).Add(handle);
        return true;
    }

    public void RemoveHandle(SkillElementRepeatHandle handle)
    {
        FindList(handle).Remove(handle);
        AllHandle.Remove(handle);
        handle.Destroy();
    }

    public void Destroy()
    {
        m_stackCount = 0;
        while (AllHandle.Count > 0)
            RemoveHandle(AllHandle[0]);
    }

    /// <summary>The limit that the skill's bullets and areas share. Whoever asks first sets its time.</summary>
    public SkillShootPointNumLimit TryGetOrCreateShareLimit(FP durTime)
    {
        if (m_shareShootlimit != null)
            return m_shareShootlimit;
        m_shareShootlimit = new SkillShootPointNumLimit();
        m_shareShootlimit.Init(durTime);
        return m_shareShootlimit;
    }

    internal HandleWalk GetHandles(SkillRepeatTriggleEvent eventType) => m_handles.Get(eventType);

    /// <summary>The global ones hear of other skills too.</summary>
    private EventHandles FindList(SkillElementRepeatHandle handle) =>
        handle.GetTriggerType() == SkillElemTriggerType.TriggerTypeRepeat ? m_handles : m_repeatMgr.GlobalHandles;
}
