using Holm.Core;

namespace ResDef;

/// <summary>One monster codex entry.</summary>
[Record, TableKey(nameof(ID)), TableKey(nameof(RelationMonsterID))]
public sealed partial class MonsterTuJianConfig
{
    public int ID; // the codex entry id
    public int RelationMonsterID; // the monster the entry describes
    public int MonsterType; // the tab (TuJianMonsterType)
    public int Sort; // sort key within the tab
    [MaxBytes(256)] public string DescID; // description text, shown as it stands
    [MaxBytes(128)] public string NameID; // name text, shown as it stands
    public int CurrencyType; // CurrencyType of the entry's reward
    public int CurrencyCnt; // amount of the reward
    public float ModelScale; // scale of the monster model in the codex
    public float ModelOffsetX;
    public float ModelOffsetY;
}

/// <summary>One player level.</summary>
[Record, TableKey(nameof(Level))]
public sealed partial class PlayerExpConfig
{
    public uint Level;
    public uint Exp; // experience that fills this level's bar (the bar shows the experience currency divided by Exp)
    public uint MaxStma; // stamina cap at this level
    public uint DailyMaxHunQi; // daily cap of the resource gained by decomposing equipment
    [References(typeof(BootyConfig))] public uint BootyID; // reward id of the level
}

/// <summary>One city wall level: what it grants and what the next level costs. The top level has no row after it.</summary>
[Record, TableKey(nameof(Level))]
public sealed partial class CityWallConfig
{
    public uint Level;
    public byte IsTupo; // 1 = leaving this level is a breakthrough (the wall screen offers a breakthrough instead of an upgrade)
    [References(typeof(GoodsConfig))] public uint CostItemID; // item consumed to go to the next level
    public uint CostItemCnt; // how many
    [Fixed(3)] public ResAttrImpactData[] AttrList; // attributes at this level 
    [MaxBytes(256)] public string ShowPic;
    [MaxBytes(128)] public string NameID; // the wall's name at this level, shown as it stands while no wall costume is worn
}

public enum TuJianMonsterType
{
    None = 0, Monster = 1, Elite = 2, Boss = 3,
}
