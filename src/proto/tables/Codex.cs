using Holm.Core;

namespace ResDef;

/// <summary>One monster codex entry.</summary>
[Record, TableKey(nameof(ID)), TableKey(nameof(RelationMonsterID))]
public sealed partial class MonsterTuJianConfig
{
    public int ID;

    [References(typeof(MonsterCfg))]
    public int RelationMonsterID;
    public int MonsterType; // TuJianMonsterType
    public int Sort;

    [MaxBytes(256)]
    public string DescID; // The description itself

    [MaxBytes(128)]
    public string NameID; // The name itself

    [References(typeof(CurrencyTypeConfig))]
    public int CurrencyType; // CurrencyType of the entry's reward
    public int CurrencyCnt;
    public float ModelScale;
    public float ModelOffsetX;
    public float ModelOffsetY;
}

/// <summary>One player level.</summary>
[Record, TableKey(nameof(Level))]
public sealed partial class PlayerExpConfig
{
    public uint Level;
    public uint Exp; // Fills this level
    public uint MaxStma; // Most stamina
    public uint DailyMaxHunQi; // Most that breaking down equipment yields in a day

    [References(typeof(BootyConfig))]
    public uint BootyID;
}

/// <summary>One city wall level: what it grants and what the next level costs. The top level has no row after it.</summary>
[Record, TableKey(nameof(Level))]
public sealed partial class CityWallConfig
{
    public uint Level;
    public byte IsTupo; // 1: the next level is a breakthrough

    [References(typeof(GoodsConfig))]
    public uint CostItemID;
    public uint CostItemCnt;

    [Fixed(3)]
    public ResAttrImpactData[] AttrList;

    [MaxBytes(256)]
    public string ShowPic;

    [MaxBytes(128)]
    public string NameID; // The name itself
}

/// <summary>The tabs of the monster codex.</summary>
public enum TuJianMonsterType
{
    None = 0,
    Monster = 1,
    Elite = 2,
    Boss = 3,
}
