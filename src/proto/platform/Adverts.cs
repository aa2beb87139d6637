using Holm.Core;

namespace Holm.Proto;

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

public enum WatchAdActionType
{
    WATCH_AD_TYPE_FIN = 0,
    WATCH_AD_TYPE_BEGIN = 1,
    WATCH_AD_TYPE_CLICK = 2,
    WATCH_AD_TYPE_CLOSE = 3,
    WATCH_AD_TYPE_TEQUAN = 4,
}

[Message(12700)]
public sealed partial class CSNotifyAdConfigData
{
    public int AdTypeCount;
    [Counted(nameof(AdTypeCount), 50)] public CSAdConfigDataEntry[] AdTypeConfigDataList;
}

[Record]
public sealed partial class CSAdConfigDataEntry
{
    public int AdType;
    public int MaxWatchNum;
    public int TeQuanNum;
    public int WatchInterval;
    public uint ResetTime;
    public int FreeAdItemId;
    public byte IsClose;
    public byte IsNeedPreload;
    public byte IsCloseCreateRoleLimit;
    public int ActiveParam;
    public int OpenLevel;
    public int OpenChapter;
    [Fixed(3)] public int[] BootyParam;
    [Fixed(16), MaxBytes(1204)] public string[] ShowAdParam;
}

[Message(12701)]
public sealed partial class CSNotifyAdData
{
    public int AdTypeCount;
    [Counted(nameof(AdTypeCount), 50)] public CSAdTypeDataEntry[] AdTypeDataList;
}

[Record]
public sealed partial class CSAdTypeDataEntry
{
    public int AdType;
    public int TotalWatchNum;
    public int WatchNum;
    public uint TeQuanNum;
    public uint LastWatchTime;
    public byte IsActive;
    public byte HasWatched;
}

[Message(12702)]
public sealed partial class CSNotifyHelpBoxData
{
    public byte IsFreeBootyAward;
    public byte IsBuy;
    public ushort HeroCnt;
    [Counted(nameof(HeroCnt), 5)] public CSHelpGiftHeroEntry[] HeroList;
    public CSBootyAwardList FreeBooty;
    public int MoneyType;
    public int Money;
}

[Record]
public sealed partial class CSHelpGiftHeroEntry
{
    public uint HeroID;
    public uint HeroNum;
}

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

[Message(12707)]
public sealed partial class CSWatchAdLogReq
{
    public int AdType;
    public int ActionType;
}

[Message(12708)]
public sealed partial class CSFinWatchAdReq
{
    public int AdType;
    public byte IsUseTicket;
}

[Message(12709)]
public sealed partial class CSFinWatchAdRes
{
    public ProtoResult Result;
    public int AdType;
}

[Message(12710)]
public sealed partial class CSNotifyWatchAd
{
    public int AdType;
    public CSBootyAwardList BootyList;
}

[Message(12711)]
public sealed partial class CSAdSaveParamReq
{
    public int AdType;
    public int ParamCnt;
    [Counted(nameof(ParamCnt), 3)] public int[] Param;
}

[Message(12712)]
public sealed partial class CSAdSaveParamRes
{
    public ProtoResult Result;
}
