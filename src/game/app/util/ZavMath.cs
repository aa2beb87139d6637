namespace Holm.Game;

/// <summary>Float helpers. An exact half rounds to the even neighbour.</summary>
public static partial class ZavMath
{
    public static float Clamp01(float value) => Clamp(value, 0, 1);

    public static float Clamp(float value, float min, float max) =>
        value < min ? min
        : value > max ? max
        : value;

    public static float Lerp(float a, float b, float t) => a + (b - a) * Clamp01(t);

    public static int RoundToInt(float f) => (int)MathF.Round(f);

    /// <summary>Three decimals.</summary>
    public static float NormalizeFloat(float f) => MathF.Round(f * 1000) / 1000;

    /// <summary>Cut off, but without the noise of the float: 0.53 is 53 and 0.125 is 12.</summary>
    public static int WholePercent(float value) => (int)Math.Round(value * 100.0, 3);
}
