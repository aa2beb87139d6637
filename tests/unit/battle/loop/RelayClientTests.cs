/*
 * Plays BattleClient against a relay in simulated time and checks login, readiness, commands,
 * speed and refusal. Run puts a test on a thread of its own with m_driver as its clock. Connect
 * installs a new socket, then starts a client with its own frame set; nothing is answered until
 * Play moves the network on and updates the clients. Events of the clients made by NewClient
 * gather in m_events, and CommandsIn runs the received frames to read the commands out of them.
 */
using static Holm.Battle.BattleClientStatus;

namespace Holm.Battle.Tests;

public class RelayClientTests
{
    /// <summary>
    /// Eight different bytes, so that the role and its byte order can be seen in the datagram that
    /// the silent server test spells out.
    /// </summary>
    private const ulong Role = 0x1122334455667788;
    private const ulong Partner = 2;

    private readonly TestDriver m_driver = new() { Time = 100 };
    /// <summary>
    /// Holds the events of both clients where a test has two, in order of arrival and without
    /// telling whose they are.
    /// </summary>
    private readonly List<(ClientSocketEventType, int)> m_events = [];

    [Fact]
    public void Two_players_start_when_both_are_ready() =>
        Run(() =>
        {
            // Role is named second here, which is why its commands come back under player number 2
            // in the next test.
            var network = new RelayNetwork(m_driver, Partner, Role);
            var (client, frames) = Connect(network, Role, out _);
            var (partner, _) = Connect(network, Partner, out _);
            Play(network, 0.1, client, partner);
            Assert.Equal([(ClientSocketEventType.EventConnected, 0), (ClientSocketEventType.EventConnected, 0)], m_events);

            client.SendReadyBattleData(0);
            // One player alone gets no frames, however long he waits: he is ready for his part,
            // and the queue stays empty.
            Play(network, 1, client, partner);
            Assert.True(client.IsFirstTryReady && client.IsWaitOtherReady);
            Assert.Equal(0, frames.FrameCountInQueue);

            partner.SendReadyBattleData(0);
            Play(network, 1, client, partner);
            Assert.True(client.IsReady && partner.IsReady);
            // Fifteen a second, half as fast again, two of the battle each.
            Assert.InRange(frames.FrameCountInQueue, 32, 46);

            client.Close(CSRelayClientCloseReason.CS_RELAY_CLOSE_BATTLE_FIN);
            partner.Close(CSRelayClientCloseReason.CS_RELAY_CLOSE_BATTLE_FIN);
            // No client is updated any more. Only the network moves, so that the closing datagrams
            // reach the relay.
            Play(network, 0.1);
            // Players who leave do not take the room with them; it goes only after Forget.
            Assert.Equal(1, network.RoomCount);
            network.Forget();
            Play(network, 0.1);
            Assert.Equal(0, network.RoomCount);
        });

    [Fact]
    public void Commands_come_back_under_the_players_number() =>
        Run(() =>
        {
            var network = new RelayNetwork(m_driver, Partner, Role);
            var (client, frames) = Connect(network, Role, out _);
            var (partner, _) = Connect(network, Partner, out _);
            Play(network, 0.1, client, partner);
            // Before the battle is ready a command is turned down, and it does not turn up among
            // the frames later.
            Assert.False(client.SendFrameCmdData(Skill(1)));
            client.SendReadyBattleData(0);
            partner.SendReadyBattleData(0);
            Play(network, 0.3, client, partner);

            // Of a kind only the latest counts, but for moves.
            foreach (var cmd in new[] { Skill(1), Move(1), Skill(2), Move(2) })
                Assert.True(client.SendFrameCmdData(cmd));
            Play(network, 0.3, client, partner);

            // Skill 2 has taken the place of skill 1 at the front, and both moves are kept behind
            // it: 2, then 1 and 2.
            Assert.Equal([(2, 2), (2, 1), (2, 2)], CommandsIn(frames));
        });

    [Fact]
    public void Over_a_bad_link_each_command_still_arrives_and_only_once() =>
        Run(() =>
        {
            var network = new RelayNetwork(m_driver, Role);
            var (client, frames) = Connect(network, Role, out _);
            Play(network, 0.1, client);
            client.SendReadyBattleData(0);
            Play(network, 0.3, client);

            // Trouble starts only after login and readiness, so that the test is about commands
            // alone. At 30 a datagram takes between 0.02 and 0.08 seconds, enough for neighbours
            // to overtake each other.
            network.Trouble = 30;
            for (var i = 1u; i <= 40; i++)
            {
                Assert.True(client.SendFrameCmdData(Move(i)));
                Play(network, 0.5, client);
            }
            // A quiet end gives what is still missing the time to arrive before the count.
            network.Trouble = 0;
            Play(network, 2, client);
            Assert.Equal(Enumerable.Range(1, 40), CommandsIn(frames).Select(command => command.Id));
        });

    [Fact]
    public void The_room_plays_as_fast_as_a_player_asks() =>
        Run(() =>
        {
            var network = new RelayNetwork(m_driver, Role);
            var (client, frames) = Connect(network, Role, out _);
            Play(network, 0.1, client);
            client.SendReadyBattleData(0);
            Play(network, 1, client);
            Assert.Equal(15u, frames.GetFrameData(1).SpeedUp);

            client.SendRelaySetSpeedUpReq(18);
            // The request has to travel first. The count begins a second later, when the new speed
            // holds.
            Play(network, 1, client);
            var queued = frames.FrameCountInQueue;
            Play(network, 10, client);
            // Fifteen a second at 1.8 times the speed, two battle frames each, for ten seconds: 15
            // * 1.8 * 2 * 10 = 540, give or take four.
            Assert.InRange(frames.FrameCountInQueue - queued, 536, 544);
            // Frames are ended in order up to 199. Frame 200 lies well behind the change, as the
            // first second makes no more than about 45.
            for (var frame = 1u; frame < 200; frame++)
                frames.EndFrame(frame);
            Assert.Equal(18u, frames.GetFrameData(200).SpeedUp);
        });

    [Fact]
    public void Who_has_caught_up_stands_where_the_server_does() =>
        Run(() =>
        {
            var network = new RelayNetwork(m_driver, Role);
            var (client, frames) = Connect(network, Role, out _);
            Play(network, 0.1, client);
            client.SendReadyBattleData(0);
            Play(network, 10, client);

            // Called for what it does, not for its list: it runs and ends the frames received so
            // far, which moves the client's frame on.
            CommandsIn(frames);
            // Without this the next check would also pass if both numbers were still zero.
            Assert.NotEqual(0u, client.ClientRunFrameId());
            Assert.Equal(client.SvrRunFrameId(), client.ClientRunFrameId());
        });

    [Fact]
    public void A_speed_of_nothing_is_not_taken() => Run(() => Assert.Equal(FP.One, new BattleClient { SpeedUp = FP.Zero }.SpeedUp));

    /// <summary>
    /// A command is given every 0.1 seconds, but an answer needs at least twice the delay, 0.2 to
    /// 0.5 seconds. Several commands are therefore under way before the first receipt can be back,
    /// and none may be lost or counted twice.
    /// </summary>
    [Theory]
    [InlineData(0.1, 0)]
    [InlineData(0.2, 0)]
    [InlineData(0.25, 15)]
    public void Over_a_slow_link_quick_commands_all_count(double delay, int trouble) =>
        Run(() =>
        {
            var network = new RelayNetwork(m_driver, Role) { Delay = delay };
            var (client, frames) = Connect(network, Role, out _);
            // Login needs a full second here, since each way takes up to a quarter of one.
            Play(network, 1, client);
            client.SendReadyBattleData(0);
            Play(network, 1, client);

            network.Trouble = trouble;
            // The same button over and over: nothing tells one datagram from the next but its receipt.
            for (var i = 0; i < 40; i++)
            {
                Assert.True(client.SendFrameCmdData(Skill(1)));
                Play(network, 0.1, client);
            }
            network.Trouble = 0;
            Play(network, 8, client);
            // A different skill marks the end: exactly forty ones have to stand before it, so both
            // a lost and a repeated command would show.
            client.SendFrameCmdData(Skill(2));
            Play(network, 1, client);
            Assert.Equal([.. Enumerable.Repeat(1, 40), 2], CommandsIn(frames).Select(command => command.Id));
        });

    /// <summary>
    /// With Trouble at 100 no datagram gets through. The client is still trying after 7.9 seconds
    /// and has given up after 8.2.
    /// </summary>
    [Fact]
    public void A_silent_server_is_knocked_at_for_eight_seconds() =>
        Run(() =>
        {
            var network = new RelayNetwork(m_driver, Role) { Trouble = 100 };
            var (client, _) = Connect(network, Role, out var socket);
            Play(network, 7.9, client);
            Assert.Empty(m_events);
            Play(network, 0.3, client);

            Assert.Equal([(ClientSocketEventType.EventConnectTimeout, 0)], m_events);
            Assert.Equal(StatusInit, client.Status);
            // The socket notes a datagram before the network loses it, so attempts can be counted:
            // about one in 0.3 seconds.
            Assert.InRange(socket.Sent.Count, 24, 28);
            // Command 1, a length of 0x18 = 24 bytes, room 7, sequence 11, the role and 15, with
            // the high byte first.
            Assert.Equal("42010018000000070000000B11223344556677880000000F", Convert.ToHexString(socket.Sent[0]));
        });

    /// <summary>
    /// The client's frame set is made for 30 frames a second. A rate of 0 or 31 is refused, and so
    /// is 30 when the room is in slow mode.
    /// </summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(31, 0)]
    [InlineData(30, 1)]
    public void A_room_that_the_battle_cannot_follow_is_refused(int fps, byte slowMode) =>
        Run(() =>
        {
            var socket = new AnsweringSocket(
                RelayCmd.LoginRoomRes,
                body =>
                {
                    // The answer names the very room that was asked for, so that only the rate or
                    // the slow mode can be the reason to refuse.
                    body.RelayLoginRoomRes!.RoomInfo.RoomID = RelayNetwork.RoomId;
                    body.RelayLoginRoomRes.RoomInfo.RoomSeq = RelayNetwork.RoomSeq;
                    (body.RelayLoginRoomRes.Fps, body.RelayLoginRoomRes.SlowMode) = (fps, slowMode);
                }
            );
            BattleSockectFactory.SetCreateFunc(() => socket);
            var client = NewClient(Role, new RelayFrameDataSet(30));
            client.Update();

            Assert.Equal([(ClientSocketEventType.EventConnectFail, 20040018)], m_events);
            // Unlike a timeout, a refusal does not put the status back to StatusInit.
            Assert.Equal(StatusConnecting, client.Status);
        });

    [Fact]
    public void Nobody_speaks_for_a_player_who_is_there() =>
        Run(() =>
        {
            var network = new RelayNetwork(m_driver, Role);
            var (client, _) = Connect(network, Role, out _);
            Play(network, 0.1, client);
            client.SendReadyBattleData(0);
            Play(network, 0.5, client);

            // The same role from a new socket, and so from another port, while the first client
            // still plays.
            var (intruder, _) = Connect(network, Role, out _);
            // Shorter than the eight seconds of the timeout, so the second client must still be
            // connecting.
            Play(network, 1.5, client, intruder);

            Assert.Equal(StatusConnecting, intruder.Status);
            Assert.True(client.IsReady);
        });

    /// <summary>
    /// Runs frames from 1 until one is missing and lists their commands in order. Frames are ended
    /// on the way, so a set can be read like this only from its beginning.
    /// </summary>
    private static List<(byte Player, int Id)> CommandsIn(RelayFrameDataSet frames)
    {
        var ran = new List<(byte, int)>();
        for (var frame = 1u; frames.CanRunNextFrame(frame); frame++)
        {
            var data = frames.GetFrameData(frame);
            // Only the first PlayerCount players and FrameCmdCount commands are filled in; what
            // lies behind them does not count.
            foreach (var player in data.PlayerData.Take(data.PlayerCount))
            foreach (var cmd in player.FrameCmdData.Take(player.FrameCmdCount))
                ran.Add((player.PlayerID, (int)(cmd.Data.UseXianFaSkill?.SkillID ?? cmd.Data.MoveBagItem!.ItemUID)));
            frames.EndFrame(frame);
        }
        return ran;
    }

    private static BattleFrameCmd Skill(uint id)
    {
        var cmd = FProtoUtil.BuildFrameCmdData(FrameCmdType.FRAME_CMD_SKILL);
        cmd.Data.UseXianFaSkill!.SkillID = id;
        return cmd;
    }

    private static BattleFrameCmd Move(uint uid)
    {
        var cmd = FProtoUtil.BuildFrameCmdData(FrameCmdType.FRAME_CMD_MOVE_BAG_ITEM);
        cmd.Data.MoveBagItem!.ItemUID = uid;
        return cmd;
    }

    private void Run(Action test) => OwnThread.Run(m_driver, test);

    /// <summary>
    /// The socket has to be installed before the client connects, because the client gets its
    /// socket from the factory.
    /// </summary>
    private (BattleClient, RelayFrameDataSet) Connect(RelayNetwork network, ulong role, out RelayNetwork.PlayerSocket socket)
    {
        socket = network.NewSocket();
        var frames = new RelayFrameDataSet(30);
        return (NewClient(role, frames), frames);
    }

    /// <summary>
    /// Connect returning true means only that the attempt has begun. How it ends is told by the
    /// events, so the handler is registered first.
    /// </summary>
    private BattleClient NewClient(ulong role, RelayFrameDataSet frames)
    {
        var client = new BattleClient();
        client.RegEventHandle((type, code) => m_events.Add((type, code)));
        Assert.True(client.Connect(1.0 / 60, frames, "relay", 1, RelayNetwork.RoomId, RelayNetwork.RoomSeq, role, 2, 15));
        return client;
    }

    /// <summary>
    /// Moves time in steps of a sixtieth of a second, the network before the clients, so that a
    /// client reads in the same step what has just arrived. A client that is not named stands still
    /// while time passes.
    /// </summary>
    private static void Play(RelayNetwork network, double seconds, params BattleClient[] clients)
    {
        for (; seconds > 0; seconds -= 1.0 / 60)
        {
            network.Advance(1.0 / 60);
            foreach (var client in clients)
                client.Update();
        }
    }

    /// <summary>A server that says one thing.</summary>
    private sealed class AnsweringSocket(RelayCmd cmd, Action<CSRelayPkgBody> fill) : IBattleSocket
    {
        private OnHandleRead? m_handler;

        public bool Create(string server, int localPort, int remotePort, BattleSocketOnConnect callback) => callback();

        public void SetHandleRead(OnHandleRead? handler) => m_handler = handler;

        public void Close() { }

        public bool SendTo(byte[] buffer, int offset, int length) => true;

        /// <summary>
        /// Gives its answer at every update, whether or not anything was sent.
        /// </summary>
        public void Update()
        {
            var pkg = FProtoUtil.CreateRelayPkg(cmd);
            fill(pkg.Body);
            var data = new Core.PbWriteBuf(2048);
            pkg.pack(data, 0, new Core.PbStack());
            m_handler?.Invoke(data.beginPtr!, data.position, new System.Net.IPEndPoint(0, 0));
        }
    }
}
