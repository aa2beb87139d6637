using Holm.Core;

namespace ResDef;

/// <summary>One leaderboard.</summary>
[Record, TableKey(nameof(RankID))]
public sealed partial class RankConfig
{
    public uint RankID; // CSRankIDCommonList
    public uint RankSort; // position in the leaderboard selector (ascending)
    public uint Type; // the rank type that the leaderboard window sends with its request
    [MaxBytes(128)] public string RankName; // name shown in the selector, without a text-table lookup
    public int MaxRecord;
    public int MaxShow; // how many places are asked for and shown
    public int MinLevel;
    public int MinValue;
    public byte IsShow; // non-zero: offered in the selector
    public byte QRVIsShow; // non-zero: offered in the selector of the QRV host build
    public int EventType;
    [Fixed(3)] public int[] EventParam;
    public byte IsCrossSvr;
    public uint RankingNotify;
}

/// <summary>The reward of one band of places.</summary>
[Record, TableGroup(nameof(RankID))]
public sealed partial class RankBootyConfig
{
    public int RankID; // leaderboard id
    public int MaxRank; // best place of the band (the smaller number)
    public int MinRank; // last place of the band; a band is shown as "{0}-{1}" with MaxRank and MinRank, or as one number when they are equal
    [References(typeof(BootyConfig))] public uint BootyID; // reward id 
}
