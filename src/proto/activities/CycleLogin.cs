using Holm.Core;

namespace Holm.Proto;

/// <summary>The state of a day.</summary>
public enum CycleLoginActSignState
{
    CYCLE_LOGIN_STATE_NONE = 0,
    CYCLE_LOGIN_STATE_CAN_SIGN = 1,
    CYCLE_LOGIN_STATE_DONE = 2,
    CYCLE_LOGIN_STATE_CAN_RESIGN = 3, // missed, and can be bought
}

/// <summary>Seven days of logging in, over and over.</summary>
[Message(10635)]
public sealed partial class CSNotifyCycleLoginActCfg
{
    public uint GoodsID; // good that opens the high rewards
    public uint CfgCnt;

    [Counted(nameof(CfgCnt), 7)]
    public CSCycleLoginActCfgEntry[] CfgList;
}

/// <summary>A day.</summary>
[Record]
public sealed partial class CSCycleLoginActCfgEntry
{
    public int LoginDay;
    public uint ReSignMoneyType; // CurrencyType of signing in late
    public uint ReSignMoneyNum;
    public uint DangweiCnt;

    [Counted(nameof(DangweiCnt), 2)]
    public CSCycleLoginActBootyDangwei[] DangweiList;
}

/// <summary>One of a day's rewards.</summary>
[Record]
public sealed partial class CSCycleLoginActBootyDangwei
{
    public int DangweiID; // 1 normal, 2 high
    public CSBootyAwardList BootyAwardList;
}

/// <summary>The state of the days.</summary>
[Message(10636)]
public sealed partial class CSNotifyCycleLoginActData
{
    public byte IsPay; // 1: the high rewards are open
    public int DaysCnt;

    [Counted(nameof(DaysCnt), 7)]
    public CSCycleLoginActEntry[] DaysList;
}

/// <summary>A day.</summary>
[Record]
public sealed partial class CSCycleLoginActEntry
{
    public uint Days;
    public byte SignState; // CycleLoginActSignState
    public int AwardDangweiCnt;

    [Counted(nameof(AwardDangweiCnt), 2)]
    public int[] AwardDangweiList;
}

/// <summary>Signs in for a day, in time or late.</summary>
[Message(10637)]
public sealed partial class CSCycleLoginSignReq
{
    public int Days;
}

[Message(10638)]
public sealed partial class CSCycleLoginSignRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyAwardList;
}
