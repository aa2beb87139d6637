using Holm.Core;

namespace Holm.Proto;

/// <summary>What an advert is watched for.</summary>
public enum AdType
{
    AD_TYPE_NONE = 0,
    AD_TYPE_DIAMOND = 1,
    AD_TYPE_GOLD = 2,
    AD_TYPE_STMA = 3,
    AD_TYPE_BOX_SILVER = 4,
    AD_TYPE_BOX_GOLD = 5,
    AD_TYPE_FIRST_SHOP = 6,
    AD_TYPE_REFRESH_SHOP = 7,
    AD_TYPE_BATTLE_BOOTY_DOUBLE = 8,
    AD_TYPE_REFRESH_BATTLE_SKILL = 9,
    AD_TYPE_RELIVE = 10,
    AD_TYPE_EXTRA_WIN_BOX = 11,
    AD_TYPE_EXTRA_FAIL_BOX = 12,
    AD_TYPE_ONE_DRAW = 13,
    AD_TYPE_QUICK_FINISH_BATTLE = 14,
    AD_TYPE_USE_BATTLE_ITEM = 15,
    AD_TYPE_RERAND_SAVE_BATTLE_DATA = 16,
    AD_TYPE_RESET_CHESSBOARD = 17,
    AD_TYPE_ADD_STEP = 18,
    AD_TYPE_RETURN_LAST_STEP = 19,
    AD_TYPE_RANDOM_UPGRADE = 20,
    AD_TYPE_SWITCH_HERO = 21,
    AD_TYPE_REWARD_MISSION_FINISH = 22,
    AD_TYPE_REWARD_MISSION_REFRESH = 23,
    AD_TYPE_DALITY_NORMAL_SUMMON = 24,
    AD_TYPE_DALITY_WISH = 25,
    AD_TYPE_DALITY_SINGLE_HIEGHT_WISH = 26,
    AD_TYPE_DALITY_SIGN_IN = 27,
    AD_TYPE_AD_BUY_GIFT_DAILY = 28,
    AD_TYPE_AD_BUY_GIFT_WEEKLY = 29,
    AD_TYPE_AD_BUY_GIFT_MONTHLY = 30,
    AD_TYPE_AD_BUY_SUPER_GIFT = 31,
    AD_TYPE_GET_ALL_BATTLE_SKILL = 32,
    AD_TYPE_BATTLE_UNLOCK_BAG_ITEM = 33,
    AD_TYPE_BATTLE_GET_CURRENCY = 34,
    AD_TYPE_BATTLE_RANDOM_BAG = 35,
    AD_TYPE_WEAPON_RESEARCH_FLUSH = 36,
    AD_TYPE_AD_BUY_GIFT_DAILY_NEW = 37,
    AD_TYPE_AD_BUY_GIFT_WEEKLY_NEW = 38,
    AD_TYPE_AD_BUY_GIFT_MONTHLY_NEW = 39,
    AD_TYPE_AD_WORLD_BOSS = 40,
    AD_TYPE_AD_CLIMB_TOWER = 41,
    AD_TYPE_WHEEL_GIFT = 42,
    AD_TYPE_XIANJUN_GIFT = 43,
    AD_TYPE_PEAK_GIFT = 44,
    AD_TYPE_ZHUANSHU_TEHUI = 45,
}

/// <summary>The steps of watching an advert.</summary>
public enum WatchAdActionType
{
    WATCH_AD_TYPE_FIN = 0, // watched to the end
    WATCH_AD_TYPE_BEGIN = 1, // the advert was clicked
    WATCH_AD_TYPE_CLICK = 2, // the player asked for it
    WATCH_AD_TYPE_CLOSE = 3,
    WATCH_AD_TYPE_TEQUAN = 4, // skipped by a privilege or an item
}

/// <summary>Adverts of all kinds.</summary>
[Message(12700)]
public sealed partial class CSNotifyAdConfigData
{
    public int AdTypeCount;

    [Counted(nameof(AdTypeCount), 50)]
    public CSAdConfigDataEntry[] AdTypeConfigDataList;
}

/// <summary>What holds for adverts of one kind.</summary>
[Record]
public sealed partial class CSAdConfigDataEntry
{
    public int AdType; // AdType
    public int MaxWatchNum;
    public int TeQuanNum; // watches that the ad-free card may skip
    public int WatchInterval; // seconds between two watches
    public uint ResetTime; // seconds after the last watch at which the wait ends
    public int FreeAdItemId; // item that may be spent instead
    public byte IsClose;
    public byte IsNeedPreload; // 1: load it ahead
    public byte IsCloseCreateRoleLimit;
    public int ActiveParam;
    public int OpenLevel;
    public int OpenChapter; // lowest chapter at which it is offered

    [Fixed(3)]
    public int[] BootyParam; // [1]: the amount shown on the button

    [Fixed(16), MaxBytes(1204)]
    public string[] ShowAdParam; // JSON for each set of advert units
}

/// <summary>The player's counters.</summary>
[Message(12701)]
public sealed partial class CSNotifyAdData
{
    public int AdTypeCount;

    [Counted(nameof(AdTypeCount), 50)]
    public CSAdTypeDataEntry[] AdTypeDataList;
}

/// <summary>The adverts of one kind that the player watched.</summary>
[Record]
public sealed partial class CSAdTypeDataEntry
{
    public int AdType; // AdType
    public int TotalWatchNum;
    public int WatchNum;
    public uint TeQuanNum; // skipped by the ad-free card
    public uint LastWatchTime;
    public byte IsActive;
    public byte HasWatched;
}

/// <summary>An offer to help: a free gift, and more for money.</summary>
[Message(12702)]
public sealed partial class CSNotifyHelpBoxData
{
    public byte IsFreeBootyAward; // 1: the gift is taken
    public byte IsBuy;
    public ushort HeroCnt;

    [Counted(nameof(HeroCnt), 5)]
    public CSHelpGiftHeroEntry[] HeroList;
    public CSBootyAwardList FreeBooty;
    public int MoneyType;
    public int Money; // price of the rest
}

/// <summary>A hero in the offer.</summary>
[Record]
public sealed partial class CSHelpGiftHeroEntry
{
    public uint HeroID;
    public uint HeroNum;
}

/// <summary>Buys the offer.</summary>
[Message(12703)]
public sealed partial class CSBuyHelpBoxReq
{
    public byte Reserve;
}

[Message(12704)]
public sealed partial class CSBuyHelpBoxRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyList;
}

/// <summary>Declines the offer.</summary>
[Message(12705)]
public sealed partial class CSCancelHelpBoxReq
{
    public byte Reserve;
}

[Message(12706)]
public sealed partial class CSCancelHelpBoxRes
{
    public ProtoResult Result;
}

/// <summary>One step of watching an advert; has no reply.</summary>
[Message(12707)]
public sealed partial class CSWatchAdLogReq
{
    public int AdType; // AdType
    public int ActionType; // WatchAdActionType
}

/// <summary>An advert was watched, or skipped. Sent again after a lost connection.</summary>
[Message(12708)]
public sealed partial class CSFinWatchAdReq
{
    public int AdType; // AdType
    public byte IsUseTicket; // 1: an item was spent instead
}

[Message(12709)]
public sealed partial class CSFinWatchAdRes
{
    public ProtoResult Result;
    public int AdType;
}

/// <summary>What the advert gave.</summary>
[Message(12710)]
public sealed partial class CSNotifyWatchAd
{
    public int AdType; // AdType
    public CSBootyAwardList BootyList;
}
