/*
 * One message with two independent lists, each preceded by its own count: up to 10 boards and up
 * to 100 rewards for ranges of ranks.
 */
using Holm.Core;

namespace Holm.Proto;

/// <summary>The boards and their rewards.</summary>
[Message(5304)]
public sealed partial class CSNotifyRankCfg
{
    public int RankCfgCnt;

    [Counted(nameof(RankCfgCnt), 10)]
    public CSRankCfgEntry[] RankCfgList;
    public int RankBootyCfgCnt;

    [Counted(nameof(RankBootyCfgCnt), 100)]
    public CSRankBootyCfgEntry[] RankBootyCfgList;
}

/// <summary>A board.</summary>
[Record]
public sealed partial class CSRankCfgEntry
{
    public uint RankID;
    public uint RankSort;
    public uint Type;

    /// <summary>
    /// The limit counts bytes, so a name with multi-byte characters must be shorter than 128
    /// characters.
    /// </summary>
    [MaxBytes(128)]
    public string RankName;
    public int MaxRecord;
    public int MaxShow;
    public int MinLevel;
    public int MinValue;
    public byte IsShow;
    public byte QRVIsShow;
    public byte IsCrossSvr;
    public uint RankingNotify;
}

/// <summary>The reward for a range of ranks.</summary>
[Record]
public sealed partial class CSRankBootyCfgEntry
{
    /// <summary>
    /// Signed here but unsigned in CSRankCfgEntry, so a lookup keyed by one needs a cast.
    /// </summary>
    public int RankID;
    public int MaxRank;
    public int MinRank;
    public CSBootyAwardList BootyList;
}
