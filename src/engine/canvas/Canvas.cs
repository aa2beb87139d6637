namespace Holm.Engine;

/// <summary>
/// Draws the graphics below it in the order of the hierarchy. A canvas inside another one is drawn with it,
/// unless it overrides sorting: then it takes its own place between the other renderers.
/// With a camera it fills what the camera sees; without one it stays where it was put in the world.
/// </summary>
public class Canvas : Renderer
{
    private static readonly List<Canvas> s_canvases = [];

    private PixelGrid m_grid;

    public RectTransform rectTransform => (RectTransform)transform;
    public Camera? worldCamera
    {
        get => field != null ? field : null;
        set;
    }

    /// <summary>Distance from the camera to the plane the canvas lies in.</summary>
    public float planeDistance { get; set; } = 100;
    public bool overrideSorting { get; set; }

    /// <summary>Pixels of the screen to one unit of the canvas.</summary>
    public float scaleFactor { get; set; } = 1;

    /// <summary>The outermost canvas above it, or itself.</summary>
    public Canvas rootCanvas
    {
        get
        {
            var root = this;
            while (root.Above() is { } above)
                root = above;
            return root;
        }
    }

    /// <summary>Brings places and layouts up to date now; otherwise that happens before each picture.</summary>
    public static void ForceUpdateCanvases()
    {
        foreach (var canvas in s_canvases)
            if (canvas.worldCamera is { IsDestroyed: false } camera && canvas.Above() is null)
                canvas.FillView(camera);
        LayoutRebuilder.RebuildChanged();
    }

    /// <summary>The point of a rectangle, in its own space, that lies under a pixel.</summary>
    public static Vector2 ScreenToLocal(RectTransform rect, Vector2 pixel, Camera? camera)
    {
        camera ??= rect.GetComponentInParent<Canvas>()?.GetEventCamera();
        if (camera is null)
            throw new InvalidOperationException($"no camera sees '{rect.name}'");
        return rect.InverseTransformPoint(
            camera.ScreenToWorldPoint(new Vector3(pixel.x, pixel.y, camera.WorldToScreenPoint(rect.position).z))
        );
    }

    /// <summary>The pixel over which a point of a rectangle lies, given in its own space; null while no camera sees it.</summary>
    public static Vector2? LocalToScreen(RectTransform rect, Vector2 point) =>
        rect.GetComponentInParent<Canvas>()?.GetEventCamera() is { } camera ? camera.WorldToScreenPoint(rect.TransformPoint(point)) : null;

    protected internal override void OnCreate() => rectTransform.Canvas = this;

    protected internal override void OnEnable()
    {
        base.OnEnable();
        s_canvases.Add(this);
    }

    protected internal override void OnDisable()
    {
        base.OnDisable();
        s_canvases.Remove(this);
    }

    protected internal override void OnDestroy() => rectTransform.Canvas = null;

    protected internal override void Draw(DrawList list)
    {
        if (!IsDrawnAlone)
            return;
        var root = rootCanvas;
        DrawBranch(
            list,
            rectTransform,
            new CanvasPlace(Placement.Of(transform), CanvasGroup.AlphaAbove(transform), root.scaleFactor, root.m_grid)
        );
    }

    internal static List<Canvas> Canvases => s_canvases;
    internal bool IsDrawnAlone => overrideSorting || Above() is null;

    /// <summary>Whether the canvas around it leaves it out: it is switched off, or takes its own place in the order.</summary>
    internal bool IsApart => overrideSorting || !enabled;

    /// <summary>The camera that pointers reach it through: its own, or the foremost one that draws it.</summary>
    internal Camera? GetEventCamera()
    {
        if (rootCanvas.worldCamera is { IsDestroyed: false } own)
            return own;
        var cameras = Camera.Sorted;
        for (var i = cameras.Count - 1; i >= 0; i--)
            if ((cameras[i].cullingMask & 1 << sceneObject.layer) != 0)
                return cameras[i];
        return null;
    }

    private Canvas? Above()
    {
        for (var at = transform.parent; at is not null; at = at.parent)
            if (at is RectTransform { Canvas: { isActiveAndEnabled: true } canvas })
                return canvas;
        return null;
    }

    private void FillView(Camera camera)
    {
        var pixels = camera.pixelRect.size;
        if (GetComponent<CanvasScaler>() is { isActiveAndEnabled: true } scaler)
            scaleFactor = scaler.GetScale(pixels);
        var pixel = 2 * camera.orthographicSize / pixels.y;
        rectTransform.pivot = new Vector2(0.5f, 0.5f);
        rectTransform.anchorMin = rectTransform.anchorMax = rectTransform.pivot;
        rectTransform.sizeDelta = pixels / scaleFactor;
        // Every move makes all rectangles below look for their places again.
        var (place, scale) = (camera.transform.position + camera.transform.forward * planeDistance, Vector3.one * (pixel * scaleFactor));
        if (transform.rotation != camera.transform.rotation)
            transform.rotation = camera.transform.rotation;
        if (!transform.localScale.Equals(scale))
            transform.localScale = scale;
        if (transform.position != place)
            transform.position = place;
        m_grid = new PixelGrid((Vector2)transform.position - pixels / 2 * pixel, pixel);
    }

    private void DrawBranch(DrawList list, RectTransform rect, in CanvasPlace place)
    {
        var around = list.Worn;
        var isLit = ReferenceEquals(rect.sceneObject, Hover.Lit);
        if (isLit)
            list.Worn = (around ?? Engine.Wear.Nothing) with { glow = (byte)(255 * Hover.Light) };
        var graphic = rect.Graphic is { isActiveAndEnabled: true } shown ? shown : null;
        var mask = graphic is not null && rect.Mask is { isActiveAndEnabled: true } found ? found : null;
        if (mask is not null)
            list.BeginMask(mask.showMaskGraphic);
        if (graphic is not null && (mask is not null || graphic.color.a > 0))
        {
            list.Owner = graphic;
            graphic.Draw(list, place);
        }
        if (mask is not null)
            list.BeginMasked();

        var isClipped = rect.Clip is { isActiveAndEnabled: true };
        if (isClipped)
            list.PushClip(place.Cover(rect.rect));
        DrawChildren(list, rect, place);
        if (isClipped)
            list.PopClip();
        if (mask is not null)
            list.EndMask();
        if (isLit)
            list.Worn = around;
    }

    private void DrawChildren(DrawList list, Transform parent, in CanvasPlace place)
    {
        foreach (var child in parent)
        {
            if (!child.sceneObject.activeSelf)
                continue;
            var here = place.Below(child);
            if (child is not RectTransform rect)
            {
                DrawChildren(list, child, here);
                continue;
            }
            if (rect.Canvas is { IsApart: true })
                continue;
            if (rect.Group is { isActiveAndEnabled: true } group)
                here = here with { alpha = group.alpha * (group.ignoreParentGroups ? 1 : here.alpha) };
            if (here.alpha > 0)
                DrawBranch(list, rect, here);
        }
    }
}
