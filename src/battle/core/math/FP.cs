/*
 * Does arithmetic, roots and trigonometry with integer operations on one raw long. Sin, Cos and
 * their Fast twins fold an angle into the first quarter turn with ClampSinValue and read the table
 * of Fix64LutData, which loads itself on first access. Atan, Atan2 and Acos are computed from the
 * operators instead. Constants and functions lean on the operators' exact rounding, so a change to
 * one operator shifts results throughout.
 */
using System.Globalization;
using System.Numerics;
using System.Runtime.CompilerServices;

namespace Holm.Battle;

/// <summary>
/// A signed 32.32 fixed-point number, the only kind of number that battle state knows.
/// Sums and products wrap, products round down, quotients round to nearest and saturate: the order of operations is part of every result.
/// </summary>
public partial struct FP : IEquatable<FP>, IComparable<FP>
{
    public const long L_MAX_VALUE = long.MaxValue;
    public const long L_MIN_VALUE = long.MinValue;
    public const int NUM_BITS = 64;
    public const int FRACTIONAL_PLACES = 32;
    public const long L_ONE = 1L << FRACTIONAL_PLACES;
    public const long L_TEN = 10L << FRACTIONAL_PLACES;
    public const long L_HALF = L_ONE / 2;
    public const long L_PI_TIMES_2 = 26986075409;
    public const long L_PI = 13493037704;
    public const long L_PI_OVER_2 = 6746518852;
    public const long L_LN2 = 2977044471;
    public const long L_LOG2MAX = 31L << FRACTIONAL_PLACES;
    public const long L_LOG2MIN = -32L << FRACTIONAL_PLACES;
    public const int LUT_SIZE = 205887;

    private const long FractionMask = L_ONE - 1;

    public static readonly FP Precision = new(1L);
    /// <summary>
    /// The ends of the raw range are taken by NaN and the two infinities, so the ordinary limits
    /// stop just inside them. The operators don't treat those three specially.
    /// </summary>
    public static readonly FP MaxValue = new(L_MAX_VALUE - 1);
    public static readonly FP MinValue = new(L_MIN_VALUE + 2);
    public static readonly FP One = new(L_ONE);
    public static readonly FP Ten = new(L_TEN);
    public static readonly FP Half = new(L_HALF);
    public static readonly FP Zero = new(0L);
    public static readonly FP PositiveInfinity = new(L_MAX_VALUE);
    public static readonly FP NegativeInfinity = new(L_MIN_VALUE + 1);
    public static readonly FP NaN = new(L_MIN_VALUE);
    /// <summary>
    /// Static fields are set in the order they are written, so One must stand above these, and Pi
    /// and PiOver2 above the factors made from them. The quotients are rounded: EN1 is raw
    /// 429496730, EN9 only 4.
    /// </summary>
    public static readonly FP EN1 = One / 10;
    public static readonly FP EN2 = One / 100;
    public static readonly FP EN3 = One / 1000;
    public static readonly FP EN4 = One / 10000;
    public static readonly FP EN5 = One / 100000;
    public static readonly FP EN6 = One / 1000000;
    public static readonly FP EN7 = One / 10000000;
    public static readonly FP EN8 = One / 100000000;
    public static readonly FP EN9 = One / 1000000000;
    public static readonly FP Epsilon = EN3;
    public static readonly FP Pi = new(L_PI);
    public static readonly FP PiOver2 = new(L_PI_OVER_2);
    public static readonly FP PiTimes2 = new(L_PI_TIMES_2);
    public static readonly FP PiInv = new(1367130551L);
    public static readonly FP PiOver2Inv = new(2734261102L);
    public static readonly FP Deg2Rad = Pi / 180;
    public static readonly FP Rad2Deg = new FP(180) / Pi;
    /// <summary>
    /// Table steps per radian, about 131071: an angle of a quarter turn lands on the last index,
    /// 205886.
    /// </summary>
    public static readonly FP LutInterval = new FP(LUT_SIZE - 1) / PiOver2;
    public static readonly FP Log2Max = new(L_LOG2MAX);
    public static readonly FP Log2Min = new(L_LOG2MIN);
    public static readonly FP Ln2 = new(L_LN2);

    /// <summary>The number times 2^32. Public for the record codecs, which read into it.</summary>
    public long _serializedValue;

    /// <summary>
    /// The argument's type decides its meaning: new FP(5L) is 5 / 2^32, while new FP(5) is five.
    /// The implicit conversion from long, unlike this constructor, shifts its value.
    /// </summary>
    public FP(long rawValue) => _serializedValue = rawValue;

    public FP(int value) => _serializedValue = (long)value << FRACTIONAL_PLACES;

    public static long[] SinLut => Fix64LutData.SinLut;

    public readonly long RawValue => _serializedValue;
    /// <summary>
    /// The arithmetic shift rounds down, so -0.5 gives -1, not 0.
    /// </summary>
    public readonly int AsInt => (int)(_serializedValue >> FRACTIONAL_PLACES);
    public readonly long AsLong => _serializedValue >> FRACTIONAL_PLACES;

    public static FP operator +(FP x, FP y) => new(x._serializedValue + y._serializedValue);

    public static FP operator -(FP x, FP y) => new(x._serializedValue - y._serializedValue);

    /// <summary>
    /// The lowest raw value has no positive counterpart and would negate to itself.
    /// </summary>
    public static FP operator -(FP x) => x._serializedValue == L_MIN_VALUE ? MaxValue : new FP(-x._serializedValue);

    [MethodImpl(MethodImplOptions.AggressiveInlining)] // the jitter finds it too long, and a call costs twice the work
    public static FP operator *(FP x, FP y)
    {
        var high = Math.BigMul((ulong)x._serializedValue, (ulong)y._serializedValue, out var low);
        // Read as unsigned, a negative factor is 2^64 too large.
        high -= (ulong)((x._serializedValue >> 63 & y._serializedValue) + (y._serializedValue >> 63 & x._serializedValue));
        // Keeps the middle 64 of the 128 bits. Dropping the low ones rounds down, also below zero:
        // raw -1 times Half stays raw -1.
        return new FP((long)(high << FRACTIONAL_PLACES | low >> FRACTIONAL_PLACES));
    }

    public static FP operator /(FP x, FP y)
    {
        // Division by zero never throws: the dividend's sign picks the limit, and 0 / 0 is 0.
        if (y._serializedValue == 0)
            return x._serializedValue > 0 ? MaxValue
                : x._serializedValue < 0 ? MinValue
                : Zero;
        var isNegative = (x._serializedValue ^ y._serializedValue) < 0;
        var remainder = Magnitude(x._serializedValue);
        var divider = Magnitude(y._serializedValue);
        var bitPos = FRACTIONAL_PLACES + 1; // one bit more than is kept, to round with
        var quotient = 0UL;
        // Strips factors of 16 from the divider and counts them off bitPos, which saves rounds of
        // long division. For a divider of 10, raw 10 × 2^32, eight rounds leave 10 and a bitPos of
        // 1.
        while ((divider & 0xF) == 0 && bitPos >= 4)
        {
            divider >>= 4;
            bitPos -= 4;
        }
        while (remainder != 0 && bitPos >= 0)
        {
            var shift = Math.Min(BitOperations.LeadingZeroCount(remainder), bitPos);
            remainder <<= shift;
            bitPos -= shift;
            (var digits, remainder) = Math.DivRem(remainder, divider);
            // Digits that the shift by bitPos would push out of 64 bits mean that the quotient is
            // too large, so it saturates.
            if ((digits & ~(ulong.MaxValue >> bitPos)) != 0)
                return isNegative ? MinValue : MaxValue;
            quotient += digits << bitPos;
            remainder <<= 1;
            bitPos--;
        }
        // Uses up the extra bit: One / 10 has the quotient 858993459, which becomes 429496730. As
        // the sign comes back afterwards, halves round away from zero.
        var result = (long)((quotient + 1) >> 1);
        return new FP(isNegative ? -result : result);
    }

    public static FP operator %(FP x, FP y) =>
        // The machine traps on the lowest number by -1, and any number by 0.
        y._serializedValue == 0
            ? x
        : y._serializedValue == -1 ? Zero
        : new FP(x._serializedValue % y._serializedValue);

    public static bool operator ==(FP x, FP y) => x._serializedValue == y._serializedValue;

    public static bool operator !=(FP x, FP y) => x._serializedValue != y._serializedValue;

    public static bool operator <(FP x, FP y) => x._serializedValue < y._serializedValue;

    public static bool operator >(FP x, FP y) => x._serializedValue > y._serializedValue;

    public static bool operator <=(FP x, FP y) => x._serializedValue <= y._serializedValue;

    public static bool operator >=(FP x, FP y) => x._serializedValue >= y._serializedValue;

    public static implicit operator FP(int value) => new(value);

    public static implicit operator FP(long value) => new(value << FRACTIONAL_PLACES);

    public static explicit operator long(FP value) => value.AsLong;

    /// <summary>
    /// Truncates towards zero, so 0.1m is raw 429496729, one less than EN1. A value outside the
    /// range throws an OverflowException.
    /// </summary>
    public static explicit operator FP(decimal value) => new((long)(value * L_ONE));

    public static int ToInt(FP value) => value.AsInt;

    public static int Sign(FP value) => Math.Sign(value._serializedValue);

    public static FP Abs(FP value) => value._serializedValue < 0 ? -value : value;

    /// <summary>
    /// Skips the check in unary minus: the lowest raw value stays negative here, where Abs gives
    /// MaxValue.
    /// </summary>
    public static FP FastAbs(FP value) => new(value._serializedValue < 0 ? -value._serializedValue : value._serializedValue);

    public static FP Floor(FP value) => new(value._serializedValue & ~FractionMask);

    /// <summary>The nearest whole number; a half goes to the even one.</summary>
    public static FP Round(FP value)
    {
        // The fraction is measured up from the floor, also for negatives: -2.5 is -3 plus a half,
        // and as -3 is odd it goes to -2.
        var fraction = value._serializedValue & FractionMask;
        var integral = value._serializedValue & ~FractionMask;
        var isOdd = (integral & L_ONE) != 0;
        return new FP(fraction > L_HALF || (fraction == L_HALF && isOdd) ? integral + L_ONE : integral);
    }

    /// <summary>The square root, rounded to nearest.</summary>
    public static FP Sqrt(FP x)
    {
        if (x._serializedValue < 0)
            throw new ArgumentOutOfRangeException(nameof(x), "Negative value passed to Sqrt");
        if (x._serializedValue == 0)
            return Zero;

        // Newton's steps on the number's leading bits, each of which doubles the root's.
        var shift = BitOperations.LeadingZeroCount((ulong)x._serializedValue) & ~1;
        var leading = (ulong)x._serializedValue << shift;
        var root = 1 + (leading >> 62);
        root = (root << 1) + (leading >> 59) / root;
        root = (root << 3) + (leading >> 53) / root;
        root = (root << 7) + (leading >> 41) / root;
        root = (root << 15) + (leading >> 17) / root;
        var rest = (long)(leading - root * root);
        // Adds one more correction from the rest, then undoes the scaling. The shift is even so
        // that its half is whole, and the 16 is the root's share of the 32 fractional places. For
        // 4, raw 2^34, the shift is 28 and the root 2^31, so 2^47 >> 14 gives 2^33, which is 2.
        var result = (((long)root << 16) + (rest << 15) / (long)root) >> (shift / 2);

        // That is off by one at most. The true remainder is small, so its low bits are all of it.
        var remainder = (x._serializedValue << FRACTIONAL_PLACES) - result * result;
        // The loops end with the remainder above -result and at most result, which is just when
        // result is the nearest root. Each step updates the remainder by the difference of two
        // neighbouring squares.
        while (remainder > result)
            remainder -= 2 * result++ + 1;
        while (remainder <= -result)
            remainder += 2 * --result + 1;
        return new FP(result);
    }

    public static FP Sin(FP x)
    {
        var angle = ClampSinValue(x._serializedValue, out var flipHorizontal, out var flipVertical);
        // Takes the nearest table entry, without interpolating.
        return ReadSine(Round(new FP(angle) * LutInterval).AsInt, flipHorizontal, flipVertical);
    }

    public static FP FastSin(FP x)
    {
        var angle = ClampSinValue(x._serializedValue, out var flipHorizontal, out var flipVertical);
        // One table step is close to 2^15 raw units, so a shift replaces Sin's multiplication and
        // rounds down. The end of the quarter, 6746518852 >> 15, is 205887, one past the last
        // index, hence the Min.
        return ReadSine((int)Math.Min((uint)(angle >> 15), LUT_SIZE - 1), flipHorizontal, flipVertical);
    }

    public static FP Cos(FP x) => Sin(QuarterAhead(x));

    public static FP FastCos(FP x) => FastSin(QuarterAhead(x));

    /// <summary>Brings a raw angle into the first quarter of the wave and tells how to mirror the value found there.</summary>
    public static long ClampSinValue(long angle, out bool flipHorizontal, out bool flipVertical)
    {
        // The remainder takes the sign of the angle, so a negative one is lifted by a full turn.
        // An angle of 4 lies past π: it is flipped vertically and becomes about 0.858, whose
        // negated sine is -0.757.
        var clamped = angle % L_PI_TIMES_2;
        if (angle < 0)
            clamped += L_PI_TIMES_2;
        flipVertical = clamped >= L_PI;
        // Needs a second pass at the very end of the turn, because L_PI_TIMES_2 is one more than
        // twice L_PI.
        while (clamped >= L_PI)
            clamped -= L_PI;
        flipHorizontal = clamped >= L_PI_OVER_2;
        return flipHorizontal ? clamped - L_PI_OVER_2 : clamped;
    }

    public static FP Atan(FP z)
    {
        if (z == Zero)
            return Zero;
        var isNegative = z < Zero;
        if (isNegative)
            z = -z;
        var isInverted = z > One;
        // For z above 1, atan(z) is π/2 - atan(1/z); the smaller argument keeps the series short.
        if (isInverted)
            z = One / z;

        var result = One;
        var term = One;
        var zSq = z * z;
        var zSq2 = zSq * 2;
        var zSqPlusOne = zSq + One;
        var zSq12 = zSqPlusOne * 2;
        var dividend = zSq2;
        var divisor = zSqPlusOne * 3;
        for (var i = 2; i < 30; i++)
        {
            // Euler's series: each term is the one before times 2k·z² / ((2k + 1)(1 + z²)), which
            // the two additions below advance. At z = 1 the ratios are 1/3, 2/5, 3/7, so terms
            // shrink by more than half. The loop stops early once a term rounds to zero.
            term *= dividend / divisor;
            result += term;
            if (term == Zero)
                break;
            dividend += zSq2;
            divisor += zSq12;
        }
        result = result * z / zSqPlusOne;
        if (isInverted)
            result = PiOver2 - result;
        return isNegative ? -result : result;
    }

    public static FP Atan2(FP y, FP x)
    {
        if (x == Zero)
            return y > Zero ? PiOver2
                : y == Zero ? Zero
                : -PiOver2;
        var z = y / x;
        var c = EN2 * 28;
        var curve = One + c * z * z;
        if (curve == MaxValue)
            return y < Zero ? -PiOver2 : PiOver2;
        if (Abs(z) < One)
        {
            // An approximation, unlike Atan: for y = 1 and x = 2 it gives 0.5 / 1.07, about
            // 0.4673, where the exact angle is 0.4636. Peers must share it, so don't swap in the
            // series.
            var atan = z / curve;
            if (x > Zero)
                return atan;
            return y < Zero ? atan - Pi : atan + Pi;
        }
        // For steep slopes the same curve is measured from the vertical. The sign of z already
        // tells left from right: y = 1, x = -1 gives π/2 + 1 / 1.28, about 2.352.
        var steep = PiOver2 - z / (z * z + c);
        return y < Zero ? steep - Pi : steep;
    }

    public static FP Acos(FP x)
    {
        // An input slightly beyond 1, as rounding can produce, would make the radicand negative,
        // and Sqrt throws on that.
        x = TSMath.Clamp(x, -One, One);
        if (x == Zero)
            return PiOver2;
        var angle = Atan(Sqrt(One - x * x) / x);
        // Atan gives a negative angle for negative x, so half a turn is added: -0.5 yields -1.047
        // + π, about 2.094.
        return x < Zero ? angle + Pi : angle;
    }

    public readonly int CompareTo(FP other) => _serializedValue.CompareTo(other._serializedValue);

    public readonly bool Equals(FP other) => _serializedValue == other._serializedValue;

    public override readonly bool Equals(object? obj) => obj is FP other && Equals(other);

    public override readonly int GetHashCode() => (int)_serializedValue ^ (int)(_serializedValue >> 32);

#pragma warning disable HOLM901 // Real numbers: for display and for what comes from the engine, never for battle state.
    public readonly float AsFloat => (float)_serializedValue * (1f / L_ONE);

    public static explicit operator float(FP value) => value.AsFloat;

    public static FP FromFloat(float value)
    {
        var scaled = value * L_ONE;
        // C# leaves the cast of an out-of-range float unspecified, so positive infinity is given a
        // fixed result, the raw value of NaN. Other values truncate towards zero.
        return new FP(float.IsPositiveInfinity(scaled) ? L_MIN_VALUE : (long)scaled);
    }

    public override readonly string ToString() => AsFloat.ToString(CultureInfo.InvariantCulture);
#pragma warning restore HOLM901

    private static FP ReadSine(int index, bool flipHorizontal, bool flipVertical)
    {
        var lut = Fix64LutData.SinLut;
        // The second quarter falls as the first one rises, so a horizontal flip reads from the
        // end: index 0 gives the peak.
        var value = lut[flipHorizontal ? lut.Length - 1 - index : index];
        return new FP(flipVertical ? -value : value);
    }

    /// <summary>
    /// Cosine is sine a quarter turn ahead. A positive angle goes back three quarters instead, the
    /// same place on the wave, so that the sum can't overflow.
    /// </summary>
    private static FP QuarterAhead(FP x) => new(x._serializedValue + (x._serializedValue > 0 ? -L_PI - L_PI_OVER_2 : L_PI_OVER_2));

    /// <summary>
    /// Holds for the lowest value too: its negation wraps to itself, and read as unsigned that is
    /// 2^63.
    /// </summary>
    private static ulong Magnitude(long value) => (ulong)(value < 0 ? -value : value);
}
