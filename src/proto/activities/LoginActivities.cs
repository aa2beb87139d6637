using Holm.Core;

namespace Holm.Proto;

/// <summary>The state of a day's reward.</summary>
public enum LoginActSignStatus
{
    LOGIN_ACT_NONE_STATUS = 0,
    LOGIN_ACT_SUPP_SIGNIN_STATUS = 1, // can be made up for
    LOGIN_ACT_CAN_RECV_STATUS = 2,
    LOGIN_ACT_HAD_RECV_STATUS = 3,
    LOGIN_ACT_UN_RECV_STATUS = 4,
}

/// <summary>Rewards for logging in, free and paid. Several activities share these messages.</summary>
[Message(10168)]
public sealed partial class CSNotifyLoginActCfg
{
    public uint ActivityType; // ActivityType
    public int LoginActCnt;

    [Counted(nameof(LoginActCnt), 14)]
    public CSLoginActCfgEntry[] LoginActList;
}

/// <summary>A day.</summary>
[Record]
public sealed partial class CSLoginActCfgEntry
{
    public uint ActivityType;
    public int LoginDay;
    public CSBootyAwardList LoginBootyList;
    public CSBootyAwardList PPPBootyList; // for those who bought the paid rewards
    public uint PPPShopID; // good that opens them
    public uint ActResrcID; // looks of the activity
}

/// <summary>The state of the days.</summary>
[Message(10169)]
public sealed partial class CSNotifyLoginActData
{
    public uint ActivityType; // ActivityType
    public byte IsPPP; // 1: the paid rewards are bought
    public uint LoginActCnt;

    [Counted(nameof(LoginActCnt), 14)]
    public CSLoginActEntry[] LoginActList;
}

/// <summary>A day.</summary>
[Record]
public sealed partial class CSLoginActEntry
{
    public int LoginDay;
    public byte LoginStatus; // LoginActSignStatus
    public byte PPPStatus; // LoginActSignStatus
}

/// <summary>Takes the reward of a day.</summary>
[Message(10170)]
public sealed partial class CSLoginActSignReq
{
    public uint ActivityType; // ActivityType
    public int LoginDay;
}

[Message(10171)]
public sealed partial class CSLoginActSignRes
{
    public uint ActivityType;
    public ProtoResult Result;
    public CSBootyAwardList BootyAwardList;
}

/// <summary>Takes all rewards that are due.</summary>
[Message(10172)]
public sealed partial class CSOneKeyLoginActSignReq
{
    public uint ActivityType; // ActivityType
}

[Message(10173)]
public sealed partial class CSOneKeyLoginActSignRes
{
    public uint ActivityType;
    public ProtoResult Result;
    public CSBootyAwardList BootyAwardList;
}
