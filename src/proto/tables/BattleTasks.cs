using Holm.Core;

namespace ResDef;

/// <summary>One battle task.</summary>
[Record, TableKey(nameof(TaskId))]
public sealed partial class BattleTaskConfig
{
    [InBattle]
    public uint TaskId;

    [InBattle]
    public uint TaskType; // BattleTaskType

    [InBattle, Fixed(4)]
    public uint[] TaskParamList;

    [InBattle]
    public uint TaskBootyType; // BattleTaskBootyType

    [InBattle, Fixed(2)]
    public uint[] TaskBootyParamList; // The first is the amount of gold, or the reward

    [MaxBytes(128)]
    public string BattleTaskTitle;

    [MaxBytes(256)]
    public string BattleTaskDes;

    [MaxBytes(128)]
    public string BattleTaskIcon;
    public uint TaskUiType; // 1: battle tasks; 2: bag tasks

    [MaxBytes(256)]
    public string BootyTipDes; // In the tip

    [MaxBytes(256)]
    public string BootyUiDes; // In the task list
}

/// <summary>One task of a task library.</summary>
[Record, InBattle, TableGroup(nameof(TaskLibId))]
public sealed partial class BattleTaskLibConfig
{
    public uint TaskLibId;

    [References(typeof(BattleTaskConfig))]
    public uint TaskId;
}

/// <summary>One kind of dropped item.</summary>
[Record, TableKey(nameof(ItemId))]
public sealed partial class BattleDropItemCfg
{
    [InBattle]
    public uint ItemId;

    [MaxBytes(256)]
    public string ModelPath;

    [InBattle]
    public byte FuncType; // DropItemFuncType

    [InBattle, Fixed(2)]
    public float[] FuncVal;

    [InBattle]
    public LevelPos DropWorldPos; // Where it goes to
    public float ModelScale;
    public float DropEffectXOffset;
    public float DropEffectYOffset;

    [InBattle]
    public int LevelLimitCnt; // Most of them in a level
}

/// <summary>A position in the battle's world.</summary>
[Record, InBattle]
public sealed partial class LevelPos
{
    public float X;
    public float Y;
}

/// <summary>The goals of battle tasks.</summary>
[InBattle]
public enum BattleTaskType
{
    BATTLE_TASK_TYPE_NONE = 0,
    BATTLE_TASK_TYPE_LIMITT_KILL = 1,
    BATTLE_TASK_TYPE_QUICK_KILL = 2,
    BATTLE_TASK_TYPE_NO_INJURED = 3,
    BATTLE_TASK_TYPE_LOW_HP_SPELL = 4,
    BATTLE_TASK_TYPE_INJURED_MORE_SPELL = 5,
    BATTLE_TASK_TYPE_FIRST_FULL_BAG = 6,
    BATTLE_TASK_TYPE_FIRST_MERGE_X_ITEM = 7,
    BATTLE_TASK_TYPE_REFRESH_X_TIMES = 8,
}

/// <summary>What a battle task pays.</summary>
public enum BattleTaskBootyType
{
    BATTLE_TASK_BOOTY_TYPE_NONE = 0,
    BATTLE_TASK_BOOTY_TYPE_GOLD = 1,
    BATTLE_TASK_BOOTY_TYPE_REFRESH_ITEM = 2,
    BATTLE_TASK_BOOTY_TYPE_GET_BUILD = 3,
    BATTLE_TASK_BOOTY_TYPE_GET_TAG_ITEM = 4,
    BATTLE_TASK_BOOTY_TYPE_UP_TAG_ITEM = 5,
    BATTLE_TASK_BOOTY_TYPE_OUT_BOOTY = 6,
}

/// <summary>What a dropped item gives.</summary>
[InBattle]
public enum DropItemFuncType
{
    NONE_TYPE = 0,
    SILVER_COIN_CHEST = 1,
    RANDOM_BUIL_CHEAT = 2,
    MONSTER_BOOTY_COIN = 3,
    ADD_BOOTYS = 4,
    ADD_BAG_ITEM = 5,
}
