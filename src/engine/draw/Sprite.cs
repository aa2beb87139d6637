namespace Holm.Engine;

/// <summary>A named part of a texture with its natural size in design pixels and the borders that stay whole when it is stretched.</summary>
public sealed class Sprite : EngineObject
{
    /// <summary>Design pixels to a unit of the world.</summary>
    public const float PixelsPerUnit = 100;

    public required Texture texture { get; init; }

    /// <summary>From the lower left to the upper right corner as Vertex.uv counts, so its height is negative.</summary>
    public required Rect uv { get; init; }
    public required Vector2 size { get; init; }

    /// <summary>Left, bottom, right, top.</summary>
    public (float left, float bottom, float right, float top) border { get; init; }

    /// <summary>Empty edges that the texture leaves out: left, bottom, right, top.</summary>
    public (float left, float bottom, float right, float top) trim { get; init; }
    public Vector2 pivot { get; init; } = new(0.5f, 0.5f);

    /// <summary>The part of a rectangle that the texture covers when the whole sprite fills it.</summary>
    public Rect Inside(Rect whole)
    {
        var (x, y) = (whole.width / size.x, whole.height / size.y);
        return new Rect(whole.x + trim.left * x, whole.y + trim.bottom * y, whole.width - (trim.left + trim.right) * x, whole.height - (trim.bottom + trim.top) * y);
    }

    internal void Draw(DrawList list, in Placement place, Rect whole, Color32 color, Material? material) =>
        Add(list, material, place, Inside(whole), uv, color);

    /// <summary>The borders keep their size unless the rectangle is too small for them; without upper and lower border the height scales as a whole.</summary>
    internal void DrawSliced(DrawList list, in Placement place, Rect whole, Color32 color, Material? material)
    {
        var (sides, ends) = (border.left + border.right, border.bottom + border.top);
        var scale = ends > 0 ? Math.Min(1 / PixelsPerUnit, whole.height / ends) : whole.height / size.y;
        if (sides > 0) scale = Math.Min(scale, whole.width / sides);
        ReadOnlySpan<float> x = [trim.left, border.left, size.x - border.right, size.x - trim.right];
        ReadOnlySpan<float> y = [trim.bottom, border.bottom, size.y - border.top, size.y - trim.top];
        ReadOnlySpan<float> toX = [whole.x + x[0] * scale, whole.x + x[1] * scale, whole.xMax - border.right * scale, whole.xMax - trim.right * scale];
        ReadOnlySpan<float> toY = [whole.y + y[0] * scale, whole.y + y[1] * scale, whole.yMax - border.top * scale, whole.yMax - trim.top * scale];
        for (var row = 0; row < 3; row++)
            for (var column = 0; column < 3; column++)
            {
                var area = new Rect(toX[column], toY[row], toX[column + 1] - toX[column], toY[row + 1] - toY[row]);
                if (area.width <= 0 || area.height <= 0) continue;
                Add(list, material, place, area, Part(x[column], y[row], x[column + 1], y[row + 1]), color);
            }
    }

    /// <summary>Repeats it in its own size from the lower left corner; the last ones are cut.</summary>
    internal void DrawTiled(DrawList list, in Placement place, Rect whole, Color32 color, Material? material)
    {
        const float Unit = PixelsPerUnit;
        for (var y = whole.y; y < whole.yMax; y += size.y / Unit)
            for (var x = whole.x; x < whole.xMax; x += size.x / Unit)
            {
                var right = Math.Min(size.x - trim.right, (whole.xMax - x) * Unit);
                var top = Math.Min(size.y - trim.top, (whole.yMax - y) * Unit);
                if (right <= trim.left || top <= trim.bottom) continue;
                var area = new Rect(x + trim.left / Unit, y + trim.bottom / Unit, (right - trim.left) / Unit, (top - trim.bottom) / Unit);
                Add(list, material, place, area, Part(trim.left, trim.bottom, right, top), color);
            }
    }

    /// <summary>Texture coordinates of a part, given in design pixels from the lower left corner of the whole.</summary>
    private Rect Part(float left, float bottom, float right, float top)
    {
        var (x, y) = (uv.width / (size.x - trim.left - trim.right), uv.height / (size.y - trim.bottom - trim.top));
        return new Rect(uv.x + (left - trim.left) * x, uv.y + (bottom - trim.bottom) * y, (right - left) * x, (top - bottom) * y);
    }

    private void Add(DrawList list, Material? material, in Placement place, Rect area, Rect uv, Color32 color) => list.AddQuad(texture, material, uv, color,
        place.Point(area.x, area.y), place.Point(area.x, area.yMax), place.Point(area.xMax, area.yMax), place.Point(area.xMax, area.y));
}
