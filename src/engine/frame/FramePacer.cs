namespace Holm.Engine;

/// <summary>
/// Says when each picture is handed to the display. That changes its picture only at a refresh, so each of ours stays for the same whole
/// number of them: as many as come nearest to the wanted rate. All times are seconds on one clock.
/// </summary>
internal sealed class FramePacer
{
    // Shares for each frame: of what it has taken more or less than its refreshes, and of the way to the driver's time.
    private const double Forgotten = 0.02,
        Leaning = 0.1;

    private double m_refresh = 1 / 60.0,
        m_shown,
        m_owed;

    /// <summary>How long each picture stays.</summary>
    public int refreshes { get; private set; } = 1;

    /// <summary>When the next picture is to be handed over: in the middle between two refreshes, where being a little early or late does no harm.</summary>
    public double due => m_shown + (refreshes - 0.5) * m_refresh;

    /// <summary>The display's refreshes a second, 0 if it has none, and the wanted frames.</summary>
    public void Aim(double refreshRate, int framesWanted)
    {
        framesWanted = Math.Max(framesWanted, 1);
        var rate = refreshRate > 0 ? refreshRate : framesWanted;
        (m_refresh, refreshes) = (1 / rate, Math.Max((int)Math.Round(rate / framesWanted), 1));
    }

    /// <summary>A picture has been handed over. Tells when the next frame begins.</summary>
    public double Pass(double now)
    {
        // Some drivers return when the display takes the picture, and our clock leans towards theirs. With others it goes on by itself.
        var expected = m_shown + refreshes * m_refresh;
        var isRefresh = Math.Abs(now - expected) < m_refresh / 4;
        return m_shown = isRefresh ? expected + (now - expected) * Leaning : Math.Max(now, expected);
    }

    /// <summary>How long a frame counts that has taken so long: the time for which pictures are seen, not that of the loop, which wavers.</summary>
    public double Smooth(double seconds)
    {
        m_owed += seconds;
        var steady = Math.Max(Math.Round(m_owed / m_refresh), 0) * m_refresh;
        m_owed = (m_owed - steady) * (1 - Forgotten);
        return steady;
    }
}
