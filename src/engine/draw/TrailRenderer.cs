namespace Holm.Engine;

/// <summary>The trace that its object leaves behind for a while.</summary>
public sealed class TrailRenderer : Ribbon
{
    // Oldest first. The last one is where the object is now.
    [NotCloned]
    private readonly List<(Vector3 place, float time)> m_trace = [];
    private Vector3[] m_points = [];

    /// <summary>Seconds until a point of the trace has faded.</summary>
    public float time { get; set; } = 0.5f;

    /// <summary>How far the object has to move for a new point.</summary>
    public float minVertexDistance { get; set; } = 0.1f;

    /// <summary>Whether it still leaves a trace; the old one fades either way.</summary>
    public bool emitting { get; set; } = true;

    /// <summary>Whether its object goes when the trace has faded.</summary>
    public bool autodestruct { get; set; }

    public int positionCount => m_trace.Count;

    public void Clear() => m_trace.Clear();

    protected internal override void OnDisable()
    {
        base.OnDisable();
        Clear();
    }

    protected internal override void LateUpdate()
    {
        var had = m_trace.Count;
        if (emitting)
            Follow(transform.position);
        var faded = 0;
        while (faded < m_trace.Count && m_trace[faded].time + time <= Time.time)
            faded++;
        m_trace.RemoveRange(0, faded);
        if (autodestruct && had > 1 && m_trace.Count < 2)
            Destroy(sceneObject);
    }

    /// <summary>From the object, where the width curve starts, to the oldest point.</summary>
    protected internal override void Draw(DrawList list)
    {
        if (m_points.Length < m_trace.Count)
            m_points = new Vector3[m_trace.Capacity];
        for (var i = 0; i < m_trace.Count; i++)
            m_points[i] = m_trace[^(i + 1)].place;
        DrawBand(list, m_points.AsSpan(0, m_trace.Count), Math.Abs(transform.lossyScale.x));
    }

    private void Follow(Vector3 here)
    {
        if (m_trace.Count < 2 || Vector3.Distance(m_trace[^2].place, here) >= minVertexDistance)
            m_trace.Add((here, Time.time));
        else
            m_trace[^1] = (here, Time.time);
    }
}
