using Holm.Core;

namespace Holm.Proto;

[Message(10652)]
public sealed partial class CSNotifySupplyStationCfg
{
    public uint MaxSupplyCnt;
    public uint CfgCnt;
    [Counted(nameof(CfgCnt), 10)] public CSSupplyStationCfgEntry[] CfgList;
}

[Record]
public sealed partial class CSSupplyStationCfgEntry
{
    public int Num;
    [MaxBytes(128)] public string Name;
    [MaxBytes(128)] public string Icon;
    public CSBootyAwardList AwardList;
}

[Message(10653)]
public sealed partial class CSNotifySupplyStationData
{
    public byte IsAll;
    public uint NextSupplyTime;
    public uint SupplyCnt;
    [Counted(nameof(SupplyCnt), 30)] public CSSupplyStationDataEntry[] SupplyList;
}

[Record]
public sealed partial class CSSupplyStationDataEntry
{
    public int GID;
    public int Num;
    public uint ExpiredTime;
}

[Message(10654)]
public sealed partial class CSGetSupplyReq
{
    public uint GID;
}

[Message(10655)]
public sealed partial class CSGetSupplyRes
{
    public ProtoResult Result;
    public int GidCnt;
    [Counted(nameof(GidCnt), 30)] public uint[] GidList;
    public CSBootyAwardList BootyAwardList;
}

[Message(10656)]
public sealed partial class CSNotifySupplyExpire
{
    public uint GidCnt;
    [Counted(nameof(GidCnt), 30)] public uint[] GidList;
}
