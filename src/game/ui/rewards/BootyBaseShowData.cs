namespace Holm.Game;

/// <summary>One reward as windows show it, wherever it comes from. What no table knows has neither name nor picture.</summary>
public sealed record BootyBaseShowData
{
    public BootyItemType type { get; set; }

    /// <summary>The item that is shown: the chip for a weapon, the currency's item for a currency.</summary>
    public uint ItemId { get; set; }
    public int Num { get; set; }
    public string Icon { get; set; } = "";
    public string ItemName { get; set; } = "";
    public string Des { get; set; } = "";
    public ColorQuality Quality { get; set; }
    public string QualityIconName => UICommonCfg.GetItemQualityImgName(Quality);

    /// <summary>What the server rolled for a piece of equipment or a weapon element; null for other rewards.</summary>
    public int[]? AwardItemRunParam { get; private set; }

    /// <summary>The row of a piece of equipment whose attributes are fixed, else null.</summary>
    public EquipBootyConfig? EqBtyCfg { get; private set; }

    public void GenData(CSBootyAwardItem award)
    {
        var kind = (BootyItemType)award.AwardItemType;
        var quality = kind switch
        {
            BootyItemType.BOOTY_ITEM_TYPE_EQUIP when award.AwardItemParam[0] != 0 => award.AwardItemParam[0],
            BootyItemType.BOOTY_ITEM_TYPE_WEAPON_ELEMENT => 0,
            _ => award.AwardItemRunParam[0],
        };
        var id = kind == BootyItemType.BOOTY_ITEM_TYPE_FIX_ATTR_EQUIP ? (uint)award.AwardItemParam[0] : FindItem(kind, award.AwardItemID);
        Fill(kind, (uint)award.AwardItemID, id, award.AwardItemCnt, quality);
        if (kind is BootyItemType.BOOTY_ITEM_TYPE_EQUIP or BootyItemType.BOOTY_ITEM_TYPE_WEAPON_ELEMENT)
            AwardItemRunParam = [.. award.AwardItemRunParam];
    }

    public void GenData(BootyConfig cfg) =>
        FillFromRow((BootyItemType)cfg.ItemType, cfg.ItemID, cfg.ItemCnt, cfg.ItemParam, cfg.BootyQuality);

    public void GenData(CSBootyConfigEntry cfg) =>
        FillFromRow((BootyItemType)cfg.ItemType, cfg.ItemID, cfg.ItemCnt, cfg.ItemParam, cfg.BootyQuality);

    public void GenData(uint itemId, int num, BootyItemType bType) => Fill(bType, itemId, itemId, num, 0);

    // The id of a reward names a weapon or an item, by its kind; 0 stands for the kind itself.
    private static uint FindItem(BootyItemType kind, int id)
    {
        if (id == 0)
            return BootyHelper.GetItemIdByBootyItemType(kind);
        var weapon = kind == BootyItemType.BOOTY_ITEM_TYPE_BAG_WEAPON ? BagWeaponConfigMgr.Instance.GetBagWeaponConfig(id) : null;
        return (uint)(weapon?.ChipItemID ?? id);
    }

    private void FillFromRow(BootyItemType kind, int id, int count, int[] param, uint bootyQuality)
    {
        var isEquip = kind is BootyItemType.BOOTY_ITEM_TYPE_EQUIP or BootyItemType.BOOTY_ITEM_TYPE_FIX_ATTR_EQUIP;
        var equipQuality = param[0] != 0 ? param[0] : (int)bootyQuality;
        Fill(kind, (uint)id, FindItem(kind, id), count, isEquip ? equipQuality : 0);
    }

    // A quality of 0 leaves it to the tables.
    private void Fill(BootyItemType kind, uint rewardId, uint itemId, int count, int quality)
    {
        type = kind;
        Num = count;
        AwardItemRunParam = null;
        EqBtyCfg = kind == BootyItemType.BOOTY_ITEM_TYPE_FIX_ATTR_EQUIP ? ItemConfigMgr.Instance.GetEquipBootyCfg(rewardId) : null;
        ItemId = EqBtyCfg?.EquipID ?? itemId;

        var view = ItemConfigDataMgr.Instance.GetItemConfig(ItemId);
        Icon = view?.IconName ?? "";
        ItemName = view?.ItemName ?? "";
        Des = view?.Desc ?? "";
        Quality = (ColorQuality)(quality != 0 ? quality : EqBtyCfg?.EquipQuality ?? view?.Quality ?? 0);
    }
}

/// <summary>Rewards in the order in which they are to be shown.</summary>
public sealed class BootyBaseShowDataList
{
    public List<BootyBaseShowData> List { get; } = [];
}
