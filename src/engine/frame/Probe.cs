using System.Globalization;
using System.Runtime;

namespace Holm.Engine;

/// <summary>
/// Tells developers why a frame was long: HOLM_PROBE=FILE writes each one in which the main thread worked more than 8 ms, with its causes.
/// Tours read them too. The graphics driver stands apart, as it is slow only where there is no card.
/// </summary>
public static class Probe
{
    private const double Long = 8,
        Worth = 0.5;

    private static readonly StreamWriter? s_file = Open();
    private static readonly List<(string name, double time, bool isDriver)> s_phases = [];
    private static double s_last;
    private static int s_collected;
    private static long s_compiled;

    public readonly record struct Frame(int number, double milliseconds, string causes);

    /// <summary>What a tour has seen since it began to look: how many frames there were, the longest one, and the long ones with their causes.</summary>
    public sealed class Watch
    {
        public int count { get; internal set; }
        public double longest { get; internal set; }
        public List<Frame> frames { get; } = [];
    }

    /// <summary>Null while no tour looks.</summary>
    public static Watch? watch { get; set; }

    private static bool IsOn => s_file is not null || watch is not null;

    /// <summary>On the main thread's clock; 0 while nobody wants to know.</summary>
    internal static double now => IsOn ? WorkClock.now : 0;

    /// <summary>What has passed since the last count was no work of the game's.</summary>
    internal static void LeaveOut() => s_last = now;

    /// <summary>What has passed since the last count was this.</summary>
    internal static void Count(string phase, bool isDriver = false)
    {
        if (!IsOn)
            return;
        Add(phase, now - s_last, isDriver);
        s_last = now;
    }

    internal static void CountDriver() => Count("driver", isDriver: true);

    /// <summary>Takes a part out of whatever phase it lies in. The next one begins here.</summary>
    internal static void CountWithin(ref double begun, string part, bool isDriver = false)
    {
        if (!IsOn)
            return;
        var time = now - begun;
        Add(part, time, isDriver);
        s_last += time;
        begun = now;
    }

    internal static void EndFrame()
    {
        if (!IsOn)
            return;
        var (collected, compiled) = (GC.CollectionCount(0), JitInfo.GetCompiledMethodCount(currentThread: true));
        var own = s_phases.Sum(static phase => phase.isDriver ? 0 : phase.time);
        if (watch is { } seen)
            (seen.count, seen.longest) = (seen.count + 1, Math.Max(seen.longest, own));
        if (own >= Long)
            Keep(new Frame(Time.frameCount, own, Describe(collected - s_collected, compiled - s_compiled)));
        (s_collected, s_compiled) = (collected, compiled);
        s_phases.Clear();
    }

    private static void Add(string phase, double time, bool isDriver)
    {
        var at = s_phases.FindIndex(known => known.name == phase);
        if (at < 0)
            s_phases.Add((phase, time, isDriver));
        else
            s_phases[at] = (phase, s_phases[at].time + time, isDriver);
    }

    private static void Keep(Frame frame)
    {
        watch?.frames.Add(frame);
        s_file?.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{frame.number}: {frame.milliseconds:0.0} ms: {frame.causes}"));
    }

    /// <summary>The phases, and what may have made them long.</summary>
    private static string Describe(int collections, long methods)
    {
        var causes = s_phases
            .Where(static phase => phase.time >= Worth)
            .OrderByDescending(static phase => phase.time)
            .Select(static phase => string.Create(CultureInfo.InvariantCulture, $"{phase.name} {phase.time:0.0}"))
            .ToList();
        if (collections > 0)
            causes.Add($"{collections} collections");
        if (methods > 0)
            causes.Add($"{methods} methods compiled");
        return string.Join(", ", causes);
    }

    private static StreamWriter? Open() =>
        Environment.GetEnvironmentVariable("HOLM_PROBE") is { Length: > 0 } file ? new StreamWriter(file) { AutoFlush = true } : null;
}
