namespace Holm.Battle;

/// <summary>The host's side of an entity.</summary>
public interface IEntityVisual
{
    /// <summary>The event's parameter is <see cref="Entity.EventParam"/>, during this call only.</summary>
    void OnEntityEvent(EntityVisualEvent eventId);
}

public delegate IEntityVisual? AllocVisual(EntityTypeDefine typeId, Entity entity);

public delegate void FreeVisual(EntityTypeDefine typeId, IEntityVisual visual);
