using Holm.Core;

namespace ResDef;

/// <summary>One skill level of the gun; the last row is the highest level.</summary>
[Record, TableKey(nameof(Level))]
public sealed partial class GunSkillConfig
{
    [InBattle]
    public int Level;

    [MaxBytes(128)]
    public string SkillName;

    [MaxBytes(256)]
    public string SkillDes;

    [MaxBytes(128)]
    public string IconName;

    [References(typeof(GoodsConfig))]
    public uint CostItemID; // Cost of reaching this level
    public uint CostItemCnt;

    [References(typeof(CurrencyTypeConfig))]
    public uint CostCurrencyID; // CurrencyType
    public uint CostCurrencyNum;

    [InBattle, Fixed(2)]
    public ResAttrImpactData[] ImpactData;

    [InBattle]
    public uint IsBuild;
    public int PageSort;
    public int PointSort;
}

/// <summary>One build effect of the gun. Effects unlock strictly in sequence, one after the other.</summary>
[Record, TableKey(nameof(EffectID))]
public sealed partial class GunBuildConfig
{
    [InBattle]
    public uint EffectID; // From 1, in the order of unlocking

    [MaxBytes(128)]
    public string EffectIcon;

    [InBattle, References(typeof(BuildConfig))]
    public uint BuildID;
    public uint MinLevel; // Gun level needed

    [References(typeof(GoodsConfig))]
    public uint CostItemID; // Cost of unlocking
    public uint CostItemCnt;

    [References(typeof(CurrencyTypeConfig))]
    public uint CostCurrencyID; // CurrencyType
    public uint CostCurrencyNum;
}

/// <summary>The icon of one attribute kind in the gun's attribute list.</summary>
[Record, TableKey(nameof(AttrID))]
public sealed partial class GunAttrIconConfig
{
    [References(typeof(AttrDataConfig))]
    public uint AttrID; // ActorAttrDataType

    [MaxBytes(1024)]
    public string Icon;
}

/// <summary>How a gun model sits on the character's weapon point.</summary>
[Record]
public sealed partial class GunModelBaseParam
{
    public float OffsetX;
    public float OffsetY;
    public float RotationX; // Degrees
    public float RotationY;
    public float RotationZ;
    public float Scale;
}
