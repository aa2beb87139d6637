using Holm.Core;

namespace ResDef;

/// <summary>The daily attempts of a mode.</summary>
[Record, ServerTable, TableKey(nameof(FuncID))]
public sealed partial class ModeAttemptConfig
{
    [References(typeof(FuncOpenConfig))]
    public int FuncID;
    public int FreeCnt;
    public uint BuyCnt;
    public uint PriceID; // Ladder of the bought ones
    public byte RankedCnt; // Of the ranked trial

    [References(typeof(BootyConfig))]
    public int BootyID; // For each fight with the world boss
}

/// <summary>The chapter that is played at a place of the treasure hunt.</summary>
[Record, ServerTable, TableKey(nameof(ChapterID))]
public sealed partial class TreasurePlaceConfig
{
    [References(typeof(GoldMatchBootyAreaConfig))]
    public int BootyAreaID;

    [References(typeof(ChapterConfig))]
    public int ChapterID;
}

/// <summary>What a place in the mirror duel brings when it is reached for the first time.</summary>
[Record, ServerTable, TableKey(nameof(MaxRank))]
public sealed partial class DuelBestRankConfig
{
    public int MaxRank;

    [References(typeof(BootyConfig))]
    public int BootyID;
}
