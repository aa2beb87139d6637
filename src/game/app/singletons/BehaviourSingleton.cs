namespace Holm.Game;

/// <summary>A plain object with the life of an engine component: <see cref="BehaviourSingleSystem"/> calls it.</summary>
public abstract class BaseBehaviourSingleton
{
    /// <summary>Inside the access that creates it.</summary>
    public virtual void Awake() { }

    /// <summary>Asked once, after Start.</summary>
    public virtual bool IsHaveLateUpdate() => false;

    /// <summary>Before the first update.</summary>
    public virtual void Start() { }

    public virtual void Update() { }

    public virtual void LateUpdate() { }
}

public abstract class BehaviourSingleton<T> : BaseBehaviourSingleton
    where T : BehaviourSingleton<T>, new()
{
    private static T? sInstance;

    public static T Instance => sInstance ?? Create();

    private static T Create()
    {
        sInstance = new T();
        sInstance.Awake();
        BehaviourSingleSystem.Instance.RegSingleton(sInstance);
        return sInstance;
    }
}
