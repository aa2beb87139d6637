using Holm.Core;

namespace Holm.Proto;

/// <summary>Ranks in a guild.</summary>
public enum LEAGUE_POS
{
    LEAGUE_POS_INVALID = 0,
    LEAGUE_POS_LEADER = 1,
    LEAGUE_POS_VICE_LEADER = 2,
    LEAGUE_POS_ZHANGLAO = 3, // elder
    LEAGUE_POS_NORMAL = 4,
}

/// <summary>What a line of the guild's log tells.</summary>
public enum LEAGUE_LOG_TYPE
{
    LEAGUE_LOG_TYPE_CREATE = 1,
    LEAGUE_LOG_TYPE_UPGRADE = 2,
    LEAGUE_LOG_TYPE_RENAME = 3,
    LEAGUE_LOG_TYPE_MEMBER_JOIN = 4,
    LEAGUE_LOG_TYPE_MEMBER_LEAVE = 5,
    LEAGUE_LOG_TYPE_KICK = 6,
    LEAGUE_LOG_TYPE_APPOINT = 7,
    LEAGUE_LOG_TYPE_MOVE_POS = 8,
    LEAGUE_LOG_TYPE_TRANSFER = 9,
    LEAGUE_LOG_TYPE_TRANSFER_AUTO = 10,
}

/// <summary>A guild's own record.</summary>
[Record]
public sealed partial class LeagueBaseData
{
    public ulong LeagueID;

    [MaxBytes(64)]
    public string LeagueName;

    [MaxBytes(128)]
    public string Icon;
    public int LeagueFlag;
    public int LeagueTotem;

    [MaxBytes(256)]
    public string LeagueDeclaration;

    [MaxBytes(256)]
    public string LeagueNotice;
    public CSMiniRoleBaseShowData CreatorRoleData;
    public int Level;
    public ulong Exp;
    public ulong Fight; // fighting power
    public CSLeagueJoinCondition JoinCondition;
    public int BuildProgress; // today's building
    public int TaskActive;
    public uint ProtectedTime;
    public byte AutoDissolveReason;
    public uint AutoDissolveTime;
    public uint ModifyNameCD;
    public int FlagUnlockNum;

    [Counted(nameof(FlagUnlockNum), 20)]
    public CSFlagUnlockEntry[] FlagUnlockList;
    public uint CreateTime;
}

/// <summary>What a player needs to join.</summary>
[Record]
public sealed partial class CSLeagueJoinCondition
{
    public int Level;
    public uint FightVal;
    public byte CheckType; // 1: an application needs approval
}

/// <summary>A flag or totem that the guild may show.</summary>
[Record]
public sealed partial class CSFlagUnlockEntry
{
    public byte FlagType;
    public int FlagID;
    public uint ExpireTime;
}

/// <summary>What players outside see of a guild.</summary>
[Record]
public sealed partial class LeagueShowData
{
    public ulong LeagueID;

    [MaxBytes(64)]
    public string LeagueName;

    [MaxBytes(128)]
    public string Icon;

    [MaxBytes(256)]
    public string LeagueNotice;
    public int LeagueFlag;
    public int LeagueTotem;
    public int Level;
    public int MemberCnt; // members; no list follows
    public ulong Fight;
    public CSLeagueJoinCondition JoinCondition;
}

/// <summary>One member.</summary>
[Record]
public sealed partial class LeagueMemberEntry
{
    public CSMiniRoleBaseShowData RoleBaseData;
    public byte Online;
    public uint JoinTime;
    public int Pos; // LEAGUE_POS
    public uint Contribute;
    public uint LastOnlineTime;
    public uint DailyChestScore;
    public uint LastAddChestScoreTime;
    public uint WeekActive;
    public uint BossProgress;
}

/// <summary>The members, and who of them wants the leader replaced.</summary>
[Record]
public sealed partial class LeagueMemberData
{
    public int MemberCnt;

    [Counted(nameof(MemberCnt), 50)]
    public LeagueMemberEntry[] MemberList;
    public int ImpeachmentCnt;

    [Counted(nameof(ImpeachmentCnt), 50)]
    public ulong[] ImpeachmentList; // role ids
}

/// <summary>One applicant.</summary>
[Record]
public sealed partial class LeagueApplyEntry
{
    public int ApplyTime;
    public CSMiniRoleBaseShowData RoleBaseData;
    public byte Online;
    public uint LastOnlineTime;
}

/// <summary>The players who wait for approval.</summary>
[Record]
public sealed partial class LeagueApplyData
{
    public int ApplyCnt;

    [Counted(nameof(ApplyCnt), 32)]
    public LeagueApplyEntry[] ApplyList;
}

/// <summary>One line of the diary: its kind with three texts to fill in, always all three.</summary>
[Record]
public sealed partial class LeagueLogEntry
{
    public int Type; // LEAGUE_LOG_TYPE
    public int Time;
    public int LogParamNum;

    [Fixed(3), MaxBytes(64)]
    public string[] LogParamList;
}

/// <summary>Who built, and what the guild gained.</summary>
[Record]
public sealed partial class LeagueBuildLogEntry
{
    [MaxBytes(64)]
    public string RoleName;
    public int DailyAddGangExp;
    public uint BuildTime;
}

/// <summary>The guild's diary, and the latest donations to its building.</summary>
[Record]
public sealed partial class LeagueLogData
{
    public int LogCnt;

    [Counted(nameof(LogCnt), 32)]
    public LeagueLogEntry[] LogList;
    public int BuildLogCnt;

    [Counted(nameof(BuildLogCnt), 3)]
    public LeagueBuildLogEntry[] BuildLogList;
}

/// <summary>How the guild stands against its boss.</summary>
[Record]
public sealed partial class LeagueBossData
{
    public int CurrDifficulty;
    public int CurrChapterID;
    public int NextDifficulty;
    public int FinDifficulty; // difficulty finished
    public uint HelpStartTime;
    public int HelpCnt;
    public uint Progress;
    public uint ChangeDifficultyCnt;
}

/// <summary>One member's discount.</summary>
[Record]
public sealed partial class CSDiscountRecordEntry
{
    public ulong RoleID;

    [MaxBytes(64)]
    public string RoleName;
    public int DiscountMoney;
    public uint DiscountTimestamp;
}

/// <summary>The bargain of the day: members talk its price down, one discount each.</summary>
[Record]
public sealed partial class LeagueDiscountStoreData
{
    public uint DiscountGiftID;
    public uint MaxDiscountCnt;
    public uint DiscountStoreStartTime;
    public uint BootyID;
    public CSBootyAwardList BootyAwardList;
    public int DiscountRecordNum;

    [Counted(nameof(DiscountRecordNum), 50)]
    public CSDiscountRecordEntry[] DiscountRecordList; // who got how much off
}
