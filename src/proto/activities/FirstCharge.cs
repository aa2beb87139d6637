using Holm.Core;

namespace Holm.Proto;

[Message(10040)]
public sealed partial class CSNotifyFirstKJActCfg
{
    public int CfgCnt;
    [Counted(nameof(CfgCnt), 6)] public CSFirstKJActCfgEntry[] CfgList;
}

[Record]
public sealed partial class CSFirstKJActCfgEntry
{
    public uint DangWei;
    [MaxBytes(128)] public string Title;
    [MaxBytes(128)] public string MinTitle;
    [MaxBytes(128)] public string MinTitleBg;
    [MaxBytes(256)] public string ShowText;
    [MaxBytes(256)] public string TabName;
    [MaxBytes(128)] public string TabIcon;
    public float TabIconX;
    public float TabIconY;
    public uint RequiredRmb;
    public byte ShowType;
    public int ShowModule;
    [MaxBytes(128)] public string ShowPic;
    [MaxBytes(128)] public string ShowPicBg;
    public float ShowPicX;
    public float ShowPicY;
    public int TotalAwardDays;
    [Counted(nameof(TotalAwardDays), 3)] public CSBootyAwardList[] BootyList;
    public int CreateRoleDay;
    public int GoodsID;
}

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

[Message(10043)]
public sealed partial class CSNotifyFirstKJActData
{
    public uint KJRmb;
    public int DataCnt;
    [Counted(nameof(DataCnt), 6)] public CSFirstKJActDataEntry[] DataList;
    public byte IsReset;
}

[Record]
public sealed partial class CSFirstKJActDataEntry
{
    public uint DangWei;
    public uint ActiveTime;
    public uint AwardDays;
    public uint State;
}
