using Holm.Core;

namespace Holm.Proto;

/// <summary>A reward track in rounds: the player's state.</summary>
[Message(18201)]
public sealed partial class CSNotifyYueKaData
{
    public uint IsSysOpen;
    public uint CurrRound;
    public uint CurrRoundEndTime;
    public byte IsCurrRoundBought;
    public uint UnlockYueKaLevel;
    public uint YueKaLevel;
    public uint YueKaScore;
    public uint YueKaAwardCnt;

    [Counted(nameof(YueKaAwardCnt), 64)]
    public CSYueKaAwardEntry[] YueKaAwardList;
    public uint YueKaLvMaxTotalScore;
    public uint YueKaLvMaxBoxFetchCnt;
}

/// <summary>A reward that was taken.</summary>
[Record]
public sealed partial class CSYueKaAwardEntry
{
    public uint YueKaLevel;
    public byte YueKaAwardType;
    public uint AwardTime;
}

/// <summary>Takes a level's reward, or all.</summary>
[Message(18202)]
public sealed partial class CSYueKaAwardReq
{
    public byte GetAllAward;
    public uint YueKaLevel;
    public byte AwardType;
}

[Message(18203)]
public sealed partial class CSYueKaAwardRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyList;
}

/// <summary>Buys a level.</summary>
[Message(18204)]
public sealed partial class CSYueKaForceUpLvReq
{
    public byte Reserve;
}

[Message(18205)]
public sealed partial class CSYueKaForceUpLvRes
{
    public ProtoResult Result;
}

/// <summary>The track's levels, and the box behind the last of them.</summary>
[Message(18206)]
public sealed partial class CSNotifyYueKaCfg
{
    public byte IsAll;
    public uint YueKaCfgCnt;

    [Counted(nameof(YueKaCfgCnt), 64)]
    public CSYueKaConfigEntry[] YueKaCfgList;
    public uint ExtraBoxMaxCount;
    public uint ExtraBoxNeedScore;
    public CSBootyAwardList ExtraBoxBootyList;
}

/// <summary>A level with its normal and its super reward.</summary>
[Record]
public sealed partial class CSYueKaConfigEntry
{
    public uint YueKaLevel;
    public uint UpNeedScore;
    public uint ForceUpNeedMoneyType;
    public uint ForceUpNeedMoneyCnt;
    public CSYueKaBootyInfoEntry NormalBootyList;
    public CSYueKaBootyInfoEntry SuperBootyList;
    public byte Recommend;
}

/// <summary>A reward.</summary>
[Record]
public sealed partial class CSYueKaBootyInfoEntry
{
    public uint BootyID;
    public uint BoxID;
    public CSBootyAwardList BootyList;
}

/// <summary>The track's tasks.</summary>
[Message(18207)]
public sealed partial class CSNotifyYueKaTaskData
{
    public int TaskCnt;

    [Counted(nameof(TaskCnt), 16)]
    public CSYueKaTaskEntry[] TaskList;
}

/// <summary>A task.</summary>
[Record]
public sealed partial class CSYueKaTaskEntry
{
    public uint MissionID;
    public int Progress;
    public int ProgressMax;
    public uint CompleteTime; // 0 while it isn't complete
    public byte HaveDrawn; // 1: the reward is taken
}

/// <summary>Takes a task's reward.</summary>
[Message(18208)]
public sealed partial class CSYueKaTaskAwardReq
{
    public uint MissionID;
}

[Message(18209)]
public sealed partial class CSYueKaTaskAwardRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyList;
}

/// <summary>Takes the rewards of all complete tasks.</summary>
[Message(18210)]
public sealed partial class CSYueKaTaskAllAwardReq
{
    public byte Reserve;
}

[Message(18211)]
public sealed partial class CSYueKaTaskAllAwardRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyList;
}
