/*
 * Does the arithmetic in space that rotations, rays and particles build on. Operators return new
 * vectors, and lengths derive from sqrMagnitude. There are two kinds of equality: == allows a
 * small distance, while Equals and the hash code go by the exact components, as hashed collections
 * need.
 */
namespace Holm.Engine;

/// <summary>A point or direction in space: x and z span the ground, y points up, forward is (0, 0, 1).</summary>
public struct Vector3(float x, float y, float z) : IEquatable<Vector3>
{
    public float x = x,
        y = y,
        z = z;

    public static Vector3 zero => default;
    public static Vector3 one => new(1, 1, 1);
    public static Vector3 up => new(0, 1, 0);
    public static Vector3 right => new(1, 0, 0);
    public static Vector3 forward => new(0, 0, 1);

    public readonly float sqrMagnitude => x * x + y * y + z * z;
    public readonly float magnitude => MathF.Sqrt(sqrMagnitude);
    /// <summary>
    /// A vector no longer than 1e-5 gives exactly zero instead of a wild or infinite direction.
    /// Quaternion.LookRotation relies on this to recognise a missing direction.
    /// </summary>
    public readonly Vector3 normalized => magnitude is var m and > 1e-5f ? this / m : default;

    public static float Dot(Vector3 a, Vector3 b) => a.x * b.x + a.y * b.y + a.z * b.z;

    /// <summary>
    /// Perpendicular to both, and zero when they are parallel. The order sets the sign: right with
    /// up gives forward, up with right gives its opposite.
    /// </summary>
    public static Vector3 Cross(Vector3 a, Vector3 b) => new(a.y * b.z - a.z * b.y, a.z * b.x - a.x * b.z, a.x * b.y - a.y * b.x);

    public static float Distance(Vector3 a, Vector3 b) => (a - b).magnitude;

    /// <summary>
    /// Outside 0 to 1, t is clamped: 1.5 gives b, not a point beyond it.
    /// </summary>
    public static Vector3 Lerp(Vector3 a, Vector3 b, float t) => a + (b - a) * Math.Clamp(t, 0, 1);

    public static Vector3 Scale(Vector3 a, Vector3 b) => new(a.x * b.x, a.y * b.y, a.z * b.z);

    public static Vector3 operator +(Vector3 a, Vector3 b) => new(a.x + b.x, a.y + b.y, a.z + b.z);

    public static Vector3 operator -(Vector3 a, Vector3 b) => new(a.x - b.x, a.y - b.y, a.z - b.z);

    public static Vector3 operator -(Vector3 a) => new(-a.x, -a.y, -a.z);

    public static Vector3 operator *(Vector3 a, float k) => new(a.x * k, a.y * k, a.z * k);

    public static Vector3 operator *(float k, Vector3 a) => a * k;

    public static Vector3 operator /(Vector3 a, float k) => new(a.x / k, a.y / k, a.z / k);

    // Near enough is equal: positions come out of long chains of float arithmetic.
    public static bool operator ==(Vector3 a, Vector3 b) => (a - b).sqrMagnitude < 1e-10f;

    public static bool operator !=(Vector3 a, Vector3 b) => !(a == b);

    /// <summary>
    /// Keep this in step with GetHashCode: a tolerance here would let equal vectors have different
    /// hash codes.
    /// </summary>
    public readonly bool Equals(Vector3 other) => x.Equals(other.x) && y.Equals(other.y) && z.Equals(other.z);

    public override readonly bool Equals(object? other) => other is Vector3 v && Equals(v);

    public override readonly int GetHashCode() => HashCode.Combine(x, y, z);

    /// <summary>
    /// Rounded to two decimals with a point in every culture: 0.456 shows as 0.46, so different
    /// vectors may read the same.
    /// </summary>
    public override readonly string ToString() => FormattableString.Invariant($"({x:0.##}, {y:0.##}, {z:0.##})");
}
