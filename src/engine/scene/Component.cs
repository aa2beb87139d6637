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

    public T? GetComponent<T>() where T : class => sceneObject.GetComponent<T>();
    public T? GetComponentInChildren<T>(bool includeInactive = false) where T : class => sceneObject.GetComponentInChildren<T>(includeInactive);
    public T? GetComponentInParent<T>() where T : class => sceneObject.GetComponentInParent<T>();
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

    public bool enabled
    {
        get => m_enabled;
        set
        {
            if (m_enabled == value) return;
            m_enabled = value;
            sceneObject.OnBehaviourSwitched(this);
        }
    }

    public bool isActiveAndEnabled => m_enabled && sceneObject.activeInHierarchy;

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
}
