/*
 * Holds the fixed-point type FP to exact raw values, where a raw value is the number times 2^32.
 * Random operands go through both FP and PlainFixedPoint, whose results are the reference bit for
 * bit. Constants, rounding and limits are compared with fixed values, and sines and arcs with
 * System.Math or the angle they came from, within a tolerance. The last test covers the product of
 * a BigNumber and an FP factor.
 */
namespace Holm.Battle.Tests;

public sealed class FixedPointTests
{
    /// <summary>
    /// The raw value of 1, a constant so that InlineData can use it.
    /// </summary>
    private const long One = FP.L_ONE;

    [Fact]
    public void Derived_constants_have_the_agreed_raw_values()
    {
        // EN1 to EN9 are powers of ten rounded to the nearest raw value: 0.1 × 2^32 = 429496729.6
        // gives 429496730, and 10^-9 × 2^32 = 4.29 gives 4.
        Assert.Equal(
            [429496730, 42949673, 4294967, 429497, 42950, 4295, 429, 43, 4, 74961321, 246083499217, 562946081331096],
            new[] { FP.EN1, FP.EN2, FP.EN3, FP.EN4, FP.EN5, FP.EN6, FP.EN7, FP.EN8, FP.EN9, FP.Deg2Rad, FP.Rad2Deg, FP.LutInterval }.Select(
                v => v.RawValue
            )
        );
    }

    [Fact]
    public void Products_quotients_and_roots_equal_the_plain_ones_bit_for_bit()
    {
        var random = new Random(7);
        for (var i = 0; i < 1_000_000; i++)
        {
            // Of every size, so that sums of digits, rounding and saturation all come up.
            var x = random.NextInt64(long.MinValue, long.MaxValue) >> random.Next(64);
            var y = random.NextInt64(long.MinValue, long.MaxValue) >> random.Next(64);
            if ((new FP(x) * new FP(y)).RawValue != PlainFixedPoint.Multiply(x, y))
                Assert.Fail($"{x} * {y}");
            if ((new FP(x) / new FP(y)).RawValue != PlainFixedPoint.Divide(x, y))
                Assert.Fail($"{x} / {y}");
            // The mask clears the sign bit, because FP.Sqrt throws on negative numbers.
            if (FP.Sqrt(new FP(x & long.MaxValue)).RawValue != PlainFixedPoint.Sqrt(x & long.MaxValue))
                Assert.Fail($"root of {x & long.MaxValue}");
        }
    }

    /// <summary>
    /// All arguments are raw values. A quotient too large for a long, or a number other than zero
    /// divided by zero, ends at long.MaxValue - 1 or long.MinValue + 2 by its sign; zero by zero is
    /// zero.
    /// </summary>
    [Theory]
    [InlineData(One, 3 * One, 1431655765)]
    [InlineData(-One, 3 * One, -1431655765)]
    [InlineData(2 * One, 3 * One, 2863311531)] // a half rounds away from zero
    [InlineData(3, 2 * One, 2)]
    [InlineData(-3, 2 * One, -2)]
    [InlineData(1L << 62, 1, long.MaxValue - 1)]
    [InlineData(-(1L << 62), 1, long.MinValue + 2)]
    [InlineData(5 * One, 0, long.MaxValue - 1)]
    [InlineData(0, 0, 0)]
    public void Quotients_round_and_saturate(long x, long y, long quotient) => Assert.Equal(quotient, (new FP(x) / new FP(y)).RawValue);

    [Fact]
    public void The_lowest_number_has_a_remainder_and_an_opposite()
    {
        var lowest = new FP(long.MinValue);
        // The plain long remainder of these two can throw an overflow in .NET, so FP has to treat
        // -1 apart.
        Assert.Equal(0, (lowest % new FP(-1L)).RawValue);
        Assert.Equal(lowest, lowest % FP.Zero);
        // The opposite of long.MinValue doesn't fit into a long: minus and Abs stop at the
        // maximum, while FastAbs gives the number back unchanged.
        Assert.Equal(FP.MaxValue, -lowest);
        Assert.Equal(FP.MaxValue, FP.Abs(lowest));
        Assert.Equal(lowest, FP.FastAbs(lowest));
    }

    [Fact]
    public void Halves_round_to_the_even_number()
    {
        var half = FP.Half;
        Assert.Equal([2, 4, -2, -4], new[] { 2 + half, 3 + half, -2 - half, -3 - half }.Select(v => FP.Round(v).AsInt));
        Assert.Equal(-1, FP.Floor(-half).AsInt);
    }

    [Fact]
    public void Roots_of_negative_numbers_are_refused() => Assert.Throws<ArgumentOutOfRangeException>("x", () => FP.Sqrt(new FP(-1L)));

    [Fact]
    public void Sines_read_one_entry_of_the_table()
    {
        var lut = FP.SinLut;
        // The table covers a quarter turn with both ends included, so the first entry is 0 and the
        // last is One.
        Assert.DoesNotContain(
            Enumerable.Range(0, FP.LUT_SIZE),
            i => lut[i] != (long)Math.Round(Math.Sin(i * Math.PI / 2 / (FP.LUT_SIZE - 1)) * One)
        );
        Assert.Equal(-lut[0], FP.Sin(FP.Pi).RawValue);
        Assert.Equal(lut[^1], FP.Sin(FP.PiOver2).RawValue);
        Assert.Equal(-lut[0], FP.Sin(-FP.PiTimes2).RawValue);
        Assert.Equal(lut[^1], FP.FastSin(FP.PiOver2 - FP.Precision).RawValue);
        // Runs from -30 to 29.99 radians, more than nine turns, so folding an angle back into the
        // quarter is tested too.
        var worst = Enumerable.Range(-3000, 6000).Max(i => Math.Abs(FP.Sin((FP)i / 100).AsFloat - Math.Sin(i / 100.0)));
        Assert.InRange(worst, 0, 1e-5);
    }

    [Fact]
    public void Arcs_lie_in_the_right_quarter()
    {
        // Stays short of ±180 degrees, where the sign of the arc would flip and the difference
        // could be a whole turn.
        for (var degree = -179; degree < 180; degree += 7)
        {
            var angle = (FP)degree * FP.Deg2Rad;
            Assert.InRange((FP.Atan2(FP.Sin(angle), FP.Cos(angle)) - angle).AsFloat, -0.01, 0.01);
        }
        Assert.Equal(FP.Zero, FP.Atan2(0, 0));
        Assert.Equal(-FP.PiOver2, FP.Atan2(-1, 0));
        // An argument above 1 counts as 1.
        Assert.Equal(FP.Acos(1), FP.Acos(2));
        Assert.Equal(FP.PiOver2, FP.Acos(0));
        Assert.InRange((FP.Acos(-FP.Half) - FP.Pi * 2 / 3).AsFloat, -1e-6, 1e-6);
    }

    [Fact]
    public void A_damaged_sine_table_is_refused() => Assert.Throws<InvalidDataException>(() => Fix64LutData.LoadLut(new byte[16]));

    /// <summary>
    /// The product loses its fraction toward zero: 3 × ½ gives 1 and -3 × ½ gives -1.
    /// </summary>
    [Theory]
    [InlineData(1000, 3 * One / 2, 1500)]
    [InlineData(3, One / 2, 1)]
    [InlineData(-3, One / 2, -1)]
    [InlineData(100, One - 42950, 99)] // the fifth decimal doesn't count
    [InlineData(100, -One / 2, -50)]
    [InlineData(1L << 40, One / 4, 1L << 38)]
    public void Big_amounts_take_four_decimals_of_a_factor(long amount, long factor, long product) =>
        Assert.Equal(product, (long)((BigNumber)amount * new FP(factor)));
}
