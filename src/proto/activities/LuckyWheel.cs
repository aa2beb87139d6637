using Holm.Core;

namespace Holm.Proto;

/// <summary>A wheel whose main prize the player chooses.</summary>
[Message(10625)]
public sealed partial class CSNotifyTurnTableCfg
{
    public CSTurnTableResouceConfig ResourceCfg;
    public CSTurnTableParamConfig FuncParamCfg;
    public int GridCfgCnt;

    [Counted(nameof(GridCfgCnt), 16)]
    public CSTurnTableGridConfig[] GridCfgList;
    public int BoxCfgCnt;

    [Counted(nameof(BoxCfgCnt), 10)]
    public CSTurnTableBoxConfig[] BoxCfgList;
    public int AwardPoolCnt;

    [Counted(nameof(AwardPoolCnt), 8)]
    public CSTurnTableAwardPoolConfig[] AwardPoolList;
}

/// <summary>How it looks.</summary>
[Record]
public sealed partial class CSTurnTableResouceConfig
{
    [MaxBytes(128)]
    public string Name;

    [MaxBytes(128)]
    public string Icon;

    [MaxBytes(128)]
    public string Resource;
}

/// <summary>What turns cost.</summary>
[Record]
public sealed partial class CSTurnTableParamConfig
{
    public uint MultyTurnCnt; // turns of the larger button
    public uint CostItemID;
    public uint CostMoneyType;
    public uint CostMoneyCntOnce;
    public uint CostMoneyCntMulty;
    public int FreeInterval; // seconds between two free turns
}

/// <summary>A field.</summary>
[Record]
public sealed partial class CSTurnTableGridConfig
{
    public uint GridID;
    public byte IsFinalReward; // 1: the main prize
    public uint Rate;
    public int LotteryMaxCnt; // turns after which it is sure

    [MaxBytes(128)]
    public string ShowRate;
    public CSBootyAwardList BootyList;
    public uint AwardPoolID;
}

/// <summary>The box for so many turns.</summary>
[Record]
public sealed partial class CSTurnTableBoxConfig
{
    public int LotteryCnt;

    [MaxBytes(128)]
    public string BoxIcon;
    public CSBootyAwardList BootyList;
}

/// <summary>Main prizes to choose from.</summary>
[Record]
public sealed partial class CSTurnTableAwardPoolConfig
{
    public uint AwardPoolID;
    public uint BootyCnt;

    [Counted(nameof(BootyCnt), 8)]
    public CSBootyAwardList[] BootyList;
}

/// <summary>The player's wheel.</summary>
[Message(10626)]
public sealed partial class CSNotifyTurnTableData
{
    public int LotteryCnt; // all turns so far
    public int CurrLotteryCnt; // turns that count towards the main prize
    public int RecvBoxCnt;

    [Counted(nameof(RecvBoxCnt), 10)]
    public int[] RecvBoxList; // boxes taken, by their turns
    public uint DailyFreeLotteryTime; // server second of the last free turn
    public int MaxAwardBootyIdx; // place of the chosen main prize; -1: none
}

/// <summary>Turns the wheel.</summary>
[Message(10627)]
public sealed partial class CSTurnTableLotteryReq
{
    public uint LotteryCnt;
}

/// <summary>The fields hit, in order.</summary>
[Message(10628)]
public sealed partial class CSTurnTableLotteryRes
{
    public ProtoResult Result;
    public uint HitGridCnt;

    [Counted(nameof(HitGridCnt), 16)]
    public uint[] HitGridList;
    public CSBootyAwardList BootyAwardList;
}

/// <summary>Takes a box.</summary>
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

/// <summary>Chooses the main prize by its place.</summary>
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
