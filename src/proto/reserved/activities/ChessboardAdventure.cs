/*
 * Carries the requests of a dice board game: rolling, claiming the reward for laps, exchanging
 * goods, and claiming task and floor rewards. Every request is followed by an answer with a result
 * and one booty list. The answers don't repeat the lap, good, task or floor asked for, so the
 * caller has to keep that until the answer comes.
 */
using Holm.Core;

namespace Holm.Proto;

/// <summary>Rolls dice.</summary>
[Message(5901)]
public sealed partial class CSDiceRollReq
{
    public int Cnt;
}

/// <summary>What they show, and what it gave.</summary>
[Message(5902)]
public sealed partial class CSDiceRollRes
{
    public ProtoResult Result;
    /// <summary>
    /// Says how many entries of DiceValList count, at most 10. For dice showing 2, 5 and 6 it is 3,
    /// and each entry holds one value in RollVal.
    /// </summary>
    public int RollCnt;

    [Counted(nameof(RollCnt), 10)]
    public CSDiceRollResEnrty[] DiceValList;
    public CSBootyAwardList BootyList;
}

/// <summary>One die.</summary>
[Record]
public sealed partial class CSDiceRollResEnrty
{
    public int RollVal;
}

/// <summary>Takes the reward for so many laps.</summary>
[Message(5903)]
public sealed partial class CSGetRoundAwardReq
{
    public int Round;
}

[Message(5904)]
public sealed partial class CSGetRoundAwardRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyList;
}

/// <summary>Buys a good.</summary>
[Message(5913)]
public sealed partial class CSJHExchangeCommodityReq
{
    public int ExchangeID;
    public int ExchangeCnt;
}

[Message(5914)]
public sealed partial class CSJHExchangeCommodityRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyList;
}

/// <summary>Takes a task's reward.</summary>
[Message(5915)]
public sealed partial class CSGetJHTaskAwardReq
{
    public uint TaskID;
}

[Message(5916)]
public sealed partial class CSGetJHTaskAwardRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyList;
}

/// <summary>Takes a floor's reward.</summary>
[Message(5918)]
public sealed partial class CSGetJHShopExtraAwardReq
{
    public int Floos;
}

[Message(5919)]
public sealed partial class CSGetJHShopExtraAwardRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyList;
}
