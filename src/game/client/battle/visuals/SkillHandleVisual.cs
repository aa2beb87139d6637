/*
 * Gives each element of a running skill a handle that shows or plays it: an effect, a line, a
 * sound or the hiding of the caster. The base class guards the order of calls: OnStart runs at
 * most once, OnStop only after a start, and Destroy stops the handle before it runs OnDestroy.
 * Effect and line handles keep the id or timer made in OnStart and end it in OnStop, while the
 * hiding handle does so in OnDestroy. The sound handle leaves its ending to a timer.
 */
namespace Holm.Game;

using Holm.Battle;

/// <summary>What one element of a running skill shows or plays.</summary>
public abstract class SkillHandleVisual(uint handleGID, uint skillId, GameActor caster)
{
    private enum SkillHandleVisualStatus
    {
        ELEM_STATUS_INIT,
        ELEM_STATUS_RUN,
        ELEM_STATUS_STOP,
    }

    private SkillHandleVisualStatus m_status;

    public uint m_skillHandleGID { get; } = handleGID;
    protected uint SkillId { get; } = skillId;
    protected GameActor CasterActor { get; } = caster;

    protected abstract void OnStart();

    protected virtual void OnStop() { }

    protected virtual void OnDestroy() { }

    /// <summary>One that was stopped before never starts.</summary>
    public void Start()
    {
        // A second start is refused as well, so a subclass can fill its fields in OnStart without
        // first releasing older ones.
        if (m_status != SkillHandleVisualStatus.ELEM_STATUS_INIT)
        {
            DLogger.Error("invalid status skillId[{0}] element Type[{1}]", SkillId, GetType().Name);
            return;
        }
        m_status = SkillHandleVisualStatus.ELEM_STATUS_RUN;
        OnStart();
    }

    public void Stop()
    {
        var ran = m_status == SkillHandleVisualStatus.ELEM_STATUS_RUN;
        // The status changes before OnStop runs, and so a repeated Stop, or the one inside
        // Destroy, does not end things twice.
        m_status = SkillHandleVisualStatus.ELEM_STATUS_STOP;
        if (ran)
            OnStop();
    }

    public void Destroy()
    {
        Stop();
        // Runs even for a handle that never started, so an override must cope with fields that
        // OnStart has not set.
        OnDestroy();
    }
}

public sealed class SkillEffectHandleVisual(uint handleGID, SkillElemEffect elemData, uint skillId, GameActor caster)
    : SkillHandleVisual(handleGID, skillId, caster)
{
    /// <summary>
    /// With 0 as the fallback life, a look that has none of its own is ended by OnStop.
    /// </summary>
    private readonly SkillEffectHandleComm m_comm = new(elemData, 0, skillId, caster);
    private ulong m_effectId;

    protected override void OnStart()
    {
        // This only warns. CreateByMode then returns 0 for these modes and nothing is shown.
        if (
            elemData.m_position.m_posMode
            is SkillEffectPosMode.SKILL_EFFECT_TARGET_POS
                or SkillEffectPosMode.SKILL_EFFECT_FOLLOW_TARGET
                or SkillEffectPosMode.SKILL_EFFECT_HIT_POS
        )
            DLogger.Warning("invalid pos mode: {0}", elemData.m_position.m_posMode);
        m_effectId = m_comm.CreateByMode(CasterActor);
    }

    protected override void OnStop() => EffectSys.Instance.DestroyEffect(m_effectId, false);
}

/// <summary>A line along the caster's aim, which may turn with it.</summary>
public sealed class SkillLineEffectHandleVisual(uint handleGID, SkillElemLineEffect elemData, uint skillId, GameActor caster)
    : SkillHandleVisual(handleGID, skillId, caster)
{
    /// <summary>
    /// In seconds, so the aim is followed about 20 times a second. The timer is unscaled and keeps
    /// this pace when game time is slowed.
    /// </summary>
    private const float m_fixedTime = 0.05f;

    private ulong m_lineEffectId;
    private GameTimer? m_gameTimer;

    protected override void OnStart()
    {
        var info = elemData.m_effectInfo;
        var place = new EffectPos();
        place.Init(CasterActor, elemData.m_dummyParam);
        m_lineEffectId = EffectSys.Instance.CreateLineRenderEffect(
            info.m_templatePath,
            place,
            GetRotation(),
            SkillEffectHandleComm.GetScale(info),
            info.m_lifeTime.AsFloat,
            info.m_delayDestroyTime.AsFloat,
            true,
            elemData.m_maxDistance.AsFloat,
            EffectUtil.GetEffectSortingLayer(info, CasterActor.BindEntity),
            new EffectNumLimitParam(EffectNumLimitType.SkillEffect)
        );
        if (elemData.m_isFollowForward)
            m_gameTimer = GameTimerMgr.Instance.CreateUnscaleLoopTimer("SkillEffectStartFollowForward", m_fixedTime, UpdateFollowForward);
    }

    protected override void OnStop()
    {
        EffectSys.Instance.DestroyEffect(m_lineEffectId, false);
        GameTimerMgr.Instance.DestroyTimer(m_gameTimer);
    }

    private void UpdateFollowForward()
    {
        // Looked up by id each time, because the effect can reach the end of its own life while
        // this timer is still running.
        if (EffectSys.Instance.GetEffectObject(m_lineEffectId) is { } effect && CasterActor != null)
            effect.followLocalRot = GetRotation();
    }

    /// <summary>
    /// The extra angle turns the aim about the upright axis: at 90 degrees, a caster who faces
    /// along +z gets a line along +x.
    /// </summary>
    private Quaternion GetRotation() =>
        Quaternion.Euler(0, elemData.m_rotateDegree.AsFloat, 0)
        * Quaternion.LookRotation(BattleCoreUtil.TsToVec(CasterActor.BindEntity!.Forward));
}

/// <summary>A sound plays to its end, or for as long as the element's stop time says.</summary>
public sealed class SkillSoundHandleVisual(uint handleGID, SkillElemSound elemData, uint skillId, GameActor caster)
    : SkillHandleVisual(handleGID, skillId, caster)
{
    protected override void OnStart()
    {
        var sound = AudioSys.GameMgr.PlayWorldSoundEffect(
            GameAudioMixType.Skill,
            GetSoundId(elemData.m_audioConfig),
            CasterActor.Position,
            null
        );
        // The delay counts from the start of the sound. The callback holds the sound itself and
        // not the handle's state, so it still works after the handle is destroyed; stopping the
        // handle does not cut the sound.
        if (elemData.m_isStopWhenSkillEnd)
            GameTimerMgr.Instance.CreateOnceTimer(
                "DestroySoundEffect",
                elemData.m_triggleStop.m_eventTime.AsFloat,
                () => AudioSys.GameMgr.StopAudioClip(sound)
            );
    }

    /// <summary>
    /// A group is drawn from anew on each call, so the same element can sound different each time.
    /// </summary>
    public static int GetSoundId(SkillElemSoundConfig config) =>
        config.m_useSoundGroup ? AudioConfigMgr.Instance.GetRandomSoundID(config.m_soundGroupID) : config.m_soundResId;
}

/// <summary>Hides the caster for a while.</summary>
public sealed class SkillHideObjHandleVisual(uint handleGID, SkillElemHideObj elemData, uint skillId, GameActor caster)
    : SkillHandleVisual(handleGID, skillId, caster)
{
    private GameTimer? m_gameTimer;

    protected override void OnStart()
    {
        // A duration below this hides nothing and makes no timer, which leaves OnDestroy with
        // nothing to undo.
        if (elemData.m_hideInfo.m_durationTime < FP.EN3)
            return;
        Show(false);
        m_gameTimer = GameTimerMgr.Instance.CreateOnceTimer(
            nameof(SkillHideObjHandleVisual),
            elemData.m_hideInfo.m_durationTime.AsFloat,
            () => Show(true)
        );
    }

    protected override void OnDestroy()
    {
        // A timer that is still pending means the caster is still hidden, so he is shown at once
        // in place of the callback that will no longer run. This is not done in OnStop: a stop
        // alone leaves him hidden until the time is up.
        if (GameTimer.IsNull(m_gameTimer))
            return;
        GameTimerMgr.Instance.DestroyTimer(m_gameTimer);
        Show(true);
    }

    private void Show(bool visible)
    {
        // Body and shadow switch together, or a hidden caster would leave his shadow behind.
        CasterActor.Display?.SetModelVisibleByType(visible, ModelType.MainModelType);
        CasterActor.Display?.SetModelVisibleByType(visible, ModelType.ActorShadowModelType);
    }
}
