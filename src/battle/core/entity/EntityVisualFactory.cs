namespace Holm.Battle;

/// <summary>The host's functions that make and free visuals, by entity type.</summary>
public sealed class EntityVisualFactory
{
    public void RegVisualFactory(EntityTypeDefine typeId, AllocVisual alloc, FreeVisual free) => throw new NotImplementedException();
    public IEntityVisual? CreateVisual(Entity entity) => throw new NotImplementedException();
    public void FreeVisual(Entity entity) => throw new NotImplementedException();
}
