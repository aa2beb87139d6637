using Holm.Core;

namespace Holm.Proto;

/// <summary>Crates that a station collects: their kinds, and how many it holds.</summary>
[Message(10652)]
public sealed partial class CSNotifySupplyStationCfg
{
    public uint MaxSupplyCnt;
    public uint CfgCnt;

    [Counted(nameof(CfgCnt), 10)]
    public CSSupplyStationCfgEntry[] CfgList;
}

/// <summary>A kind of crate.</summary>
[Record]
public sealed partial class CSSupplyStationCfgEntry
{
    public int Num; // names it

    [MaxBytes(128)]
    public string Name;

    [MaxBytes(128)]
    public string Icon;
    public CSBootyAwardList AwardList;
}

/// <summary>The crates there.</summary>
[Message(10653)]
public sealed partial class CSNotifySupplyStationData
{
    public byte IsAll; // 1: the list is complete
    public uint NextSupplyTime; // server second of the next delivery
    public uint SupplyCnt;

    [Counted(nameof(SupplyCnt), 30)]
    public CSSupplyStationDataEntry[] SupplyList;
}

/// <summary>A crate.</summary>
[Record]
public sealed partial class CSSupplyStationDataEntry
{
    public int GID;
    public int Num; // its kind
    public uint ExpiredTime;
}

/// <summary>Takes a crate, or with 0 all.</summary>
[Message(10654)]
public sealed partial class CSGetSupplyReq
{
    public uint GID;
}

/// <summary>The crates taken, and what they held.</summary>
[Message(10655)]
public sealed partial class CSGetSupplyRes
{
    public ProtoResult Result;
    public int GidCnt;

    [Counted(nameof(GidCnt), 30)]
    public uint[] GidList;
    public CSBootyAwardList BootyAwardList;
}

/// <summary>Crates that are gone.</summary>
[Message(10656)]
public sealed partial class CSNotifySupplyExpire
{
    public uint GidCnt;

    [Counted(nameof(GidCnt), 30)]
    public uint[] GidList;
}
