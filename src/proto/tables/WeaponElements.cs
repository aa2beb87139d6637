using Holm.Core;

namespace ResDef;

/// <summary>One weapon element.</summary>
[Record, TableKey(nameof(ItemID))]
public sealed partial class WeaponElementBaseConfig
{
    [InBattle]
    public uint ItemID;

    [MaxBytes(128)]
    public string Name;
    public byte IsRare;
    public int Quality; // Key of the recast and merge tables

    [References(typeof(BagWeaponConfig))]
    public int BagWeaponID; // The only weapon it fits

    [InBattle, References(typeof(WeaponElementRefreshConfig))]
    public int ElementType;

    [MaxBytes(128)]
    public string Icon;
    public int MaxStack;

    [InBattle]
    public ResAttrImpactData Attr;

    [InBattle, References(typeof(BuildConfig))]
    public int BuildID; // Granted in battle
    public int UnlockType;
    public int UnlockParam;

    [MaxBytes(1024)]
    public string Desc; // With up to three placeholders
    public int DescParamCnt; // Placeholders in use, 0 to 3
    public float DescParam1;
    public float DescParam2;
    public float DescParam3;
}

/// <summary>One kind of element.</summary>
[Record, TableKey(nameof(ElementType))]
public sealed partial class WeaponElementRefreshConfig
{
    public int ElementType;
    public int Weight;
    public int InlayMaxCnt; // Most elements of this kind that one bag weapon can have set
}

/// <summary>Recast rule of one quality.</summary>
[Record, TableKey(nameof(Quality))]
public sealed partial class WeaponElementXiLianConfig
{
    public int Quality;
    public byte CanXiLian; // 1: elements of this quality can be recast

    [References(typeof(GoodsConfig))]
    public int CostItemID; // Item paid for a recast
    public int CostItemCnt;
    public int Score;
}

/// <summary>Merge rule of one result quality.</summary>
[Record, TableKey(nameof(Quality))]
public sealed partial class WeaponElementComposeConfig
{
    public int Quality; // Quality produced
    public int NeedQuality; // Quality of the elements used up
    public int NeedCount; // Elements used up for one merge
    public int NextQuaItem;
}

/// <summary>One socket of one bag weapon.</summary>
[Record, TableKey(nameof(BagWeaponID), nameof(HoleID))]
public sealed partial class BagWeaponHoleConfig
{
    [References(typeof(BagWeaponConfig))]
    public int BagWeaponID;
    public int HoleID; // Socket number, 1 to 4
    public int UnlockLevel; // Weapon level at which the socket opens
}
