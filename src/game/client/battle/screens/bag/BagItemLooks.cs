namespace Holm.Game;

using Holm.Battle;

/// <summary>Pictures and colours of what lies in a merge bag.</summary>
internal static class BagItemLooks
{
    private static readonly Color s_openCell = Color.Parse("F3EBFB"),
        s_magicCell = Color.Parse("5B55C4");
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

    public static bool IsStarChallenge => BattleCoreSys.Instance.GetCurBattleLevelLogicType() == BattleLevelLogicType.StarChallengeType;

    public static BagRelationConfig? WornSkin =>
        ActorHelper.GetPlayerFashionData()?.GetWearingFashionIdByFashionType(ResDef.FashionType.BagFashionType) is { } id
            ? FashionConfigMgr.Instance.GetBagRelationConfig(id)
            : null;

    /// <summary>For windows and slots.</summary>
    public static string GetIcon(int itemId, int mergeLv) =>
        BattleCoreSys.Instance.GetPlayerWeaponFashionIconName(
            itemId,
            mergeLv,
            BattleBagCfgMgr.Instance.GetBattleBagItemMergeCfg(itemId, mergeLv)?.UIIcon
        );

    /// <summary>The weapon that learns a build, to be shown beside the build's own sign; empty without such a sign.</summary>
    public static string GetLearner(ResDef.BuildConfig build)
    {
        var weapon = (int)build.RelevanceID;
        return weapon != 0 && BattleBagCfgMgr.Instance.GetBattleBagItemMergeCfg(weapon, 1)?.UIIcon != build.Icon ? GetIcon(weapon, 1) : "";
    }

    /// <summary>Small in a corner of the sign.</summary>
    public static void ShowLearner(Image corner, ResDef.BuildConfig? build)
    {
        var weapon = build == null ? "" : GetLearner(build);
        corner.sceneObject.SetActive(weapon != "");
        UICommonCfg.SetSprite(corner, weapon);
    }

    /// <summary>The picture on a piece. In the star challenge's bag all pieces are one cell small, as in a slot.</summary>
    public static string GetPieceIcon(BattleBagItemData item) =>
        IsStarChallenge && item.GridIdx >= 0
            ? GetIcon(item.ItemID, item.MergeLv)
            : BattleCoreSys.Instance.GetGetPlayerWeaponFashionZdName(
                item.ItemID,
                item.MergeLv,
                BattleBagCfgMgr.Instance.GetBagItemIcon(item.ItemID, item.MergeLv)
            );

    /// <summary>Beside the bag a weapon has its usual shape, even in the star challenge.</summary>
    public static GridGraphData GetShape(BattleBagItemData item) =>
        IsStarChallenge && item.GridIdx < 0 && item.Type != BattleBagItemType.BATTLE_BAG_ITEM_TYPE_ADDBAG
            ? new GridGraphData(BattleBagCfgMgr.Instance.GetBagItemGraphData(item.ItemID))
            : item.GraphData;

    /// <summary>Pockets are called after their shape. In the star challenge all have the same, and so the name of the one that has it everywhere.</summary>
    public static BattleBagItemConfig? GetRow(BattleBagItemData item) =>
        IsStarChallenge && item.Type == BattleBagItemType.BATTLE_BAG_ITEM_TYPE_ADDBAG && GetMagicOfNewCells(item) == 0
            ? BattleBagCfgMgr.Instance.GetBagItemCfgByShape(item.ItemType, Params.Int(ResDef.FuncIdDef.StarChallengeForceGraphID))
            : BattleBagCfgMgr.Instance.GetBagItemCfg(item.ItemID);

    /// <summary>Null for all other pieces.</summary>
    public static SuperWeaponBaseConfig? GetSuperWeapon(int itemId) =>
        BattleBagCfgMgr.Instance.GetBagItemCfg(itemId) is { } row
        && (BattleBagItemType)row.ItemType == BattleBagItemType.BATTLE_BAG_ITEM_TYPE_SUPER_WEAPON
            ? BagWeaponConfigMgr.Instance.GetSuperWeaponBaseConfig((uint)row.LinkID)
            : null;

    /// <summary>Waiting pieces lie a little askew, each super weapon in its own way.</summary>
    public static void Tilt(SceneObject piece, int itemId)
    {
        var most = Params.Float(ResDef.FuncIdDef.BattleMergeBagItemRotateValue);
        var angle = GetSuperWeapon(itemId)?.BigWeaponRotate ?? DEngineUtil.RandomRangeFloat(-most, most);
        if (angle != 0)
            Tween.RotateZ(piece, angle, BattleMergeBagUISortItemPos.SlideTime);
    }

    public static uint GetMagicOfNewCells(BattleBagItemData item) =>
        item.Type == BattleBagItemType.BATTLE_BAG_ITEM_TYPE_ADDBAG && BattleBagCfgMgr.Instance.GetBagItemCfg(item.ItemID) is { } row
            ? BattleBagCfgMgr.Instance.GetAddBagItemCfg(row.LinkID)?.MagicType ?? 0
            : 0;

    /// <summary>What weapons gain on such cells; null for plain ones.</summary>
    public static BuildConfig? GetBuildOfNewCells(BattleBagItemData item) =>
        BattleBagCfgMgr.Instance.GetBagItemCfg(item.ItemID) is { } row
            ? SkillConfigMgr.Instance.GetBuildConfig((uint)(BattleBagCfgMgr.Instance.GetAddBagItemCfg(row.LinkID)?.BuildID ?? 0))
            : null;

    /// <summary>An open cell in the colour of the bag's skin, with the symbol of its element if it has one.</summary>
    public static void ShowCell(Image ground, Image symbol, uint magicType)
    {
        ground.color = GetCellColor(magicType);
        symbol.sceneObject.SetActive(magicType != 0);
        if (magicType != 0)
            UICommonCfg.SetSprite(symbol, UICommonCfg.GetMagicTypeIcon(magicType));
    }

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
            BattleBagItemType.BATTLE_BAG_ITEM_TYPE_TREASURE => (ColorQuality?)GoldMatchConfigMgr.Instance.GetBootyCfg(itemId)?.Quality
                ?? ColorQuality.COLOR_CHEN,
            _ => ColorQuality.COLOR_BAI,
        };
    }

    public static Color GetPieceColor(BattleBagItemData item) =>
        item.Type == BattleBagItemType.BATTLE_BAG_ITEM_TYPE_ADDBAG ? GetCellColor(GetMagicOfNewCells(item)) : GetPieceColor(item.ItemID);

    public static Color GetPieceColor(int itemId) => s_pieces[(int)GetQuality(itemId)];

    // The symbols of the elements are bright, and need a darker ground.
    public static Color GetCellColor(uint magicType) =>
        magicType != 0 ? s_magicCell
        : WornSkin is { } skin ? Color.Parse(skin.OpenGridColor)
        : s_openCell;
}
