[assembly: TemplateElement("RewardBed", typeof(Holm.Game.RewardBed))]

namespace Holm.Game;

/// <summary>Makes the cells of the grid on it as large as fits side by side, and is as high as their rows, also while the grid is hidden.</summary>
public sealed class RewardBed : Behaviour
{
    private const int Columns = 6;
    private const float LargestCell = 116,
        Gap = 6,
        Rim = 16;

    /// <summary>How many rows it takes for so many rewards, beyond the first.</summary>
    public static int FurtherRows(int rewards) => Math.Max(rewards - 1, 0) / Columns;

    protected override void LateUpdate()
    {
        var (cells, count) = (transform.GetChild(0), 0);
        for (var i = 0; i < cells.childCount; i++)
            count += cells.GetChild(i).sceneObject.activeSelf ? 1 : 0;
        var room = ((RectTransform)transform).rect.width - 2 * Rim + Gap;
        var cell = Math.Min(room / Math.Clamp(count, 1, Columns) - Gap, LargestCell);
        var grid = cells.GetComponent<GridLayoutGroup>()!;
        grid.columns = Columns;
        grid.cellSize = new Vector2(cell, cell);
        grid.spacing = new Vector2(Gap, Gap);
        GetComponent<LayoutElement>()!.preferredHeight = cell + FurtherRows(count) * (cell + Gap) + 2 * Rim;
    }
}
