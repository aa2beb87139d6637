namespace Holm.Engine;

/// <summary>Parts of a sprite, laid over as much of a rectangle.</summary>
internal static class ImageParts
{
    public static void AddFilled(CanvasMesh mesh, Sprite sprite, Rect area, FillMethod method, bool reversed, float amount, Color32 color)
    {
        if (amount == 0)
            return;
        if (method == FillMethod.Radial360 && amount < 1)
        {
            AddSector(mesh, sprite, area, reversed, amount, color);
            return;
        }
        var size = sprite.size;
        AddPart(
            mesh,
            sprite,
            area,
            color,
            method switch
            {
                FillMethod.Horizontal => new Rect(reversed ? size.x * (1 - amount) : 0, 0, size.x * amount, size.y),
                FillMethod.Vertical => new Rect(0, reversed ? size.y * (1 - amount) : 0, size.x, size.y * amount),
                _ => new Rect(0, 0, size.x, size.y),
            }
        );
    }

    /// <summary>As much as covers the whole rectangle without changing the sprite's proportions; the part that shows lies around the pivot.</summary>
    public static void AddCover(CanvasMesh mesh, Sprite sprite, Rect area, Vector2 pivot, Color32 color)
    {
        var size = sprite.size;
        var k = Math.Max(area.width / size.x, area.height / size.y);
        var (all, hidden) = (size * k, Vector2.Scale(size - area.size / k, pivot));
        var whole = new Rect(area.x - hidden.x * k, area.y - hidden.y * k, all.x, all.y);
        AddPart(mesh, sprite, whole, color, new Rect(hidden.x, hidden.y, area.width / k, area.height / k));
    }

    /// <summary>The part of a sprite that covers the given rectangle, in the sprite's own pixels.</summary>
    private static void AddPart(CanvasMesh mesh, Sprite sprite, Rect whole, Color32 color, Rect part)
    {
        part = part.Intersect(sprite.Shown);
        var (x, y) = (whole.width / sprite.size.x, whole.height / sprite.size.y);
        mesh.AddRect(new Rect(whole.x + part.x * x, whole.y + part.y * y, part.width * x, part.height * y), sprite.GetUv(part), color);
    }

    /// <summary>Triangles around the middle, from the top to the edge that the amount reaches; each ends at the next corner at the latest.</summary>
    private static void AddSector(CanvasMesh mesh, Sprite sprite, Rect area, bool reversed, float amount, Color32 color)
    {
        var end = amount * MathF.Tau;
        var corner = MathF.Atan2(area.width, area.height);
        ReadOnlySpan<float> stops = [corner, MathF.PI - corner, MathF.PI + corner, MathF.Tau - corner, MathF.Tau];
        var from = 0f;
        foreach (var stop in stops)
        {
            var to = Math.Min(stop, end);
            AddTriangle(mesh, sprite, area, EdgePoint(area, reversed ? -from : from), EdgePoint(area, reversed ? -to : to), color);
            if (to == end)
                return;
            from = to;
        }
    }

    private static void AddTriangle(CanvasMesh mesh, Sprite sprite, Rect area, Vector2 a, Vector2 b, Color32 color)
    {
        ReadOnlySpan<Vector2> corners = [area.center, a, b, b];
        foreach (var at in corners)
        {
            var pixel = new Vector2((at.x - area.x) / area.width * sprite.size.x, (at.y - area.y) / area.height * sprite.size.y);
            mesh.vertices.Add(new CanvasVertex(at, sprite.GetUv(new Rect(pixel.x, pixel.y, 0, 0)).position, color));
        }
    }

    /// <summary>Where a ray from the middle leaves the rectangle; the angle runs clockwise from the top.</summary>
    private static Vector2 EdgePoint(Rect area, float angle)
    {
        var (x, y) = MathF.SinCos(angle);
        var reach = Math.Min(area.width / 2 / Math.Max(MathF.Abs(x), 1e-6f), area.height / 2 / Math.Max(MathF.Abs(y), 1e-6f));
        return area.center + new Vector2(x, y) * reach;
    }
}
