/*
 * Plays one fixed battle at other screen rates, with failing visuals, in parallel, twice in a row
 * and from its record, and compares the outcomes. Play gives a battle a thread and a driver of its
 * own; PlayHere uses those of the thread it is on. Both run a LoggedBattle to its end and return
 * its log, its record and its result. Replay takes the record back through Load and runs the same
 * level without any live input.
 */
using Holm.Battle.Tables;
using Holm.Core;

namespace Holm.Battle.Tests;

/// <summary>One battle, played in every way in which it must not differ.</summary>
public class SameBattleTests
{
    private const ulong Role = 101;
    /// <summary>
    /// The frame that holds the command to end the bag stage. It is sent after the frame before.
    /// </summary>
    private const uint BagStageEnd = 40;

    /// <summary>
    /// Compared with the usual 60 updates a second, once slower and once faster.
    /// </summary>
    [Theory]
    [InlineData(20)]
    [InlineData(144)]
    public void The_pace_of_the_screen_changes_nothing(int hertz) => Play().AssertSame(Play(hertz));

    [Fact]
    public void Visuals_that_fail_change_nothing()
    {
        var calls = 0;
        var outcome = Play(prepare: context =>
        {
            // One visual serves all entity types. It throws at every event, and taking it away
            // throws as well.
            var visual = new FailingVisual(() => calls++);
            foreach (var type in Enum.GetValues<EntityTypeDefine>())
                context.visualFactory.RegVisualFactory(type, (_, _) => visual, (_, _) => throw new InvalidOperationException());
        });

        // Makes sure that the visuals were really called; otherwise equal outcomes would prove
        // nothing.
        Assert.True(calls > 100);
        Play().AssertSame(outcome);
    }

    [Fact]
    public void Battles_at_the_same_time_do_not_meet()
    {
        var outcomes = new LoggedBattle.Outcome[4];
        // Each battle has its own thread and driver and writes only its own place in the array.
        Parallel.For(0, outcomes.Length, i => outcomes[i] = Play());
        foreach (var outcome in outcomes)
            outcomes[0].AssertSame(outcome);
    }

    /// <summary>
    /// The driver is shared and its time runs on, so the second battle also shows that the hour at
    /// which it starts does not matter.
    /// </summary>
    [Fact]
    public void The_second_battle_of_a_thread_is_like_the_first() => OwnThread.Run(NewDriver(), () => PlayHere().AssertSame(PlayHere()));

    [Fact]
    public void A_replay_ends_like_the_battle()
    {
        var played = Play();
        // The record goes through its saved bytes, so whatever saving loses would show up as a
        // difference.
        var replayed = Replay(Load(played.Record));
        Assert.Null(BattleHashLog.FindDifference(played.Log, replayed.Log));
        Assert.Equal("", played.Difference(replayed));
    }

    [Fact]
    public void A_command_in_another_frame_makes_another_battle()
    {
        var played = Play();
        var record = Load(played.Record);
        // Moves the first recorded command from frame 40 to 41. The logs must then part at 40,
        // where the command is now missing, and not sooner.
        record.m_allPlayerSet[0].m_frameData[0].m_frameId++;
        var replayed = Replay(record);
        Assert.StartsWith($"frame {BagStageEnd}: Battle", BattleHashLog.FindDifference(played.Log, replayed.Log));
        Assert.NotEqual("", played.Difference(replayed));
    }

    // Monsters are born at random places, walk to the wall and hit it while the gun shoots them.
    private static TestDriver NewDriver() =>
        new TestDriver { Time = 1_000_000 }
            .Add(Rows.Level(level => level.NoEnterMergeBag = 0))
            .AddWeapons()
            .Add(Rows.Model(), Rows.Monster(1, MakeFighter), Rows.Wave(30));

    private static void MakeFighter(MonsterCfg monster)
    {
        (monster.AITaskID, monster.Hp) = (Rows.Attack, 20);
        monster.Skills[0] = 2;
    }

    /// <summary>
    /// Battle and replay start from equal parameters. Without m_needRecordInputSet there would be
    /// no record to replay.
    /// </summary>
    private static StartLevelParam NewParam()
    {
        var param = new StartLevelParam
        {
            m_levelLogicType = (int)LevelLogicType.NormalLevelType,
            m_levelID = 1,
            m_mapID = 1,
            m_needRecordInputSet = true,
        };
        param.AddPlayerCreateParam(
            new BattlePlayerCreateParam
            {
                roleId = Role,
                m_baseAttrData = new ActorAttrData { MaxHp = 1000, Atk = 10 },
            }
        );
        return param;
    }

    private static LoggedBattle.Outcome Play(int hertz = 60, Action<BattleContext>? prepare = null)
    {
        LoggedBattle.Outcome? outcome = null;
        OwnThread.Run(NewDriver(), () => outcome = PlayHere(hertz, prepare));
        return outcome!;
    }

    /// <summary>
    /// Needs a TestDriver on the current thread, since it moves the time itself.
    /// </summary>
    private static LoggedBattle.Outcome PlayHere(int hertz = 60, Action<BattleContext>? prepare = null)
    {
        var driver = (TestDriver)BattleContext.Driver;
        var input = new BattleRuntimeInput();
        var battle = new LoggedBattle(NewParam(), input, new BattleStep(), prepare);
        battle.AfterFrame = frame =>
        {
            // Sent once frame 39 is done, the command falls into frame 40 at any screen rate.
            if (frame == BagStageEnd - 1)
                input.SendEndBagStageCmd(battle.Battle.Context.playerMgr.m_listBattlePlayer[0]);
        };
        // The limit keeps a battle that never ends from hanging the test. At 144 updates a second
        // it still leaves about 69 seconds.
        for (var update = 0; !battle.IsOver && update < 10_000; update++)
        {
            driver.Time += 1.0 / hertz;
            battle.Step.UpdateStep();
        }
        Assert.True(battle.IsOver);
        return battle.Finish();
    }

    /// <summary>
    /// The record feeds both sides: the input takes the commands from it, and the step takes the
    /// frame at which to stop. No command is sent by hand, so the end of the bag stage has to come
    /// from the record too.
    /// </summary>
    private static LoggedBattle.Outcome Replay(InputCmdDataSet record)
    {
        LoggedBattle.Outcome? outcome = null;
        OwnThread.Run(
            NewDriver(),
            () =>
            {
                var input = new BattleSimulateInput();
                input.BindRelayData(record);
                var step = new BattleVisitStep();
                step.BindSource(record);
                var battle = new LoggedBattle(NewParam(), input, step);
                for (var update = 0; step.CurrFrameId < record.TotalRunFrameCount && update < 10_000; update++)
                {
                    ((TestDriver)BattleContext.Driver).Time += 0.1;
                    step.UpdateStep();
                }
                outcome = battle.Finish();
            }
        );
        return outcome!;
    }

    private static InputCmdDataSet Load(byte[] record)
    {
        var data = new InputFrameSaveData();
        data.unpack(new PbReadBuf(record, record.Length), 0, new PbStack());
        return InputCmdDataSet.FromSaveData(data);
    }

    /// <summary>
    /// Reports the call before it throws, so that failed calls are counted.
    /// </summary>
    private sealed class FailingVisual(Action onCall) : IEntityVisual
    {
        public void OnEntityEvent(EntityVisualEvent eventId)
        {
            onCall();
            throw new InvalidOperationException();
        }
    }
}
