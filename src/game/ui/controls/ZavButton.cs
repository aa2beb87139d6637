using System.Collections;

[assembly: TemplateElement("HoldButton", typeof(Holm.Game.ZavButton))]

namespace Holm.Game;

/// <summary>A button that also knows how long it is held: it tells of a long press, or clicks again and again.</summary>
public sealed class ZavButton : UIButton, IPointerExitHandler
{
    private const float LeastInterval = 0.01f;

    private Routine? m_longPress,
        m_combo;

    // A press that has done something already isn't a click as well.
    private bool m_isSpent;

    /// <summary>Seconds that a press must last to become a long one; 0 for none.</summary>
    public float durationThreshold { get; set; }

    /// <summary>Clicks again while it is held, after the first delay and then at the interval, in seconds.</summary>
    public bool m_enableCombo { get; set; }
    public float startPoint { get; set; } = 0.5f;
    public float m_interval { get; set; } = 0.1f;

    public Signal onLongPressStart { get; } = new();
    public Signal onLongPress { get; } = new();

    /// <summary>The button was let go or left, whether or not the press had become a long one.</summary>
    public Signal onLongPressCancel { get; } = new();

    /// <summary>Ends the clicks of this press.</summary>
    public void BreakClick() => m_combo?.Stop();

    public override void OnPointerDown(PointerEvent e)
    {
        base.OnPointerDown(e);
        if (!IsInteractable())
            return;
        m_isSpent = false;
        m_longPress = durationThreshold > 0 ? StartRoutine(AwaitLongPress()) : null;
        m_combo = m_enableCombo ? StartRoutine(Repeat()) : null;
        if (durationThreshold > 0)
            onLongPressStart.Invoke();
    }

    public override void OnPointerUp(PointerEvent e)
    {
        base.OnPointerUp(e);
        BreakClick();
        CancelLongPress();
    }

    /// <summary>Ends a long press; repeated clicks go on until it is let go.</summary>
    public void OnPointerExit(PointerEvent e)
    {
        if (isPressed)
            CancelLongPress();
    }

    public override void OnPointerClick(PointerEvent e)
    {
        if (!m_isSpent)
            base.OnPointerClick(e);
    }

    private void CancelLongPress()
    {
        m_longPress?.Stop();
        if (durationThreshold > 0)
            onLongPressCancel.Invoke();
    }

    private IEnumerator AwaitLongPress()
    {
        yield return new WaitForRealSeconds(durationThreshold);
        m_isSpent = true;
        onLongPress.Invoke();
    }

    private IEnumerator Repeat()
    {
        yield return new WaitForRealSeconds(startPoint);
        while (IsInteractable())
        {
            m_isSpent = true;
            onClick.Invoke();
            yield return new WaitForRealSeconds(Math.Max(m_interval, LeastInterval));
        }
    }
}
