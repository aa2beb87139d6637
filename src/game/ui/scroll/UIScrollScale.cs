namespace Holm.Game;

/// <summary>Tells a size for each child of a scroll view: the further it is from the middle, the smaller. The window calls Update in each frame.</summary>
public sealed class UIScrollScale(ScrollRect view, float centerScale, float borderScale, float borderRange)
{
    private Vector2? m_seenAt;

    /// <summary>Gets each child with its size; without it the children are scaled themselves.</summary>
    public Action<RectTransform, float>? Callback { get; set; }

    public void Update()
    {
        if (view.content is not { IsDestroyed: false } content || content.anchoredPosition == m_seenAt)
            return;
        m_seenAt = content.anchoredPosition;
        foreach (var child in content)
        {
            var distance = MathF.Abs(ScrollMath.FromCenter(view, (RectTransform)child).x);
            var scale = centerScale + (borderScale - centerScale) * Math.Min(distance / borderRange, 1);
            if (Callback != null)
                Callback((RectTransform)child, scale);
            else
                child.localScale = Vector3.one * scale;
        }
    }
}
