using static Holm.Battle.ActorStateEvent;
using static Holm.Battle.BuffStateID;

namespace Holm.Battle;

/// <summary>The states that an actor's buffs have put it in. A state may keep others from beginning; when it begins, it ends them.</summary>
public sealed class BuffStateMgr
{
    private const int Count = (int)BUFF_STATE_MAX;

    // The states of which the actor and its visual hear.
    private static readonly (BuffStateID State, ActorStateEvent Enter, ActorStateEvent Leave)[] s_announced =
    [
        (BUFF_STATE_STUN, Actor_Enter_Stun, Actor_Finish_Stun),
        (BUFF_STATE_PARALYSIS, Actor_Enter_Paralysis, Actor_Finish_Paralysis),
        (BUFF_STATE_FREEZE, Actor_Enter_Freeze, Actor_Finish_Freeze),
        (BUFF_STATE_ABSOLUTE_STUN, Actor_Enter_Stun, Actor_Finish_Stun),
        (BUFF_STATE_ABSOLUTE_PARALYSIS, Actor_Enter_Paralysis, Actor_Finish_Paralysis),
        (BUFF_STATE_ABSOLUTE_FREEZE, Actor_Enter_Freeze, Actor_Finish_Freeze),
        (BUFF_STATE_DEEP_FREEZE, Actor_Enter_Freeze, Actor_Finish_Freeze),
        (BUFF_STATE_CHANGE_MODEL_STATE, NullTransitionID, NullTransitionID),
    ];

    private readonly bool[] m_allState = new bool[Count];
    private readonly BuffState?[] m_allStateLogic = new BuffState?[Count];

    public void InitAllState(ActorEntity actor)
    {
        foreach (var (state, enter, leave) in s_announced)
            m_allStateLogic[(int)state] = new BuffState(state, actor, enter, leave);
    }

    /// <summary>False when another state refuses it. One that lasts already keeps its parameter.</summary>
    public bool SetState(int stateId, FP param1)
    {
        if (m_allState[stateId])
            return true;
        if (CheckMutexState(stateId))
            return false;
        for (var other = 1; other < Count; other++)
            if (m_allState[other] && Excludes(stateId, other))
                ClrState(other);
        m_allState[stateId] = true;
        m_allStateLogic[stateId]?.Enter(param1);
        return true;
    }

    public void ClrState(int stateId)
    {
        if (!m_allState[stateId])
            return;
        m_allState[stateId] = false;
        m_allStateLogic[stateId]?.Leave();
    }

    /// <summary>True when a state that lasts refuses this one.</summary>
    public bool CheckMutexState(int state)
    {
        for (var other = 1; other < Count; other++)
            if (m_allState[other] && other != state && Excludes(other, state))
                return true;
        return false;
    }

    public bool IsBuffState(BuffStateID stateId) => IsBuffState((int)stateId);

    public bool IsBuffState(int stateId)
    {
        if (stateId is > 0 and < Count)
            return m_allState[stateId];
        BLogger.EditorFatal("stateId out of range");
        return false;
    }

    /// <summary>The parameter with which an announced state began; others have none.</summary>
    public bool GetStateParamFromVisual(BuffStateID stateId, out FP param)
    {
        var logic = (uint)stateId < Count ? m_allStateLogic[(int)stateId] : null;
        var isRunning = logic is { m_running: true };
        param = isRunning ? logic!.m_param : FP.Zero;
        return isRunning;
    }

    public void Destroy()
    {
        foreach (var logic in m_allStateLogic)
            logic?.Leave();
    }

    /// <summary>Whether the first state doesn't let the second be.</summary>
    private static bool Excludes(int state, int other) =>
        BuffConfigMgr.Instance.GetStateRelate(other, state) == StateRelateType.StateReplaceAndMutex;
}
