/*
 * Puts money in without stating a sum; the answer gives the money's type, its count and the
 * multiple returned.
 */
using Holm.Core;

namespace Holm.Proto;

/// <summary>Puts the money in.</summary>
[Message(10453)]
public sealed partial class CSZhaoCaiActInputReq
{
    public byte Reserved;
}

/// <summary>What came back.</summary>
[Message(10454)]
public sealed partial class CSZhaoCaiActInputRes
{
    public ProtoResult Result;
    public uint MoneyType;
    public uint MoneyCnt;
    public float ReturnMultiple;
}
