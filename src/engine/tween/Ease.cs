namespace Holm.Engine;

/// <summary>How a tween gets from its start to its end.</summary>
public enum Ease
{
    Linear,
    InQuad, OutQuad, InOutQuad,
    InSine, OutSine, InOutSine,
    InBack, OutBack, InOutBack,
    /// <summary>Swings around the start, weaker and weaker, and ends there.</summary>
    Shake,
}
