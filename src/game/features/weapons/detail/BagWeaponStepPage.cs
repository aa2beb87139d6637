/*
 * Draws the parts that the level and star pages have in common. A page calls SetUp once from its
 * BindMemberProperty, then ShowSteps and, if there is a next step, ShowCosts from its RefreshUI.
 * The lists of cells are kept here between redraws.
 */
namespace Holm.Game;

/// <summary>What the pages of levels and of stars share: the weapon, its skills, the list of steps and the price of the next.</summary>
public abstract class BagWeaponStepPage : BagWeaponDetailChildPageBase
{
    private Nodes m_nodes = null!;
    private BagWeaponHeader m_header = null!;
    private BagWeaponUnlockTip m_unlockTip = null!;
    private List<BagWeaponDetailSkillItem>? m_skillList;
    private List<BagWeaponDetailUpgradeAttrItem>? m_itemList;
    private List<BagWeaponDetailUpgradeCostItem>? m_costItemList;

    /// <summary>
    /// The nodes are members of the derived pages, out of reach from here, so they are handed over
    /// in this record.
    /// </summary>
    protected sealed record Nodes(
        SceneObject Header,
        SceneObject UnlockTip,
        RectTransform Skills,
        RectTransform Steps,
        RectTransform Costs
    );

    /// <summary>
    /// Must run before the first weapon is chosen, because OnWeaponChosen and ShowSteps use the
    /// widgets made here.
    /// </summary>
    protected void SetUp(Nodes nodes)
    {
        m_nodes = nodes;
        m_header = CreateWidget<BagWeaponHeader>(nodes.Header)!;
        m_unlockTip = CreateWidget<BagWeaponUnlockTip>(nodes.UnlockTip)!;
    }

    protected override void OnWeaponChosen(BagWeaponData weapon) => m_header.Forget();

    protected void ShowSteps<TRow>(BagWeaponData weapon, IReadOnlyList<TRow>? steps, Action<BagWeaponDetailUpgradeAttrItem, TRow> fill)
    {
        m_header.Refresh(weapon);
        m_unlockTip.Refresh(weapon);
        BagWeaponDetailSkillItem.ShowAll(this, ref m_skillList, weapon, m_nodes.Skills);
        // A weapon without rows gives null, which is drawn as an empty list.
        this.Fill(ref m_itemList, steps ?? [], m_nodes.Steps, fill);
    }

    protected void ShowCosts(BagWeaponData weapon, int chips, BagWeaponCostGoods[] items) =>
        BagWeaponDetailUpgradeCostItem.ShowAll(this, ref m_costItemList, weapon, chips, items, m_nodes.Costs);
}
