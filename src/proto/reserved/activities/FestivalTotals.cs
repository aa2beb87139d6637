/*
 * Claims rewards from three running totals, each with its own pair of messages. The first and
 * third are keyed by CumuMoney, and their answers don't repeat it, so the caller must remember it.
 * The second is keyed by CumuMoneyLevel, which its answer returns together with an ActivityID.
 */
using Holm.Core;

namespace Holm.Proto;

/// <summary>Takes a reward.</summary>
[Message(10351)]
public sealed partial class CSGetFestCumuKJAwardReq
{
    public int CumuMoney;
}

[Message(10352)]
public sealed partial class CSGetFestCumuKJAwardRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyAwardList;
}

/// <summary>Takes a reward.</summary>
[Message(10357)]
public sealed partial class CSGetFestCumuConsumeAwardReq
{
    public int CumuMoneyLevel;
}

[Message(10358)]
public sealed partial class CSGetFestCumuConsumeAwardRes
{
    public ProtoResult Result;
    public int ActivityID;
    public int CumuMoneyLevel;
    public CSBootyAwardList BootyAwardList;
}

/// <summary>Takes a reward.</summary>
[Message(10363)]
public sealed partial class CSGetFestRmbCumuKJAwardReq
{
    public int CumuMoney;
}

[Message(10364)]
public sealed partial class CSGetFestRmbCumuKJAwardRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyAwardList;
}
