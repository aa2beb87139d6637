using Holm.Core;

namespace Holm.Proto;

/// <summary>Kinds of items; the kind selects what an item carries beside its numbers.</summary>
public enum ItemType
{
    ITEM_GOODS = 1,
    ITEM_EQUIP = 2,
    ITEM_GEM = 3,
    ITEM_WEAPON_ELEMENT = 4,
    ITEM_ALL = 5,
}

/// <summary>Changes of the bag by <see cref="CSItemData.ItemGID"/>: an entry of 0 pieces removes that item, any other adds or replaces it.</summary>
[Record]
public sealed partial class CSBagData
{
    public byte IsAll;
    public byte IsOld; // 1: none of these items is shown as new
    public int ItemCnt;

    [Counted(nameof(ItemCnt), 1024)]
    public CSItemData[] ItemData;
}

/// <summary>One item of any kind.</summary>
[Record]
public sealed partial class CSItemData
{
    public uint ItemGID; // its own id in the role's inventory
    public uint ItemID; // its row in the item tables
    public uint StackCnt;
    public byte ItemType; // ItemType
    public uint CreateTime;

    [SelectedBy(nameof(ItemType))]
    public CSItemDetail Detail;
}

/// <summary>What only one kind of item has; other kinds carry nothing here.</summary>
[Union]
public sealed partial class CSItemDetail
{
    [Case((int)ItemType.ITEM_GOODS)]
    public CSGoodsDetail? GoodsDetail;

    [Case((int)ItemType.ITEM_EQUIP)]
    public CSEquipDetail? EquipDetail;

    [Case((int)ItemType.ITEM_GEM)]
    public CSGemDetail? GemDetail;

    [Case((int)ItemType.ITEM_WEAPON_ELEMENT)]
    public CSWeaponElementDetail? WeaponElementDetail;
}

/// <summary>A plain good.</summary>
[Record]
public sealed partial class CSGoodsDetail
{
    public uint LastUseTime;
}

/// <summary>A piece of equipment.</summary>
[Record]
public sealed partial class CSEquipDetail
{
    public uint Level;
    public int Quality;
    public byte InitQuality;
    public int Prefix;
    public byte InitPrefix;
    public CSExtraAttrData ExtraAttrData; // the extra attributes in force
    public byte HaveXiLianTmpData;

    [Optional(nameof(HaveXiLianTmpData))]
    public CSExtraAttrData XiLianTmpExtraAttrData; // the refinement that waits for a yes or no
    public int ReforgeUseQiHun;
    public byte IsLock;
    public uint StarLv;
    public uint WishVal;
    public byte IsNew;
}

/// <summary>Extra attributes of a piece of equipment, four at most.</summary>
[Record]
public sealed partial class CSExtraAttrData
{
    public byte ExtraAttrCount;

    [Counted(nameof(ExtraAttrCount), 4)]
    public CSExtraAttrEntry[] ExtraAttrList;
}

/// <summary>One extra attribute of a piece of equipment.</summary>
[Record]
public sealed partial class CSExtraAttrEntry
{
    public int ZhaoShiID;
    public byte AttrID;
    public byte AddType;
    public float AttrValue;
}

/// <summary>A gem.</summary>
[Record]
public sealed partial class CSGemDetail
{
    public int IsLock;
}

/// <summary>An element for a bag weapon.</summary>
[Record]
public sealed partial class CSWeaponElementDetail
{
    public int IsLock;
    public byte IsNew;
}

/// <summary>What the role wears, with its three gem pages.</summary>
[Record]
public sealed partial class CSEquipData
{
    public byte IsOpen;
    public int EquipCnt;

    [Counted(nameof(EquipCnt), 6)]
    public CSItemData[] EquipList; // the worn items
    public uint FightVal;
    public uint DailyQiHunNum;
    public int UsingPageID; // gem page in use
    public int GemPageCnt;

    [Counted(nameof(GemPageCnt), 3)]
    public CSGemPageData[] GemPageData;
}

/// <summary>One gem page: gems for each equipment part.</summary>
[Record]
public sealed partial class CSGemPageData
{
    public int GemPageID;
    public int GemPageEquipCnt;

    [Counted(nameof(GemPageEquipCnt), 6)]
    public CSEquipGemData[] GemPageEquipData;
}

/// <summary>The gems in one equipment part.</summary>
[Record]
public sealed partial class CSEquipGemData
{
    public int Type; // equipment part
    public int GemCnt;

    [Counted(nameof(GemCnt), 5)]
    public CSEquipInlayGemEntry[] GemList;
}

/// <summary>A gem in its slot.</summary>
[Record]
public sealed partial class CSEquipInlayGemEntry
{
    public int OrderID; // slot
    public CSItemData GemData;
}

/// <summary>A stone in its hole; no message holds one.</summary>
[Record]
public sealed partial class CSEquipHoleStone
{
    public byte HoleID;
    public uint StoneID;
}
