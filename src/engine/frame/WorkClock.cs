using System.Runtime.InteropServices;

namespace Holm.Engine;

/// <summary>
/// Tells what the current thread has worked. What a busy machine takes from it doesn't count, even where the meter can't see it: while the whole game is
/// held back, say. Elsewhere than on Linux this is the meter's clock.
/// </summary>
internal static class WorkClock
{
    private const int OfThread = 3;

    private static double s_awaited;

    [StructLayout(LayoutKind.Sequential)]
    private readonly record struct Moment(long seconds, long nanoseconds);

    /// <summary>In milliseconds.</summary>
    public static double now =>
        OperatingSystem.IsLinux() && clock_gettime(OfThread, out var time) == 0 ? Read(time) + s_awaited : FrameMeter.now;

    /// <summary>Work that another thread does while this one can't go on counts as its own.</summary>
    public static T Await<T>(Task<T> work)
    {
        var (begun, worked) = (FrameMeter.now, now);
        var result = work.GetAwaiter().GetResult();
        s_awaited += Math.Max(0, FrameMeter.now - begun - (now - worked));
        return result;
    }

    private static double Read(Moment time) => time.seconds * 1e3 + time.nanoseconds / 1e6;

    [DllImport("libc")]
    private static extern int clock_gettime(int clock, out Moment time);
}
