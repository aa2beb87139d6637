/*
 * Starts an empty window and the game in turn, each as a process of its own, and compares their
 * start times and peak memory. Both tell that they are ready by making the same file in a
 * temporary folder, which Start polls for. Run turns each pair into two ratios, takes the middle
 * of each and sets the exit code to 1 if either is over its limit. ShowEmptyWindow is the other
 * side of the comparison and runs inside the child process, not in the one that measures.
 */
using System.Diagnostics;
using SDL;
using static SDL.SDL3;

namespace Holm.Bench;

/// <summary>
/// From nothing to the login window, and the most memory taken by then, against a program that only opens an empty window of the same size. Needs
/// the built game, and a display: ". tools/steps.sh; on_virtual_screen dotnet run --project tests/bench -- start".
/// </summary>
internal static unsafe class StartBench
{
    /// <summary>
    /// Run passes this word, followed by the folder, to a second copy of this same program.
    /// </summary>
    public const string EmptyWindow = "empty-window";
    private const string Ready = "ready.txt";
    private const int Pairs = 9,
        Width = 750,
        Height = 1334;
    private static readonly TimeSpan s_patience = TimeSpan.FromSeconds(30);
    private const double TimeLimit = 3.3,
        MemoryLimit = 2.5;

    public static void Run()
    {
        // Only a probe: the video system is started and shut down again, so a machine without a
        // display ends here with exit code 1 instead of failing in a child.
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO))
        {
            Console.Error.WriteLine($"The start can't be measured without a display: {SDL_GetError()}");
            Environment.ExitCode = 1;
            return;
        }
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO);
        var folder = Directory.CreateTempSubdirectory("holm-start-").FullName;
        File.WriteAllText($"{folder}/start.tour", "real-time\nwait-for m_btnStart 60\nnodes ready\nwait 5\n");
        // Left to itself the game opens as large as the display allows.
        Directory.CreateDirectory($"{folder}/data");
        File.WriteAllText($"{folder}/data/settings.json", $$"""{ "window place": "0 0 {{Width}} {{Height}}" }""");
        var command = ReadGameCommand();
        // The first word of the command is the program itself, so only the rest goes in front of
        // the tour's options.
        string[] words = [.. command[1..], "--tour", $"{folder}/start.tour", "--shots", folder];
        var pairs = new List<(double Time, double Memory)>();
        // The first of each reads its files from the disk.
        for (var i = -1; i < Pairs; i++)
        {
            var empty = Start(folder, "dotnet", Environment.GetCommandLineArgs()[0], EmptyWindow, folder);
            var game = Start(folder, command[0], words);
            if (i < 0)
                continue;
            // Ratios are taken within a pair, whose two runs follow each other, so a slow spell of
            // the machine tends to touch both. 200 ms against 600 ms gives 3.0.
            pairs.Add((game.Time / empty.Time, game.Memory / empty.Memory));
            Console.WriteLine(
                $"empty window {empty.Time, 5:0} ms {empty.Memory, 4:0} MiB, login window {game.Time, 5:0} ms {game.Memory, 4:0} MiB: "
                    + $"{pairs[^1].Time:0.0} and {pairs[^1].Memory:0.00} times"
            );
        }
        Directory.Delete(folder, true);
        var (time, memory) = (Middle(pairs.Select(static pair => pair.Time)), Middle(pairs.Select(static pair => pair.Memory)));
        Console.WriteLine($"\nin the middle {time:0.0} ({TimeLimit}) and {memory:0.00} times ({MemoryLimit})");
        if (time > TimeLimit || memory > MemoryLimit)
            Environment.ExitCode = 1;
    }

    /// <summary>The program to compare with: a window of the same kind, and a picture in it.</summary>
    public static int ShowEmptyWindow(string folder)
    {
        SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_CORE);
        var window = SDL_CreateWindow("", Width, Height, SDL_WindowFlags.SDL_WINDOW_OPENGL);
        SDL_GL_CreateContext(window);
        ((delegate* unmanaged<int, void>)SDL_GL_GetProcAddress("glClear"))(0x4000);
        SDL_GL_SwapWindow(window);
        // Written only after the first picture was swapped in, so the measured time includes
        // drawing it.
        File.WriteAllText($"{folder}/{Ready}", "");
        // Keeps the process alive while Start reads its memory; Start then kills it without
        // waiting for the end.
        Thread.Sleep(5000);
        return 0;
    }

    private static string[] ReadGameCommand()
    {
        // Bash reads the script and prints its array named game with one word a line, so words may
        // contain spaces. The path is relative: the working directory must be the one that holds
        // tools.
        var start = new ProcessStartInfo("bash", ["-c", ". tools/steps.sh; printf '%s\\n' \"${game[@]}\""])
        {
            RedirectStandardOutput = true,
        };
        using var shell = Process.Start(start)!;
        return shell.StandardOutput.ReadToEnd().Split('\n', StringSplitOptions.RemoveEmptyEntries);
    }

    private static (double Time, double Memory) Start(string folder, string program, params string[] words)
    {
        var ready = $"{folder}/{Ready}";
        // A file left by the run before would end the wait below at once.
        File.Delete(ready);
        var start = new ProcessStartInfo(program, words) { RedirectStandardError = true };
        start.Environment["HOLM_DATA"] = $"{folder}/data";
        var clock = Stopwatch.StartNew();
        using var running = Process.Start(start)!;
        while (!File.Exists(ready))
        {
            if (running.HasExited || clock.Elapsed > s_patience)
            {
                // Has to be settled before Stop kills the process, after which HasExited could no
                // longer tell the two cases apart.
                var how = running.HasExited ? $"ended with {running.ExitCode}" : "is still starting";
                throw new InvalidOperationException($"{program} {string.Join(' ', words)} {how}: {Stop(running)}");
            }
            Thread.Sleep(1);
        }
        var time = clock.Elapsed.TotalMilliseconds;
        // Process keeps the values it has read; Refresh makes it ask the system for the peak
        // again.
        running.Refresh();
        var memory = running.PeakWorkingSet64 / (double)(1 << 20);
        Stop(running);
        return (time, memory);
    }

    /// <summary>Tells what it has said.</summary>
    private static string Stop(Process running)
    {
        // Children go too: one left alive could hold the error stream open, and ReadToEnd would
        // wait for it.
        running.Kill(entireProcessTree: true);
        return running.StandardError.ReadToEnd();
    }

    /// <summary>
    /// Needs as many values as there are pairs: of nine sorted ones, index 4 is the middle.
    /// </summary>
    private static double Middle(IEnumerable<double> values) => values.Order().ElementAt(Pairs / 2);
}
