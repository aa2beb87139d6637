/*
 * Builds, combines and applies rotations, and reads them back as angles. Euler and LookRotation
 * end in AngleAxis, which gives length 1 for an axis that is not close to zero. The inverse, the
 * angles and the turning of vectors count on that length, and products do not restore it when
 * rounding wears it away.
 */
namespace Holm.Engine;

/// <summary>A rotation. Euler angles are degrees, applied in the order z, x, y.</summary>
public struct Quaternion(float x, float y, float z, float w) : IEquatable<Quaternion>
{
    public float x = x,
        y = y,
        z = z,
        w = w;

    public static Quaternion identity => new(0, 0, 0, 1);

    public static Quaternion AngleAxis(float degrees, Vector3 axis)
    {
        // A quaternion holds half the angle, hence 360 and not 180: 90 degrees about up gives
        // about (0, 0.707, 0, 0.707).
        var (sin, cos) = MathF.SinCos(degrees * MathF.PI / 360);
        var n = axis.normalized * sin;
        return new Quaternion(n.x, n.y, n.z, cos);
    }

    public static Quaternion Euler(Vector3 degrees) =>
        AngleAxis(degrees.y, Vector3.up) * AngleAxis(degrees.x, Vector3.right) * AngleAxis(degrees.z, Vector3.forward);

    public static Quaternion Euler(float x, float y, float z) => Euler(new Vector3(x, y, z));

    /// <summary>The rotation whose forward points along the given direction.</summary>
    public static Quaternion LookRotation(Vector3 forward)
    {
        var f = forward.normalized;
        // The exact test is enough, as normalized returns a true zero for a very short vector.
        if (f.sqrMagnitude == 0)
            return identity;
        var yaw = MathF.Atan2(f.x, f.z) * 180 / MathF.PI;
        // A positive turn about x tips forward downwards, hence the minus: straight up gives -90.
        // Without the clamp, rounding past 1 would make Asin return NaN.
        var pitch = -MathF.Asin(Math.Clamp(f.y, -1, 1)) * 180 / MathF.PI;
        return Euler(pitch, yaw, 0);
    }

    public readonly Quaternion inverse => new(-x, -y, -z, w);

    /// <summary>Degrees, each from 0 up to 360.</summary>
    public readonly Vector3 eulerAngles
    {
        get
        {
            // Straight down, turn and roll work against each other: Euler(90, 30, 10) reads back
            // as about (90, 20, 0).
            var sinX = Math.Clamp(2 * (w * x - y * z), -1, 1);
            // Looking straight up or down, turning and rolling are the same; all of it counts as turning.
            if (MathF.Abs(sinX) > 0.99999f)
                return Degrees(MathF.CopySign(MathF.PI / 2, sinX), MathF.Atan2(2 * (w * y - x * z), 1 - 2 * (y * y + z * z)), 0);
            return Degrees(
                MathF.Asin(sinX),
                MathF.Atan2(2 * (w * y + x * z), 1 - 2 * (x * x + y * y)),
                MathF.Atan2(2 * (w * z + x * y), 1 - 2 * (x * x + z * z))
            );
        }
    }

    /// <summary>
    /// The right factor turns first, so the order matters.
    /// </summary>
    public static Quaternion operator *(Quaternion a, Quaternion b) =>
        new(
            a.w * b.x + a.x * b.w + a.y * b.z - a.z * b.y,
            a.w * b.y - a.x * b.z + a.y * b.w + a.z * b.x,
            a.w * b.z + a.x * b.y - a.y * b.x + a.z * b.w,
            a.w * b.w - a.x * b.x - a.y * b.y - a.z * b.z
        );

    public static Vector3 operator *(Quaternion q, Vector3 v)
    {
        // Equals q * v * inverse for length 1, without the two full products.
        var u = new Vector3(q.x, q.y, q.z);
        var t = 2 * Vector3.Cross(u, v);
        return v + q.w * t + Vector3.Cross(u, t);
    }

    public readonly bool Equals(Quaternion other) => x.Equals(other.x) && y.Equals(other.y) && z.Equals(other.z) && w.Equals(other.w);

    public override readonly bool Equals(object? other) => other is Quaternion q && Equals(q);

    public override readonly int GetHashCode() => HashCode.Combine(x, y, z, w);

    /// <summary>
    /// Exact, unlike == on vectors; q and its negation turn alike but are unequal.
    /// </summary>
    public static bool operator ==(Quaternion a, Quaternion b) => a.Equals(b);

    public static bool operator !=(Quaternion a, Quaternion b) => !a.Equals(b);

    private static Vector3 Degrees(float x, float y, float z) => new(Turn(x), Turn(y), Turn(z));

    private static float Turn(float radians)
    {
        var degrees = radians * 180 / MathF.PI;
        // -90 becomes 270, while rounding noise such as -0.00005 becomes 0 and not almost 360.
        return degrees < -1e-4f ? degrees + 360 : Math.Max(degrees, 0);
    }
}
