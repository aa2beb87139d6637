using Holm.Core;

namespace Holm.Proto;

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

[Message(5300)]
public sealed partial class CSGetRankReq
{
    public int RankID;
    public int TopCnt;
}

[Message(5301)]
public sealed partial class CSGetRankRes
{
    public ProtoResult Result;
    public int RankID;
    public byte RankCnt;
    [Counted(nameof(RankCnt), 128)] public CSPlayerRankData[] RankList;
    public int SelfRanking;
    public CSPlayerRankData SelfRankData;
    public ulong PreRankScore;
}

[Record]
public sealed partial class CSPlayerRankData
{
    public int Rank;
    public CSRoleBaseShowData BaseShowData;
    public CSRankInfo RankInfoData;
    public int SpecParamCnt;
    [Counted(nameof(SpecParamCnt), 4)] public ulong[] SpecParam;
}

[Record]
public sealed partial class CSRankInfo
{
    public byte RankStats;
    public ushort StatsVal;
    public ushort AgoRanking;
}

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

[Message(5304)]
public sealed partial class CSNotifyRankCfg
{
    public int RankCfgCnt;
    [Counted(nameof(RankCfgCnt), 10)] public CSRankCfgEntry[] RankCfgList;
    public int RankBootyCfgCnt;
    [Counted(nameof(RankBootyCfgCnt), 100)] public CSRankBootyCfgEntry[] RankBootyCfgList;
}

[Record]
public sealed partial class CSRankCfgEntry
{
    public uint RankID;
    public uint RankSort;
    public uint Type;
    [MaxBytes(128)] public string RankName;
    public int MaxRecord;
    public int MaxShow;
    public int MinLevel;
    public int MinValue;
    public byte IsShow;
    public byte QRVIsShow;
    public byte IsCrossSvr;
    public uint RankingNotify;
}

[Record]
public sealed partial class CSRankBootyCfgEntry
{
    public int RankID;
    public int MaxRank;
    public int MinRank;
    public CSBootyAwardList BootyList;
}

[Message(5308)]
public sealed partial class CSGetRankLikeDataReq
{
    public int RankTypeID;
    public int TopCnt;
}

[Message(5309)]
public sealed partial class CSNotifyRankLikeData
{
    public int RankTypeID;
    public byte IsAll;
    public int LikeCnt;
    [Counted(nameof(LikeCnt), 3)] public CSRankLikeEntry[] LikeList;
}

[Record]
public sealed partial class CSRankLikeEntry
{
    public uint Ranking;
    public ulong RoleID;
    public uint Like;
}

[Message(5310)]
public sealed partial class CSRankLikeReq
{
    public int RankTypeID;
    public ulong RoleID;
    public int Ranking;
}

[Message(5311)]
public sealed partial class CSRankLikeRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyAwardList;
}

[Message(5312)]
public sealed partial class CSNotifyRankLikePlayerData
{
    public int TodayLikeRemain;
    public int DataCnt;
    [Counted(nameof(DataCnt), 3)] public CSRankLikeRecordEntry[] DataList;
}

[Record]
public sealed partial class CSRankLikeRecordEntry
{
    public int RankTypeID;
    public ulong RoleID;
}

[Message(5313)]
public sealed partial class CSGetLeagueRankReq
{
    public int RankID;
    public int TopCnt;
}

[Message(5314)]
public sealed partial class CSGetLeagueRankRes
{
    public ProtoResult Result;
    public int RankID;
    public byte RankCnt;
    [Counted(nameof(RankCnt), 128)] public LeagueRankData[] RankList;
    public int SelfRanking;
    public LeagueRankData SelfRankData;
}

[Record]
public sealed partial class LeagueRankData
{
    public LeagueShowData LeagueShowData;
    public int SpecParamCnt;
    [Counted(nameof(SpecParamCnt), 4)] public ulong[] SpecParam;
}
