namespace Holm.Game;

/// <summary>
/// One bag weapon: what the tables say of it and what the server says of a player's copy. Whoever owns the copy, items, money and
/// costumes are always those of the player who is logged in.
/// </summary>
public sealed class BagWeaponData
{
    /// <summary>Holes are numbered from 1 to this.</summary>
    public const int HoleCount = 4;

    private readonly List<CSBagWeaponHoleElement> m_holeElementList = [];
    private string m_icon;

    public BagWeaponData(BagWeaponConfig cfg)
    {
        WeaponCfg = cfg;
        m_icon = LevelRow(1)?.Icon ?? "";
    }

    public BagWeaponConfig WeaponCfg { get; }
    public int WeaponID => WeaponCfg.WeaponID;
    public string BoxShape => WeaponCfg.BoxShape;
    public byte GridCnt => WeaponCfg.GridCnt;
    public byte Quality => WeaponCfg.Quality;

    /// <summary>Left out of lists until it is owned.</summary>
    public bool IsHide => WeaponCfg.IsHidden != 0;

    /// <summary>Owned.</summary>
    public bool IsActive { get; private set; }

    /// <summary>Its activation hasn't been celebrated yet.</summary>
    public bool IsNew { get; set; }
    public int WeaponLevel { get; private set; }
    public int StarLv { get; private set; }
    public int ChipCnt { get; private set; }
    public int FightVal { get; private set; }

    public string Icon => CostumeIcon(UICommonCfg.GetWeaponFashionIconName) ?? m_icon;
    public string? BigIcon => CostumeIcon(UICommonCfg.GetWeaponFashionIconName) ?? ShownRow?.BigIcon;
    public string? WearingFashionLHIcon => CostumeIcon(UICommonCfg.GetWeaponFashionLHName) ?? ShownRow?.BigIcon;

    /// <summary>The activated costumes of this weapon.</summary>
    public List<FashionInfo>? WeaponFashionAlList =>
        WeaponCostumes(activeOnly: true)?.FindAll(costume => costume.FashionCfgData.FashionWeaponID == WeaponID);

    public FashionInfo? WearingFashionInfo => WeaponFashionAlList?.Find(static costume => costume.IsWearing);

    public bool IsHaveWeaponFashionRed =>
        WeaponCostumes(activeOnly: false)?.Exists(static costume => costume.IsCanUpStar() || costume.CanActive()) == true;

    /// <summary>What its bonus for the player is worth.</summary>
    public float RoleFightAttrVal => GetUpLvConfig()?.RoleAttrImpactData.Sum(WeightOf) ?? 0;

    /// <summary>The level that is left names the cost, the one that is reached the star.</summary>
    public bool IsCanUpLv =>
        Player is { } player
        && GetUpLvConfig() is { } now
        && GetNextUpLvConfig() is { } next
        && player.GetMoney((CurrencyType)now.NeedMoneyType) >= now.NeedMoneyCnt
        && CheckGoodsEnough(now.NeedItem)
        && ChipCnt >= now.CostFragment
        && StarLv >= next.MinStar;

    /// <summary>The star that is reached names both the cost and the level.</summary>
    public bool IsCanUpStar =>
        Player != null
        && GetNextStarCfg() is { } next
        && WeaponLevel >= next.UnlockLv
        && ChipCnt >= next.CostFragment
        && CheckGoodsEnough(next.NeedItem);

    /// <summary>So many more its levels and stars will take.</summary>
    public int MissingChips => BagWeaponConfigMgr.Instance.GetChipsToTheTop(WeaponID, WeaponLevel, StarLv) - ChipCnt;

    public bool HaveNullInlayElement => GetWeaponHaveNullHole() != 0 && BagIsInlayMaxCnt();
    public bool HaveUpQualityElement => m_holeElementList.Count > 0 && OwnedElements().Exists(element => GetHighQualityHole(element) != 0);

    private static PlayerData? Player => PlayerData.Current;

    /// <summary>A weapon that isn't owned looks as at level 1.</summary>
    private BagWeaponUpLevelConfig? ShownRow => LevelRow(Math.Max(WeaponLevel, 1));

    public void UpdateData(CSBagWeaponEntry entry)
    {
        WeaponLevel = entry.Level;
        StarLv = entry.StarLv;
        ChipCnt = entry.ChipCnt;
        IsActive = true;
        IsNew = entry.IsNew != 0;

        var level = GetUpLvConfig();
        m_icon = level?.Icon ?? m_icon;
        FightVal = (level?.Fight ?? 0) + (GetCurStarCfg()?.Fight ?? 0);

        m_holeElementList.Clear();
        m_holeElementList.AddRange(entry.ElementList.Take((int)entry.ElementCnt));
    }

    public BagWeaponUpLevelConfig? GetUpLvConfig() => LevelRow(WeaponLevel);

    public BagWeaponUpLevelConfig? GetNextUpLvConfig() => LevelRow(WeaponLevel + 1);

    public BagWeaponStarConfig? GetCurStarCfg() => BagWeaponConfigMgr.Instance.GetBagWeaponStarCfg(WeaponID, StarLv);

    public BagWeaponStarConfig? GetNextStarCfg() => BagWeaponConfigMgr.Instance.GetBagWeaponStarCfg(WeaponID, StarLv + 1);

    public static bool CheckGoodsEnough(BagWeaponCostGoods[] goods) =>
        goods.All(static cost => cost.ItemID == 0 || Player?.GetItemCountByItemId((uint)cost.ItemID) >= cost.ItemCnt);

    public CSBagWeaponHoleElement? GetHoleElementData(int hole) => m_holeElementList.Find(element => element.HoleID == hole);

    public bool IsHoleOpen(int hole) => WeaponLevel >= ItemConfigMgr.Instance.GetWeaponHoleCfg(WeaponID, hole)?.UnlockLevel;

    /// <summary>The first open hole that is empty, or 0.</summary>
    public uint GetWeaponHaveNullHole() => FirstHole(hole => IsHoleOpen(hole) && GetHoleElementData(hole) == null);

    /// <summary>The first hole with a weaker element of the item's kind, or 0.</summary>
    public uint GetHighQualityHole(ItemInfo? info) =>
        ElementOf(info) is { } offered
            ? FirstHole(hole => InlaidAt(hole) is { } set && set.ElementType == offered.ElementType && set.Quality < offered.Quality)
            : 0;

    /// <summary>How many elements of each kind are inlaid.</summary>
    public Dictionary<int, int> GetEquipElementTypeCnt() =>
        m_holeElementList
            .Select(static hole => ItemConfigMgr.Instance.GetWeaponElementBaseCfg(hole.ElementID))
            .OfType<WeaponElementBaseConfig>()
            .CountBy(static element => element.ElementType)
            .ToDictionary();

    /// <summary>Whether the weapon may take one more element of a kind.</summary>
    public bool HasRoomFor(int elementType) =>
        GetEquipElementTypeCnt().GetValueOrDefault(elementType)
        < ItemConfigMgr.Instance.GetWeaponElementRefreshCfg(elementType)?.InlayMaxCnt;

    /// <summary>True while some element in the bag is of a kind that has <em>not</em> reached its limit.</summary>
    public bool BagIsInlayMaxCnt() => OwnedElements().Exists(item => ElementOf(item) is { } element && HasRoomFor(element.ElementType));

    /// <summary>The row of an item that is an element.</summary>
    public static WeaponElementBaseConfig? ElementOf(ItemInfo? item) => item?.ConfigData?.ElementBaseCfg;

    private static uint FirstHole(Func<int, bool> fits) => (uint)Enumerable.Range(1, HoleCount).FirstOrDefault(fits);

    private static float WeightOf(ResAttrImpactData bonus) =>
        bonus.DataType == 0 ? 0 : bonus.Value * (AttrDataConfigMgr.Instance.GetAttrDataConfigByAttrID(bonus.DataType)?.FightValWeight ?? 0);

    private static List<FashionInfo>? WeaponCostumes(bool activeOnly) =>
        ActorHelper.GetPlayerFashionData()?.GetFashions(FashionType.WeaponFashionType, activeOnly);

    private BagWeaponUpLevelConfig? LevelRow(int level) => BagWeaponConfigMgr.Instance.GetWeaponUpLevelConfig(WeaponID, level);

    public WeaponElementBaseConfig? InlaidAt(int hole) =>
        GetHoleElementData(hole) is { } set ? ItemConfigMgr.Instance.GetWeaponElementBaseCfg(set.ElementID) : null;

    private List<ItemInfo> OwnedElements() => Player?.GetBagWeaponElementsByWeaponId(WeaponID) ?? [];

    private string? CostumeIcon(Func<string, string, string> name) =>
        WearingFashionInfo?.FashionCfgData is { } costume && ShownRow is { } row ? name(costume.FashionIcon, row.IconAssist) : null;
}

/// <summary>The weapons that the player takes into one kind of battle, in the order of the slots.</summary>
public sealed class BagWeaponFightPlanData
{
    public BagWeaponFightPlanData() { }

    public BagWeaponFightPlanData(CSFightPlanEntry entry) =>
        WeaponIDList.AddRange(entry.BagWeaponList.Take((int)entry.BagWeaponCnt).Select(static weapon => weapon.BagWeaponID));

    public List<int> WeaponIDList { get; } = [];
}
