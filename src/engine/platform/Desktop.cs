namespace Holm.Engine;

/// <summary>Where a window has room. Rectangles are in the desktop's units, from the upper left.</summary>
internal static class Desktop
{
    // The system draws these around a window, as large as it draws text, and tells their size only once it is shown.
    private const int TitleBar = 40,
        Edge = 8;

    /// <summary>The largest window of a shape that fits an area with its frame, in the middle of it.</summary>
    public static Rect Fit(Vector2 shape, Rect area, float scale = 1)
    {
        var room = RoomIn(area, scale);
        var size = Math.Min(room.width / shape.x, room.height / shape.y);
        var (width, height) = (MathF.Round(shape.x * size), MathF.Round(shape.y * size));
        return new Rect(MathF.Floor(room.center.x - width / 2), MathF.Floor(room.center.y - height / 2), width, height);
    }

    /// <summary>
    /// The same place, or the nearest one if it doesn't lie within the area: the monitor may be another one by now. A window that is too large for that
    /// keeps its shape.
    /// </summary>
    public static Rect Keep(Rect place, Rect area, float scale = 1)
    {
        if (place.Intersect(area) == place)
            return place;
        var room = RoomIn(area, scale);
        var size = Math.Min(1, Math.Min(room.width / place.width, room.height / place.height));
        var (width, height) = (MathF.Round(place.width * size), MathF.Round(place.height * size));
        return new Rect(Math.Clamp(place.x, room.x, room.xMax - width), Math.Clamp(place.y, room.y, room.yMax - height), width, height);
    }

    private static Rect RoomIn(Rect area, float scale)
    {
        var (bar, edge) = (TitleBar * scale, Edge * scale);
        return new Rect(area.x + edge, area.y + bar, area.width - 2 * edge, area.height - bar - edge);
    }
}
