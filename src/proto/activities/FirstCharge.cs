using Holm.Core;

namespace Holm.Proto;

/// <summary>Packs for the first payment, which pay over up to three days.</summary>
[Message(10040)]
public sealed partial class CSNotifyFirstKJActCfg
{
    public int CfgCnt;

    [Counted(nameof(CfgCnt), 6)]
    public CSFirstKJActCfgEntry[] CfgList;
}

/// <summary>A pack.</summary>
[Record]
public sealed partial class CSFirstKJActCfgEntry
{
    public uint DangWei; // names it

    [MaxBytes(128)]
    public string Title;

    [MaxBytes(128)]
    public string MinTitle;

    [MaxBytes(128)]
    public string MinTitleBg;

    [MaxBytes(256)]
    public string ShowText;

    [MaxBytes(256)]
    public string TabName;

    [MaxBytes(128)]
    public string TabIcon;
    public float TabIconX;
    public float TabIconY;
    public uint RequiredRmb;
    public byte ShowType; // 1: shows the picture, else the model
    public int ShowModule;

    [MaxBytes(128)]
    public string ShowPic;

    [MaxBytes(128)]
    public string ShowPicBg;
    public float ShowPicX;
    public float ShowPicY;
    public int TotalAwardDays;

    [Counted(nameof(TotalAwardDays), 3)]
    public CSBootyAwardList[] BootyList; // one for each day
    public int CreateRoleDay; // offered to roles at least so many days old
    public int GoodsID;
}

/// <summary>Takes a pack's next day.</summary>
[Message(10041)]
public sealed partial class CSFirstKJGiftAwardReq
{
    public uint DangWei;
}

[Message(10042)]
public sealed partial class CSFirstKJGiftAwardRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyAwardList;
}

/// <summary>The player's packs.</summary>
[Message(10043)]
public sealed partial class CSNotifyFirstKJActData
{
    public uint KJRmb;
    public int DataCnt;

    [Counted(nameof(DataCnt), 6)]
    public CSFirstKJActDataEntry[] DataList;
    public byte IsReset;
}

/// <summary>One pack.</summary>
[Record]
public sealed partial class CSFirstKJActDataEntry
{
    public uint DangWei;
    public uint ActiveTime; // 0: not bought
    public uint AwardDays; // days taken
    public uint State; // 1: a day can be taken now
}
