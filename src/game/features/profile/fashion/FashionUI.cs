/*
 * The fashion window, with one FashionPage for each kind whose function is open to the player.
 * OnCreate filters the table of tabs, binds a page to each, creates the tabs and then opens the
 * first. Later switches go through SwitchPage, which the opener may also call to ask for a certain
 * tab. The page number links everything: it is the tab's id, the kind that the page lists and,
 * less one, the row in s_tabs.
 */
namespace Holm.Game;

/// <summary>The tabs of the fashion window; each is also the kind that it lists.</summary>
public enum FashionPageType
{
    /// <summary>
    /// Must match the values of FashionType, as FashionPage casts one to the other, and run without
    /// gaps, with Max last as the upper bound.
    /// </summary>
    ClothFashion = 1,
    GunFashion,
    BagFashion,
    Max,
}

/// <summary>Costumes, gun skins and bag skins, as far as their functions are open.</summary>
[Template("FashionUI")]
public sealed partial class FashionUI : UIWindow
{
    /// <summary>
    /// Rows must stand in the order of FashionPageType, because the backdrop is looked up by page -
    /// 1.
    /// </summary>
    private static readonly (FashionPageType Page, FuncType Function, string Icon, string Room)[] s_tabs =
    [
        (FashionPageType.ClothFashion, FuncType.FUNC_TYPE_FASHION, "features/outfits", "wardrobe"),
        (FashionPageType.GunFashion, FuncType.FUNC_TYPE_GUN, "features/gun", "gun-workshop"),
        (FashionPageType.BagFashion, FuncType.FUNC_TYPE_BAGWEAPON, "bag-leather", "luggage-hall"),
    ];

    private SwitchPageMgr m_switchPageMgr = null!;

    public override bool IsFullScreen => true;

    private static PlayerFashionData? Own => ActorHelper.GetPlayerFashionData();

    /// <summary>A tab that isn't there leaves the open one.</summary>
    public void SwitchPage(int pageType)
    {
        if (m_switchPageMgr.GetTabById(pageType) != null)
            m_switchPageMgr.SwichPage(pageType);
    }

    protected override void RegisterEvent() => AddUIEvent<ShopSubPageType, int>(IShopLogicEvent_Event.JumpMainShop, (_, _) => Close());

    protected override void OnCreate()
    {
        m_switchPageMgr = new SwitchPageMgr(m_tfTabs, m_tfPages, this);
        // Added before the first switch so that the first page gets its backdrop too. It reads the
        // full table, so a closed tab doesn't shift the rows: page 2 is always row 1.
        m_switchPageMgr.AddSwitchAction((_, page) => UICommonCfg.SetSprite(m_imgBackdrop, s_tabs[page - 1].Room));
        var open = s_tabs.Where(static tab => FuncOpenMgr.Instance.CheckFuncOpen(tab.Function, false)).ToList();
        foreach (var tab in open)
        {
            // The bag's function is named after its weapons.
            var name =
                tab.Page == FashionPageType.BagFashion
                    ? G.R(Texts.Fashion.Bags)
                    : FuncOpenCfgMgr.Instance.GetFuncOpenCfg((uint)tab.Function)?.FuncNameID;
            m_switchPageMgr.BindChildPage<FashionPage>((int)tab.Page, name ?? "");
        }
        // Leaves the first switch to the SwitchPage call below, once the icons are set.
        m_switchPageMgr.CreatTab<BarTab>(0, needSwitch: false);
        foreach (var tab in open)
            m_switchPageMgr.SetTabIcon((int)tab.Page, tab.Icon);
        // If no function is open, the default row has page 0, which has no tab, and SwitchPage
        // does nothing.
        SwitchPage((int)open.FirstOrDefault().Page);
        m_switchPageMgr.SetTabRedNode((int)FashionPageType.ClothFashion, static () => Own?.CheckClothFashionRedPoint() == true);
        m_switchPageMgr.SetTabRedNode((int)FashionPageType.GunFashion, static () => Own?.CheckGunFashionRedPoint() == true);
        m_switchPageMgr.SetTabRedNode((int)FashionPageType.BagFashion, static () => Own?.CheckBagFashionRedPoint() == true);
        CreateWidgetByType<CurrencyDisplayBlock>(m_tfCurrency);
    }

    private void OnClickCloseBtn() => Close();
}
