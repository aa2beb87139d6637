namespace Holm.Battle;

public static class PhysSettings
{
    public static readonly FP MaxFP = FP.MaxValue;

    /// <summary>A line whose squared length is less has no direction.</summary>
    public static readonly FP Epsilon = (FP)119209 * FP.EN9;
    public static readonly FP EpsilonSqr = Epsilon * Epsilon;
    public static readonly FP Pi = FP.Pi;
}
