/*
 * Checks the buffers that write and read values in network byte order, and UnsafeBitConvert, which
 * stores them in the machine's own. PbWriteBuf and PbReadBuf move a position along as values go
 * through and answer with an error code instead of throwing; UnsafeBitConvert moves the caller's
 * offset and throws. A number that doesn't fit leaves the position where it was, so a smaller one
 * can still follow.
 */
using static Holm.Core.PbError.ErrorType;

namespace Holm.Core.Tests;

public sealed class WireBufferTests
{
    /// <summary>
    /// The count includes the closing zero, and so does max: "好" has three bytes and needs 4. Null
    /// is written like an empty text, and a zero already at the end is not doubled.
    /// </summary>
    [Theory]
    [InlineData(null, 1, "0000000100")]
    [InlineData("", 0, "0000000100")]
    [InlineData("abc", 4, "0000000461626300")]
    [InlineData("a\0", 8, "000000026100")]
    [InlineData("好", 4, "00000004E5A5BD00")]
    public void A_text_is_its_byte_count_the_text_and_one_zero(string? text, int max, string bytes)
    {
        var buf = new PbWriteBuf(64);
        Assert.Equal(PB_NO_ERROR, buf.writeString(text, max));
        Assert.Equal(bytes, Convert.ToHexString(buf.beginPtr!, 0, buf.position));
        var reader = new PbReadBuf(buf.beginPtr, buf.position);
        Assert.Equal(PB_NO_ERROR, reader.readString(out var read, Math.Max(max, 1)));
        Assert.Equal((text ?? "").TrimEnd('\0'), read);
    }

    /// <summary>
    /// "abc" takes 4 + 3 + 1 = 8 bytes, so 7 are too few; 3 don't even hold the count.
    /// </summary>
    [Theory]
    [InlineData("abc", 3, 64, PB_ERR_STR_LEN_TOO_BIG)]
    [InlineData("好", 3, 64, PB_ERR_STR_LEN_TOO_BIG)]
    [InlineData("abc", 64, 7, PB_ERR_WRITE_BUFF_INSUFFIX)]
    [InlineData("abc", 64, 3, PB_ERR_WRITE_BUFF_INSUFFIX)]
    [InlineData("", 64, 4, PB_ERR_WRITE_BUFF_INSUFFIX)]
    public void A_text_too_long_for_its_field_or_the_buffer_gives_a_code(string text, int max, int room, PbError.ErrorType code) =>
        Assert.Equal(code, new PbWriteBuf(room).writeString(text, max));

    [Fact]
    public void Numbers_are_big_endian_and_need_their_whole_room()
    {
        var buf = new PbWriteBuf(11);
        Assert.Equal(PB_NO_ERROR, buf.writeInt32(0x01020304));
        Assert.Equal(PB_NO_ERROR, buf.writeFloat(1));
        Assert.Equal((PB_ERR_WRITE_BUFF_INSUFFIX, 8), (buf.writeInt32(1), buf.position));
        // The second argument is the place: -2 overwrites the first two bytes with FFFE. The last
        // three bytes are still zero, as the refused number wrote nothing.
        Assert.Equal(PB_NO_ERROR, buf.writeInt16(-2, 0));
        Assert.Equal("FFFE03043F800000000000", Convert.ToHexString(buf.beginPtr!));
        Assert.Equal(PB_ERR_ARG_IS_NULL, new PbWriteBuf().writeUInt8(1));
        Assert.Equal(PB_ERR_ARG_IS_NULL, new PbReadBuf().readInt64(out _));
    }

    [Fact]
    public void What_is_cut_off_reads_as_zero_and_a_text_that_runs_past_the_data_is_refused()
    {
        var buf = new PbReadBuf([0, 0, 0, 9, 65], 5);
        Assert.Equal(PB_ERR_STR_LEN_TOO_BIG, buf.readString(out var text, 64));
        // The count of 9 has been read and stays behind the cursor, but just one byte follows it.
        Assert.Equal(("", 4), (text, buf.position));
        Assert.Equal(PB_NO_ERROR, buf.readInt32(out var value));
        Assert.Equal((0, 4), (value, buf.position));
        // A smaller number still finds its byte.
        Assert.Equal(PB_NO_ERROR, buf.readUInt8(out var last));
        Assert.Equal((65, 5), (last, buf.position));
        // At the end the count itself reads as zero, less than the one byte that a closing zero
        // takes.
        Assert.Equal(PB_ERR_STR_LEN_TOO_SMALL, buf.readString(out _, 64));
    }

    [Fact]
    public void The_cursor_moves_to_any_byte_but_not_to_the_end()
    {
        var buf = new PbReadBuf(new byte[8], 8);
        buf.setUsedSize(7);
        // 8 is passed over without an error, and the cursor stays at 7.
        buf.setUsedSize(8);
        Assert.Equal((7, 1), (buf.getUsedSize(), buf.getLeftSize()));
    }

    [Theory]
    [InlineData(ProtoUnsafeBitMode.UnSafeModeAlign)]
    [InlineData(ProtoUnsafeBitMode.UnsafeModeNoAlign)]
    public void Both_ways_of_storing_give_the_same_bytes_and_refuse_what_does_not_fit(ProtoUnsafeBitMode mode)
    {
        UnsafeBitConvert.BitMode = mode;
        var bytes = new byte[9];
        var offset = 1;
        UnsafeBitConvert.WriteBytes(0x01020304, bytes, ref offset);
        UnsafeBitConvert.WriteBytes((short)0x0506, bytes, ref offset);
        Assert.Equal(7, offset);
        Assert.Equal((0x01020304, 0x0506), (BitConverter.ToInt32(bytes, 1), BitConverter.ToInt16(bytes, 5)));
        // Four bytes from 7 on would end at 11, past the 9.
        Assert.Throws<ArgumentOutOfRangeException>("offset", () => UnsafeBitConvert.WriteBytes(1, bytes, ref offset));
        Assert.Throws<ArgumentNullException>("dest", () => UnsafeBitConvert.WriteBytes(1, null!, ref offset));
    }
}
