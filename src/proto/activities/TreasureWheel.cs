using Holm.Core;

namespace Holm.Proto;

/// <summary>A wheel with boxes for many turns; entries add to those before.</summary>
[Message(10644)]
public sealed partial class CSNotifyXianJunActCfg
{
    public uint XianJunActCfgCnt;

    [Counted(nameof(XianJunActCfgCnt), 12)]
    public CSXianJunActCfgEntry[] XianJunActCfgList;
    public uint CumuBootyCfgCnt;

    [Counted(nameof(CumuBootyCfgCnt), 10)]
    public CSXianJunCumuBootyCfgEntry[] CumuBootyCfgList;
    public uint XianJunActParamCfgCnt;

    [Counted(nameof(XianJunActParamCfgCnt), 20)]
    public CSXianJunActParamCfgEntry[] XianJunActParamCfgList;
}

/// <summary>A field.</summary>
[Record]
public sealed partial class CSXianJunActCfgEntry
{
    public uint CellID;
    public uint CellType;
    public CSBootyAwardList BootyList;

    [MaxBytes(128)]
    public string ShowRate;
}

/// <summary>The box for so many turns.</summary>
[Record]
public sealed partial class CSXianJunCumuBootyCfgEntry
{
    public uint CumuCnt;

    [MaxBytes(128)]
    public string Icon;
    public CSBootyAwardList BootyList;
}

/// <summary>A parameter.</summary>
[Record]
public sealed partial class CSXianJunActParamCfgEntry
{
    public uint FuncID; // 103 seconds between free turns, 107 turns of the larger button, 109 item used, 110 and 111 currency and price of one
    public uint FuncValue;
}

/// <summary>The player's wheel.</summary>
[Message(10645)]
public sealed partial class CSNotifyXianJunActData
{
    public uint TotalTurnCnt;
    public uint XianYunValue;
    public uint AwardCumuBootyCnt;

    [Counted(nameof(AwardCumuBootyCnt), 10)]
    public uint[] AwardCumuBootyList; // boxes taken, by their turns
    public uint LastFreeTime; // server second of the last free turn
}

/// <summary>Turns the wheel.</summary>
[Message(10646)]
public sealed partial class CSXianJunActTurnReq
{
    public uint TurnCnt;
}

/// <summary>The fields hit, and what they gave.</summary>
[Message(10647)]
public sealed partial class CSXianJunActTurnRes
{
    public ProtoResult Result;
    public CSXianJunActHitCellList HitCellList;
    public CSBootyAwardList BootyAwardList;
}

/// <summary>The fields hit, in order.</summary>
[Record]
public sealed partial class CSXianJunActHitCellList
{
    public uint HitCellCnt;

    [Counted(nameof(HitCellCnt), 32)]
    public uint[] HitCellID;
}

/// <summary>Takes a box.</summary>
[Message(10648)]
public sealed partial class CSGetXianJunActBoxAwardReq
{
    public uint CumuCnt;
}

[Message(10649)]
public sealed partial class CSGetXianJunActBoxAwardRes
{
    public ProtoResult Result;
    public uint CumuCnt;
    public CSBootyAwardList BootyAwardList;
}
