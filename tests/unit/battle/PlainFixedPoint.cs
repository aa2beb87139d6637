/*
 * Works out products, quotients and square roots of raw fixed-point values, the number times 2^32,
 * as a reference for the FP tests. Multiply and Divide go through BigInteger, so their products
 * can't overflow. Sqrt calls TakeDigits twice, which hands the remainder and the result on by
 * reference.
 */
using System.Numerics;

namespace Holm.Battle.Tests;

/// <summary>The number's rules written down as they were agreed, without a thought of speed.</summary>
internal static class PlainFixedPoint
{
    private static readonly BigInteger s_one = BigInteger.One << 32;

    /// <summary>
    /// The shift rounds down, also below zero: raw -1 times raw 1 gives -1.
    /// </summary>
    public static long Multiply(long x, long y) => Wrap((BigInteger)x * y >> 32);

    public static long Divide(long x, long y)
    {
        if (y == 0)
            return x > 0 ? long.MaxValue - 1
                : x < 0 ? long.MinValue + 2
                : 0;
        var isNegative = x < 0 != y < 0;
        // The doubling keeps one more bit for rounding: raw 3 by 2 gives 3 here, and (3 + 1) >> 1
        // = 2. The sign comes last, so halves move away from zero on both sides.
        var doubled = (BigInteger.Abs(x) * s_one * 2) / BigInteger.Abs(y);
        if (doubled > ulong.MaxValue)
            return isNegative ? long.MinValue + 2 : long.MaxValue - 1;
        var result = (long)(((ulong)doubled + 1) >> 1);
        return isNegative ? -result : result;
    }

    /// <summary>Digit by digit, first the whole part, then the fraction.</summary>
    public static long Sqrt(long x)
    {
        var num = (ulong)x;
        var result = 0UL;
        // Becomes the largest power of four that is not above num, or zero for zero, which leaves
        // the first pass nothing to do.
        var bit = 1UL << 62;
        while (bit > num)
            bit >>= 2;
        TakeDigits(ref num, ref result, bit);
        // So large a remainder would lose its top bits in the shift by 32, so the half is taken
        // off first.
        if (num > uint.MaxValue)
        {
            num = ((num - result) << 32) - 0x80000000;
            result = (result << 32) + 0x80000000;
        }
        else
        {
            num <<= 32;
            result <<= 32;
        }
        TakeDigits(ref num, ref result, 1UL << 30);
        return (long)(num > result ? result + 1 : result);
    }

    private static void TakeDigits(ref ulong num, ref ulong result, ulong bit)
    {
        for (; bit != 0; bit >>= 2)
        {
            if (num >= result + bit)
            {
                num -= result + bit;
                result = (result >> 1) + bit;
            }
            else
            {
                result >>= 1;
            }
        }
    }

    /// <summary>
    /// Keeps the low 64 bits, as an overflowing long does; the mask also makes a negative value fit
    /// the cast to ulong.
    /// </summary>
    private static long Wrap(BigInteger value) => unchecked((long)(ulong)(value & ulong.MaxValue));
}
