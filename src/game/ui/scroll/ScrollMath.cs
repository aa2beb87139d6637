namespace Holm.Game;

/// <summary>What helpers of scroll views share.</summary>
internal static class ScrollMath
{
    /// <summary>From the middle of the view to that of something in it.</summary>
    public static Vector2 FromCenter(ScrollRect scroll, RectTransform item)
    {
        var view = scroll.viewport;
        return (Vector2)view.InverseTransformPoint(item.TransformPoint(item.rect.center)) - view.rect.center;
    }

    /// <summary>A step of a spring that swings as little as possible towards a point.</summary>
    public static Vector2 SmoothDamp(Vector2 from, Vector2 to, ref Vector2 velocity, float seconds, float time)
    {
        var pull = 2 / seconds;
        var decay = MathF.Exp(-pull * time);
        var way = from - to;
        var swing = (velocity + way * pull) * time;
        velocity = (velocity - swing * pull) * decay;
        return to + (way + swing) * decay;
    }
}
