namespace Holm.Battle;

#pragma warning disable HOLM901 // Real time decides when a frame runs, never what happens in it.

/// <summary>
/// Lets frames run evenly although they arrive in bursts. Each engine update runs one frame by the clock, and more only while
/// the queue is as long as a window, which a burst widens at once and calm narrows again.
/// </summary>
public sealed class RelaySmoothTimeFrame
{
    private const int WindowReduceStep = 1;
    private const double LongestDelay = 0.3;

    // Below this the clock has not been started.
    private const double ClockStarted = 1;

    private RelayFrameDataSet m_source = null!;
    private int m_minWindowCount;
    private int m_maxWindowCount;
    private int m_windowReduceMaxSeq = 5;
    private double m_windowReduceDurTime;
    private double m_maxTimePreciseDelta;
    private double m_frameDeltaTime;
    private uint m_engineFrameCount;
    private double m_nextRunFrameTime;

    // What the queue has looked like since the start of the period; no period is open while the minimum is 0.
    private double m_startStatDeltaFrameTime;
    private int m_minFrameCountInQueue;
    private int m_maxFrameCountInQueue;
    private int m_seqDecFrameCount;

    public int SmoothWindowCount { get; private set; }

    /// <summary>Sets the pace, in frames of the battle a second.</summary>
    public void BindSource(int fps, RelayFrameDataSet frameSet)
    {
        m_source = frameSet;
        var svrFps = frameSet.SvrFps.AsInt;
        var count = frameSet.ClientFrameBuffCount;
        m_frameDeltaTime = 1.0 / fps;
        m_maxTimePreciseDelta = 3 * m_frameDeltaTime;
        m_windowReduceDurTime = Math.Max(6 * m_frameDeltaTime, 3.0 / svrFps);
        m_minWindowCount = count;
        m_maxWindowCount = count + (int)(LongestDelay / m_frameDeltaTime);
        m_windowReduceMaxSeq = count / 2 + 2;
        ResetWindow();
        BLogger.Info(
            "Smooth Fps:{0}, TimePrecise:{1}, ReduceDur:{2}, WindowRange:{3}-{4} SvrFps:{5}",
            fps,
            m_maxTimePreciseDelta,
            m_windowReduceDurTime,
            m_minWindowCount,
            m_maxWindowCount,
            svrFps
        );
    }

    public void ResetWindow()
    {
        m_nextRunFrameTime = m_startStatDeltaFrameTime = 0;
        m_engineFrameCount = 0;
        m_minFrameCountInQueue = 0;
        m_maxFrameCountInQueue = 0;
        m_seqDecFrameCount = 0;
        SmoothWindowCount = m_minWindowCount;
    }

    public bool CanRunNextFrame(uint frameId, uint engineFrameCount, out bool reduceWindow)
    {
        reduceWindow = false;
        if (engineFrameCount == m_engineFrameCount)
            return m_source.CanRunNextFrame(frameId) && m_source.FrameCountInQueue >= SmoothWindowCount;

        m_engineFrameCount = engineFrameCount;
        var now = BattleContext.Driver.GetEngineRealTime();
        if (now < m_nextRunFrameTime)
            return false;
        reduceWindow = CheckRefreshWindowCount(now);
        if (!m_source.CanRunNextFrame(frameId))
            return false;

        var isOnTime = m_nextRunFrameTime > ClockStarted && now <= m_nextRunFrameTime + m_maxTimePreciseDelta;
        m_nextRunFrameTime = (isOnTime ? m_nextRunFrameTime : now) + m_frameDeltaTime;
        return true;
    }

    /// <summary>True when the window has become narrower.</summary>
    private bool CheckRefreshWindowCount(double now)
    {
        var queued = m_source.FrameCountInQueue;
        var window = SmoothWindowCount;
        if (queued > window)
        {
            SmoothWindowCount = Math.Min(queued, m_maxWindowCount);
            return false;
        }
        m_maxFrameCountInQueue = Math.Max(m_maxFrameCountInQueue, queued);
        if (m_minFrameCountInQueue < 1)
            (m_startStatDeltaFrameTime, m_minFrameCountInQueue) = (now, queued);
        else
            m_minFrameCountInQueue = Math.Min(m_minFrameCountInQueue, queued);
        if (now <= m_startStatDeltaFrameTime + m_windowReduceDurTime)
            return false;

        var target = Math.Max(m_minWindowCount, Math.Min(window, m_maxFrameCountInQueue) - m_minFrameCountInQueue + 1);
        var reduceWindow = window - WindowReduceStep >= target;
        if (reduceWindow)
            SmoothWindowCount = window - WindowReduceStep;
        if (++m_seqDecFrameCount >= m_windowReduceMaxSeq)
        {
            m_minFrameCountInQueue = 0;
            m_maxFrameCountInQueue = 0;
            m_seqDecFrameCount = 0;
        }
        return reduceWindow;
    }
}
