using Holm.Core;

namespace ResDef;

/// <summary>One item that can lie in the merge bag.</summary>
[Record, TableKey(nameof(ItemID))]
public sealed partial class BattleBagItemConfig
{
    [InBattle]
    public int ItemID;

    [MaxBytes(128)]
    public string Name;

    [InBattle]
    public byte ItemType; // BattleBagItemType

    [InBattle]
    public int LinkID; // By type: the bag weapon, the BattleBagAddBagItemConfig row, the bullet of a gun skin, or the super weapon

    [InBattle, References(typeof(BattleBagItemGraphDataCfg))]
    public int GraphDataID; // Shape of the piece

    [InBattle]
    public byte PetSkillMagicTag; // Element that pet skills look for
    public byte HideInUI; // 1: the item gets no entry in the battle's skill-cooldown bar

    [InBattle]
    public int WishPoolEnergy; // Wish energy for discarding it, before the ratio of its merge level
}

/// <summary>One cell shape.</summary>
[Record, InBattle, TableKey(nameof(GraphDataID))]
public sealed partial class BattleBagItemGraphDataCfg
{
    public int GraphDataID;

    [MaxBytes(128), InBattle(MaxBytes = 64)]
    public string Data; // The width, then each cell row by row: 0 empty, 1 to 9 filled. "3010111" is a 3 × 2 shape
}

/// <summary>One item at one merge level.</summary>
[Record, TableKey(nameof(ItemID), nameof(mergeLv))]
public sealed partial class BattleBagItemMergeCfg
{
    [InBattle, References(typeof(BattleBagItemConfig))]
    public int ItemID;

    [InBattle]
    public int mergeLv;

    [MaxBytes(128)]
    public string Icon; // The piece in the bag

    [MaxBytes(128)]
    public string UIIcon; // The item in screens

    [InBattle, References(typeof(BuildConfig))]
    public uint BuildID; // Gained on reaching this level; 0: none

    [InBattle]
    public byte FuncType; // 1: pays out gold (FuncParam[0]); 2: its health counts toward the merge bag's

    [InBattle, Fixed(3)]
    public int[] FuncParam;

    [Fixed(4)]
    public BattleBagWeaponShowAttrData[] ShowAttrData; // Entries without ShowType are empty
    public byte IsIncludePrice; // 1: has a price
    public float UnitPrice;

    [InBattle]
    public int PetCostEnergy; // Pet energy for raising it
    public int VirtualFightCost; // Ladder price of its copies in the plan of a virtual fight
}

/// <summary>One attribute of a bag item's tip.</summary>
[Record]
public sealed partial class BattleBagWeaponShowAttrData
{
    [References(typeof(BagWeaponShowTypeConfig))]
    public int ShowType; // ItemShowType
    public float ShowTypeParam;
    public int CalculateType; // How the weapon's own value joins in: 1 added, 2 multiplied, else not
}

/// <summary>A piece that extends the merge bag.</summary>
[Record, InBattle, TableKey(nameof(ItemID))]
public sealed partial class BattleBagAddBagItemConfig
{
    public int ItemID; // LinkID of the bag item
    public uint MagicType; // SkillMagicType that colours its cells

    [References(typeof(BuildConfig))]
    public int BuildID;
}

/// <summary>One entry of a random item group.</summary>
[Record, InBattle, TableGroup(nameof(GroupID))]
public sealed partial class BattleBagItemRandomLibCfg
{
    public int GroupID;
    public int MaxLimit; // Draws per player; 0: no limit

    [References(typeof(BattleBagItemConfig))]
    public int ItemID;
    public int mergeLv;
    public uint Weight;
    public byte NotNeedPick; // 1: drawn even when the weapon is not in the loadout
    public byte IsADItem; // 1: paid for with an advert
    public uint AddBagMin; // Drawn only while so many bag cells are unlocked; 0: no bound
    public uint AddBagMax;
}

/// <summary>The area of cells that a grid effect covers.</summary>
[Record, InBattle, TableKey(nameof(AreaID))]
public sealed partial class BattleBagGridAreaCfg
{
    public uint AreaID;

    [MaxBytes(128), InBattle(MaxBytes = 64)]
    public string GraphData; // Cells, written as in BattleBagItemGraphDataCfg
    public int LinkGraphStartIdx; // Index (y × width + x) of the cell that lies on the owning item's anchor
}

/// <summary>One grid effect.</summary>
[Record, InBattle, TableKey(nameof(EffectID))]
public sealed partial class BattleBagGridEffectCfg
{
    public uint EffectID;
    public uint TargetType; // 1, 3: the matching items in the area; 2: the owner itself, once for each of them
    public int MaxActiveNum; // Times a build may be added to one target; 0: no limit
    public uint TriggerType; // BattleBagGridEffectTriggerType

    [Fixed(3)]
    public int[] TriggerParam; // The first is the element, damage kind or item to match
    public uint EffectType; // 1: adds the build AffixID; 2: adds the buff BuffID

    [References(typeof(BuildConfig))]
    public uint AffixID;

    [References(typeof(BuffConfig))]
    public uint BuffID;
}

/// <summary>One level of a wish pool.</summary>
[Record, TableKey(nameof(WishPoolID), nameof(Level)), TableGroup(nameof(WishPoolID))]
public sealed partial class WishPoolConfig
{
    [InBattle]
    public int WishPoolID;

    [InBattle]
    public int Level;

    [InBattle]
    public int WishEnergy; // Cost of a wish

    [InBattle, Fixed(3), References(typeof(WishPoolOptionConfig))]
    public int[] OptionID;

    [MaxBytes(128)]
    public string TriggerDesc; // How energy is gained

    [MaxBytes(128)]
    public string WishDesc;
}

/// <summary>One wish option.</summary>
[Record, TableKey(nameof(OptionID))]
public sealed partial class WishPoolOptionConfig
{
    [InBattle]
    public int OptionID;

    [InBattle]
    public byte Type; // 1 gold, 2 change of the item library, 3 bag extension, 4 random item

    [MaxBytes(128)]
    public string Icon;

    [MaxBytes(128)]
    public string OptionDesc;
}

/// <summary>One possible result of an option.</summary>
[Record, TableGroup(nameof(OptionID))]
public sealed partial class WishPoolOptionLibCfg
{
    [InBattle, References(typeof(WishPoolOptionConfig))]
    public int OptionID;

    [InBattle]
    public int ID;

    [InBattle]
    public int Lv; // Option level from which it is drawn

    [InBattle]
    public uint Weight;

    [InBattle, Fixed(2)]
    public int[] Param;

    [MaxBytes(256)]
    public string ResultDesc;
}

/// <summary>What lies in the merge bag.</summary>
[InBattle]
public enum BattleBagItemType
{
    BATTLE_BAG_ITEM_TYPE_NONE = 0,
    BATTLE_BAG_ITEM_TYPE_EQUIP = 1,
    BATTLE_BAG_ITEM_TYPE_ADDBAG = 2, // Unlocks the locked cells on which it is dropped
    BATTLE_BAG_ITEM_TYPE_BULLET = 3, // Loads the main gun
    BATTLE_BAG_ITEM_TYPE_SUPER_WEAPON = 4,
    BATTLE_BAG_ITEM_TYPE_TREASURE = 5, // Worth gold when it is sold or discarded
}

/// <summary>Which items a grid effect matches.</summary>
[InBattle]
public enum BattleBagGridEffectTriggerType
{
    BBGE_TRIGGER_TYPE_NONE = 0,
    BBGE_TRIGGER_TYPE_WEAPON_MAGIC_TYPE = 1,
    BBGE_TRIGGER_TYPE_WEAPON_DAMAGE_TYPE = 2,
    BBGE_TRIGGER_TYPE_ITEM_ID = 3,
}
