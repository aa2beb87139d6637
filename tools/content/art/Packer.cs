namespace Holm.Content.Art;

/// <summary>Finds room for rectangles on a page, always at the lowest place of its skyline.</summary>
public sealed class Packer(int width, int height)
{
    private readonly int[] m_floor = new int[width];

    /// <summary>Highest row in use.</summary>
    public int Used { get; private set; }

    /// <summary>Pixels of the page.</summary>
    public int Area => m_floor.Length * Used;

    public bool TryPlace(int wide, int high, out int left, out int top)
    {
        (left, top) = (0, int.MaxValue);
        for (var x = 0; x + wide <= width; x = NextStep(x))
        {
            var floor = 0;
            foreach (var column in m_floor.AsSpan(x, wide))
                floor = Math.Max(floor, column);
            if (floor < top)
                (left, top) = (x, floor);
        }
        if (top > height - high)
            return false;
        m_floor.AsSpan(left, wide).Fill(top + high);
        Used = Math.Max(Used, top + high);
        return true;
    }

    private int NextStep(int x)
    {
        var floor = m_floor[x];
        while (x < width && m_floor[x] == floor)
            x++;
        return x;
    }
}
