using static Holm.Battle.ActorStateEvent;
using static Holm.Battle.ActorStateID;

namespace Holm.Battle;

/// <summary>What an actor is doing, coarsely. Others ask for a change by an event; the table decides.</summary>
public sealed class ActorSM : ActorEntityCmpt
{
    // What isn't listed changes nothing. A dead actor stays dead, and one that appears can't die yet.
    private static readonly ActorStateID[,] s_next = BuildTable(
        (Idle, Actor_Move, Move),
        (Idle, Actor_Enter_Stun, Stun),
        (Idle, Actor_Skill_Cast, Skill),
        (Idle, Actor_Die, Die),
        (Idle, Actor_EnterAppear, Appear),
        (Move, Actor_Skill_Cast, Skill),
        (Move, Actor_Enter_Stun, Stun),
        (Move, Actor_Arrived, Idle),
        (Move, Actor_StopMove, Idle),
        (Move, Actor_Die, Die),
        (Skill, Actor_Move, Move),
        (Skill, Actor_Finish_Cast, Idle),
        (Skill, Actor_Enter_Stun, Stun),
        (Skill, Actor_Die, Die),
        (Skill, Actor_EnterAppear, Appear),
        (Stun, Actor_Finish_Stun, Idle),
        (Stun, Actor_Die, Die),
        (Appear, Actor_Move, Move),
        (Appear, Actor_LeaveAppear, Idle),
        (Appear, Actor_Skill_Cast, Skill)
    );

    private readonly SMBaseState[] m_states;
    private SMBaseState? m_current;

    public ActorSM() =>
        m_states = [
            new SMBaseState(this, Idle),
            new SMBaseState(this, Move),
            new ActorSkillState(this),
            new ActorDieState(this),
            new SMBaseState(this, Stun),
            new ActorAppearState(this),
        ];

    public override void Awake()
    {
        m_actor.CurrState = Idle;
        m_current = Find(Idle);
        AddEventListener<ActorStateEvent, object?>(ActorEntityEventType.ActorStateEvent, PerformTransition);
    }

    public override void FixedUpdate(FP deltaTime) => m_current?.OnUpdate();

    public override void OnDestroy()
    {
        var last = m_current;
        m_current = null;
        last?.OnLeave();
    }

    /// <summary>The new state has been entered before anyone hears of the change.</summary>
    public void PerformTransition(ActorStateEvent trans, object? data)
    {
        if (m_current == null)
            return;
        var next = s_next[(int)m_current.stateID, (int)trans];
        if (next == NullStateID)
            return;
        m_current.OnLeave();
        m_current = Find(next);
        m_current.OnEnter(data);
        // Who hears of a death may have taken the actor away.
        if (m_current != null)
            m_actor.CurrState = m_current.stateID;
    }

    private SMBaseState Find(ActorStateID id) => m_states[id - Idle];

    private static ActorStateID[,] BuildTable(params ReadOnlySpan<(ActorStateID From, ActorStateEvent Event, ActorStateID To)> transitions)
    {
        var table = new ActorStateID[(int)Count, (int)Actor_State_Max];
        foreach (var (from, trigger, to) in transitions)
            table[(int)from, (int)trigger] = to;
        return table;
    }
}
