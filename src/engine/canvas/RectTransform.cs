namespace Holm.Engine;

/// <summary>
/// The place of something on a canvas. Anchors name a part of the parent's rectangle (0 to 1 from its lower left corner);
/// the size delta is added to that part's size, and the anchored position leads from it to the pivot.
/// </summary>
public sealed class RectTransform : Transform, IAnchored
{
    private Vector2 m_anchorMin = new(0.5f, 0.5f);
    private Vector2 m_anchorMax = new(0.5f, 0.5f);
    private Vector2 m_pivot = new(0.5f, 0.5f);
    private Vector2 m_anchoredPosition;
    private Vector2 m_sizeDelta = new(100, 100);
    private float m_depth;

    // Valid only while those of the parent are valid too, so changing one rectangle drops the branch below it.
    [NotCloned]
    private bool m_isPlaced;
    private Vector2 m_size,
        m_place;

    // What a canvas meets on its way through the tree each frame; looking through the components would take too long.
    [field: NotCloned]
    internal Graphic? Graphic { get; set; }

    [field: NotCloned]
    internal Canvas? Canvas { get; set; }

    [field: NotCloned]
    internal CanvasGroup? Group { get; set; }

    [field: NotCloned]
    internal RectMask? Clip { get; set; }

    [field: NotCloned]
    internal Mask? Mask { get; set; }

    public Vector2 anchorMin
    {
        get => m_anchorMin;
        set => Change(ref m_anchorMin, value);
    }

    public Vector2 anchorMax
    {
        get => m_anchorMax;
        set => Change(ref m_anchorMax, value);
    }

    /// <summary>The point of the own rectangle that position, rotation and scale refer to.</summary>
    public Vector2 pivot
    {
        get => m_pivot;
        set => Change(ref m_pivot, value);
    }

    public Vector2 anchoredPosition
    {
        get => m_anchoredPosition;
        set => Change(ref m_anchoredPosition, value);
    }

    public Vector2 sizeDelta
    {
        get => m_sizeDelta;
        set => Change(ref m_sizeDelta, value);
    }

    /// <summary>From the lower left anchor to the lower left corner.</summary>
    public Vector2 offsetMin
    {
        get => m_anchoredPosition - Vector2.Scale(m_sizeDelta, m_pivot);
        set => SetOffsets(value, offsetMax);
    }

    /// <summary>From the upper right anchor to the upper right corner.</summary>
    public Vector2 offsetMax
    {
        get => m_anchoredPosition + Vector2.Scale(m_sizeDelta, Vector2.one - m_pivot);
        set => SetOffsets(offsetMin, value);
    }

    /// <summary>The own rectangle as seen from the pivot.</summary>
    public Rect rect
    {
        get
        {
            Place();
            return new Rect(-m_pivot.x * m_size.x, -m_pivot.y * m_size.y, m_size.x, m_size.y);
        }
    }

    public override Vector3 localPosition
    {
        get
        {
            Place();
            return new Vector3(m_place.x, m_place.y, m_depth);
        }
        set
        {
            m_depth = value.z;
            anchoredPosition += (Vector2)(value - localPosition);
        }
    }

    /// <summary>Gives the rectangle a size along one axis, whatever its anchors are.</summary>
    public void SetSizeWithCurrentAnchors(int axis, float size)
    {
        var delta = m_sizeDelta;
        if (axis == 0)
            delta.x = size - ParentSize().x * (m_anchorMax.x - m_anchorMin.x);
        else
            delta.y = size - ParentSize().y * (m_anchorMax.y - m_anchorMin.y);
        sizeDelta = delta;
    }

    /// <summary>Ties both edges along one axis to the same line of the parent.</summary>
    internal void SetAnchors(int axis, float at)
    {
        anchorMin = axis == 0 ? new Vector2(at, m_anchorMin.y) : new Vector2(m_anchorMin.x, at);
        anchorMax = axis == 0 ? new Vector2(at, m_anchorMax.y) : new Vector2(m_anchorMax.x, at);
    }

    /// <summary>Lower left, upper left, upper right, lower right, as seen from the pivot.</summary>
    public void GetLocalCorners(Span<Vector3> corners)
    {
        var r = rect;
        corners[0] = new Vector3(r.x, r.y, 0);
        corners[1] = new Vector3(r.x, r.yMax, 0);
        corners[2] = new Vector3(r.xMax, r.yMax, 0);
        corners[3] = new Vector3(r.xMax, r.y, 0);
    }

    /// <summary>Lower left, upper left, upper right, lower right in the world.</summary>
    public void GetWorldCorners(Span<Vector3> corners)
    {
        GetLocalCorners(corners);
        for (var i = 0; i < 4; i++)
            corners[i] = TransformPoint(corners[i]);
    }

    protected override void OnMoved() => Displace();

    private void SetOffsets(Vector2 min, Vector2 max)
    {
        m_sizeDelta = max - min;
        m_anchoredPosition = min + Vector2.Scale(m_sizeDelta, m_pivot);
        Displace();
    }

    private void Change(ref Vector2 field, Vector2 value)
    {
        if (field.Equals(value))
            return;
        field = value;
        Displace();
    }

    private Vector2 ParentSize() => parent is RectTransform above ? above.rect.size : default;

    private void Place()
    {
        if (m_isPlaced)
            return;
        var above = parent is RectTransform p ? p.rect : default;
        m_size = Vector2.Scale(m_anchorMax - m_anchorMin, above.size) + m_sizeDelta;
        var anchor = m_anchorMin + Vector2.Scale(m_anchorMax - m_anchorMin, m_pivot);
        m_place = above.position + Vector2.Scale(anchor, above.size) + m_anchoredPosition;
        m_isPlaced = true;
    }

    private void Displace()
    {
        if (!m_isPlaced)
            return;
        m_isPlaced = false;
        foreach (var child in Children)
            if (child is RectTransform rect)
                rect.Displace();
    }
}
