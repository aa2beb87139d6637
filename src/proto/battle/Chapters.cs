using Holm.Core;

namespace Holm.Proto;

/// <summary>Begins a chapter; its first stage comes as a push.</summary>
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

/// <summary>A chapter's result and rewards.</summary>
[Message(4118)]
public sealed partial class CSNotifyFinChapter
{
    public ProtoResult Result;
    public ChapterInfo Chapter;
    public int Stage;
    public int MaxStage;
    public int StartStage;
    public int BattleStar; // star challenge
    public int TrialScore; // trial ground
    public CSBootyAwardList BootyAwardList;
    public int PlayerCount;

    [Counted(nameof(PlayerCount), 2)]
    public CSFinChapterData[] PlayerStatDataList;
    public byte IsFinChapter; // 1: won
    public byte IsNewRecord;
    public byte IsFirstPass;
    public CSBootyAwardList FirstBootyAwardList;
    public byte IsFirstFin;
    public CSBootyAwardList FirstFinStageBootyAwardList;
    public CSBootyAwardList SpecialChapterBootyList;
    public CSLeagueBossData LeagueBossData;
    public int SpecialGridCnt;

    [Counted(nameof(SpecialGridCnt), 50)]
    public int[] SpecialGridList; // special rewards, in the gold match
    public CSVirtualFightData VirtualFightData;
    public byte JumpBattle; // 1: the fight was skipped, only the rewards are shown
}

/// <summary>One player's share in the result.</summary>
[Record]
public sealed partial class CSFinChapterData
{
    public CSMiniRoleBaseShowData PlayerShowData;
    public CSFinChapterStatDataEntry StatData;
}

/// <summary>Damage by item, and in all.</summary>
[Record]
public sealed partial class CSFinChapterStatDataEntry
{
    public int MaxDamageCount;
    public long TotalDamage;
    public long MonsterTotalDamage;
    public long BossTotalDamage;
    public int WeaponDamageDataCnt;

    [Counted(nameof(WeaponDamageDataCnt), 20)]
    public CSBattleWeaponDamageRunData[] WeaponDamageDataList;
}

/// <summary>The guild boss's progress.</summary>
[Record]
public sealed partial class CSLeagueBossData
{
    public int CurLeagueBossSchedule;
    public int AllLeagueBossSchedule;
}

/// <summary>The ranks of attacker and defender.</summary>
[Record]
public sealed partial class CSVirtualFightData
{
    public int AtkRank;
    public int DefRank;
}

/// <summary>Stands up again.</summary>
[Message(4128)]
public sealed partial class CSLevelReliveReq
{
    public byte IsFree; // always 0
    public int Stage;
    public int MapID;
}

[Message(4129)]
public sealed partial class CSLevelReliveRes
{
    public ProtoResult Result;
}

/// <summary>Opens the next box of a kind and difficulty of chapters.</summary>
[Message(4130)]
public sealed partial class CSRecvChapterBoxAwardReq
{
    public int ChapterType; // ChapterType
    public int Difficult; // LevelDifficultType
}

[Message(4131)]
public sealed partial class CSRecvChapterBoxAwardRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyAwardList;
}

/// <summary>How far the boxes are open; replaces the list before.</summary>
[Message(4132)]
public sealed partial class CSNotifyChapterBoxData
{
    public int ChapterBoxCount;

    [Counted(nameof(ChapterBoxCount), 400)]
    public CSChapterBoxDataEntry[] ChapterBoxList;
}

/// <summary>Boxes up to this stage of this chapter are open.</summary>
[Record]
public sealed partial class CSChapterBoxDataEntry
{
    public int ChapterType; // ChapterType
    public int Difficult; // LevelDifficultType
    public int BestChapterID;
    public int MaxStage;
}

/// <summary>Goes on with the interrupted chapter.</summary>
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

/// <summary>Gives the interrupted chapter up.</summary>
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

/// <summary>Uses a limited action, such as another offer of builds.</summary>
[Message(4137)]
public sealed partial class CSBattleFreqLimitReq
{
    public int Key; // names the action
}

[Message(4138)]
public sealed partial class CSBattleFreqLimitRes
{
    public ProtoResult Result;
    public int Key;
    public int Cnt;
    public int AdCnt;
}

/// <summary>The weapons of the last battle, one of which may be kept for the next.</summary>
[Message(4139)]
public sealed partial class CSNotifyBattleAfterData
{
    public int WeaponCnt;

    [Counted(nameof(WeaponCnt), 10)]
    public CSBattleAfterWeaponEntry[] WeaponList;
    public int WeaponIdx; // the one kept; outside the list: none
}

/// <summary>A weapon as the battle left it.</summary>
[Record]
public sealed partial class CSBattleAfterWeaponEntry
{
    public int WeaponID;
    public int Lv;
    public int BuildID;
}

/// <summary>Asks whether a chapter was interrupted.</summary>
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

/// <summary>Enters a stage again; all zeros after leaving the battle of another chapter.</summary>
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

/// <summary>How far the challenges' boxes are open.</summary>
[Message(4157)]
public sealed partial class CSNotifyNew2ChapterBoxData
{
    public int ChapterBoxCount;

    [Counted(nameof(ChapterBoxCount), 50)]
    public CSNew2ChapterBoxDataEntry[] ChapterBoxList;
}

/// <summary>Boxes up to this stage of this chapter are open.</summary>
[Record]
public sealed partial class CSNew2ChapterBoxDataEntry
{
    public int ChapterType;
    public int ChallengeID;
    public int Difficult;
    public int BestChapterID;
    public int MaxStage;
}
