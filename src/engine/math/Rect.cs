/*
 * Tests points and other rectangles against an area that reaches from its corner up to, but not
 * including, xMax and yMax, so neighbours share no point.
 */
namespace Holm.Engine;

/// <summary>A rectangle by its lower left corner and its size.</summary>
public readonly record struct Rect(float x, float y, float width, float height)
{
    public float xMax => x + width;
    public float yMax => y + height;
    public Vector2 position => new(x, y);
    public Vector2 size => new(width, height);
    public Vector2 center => new(x + width / 2, y + height / 2);

    public bool Contains(Vector2 point) => point.x >= x && point.x < xMax && point.y >= y && point.y < yMax;

    /// <summary>
    /// Strict on all sides: rectangles that merely touch do not overlap.
    /// </summary>
    public bool Overlaps(Rect other) => other.x < xMax && other.xMax > x && other.y < yMax && other.yMax > y;

    public Rect Intersect(Rect other)
    {
        var left = Math.Max(x, other.x);
        var bottom = Math.Max(y, other.y);
        // Clamped at 0, so rectangles apart give an empty one, not a negative size.
        return new Rect(left, bottom, Math.Max(0, Math.Min(xMax, other.xMax) - left), Math.Max(0, Math.Min(yMax, other.yMax) - bottom));
    }
}
