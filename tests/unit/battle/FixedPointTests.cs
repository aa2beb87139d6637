namespace Holm.Battle.Tests;

public sealed class FixedPointTests
{
    [Fact]
    public void Derived_constants_have_the_agreed_raw_values()
    {
        Assert.Equal(
            [429496730, 42949673, 4294967, 429497, 42950, 4295, 429, 43, 4, 74961321, 246083499217, 562946081331096],
            new[] { FP.EN1, FP.EN2, FP.EN3, FP.EN4, FP.EN5, FP.EN6, FP.EN7, FP.EN8, FP.EN9, FP.Deg2Rad, FP.Rad2Deg, FP.LutInterval }.Select(v => v.RawValue));
    }
}
