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

    /// <summary>A child was chosen.</summary>
    public Action<int>? m_callback { get; set; }

    /// <summary>A request or a drag has ended, with the child that it leads to; not a drag that looks for the nearest one.</summary>
    public Action<int>? m_endcallback { get; set; }

    /// <summary>A drag goes on.</summary>
    public Action<int>? m_onDragCallback { get; set; }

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
        trigger[TriggerType.BeginDrag].AddListener(_ => OnStartDrag());
        trigger[TriggerType.Drag].AddListener(_ => OnDrag());
        trigger[TriggerType.EndDrag].AddListener(_ => OnEndDrag());
        trigger[TriggerType.Scroll].AddListener(OnScroll);
    }

    public void CenterOnChild(int childIndex, bool isImmediately = false)
    {
        if (childIndex < 0 || childIndex >= Content.childCount)
            return;
        LayoutRebuilder.ForceRebuildLayoutImmediate(Content);
        if (isImmediately)
            Content.anchoredPosition -= FromCenter(childIndex);
        m_isMoving = !isImmediately;
        Choose(childIndex);
        m_endcallback?.Invoke(childIndex);
    }

    public void SetOnEndMovingCallback(Action<int>? callback) => m_onEndMovingCallback = callback;

    /// <summary>Glides to the child that is nearest to the middle; the first of equals.</summary>
    public void FindClosest()
    {
        if (Content.childCount == 0)
            return;
        m_isMoving = true;
        Choose(Enumerable.Range(0, Content.childCount).MinBy(child => FromCenter(child).sqrMagnitude));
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

    private void OnStartDrag() => m_startX = Content.anchoredPosition.x;

    private void OnDrag()
    {
        m_isMoving = false;
        m_onDragCallback?.Invoke(TargetIdx);
    }

    private void OnEndDrag()
    {
        if (m_xCheckThreshold == 0)
        {
            FindClosest();
            return;
        }
        m_isMoving = true;
        var moved = Content.anchoredPosition.x - m_startX;
        var next = TargetIdx - Math.Sign(moved);
        if (MathF.Abs(moved) > m_xCheckThreshold && next >= 0 && next < Content.childCount)
            Choose(next);
        m_endcallback?.Invoke(TargetIdx);
    }

    private void OnScroll(PointerEvent e)
    {
        if (!m_isMoving)
            CenterOnChild(TargetIdx - Math.Sign(e.scroll + e.scrollSideways));
    }

    private void Choose(int child)
    {
        TargetIdx = child;
        m_callback?.Invoke(child);
    }

    private Vector2 FromCenter(int child) => ScrollMath.FromCenter(m_scrollRect, (RectTransform)Content.GetChild(child));
}
