namespace Holm.Battle;

/// <summary>Something with a place in the battle that may be shown. It tells its visual what happened; nothing comes back.</summary>
public abstract class Entity
{
    public BattleContext m_context = null!;
    public IEntityVisual? visual;

    protected Entity() { }
    protected Entity(BattleContext context) => InitEntity(context);

    public EntityTransform transform { get; private set; } = null!;
    public EntityVisualEventParam EventParam { get; } = new();
    public virtual BattleContext Context => m_context;
    public abstract string name { get; }

    public abstract EntityTypeDefine GetTypeId();

    public void InitEntity(BattleContext context)
    {
        m_context = context;
        transform ??= new EntityTransform(this);
    }

    /// <summary>Queues an event. A merged one takes the place of its queued twin, at the end; a synchronous one delivers the queue at once.</summary>
    public void SendVisualEvent(EntityVisualEvent eventId, object? eventParam = null, bool canMerged = false, bool syncSend = false) => throw new NotImplementedException();

    /// <summary>The same for a plain value, which is boxed only when someone sees it.</summary>
    public void SendVisualEvent<T>(EntityVisualEvent eventId, T eventParam, bool canMerged = false, bool syncSend = false) where T : struct
    {
        if (visual != null) SendVisualEvent(eventId, (object)eventParam, canMerged, syncSend);
    }

    public void FlushVisualEvent() => throw new NotImplementedException();
    public void CreateVisual() => throw new NotImplementedException();
    public void DestoryVisual() => throw new NotImplementedException();
    public void ClearWhenInPool() => throw new NotImplementedException();
}
