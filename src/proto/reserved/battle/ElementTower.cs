using Holm.Core;

namespace Holm.Proto;

/// <summary>The highest floors reached in the five towers.</summary>
[Message(8600)]
public sealed partial class CSNotifyElementTowerData
{
    public int SaoDangCnt; // sweeps used
    public int WindTowerFloor;
    public int FireTowerFloor;
    public int WaterTowerFloor;
    public int SoilTowerFloor;
    public int MainTowerFloor;
    public uint TowerAchieveCnt;

    [Counted(nameof(TowerAchieveCnt), 5)]
    public CSElementTowerAchieveEntry[] TowerAchieveList;
}

/// <summary>An achievement that was taken.</summary>
[Record]
public sealed partial class CSElementTowerAchieveEntry
{
    public int ChallengeID;
    public int ChapterID;
}

/// <summary>Takes the achievement of a tower.</summary>
[Message(8601, Member = "CSElementTowerRecvAchieveReq")]
public sealed partial class CSElementTowerRecvAchieveReq
{
    public int ChallengeID;
}

[Message(8602, Member = "CSElementTowerRecvAchieveRes")]
public sealed partial class CSElementTowerRecvAchieveRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyList;
}

/// <summary>Passes a chapter without a fight.</summary>
[Message(8603)]
public sealed partial class CSElementTowerDirectPassChapterReq
{
    public int ChapterID;
}

[Message(8604)]
public sealed partial class CSElementTowerDirectPassChapterRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyList;
}
