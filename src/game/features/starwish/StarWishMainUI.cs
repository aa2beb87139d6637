/*
 * Builds the full-screen window of the wishing star with its two tabbed pages. OnCreate binds the
 * pages, creates the tabs with their icons and red dots, and opens the level page; Init can then
 * switch to another page. The enum's values serve as the page keys throughout.
 */
namespace Holm.Game;

public enum WishStarTabType
{
    None,
    UpLevel,
    Upgrade,
}

/// <summary>No event opens a window here: the wishing star is reached by its jump.</summary>
public sealed class JingJieUIController : IUiController
{
    public void RegUIMessage() { }
}

/// <summary>The night sky: the wishing star on one page, its three wishes on the other.</summary>
[Template("StarWishMainUI")]
public sealed partial class StarWishMainUI : UIWindow
{
    private SwitchPageMgr m_switchPageMgr = null!;

    public override bool IsFullScreen => true;

    public void Init(WishStarTabType type)
    {
        // None and undefined values have no page bound, so the current page stays.
        if (type is WishStarTabType.UpLevel or WishStarTabType.Upgrade)
            m_switchPageMgr.SwichPage((int)type);
    }

    /// <summary>
    /// A jump to the main shop closes this window, whichever shop page it is for.
    /// </summary>
    protected override void RegisterEvent() => AddUIEvent<ShopSubPageType, int>(IShopLogicEvent_Event.JumpMainShop, (_, _) => Close());

    protected override void OnCreate()
    {
        CreateWidgetByType<CurrencyDisplayBlock>(m_tfCurrency);
        m_switchPageMgr = new SwitchPageMgr(m_tfTabs, m_tfPages, this);
        m_switchPageMgr.BindChildPage<StarWishUpLevelPage>((int)WishStarTabType.UpLevel, Texts.Items.LevelUp);
        m_switchPageMgr.BindChildPage<StarWishUpGradePage>((int)WishStarTabType.Upgrade, Texts.StarWish.Title);
        // Creates the tabs without choosing one; the Init call below makes the first choice, once
        // both pages are bound.
        m_switchPageMgr.CreatTab<BarTab>((int)WishStarTabType.UpLevel, needSwitch: false);
        m_switchPageMgr.SetTabIcon((int)WishStarTabType.UpLevel, "items/stardust");
        m_switchPageMgr.SetTabIcon((int)WishStarTabType.Upgrade, "items/lantern");
        Init(WishStarTabType.UpLevel);

        // The checks are passed as methods, not as results, so they can be run again when the data
        // changes.
        m_switchPageMgr.SetTabRedNode((int)WishStarTabType.UpLevel, StarWishDataMgr.Instance.CheckUpLevelRed);
        m_switchPageMgr.SetTabRedNode((int)WishStarTabType.Upgrade, StarWishDataMgr.Instance.CheckUpGradeRed);
    }

    private void OnClickCloseBtn() => Close();
}
