namespace Holm.Engine;

/// <summary>What the system's pointer looks like.</summary>
public enum PointerShape
{
    Arrow,
    Hand,
    Text,
}

/// <summary>Knows what the pointer can do at a place before it is pressed. Whatever else takes presses or drags gets a hand.</summary>
public interface IPointedAt
{
    PointerShape ShapeAt(PointerEvent e);
}

/// <summary>What the mouse points at: while a press would do something there, it is lit, and the pointer changes its shape.</summary>
public static class Hover
{
    private const float LightTime = 0.1f;

    // What fills more of the screen than this lies behind everything, and closes a window or the like.
    private const float LargestShare = 0.4f;

    private static readonly PointerEvent s_mouse = new();

    // Fingers leave nothing behind, and a mouse may be elsewhere.
    private static bool s_isHere;

    public static PointerShape shape { get; private set; }

    internal static SceneObject? Lit { get; private set; }

    /// <summary>How much light it has by now, from 0 to 1.</summary>
    internal static float Light { get; private set; }

    internal static void Read(InputQueue queue)
    {
        foreach (var e in queue.events)
        {
            if (e.kind is not (InputKind.PointerMove or InputKind.PointerDown or InputKind.PointerUp or InputKind.PointerLeave))
                continue;
            s_isHere = e.isMouse && e.kind != InputKind.PointerLeave;
            s_mouse.position = e.position;
        }
        (shape, var found) = s_isHere ? Find() : default;
        Light = found != null && found == Lit ? Math.Min(Light + Time.SteadyDeltaTime / LightTime, 1) : 0;
        Lit = found;
    }

    internal static void Reset()
    {
        s_isHere = false;
        Lit = null;
        shape = PointerShape.Arrow;
    }

    private static (PointerShape shape, SceneObject? lit) Find()
    {
        (s_mouse.pointerOver, s_mouse.camera) = CanvasHit.Find(s_mouse.position);
        if (PointerKind.FindPressed(s_mouse.pointerOver) is not { transform: RectTransform place } target || FillsScreen(place))
            return default;
        // Only a list is dragged without being meant.
        if (target.GetComponent<ScrollRect>() != null || PressShield.Covers(target, Time.unscaledTime))
            return default;
        var shape = target.GetComponent<IPointedAt>()?.ShapeAt(s_mouse) ?? PointerShape.Hand;
        return (shape, shape == PointerShape.Hand && target.GetComponent<Text>() == null ? target : null);
    }

    private static bool FillsScreen(RectTransform rect)
    {
        var size = rect.GetComponentInParent<Canvas>()?.rootCanvas.rectTransform.rect.size ?? Vector2.zero;
        return rect.rect.width * rect.rect.height > LargestShare * size.x * size.y;
    }
}
