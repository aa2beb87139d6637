namespace Holm.Battle;

/// <summary>A part of an actor. An actor has at most one of each class, and updates them in the order in which they came.</summary>
public abstract class ActorEntityCmpt
{
    private bool m_callStart;

    public ActorEntity m_actor = null!;

    public BattleContext Context => m_actor.m_context;

    /// <summary>The component is being added; it can't be found yet.</summary>
    public virtual void Awake() { }

    /// <summary>Runs right before the first update.</summary>
    public virtual void Start() { }

    public virtual void FixedUpdate(FP deltaTime) { }

    public virtual void OnDestroy() { }

    public virtual void OnVisualReady() { }

    internal void CallFixedUpdate(FP deltaTime)
    {
        if (!m_callStart)
        {
            m_callStart = true;
            Start();
        }
        FixedUpdate(deltaTime);
    }

    protected void AddEventListener(ActorEntityEventType eventType, Action callback) => Listen(eventType, callback);

    protected void AddEventListener<T1>(ActorEntityEventType eventType, Action<T1> callback) => Listen(eventType, callback);

    protected void AddEventListener<T1, T2>(ActorEntityEventType eventType, Action<T1, T2> callback) => Listen(eventType, callback);

    protected void AddEventListener<T1, T2, T3>(ActorEntityEventType eventType, Action<T1, T2, T3> callback) => Listen(eventType, callback);

    protected void AddEventListener<T1, T2, T3, T4>(ActorEntityEventType eventType, Action<T1, T2, T3, T4> callback) =>
        Listen(eventType, callback);

    private void Listen(ActorEntityEventType eventType, Delegate callback) => m_actor.Event.AddEventListener(eventType, callback, this);
}
