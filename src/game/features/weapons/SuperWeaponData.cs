namespace Holm.Game;

/// <summary>One super weapon: activated once and raised in stars, and in battle merged from the weapons of its recipe.</summary>
public sealed class SuperWeaponData(SuperWeaponBaseConfig config) : IComparable<SuperWeaponData>
{
    public SuperWeaponBaseConfig Config { get; } = config;

    /// <summary>Null until it is activated.</summary>
    public CSSuperWeaponEntry? Data { get; private set; }

    /// <summary>Whether its weapons were strong enough when the list was last sorted.</summary>
    public bool MeetActivePre { get; private set; }

    public uint WeaponId => Config.SuperWeaponID;
    public bool IsActive => Data != null;
    public int Star => Data?.Star ?? 0;

    /// <summary>It holds the cost of the next star.</summary>
    public SuperWeaponStarConfig? StarCfg => BagWeaponConfigMgr.Instance.GetSuperWeaponStarCfg(WeaponId, (uint)Star);
    public SuperWeaponStarConfig? NextStarCfg => BagWeaponConfigMgr.Instance.GetSuperWeaponStarCfg(WeaponId, (uint)Star + 1);

    /// <summary>The weapons that it is merged from.</summary>
    public List<SuperWeaponMergeItem> Recipe => RecipeOf(WeaponId);

    public bool IsCanUpStar =>
        IsActive
        && NextStarCfg != null
        && StarCfg is { } row
        && CanPay(row.CostItemID, row.CostItemCnt, row.CostCurrencyType, row.CostCurrencyCnt);

    /// <summary>The blueprints that activate it, or the money where it takes none.</summary>
    public BootyBaseShowData MainActivationCost =>
        Config.CostItemID != 0
            ? BootyHelper.GetBaseShowData((uint)Config.CostItemID, Config.CostItemCnt)
            : BootyHelper.GetCurrencyBaseShowData((CurrencyType)Config.CostCurrencyType, Config.CostCurrencyCnt);

    public bool CanPayActivation => CanPay(Config.CostItemID, Config.CostItemCnt, Config.CostCurrencyType, Config.CostCurrencyCnt);

    /// <summary>A secret one appears with the first of its blueprints.</summary>
    public bool NeedHide =>
        !IsActive
        && Config.IsDefaultHide != 0
        && (Config.CostItemID == 0 || ActorHelper.GetItemCountByItemId((uint)Config.CostItemID) == 0);

    private SuperWeaponMergeConfig? MergeCfg => BagWeaponConfigMgr.Instance.GetSuperWeaponMergeConfig(WeaponId);

    public static List<SuperWeaponMergeItem> RecipeOf(uint superWeaponId) =>
        [.. BagWeaponConfigMgr.Instance.GetSuperWeaponMergeConfig(superWeaponId)?.MergeItem.Where(static part => part.ID > 0) ?? []];

    public void UpdateData(CSSuperWeaponEntry? entry) => Data = entry;

    public bool CheckMeetActivePre() =>
        MergeCfg is { } merge
        && BagWeaponDataMgr.Current is { } weapons
        && (
            merge.IsNeedPre == 0
            || Recipe.TrueForAll(part =>
                weapons.GetBagWeaponData(part.ID) is { IsActive: true } own && own.WeaponLevel >= part.CultivateLevel
            )
        );

    public void OnUpdateShowList() => MeetActivePre = CheckMeetActivePre();

    /// <summary>Whether the open slots of the ordinary plan hold its whole recipe.</summary>
    public bool CanMerge(BagWeaponDataMgr? bagWeaponDataMgr = null) =>
        IsActive
        && (bagWeaponDataMgr ?? BagWeaponDataMgr.Current) is { } weapons
        && IsMergedFrom(weapons.GetCurFightPlanData.WeaponIDList.Take(weapons.UnlockSlotID));

    public bool IsMergedFrom(IEnumerable<int> weaponIds) => MergeCfg != null && Recipe.TrueForAll(part => weaponIds.Contains(part.ID));

    public bool CheckContainWeaponID(int bagWeaponID) => Recipe.Exists(part => part.ID == bagWeaponID);

    /// <summary>Active ones first, then those whose weapons are ready.</summary>
    public int CompareTo(SuperWeaponData? other) => other == null ? -1 : Rank().CompareTo(other.Rank());

    private static bool CanPay(int itemId, int itemCount, int currency, int amount) =>
        PlayerData.Current is { } player
        && (itemId == 0 || player.GetItemCountByItemId((uint)itemId) >= itemCount)
        && player.GetMoney((CurrencyType)currency) >= amount;

    private (bool, bool, uint) Rank() => (!IsActive, !IsActive && !MeetActivePre, WeaponId);
}
