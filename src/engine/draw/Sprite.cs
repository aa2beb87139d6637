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

    /// <summary>Width of the dark rim that is drawn around its shape; 0 for none.</summary>
    public float rim { get; init; }
    public Vector2 pivot { get; init; } = new(0.5f, 0.5f);

    /// <summary>A whole picture. Art is rasterised at twice its design size, so 200 of its pixels make a unit of the world.</summary>
    public static Sprite Of(Texture picture, string name = "", float pixelsPerUnit = 2 * PixelsPerUnit, Vector2? pivot = null) =>
        new()
        {
            name = name,
            texture = picture,
            uv = new Rect(0, 1, 1, -1),
            size = new Vector2(picture.width, picture.height) * (PixelsPerUnit / pixelsPerUnit),
            pivot = pivot ?? new Vector2(0.5f, 0.5f),
        };

    /// <summary>The part of a rectangle that the texture covers when the whole sprite fills it.</summary>
    public Rect Inside(Rect whole)
    {
        var (x, y) = (whole.width / size.x, whole.height / size.y);
        return new Rect(
            whole.x + trim.left * x,
            whole.y + trim.bottom * y,
            whole.width - (trim.left + trim.right) * x,
            whole.height - (trim.bottom + trim.top) * y
        );
    }

    internal void Draw(DrawList list, in Placement place, Rect whole, Color32 color, Material? material) =>
        Add(list, material, place, Inside(whole), uv, color);

    internal void DrawSliced(DrawList list, in Placement place, Rect whole, Color32 color, Material? material)
    {
        foreach (var part in SpriteShape.Slice(this, whole, 1 / PixelsPerUnit))
            Add(list, material, place, part.area, part.uv, color);
    }

    internal void DrawTiled(DrawList list, in Placement place, Rect whole, Color32 color, Material? material)
    {
        foreach (var part in SpriteShape.Tile(this, whole, 1 / PixelsPerUnit))
            Add(list, material, place, part.area, part.uv, color);
    }

    /// <summary>What the texture holds of the sprite, in design pixels from its lower left corner.</summary>
    internal Rect Shown => new(trim.left, trim.bottom, size.x - trim.left - trim.right, size.y - trim.bottom - trim.top);

    /// <summary>Texture coordinates of a part, given in design pixels from the lower left corner.</summary>
    internal Rect GetUv(Rect part)
    {
        var shown = Shown;
        var (x, y) = (uv.width / shown.width, uv.height / shown.height);
        return new Rect(uv.x + (part.x - shown.x) * x, uv.y + (part.y - shown.y) * y, part.width * x, part.height * y);
    }

    private void Add(DrawList list, Material? material, in Placement place, Rect area, Rect uv, Color32 color) =>
        list.AddQuad(
            texture,
            material,
            uv,
            color,
            place.Point(area.x, area.y),
            place.Point(area.x, area.yMax),
            place.Point(area.xMax, area.yMax),
            place.Point(area.xMax, area.y)
        );
}
