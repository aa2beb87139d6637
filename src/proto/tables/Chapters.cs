using Holm.Core;

namespace ResDef;

/// <summary>One chapter.</summary>
[Record, TableKey(nameof(ChapterID))]
public sealed partial class ChapterConfig
{
    public int ChapterID;
    public int Difficult; // difficulty, LevelDifficultType
    public int ChapterNum; // chapter number within its chapter type
    public int ChapterType; // ChapterType
    [MaxBytes(128)] public string Name;
    [MaxBytes(128)] public string IconName;
    public int StageCount; // number of stages
    public int MaxReliveCount; // revives allowed in one battle (before bonuses)
    public int StartCostStma; // stamina cost of a start
    public byte IsSaoDangNeedFinChapter; // 1: sweeping needs the chapter finished
    public int UnlockLevel; // player level that unlocks the chapter
    [References(typeof(BootyConfig))] public int FirstPassBootyID; // reward of the first pass
    [References(typeof(BootyConfig))] public int FailBootyID; // reward of a failed run
    public int FinMaxDiamond; // most diamonds a finished run gives
    public int FinMaxGold; // most gold a finished run gives
    [Fixed(2)] public ChapterHangDropCurrency[] HangDropCurrency; // currencies the chapter drops while idling
    [References(typeof(BootyConfig))] public int GuaJiBootyID; // idle reward
    public int TourCostStma; // stamina cost of an idle tour
    [References(typeof(BootyConfig))] public int TourBootyID; // idle tour reward
    [MaxBytes(512)] public string UnlockDesc; // text shown as a tip while the chapter is locked
    public int IsLocked;
    [Fixed(2)] public int[] UnlockChapterCondition;
    [Fixed(4)] public int[] NextChapterList; // following chapters
    public int LvUpLibId; // library of the battle's level-up rows
    public int SaveBattleData;
    public byte IsContinue;
    public byte IsUseItem;
    public byte IsPassContinue;
    public byte supportSpeedSwitching; // non-zero: the battle speed can be switched
    public byte CanMultiPlayer; // co-op allowed
    public int MultiPlayerCnt; // players of a co-op battle
    public int LinkChapterID; // linked chapter
    public int MaxBattleBagGridX; // merge-bag grid width (cell index = x + y × width)
    public int MaxBattleBagGridY; // merge-bag grid height
    [MaxBytes(128)] public string InitUnlockGridIdxs; // cells unlocked at the start: decimal cell indexes separated by vertical bars (character 124)
    public float PlayerPosY; // player position in the battle scene
    public float TeamPlayerPosX; // team-mate position
    public float WallPosY; // city wall position
    public float RobotPosX; // robot assist position
    public float RobotPosY; // robot assist position
    public float PetPosX;
    public float PetPosY;
    public int RefreshRequiredGoldNum; // gold cost of a merge-bag refresh
    public int WishPoolID; // wish pool of the chapter, 0 for none
    [Fixed(3), MaxBytes(128)] public string[] ElementTitle; // element icon sprites shown in the chapter details; an empty entry hides its slot
    [Fixed(3), References(typeof(GrowUpWayConfig))] public byte[] GrowUpWay; // GrowUpWayConfig ids offered on the result screen
    [References(typeof(BattleTaskLibConfig))] public uint BattleTaskLibId; // battle task library (BattleTaskLibConfig), 0 for none
}

/// <summary>A currency that a chapter drops while idling.</summary>
[Record]
public sealed partial class ChapterHangDropCurrency
{
    public uint Type;
    public int Num;
}

/// <summary>One level: a stage of a chapter.</summary>
[Record, TableKey(nameof(LevelID))]
public sealed partial class LevelBaseConfig
{
    public uint LevelID;
    [References(typeof(ChapterConfig))] public int ChapterID;
    public int Difficult; // LevelDifficultType
    public byte LogicType; // LevelLogicType
    [References(typeof(LevelMapConfig))] public uint MapID; // map (LevelMapConfig)
    public int TimeLimit;
    public int Stage; // stage number within the chapter
    public float HpAddRate; // monster HP increase
    public float AttackAddRate; // monster attack increase
    public float DamReduceAddRate; // monster damage reduction increase
    [Fixed(3), References(typeof(BootyConfig))] public int[] BootyIdList; // rewards
    [References(typeof(BootyConfig))] public int FirstBootyID; // first-pass reward
    public int BeginAddGoldCnt; // gold the player gets when the battle starts
    public uint WaveDropBoxLibId; // drop library of the boxes dropped per wave
    public int OtherGetBagItemCnt;
    public uint OtherGetBagItemLibID;
    public int BagItemLibId; // library of ordinary merge-bag draws
    public uint RandomSkillPoolID; // pool of the random build offers
    public int ADBagItemLibID; // library of merge-bag draws paid by an advert
    public byte NoEnterMergeBag; // non-zero: the level has no merge-bag stage
    public byte ShowBattleTips; // 1: battle tips are shown
    public uint GoldBootyLimit; // limit of the gold reward
}

/// <summary>One battle map.</summary>
[Record, TableKey(nameof(MapID))]
public sealed partial class LevelMapConfig
{
    public uint MapID;
    [MaxBytes(128)] public string BackgroundPath; // background asset
    public int MapHeight;
    [Fixed(3)] public MapEffectInfo[] MapEffectInfos; // effects placed on the map
}

/// <summary>An effect placed on a map.</summary>
[Record]
public sealed partial class MapEffectInfo
{
    [MaxBytes(128)] public string EffectPath; // effect asset
    public float Scale;
    public Pos EffectPos;
    public int Sortlayer; // sorting layer
}

/// <summary>A position on a map.</summary>
[Record]
public sealed partial class Pos
{
    public float X;
    public float Y;
}

/// <summary>One map of a map group.</summary>
[Record, TableGroup(nameof(GroupID))]
public sealed partial class LevelMapGroupConfig
{
    public uint GroupID;
    public uint Weight;
    [References(typeof(LevelMapConfig))] public uint MapID;
}

/// <summary>One progress box of a chapter.</summary>
[Record, TableGroup(nameof(ChapterID))]
public sealed partial class ChapterBoxConfig
{
    [References(typeof(ChapterConfig))] public int ChapterID;
    public int ChapterType; // ChapterType
    public int ChapterPro; // chapter progress that opens the box
    [References(typeof(BootyConfig))] public int RewardID;
    [MaxBytes(128)] public string boxIcon;
}

/// <summary>What the chapter details show.</summary>
[Record, TableKey(nameof(ChapterID))]
public sealed partial class ChapterPreviewConfig
{
    public int ChapterID;
    [Fixed(7), References(typeof(MonsterCfg))] public int[] MonsterID;
    [References(typeof(BootyConfig))] public int PreviewBootyID; // reward shown
    [MaxBytes(512)] public string BootyDesc; // reward description
}

/// <summary>One way to grow stronger, offered after a battle.</summary>
[Record, TableKey(nameof(GrowUpWayID))]
public sealed partial class GrowUpWayConfig
{
    public byte GrowUpWayID; // id (the values of ChapterConfig.GrowUpWay)
    [MaxBytes(128)] public string Name;
    [MaxBytes(128)] public string Icon;
    // way-to-get entry of the item tables that the button opens; the entry is hidden while that entry's function is locked
    [References(typeof(GetGoodsWayConfig))] public int JumpId;
}

/// <summary>One sample level, a short battle with a preset loadout.</summary>
[Record, TableKey(nameof(ID))]
public sealed partial class SampleLevelConfig
{
    public int ID;
    [References(typeof(LevelBaseConfig))] public int LevelID; // level played (LevelBaseConfig)
    public int HP; // player maximum HP
    public int ATK; // player attack
    public int MANA;
    // preset: 1 a bag weapon (Param[0] weapon id, Param[1] number of pieces placed), 2 a build and a wall fashion (Param[0] build id, Param[1]
    // wall fashion id), 3 a comic-book skill (Param[0] skill id), 4 a pet (Param[0] pet id, Param[1] star)
    public int Type;
    [Fixed(4)] public int[] Param; // parameters of Type
}

/// <summary>One wave of a level.</summary>
[Record, TableGroup(nameof(LevelID))]
public sealed partial class LevelWaveConfig
{
    [References(typeof(LevelBaseConfig))] public uint LevelID;
    public ushort WaveID; // wave number
    public byte WaveWarning; // 1: boss wave, 2: elite wave, else no warning
    public float TriggerTime;
    public byte WaveTriggerType; // LevelWaveTriggerType: 1 starts at TriggerParam seconds, 2 starts when every time-triggered wave has ended
    public byte TriggerParam; // seconds, for trigger type 1
    public byte WaveEndType; // 1: ends when MonsterNum monsters were born and none is alive; 2: ends EndParam seconds after its start
    public ushort EndParam; // seconds, for end type 2
    [References(typeof(MonsterPoolConfig))] public uint MonsterPoolID; // monster pool (MonsterPoolConfig)
    public ushort MonsterNum; // monsters the wave spawns
    public uint BornPointPoolID; // pool of spawn points
}

/// <summary>One monster of a monster pool.</summary>
[Record, TableGroup(nameof(MonsterPoolID))]
public sealed partial class MonsterPoolConfig
{
    public uint MonsterPoolID;
    [References(typeof(MonsterCfg))] public uint MonsterID; // monster (MonsterCfg)
    public uint DropItemPoolID;
    public byte DropItemNum; // items dropped
    public float DropItemProb; // drop probability
    public int DropExp; // experience for the kill
}

/// <summary>One switch of the auto-combat window.</summary>
[Record, TableKey(nameof(FuncID))]
public sealed partial class AutoCombatConfig
{
    public uint FuncID; // AutoCombatFuncType
    [MaxBytes(256)] public string FuncDesc; // description shown beside the switch
    public byte IsFuncOpen; // 0: the switch is not offered and setting it is ignored
}

public enum ChapterType
{
    CHAPTER_TYPE_NORMAL = 1, CHAPTER_TYPE_DIFFICULTY = 2, CHAPTER_TYPE_TRIAL = 3, CHAPTER_TYPE_TOWER = 4, CHAPTER_TYPE_LEAGUE_BOSS = 5,
    CHAPTER_TYPE_WORLD_BOSS = 6, CHAPTER_TYPE_STAR_CHALLENGE = 7, CHAPTER_TYPE_GOLD_MATCH = 8, CHAPTER_TYPE_VIRTUAL_FIGHT = 9,
    CHAPTER_TYPE_SAMPLE = 10, CHAPTER_TYPE_TEST = 100,
}

public enum LevelDifficultType
{
    DifficultNormal = 1, DifficultElite = 2, DifficultHell = 3, DifficultNightmare = 4, DifficultMax = 5,
}

public enum LevelLogicType
{
    NormalLevelType = 1, TeamworkType = 2, TrialType = 3, Tower = 4, LeagueBoss = 5, WorldBossType = 6, StarChallengeType = 7,
    GoldMatchType = 8, VirtualFightType = 9, SampleLevelType = 10, SkillEditorType = 99, TestType = 100,
}

public enum LevelWaveTriggerType
{
    TYPE_TRIGGER_TIME = 1, TYPE_TRIGGER_ALL_THE_OTHERS_END = 2,
}

public enum AutoCombatFuncType
{
    AutoChooseGpSkill = 1, AutoTurnStepToExp = 2, AutoUnleashFaBao = 3,
}
