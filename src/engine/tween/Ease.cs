namespace Holm.Engine;

/// <summary>How a tween gets from its start to its end.</summary>
public enum Ease
{
    Linear,
    InQuad,
    OutQuad,
    InOutQuad,
    InSine,
    OutSine,
    InOutSine,

    /// <summary>Back curves swing a little beyond the start, the end, or both.</summary>
    InBack,
    OutBack,
    InOutBack,

    /// <summary>Swings between start and end, weaker and weaker, and comes to rest at the start.</summary>
    Shake,
}

internal static class Easing
{
    private const float Overshoot = 1.70158f;

    /// <summary>Share of the way that is done after a share of the time.</summary>
    public static float At(Ease ease, float t) =>
        ease switch
        {
            Ease.InQuad => t * t,
            Ease.OutQuad => 1 - (1 - t) * (1 - t),
            Ease.InOutQuad => InOut(Ease.InQuad, t),
            Ease.InSine => 1 - MathF.Cos(t * MathF.PI / 2),
            Ease.OutSine => MathF.Sin(t * MathF.PI / 2),
            Ease.InOutSine => InOut(Ease.InSine, t),
            Ease.InBack => t * t * ((Overshoot + 1) * t - Overshoot),
            Ease.OutBack => 1 - At(Ease.InBack, 1 - t),
            Ease.InOutBack => InOut(Ease.InBack, t),
            Ease.Shake => MathF.Sin(t * MathF.PI * 6) * (1 - t),
            _ => t,
        };

    private static float InOut(Ease first, float t) => t < 0.5f ? At(first, 2 * t) / 2 : 1 - At(first, 2 - 2 * t) / 2;
}
