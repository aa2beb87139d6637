namespace Holm.Game;

/// <summary>One reward as windows show it, wherever it comes from. What no table knows has neither name nor picture.</summary>
public sealed record BootyBaseShowData
{
    public BootyItemType type { get; private init; }
    public uint ItemId { get; private init; }
    public int Num { get; internal init; }
    public string Icon { get; private init; } = "";
    public string ItemName { get; private init; } = "";
    public string Des { get; private init; } = "";
    public ColorQuality Quality { get; private init; }
    public string QualityIconName => UICommonCfg.GetItemQualityImgName(Quality);

    /// <summary>What the server rolled for a piece of equipment or a weapon element; null for other rewards.</summary>
    public int[]? AwardItemRunParam { get; private init; }

    /// <summary>The row of a piece of equipment whose attributes are fixed, else null.</summary>
    public EquipBootyConfig? EqBtyCfg { get; private init; }

    /// <summary>A reward by what its tables call it: the id names an item, a piece of equipment or a weapon, by its kind; 0 stands for the kind itself.</summary>
    internal static BootyBaseShowData Of(BootyItemType type, int id, int count, int quality = 0, int[]? runParam = null)
    {
        var equipBooty = type == BootyItemType.BOOTY_ITEM_TYPE_FIX_ATTR_EQUIP ? ItemConfigMgr.Instance.GetEquipBootyCfg((uint)id) : null;
        var itemId = equipBooty?.EquipID ?? FindItem(type, (uint)id);
        if (quality == 0)
            quality = equipBooty?.EquipQuality ?? 0;
        return OfItem(itemId, count, type, quality, runParam, equipBooty);
    }

    /// <summary>A reward by the item that is shown.</summary>
    internal static BootyBaseShowData OfItem(
        uint itemId,
        int count,
        BootyItemType type,
        int quality = 0,
        int[]? runParam = null,
        EquipBootyConfig? equipBooty = null
    )
    {
        var view = ItemConfigDataMgr.Instance.GetItemConfig(itemId);
        return new BootyBaseShowData
        {
            type = type,
            ItemId = itemId,
            Num = count,
            Icon = view?.IconName ?? "",
            ItemName = view?.ItemName ?? "",
            Des = view?.Desc ?? "",
            Quality = (ColorQuality)(quality != 0 ? quality : view?.Quality ?? 0),
            AwardItemRunParam = type is BootyItemType.BOOTY_ITEM_TYPE_EQUIP or BootyItemType.BOOTY_ITEM_TYPE_WEAPON_ELEMENT
                ? runParam
                : null,
            EqBtyCfg = equipBooty,
        };
    }

    private static uint FindItem(BootyItemType type, uint id)
    {
        if (id == 0)
            return ItemConfigMgr.Instance.GetItemIdByBootyItemType(type);
        var weapon = type == BootyItemType.BOOTY_ITEM_TYPE_BAG_WEAPON ? BagWeaponConfigMgr.Instance.GetBagWeaponConfig((int)id) : null;
        return weapon == null ? id : (uint)weapon.ChipItemID;
    }
}
