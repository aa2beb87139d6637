using Holm.Core;

namespace Holm.Proto;

/// <summary>The whole guild.</summary>
[Message(7800)]
public sealed partial class CSNotifyLeagueData
{
    public LeagueBaseData LeagueBaseData;
    public LeagueMemberData LeagueMemberData;
    public LeagueApplyData LeagueApplyData;
    public LeagueLogData LeagueLogData;
    public LeagueBossData LeagueBossData;
}

/// <summary>Founds a guild.</summary>
[Message(7801)]
public sealed partial class CSCreateLeagueReq
{
    [MaxBytes(64)]
    public string LeagueName;
}

[Message(7802)]
public sealed partial class CSCreateLeagueRes
{
    public ProtoResult Result;
}

/// <summary>Looks for guilds by name.</summary>
[Message(7803)]
public sealed partial class CSSearchLeagueReq
{
    [MaxBytes(64)]
    public string LeagueName;
}

[Message(7804)]
public sealed partial class CSSearchLeagueRes
{
    public ProtoResult Result;
    public int LeagueCnt;

    [Counted(nameof(LeagueCnt), 8)]
    public LeagueShowData[] LeagueList;
}

/// <summary>Asks for guilds that one might join.</summary>
[Message(7805)]
public sealed partial class CSRefreshLeagueListReq
{
    public byte Reserved;
}

[Message(7806)]
public sealed partial class CSRefreshLeagueListRes
{
    public ProtoResult Result;
    public int LeagueCnt;

    [Counted(nameof(LeagueCnt), 8)]
    public LeagueShowData[] LeagueList;
}

/// <summary>Applies to a guild.</summary>
[Message(7807)]
public sealed partial class CSLeagueApplyReq
{
    public ulong LeagueID;
}

[Message(7808)]
public sealed partial class CSLeagueApplyRes
{
    public ProtoResult Result;
}

/// <summary>Renames the guild.</summary>
[Message(7809)]
public sealed partial class CSLeagueRenameReq
{
    [MaxBytes(64)]
    public string LeagueName;
}

[Message(7810)]
public sealed partial class CSLeagueRenameRes
{
    public ProtoResult Result;
}

/// <summary>Changes flag, totem, conditions and declaration.</summary>
[Message(7811)]
public sealed partial class CSLeagueChangeInfoReq
{
    public int LeagueFlag;
    public int LeagueTotem;
    public CSLeagueJoinCondition JoinCondition;

    [MaxBytes(256)]
    public string LeagueDeclaration;
}

[Message(7812)]
public sealed partial class CSLeagueChangeInfoRes
{
    public ProtoResult Result;
}

/// <summary>Changes the notice for members.</summary>
[Message(7813)]
public sealed partial class CSLeagueChangeNoticeReq
{
    [MaxBytes(256)]
    public string Notice;
}

[Message(7814)]
public sealed partial class CSLeagueChangeNoticeRes
{
    public ProtoResult Result;
}

/// <summary>Gives a member a rank.</summary>
[Message(7815)]
public sealed partial class CSLeagueAppointReq
{
    public uint Pos; // LEAGUE_POS
    public ulong RoleID;
}

[Message(7816)]
public sealed partial class CSLeagueAppointRes
{
    public ProtoResult Result;
}

/// <summary>Sends a member away.</summary>
[Message(7817)]
public sealed partial class CSLeagueKickReq
{
    public ulong KickRoleID;
}

[Message(7818)]
public sealed partial class CSLeagueKickRes
{
    public ProtoResult Result;
}

/// <summary>Leaves the guild.</summary>
[Message(7819)]
public sealed partial class CSLeagueLeaveReq
{
    public byte Reserved;
}

[Message(7820)]
public sealed partial class CSLeagueLeaveRes
{
    public ProtoResult Result;
}

/// <summary>Answers one application, or all.</summary>
[Message(7821)]
public sealed partial class CSLeagueApplyProcReq
{
    public byte IsAll;
    public ulong RoleID;
    public int Proc; // 1 accept, 2 refuse
}

[Message(7822)]
public sealed partial class CSLeagueApplyProcRes
{
    public ProtoResult Result;
}

/// <summary>All members, as they are now.</summary>
[Message(7823)]
public sealed partial class CSNotifyLeagueMemberData
{
    public LeagueMemberData LeagueMemberData;
}

/// <summary>All applicants, as they are now.</summary>
[Message(7824)]
public sealed partial class CSNotifyLeagueApplyData
{
    public LeagueApplyData LeagueApplyData;
}

/// <summary>The guild's whole log.</summary>
[Message(7825)]
public sealed partial class CSNotifyLeagueLogData
{
    public LeagueLogData LeagueLogData;
}

/// <summary>The player's own place in a guild, and what was done and taken there.</summary>
[Message(7827)]
public sealed partial class CSNotifyRoleLeagueData
{
    public ulong LeagueID; // 0: in no guild
    public int ApplyLeagueCnt;

    [Counted(nameof(ApplyLeagueCnt), 10)]
    public ulong[] ApplyLeagueList; // guilds applied to
    public uint LastLeaveTime;
    public uint LeagueScore;
    public int DailyBuildCnt; // lines in use; all three travel

    [Fixed(3)]
    public CSDailyBuildEntry[] DailyBuildList;
    public int AwardBuildCnt;

    [Counted(nameof(AwardBuildCnt), 5)]
    public int[] AwardBuildList; // progress boxes opened today
    public uint TaskCnt;

    [Counted(nameof(TaskCnt), 20)]
    public CSLeagueTaskEntry[] TaskList;
    public int TaskActive;
    public int TaskActiveCnt;

    [Counted(nameof(TaskActiveCnt), 10)]
    public int[] TaskActiveList; // activity boxes opened today
    public uint DiscountGiftCD; // server second from which the player may bargain or buy again
    public uint BuyDiscountGiftTime;
}

/// <summary>How often the player built something today.</summary>
[Record]
public sealed partial class CSDailyBuildEntry
{
    public uint BuildID;
    public uint BuildCnt;
}

/// <summary>A task for the guild.</summary>
[Record]
public sealed partial class CSLeagueTaskEntry
{
    public int TaskID;
    public int Progress;
    public int CompleteTime; // 0 while it isn't complete
    public byte IsGetAward;
}

/// <summary>The guild's own record changed.</summary>
[Message(7830)]
public sealed partial class CSNotifyLeagueBaseData
{
    public LeagueBaseData LeagueBaseData;
}

/// <summary>Takes an application back.</summary>
[Message(7831)]
public sealed partial class CSLeagueCancleApplyReq
{
    public ulong LeagueID;
}

[Message(7832)]
public sealed partial class CSLeagueCancleApplyRes
{
    public ProtoResult Result;
}

/// <summary>Hands the guild over.</summary>
[Message(7833)]
public sealed partial class CSLeagueLeaderTransferReq
{
    public ulong TransferRoleID;
}

[Message(7834)]
public sealed partial class CSLeagueLeaderTransferRes
{
    public ProtoResult Result;
}

/// <summary>Dissolves the guild.</summary>
[Message(7839)]
public sealed partial class CSLeagueDissolveReq
{
    public byte Reserve;
}

[Message(7840)]
public sealed partial class CSLeagueDissolveRes
{
    public ProtoResult Result;
}

/// <summary>Builds for the guild.</summary>
[Message(7841)]
public sealed partial class CSLeagueBuildReq
{
    public uint BuildID;
}

[Message(7842)]
public sealed partial class CSLeagueBuildRes
{
    public ProtoResult Result;
}

/// <summary>Opens a box of the day's building.</summary>
[Message(7843)]
public sealed partial class CSLeagueBuildRewardReq
{
    public uint BuildProgress; // the progress that opens it
}

[Message(7844)]
public sealed partial class CSLeagueBuildRewardRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyAwardList;
}

/// <summary>Takes a task's reward.</summary>
[Message(7845)]
public sealed partial class CSLeagueTaskAwardReq
{
    public int TaskID;
}

[Message(7846)]
public sealed partial class CSLeagueTaskAwardRes
{
    public ProtoResult Result;
}

/// <summary>Opens a box of the day's activity.</summary>
[Message(7847)]
public sealed partial class CSLeagueTaskActiveAwardReq
{
    public int Active; // the activity that opens it
}

[Message(7848)]
public sealed partial class CSLeagueTaskActiveAwardRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyAwardList;
}

/// <summary>Joins any guild.</summary>
[Message(7849)]
public sealed partial class CSLeagueRandEnterReq
{
    public byte Reserve;
}

[Message(7850)]
public sealed partial class CSLeagueRandEnterRes
{
    public ProtoResult Result;
}

/// <summary>The boxes of the day's building.</summary>
[Message(7851)]
public sealed partial class CSNotifyLeagueConfig
{
    public int BuildProgressCfgCnt;

    [Counted(nameof(BuildProgressCfgCnt), 10)]
    public CSLeagueBuildProgressCfgEntry[] BuildProgressCfgList;
}

/// <summary>A box and the progress that opens it.</summary>
[Record]
public sealed partial class CSLeagueBuildProgressCfgEntry
{
    public uint DailyProgress;
    public CSBootyAwardList BootyAwardList;

    [MaxBytes(128)]
    public string BoxIcon;
}
