/*
 * Lets BuffStateMgr switch one state of one actor on and off, with m_running turning a repeated
 * Enter or Leave into nothing, so that beginnings and ends are told in turn.
 */
namespace Holm.Battle;

/// <summary>Tells the actor, then its visual, that a state begins or ends.</summary>
public sealed class BuffState(BuffStateID buffStateId, ActorEntity actor, ActorStateEvent enterEvent, ActorStateEvent leaveEvent)
{
    public bool m_running { get; private set; }
    public FP m_param { get; private set; }

    public void Enter(FP param1)
    {
        if (m_running)
            return;
        // Both are set before Tell, so a listener that asks for the parameter already finds the
        // new one.
        m_param = param1;
        m_running = true;
        Tell(enterEvent);
    }

    public void Leave()
    {
        if (!m_running)
            return;
        m_running = false;
        Tell(leaveEvent);
    }

    private void Tell(ActorStateEvent eventId)
    {
        ActorEntityEventHelper.SendStateEvent(actor, eventId);
        var param = EntityVisualEventParam.CreateEventParam<EntityBuffStateChangeParam>(EntityVisualEvent.ACTOR_BUFF_STATE_CHANGE);
        param.buffStateId = (int)buffStateId;
        actor.SendVisualEvent(EntityVisualEvent.ACTOR_BUFF_STATE_CHANGE, param);
    }
}
