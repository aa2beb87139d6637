/*
 * Hosts the four tabs of one weapon and turns from weapon to weapon. OnCreate binds the pages and
 * hooks RefreshPage to every tab switch; Init must come after it, as it stores the weapon and
 * opens the first tab through the same switch. RefreshPage hands m_bagWeaponId to the current page
 * and then updates title, tabs and red dots. Turning to a neighbour doesn't switch tabs, so TurnTo
 * calls RefreshPage itself.
 */
namespace Holm.Game;

/// <summary>
/// The values, cast to int, are the keys under which pages and tabs are registered.
/// </summary>
public enum BWDetailTabType
{
    UPGRADE,
    UP_STAR,
    ELEMENT,
    FASHION,
}

/// <summary>The window of one weapon. It turns through all of them in the order of the main screen's page.</summary>
[Template("BagWeaponDetailMainUI")]
public sealed partial class BagWeaponDetailMainUI : UIWindow
{
    private SwitchPageMgr m_switchPageMgr = null!;
    private List<int> m_bagWeaponIds = [];
    private int m_bagWeaponId;

    /// <summary>
    /// Looked up at each use, so the red dot callbacks follow m_bagWeaponId. Null when there is no
    /// data manager or it has no such weapon.
    /// </summary>
    private BagWeaponData? Weapon => BagWeaponDataMgr.Current?.GetBagWeaponData(m_bagWeaponId);

    public void Init(BWDetailTabType type, int bagWeaponId)
    {
        if (BagWeaponDataMgr.Current is not { } weapons)
        {
            Close();
            return;
        }
        // Taken once, so the order for turning stays the same while the window is open.
        m_bagWeaponIds = weapons.GetShowBagWeaponIds();
        // Must be set before the switch below, which leads to RefreshPage and reads it.
        m_bagWeaponId = bagWeaponId;
        m_switchPageMgr.SwichPage((int)type);
    }

    public bool CheckHaveWeaponFashion() =>
        FuncOpenMgr.Instance.CheckFuncOpen(FuncType.FUNC_TYPE_WEAPON_FASHION)
        && FashionConfigMgr.Instance.GetFashionConfigListByWeaponId((uint)m_bagWeaponId) is { Count: > 0 };

    protected override void OnCreate()
    {
        m_switchPageMgr = new SwitchPageMgr(m_tfTabNode, m_tfPageNode, this);
        m_switchPageMgr.AddSwitchAction((_, _) => RefreshPage());
        AddTab<BagWeaponDetailUpgradePage>(BWDetailTabType.UPGRADE, G.R(Texts.Weapons.TabLevel));
        AddTab<BagWeaponDetailUpStarPage>(BWDetailTabType.UP_STAR, G.R(Texts.Weapons.TabStar));
        AddTab<BagWeaponDetailElementPage>(BWDetailTabType.ELEMENT, G.R(Texts.Weapons.TabElements));
        AddTab<BagWeaponDetailFashinPage>(BWDetailTabType.FASHION, G.R(Texts.Weapons.TabCostumes));
    }

    protected override void RegisterEvent() => AddUIEvent<ShopSubPageType, int>(IShopLogicEvent_Event.JumpMainShop, (_, _) => Close());

    private void AddTab<T>(BWDetailTabType tab, string title)
        where T : BagWeaponDetailChildPageBase, new()
    {
        m_switchPageMgr.BindChildPage<T>((int)tab, title);
        // Creating a tab doesn't open it, since Init decides which one comes first.
        m_switchPageMgr.CreateSingleTab<SwitchTabItem>((int)tab, m_itemTab, switchTo: false);
    }

    private void RefreshPage()
    {
        var tab = m_switchPageMgr.GetCurShowType();
        m_switchPageMgr.GetChildPageById<BagWeaponDetailChildPageBase>(tab)?.InitPage(m_bagWeaponId);
        m_textTitle.text = Weapon?.WeaponCfg.Name ?? "";
        // The quality must lie above COLOR_ZI, not equal it. A missing weapon compares as false
        // and hides the tab.
        m_switchPageMgr.GetTabById((int)BWDetailTabType.ELEMENT)!.Show(Weapon?.Quality > (int)ColorQuality.COLOR_ZI);
        m_switchPageMgr.GetTabById((int)BWDetailTabType.FASHION)!.Show(CheckHaveWeaponFashion());

        // Not every weapon has the other two pages.
        m_goPaging.SetActive((BWDetailTabType)tab is BWDetailTabType.UPGRADE or BWDetailTabType.UP_STAR);
        RefreshRed();
    }

    private void RefreshRed()
    {
        m_switchPageMgr.SetTabRedNode((int)BWDetailTabType.UPGRADE, () => Weapon?.IsCanUpLv == true);
        m_switchPageMgr.SetTabRedNode((int)BWDetailTabType.UP_STAR, () => Weapon?.IsCanUpStar == true);
        m_switchPageMgr.SetTabRedNode(
            (int)BWDetailTabType.ELEMENT,
            () => Weapon is { HaveNullInlayElement: true } or { HaveUpQualityElement: true }
        );
        m_switchPageMgr.SetTabRedNode((int)BWDetailTabType.FASHION, () => Weapon?.IsHaveWeaponFashionRed == true);
    }

    private void TurnTo(int index)
    {
        // Wraps at both ends. With 5 weapons, right from index 4 gives 5 % 5 = 0, and left from
        // index 0 gives -1, which picks the last. An id that isn't in the list has index -1, so
        // right leads to the first and left to the last.
        m_bagWeaponId = m_bagWeaponIds[index < 0 ? ^1 : index % m_bagWeaponIds.Count];
        RefreshPage();
    }

    private void OnClickLeftBtn() => TurnTo(m_bagWeaponIds.IndexOf(m_bagWeaponId) - 1);

    private void OnClickRightBtn() => TurnTo(m_bagWeaponIds.IndexOf(m_bagWeaponId) + 1);

    private void OnClickCloseBtn() => Close();
}
