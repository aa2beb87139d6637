/*
 * Links the hooks of an actor's skills to the handles that show them. The constructor fills in the
 * callbacks: creating adds a handle to the list, events are passed to the handle with the same id,
 * and destroying ends and removes it. Battle data is turned into actors, vectors and floats on the
 * way.
 */
namespace Holm.Game;

using Holm.Battle;

/// <summary>Shows those elements of an actor's skills that react to events: shots that hit, moves, bullets.</summary>
public sealed class SkillRepeatVisualMgr
{
    private readonly List<SkillRepeatHandleVisual> m_listHandle = [];
    private readonly GameActor m_ownActor;
    private bool m_destroy;

    public SkillRepeatVisualMgr(GameActor ownActor, SkillRepeatVisualInterface hooks)
    {
        m_ownActor = ownActor;
        hooks.OnCreateEffectHandle = (gid, skill, element) =>
            m_listHandle.Add(new SkillRepeatEffectHandleVisual(gid, skill, element, ownActor));
        hooks.OnCreateSoundHandle = (gid, skill, element) =>
            m_listHandle.Add(new SkillRepeatSoundHandleVisual(gid, skill, element, ownActor));
        hooks.OnCreateHideObjHandle = (gid, skill, element) =>
            m_listHandle.Add(new SkillRepeatHideObjHandleVisual(gid, skill, element, ownActor));
        // This only silences the report in FindHandle. The handles stay in the list until
        // OnDestroyHandle is called for each.
        hooks.OnSelfDestroy = () => m_destroy = true;
        hooks.OnDestroyHandle = OnDestroyHandle;
        hooks.OnShootTarget = OnShootTarget;
        hooks.OnTranslateStart = (gid, skill) => FindHandle(gid, skill)?.OnTranslateStart();
        // The end of a move has no method of its own and counts as a self trigger.
        hooks.OnTranslateFinish = (gid, skill) => FindHandle(gid, skill)?.OnSelfTrigger();
        hooks.OnHitScene = (gid, skill, hit) => FindHandle(gid, skill)?.OnHitScene(hit);
        hooks.OnSelfTrigger = (gid, skill) => FindHandle(gid, skill)?.OnSelfTrigger();
        hooks.OnSkillDurationChange = (gid, skill, duration) => FindHandle(gid, skill)?.OnSkillDurationChange(duration.AsFloat);
        hooks.OnBulletCreate = (gid, skill) => FindHandle(gid, skill)?.OnBulletCreate();
    }

    private void OnDestroyHandle(uint handleGID, uint skillId)
    {
        if (FindHandle(handleGID, skillId) is not { } handle)
            return;
        // The handle must clean up before it leaves the list, which is where later calls would
        // look for it.
        handle.OnDestroy();
        m_listHandle.Remove(handle);
    }

    private void OnShootTarget(uint handleGID, uint skillId, SkillShootTargetData data)
    {
        var target = ActorManager.Instance.GetActorByEntity(data.m_target);
        // A target without an actor drops the shot before any handle is looked up.
        if (target == null)
            return;
        FindHandle(handleGID, skillId)
            ?.OnShootTarget(new SkillShootTargetDataVisual(target, data.m_isMiss, data.m_isDead, BattleCoreUtil.TsToVec(data.m_inDir)));
    }

    /// <summary>
    /// Only the handle id is compared; the skill id serves the error message. After OnSelfDestroy,
    /// a late event for an unknown handle is ignored without a report.
    /// </summary>
    private SkillRepeatHandleVisual? FindHandle(uint handleGID, uint skillId)
    {
        foreach (var handle in m_listHandle)
            if (handle.m_handleGID == handleGID)
                return handle;
        if (!m_destroy)
            DLogger.EditorFatal("find repeat visual handle failed:{0}, SKillID[{1}]", handleGID, skillId);
        return null;
    }
}
