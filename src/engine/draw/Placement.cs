namespace Holm.Engine;

/// <summary>Where a transform's own space lies in the world, worked out once for all the points of a picture.</summary>
public readonly struct Placement
{
    private readonly Vector3 m_origin,
        m_right,
        m_up,
        m_forward;

    private Placement(Vector3 origin, Vector3 right, Vector3 up, Vector3 forward)
    {
        m_origin = origin;
        m_right = right;
        m_up = up;
        m_forward = forward;
    }

    public static Placement World => new(default, Vector3.right, Vector3.up, Vector3.forward);

    public static Placement Of(Transform transform) => (transform.parent is { } parent ? Of(parent) : World).Below(transform);

    /// <summary>The space of something that lies in this one.</summary>
    public Placement Below(Transform child)
    {
        var (at, rotation, scale) = (child.localPosition, child.localRotation, child.localScale);
        if (!IsTurned(rotation))
            return new Placement(Point(at), m_right * scale.x, m_up * scale.y, m_forward * scale.z);
        return new Placement(
            Point(at),
            Direction(rotation * new Vector3(scale.x, 0, 0)),
            Direction(rotation * new Vector3(0, scale.y, 0)),
            Direction(rotation * new Vector3(0, 0, scale.z))
        );
    }

    public Placement MovedBy(Vector3 way) => new(m_origin + way, m_right, m_up, m_forward);

    public Placement Scaled(float by) => new(m_origin, m_right * by, m_up * by, m_forward * by);

    /// <summary>The same place seen in a mirror.</summary>
    public Placement Flipped(bool x, bool y) => new(m_origin, x ? -m_right : m_right, y ? -m_up : m_up, m_forward);

    public Vector3 origin => m_origin;

    /// <summary>What a step to the right is in the world.</summary>
    public Vector3 right => m_right;

    public Vector3 Point(float x, float y) => m_origin + x * m_right + y * m_up;

    public Vector3 Point(Vector3 local) => m_origin + Direction(local);

    public Vector3 Direction(Vector3 local) => local.x * m_right + local.y * m_up + local.z * m_forward;

    private static bool IsTurned(Quaternion rotation) => rotation.x != 0 || rotation.y != 0 || rotation.z != 0;
}
