namespace Holm.Engine;

/// <summary>
/// Where a rectangle lies in the world and how much of it shows. A unit of the canvas covers the given number of pixels
/// as long as nothing is scaled.
/// </summary>
internal readonly record struct CanvasPlace(Placement space, float alpha, float pixels, PixelGrid grid)
{
    // An index has 16 bits, so a long mesh goes in parts.
    private const int LargestPart = 16000;
    private static ushort[] s_pieces = [];

    public Vector3 ToWorld(Vector2 point) => space.Point(point.x, point.y);

    public CanvasPlace Below(Transform child) => this with { space = space.Below(child) };

    /// <summary>Moved so that a point of it lies on a whole pixel, unless it is turned or scaled and so on no grid anyway.</summary>
    public CanvasPlace OnGrid(Vector2 point)
    {
        var right = space.right;
        if (grid.pixel == 0 || right.y != 0 || MathF.Abs(right.x - grid.pixel * pixels) > right.x * 1e-4f)
            return this;
        Vector2 at = ToWorld(point);
        return this with { space = space.MovedBy(new Vector2(grid.Round(at.x, grid.corner.x), grid.Round(at.y, grid.corner.y)) - at) };
    }

    /// <summary>The upright world rectangle around a part of it.</summary>
    public Rect Cover(Rect part)
    {
        var (a, b) = (space.Point(part.x, part.y), space.Point(part.xMax, part.yMax));
        var (c, d) = (space.Point(part.x, part.yMax), space.Point(part.xMax, part.y));
        var (left, right) = (Math.Min(Math.Min(a.x, b.x), Math.Min(c.x, d.x)), Math.Max(Math.Max(a.x, b.x), Math.Max(c.x, d.x)));
        var (bottom, top) = (Math.Min(Math.Min(a.y, b.y), Math.Min(c.y, d.y)), Math.Max(Math.Max(a.y, b.y), Math.Max(c.y, d.y)));
        return new Rect(left, bottom, right - left, top - bottom);
    }

    /// <summary>Draws a mesh as it is, or only its shape as a part of a rim.</summary>
    public void Draw(DrawList list, CanvasMesh mesh, Texture? texture, Material? material, Rim? rim = null)
    {
        var corners = mesh.Corners;
        for (var start = 0; start < corners.Length; start += LargestPart * 4)
        {
            var part = corners[start..Math.Min(start + LargestPart * 4, corners.Length)];
            var room = list.AddMesh(part.Length, PieceIndices(part.Length / 4), texture, material);
            if (rim is { } shape)
                FillRim(part, room, shape);
            else
                Fill(part, room);
        }
    }

    private void Fill(ReadOnlySpan<CanvasVertex> corners, Span<Vertex> room)
    {
        for (var i = 0; i < room.Length; i++)
        {
            ref readonly var corner = ref corners[i];
            room[i] = new Vertex(ToWorld(corner.position), corner.uv0, Faded(corner.color, 1)) { uv1 = corner.uv1, uv2 = corner.uv2 };
        }
    }

    private void FillRim(ReadOnlySpan<CanvasVertex> corners, Span<Vertex> room, in Rim rim)
    {
        Color32 color = rim.color;
        for (var i = 0; i < room.Length; i++)
        {
            ref readonly var corner = ref corners[i];
            var uv = new Vector2(corner.uv0.x + corner.rimShift, corner.uv0.y);
            room[i] = new Vertex(ToWorld(corner.position + rim.shift), uv, Faded(Color32.white with { a = color.a }, corner.color.a / 255f))
            {
                overlay = color with { a = 255 },
            };
        }
    }

    private static ReadOnlySpan<ushort> PieceIndices(int pieces)
    {
        if (s_pieces.Length < pieces * 6)
        {
            s_pieces = new ushort[Math.Min(Math.Max(64, pieces * 2), LargestPart) * 6];
            for (var i = 0; i < s_pieces.Length; i++)
                s_pieces[i] = (ushort)(
                    i / 6 * 4
                    + (i % 6) switch
                    {
                        0 or 5 => 0,
                        1 => 1,
                        4 => 3,
                        _ => 2,
                    }
                );
        }
        return s_pieces.AsSpan(0, pieces * 6);
    }

    private Color32 Faded(Color32 color, float by) => alpha * by >= 1 ? color : color with { a = (byte)(color.a * alpha * by + 0.5f) };
}

/// <summary>The screen's pixels in the world: where the first one begins, and how big they are. Without a size there is no grid to keep to.</summary>
internal readonly record struct PixelGrid(Vector2 corner, float pixel)
{
    public float Round(float at, float from) => from + MathF.Round((at - from) / pixel) * pixel;
}

/// <summary>A shape in one colour that stands out from below a picture or its letters.</summary>
internal readonly record struct Rim(Color color, Vector2 shift);
