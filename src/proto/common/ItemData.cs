using Holm.Core;

namespace Holm.Proto;

public enum ItemType
{
    ITEM_GOODS = 1,
    ITEM_EQUIP = 2,
    ITEM_GEM = 3,
    ITEM_WEAPON_ELEMENT = 4,
    ITEM_ALL = 5,
}

[Record]
public sealed partial class CSBagData
{
    public byte IsAll;
    public byte IsOld;
    public int ItemCnt;
    [Counted(nameof(ItemCnt), 1024)] public CSItemData[] ItemData;
}

[Record]
public sealed partial class CSItemData
{
    public uint ItemGID;
    public uint ItemID;
    public uint StackCnt;
    public byte ItemType;
    public uint CreateTime;
    [SelectedBy(nameof(ItemType))] public CSItemDetail Detail;
}

[Union]
public sealed partial class CSItemDetail
{
    [Case((int)ItemType.ITEM_GOODS)] public CSGoodsDetail? GoodsDetail;
    [Case((int)ItemType.ITEM_EQUIP)] public CSEquipDetail? EquipDetail;
    [Case((int)ItemType.ITEM_GEM)] public CSGemDetail? GemDetail;
    [Case((int)ItemType.ITEM_WEAPON_ELEMENT)] public CSWeaponElementDetail? WeaponElementDetail;
}

[Record]
public sealed partial class CSGoodsDetail
{
    public uint LastUseTime;
}

[Record]
public sealed partial class CSEquipDetail
{
    public uint Level;
    public int Quality;
    public byte InitQuality;
    public int Prefix;
    public byte InitPrefix;
    public CSExtraAttrData ExtraAttrData;
    public byte HaveXiLianTmpData;
    [Optional(nameof(HaveXiLianTmpData))] public CSExtraAttrData XiLianTmpExtraAttrData;
    public int ReforgeUseQiHun;
    public byte IsLock;
    public uint StarLv;
    public uint WishVal;
    public byte IsNew;
}

[Record]
public sealed partial class CSExtraAttrData
{
    public byte ExtraAttrCount;
    [Counted(nameof(ExtraAttrCount), 4)] public CSExtraAttrEntry[] ExtraAttrList;
}

[Record]
public sealed partial class CSExtraAttrEntry
{
    public int ZhaoShiID;
    public byte AttrID;
    public byte AddType;
    public float AttrValue;
}

[Record]
public sealed partial class CSGemDetail
{
    public int IsLock;
}

[Record]
public sealed partial class CSWeaponElementDetail
{
    public int IsLock;
    public byte IsNew;
}

[Record]
public sealed partial class CSEquipData
{
    public byte IsOpen;
    public int EquipCnt;
    [Counted(nameof(EquipCnt), 6)] public CSItemData[] EquipList;
    public uint FightVal;
    public uint DailyQiHunNum;
    public int UsingPageID;
    public int GemPageCnt;
    [Counted(nameof(GemPageCnt), 3)] public CSGemPageData[] GemPageData;
}

[Record]
public sealed partial class CSGemPageData
{
    public int GemPageID;
    public int GemPageEquipCnt;
    [Counted(nameof(GemPageEquipCnt), 6)] public CSEquipGemData[] GemPageEquipData;
}

[Record]
public sealed partial class CSEquipGemData
{
    public int Type;
    public int GemCnt;
    [Counted(nameof(GemCnt), 5)] public CSEquipInlayGemEntry[] GemList;
}

[Record]
public sealed partial class CSEquipInlayGemEntry
{
    public int OrderID;
    public CSItemData GemData;
}

[Record]
public sealed partial class CSEquipHoleStone
{
    public byte HoleID;
    public uint StoneID;
}
