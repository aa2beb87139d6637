namespace Holm.Engine;

/// <summary>Shows a number between two limits as a bar, and lets the player drag it unless it isn't interactable.</summary>
public class Slider : Selectable, IBeginDragHandler, IDragHandler
{
    private float m_value;

    public float minValue
    {
        get;
        set => ChangeLimit(ref field, value);
    }
    public float maxValue
    {
        get;
        set => ChangeLimit(ref field, value);
    } = 1;
    public bool wholeNumbers { get; set; }

    /// <summary>Reaches from the left edge of its parent to the value; never narrower than it is high, so that its ends stay round.</summary>
    public RectTransform? fillRect { get; set; }

    /// <summary>Stands at the value.</summary>
    public RectTransform? handleRect { get; set; }

    public Signal<float> onValueChanged { get; } = new();

    public float value
    {
        get => m_value;
        set
        {
            var before = m_value;
            SetValueWithoutNotify(value);
            if (m_value != before)
                onValueChanged.Invoke(m_value);
        }
    }

    /// <summary>The value as a part of the way from the lower to the upper limit.</summary>
    public float normalizedValue
    {
        get => maxValue == minValue ? 0 : (m_value - minValue) / (maxValue - minValue);
        set => this.value = minValue + (maxValue - minValue) * value;
    }

    public void SetValueWithoutNotify(float value)
    {
        m_value = Math.Clamp(wholeNumbers ? MathF.Round(value) : value, Math.Min(minValue, maxValue), Math.Max(minValue, maxValue));
    }

    public override void OnPointerDown(PointerEvent e)
    {
        base.OnPointerDown(e);
        Follow(e);
    }

    public void OnBeginDrag(PointerEvent e) { }

    public void OnDrag(PointerEvent e) => Follow(e);

    protected internal override void LateUpdate()
    {
        var part = normalizedValue;
        if (fillRect != null)
            Fill(fillRect, part);
        if (handleRect != null)
            handleRect.SetAnchors(0, part);
    }

    private static void Fill(RectTransform fill, float part)
    {
        fill.sceneObject.SetActive(part > 0);
        var room = fill.parent is RectTransform parent ? parent.rect.width : 0;
        fill.anchorMin = new Vector2(0, fill.anchorMin.y);
        fill.anchorMax = new Vector2(0, fill.anchorMax.y);
        fill.pivot = new Vector2(0, fill.pivot.y);
        fill.anchoredPosition = new Vector2(0, fill.anchoredPosition.y);
        fill.sizeDelta = new Vector2(Math.Max(part * room, fill.rect.height), fill.sizeDelta.y);
    }

    private void Follow(PointerEvent e)
    {
        if (!IsInteractable())
            return;
        var track = handleRect != null && handleRect.parent is RectTransform parent ? parent : (RectTransform)transform;
        normalizedValue = Math.Clamp((e.In(track).x - track.rect.x) / track.rect.width, 0, 1);
    }

    private void ChangeLimit(ref float limit, float value)
    {
        limit = value;
        SetValueWithoutNotify(m_value);
    }
}
