using Holm.Core;

namespace ResDef;

/// <summary>One leaderboard.</summary>
[Record, TableKey(nameof(RankID))]
public sealed partial class RankConfig
{
    public uint RankID; // CSRankIDCommonList
    public uint RankSort; // Lower first
    public uint Type; // Rank type to ask the server for

    [MaxBytes(128)]
    public string RankName;
    public int MaxRecord;
    public int MaxShow; // Places shown
    public int MinLevel;
    public int MinValue;
    public byte IsShow; // Not 0: listed
    public byte QRVIsShow; // Not 0: listed in the build for the QRV host
    public int EventType;

    [Fixed(3)]
    public int[] EventParam;
    public byte IsCrossSvr;
    public uint RankingNotify;
}

/// <summary>The reward of one band of places.</summary>
[Record, TableGroup(nameof(RankID))]
public sealed partial class RankBootyConfig
{
    [References(typeof(RankConfig))]
    public int RankID;
    public int MaxRank; // Best place of the band
    public int MinRank; // Last place of the band

    [References(typeof(BootyConfig))]
    public uint BootyID;
}

/// <summary>Whom a leaderboard lists.</summary>
public enum RankType
{
    RANK_TYPE_PLAYER = 1,
    RANK_TYPE_LEAGUE = 2,
}
