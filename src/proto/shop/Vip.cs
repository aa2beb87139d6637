using Holm.Core;

namespace Holm.Proto;

[Message(10204)]
public sealed partial class CSNotifyVipCfg
{
    public uint LevelCfgCnt;
    [Counted(nameof(LevelCfgCnt), 16)] public CSVipLevelCfgEntry[] LevelCfgList;
    public uint GiftCfgCnt;
    [Counted(nameof(GiftCfgCnt), 16)] public CSVipGiftCfgEntry[] GiftCfgList;
}

[Record]
public sealed partial class CSVipLevelCfgEntry
{
    public uint VipLevel;
    public uint NeedScore;
    public uint ShowCreatDayLimit;
    public uint ShowKJRmbLimit;
    public uint ShowItemID;
    public CSBootyAwardList BootyList;
    [Fixed(4)] public CSChapterHangCurrencyMulti[] HangDropCurrencyMulti;
    public uint TourGuanJiTime;
    public uint TripleSpeed;
    public uint DailyStmaBuyCnt;
    public uint MaxStmaAdd;
    public uint ShopRefreshCnt;
    [Fixed(5)] public CSVipFreeSkillEntry[] FreeSkill;
    public uint ResourceChallengeBuyCnt;
    public uint ResourceChallengeSaoDang;
    public uint EliteChallengeBuyCnt;
    [Fixed(5)] public CSVipFreeSkillEntry[] SkillUse;
    [Fixed(23), MaxBytes(256)] public string[] Desc;
    public uint AutoFight;
}

[Record]
public sealed partial class CSChapterHangCurrencyMulti
{
    public byte Type;
    public float Multi;
}

[Record]
public sealed partial class CSVipFreeSkillEntry
{
    public uint ID;
    public uint Cnt;
}

[Record]
public sealed partial class CSVipGiftCfgEntry
{
    public uint GiftID;
    public uint VipLevel;
    public uint CurrencyType;
    public uint OriginalPrice;
    public uint CurrencyCnt;
    public uint Discount;
    public CSBootyAwardList BootyList;
}

[Message(10205)]
public sealed partial class CSNotifyVipData
{
    public uint VipLevel;
    public uint VipScore;
    public uint IsRecvDaily;
    public uint GiftCnt;
    [Counted(nameof(GiftCnt), 16)] public uint[] GiftList;
}

[Message(10206)]
public sealed partial class CSVipBuyGiftReq
{
    public uint GiftID;
}

[Message(10207)]
public sealed partial class CSVipBuyGiftRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyAwardList;
}

[Message(10208)]
public sealed partial class CSVipDailyReq
{
    public byte Reserved;
}

[Message(10209)]
public sealed partial class CSVipDailyRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyAwardList;
}
