using System.Runtime.InteropServices;

namespace Holm.Engine;

/// <summary>A part of a rectangle, and the part of a sprite's texture that is laid over it.</summary>
internal readonly record struct SpritePart(Rect area, Rect uv);

/// <summary>
/// The ways to lay a sprite over a rectangle, for the world and for canvases alike. What they return is good until the next call.
/// The texture may leave out the sprite's empty edges, so all goes by the sprite's own pixels.
/// </summary>
internal static class SpriteShape
{
    // Squeezed further in one direction, the lines across it would be drawn from a smaller version of the texture, and blurred.
    private const float MostSqueezed = 1.5f;

    private static readonly List<SpritePart> s_parts = [];

    /// <summary>
    /// Nine parts: the corners as big as the scale says, the edges stretched one way, the middle both ways. The corners shrink when there is
    /// no room for them; without upper and lower border, or with a scale of 0, they grow with the height.
    /// </summary>
    public static ReadOnlySpan<SpritePart> Slice(Sprite sprite, Rect whole, float scale)
    {
        var (border, trim, size) = (sprite.border, sprite.trim, sprite.size);
        var (sides, ends) = (border.left + border.right, border.bottom + border.top);
        if (ends == 0 || scale == 0)
            scale = whole.height / size.y;
        if (ends > 0)
            scale = Math.Min(scale, whole.height / ends);
        if (sides > 0)
            scale = Math.Min(scale, whole.width / sides);

        ReadOnlySpan<float> x = [trim.left, border.left, size.x - border.right, size.x - trim.right];
        ReadOnlySpan<float> y = [trim.bottom, border.bottom, size.y - border.top, size.y - trim.top];
        ReadOnlySpan<float> toX =
        [
            whole.x + x[0] * scale,
            whole.x + x[1] * scale,
            whole.xMax - border.right * scale,
            whole.xMax - trim.right * scale,
        ];
        ReadOnlySpan<float> toY =
        [
            whole.y + y[0] * scale,
            whole.y + y[1] * scale,
            whole.yMax - border.top * scale,
            whole.yMax - trim.top * scale,
        ];
        var (cutX, cutY) = (
            sides > 0 ? CutMiddle(x[2] - x[1], (toX[2] - toX[1]) / scale) : 0,
            ends > 0 ? CutMiddle(y[2] - y[1], (toY[2] - toY[1]) / scale) : 0
        );
        s_parts.Clear();
        for (var row = 0; row < 3; row++)
        for (var column = 0; column < 3; column++)
        {
            var area = Between(toX[column], toY[row], toX[column + 1], toY[row + 1]);
            if (area.width <= 0 || area.height <= 0)
                continue;
            var (byX, byY) = (column == 1 ? cutX : 0, row == 1 ? cutY : 0);
            var shown = Between(x[column] + byX, y[row] + byY, x[column + 1] - byX, y[row + 1] - byY);
            s_parts.Add(new SpritePart(area, sprite.GetUv(shown)));
        }
        return CollectionsMarshal.AsSpan(s_parts);
    }

    /// <summary>The sprite again and again from the lower left corner, as big as the scale says; the last ones are cut.</summary>
    public static ReadOnlySpan<SpritePart> Tile(Sprite sprite, Rect whole, float scale)
    {
        var step = sprite.size * scale;
        // Less than a hundredth of a pixel is a rounding error.
        var (endX, endY) = (whole.xMax - scale * 0.01f, whole.yMax - scale * 0.01f);
        s_parts.Clear();
        for (var y = whole.y; y < endY; y += step.y)
        for (var x = whole.x; x < endX; x += step.x)
        {
            var part = new Rect(0, 0, (whole.xMax - x) / scale, (whole.yMax - y) / scale).Intersect(sprite.Shown);
            if (part.width > 0 && part.height > 0)
                s_parts.Add(
                    new SpritePart(
                        new Rect(x + part.x * scale, y + part.y * scale, part.width * scale, part.height * scale),
                        sprite.GetUv(part)
                    )
                );
        }
        return CollectionsMarshal.AsSpan(s_parts);
    }

    /// <summary>How much of the middle is left out at each of its ends, where there is little room for it.</summary>
    private static float CutMiddle(float length, float room) => Math.Max(length - room * MostSqueezed, 0) / 2;

    private static Rect Between(float left, float bottom, float right, float top) => new(left, bottom, right - left, top - bottom);
}
