namespace Holm.Engine;

/// <summary>
/// Draws the graphics below it in the order of the hierarchy. A canvas inside another one draws with it,
/// unless it overrides sorting: then it takes its own place between the other renderers.
/// </summary>
public class Canvas : Renderer
{
    public RectTransform rectTransform => (RectTransform)transform;
    public bool overrideSorting { get; set; }

    /// <summary>Distance from the camera to the plane the canvas lies in.</summary>
    public float planeDistance { get; set; } = 100;

    /// <summary>Pixels of the screen for one unit of the canvas.</summary>
    public float scaleFactor { get; internal set; } = 1;

    /// <summary>The outermost canvas above it, or itself.</summary>
    public Canvas rootCanvas => throw new NotImplementedException();

    /// <summary>Brings every layout up to date now rather than before the next picture.</summary>
    public static void ForceUpdateCanvases() => throw new NotImplementedException();

    protected internal override void Draw(DrawList list) => throw new NotImplementedException();
}

/// <summary>Fits a canvas to the screen so that a design of fixed size fills its width (match 0) or its height (match 1).</summary>
public sealed class CanvasScaler : Behaviour
{
    public Vector2 referenceResolution { get; set; } = new(750, 1334);
    public float matchWidthOrHeight { get; set; }
}

/// <summary>Fades everything below it and takes it out of the pointer's reach.</summary>
public sealed class CanvasGroup : Behaviour
{
    public float alpha { get; set; } = 1;
    public bool interactable { get; set; } = true;
    public bool blocksRaycasts { get; set; } = true;

    /// <summary>Groups above it don't count.</summary>
    public bool ignoreParentGroups { get; set; }
}
