namespace Holm.Game;

/// <summary>The player's weapons, one record for each that exists, and his plans. Battles get theirs from the server instead.</summary>
public sealed class BagWeaponDataMgr
{
    /// <summary>The most weapons of a plan.</summary>
    public const int SlotCount = 8;

    private readonly Dictionary<int, BagWeaponData> m_dicBagWeaponData;
    private readonly Dictionary<int, BagWeaponFightPlanData> m_dicPlanData = [];
    private readonly Dictionary<int, ActorAttrImpactMgr> m_dictAttrMgr = [];
    private bool m_needRefreshAttr;

    public BagWeaponDataMgr()
    {
        BagWeaponDataList = BagWeaponConfigMgr.Instance.GetAllWeaponCfgList().ConvertAll(static row => new BagWeaponData(row));
        m_dicBagWeaponData = BagWeaponDataList.ToDictionary(static weapon => weapon.WeaponID);
    }

    /// <summary>That of the player who is logged in.</summary>
    public static BagWeaponDataMgr? Current => PlayerData.Current?.BagWeaponDataMgr;

    public List<BagWeaponData> BagWeaponDataList { get; }
    public int FightVal { get; private set; }

    /// <summary>How many slots of a plan are open.</summary>
    public int UnlockSlotID { get; private set; }

    /// <summary>How many weapons he can take along: an open slot without a weapon for it doesn't count.</summary>
    public int MostPlanned => Math.Min(UnlockSlotID, GetAcitveBagWeaponList().Count);

    /// <summary>The plan for ordinary chapters.</summary>
    public BagWeaponFightPlanData GetCurFightPlanData => GetCurFightPlanDataByType(FIGHT_PLAN_TYPE.FIGHT_PLAN_TYPE_DEFAULT) ?? new();

    /// <summary>What levels and stars of all owned weapons add to each group of weapons.</summary>
    public Dictionary<int, ActorAttrImpactMgr> DictAttrMgr
    {
        get
        {
            if (m_needRefreshAttr)
                UpdateBagWeaponAttr();
            return m_dictAttrMgr;
        }
    }

    public BagWeaponData? GetBagWeaponData(int weaponID) => m_dicBagWeaponData.GetValueOrDefault(weaponID);

    public List<BagWeaponData> GetAcitveBagWeaponList() => BagWeaponDataList.FindAll(static weapon => weapon.IsActive);

    public List<BagWeaponData> GetBagWeaponListByGridCnt(byte gridType) =>
        BagWeaponDataList.FindAll(weapon => weapon.IsActive && weapon.GridCnt == gridType);

    public BagWeaponFightPlanData? GetCurFightPlanDataByType(FIGHT_PLAN_TYPE fightType) => m_dicPlanData.GetValueOrDefault((int)fightType);

    /// <summary>The plan first, then the other owned weapons, then those still to be found.</summary>
    public List<int> GetShowBagWeaponIds()
    {
        var (owned, locked) = GetWeaponsOutsidePlan();
        var planned = GetCurFightPlanData.WeaponIDList.Where(m_dicBagWeaponData.ContainsKey);
        return [.. planned, .. owned.Concat(locked).Select(static weapon => weapon.WeaponID)];
    }

    /// <summary>The best first. Leaves <see cref="BagWeaponDataList"/> in that order.</summary>
    public (List<BagWeaponData> Owned, List<BagWeaponData> Locked) GetWeaponsOutsidePlan()
    {
        BagWeaponDataList.Sort(static (a, b) => Rank(a).CompareTo(Rank(b)));
        var plan = GetCurFightPlanData.WeaponIDList;
        var others = BagWeaponDataList.FindAll(weapon => !plan.Contains(weapon.WeaponID));
        return (others.FindAll(static weapon => weapon.IsActive), others.FindAll(static weapon => !weapon.IsActive && !weapon.IsHide));

        static (int, int, int) Rank(BagWeaponData weapon) => (-weapon.Quality, -weapon.WeaponLevel, weapon.WeaponCfg.SortingID);
    }

    /// <summary>Weapons that the message doesn't name stay as they are.</summary>
    public void UpdateBagData(CSNotifyWeaponBagData data)
    {
        LostRewards.ShowChips(
            BagWeaponDataList,
            () =>
            {
                foreach (var entry in data.BagWeaponList.Take((int)data.BagWeaponCnt))
                    GetBagWeaponData(entry.BagWeaponID)?.UpdateData(ProtoUtil.Clone(entry));
            }
        );
        UpdateFightVal();
        m_needRefreshAttr = true;
    }

    /// <summary>Plans that the message doesn't name are gone.</summary>
    public void UpdatePlanData(CSNotifyFightPlanData data)
    {
        UnlockSlotID = data.UnlockSlotID;
        m_dicPlanData.Clear();
        foreach (var entry in data.FightPlanList.Take((int)data.FightPlanNum))
            m_dicPlanData[entry.Plan] = new BagWeaponFightPlanData(entry);
        UpdateFightVal();
    }

    public void UpdateFightVal() =>
        FightVal = GetCurFightPlanDataByType(FIGHT_PLAN_TYPE.FIGHT_PLAN_TYPE_DEFAULT) is { WeaponIDList: var plan }
            ? BagWeaponDataList.Sum(weapon => (plan.Contains(weapon.WeaponID) ? weapon.FightVal : 0) + (int)weapon.RoleFightAttrVal)
            : 0;

    public bool CheckHasSlotNoWeapon() => GetCurFightPlanData.WeaponIDList.Count < MostPlanned;

    public bool CheckBagWeaponRedPoint() =>
        BagWeaponDataList.Exists(static weapon =>
            weapon.IsActive && (weapon.IsCanUpLv || weapon.HaveNullInlayElement || weapon.HaveUpQualityElement)
        );

    private void UpdateBagWeaponAttr()
    {
        m_needRefreshAttr = false;
        foreach (var group in m_dictAttrMgr.Values)
            group.ClearImpact();

        var tables = BagWeaponConfigMgr.Instance;
        foreach (var weapon in GetAcitveBagWeaponList())
        {
            foreach (var row in tables.GetBagWeaponLvAttrCfgList(weapon.WeaponID) ?? [])
                if (row.Level <= weapon.WeaponLevel)
                    MergeAttr(row.GroupID, row.ImpactData);
            foreach (var row in tables.GetBagWeaponStarCfgList(weapon.WeaponID) ?? [])
                if (row.Star <= weapon.StarLv)
                    MergeAttr(row.GroupID, row.ImpactData);
        }
    }

    private void MergeAttr(int groupID, ResAttrImpactData[] impacts)
    {
        if (groupID == 0)
            return;
        if (!m_dictAttrMgr.TryGetValue(groupID, out var group))
            m_dictAttrMgr[groupID] = group = new ActorAttrImpactMgr();
        foreach (var impact in impacts)
            group.AddAttrImpact(impact);
    }
}
