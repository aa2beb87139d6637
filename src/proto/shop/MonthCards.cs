using Holm.Core;

namespace Holm.Proto;

[Message(10090)]
public sealed partial class CSNotifyMonthCardCfg
{
    public int CardCnt;
    [Counted(nameof(CardCnt), 10)] public CSMonthCardCfgEntry[] CardList;
    public int ScoreCfgCnt;
    [Counted(nameof(ScoreCfgCnt), 10)] public CSMonthCardScoreCfgEntry[] ScoreCfgList;
    public int PrivilegeCfgCnt;
    [Counted(nameof(PrivilegeCfgCnt), 2)] public CSPrivilegeCfgEntry[] PrivilegeCfgList;
}

[Record]
public sealed partial class CSMonthCardCfgEntry
{
    public uint Type;
    public uint Days;
    public CSBootyAwardList DirectBootyList;
    public CSBootyAwardList DailyBootyList;
    public uint MailID;
    public uint GoodsID;
    public int PrivilegeCnt;
    [Counted(nameof(PrivilegeCnt), 5)] public CSPrivilegeCfgEntry[] PrivilegeList;
}

[Record]
public sealed partial class CSPrivilegeCfgEntry
{
    public uint Type;
    public float Param;
    [MaxBytes(256)] public string Text;
}

[Record]
public sealed partial class CSMonthCardScoreCfgEntry
{
    public uint Score;
    public CSBootyAwardList BootyList;
    public byte BigBooty;
}

[Message(10091)]
public sealed partial class CSNotifyMonthCardData
{
    public int MonthCardCnt;
    [Counted(nameof(MonthCardCnt), 2)] public CSMonthCardDataEntry[] MonthCardList;
    public int RecvMaxScore;
}

[Record]
public sealed partial class CSMonthCardDataEntry
{
    public uint Type;
    public uint BuyTime;
    public uint RecvTime;
    public int EndTime;
}

[Message(10092)]
public sealed partial class CSRecvMonthCardAwardReq
{
    public uint Type;
}

[Message(10093)]
public sealed partial class CSRecvMonthCardAwardRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyList;
}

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
