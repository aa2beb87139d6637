namespace Holm.Battle;

/// <summary>The cells that an item covers, read from its shape text: the width, then a digit for each cell.</summary>
public sealed class GridGraphData
{
    public GridGraphData(string data) => throw new NotImplementedException();

    public int W { get; set; }
    public int H { get; set; }
    public int[,] Data { get; private set; } = new int[0, 0];

    public bool CheckIsFill(int x, int y) => x >= 0 && y >= 0 && x < W && y < H && Data[x, y] > 0;
    public int GetFillOffsetIdx() => throw new NotImplementedException();
}
