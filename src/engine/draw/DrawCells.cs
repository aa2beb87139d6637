namespace Holm.Engine;

/// <summary>What a piece or a clip takes up of the picture, whose sides lie at -1 and 1.</summary>
internal readonly record struct DrawArea(float left, float right, float bottom, float top)
{
    public static readonly DrawArea Picture = new(-1, 1, -1, 1);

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

    public bool Meets(in DrawArea other) => left <= other.right && right >= other.left && bottom <= other.top && top >= other.bottom;
}

/// <summary>The part of the picture that a piece may touch, in the cells of a coarse grid.</summary>
internal readonly record struct DrawCells(int firstRow, int endRow, ulong columns)
{
    /// <summary>Rows of the grid; each has a bit for each of its columns.</summary>
    public const int Rows = 64;

    public static DrawCells Of(in DrawArea area) =>
        new(CellAt(area.bottom), CellAt(area.top) + 1, ulong.MaxValue >> 63 - CellAt(area.right) & ulong.MaxValue << CellAt(area.left));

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

    // What is outside counts to the cells at the edge.
    private static int CellAt(float place) => (int)Math.Clamp((place + 1) * (Rows / 2), 0, Rows - 1);
}
