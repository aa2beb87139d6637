/*
 * Decides in each update how many frames of a relay battle run. Normally RelaySmoothTimeFrame
 * paces them; while the client is catching up, received frames run without pacing, up to a limit.
 * BindSource has to come before OnInit, which reads the client's speed. Each frame run is also
 * timed, and RealFps works out the rate from that.
 */
namespace Holm.Battle;

#pragma warning disable HOLM901 // Real time decides when a frame runs, never what happens in it.

/// <summary>Runs a co-op battle: only frames that the server has sent.</summary>
public sealed class BattleRelayStep : BattleStep
{
    /// <summary>
    /// Limits one update, so a long backlog is spread over several engine frames.
    /// </summary>
    private const int MaxRunFrameOnTraceReady = 50;
    private const double FpsPeriod = 0.2;
    private const double Instant = 0.001;

    private readonly RelaySmoothTimeFrame m_smoothFrame = new();
    private RelayFrameDataSet m_relaySource = null!;
    private BattleClient m_client = null!;
    private bool m_traceReady;
    private double m_statPrevFrameTime;
    private double m_statFpsDurTime;
    private int m_statFrameCnt;
    private int m_lastStatFps;

    public int SmoothWindowCount => m_smoothFrame.SmoothWindowCount;

    /// <summary>Frames that have run in a second of real time.</summary>
    public override int RealFps
    {
        // Reading has an effect: after more than 0.2 seconds the count starts anew. 8 frames in
        // 0.25 seconds give 32, which is returned again until new time has been measured.
        get
        {
            if (m_statFpsDurTime <= Instant)
                return m_lastStatFps;
            m_lastStatFps = (int)(m_statFrameCnt / m_statFpsDurTime);
            if (m_statFpsDurTime > FpsPeriod)
                (m_statFpsDurTime, m_statFrameCnt) = (0, 0);
            return m_lastStatFps;
        }
    }

    /// <summary>Before the level starts.</summary>
    public void BindSource(BattleClient client, RelayFrameDataSet source) => (m_client, m_relaySource) = (client, source);

    protected override void OnInit() => RefreshSmoothFrame();

    /// <summary>Takes over the room's speed.</summary>
    public void RefreshSmoothFrame() => m_smoothFrame.BindSource((Context.fps * m_client.SpeedUp).AsInt, m_relaySource);

    public override void UpdateStep()
    {
        var isCatchingUp = m_client.IsTraceReady;
        // Catching up bypassed the smoothing, so its window starts afresh when that ends.
        if (m_traceReady && !isCatchingUp)
            m_smoothFrame.ResetWindow();
        m_traceReady = isCatchingUp;
        var engineFrame = (uint)BattleContext.Driver.GetEngineFrameCount();
        for (var count = 0; isCatchingUp ? CanCatchUp(count) : m_smoothFrame.CanRunNextFrame(m_currFrame + 1, engineFrame, out _); count++)
        {
            StepNext();
            CountFrame();
        }
    }

    private bool CanCatchUp(int count) => count < MaxRunFrameOnTraceReady && m_relaySource.CanRunNextFrame(m_currFrame + 1);

    private void CountFrame()
    {
        var now = BattleContext.Driver.GetEngineRealTime();
        // The first frame has no predecessor to measure from, so it only sets the time.
        if (m_statPrevFrameTime > Instant)
        {
            m_statFrameCnt++;
            m_statFpsDurTime += now - m_statPrevFrameTime;
        }
        m_statPrevFrameTime = now;
    }
}
