namespace Holm.Battle;

/// <summary>The cells that an item covers, read from its shape text: the width, then a digit for each cell, row by row.</summary>
public sealed class GridGraphData
{
    public GridGraphData(string data)
    {
        try
        {
            Parse(data);
        }
        catch (FormatException e)
        {
            BLogger.EditorFatal("GridGraphData error. e:{0}", e.Message);
        }
    }

    public int W { get; set; }
    public int H { get; set; }
    public int[,] Data { get; private set; } = new int[0, 0];

    public bool CheckIsFill(int x, int y) => x >= 0 && y >= 0 && x < W && y < H && Data[x, y] > 0;

    /// <summary>Where the first row starts to be filled.</summary>
    public int GetFillOffsetIdx()
    {
        for (var x = 0; x < W; x++)
            if (CheckIsFill(x, 0))
                return x;
        return 0;
    }

    private void Parse(string data)
    {
        W = Digit(data, 0);
        H = W == 0 ? 1 : (data.Length - 2) / W + 1;
        Data = new int[W, H];
        for (var cell = 0; cell < W * H && cell + 1 < data.Length; cell++)
            Data[cell % W, cell / W] = Digit(data, cell + 1);
    }

    private static int Digit(string data, int index) =>
        index < data.Length && char.IsAsciiDigit(data[index])
            ? data[index] - '0'
            : throw new FormatException($"no digit at {index} in \"{data}\"");
}
