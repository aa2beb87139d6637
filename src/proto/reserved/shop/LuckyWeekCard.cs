/*
 * Chooses a reward for a day (10392), claims it by day (10394) and reports a look at the card
 * (10396). Only the reply to the claim lists rewards.
 */
using Holm.Core;

namespace Holm.Proto;

/// <summary>Chooses a day's reward.</summary>
[Message(10392)]
public sealed partial class CSChangeLuckyWeekCardReq
{
    public uint Day;
    public uint BootyID;
}

[Message(10393)]
public sealed partial class CSChangeLuckyWeekCardRes
{
    public ProtoResult Result;
}

/// <summary>Takes a day's reward.</summary>
[Message(10394)]
public sealed partial class CSLuckyWeekCardAwardReq
{
    /// <summary>
    /// Signed here, but uint in the request that chooses the reward.
    /// </summary>
    public int Day;
}

[Message(10395)]
public sealed partial class CSLuckyWeekCardAwardRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyAwardList;
}

/// <summary>The player looked at the card.</summary>
[Message(10396)]
public sealed partial class CSClickLuckyWeekReq
{
    public byte Reserve;
}

[Message(10397)]
public sealed partial class CSClickLuckyWeekRes
{
    public ProtoResult Result;
}
