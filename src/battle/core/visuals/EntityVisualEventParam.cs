namespace Holm.Battle;

/// <summary>The event that an entity's visual is being told right now, and the pools of parameter records.</summary>
public sealed class EntityVisualEventParam
{
    // An event always carries the same type of record. Plain values and records that others own have no stack here.
    [ThreadStatic]
    private static Dictionary<EntityVisualEvent, Stack<object>>? t_freeParams;

    public EntityVisualEvent m_eventId;
    public object? m_currEventParam;

    public object? GetCurrentParam(EntityVisualEvent eventId) => m_currEventParam;

    /// <summary>A record that may hold the values of its last use: set every field.</summary>
    public static T CreateEventParam<T>(EntityVisualEvent eventId)
        where T : class, new()
    {
        t_freeParams ??= [];
        if (!t_freeParams.TryGetValue(eventId, out var free))
            t_freeParams.Add(eventId, free = new Stack<object>());
        return free.TryPop(out var param) ? (T)param : new T();
    }

    public static void FreeEventParam(EntityVisualEvent eventId, object? param)
    {
        if (param != null && t_freeParams != null && t_freeParams.TryGetValue(eventId, out var free))
            free.Push(param);
    }
}
