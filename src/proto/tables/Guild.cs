using Holm.Core;

namespace ResDef;

/// <summary>One guild level.</summary>
[Record, TableKey(nameof(Grade))]
public sealed partial class LeagueGradeConfig
{
    public int Grade;
    public int Exp; // Fills this level
    public int PlayerNumLimit; // Most members
    public int DeputyNumLimit; // Most vice leaders
    public int ElderNumLimit; // Most elders
    public int DiscountStoreCycle;

    [MaxBytes(128)]
    public string GradeEffect; // What this level brings
    public int MaxBuildExpOneDay;
    public int MaxExpOneDay;
    public ResAttrImpactData LeagueAttr;
    public uint WeekActiveLimit;
    public uint MemberNumLimit;
}

/// <summary>One position and its rights.</summary>
[Record, TableKey(nameof(CareerID))]
public sealed partial class LeaguePrivilegeConfig
{
    public int CareerID; // LEAGUE_POS

    [MaxBytes(128)]
    public string CareerName;

    [Fixed(10)]
    public int[] CareerGrant; // LeagueGrantType, in any order
}

/// <summary>One guild flag or totem.</summary>
[Record, TableGroup(nameof(FlagType))]
public sealed partial class LeagueFlagConfig
{
    public int FlagType; // LeagueFlagType
    public int FlagID;

    [MaxBytes(128)]
    public string FlagIcon;
    public byte DisplayType; // 0: always offered; 1: once the guild has unlocked it; else never
    public byte UnlockType; // 1: must be unlocked

    [Fixed(2)]
    public int[] UnlockParam;

    [MaxBytes(256)]
    public string UnlockDesc; // Text shown for a locked entry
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
    public uint BuildID;

    [MaxBytes(256)]
    public string BuildName;
    public uint CostType; // 1: CostCurrency; 2: CostItemID

    [References(typeof(CurrencyTypeConfig))]
    public int CostCurrency; // CurrencyType
    public uint CostCurrencyCnt;

    [References(typeof(GoodsConfig))]
    public uint CostItemID;
    public int CostItemCnt;
    public int GetLeagueExp; // Guild experience
    public int GetLeagueCtb; // Guild contribution
    public int GetBuildProgress;
    public int DailyFrequencyLimit; // Times a day
}

/// <summary>One guild task.</summary>
[Record, TableKey(nameof(TaskID))]
public sealed partial class LeagueTaskConfig
{
    public uint TaskID;
    public uint IssuerPos; // LEAGUE_POS that issues the task

    [MaxBytes(128)]
    public string TaskName;

    [MaxBytes(256)]
    public string TaskDesc;
    public ResBehaviorRule Behavior; // What is counted
    public byte IsAbsoluteProgress;
    public uint TotalProgress;
    public uint Liveness; // Activity points it gives

    [References(typeof(GetGoodsWayConfig))]
    public uint JumpID; // Where the go button leads

    [Fixed(3)]
    public uint[] TaskNPCList;
}

/// <summary>Unlock level of one guild function.</summary>
[Record, TableKey(nameof(ID))]
public sealed partial class LeagueSystemConfig
{
    public int ID; // FuncType, such as 226 for the bargain store and 229 for the guild boss

    [MaxBytes(128)]
    public string NameID;
    public int OpenLevel; // Guild level that opens it

    [MaxBytes(256)]
    public string OpenTip; // Shown while it is closed
}

/// <summary>One activity reward step.</summary>
[Record]
public sealed partial class LeagueTaskRewardConfig
{
    public int Liveness; // Activity points that unlock the step

    [References(typeof(BootyConfig))]
    public uint RewardId;
}

/// <summary>Build screen art from a guild level on.</summary>
[Record]
public sealed partial class LeagueBuildBackGroundResConfig
{
    public int LevelMin;

    [MaxBytes(256)]
    public string TopBackgroundRes;

    [MaxBytes(256)]
    public string MiddleBackgroundRes;

    [MaxBytes(256)]
    public string BottomBackgroundRes;
}

/// <summary>One entry of the guild activity list, shown in file order.</summary>
[Record]
public sealed partial class LeagueActivityConfig
{
    public uint ActivityID;

    [MaxBytes(128)]
    public string ActivityName;

    [MaxBytes(256)]
    public string TimeDesc;

    [MaxBytes(128)]
    public string BackgroundImage;

    [MaxBytes(256)]
    public string NameColor;

    [MaxBytes(256)]
    public string NameOutlineColor;

    [MaxBytes(256)]
    public string NameBackgroundColor;
    public uint FuncID; // FuncType, such as 229 for the guild boss
}

/// <summary>One bargain store gift.</summary>
[Record, TableKey(nameof(DiscountGiftID))]
public sealed partial class LeagueDiscountStoreConfig
{
    public uint DiscountGiftID;
    public uint MinLeagueGrade;

    [References(typeof(CurrencyTypeConfig))]
    public uint CurrencyType;
    public int CurrencyNum; // Full price, before members bargain it down
    public int MinCurrencyNum;
    public int Weight;
    public int DiscountLibID;

    [References(typeof(BootyConfig))]
    public uint BootyID;
    public uint Duration; // Seconds

    [References(typeof(LeagueSayConfig))]
    public uint SayTextID;
}

/// <summary>One line of the bargain store for a band of prices.</summary>
[Record, TableGroup(nameof(SayTextID))]
public sealed partial class LeagueSayConfig
{
    public uint SayTextID;
    public int MinGiftPrice; // Said while the price lies in this band
    public int MaxGiftPrice;

    [MaxBytes(256)]
    public string SayText;
}

/// <summary>The numeric parameters of guilds.</summary>
public enum LeagueParamType
{
    LEAGUE_CREATE_CURRENCY_TYPE = 1,
    LEAGUE_CREATE_CURRENCY_NUM = 2,
    LEAGUE_EXIT = 3,
    LEAGUE_AUTO_ABDICATION = 4,
    LEAGUE_TOTEM2 = 5,
    LEAGUE_MEMBER_APPLY_LIST_LIMIT = 6,
    LEAGUE_MEMBER_APPLY_LIMIT = 7,
    LEAGUE_APPLY_CD = 8,
    LEAGUE_DISSOLVE_OR_EXIT_CD = 9,
    LEAGUE_APPLY_TIMEOUT = 10,
    LEAGUE_APPLY_RENAME_CD = 11,
    LEAGUE_BUILD_PROGRESS_LIMIT = 12,
    LEAGUE_BUILD_EXP_ITEMID = 13,
    LEAGUE_BUILD_GONGXIAN_ITEMID = 14,
    LEAGUE_NAME_LEN = 15,
    LEAGUE_RECOMMEND_REFRESH_CD = 16,
    LEAGUE_AUTO_DISSOLVE_PROTECTION = 17,
    LEAGUE_AUTO_DISSOLVE_GRACE_PERIOD = 18,
    LEAGUE_DEFUALT_FLAG = 19,
    LEAGUE_DEFUALT_TOTEM = 20,
}

/// <summary>Rights of a position in a guild.</summary>
public enum LeagueGrantType
{
    LEAGUE_GRANT_CONFIG = 1,
    LEAGUE_GRANT_NOTICE = 2,
    LEAGUE_GRANT_PROCESS_APPLY = 3,
    LEAGUE_GRANT_ABDICATION = 4,
    LEAGUE_GRANT_EXIT = 5,
    LEAGUE_GRANT_DISSOLUTION = 6,
    LEAGUE_GRANT_REMOVE_MEMBER = 7,
    LEAGUE_GRANT_BOSS_CHANGE_DIFFICULTY = 8,
}

/// <summary>The two parts of a guild's banner.</summary>
public enum LeagueFlagType
{
    LEAGUE_FLAG = 1,
    LEAGUE_TOTEM = 2,
}
