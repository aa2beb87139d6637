using Holm.Core;

namespace Holm.Proto;

[Message(10625)]
public sealed partial class CSNotifyTurnTableCfg
{
    public CSTurnTableResouceConfig ResourceCfg;
    public CSTurnTableParamConfig FuncParamCfg;
    public int GridCfgCnt;
    [Counted(nameof(GridCfgCnt), 16)] public CSTurnTableGridConfig[] GridCfgList;
    public int BoxCfgCnt;
    [Counted(nameof(BoxCfgCnt), 10)] public CSTurnTableBoxConfig[] BoxCfgList;
    public int AwardPoolCnt;
    [Counted(nameof(AwardPoolCnt), 8)] public CSTurnTableAwardPoolConfig[] AwardPoolList;
}

[Record]
public sealed partial class CSTurnTableResouceConfig
{
    [MaxBytes(128)] public string Name;
    [MaxBytes(128)] public string Icon;
    [MaxBytes(128)] public string Resource;
}

[Record]
public sealed partial class CSTurnTableParamConfig
{
    public uint MultyTurnCnt;
    public uint CostItemID;
    public uint CostMoneyType;
    public uint CostMoneyCntOnce;
    public uint CostMoneyCntMulty;
    public int FreeInterval;
}

[Record]
public sealed partial class CSTurnTableGridConfig
{
    public uint GridID;
    public byte IsFinalReward;
    public uint Rate;
    public int LotteryMaxCnt;
    [MaxBytes(128)] public string ShowRate;
    public CSBootyAwardList BootyList;
    public uint AwardPoolID;
}

[Record]
public sealed partial class CSTurnTableBoxConfig
{
    public int LotteryCnt;
    [MaxBytes(128)] public string BoxIcon;
    public CSBootyAwardList BootyList;
}

[Record]
public sealed partial class CSTurnTableAwardPoolConfig
{
    public uint AwardPoolID;
    public uint BootyCnt;
    [Counted(nameof(BootyCnt), 8)] public CSBootyAwardList[] BootyList;
}

[Message(10626)]
public sealed partial class CSNotifyTurnTableData
{
    public int LotteryCnt;
    public int CurrLotteryCnt;
    public int RecvBoxCnt;
    [Counted(nameof(RecvBoxCnt), 10)] public int[] RecvBoxList;
    public uint DailyFreeLotteryTime;
    public int MaxAwardBootyIdx;
}

[Message(10627)]
public sealed partial class CSTurnTableLotteryReq
{
    public uint LotteryCnt;
}

[Message(10628)]
public sealed partial class CSTurnTableLotteryRes
{
    public ProtoResult Result;
    public uint HitGridCnt;
    [Counted(nameof(HitGridCnt), 16)] public uint[] HitGridList;
    public CSBootyAwardList BootyAwardList;
}

[Message(10629)]
public sealed partial class CSTurnTableRecvAwardReq
{
    public int LotteryCnt;
}

[Message(10630)]
public sealed partial class CSTurnTableRecvAwardRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyAwardList;
}

[Message(10631, Member = "CSTurnTableChooseBootyReq")]
public sealed partial class CSTurnTableChooseBootyReq
{
    public int BootyIDIdx;
}

[Message(10632, Member = "CSTurnTableChooseBootyRes")]
public sealed partial class CSTurnTableChooseBootyRes
{
    public ProtoResult Result;
}
