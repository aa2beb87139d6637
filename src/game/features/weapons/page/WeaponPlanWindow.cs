/*
 * Holds the picking that plan windows share: the list of chosen IDs, the unfolded recipes and the
 * clicks that change them. A subclass fills m_weaponIDList, creates its slots and lists with the
 * helpers here, and gives Room and Refresh. Clicks on list cells, recipe parts and filled slots
 * end in Toggle, which changes the plan and calls Refresh; the subclass then redraws and calls
 * RefreshSuperWeapons.
 */
namespace Holm.Game;

/// <summary>A window in which weapons are picked for a plan: from a list, or from the unfolded recipe of a super weapon.</summary>
public abstract class WeaponPlanWindow : UIWindow
{
    /// <summary>
    /// The order counts: the weapon at index 0 stands in the first slot.
    /// </summary>
    protected readonly List<int> m_weaponIDList = [];

    /// <summary>The super weapons whose recipes are unfolded.</summary>
    private readonly List<SuperWeaponData> m_superWeapons = [];
    private List<BagWeaponPageEquipItem>? m_superWeaponItemList;
    private List<SuperWeaponMergeFormulaItem>? m_superWeaponMergeFormulaItem;

    /// <summary>How many weapons the plan takes.</summary>
    protected abstract long Room { get; }

    public bool IsWear(int weaponID) => m_weaponIDList.Contains(weaponID);

    /// <summary>
    /// False also for an ID that has no super weapon data.
    /// </summary>
    public bool CheckCanMerge(uint superWeaponId) =>
        SuperWeaponDataMgr.Instance.GetSuperWeaponData(superWeaponId)?.IsMergedFrom(m_weaponIDList) == true;

    /// <summary>Whether an unfolded recipe shows the weapon, so that the list need not.</summary>
    public bool IsContain(int weaponID) => m_superWeapons.Exists(weapon => weapon.CheckContainWeaponID(weaponID));

    /// <summary>
    /// Runs after each change of the plan or of the unfolded recipes, and must redraw whatever
    /// depends on them.
    /// </summary>
    protected abstract void Refresh();

    protected List<BagWeaponPageEquipItem> CreateSlots(int count, Transform parent)
    {
        List<BagWeaponPageEquipItem>? slots = null;
        AdjustIconNum(ref slots, count, parent);
        foreach (var slot in slots)
        {
            // Toggle plays its own sound for putting on and taking off, so the slots' click sound
            // is turned off.
            slot.IsClickSound = false;
            slot.BindClickEvent(OnClickEquipItem);
        }
        return slots;
    }

    /// <param name="section">Hidden while the player has none.</param>
    protected void CreateSuperWeapons(SceneObject section, Transform parent)
    {
        var superWeapons = SuperWeaponDataMgr.Instance.GetSuperWeaponData(true);
        section.SetActive(superWeapons.Count > 0);
        this.Fill(ref m_superWeaponItemList, superWeapons, parent, ShowSuperWeapon);
    }

    protected void ShowWeapon(BagWeaponPageBagItem cell, BagWeaponData weapon)
    {
        cell.IsClickSound = false;
        cell.BindClickEvent(OnClickBagItem);
        cell.InitBagItem(weapon);
        // After InitBagItem, which would show the slider of an active weapon again.
        cell.SetSliderGo(false);
    }

    protected void RefreshSuperWeapons(Transform recipes)
    {
        // CreateSuperWeapons must have run before, as it makes this list.
        foreach (var cell in m_superWeaponItemList!)
        {
            // Masked while the plan lacks part of the recipe, and marked as selected while the
            // recipe is unfolded.
            cell.SetMaskState(!CheckCanMerge((uint)cell.WeaponID));
            cell.SetSelectState(m_superWeapons.Exists(weapon => weapon.WeaponId == cell.WeaponID));
        }
        this.Fill(
            ref m_superWeaponMergeFormulaItem,
            m_superWeapons,
            recipes,
            (formula, weapon) => formula.UpdateItem(weapon.WeaponId, OnClickBagItem, IsWear, CheckCanMerge)
        );
    }

    private void ShowSuperWeapon(BagWeaponPageEquipItem cell, SuperWeaponData weapon)
    {
        cell.UpdateItem(weapon);
        cell.BindClickEvent(_ => OnClickSuperWeaponItem(weapon));
    }

    private void OnClickBagItem(BagWeaponPageBagItem cell)
    {
        if (!cell.IsActive())
            UIManager.ShowTipMsg(TextDefine.ID_LABEL_BAG_WEAPON_NOT_ACTIVE_TIP);
        else if (!IsWear(cell.WeaponID) && m_weaponIDList.Count >= Room)
            UIManager.ShowTipMsg(TextDefine.ID_LABEL_BAG_WEAPON_LINEUP_TIP);
        else
            Toggle(cell.WeaponID);
    }

    private void OnClickEquipItem(BagWeaponPageEquipItem slot)
    {
        // The weapon is tested before the lock, so a planned weapon can be taken out even from a
        // locked slot.
        if (slot.WeaponID != 0)
            Toggle(slot.WeaponID);
        else if (slot.IsLock)
            slot.TellWhatOpens();
        else
            UIManager.ShowTipMsg(Texts.Weapons.LineUpHint);
    }

    private void OnClickSuperWeaponItem(SuperWeaponData weapon)
    {
        // Remove answers false if the recipe wasn't unfolded, and then it is added; so one click
        // unfolds and the next folds.
        if (!m_superWeapons.Remove(weapon))
            m_superWeapons.Add(weapon);
        Refresh();
    }

    private void Toggle(int weaponId)
    {
        // Removing closes the gap and adding goes to the end: from 11, 12, 13, a click on 12
        // leaves 11, 13, and a second click gives 11, 13, 12. Later weapons thus move up a slot.
        var wasIn = m_weaponIDList.Remove(weaponId);
        if (!wasIn)
            m_weaponIDList.Add(weaponId);
        AudioSys.GameMgr.PlayUISoundEffect(wasIn ? SysEffectSoundID.SysSoundXieXia : SysEffectSoundID.SysSoundChuanDai);
        Refresh();
    }
}
