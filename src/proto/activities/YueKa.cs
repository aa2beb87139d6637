/*
 * Defines the messages of a levelled reward track. Notices carry its configuration, with two
 * reward sets per level, the player's level and score, and a list of tasks. Requests claim level
 * rewards, force a level up, or claim the rewards of one task or of all. Each request is answered
 * by the message with the next number, which has a Result and, except for the forced level up, the
 * rewards.
 */
using Holm.Core;

namespace Holm.Proto;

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
    [Counted(nameof(YueKaAwardCnt), 64)] public CSYueKaAwardEntry[] YueKaAwardList;
    public uint YueKaLvMaxTotalScore;
    public uint YueKaLvMaxBoxFetchCnt;
}

[Record]
public sealed partial class CSYueKaAwardEntry
{
    public uint YueKaLevel;
    public byte YueKaAwardType;
    public uint AwardTime;
}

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

[Message(18204)]
public sealed partial class CSYueKaForceUpLvReq
{
    /// <summary>
    /// The request names neither level nor price, so the receiver has to work them out from the
    /// player's state and the configuration.
    /// </summary>
    public byte Reserve;
}

[Message(18205)]
public sealed partial class CSYueKaForceUpLvRes
{
    /// <summary>
    /// Only the outcome comes back; the level and score travel in CSNotifyYueKaData.
    /// </summary>
    public ProtoResult Result;
}

[Message(18206)]
public sealed partial class CSNotifyYueKaCfg
{
    public byte IsAll;
    public uint YueKaCfgCnt;
    [Counted(nameof(YueKaCfgCnt), 64)] public CSYueKaConfigEntry[] YueKaCfgList;
    public uint ExtraBoxMaxCount;
    public uint ExtraBoxNeedScore;
    public CSBootyAwardList ExtraBoxBootyList;
}

[Record]
public sealed partial class CSYueKaConfigEntry
{
    public uint YueKaLevel;
    public uint UpNeedScore;
    public uint ForceUpNeedMoneyType;
    public uint ForceUpNeedMoneyCnt;
    public CSYueKaBootyInfoEntry NormalBootyList;
    /// <summary>
    /// Shares its record type with the normal set, so a field added there appears in both sets of
    /// each level.
    /// </summary>
    public CSYueKaBootyInfoEntry SuperBootyList;
    public byte Recommend;
}

[Record]
public sealed partial class CSYueKaBootyInfoEntry
{
    public uint BootyID;
    public uint BoxID;
    public CSBootyAwardList BootyList;
}

[Message(18207)]
public sealed partial class CSNotifyYueKaTaskData
{
    /// <summary>
    /// Signed, unlike the other list counts here, which are uint.
    /// </summary>
    public int TaskCnt;
    [Counted(nameof(TaskCnt), 16)] public CSYueKaTaskEntry[] TaskList;
}

[Record]
public sealed partial class CSYueKaTaskEntry
{
    public uint MissionID;
    public int Progress;
    public int ProgressMax;
    public uint CompleteTime;
    public byte HaveDrawn;
}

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
