namespace Holm.Engine;

/// <summary>Whole, with borders that keep their size, or repeated.</summary>
public enum SpriteDrawMode
{
    Simple,
    Sliced,
    Tiled,
}

/// <summary>Shows a sprite in the world, around its pivot, 100 design pixels to a unit.</summary>
public sealed class SpriteRenderer : Renderer, ITinted
{
    private Vector2 m_size;

    public Sprite? sprite { get; set; }
    public Color color { get; set; } = Color.white;
    public bool flipX { get; set; }
    public bool flipY { get; set; }
    public SpriteDrawMode drawMode { get; set; }

    /// <summary>Size in units when it is sliced or tiled; the sprite's own size unless set.</summary>
    public Vector2 size
    {
        get => m_size == Vector2.zero && sprite is { IsDestroyed: false } s ? s.size / Sprite.PixelsPerUnit : m_size;
        set => m_size = value;
    }

    protected internal override void Draw(DrawList list)
    {
        if (sprite is not { IsDestroyed: false } picture)
            return;
        var area = drawMode == SpriteDrawMode.Simple ? picture.size / Sprite.PixelsPerUnit : size;
        var whole = new Rect(-picture.pivot.x * area.x, -picture.pivot.y * area.y, area.x, area.y);
        var place = Placement.Of(transform);
        if (flipX || flipY)
            place = place.Flipped(flipX, flipY);
        if (drawMode == SpriteDrawMode.Simple)
            picture.Draw(list, place, whole, color, sharedMaterial);
        else if (drawMode == SpriteDrawMode.Sliced)
            picture.DrawSliced(list, place, whole, color, sharedMaterial);
        else
            picture.DrawTiled(list, place, whole, color, sharedMaterial);
    }
}
