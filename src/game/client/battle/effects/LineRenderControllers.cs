/*
 * Draws lines between points that the caller hands over, straight or curved, behind one interface.
 * Points go in between BeginSetPoint and EndSetPoint, and EndSetPoint draws them; SetPosition runs
 * that sequence for two points. The straight controller copies its points to its renderers, or has
 * Update redraw them shaken while Jitter is above 0. The curved one keeps a start and an end, from
 * which Render computes the whole line in OnCreate and at EndSetPoint.
 */
namespace Holm.Game;

/// <summary>Draws a line through the points that it is given.</summary>
public interface ILineRenderController
{
    void SetPosition(Vector3 head, Vector3 tail);
    void BeginSetPoint();
    void AddPoint(Vector3 pos);
    void EndSetPoint();
}

/// <summary>A straight line of one or more bands; lightning shakes all the time.</summary>
public sealed class LineRenderController : Behaviour, ILineRenderController
{
    private const float JointLength = 0.45f,
        ShakeTime = 0.05f;

    private readonly List<LineRenderer> m_lineRender = [];
    private readonly List<Vector3> m_listPoint = [];
    private float m_nextShake;

    /// <summary>How far its joints stray to the sides.</summary>
    public float Jitter { get; set; }

    public void Add(LineRenderer line) => m_lineRender.Add(line);

    public void SetPosition(Vector3 head, Vector3 tail)
    {
        BeginSetPoint();
        AddPoint(head);
        AddPoint(tail);
        EndSetPoint();
    }

    public void BeginSetPoint() => m_listPoint.Clear();

    public void AddPoint(Vector3 pos) => m_listPoint.Add(pos);

    public void EndSetPoint()
    {
        // Only a line of exactly two points shakes; a longer one is drawn as given, whatever
        // Jitter is. The first shaken shape is drawn at once, without waiting for Update.
        if (Jitter > 0 && m_listPoint.Count == 2)
        {
            Shake();
            return;
        }
        foreach (var line in m_lineRender)
        {
            line.positionCount = m_listPoint.Count;
            for (var i = 0; i < m_listPoint.Count; i++)
                line.SetPosition(i, m_listPoint[i]);
        }
    }

    protected override void OnCreate()
    {
        // The renderer on the object itself is taken only if none was added before.
        if (m_lineRender.Count == 0 && sceneObject.GetComponent<LineRenderer>() is { } own)
            Add(own);
    }

    protected override void Update()
    {
        if (Jitter <= 0 || m_listPoint.Count != 2 || Time.time < m_nextShake)
            return;
        m_nextShake = Time.time + ShakeTime;
        Shake();
    }

    protected override void OnDisable()
    {
        // Without points Update has nothing to shake, so the line stays hidden after enabling
        // until new points come.
        m_listPoint.Clear();
        foreach (var line in m_lineRender)
            line.positionCount = 0;
    }

    private void Shake()
    {
        var (from, to) = (m_listPoint[0], m_listPoint[1]);
        var way = to - from;
        // At right angles to the way in the x-z plane and Jitter long, so joints stray sideways
        // and never in height.
        var side = new Vector3(-way.z, 0, way.x).normalized * Jitter;
        // A way of 2 gives 2 / 0.45 = 4.4, cut to 4 joints and so 5 points. Below 0.9 only the two
        // ends remain, a straight line; beyond 13.5 the cap of 30 makes the joints longer instead.
        var joints = Math.Clamp((int)(way.magnitude / JointLength), 1, 30);
        foreach (var line in m_lineRender)
            line.positionCount = joints + 1;
        for (var i = 0; i <= joints; i++)
        {
            // The ends stay on the given points. One stray serves all bands, so they keep the same
            // shape.
            var stray = i == 0 || i == joints ? 0 : Random.Shared.NextSingle() * 2 - 1;
            var point = from + way * (i / (float)joints) + side * stray;
            foreach (var line in m_lineRender)
                line.SetPosition(i, point);
        }
    }
}

public enum CurveType
{
    Ctan,
    Sin,
    Cos,
    Tan,
}

public enum LineType
{
    TwoD,
    ThreeD,
}

/// <summary>A curved line between two points.</summary>
public sealed class ComplexLineRenderController : Behaviour, ILineRenderController
{
    private const float ShortestWay = 0.001f,
        JitterRange = 10;

    private LineRenderer m_lineRender = null!;
    /// <summary>
    /// Until m_started is set there is no renderer to draw on; points given earlier are kept, and
    /// OnCreate draws them.
    /// </summary>
    private bool m_started,
        m_startValid,
        m_endValid;
    private Vector3 m_startPoint,
        m_endPoint;

    /// <summary>Points along the line, those at its ends included.</summary>
    public int PointCount { get; set; } = 12;

    /// <summary>How high the curve rises, and how often.</summary>
    public float scaleCircla { get; set; } = 1;
    public float circlaNum { get; set; } = 1;
    public CurveType typeCurve { get; set; }
    public LineType typeLine { get; set; }
    /// <summary>
    /// The offsets are added in AddPoint, so a change shows only with the next points.
    /// </summary>
    public Vector3 StartPointOffset { get; set; }
    public Vector3 EndPointOffset { get; set; }

    public void SetPosition(Vector3 head, Vector3 tail)
    {
        BeginSetPoint();
        AddPoint(head);
        AddPoint(tail);
        EndSetPoint();
    }

    /// <summary>
    /// Resets only the flags: an end that is not given anew keeps its old place.
    /// </summary>
    public void BeginSetPoint() => m_startValid = m_endValid = false;

    /// <summary>The start, then the end; no others.</summary>
    public void AddPoint(Vector3 pos)
    {
        if (!m_startValid)
            (m_startPoint, m_startValid) = (pos + StartPointOffset, true);
        else if (!m_endValid)
            (m_endPoint, m_endValid) = (pos + EndPointOffset, true);
    }

    public void EndSetPoint()
    {
        if (m_started)
            Render();
    }

    protected override void OnCreate()
    {
        m_lineRender = DEngineUtil.AddBehaviour<LineRenderer>(sceneObject);
        m_started = true;
        Render();
    }

    private void Render()
    {
        var way = m_endPoint - m_startPoint;
        var direction = way.normalized;
        // The floor keeps OnCurve from dividing by zero when both points coincide.
        var length = Math.Max(way.magnitude, ShortestWay);
        // The default 12 points make 11 steps. PointCount must be at least 2, or there is no step
        // to divide by.
        var block = length / (PointCount - 1);
        m_lineRender.positionCount = PointCount;
        for (var i = 0; i < PointCount; i++)
            m_lineRender.SetPosition(
                i,
                typeLine == LineType.TwoD ? OnCurve(i * block, direction, length, way.y) : Jittered(i * block, direction)
            );
    }

    private Vector3 OnCurve(float passed, Vector3 direction, float length, float height)
    {
        // Runs from -circlaNum at the start to +circlaNum at the end. On a level line of length 4
        // with circlaNum 1, passed 1 gives t = -0.5: Sin yields -1, Cos 1, and Ctan, a single arch
        // over the line, about 0.71.
        var t = circlaNum * (passed - length / 2) / (length / 2);
        var value = typeCurve switch
        {
            CurveType.Ctan => MathF.Cos(t * MathF.PI / 2),
            CurveType.Cos => MathF.Cos((t + 0.5f) * MathF.PI),
            CurveType.Tan => MathF.Tan(t * MathF.PI),
            _ => MathF.Sin(t * MathF.PI),
        };
        var rise = value * scaleCircla + height * passed / length;
        return m_startPoint + direction * (passed - height * rise / length) + new Vector3(0, rise, 0);
    }

    /// <summary>
    /// Only z advances along the way; x and y are the start's plus fresh random offsets, so every
    /// Render gives another shape.
    /// </summary>
    private Vector3 Jittered(float passed, Vector3 direction) =>
        m_startPoint
        + new Vector3(
            DEngineUtil.RandomRangeFloat(-JitterRange, JitterRange),
            DEngineUtil.RandomRangeFloat(-JitterRange, JitterRange),
            direction.z * passed
        );
}
