namespace Holm.Game;

/// <summary>Lets a scroll view come to rest with one of its children in the middle: the next one after a drag, or the nearest. The window calls Update in each frame.</summary>
public sealed class UICenterOnChild
{
    private const float Elasticity = 0.1f,
        RestSpeed = 1;

    private ScrollRect m_scrollRect = null!;
    private float m_xCheckThreshold,
        m_startX;
    private Vector2 m_velocity;
    private bool m_isMoving;

    /// <summary>Another child was chosen.</summary>
    public Action<int>? m_callback { get; set; }

    /// <summary>The view stands still.</summary>
    public Action<int>? m_onEndMovingCallback { get; set; }
    public int TargetIdx { get; private set; }

    private RectTransform Content => m_scrollRect.content!;

    /// <summary>A drag longer than the threshold goes on to the neighbour; with 0 the nearest child is taken.</summary>
    public void Init(ScrollRect scroll, float checkTheshold)
    {
        (m_scrollRect, m_xCheckThreshold) = (scroll, checkTheshold);
        (scroll.movementType, scroll.inertia) = (MovementType.Unrestricted, false);
        var trigger = DEngineUtil.AddBehaviour<EventTrigger>(scroll);
        trigger[TriggerType.BeginDrag].AddListener(_ => m_startX = Content.anchoredPosition.x);
        trigger[TriggerType.Drag].AddListener(_ => m_isMoving = false);
        trigger[TriggerType.EndDrag].AddListener(_ => OnEndDrag());
    }

    public void CenterOnChild(int childIndex, bool isImmediately = false)
    {
        if (childIndex < 0 || childIndex >= Content.childCount)
            return;
        LayoutRebuilder.ForceRebuildLayoutImmediate(Content);
        if (isImmediately)
            Content.anchoredPosition -= FromCenter(childIndex);
        m_isMoving = !isImmediately;
        if (childIndex == TargetIdx)
            return;
        TargetIdx = childIndex;
        m_callback?.Invoke(childIndex);
    }

    public void Update()
    {
        if (!m_isMoving)
            return;
        if (TargetIdx < Content.childCount)
        {
            var at = Content.anchoredPosition;
            Content.anchoredPosition = ScrollMath.SmoothDamp(
                at,
                at - FromCenter(TargetIdx),
                ref m_velocity,
                Elasticity,
                GameTime.deltaTime
            );
            if (m_velocity.magnitude >= RestSpeed)
                return;
        }
        m_isMoving = false;
        m_onEndMovingCallback?.Invoke(TargetIdx);
    }

    private void OnEndDrag()
    {
        var moved = Content.anchoredPosition.x - m_startX;
        var step = MathF.Abs(moved) > m_xCheckThreshold ? -Math.Sign(moved) : 0;
        CenterOnChild(m_xCheckThreshold == 0 ? FindClosest() : Math.Clamp(TargetIdx + step, 0, Math.Max(Content.childCount - 1, 0)));
    }

    private int FindClosest()
    {
        var (closest, least) = (0, float.PositiveInfinity);
        for (var i = 0; i < Content.childCount; i++)
            if (FromCenter(i).magnitude is var distance && distance < least)
                (closest, least) = (i, distance);
        return closest;
    }

    private Vector2 FromCenter(int child) => ScrollMath.FromCenter(m_scrollRect, (RectTransform)Content.GetChild(child));
}
