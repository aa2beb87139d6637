using Holm.Core;

namespace Holm.Proto;

/// <summary>The lines of a battle pass.</summary>
public enum ZhanLingType
{
    ZHANLING_TYPE_NORMAL = 1, // free
    ZHANLING_TYPE_STAR = 2,
    ZHANLING_TYPE_SUPER = 3,
}

/// <summary>A battle pass with levels. One push configures one pass.</summary>
[Message(10640)]
public sealed partial class CSNotifyZhanLingCfg
{
    public int ActivityType; // ActivityType
    public uint BaseCfgCnt;

    [Counted(nameof(BaseCfgCnt), 40)]
    public CSZhanLingBaseCfgEntry[] BaseCfgList;
    public uint LevelCfgCnt;

    [Counted(nameof(LevelCfgCnt), 40)]
    public CSZhanLingLevelCfgEntry[] LevelCfgList;
}

/// <summary>How the pass is sold and shown.</summary>
[Record]
public sealed partial class CSZhanLingBaseCfgEntry
{
    public uint StarGoodsID; // good that opens the star line
    public uint SuperGoodsID; // good that opens the super line
    public uint Sort;

    [MaxBytes(128)]
    public string Name;

    [MaxBytes(256)]
    public string Desc;
    public uint RoundDays;
    public float ScoreRate;
    public int JumpRoad; // row of the jump table; 0: no button

    [MaxBytes(128)]
    public string JumpText;
}

/// <summary>A level with its rewards on three lines.</summary>
[Record]
public sealed partial class CSZhanLingLevelCfgEntry
{
    public uint Round;
    public uint Level;
    public uint UpNeedScore; // score to the next level
    public CSBootyAwardList NormalBootyList;
    public CSBootyAwardList StarBootyList;
    public CSBootyAwardList SuperBootyList;
}

/// <summary>The player's pass.</summary>
[Message(10641)]
public sealed partial class CSNotifyZhanLingData
{
    public int ActivityType; // ActivityType
    public uint CurrRound;
    public uint CurrRoundEndTime;
    public byte BuyStar;
    public byte BuySuper;
    public uint Level;
    public uint Score; // towards the next level
    public uint AwardCnt;

    [Counted(nameof(AwardCnt), 128)]
    public CSZhanLingAwardEntry[] AwardList;
}

/// <summary>A reward that was taken.</summary>
[Record]
public sealed partial class CSZhanLingAwardEntry
{
    public uint Level;
    public byte AwardType; // ZhanLingType
}

/// <summary>Takes a reward, or all that are due.</summary>
[Message(10642)]
public sealed partial class CSZhanLingRecvAwardReq
{
    public int ActivityType; // ActivityType
    public byte GetAllAward;
    public uint Level;
    public byte AwardType; // ZhanLingType
}

[Message(10643)]
public sealed partial class CSZhanLingRecvAwardRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyList;
}

/// <summary>A battle pass whose rewards wait at levels or chapters, in stages.</summary>
[Message(10665)]
public sealed partial class CSNotifyTargetZhanLingCfg
{
    public int ActivityType; // 126 levels, 127 chapters
    public uint BaseCfgCnt;

    [Counted(nameof(BaseCfgCnt), 2)]
    public CSTargetZhanLingBaseCfgEntry[] BaseCfgList;
    public uint LevelCfgCnt;

    [Counted(nameof(LevelCfgCnt), 128)]
    public CSTargetZhanLingLevelCfgEntry[] LevelCfgList;
}

/// <summary>How a stage is sold and shown.</summary>
[Record]
public sealed partial class CSTargetZhanLingBaseCfgEntry
{
    public uint Stage;
    public uint StarGoodsID; // good that opens the star line
    public uint SuperGoodsID; // good that opens the super line
    public uint Sort;

    [MaxBytes(128)]
    public string Name;

    [MaxBytes(256)]
    public string Desc;
    public int JumpRoad; // row of the jump table; 0: no button

    [MaxBytes(128)]
    public string JumpText;
}

/// <summary>The rewards at one target.</summary>
[Record]
public sealed partial class CSTargetZhanLingLevelCfgEntry
{
    public uint Stage;
    public uint TargetParam; // level or chapter
    public CSBootyAwardList NormalBootyList;
    public CSBootyAwardList StarBootyList;
    public CSBootyAwardList SuperBootyList;
}

/// <summary>The player's pass.</summary>
[Message(10666)]
public sealed partial class CSNotifyTargetZhanLingData
{
    public int ActivityType; // 126 levels, 127 chapters
    public uint CurrTarget; // level or chapter reached
    public uint StageCnt;

    [Counted(nameof(StageCnt), 2)]
    public CSTargetZhanLingStageEntry[] StageList;
}

/// <summary>One stage: when its lines were bought, and what was taken.</summary>
[Record]
public sealed partial class CSTargetZhanLingStageEntry
{
    public uint Stage;
    public uint StarBuyTime; // 0: not bought
    public uint SuperBuyTime; // 0: not bought
    public uint AwardCnt;

    [Counted(nameof(AwardCnt), 120)]
    public CSTargetZhanLingAwardEntry[] AwardList;
}

/// <summary>A reward that was taken.</summary>
[Record]
public sealed partial class CSTargetZhanLingAwardEntry
{
    public uint Target;
    public byte AwardType; // ZhanLingType
}

/// <summary>Takes all rewards of a stage that are due.</summary>
[Message(10667)]
public sealed partial class CSTargetZhanLingRecvAwardReq
{
    public int ActivityType; // 126 levels, 127 chapters
    public int Stage;
}

[Message(10668)]
public sealed partial class CSTargetZhanLingRecvAwardRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyList;
}
