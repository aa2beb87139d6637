using Holm.Core;

namespace Holm.Proto;

public enum CycleLoginActSignState
{
    CYCLE_LOGIN_STATE_NONE = 0,
    CYCLE_LOGIN_STATE_CAN_SIGN = 1,
    CYCLE_LOGIN_STATE_DONE = 2,
    CYCLE_LOGIN_STATE_CAN_RESIGN = 3,
}

[Message(10635)]
public sealed partial class CSNotifyCycleLoginActCfg
{
    public uint GoodsID;
    public uint CfgCnt;
    [Counted(nameof(CfgCnt), 7)] public CSCycleLoginActCfgEntry[] CfgList;
}

[Record]
public sealed partial class CSCycleLoginActCfgEntry
{
    public int LoginDay;
    public uint ReSignMoneyType;
    public uint ReSignMoneyNum;
    public uint DangweiCnt;
    [Counted(nameof(DangweiCnt), 2)] public CSCycleLoginActBootyDangwei[] DangweiList;
}

[Record]
public sealed partial class CSCycleLoginActBootyDangwei
{
    public int DangweiID;
    public CSBootyAwardList BootyAwardList;
}

[Message(10636)]
public sealed partial class CSNotifyCycleLoginActData
{
    public byte IsPay;
    public int DaysCnt;
    [Counted(nameof(DaysCnt), 7)] public CSCycleLoginActEntry[] DaysList;
}

[Record]
public sealed partial class CSCycleLoginActEntry
{
    public uint Days;
    public byte SignState;
    public int AwardDangweiCnt;
    [Counted(nameof(AwardDangweiCnt), 2)] public int[] AwardDangweiList;
}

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
