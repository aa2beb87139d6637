/*
 * Defines the states of an actor's machine, largely as tables of which event leads where; an event
 * missing from a state's table is dropped, not kept for later. InitializeState fills the table
 * when the state is added. The machine keeps one object per state and may enter it many times, so
 * times are set anew in OnEnter. The casting and appearing states also send themselves an event
 * when their time is up.
 */
using static Holm.Battle.ActorStateEvent;
using static Holm.Battle.ActorStateID;

namespace Holm.Battle;

public sealed class ActorIdleState() : SMBaseState(Idle)
{
    public override void InitializeState()
    {
        AddTransition(Actor_Move, Move);
        AddTransition(Actor_Enter_Stun, Stun);
        AddTransition(Actor_Skill_Cast, Skill);
        AddTransition(Actor_Die, Die);
        AddTransition(Actor_EnterAppear, Appear);
    }
}

public sealed class ActorMoveState() : SMBaseState(Move)
{
    public override void InitializeState()
    {
        AddTransition(Actor_Skill_Cast, Skill);
        AddTransition(Actor_Enter_Stun, Stun);
        AddTransition(Actor_Arrived, Idle);
        AddTransition(Actor_StopMove, Idle);
        AddTransition(Actor_Die, Die);
    }
}

/// <summary>
/// A move or a cast asked for during a stun is ignored, and the end of the stun leads to Idle, not
/// to what the actor did before.
/// </summary>
public sealed class ActorStunState() : SMBaseState(Stun)
{
    public override void InitializeState()
    {
        AddTransition(Actor_Finish_Stun, Idle);
        AddTransition(Actor_Die, Die);
    }
}

/// <summary>Casting. A cast that never ends is ended.</summary>
public sealed class ActorSkillState() : SMBaseState(Skill)
{
    private static readonly FP s_longestCast = 20;

    private FP timeUpdate;

    public override void InitializeState()
    {
        AddTransition(Actor_Move, Move);
        AddTransition(Actor_Finish_Cast, Idle);
        AddTransition(Actor_Enter_Stun, Stun);
        AddTransition(Actor_Die, Die);
        AddTransition(Actor_EnterAppear, Appear);
    }

    public override void OnEnter(object? data) => timeUpdate = FP.Zero;

    public override void OnUpdate()
    {
        timeUpdate += Context.deltaTime;
        // A sum of exactly 20 still goes on; the first step beyond it ends the cast.
        if (timeUpdate <= s_longestCast)
            return;
        BLogger.EditorWarning("skill state timeout ,maybe bug now....");
        OnReason(Actor_Finish_Cast, null);
    }

    /// <summary>
    /// Reached by every way out, also when the machine is destroyed, so a stun or a death stops the
    /// skill too.
    /// </summary>
    public override void OnLeave()
    {
        timeUpdate = FP.Zero;
        if (OwnActor != null)
            OwnActor.SkillCaster?.StopSkill();
    }
}

/// <summary>Dead for good, and waiting to be taken away.</summary>
public sealed class ActorDieState() : SMBaseState(Die)
{
    public override void OnEnter(object? data)
    {
        var actor = OwnActor;
        if (actor == null)
            return;
        // Zero or less sets no time here, and m_waitDestroyTime keeps its value.
        if (actor.ConfigData.m_diedDestroyTime > FP.Zero)
            actor.m_waitDestroyTime = actor.Context.time + actor.ConfigData.m_diedDestroyTime;
        actor.Context.actorMgr.OnActorDied(actor);
        actor.SendVisualEvent(EntityVisualEvent.ACTOR_DIE, syncSend: true);
    }
}

/// <summary>Just appeared; for a tenth of a second it can't die.</summary>
public sealed class ActorAppearState() : SMBaseState(Appear)
{
    private FP m_startTime;

    /// <summary>
    /// Neither death nor stun is listed, so both are dropped; a move or a cast ends the state, and
    /// with it this protection, before its time.
    /// </summary>
    public override void InitializeState()
    {
        AddTransition(Actor_Move, Move);
        AddTransition(Actor_LeaveAppear, Idle);
        AddTransition(Actor_Skill_Cast, Skill);
    }

    public override void OnEnter(object? data) => m_startTime = Context.time;

    public override void OnUpdate()
    {
        if (Context.time - m_startTime >= FP.EN1)
            OnReason(Actor_LeaveAppear, null);
    }
}
