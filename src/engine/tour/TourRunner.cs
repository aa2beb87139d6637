using System.Collections.Concurrent;
using System.Diagnostics;

namespace Holm.Engine;

/// <summary>Plays tours side by side, each in a program and a data folder of its own.</summary>
public static class TourRunner
{
    private const string Tours = "tests/play",
        Shots = "out/shots";

    // Begins the remark of a tour that tests the tours themselves: the rest of it is what has to be reported.
    private const string MustFail = "# Fails at line ";

    // The displays on which nobody plays now; null is that of the runner itself.
    private static readonly ConcurrentBag<string?> s_screens =
    [
        .. (Environment.GetEnvironmentVariable("HOLM_SCREENS") ?? "").Split(' ', StringSplitOptions.RemoveEmptyEntries).DefaultIfEmpty(),
    ];

    // Only for a program that hangs: steps count game time.
    private static readonly TimeSpan s_longest = TimeSpan.FromMinutes(15),
        s_lastWords = TimeSpan.FromSeconds(5);

    /// <summary>Plays these files, and all in these folders. Tells the exit code. HOLM_JOBS says how many play at once.</summary>
    public static int Run(string[] paths)
    {
        var tours = paths.SelectMany(Find).Select(static path => Path.GetRelativePath(".", path)).Distinct().ToList();
        var jobs = int.TryParse(Environment.GetEnvironmentVariable("HOLM_JOBS"), out var wanted) ? wanted : Environment.ProcessorCount;
        var measured = tours.FindAll(static tour => Has(tour, "measure"));
        var watched = tours.Except(measured).Where(static tour => Has(tour, "real-time")).ToList();
        var failed = Play(tours.Except(measured).Except(watched), jobs);
        // Those go by the clock on the wall, and each needs a keyboard for itself.
        failed += Play(watched, s_screens.Count);
        // Those get the whole machine.
        failed += Play(measured, 1);

        var folders = tours.Select(ShotsOf).Order().GroupBy(static shots => Path.GetDirectoryName(shots)!);
        foreach (var sheets in folders.AsParallel().Select(static folder => ContactSheet.Make(folder.Key, [.. folder])))
            if (sheets.Count > 0)
                Console.WriteLine($"pictures: {string.Join(' ', sheets)}");
        Console.WriteLine($"journeys: {tours.Count - failed} passed, {failed} failed");
        return failed == 0 ? 0 : 1;
    }

    /// <summary>Plays so many at once, the longest first. Tells how many have failed.</summary>
    private static int Play(IEnumerable<string> tours, int jobs)
    {
        var failed = 0;
        Parallel.ForEach(
            Partitioner.Create(tours.OrderByDescending(Weigh), EnumerablePartitionerOptions.NoBuffering),
            new ParallelOptions { MaxDegreeOfParallelism = Math.Max(jobs, 1) },
            tour =>
            {
                if (!Play(tour))
                    Interlocked.Increment(ref failed);
            }
        );
        return failed;
    }

    private static string[] Find(string path) =>
        Directory.Exists(path) ? Directory.GetFiles(path, "*.tour", SearchOption.AllDirectories) : [path];

    // The long ones begin first, so that none is left to play alone at the end.
    private static int Weigh(string tour) =>
        Read(tour)
            .Sum(static line =>
                line.step is "month" or "monkey" ? 300
                : line.step is "battle" or "restart" ? 30
                : line.step == "shot" ? 3
                : 1
            );

    private static List<TourLine> Read(string tour) => File.Exists(tour) ? TourScript.Read(File.ReadAllText(tour)) : [];

    private static bool Has(string tour, string step) => Read(tour).Exists(line => line.step == step);

    private static string ShotsOf(string tour)
    {
        var name = Path.GetRelativePath(Tours, tour);
        return Path.Combine(
            Shots,
            Path.ChangeExtension(name.StartsWith("..", StringComparison.Ordinal) ? Path.GetFileName(tour) : name, null)
        );
    }

    private static bool Play(string tour)
    {
        var shots = ShotsOf(tour);
        if (Directory.Exists(shots))
            Array.ForEach(Directory.GetFiles(shots), File.Delete);
        var data = Directory.CreateTempSubdirectory("holm-").FullName;
        var said = new ConcurrentQueue<string>();
        var watch = Stopwatch.StartNew();

        int code;
        var screen = Has(tour, "real-time") && s_screens.TryTake(out var free) ? free : null;
        var dots = Read(tour).Find(static line => line is { step: "real-time", words: [_] })?.words[0];
        if (dots is not null)
            SetDots(dots, screen);
        do code = Start(tour, shots, data, screen, said);
        while (code == Tour.GoesOn);
        if (dots is not null)
            SetDots(null, screen);
        if (Has(tour, "real-time"))
            s_screens.Add(screen);
        if (
            File.Exists(tour)
            && File.ReadLines(tour).FirstOrDefault(static line => line.StartsWith(MustFail, StringComparison.Ordinal)) is { } mark
        )
        {
            code = code == 1 && said.Any(line => TourScript.Reads(line, $"{tour}:{mark[MustFail.Length..]}")) ? 0 : 1;
            said.Enqueue($"it should have failed with {mark[MustFail.Length..]}");
        }

        if (code != 0 && Path.Combine(data, LogFile.Name) is var log && File.Exists(log))
            File.Copy(log, Path.Combine(Directory.CreateDirectory(shots).FullName, "failed.log"), true);
        Directory.Delete(data, true);
        var verdict = $"{(code == 0 ? "ok" : "FAILED")} {tour} ({watch.Elapsed.TotalSeconds:0.0} s)";
        Console.WriteLine(code == 0 ? verdict : string.Join("\n  ", [verdict, .. said.Take(60), $"see {shots}/"]));
        return code == 0;
    }

    /// <summary>What programs find out about the screen's dots per inch; null for nothing, as a virtual screen has it.</summary>
    private static void SetDots(string? dots, string? screen)
    {
        const string Settings = "RESOURCE_MANAGER";
        string[] change = dots is null ? ["-remove", Settings] : ["-format", Settings, "8s", "-set", Settings, $"Xft.dpi: {dots}"];
        string[] where = screen is null ? [] : ["-display", screen];
        using var tool = Process.Start("xprop", [.. where, "-root", .. change]);
        tool.WaitForExit();
    }

    private static int Start(string tour, string shots, string data, string? screen, ConcurrentQueue<string> said)
    {
        var start = Application.Itself("--tour", tour, "--shots", shots);
        start.RedirectStandardOutput = start.RedirectStandardError = true;
        start.Environment["HOLM_DATA"] = data;
        start.Environment["TZ"] = "UTC";
        if (screen is not null)
            start.Environment["DISPLAY"] = screen;
        start.Environment.Remove("HOLM_DEVELOPER");
        // What is measured runs as it does for players.
        if (!Has(tour, "measure"))
        {
            // The other cores have tours of their own.
            start.Environment["LP_NUM_THREADS"] = "0";
            start.Environment["DOTNET_gcConcurrent"] = "0";
            start.Environment["DOTNET_EnableWriteXorExecute"] = "0";
            start.Environment["DOTNET_ThreadPool_UnfairSemaphoreSpinLimit"] = "0";
            // Pictures are drawn in memory here, and large pages halve what that costs.
            start.Environment["GLIBC_TUNABLES"] = "glibc.malloc.hugetlb=1";
        }

        using var program = Process.Start(start)!;
        program.OutputDataReceived += Hear;
        program.ErrorDataReceived += Hear;
        program.BeginOutputReadLine();
        program.BeginErrorReadLine();
        if (!program.WaitForExit(s_longest))
        {
            said.Enqueue("it hangs");
            program.Kill(entireProcessTree: true);
        }
        // For its last words; something that it has started may hold their end open for ever.
        Task.Run(program.WaitForExit).Wait(s_lastWords);
        return program.ExitCode;

        void Hear(object sender, DataReceivedEventArgs line)
        {
            if (line.Data is { } text)
                said.Enqueue(text);
        }
    }
}
