namespace Holm.Engine;

/// <summary>Leads from the space of a particle system to the one its particles fly in, and from there to the world.</summary>
internal readonly ref struct ParticleSpace
{
    private readonly Placement m_own;
    private readonly Transform? m_space;
    private readonly Placement m_place;
    private readonly Vector3 m_right,
        m_up;

    /// <summary>Without a space of their own particles fly in the world.</summary>
    public ParticleSpace(Transform system, Transform? space)
    {
        m_own = Placement.Of(system);
        m_space = space;
        m_place = space is null ? Placement.World : Placement.Of(space);
        var size = m_place.Direction(Vector3.right).magnitude;
        m_right = m_own.Direction(Vector3.right).normalized * size;
        m_up = m_own.Direction(Vector3.up).normalized * size;
        Scale = size == 0 ? 0 : m_own.Direction(Vector3.right).magnitude / size;
        Up = FromOwnDirection(Vector2.up);
    }

    /// <summary>Size of the system's own units.</summary>
    public float Scale { get; }
    public Vector3 Up { get; }

    public Vector3 ToWorld(Vector3 position) => m_place.Point(position);

    public Vector3 FromOwn(Vector3 point) => m_space == null ? m_own.Point(point) : m_space.InverseTransformPoint(m_own.Point(point));

    public Vector3 FromOwnDirection(Vector3 direction) =>
        m_space == null ? m_own.Direction(direction) : FromOwn(direction) - FromOwn(default);

    /// <summary>The sides of a particle: turned by its angle, or along its flight and then longer by a share of its speed.</summary>
    public (Vector3 right, Vector3 up) Axes(in Particle particle, float? stretch, ref float height)
    {
        var degrees = particle.angle;
        if (stretch is { } share)
        {
            var flight = m_place.Direction(particle.velocity);
            degrees = MathF.Atan2(Vector3.Dot(flight, m_up), Vector3.Dot(flight, m_right)) * 180 / MathF.PI - 90;
            height += flight.magnitude * share / 2;
        }
        var (sin, cos) = MathF.SinCos(degrees * MathF.PI / 180);
        return (cos * m_right + sin * m_up, cos * m_up - sin * m_right);
    }
}
