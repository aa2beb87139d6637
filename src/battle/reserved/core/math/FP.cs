/*
 * Named forms of the arithmetic operators, with no checks of their own.
 */
namespace Holm.Battle;

public partial struct FP
{
    public static FP FastSub(FP x, FP y) => x - y;

    public static FP FastMul(FP x, FP y) => x * y;

    public static FP Div(FP x, FP y) => x / y;

    public static FP Mod(FP x, FP y) => x % y;
}
