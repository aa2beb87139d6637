namespace Holm.Engine;

/// <summary>How a picture runs along a line: once over the whole of it, or again and again in its own proportions.</summary>
public enum LineTextureMode
{
    Stretch,
    Tile,
}

/// <summary>A band along a row of points that always shows its flat side: what lines and trails have in common.</summary>
public abstract class Ribbon : Renderer
{
    private static ushort[] s_triangles = [];

    /// <summary>What runs along the band, from left to right; null for plain colour. Only a picture that has its texture to itself can repeat.</summary>
    public Sprite? sprite { get; set; }

    public LineTextureMode textureMode { get; set; }

    /// <summary>Width in units from the start (0) to the end (1), times the multiplier.</summary>
    public Curve widthCurve { get; set; } = new(1);
    public float widthMultiplier { get; set; } = 0.1f;
    public Gradient colors { get; set; } = Gradient.white;

    /// <summary>Draws the band along points of the world; its width follows the scale given.</summary>
    protected void DrawBand(DrawList list, ReadOnlySpan<Vector3> points, float scale)
    {
        if (points.Length < 2)
            return;
        var length = 0f;
        for (var i = 1; i < points.Length; i++)
            length += Vector3.Distance(points[i - 1], points[i]);
        if (length == 0)
            return;

        var picture = sprite is { IsDestroyed: false } ? sprite : null;
        var uv = picture?.uv ?? default;
        var repeats = 1f;
        if (textureMode == LineTextureMode.Tile && picture is not null)
        {
            picture.texture.repeats = true;
            repeats = length / Math.Max(widthMultiplier * scale, 1e-4f) * picture.size.y / picture.size.x;
        }

        var corners = list.AddMesh(points.Length * 2, TrianglesFor(points.Length), picture?.texture, sharedMaterial);
        var passed = 0f;
        for (var i = 0; i < points.Length; i++)
        {
            if (i > 0)
                passed += Vector3.Distance(points[i - 1], points[i]);
            var at = passed / length;
            var side = SideAt(points, i, list.viewForward) * (widthCurve.Evaluate(at) * widthMultiplier * scale / 2);
            Color32 color = colors.Evaluate(at);
            var u = uv.x + uv.width * at * repeats;
            corners[2 * i] = new Vertex(points[i] - side, new Vector2(u, uv.y), color);
            corners[2 * i + 1] = new Vertex(points[i] + side, new Vector2(u, uv.yMax), color);
        }
    }

    /// <summary>Across the line and the view; longer in a bend, so that the band keeps its width there.</summary>
    private static Vector3 SideAt(ReadOnlySpan<Vector3> points, int i, Vector3 view)
    {
        var before = Across(points[Math.Max(i - 1, 0)], points[i], view);
        var after = Across(points[i], points[Math.Min(i + 1, points.Length - 1)], view);
        var middle = (before + after).normalized;
        if (middle == Vector3.zero)
            return after;
        var longest = before == Vector3.zero || after == Vector3.zero ? 1 : 1 / Math.Max(Vector3.Dot(middle, after), 0.5f);
        return middle * longest;
    }

    private static Vector3 Across(Vector3 from, Vector3 to, Vector3 view) => Vector3.Cross(view, to - from).normalized;

    private static ReadOnlySpan<ushort> TrianglesFor(int points)
    {
        var needed = (points - 1) * 6;
        if (s_triangles.Length < needed)
        {
            s_triangles = new ushort[needed * 2];
            for (var i = 0; i < s_triangles.Length / 6; i++)
            for (var corner = 0; corner < 6; corner++)
                s_triangles[i * 6 + corner] = (ushort)(2 * i + "012132"[corner] - '0');
        }
        return s_triangles.AsSpan(0, needed);
    }
}
