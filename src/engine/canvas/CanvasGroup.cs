namespace Holm.Engine;

/// <summary>Fades everything below it and takes it out of the pointer's reach.</summary>
public sealed class CanvasGroup : Behaviour, IFaded
{
    public float alpha { get; set; } = 1;
    public bool interactable { get; set; } = true;
    public bool blocksRaycasts { get; set; } = true;

    /// <summary>Groups above it don't count.</summary>
    public bool ignoreParentGroups { get; set; }

    protected internal override void OnCreate() => ((RectTransform)transform).Group = this;

    protected internal override void OnDestroy() => ((RectTransform)transform).Group = null;

    /// <summary>What all groups from a place upwards leave of its opacity.</summary>
    internal static float AlphaAbove(Transform? place)
    {
        var alpha = 1f;
        for (var group = Around(place); group is not null; group = Around(group.ignoreParentGroups ? null : group.transform.parent))
            alpha *= group.alpha;
        return alpha;
    }

    internal static bool IsInteractable(Transform? place)
    {
        for (var group = Around(place); group is not null; group = Around(group.ignoreParentGroups ? null : group.transform.parent))
            if (!group.interactable)
                return false;
        return true;
    }

    private static CanvasGroup? Around(Transform? place)
    {
        for (; place is not null; place = place.parent)
            if (place is RectTransform { Group: { isActiveAndEnabled: true } group })
                return group;
        return null;
    }
}
