namespace Holm.Game;

using Holm.Battle;

/// <summary>Lets those who fight behind the wall move when they fire: one attack after the other, whatever the rate of their skills.</summary>
public sealed class InsidePlayerAnimCmpt : ActorCmpt
{
    private const float GunTime = 0.1f,
        RobotTime = 0.4233f,
        PetTime = 0.8f,
        ShortestPetTime = 0.01f,
        MuzzleFlashTime = 0.6f;
    private const string MuzzleFlash = "Effect/Battle/muzzle";

    private readonly Action m_onAttackEnd;
    private string? m_muzzleFlash;
    private bool m_isAttacking;
    private int m_curPlayingIdx = -1;
    private GameTimer? m_animeTimer;

    public InsidePlayerAnimCmpt() => m_onAttackEnd = PlayAttackEnd;

    public override void Awake() => AddEntityEventListener(EntityVisualEvent.ACTOR_SKILL_PLAY_ANIM, OnActorPlaySkillAnim);

    public override void OnDestroy() => GameTimerMgr.Instance.DestroyTimer(m_animeTimer);

    private void OnActorPlaySkillAnim(EntityVisualEvent eventId)
    {
        if (m_isAttacking)
            return;
        m_isAttacking = true;
        m_curPlayingIdx = OwnActor.GetActorType() == ActorEntityType.eRobotAssist ? (m_curPlayingIdx + 1) % 2 : 0;
        OwnActor.Display?.UpdateDisplaySkelAnim(m_curPlayingIdx == 0 ? "skill1" : "skill2", false, true);
        m_animeTimer = GameTimerMgr.Instance.CreateOnceTimer(nameof(InsidePlayerAnimCmpt), GetAttackTime(), m_onAttackEnd);
        ShowMuzzleFlash();
    }

    /// <summary>A gun's skin may have a flash of its own.</summary>
    private void ShowMuzzleFlash()
    {
        if (
            OwnActor.Display?.Model is not { WeaponCfg: { } gun }
            || EffectUtil.GetDummyPointTransform(OwnActor, DummyPoint.DM_FIRE) is not { } muzzle
        )
            return;
        m_muzzleFlash ??= WorldObjects.GetVariant(MuzzleFlash, Path.GetFileName(gun.ModelData.ModelFile));
        EffectSys.Instance.CreateWorldPosEffect(
            m_muzzleFlash,
            muzzle.position,
            Quaternion.identity,
            Vector3.one,
            MuzzleFlashTime,
            (int)SkillEffectSortlayer.SORTLAYER_PLAYER_ACTOR_TOP,
            0,
            new EffectNumLimitParam(EffectNumLimitType.OtherSpecialEffects)
        );
    }

    private void PlayAttackEnd()
    {
        m_isAttacking = false;
        if (OwnActor.GetActorType() != ActorEntityType.eGamePlayer)
            OwnActor.Display?.UpdateDisplaySkelAnim(SkelAnimatorParamDefine.Idle, true, true);
    }

    private float GetAttackTime() =>
        OwnActor.GetActorType() switch
        {
            ActorEntityType.eRobotAssist => RobotTime,
            ActorEntityType.ePet => PetConfigMgr.Instance.GetPetBaseCfg(Entity!.CreateData.m_petId)
                is { AtkInterval: > ShortestPetTime } pet
                ? pet.AtkInterval
                : PetTime,
            _ => GunTime,
        };
}
