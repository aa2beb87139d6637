namespace Holm.Engine;

/// <summary>Fits a canvas to the screen so that a design of fixed size fills its width (match 0) or its height (match 1).</summary>
public sealed class CanvasScaler : Behaviour
{
    public Vector2 referenceResolution { get; set; } = new(750, 1334);
    public float matchWidthOrHeight { get; set; }

    /// <summary>In place of the match: the whole design is seen, whatever shape the screen takes.</summary>
    public bool showsAll { get; set; }

    internal float GetScale(Vector2 pixels) =>
        showsAll
            ? Math.Min(pixels.x / referenceResolution.x, pixels.y / referenceResolution.y)
            : MathF.Pow(pixels.x / referenceResolution.x, 1 - matchWidthOrHeight)
                * MathF.Pow(pixels.y / referenceResolution.y, matchWidthOrHeight);
}
