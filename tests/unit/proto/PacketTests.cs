/*
 * Pins down how whole packets, a head and the body that its command selects, are packed, read,
 * created and copied. The Heartbeat helper builds a small known packet and Pack turns it into an
 * array of its own, which the tests compare, cut short or alter. The other tests use CSPkgBody
 * directly, by command number, or the helpers of ProtoUtil, which reuse objects and number the
 * requests.
 */
using Holm.Core;
using static Holm.Core.PbError.ErrorType;

namespace Holm.Proto.Tests;

public sealed class PacketTests
{
    private static readonly PbStack s_stack = new();

    [Fact]
    public void The_heartbeat_is_22_known_bytes_however_often_it_is_packed()
    {
        var pkg = Heartbeat(echo: 5, time: 1);
        for (var i = 0; i < 2; i++)
        {
            // Among the head's big-endian numbers are the command 2009 as 07D9, the length 22 as
            // 16, the version 1 and the echo 5. The float 1 follows as 3F800000.
            Assert.Equal("324307D90000001600010000000500000000" + "3F800000", Convert.ToHexString(Pack(pkg)));
            // Version and length are written to the bytes but not into the object, whose head
            // still holds zeros after packing.
            Assert.Equal((0, 0u), (pkg.Head.Ver, pkg.Head.PkgLen));
        }
    }

    [Fact]
    public void An_empty_role_login_is_39_bytes()
    {
        var body = new CSPkgBody();
        body.create(2006);
        var buffer = new PbWriteBuf(64);
        // The body is packed without a head, so the 39 bytes are those of the message alone.
        Assert.Equal(PB_NO_ERROR, body.pack(2006, buffer, 1, s_stack));
        Assert.Equal(39, buffer.position);
    }

    [Fact]
    public void A_packet_with_another_version_or_a_part_missing_changes_nothing()
    {
        var bytes = Pack(Heartbeat(echo: 5, time: 1));
        var pkg = new CSPkg();
        // With one byte missing, unpack reports no error but leaves the reader at 0 and the head
        // untouched. A caller can tell an incomplete packet by the position and try again when
        // more has come.
        var reader = new PbReadBuf(bytes, bytes.Length - 1);
        Assert.Equal((PB_NO_ERROR, 0, 0), (pkg.unpack(reader, 0, s_stack), reader.position, pkg.Head.Cmd));
        // Bytes 8 and 9 hold the version, so this turns 1 into 2.
        bytes[9] = 2;
        reader.set(bytes, bytes.Length);
        Assert.Equal((PB_ERR_NET_CUTVER_INVALID, 0), (pkg.unpack(reader, 0, s_stack), pkg.Head.Cmd));
    }

    [Fact]
    public void The_body_has_a_member_for_each_command_made_on_first_use()
    {
        Assert.Equal(Structures.All.Count(static type => type.IsDefined(typeof(MessageAttribute), false)), CSPkgBody.Commands.Length);
        var buffer = new PbWriteBuf(1 << 20);
        var body = new CSPkgBody();
        foreach (var command in CSPkgBody.Commands)
        {
            // Before create the member is null: pack refuses and writes nothing.
            Assert.Equal((PB_ERR_ARG_IS_NULL, 0), (body.pack(command, buffer, 1, s_stack), buffer.position));
            body.create(command);
            Assert.Equal(PB_NO_ERROR, body.pack(command, buffer, 1, s_stack));
            buffer.clearUsedData();
        }
        var login = body.ActLoginReq;
        // A second create for the same command must keep the object, and with it what a caller has
        // already filled in.
        body.create(2001);
        Assert.Same(login, body.ActLoginReq);
    }

    /// <summary>
    /// The last number has the same low 16 bits as 2001, so a lookup that cut the command down to a
    /// ushort would wrongly find the login request.
    /// </summary>
    [Theory]
    [InlineData(9066)]
    [InlineData(0)]
    [InlineData(12914)]
    [InlineData(-1)]
    [InlineData(65536 + 2001)]
    public void An_id_without_a_message_is_a_head_alone(int command)
    {
        var body = new CSPkgBody();
        body.create(command);
        var buffer = new PbWriteBuf(16);
        // Without a member there is nothing to write or read, and that is no error: the four bytes
        // offered below stay unread.
        Assert.Equal((PB_NO_ERROR, 0), (body.pack(command, buffer, 1, s_stack), buffer.position));
        var reader = new PbReadBuf([1, 2, 3, 4], 4);
        Assert.Equal((PB_NO_ERROR, 0), (body.unpack(command, reader, 1, s_stack), reader.position));
    }

    [Fact]
    public void Members_that_bear_other_names_than_their_classes_answer_to_them()
    {
        var body = new CSPkgBody();
        // A command tied to the wrong member would leave one of the five below null and lower the
        // count.
        foreach (var command in (int[])[4102, 10166, 10671, 12844, 18808])
            body.create(command);
        Assert.Equal(
            5,
            (
                (object?[])
                    [
                        body.CSNotifyInviteBattle,
                        body.ReveiveGrowFundAwardReq,
                        body.CSNotifyMoneyBoxData,
                        body.DouyinShortcutAwardRes,
                        body.SetQRVHeadRes,
                    ]
            ).Count(member => member != null)
        );
    }

    [Fact]
    public void A_copy_is_deep_refills_its_object_and_fails_with_its_source()
    {
        var source = new CSNotifyPetData { PetCnt = 2 };
        source.PetList[1].Star = 5;
        CSNotifyPetData? copy = null;
        // A null target is made by Copy; the later call with the same variable refills that
        // object.
        Assert.Same(ProtoUtil.Copy(source, ref copy), copy);
        // The copy must keep its 5, which shows that the list elements are not shared.
        source.PetList[1].Star = 6;
        Assert.Equal(5u, copy.PetList[1].Star);
        var first = copy;
        ProtoUtil.Copy(source, ref copy);
        Assert.Same(first, copy);
        Assert.Equal(6u, copy.PetList[1].Star);
        // A count of 51 is refused, and Copy reports the failure by returning null.
        source.PetCnt = 51;
        Assert.Null(ProtoUtil.Copy(source, ref copy));

        CSPkg? packet = null;
        ProtoUtil.Copy(Heartbeat(echo: 9, time: 3), ref packet);
        // The source's head has 0 for version and length, yet the copy has 1 and 22: Copy goes
        // through the packed bytes.
        Assert.Equal((9u, 1, 22u, 3f), (packet.Head.Echo, packet.Head.Ver, packet.Head.PkgLen, packet.Body.HeatBeatReq.HeatEchoTime));
    }

    [Fact]
    public void Packets_of_a_command_are_read_into_one_object_without_allocating()
    {
        var bytes = Pack(Heartbeat(echo: 5, time: 2));
        var reader = new PbReadBuf(bytes, bytes.Length);
        // The first read makes the object and so stays outside the measurement. Later packets of
        // the command overwrite it, so a caller must take what it needs before the next read.
        var first = ProtoUtil.UnpackCSMsg(reader);
        Assert.Equal(2, first!.Body.HeatBeatReq.HeatEchoTime);
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 1000; i++)
        {
            reader.set(bytes, bytes.Length);
            if (ProtoUtil.UnpackCSMsg(reader) != first)
                Assert.Fail("another object");
        }
        // Even one smallest object per read would come to well over 999 bytes in a thousand reads.
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 999);
    }

    [Fact]
    public void Numbers_of_requests_count_up()
    {
        var first = ProtoUtil.BuildCSMsg(2001);
        Assert.Equal(first.Head.Echo + 1, ProtoUtil.BuildCSMsg(2001).Head.Echo);
        Assert.NotNull(first.Body.ActLoginReq);
    }

    private static CSPkg Heartbeat(uint echo, float time)
    {
        var pkg = new CSPkg();
        // The command must be set before create, which makes the body's member for it.
        pkg.Head.Cmd = 2009;
        pkg.Head.Echo = echo;
        pkg.create();
        pkg.Body.HeatBeatReq.HeatEchoTime = time;
        return pkg;
    }

    private static byte[] Pack(CSPkg pkg)
    {
        var buffer = new PbWriteBuf(64);
        Assert.Equal(PB_NO_ERROR, pkg.pack(buffer, 0, s_stack));
        // A range of an array is a copy, so the result can be altered without touching the buffer.
        return buffer.beginPtr![..buffer.position];
    }
}
