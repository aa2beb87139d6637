namespace Holm.Battle;

/// <summary>The event that an entity's visual is being told right now, and the pools of parameter records.</summary>
public sealed class EntityVisualEventParam
{
    public EntityVisualEvent m_eventId;
    public object? m_currEventParam;

    public object? GetCurrentParam(EntityVisualEvent eventId) => m_currEventParam;

    public static T CreateEventParam<T>(EntityVisualEvent eventId) where T : class, new() => throw new NotImplementedException();
    public static void FreeEventParam(EntityVisualEvent eventId, object? param) => throw new NotImplementedException();
}
