namespace Holm.Engine;

/// <summary>Whether a cast stops at colliders that only mark a zone; it does unless they are ignored.</summary>
public enum QueryTriggerInteraction
{
    UseGlobal,
    Ignore,
    Collide,
}

/// <summary>Where a cast met a collider: the point on its surface, the direction out of it, and the way travelled.</summary>
public readonly record struct RaycastHit(Collider collider, Vector3 point, Vector3 normal, float distance)
{
    public Transform transform => collider.transform;
}

/// <summary>Looks for colliders along a line. A collider that holds the start is not hit; a mask has a bit for each layer.</summary>
public static class Physics
{
    public const int AllLayers = -1;

    private const float Near = 1e-4f;

    public static bool Raycast(
        Vector3 origin,
        Vector3 direction,
        out RaycastHit hit,
        float maxDistance = float.PositiveInfinity,
        int layerMask = AllLayers,
        QueryTriggerInteraction triggers = QueryTriggerInteraction.UseGlobal
    ) => SphereCast(origin, 0, direction, out hit, maxDistance, layerMask, triggers);

    public static bool Raycast(Ray ray, out RaycastHit hit, float maxDistance = float.PositiveInfinity, int layerMask = AllLayers) =>
        SphereCast(ray.origin, 0, ray.direction, out hit, maxDistance, layerMask);

    public static bool Linecast(Vector3 start, Vector3 end, out RaycastHit hit, int layerMask = AllLayers) =>
        SphereCast(start, 0, end - start, out hit, Vector3.Distance(start, end), layerMask);

    /// <summary>Fills the list with all others that touch the collider.</summary>
    public static void FindOverlaps(Collider collider, List<Collider> found)
    {
        const int Rounds = 8;

        found.Clear();
        var own = collider.GetSolid();
        foreach (var other in Collider.All)
        {
            if (other == collider)
                continue;
            // Going to the nearest point of each in turn ends where two convex bodies are closest.
            var (solid, point) = (other.GetSolid(), own.center);
            for (var i = 0; i < Rounds; i++)
            {
                point -= solid.From(point);
                point -= own.From(point);
            }
            if (solid.From(point).magnitude <= own.radius + solid.radius + Near)
                found.Add(other);
        }
    }

    /// <summary>Moves a ball along a direction; the distance is the way of its middle.</summary>
    public static bool SphereCast(
        Vector3 origin,
        float radius,
        Vector3 direction,
        out RaycastHit hit,
        float maxDistance = float.PositiveInfinity,
        int layerMask = AllLayers,
        QueryTriggerInteraction triggers = QueryTriggerInteraction.UseGlobal
    )
    {
        hit = default;
        var ray = new Ray(origin, direction);
        foreach (var collider in Collider.All)
        {
            if ((layerMask >> collider.sceneObject.layer & 1) == 0 || collider.isTrigger && triggers == QueryTriggerInteraction.Ignore)
                continue;
            if (!Meet(ray, radius, collider.GetSolid(), maxDistance, out var distance, out var normal))
                continue;
            maxDistance = distance;
            hit = new RaycastHit(collider, ray.GetPoint(distance) - normal * radius, normal, distance);
        }
        return hit.collider != null;
    }

    // Steps as far as the body is away, which can never lead into it, until it is touched or passed.
    private static bool Meet(Ray ray, float radius, in Solid solid, float maxDistance, out float distance, out Vector3 normal)
    {
        distance = 0;
        normal = default;
        for (var step = 0; step < 200 && distance <= maxDistance; step++)
        {
            var way = solid.From(ray.GetPoint(distance));
            var gap = way.magnitude - solid.radius - radius;
            // On the surface of a box hardly any way is left to tell a direction by; the step before knows it.
            if (way.magnitude > 10 * Near)
                normal = way.normalized;
            if (gap <= Near)
                return step > 0;
            if (Vector3.Dot(way, ray.direction) >= 0)
                return false;
            distance += gap;
        }
        return false;
    }
}
