namespace Holm.Game;

/// <summary>Tells a size for each child of a scroll view: the further it is from the middle, the smaller. The window calls Update in each frame.</summary>
public sealed class UIScrollScale
{
    private ScrollRect? m_view;
    private float m_centerScale,
        m_borderScale,
        m_borderRange;
    private Action<RectTransform, float>? m_callback;

    /// <summary>The border's size holds from a distance on.</summary>
    public void Init(ScrollRect view, float centerScale, float borderScale, float borderRange)
    {
        m_view = view;
        m_centerScale = centerScale;
        m_borderScale = borderScale;
        m_borderRange = borderRange;
        Update();
    }

    /// <summary>Gets each child with its size; without it the children are scaled themselves.</summary>
    public void SetCallback(Action<RectTransform, float>? callback) => m_callback = callback;

    public void Update()
    {
        if (m_view == null || m_view.content is not { IsDestroyed: false } content)
            return;
        foreach (var child in content)
        {
            var distance = MathF.Abs(ScrollMath.FromCenter(m_view, (RectTransform)child).x);
            var scale = ZavMath.Lerp(m_centerScale, m_borderScale, Math.Min(distance / m_borderRange, 1));
            if (m_callback != null)
                m_callback((RectTransform)child, scale);
            else
                child.localScale = Vector3.one * scale;
        }
        LayoutRebuilder.ForceRebuildLayoutImmediate(content);
    }
}
