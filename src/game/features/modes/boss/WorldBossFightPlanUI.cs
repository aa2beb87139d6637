namespace Holm.Game;

/// <summary>Chooses the few weapons that meet the world boss. Those that it fears come first.</summary>
[Template("WorldBossFightPlanUI")]
public sealed partial class WorldBossFightPlanUI : ModeDialog
{
    // Those whose recipes are unfolded.
    private readonly List<SuperWeaponData> m_superWeapons = [];
    private List<int> m_weaponIDList = [];
    private List<BagWeaponPageEquipItem>? m_equipItemList,
        m_superWeaponItemList;
    private List<BagWeaponPageBagItem>? m_upItemList,
        m_bagItemList;
    private List<SuperWeaponMergeFormulaItem>? m_superWeaponMergeFormulaItem;

    protected override void RegisterEvent() => AddUIEvent(IBagWeaponUI_Event.UpdateBagWeaponData, Load);

    protected override void OnCreate()
    {
        AdjustIconNum(ref m_equipItemList, WorldBossDataMgr.PlanSize, m_tfSlots);
        foreach (var slot in m_equipItemList)
        {
            slot.IsClickSound = false;
            slot.BindClickEvent(cell => Toggle(cell.WeaponID));
        }
        var superWeapons = SuperWeaponDataMgr.Instance.GetSuperWeaponData(true);
        m_goSuperWeapons.SetActive(superWeapons.Count > 0);
        this.Fill(ref m_superWeaponItemList, superWeapons, m_tfSuperWeapons, ShowSuperWeapon);
        Load();
    }

    private void Load()
    {
        m_weaponIDList = [.. WorldBossDataMgr.Plan];
        var weapons = (BagWeaponDataMgr.Current?.GetAcitveBagWeaponList() ?? [])
            .OrderByDescending(static weapon => (weapon.Quality, weapon.WeaponLevel, -weapon.WeaponID))
            .ToLookup(static weapon => WorldBossDataMgr.Instance.Feared.Exists(row => row.WeaponID == weapon.WeaponID));
        m_goFeared.SetActive(weapons[true].Any());
        this.Fill(ref m_upItemList, weapons[true].ToList(), m_tfFeared, ShowWeapon);
        this.Fill(ref m_bagItemList, weapons[false].ToList(), m_tfOthers, ShowWeapon);
        Refresh();
    }

    private void ShowWeapon(BagWeaponPageBagItem cell, BagWeaponData weapon)
    {
        cell.IsClickSound = false;
        cell.BindClickEvent(OnClickWeapon);
        cell.InitBagItem(weapon);
        cell.SetSliderGo(false);
    }

    private void ShowSuperWeapon(BagWeaponPageEquipItem cell, SuperWeaponData weapon)
    {
        cell.UpdateItem(weapon);
        cell.BindClickEvent(_ =>
        {
            if (!m_superWeapons.Remove(weapon))
                m_superWeapons.Add(weapon);
            Refresh();
        });
    }

    private void Refresh()
    {
        foreach (var (i, slot) in m_equipItemList!.Index())
            slot.UpdateItem(i < m_weaponIDList.Count ? BagWeaponDataMgr.Current?.GetBagWeaponData(m_weaponIDList[i]) : null, false);
        foreach (var cell in m_upItemList!.Concat(m_bagItemList!))
            cell.SetWearState(m_weaponIDList.Contains(cell.WeaponID));
        foreach (var cell in m_bagItemList!)
            cell.Show(!m_superWeapons.Exists(weapon => weapon.CheckContainWeaponID(cell.WeaponID)));
        foreach (var cell in m_superWeaponItemList!)
        {
            cell.SetMaskState(!CanMerge((uint)cell.WeaponID));
            cell.SetSelectState(m_superWeapons.Exists(weapon => weapon.WeaponId == cell.WeaponID));
        }
        this.Fill(
            ref m_superWeaponMergeFormulaItem,
            m_superWeapons,
            m_tfFormulas,
            (formula, weapon) => formula.UpdateItem(weapon.WeaponId, OnClickWeapon, m_weaponIDList.Contains, CanMerge)
        );
    }

    private bool CanMerge(uint superWeaponId) =>
        SuperWeaponDataMgr.Instance.GetSuperWeaponData(superWeaponId)?.IsMergedFrom(m_weaponIDList) == true;

    private void OnClickWeapon(BagWeaponPageBagItem cell)
    {
        if (!cell.IsActive())
            UIManager.ShowTipMsg(TextDefine.ID_LABEL_BAG_WEAPON_NOT_ACTIVE_TIP);
        else if (!m_weaponIDList.Contains(cell.WeaponID) && m_weaponIDList.Count >= WorldBossDataMgr.PlanSize)
            UIManager.ShowTipMsg(TextDefine.ID_LABEL_BAG_WEAPON_LINEUP_TIP);
        else
            Toggle(cell.WeaponID);
    }

    private void Toggle(int weaponId)
    {
        if (weaponId == 0)
            return;
        var wasIn = m_weaponIDList.Remove(weaponId);
        if (!wasIn)
            m_weaponIDList.Add(weaponId);
        Modes.Play(wasIn ? SysEffectSoundID.SysSoundXieXia : SysEffectSoundID.SysSoundChuanDai);
        Refresh();
    }

    private void OnClickConfirmBtn()
    {
        if (m_weaponIDList.Count < WorldBossDataMgr.PlanSize)
        {
            UIManager.ShowTipMsg(TextDefine.ID_LABEL_BAG_WEAPON_FIGHT_PLAN_HAS_NO_SLOT_TIP);
            return;
        }
        BagWeaponNetMgr.Instance.FightPlanEntryReq(FIGHT_PLAN_TYPE.FIGHT_PLAN_TYPE_WORLD_BOSS, m_weaponIDList);
        Close();
    }

    private void OnClickCloseBtn() => Close();
}
