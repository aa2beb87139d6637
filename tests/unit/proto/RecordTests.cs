/*
 * Pins the packed form of a ProtoResult: 5 in four bytes, the count 1 in one, the text's length 3
 * in four, then a, b and a closing zero, together 4 + 1 + 4 + 3 = 12.
 */
using Holm.Core;

namespace Holm.Proto.Tests;

public sealed class RecordTests
{
    [Fact]
    public void A_result_with_one_parameter_is_twelve_bytes()
    {
        var result = new ProtoResult { Ret = 5, ParamCnt = 1 };
        result.Params[0] = "ab";
        var buf = new PbWriteBuf(64);
        Assert.Equal(PbError.ErrorType.PB_NO_ERROR, result.pack(buf, 0, new PbStack()));
        Assert.Equal("000000050100000003616200", Convert.ToHexString(buf.beginPtr!, 0, buf.position));
    }
}
