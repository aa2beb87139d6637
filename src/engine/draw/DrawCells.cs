using System.Runtime.Intrinsics;

namespace Holm.Engine;

/// <summary>What a piece or a clip takes up of the picture, whose sides lie at -1 and 1.</summary>
internal readonly record struct DrawArea(float left, float right, float bottom, float top)
{
    public static readonly DrawArea Picture = new(-1, 1, -1, 1);

    // Far less than a pixel, but more than an error of rounding: a thing beside the picture, or seen from its edge, shows nothing.
    private const float Sliver = 1e-5f;

    public static DrawArea Of(ReadOnlySpan<Vertex> piece, in View view)
    {
        var (left, right, bottom, top) = (float.MaxValue, float.MinValue, float.MaxValue, float.MinValue);
        foreach (ref readonly var vertex in piece)
        {
            var (x, y) = view.Place(vertex.position);
            (left, right) = (Math.Min(left, x), Math.Max(right, x));
            (bottom, top) = (Math.Min(bottom, y), Math.Max(top, y));
        }
        return new DrawArea(left, right, bottom, top);
    }

    public static DrawArea Of(Rect world, in View view)
    {
        var (fromX, fromY) = view.Place(world.position);
        var (toX, toY) = view.Place(world.position + world.size);
        return new DrawArea(Math.Min(fromX, toX), Math.Max(fromX, toX), Math.Min(fromY, toY), Math.Max(fromY, toY));
    }

    /// <summary>Whether they have something in common that could be seen.</summary>
    public bool Meets(in DrawArea other) =>
        Math.Min(right, other.right) - Math.Max(left, other.left) > Sliver
        && Math.Min(top, other.top) - Math.Max(bottom, other.bottom) > Sliver;
}

/// <summary>The part of the picture that a piece may touch, in the cells of a grid. They are narrower than the gaps between buttons, also on a wide screen.</summary>
internal readonly record struct DrawCells(int firstRow, int endRow, Vector256<ulong> columns)
{
    /// <summary>Rows of the grid; each has a bit for each of its columns, which are as many.</summary>
    public const int Rows = 256;

    // All columns from there on.
    private static readonly Vector256<ulong>[] s_from = [.. Enumerable.Range(0, Rows + 1).Select(ColumnsFrom)];

    public static DrawCells Of(in DrawArea area) =>
        new(CellAt(area.bottom), CellAt(area.top) + 1, Vector256.AndNot(s_from[CellAt(area.left)], s_from[CellAt(area.right) + 1]));

    public bool Touches(ReadOnlySpan<Vector256<ulong>> grid)
    {
        foreach (ref readonly var row in grid[firstRow..endRow])
            if ((row & columns) != Vector256<ulong>.Zero)
                return true;
        return false;
    }

    public void Mark(Span<Vector256<ulong>> grid)
    {
        foreach (ref var row in grid[firstRow..endRow])
            row |= columns;
    }

    // What is outside counts to the cells at the edge.
    private static int CellAt(float place) => (int)Math.Clamp((place + 1) * (Rows / 2), 0, Rows - 1);

    private static Vector256<ulong> ColumnsFrom(int first) =>
        Vector256.Create(Part(first), Part(first - 64), Part(first - 128), Part(first - 192));

    private static ulong Part(int first) =>
        first <= 0 ? ulong.MaxValue
        : first < 64 ? ulong.MaxValue << first
        : 0;
}
