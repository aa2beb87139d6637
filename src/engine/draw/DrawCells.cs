namespace Holm.Engine;

/// <summary>The part of the picture that a piece may touch, in the cells of a coarse grid.</summary>
internal readonly record struct DrawCells(int firstRow, int endRow, ulong columns)
{
    /// <summary>Rows of the grid; each has a bit for each of its columns.</summary>
    public const int Rows = 64;

    public static DrawCells Of(ReadOnlySpan<Vertex> piece, in View view)
    {
        var (left, right, bottom, top) = (float.MaxValue, float.MinValue, float.MaxValue, float.MinValue);
        foreach (ref readonly var vertex in piece)
        {
            var (x, y) = view.Place(vertex.position);
            (left, right) = (Math.Min(left, x), Math.Max(right, x));
            (bottom, top) = (Math.Min(bottom, y), Math.Max(top, y));
        }
        return new DrawCells(CellAt(bottom), CellAt(top) + 1, ulong.MaxValue >> 63 - CellAt(right) & ulong.MaxValue << CellAt(left));
    }

    public bool Touches(ReadOnlySpan<ulong> grid)
    {
        foreach (var row in grid[firstRow..endRow])
            if ((row & columns) != 0)
                return true;
        return false;
    }

    public void Mark(Span<ulong> grid)
    {
        foreach (ref var row in grid[firstRow..endRow])
            row |= columns;
    }

    // The picture's sides lie at -1 and 1. What is outside counts to the cells at the edge.
    private static int CellAt(float place) => (int)Math.Clamp((place + 1) * (Rows / 2), 0, Rows - 1);
}
