/*
 * Turns state changes of the simulated actor into clips, animator flags and the visibility of its
 * shadow. The events only say that something changed; the new value is read from the entity.
 * UpdateCurrState undoes the old state, stores the new one and then enters it. Skill clips take a
 * path of their own and are played only while the stored state is Skill.
 */
namespace Holm.Game;

using Holm.Battle;

/// <summary>Shows the state that the simulated actor is in.</summary>
public sealed class ActorSMVisual : ActorCmpt
{
    private ActorStateID m_currState;

    public override void Awake()
    {
        AddEntityEventListener(EntityVisualEvent.ACTOR_STATE_CHANGE, _ => UpdateCurrState());
        AddEntityEventListener(EntityVisualEvent.ACTOR_SKILL_ANIM_ID_CHANGE, _ => OnSkillAnimChanged());
        // The entity may have entered a state before the listeners were there, so it is read once
        // at the start.
        UpdateCurrState();
    }

    private void UpdateCurrState()
    {
        if (Entity == null || Entity.CurrState == m_currState)
            return;
        // Leaving comes first: from Move to Die this starts idle, which the death clip then
        // replaces. In the other order idle would cover the death.
        Leave(m_currState);
        m_currState = Entity.CurrState;
        Enter(m_currState);
    }

    private void Enter(ActorStateID state)
    {
        if (state == ActorStateID.Move)
            SetMoving(true);
        if (state != ActorStateID.Die)
            return;
        OwnActor.Animator?.SetBool(AnimatorParamDefine.Death, true);
        Play(SkelAnimatorParamDefine.Death, false, true);
        ShowShadow(false);
    }

    private void Leave(ActorStateID state)
    {
        if (state == ActorStateID.Move)
            SetMoving(false);
        if (state != ActorStateID.Die)
            return;
        OwnActor.Animator?.SetBool(AnimatorParamDefine.Death, false);
        ShowShadow(true);
    }

    private void SetMoving(bool moving)
    {
        OwnActor.Animator?.SetBool(AnimatorParamDefine.Moving, moving);
        Play(moving ? SkelAnimatorParamDefine.Run : SkelAnimatorParamDefine.Idle, true, false);
    }

    private void OnSkillAnimChanged()
    {
        if (m_currState != ActorStateID.Skill || Entity == null)
            return;
        // Index 0 stands for no skill clip and brings idle back; other indices pick a clip that
        // plays once.
        var index = Entity.VisualRuntime.SkillAnimIndex;
        if (index == 0)
            Play(SkelAnimatorParamDefine.Idle, true, false);
        else
            Play(SkelAnimatorParamDefine.GetSkill(index), false, false);
    }

    /// <summary>A dead monster casts none, and has no rim.</summary>
    private void ShowShadow(bool show)
    {
        if (OwnActor.GetActorType() != ActorEntityType.eMonster)
            return;
        // Leaving Die brings the shadow back, but not the rim.
        OwnActor.Display?.SetModelVisibleByType(show, ModelType.ActorShadowModelType);
        if (!show)
            OwnActor.Display?.DisableOutLine();
    }

    private void Play(string clip, bool loop, bool forceReplay) => OwnActor.Display?.UpdateDisplaySkelAnim(clip, loop, forceReplay);
}
