/*
 * Defines the messages that tell which timed activities are open, how they are set up and how
 * their entrances look, along with the cashing of gift codes. A request is answered by the message
 * with the next number, as 4703 by 4704, while 4702 and 4707 are notices without a request.
 * Activities travel as plain integers, so a reader casts them to ActivityType. Lists come with a
 * count field that their Counted attribute names.
 */
using Holm.Core;

namespace Holm.Proto;

/// <summary>The timed activities, as tables and messages name them.</summary>
public enum ActivityType
{
    /// <summary>
    /// Numbering starts at 1, so a field left at 0 names no activity. Tables and messages carry
    /// these numbers, so changing one would make existing data mean another activity.
    /// </summary>
    ACTIVITY_TYPE_CHANNEL_GIFT = 1,
    ACTIVITY_TYPE_FIRST_KJ = 2,
    ACTIVITY_TYPE_WATCH_AD = 3,
    ACTIVITY_TYPE_DAILY_BUY = 4,
    ACTIVITY_TYPE_FESTIVAL_SIGN = 5,
    ACTIVITY_TYPE_KJ_GIFT = 6,
    ACTIVITY_TYPE_CONSUME_GIFT = 7,
    ACTIVITY_TYPE_LEVEL_LIMIT_GIFT = 8,
    ACTIVITY_TYPE_EAST_HAN_TREASURY = 9,
    ACTIVITY_TYPE_SIGN_ACT = 10,
    ACTIVITY_TYPE_SHARE = 11,
    ACTIVITY_TYPE_WISHING_WELL = 12,
    ACTIVITY_TYPE_CHANGE_INFO_DOWN = 13,
    ACTIVITY_TYPE_WELCOME = 14,
    ACTIVITY_TYPE_BIND_PHONE = 15,
    ACTIVITY_TYPE_VIP_SERVICE = 16,
    ACTIVITY_TYPE_WORLD_BOSS = 17,
    ACTIVITY_TYPE_QUESTIONNAIRE = 18,
    ACTIVITY_TYPE_SECOND_KJ = 19,
    ACTIVITY_TYPE_PRIVILEGE_CARD = 20,
    ACTIVITY_TYPE_CARNIVAL = 21,
    ACTIVITY_TYPE_NEW_GUIDE_TASK = 22,
    ACTIVITY_TYPE_GOLD_CHALLENGE = 23,
    ACTIVITY_TYPE_CLIMB_TOWER = 24,
    ACTIVITY_TYPE_DAILY_TEHUI_ACT = 25,
    ACTIVITY_TYPE_ACT_CENTER = 26,
    ACTIVITY_TYPE_GROW_FUND = 27,
    ACTIVITY_TYPE_SUPERWELFARE_GIFT = 28,
    ACTIVITY_TYPE_CUSTOMER_SERVICE = 29,
    ACTIVITY_TYPE_UP_POOL_BUY_BOX = 30,
    ACTIVITY_TYPE_LOGIN_BOOTY = 31,
    ACTIVITY_TYPE_LIANXU_KJ = 32,
    ACTIVITY_TYPE_WEAPON_UP_LEV = 33,
    ACTIVITY_TYPE_ZHUANSHU_TEHUI = 34,
    ACTIVITY_TYPE_DAILY_KJ_ACT = 35,
    ACTIVITY_TYPE_NEW_SERVER_REVELRY = 36,
    ACTIVITY_TYPE_HERO_RECRUIT_ACT = 37,
    ACTIVITY_TYPE_SVR_OPEN_CHAPTER_RANK = 38,
    ACTIVITY_TYPE_SVR_OPEN_LEVEL_RANK = 39,
    ACTIVITY_TYPE_SVR_OPEN_CLIMB_TOWER_RANK = 40,
    ACTIVITY_TYPE_WEEKLY_GIFT = 41,
    /// <summary>
    /// Not the same as ACTIVITY_TYPE_WEEK_GIFT, 118, or ACTIVITY_TYPE_NEW_WEEK_GIFT, 133; the
    /// monthly gifts come in three such kinds too.
    /// </summary>
    ACTIVITY_TYPE_MONTHLY_GIFT = 42,
    ACTIVITY_TYPE_NEW_GIFT = 43,
    ACTIVITY_TYPE_VIP = 44,
    ACTIVITY_TYPE_SVR_OPEN_ELITE_RANK = 45,
    ACTIVITY_TYPE_NOVICE_ONLINE_REWARD_ACT = 46,
    ACTIVITY_TYPE_LUCKY_WEEK_CARD = 47,
    ACTIVITY_TYPE_TIME_LUCK_ACT = 48,
    ACTIVITY_TYPE_CUSTOM_BAG = 49,
    ACTIVITY_TYPE_FESTIVAL_LIMIT_GIFT_ACT = 50,
    ACTIVITY_TYPE_CHOOSE_CARD = 51,
    ACTIVITY_TYPE_DOUBLE_UP_POOL_BUY_BOX = 52,
    ACTIVITY_TYPE_FESTIVAL_JIZI = 53,
    ACTIVITY_TYPE_FESTIVAL_ZHANLING = 54,
    ACTIVITY_TYPE_QRV_SHARE = 55,
    ACTIVITY_TYPE_SEVEN_LOGIN = 56,
    ACTIVITY_TYPE_QRV_SUBSCRIBE = 57,
    ACTIVITY_TYPE_QRV_RANK = 58,
    ACTIVITY_TYPE_FESTIVAL_MISSION = 59,
    ACTIVITY_TYPE_WONDERFUL_ACTIVITY = 60,
    ACTIVITY_TYPE_POPUP_GIFT = 61,
    ACTIVITY_TYPE_HERO_WELFARE = 62,
    ACTIVITY_TYPE_TILI_ZHAN_LING = 63,
    ACTIVITY_TYPE_SUPER_WELFARE = 64,
    /// <summary>
    /// 65 has no name here. C# still lets an integer of 65 be cast to the enum, so a switch over
    /// the kinds needs a default case.
    /// </summary>
    ACTIVITY_TYPE_HERO_UPSTAR_1 = 66,
    ACTIVITY_TYPE_QRV_GAME_CIRCLE = 67,
    ACTIVITY_TYPE_FEST_CUMU_KJ = 68,
    ACTIVITY_TYPE_FEST_CUMU_CONSUME = 69,
    ACTIVITY_TYPE_FEST_RMB_CUMU_KJ = 70,
    ACTIVITY_TYPE_STORE_COMMENT_GUIDE = 71,
    /// <summary>
    /// Differs from ACTIVITY_TYPE_LEVEL_ZHAN_LING, 126, by one underscore only; the two are
    /// separate activities.
    /// </summary>
    ACTIVITY_TYPE_LEVEL_ZHANLING = 72,
    ACTIVITY_TYPE_ELITE_ZHANLING = 73,
    ACTIVITY_TYPE_CLIMB_TOWER_ZHANLING = 74,
    ACTIVITY_TYPE_WORLD_BOSS_ZHANLING = 75,
    ACTIVITY_TYPE_GOD_GIFT = 76,
    ACTIVITY_TYPE_SUMMON_TASK = 77,
    ACTIVITY_TYPE_JIANG_HU_ADVENTURE = 78,
    ACTIVITY_TYPE_QRV_INVITE = 79,
    ACTIVITY_TYPE_TASK_STANDARD_LOGIN = 80,
    ACTIVITY_TYPE_FACTION_DRAW = 81,
    ACTIVITY_TYPE_WISHING_WELL_NORMAL = 82,
    ACTIVITY_TYPE_WISHING_WELL_ADVANCE = 83,
    ACTIVITY_TYPE_WISHING_WELL_LOGIN = 84,
    ACTIVITY_TYPE_WISHING_WELL_TASK = 85,
    ACTIVITY_TYPE_WISHING_WELL_GOD_GIFT = 86,
    ACTIVITY_TYPE_SUMMON_ACT_ENTRY = 87,
    ACTIVITY_TYPE_UP_POOL_ENTRY = 88,
    ACTIVITY_TYPE_PEAK_ACT = 89,
    ACTIVITY_TYPE_REAL_TIME_BATTLE = 90,
    ACTIVITY_TYPE_ZHAOCAI = 91,
    ACTIVITY_TYPE_WISHING_WELL_LIMIT_GIFT_ACT = 92,
    ACTIVITY_TYPE_CHAT_REPORT = 93,
    ACTIVITY_TYPE_DOUYIN_CUSTOMERSERVICE = 94,
    ACTIVITY_TYPE_DOUYIN_FEED_CARD = 95,
    ACTIVITY_TYPE_SHARED_AWARD = 96,
    ACTIVITY_TYPE_DY_SIDEBAR = 97,
    ACTIVITY_TYPE_WIND_ELEMENT_TOWER = 98,
    ACTIVITY_TYPE_WATER_ELEMENT_TOWER = 99,
    ACTIVITY_TYPE_FIRE_ELEMENT_TOWER = 100,
    ACTIVITY_TYPE_SOIL_ELEMENT_TOWER = 101,
    ACTIVITY_TYPE_CREATE_SHORTCUT = 102,
    ACTIVITY_TYPE_FB_SHARE = 103,
    ACTIVITY_TYPE_DOUYIN_SUBSCRIBE = 104,
    ACTIVITY_TYPE_AD_TEQUAN = 105,
    ACTIVITY_TYPE_MAIN_ELEMENT_TOWER = 106,
    ACTIVITY_TYPE_XIANJIE_ACT = 107,
    ACTIVITY_TYPE_SVR_OPEN_RECRUIT_RANK = 108,
    ACTIVITY_TYPE_TURNTABLE = 109,
    ACTIVITY_TYPE_SVR_OPEN_FIGHT_RANK = 110,
    ACTIVITY_TYPE_CHANGE_STORE = 111,
    ACTIVITY_TYPE_SUPER_VALUE_GIFT = 112,
    ACTIVITY_TYPE_ADD_MINI_PROGRAMS = 113,
    ACTIVITY_TYPE_QXZB = 114,
    ACTIVITY_TYPE_CYCLE_LOGIN_ACT = 115,
    ACTIVITY_TYPE_MONTH_CARD_ACT = 116,
    ACTIVITY_TYPE_DAY_GIFT = 117,
    ACTIVITY_TYPE_WEEK_GIFT = 118,
    ACTIVITY_TYPE_MONTH_GIFT = 119,
    ACTIVITY_TYPE_COUPON = 120,
    ACTIVITY_TYPE_XIANJUN_ACT = 121,
    ACTIVITY_TYPE_BROADCAST_ACT = 122,
    ACTIVITY_TYPE_SUPER_LIMIT_GIFT = 123,
    ACTIVITY_TYPE_LEAGUE_BOSS = 124,
    ACTIVITY_TYPE_STAR_CHALLENGE = 125,
    ACTIVITY_TYPE_LEVEL_ZHAN_LING = 126,
    ACTIVITY_TYPE_CHAPTER_ZHAN_LING = 127,
    ACTIVITY_TYPE_GEM_ZHAN_LING = 128,
    ACTIVITY_TYPE_WEAPON_RESEARCH_ZHAN_LING = 129,
    ACTIVITY_TYPE_GOLD_MATCH = 130,
    ACTIVITY_TYPE_MONEY_BOX = 131,
    ACTIVITY_TYPE_NEW_DAY_GIFT = 132,
    ACTIVITY_TYPE_NEW_WEEK_GIFT = 133,
    ACTIVITY_TYPE_NEW_MONTH_GIFT = 134,
    ACTIVITY_TYPE_VIRTUAL_FIGHT = 135,

    // A new kind goes before it, with its number, and this one moves on. An entry of the main screen that names it is there at any time.
    ACTIVITY_TYPE_MAX = 136,
}

/// <summary>Cashes a gift code.</summary>
[Message(4700)]
public sealed partial class CSGetChannelGiftReq
{
    /// <summary>
    /// Counts bytes, not characters, so a code with letters beyond ASCII reaches the limit before
    /// its thirtieth character.
    /// </summary>
    [MaxBytes(30)]
    public string Seq; // the code as typed
}

[Message(4701)]
public sealed partial class CSGetChannelGiftRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyAwardList;
}

/// <summary>The activities that are open; replaces the list before.</summary>
[Message(4702)]
public sealed partial class CSNotifyActivityOpenConfig
{
    /// <summary>
    /// Has to agree with the entries in ActivityList, which names it as its count.
    /// </summary>
    public int ActivityCount;

    /// <summary>
    /// As each message replaces the list before, 64 is also the most activities that can be known
    /// as open at a time; a second message can't add the rest.
    /// </summary>
    [Counted(nameof(ActivityCount), 64)]
    public CSActivityOpenEntry[] ActivityList;
}

/// <summary>When an activity is open.</summary>
[Record]
public sealed partial class CSActivityOpenEntry
{
    /// <summary>
    /// Identifies the single activity, while ActivityType tells its kind; the two numbers are not
    /// interchangeable.
    /// </summary>
    public int ActivityID;
    public int ActivityType; // ActivityType
    public uint OpenTime; // 0: always open
    public uint EndTime;
    /// <summary>
    /// A length of time, not a moment: with EndTime 1000 and DelayTime 300 the activity may count
    /// as open until 1300.
    /// </summary>
    public uint DelayTime; // seconds after the end during which it may still count as open
}

/// <summary>Asks for an activity's settings.</summary>
[Message(4703)]
public sealed partial class CSGetActivityCfgReq
{
    public int ActivityType; // ActivityType
}

[Message(4704)]
public sealed partial class CSGetActivityCfgRes
{
    public ProtoResult Result;
    /// <summary>
    /// Tells which kind the settings belong to, so an answer can be placed without remembering the
    /// request.
    /// </summary>
    public int ActivityType;
    public int CfgCnt;

    /// <summary>
    /// One kind can have up to 12 settings, each with an ActivityID of its own, so a reader must
    /// not take the first for the only one.
    /// </summary>
    [Counted(nameof(CfgCnt), 12)]
    public CSActivityOpenConfig[] CfgList;
}

/// <summary>All settings of an activity.</summary>
[Record]
public sealed partial class CSActivityOpenConfig
{
    public int ActivityID;

    [MaxBytes(128)]
    public string ActivityName;
    public int ActivityType; // ActivityType
    public int ActivityTypeParam;
    public byte ActivityUIType;
    public int OpenLevel;
    public int CreateRoleDays;
    /// <summary>
    /// Separate from ActivitySort below, which is signed; setting one leaves the other as it is.
    /// </summary>
    public uint SortID;
    public byte OpenType;

    /// <summary>
    /// Has three numbers whatever OpenType is, and so no count field beside it.
    /// </summary>
    [Fixed(3)]
    public int[] OpenParam;
    public uint StatisticsOpenTime;
    public uint OpenSvrTimeLimit;
    public uint DelayTime;
    public int IsNeedSelectSubID;
    public int ActOpenLaterSvrOpenLimit;
    public int IsNeedSelectSvrID;
    public int ActivitySort;
}

/// <summary>Asks when an activity opens next.</summary>
[Message(4705)]
public sealed partial class CSGetActivityNextOpenTimeReq
{
    public int ActivityType; // ActivityType
}

/// <summary>When it opens.</summary>
[Message(4706)]
public sealed partial class CSGetActivityNextOpenTimeRes
{
    public ProtoResult Result;
    public int ActivityType;
    /// <summary>
    /// Signed, unlike the uint OpenTime of CSActivityOpenEntry, so it ends at 2147483647, and
    /// comparing or assigning between them needs care with the types.
    /// </summary>
    public int OpenTime; // server seconds
}

/// <summary>Names and icons of the activities' entrances; adds to the list before.</summary>
[Message(4707)]
public sealed partial class CSNotifyActivityEntryConfig
{
    public int ActivityCount;

    /// <summary>
    /// Since these messages add to the list, more than 20 entrances can be sent as several
    /// messages: 45 would take three, of 20, 20 and 5.
    /// </summary>
    [Counted(nameof(ActivityCount), 20)]
    public CSActivityEntryCfgEntry[] ActivityList;
}

/// <summary>One entrance.</summary>
[Record]
public sealed partial class CSActivityEntryCfgEntry
{
    /// <summary>
    /// Unsigned here but an int in CSActivityOpenEntry. C# widens both to long when it compares
    /// them, so a negative int never matches; using one as a key for the other takes a cast.
    /// </summary>
    public uint ActivityID;

    /// <summary>
    /// The name and the icon each have 128 bytes of their own; a long name takes nothing from the
    /// icon.
    /// </summary>
    [MaxBytes(128)]
    public string EntranceName;

    [MaxBytes(128)]
    public string EntranceIcon;
}
