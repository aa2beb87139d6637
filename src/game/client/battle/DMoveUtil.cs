namespace Holm.Game;

/// <summary>How actors move over the ground.</summary>
public static class DMoveUtil
{
    /// <summary>The height at which they feel for obstacles.</summary>
    public const float MoveCheckHeight = 0.5f;
}
