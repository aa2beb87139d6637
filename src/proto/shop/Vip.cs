using Holm.Core;

namespace Holm.Proto;

/// <summary>What each VIP level gives.</summary>
[Message(10204)]
public sealed partial class CSNotifyVipCfg
{
    public uint LevelCfgCnt;

    [Counted(nameof(LevelCfgCnt), 16)]
    public CSVipLevelCfgEntry[] LevelCfgList;
    public uint GiftCfgCnt;

    [Counted(nameof(GiftCfgCnt), 16)]
    public CSVipGiftCfgEntry[] GiftCfgList;
}

/// <summary>The privileges of one level.</summary>
[Record]
public sealed partial class CSVipLevelCfgEntry
{
    public uint VipLevel;
    public uint NeedScore; // score that reaches it
    public uint ShowCreatDayLimit;
    public uint ShowKJRmbLimit;
    public uint ShowItemID;
    public CSBootyAwardList BootyList;

    [Fixed(4)]
    public CSChapterHangCurrencyMulti[] HangDropCurrencyMulti;
    public uint TourGuanJiTime; // longest tour
    public uint TripleSpeed; // battles at triple speed
    public uint DailyStmaBuyCnt; // stamina purchases more a day
    public uint MaxStmaAdd; // stamina more at most
    public uint ShopRefreshCnt;

    [Fixed(5)]
    public CSVipFreeSkillEntry[] FreeSkill;
    public uint ResourceChallengeBuyCnt;
    public uint ResourceChallengeSaoDang;
    public uint EliteChallengeBuyCnt;

    [Fixed(5)]
    public CSVipFreeSkillEntry[] SkillUse;

    [Fixed(23), MaxBytes(256)]
    public string[] Desc;
    public uint AutoFight;
}

/// <summary>How many times as much of a currency a tour gives.</summary>
[Record]
public sealed partial class CSChapterHangCurrencyMulti
{
    public byte Type; // CurrencyType
    public float Multi;
}

/// <summary>An item for battles and how often it is free.</summary>
[Record]
public sealed partial class CSVipFreeSkillEntry
{
    public uint ID;
    public uint Cnt;
}

/// <summary>The gift pack of a level.</summary>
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

/// <summary>The role's level, and what it took.</summary>
[Message(10205)]
public sealed partial class CSNotifyVipData
{
    public uint VipLevel;
    public uint VipScore;
    public uint IsRecvDaily; // 1: today's reward is taken
    public uint GiftCnt;

    [Counted(nameof(GiftCnt), 16)]
    public uint[] GiftList; // gift packs bought
}
