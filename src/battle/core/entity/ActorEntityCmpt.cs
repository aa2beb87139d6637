/*
 * Gives every component its link to the actor, empty lifecycle hooks to override, and short ways
 * to listen on the actor's bus. A subclass overrides just the hooks it needs; SkillAttrCmpt, for
 * one, takes its layers in Awake and gives them back in OnDestroy.
 */
namespace Holm.Battle;

/// <summary>A part of an actor. An actor has at most one of each class, and updates them in the order in which they came.</summary>
public abstract class ActorEntityCmpt
{
    /// <summary>
    /// Must be set before Awake: SkillAttrCmpt already hands it to its layers there, and Context
    /// and the listener helpers go through it.
    /// </summary>
    public ActorEntity m_actor = null!;
    internal bool m_callStart;
    internal bool m_calledOnDestroy;
    internal bool m_destroy;

    public virtual BattleContext Context => m_actor.Context;
    public virtual void Awake() { }
    public virtual void Start() { }
    public virtual void FixedUpdate(FP deltaTime) { }
    public virtual void OnDestroy() { }
    public virtual void OnVisualReady() { }

    /// <summary>
    /// Passes this component as the owner, the key by which RemoveAllListenerByOwner takes
    /// listeners. The helpers stop at four arguments, so a listener for five has to go to
    /// m_actor.Event itself.
    /// </summary>
    protected void AddEventListener(ActorEntityEventType eventType, Action callback) => m_actor.Event.AddEventListener(eventType, callback, this);
    protected void AddEventListener<T1>(ActorEntityEventType eventType, Action<T1> callback) => m_actor.Event.AddEventListener(eventType, callback, this);
    protected void AddEventListener<T1, T2>(ActorEntityEventType eventType, Action<T1, T2> callback) => m_actor.Event.AddEventListener(eventType, callback, this);
    protected void AddEventListener<T1, T2, T3>(ActorEntityEventType eventType, Action<T1, T2, T3> callback) => m_actor.Event.AddEventListener(eventType, callback, this);
    protected void AddEventListener<T1, T2, T3, T4>(ActorEntityEventType eventType, Action<T1, T2, T3, T4> callback) => m_actor.Event.AddEventListener(eventType, callback, this);
}
