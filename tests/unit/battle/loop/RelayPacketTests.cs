/*
 * Checks the relay's packets byte by byte, and what Relay does with datagrams that it should not
 * believe. The relay is driven directly, without a network: what it sends goes to a callback, and
 * the time is passed in with each call. Requests are built as packages, turned into hex by Write
 * and back into bytes for Receive. A room starts with OpenRoom, and its players are told apart by
 * number and by the address they send from.
 */
using System.Net;
using Holm.Core;
using Holm.Server;
using static Holm.Core.PbError.ErrorType;

namespace Holm.Battle.Tests;

public class RelayPacketTests
{
    private readonly PbStack m_stack = new();

    /// <summary>
    /// A packet starts with a magic byte, the command and a length of two bytes that counts the
    /// whole packet. Reading one that is cut off reports no error but leaves the package empty,
    /// which is written as four bytes: 00000004. A count beyond the limit, such as 0x0B = 11
    /// frames, is an error, and then nothing is written back.
    /// </summary>
    [Theory]
    [InlineData("420C000800000001", PB_NO_ERROR, "420C000800000001")] // a heartbeat
    [InlineData("420C000800000001FFFF", PB_NO_ERROR, "420C000800000001")] // what follows is ignored
    [InlineData("420C0008000000", PB_NO_ERROR, "00000004")] // cut off: nothing is read
    [InlineData("42050004", PB_NO_ERROR, "42050004")] // no such command
    [InlineData("42040011" + "0000000100000002" + "00000003" + "0B", PB_ERR_REF_LEN_TOO_BIG, null)] // eleven frames
    public void Packets_are_read_as_far_as_they_make_sense(string data, PbError.ErrorType expected, string? again)
    {
        var pkg = new CSRelayPkg();
        Assert.Equal(expected, pkg.unpack(new PbReadBuf(Convert.FromHexString(data), data.Length / 2), 0, m_stack));
        if (again != null)
            Assert.Equal(again, Write(pkg));
    }

    [Fact]
    public void Rubbish_neither_stops_the_relay_nor_gets_into_a_room() =>
        OwnThread.Run(
            new TestDriver(),
            () =>
            {
                // Counts the frame broadcasts that the relay sends to anybody.
                var frames = 0;
                var relay = new Relay((data, _, _) => frames += data[1] == (byte)RelayCmd.BroadcastFrameData ? 1 : 0);
                relay.OpenRoom(1, 0x12345678, [5, 6], isSlow: false, 0);
                // A fixed seed, so that a failure can be repeated.
                var random = new Random(3);
                var address = new IPEndPoint(IPAddress.Loopback, 9);
                for (var i = 0; i < 20_000; i++)
                {
                    var data = new byte[random.Next(60)];
                    random.NextBytes(data);
                    // Longer ones get the right magic, a command below 16 and their true length,
                    // so that they are not turned away at the header. The shorter ones stay wholly
                    // random.
                    if (data.Length > 12)
                    {
                        data[0] = CSRelayPkg.Magic;
                        data[1] = (byte)random.Next(16);
                        data[2] = 0;
                        data[3] = (byte)data.Length;
                        data[7] = 1;
                    }
                    // Time goes on by 0.01 seconds each round, 200 seconds in all, so the relay's
                    // timed work runs amid the rubbish too.
                    relay.Receive(data, data.Length, address, i * 0.01);
                    relay.Update(i * 0.01);
                }
                Assert.Equal(0, frames);
            }
        );

    /// <summary>A datagram's sender can be made up, and the battle long.</summary>
    [Fact]
    public void Who_is_named_as_a_player_but_never_answers_is_not_flooded() =>
        OwnThread.Run(
            new TestDriver(),
            () =>
            {
                var (home, victim, heard) = (new IPEndPoint(IPAddress.Loopback, 8), new IPEndPoint(IPAddress.Loopback, 9), 0);
                var relay = new Relay((_, _, to) => heard += to.Equals(victim) ? 1 : 0);
                relay.OpenRoom(1, 2, [5], isSlow: false, 0);
                // The room has one player, so his word alone starts the battle.
                Say(home, 0);
                // A hundred updates at fifteen a second pile up frames that nobody has confirmed.
                for (var frame = 0; frame < 100; frame++)
                    relay.Update(frame / 15.0);

                Say(victim, 10);
                relay.Update(11);
                // The new address is sent two datagrams and not the whole backlog.
                Assert.Equal(2, heard);

                // Room, sequence and player number are right each time; only the address differs.
                void Say(EndPoint from, double now)
                {
                    var pkg = FProtoUtil.CreateRelayPkg(RelayCmd.ReadyBattleReq);
                    var ready = pkg.Body.ReadyBattleReq!;
                    (ready.RoomInfo.RoomID, ready.RoomInfo.RoomSeq, ready.RoomPlayerID) = (1, 2, 1);
                    var data = Convert.FromHexString(Write(pkg));
                    relay.Receive(data, data.Length, from, now);
                }
            }
        );

    [Fact]
    public void Nobody_is_ready_for_a_teammate_who_is_still_there() =>
        OwnThread.Run(
            new TestDriver(),
            () =>
            {
                var relay = new Relay((_, _, _) => { });
                relay.OpenRoom(1, 2, [5, 6], isSlow: false, 0);
                // Both players report ready at time 0, and after that only player 1 is heard.
                foreach (var player in (byte[])[1, 2])
                {
                    var pkg = FProtoUtil.CreateRelayPkg(RelayCmd.ReadyBattleReq);
                    var ready = pkg.Body.ReadyBattleReq!;
                    (ready.RoomInfo.RoomID, ready.RoomInfo.RoomSeq, ready.RoomPlayerID) = (1, 2, player);
                    Receive(pkg, player, 0);
                }
                Assert.Equal(1, WhatComesOfReadyAlone(1));
                // Being excused is not enough by itself. At second 2 the claim still comes back as
                // 1, and only at second 6, after a longer silence, as 2.
                relay.Excuse(1, 6);
                Assert.Equal(1, WhatComesOfReadyAlone(2));
                Assert.Equal(2, WhatComesOfReadyAlone(6));

                // Player 1 claims a readiness of 2, and the result is what the relay put into the
                // latest frame that has any players. The second also serves as the client's frame
                // number, so it must grow from call to call.
                int WhatComesOfReadyAlone(uint second)
                {
                    var pkg = FProtoUtil.CreateRelayPkg(RelayCmd.SyncFrameDataReq);
                    var sync = pkg.Body.RelaySyncFrameDataReq!;
                    (sync.RoomInfo.RoomID, sync.RoomInfo.RoomSeq, sync.RoomPlayerID) = (1, 2, 1);
                    (sync.RevClientFrameID, sync.FrameData.FrameCmdCount) = (second, 1);
                    sync.FrameData.FrameCmdData[0] = BattleCmdRunFactory.CreateCmd(new FrameCmdReadyStage { Ready = 2 });
                    Receive(pkg, 1, second);
                    relay.Update(second);
                    return relay.FramesOf(1).Last(frame => frame.Length > 0)[0].FrameCmdData[0].Data.ReadyStage!.Ready;
                }

                // The player's number is his port as well, so that each keeps one address
                // throughout.
                void Receive(CSRelayPkg pkg, int player, double now)
                {
                    var data = Convert.FromHexString(Write(pkg));
                    relay.Receive(data, data.Length, new IPEndPoint(IPAddress.Loopback, player), now);
                }
            }
        );

    /// <summary>
    /// Packs into 100 bytes, which is enough for the small packages here, and turns only the bytes
    /// actually written into hex.
    /// </summary>
    private string Write(CSRelayPkg pkg)
    {
        var data = new PbWriteBuf(100);
        Assert.Equal(PB_NO_ERROR, pkg.pack(data, 0, m_stack));
        return Convert.ToHexString(data.beginPtr!, 0, data.position);
    }
}
