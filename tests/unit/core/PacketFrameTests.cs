/*
 * Checks that PacketFrame wraps a message for sending and takes it out again on receipt.
 * EncMsgBuff and EncSimpleMsgBuff write into the caller's buffer and return the frame's length;
 * Check then judges the received bytes and, once they are accepted, leaves the plain message in
 * the same buffer. Each test takes a fresh frame from the helper at the end, since the key and the
 * counter live in it.
 */
using static Holm.Core.FrameState;

namespace Holm.Core.Tests;

public sealed class PacketFrameTests
{
    // A heartbeat: request 1, 10 seconds.
    private static readonly byte[] s_message = Convert.FromHexString("324307D90000001600010000000100000000" + "41200000");

    [Theory]
    [InlineData(false, 38, "324500000026E09993D2A3E3")]
    [InlineData(true, 34, "3246000000226520")]
    public void A_heartbeat_has_its_known_frame_and_comes_back(bool simple, int length, string start)
    {
        var frame = Frame();
        var buffer = new byte[64];
        Assert.Equal(
            length,
            simple ? frame.EncSimpleMsgBuff(s_message, s_message.Length, buffer) : frame.EncMsgBuff(s_message, s_message.Length, buffer)
        );
        // Two bytes of magic come first, then the whole length in four, big-endian: 0x26 is 38,
        // 0x22 is 34.
        Assert.StartsWith(start, Convert.ToHexString(buffer));

        Assert.Equal(Incomplete, frame.Check(buffer, length - 1).State);
        var check = frame.Check(buffer, length);
        Assert.Equal((Accepted, length, 2009), (check.State, check.PkgLen, check.Cmd));
        Assert.Equal(s_message, buffer[PacketFrame.HeadSize..(PacketFrame.HeadSize + s_message.Length)]);
    }

    /// <summary>
    /// Six bytes stay clear; six more and the message are encrypted. With a message of 10 that
    /// makes 16, which suits both units; with 11 it makes 17, filled up to 32 for XXTEA's 16 and to
    /// 20 for XOR's 4.
    /// </summary>
    [Theory]
    [InlineData(10, 22, 22)]
    [InlineData(11, 38, 26)]
    public void A_frame_is_filled_up_to_its_ciphers_unit(int message, int xxtea, int xor)
    {
        var frame = Frame();
        Assert.Equal(
            (xxtea, xor),
            (frame.EncMsgBuff(new byte[message], message, new byte[64]), frame.EncSimpleMsgBuff(new byte[message], message, new byte[64]))
        );
    }

    [Fact]
    public void Frames_that_are_wrong_are_told_apart()
    {
        var frame = Frame();
        FrameState Check(int at, byte value, int bufferSize = 64)
        {
            var buffer = new byte[bufferSize];
            frame.EncSimpleMsgBuff(s_message, s_message.Length, buffer);
            buffer[at] = value;
            return frame.Check(buffer, 34).State;
        }

        Assert.Equal(BadMagic, Check(1, 0));
        Assert.Equal(BadLength, Check(5, 12));
        Assert.Equal(BadLength, Check(2, 0x80));
        // Byte 0 has this value already: here only the buffer counts, which a frame of 34 fills to
        // the last byte.
        Assert.Equal(BadLength, Check(0, 0x32, bufferSize: 34));
        // 33 less the six clear bytes is 27, no multiple of 4.
        Assert.Equal(BadCipherLength, Check(5, 33));
        Assert.Equal(BadCrc, Check(30, 1));
        // The message's own length near 2^32: added up in 32 bits it would fit.
        Assert.Equal(BadCrc, Check(16, 0xFF));
    }

    [Fact]
    public void No_received_bytes_break_the_check()
    {
        var random = new Random(1);
        var frame = Frame();
        for (var i = 0; i < 20_000; i++)
        {
            var buffer = new byte[64];
            random.NextBytes(buffer);
            buffer[0] = 0x32;
            buffer[1] = (byte)(0x45 + i % 2);
            buffer.AsSpan(2, 3).Clear();
            // Lengths from 0 to 69, so some go past the buffer's 64.
            buffer[5] %= 70;
            Assert.NotEqual(Accepted, frame.Check(buffer, random.Next(65)).State);
        }
    }

    [Fact]
    public void The_counter_runs_from_0_to_65535_and_a_connection_starts_it_anew()
    {
        var frame = Frame();
        var buffer = new byte[64];
        // XOR with 0 changes nothing, so the counter can be read in bytes 10 and 11.
        frame.SetSimpleEncKey(0);
        int Next()
        {
            frame.EncSimpleMsgBuff(s_message, s_message.Length, buffer);
            return buffer[10] << 8 | buffer[11];
        }

        for (var i = 0; i < 65536; i++)
            if (Next() != i)
                Assert.Fail($"frame {i}");
        Assert.Equal((0, 1), (Next(), Next()));
        frame.ResetSeq();
        Assert.Equal(0, Next());
    }

    private static PacketFrame Frame()
    {
        var frame = new PacketFrame("0123456789abcdef");
        frame.SetSimpleEncKey(0x01020304);
        return frame;
    }
}
