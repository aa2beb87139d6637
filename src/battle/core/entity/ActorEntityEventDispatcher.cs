/*
 * Connects senders and listeners of one actor by event id, with up to five arguments.
 * ActorEntityCmpt registers callbacks with the component as owner, and ActorEntityEventHelper does
 * the sending. Callbacks arrive as plain Delegate and the argument types of SendEvent are inferred
 * at the call, so the compiler does not check that a listener's parameters match what is sent.
 */
namespace Holm.Battle;

/// <summary>An actor's own event bus. Listeners run at once, in the order of their list, which is part of the battle's outcome.</summary>
public sealed class ActorEntityEventDispatcher
{
    public void AddEventListener(ActorEntityEventType eventId, Delegate callback, object owner) => throw new NotImplementedException();
    public void RemoveEventListener(ActorEntityEventType eventId, Delegate callback) => throw new NotImplementedException();
    public void RemoveAllListenerByOwner(object owner) => throw new NotImplementedException();
    public void SendEvent(ActorEntityEventType eventId) => throw new NotImplementedException();
    public void SendEvent<T1>(ActorEntityEventType eventId, T1 a1) => throw new NotImplementedException();
    public void SendEvent<T1, T2>(ActorEntityEventType eventId, T1 a1, T2 a2) => throw new NotImplementedException();
    public void SendEvent<T1, T2, T3>(ActorEntityEventType eventId, T1 a1, T2 a2, T3 a3) => throw new NotImplementedException();
    public void SendEvent<T1, T2, T3, T4>(ActorEntityEventType eventId, T1 a1, T2 a2, T3 a3, T4 a4) => throw new NotImplementedException();
    public void SendEvent<T1, T2, T3, T4, T5>(ActorEntityEventType eventId, T1 a1, T2 a2, T3 a3, T4 a4, T5 a5) => throw new NotImplementedException();
}
