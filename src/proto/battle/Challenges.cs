using Holm.Core;

namespace Holm.Proto;

/// <summary>Buys an attempt.</summary>
[Message(5601)]
public sealed partial class CSChallengeActBuyCountReq
{
    public int ChallengeID;
}

[Message(5602)]
public sealed partial class CSChallengeActBuyCountRes
{
    public int ChallengeID;
    public ProtoResult Result;
}

/// <summary>Opening times of the challenges.</summary>
[Message(5603)]
public sealed partial class CSNotifyChallengeActTime
{
    public int NotifyCount;

    [Counted(nameof(NotifyCount), 16)]
    public CSNotifyChallengeActTimeEntry[] NotifyList;
}

/// <summary>When a challenge is open.</summary>
[Record]
public sealed partial class CSNotifyChallengeActTimeEntry
{
    public int ChallengeID;
    public int OpenTime;
    public int EndTime;
    public int LeftTime;
}

/// <summary>Attempts of the resource levels; replaces the list before.</summary>
[Message(5605)]
public sealed partial class CSNotifyReplicaChallengeData
{
    public int Count;

    [Counted(nameof(Count), 8)]
    public CSReplicaChallengeEntry[] List;
}

/// <summary>Attempts used, bought and granted, and sweeps used.</summary>
[Record]
public sealed partial class CSReplicaChallengeEntry
{
    public int ChallengeID;
    public int BattleCount;
    public int BuyBattleNum;
    public int GmAddBattleCnt;
    public int SaoDangCount;
}
