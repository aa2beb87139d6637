/*
 * Reacts to the events of a running skill with effects, hidden models or sounds. The base class
 * gives each event an empty body, so a subclass overrides only those it answers. A handle owns
 * what it has started, be it an effect id, a list of hidden actors, or a sound with its timers.
 * OnDestroy gives that up again, so it has to be called before a handle is dropped.
 */
namespace Holm.Game;

using Holm.Battle;

public abstract class SkillRepeatHandleVisual(uint handleGID)
{
    /// <summary>
    /// The key by which SkillRepeatVisualMgr finds the handle that an event is meant for.
    /// </summary>
    public uint m_handleGID { get; } = handleGID;

    public virtual void OnDestroy() { }

    public virtual void OnShootTarget(in SkillShootTargetDataVisual shootData) { }

    public virtual void OnTranslateStart() { }

    public virtual void OnHitScene(HitWallTriggerData hit) { }

    public virtual void OnSelfTrigger() { }

    public virtual void OnBulletCreate() { }

    public virtual void OnSkillDurationChange(float durationTime) { }
}

/// <summary>Each time the new effect takes the place of the one before.</summary>
public sealed class SkillRepeatEffectHandleVisual(uint handleGID, uint skillId, SkillElemEffect elemData, GameActor caster)
    : SkillRepeatHandleVisual(handleGID)
{
    private const float LongestLife = 5;

    private readonly SkillEffectHandleComm m_comm = new(elemData, LongestLife, skillId, caster);
    /// <summary>
    /// The effect that this handle has to destroy; 0 when there is none.
    /// </summary>
    private ulong m_effectId;

    public override void OnDestroy() => Replace(0);

    public override void OnTranslateStart() => OnSelfTrigger();

    /// <summary>
    /// The argument is evaluated first, so the new effect exists before Replace destroys the old
    /// one.
    /// </summary>
    public override void OnSelfTrigger() => Replace(m_comm.CreateByMode(caster));

    /// <summary>
    /// Any other position mode yields 0, so a shot then removes the current effect and puts nothing
    /// in its place.
    /// </summary>
    public override void OnShootTarget(in SkillShootTargetDataVisual shootData) =>
        Replace(
            elemData.m_position.m_posMode switch
            {
                SkillEffectPosMode.SKILL_EFFECT_CASTER_POS => m_comm.CreateCasterWorldEffect(caster),
                SkillEffectPosMode.SKILL_EFFECT_FOLLOW_TARGET => m_comm.CreateTargetFollowEffect(caster, shootData.m_target),
                SkillEffectPosMode.SKILL_EFFECT_TARGET_POS => m_comm.CreateTargetWorldEffect(caster, shootData.m_target),
                _ => 0,
            }
        );

    /// <summary>
    /// Only elements placed at the hit position show something here; for others the hit on the
    /// scene ends the current effect.
    /// </summary>
    public override void OnHitScene(HitWallTriggerData hit) =>
        Replace(
            elemData.m_position.m_posMode == SkillEffectPosMode.SKILL_EFFECT_HIT_POS
                ? m_comm.CreateHitEffect(caster, BattleCoreUtil.TsToVec(hit.hitPos), BattleCoreUtil.TsToVec(hit.hitNormal))
                : 0
        );

    public override void OnSkillDurationChange(float durationTime)
    {
        if (!elemData.m_dynamicLifeTime || m_effectId == 0)
            return;
        // No time left ends the effect at once. Otherwise its life is set anew, provided that the
        // effect system still knows it.
        if (durationTime <= 0)
            Replace(0);
        else
            EffectSys.Instance.GetEffectObject(m_effectId)?.SetDuration(durationTime);
    }

    /// <summary>
    /// The only place that writes m_effectId. The old effect must go before its id is overwritten,
    /// as nothing else here remembers it.
    /// </summary>
    private void Replace(ulong effectId)
    {
        EffectSys.Instance.DestroyEffect(m_effectId, false);
        m_effectId = effectId;
    }
}

/// <summary>Hides whoever is hit, or the caster, for a while. The first recovery shows all of them again.</summary>
public sealed class SkillRepeatHideObjHandleVisual(uint handleGID, uint skillId, SkillElemHideObj elemData, GameActor caster)
    : SkillRepeatHandleVisual(handleGID)
{
    /// <summary>
    /// Actors hidden and not yet shown again, each held once even if hit repeatedly.
    /// </summary>
    private readonly List<GameActor> allActors = [];
    private readonly string m_source = $"hidden by skill {skillId}";
    private GameTimer? m_gameTimer;

    public override void OnShootTarget(in SkillShootTargetDataVisual shootData)
    {
        var hide = elemData.m_hideInfo;
        var actor = hide.m_hitTarget ? shootData.m_target : caster;
        // A duration below FP.EN3 counts as none, so nothing is hidden.
        if (hide.m_durationTime < FP.EN3 || actor == null)
            return;
        if (!allActors.Contains(actor))
            allActors.Add(actor);
        actor.Display?.SetModelVisibleByType(false, ModelType.MainModelType);
        // A running timer is not restarted. With a duration of 2 seconds, an actor hit at 0 and
        // another at 1.5 both return at 2, the second after only half a second.
        if (GameTimer.IsNull(m_gameTimer))
            m_gameTimer = GameTimerMgr.Instance.CreateOnceTimer(m_source, hide.m_durationTime.AsFloat, RecoveryVisible);
    }

    /// <summary>
    /// The timer goes first so that it cannot fire for a dropped handle; then the models are shown
    /// by hand, since they would otherwise stay hidden.
    /// </summary>
    public override void OnDestroy()
    {
        GameTimerMgr.Instance.DestroyTimer(m_gameTimer);
        RecoveryVisible();
    }

    private void RecoveryVisible()
    {
        foreach (var actor in allActors)
            actor.Display?.SetModelVisibleByType(true, ModelType.MainModelType);
        // Emptying the list makes a second recovery, such as the one from OnDestroy after the
        // timer has fired, do nothing.
        allActors.Clear();
    }
}

/// <summary>Plays a sound once or a number of times for each event; one that has to be stopped plays no second time until then.</summary>
public sealed class SkillRepeatSoundHandleVisual(uint handleGID, uint skillId, SkillElemSound elemData, GameActor caster)
    : SkillRepeatHandleVisual(handleGID)
{
    private readonly string m_source = $"sound of skill {skillId}";
    /// <summary>
    /// The sound started last; 0 when none was started or DestroySound has run.
    /// </summary>
    private uint m_curSoundGId;
    private int m_playCnt;
    private float m_startPlayTime;
    private GameTimer? m_stopTimer,
        m_mulPlay;

    public override void OnShootTarget(in SkillShootTargetDataVisual shootData) => MultiPlaySound();

    public override void OnSelfTrigger() => MultiPlaySound();

    public override void OnBulletCreate() => MultiPlaySound();

    public override void OnHitScene(HitWallTriggerData hit) => MultiPlaySound();

    public override void OnDestroy() => DestroySound();

    /// <summary>Sounds that last as long as their skill end now, or later.</summary>
    public override void OnSkillDurationChange(float durationTime)
    {
        // The duration counts from the start of the sound. Begun at 10 and told 2 seconds at 10.5,
        // it has 1.5 left.
        if (elemData.m_soundStopType == SkillSoundPlayStopType.SoundPlayStopSkillTime && m_curSoundGId != 0)
            StopAfter(m_startPlayTime + durationTime - GameTime.time);
    }

    /// <summary>
    /// Starts a series or, if one is running, sets its count back so that it goes on longer instead
    /// of running twice. The timer must exist before the direct call to PlaySound, which destroys
    /// it once the count is reached; with a count of 1 that is in this very call.
    /// </summary>
    private void MultiPlaySound()
    {
        m_playCnt = 0;
        if (elemData.m_mulPlay && GameTimer.IsNull(m_mulPlay))
            m_mulPlay = GameTimerMgr.Instance.CreateLoopTimer(m_source, elemData.m_mulPlayInterval.AsFloat, PlaySound);
        PlaySound();
    }

    private void PlaySound()
    {
        // The first play counts too: for a count of 3, one comes from the event and two from the
        // timer.
        if (elemData.m_mulPlay && ++m_playCnt >= elemData.m_mulPlayCnt)
            GameTimerMgr.Instance.DestroyTimer(m_mulPlay);
        var isStopped = elemData.m_soundStopType != SkillSoundPlayStopType.SoundPlayStopAuto;
        if (m_curSoundGId != 0 && isStopped && !elemData.m_mulPlay)
            return;
        m_curSoundGId = AudioSys.GameMgr.PlayWorldSoundEffect(
            GameAudioMixType.Skill,
            SkillSoundHandleVisual.GetSoundId(elemData.m_audioConfig),
            caster.Position,
            null
        );
        // In a series the stop timer set by the first play stays, so later plays do not put off
        // the end.
        if (!isStopped || !GameTimer.IsNull(m_stopTimer))
            return;

        // One that lasts as long as its skill hears in this same frame how long that is.
        m_startPlayTime = GameTime.time;
        // Without a word on the skill's duration, the timer of 0 seconds ends the sound.
        StopAfter(elemData.m_soundStopType == SkillSoundPlayStopType.SoundPlayStopCustomTime ? GetCustomTime() : 0);
    }

    /// <summary>
    /// The attribute lengthens the time by a fraction: a play time of 2 with 0.5 gives 3 seconds.
    /// Skills marked with NotAffectByAttr 1 keep the plain time.
    /// </summary>
    private float GetCustomTime()
    {
        var longer = FP.Zero;
        if (caster.BindEntity != null && SkillConfigMgr.Instance.GetSkillBaseConfig(skillId) is not { NotAffectByAttr: 1 })
            caster.BindEntity.ImpactSkillAttr(ActorAttrDataType.SkillDuration, ref longer, skillId, elemData.m_subSkillID);
        return (elemData.m_customPlayTime * (longer + 1)).AsFloat;
    }

    /// <summary>
    /// Replaces the earlier stop timer, so that an outdated one cannot cut the sound short. A time
    /// already past becomes 0.
    /// </summary>
    private void StopAfter(float seconds)
    {
        GameTimerMgr.Instance.DestroyTimer(m_stopTimer);
        m_stopTimer = GameTimerMgr.Instance.CreateOnceTimer(m_source, Math.Max(seconds, 0), DestroySound);
    }

    private void DestroySound()
    {
        AudioSys.GameMgr.StopAudioClip(m_curSoundGId);
        m_curSoundGId = 0;
        GameTimerMgr.Instance.DestroyTimer(m_stopTimer);
        // Without this the series would start the sound again at its next interval.
        GameTimerMgr.Instance.DestroyTimer(m_mulPlay);
    }
}
