using Holm.Core;

namespace ResDef;

/// <summary>One achievement.</summary>
[Record, TableKey(nameof(ID))]
public sealed partial class AchieveBaseConfig
{
    public int SortNO; // Lower first
    public uint ID;

    [MaxBytes(128)]
    public string Name;

    [MaxBytes(256)]
    public string Desc;
    public byte Classify; // ResAchieveClassType
    public byte ClassifySubType; // Chain within the class, of which one is shown at a time
    public byte ShowProgress;
    public ResBehaviorRule Behavior;

    [References(typeof(BootyConfig))]
    public uint BootyID;
    public uint MaxProgress; // Progress needed

    [References(typeof(GetGoodsWayConfig))]
    public uint JumpID;
}

/// <summary>One daily mission.</summary>
[Record, TableKey(nameof(MissionID))]
public sealed partial class MissionConfig
{
    public uint MissionID;

    [MaxBytes(256)]
    public string MissionDesc;
    public ResBehaviorRule Behavior;
    public uint MaxProgress; // Progress needed

    [References(typeof(BootyConfig))]
    public uint RewardId;
    public uint ActiveDegree; // Activity points it gives

    [References(typeof(FuncOpenConfig))]
    public uint FuncID;

    [References(typeof(GetGoodsWayConfig))]
    public uint JumpID;
}

/// <summary>Classes of achievements.</summary>
public enum ResAchieveClassType
{
    ACHIEVE_CLASS_LOGIN = 1,
    ACHIEVE_CLASS_UPGREAD = 2,
    ACHIEVE_CLASS_CHAPTER_PASS = 3,
    ACHIEVE_CLASS_ACTIVATE_QUALITY_HERO = 4,
    ACHIEVE_CLASS_ACTIVATE_TALENT = 5,
    ACHIEVE_CLASS_BUY_STMA = 6,
    ACHIEVE_CLASS_TOUR = 7,
    ACHIEVE_CLASS_CONSUMPTION = 8,
    ACHIEVE_CLASS_CHAPTER_PASS_N = 21,
    ACHIEVE_CLASS_BATTLE_COMPOUND_HERO_LV5 = 22,
    ACHIEVE_CLASS_BATTLE_COMPOUND_HERO_LV6 = 23,
    ACHIEVE_CLASS_BATTLE_COMPOUND_HERO_LV7 = 24,
    ACHIEVE_CLASS_BATTLE_KILL_BOSS = 25,
    ACHIEVE_CLASS_HAS_FRIEND_COUNT = 31,
    ACHIEVE_CLASS_GIVE_STMA = 32,
    ACHIEVE_CLASS_GET_STMA = 33,
    ACHIEVE_CLASS_WORLD_TALK = 34,
}

/// <summary>What missions, achievements and guild tasks count (ResBehaviorRule.Type), with the meaning of its parameters.</summary>
public enum BehaviorType
{
    BEHAVIOR_LOGIN = 1, // Days
    BEHAVIOR_PLAYER_LEVEL = 2,
    BEHAVIOR_CHAPTER_START = 3, // ChapterType; 0: any
    BEHAVIOR_CHAPTER_WIN = 4, // ChapterType, ChapterID; 0: any
    BEHAVIOR_CHAPTER_REACH = 5, // ChapterID; counts its waves
    BEHAVIOR_CHALLENGE = 6, // ChapterType of a mode
    BEHAVIOR_TOWER_FLOOR = 7,
    BEHAVIOR_KILL = 8, // Type of the monster; 0: any
    BEHAVIOR_MERGE = 9, // Lowest merge level
    BEHAVIOR_OWN_WEAPON = 10, // Lowest quality
    BEHAVIOR_WEAPON_LEVEL = 11, // Levels gained, all weapons together
    BEHAVIOR_WEAPON_STAR = 12,
    BEHAVIOR_GUN_LEVEL = 13,
    BEHAVIOR_EQUIP_LEVEL = 14,
    BEHAVIOR_WALL_LEVEL = 15,
    BEHAVIOR_PET = 16, // Pets owned
    BEHAVIOR_RESEARCH = 17,
    BEHAVIOR_OPEN_BOX = 18, // BuyBoxType; 0: any
    BEHAVIOR_TOUR = 19, // 1: quick patrols only
    BEHAVIOR_SPEND = 20, // CurrencyType
    BEHAVIOR_BUY_STAMINA = 21,
    BEHAVIOR_WATCH_AD = 22,
    BEHAVIOR_BUY_GOODS = 23,
    BEHAVIOR_FRIENDS = 24,
    BEHAVIOR_GIVE_STAMINA = 25,
    BEHAVIOR_TAKE_STAMINA = 26,
    BEHAVIOR_CHAT = 27,
    BEHAVIOR_GUILD_BUILD = 28,
    BEHAVIOR_GUILD_BOSS = 29,
    BEHAVIOR_COMIC = 30, // Comics owned
}
