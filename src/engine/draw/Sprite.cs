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
}
