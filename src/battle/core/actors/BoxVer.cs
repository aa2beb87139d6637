/*
 * Describes rectangles on the ground plane, one turned to a direction and one along the axes. Both
 * work in two dimensions, where y holds the world's z and height is dropped, and both give their
 * corners in the same order, so code that walks the corners can treat them alike.
 */
namespace Holm.Battle;

/// <summary>A turned rectangle on the ground: its corners in order, and what they span.</summary>
public readonly struct BoxVer
{
    public readonly TSVector2 ver0,
        ver1,
        ver2,
        ver3;
    public readonly TSVector2 min,
        max;

    /// <summary>A box around its centre: length runs along forward, width across it.</summary>
    public BoxVer(TSVector center, FP width, FP length, TSVector forward)
    {
        // The height of forward is dropped to keep the box flat, so forward needs some x or z part
        // to give a direction.
        var rotation = TSQuaternion.LookRotation(new TSVector(forward.x, 0, forward.z));
        var halfWidth = width * FP.Half;
        var halfLength = length * FP.Half;
        // With centre 0, width 2, length 4 and forward along z the corners are (-1, -2), (1, -2),
        // (1, 2) and (-1, 2). With forward along x, min is (-2, -1) and max (2, 1).
        ver0 = Corner(center, rotation, -halfWidth, -halfLength);
        ver1 = Corner(center, rotation, halfWidth, -halfLength);
        ver2 = Corner(center, rotation, halfWidth, halfLength);
        ver3 = Corner(center, rotation, -halfWidth, halfLength);
        min = new TSVector2(Min(ver0.x, ver1.x, ver2.x, ver3.x), Min(ver0.y, ver1.y, ver2.y, ver3.y));
        max = new TSVector2(Max(ver0.x, ver1.x, ver2.x, ver3.x), Max(ver0.y, ver1.y, ver2.y, ver3.y));
    }

    private static TSVector2 Corner(TSVector center, TSQuaternion rotation, FP x, FP z)
    {
        var corner = center + rotation * new TSVector(x, 0, z);
        return new TSVector2(corner.x, corner.z);
    }

    private static FP Min(FP a, FP b, FP c, FP d) => TSMath.Min(TSMath.Min(a, b), TSMath.Min(c, d));

    private static FP Max(FP a, FP b, FP c, FP d) => TSMath.Max(TSMath.Max(a, b), TSMath.Max(c, d));
}

/// <summary>A rectangle along the axes.</summary>
public readonly record struct AABBBoxVer(TSVector2 Min, TSVector2 Max)
{
    public TSVector2 ver0 => Min;
    public TSVector2 ver1 => new(Max.x, Min.y);
    public TSVector2 ver2 => Max;
    public TSVector2 ver3 => new(Min.x, Max.y);

    /// <summary>
    /// Centre (5, 5) and size (4, 2) give Min (3, 4) and Max (7, 6). A negative size would put Min
    /// above Max.
    /// </summary>
    public static AABBBoxVer Around(TSVector2 center, TSVector2 size) => new(center - size * FP.Half, center + size * FP.Half);

    public AABBBoxVer AddOffset(TSVector2 offset) => new(Min + offset, Max + offset);
}
