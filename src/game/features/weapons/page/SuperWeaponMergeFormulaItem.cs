/*
 * Shows a super weapon beside the weapons it is merged from. UpdateItem fills the super weapon's
 * cell and then one WeaponPartItem for each part, handing down the caller's click action and its
 * test for worn weapons. The plan itself stays with the caller, so a click on a part runs the
 * caller's action, and the caller must call UpdateItem again to show the change.
 */
namespace Holm.Game;

/// <summary>A super weapon and the weapons of its recipe, which can be put into a plan from here.</summary>
[Template("SuperWeaponMergeFormulaItem")]
public sealed partial class SuperWeaponMergeFormulaItem : UIWindowWidget
{
    private BagWeaponSuperPageItem m_superItem = null!;
    private List<WeaponPartItem>? m_weaponPartItems;

    public void UpdateItem(
        uint superWeaponID,
        Action<BagWeaponPageBagItem>? clickAction,
        Func<int, bool>? isWear,
        Func<uint, bool>? canMerge
    )
    {
        // An unknown ID leaves the former content in place.
        if (SuperWeaponDataMgr.Instance.GetSuperWeaponData(superWeaponID) is not { } weapon)
            return;
        m_superItem.InitBagItem(weapon, isInbag: false);
        // Replaces the cell's own click, which would open a window; here the tips are enough.
        m_superItem.BindClickEvent(_ => SuperWeaponMergeTargetItem.ShowTips(weapon.Config));
        m_superItem.SetNameActive(true);
        // Veiled only when the test answers false; without a test no veil appears.
        m_superItem.SetMergeState(canMerge?.Invoke(superWeaponID) == false);

        var recipe = weapon.Recipe;
        // Each part but the last shows the plus sign: of three different parts, the first two. The
        // last part is looked up only while a cell is filled, so an empty recipe causes no index
        // error.
        this.Fill(
            ref m_weaponPartItems,
            recipe,
            m_tfWeaponPartNode,
            (cell, part) => cell.UpdateItem(part, part != recipe[^1], clickAction, isWear),
            m_itemWeaponPart
        );
    }

    protected override void BindMemberProperty() => m_superItem = CreateWidget<BagWeaponSuperPageItem>(m_itemWeaponSuper)!;

    /// <summary>
    /// Takes the method of the existing cell, so BindMemberProperty must have run before. The event
    /// refreshes only the super weapon; the parts wait for UpdateItem.
    /// </summary>
    protected override void RegisterEvent() => AddUIEvent(IBagWeaponUI_Event.UpdateSuperWeaponData, m_superItem.UpdateItem);
}

[Template("SuperWeaponMergeFormulaItem/m_itemWeaponPart")]
public sealed partial class WeaponPartItem : UIWindowWidget
{
    private BagWeaponPageBagItem m_cell = null!;

    public void UpdateItem(SuperWeaponMergeItem part, bool isShowAdd, Action<BagWeaponPageBagItem>? clickAction, Func<int, bool>? isWear)
    {
        m_goAdd.SetActive(isShowAdd);
        // Without data for the weapon, only the plus sign has been updated by now.
        if (BagWeaponDataMgr.Current?.GetBagWeaponData(part.ID) is not { } weapon)
            return;
        m_cell.IsClickSound = false;
        m_cell.BindClickEvent(clickAction);
        // InitBagItem sets the slider by the weapon's state, so hiding it must come afterwards.
        m_cell.InitBagItem(weapon);
        m_cell.SetWearState(isWear?.Invoke(part.ID) == true);
        m_cell.SetMergeLv(true, part.Level);
        m_cell.SetSliderGo(false);
    }

    protected override void BindMemberProperty() => m_cell = CreateWidget<BagWeaponPageBagItem>(m_itemBag)!;
}
