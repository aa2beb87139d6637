/*
 * Hosts the two pages of the city wall and binds the shared fashion windows to wall skins.
 * OnCreate builds the tabs, and Init then picks the page and, on the skin tab, the skin. The
 * classes below the window inherit their behaviour from the fashion classes and replace the kind
 * shown or the picture.
 */
namespace Holm.Game;

/// <summary>The city wall: its level and its skins.</summary>
[Template("CityWallMainUI")]
public sealed partial class CityWallMainUI : UIWindow
{
    private SwitchPageMgr m_switchPageMgr = null!;

    public override bool IsFullScreen => true;

    /// <summary>A tab that isn't there leaves the open one, at first that of the level.</summary>
    public void Init(CityWallTabType type, uint fashionId)
    {
        if (CheckIsOpen(type))
            m_switchPageMgr.SwichPage((int)type);
        else if (!CheckIsOpen((CityWallTabType)m_switchPageMgr.GetCurShowType()))
            m_switchPageMgr.SwichPage((int)CityWallTabType.Upgrade);
        // The skin is selected after the switch to its page, whose OnPageShowed sets the kind to
        // wall skins.
        if (type == CityWallTabType.Skin)
            m_switchPageMgr.GetChildPage<CityWallFashionPage>()!.SetSelectFashion(fashionId);
    }

    /// <summary>
    /// These are the tabs that OnCreate binds to pages. A new tab has to be added in both places,
    /// or Init will refuse it.
    /// </summary>
    public bool CheckIsOpen(CityWallTabType type) => type is CityWallTabType.Upgrade or CityWallTabType.Skin;

    protected override void RegisterEvent() => AddUIEvent<ShopSubPageType, int>(IShopLogicEvent_Event.JumpMainShop, (_, _) => Close());

    protected override void OnCreate()
    {
        m_switchPageMgr = new SwitchPageMgr(m_tfTabs, m_tfPages, this);
        // Pages, icons and red marks are keyed by the number of the enum value, 1 for Upgrade and
        // 2 for Skin, so the same cast has to be used throughout.
        m_switchPageMgr.BindChildPage<CityWallUpgradePage>((int)CityWallTabType.Upgrade, Texts.Items.LevelUp);
        m_switchPageMgr.BindChildPage<CityWallFashionPage>((int)CityWallTabType.Skin, Texts.Wall.Looks);
        m_switchPageMgr.CreatTab<BarTab>((int)CityWallTabType.Upgrade, needSwitch: false);
        m_switchPageMgr.SetTabIcon((int)CityWallTabType.Upgrade, "items/crane");
        m_switchPageMgr.SetTabIcon((int)CityWallTabType.Skin, "items/paint");
        // The checks are handed over as methods, not as results, so the mark can be worked out
        // again later.
        m_switchPageMgr.SetTabRedNode((int)CityWallTabType.Upgrade, CityWallDataMgr.Instance.CheckUpgradeRed);
        m_switchPageMgr.SetTabRedNode((int)CityWallTabType.Skin, CityWallDataMgr.Instance.CheckSkinRed);
        CreateWidgetByType<CurrencyDisplayBlock>(m_tfCurrency);
    }

    private void OnClickCloseBtn() => Close();
}

/// <summary>The wall's skins are shown as all fashions are.</summary>
public sealed class CityWallFashionPage : FashionPage
{
    public override void OnPageShowed(int oldShowType, int newShowType) => ShowKind(FashionType.WallFashionType);

    /// <summary>
    /// Takes the same way as a click on the skin in the list.
    /// </summary>
    public void SetSelectFashion(uint fashionId) => OnClickBagItem(fashionId);
}

/// <summary>A wall skin gains its stars as all fashions do.</summary>
public sealed class CityWallUpStarUI : FashionUpStarUI;

/// <summary>Celebrates a wall skin that was activated.</summary>
public sealed class CityWallActivateTipsUI : FashionActiveUI
{
    /// <summary>
    /// Anything but a female body, missing player data included, gets the male icon.
    /// </summary>
    protected override void ShowThing(FashionConfig row)
    {
        var isFemale = PlayerData.Current?.BodyType == RoleBodyType.ROLE_BODY_FEMALE;
        ShowPicture(FashionConfigData.WallPicture(isFemale ? row.IconFemale : row.IconMale, true), true);
    }
}
