/*
 * Turns a row of points into a band drawn by Ribbon's DrawBand. The array may be longer than the
 * line: only the first positionCount entries count, so positionCount must be set before
 * SetPosition. World points are handed on as they are, the others go through the object's
 * transform first.
 */
namespace Holm.Engine;

/// <summary>A line through a row of points.</summary>
public sealed class LineRenderer : Ribbon
{
    private Vector3[] m_points = [];
    private Vector3[] m_world = [];
    private int m_count;

    /// <summary>Whether the points are places in the world or follow the object.</summary>
    public bool useWorldSpace { get; set; } = true;

    public int positionCount
    {
        get => m_count;
        set
        {
            if (value > m_points.Length)
                Array.Resize(ref m_points, Math.Max(value, m_points.Length * 2));
            // Shrinking leaves old points in the array. Without this, going from 5 to 2 and back
            // to 5 would bring three of them back instead of zeros.
            if (value > m_count)
                m_points.AsSpan(m_count, value - m_count).Clear();
            m_count = value;
        }
    }

    public Vector3 GetPosition(int index) => m_points[Checked(index)];

    public void SetPosition(int index, Vector3 position) => m_points[Checked(index)] = position;

    protected internal override void Draw(DrawList list)
    {
        var points = m_points.AsSpan(0, m_count);
        if (useWorldSpace)
        {
            DrawBand(list, points, 1);
            return;
        }
        if (m_world.Length < m_count)
            m_world = new Vector3[m_points.Length];
        var place = Placement.Of(transform);
        for (var i = 0; i < m_count; i++)
            m_world[i] = place.Point(points[i]);
        DrawBand(list, m_world.AsSpan(0, m_count), Math.Abs(transform.lossyScale.x));
    }

    /// <summary>
    /// As uint a negative index becomes huge, so one comparison catches both ends.
    /// </summary>
    private int Checked(int index) =>
        (uint)index < (uint)m_count ? index : throw new ArgumentOutOfRangeException(nameof(index), $"{index} of {m_count} points");
}
