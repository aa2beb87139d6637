namespace Holm.Game;

/// <summary>A part of the game that lives in the frame. GameApp calls all of them in the order of <see cref="Registry.Systems"/>.</summary>
public interface ILogicSys
{
    /// <summary>False keeps the system out of the frame.</summary>
    bool OnInit();
    void OnDestroy();
    void OnStart();
    void OnUpdate();
    void OnLateUpdate();
    void OnFixedUpdate();
    void OnRoleLogout();
    void OnApplicationPause(bool pause);
}

/// <summary>A logic system with an empty life: override what it needs, then name it in <see cref="Registry.Systems"/>.</summary>
public abstract class BaseLogicSys<T> : ILogicSys
    where T : BaseLogicSys<T>, new()
{
    private static T? sInstance;

    public static T Instance => sInstance ??= new T();

    public virtual void OnRoleLogout() { }

    public virtual bool OnInit() => true;

    public virtual void OnStart() { }

    public virtual void OnUpdate() { }

    public virtual void OnFixedUpdate() { }

    public virtual void OnLateUpdate() { }

    public virtual void OnDestroy() { }

    public virtual void OnApplicationPause(bool pause) { }
}
