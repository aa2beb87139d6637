using Holm.Core;

namespace ResDef;

/// <summary>One star wish level: what it grants and what the next level costs.</summary>
[Record, TableKey(nameof(Level))]
public sealed partial class StarWishLevelConfig
{
    public uint Level;
    // the stage the level belongs to; when the next level's stage is higher than this level's and the player has not yet reached it, the next
    // step is a breakthrough (StarWishBreakConfig of the player's current stage) instead of a level-up
    [References(typeof(StarWishBreakConfig))] public uint Stage;
    [MaxBytes(128)] public string LevelName;
    public uint MinPlayerLevel; // player level needed to reach this level
    [References(typeof(GoodsConfig))] public uint CostItemID; // item consumed to go to the next level
    public uint CostItemCnt; // how many
    public uint CostMoneyType; // CurrencyType paid to go to the next level
    public uint CostMoneyCnt; // the amount
    [Fixed(4)] public ResAttrImpactData[] AttrList; // attributes at this level 
}

/// <summary>The breakthrough out of one stage.</summary>
[Record, TableKey(nameof(Stage))]
public sealed partial class StarWishBreakConfig
{
    public uint Stage; // the stage being left
    public uint NeedLevel; // star wish level needed
    [MaxBytes(128)] public string StageName;
    [References(typeof(GoodsConfig))] public uint CostItemID; // item consumed by the breakthrough
    public uint CostItemCnt; // how many
    [Fixed(4)] public ResAttrImpactData[] AttrList; // attributes the breakthrough grants 
}

/// <summary>One grade of one wish option, with the cost of the next grade.</summary>
[Record, TableKey(nameof(OptionType), nameof(JieJi))]
public sealed partial class StarWishOptionUpConfig
{
    public uint OptionType; // the wish option, as the server names it in its option list
    public uint JieJi; // the grade
    public uint NeedLevel; // star wish level needed to reach this grade
    [References(typeof(GoodsConfig))] public uint CostItemID; // item consumed to go to the next grade
    public uint CostItemCnt; // how many
    [Fixed(4), MaxBytes(128)] public string[] AttrDesc; // up to four effect descriptions shown for the grade
    [Fixed(4), MaxBytes(128)] public string[] AttrRate; // the rates shown beside them
}

/// <summary>One realm level.</summary>
[Record, TableKey(nameof(Level))]
public sealed partial class JingJieExpConfig
{
    public int Level; // the realm level
    public short JingJieID; // the realm the level belongs to
    [MaxBytes(128)] public string Name; // realm name
    [MaxBytes(128)] public string StageName; // name of the level within the realm
    public uint UpNeed; // experience needed to leave the level
    public uint UpCost; // cost of leaving the level
    public byte Operate;
    public int MinPlayerLevel; // player level needed
    [Fixed(3)] public ResAttrImpactData[] Attr; // attributes at this level 
}

/// <summary>An item that helps a breakthrough.</summary>
[Record]
public sealed partial class JingJieTupoCfgEntry
{
    public uint ItemID; // an item that can be used in the breakthrough
    public float AddRate; // the success rate it adds
}

/// <summary>The breakthrough rule of one realm.</summary>
[Record, TableKey(nameof(JingJieID))]
public sealed partial class DuJieConfig
{
    public byte JingJieID; // the realm
    [Fixed(4)] public JingJieTupoCfgEntry[] TupoCfg; // the aids
    public float TupoRate; // base success rate
    public uint TupoFailSubExp; // experience lost on failure
    [MaxBytes(1024)] public string TupoSuccDesc; // text shown on success
    [MaxBytes(1024)] public string TupoFailDesc; // text shown on failure
}

/// <summary>One state of one realm.</summary>
[Record, TableKey(nameof(JingJieID), nameof(StatusID))]
public sealed partial class JingJieStateConfig
{
    public byte JingJieID; // the realm
    public byte StatusID;
    public byte Quality; // quality grade of the state
    [MaxBytes(128)] public string Name;
    public uint Exp; // experience of the state
    public float StayRate; // chance to stay in the state
    public float UpRate; // chance to move up
    public float DownRate; // chance to move down
    public float EmptyRate; // chance of an empty result
}

/// <summary>One comic book.</summary>
[Record, TableKey(nameof(ManhuaID))]
public sealed partial class ManhuaBaseConfig
{
    public int ManhuaID; // the comic id
    [MaxBytes(128)] public string Name;
    [MaxBytes(128)] public string Icon; // cover sprite
    public int Quality; // quality, a ColorQuality value 
    public int ActiveType; // 2 = the comic is not placed on the shelf of its series
    public int ActiveChapter; // the chapter whose first pass makes the comic available
    [References(typeof(GoodsConfig))] public int ActiveItemID; // item needed to activate
    public int ActiveItemCnt; // how many
    [MaxBytes(256)] public string Desc;
    [MaxBytes(256)] public string GetMethod; // text on how to obtain it
    public int SampleID; // id of a preview sample; 0 = no preview
}

/// <summary>One level of one comic, from 1: what it grants and what the next level costs.</summary>
[Record, TableKey(nameof(ManhuaID), nameof(Level))]
public sealed partial class ManhuaUpConfig
{
    public int ManhuaID; // the comic
    public int Level; // the level, from 1
    public int MinRoleLevel; // player level needed
    [References(typeof(GoodsConfig))] public int UpItemID; // item consumed to go to the next level; 0 = none
    public int UpItemCnt; // how many
    public int UpMoneyType; // CurrencyType paid to go to the next level; 0 = none
    public int UpMoneyCnt; // the amount
    [References(typeof(SkillBaseConfg))] public int SkillID; // the battle skill the comic gives at this level
    [Fixed(4)] public ResAttrImpactData[] ImpactData; // attributes at this level 
}

/// <summary>One series of the comic shelf. The rows stand in the order of the shelf.</summary>
[Record, TableKey(nameof(ManhuaSeriesID))]
public sealed partial class ManhuaStoreConfig
{
    public int ManhuaSeriesID;
    [Fixed(3)] public int[] ManhuaList; // the comic ids of the series
    [MaxBytes(128)] public string SeriesName;
}
