/*
 * Turns each child's index into a column and a row, then into an offset along one axis per call.
 * With columns at 0 the row count follows from the current width, so axis 0 has to be arranged
 * before axis 1, as LayoutRebuilder does. The wanted size and the places rest on the same cell
 * arithmetic.
 */
namespace Holm.Engine;

/// <summary>Puts its children into cells of one size, row by row.</summary>
public sealed class GridLayoutGroup : LayoutGroup
{
    public Vector2 cellSize
    {
        get;
        set => Change(ref field, value);
    } = new(100, 100);
    public Vector2 spacing
    {
        get;
        set => Change(ref field, value);
    }

    /// <summary>Cells in a row; 0 for as many as the width has room for.</summary>
    public int columns
    {
        get;
        set => Change(ref field, value);
    }

    protected override float GetPreferredSize(int axis)
    {
        var count = Children().Count;
        if (axis == 0)
            return padding.left + padding.right + Extent(0, columns > 0 ? Math.Min(columns, count) : count);
        return padding.top + padding.bottom + Extent(1, (count + Columns() - 1) / Columns());
    }

    protected internal override void Arrange(int axis)
    {
        var (children, columns) = (Children(), Columns());
        // Rows round up: 7 children in 3 columns make (7 + 2) / 3 = 3.
        var cells = axis == 0 ? Math.Min(columns, children.Count) : (children.Count + columns - 1) / columns;
        var (start, step) = (StartOffset(axis, Extent(axis, cells)), Part(cellSize, axis) + Part(spacing, axis));
        for (var i = 0; i < children.Count; i++)
            LayoutUtility.Put(children[i], axis, start + (axis == 0 ? i % columns : i / columns) * step, Part(cellSize, axis));
    }

    private int Columns()
    {
        if (columns > 0)
            return columns;
        var room = rectTransform.rect.width - padding.left - padding.right;
        // One gap is added because n cells have n - 1 gaps: room 320, cells 100, spacing 10 gives
        // 330 / 110 = 3. The small extra absorbs rounding; at least 1 keeps the divisions by it
        // valid.
        return Math.Max(1, (int)((room + spacing.x + 0.001f) / (cellSize.x + spacing.x)));
    }

    private float Extent(int axis, int cells) =>
        cells == 0 ? 0 : cells * (Part(cellSize, axis) + Part(spacing, axis)) - Part(spacing, axis);

    private static float Part(Vector2 v, int axis) => axis == 0 ? v.x : v.y;
}
