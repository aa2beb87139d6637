/*
 * Provides the flat counterpart of TSVector for work on the ground plane, with sums, distances and
 * normalisation. The normalized property and the instance Normalize both end in the static
 * Normalize, so the limit for short vectors is kept in one place. Comparison is exact, part by
 * part.
 */
using System.Globalization;

namespace Holm.Battle;

/// <summary>A point on the ground: its y is the world's z.</summary>
public struct TSVector2(FP x, FP y) : IEquatable<TSVector2>
{
    public static readonly TSVector2 zeroVector = new(0, 0);
    public static readonly TSVector2 oneVector = new(1, 1);
    public static readonly TSVector2 rightVector = new(1, 0);
    public static readonly TSVector2 leftVector = new(-1, 0);
    public static readonly TSVector2 upVector = new(0, 1);
    public static readonly TSVector2 downVector = new(0, -1);

    public FP x = x;
    public FP y = y;

    public static TSVector2 zero => zeroVector;

    /// <summary>The squared length, in spite of its name.</summary>
    public readonly FP sqrtMagnitude => x * x + y * y;

    public readonly TSVector2 normalized
    {
        get
        {
            Normalize(this, out var result);
            return result;
        }
    }

    public static TSVector2 operator +(TSVector2 a, TSVector2 b) => new(a.x + b.x, a.y + b.y);

    public static TSVector2 operator -(TSVector2 a, TSVector2 b) => new(a.x - b.x, a.y - b.y);

    public static TSVector2 operator *(TSVector2 v, FP s) => new(v.x * s, v.y * s);

    public static bool operator ==(TSVector2 a, TSVector2 b) => a.x == b.x && a.y == b.y;

    public static bool operator !=(TSVector2 a, TSVector2 b) => !(a == b);

    public static FP Dot(TSVector2 a, TSVector2 b) => a.x * b.x + a.y * b.y;

    /// <summary>
    /// Returns the squared distance, so points 3 and 4 apart along the axes give 25, to be compared
    /// with a squared radius.
    /// </summary>
    public static FP DistanceSquared(TSVector2 a, TSVector2 b) => (a - b).sqrtMagnitude;

    public static void DistanceSquared(in TSVector2 a, in TSVector2 b, out FP result) => result = DistanceSquared(a, b);

    public static void Normalize(in TSVector2 value, out TSVector2 result)
    {
        var square = value.sqrtMagnitude;
        // A square of exactly EN9 is left as it is, whereas TSVector would normalise it. The zero
        // vector stays zero and never reaches the division.
        result = square <= FP.EN9 ? value : value * (FP.One / FP.Sqrt(square));
    }

    /// <summary>
    /// Input and output are the same variable here, which works because the static method finishes
    /// reading value before it writes result.
    /// </summary>
    public void Normalize() => Normalize(this, out this);

    public void Set(FP x, FP y) => this = new TSVector2(x, y);

    public readonly bool Equals(TSVector2 other) => this == other;

    public override readonly bool Equals(object? obj) => obj is TSVector2 other && this == other;

    /// <summary>
    /// Points with the same sum collide, such as (1, 2) and (2, 1). Equal points still agree, which
    /// is all that a hash needs.
    /// </summary>
    public override readonly int GetHashCode() => (x + y).AsInt;
#pragma warning disable HOLM901 // Display only.
    public override readonly string ToString() => string.Format(CultureInfo.InvariantCulture, "({0:f1}, {1:f1})", x.AsFloat, y.AsFloat);
#pragma warning restore HOLM901
}
