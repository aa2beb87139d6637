namespace Holm.Engine;

/// <summary>
/// Draws the renderers below it that are marked <see cref="Renderer.isOnCanvas"/> at its own place on the canvas, in the order of the hierarchy:
/// what comes later covers them, masks cut them and groups fade them.
/// </summary>
public sealed class RendererGraphic : Graphic
{
    private static readonly List<Renderer> s_below = [];

    protected override void OnPopulateMesh(CanvasMesh mesh) { }

    internal override void Draw(DrawList list, in CanvasPlace place)
    {
        var around = list.Worn;
        var shade = (around ?? Wear.Nothing) with { tint = color * new Color(1, 1, 1, place.alpha) };
        sceneObject.GetComponentsInChildren(s_below, false);
        foreach (var renderer in s_below)
        {
            if (!renderer.isOnCanvas || !renderer.enabled)
                continue;
            list.Worn = renderer.Wear?.Over(shade) ?? shade;
            renderer.Draw(list);
        }
        list.Worn = around;
    }
}
