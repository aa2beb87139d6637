namespace Holm.Game;

/// <summary>How actors move over the ground.</summary>
public static class DMoveUtil
{
    public const float GroundHeight = 0,
        ActorPosScale = 1.23f;

    /// <summary>The height at which they feel for obstacles.</summary>
    public const float MoveCheckHeight = 0.5f;

    public static readonly Quaternion Left90Rotate = Quaternion.Euler(0, -90, 0),
        Right90Rotate = Quaternion.Euler(0, 90, 0);

    /// <summary>Nothing sinks below the ground.</summary>
    public static bool MoveToGround(Vector3 position, out Vector3 ground)
    {
        ground = position with { y = Math.Max(position.y, GroundHeight) };
        return true;
    }
}
