namespace Holm.Engine;

/// <summary>
/// Stretched as a whole, with borders that keep their size, repeated, a part of it, or undistorted over the whole rectangle: then what has
/// no room is cut off away from the pivot.
/// </summary>
public enum ImageType
{
    Simple,
    Sliced,
    Tiled,
    Filled,
    Cover,
}

/// <summary>From the left, from the bottom, or clockwise from the top.</summary>
public enum FillMethod
{
    Horizontal,
    Vertical,
    Radial360,
}

/// <summary>Shows a sprite in one of several ways, or a plain rectangle while it has none.</summary>
public class Image : Graphic, ILayoutElement
{
    private static readonly Vector2[] s_around =
    [
        new(1, 0),
        new(0.7f, 0.7f),
        new(0, 1),
        new(-0.7f, 0.7f),
        new(-1, 0),
        new(-0.7f, -0.7f),
        new(0, -1),
        new(0.7f, -0.7f),
    ];

    public Sprite? sprite
    {
        get;
        set => ChangeSize(ref field, value);
    }

    /// <summary>Shown in place of the sprite for as long as it is set.</summary>
    public Sprite? overrideSprite
    {
        get;
        set => ChangeSize(ref field, value);
    }
    public ImageType type
    {
        get;
        set => ChangeSize(ref field, value);
    }

    /// <summary>Keeps the sprite's proportions and leaves the rest of the rectangle empty.</summary>
    public bool preserveAspect
    {
        get;
        set => Change(ref field, value);
    }

    /// <summary>Factor on the width of a sliced sprite's borders; 0 lets them grow and shrink with the height.</summary>
    public float borderScale
    {
        get;
        set => Change(ref field, value);
    } = 1;

    public FillMethod fillMethod
    {
        get;
        set => Change(ref field, value);
    }

    /// <summary>Fills from the other side, or the other way round.</summary>
    public bool fillReversed
    {
        get;
        set => Change(ref field, value);
    }

    /// <summary>The part of a filled image that shows, from 0 to 1.</summary>
    public float fillAmount
    {
        get;
        set => Change(ref field, Math.Clamp(value, 0, 1));
    } = 1;

    /// <summary>Where an icon is so small that its dark rim would be thinner than this, more of it is drawn in the given colour.</summary>
    public float leastRim { get; set; }
    public Color rimColor { get; set; } = Color.black;

    public override Texture? mainTexture => Shown is { } shown ? shown.texture : null;

    /// <summary>The sprite's size, or what its borders need when the rest can be stretched.</summary>
    public virtual float preferredWidth =>
        Shown is not { } shown ? 0
        : IsStretchable ? shown.border.left + shown.border.right
        : shown.size.x;
    public virtual float preferredHeight =>
        Shown is not { } shown ? 0
        : IsStretchable ? shown.border.top + shown.border.bottom
        : shown.size.y;

    public override void SetNativeSize()
    {
        if (Shown is not { } shown)
            return;
        rectTransform.anchorMax = rectTransform.anchorMin;
        rectTransform.sizeDelta = shown.size;
    }

    protected override void OnPopulateMesh(CanvasMesh mesh)
    {
        var area = rectTransform.rect;
        if (Shown is not { } shown)
        {
            mesh.AddRect(area, default, color);
            return;
        }
        if (preserveAspect)
            area = Proportioned(area, shown.size);
        if (type == ImageType.Sliced)
            AddParts(mesh, SpriteShape.Slice(shown, area, borderScale));
        else if (type == ImageType.Tiled)
            AddParts(mesh, SpriteShape.Tile(shown, area, 1));
        else if (type == ImageType.Filled)
            ImageParts.AddFilled(mesh, shown, area, fillMethod, fillReversed, fillAmount, color);
        else if (type == ImageType.Cover)
            ImageParts.AddCover(mesh, shown, area, rectTransform.pivot, color);
        else
            mesh.AddRect(shown.Inside(area), shown.uv, color);
    }

    internal override void Draw(DrawList list, in CanvasPlace place)
    {
        if (Shown is { rim: > 0 } shown && leastRim - shown.rim * Fit(shown.size, rectTransform.rect) is > 0.2f and var missing)
            foreach (var way in s_around)
                place.Draw(list, GetMesh(), shown.texture, material, new Rim(rimColor, way * missing));
        base.Draw(list, place);
    }

    private void AddParts(CanvasMesh mesh, ReadOnlySpan<SpritePart> parts)
    {
        foreach (var part in parts)
            mesh.AddRect(part.area, part.uv, color);
    }

    // Destroyed sprites equal null and show nothing.
    internal Sprite? Shown =>
        overrideSprite != null ? overrideSprite
        : sprite != null ? sprite
        : null;
    private bool IsStretchable => type is ImageType.Sliced or ImageType.Tiled;

    private static Rect Proportioned(Rect area, Vector2 size)
    {
        var fitted = size * Fit(size, area);
        return new Rect(area.center.x - fitted.x / 2, area.center.y - fitted.y / 2, fitted.x, fitted.y);
    }

    private static float Fit(Vector2 size, Rect area) => Math.Min(area.width / size.x, area.height / size.y);
}
