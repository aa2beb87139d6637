/*
 * A pooled holder for an actor list, an id set and search options, which Clear resets through
 * InitFromPool before it stores the side filter.
 */
namespace Holm.Battle;

public enum ActorFlyFilterType
{
    eFilterNone,
    eOnlyFly,
    eOnlyWalk,
}

/// <summary>The target search's scratch list.</summary>
public sealed class GridListCollectActorResult : FMemPoolObject
{
    public readonly List<ActorEntity> ListActor = new(100);
    public readonly HashSet<int> HashActorId = [];
    public ActorEntitySideFilter Filter;
    public ActorFlyFilterType FlyFilterType;
    public bool ForSkillTarget;

    public void Clear(ActorEntitySideFilter filter)
    {
        // InitFromPool leaves Filter as it was, so the new one is set separately.
        InitFromPool();
        Filter = filter;
    }

    public void InitFromPool()
    {
        ListActor.Clear();
        HashActorId.Clear();
        FlyFilterType = ActorFlyFilterType.eFilterNone;
        ForSkillTarget = false;
    }

    public void Destroy() { }
}
