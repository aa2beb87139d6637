/*
 * Converts decimal text to a 64-bit fixed-point number with 32 fraction bits, using whole
 * BigIntegers throughout so that no binary rounding creeps in.
 */
using System.Globalization;
using System.Numerics;

namespace Holm.Content.Tables;

/// <summary>Exact conversions from the digits of a table file.</summary>
public static class Numbers
{
    private const int FractionBits = 32;

    /// <summary>The fixed-point number nearest to a decimal text, halves away from zero; null when it doesn't fit.</summary>
    public static long? ToFixedPoint(string digits)
    {
        var (mantissa, exponent) = Split(digits);
        // Bounds the power of ten computed below.
        if (exponent is < -100 or > 20)
            return null;
        var value = mantissa << FractionBits;
        if (exponent >= 0)
            value *= BigInteger.Pow(10, exponent);
        else
        {
            var divisor = BigInteger.Pow(10, -exponent);
            // Division truncates toward zero, so half the divisor is added with the value's sign.
            // For 1.5, Split gives 15 and -1, and (15 * 2^32 + 5) / 10 is 6442450944.
            var half = divisor / 2 * value.Sign;
            value = (value + half) / divisor;
        }
        return value >= long.MinValue && value <= long.MaxValue ? (long)value : null;
    }

    private static (BigInteger Mantissa, int Exponent) Split(string digits)
    {
        var exponent = 0;
        var e = digits.IndexOfAny(['e', 'E']);
        if (e >= 0)
        {
            exponent = int.Parse(digits.AsSpan(e + 1), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture);
            digits = digits[..e];
        }
        var point = digits.IndexOf('.');
        if (point >= 0)
        {
            // Each digit behind the point lowers the exponent: 12.5e-3 becomes 125 with -4.
            exponent -= digits.Length - point - 1;
            digits = digits.Remove(point, 1);
        }
        return (BigInteger.Parse(digits, CultureInfo.InvariantCulture), exponent);
    }
}
