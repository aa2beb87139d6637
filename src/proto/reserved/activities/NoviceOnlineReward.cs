/*
 * Claims a reward named by ActivityType and TaskID together; the answer repeats neither, so the
 * caller must remember both.
 */
using Holm.Core;

namespace Holm.Proto;

/// <summary>Takes a reward.</summary>
[Message(10232)]
public sealed partial class CSNoviceRewardActRecvReq
{
    public uint ActivityType;
    public uint TaskID;
}

[Message(10233)]
public sealed partial class CSNoviceRewardActRecvRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyAwardList;
}
