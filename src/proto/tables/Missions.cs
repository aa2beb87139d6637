using Holm.Core;

namespace ResDef;

/// <summary>One achievement.</summary>
[Record, TableKey(nameof(ID))]
public sealed partial class AchieveBaseConfig
{
    public int SortNO; // display order within a list (ascending)
    public uint ID; // achievement id
    [MaxBytes(128)] public string Name;
    [MaxBytes(256)] public string Desc;
    public byte Classify; // achievement class, a ResAchieveClassType value; achievements are grouped by it
    public byte ClassifySubType; // chain within the class; a class shows one achievement per chain
    public byte ShowProgress;
    public ResBehaviorRule Behavior; // what is counted
    [References(typeof(BootyConfig))] public uint BootyID; // reward id 
    public uint MaxProgress; // progress needed
    [References(typeof(GetGoodsWayConfig))] public uint JumpID; // navigation target
}

/// <summary>One daily mission.</summary>
[Record, TableKey(nameof(MissionID))]
public sealed partial class MissionConfig
{
    public uint MissionID;
    [MaxBytes(256)] public string MissionDesc; // description text, shown without a text-table lookup
    public ResBehaviorRule Behavior; // what is counted
    public uint MaxProgress; // progress needed
    [References(typeof(BootyConfig))] public uint RewardId; // reward id; 0: no reward shown
    public uint ActiveDegree; // activity points the mission gives
    public uint FuncID;
    [References(typeof(GetGoodsWayConfig))] public uint JumpID; // navigation target
}

/// <summary>One monthly-card task.</summary>
[Record, TableKey(nameof(MissionID))]
public sealed partial class YueKaTaskConfig
{
    public uint MissionID;
    [MaxBytes(128)] public string MissionDesc;
    public ResBehaviorRule Behavior; // what is counted
    public uint MaxProgress; // progress needed
    [References(typeof(BootyConfig))] public uint RewardId;
    public uint ActiveDegree;
    [References(typeof(GetGoodsWayConfig))] public uint JumpID; // navigation target
}

public enum ResAchieveClassType
{
    ACHIEVE_CLASS_LOGIN = 1, ACHIEVE_CLASS_UPGREAD = 2, ACHIEVE_CLASS_CHAPTER_PASS = 3, ACHIEVE_CLASS_ACTIVATE_QUALITY_HERO = 4,
    ACHIEVE_CLASS_ACTIVATE_TALENT = 5, ACHIEVE_CLASS_BUY_STMA = 6, ACHIEVE_CLASS_TOUR = 7, ACHIEVE_CLASS_CONSUMPTION = 8,
    ACHIEVE_CLASS_CHAPTER_PASS_N = 21, ACHIEVE_CLASS_BATTLE_COMPOUND_HERO_LV5 = 22, ACHIEVE_CLASS_BATTLE_COMPOUND_HERO_LV6 = 23,
    ACHIEVE_CLASS_BATTLE_COMPOUND_HERO_LV7 = 24, ACHIEVE_CLASS_BATTLE_KILL_BOSS = 25, ACHIEVE_CLASS_HAS_FRIEND_COUNT = 31,
    ACHIEVE_CLASS_GIVE_STMA = 32, ACHIEVE_CLASS_GET_STMA = 33, ACHIEVE_CLASS_WORLD_TALK = 34,
}
