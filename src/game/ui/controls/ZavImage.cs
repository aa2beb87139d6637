[assembly: TemplateElement("Image", typeof(Holm.Game.ZavImage))]
[assembly: TemplateElement("HitArea", typeof(Holm.Game.EmptyGraphV2))]

namespace Holm.Game;

/// <summary>The picture of all windows. With a polygon it takes taps only inside that, as for houses that overlap in a scene.</summary>
public sealed class ZavImage : Image
{
    /// <summary>Corners as parts of the rectangle, from its lower left; none for the whole of it.</summary>
    public Vector2[] Polygon { get; set; } = [];

    /// <summary>The polygon as a template writes it: "0 0, 1 0, 0.5 1".</summary>
    public string hitShape
    {
        set =>
            Polygon = [
                .. value
                    .Split([' ', ','], StringSplitOptions.RemoveEmptyEntries)
                    .Select(static number => float.Parse(number, CultureInfo.InvariantCulture))
                    .Chunk(2)
                    .Select(static pair => new Vector2(pair[0], pair[1])),
            ];
    }

    public void SetActive(bool value) => sceneObject.SetActive(value);

    public override bool IsHit(Vector2 point)
    {
        if (Polygon.Length == 0)
            return base.IsHit(point);
        var rect = rectTransform.rect;
        var (x, y) = ((point.x - rect.x) / rect.width, (point.y - rect.y) / rect.height);
        // Inside is where a ray to the right crosses an odd number of edges.
        var (isInside, a) = (false, Polygon[^1]);
        foreach (var b in Polygon)
        {
            if (a.y > y != b.y > y && x < a.x + (y - a.y) / (b.y - a.y) * (b.x - a.x))
                isInside = !isInside;
            a = b;
        }
        return isInside;
    }
}

/// <summary>Takes taps and draws nothing.</summary>
public sealed class EmptyGraphV2 : Graphic
{
    protected override void OnPopulateMesh(CanvasMesh mesh) { }
}
