namespace Holm.Game;

/// <summary>Where one renderer of an effect stands in the drawing order by itself.</summary>
public readonly record struct EffectSoringInfo(Renderer Renderer, int OriginalLayerID, int OriginalOrder);

/// <summary>Remembers the drawing order that an effect was made with, and puts it back when it goes.</summary>
public sealed class EffectOrderRecordBehaviour : Behaviour
{
    public readonly List<EffectSoringInfo> OriginalSoringInfos = [];

    /// <summary>Records once.</summary>
    public void RefreshShader()
    {
        if (OriginalSoringInfos.Count == 0)
            CheckShader();
    }

    /// <summary>Records anew.</summary>
    public void CheckShader()
    {
        OriginalSoringInfos.Clear();
        var renderers = new List<Renderer>();
        sceneObject.GetComponentsInChildren(renderers, includeInactive: true);
        foreach (var renderer in renderers)
            if (renderer.enabled)
                OriginalSoringInfos.Add(new EffectSoringInfo(renderer, renderer.sortingLayerID, renderer.sortingOrder));
    }

    public void Clear() => OriginalSoringInfos.Clear();

    protected override void OnCreate() => RefreshShader();

    protected override void OnDestroy()
    {
        foreach (var (renderer, layer, order) in OriginalSoringInfos)
            if (renderer != null)
                (renderer.sortingLayerID, renderer.sortingOrder) = (layer, order);
    }
}
