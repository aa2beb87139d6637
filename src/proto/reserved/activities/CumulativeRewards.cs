/*
 * Claims the reward of one level; the answer repeats CumuMoneyLevel and adds an ActivityID that
 * the request doesn't send.
 */
using Holm.Core;

namespace Holm.Proto;

/// <summary>Takes a reward.</summary>
[Message(10003)]
public sealed partial class CSGetCumuConsumeAwardReq
{
    public int CumuMoneyLevel;
}

[Message(10004)]
public sealed partial class CSGetCumuConsumeAwardRes
{
    public ProtoResult Result;
    public int ActivityID;
    public int CumuMoneyLevel;
    public CSBootyAwardList BootyAwardList;
}
