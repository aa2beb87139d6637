namespace Holm.Game;

using Holm.Battle;

/// <summary>Pictures and colours of what lies in a merge bag.</summary>
internal static class BagItemLooks
{
    private static readonly Color s_newCells = Color.Parse("D9BDEB");
    private static readonly Color[] s_pieces =
    [
        Color.white,
        Color.Parse("B4C4D8"),
        Color.Parse("7CD070"),
        Color.Parse("4FB4F2"),
        Color.Parse("A36CEB"),
        Color.Parse("F7B42F"),
        Color.Parse("EE6A50"),
        Color.Parse("E47CF0"),
    ];

    public static string GetIcon(int itemId, int mergeLv) =>
        GetFashionIcon(itemId, mergeLv) ?? BattleBagCfgMgr.Instance.GetBagItemIcon(itemId, mergeLv);

    public static ColorQuality GetQuality(int itemId)
    {
        var item = BattleBagCfgMgr.Instance.GetBagItemCfg(itemId);
        return (BattleBagItemType?)item?.ItemType switch
        {
            BattleBagItemType.BATTLE_BAG_ITEM_TYPE_EQUIP => (ColorQuality?)
                BagWeaponConfigMgr.Instance.GetBagWeaponConfig(item.LinkID)?.Quality
                ?? ColorQuality.COLOR_LV,
            BattleBagItemType.BATTLE_BAG_ITEM_TYPE_SUPER_WEAPON => (ColorQuality?)
                BagWeaponConfigMgr.Instance.GetSuperWeaponBaseConfig((uint)item.LinkID)?.Quality
                ?? ColorQuality.COLOR_RED,
            BattleBagItemType.BATTLE_BAG_ITEM_TYPE_TREASURE => ColorQuality.COLOR_CHEN,
            _ => ColorQuality.COLOR_BAI,
        };
    }

    public static Color GetPieceColor(BattleBagItemData item) =>
        item.Type == BattleBagItemType.BATTLE_BAG_ITEM_TYPE_ADDBAG ? s_newCells : s_pieces[(int)GetQuality(item.ItemID)];

    // A weapon's skin has pictures of its own.
    private static string? GetFashionIcon(int itemId, int mergeLv)
    {
        if (BattleCoreSys.Instance.GetCurBattlePlayer()?.GetWeaponFashionByWeaponId(itemId) is not { } worn)
            return null;
        var icon = FashionConfigMgr.Instance.GetFashionConfig((uint)worn.WeaponFashionID)?.IconMale;
        return string.IsNullOrEmpty(icon) ? null : UICommonCfg.GetWeaponFashionIconName(icon, mergeLv);
    }
}
