using Holm.Core;

namespace Holm.Proto;

public enum ZhanLingType
{
    ZHANLING_TYPE_NORMAL = 1,
    ZHANLING_TYPE_STAR = 2,
    ZHANLING_TYPE_SUPER = 3,
}

[Message(10640)]
public sealed partial class CSNotifyZhanLingCfg
{
    public int ActivityType;
    public uint BaseCfgCnt;
    [Counted(nameof(BaseCfgCnt), 40)] public CSZhanLingBaseCfgEntry[] BaseCfgList;
    public uint LevelCfgCnt;
    [Counted(nameof(LevelCfgCnt), 40)] public CSZhanLingLevelCfgEntry[] LevelCfgList;
}

[Record]
public sealed partial class CSZhanLingBaseCfgEntry
{
    public uint StarGoodsID;
    public uint SuperGoodsID;
    public uint Sort;
    [MaxBytes(128)] public string Name;
    [MaxBytes(256)] public string Desc;
    public uint RoundDays;
    public float ScoreRate;
    public int JumpRoad;
    [MaxBytes(128)] public string JumpText;
}

[Record]
public sealed partial class CSZhanLingLevelCfgEntry
{
    public uint Round;
    public uint Level;
    public uint UpNeedScore;
    public CSBootyAwardList NormalBootyList;
    public CSBootyAwardList StarBootyList;
    public CSBootyAwardList SuperBootyList;
}

[Message(10641)]
public sealed partial class CSNotifyZhanLingData
{
    public int ActivityType;
    public uint CurrRound;
    public uint CurrRoundEndTime;
    public byte BuyStar;
    public byte BuySuper;
    public uint Level;
    public uint Score;
    public uint AwardCnt;
    [Counted(nameof(AwardCnt), 128)] public CSZhanLingAwardEntry[] AwardList;
}

[Record]
public sealed partial class CSZhanLingAwardEntry
{
    public uint Level;
    public byte AwardType;
}

[Message(10642)]
public sealed partial class CSZhanLingRecvAwardReq
{
    public int ActivityType;
    public byte GetAllAward;
    public uint Level;
    public byte AwardType;
}

[Message(10643)]
public sealed partial class CSZhanLingRecvAwardRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyList;
}

[Message(10665)]
public sealed partial class CSNotifyTargetZhanLingCfg
{
    public int ActivityType;
    public uint BaseCfgCnt;
    [Counted(nameof(BaseCfgCnt), 2)] public CSTargetZhanLingBaseCfgEntry[] BaseCfgList;
    public uint LevelCfgCnt;
    [Counted(nameof(LevelCfgCnt), 128)] public CSTargetZhanLingLevelCfgEntry[] LevelCfgList;
}

[Record]
public sealed partial class CSTargetZhanLingBaseCfgEntry
{
    public uint Stage;
    public uint StarGoodsID;
    public uint SuperGoodsID;
    public uint Sort;
    [MaxBytes(128)] public string Name;
    [MaxBytes(256)] public string Desc;
    public int JumpRoad;
    [MaxBytes(128)] public string JumpText;
}

[Record]
public sealed partial class CSTargetZhanLingLevelCfgEntry
{
    public uint Stage;
    public uint TargetParam;
    public CSBootyAwardList NormalBootyList;
    public CSBootyAwardList StarBootyList;
    public CSBootyAwardList SuperBootyList;
}

[Message(10666)]
public sealed partial class CSNotifyTargetZhanLingData
{
    public int ActivityType;
    public uint CurrTarget;
    public uint StageCnt;
    [Counted(nameof(StageCnt), 2)] public CSTargetZhanLingStageEntry[] StageList;
}

[Record]
public sealed partial class CSTargetZhanLingStageEntry
{
    public uint Stage;
    public uint StarBuyTime;
    public uint SuperBuyTime;
    public uint AwardCnt;
    [Counted(nameof(AwardCnt), 120)] public CSTargetZhanLingAwardEntry[] AwardList;
}

[Record]
public sealed partial class CSTargetZhanLingAwardEntry
{
    public uint Target;
    public byte AwardType;
}

[Message(10667)]
public sealed partial class CSTargetZhanLingRecvAwardReq
{
    public int ActivityType;
    public int Stage;
}

[Message(10668)]
public sealed partial class CSTargetZhanLingRecvAwardRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyList;
}
