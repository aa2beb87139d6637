/*
 * Keeps, for each entity type, the pair of host functions registered for it and calls them with
 * their exceptions caught, so that a failing host does not stop the battle. An entity can
 * therefore live without a visual. CreateVisual only returns the new visual and leaves storing it
 * to the caller, whereas FreeVisual clears entity.visual itself.
 */
namespace Holm.Battle;

/// <summary>The host's functions that make and free visuals, by entity type.</summary>
public sealed class EntityVisualFactory
{
    private readonly Dictionary<EntityTypeDefine, (AllocVisual Alloc, FreeVisual Free)> m_functions = [];

    /// <summary>
    /// A type can be registered once; Add throws on a second try.
    /// </summary>
    public void RegVisualFactory(EntityTypeDefine typeId, AllocVisual alloc, FreeVisual free) => m_functions.Add(typeId, (alloc, free));

    public IEntityVisual? CreateVisual(Entity entity)
    {
        var typeId = entity.GetTypeId();
        if (!m_functions.TryGetValue(typeId, out var functions))
            return null;
        try
        {
            return functions.Alloc(typeId, entity);
        }
        catch (Exception e)
        {
            HostErrors.Report($"[Exception]EntityVisualFactory.CreateVisual. typeId:{(int)typeId}.", e);
            return null;
        }
    }

    public void FreeVisual(Entity entity)
    {
        var typeId = entity.GetTypeId();
        if (entity.visual == null || !m_functions.TryGetValue(typeId, out var functions))
            return;
        try
        {
            functions.Free(typeId, entity.visual);
        }
        catch (Exception e)
        {
            HostErrors.Report($"[Exception]EntityVisualFactory.FreeVisual. typeId:{(int)typeId}.", e);
        }
        // Reached even if the host threw, so the same visual is not freed again.
        entity.visual = null;
    }
}
