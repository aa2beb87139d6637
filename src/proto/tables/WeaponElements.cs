using Holm.Core;

namespace ResDef;

/// <summary>One weapon element.</summary>
[Record, TableKey(nameof(ItemID))]
public sealed partial class WeaponElementBaseConfig
{
    public uint ItemID;
    [MaxBytes(128)] public string Name;
    public byte IsRare; // rare-element flag
    public int Quality; // quality; the recast and merge tables are keyed by it
    [References(typeof(BagWeaponConfig))] public int BagWeaponID; // the bag weapon the element belongs to
    public int ElementType; // kind of element; key of WeaponElementRefreshConfig
    [MaxBytes(128)] public string Icon;
    public int MaxStack; // largest stack
    public ResAttrImpactData Attr;
    [References(typeof(BuildConfig))] public int BuildID; // battle build the element grants
    public int UnlockType;
    public int UnlockParam;
    [MaxBytes(1024)] public string Desc; // description, a format text with up to three placeholders
    public int DescParamCnt; // number of description parameters in use, 0 to 3
    public float DescParam1; // first description parameter
    public float DescParam2; // second description parameter
    public float DescParam3; // third description parameter
}

/// <summary>One kind of element.</summary>
[Record, TableKey(nameof(ElementType))]
public sealed partial class WeaponElementRefreshConfig
{
    public int ElementType;
    public int Weight;
    public int InlayMaxCnt; // most elements of this kind that one bag weapon can have set
}

/// <summary>Recast rule of one quality.</summary>
[Record, TableKey(nameof(Quality))]
public sealed partial class WeaponElementXiLianConfig
{
    public int Quality;
    public byte CanXiLian; // 1 when elements of this quality can be recast
    [References(typeof(GoodsConfig))] public int CostItemID; // item paid for a recast
    public int CostItemCnt;
    public int Score;
}

/// <summary>Merge rule of one result quality.</summary>
[Record, TableKey(nameof(Quality))]
public sealed partial class WeaponElementComposeConfig
{
    public int Quality; // quality produced; the key (the merge window asks for the quality above the one it merges)
    public int NeedQuality; // quality of the elements used up
    public int NeedCount; // elements used up for one merge
    public int NextQuaItem;
}

/// <summary>One socket of one bag weapon.</summary>
[Record, TableKey(nameof(BagWeaponID), nameof(HoleID))]
public sealed partial class BagWeaponHoleConfig
{
    [References(typeof(BagWeaponConfig))] public int BagWeaponID;
    public int HoleID; // socket number, 1 to 4
    public int UnlockLevel; // weapon level at which the socket opens
}
