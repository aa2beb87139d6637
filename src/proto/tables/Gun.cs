using Holm.Core;

namespace ResDef;

/// <summary>One skill level of the gun; the last row is the highest level.</summary>
[Record, TableKey(nameof(Level))]
public sealed partial class GunSkillConfig
{
    public int Level;
    [MaxBytes(128)] public string SkillName; // name of the level's skill
    [MaxBytes(256)] public string SkillDes; // its description
    [MaxBytes(128)] public string IconName;
    [References(typeof(GoodsConfig))] public uint CostItemID; // item paid to reach this level from the one below
    public uint CostItemCnt; // number of those items
    public uint CostCurrencyID; // currency (CurrencyType) paid to reach this level
    public uint CostCurrencyNum;
    [Fixed(2)] public ResAttrImpactData[] ImpactData; // attribute changes of the level
    public uint IsBuild;
    public int PageSort;
    public int PointSort;
}

/// <summary>One build effect of the gun. Effects unlock strictly in sequence, one after the other.</summary>
[Record, TableKey(nameof(EffectID))]
public sealed partial class GunBuildConfig
{
    public uint EffectID; // the effect, numbered from 1 in unlock order
    [MaxBytes(128)] public string EffectIcon;
    [References(typeof(BuildConfig))] public uint BuildID; // the build that the effect grants; its description is shown
    public uint MinLevel; // gun level needed
    [References(typeof(GoodsConfig))] public uint CostItemID; // item paid to unlock
    public uint CostItemCnt; // number of those items
    public uint CostCurrencyID; // currency of the price
    public uint CostCurrencyNum;
}

/// <summary>The icon of one attribute kind in the gun's attribute list.</summary>
[Record, TableKey(nameof(AttrID))]
public sealed partial class GunAttrIconConfig
{
    public uint AttrID; // the attribute kind (ActorAttrDataType)
    [MaxBytes(1024)] public string Icon;
}

/// <summary>How a gun model sits on the character's weapon point.</summary>
[Record]
public sealed partial class GunModelBaseParam
{
    public float OffsetX; // local x position
    public float OffsetY; // local y position (z is 0)
    public float RotationX; // local rotation about x, in degrees
    public float RotationY; // local rotation about y, in degrees
    public float RotationZ; // local rotation about z, in degrees
    public float Scale; // uniform scale
}
