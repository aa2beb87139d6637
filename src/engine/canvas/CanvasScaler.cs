namespace Holm.Engine;

/// <summary>Fits a canvas to the screen so that a design of fixed size fills its width (match 0) or its height (match 1).</summary>
public sealed class CanvasScaler : Behaviour
{
    public Vector2 referenceResolution { get; set; } = new(750, 1334);
    public float matchWidthOrHeight { get; set; }

    internal float GetScale(Vector2 pixels) =>
        MathF.Pow(pixels.x / referenceResolution.x, 1 - matchWidthOrHeight) * MathF.Pow(pixels.y / referenceResolution.y, matchWidthOrHeight);
}

/// <summary>Keeps its rectangle, which fills its parent, clear of notches and rounded corners.</summary>
public sealed class SafeArea : Behaviour
{
    protected internal override void LateUpdate()
    {
        var (rect, safe) = ((RectTransform)transform, Screen.safeArea);
        rect.anchorMin = new Vector2(safe.x / Screen.width, safe.y / Screen.height);
        rect.anchorMax = new Vector2(safe.xMax / Screen.width, safe.yMax / Screen.height);
        rect.offsetMin = rect.offsetMax = Vector2.zero;
    }
}
