namespace Holm.Battle;

public static class MoveUtil
{
    /// <summary>From the middle of the field to its left and right edge.</summary>
    public static readonly FP HalfField = (FP)7 / 2;

    public static readonly FP GroundHeight = FP.Zero;
    public static readonly FP BulletDefultHeight = FP.Zero;

    public static TSVector GetXZForward(TSVector pos1, TSVector pos2) => new(pos1.x - pos2.x, 0, pos1.z - pos2.z);

    public static TSVector SetXZ(TSVector dest, TSVector src) => new(src.x, dest.y, src.z);

    /// <summary>Where the field ends before the wall.</summary>
    public static FP NearSide(ActorEntity wall) => wall.Position.z + wall.ConfigData.RuntimeCapusHeight;
}
