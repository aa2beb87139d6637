namespace Holm.Battle.Tables;

/// <summary>One merge-bag item: item type, linked id, shape (graph data) id, pet skill magic tag, wish pool energy.</summary>
[BattleRecord]
public sealed partial class BattleBagItemConfig
{
    public int ItemID;
    public byte ItemType;
    public int LinkID;
    public int GraphDataID;
    public byte PetSkillMagicTag;
    public int WishPoolEnergy;
}

/// <summary>An item that extends the bag: magic type and build.</summary>
[BattleRecord]
public sealed partial class BattleBagAddBagItemConfig
{
    public int ItemID;
    public uint MagicType;
    public int BuildID;
}

/// <summary>The shape (graph data) of a bag item, as a text.</summary>
[BattleRecord]
public sealed partial class BattleBagItemGraphDataCfg
{
    public int GraphDataID;

    [MaxBytes(64)]
    public string Data;
}

/// <summary>An item at one merge level: build, function type and three parameters, energy cost for pets.</summary>
[BattleRecord]
public sealed partial class BattleBagItemMergeCfg
{
    public int ItemID;
    public int mergeLv;
    public uint BuildID;
    public byte FuncType;

    [Fixed(3)]
    public int[] FuncParam;
    public int PetCostEnergy;
}

/// <summary>A group in a random bag library: draw limit, base weight, weight growth, roll counts, guaranteed appearance, additional get flag.</summary>
[BattleRecord]
public sealed partial class BattleBagGroupLibCfg
{
    public int LibID;
    public int GroupID;
    public int RandomLimit;
    public uint BaseWeight;
    public uint AddWeightNeedCnt;
    public uint AddWeight;
    public int NeedRollCnt;
    public int CerTainAppearCnt;
    public byte AdditionalGet;
}

/// <summary>An item in a random group: limit, merge level, weight, no-pick and advert flags, bag extension range.</summary>
[BattleRecord]
public sealed partial class BattleBagItemRandomLibCfg
{
    public int GroupID;
    public int MaxLimit;
    public int ItemID;
    public int mergeLv;
    public uint Weight;
    public byte NotNeedPick;
    public byte IsADItem;
    public uint AddBagMin;
    public uint AddBagMax;
}

/// <summary>A bag grid area: shape text and the start index of the linked shape.</summary>
[BattleRecord]
public sealed partial class BattleBagGridAreaCfg
{
    public uint AreaID;

    [MaxBytes(64)]
    public string GraphData;
    public int LinkGraphStartIdx;
}

/// <summary>An effect of bag cells: target, maximum active count, trigger and three parameters, effect type, affix and buff.</summary>
[BattleRecord]
public sealed partial class BattleBagGridEffectCfg
{
    public uint EffectID;
    public uint TargetType;
    public int MaxActiveNum;
    public uint TriggerType;

    [Fixed(3)]
    public int[] TriggerParam;
    public uint EffectType;
    public uint AffixID;
    public uint BuffID;
}
