/*
 * Runs two simulated players in one process, joined by a relay network that delays and disturbs
 * their traffic, and checks that their battles stay identical. Play builds the tables, the network
 * and both machines, then hands them to the test. PlayFor and PlayUntil move time on: the network
 * advances one tick, then each machine updates once. A machine starts its battle when its client
 * connects, and from then on steps through the frames that the relay delivers. PlayToEnd finishes
 * both battles and compares their logs, results and records.
 */
namespace Holm.Battle.Tests;

/// <summary>Two players' machines play one battle over a bad network.</summary>
public class CoopBattleTests
{
    /// <summary>
    /// One update of a player's program. Battles run at 30 frames per second, so normal play takes
    /// two updates per frame.
    /// </summary>
    private const double Tick = 1.0 / 60;

    [Fact]
    public void Both_machines_play_the_same_battle() => Play(fightSeconds: 20, PlayToEnd);

    [Fact]
    public void When_both_have_packed_the_first_monsters_come_running() =>
        Play(
            fightSeconds: 20,
            (network, left, right) =>
            {
                PlayUntil(network, () => left.IsFighting, left, right);
                var packed = left.Frame;
                PlayFor(network, 1.5, left, right);
                var near = left.Frame;
                // At normal speed 1.5 seconds would give 45 frames. Between 105 and 150 are
                // expected, so the battle runs about three times as fast until the first monsters
                // are near.
                Assert.InRange(near - packed, 3.5 * 30, 5 * 30);
                PlayFor(network, 1.5, left, right);
                // The next 1.5 seconds must give 45 to 75 frames, so the rush is over.
                Assert.InRange(left.Frame - near, 1.5 * 30, 2.5 * 30);
            }
        );

    [Fact]
    public void Whoever_was_cut_off_for_a_minute_catches_up() =>
        Play(
            fightSeconds: 200,
            (network, left, right) =>
            {
                PlayFor(network, 5, left, right);
                right.Socket.IsCut = true;
                PlayFor(network, 60, left, right);
                Assert.True(right.Client.IsOfflined);
                Assert.True(left.Client.IsReady);
                var missed = left.Frame - right.Frame;
                // Above the 1800 frames that 60 seconds give at normal speed, so the left machine
                // also spent part of this time running fast.
                Assert.InRange(missed, 2500u, 2800u);

                right.Socket.IsCut = false;
                right.Client.TryReReadyFromOffline();
                // Cleared here so that the peak checked below comes from catching up alone.
                right.MostFrames = 0;
                PlayUntil(network, () => right.Client.IsReady, left, right);
                // Catching up plays 50 frames in its busiest update, so 2500 missed frames take at
                // least 50 updates.
                Assert.Equal(50u, right.MostFrames);
                // The casts matter: the right machine may be slightly ahead, and an unsigned
                // difference would wrap to a huge number.
                Assert.InRange((int)left.Frame - (int)right.Frame, -30, 30);

                PlayToEnd(network, left, right);
            }
        );

    /// <summary>
    /// The wave ends by time, so fightSeconds sets how long the fight lasts. The test that cuts a
    /// player off needs a long one, or the battle would end before the player is back.
    /// </summary>
    private static void Play(ushort fightSeconds, Action<RelayNetwork, Machine, Machine> test)
    {
        var driver = new TestDriver { Time = 100 }
            .Add(Rows.Level(level => level.NoEnterMergeBag = 0, chapter => chapter.StageCount = 1))
            .Add(Rows.WalkAndWait())
            .Add(Rows.Param(FuncIdDef.TeamBagMergeReadyTime, 60))
            .Add(Rows.Model(), Rows.Monster(1, monster => monster.AITaskID = Rows.Loop))
            .Add(Rows.Wave(10, wave => (wave.WaveEndType, wave.EndParam) = (2, fightSeconds)));
        OwnThread.Run(
            driver,
            () =>
            {
                var network = new RelayNetwork(driver, 101, 102) { Trouble = 20, Delay = 0.15 };
                test(network, new Machine(network, 101), new Machine(network, 102));
            }
        );
    }

    private static void PlayToEnd(RelayNetwork network, Machine left, Machine right)
    {
        // Both must be over before either is finished, because Finish destroys the battle.
        PlayUntil(network, () => left.IsOver && right.IsOver, left, right);
        var outcome = left.Finish();
        Assert.Equal(1, outcome.Snap.IsWin);
        outcome.AssertSame(right.Finish());
    }

    private static void PlayFor(RelayNetwork network, double seconds, params Machine[] machines)
    {
        // Subtracting a fraction repeatedly leaves rounding errors, so a long run may take one
        // update more or less than seconds × 60. A call with exactly one Tick always gives one
        // update.
        for (; seconds > 0; seconds -= Tick)
        {
            network.Advance(Tick);
            foreach (var machine in machines)
                machine.Update();
        }
    }

    private static void PlayUntil(RelayNetwork network, Func<bool> condition, params Machine[] machines)
    {
        // The condition is tested before each update, so play stops at the first update that meets
        // it. After 300 simulated seconds the test fails instead of hanging.
        for (var second = 0; !condition(); second++)
        {
            Assert.True(second < 300, "it takes too long");
            for (var update = 0; update < 60 && !condition(); update++)
                PlayFor(network, Tick, machines);
        }
    }

    /// <summary>What a player's program does for a co-op battle.</summary>
    private sealed class Machine
    {
        private readonly ulong m_role;
        private readonly RelayFrameDataSet m_frames = new(30);
        private readonly BattleRelayInput m_input = new();
        /// <summary>
        /// Null until the client has connected; the properties below treat that as frame 0, not
        /// over and not fighting.
        /// </summary>
        private LoggedBattle? m_battle;

        public Machine(RelayNetwork network, ulong role)
        {
            m_role = role;
            Socket = network.NewSocket();
            // Registered before Connect, so the event that starts the battle can't be missed.
            Client.RegEventHandle(
                (type, _) =>
                {
                    if (type == ClientSocketEventType.EventConnected)
                        StartBattle();
                }
            );
            Assert.True(Client.Connect(Tick, m_frames, "relay", 1, RelayNetwork.RoomId, RelayNetwork.RoomSeq, role, 2, 15));
        }

        public BattleClient Client { get; } = new();
        public RelayNetwork.PlayerSocket Socket { get; }
        public uint Frame => m_battle?.Step.CurrFrameId ?? 0;

        /// <summary>In one update.</summary>
        public uint MostFrames { get; set; }
        public bool IsOver => m_battle is { IsOver: true };
        public bool IsFighting => m_battle?.Battle.Context.logic.IsFightStage() == true;

        public void Update()
        {
            // Comes first because it handles network events and may create the battle, which then
            // takes its first step in this same update.
            Client.Update();
            if (m_battle == null)
                return;
            var first = Frame;
            // A finished battle takes no more steps, but the client and the input are still
            // updated while the other machine plays on.
            if (!IsOver)
                m_battle.Step.UpdateStep();
            MostFrames = Math.Max(MostFrames, Frame - first);
            m_input.LateUpdate();
            // A command may be lost, so the player presses again.
            var player = m_battle.Battle.Context.playerMgr.GetPlayerByRoleID(m_role)!;
            // Tries again once in ten battle frames until the bag stage is over.
            if (Frame % 10 == 9 && !IsFighting)
                m_input.SendTeamPlayerStageCmd(player, 1);
        }

        public LoggedBattle.Outcome Finish() => m_battle!.Finish();

        private void StartBattle()
        {
            var param = new StartLevelParam
            {
                m_levelLogicType = (int)LevelLogicType.TeamworkType,
                m_levelID = 1,
                m_mapID = 1,
                MultiPlayerBattle = true,
                CaptainRoleID = 101,
                m_needRecordInputSet = true,
            };
            // Both machines add the same players in the same order, whichever role is their own.
            // Different start parameters would make the battles part.
            foreach (var role in new ulong[] { 101, 102 })
                param.AddPlayerCreateParam(
                    new BattlePlayerCreateParam
                    {
                        roleId = role,
                        m_baseAttrData = new ActorAttrData { MaxHp = 1000, Atk = 10 },
                    }
                );
            var step = new BattleRelayStep();
            // Step and input share one client and one frame set, and both are bound before
            // LoggedBattle starts the level with them.
            step.BindSource(Client, m_frames);
            m_input.BindSource(Client, m_frames);
            m_battle = new LoggedBattle(param, m_input, step);
            // Sent only after the level has started, so the machine reports ready when it can
            // really play frames.
            Client.SendReadyBattleData(0);
        }
    }
}
