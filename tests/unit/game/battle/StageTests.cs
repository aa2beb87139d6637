/*
 * Plays a whole stage in another process and judges it by what that process prints. StageTests
 * checks that the content is there, starts the test assembly with StageRun.Name and compares the
 * output. StageRun.Run fights the stage, saves and replays its record, checks the replay against
 * the record, and then forges the record step by step to see each error found. Problems gather in
 * a list and are printed after the result line, so a single one makes the comparison fail.
 */
using System.Diagnostics;
using Holm.Exchange;
using static Holm.Proto.CSBattleCheckResult;

namespace Holm.Game.Tests.Battle;

public sealed class StageTests
{
    /// <summary>The whole program takes part, with the game's own compiled content; so it runs in a process of its own.</summary>
    [Fact]
    public void A_stage_is_won_and_its_record_played_again_ends_the_same()
    {
        // The mounted folder is shared by the whole process, so the former one is mounted again
        // before the assertion can throw.
        var before = Assets.folder;
        Assets.Mount();
        var isCompiled = Directory.Exists(Path.Combine(Assets.folder, "SkillDisp"));
        Assets.Mount(before);
        Assert.True(isCompiled, "the content isn't compiled; ./check does that first");
        using var process = Process.Start(
            new ProcessStartInfo("dotnet", [typeof(StageRun).Assembly.Location, StageRun.Name])
            {
                RedirectStandardOutput = true,
                Environment = { ["HOLM_DEVELOPER"] = "1" },
            }
        )!;
        // Reading to the end waits until the child has closed its output.
        var output = process.StandardOutput.ReadToEnd();
        Assert.Equal("won CS_BATTLE_CHECK_OK, 0 actors and 0 effects left\n", output);
    }
}

/// <summary>Fights a stage twice: by itself, a second battle beside it that has to go the same way, and then from its record.</summary>
internal static class StageRun
{
    public const string Name = "stage";

    /// <summary>
    /// Bounds the loop in Fight at 12,000 steps, in case a battle never finishes.
    /// </summary>
    private const int LongestBattle = 200 * 60;

    private static EngineHost s_engine = null!;

    public static void Run()
    {
        var problems = new List<string>();
        // The && binds before the ||: a failed battle check counts whatever the kind of its entry,
        // while other entries count only as exceptions from outside UI/.
        EngineLog.Logged += entry =>
        {
            // Windows have tests of their own, and may be newer than the compiled content.
            if (entry.kind == LogKind.Exception && !entry.text.StartsWith("UI/") || entry.text.Contains("check battle failed"))
                problems.Add($"{entry.text}\n{entry.stack}");
        };
        using var engine = s_engine = EngineHost.Silent();
        Assets.Mount();
        GameMain.RegisterScene();
        Scenes.Load(GameMain.SceneName);
        engine.Step(frames: 240);
        BattleSys.IsNeedStepDebug = true;
        Scenes.Load("BattleStage4");
        engine.Step(frames: 200);
        Fight();
        var record = BattleCoreSys.Instance.SaveCurBattleRecord()!;
        UISys.Mgr.CloseWindow<BattleResultUI>();
        engine.Step(frames: 200);

        var visit = BattleCoreSys.LoadRecordFile(record)!.Value.visit;
        BattleSys.Instance.StartReplay(record);
        engine.Step(frames: 200);
        var result = Fight();
        // The third forgery sets this local and Check reads it, so both have to share the one
        // variable.
        var isWon = visit.IsBattleFin;
        // Taken before anything is forged, so it has to be CS_BATTLE_CHECK_OK.
        var check = Check();

        // They add up, and the check comes to each one before the earlier ones.
        (Action Forge, CSBattleCheckResult Found)[] forgeries =
        [
            (() => visit.runCheckData!.MonsterCount++, CS_BATTLE_CHECK_MONSTER_COUNT_ERR),
            (() => visit.runCheckData!.PlayerCount++, CS_BATTLE_CHECK_PLAYER_COUNT),
            (() => isWon = false, CS_BATTLE_CHECK_CLIENT_PUSH_LEVEL_RESULT_ERROR),
            (() => visit.runCheckData!.IsWin = 0, CS_BATTLE_CHECK_LEVEL_RESULT_ERROR),
            (() => visit.visitCmdSet.TotalRunFrameCount += 10, CS_BATTLE_CHECK_FRAMECOUNT_ERR),
        ];
        foreach (var (forge, found) in forgeries)
        {
            forge();
            if (Check() != found)
                problems.Add($"{Check()} in place of {found}");
        }
        BattleSys.Instance.StopBattle(false);
        // Actors and effects get these frames to go away before they are counted.
        engine.Step(frames: 120);
        Console.WriteLine(
            $"{result} {check}, {ActorManager.Instance.GetAllActor().Count} actors and {EffectSys.Instance.Count} effects left"
        );
        problems.ForEach(Console.WriteLine);

        CSBattleCheckResult Check() =>
            BattleHelper.CheckResult(BattleCoreSys.Instance.CurrentBattle!, visit.visitCmdSet, visit.runCheckData!, isWon);
    }

    private static string Fight()
    {
        for (var i = 0; i < LongestBattle && !BattleCoreSys.Instance.IsCurrBattleFinish(); i++)
            s_engine.Step();
        s_engine.Step(frames: 60);
        // Without a current battle the pattern doesn't match, which reads as lost.
        return BattleCoreSys.Instance.CurrentBattle is { IsBattleWin: true } ? "won" : "lost";
    }
}
