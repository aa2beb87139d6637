/*
 * Turns an actor's skill events into visuals. On a play event SkillCasterVisualCmpt takes a
 * SkillPlayDataVisual from the pool and files it under the GID of that play; the destroy event
 * hands it back. In between, the running skill reaches SkillPlayDataVisual directly through the
 * hooks that Create sets on its visual interface. These make a SkillHandleVisual for an element
 * and later start, stop and destroy it by the handle's GID. Two more events pass the skill's
 * animation index and speed to the Animator.
 */
namespace Holm.Game;

using Holm.Battle;

/// <summary>Shows what an actor's skills show while they run.</summary>
public sealed class SkillCasterVisualCmpt : ActorCmpt
{
    /// <summary>
    /// Keyed by the GID of one play and not by the skill id, so two plays of the same skill can be
    /// held side by side.
    /// </summary>
    private readonly Dictionary<uint, SkillPlayDataVisual> m_dictSkillPlay = new(1);

    public override void Awake()
    {
        AddEntityEventListener(EntityVisualEvent.ACTOR_SKILL_PLAY, OnSkillPlay);
        AddEntityEventListener(EntityVisualEvent.ACTOR_SKILL_DESTROY, OnSkillDestroy);
        // The event is only a signal: the value is read from VisualRuntime when it arrives, so it
        // must be written there before the event is sent. Without an Animator the change is
        // dropped.
        AddEntityEventListener(
            EntityVisualEvent.ACTOR_SKILL_ANIM_ID_CHANGE,
            _ => OwnActor.Animator?.SetInteger(AnimatorParamDefine.SkillIndex, Entity!.VisualRuntime.SkillAnimIndex)
        );
        AddEntityEventListener(
            EntityVisualEvent.ACTOR_SKILL_ANIM_SCALE_CHANGE,
            _ => OwnActor.Animator?.SetFloat(AnimatorParamDefine.SkillSpeedScale, Entity!.VisualRuntime.SkillAnimScale.AsFloat)
        );
        AddEntityEventListener(EntityVisualEvent.ACTOR_SKILL_CREATE_REPEAT_MGR, OnCreateRepeatMgr);
    }

    public override void OnDestroy()
    {
        // Plays that are still running when the component goes are handed back here, since no
        // destroy event will find them afterwards.
        foreach (var (_, play) in m_dictSkillPlay)
            GameMemPool<SkillPlayDataVisual>.Instance.Free(play);
        m_dictSkillPlay.Clear();
    }

    private void OnSkillPlay(EntityVisualEvent eventId)
    {
        // Both the param and its play data must be there. If not, nothing is filed, and a later
        // destroy event for that GID ends in the EditorFatal branch of OnSkillDestroy.
        if (GetEventParam<EntityVisualSkillPlayParam>() is not { m_entityPlayData: { } playData } param)
        {
            DLogger.Error("invalid play skill visual event param: {0}", ActorName);
            return;
        }
        var play = GameMemPool<SkillPlayDataVisual>.Instance.Alloc();
        play.Create(OwnActor, param.m_skillId, playData.VisualInterface);
        m_dictSkillPlay[param.m_skillGID] = play;
    }

    private void OnSkillDestroy(EntityVisualEvent eventId)
    {
        if (GetEventParam<EntityVisualSkillDestroyParam>() is not { } param)
            DLogger.Error("invalid play skill visual event param: {0}", ActorName);
        else if (m_dictSkillPlay.Remove(param.m_skillGID, out var play))
            GameMemPool<SkillPlayDataVisual>.Instance.Free(play);
        else
            DLogger.EditorFatal("Invalid skillGId: {0} from {1}", param.m_skillGID, ActorName);
    }

    /// <summary>It lives as long as its hooks: what the actor has thrown still lands when he is gone.</summary>
    private void OnCreateRepeatMgr(EntityVisualEvent eventId)
    {
        if (GetEventParam<EntityVisualSkillCreateRepeatMgrParam>()?.visualInter is { } hooks)
            _ = new SkillRepeatVisualMgr(OwnActor, hooks);
    }
}

/// <summary>One running skill: a handle for each of its elements that is seen or heard. The hooks are made once for each object of the pool.</summary>
public sealed class SkillPlayDataVisual : IMemPoolObject
{
    private readonly List<SkillHandleVisual> m_listHandle = [];
    private readonly Action<uint, SkillElemEffect> m_onEffect;
    private readonly Action<uint, SkillElemLineEffect> m_onLineEffect;
    private readonly Action<uint, SkillElemSound> m_onSound;
    private readonly Action<uint, SkillElemHideObj> m_onHideObj;
    private readonly Action<uint> m_onStart,
        m_onStop,
        m_onDestroy;
    private GameActor m_casterActor = null!;
    private uint m_skillId;

    public SkillPlayDataVisual()
    {
        // These lambdas read m_skillId and m_casterActor when they are called, not when they are
        // made, so the same delegates serve whichever skill Create has set up last.
        m_onEffect = (gid, element) => m_listHandle.Add(new SkillEffectHandleVisual(gid, element, m_skillId, m_casterActor));
        m_onLineEffect = (gid, element) => m_listHandle.Add(new SkillLineEffectHandleVisual(gid, element, m_skillId, m_casterActor));
        m_onSound = (gid, element) => m_listHandle.Add(new SkillSoundHandleVisual(gid, element, m_skillId, m_casterActor));
        m_onHideObj = (gid, element) => m_listHandle.Add(new SkillHideObjHandleVisual(gid, element, m_skillId, m_casterActor));
        m_onStart = gid => FindHandle(gid)?.Start();
        m_onStop = gid => FindHandle(gid)?.Stop();
        m_onDestroy = OnHandleDestroy;
    }

    public void InitFromPool() { }

    public void Destroy()
    {
        // The handles are destroyed directly and the list is emptied afterwards, because
        // OnHandleDestroy removes from the list and would break this loop. Handles that still run
        // are stopped on the way.
        foreach (var handle in m_listHandle)
            handle.Destroy();
        m_listHandle.Clear();
        m_casterActor = null!;
    }

    public bool NeedCallClearPool() => false;

    public void OnClearPool() { }

    public void Create(GameActor caster, uint skillId, SkillPlayVisualInterface hooks)
    {
        (m_casterActor, m_skillId) = (caster, skillId);
        // Caster and skill id are already set at this point, as the creating hooks pass them on to
        // each new handle.
        hooks.OnCreateEffectHandle = m_onEffect;
        hooks.OnCreateLineEffectHandle = m_onLineEffect;
        hooks.OnCreateSoundHandle = m_onSound;
        hooks.OnCreateHifrObjHandle = m_onHideObj;
        hooks.OnHandleStart = m_onStart;
        hooks.OnHandleStop = m_onStop;
        hooks.OnHandleDestroy = m_onDestroy;
    }

    private void OnHandleDestroy(uint handleGID)
    {
        if (FindHandle(handleGID) is not { } handle)
            return;
        handle.Destroy();
        m_listHandle.Remove(handle);
    }

    private SkillHandleVisual? FindHandle(uint handleGID)
    {
        // A plain search that returns the first match. An unknown GID is logged and gives null,
        // which turns the start, stop or destroy that asked for it into a no-op.
        foreach (var handle in m_listHandle)
            if (handle.m_skillHandleGID == handleGID)
                return handle;
        DLogger.Error("find handle failed: {0}, SkillID[{1}]", handleGID, m_skillId);
        return null;
    }
}
