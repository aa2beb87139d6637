using System.Diagnostics;

namespace Holm.Game;

/// <summary>A stopwatch for timing logs, in seconds with three decimals.</summary>
public class GameTickWatcher
{
    private long m_startTick = Stopwatch.GetTimestamp();

    public void Refresh() => m_startTick = Stopwatch.GetTimestamp();

    public float ElapseTime() => (long)Stopwatch.GetElapsedTime(m_startTick).TotalMilliseconds / 1000f;
}
