namespace Holm.Game;

/// <summary>Calls back at an interval, as long as its owner polls it; once a poll at most.</summary>
public sealed class BTimerTick(float interval, BTimerTick.OnTick tickHandle)
{
    public delegate void OnTick();

    private OnTick m_handle = tickHandle;
    private float m_lastTime;
    private float m_interval = interval;
    private bool m_resetInterval = true;

    /// <summary>Immediate: due at the next poll. Without resetInterval the ticks keep their phase when a poll comes late.</summary>
    public void Init(float interval, bool immeditate, bool resetInterval, OnTick tickHandle)
    {
        m_interval = interval;
        m_resetInterval = resetInterval;
        m_handle = tickHandle;
        if (!immeditate)
            m_lastTime = Time.time;
    }

    public void OnUpdate()
    {
        var now = Time.time;
        if (now <= m_lastTime + m_interval)
            return;
        m_lastTime = m_resetInterval || m_lastTime == 0 ? now : m_lastTime + m_interval;
        m_handle();
    }
}
