namespace Holm.Engine;

/// <summary>Anything the engine owns. Once destroyed it equals null, so test with == and never with "is null", "?." or "??".</summary>
public abstract class EngineObject
{
    private static int s_lastId;

    private readonly int m_id = Interlocked.Increment(ref s_lastId);

    public virtual string name { get; set; } = "";

    /// <summary>True from the moment it was destroyed.</summary>
    public bool IsDestroyed { get; private protected set; }

    /// <summary>A number that no other object of this run has or had.</summary>
    public int GetInstanceID() => m_id;

    /// <summary>Destroys a scene object with all below it, or a component, at once.</summary>
    public static void Destroy(EngineObject? target)
    {
        if (target != null)
            target.OnDestroyRequested();
    }

    private protected virtual void OnDestroyRequested() => IsDestroyed = true;

    public static bool operator ==(EngineObject? a, EngineObject? b) =>
        ReferenceEquals(a, b) || (a is null || a.IsDestroyed) && (b is null || b.IsDestroyed);

    public static bool operator !=(EngineObject? a, EngineObject? b) => !(a == b);

    public override bool Equals(object? other) =>
        ReferenceEquals(this, other) || IsDestroyed && (other is null || other is EngineObject { IsDestroyed: true });

    public override int GetHashCode() => m_id;

    public override string ToString() => $"{name} ({GetType().Name})";
}
