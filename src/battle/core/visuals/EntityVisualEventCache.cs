namespace Holm.Battle;

/// <summary>The events that an entity's visual has not heard yet, oldest first.</summary>
internal sealed class EntityVisualEventCache(Entity ownEntity)
{
    private readonly List<(EntityVisualEvent Id, object? Param)> m_listEvent = [];
    private int m_nextEvent;

    public void Add(EntityVisualEvent eventId, object? param) => m_listEvent.Add((eventId, param));

    /// <summary>Lets the event take the place of its waiting twin, at the end of the queue. What another player hears is none.</summary>
    public void Merge(EntityVisualEvent eventId, object? param)
    {
        for (var i = m_nextEvent; i < m_listEvent.Count; i++)
        {
            if (m_listEvent[i].Id != eventId || m_listEvent[i].Param is ulong player && !player.Equals(param))
                continue;
            EntityVisualEventParam.FreeEventParam(eventId, m_listEvent[i].Param);
            m_listEvent.RemoveAt(i);
            break;
        }
        Add(eventId, param);
    }

    public void Flush()
    {
        // A visual may cause events, and even a flush, while it hears one: whoever comes first delivers them.
        var visual = ownEntity.visual;
        while (m_nextEvent < m_listEvent.Count)
        {
            var (id, param) = m_listEvent[m_nextEvent++];
            if (visual != null)
                Deliver(visual, id, param);
            EntityVisualEventParam.FreeEventParam(id, param);
        }
        m_listEvent.Clear();
        m_nextEvent = 0;
    }

    /// <summary>Forgets the events.</summary>
    public void Clear()
    {
        for (; m_nextEvent < m_listEvent.Count; m_nextEvent++)
            EntityVisualEventParam.FreeEventParam(m_listEvent[m_nextEvent].Id, m_listEvent[m_nextEvent].Param);
        m_listEvent.Clear();
        m_nextEvent = 0;
    }

    private void Deliver(IEntityVisual visual, EntityVisualEvent id, object? param)
    {
        var holder = ownEntity.EventParam;
        var outer = (holder.m_eventId, holder.m_currEventParam);
        (holder.m_eventId, holder.m_currEventParam) = (id, param);
        try
        {
            visual.OnEntityEvent(id);
        }
        catch (Exception e)
        {
            HostErrors.Report($"[Exception]sendVisualEvent error!eventId:{(int)id}.", e);
        }
        (holder.m_eventId, holder.m_currEventParam) = outer;
    }
}
