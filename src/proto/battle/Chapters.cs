using Holm.Core;

namespace Holm.Proto;

[Message(4116)]
public sealed partial class CSStartChapterReq
{
    public ChapterInfo Chapter;
}

[Message(4117)]
public sealed partial class CSStartChapterRes
{
    public ProtoResult Result;
    public ChapterInfo Chapter;
    public int Stage;
}

[Message(4118)]
public sealed partial class CSNotifyFinChapter
{
    public ProtoResult Result;
    public ChapterInfo Chapter;
    public int Stage;
    public int MaxStage;
    public int StartStage;
    public int BattleStar;
    public int TrialScore;
    public CSBootyAwardList BootyAwardList;
    public int PlayerCount;
    [Counted(nameof(PlayerCount), 2)] public CSFinChapterData[] PlayerStatDataList;
    public byte IsFinChapter;
    public byte IsNewRecord;
    public byte IsFirstPass;
    public CSBootyAwardList FirstBootyAwardList;
    public byte IsFirstFin;
    public CSBootyAwardList FirstFinStageBootyAwardList;
    public CSBootyAwardList SpecialChapterBootyList;
    public CSLeagueBossData LeagueBossData;
    public int SpecialGridCnt;
    [Counted(nameof(SpecialGridCnt), 50)] public int[] SpecialGridList;
    public CSVirtualFightData VirtualFightData;
    public byte JumpBattle;
}

[Record]
public sealed partial class CSFinChapterData
{
    public CSMiniRoleBaseShowData PlayerShowData;
    public CSFinChapterStatDataEntry StatData;
}

[Record]
public sealed partial class CSFinChapterStatDataEntry
{
    public int MaxDamageCount;
    public long TotalDamage;
    public long MonsterTotalDamage;
    public long BossTotalDamage;
    public int WeaponDamageDataCnt;
    [Counted(nameof(WeaponDamageDataCnt), 20)] public CSBattleWeaponDamageRunData[] WeaponDamageDataList;
}

[Record]
public sealed partial class CSLeagueBossData
{
    public int CurLeagueBossSchedule;
    public int AllLeagueBossSchedule;
}

[Record]
public sealed partial class CSVirtualFightData
{
    public int AtkRank;
    public int DefRank;
}

[Message(4128)]
public sealed partial class CSLevelReliveReq
{
    public byte IsFree;
    public int Stage;
    public int MapID;
}

[Message(4129)]
public sealed partial class CSLevelReliveRes
{
    public ProtoResult Result;
}

[Message(4130)]
public sealed partial class CSRecvChapterBoxAwardReq
{
    public int ChapterType;
    public int Difficult;
}

[Message(4131)]
public sealed partial class CSRecvChapterBoxAwardRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyAwardList;
}

[Message(4132)]
public sealed partial class CSNotifyChapterBoxData
{
    public int ChapterBoxCount;
    [Counted(nameof(ChapterBoxCount), 400)] public CSChapterBoxDataEntry[] ChapterBoxList;
}

[Record]
public sealed partial class CSChapterBoxDataEntry
{
    public int ChapterType;
    public int Difficult;
    public int BestChapterID;
    public int MaxStage;
}

[Message(4133)]
public sealed partial class CSContinueChapterReq
{
    public byte Reserve;
}

[Message(4134)]
public sealed partial class CSContinueChapterRes
{
    public ProtoResult Result;
}

[Message(4135)]
public sealed partial class CSRefuseContinueChapterReq
{
    public byte Reserve;
}

[Message(4136)]
public sealed partial class CSRefuseContinueChapterRes
{
    public ProtoResult Result;
}

[Message(4137)]
public sealed partial class CSBattleFreqLimitReq
{
    public int Key;
}

[Message(4138)]
public sealed partial class CSBattleFreqLimitRes
{
    public ProtoResult Result;
    public int Key;
    public int Cnt;
    public int AdCnt;
}

[Message(4139)]
public sealed partial class CSNotifyBattleAfterData
{
    public int WeaponCnt;
    [Counted(nameof(WeaponCnt), 10)] public CSBattleAfterWeaponEntry[] WeaponList;
    public int WeaponIdx;
}

[Record]
public sealed partial class CSBattleAfterWeaponEntry
{
    public int WeaponID;
    public int Lv;
    public int BuildID;
}

[Message(4140)]
public sealed partial class CSQueryUnFinishLevelReq
{
    public byte Reserve;
}

[Message(4141)]
public sealed partial class CSQueryUnFinishLevelRes
{
    public ProtoResult Result;
    public byte HaveUnFinishLevel;
}

[Message(4142)]
public sealed partial class CSForceEnterStageReq
{
    public int ChapterID;
    public int Stage;
    public ulong BattleGID;
}

[Message(4143)]
public sealed partial class CSForceEnterStageRes
{
    public ProtoResult Result;
}

[Message(4144)]
public sealed partial class CSChapterSaoDangReq
{
    public int ChapterID;
}

[Message(4145)]
public sealed partial class CSChapterSaoDangRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyList;
}

[Message(4146)]
public sealed partial class CSBattleItemReq
{
    public int ItemType;
    public int ItemID;
    public int ItemCnt;
    public int SpecData1;
    public int SpecData2;
}

[Message(4147)]
public sealed partial class CSBattleItemRes
{
    public ProtoResult Result;
}

[Message(4148)]
public sealed partial class CSUseBattleItemReq
{
    public int ItemType;
    public int ItemID;
    public int UseItemCnt;
}

[Message(4149)]
public sealed partial class CSUseBattleItemRes
{
    public ProtoResult Result;
}

[Message(4153)]
public sealed partial class CSChapterOneKeySaoDangReq
{
    public int ChapterType;
    public byte IsUseBuy;
}

[Message(4154)]
public sealed partial class CSChapterOneKeySaoDangRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyList;
}

[Message(4155)]
public sealed partial class CSAwardNew2ChapterBoxReq
{
    public int ChapterType;
    public int ChallengeID;
    public int Difficult;
}

[Message(4156)]
public sealed partial class CSAwardNew2ChapterBoxRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyAwardList;
}

[Message(4157)]
public sealed partial class CSNotifyNew2ChapterBoxData
{
    public int ChapterBoxCount;
    [Counted(nameof(ChapterBoxCount), 50)] public CSNew2ChapterBoxDataEntry[] ChapterBoxList;
}

[Record]
public sealed partial class CSNew2ChapterBoxDataEntry
{
    public int ChapterType;
    public int ChallengeID;
    public int Difficult;
    public int BestChapterID;
    public int MaxStage;
}

[Message(4160)]
public sealed partial class CSWatchBattleRecReq
{
    public ulong BattleGID;
}

[Message(4161)]
public sealed partial class CSWatchBattleRecRes
{
    public ProtoResult Result;
    [MaxBytes(204800)] public string BattleCmd;
}
