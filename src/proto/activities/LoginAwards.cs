using Holm.Core;

namespace Holm.Proto;

/// <summary>The state of a festival's day.</summary>
public enum SignInStateType
{
    SIGNIN_STATE_DONE = 1, // the reward is taken
    SIGNIN_STATE_CAN = 2,
    SIGNIN_STATE_CANNOT = 3,
}

/// <summary>A reward for each day of a festival.</summary>
[Message(10054)]
public sealed partial class CSNotifyFestivalSignActCfg
{
    public int ConfigCnt;

    [Counted(nameof(ConfigCnt), 30)]
    public CSFestivalSignActCfgEntry[] ConfigList;
}

/// <summary>A day.</summary>
[Record]
public sealed partial class CSFestivalSignActCfgEntry
{
    public uint Days;
    public CSBootyAwardList BootyAwardList;

    [MaxBytes(64)]
    public string Title;
}

/// <summary>The state of the days.</summary>
[Message(10055)]
public sealed partial class CSNotifyFestivalSignActData
{
    public int GiftCnt;

    [Counted(nameof(GiftCnt), 30)]
    public CSFestivalSignActGiftEntry[] FestivalSignActGiftList;
}

/// <summary>A day.</summary>
[Record]
public sealed partial class CSFestivalSignActGiftEntry
{
    public uint Days;
    public byte State; // SignInStateType
}

/// <summary>Takes a day's reward.</summary>
[Message(10056)]
public sealed partial class CSFestivalSignActSignReq
{
    public int SignDay;
}

[Message(10057)]
public sealed partial class CSFestivalSignActSignRes
{
    public int SignDay;
    public ProtoResult Result;
    public CSBootyAwardList BootyAwardList;
}

/// <summary>Push: a reward for each day of logging in.</summary>
[Message(10086)]
public sealed partial class CSLoginAwardCfg
{
    public uint CfgNum;

    [Counted(nameof(CfgNum), 14)]
    public CSLoginAwardCfgEntry[] CfgList;
}

/// <summary>A day.</summary>
[Record]
public sealed partial class CSLoginAwardCfgEntry
{
    public uint Day;
    public CSBootyAwardList BootyAwardList;
}

/// <summary>Takes the reward that is due.</summary>
[Message(10087)]
public sealed partial class CSLoginAwardReq
{
    public byte Reserve;
}

[Message(10088)]
public sealed partial class CSLoginAwardRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyAwardList;
}

/// <summary>Push: the state of the days.</summary>
[Message(10089)]
public sealed partial class CSLoginAwardData
{
    public uint Num;

    [Counted(nameof(Num), 14)]
    public CSLoginAwardDataEntry[] DataList;
}

/// <summary>A day.</summary>
[Record]
public sealed partial class CSLoginAwardDataEntry
{
    public uint Day;
    public byte State;
}
