namespace Holm.Game;

using Holm.Battle;

/// <summary>
/// Writes down the hash of every frame of a battle for two, and the result of each that was played to its end, so that a journey can hold its two
/// programs against each other.
/// </summary>
internal static class RelayHashes
{
    private const string FileName = "relay-hashes.txt";

    private static StreamWriter? s_file;
    private static int s_seed;

    public static void Begin()
    {
        BattleCoreSys.RelayStageBegun = Follow;
        if (s_file == null)
            Net.On<CSNotifyFinChapter>(NoteResult);
        s_file ??= new StreamWriter(Open(UserData.folder, FileMode.Append, FileAccess.Write)) { AutoFlush = true };
    }

    /// <summary>A stage is known by its seed.</summary>
    private static void Follow(BattleStep step, int seed)
    {
        s_seed = seed;
        var log = new BattleHashLog();
        step.SetLateStepAction(frame =>
        {
            log.AddFrame(step.Context);
            s_file!.WriteLine($"{seed}/{frame} {log.Hash}");
        });
    }

    // Whoever has given up hears of his own defeat.
    private static void NoteResult(CSNotifyFinChapter result)
    {
        if (BattleCoreSys.Instance is { IsInRelayBattle: true } battle && battle.IsCurrBattleFinish())
            s_file!.WriteLine($"{s_seed}/end {(result.IsFinChapter == 1 ? "won" : "lost")}");
    }

    /// <summary>Null when both have run at least so many of the same frames, and all of those alike.</summary>
    public static string? WhyApart(int leastFrames)
    {
        var seconds = Read(Path.Combine(UserData.folder, "second")).ToLookup(static line => line.Frame, static line => line.Hash);
        var shared = Read(UserData.folder).Where(line => seconds.Contains(line.Frame)).ToList();
        foreach (var (frame, hash) in shared)
            if (seconds[frame].Any(other => other != hash))
                return $"they part in seed/frame {frame}";
        return shared.Count < leastFrames ? $"they have only {shared.Count} frames in common" : null;
    }

    private static IEnumerable<(string Frame, string Hash)> Read(string folder)
    {
        using var reader = new StreamReader(Open(folder, FileMode.OpenOrCreate, FileAccess.Read));
        while (reader.ReadLine()?.Split(' ') is [var frame, var hash])
            yield return (frame, hash);
    }

    private static FileStream Open(string folder, FileMode mode, FileAccess access) =>
        new(Path.Combine(folder, FileName), mode, access, FileShare.ReadWrite);
}
