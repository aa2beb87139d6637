/*
 * Plays an attack animation when the simulation reports a skill, then returns to idle by a
 * one-shot timer. Reports that come while m_isAttacking is set are dropped, not queued.
 */
namespace Holm.Game;

using Holm.Battle;

/// <summary>Lets the bag and pets move when they fire: one attack after the other, whatever the rate of their skills.</summary>
public sealed class InsidePlayerAnimCmpt : ActorCmpt
{
    private const float RobotTime = 0.4233f,
        PetTime = 0.8f,
        ShortestPetTime = 0.01f;

    private readonly Action m_onAttackEnd;
    private bool m_isAttacking;
    /// <summary>
    /// Starts at -1 so that the first step gives 0.
    /// </summary>
    private int m_curPlayingIdx = -1;
    private GameTimer? m_animeTimer;

    public InsidePlayerAnimCmpt() => m_onAttackEnd = PlayAttackEnd;

    public override void Awake() => AddEntityEventListener(EntityVisualEvent.ACTOR_SKILL_PLAY_ANIM, OnActorPlaySkillAnim);

    /// <summary>
    /// Stops a pending timer, whose callback would otherwise still reach for the actor.
    /// </summary>
    public override void OnDestroy() => GameTimerMgr.Instance.DestroyTimer(m_animeTimer);

    private void OnActorPlaySkillAnim(EntityVisualEvent eventId)
    {
        if (m_isAttacking)
            return;
        m_isAttacking = true;
        // A robot alternates: -1 becomes 0 (skill1), then 1 (skill2), then 0 again. Others stay at
        // skill1.
        m_curPlayingIdx = OwnActor.GetActorType() == ActorEntityType.eRobotAssist ? (m_curPlayingIdx + 1) % 2 : 0;
        OwnActor.Display?.UpdateDisplaySkelAnim(m_curPlayingIdx == 0 ? "skill1" : "skill2", false, true);
        m_animeTimer = GameTimerMgr.Instance.CreateOnceTimer(nameof(InsidePlayerAnimCmpt), GetAttackTime(), m_onAttackEnd);
    }

    private void PlayAttackEnd()
    {
        m_isAttacking = false;
        OwnActor.Display?.UpdateDisplaySkelAnim(SkelAnimatorParamDefine.Idle, true, true);
    }

    private float GetAttackTime()
    {
        if (OwnActor.GetActorType() == ActorEntityType.eRobotAssist)
            return RobotTime;
        // A missing row or an interval of 0.01 or less falls back to 0.8; an interval of 0.5 is
        // used as it is.
        return PetConfigMgr.Instance.GetPetBaseCfg(Entity!.CreateData.m_petId) is { AtkInterval: > ShortestPetTime } pet
            ? pet.AtkInterval
            : PetTime;
    }
}
