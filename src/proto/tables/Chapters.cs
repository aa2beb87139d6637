using Holm.Core;

namespace ResDef;

/// <summary>One chapter.</summary>
[Record, TableKey(nameof(ChapterID))]
public sealed partial class ChapterConfig
{
    [InBattle]
    public int ChapterID;

    [InBattle]
    public int Difficult; // LevelDifficultType

    [InBattle]
    public int ChapterNum; // Number within its type

    [InBattle]
    public int ChapterType; // ChapterType

    [MaxBytes(128)]
    public string Name;

    [MaxBytes(128)]
    public string IconName;

    [InBattle]
    public int StageCount;

    [InBattle]
    public int MaxReliveCount; // Revives in one battle
    public int StartCostStma; // Stamina cost of a start
    public byte IsSaoDangNeedFinChapter; // 1: sweeping needs the chapter finished
    public int UnlockLevel; // Player level that unlocks the chapter

    [References(typeof(BootyConfig))]
    public int FirstPassBootyID; // Reward of the first pass

    [References(typeof(BootyConfig))]
    public int FailBootyID; // Reward of a failed run
    public int FinMaxDiamond; // Most diamonds that a finished run gives
    public int FinMaxGold; // Most gold a finished run gives

    [Fixed(2)]
    public ChapterHangDropCurrency[] HangDropCurrency;

    [References(typeof(BootyConfig))]
    public int GuaJiBootyID; // Reward of idling
    public int TourCostStma; // Stamina cost of an idle tour

    [References(typeof(BootyConfig))]
    public int TourBootyID; // Reward of an idle tour

    [MaxBytes(512)]
    public string UnlockDesc; // Tip while it is locked
    public int IsLocked;

    [Fixed(2), References(typeof(ChapterConfig))]
    public int[] UnlockChapterCondition;

    [Fixed(4), References(typeof(ChapterConfig))]
    public int[] NextChapterList;

    [InBattle, References("BattleLvUpConfig")]
    public int LvUpLibId; // Library of the battle's level-up rows
    public int SaveBattleData;

    [InBattle]
    public byte IsContinue;

    [InBattle]
    public byte IsUseItem;

    [InBattle]
    public byte IsPassContinue;
    public byte supportSpeedSwitching; // Not 0: the battle speed can be switched
    public byte CanMultiPlayer; // Co-op allowed
    public int MultiPlayerCnt; // Players of a co-op battle

    [References(typeof(ChapterConfig))]
    public int LinkChapterID;

    [InBattle]
    public int MaxBattleBagGridX; // Width of the merge bag

    [InBattle]
    public int MaxBattleBagGridY; // Height of the merge bag

    [InBattle, MaxBytes(128)]
    public string InitUnlockGridIdxs; // Cells open at the start: "0|1|2", index = x + y × width

    [InBattle]
    public float PlayerPosY; // Places in the battle scene

    [InBattle]
    public float TeamPlayerPosX;

    [InBattle]
    public float WallPosY;

    [InBattle]
    public float RobotPosX;

    [InBattle]
    public float RobotPosY;

    [InBattle]
    public float PetPosX;

    [InBattle]
    public float PetPosY;

    [InBattle]
    public int RefreshRequiredGoldNum; // Gold cost of a merge-bag refresh

    [InBattle, References(typeof(WishPoolConfig))]
    public int WishPoolID;

    [Fixed(3), MaxBytes(128)]
    public string[] ElementTitle; // Icons of the chapter details

    [Fixed(3), References(typeof(GrowUpWayConfig))]
    public byte[] GrowUpWay; // Offered on the result screen

    [InBattle, References(typeof(BattleTaskLibConfig))]
    public uint BattleTaskLibId;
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
    [InBattle]
    public uint LevelID;

    [InBattle, References(typeof(ChapterConfig))]
    public int ChapterID;

    [InBattle]
    public int Difficult; // LevelDifficultType

    [InBattle]
    public byte LogicType; // LevelLogicType

    [InBattle, References(typeof(LevelMapConfig))]
    public uint MapID;

    [InBattle]
    public int TimeLimit;

    [InBattle]
    public int Stage; // Stage number within the chapter

    [InBattle]
    public float HpAddRate; // What its monsters have on top

    [InBattle]
    public float AttackAddRate;

    [InBattle]
    public float DamReduceAddRate;

    [Fixed(3), References(typeof(BootyConfig))]
    public int[] BootyIdList;

    [References(typeof(BootyConfig))]
    public int FirstBootyID; // Reward of the first pass

    [InBattle]
    public int BeginAddGoldCnt; // Gold to start the battle with

    [InBattle, References("BattleDropLibCfg")]
    public uint WaveDropBoxLibId; // Drop library of the boxes dropped per wave

    [InBattle]
    public int OtherGetBagItemCnt;

    [InBattle, References("BattleBagGroupLibCfg")]
    public uint OtherGetBagItemLibID;

    [InBattle, References("BattleBagGroupLibCfg")]
    public int BagItemLibId; // Library of ordinary merge-bag draws

    [InBattle, References(typeof(BuildLibraryConfig))]
    public uint RandomSkillPoolID; // Pool of the random build offers

    [InBattle, References("BattleBagGroupLibCfg")]
    public int ADBagItemLibID; // Library of merge-bag draws paid by an advert

    [InBattle]
    public byte NoEnterMergeBag; // Not 0: the level has no merge-bag stage
    public byte ShowBattleTips; // 1: battle tips are shown

    [InBattle]
    public uint GoldBootyLimit; // Most gold as a reward
}

/// <summary>One battle map.</summary>
[Record, TableKey(nameof(MapID))]
public sealed partial class LevelMapConfig
{
    [InBattle]
    public uint MapID;

    [MaxBytes(128)]
    public string BackgroundPath;
    public int MapHeight;

    [Fixed(3)]
    public MapEffectInfo[] MapEffectInfos;
}

/// <summary>An effect placed on a map.</summary>
[Record]
public sealed partial class MapEffectInfo
{
    [MaxBytes(128)]
    public string EffectPath;
    public float Scale;
    public Pos EffectPos;
    public int Sortlayer;
}

/// <summary>A position on a map.</summary>
[Record]
public sealed partial class Pos
{
    public float X;
    public float Y;
}

/// <summary>One progress box of a chapter.</summary>
[Record, TableGroup(nameof(ChapterID))]
public sealed partial class ChapterBoxConfig
{
    [References(typeof(ChapterConfig))]
    public int ChapterID;
    public int ChapterType; // ChapterType
    public int ChapterPro; // Progress that opens the box

    [References(typeof(BootyConfig))]
    public int RewardID;

    [MaxBytes(128)]
    public string boxIcon;
}

/// <summary>What the chapter details show.</summary>
[Record, TableKey(nameof(ChapterID))]
public sealed partial class ChapterPreviewConfig
{
    [References(typeof(ChapterConfig))]
    public int ChapterID;

    [Fixed(7), References(typeof(MonsterCfg))]
    public int[] MonsterID;

    [References(typeof(BootyConfig))]
    public int PreviewBootyID;

    [MaxBytes(512)]
    public string BootyDesc;
}

/// <summary>One way to grow stronger, offered after a battle.</summary>
[Record, TableKey(nameof(GrowUpWayID))]
public sealed partial class GrowUpWayConfig
{
    public byte GrowUpWayID;

    [MaxBytes(128)]
    public string Name;

    [MaxBytes(128)]
    public string Icon;

    [References(typeof(GetGoodsWayConfig))]
    public int JumpId; // Where its button leads
}

/// <summary>One sample level, a short battle with a preset loadout.</summary>
[Record, TableKey(nameof(ID))]
public sealed partial class SampleLevelConfig
{
    public int ID;

    [References(typeof(LevelBaseConfig))]
    public int LevelID;
    public int HP; // Of the player
    public int ATK;
    public int MANA;

    // 1 bag weapon Param[0], Param[1] pieces; 2 build Param[0] and wall costume Param[1]; 3 comic skill Param[0]; 4 pet Param[0] at star Param[1]
    public int Type;

    [Fixed(4)]
    public int[] Param;
}

/// <summary>One wave of a level.</summary>
[Record, InBattle, TableKey(nameof(LevelID), nameof(WaveID)), TableGroup(nameof(LevelID))]
public sealed partial class LevelWaveConfig
{
    [References(typeof(LevelBaseConfig))]
    public uint LevelID;
    public ushort WaveID;
    public byte WaveWarning; // 1 boss, 2 elite
    public float TriggerTime;
    public byte WaveTriggerType; // LevelWaveTriggerType
    public byte TriggerParam; // Seconds after which the wave starts (TYPE_TRIGGER_TIME)
    public byte WaveEndType; // 1: all MonsterNum monsters are dead; 2: EndParam seconds have passed
    public ushort EndParam;

    [References(typeof(MonsterPoolConfig))]
    public uint MonsterPoolID;
    public ushort MonsterNum; // Monsters in all

    [References("BornPointPoolConfig")]
    public uint BornPointPoolID; // Pool of spawn points
}

/// <summary>One monster of a monster pool.</summary>
[Record, InBattle, TableGroup(nameof(MonsterPoolID))]
public sealed partial class MonsterPoolConfig
{
    public uint MonsterPoolID;

    [References(typeof(MonsterCfg))]
    public uint MonsterID;

    [References("BattleDropLibCfg")]
    public uint DropItemPoolID;
    public byte DropItemNum;
    public float DropItemProb; // Drop probability
    public int DropExp; // Experience for the kill
}

/// <summary>One switch of the auto-combat window.</summary>
[Record, TableKey(nameof(FuncID))]
public sealed partial class AutoCombatConfig
{
    public uint FuncID; // AutoCombatFuncType

    [MaxBytes(256)]
    public string FuncDesc; // Description shown beside the switch
    public byte IsFuncOpen; // 0: the switch is not offered and setting it is ignored
}

/// <summary>The game mode of a chapter.</summary>
public enum ChapterType
{
    CHAPTER_TYPE_NORMAL = 1,
    CHAPTER_TYPE_DIFFICULTY = 2,
    CHAPTER_TYPE_TRIAL = 3,
    CHAPTER_TYPE_TOWER = 4,
    CHAPTER_TYPE_LEAGUE_BOSS = 5,
    CHAPTER_TYPE_WORLD_BOSS = 6,
    CHAPTER_TYPE_STAR_CHALLENGE = 7,
    CHAPTER_TYPE_GOLD_MATCH = 8,
    CHAPTER_TYPE_VIRTUAL_FIGHT = 9,
    CHAPTER_TYPE_SAMPLE = 10,
    CHAPTER_TYPE_TEST = 100,
}

/// <summary>Difficulties of a chapter.</summary>
public enum LevelDifficultType
{
    DifficultNormal = 1,
    DifficultElite = 2,
    DifficultHell = 3,
    DifficultNightmare = 4,
    DifficultMax = 5,
}

/// <summary>The rules that a level is played by.</summary>
[InBattle]
public enum LevelLogicType
{
    NormalLevelType = 1,
    TeamworkType = 2,
    TrialType = 3,
    Tower = 4,
    LeagueBoss = 5,
    WorldBossType = 6,
    StarChallengeType = 7,
    GoldMatchType = 8,
    VirtualFightType = 9,
    SampleLevelType = 10,
    SkillEditorType = 99,
    TestType = 100,
}

/// <summary>When a wave starts.</summary>
[InBattle]
public enum LevelWaveTriggerType
{
    TYPE_TRIGGER_TIME = 1,
    TYPE_TRIGGER_ALL_THE_OTHERS_END = 2,
}

/// <summary>The switches of auto-combat.</summary>
public enum AutoCombatFuncType
{
    AutoChooseGpSkill = 1,
    AutoTurnStepToExp = 2,
    AutoUnleashFaBao = 3,
}
