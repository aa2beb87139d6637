using Holm.Core;

namespace ResDef;

/// <summary>One guild level.</summary>
[Record, TableKey(nameof(Grade))]
public sealed partial class LeagueGradeConfig
{
    public int Grade; // guild level
    public int Exp; // guild experience that fills this level; the level bar shows guild experience divided by it
    public int PlayerNumLimit; // member limit; the guild counts as full when its member count reaches it
    public int DeputyNumLimit; // most vice leaders at this level
    public int ElderNumLimit; // most elders at this level
    public int DiscountStoreCycle;
    [MaxBytes(128)] public string GradeEffect; // text of what this level brings, shown in the level list
    public int MaxBuildExpOneDay;
    public int MaxExpOneDay;
    public ResAttrImpactData LeagueAttr; // guild attribute effect of the level (nested record; no query reads it)
    public uint WeekActiveLimit;
    public uint MemberNumLimit;
}

/// <summary>One position and its rights.</summary>
[Record, TableKey(nameof(CareerID))]
public sealed partial class LeaguePrivilegeConfig
{
    public int CareerID; // position (LEAGUE_POS)
    [MaxBytes(128)] public string CareerName; // display name of the position
    // rights of the position as LeagueGrantType values, in any order; a right is held when any of the ten slots equals it, and 0 matches no right
    [Fixed(10)] public int[] CareerGrant;
}

/// <summary>One guild flag or totem.</summary>
[Record, TableGroup(nameof(FlagType))]
public sealed partial class LeagueFlagConfig
{
    public int FlagType; // LeagueFlagType
    public int FlagID; // id within its type
    [MaxBytes(128)] public string FlagIcon;
    public byte DisplayType; // 0: always offered; 1: offered only once the guild has unlocked it; other values: never offered
    public byte UnlockType; // 1 marks an entry that must be unlocked (the chooser shows its lock state)
    [Fixed(2)] public int[] UnlockParam;
    [MaxBytes(256)] public string UnlockDesc; // text shown for a locked entry
}

/// <summary>One guild parameter.</summary>
[Record, TableKey(nameof(FuncID))]
public sealed partial class LeagueParamConfig
{
    public uint FuncID; // LeagueParamType
    public float Param;
}

/// <summary>One daily build choice, shown in file order.</summary>
[Record]
public sealed partial class LeagueBuildConfig
{
    [References(typeof(BuildConfig))] public uint BuildID; // build id (the guild data module counts today's builds per id)
    [MaxBytes(256)] public string BuildName; // title
    public uint CostType; // 1: paid in a currency (CostCurrency, CostCurrencyCnt); 2: paid with an item (CostItemID, CostItemCnt)
    public int CostCurrency; // currency type of the cost
    public uint CostCurrencyCnt; // currency amount
    [References(typeof(GoodsConfig))] public uint CostItemID;
    public int CostItemCnt;
    public int GetLeagueExp; // guild experience gained
    public int GetLeagueCtb; // guild contribution gained
    public int GetBuildProgress; // build progress added
    public int DailyFrequencyLimit; // builds of this choice allowed per day
}

/// <summary>One guild task.</summary>
[Record, TableKey(nameof(TaskID))]
public sealed partial class LeagueTaskConfig
{
    public uint TaskID;
    public uint IssuerPos; // position (LEAGUE_POS) that issues the task
    [MaxBytes(128)] public string TaskName; // title
    [MaxBytes(256)] public string TaskDesc;
    public ResBehaviorRule Behavior; // the counted behaviour (nested record)
    public byte IsAbsoluteProgress;
    public uint TotalProgress; // progress that completes the task
    public uint Liveness; // guild activity points the task gives
    [References(typeof(GetGoodsWayConfig))] public uint JumpID; // id of the GetGoodsWayConfig navigation row opened by the task's go button
    [Fixed(3)] public uint[] TaskNPCList;
}

/// <summary>One screen position.</summary>
[Record]
public sealed partial class LeagueUIConfig
{
    public int ID;
    public float PosX;
    public float PosY;
}

/// <summary>Unlock level of one guild function.</summary>
[Record, TableKey(nameof(ID))]
public sealed partial class LeagueSystemConfig
{
    public int ID; // function id (FuncType, for example 226 bargain store, 229 guild boss)
    [MaxBytes(128)] public string NameID;
    public int OpenLevel; // guild level from which the function is open (open when the guild level is not below it)
    [MaxBytes(256)] public string OpenTip; // tip shown while it is closed
}

/// <summary>One activity reward step.</summary>
[Record]
public sealed partial class LeagueTaskRewardConfig
{
    public int Liveness; // activity points that unlock the step; it also identifies the step in the claim request
    [References(typeof(BootyConfig))] public uint RewardId; // reward (booty) id
}

/// <summary>Build screen art from a guild level on.</summary>
[Record]
public sealed partial class LeagueBuildBackGroundResConfig
{
    public int LevelMin; // lowest guild level of the row
    [MaxBytes(256)] public string TopBackgroundRes;
    [MaxBytes(256)] public string MiddleBackgroundRes;
    [MaxBytes(256)] public string BottomBackgroundRes;
}

/// <summary>One entry of the guild activity list, shown in file order.</summary>
[Record]
public sealed partial class LeagueActivityConfig
{
    public uint ActivityID;
    [MaxBytes(128)] public string ActivityName; // title
    [MaxBytes(256)] public string TimeDesc; // opening-time text
    [MaxBytes(128)] public string BackgroundImage;
    [MaxBytes(256)] public string NameColor; // title colour, parsed from text
    [MaxBytes(256)] public string NameOutlineColor; // title outline colour, parsed from text
    [MaxBytes(256)] public string NameBackgroundColor;
    public uint FuncID; // function id (FuncType) of the activity; 229 is the guild boss
}

/// <summary>One bargain store gift.</summary>
[Record, TableKey(nameof(DiscountGiftID))]
public sealed partial class LeagueDiscountStoreConfig
{
    public uint DiscountGiftID;
    public uint MinLeagueGrade;
    public uint CurrencyType; // currency of the price
    public int CurrencyNum; // full price; the current price is the full price less the guild's total bargained amount, but never below MinCurrencyNum
    public int MinCurrencyNum; // lowest price
    public int Weight;
    public int DiscountLibID;
    [References(typeof(BootyConfig))] public uint BootyID;
    public uint Duration; // seconds the offer lasts from its start time
    [References(typeof(LeagueSayConfig))] public uint SayTextID; // key of the lines in LeagueSayConfig
}

/// <summary>One line of the bargain store for a band of prices.</summary>
[Record, TableGroup(nameof(SayTextID))]
public sealed partial class LeagueSayConfig
{
    public uint SayTextID; // group key
    public int MinGiftPrice; // lowest current price of the band
    public int MaxGiftPrice; // highest current price of the band
    [MaxBytes(256)] public string SayText; // line shown; the first row of the group, in file order, whose band holds the current price is used
}

public enum LeagueParamType
{
    LEAGUE_CREATE_CURRENCY_TYPE = 1, LEAGUE_CREATE_CURRENCY_NUM = 2, LEAGUE_EXIT = 3, LEAGUE_AUTO_ABDICATION = 4, LEAGUE_TOTEM2 = 5,
    LEAGUE_MEMBER_APPLY_LIST_LIMIT = 6, LEAGUE_MEMBER_APPLY_LIMIT = 7, LEAGUE_APPLY_CD = 8, LEAGUE_DISSOLVE_OR_EXIT_CD = 9,
    LEAGUE_APPLY_TIMEOUT = 10, LEAGUE_APPLY_RENAME_CD = 11, LEAGUE_BUILD_PROGRESS_LIMIT = 12, LEAGUE_BUILD_EXP_ITEMID = 13,
    LEAGUE_BUILD_GONGXIAN_ITEMID = 14, LEAGUE_NAME_LEN = 15, LEAGUE_RECOMMEND_REFRESH_CD = 16, LEAGUE_AUTO_DISSOLVE_PROTECTION = 17,
    LEAGUE_AUTO_DISSOLVE_GRACE_PERIOD = 18, LEAGUE_DEFUALT_FLAG = 19, LEAGUE_DEFUALT_TOTEM = 20,
}

public enum LeagueGrantType
{
    LEAGUE_GRANT_CONFIG = 1, LEAGUE_GRANT_NOTICE = 2, LEAGUE_GRANT_PROCESS_APPLY = 3, LEAGUE_GRANT_ABDICATION = 4, LEAGUE_GRANT_EXIT = 5,
    LEAGUE_GRANT_DISSOLUTION = 6, LEAGUE_GRANT_REMOVE_MEMBER = 7, LEAGUE_GRANT_BOSS_CHANGE_DIFFICULTY = 8,
}

public enum LeagueFlagType
{
    LEAGUE_FLAG = 1, LEAGUE_TOTEM = 2,
}
