using Holm.Core;

namespace ResDef;

/// <summary>One battle task.</summary>
[Record, TableKey(nameof(TaskId))]
public sealed partial class BattleTaskConfig
{
    public uint TaskId;
    public uint TaskType; // BattleTaskType
    [Fixed(4)] public uint[] TaskParamList; // parameters of the task type
    public uint TaskBootyType; // reward kind, BattleTaskBootyType
    // parameters of the reward; for gold the first is the amount, for an outside reward the first is the reward id
    [Fixed(2)] public uint[] TaskBootyParamList;
    [MaxBytes(128)] public string BattleTaskTitle;
    [MaxBytes(256)] public string BattleTaskDes; // description
    [MaxBytes(128)] public string BattleTaskIcon;
    public uint TaskUiType; // list the task is shown in: 1 battle tasks, 2 bag tasks, other values in neither
    [MaxBytes(256)] public string BootyTipDes; // reward text of the tip
    [MaxBytes(256)] public string BootyUiDes; // reward text of the task list
}

/// <summary>One task of a task library.</summary>
[Record, TableGroup(nameof(TaskLibId))]
public sealed partial class BattleTaskLibConfig
{
    public uint TaskLibId; // library id
    [References(typeof(BattleTaskConfig))] public uint TaskId; // task (BattleTaskConfig)
}

/// <summary>One kind of dropped item.</summary>
[Record, TableKey(nameof(ItemId))]
public sealed partial class BattleDropItemCfg
{
    public uint ItemId;
    [MaxBytes(256)] public string ModelPath; // model asset of the drop
    // DropItemFuncType; the client picks the drop's visual kind by it (coin chest, build chest, coins, reward bundle, bag item, or a plain
    // drop for any other value)
    public byte FuncType;
    [Fixed(2)] public float[] FuncVal; // values of the function
    public LevelPos DropWorldPos; // world position the drop goes to
    public float ModelScale;
    public float DropEffectXOffset;
    public float DropEffectYOffset;
    public int LevelLimitCnt; // limit per level
}

/// <summary>A position in the battle's world.</summary>
[Record]
public sealed partial class LevelPos
{
    public float X;
    public float Y;
}

public enum BattleTaskType
{
    BATTLE_TASK_TYPE_NONE = 0, BATTLE_TASK_TYPE_LIMITT_KILL = 1, BATTLE_TASK_TYPE_QUICK_KILL = 2, BATTLE_TASK_TYPE_NO_INJURED = 3,
    BATTLE_TASK_TYPE_LOW_HP_SPELL = 4, BATTLE_TASK_TYPE_INJURED_MORE_SPELL = 5, BATTLE_TASK_TYPE_FIRST_FULL_BAG = 6,
    BATTLE_TASK_TYPE_FIRST_MERGE_X_ITEM = 7, BATTLE_TASK_TYPE_REFRESH_X_TIMES = 8,
}

public enum BattleTaskBootyType
{
    BATTLE_TASK_BOOTY_TYPE_NONE = 0, BATTLE_TASK_BOOTY_TYPE_GOLD = 1, BATTLE_TASK_BOOTY_TYPE_REFRESH_ITEM = 2,
    BATTLE_TASK_BOOTY_TYPE_GET_BUILD = 3, BATTLE_TASK_BOOTY_TYPE_GET_TAG_ITEM = 4, BATTLE_TASK_BOOTY_TYPE_UP_TAG_ITEM = 5,
    BATTLE_TASK_BOOTY_TYPE_OUT_BOOTY = 6,
}

public enum DropItemFuncType
{
    NONE_TYPE = 0, SILVER_COIN_CHEST = 1, RANDOM_BUIL_CHEAT = 2, MONSTER_BOOTY_COIN = 3, ADD_BOOTYS = 4, ADD_BAG_ITEM = 5,
}
