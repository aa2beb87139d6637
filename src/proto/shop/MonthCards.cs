using Holm.Core;

namespace Holm.Proto;

/// <summary>The monthly cards, and the rewards for the score that they bring.</summary>
[Message(10090)]
public sealed partial class CSNotifyMonthCardCfg
{
    public int CardCnt;

    [Counted(nameof(CardCnt), 10)]
    public CSMonthCardCfgEntry[] CardList;
    public int ScoreCfgCnt;

    [Counted(nameof(ScoreCfgCnt), 10)]
    public CSMonthCardScoreCfgEntry[] ScoreCfgList;
    public int PrivilegeCfgCnt;

    [Counted(nameof(PrivilegeCfgCnt), 2)]
    public CSPrivilegeCfgEntry[] PrivilegeCfgList;
}

/// <summary>A card: what it gives at once, each day, and as privileges.</summary>
[Record]
public sealed partial class CSMonthCardCfgEntry
{
    public uint Type; // 1 normal, 2 luxury
    public uint Days;
    public CSBootyAwardList DirectBootyList;
    public CSBootyAwardList DailyBootyList;
    public uint MailID;
    public uint GoodsID;
    public int PrivilegeCnt;

    [Counted(nameof(PrivilegeCnt), 5)]
    public CSPrivilegeCfgEntry[] PrivilegeList;
}

/// <summary>A privilege as a text with its number.</summary>
[Record]
public sealed partial class CSPrivilegeCfgEntry
{
    public uint Type;
    public float Param;

    [MaxBytes(256)]
    public string Text;
}

/// <summary>The reward at a score.</summary>
[Record]
public sealed partial class CSMonthCardScoreCfgEntry
{
    public uint Score;
    public CSBootyAwardList BootyList;
    public byte BigBooty;
}

/// <summary>The player's cards.</summary>
[Message(10091)]
public sealed partial class CSNotifyMonthCardData
{
    public int MonthCardCnt;

    [Counted(nameof(MonthCardCnt), 2)]
    public CSMonthCardDataEntry[] MonthCardList;
    public int RecvMaxScore; // rewards up to this score are taken
}

/// <summary>A card that the player has.</summary>
[Record]
public sealed partial class CSMonthCardDataEntry
{
    public uint Type; // 1 normal, 2 luxury
    public uint BuyTime;
    public uint RecvTime; // last daily reward
    public int EndTime;
}

/// <summary>Takes a card's reward of the day.</summary>
[Message(10092)]
public sealed partial class CSRecvMonthCardAwardReq
{
    public uint Type; // 1 normal, 2 luxury
}

[Message(10093)]
public sealed partial class CSRecvMonthCardAwardRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyList;
}

/// <summary>Takes the rewards that the score is enough for.</summary>
[Message(10094)]
public sealed partial class CSRecvMonthCardScoreReq
{
    public byte Reserve;
}

[Message(10095)]
public sealed partial class CSRecvMonthCardScoreRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyList;
}
