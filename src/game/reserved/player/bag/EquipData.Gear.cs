namespace Holm.Game;

public sealed partial class EquipData
{
    /// <summary>The pieces in the bag, then the worn ones.</summary>
    public List<ItemInfo> GetAllEquipDatas() => [.. OfType(ItemType.ITEM_EQUIP), .. Slots.Where(static slot => slot.ItemGID != 0)];
}
