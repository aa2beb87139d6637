/*
 * Starts a server process, lets a Crowd of clients enter and play against it, and checks three
 * figures against fixed bars: entry time, median wait and growth of memory. The clients play on
 * threads of their own while Run sleeps between its two readings.
 */
namespace Holm.Bench;

/// <summary>As many players as a server is meant for: how fast they get in, how long they wait, and whether the server grows. A missed bar fails the run.</summary>
internal static class CrowdBench
{
    private const int Handles = 2000,
        Players = 200,
        Pause = 250,
        Seconds = 120,
        SecondsToSettle = 30;
    private const double MostSecondsToEnter = 10,
        LongestMedian = 10,
        MostGrowth = 1.1;

    public static void Run()
    {
        using var server = new ServerProcess(Handles, $"--newcomers {Players}");
        // Declared after the server and therefore disposed before it, so the clients' threads end
        // while the server still runs.
        using var crowd = new Crowd(server.Address, Players, Pause);
        Report(crowd.EntrySeconds < MostSecondsToEnter, $"{Players} new players came in one after the other in {crowd.EntrySeconds:0.0} s");

        Thread.Sleep(SecondsToSettle * 1000);
        var (settled, worked) = (server.MemoryMegabytes, server.ProcessorSeconds);
        Thread.Sleep((Seconds - SecondsToSettle) * 1000);
        // Nothing took the waits before, so they cover the settling time too, which is why they
        // are divided by all 120 seconds. The processor share below covers only the last 90.
        var (grown, waits) = (server.MemoryMegabytes, crowd.TakeWaits());
        var share = (server.ProcessorSeconds - worked) / (Seconds - SecondsToSettle);
        var median = waits[waits.Count / 2];
        Report(
            median < LongestMedian,
            $"{waits.Count / Seconds} requests a second: {median:0.0} ms at the median, {waits[waits.Count * 99 / 100]:0} ms at the 99th percentile, {waits[^1]:0} ms at worst"
        );
        Report(
            grown < settled * MostGrowth,
            $"{settled:0} MB after {SecondsToSettle} s, {grown:0} MB after {Seconds} s; {server.FolderMegabytes:0} MB on the disk; {share:P0} of a processor"
        );
    }

    private static void Report(bool isGood, string figures)
    {
        Console.WriteLine($"{(isGood ? "ok    " : "FAILED")} {figures}");
        // Only the exit code is set, so the remaining figures are still printed.
        if (!isGood)
            Environment.ExitCode = 1;
    }
}
