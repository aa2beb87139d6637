namespace Holm.Battle.Tables;

/// <summary>A drop of an item library: count and rate.</summary>
[BattleRecord]
public sealed partial class BattleDropCfg
{
    public uint ItemLibId;
    public int DropCnt;
    public FP DropRate;
}

/// <summary>An item in a drop library with an optional function and two values.</summary>
[BattleRecord]
public sealed partial class BattleDropLibCfg
{
    public uint ItemLibId;
    public uint ItemId;
    public byte optFuncType;

    [Fixed(2)]
    public FP[] optFuncVal;
}

/// <summary>A drop item: function type and two values, world position, per-level limit.</summary>
[BattleRecord]
public sealed partial class BattleDropItemCfg
{
    public uint ItemId;
    public byte FuncType;

    [Fixed(2)]
    public FP[] FuncVal;
    public LevelPos DropWorldPos;
    public int LevelLimitCnt;
}

/// <summary>A build box entry: skill count and weight.</summary>
[BattleRecord]
public sealed partial class BuildBoxRandomWidgetConfig
{
    public uint ItemID;
    public uint SkillNum;
    public uint Weight;
}
