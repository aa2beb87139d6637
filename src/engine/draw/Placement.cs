namespace Holm.Engine;

/// <summary>Where a transform's own space lies in the world, worked out once for all the points of a picture.</summary>
public readonly struct Placement
{
    private readonly Vector3 m_origin, m_right, m_up, m_forward;

    private Placement(Vector3 origin, Vector3 right, Vector3 up, Vector3 forward) => (m_origin, m_right, m_up, m_forward) = (origin, right, up, forward);

    public static Placement World => new(default, Vector3.right, Vector3.up, Vector3.forward);

    public static Placement Of(Transform transform)
    {
        var (rotation, scale) = (transform.localRotation, transform.localScale);
        var here = IsTurned(rotation)
            ? new Placement(transform.localPosition, rotation * new Vector3(scale.x, 0, 0), rotation * new Vector3(0, scale.y, 0), rotation * new Vector3(0, 0, scale.z))
            : new Placement(transform.localPosition, new Vector3(scale.x, 0, 0), new Vector3(0, scale.y, 0), new Vector3(0, 0, scale.z));
        if (transform.parent is not { } parent) return here;
        var above = Of(parent);
        return new Placement(above.Point(here.m_origin), above.Direction(here.m_right), above.Direction(here.m_up), above.Direction(here.m_forward));
    }

    /// <summary>The same place seen in a mirror.</summary>
    public Placement Flipped(bool x, bool y) => new(m_origin, x ? -m_right : m_right, y ? -m_up : m_up, m_forward);

    public Vector3 origin => m_origin;
    public Vector3 Point(float x, float y) => m_origin + x * m_right + y * m_up;
    public Vector3 Point(Vector3 local) => m_origin + Direction(local);
    public Vector3 Direction(Vector3 local) => local.x * m_right + local.y * m_up + local.z * m_forward;

    private static bool IsTurned(Quaternion rotation) => rotation.x != 0 || rotation.y != 0 || rotation.z != 0;
}
