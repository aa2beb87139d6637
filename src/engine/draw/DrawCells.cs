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
internal readonly record struct DrawCells(int firstRow, int endRow, CellRow columns)
{
    public const int Rows = 256;

    // All columns from there on.
    private static readonly CellRow[] s_from = [.. Enumerable.Range(0, CellRow.Columns + 1).Select(CellRow.From)];

    public static DrawCells Of(in DrawArea area)
    {
        var (from, beyond) = (s_from[CellAt(area.left, CellRow.Columns)], s_from[CellAt(area.right, CellRow.Columns) + 1]);
        return new DrawCells(CellAt(area.bottom, Rows), CellAt(area.top, Rows) + 1, from.Without(beyond));
    }

    public bool Touches(ReadOnlySpan<CellRow> grid)
    {
        foreach (ref readonly var row in grid[firstRow..endRow])
            if (row.Meets(columns))
                return true;
        return false;
    }

    public void Mark(Span<CellRow> grid)
    {
        foreach (ref var row in grid[firstRow..endRow])
            row = row.With(columns);
    }

    // What is outside counts to the cells at the edge.
    private static int CellAt(float place, int cells) => (int)Math.Clamp((place + 1) * (cells / 2), 0, cells - 1);
}

/// <summary>A row of cells, with a bit for each.</summary>
internal readonly record struct CellRow(Vector256<ulong> left, Vector256<ulong> right)
{
    public const int Columns = 512;

    public static CellRow From(int first) => new(Part(first), Part(first - Columns / 2));

    public bool Meets(in CellRow other) => (left & other.left | right & other.right) != Vector256<ulong>.Zero;

    public CellRow With(in CellRow other) => new(left | other.left, right | other.right);

    public CellRow Without(in CellRow other) => new(Vector256.AndNot(left, other.left), Vector256.AndNot(right, other.right));

    private static Vector256<ulong> Part(int first) =>
        Vector256.Create(Word(first), Word(first - 64), Word(first - 128), Word(first - 192));

    private static ulong Word(int first) =>
        first <= 0 ? ulong.MaxValue
        : first < 64 ? ulong.MaxValue << first
        : 0;
}
