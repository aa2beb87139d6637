using Holm.Core;

namespace Holm.Proto;

[Message(6640)]
public sealed partial class CSNotifyGoldMatchData
{
    public int DailyBuyTicketCnt;
    public int TreasureCnt;
    [Counted(nameof(TreasureCnt), 4)] public CSGoldMatchTreasureEntry[] TreasureList;
}

[Record]
public sealed partial class CSGoldMatchTreasureEntry
{
    public int ItemID;
    public int ItemCnt;
}

[Message(6641)]
public sealed partial class CSGetGoldMatchGlobalDataReq
{
    public int ChapterID;
}

[Message(6642)]
public sealed partial class CSNotifyGoldMatchGlobalData
{
    public byte IsAll;
    public int ChapterCnt;
    [Counted(nameof(ChapterCnt), 8)] public CSGoldMatchChapterEntry[] ChapterList;
}

[Record]
public sealed partial class CSGoldMatchChapterEntry
{
    public int BootyAreaID;
    public int ChapterID;
    public uint ChallengeCnt;
    public short JoinCnt;
    public int HisTreasureCnt;
    [Counted(nameof(HisTreasureCnt), 3)] public CSGoldMatchHisTreasureEntry[] HisTreasureList;
}

[Record]
public sealed partial class CSGoldMatchHisTreasureEntry
{
    [MaxBytes(64)] public string Name;
    public int RichValue;
}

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
