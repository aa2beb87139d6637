namespace Holm.Battle;

/// <summary>Something with a place in the battle that may be shown. It tells its visual what happened; nothing comes back.</summary>
public abstract class Entity
{
    private EntityVisualEventCache m_visualEventCache = null!;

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
        m_visualEventCache ??= new EntityVisualEventCache(this);
    }

    /// <summary>Queues an event. A merged one takes the place of its waiting twin; a synchronous one delivers the queue at once.</summary>
    public void SendVisualEvent(EntityVisualEvent eventId, object? eventParam = null, bool canMerged = false, bool syncSend = false)
    {
        if (visual == null)
        {
            EntityVisualEventParam.FreeEventParam(eventId, eventParam);
            return;
        }
        if (canMerged)
            m_visualEventCache.Merge(eventId, eventParam);
        else
            m_visualEventCache.Add(eventId, eventParam);
        if (syncSend)
            FlushVisualEvent();
    }

    /// <summary>The same for a plain value, which is boxed only when someone sees it.</summary>
    public void SendVisualEvent<T>(EntityVisualEvent eventId, T eventParam, bool canMerged = false, bool syncSend = false)
        where T : struct
    {
        if (visual != null)
            SendVisualEvent(eventId, (object)eventParam, canMerged, syncSend);
    }

    public void FlushVisualEvent() => m_visualEventCache.Flush();

    public void CreateVisual() => visual ??= m_context.visualFactory.CreateVisual(this);

    public void DestoryVisual() => m_context.visualFactory.FreeVisual(this);

    public void ClearWhenInPool()
    {
        DestoryVisual();
        m_visualEventCache.Clear();
        transform.position = TSVector.zero;
    }
}
