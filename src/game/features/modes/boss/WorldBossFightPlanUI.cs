/*
 * Lets the player pick weapons for the world boss plan and sends the plan when it is full.
 * OnCreate makes the slots before Load, since Load ends in Refresh, which needs them. Load copies
 * the saved plan into m_weaponIDList, and Refresh draws slots and cells from that list.
 */
namespace Holm.Game;

/// <summary>Chooses the few weapons that meet the world boss. Those that it fears come first.</summary>
[Template("WorldBossFightPlanUI")]
public sealed partial class WorldBossFightPlanUI : WeaponPlanWindow
{
    private List<BagWeaponPageEquipItem>? m_equipItemList;
    private List<BagWeaponPageBagItem>? m_upItemList,
        m_bagItemList;

    protected override long Room => WorldBossDataMgr.PlanSize;

    public override ModalType GetModalType() => ModalType.NormalHaveClose;

    protected override void RegisterEvent() => AddUIEvent(IBagWeaponUI_Event.UpdateBagWeaponData, Load);

    protected override void OnCreate()
    {
        m_equipItemList = CreateSlots(WorldBossDataMgr.PlanSize, m_tfSlots);
        CreateSuperWeapons(m_goSuperWeapons, m_tfSuperWeapons);
        Load();
    }

    /// <summary>
    /// Starts over from the saved plan. Any bag update while the window is open therefore drops
    /// picks that were not confirmed.
    /// </summary>
    private void Load()
    {
        m_weaponIDList.Clear();
        m_weaponIDList.AddRange(WorldBossDataMgr.Plan);
        // Higher quality comes first, then higher level. The id is negated, so of two equal
        // weapons 3 and 8, weapon 3 stands first. The lookup keeps this order in both groups and
        // gives an empty group where none fits.
        var weapons = (BagWeaponDataMgr.Current?.GetAcitveBagWeaponList() ?? [])
            .OrderByDescending(static weapon => (weapon.Quality, weapon.WeaponLevel, -weapon.WeaponID))
            .ToLookup(static weapon => WorldBossDataMgr.Instance.Feared.Exists(row => row.WeaponID == weapon.WeaponID));
        m_goFeared.SetActive(weapons[true].Any());
        this.Fill(ref m_upItemList, weapons[true].ToList(), m_tfFeared, ShowWeapon);
        this.Fill(ref m_bagItemList, weapons[false].ToList(), m_tfOthers, ShowWeapon);
        Refresh();
    }

    protected override void Refresh()
    {
        foreach (var (i, slot) in m_equipItemList!.Index())
            slot.UpdateItem(i < m_weaponIDList.Count ? BagWeaponDataMgr.Current?.GetBagWeaponData(m_weaponIDList[i]) : null, false);
        foreach (var cell in m_upItemList!.Concat(m_bagItemList!))
            cell.SetWearState(IsWear(cell.WeaponID));
        // Picked weapons vanish from the ordinary list, while feared ones stay in view and just
        // show their wear state.
        foreach (var cell in m_bagItemList!)
            cell.Show(!IsContain(cell.WeaponID));
        RefreshSuperWeapons(m_tfFormulas);
    }

    private void OnClickConfirmBtn()
    {
        // A plan with gaps is not sent: with room for 4, three picks bring the tip and leave the
        // window open.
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
