/*
 * Builds a rotation from a viewing direction, as three rows that hold the right, up and forward
 * axes. TSQuaternion.LookRotation feeds the result of LookAt to CreateFromMatrix, which relies on
 * this row order.
 */
namespace Holm.Battle;

/// <summary>Three rows of three: the rotation whose last row looks along a direction.</summary>
public record struct TSMatrix(FP M11, FP M12, FP M13, FP M21, FP M22, FP M23, FP M31, FP M32, FP M33)
{
    public static readonly TSMatrix Identity = new(1, 0, 0, 0, 1, 0, 0, 0, 1);
    public static readonly TSMatrix InternalIdentity = Identity;
    public static readonly TSMatrix Zero = default;

    public static TSMatrix LookAt(TSVector forward, TSVector upwards)
    {
        var f = forward.normalized;
        // Forward (0, 0, 1) with up (0, 1, 0) gives right (1, 0, 0), hence Identity; swapping the
        // operands would mirror it. The two must not be parallel, as their cross product is then
        // zero, stays zero when normalised, and leaves the first two rows empty.
        var r = TSVector.Cross(upwards, f).normalized;
        var u = TSVector.Cross(f, r);
        return new TSMatrix(r.x, r.y, r.z, u.x, u.y, u.z, f.x, f.y, f.z);
    }

    public static void LookAt(in TSVector forward, in TSVector upwards, out TSMatrix result) => result = LookAt(forward, upwards);

    public override readonly int GetHashCode() =>
        M11.GetHashCode()
        ^ M12.GetHashCode()
        ^ M13.GetHashCode()
        ^ M21.GetHashCode()
        ^ M22.GetHashCode()
        ^ M23.GetHashCode()
        ^ M31.GetHashCode()
        ^ M32.GetHashCode()
        ^ M33.GetHashCode();

    public override readonly string ToString() => string.Join('|', M11, M12, M13, M21, M22, M23, M31, M32, M33);
}
