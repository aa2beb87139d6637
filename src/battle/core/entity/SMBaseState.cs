/*
 * Gives an actor's states their behaviour. ActorSM calls OnLeave on the old state, then OnEnter on
 * the new one, and OnUpdate on the current one at each FixedUpdate. A state leaves by sending an
 * event to PerformTransition, which looks up the target. The objects are built once per machine
 * and reused, so OnEnter must reset what an earlier stay left behind.
 */
namespace Holm.Battle;

/// <summary>A state of an actor. What leads out of it stands in the machine's table.</summary>
public class SMBaseState(ActorSM machine, ActorStateID stateID)
{
    protected readonly ActorSM m_machine = machine;

    public ActorStateID stateID { get; } = stateID;

    public virtual void OnEnter(object? data) { }

    public virtual void OnUpdate() { }

    public virtual void OnLeave() { }
}

/// <summary>Casting. A cast that never ends is ended.</summary>
public sealed class ActorSkillState(ActorSM machine) : SMBaseState(machine, ActorStateID.Skill)
{
    private static readonly FP s_longestCast = 20;

    private FP timeUpdate;

    public override void OnEnter(object? data) => timeUpdate = FP.Zero;

    public override void OnUpdate()
    {
        timeUpdate += m_machine.Context.deltaTime;
        if (timeUpdate <= s_longestCast)
            return;
        BLogger.EditorWarning("skill state timeout ,maybe bug now....");
        // Runs this state's own OnLeave before it returns, which stops the skill; the table then
        // leads to Idle.
        m_machine.PerformTransition(ActorStateEvent.Actor_Finish_Cast, null);
    }

    public override void OnLeave()
    {
        timeUpdate = FP.Zero;
        if (m_machine.m_actor != null)
            m_machine.m_actor.SkillCaster?.StopSkill();
    }
}

/// <summary>Dead, and waiting to be taken away.</summary>
public sealed class ActorDieState(ActorSM machine) : SMBaseState(machine, ActorStateID.Die)
{
    public override void OnEnter(object? data)
    {
        var actor = m_machine.m_actor;
        if (actor == null)
            return;
        // With a time of zero or less, m_waitDestroyTime is left as it was.
        if (actor.ConfigData.m_diedDestroyTime > FP.Zero)
            actor.m_waitDestroyTime = actor.Context.time + actor.ConfigData.m_diedDestroyTime;
        // The actor's CurrState still names the state it died in, since the machine writes it
        // after OnEnter returns.
        actor.Context.actorMgr.OnActorDied(actor);
        actor.SendVisualEvent(EntityVisualEvent.ACTOR_DIE, syncSend: true);
    }
}

/// <summary>Just appeared; for a tenth of a second it can't die.</summary>
public sealed class ActorAppearState(ActorSM machine) : SMBaseState(machine, ActorStateID.Appear)
{
    private FP m_startTime;

    public override void OnEnter(object? data) => m_startTime = m_machine.Context.time;

    public override void OnUpdate()
    {
        if (m_machine.Context.time - m_startTime >= FP.EN1)
            m_machine.PerformTransition(ActorStateEvent.Actor_LeaveAppear, null);
    }
}
