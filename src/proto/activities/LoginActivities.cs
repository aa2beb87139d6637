using Holm.Core;

namespace Holm.Proto;

public enum LoginActSignStatus
{
    LOGIN_ACT_NONE_STATUS = 0,
    LOGIN_ACT_SUPP_SIGNIN_STATUS = 1,
    LOGIN_ACT_CAN_RECV_STATUS = 2,
    LOGIN_ACT_HAD_RECV_STATUS = 3,
    LOGIN_ACT_UN_RECV_STATUS = 4,
}

[Message(10168)]
public sealed partial class CSNotifyLoginActCfg
{
    public uint ActivityType;
    public int LoginActCnt;
    [Counted(nameof(LoginActCnt), 14)] public CSLoginActCfgEntry[] LoginActList;
}

[Record]
public sealed partial class CSLoginActCfgEntry
{
    public uint ActivityType;
    public int LoginDay;
    public CSBootyAwardList LoginBootyList;
    public CSBootyAwardList PPPBootyList;
    public uint PPPShopID;
    public uint ActResrcID;
}

[Message(10169)]
public sealed partial class CSNotifyLoginActData
{
    public uint ActivityType;
    public byte IsPPP;
    public uint LoginActCnt;
    [Counted(nameof(LoginActCnt), 14)] public CSLoginActEntry[] LoginActList;
}

[Record]
public sealed partial class CSLoginActEntry
{
    public int LoginDay;
    public byte LoginStatus;
    public byte PPPStatus;
}

[Message(10170)]
public sealed partial class CSLoginActSignReq
{
    public uint ActivityType;
    public int LoginDay;
}

[Message(10171)]
public sealed partial class CSLoginActSignRes
{
    public uint ActivityType;
    public ProtoResult Result;
    public CSBootyAwardList BootyAwardList;
}

[Message(10172)]
public sealed partial class CSOneKeyLoginActSignReq
{
    public uint ActivityType;
}

[Message(10173)]
public sealed partial class CSOneKeyLoginActSignRes
{
    public uint ActivityType;
    public ProtoResult Result;
    public CSBootyAwardList BootyAwardList;
}
