/*
 * Provides the three-part vector that the battle's geometry is computed with, along with its
 * products, distances, normalisation and turning. The static methods and operators return new
 * values, while Set and Normalize change the vector in place. RotateTowards goes through
 * TSQuaternion, which in turn relies on Cross and normalized by way of TSMatrix. Vectors below a
 * smallest length are left as they are when normalised, so a normalised vector isn't sure to have
 * length 1.
 */
using System.Globalization;

namespace Holm.Battle;

/// <summary>A point or direction in the battle: x and z span the ground, y is the height.</summary>
public partial struct TSVector(FP x, FP y, FP z) : IEquatable<TSVector>
{
    /// <summary>
    /// Compared with a squared length, so it isn't itself a distance.
    /// </summary>
    public static readonly FP ZeroEpsilonSq = TSMath.Epsilon;
    public static readonly TSVector InternalZero = new(0, 0, 0);
    public static readonly TSVector zero = new(0, 0, 0);
    public static readonly TSVector Arbitrary = new(1, 1, 1);
    public static readonly TSVector one = new(1, 1, 1);
    public static readonly TSVector left = new(-1, 0, 0);
    public static readonly TSVector right = new(1, 0, 0);
    public static readonly TSVector up = new(0, 1, 0);
    public static readonly TSVector down = new(0, -1, 0);
    public static readonly TSVector back = new(0, 0, -1);
    public static readonly TSVector forward = new(0, 0, 1);
    public static readonly TSVector MinValue = new(FP.MinValue);
    public static readonly TSVector MaxValue = new(FP.MaxValue);

    public FP x = x;
    public FP y = y;
    public FP z = z;

    public TSVector(int x, int y, int z)
        : this((FP)x, (FP)y, (FP)z) { }

    public TSVector(FP xyz)
        : this(xyz, xyz, xyz) { }

    /// <summary>
    /// Spares the square root. Compare it with squared limits: a reach of 5 is tested against 25.
    /// </summary>
    public readonly FP sqrMagnitude => x * x + y * y + z * z;
    public readonly FP magnitude => FP.Sqrt(sqrMagnitude);

    public readonly TSVector normalized
    {
        get
        {
            // Works on a copy, so reading the property leaves the vector itself unchanged.
            var copy = this;
            copy.Normalize();
            return copy;
        }
    }

    public static TSVector operator +(TSVector a, TSVector b) => new(a.x + b.x, a.y + b.y, a.z + b.z);

    public static TSVector operator -(TSVector a, TSVector b) => new(a.x - b.x, a.y - b.y, a.z - b.z);

    public static TSVector operator *(TSVector v, FP s) => new(v.x * s, v.y * s, v.z * s);

    public static TSVector operator *(FP s, TSVector v) => v * s;

    public static TSVector operator /(TSVector v, FP s) => new(v.x / s, v.y / s, v.z / s);

    /// <summary>
    /// Exact, without tolerance: two results that differ only by rounding are unequal. Use
    /// IsNearlyZero on the difference for a loose test.
    /// </summary>
    public static bool operator ==(TSVector a, TSVector b) => a.x == b.x && a.y == b.y && a.z == b.z;

    public static bool operator !=(TSVector a, TSVector b) => !(a == b);

    public static void Add(in TSVector a, in TSVector b, out TSVector result) => result = a + b;

    public static void Multiply(in TSVector v, FP s, out TSVector result) => result = v * s;

    public static void Divide(in TSVector v, FP s, out TSVector result) => result = v / s;

    public static void Cross(in TSVector a, in TSVector b, out TSVector result) => result = Cross(a, b);

    public static FP Dot(TSVector a, TSVector b) => a.x * b.x + a.y * b.y + a.z * b.z;

    /// <summary>
    /// The order of the operands matters, as swapping them negates the result: up with forward
    /// gives right, forward with up gives left.
    /// </summary>
    public static TSVector Cross(TSVector a, TSVector b) => new(a.y * b.z - a.z * b.y, a.z * b.x - a.x * b.z, a.x * b.y - a.y * b.x);

    public static FP DistanceSquare(TSVector a, TSVector b) => (a - b).sqrMagnitude;

    public static FP Distance(TSVector a, TSVector b) => FP.Sqrt(DistanceSquare(a, b));

    /// <summary>The point that lies percent of the way from one to the other; beyond them when percent is outside 0 to 1.</summary>
    public static TSVector Lerp(TSVector from, TSVector to, FP percent) => from + (to - from) * percent;

    /// <summary>
    /// The normal must be of unit length, because it enters the product twice. (1, -1, 0) against
    /// (0, 1, 0) has the dot -1, so twice the normal is added and (1, 1, 0) comes out.
    /// </summary>
    public static TSVector Reflect(TSVector inDirection, TSVector inNormal) =>
        new FP(-2) * Dot(inNormal, inDirection) * inNormal + inDirection;

    /// <summary>The unit direction reached by turning at most maxDegree from one direction towards another.</summary>
    public static TSVector RotateTowards(TSVector from, TSVector to, FP maxDegree) =>
        TSQuaternion.RotateTowards(TSQuaternion.LookRotation(from), TSQuaternion.LookRotation(to), maxDegree) * forward;

    public readonly bool IsNearlyZero() => sqrMagnitude < ZeroEpsilonSq;

    public void Set(FP x, FP y, FP z) => this = new TSVector(x, y, z);

    /// <summary>Brings the length to 1, unless the vector is too short to have a direction.</summary>
    public void Normalize() => Normalize(FP.EN9);

    /// <summary>
    /// The limit is a squared length. A vector below it keeps its value, which also keeps the zero
    /// vector away from the division; one exactly at the limit is still normalised.
    /// </summary>
    internal void Normalize(FP shortestSquare)
    {
        var square = sqrMagnitude;
        if (square < shortestSquare)
            return;
        // Divides once and multiplies three times. Dividing each part by the length instead could
        // round differently and so change battle results.
        this *= FP.One / FP.Sqrt(square);
    }

    public readonly bool Equals(TSVector other) => this == other;

    public override readonly bool Equals(object? obj) => obj is TSVector other && this == other;

    /// <summary>
    /// The order of the parts doesn't count, so (1, 2, 3) and (3, 2, 1) share a hash. That is
    /// allowed, but the hash can't stand in for the vector.
    /// </summary>
    public override readonly int GetHashCode() => x.GetHashCode() ^ y.GetHashCode() ^ z.GetHashCode();
#pragma warning disable HOLM901 // Display only.
    public override readonly string ToString() =>
        string.Format(CultureInfo.InvariantCulture, "({0:f1}, {1:f1}, {2:f1})", x.AsFloat, y.AsFloat, z.AsFloat);
#pragma warning restore HOLM901
}

/// <summary>The normalisation of skills and bullets, which gives up on short vectors earlier.</summary>
public static class TSVecterNormalizeUtil
{
    /// <summary>
    /// Squared lengths from EN9 up to just below EN8 are brought to length 1 by Normalize but left
    /// alone here, so changing one call for the other alters results for short vectors.
    /// </summary>
    public static void TSVectorNormalize(ref TSVector value) => value.Normalize(FP.EN8);

    /// <summary>
    /// The parameter is a copy, so the caller's vector stays as it was.
    /// </summary>
    public static TSVector TSVectorNormalized(TSVector value)
    {
        TSVectorNormalize(ref value);
        return value;
    }
}
