/*
 * Converts between cell positions and indexes once SetBaseData has set the size.
 */
namespace Holm.Battle;

/// <summary>Numbers the cells of a rectangular grid, row by row.</summary>
public sealed class GridCalcHelper
{
    public int MaxX { get; set; }
    public int MaxY { get; set; }

    public void SetBaseData(int maxX, int maxY) => (MaxX, MaxY) = (maxX, maxY);

    public int GetMaxCnt() => MaxX * MaxY;

    /// <summary>
    /// With MaxX 5, cell (2, 3) gives 2 + 3 * 5 = 17; outside the grid it is -1.
    /// </summary>
    public int GetIdxByGridPos(int gridX, int gridY) =>
        gridX >= 0 && gridX < MaxX && gridY >= 0 && gridY < MaxY ? gridX + gridY * MaxX : -1;

    /// <summary>
    /// MaxX must not be 0, or the division throws.
    /// </summary>
    public void GetGridPosByIdx(int gridIdx, out int gridX, out int gridY) => (gridY, gridX) = Math.DivRem(gridIdx, MaxX);
}
