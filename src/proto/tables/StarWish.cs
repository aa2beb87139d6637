using Holm.Core;

namespace ResDef;

/// <summary>One star wish level: what it grants and what the next level costs.</summary>
[Record, TableKey(nameof(Level))]
public sealed partial class StarWishLevelConfig
{
    public uint Level;
    public uint Stage; // A higher stage than that of the level before takes a breakthrough

    [MaxBytes(128)]
    public string LevelName;
    public uint MinPlayerLevel;

    [References(typeof(GoodsConfig))]
    public uint CostItemID;
    public uint CostItemCnt;

    [References(typeof(CurrencyTypeConfig))]
    public uint CostMoneyType;
    public uint CostMoneyCnt;

    [Fixed(4)]
    public ResAttrImpactData[] AttrList;
}

/// <summary>The breakthrough out of one stage.</summary>
[Record, TableKey(nameof(Stage))]
public sealed partial class StarWishBreakConfig
{
    public uint Stage; // The stage being left
    public uint NeedLevel;

    [MaxBytes(128)]
    public string StageName;

    [References(typeof(GoodsConfig))]
    public uint CostItemID;
    public uint CostItemCnt;

    [Fixed(4)]
    public ResAttrImpactData[] AttrList;
}

/// <summary>One grade of one wish option, with the cost of the next grade.</summary>
[Record, TableKey(nameof(OptionType), nameof(JieJi))]
public sealed partial class StarWishOptionUpConfig
{
    public uint OptionType;
    public uint JieJi; // Grade
    public uint NeedLevel; // Star wish level

    [References(typeof(GoodsConfig))]
    public uint CostItemID;
    public uint CostItemCnt;

    [Fixed(4), MaxBytes(128)]
    public string[] AttrDesc;

    [Fixed(4), MaxBytes(128)]
    public string[] AttrRate; // Shown beside them
}

/// <summary>One realm level.</summary>
[Record, TableKey(nameof(Level))]
public sealed partial class JingJieExpConfig
{
    public int Level;

    [References(typeof(DuJieConfig))]
    public short JingJieID; // Realm

    [MaxBytes(128)]
    public string Name;

    [MaxBytes(128)]
    public string StageName; // Of the level within the realm
    public uint UpNeed; // Experience for the next level
    public uint UpCost;
    public byte Operate;
    public int MinPlayerLevel;

    [Fixed(3)]
    public ResAttrImpactData[] Attr;
}

/// <summary>An item that helps a breakthrough.</summary>
[Record]
public sealed partial class JingJieTupoCfgEntry
{
    [References(typeof(GoodsConfig))]
    public uint ItemID;
    public float AddRate;
}

/// <summary>The breakthrough rule of one realm.</summary>
[Record, TableKey(nameof(JingJieID))]
public sealed partial class DuJieConfig
{
    public byte JingJieID; // Realm

    [Fixed(4)]
    public JingJieTupoCfgEntry[] TupoCfg;
    public float TupoRate; // Chance without items
    public uint TupoFailSubExp;

    [MaxBytes(1024)]
    public string TupoSuccDesc;

    [MaxBytes(1024)]
    public string TupoFailDesc;
}

/// <summary>One state of one realm.</summary>
[Record, TableKey(nameof(JingJieID), nameof(StatusID))]
public sealed partial class JingJieStateConfig
{
    [References(typeof(DuJieConfig))]
    public byte JingJieID; // Realm
    public byte StatusID;
    public byte Quality;

    [MaxBytes(128)]
    public string Name;
    public uint Exp;
    public float StayRate;
    public float UpRate;
    public float DownRate;
    public float EmptyRate;
}

/// <summary>One comic book.</summary>
[Record, TableKey(nameof(ManhuaID))]
public sealed partial class ManhuaBaseConfig
{
    public int ManhuaID;

    [MaxBytes(128)]
    public string Name;

    [MaxBytes(128)]
    public string Icon; // Cover sprite
    public int Quality; // ColorQuality
    public int ActiveType; // 2: not placed on the shelf

    [References(typeof(ChapterConfig))]
    public int ActiveChapter; // Its first pass makes the comic available

    [References(typeof(GoodsConfig))]
    public int ActiveItemID;
    public int ActiveItemCnt;

    [MaxBytes(256)]
    public string Desc;

    [MaxBytes(256)]
    public string GetMethod; // How to obtain it

    [References(typeof(SampleLevelConfig))]
    public int SampleID;
}

/// <summary>One level of one comic, from 1: what it grants and what the next level costs.</summary>
[Record, TableKey(nameof(ManhuaID), nameof(Level))]
public sealed partial class ManhuaUpConfig
{
    [References(typeof(ManhuaBaseConfig))]
    public int ManhuaID;
    public int Level;
    public int MinRoleLevel;

    [References(typeof(GoodsConfig))]
    public int UpItemID;
    public int UpItemCnt;

    [References(typeof(CurrencyTypeConfig))]
    public int UpMoneyType;
    public int UpMoneyCnt;

    [References(typeof(SkillBaseConfg))]
    public int SkillID;

    [Fixed(4)]
    public ResAttrImpactData[] ImpactData;
}

/// <summary>One series of the comic shelf. The rows stand in the order of the shelf.</summary>
[Record, TableKey(nameof(ManhuaSeriesID))]
public sealed partial class ManhuaStoreConfig
{
    public int ManhuaSeriesID;

    [Fixed(3), References(typeof(ManhuaBaseConfig))]
    public int[] ManhuaList;

    [MaxBytes(128)]
    public string SeriesName;
}
