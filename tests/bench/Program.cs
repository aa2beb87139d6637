/*
 * Chooses a benchmark, the empty window or a battle run from the command line, and makes its
 * result the exit code.
 */
using Holm.Bench;

// One benchmark per file; its figures are ratios within one run, since the machine is seldom idle.
var benchmarks = new Dictionary<string, Action>
{
    ["app"] = AppBench.Run,
    ["events"] = EventBench.Run,
    ["battle"] = BattleBench.Run,
    ["draw"] = DrawBench.Run,
    ["stage"] = StageBench.Run,
    ["canvas"] = CanvasBench.Run,
    ["windows"] = WindowBench.Run,
    ["proto"] = ProtoBench.Run,
    ["config"] = ConfigBench.Run,
    ["net"] = NetBench.Run,
    ["server"] = ServerBench.Run,
    ["start"] = StartBench.Run,
    ["siege"] = SiegeBench.Run,
    ["crowd"] = CrowdBench.Run,
};

if (args is [StartBench.EmptyWindow, var folder])
    return StartBench.ShowEmptyWindow(folder);
// The slice takes whatever follows "run", even nothing, and leaves its meaning to BattleRun.
if (args is ["run", .. var level])
    return BattleRun.Run(level);
if (args.Length == 1 && benchmarks.TryGetValue(args[0], out var run))
{
    run();
    // A benchmark returns nothing itself; it can report failure by setting Environment.ExitCode.
    return Environment.ExitCode;
}
Console.Error.WriteLine($"usage: dotnet run --project tests/bench -- {string.Join('|', benchmarks.Keys)}|run [LEVEL [SEED [RECORD]]]");
return 1;
