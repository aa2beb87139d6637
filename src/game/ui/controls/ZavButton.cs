using System.Collections;

[assembly: TemplateElement("HoldButton", typeof(Holm.Game.ZavButton))]

namespace Holm.Game;

/// <summary>A button that also knows how long it is held: it tells of a long press, or clicks again and again.</summary>
public sealed class ZavButton : UIButton
{
    private const float LeastInterval = 0.01f;

    private Routine? m_hold;
    private bool m_longPressTriggered;

    /// <summary>Seconds that a press must last to become a long one; 0 for none.</summary>
    public float durationThreshold { get; set; }

    /// <summary>Clicks again while it is held, after the first delay and then at the interval, in seconds.</summary>
    public bool m_enableCombo { get; set; }
    public float startPoint { get; set; } = 0.5f;
    public float m_interval { get; set; } = 0.1f;

    public Signal onLongPressStart { get; } = new();
    public Signal onLongPress { get; } = new();

    /// <summary>The button was let go, whether or not the press had become a long one.</summary>
    public Signal onLongPressCancel { get; } = new();

    /// <summary>Ends the clicks of this press.</summary>
    public void BreakClick() => m_hold?.Stop();

    public override void OnPointerDown(PointerEvent e)
    {
        base.OnPointerDown(e);
        if (!IsInteractable())
            return;
        m_longPressTriggered = false;
        if (durationThreshold > 0)
            onLongPressStart.Invoke();
        m_hold = durationThreshold > 0 || m_enableCombo ? StartRoutine(Hold()) : null;
    }

    public override void OnPointerUp(PointerEvent e)
    {
        base.OnPointerUp(e);
        BreakClick();
        if (durationThreshold > 0)
            onLongPressCancel.Invoke();
    }

    public override void OnPointerClick(PointerEvent e)
    {
        if (!m_longPressTriggered)
            base.OnPointerClick(e);
    }

    private IEnumerator Hold()
    {
        yield return new WaitForRealSeconds(durationThreshold > 0 ? durationThreshold : startPoint);
        m_longPressTriggered = true;
        if (durationThreshold > 0)
            onLongPress.Invoke();
        while (m_enableCombo)
        {
            onClick.Invoke();
            yield return new WaitForRealSeconds(Math.Max(m_interval, LeastInterval));
        }
    }
}
