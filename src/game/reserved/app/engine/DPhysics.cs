/*
 * Wraps the physics queries so that callers pass a layer mask and get hits through out parameters.
 * The plain casts only forward; the combined ones try a ball first and then a ray, and the ground
 * casts all go through CastDown. Hit data means something only when the method returns true.
 */
namespace Holm.Game;

/// <summary>Probes for colliders; a mask selects their layers.</summary>
public static class DPhysics
{
    /// <summary>
    /// CastPositionOntoGround without a height limit searches from 10001 down to -9999 with this.
    /// </summary>
    public const float MAX_SCENE_SIZE = 10000;

    public static bool Raycast(
        Vector3 origin,
        Vector3 direction,
        out RaycastHit hitInfo,
        float maxDistance,
        int layerMask,
        QueryTriggerInteraction queryTriggerInteraction
    ) => Physics.Raycast(origin, direction, out hitInfo, maxDistance, layerMask, queryTriggerInteraction);

    public static bool Raycast(Ray ray, out RaycastHit hitInfo, float distance, int layer) =>
        Physics.Raycast(ray, out hitInfo, distance, layer);

    public static bool SphereCast(
        Vector3 origin,
        float radius,
        Vector3 dir,
        out RaycastHit hitInfo,
        float maxDistance,
        int layerMask,
        QueryTriggerInteraction queryTriggerInteraction
    ) => Physics.SphereCast(origin, radius, dir, out hitInfo, maxDistance, layerMask, queryTriggerInteraction);

    /// <summary>A ball misses what holds its start; then a ray over the same way decides.</summary>
    public static bool SphereOrLineCast(
        Vector3 origin,
        float radius,
        Vector3 dir,
        out RaycastHit hitInfo,
        float maxDistance,
        int layerMask,
        QueryTriggerInteraction queryTriggerInteraction
    ) =>
        SphereCast(origin, radius, dir, out hitInfo, maxDistance, layerMask, queryTriggerInteraction)
        || Raycast(origin, dir, out hitInfo, radius + maxDistance, layerMask, queryTriggerInteraction);

    /// <summary>How far an actor can go on level ground, measured at knee height.</summary>
    public static bool SphereOrLineCastForActor(Vector3 origin, float radius, Vector3 dir, out float dist, float maxDistance, int layerMask)
    {
        (origin.y, dir.y) = (DMoveUtil.MoveCheckHeight, 0);
        // The ball goes first because it has the actor's width; its hit distance is already how
        // far the centre can move.
        var hasHit = Physics.SphereCast(origin, radius, dir, out var hit, maxDistance, layerMask);
        dist = hit.distance;
        if (hasHit)
            return true;
        // The ray is longer by the radius, since the front of the ball reaches that far beyond its
        // centre.
        hasHit = Physics.Raycast(origin, dir, out hit, radius + maxDistance, layerMask);
        // Turns the distance of the centre line into the way left for the ball. With a radius of
        // 0.5, a wall at 2 leaves 1.5, and a wall at 0.3 leaves 0 rather than a negative way.
        dist = Math.Max(0, hit.distance - radius);
        return hasHit;
    }

    public static bool Linecast(Vector3 startPos, Vector3 endPos, out RaycastHit hit, int layerMask) =>
        Physics.Linecast(startPos, endPos, out hit, layerMask);

    public static bool LinecastCheck(Vector3 startPos, Vector3 endPos, int layerMask) =>
        Physics.Linecast(startPos, endPos, out _, layerMask);

    /// <summary>
    /// The same cast in plain numbers. The hit coordinates are written even on a miss, so check the
    /// result before using them.
    /// </summary>
    public static bool Linecast(
        float startX,
        float startY,
        float startZ,
        float endX,
        float endY,
        float endZ,
        int layerMask,
        out float hitX,
        out float hitY,
        out float hitZ
    )
    {
        var found = Linecast(new Vector3(startX, startY, startZ), new Vector3(endX, endY, endZ), out var hit, layerMask);
        hitX = hit.point.x;
        hitY = hit.point.y;
        hitZ = hit.point.z;
        return found;
    }

    /// <summary>The ground above or below a place.</summary>
    public static bool CastPositionOntoGround(Vector3 pos, out Vector3 hitPos, int layerMask) =>
        CastDown(pos.x, MAX_SCENE_SIZE + 1, pos.z, 2 * MAX_SCENE_SIZE, out hitPos, layerMask);

    /// <summary>
    /// Searches the column at x and z from maxHeight down to -maxHeight: 50 covers 50 to -50.
    /// Ground above maxHeight is not found.
    /// </summary>
    public static bool CastPositionOntoGround(
        float x,
        float y,
        float z,
        out float gx,
        out float gy,
        out float gz,
        float maxHeight,
        int layerMask
    )
    {
        var found = CastDown(x, maxHeight, z, 2 * maxHeight, out var hit, layerMask);
        gx = hit.x;
        gy = hit.y;
        gz = hit.z;
        return found;
    }

    /// <summary>
    /// Looks straight down, so the highest surface in the mask wins over those beneath it. On false
    /// hitPos is no ground; DTransform.UpdateVertexOnGround, for one, then falls back to the height
    /// of its root.
    /// </summary>
    private static bool CastDown(float x, float height, float z, float distance, out Vector3 hitPos, int layerMask)
    {
        var found = Physics.Raycast(new Vector3(x, height, z), new Vector3(0, -1, 0), out var hit, distance, layerMask);
        hitPos = hit.point;
        return found;
    }
}
