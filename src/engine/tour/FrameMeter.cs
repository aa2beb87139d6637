using System.Diagnostics;

namespace Holm.Engine;

/// <summary>What the last frame of a tour has cost the game: all but the tour's own steps, the wait for the server and the graphics driver.</summary>
public sealed class FrameMeter
{
    private long m_begun,
        m_allocated;

    public double milliseconds { get; private set; }
    public long bytes { get; private set; }

    internal void Begin() => (m_begun, m_allocated) = (Stopwatch.GetTimestamp(), GC.GetAllocatedBytesForCurrentThread());

    internal void End()
    {
        // The tour's window draws nothing, so meshes and draw calls are made here.
        Graphics.DrawCameras(null);
        (milliseconds, bytes) = (Stopwatch.GetElapsedTime(m_begun).TotalMilliseconds, GC.GetAllocatedBytesForCurrentThread() - m_allocated);
    }
}
