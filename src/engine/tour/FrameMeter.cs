using System.Buffers.Text;
using System.Diagnostics;
using Microsoft.Win32.SafeHandles;

namespace Holm.Engine;

/// <summary>
/// What the last frame of a tour has cost the game: all but the tour's own steps, its waits for the server and for workers, and the graphics driver.
/// On Linux the time in which other programs had the processor is left out too; waits for the collector, a lock or the disk count.
/// </summary>
public sealed class FrameMeter
{
    private const string Schedule = "/proc/thread-self/schedstat";

    private static readonly SafeFileHandle? s_schedule = File.Exists(Schedule) ? File.OpenHandle(Schedule) : null;

    private double m_begun,
        m_ahead;
    private long m_allocated,
        m_allocatedAhead;

    public double milliseconds { get; private set; }
    public long bytes { get; private set; }

    /// <summary>So many frames pass before the tour's steps go on.</summary>
    public int heldFrames { get; set; }

    /// <summary>Milliseconds on a clock that stands still while the main thread waits for a processor.</summary>
    public static double now
    {
        get
        {
            // Being put aside between the two looks would count twice.
            while (true)
            {
                var (queued, wall) = (ReadQueued(), Stopwatch.GetElapsedTime(0).TotalMilliseconds);
                if (ReadQueued() == queued)
                    return wall - queued / 1e6;
            }
        }
    }

    /// <summary>The time, and what this thread has allocated.</summary>
    public static (double time, long bytes) mark => (now, GC.GetAllocatedBytesForCurrentThread());

    /// <summary>Work of the game's that the tour has set off between two frames; it counts for the next one.</summary>
    public void CountSince((double time, long bytes) begun)
    {
        m_ahead += now - begun.time;
        m_allocatedAhead += GC.GetAllocatedBytesForCurrentThread() - begun.bytes;
    }

    /// <summary>Told once, at the beginning of that frame.</summary>
    internal long TakeAllocatedAhead()
    {
        var allocated = m_allocatedAhead;
        m_allocatedAhead = 0;
        return allocated;
    }

    /// <summary>A wait that only a tour has.</summary>
    internal void LeaveOutSince(double begun) => m_begun += now - begun;

    internal void Begin() => (m_begun, m_allocated) = (now, GC.GetAllocatedBytesForCurrentThread());

    internal void End()
    {
        // The tour's window draws nothing, so meshes and draw calls are made here.
        Graphics.DrawCameras(null);
        milliseconds = now - m_begun + m_ahead;
        bytes = GC.GetAllocatedBytesForCurrentThread() - m_allocated;
        m_ahead = 0;
    }

    private static long ReadQueued()
    {
        if (s_schedule is null)
            return 0;
        Span<byte> line = stackalloc byte[64];
        RandomAccess.Read(s_schedule, line, 0);
        return Utf8Parser.TryParse(line[(line.IndexOf((byte)' ') + 1)..], out long nanoseconds, out _) ? nanoseconds : 0;
    }
}
