namespace Holm.Engine;

/// <summary>Makes everything below it sort as one thing against the rest: inside, the parts keep their own order.</summary>
public sealed class SortingGroup : Behaviour
{
    private static readonly Dictionary<Transform, SortingGroup> s_active = [];

    public string sortingLayerName
    {
        get => SortingLayer.IDToName(sortingLayerID);
        set => sortingLayerID = SortingLayer.NameToID(value);
    }

    public int sortingLayerID { get; set; } = SortingLayer.NameToID("Default");
    public int sortingOrder { get; set; }

    internal static Dictionary<Transform, SortingGroup>.ValueCollection Active => s_active.Values;

    /// <summary>Its place among its neighbours and the group around it, as the camera that draws now sees them.</summary>
    internal Rank Rank { get; private set; }
    internal SortingGroup? Outer { get; private set; }
    internal int Depth { get; private set; }

    protected internal override void OnEnable() => s_active[transform] = this;

    protected internal override void OnDisable() => s_active.Remove(transform);

    /// <summary>The innermost active group that a place belongs to.</summary>
    internal static SortingGroup? Around(Transform? place)
    {
        if (s_active.Count == 0)
            return null;
        for (; place is not null; place = place.parent)
            if (s_active.TryGetValue(place, out var group))
                return group;
        return null;
    }

    internal void Refresh(Camera camera)
    {
        Rank = Rank.Of(this, sortingLayerID, sortingOrder, Material.DefaultQueue, camera);
        Outer = Around(transform.parent);
        Depth = 1;
        for (var outer = Outer; outer is not null; outer = Around(outer.transform.parent))
            Depth++;
    }
}
