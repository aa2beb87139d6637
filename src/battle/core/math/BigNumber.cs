/*
 * Wraps a long so that amounts beyond FP's whole range of about ±2^31 can still be added, compared
 * and scaled. Sums work on the long directly; scaling by an FP splits the factor into a whole and
 * a fractional part.
 */
using System.Globalization;

namespace Holm.Battle;

/// <summary>A whole amount, such as damage, that may outgrow <see cref="FP"/>.</summary>
public struct BigNumber(long value) : IEquatable<BigNumber>
{
    /// <summary>A factor counts to the fourth decimal.</summary>
    public const int MultiPrecision = 10000;

    public long _serializedValue = value;

    public static implicit operator BigNumber(long value) => new(value);

    public static implicit operator long(BigNumber value) => value._serializedValue;

    public static explicit operator ulong(BigNumber value) => (ulong)value._serializedValue;

    public static explicit operator int(BigNumber value) => (int)value._serializedValue;

    /// <summary>
    /// Drops the fraction downwards, so -0.5 becomes -1.
    /// </summary>
    public static explicit operator BigNumber(FP value) => new(value.AsLong);

    /// <summary>
    /// Only amounts from -2^31 to 2^31 - 1 fit; beyond that the shift loses the upper bits.
    /// </summary>
    public static explicit operator FP(BigNumber value) => (FP)value._serializedValue;
#pragma warning disable HOLM901 // Display only.
    public static explicit operator float(BigNumber value) => value._serializedValue;
#pragma warning restore HOLM901

    public static BigNumber operator -(BigNumber x) => new(-x._serializedValue);

    public static BigNumber operator +(BigNumber x, BigNumber y) => new(x._serializedValue + y._serializedValue);

    public static BigNumber operator -(BigNumber x, BigNumber y) => new(x._serializedValue - y._serializedValue);

    public static BigNumber operator *(BigNumber x, FP y)
    {
        // The low 32 bits are the distance above the whole part, also for a negative factor: -0.5
        // is -1 plus 5000 ten-thousandths, so 10 × -0.5 is -10 + 5.
        var fraction = (new FP((long)(uint)y.RawValue) * MultiPrecision).AsLong;
        // Multiplies before dividing to keep the digits, so x times the fraction must fit in a
        // long: with a fraction near 9999, x may reach about 9.2 × 10^14. The division truncates
        // towards zero.
        return new BigNumber(x._serializedValue * y.AsLong + x._serializedValue * fraction / MultiPrecision);
    }

    public static bool operator ==(BigNumber x, BigNumber y) => x._serializedValue == y._serializedValue;

    public static bool operator !=(BigNumber x, BigNumber y) => x._serializedValue != y._serializedValue;

    public static bool operator <(BigNumber x, BigNumber y) => x._serializedValue < y._serializedValue;

    public static bool operator >(BigNumber x, BigNumber y) => x._serializedValue > y._serializedValue;

    public static bool operator <=(BigNumber x, BigNumber y) => x._serializedValue <= y._serializedValue;

    public static bool operator >=(BigNumber x, BigNumber y) => x._serializedValue >= y._serializedValue;

    public readonly bool Equals(BigNumber other) => this == other;

    public override readonly bool Equals(object? obj) => obj is BigNumber other && this == other;

    public override readonly int GetHashCode() => (int)_serializedValue ^ (int)(_serializedValue >> 32);

    public override readonly string ToString() => _serializedValue.ToString(CultureInfo.InvariantCulture);
}
