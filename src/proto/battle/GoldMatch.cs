using Holm.Core;

namespace Holm.Proto;

/// <summary>The player's treasures, and the tickets bought today.</summary>
[Message(6640)]
public sealed partial class CSNotifyGoldMatchData
{
    public int DailyBuyTicketCnt;
    public int TreasureCnt;

    [Counted(nameof(TreasureCnt), 4)]
    public CSGoldMatchTreasureEntry[] TreasureList;
}

/// <summary>Treasures of one kind.</summary>
[Record]
public sealed partial class CSGoldMatchTreasureEntry
{
    public int ItemID;
    public int ItemCnt;
}

/// <summary>Asks for the areas; the push below answers.</summary>
[Message(6641)]
public sealed partial class CSGetGoldMatchGlobalDataReq
{
    public int ChapterID; // always 0
}

/// <summary>Areas that changed.</summary>
[Message(6642)]
public sealed partial class CSNotifyGoldMatchGlobalData
{
    public byte IsAll;
    public int ChapterCnt;

    [Counted(nameof(ChapterCnt), 8)]
    public CSGoldMatchChapterEntry[] ChapterList;
}

/// <summary>An area: its chapter, and who plays there.</summary>
[Record]
public sealed partial class CSGoldMatchChapterEntry
{
    public int BootyAreaID;
    public int ChapterID;
    public uint ChallengeCnt; // the player's own fights
    public short JoinCnt; // players taking part
    public int HisTreasureCnt;

    [Counted(nameof(HisTreasureCnt), 3)]
    public CSGoldMatchHisTreasureEntry[] HisTreasureList;
}

/// <summary>What a player won there lately.</summary>
[Record]
public sealed partial class CSGoldMatchHisTreasureEntry
{
    [MaxBytes(64)]
    public string Name;
    public int RichValue;
}

/// <summary>Buys a ticket.</summary>
[Message(6643)]
public sealed partial class CSBuyGoldMatchTicketReq
{
    public byte Reserve;
}

[Message(6644)]
public sealed partial class CSBuyGoldMatchTicketRes
{
    public ProtoResult Result;
}
