/*
 * Offers constants and functions of FP in one place: the constants and the functions from Sqrt to
 * Abs hand straight over to FP, while Max, Min and Clamp compare here.
 */
namespace Holm.Battle;

public static class TSMath
{
    public static readonly FP Pi = FP.Pi;
    public static readonly FP PiOver2 = FP.PiOver2;
    public static readonly FP Epsilon = FP.Epsilon;
    public static readonly FP Deg2Rad = FP.Deg2Rad;
    public static readonly FP Rad2Deg = FP.Rad2Deg;
    public static readonly FP Infinity = FP.MaxValue;

    public static FP Sqrt(FP value) => FP.Sqrt(value);

    public static FP Sin(FP value) => FP.Sin(value);

    public static FP Cos(FP value) => FP.Cos(value);

    public static FP Atan(FP value) => FP.Atan(value);

    public static FP Round(FP value) => FP.Round(value);

    public static FP Abs(FP value) => FP.Abs(value);

    public static FP Max(FP val1, FP val2) => val1 > val2 ? val1 : val2;

    public static FP Min(FP val1, FP val2) => val1 < val2 ? val1 : val2;

    /// <summary>
    /// The lower bound is tested first, so with min above max a value below min gives min: 3 with
    /// bounds 5 and 1 gives 5.
    /// </summary>
    public static FP Clamp(FP value, FP min, FP max) =>
        value < min ? min
        : value > max ? max
        : value;
}
