namespace Holm.Battle.Tables;

/// <summary>One global battle parameter by function id, as an FP value.</summary>
[BattleRecord]
public sealed partial class FuncParamConfig
{
    public int FuncID;
    public FP FuncVal;
}

/// <summary>A random effect of the trial mode: type and buff.</summary>
[BattleRecord]
public sealed partial class TrialRandEffectConfig
{
    public int EffectID;
    public int Type;
    public int BuffID;
}

/// <summary>An initial bag grid of the trial mode: unlocked cells, magic type, build, effect cells.</summary>
[BattleRecord]
public sealed partial class TrialInitGridConfig
{
    public int GridID;

    [MaxBytes(128)]
    public string InitUnlockGridIdxs;
    public uint MagicType;
    public int BuildID;

    [MaxBytes(128)]
    public string EffectGridIdxs;
}

/// <summary>A tower floor: level, previous level, money.</summary>
[BattleRecord]
public sealed partial class TowerConfig
{
    public int LevelNO;
    public int LevelID;
    public int PreLevel;
    public int MoneyCnt;
}

/// <summary>One world boss parameter by function id, as an FP value.</summary>
[BattleRecord]
public sealed partial class WorldBossParamConfig
{
    public uint FuncID;
    public FP FuncParam;
}

/// <summary>What a star asks of a won battle. 0 is no star.</summary>
public enum StarChallengeTaskType
{
    BATTLE_FINISH_REMAIN_GOLD = 1,
    BATTLE_FINISH_WEAPON_TYPE_LESS_CNT = 2,
    BATTLE_FINISH_WEAPON_TYPE_MORE_CNT = 3,
    BATTLE_FINISH_WEAPON_CNT = 4,
    BATTLE_FINISH_WEAPON_LV_CNT = 5,
    BATTLE_FINISH_WEAPON_MORE_HP = 6,
}

/// <summary>One star condition (type and two parameters).</summary>
[BattleRecord]
public sealed partial class StarChallengeStarConfig
{
    public int ConditionType;
    public int ConditionParam1;
    public int ConditionParam2;
}

/// <summary>A star challenge chapter: library, chapter, type, three star conditions and rewards, random-merge flag, bag grid type.</summary>
[BattleRecord]
public sealed partial class StarChallengeChapterConfig
{
    public int LibID;
    public int ChapterID;
    public int ChapterType;

    [Fixed(3)]
    public StarChallengeStarConfig[] StarInfo;

    [Fixed(3)]
    public int[] StarBootyList;
    public byte IsRandomMerge;
    public byte BagGridType;
}

/// <summary>Price of an item in the gold match mode.</summary>
[BattleRecord]
public sealed partial class GoldMatchBootyConfig
{
    public int ItemID;
    public int Price;
}

/// <summary>A virtual fight slot: the wave that activates it and the monster that replaces it.</summary>
[BattleRecord]
public sealed partial class VirtualFightSlotConfig
{
    public uint SlotID;
    public int ActiveMonsterWave;
    public int ReplaceMonsterID;
}

/// <summary>A virtual fight defence unit and its monster.</summary>
[BattleRecord]
public sealed partial class VirtualFightDefUnitConfig
{
    public uint UnitID;
    public uint MonsterID;
}

/// <summary>One virtual fight parameter by function id.</summary>
[BattleRecord]
public sealed partial class VirtualFightParamConfig
{
    public uint FuncID;
    public uint FuncParam;
}

/// <summary>One league boss parameter by function id.</summary>
[BattleRecord]
public sealed partial class LeagueBossFuncParamConfig
{
    public uint FuncID;
    public int Value;
}
