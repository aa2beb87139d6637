using Holm.Core;

namespace ResDef;

/// <summary>One item that can lie in the merge bag.</summary>
[Record, TableKey(nameof(ItemID))]
public sealed partial class BattleBagItemConfig
{
    public int ItemID;
    [MaxBytes(128)] public string Name; // name shown to the player
    // BattleBagItemType: 0 BATTLE_BAG_ITEM_TYPE_NONE, 1 BATTLE_BAG_ITEM_TYPE_EQUIP (a bag weapon), 2 BATTLE_BAG_ITEM_TYPE_ADDBAG (unlocks bag
    // cells), 3 BATTLE_BAG_ITEM_TYPE_BULLET, 4 BATTLE_BAG_ITEM_TYPE_SUPER_WEAPON, 5 BATTLE_BAG_ITEM_TYPE_TREASURE
    public byte ItemType;
    // the thing the item stands for: the bag weapon (type 1), the BattleBagAddBagItemConfig row (type 2), the bullet id that a gun skin names
    // (type 3), the super weapon (type 4)
    public int LinkID;
    [References(typeof(BattleBagItemGraphDataCfg))] public int GraphDataID; // the item's shape (BattleBagItemGraphDataCfg)
    public byte PetSkillMagicTag; // element tag that pet skills match when they raise items
    public byte HideInUI; // 1: the item gets no entry in the battle's skill-cooldown bar
    public int WishPoolEnergy; // wish energy that discarding the item yields, before the merge-level ratio
}

/// <summary>One cell shape.</summary>
[Record, TableKey(nameof(GraphDataID))]
public sealed partial class BattleBagItemGraphDataCfg
{
    public int GraphDataID; // the shape
    [MaxBytes(128)] public string Data; // the shape text (above)
}

/// <summary>One item at one merge level.</summary>
[Record, TableKey(nameof(ItemID), nameof(mergeLv))]
public sealed partial class BattleBagItemMergeCfg
{
    public int ItemID;
    public int mergeLv;
    [MaxBytes(128)] public string Icon; // sprite name of the piece in the bag at this level
    [MaxBytes(128)] public string UIIcon; // sprite name of the item's icon in screens
    [References(typeof(BuildConfig))] public uint BuildID; // build that the piece gains on reaching this level; 0: none
    // the item's function in battle: 1 it pays out gold (FuncParam[0] is the base amount), 2 its maximum HP counts toward the merge bag's HP;
    // 0 none
    public byte FuncType;
    [Fixed(3)] public int[] FuncParam; // parameters of FuncType
    [Fixed(4)] public BattleBagWeaponShowAttrData[] ShowAttrData; // attributes shown in the item's tip; an entry whose ShowType is 0 or less is empty
    public byte IsIncludePrice; // 1: the item carries a price
    public float UnitPrice;
    public int PetCostEnergy; // pet energy that a pet skill pays to raise this item
    public int VirtualFightCost; // cost of the item in the virtual-fight plan
}

/// <summary>One attribute of a bag item's tip.</summary>
[Record]
public sealed partial class BattleBagWeaponShowAttrData
{
    public int ShowType; // display kind (ItemShowType)
    public float ShowTypeParam;
    // how the tip combines the value with the weapon's level value of the same kind: 1 adds, 2 multiplies; other values show it unchanged
    public int CalculateType;
}

/// <summary>A piece that extends the merge bag.</summary>
[Record, TableKey(nameof(ItemID))]
public sealed partial class BattleBagAddBagItemConfig
{
    public int ItemID; // the row
    public uint MagicType; // element kind that colours the piece's cells (0: none)
    [References(typeof(BuildConfig))] public int BuildID; // build that the piece brings
}

/// <summary>One entry of a random item group.</summary>
[Record, TableGroup(nameof(GroupID))]
public sealed partial class BattleBagItemRandomLibCfg
{
    public int GroupID;
    public int MaxLimit; // how often the entry may be drawn for one player; 0 or less: no limit
    public int ItemID; // the bag item drawn
    public int mergeLv;
    public uint Weight; // draw weight within the group
    // 1: drawable without the player having the weapon in the loadout (a bullet item only when it is the main gun's bullet); 0: a weapon piece
    // is drawable only when its weapon is in the loadout
    public byte NotNeedPick;
    public byte IsADItem; // 1: an advert item, held to the advert-item frequency limit of the battle
    public uint AddBagMin; // drawable only while at least this many bag cells are unlocked; 0: no lower bound
    public uint AddBagMax; // drawable only while at most this many bag cells are unlocked; 0: no upper bound
}

/// <summary>The area of cells that a grid effect covers.</summary>
[Record, TableKey(nameof(AreaID))]
public sealed partial class BattleBagGridAreaCfg
{
    public uint AreaID;
    [MaxBytes(128)] public string GraphData; // the area's cells, as a shape text
    public int LinkGraphStartIdx; // index (y·W + x) of the area cell that lies on the anchor cell of the item that owns the effect
}

/// <summary>One grid effect.</summary>
[Record, TableKey(nameof(EffectID))]
public sealed partial class BattleBagGridEffectCfg
{
    public uint EffectID;
    // what receives the effect: 1 and 3 the matching items inside the area; 2 the owning item itself, once per matching item in its area
    public uint TargetType;
    public int MaxActiveNum; // how often a build effect may be added to one target; 0: no limit
    // BattleBagGridEffectTriggerType: 0 BBGE_TRIGGER_TYPE_NONE every item matches; 1 BBGE_TRIGGER_TYPE_WEAPON_MAGIC_TYPE items whose weapon
    // element equals TriggerParam[0]; 2 BBGE_TRIGGER_TYPE_WEAPON_DAMAGE_TYPE items whose weapon damage kind equals TriggerParam[0]; 3
    // BBGE_TRIGGER_TYPE_ITEM_ID items whose id equals TriggerParam[0]; for 1 to 3 a TriggerParam[0] of 0 matches nothing
    public uint TriggerType;
    [Fixed(3)] public int[] TriggerParam; // parameters of TriggerType
    public uint EffectType; // 1: adds the build AffixID; 2: adds the buff BuffID
    public uint AffixID; // build of effect type 1
    [References(typeof(BuffConfig))] public uint BuffID; // buff of effect type 2
}

/// <summary>One level of a wish pool.</summary>
[Record, TableKey(nameof(WishPoolID), nameof(Level))]
public sealed partial class WishPoolConfig
{
    public int WishPoolID;
    public int Level;
    public int WishEnergy; // wish energy one wish costs at this level
    [Fixed(3), References(typeof(WishPoolOptionConfig))] public int[] OptionID; // the options offered (WishPoolOptionConfig)
    [MaxBytes(128)] public string TriggerDesc; // text of how energy is gained
    [MaxBytes(128)] public string WishDesc;
}

/// <summary>One wish option.</summary>
[Record, TableKey(nameof(OptionID))]
public sealed partial class WishPoolOptionConfig
{
    public int OptionID;
    public byte Type; // the option's kind: 1 gold, 2 change of the item library, 3 a bag-extension item, 4 a random item
    [MaxBytes(128)] public string Icon;
    [MaxBytes(128)] public string OptionDesc;
}

/// <summary>One possible result of an option.</summary>
[Record, TableGroup(nameof(OptionID))]
public sealed partial class WishPoolOptionLibCfg
{
    public int OptionID;
    public int ID; // the result
    public int Lv; // option level at which this result is a candidate
    public uint Weight; // draw weight among the candidates
    [Fixed(2)] public int[] Param; // parameters of the result, by the option's kind
    [MaxBytes(256)] public string ResultDesc; // text shown for the result
}

public enum BattleBagItemType
{
    BATTLE_BAG_ITEM_TYPE_NONE = 0, BATTLE_BAG_ITEM_TYPE_EQUIP = 1, BATTLE_BAG_ITEM_TYPE_ADDBAG = 2, BATTLE_BAG_ITEM_TYPE_BULLET = 3,
    BATTLE_BAG_ITEM_TYPE_SUPER_WEAPON = 4, BATTLE_BAG_ITEM_TYPE_TREASURE = 5,
}

public enum BattleBagGridEffectTriggerType
{
    BBGE_TRIGGER_TYPE_NONE = 0, BBGE_TRIGGER_TYPE_WEAPON_MAGIC_TYPE = 1, BBGE_TRIGGER_TYPE_WEAPON_DAMAGE_TYPE = 2,
    BBGE_TRIGGER_TYPE_ITEM_ID = 3,
}
