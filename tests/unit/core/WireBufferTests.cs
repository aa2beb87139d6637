using Holm.Core;
using static Holm.Core.PbError.ErrorType;

namespace Holm.Core.Tests;

public sealed class WireBufferTests
{
    [Theory]
    [InlineData(null, 1, "0000000100")]
    [InlineData("abc", 4, "0000000461626300")]
    [InlineData("a\0", 8, "000000026100")]
    [InlineData("好", 4, "00000004E5A5BD00")]
    public void A_text_is_its_byte_count_the_text_and_one_zero(string? text, int max, string bytes)
    {
        var buf = new PbWriteBuf(64);
        Assert.Equal(PB_NO_ERROR, buf.writeString(text, max));
        Assert.Equal(bytes, Convert.ToHexString(buf.beginPtr!, 0, buf.position));
    }

    [Fact]
    public void What_is_cut_off_reads_as_zero_and_a_text_that_runs_past_the_data_is_refused()
    {
        var buf = new PbReadBuf([0, 0, 0, 9, 65], 5);
        Assert.Equal(PB_ERR_STR_LEN_TOO_BIG, buf.readString(out var text, 64));
        Assert.Equal(("", 4), (text, buf.position));
        Assert.Equal(PB_NO_ERROR, buf.readInt32(out var value));
        Assert.Equal((0, 4), (value, buf.position));
    }
}
