namespace Holm.Content.Art;

/// <summary>Finds room for rectangles on a page, always at the lowest place of its skyline.</summary>
public sealed class Packer(int size)
{
    private readonly int[] m_floor = new int[size];

    /// <summary>Highest row in use.</summary>
    public int Used { get; private set; }

    public bool TryPlace(int width, int height, out int left, out int top)
    {
        (left, top) = (0, int.MaxValue);
        for (var x = 0; x + width <= size; x = NextStep(x))
        {
            var floor = 0;
            foreach (var column in m_floor.AsSpan(x, width))
                floor = Math.Max(floor, column);
            if (floor < top)
                (left, top) = (x, floor);
        }
        if (top > size - height)
            return false;
        m_floor.AsSpan(left, width).Fill(top + height);
        Used = Math.Max(Used, top + height);
        return true;
    }

    private int NextStep(int x)
    {
        var floor = m_floor[x];
        while (x < size && m_floor[x] == floor)
            x++;
        return x;
    }
}
