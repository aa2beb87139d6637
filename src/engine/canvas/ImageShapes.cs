namespace Holm.Engine;

/// <summary>The ways to lay a sprite over a rectangle. The texture may leave out the sprite's empty edges, so all goes by the sprite's own pixels.</summary>
internal static class ImageShapes
{
    /// <summary>Nine parts: corners as they are, edges stretched one way, the middle both ways. Without upper and lower borders the ends keep their proportions.</summary>
    public static void AddSliced(CanvasMesh mesh, Sprite sprite, Rect area, float borderScale, Color32 color)
    {
        var (border, trim, size) = (sprite.border, sprite.trim, sprite.size);
        var k = border.top + border.bottom == 0 || borderScale == 0 ? area.height / size.y : borderScale;
        k = Math.Min(k, area.width / Math.Max(border.left + border.right, 1));
        if (border.top + border.bottom > 0) k = Math.Min(k, area.height / (border.top + border.bottom));

        ReadOnlySpan<float> fromX = [trim.left, border.left, size.x - border.right, size.x - trim.right];
        ReadOnlySpan<float> fromY = [trim.bottom, border.bottom, size.y - border.top, size.y - trim.top];
        ReadOnlySpan<float> toX = [area.x + trim.left * k, area.x + border.left * k, area.xMax - border.right * k, area.xMax - trim.right * k];
        ReadOnlySpan<float> toY = [area.y + trim.bottom * k, area.y + border.bottom * k, area.yMax - border.top * k, area.yMax - trim.top * k];
        for (var row = 0; row < 3; row++)
        for (var column = 0; column < 3; column++)
        {
            var place = Span(toX[column], toY[row], toX[column + 1], toY[row + 1]);
            if (place.width > 0 && place.height > 0)
                mesh.AddRect(place, ToUv(sprite, Span(fromX[column], fromY[row], fromX[column + 1], fromY[row + 1])), color);
        }
    }

    /// <summary>The sprite in its own size, again and again from the lower left corner.</summary>
    public static void AddTiled(CanvasMesh mesh, Sprite sprite, Rect area, Color32 color)
    {
        var size = sprite.size;
        for (var y = area.y; y < area.yMax; y += size.y)
        for (var x = area.x; x < area.xMax; x += size.x)
        {
            var part = new Rect(0, 0, Math.Min(size.x, area.xMax - x), Math.Min(size.y, area.yMax - y)).Intersect(Shown(sprite));
            mesh.AddRect(new Rect(x + part.x, y + part.y, part.width, part.height), ToUv(sprite, part), color);
        }
    }

    public static void AddFilled(CanvasMesh mesh, Sprite sprite, Rect area, FillMethod method, bool reversed, float amount, Color32 color)
    {
        if (amount == 0) return;
        if (method == FillMethod.Radial360 && amount < 1)
        {
            AddSector(mesh, sprite, area, reversed, amount, color);
            return;
        }
        var size = sprite.size;
        var part = method == FillMethod.Vertical
            ? new Rect(0, reversed ? size.y * (1 - amount) : 0, size.x, size.y * amount)
            : new Rect(reversed ? size.x * (1 - amount) : 0, 0, size.x * amount, size.y);
        if (method == FillMethod.Radial360) part = new Rect(0, 0, size.x, size.y);
        part = part.Intersect(Shown(sprite));
        var (kx, ky) = (area.width / size.x, area.height / size.y);
        mesh.AddRect(new Rect(area.x + part.x * kx, area.y + part.y * ky, part.width * kx, part.height * ky), ToUv(sprite, part), color);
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
            if (to == end) return;
            from = to;
        }
    }

    private static void AddTriangle(CanvasMesh mesh, Sprite sprite, Rect area, Vector2 a, Vector2 b, Color32 color)
    {
        ReadOnlySpan<Vector2> corners = [area.center, a, b, b];
        foreach (var at in corners)
        {
            var pixel = new Vector2((at.x - area.x) / area.width * sprite.size.x, (at.y - area.y) / area.height * sprite.size.y);
            mesh.vertices.Add(new CanvasVertex(at, ToUv(sprite, new Rect(pixel.x, pixel.y, 0, 0)).position, color));
        }
    }

    /// <summary>Where a ray from the middle leaves the rectangle; the angle runs clockwise from the top.</summary>
    private static Vector2 EdgePoint(Rect area, float angle)
    {
        var (x, y) = MathF.SinCos(angle);
        var reach = Math.Min(area.width / 2 / Math.Max(MathF.Abs(x), 1e-6f), area.height / 2 / Math.Max(MathF.Abs(y), 1e-6f));
        return area.center + new Vector2(x, y) * reach;
    }

    private static Rect Span(float left, float bottom, float right, float top) => new(left, bottom, right - left, top - bottom);

    private static Rect Shown(Sprite sprite) =>
        Span(sprite.trim.left, sprite.trim.bottom, sprite.size.x - sprite.trim.right, sprite.size.y - sprite.trim.top);

    /// <summary>The texture coordinates of a part given in the sprite's pixels from its lower left corner.</summary>
    private static Rect ToUv(Sprite sprite, Rect part)
    {
        var shown = Shown(sprite);
        var (kx, ky) = (sprite.uv.width / shown.width, sprite.uv.height / shown.height);
        return new Rect(sprite.uv.x + (part.x - shown.x) * kx, sprite.uv.y + (part.y - shown.y) * ky, part.width * kx, part.height * ky);
    }
}
