/*
 * Does plane arithmetic by value: the operators and helpers return new vectors and leave their
 * operands alone. Lengths all come from sqrMagnitude, which spares the root where only a
 * comparison is needed. Implicit conversions let it stand in for a Vector3 and back.
 */
namespace Holm.Engine;

/// <summary>A point or direction in a plane. Two are equal when they are closer than a hundred-thousandth.</summary>
public struct Vector2(float x, float y) : IEquatable<Vector2>
{
    public float x = x,
        y = y;

    public static Vector2 zero => default;
    public static Vector2 one => new(1, 1);
    public static Vector2 up => new(0, 1);
    public static Vector2 right => new(1, 0);

    public readonly float sqrMagnitude => x * x + y * y;
    public readonly float magnitude => MathF.Sqrt(sqrMagnitude);
    /// <summary>
    /// Up to a length of 1e-5 the result is zero, which avoids dividing by nothing; callers can't
    /// count on length 1.
    /// </summary>
    public readonly Vector2 normalized => magnitude is var m and > 1e-5f ? this / m : default;

    public static float Dot(Vector2 a, Vector2 b) => a.x * b.x + a.y * b.y;

    public static float Distance(Vector2 a, Vector2 b) => (a - b).magnitude;

    /// <summary>
    /// t is held between 0 and 1, so the result never runs past either end.
    /// </summary>
    public static Vector2 Lerp(Vector2 a, Vector2 b, float t) => a + (b - a) * Math.Clamp(t, 0, 1);

    public static Vector2 Scale(Vector2 a, Vector2 b) => new(a.x * b.x, a.y * b.y);

    public static Vector2 operator +(Vector2 a, Vector2 b) => new(a.x + b.x, a.y + b.y);

    public static Vector2 operator -(Vector2 a, Vector2 b) => new(a.x - b.x, a.y - b.y);

    public static Vector2 operator -(Vector2 a) => new(-a.x, -a.y);

    public static Vector2 operator *(Vector2 a, float k) => new(a.x * k, a.y * k);

    public static Vector2 operator *(float k, Vector2 a) => a * k;

    public static Vector2 operator /(Vector2 a, float k) => new(a.x / k, a.y / k);

    /// <summary>
    /// Compares squares to save the root: 1e-10 is 1e-5 squared.
    /// </summary>
    public static bool operator ==(Vector2 a, Vector2 b) => (a - b).sqrMagnitude < 1e-10f;

    public static bool operator !=(Vector2 a, Vector2 b) => !(a == b);

    public static implicit operator Vector3(Vector2 v) => new(v.x, v.y, 0);

    /// <summary>
    /// Drops z without a cast in sight, so a trip through Vector2 flattens a point to z = 0.
    /// </summary>
    public static implicit operator Vector2(Vector3 v) => new(v.x, v.y);

    /// <summary>
    /// Exact, unlike ==, so that equal vectors share a hash code: points 0.000005 apart pass == but
    /// are different keys in a dictionary.
    /// </summary>
    public readonly bool Equals(Vector2 other) => x.Equals(other.x) && y.Equals(other.y);

    public override readonly bool Equals(object? other) => other is Vector2 v && Equals(v);

    public override readonly int GetHashCode() => HashCode.Combine(x, y);

    public override readonly string ToString() => FormattableString.Invariant($"({x:0.##}, {y:0.##})");
}
