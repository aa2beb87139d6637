namespace Holm.Game;

/// <summary>What one feature knows of the player. The data centre sets it up, tells it of each frame, and has it forget at the role's logout.</summary>
public interface IDataCenterModule
{
    void Init();
    void OnRoleLogout();
    void OnUpdate();
}

/// <summary>A module with an empty life: override what it needs.</summary>
public abstract class DataCenterModule<T> : IDataCenterModule
    where T : DataCenterModule<T>, new()
{
    private static T? instance;

    public static T Instance => instance ??= new T();

    public virtual void Init() { }

    public virtual void OnRoleLogout() { }

    public virtual void OnUpdate() { }
}
