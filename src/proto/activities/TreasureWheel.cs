using Holm.Core;

namespace Holm.Proto;

[Message(10644)]
public sealed partial class CSNotifyXianJunActCfg
{
    public uint XianJunActCfgCnt;
    [Counted(nameof(XianJunActCfgCnt), 12)] public CSXianJunActCfgEntry[] XianJunActCfgList;
    public uint CumuBootyCfgCnt;
    [Counted(nameof(CumuBootyCfgCnt), 10)] public CSXianJunCumuBootyCfgEntry[] CumuBootyCfgList;
    public uint XianJunActParamCfgCnt;
    [Counted(nameof(XianJunActParamCfgCnt), 20)] public CSXianJunActParamCfgEntry[] XianJunActParamCfgList;
}

[Record]
public sealed partial class CSXianJunActCfgEntry
{
    public uint CellID;
    public uint CellType;
    public CSBootyAwardList BootyList;
    [MaxBytes(128)] public string ShowRate;
}

[Record]
public sealed partial class CSXianJunCumuBootyCfgEntry
{
    public uint CumuCnt;
    [MaxBytes(128)] public string Icon;
    public CSBootyAwardList BootyList;
}

[Record]
public sealed partial class CSXianJunActParamCfgEntry
{
    public uint FuncID;
    public uint FuncValue;
}

[Message(10645)]
public sealed partial class CSNotifyXianJunActData
{
    public uint TotalTurnCnt;
    public uint XianYunValue;
    public uint AwardCumuBootyCnt;
    [Counted(nameof(AwardCumuBootyCnt), 10)] public uint[] AwardCumuBootyList;
    public uint LastFreeTime;
}

[Message(10646)]
public sealed partial class CSXianJunActTurnReq
{
    public uint TurnCnt;
}

[Message(10647)]
public sealed partial class CSXianJunActTurnRes
{
    public ProtoResult Result;
    public CSXianJunActHitCellList HitCellList;
    public CSBootyAwardList BootyAwardList;
}

[Record]
public sealed partial class CSXianJunActHitCellList
{
    public uint HitCellCnt;
    [Counted(nameof(HitCellCnt), 32)] public uint[] HitCellID;
}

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

[Message(10650)]
public sealed partial class CSNotifyGlobalXianJunActData
{
    public uint Idx;
    public uint GlobalDataCnt;
    [Counted(nameof(GlobalDataCnt), 10)] public CSGlobalXianJunActDataEntry[] GlobalDataList;
}

[Record]
public sealed partial class CSGlobalXianJunActDataEntry
{
    [MaxBytes(64)] public string Name;
    public CSBootyAwardList AwardList;
}
