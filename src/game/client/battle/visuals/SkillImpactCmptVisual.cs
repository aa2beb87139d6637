/*
 * Turns the outcome of each hit on the owning actor into feedback. Awake subscribes to two events;
 * the bind event then hands over a hooks object, and its callbacks lead into ProcessEntityImpact
 * or ProcessEntityImpactMiss. Numbers, sounds and effects are started there at once, while the
 * flash and the wall's shake are only noted in fields that Update advances frame by frame.
 * InitMonster has to run before a death, or no death effect is shown.
 */
namespace Holm.Game;

using Holm.Battle;

/// <summary>Shows what a hit does: the number, a flash, a squeeze, sparks and sounds, the shaking wall, and the end of a monster.</summary>
public sealed class SkillImpactCmptVisual : ActorCmpt
{
    /// <summary>
    /// Times are in seconds. The angle is in degrees, as ShakeWall writes it to localEulerAngles.
    /// </summary>
    private const float HitEffectTime = 0.6f,
        WallShakeTime = 0.2f,
        WallShakeAngle = 0.6f;

    internal static readonly SysEffectSoundID[] m_wallAudio =
    [
        SysEffectSoundID.SysSoundWallBeHitOne,
        SysEffectSoundID.SysSoundWallBeHitTwo,
        SysEffectSoundID.SysSoundWallBeHitThree,
    ];

    // A hit shows what it was made of.
    private static readonly Dictionary<SkillMagicType, string> s_elements = new()
    {
        [SkillMagicType.SKILL_MAGIC_ICE] = "ice",
        [SkillMagicType.SKILL_MAGIC_FIRE] = "fire",
        [SkillMagicType.SKILL_MAGIC_POISON] = "poison",
        [SkillMagicType.SKILL_MAGIC_THUNDER] = "thunder",
    };

    /// <summary>
    /// One instance serves all misses, so nothing may write to it.
    /// </summary>
    private static readonly DamageInfo s_dodged = new() { isImmunity = true };

    private ModelEffectConfig? m_soulOutEffect;
    private bool m_isFlashing;
    /// <summary>
    /// Seconds since the hit that last started the flash; it means something only while
    /// m_isFlashing is set.
    /// </summary>
    private float m_curFlashTime;
    /// <summary>
    /// The GameTime.time at which the shake ends. 0 means that the wall is at rest, and both Update
    /// and OnWallHit rely on that.
    /// </summary>
    private float m_shakeUntil;

    /// <summary>The effect, and its looks for each element.</summary>
    internal static IEnumerable<string> GetHitEffects(string path) =>
        s_elements.Values.Select(element => WorldObjects.GetVariant(path, element)).Prepend(path);

    public override void Awake()
    {
        AddEventListener<BuffVisualHighLightData?>(ActorEventType.BuffImpactRimEffect, OnBuffRimEffectChanged);
        AddEntityEventListener(EntityVisualEvent.ACTOR_BIND_SKILLIMPACT, OnBindSkillImpactVisual);
        RequestLoopUpdate();
    }

    /// <summary>
    /// Reads the effect once and keeps it, so a later change of the model's config does not alter
    /// what ShowDeadEffect plays.
    /// </summary>
    public void InitMonster() => m_soulOutEffect = Model is { DeathEffect.Path: not "" } model ? model.DeathEffect : null;

    /// <summary>The flash swells until its peak and fades after it.</summary>
    public override void Update()
    {
        // This comes before the return below, because a wall can shake without flashing.
        if (m_shakeUntil > 0)
            ShakeWall();
        if (!m_isFlashing || Model is not { } model)
            return;
        m_curFlashTime += GameTime.deltaTime;
        // Leaving here also protects the division below: if peak and full time are equal, the
        // fading branch is never reached.
        if (m_curFlashTime > model.HitFullFlashTime)
        {
            StopFlash();
            return;
        }
        // The phase runs from 0 to 1 and back. With a peak at 0.1 and a full time of 0.3, it is
        // 0.5 at 0.05, 1 at 0.1 and 0.5 again at 0.2.
        var phase =
            m_curFlashTime <= model.HitFlashTime
                ? m_curFlashTime / model.HitFlashTime
                : (model.HitFullFlashTime - m_curFlashTime) / (model.HitFullFlashTime - model.HitFlashTime);
        // Display cannot be null here, since Model is read through it and was found above.
        OwnActor.Display!.EnableHighLight(model.HitFlashColorR, model.HitFlashColorG, model.HitFlashColorB, model.HitFlashVal * phase);
    }

    private ModelConfig? Model => OwnActor.Display?.MainModelConfig;

    private void OnBindSkillImpactVisual(EntityVisualEvent eventId)
    {
        if (GetEventParam<EntityBindSkillImpactParam>()?.visualInter is not { } hooks)
            return;
        // Plain assignment replaces a handler that was set before, so binding again does not show
        // a hit twice.
        hooks.OnSkillImpact = ProcessEntityImpact;
        hooks.OnSkillImpactMiss = ProcessEntityImpactMiss;
    }

    /// <summary>
    /// The order of the returns decides how much is shown: number and impact sound come first for
    /// hits of no damage too, then death ends the method, then come effect, flash and animation for
    /// hits that hurt.
    /// </summary>
    private void ProcessEntityImpact(uint casterActorID, DamageInfo damageInfo, SkillImpactData impactData, SkillImpactSource? source)
    {
        // A hit that gives mana shows nothing, not even a number.
        if (damageInfo.addMP > FP.Zero)
            return;
        DamageTipsMgr.Instance.CreateDamageTips(OwnActor, damageInfo);
        // A blocked hit counts as hurting even with damage 0, so it still gets its effect and
        // flash.
        var hurts = damageInfo.damage > 0 || damageInfo.isBlockDamage;
        if (OwnActor is WallActor && (damageInfo.damage > 0 || damageInfo.m_runtimeOption.m_hitShield > 0))
            OnWallHit();
        PlayImpactAudio(impactData.m_impactAudio);
        if (damageInfo.isCrit && OwnActor is GameMonsterActor)
            PlaySound((int)SysEffectSoundID.SysSoundCriticalHit);
        if (damageInfo.isDead)
        {
            // The return below skips the flash code, so a flash left running from an earlier hit
            // has to be ended here, or Update would go on lighting the dead actor.
            StopFlash();
            ShowDeadEffect();
            PlaySound(Model?.DeathEffectSound ?? 0);
            return;
        }
        if (!hurts)
            return;
        ShowHitEffect(casterActorID, damageInfo.magicType);
        if (impactData.m_ImpactType == SkillImpactType.HIT_NO_IMPACT)
            return;
        // Each such hit starts the flash from the beginning, also in the middle of a running one.
        // A model without a full flash time does not flash.
        m_isFlashing = Model is { HitFullFlashTime: > 0 };
        m_curFlashTime = 0;
        if (impactData.m_ImpactType is not (SkillImpactType.HIT_RECOVERY or SkillImpactType.HIT_BACKOFF))
            return;
        OwnActor.Animator?.SetInteger(AnimatorParamDefine.ImpactId, 1);
        OwnActor.Animator?.SetInteger(AnimatorParamDefine.ImpactId, 0);
    }

    private void ProcessEntityImpactMiss(uint casterActorID) => DamageTipsMgr.Instance.CreateDamageTips(OwnActor, s_dodged);

    private void StopFlash()
    {
        // The highlight is switched off only if a flash was running, so a call without one leaves
        // the display untouched.
        if (m_isFlashing)
            OwnActor.Display?.DisableHighLight();
        m_isFlashing = false;
    }

    private void ShowHitEffect(uint casterActorID, int magicType)
    {
        if (
            Model is not { HitEffect: not "" } model
            || EffectUtil.GetDummyPointTransform(OwnActor, DummyPoint.DM_ACTOR_S_BREAST) is not { } breast
        )
            return;
        // The second offset goes to the z axis, so both move the effect on the ground plane and
        // its height stays that of the breast point.
        var place = breast.position + new Vector3(model.HintEffectOffsetX, 0, model.HintEffectOffsetY);
        EffectSys.Instance.CreateWorldPosEffect(
            WorldObjects.GetVariant(model.HitEffect, s_elements.GetValueOrDefault((SkillMagicType)magicType)),
            place,
            LookAt(casterActorID, place),
            Vector3.one,
            HitEffectTime,
            (int)SkillEffectSortlayer.SORTLAYER_ACTOR_TOP,
            0,
            new EffectNumLimitParam(EffectNumLimitType.HitEffect)
        );
    }

    private void ShowDeadEffect()
    {
        if (m_soulOutEffect is not { } effect)
            return;
        var place = EffectUtil.GetDummyPointPosition(OwnActor, effect.Dummy);
        EffectSys.Instance.CreateWorldPosEffect(
            effect.Path,
            place,
            Quaternion.identity,
            Vector3.one * effect.Scale,
            effect.DurTime,
            (int)SkillEffectSortlayer.SORTLAYER_ACTOR_TOP,
            0,
            new EffectNumLimitParam(EffectNumLimitType.DeadEffect)
        );
    }

    /// <summary>
    /// Turns the effect towards the caster around the vertical axis only, as y is dropped. A caster
    /// that no longer exists, or one nearer than 0.01 (0.0001 squared), gives no usable direction
    /// and leaves the effect unturned.
    /// </summary>
    private static Quaternion LookAt(uint casterActorID, Vector3 place)
    {
        var caster = ActorManager.Instance.GetActorByID(casterActorID);
        if (caster == null)
            return Quaternion.identity;
        var way = caster.Position - place;
        return way.sqrMagnitude < 0.0001f ? Quaternion.identity : Quaternion.LookRotation(way with { y = 0 });
    }

    private void PlayImpactAudio(SkillImpactAudioData? audio)
    {
        if (audio == null || Model is not { HitSoundMatId: > 0 } model)
            return;
        // The skill's material and the model's HitSoundMatId together pick the sounds:
        // AudioMatJian on a model with 2 looks up the pair 4 and 2. Types not listed bring their
        // own id, and a result below 1 stays silent.
        var material = audio.m_audioMatType switch
        {
            SkillImpactAudioMatType.AudioMatNone => 0,
            SkillImpactAudioMatType.AudioMatNormal => 1,
            SkillImpactAudioMatType.AudioMatJian => 4,
            SkillImpactAudioMatType.AudioMatNu => 5,
            SkillImpactAudioMatType.AudioMatShan => 2,
            SkillImpactAudioMatType.AudioMatFeiDao => 3,
            _ => audio.m_customAudioMatId,
        };
        if (material < 1 || AudioConfigMgr.Instance.GetHitSoundId(material, model.HitSoundMatId) is not { Count: > 0 } sounds)
            return;
        PlaySound(sounds[Random.Shared.Next(sounds.Count)].SoundID);
    }

    /// <summary>
    /// An id of 0 or less means no sound, so callers can pass on a missing id unchecked.
    /// </summary>
    private void PlaySound(int sound)
    {
        if (sound > 0)
            AudioSys.GameMgr.PlayWorldSoundEffect(GameAudioMixType.Skill, sound, OwnActor.Position, null);
    }

    /// <summary>One shake at a time, one sound for each hit.</summary>
    private void OnWallHit()
    {
        // A hit during a shake does not prolong it; only ShakeWall sets the field back to 0.
        if (m_shakeUntil == 0)
            m_shakeUntil = GameTime.time + WallShakeTime;
        AudioSys.GameMgr.PlayUISoundEffect(m_wallAudio[Random.Shared.Next(m_wallAudio.Length)]);
    }

    private void ShakeWall()
    {
        if ((OwnActor as WallActor)?.ShakeModel() is not { } wall)
            return;
        // Falls from 1 to exactly 0. The clamp matters: the last frame then writes a zero angle,
        // and the test below can end the shake.
        var left = Math.Max(m_shakeUntil - GameTime.time, 0) / WallShakeTime;
        // Two full swings that shrink with the time left. With 0.175 seconds to go, left is 0.875,
        // the sine is -1 and the angle -0.525 degrees.
        wall.transform.localEulerAngles = new Vector3(0, 0, MathF.Sin(left * MathF.Tau * 2) * left * WallShakeAngle);
        if (left == 0)
            m_shakeUntil = 0;
    }

    /// <summary>
    /// Dividing by 255 brings each channel to the range of Color, so 255 becomes 1. Null takes the
    /// tint away by setting white.
    /// </summary>
    private void OnBuffRimEffectChanged(BuffVisualHighLightData? rim) =>
        OwnActor.Display?.SetActorColor(
            rim == null ? Color.white : new Color(rim.m_color.x / 255, rim.m_color.y / 255, rim.m_color.z / 255)
        );
}
