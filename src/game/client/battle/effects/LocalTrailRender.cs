/*
 * Draws a trail by adding points to a line renderer as an object moves, and eats the line away
 * from its oldest point. LateUpdate first moves the trail to its anchor, then adds a point if the
 * object has gone far enough, then fades. Points are in world space without an anchor and in the
 * trail's own space with one, so changing the anchor empties the line. A separate behaviour scales
 * the time of a trail renderer with its parent.
 */
namespace Holm.Game;

public interface ILocalTrailRender
{
    void SetAnchorTransform(Transform? trans);
}

/// <summary>A trail behind another object, in the world or in the space of an anchor, that shortens from its old end.</summary>
public sealed class LocalTrailRender : Behaviour, ILocalTrailRender
{
    private LineRenderer? myLine;
    private Transform? m_anchorTrans;
    /// <summary>
    /// The anchor's rotation when it was set. The trail follows the anchor's position but keeps
    /// this rotation, so a turning anchor doesn't swing the points around.
    /// </summary>
    private Quaternion m_anchorRotate;
    private Vector3 m_lastPosition;
    private float m_fadeSpeed;

    public Transform? objToFollow { get; set; }

    /// <summary>Seconds until the trail has faded.</summary>
    public float m_time { get; set; } = 0.3f;

    /// <summary>How far the object has to move for another point.</summary>
    public float distIncrement { get; set; } = 0.1f;
    public bool limitTrailLength { get; set; } = true;
    public int maxPositions { get; set; } = 10;

    public void SetAnchorTransform(Transform? trans)
    {
        m_anchorTrans = trans;
        if (trans != null)
            m_anchorRotate = trans.rotation;
        if (myLine != null)
            myLine.useWorldSpace = trans == null;
        Restart();
    }

    protected override void OnCreate()
    {
        myLine = sceneObject.GetComponent<LineRenderer>();
        // An anchor set before the line was found could not choose its space, so it is applied
        // again.
        SetAnchorTransform(m_anchorTrans);
    }

    protected override void LateUpdate()
    {
        // Has to come before FollowedPoint, which converts the position through this transform.
        FollowAnchor();
        if (objToFollow == null || myLine == null)
            return;
        var point = FollowedPoint();
        if ((point - m_lastPosition).sqrMagnitude > distIncrement * distIncrement)
            Append(point);
        if (myLine.positionCount > 1)
            Fade();
    }

    protected override void OnDisable() => Restart();

    private void Restart()
    {
        if (myLine == null)
            return;
        myLine.positionCount = 0;
        FollowAnchor();
        // Measures from the present place, so the first point comes only after a move of more than
        // distIncrement.
        if (objToFollow != null)
            m_lastPosition = FollowedPoint();
    }

    private void FollowAnchor()
    {
        if (m_anchorTrans != null)
            (transform.position, transform.rotation) = (m_anchorTrans.position, m_anchorRotate);
    }

    private Vector3 FollowedPoint() =>
        m_anchorTrans == null ? objToFollow!.position : transform.InverseTransformPoint(objToFollow!.position);

    private void Append(Vector3 point)
    {
        m_lastPosition = point;
        // The oldest point makes room first, so the count stays at maxPositions.
        if (myLine!.positionCount >= maxPositions && limitTrailLength)
            DropOldest();
        myLine.positionCount++;
        myLine.SetPosition(myLine.positionCount - 1, point);
        RefreshFadeSpeed();
    }

    /// <summary>
    /// Moves the oldest point towards the second and drops it on arrival, at most one point a
    /// frame. A last single point is left in place, where the next stretch of trail begins.
    /// </summary>
    private void Fade()
    {
        var step = m_fadeSpeed * Time.deltaTime;
        var (first, second) = (myLine!.GetPosition(0), myLine.GetPosition(1));
        if (Vector3.Distance(first, second) <= step)
        {
            DropOldest();
            RefreshFadeSpeed();
        }
        else
            myLine.SetPosition(0, first + (second - first).normalized * step);
    }

    /// <summary>
    /// Index 0 is the oldest, so the others move down by one before the end is cut off. The line
    /// must hold at least one point.
    /// </summary>
    private void DropOldest()
    {
        for (var i = 1; i < myLine!.positionCount; i++)
            myLine.SetPosition(i - 1, myLine.GetPosition(i));
        myLine.positionCount--;
    }

    /// <summary>
    /// Ten points 0.1 apart with a time of 0.3 give 0.1 * 10 / 0.3, about 3.3 units a second. A
    /// time of practically zero gives speed 0, which keeps the points from moving.
    /// </summary>
    private void RefreshFadeSpeed() => m_fadeSpeed = m_time > 1e-5f ? distIncrement * myLine!.positionCount / m_time : 0;
}

/// <summary>Keeps a trail as long as the object above it is large.</summary>
public sealed class TrailRenderClear : Behaviour
{
    private TrailRenderer? m_render;
    private float m_scaleFactorX;

    /// <summary>Seconds at a scale of 1.</summary>
    public float TrailTime { get; private set; }

    protected override void OnCreate()
    {
        m_render = sceneObject.GetComponent<TrailRenderer>();
        if (m_render != null)
            TrailTime = m_render.time;
    }

    protected override void Update()
    {
        if (m_render == null || transform.parent is not { } above || above.localScale.x == m_scaleFactorX)
            return;
        // The factor starts at 0, so the first Update under a parent of any other scale sets the
        // time; a parent at 0.5 halves it.
        m_scaleFactorX = above.localScale.x;
        m_render.time = TrailTime * m_scaleFactorX;
    }

    protected override void OnDisable()
    {
        if (m_render != null)
            m_render.Clear();
    }
}
