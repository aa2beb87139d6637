namespace Holm.Game;

/// <summary>Tells long presses and double clicks on its node from clicks. A double click is reported when its time is up, not at its second click.</summary>
public sealed partial class ButtonExtension : UIWindowWidget
{
    public float m_pressDurationTime = 1,
        m_doubleClickIntervalTime = 1;

    /// <summary>A long press is reported once, not in each of its frames.</summary>
    public bool m_responseOnceByPress;
    public Action? m_onDoubleClick,
        m_onPress,
        m_onClick;

    private bool m_isDown,
        m_isPress;
    private float m_downTime,
        m_clickIntervalTime;
    private int m_clickTimes;

    protected override void OnCreate()
    {
        var trigger = DEngineUtil.AddBehaviour<EventTrigger>(m_go);
        foreach (var type in Enum.GetValues<TriggerType>())
            trigger[type].RemoveAllListeners();
        trigger[TriggerType.Down].AddListener(OnPointerDown);
        trigger[TriggerType.Up].AddListener(OnPointerUp);
        trigger[TriggerType.Exit].AddListener(OnPointerExit);
        trigger[TriggerType.Click].AddListener(OnPointerClick);
    }

    protected override void OnDestroy()
    {
        m_onDoubleClick = null;
        m_onPress = null;
        m_onClick = null;
    }

    protected override void OnUpdate()
    {
        if (m_isDown && !(m_responseOnceByPress && m_isPress))
        {
            m_downTime += Time.deltaTime;
            if (m_downTime > m_pressDurationTime)
            {
                m_isPress = true;
                m_onPress?.Invoke();
            }
        }

        if (m_clickTimes == 0)
            return;
        m_clickIntervalTime += Time.unscaledDeltaTime;
        if (m_clickIntervalTime < m_doubleClickIntervalTime)
            return;
        var report = m_clickTimes >= 2 ? m_onDoubleClick : m_onClick;
        (m_clickIntervalTime, m_clickTimes) = (0, 0);
        report?.Invoke();
    }

    private void OnPointerDown(PointerEvent e) => (m_isDown, m_downTime) = (true, 0);

    private void OnPointerUp(PointerEvent e) => m_isDown = false;

    private void OnPointerExit(PointerEvent e) => m_isDown = m_isPress = false;

    private void OnPointerClick(PointerEvent e)
    {
        // The end of a long press is no click.
        if (m_isPress)
        {
            m_isPress = false;
            return;
        }
        UIButton.PlayClick();
        m_onClick?.Invoke();
        m_clickTimes++;
    }
}
