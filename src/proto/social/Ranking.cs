using Holm.Core;

namespace Holm.Proto;

/// <summary>The boards. From 301 on they list guilds.</summary>
public enum CSRankIDCommonList
{
    RANKID_NOMAL_CHAPTER = 201,
    RANKID_ROLE_LEVEL = 202,
    RANKID_ROLE_FIGHT_VAL = 203,
    RANKID_TRIAL = 204,
    RANKID_TOWER = 205,
    RANKID_WORLD_BOSS = 206,
    RANKID_STAR_CHALLENGE = 207,
    RANKID_GOLD_MATCH = 208,
    RANKID_VIRTUAL_FIGHT = 209,
    RANKID_LEAGUE_FIGHT = 301,
}

/// <summary>Asks for the top of a board of players.</summary>
[Message(5300)]
public sealed partial class CSGetRankReq
{
    public int RankID; // CSRankIDCommonList
    public int TopCnt;
}

/// <summary>The top of the board, and the player's own line.</summary>
[Message(5301)]
public sealed partial class CSGetRankRes
{
    public ProtoResult Result;
    public int RankID;
    public byte RankCnt;

    [Counted(nameof(RankCnt), 128)]
    public CSPlayerRankData[] RankList;
    public int SelfRanking;
    public CSPlayerRankData SelfRankData;
    public ulong PreRankScore;
}

/// <summary>One line of a board.</summary>
[Record]
public sealed partial class CSPlayerRankData
{
    public int Rank;
    public CSRoleBaseShowData BaseShowData;
    public CSRankInfo RankInfoData;
    public int SpecParamCnt;

    [Counted(nameof(SpecParamCnt), 4)]
    public ulong[] SpecParam; // what the board measures
}

/// <summary>How the rank changed.</summary>
[Record]
public sealed partial class CSRankInfo
{
    public byte RankStats;
    public ushort StatsVal;
    public ushort AgoRanking; // the rank before
}

/// <summary>Asks for one role's line.</summary>
[Message(5302)]
public sealed partial class CSGetPlayerRankReq
{
    public int RankID;
    public ulong RoleID;
    public int SvrID;
}

[Message(5303)]
public sealed partial class CSGetPlayerRankRes
{
    public ProtoResult Result;
    public int RankID;
    public int Ranking;
    public CSPlayerRankData PlayerRankData;
}

/// <summary>Asks for the likes of a board; the push below answers.</summary>
[Message(5308)]
public sealed partial class CSGetRankLikeDataReq
{
    public int RankTypeID;
    public int TopCnt;
}

/// <summary>Likes of a board's first three.</summary>
[Message(5309)]
public sealed partial class CSNotifyRankLikeData
{
    public int RankTypeID;
    public byte IsAll; // 1: the list is complete
    public int LikeCnt;

    [Counted(nameof(LikeCnt), 3)]
    public CSRankLikeEntry[] LikeList;
}

/// <summary>The likes of one role.</summary>
[Record]
public sealed partial class CSRankLikeEntry
{
    public uint Ranking;
    public ulong RoleID;
    public uint Like;
}

/// <summary>Likes a role on a board.</summary>
[Message(5310)]
public sealed partial class CSRankLikeReq
{
    public int RankTypeID;
    public ulong RoleID;
    public int Ranking;
}

/// <summary>What liking gave.</summary>
[Message(5311)]
public sealed partial class CSRankLikeRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyAwardList;
}

/// <summary>The likes that the player gave today, and those left.</summary>
[Message(5312)]
public sealed partial class CSNotifyRankLikePlayerData
{
    public int TodayLikeRemain;
    public int DataCnt;

    [Counted(nameof(DataCnt), 3)]
    public CSRankLikeRecordEntry[] DataList;
}

/// <summary>A role that was liked.</summary>
[Record]
public sealed partial class CSRankLikeRecordEntry
{
    public int RankTypeID;
    public ulong RoleID;
}

/// <summary>Asks for the top of a board of guilds.</summary>
[Message(5313)]
public sealed partial class CSGetLeagueRankReq
{
    public int RankID; // CSRankIDCommonList
    public int TopCnt;
}

[Message(5314)]
public sealed partial class CSGetLeagueRankRes
{
    public ProtoResult Result;
    public int RankID;
    public byte RankCnt;

    [Counted(nameof(RankCnt), 128)]
    public LeagueRankData[] RankList;
    public int SelfRanking;
    public LeagueRankData SelfRankData;
}

/// <summary>One line of a guild board.</summary>
[Record]
public sealed partial class LeagueRankData
{
    public LeagueShowData LeagueShowData;
    public int SpecParamCnt;

    [Counted(nameof(SpecParamCnt), 4)]
    public ulong[] SpecParam; // what the board measures
}
