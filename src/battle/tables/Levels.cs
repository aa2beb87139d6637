namespace Holm.Battle.Tables;

/// <summary>Experience needed for a level in a battle level-up library.</summary>
[BattleRecord, TableKey(nameof(LvUpLibId), nameof(LvNum)), TableGroup(nameof(LvUpLibId))]
public sealed partial class BattleLvUpConfig
{
    public int LvUpLibId;
    public int LvNum;
    public int NeedExp;
}

/// <summary>A spawn point pool: area and distribution types, centre and outside size, gap, block flag.</summary>
[BattleRecord, TableKey(nameof(BornPointPoolID))]
public sealed partial class BornPointPoolConfig
{
    public uint BornPointPoolID;
    public byte AreaType;
    public byte DistributeType;
    public LevelPos CenterPos;
    public LevelPos OutsideSize;
    public FP Gap;
    public byte isBlock;
}

/// <summary>An AI task: type, ten sub-AI ids, ten FP parameters.</summary>
[BattleRecord, TableKey(nameof(ID))]
public sealed partial class AITaskConfig
{
    public uint ID;
    public uint Type;

    [Fixed(10), References(typeof(AITaskConfig))]
    public uint[] SubAIList;

    [Fixed(10)]
    public FP[] Param;
}

/// <summary>A drop of an item library: count and rate.</summary>
[BattleRecord, TableKey(nameof(ItemLibId))]
public sealed partial class BattleDropCfg
{
    public uint ItemLibId;
    public int DropCnt;
    public FP DropRate;
}

/// <summary>An item in a drop library with an optional function and two values.</summary>
[BattleRecord, TableGroup(nameof(ItemLibId))]
public sealed partial class BattleDropLibCfg
{
    public uint ItemLibId;

    [References(typeof(BattleDropItemCfg))]
    public uint ItemId;
    public byte optFuncType;

    [Fixed(2)]
    public FP[] optFuncVal;
}

/// <summary>A build box entry: skill count and weight.</summary>
[BattleRecord]
public sealed partial class BuildBoxRandomWidgetConfig
{
    public uint ItemID;
    public uint SkillNum;
    public uint Weight;
}
