/*
 * Represents rotations as quaternions, makes them from angles, directions or matrices, and applies
 * them to vectors. Euler goes through CreateFromYawPitchRoll, LookRotation through TSMatrix.LookAt
 * and CreateFromMatrix, and RotateTowards blends two rotations by a limited step. The formulas
 * expect unit length, and nothing here normalises a result. TSQuaternionUtil turns directions
 * about the vertical axis with plain sines and cosines, without building a quaternion.
 */
using System.Globalization;

namespace Holm.Battle;

/// <summary>A rotation.</summary>
public struct TSQuaternion(FP x, FP y, FP z, FP w)
{
    /// <summary>
    /// The default value of the struct is all zeros, which is no rotation at all, so start from
    /// this one when nothing is to be turned.
    /// </summary>
    public static readonly TSQuaternion identity = new(0, 0, 0, 1);
    public static readonly TSQuaternion Left90Rotate = Euler(0, -90, 0);
    public static readonly TSQuaternion Right90Rotate = Euler(0, 90, 0);

    public FP x = x;
    public FP y = y;
    public FP z = z;
    public FP w = w;

    public static TSQuaternion operator +(TSQuaternion a, TSQuaternion b) => new(a.x + b.x, a.y + b.y, a.z + b.z, a.w + b.w);

    /// <summary>The vector, turned. The rotation must be of unit length.</summary>
    public static TSVector operator *(TSQuaternion q, TSVector v)
    {
        // The doubled products are the terms of the rotation matrix that belongs to q, so the
        // vector is turned without two quaternion products. They cancel out properly only at unit
        // length.
        var x2 = q.x * 2;
        var y2 = q.y * 2;
        var z2 = q.z * 2;
        var xx = q.x * x2;
        var yy = q.y * y2;
        var zz = q.z * z2;
        var xy = q.x * y2;
        var xz = q.x * z2;
        var yz = q.y * z2;
        var wx = q.w * x2;
        var wy = q.w * y2;
        var wz = q.w * z2;
        // For 90 degrees about y, q is about (0, 0.707, 0, 0.707), so yy and wy are 1 and the
        // other products 0: (1, 0, 0) becomes (0, 0, -1).
        return new TSVector(
            (FP.One - (yy + zz)) * v.x + (xy - wz) * v.y + (xz + wy) * v.z,
            (xy + wz) * v.x + (FP.One - (xx + zz)) * v.y + (yz - wx) * v.z,
            (xz - wy) * v.x + (yz + wx) * v.y + (FP.One - (xx + yy)) * v.z
        );
    }

    public static void Add(in TSQuaternion a, in TSQuaternion b, out TSQuaternion result) => result = a + b;

    public static TSQuaternion Multiply(TSQuaternion q, FP s) => new(q.x * s, q.y * s, q.z * s, q.w * s);

    public static void Multiply(in TSQuaternion q, FP s, out TSQuaternion result) => result = Multiply(q, s);

    /// <summary>
    /// For unit rotations this is the cosine of half the angle between them, with the sign flipped
    /// if one of the two is stored negated.
    /// </summary>
    public static FP Dot(TSQuaternion a, TSQuaternion b) => a.w * b.w + a.x * b.x + a.y * b.y + a.z * b.z;

    /// <summary>Angles in degrees.</summary>
    public static TSQuaternion Euler(FP x, FP y, FP z)
    {
        // The order changes here: yaw comes from y, pitch from x and roll from z.
        CreateFromYawPitchRoll(y * FP.Deg2Rad, x * FP.Deg2Rad, z * FP.Deg2Rad, out var result);
        return result;
    }

    /// <summary>
    /// Takes radians. The products amount to rolling about z first, then pitching about x, then
    /// yawing about y, so the same angles in another order give another rotation.
    /// </summary>
    public static void CreateFromYawPitchRoll(FP yaw, FP pitch, FP roll, out TSQuaternion result)
    {
        var (sr, cr) = HalfAngle(roll);
        var (sp, cp) = HalfAngle(pitch);
        var (sy, cy) = HalfAngle(yaw);
        result = new TSQuaternion(
            cy * sp * cr + sy * cp * sr,
            sy * cp * cr - cy * sp * sr,
            cy * cp * sr - sy * sp * cr,
            cy * cp * cr + sy * sp * sr
        );
    }

    public static TSQuaternion LookRotation(TSVector forward) => LookRotation(forward, TSVector.up);

    public static TSQuaternion LookRotation(TSVector forward, TSVector upwards) => CreateFromMatrix(TSMatrix.LookAt(forward, upwards));

    public static void CreateFromMatrix(in TSMatrix matrix, out TSQuaternion result) => result = CreateFromMatrix(matrix);

    public static TSQuaternion CreateFromMatrix(TSMatrix m)
    {
        // The largest component is found first, so that the others are divided by something that isn't near 0.
        var trace = m.M11 + m.M22 + m.M33;
        // The trace of a rotation is 4w² - 1, so a positive one means that w is above 0.5 and s,
        // which is 2w, is a good divisor. Identity has trace 3, so s is 2 and w is 1.
        if (trace > FP.Zero)
        {
            var s = FP.Sqrt(trace + FP.One);
            var k = FP.Half / s;
            return new TSQuaternion((m.M23 - m.M32) * k, (m.M31 - m.M13) * k, (m.M12 - m.M21) * k, s * FP.Half);
        }
        if (m.M11 >= m.M22 && m.M11 >= m.M33)
        {
            var s = FP.Sqrt(FP.One + m.M11 - m.M22 - m.M33);
            var k = FP.Half / s;
            return new TSQuaternion(FP.Half * s, (m.M12 + m.M21) * k, (m.M13 + m.M31) * k, (m.M23 - m.M32) * k);
        }
        // A half turn about y has the diagonal -1, 1, -1. Its trace is -1 and M22 is largest, so s
        // is 2, y is 1 and w is 0.
        if (m.M22 > m.M33)
        {
            var s = FP.Sqrt(FP.One + m.M22 - m.M11 - m.M33);
            var k = FP.Half / s;
            return new TSQuaternion((m.M21 + m.M12) * k, FP.Half * s, (m.M32 + m.M23) * k, (m.M31 - m.M13) * k);
        }
        else
        {
            var s = FP.Sqrt(FP.One + m.M33 - m.M11 - m.M22);
            var k = FP.Half / s;
            return new TSQuaternion((m.M31 + m.M13) * k, (m.M32 + m.M23) * k, FP.Half * s, (m.M12 - m.M21) * k);
        }
    }

    public static TSQuaternion RotateTowards(TSQuaternion from, TSQuaternion to, FP maxDegreesDelta)
    {
        var dot = Dot(from, to);
        // A quaternion and its negation are the same rotation. Negating one when the dot is below
        // 0 makes the blend take the shorter way round.
        if (dot < FP.Zero)
        {
            to = Multiply(to, -1);
            dot = -dot;
        }
        var half = FP.Acos(dot);
        var theta = half * 2;
        var step = maxDegreesDelta * FP.Deg2Rad;
        // Equal rotations have theta 0 and leave here for a step of 0 or more, ahead of the
        // divisions by theta and by the sine of half. The result may be the negated form of the
        // target.
        if (step >= theta)
            return to;
        var t = step / theta;
        // Spherical blend that keeps unit length. With 90 degrees between the two and a limit of
        // 30, t is 1/3 and half is 45 degrees, so the weights are sin 30 / sin 45 = 0.707 and sin
        // 15 / sin 45 = 0.366.
        return Multiply(Multiply(from, FP.Sin((FP.One - t) * half)) + Multiply(to, FP.Sin(t * half)), FP.One / FP.Sin(half));
    }

#pragma warning disable HOLM901 // Display only.
    public override readonly string ToString() =>
        string.Format(CultureInfo.InvariantCulture, "({0:f1}, {1:f1}, {2:f1}, {3:f1})", x.AsFloat, y.AsFloat, z.AsFloat, w.AsFloat);
#pragma warning restore HOLM901

    private static (FP Sin, FP Cos) HalfAngle(FP angle)
    {
        var half = angle * FP.Half;
        return (FP.Sin(half), FP.Cos(half));
    }
}

/// <summary>Turns directions about the vertical axis.</summary>
public static class TSQuaternionUtil
{
    /// <summary>A positive angle turns +x towards -z.</summary>
    public static TSVector RotateYAxis(TSVector dir, FP degree) => RotateYAxisRad(dir, degree * FP.Half * FP.Deg2Rad);

    /// <summary>Turns by twice the angle given.</summary>
    public static TSVector RotateYAxisRad(TSVector dir, FP rad)
    {
        // With s and c taken from the half angle, 1 - a is the cosine and b the sine of the whole
        // turn. RotateYAxis with 90 degrees passes 45 in radians, so a and b are both 1 and +x
        // becomes -z.
        var s = FP.FastSin(rad);
        var c = FP.FastCos(rad);
        var t = s * 2;
        var a = s * t;
        var b = c * t;
        // The general formula comes to the same for x 0, y 0 and z 1.
        if (dir == TSVector.forward)
            return new TSVector(b, 0, FP.One - a);
        return new TSVector((FP.One - a) * dir.x + b * dir.z, dir.y, -b * dir.x + (FP.One - a) * dir.z);
    }

    /// <summary>The angle in radians from +x towards +z.</summary>
    public static FP DirToYAxisDag(TSVector dir)
    {
        BLogger.EditorAssert(dir.y == FP.Zero);
        return FP.Atan2(dir.z, dir.x);
    }

    /// <summary>
    /// Counts the other way from RotateYAxis: +z gives 90 here, while turning +x by 90 there gives
    /// -z. Negate this angle to turn +x onto dir.
    /// </summary>
    public static FP DirToYAxisDegree(TSVector dir) => DirToYAxisDag(dir) * FP.Rad2Deg;
}
