using System.Collections;

namespace Holm.Engine;

/// <summary>A part of a scene object: what it looks like, or what it does.</summary>
public abstract class Component : EngineObject
{
    public SceneObject sceneObject { get; internal set; } = null!;
    public Transform transform => sceneObject.transform;

    public override string name
    {
        get => sceneObject.name;
        set => sceneObject.name = value;
    }

    public T? GetComponent<T>()
        where T : class => sceneObject.GetComponent<T>();

    public T? GetComponentInChildren<T>(bool includeInactive = false)
        where T : class => sceneObject.GetComponentInChildren<T>(includeInactive);

    public T? GetComponentInParent<T>()
        where T : class => sceneObject.GetComponentInParent<T>();

    private protected override void OnDestroyRequested() => sceneObject.RemoveComponent(this);

    internal void MarkDestroyed() => IsDestroyed = true;
}

/// <summary>
/// A component with a life of its own. The engine calls, in this order: OnCreate inside the add, OnEnable,
/// Start before the first update, then each frame FixedUpdate (any number of times), Update and LateUpdate;
/// OnDisable and OnDestroy at the end. Nothing but OnCreate and OnDestroy reaches an object that is not active.
/// What a callback throws is logged and ends that callback alone.
/// </summary>
public abstract class Behaviour : Component
{
    private bool m_enabled = true;

    [NotCloned]
    private bool m_created;

    [NotCloned]
    private bool m_running;

    public bool enabled
    {
        get => m_enabled;
        set
        {
            if (m_enabled == value)
                return;
            m_enabled = value;
            SyncRunning();
        }
    }

    public bool isActiveAndEnabled => m_enabled && sceneObject.activeInHierarchy;

    /// <summary>Runs the first step at once and one more each frame, until the steps end, the handle is stopped or the object is switched off.</summary>
    public Routine StartRoutine(IEnumerator steps) => Routine.Start(this, steps);

    public void StopRoutine(Routine? routine) => routine?.Stop();

    protected internal virtual void OnCreate() { }

    protected internal virtual void OnEnable() { }

    protected internal virtual void Start() { }

    protected internal virtual void FixedUpdate() { }

    protected internal virtual void Update() { }

    protected internal virtual void LateUpdate() { }

    protected internal virtual void OnDisable() { }

    protected internal virtual void OnDestroy() { }

    protected internal virtual void OnApplicationFocus(bool focus) { }

    protected internal virtual void OnApplicationPause(bool pause) { }

    protected internal virtual void OnApplicationQuit() { }

    /// <summary>Counts how often it was switched on or off, or left the frames, so that a list of callbacks knows its outdated entries.</summary>
    [field: NotCloned]
    internal int SwitchCount { get; private set; }

    [field: NotCloned]
    internal bool Started { get; set; }

    internal void BeginLife()
    {
        if (m_created)
            return;
        Guarded(static b => b.OnCreate());
        m_created = true;
        SyncRunning();
    }

    /// <summary>Brings OnEnable and OnDisable in line with what the object and the enabled flag say now.</summary>
    internal void SyncRunning()
    {
        var shouldRun = m_created && m_enabled && !IsDestroyed && sceneObject.activeInHierarchy;
        if (shouldRun == m_running)
            return;
        m_running = shouldRun;
        SwitchCount++;
        if (shouldRun)
            Callbacks.Join(this);
        Guarded(shouldRun ? static b => b.OnEnable() : static b => b.OnDisable());
    }

    /// <summary>No callback of a frame reaches it before it is switched on again.</summary>
    internal void LeaveFrames() => SwitchCount++;

    /// <summary>The last two callbacks, once, while everything around it still exists.</summary>
    internal void EndLife()
    {
        if (!m_created)
            return;
        m_created = false;
        SyncRunning();
        Guarded(static b => b.OnDestroy());
    }

    internal void Guarded(Action<Behaviour> callback)
    {
        try
        {
            callback(this);
        }
        catch (Exception e)
        {
            EngineLog.Exception(e, Place);
        }
    }

    /// <summary>Whose callback it was, for the log.</summary>
    internal string Place => $"{GetType().Name} on '{name}'";
}
