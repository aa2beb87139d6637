namespace Holm.Engine;

/// <summary>Where a window has room. Rectangles are in the desktop's units, from the upper left.</summary>
internal static class Desktop
{
    // The system draws these around a window, and tells their size only once it is shown.
    private const int TitleBar = 40,
        Edge = 8;

    /// <summary>The largest window of a shape that fits an area with its frame, in the middle of it. The frame is as large as text is.</summary>
    public static Rect Fit(Vector2 shape, Rect area, float scale = 1)
    {
        var (bar, edge) = (TitleBar * scale, Edge * scale);
        var room = new Rect(area.x + edge, area.y + bar, area.width - 2 * edge, area.height - bar - edge);
        var size = Math.Min(room.width / shape.x, room.height / shape.y);
        var (width, height) = (MathF.Round(shape.x * size), MathF.Round(shape.y * size));
        return new Rect(MathF.Floor(room.center.x - width / 2), MathF.Floor(room.center.y - height / 2), width, height);
    }
}
