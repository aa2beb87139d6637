/*
 * Runs one battle from the command line and prints its outcome, a hash and its speed. Run
 * registers a driver with either the tests' level or the compiled files, builds the start
 * parameters, and picks the input: recorded commands, or a runtime input that Decide fills before
 * each step. Play then steps until the battle finishes or the frame limit is reached. Exit code 1
 * means that the level is unknown or didn't start.
 */
using System.Diagnostics;
using System.Globalization;
using Holm.Battle;
using Holm.Battle.Tables;
using Holm.Battle.Tests;
using Holm.Core;

namespace Holm.Bench;

/// <summary>
/// Plays a battle without a screen, as fast as it can: <c>run [LEVEL [SEED [RECORD]]]</c>. The level is one of the compiled content;
/// without one, or as level 0, it is the tests' own. The record is a file as battles save it; without one a bot plays.
/// </summary>
internal static class BattleRun
{
    /// <summary>
    /// Both paths are relative, so they depend on the directory the program is started in.
    /// </summary>
    private const string Tables = "out/content/ResBin_fp";
    private const string Timelines = "out/content/SkillDisp";
    private const uint MostFrames = 100_000;

    /// <summary>Those that players meet first.</summary>
    private static readonly uint[] s_weapons = [101, 102, 103, 104, 105, 106];

    public static int Run(string[] args)
    {
        // Only the first two arguments are numbers; the third is a file name. With "7 3" the level
        // is 7 and the seed 3, with "7" the seed is 1, and with nothing the level is 0. Text that
        // is no number throws.
        var numbers = args.Take(2).Select(arg => int.Parse(arg, CultureInfo.InvariantCulture)).ToArray();
        var level = (uint)numbers.ElementAtOrDefault(0);
        var seed = numbers.Length > 1 ? numbers[1] : 1;
        // The driver supplies the tables, so it is registered before NewParam looks up the level.
        BattleCoreMgr.RegDriver(level == 0 ? NewTestLevel() : ReadContent());
        // Level 0 only selects the built-in set; the row that it plays has the id 1.
        var param = NewParam(level == 0 ? 1 : level);
        if (param == null)
        {
            Console.Error.WriteLine($"{Tables} has no level {level}");
            return 1;
        }
        var battle = BattleCoreMgr.CreateBattle(BattleCoreMgr.CreateContext(30, seed))!;
        var record = args.Length > 2 ? ReadRecord(args[2]) : null;
        // Exactly one of the two inputs is in use. The casts further down give null for the other,
        // so BindRelayData is skipped without a record, and Play makes no decisions with one.
        var input = record == null ? (BattleInput)new BattleRuntimeInput() : new BattleSimulateInput();
        (input as BattleSimulateInput)?.BindRelayData(record!);
        var step = new BattleStep();
        if (!battle.StartLevel(param, input, step))
            return 1;
        // A record ends the run after as many frames as it holds, even if the battle isn't
        // finished by then.
        Play(battle, step, input as BattleRuntimeInput, record?.TotalRunFrameCount ?? MostFrames);
        BattleCoreMgr.DestroyBattle(battle);
        return 0;
    }

    private static void Play(Battle.Battle battle, BattleStep step, BattleRuntimeInput? input, uint mostFrames)
    {
        var log = new BattleHashLog();
        var time = TimeSpan.Zero;
        var allocated = 0L;
        while (!battle.HasBattleProcessFinish && step.CurrFrameId < mostFrames)
        {
            // The bot's commands are given before the step, and outside the measured part, as is
            // the hash below.
            if (input != null)
                Decide(battle.Context, input);
            var (start, bytes) = (Stopwatch.GetTimestamp(), GC.GetAllocatedBytesForCurrentThread());
            step.StepNext();
            time += Stopwatch.GetElapsedTime(start);
            allocated += GC.GetAllocatedBytesForCurrentThread() - bytes;
            // The state is added after each step, so the final hash depends on the whole course of
            // the battle and not just on its end. Equal hashes from two runs suggest that they
            // went the same way.
            log.AddFrame(battle.Context);
        }
        var outcome =
            !battle.HasBattleProcessFinish ? "undecided"
            : battle.IsBattleWin ? "won"
            : "lost";
        // "undecided" means that the frame limit stopped the loop.
        Console.WriteLine($"{outcome} after {step.CurrFrameId} frames ({battle.TimeFloat():f1} s), hash {log.Hash:X16}");
        Console.WriteLine(
            $"{time.TotalMilliseconds / step.CurrFrameId:f3} ms and {allocated / step.CurrFrameId} bytes a frame, "
                + $"{battle.TimeFloat() / time.TotalSeconds:f0} times as fast as played"
        );
    }

    /// <summary>Takes the first of the builds that are offered, and gives up when dead.</summary>
    private static void Decide(BattleContext context, BattleRuntimeInput input)
    {
        foreach (var player in context.playerMgr.m_listBattlePlayer)
        {
            // Moves in the bag are tried only in the merge stage, while Choose is called on every
            // frame.
            if (context.logic.GetCurGamePlayStage() == BattleGamePlayStage.MergeBagStage)
                BagBot.Move(player, input);
            BagBot.Choose(player, input);
            if (player.IsDied())
                input.SendRelivePlayerCmd(player, 0);
        }
    }

    /// <summary>
    /// Returns null if the level table has no such row, which Run reports. Otherwise map and stage
    /// come from the row, and a single player with fixed attributes gets the weapons above, each at
    /// level 1.
    /// </summary>
    private static StartLevelParam? NewParam(uint level)
    {
        if (LevelCfgMgr.Instance.GetLevelBaseCfg(level) is not { } row)
            return null;
        var param = new StartLevelParam
        {
            m_levelLogicType = (int)LevelLogicType.NormalLevelType,
            m_levelID = level,
            m_mapID = row.MapID,
            m_startStage = row.Stage,
        };
        var player = new BattlePlayerCreateParam
        {
            roleId = 1,
            hp = 1000,
            m_baseAttrData = new ActorAttrData { MaxHp = 1000, Atk = 10 },
        };
        foreach (var weapon in s_weapons)
            player.PickWeaponData.Add(new BattlePickWeaponData { weaponId = weapon, Lv = 1 });
        param.AddPlayerCreateParam(player);
        return param;
    }

    private static InputCmdDataSet ReadRecord(string file)
    {
        var bytes = File.ReadAllBytes(file);
        var data = new InputFrameSaveData();
        // Check returning true means that unpacking failed, so a damaged or foreign file ends here
        // instead of being played.
        if (FProtoUtil.Check(data.unpack(new PbReadBuf(bytes, bytes.Length), 0, new PbStack())))
            throw new InvalidDataException($"{file} is no record of a battle");
        return InputCmdDataSet.FromSaveData(data);
    }

    private static TestDriver ReadContent()
    {
        var driver = new TestDriver();
        // Without the folder the driver comes back with nothing in it.
        if (!Directory.Exists(Tables))
            return driver;
        // Tables are keyed by file name without its extension.
        foreach (var file in Directory.EnumerateFiles(Tables, "*.bytes"))
            driver.Files.Add(Path.GetFileNameWithoutExtension(file), File.ReadAllBytes(file));
        // Timelines are keyed by number, so "12.bytes" becomes 12, and a file whose name is no
        // number stops the run with an exception.
        foreach (var file in Directory.EnumerateFiles(Timelines, "*.bytes"))
            driver.Timelines.Add(
                int.Parse(Path.GetFileNameWithoutExtension(file), CultureInfo.InvariantCulture),
                SkillDispFile.Read(File.ReadAllBytes(file))
            );
        return driver;
    }

    private static TestDriver NewTestLevel() =>
        new TestDriver()
            .Add(Rows.Level(level => level.NoEnterMergeBag = 0))
            .AddWeapons()
            .Add(Rows.Model(), Rows.Monster(1, MakeFighter), Rows.Wave(200));

    /// <summary>
    /// Changes the row in place: the monster gets the attack task and 20 health, so that the bot's
    /// weapons can kill it.
    /// </summary>
    private static void MakeFighter(MonsterCfg monster)
    {
        (monster.AITaskID, monster.Hp) = (Rows.Attack, 20);
        monster.Skills[0] = 2;
    }
}
