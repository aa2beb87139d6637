/*
 * Hosts two tabs, the player's pets and the catching of new ones, in a full-screen window.
 * OnCreate hands the tab and page containers to a SwitchPageMgr, gives each page its tab, opens
 * MainPage and hangs a red dot on both tabs. A switch comes back through SwitchPageAction, which
 * changes the backdrop. A PetActive event opens the celebration window, and a jump to the main
 * shop closes this one.
 */
namespace Holm.Game;

/// <summary>The pets' garden, and the gate at which new ones are found.</summary>
[Template("PetMainUI")]
public sealed partial class PetMainUI : UIWindow
{
    private SwitchPageMgr m_switchPageMgr = null!;
    private PetTabType m_curPageType;

    public enum PetTabType
    {
        None,
        MainPage,
        CatchPage,
        Max,
    }

    public override bool IsFullScreen => true;

    protected override void RegisterEvent()
    {
        AddUIEvent<uint>(IPetUI_Event.PetActive, static id => UISys.Mgr.ShowWindowAsync<PetActiveUI>(window => window.Init(id)));
        AddUIEvent<ShopSubPageType, int>(IShopLogicEvent_Event.JumpMainShop, (_, _) => Close());
    }

    protected override void OnCreate()
    {
        CreateWidgetByType<CurrencyDisplayBlock>(m_tfCurrency)!.SetShowType(CurrencyType.CURRENCY_GOLD);
        m_switchPageMgr = new SwitchPageMgr(m_tfTabs, m_tfPages, this);
        // Registered before the first SwichPage below, so that this switch can set the backdrop
        // too.
        m_switchPageMgr.AddSwitchAction(SwitchPageAction);
        // While the pet function is closed, the window stays without tabs, pages and red dots.
        if (!FuncOpenMgr.Instance.CheckFuncOpen(FuncType.FUNC_TYPE_PET, false))
            return;

        CreateTab<PetManagePage>(PetTabType.MainPage, Texts.Pets.TabMine, "features/pets");
        CreateTab<PetCatchPage>(PetTabType.CatchPage, Texts.Pets.TabFind, "items/pet-biscuit");
        m_switchPageMgr.SwichPage((int)PetTabType.MainPage);

        var pets = PetDataMgr.Instance;
        m_switchPageMgr.SetTabRedNode(
            (int)PetTabType.MainPage,
            () => pets.CheckCanActive() || pets.CheckCanFight() || pets.CheckCanDevelop()
        );
        m_switchPageMgr.SetTabRedNode((int)PetTabType.CatchPage, pets.CheckCanCatchPet);
    }

    private void CreateTab<T>(PetTabType type, TextDefine caption, string icon)
        where T : ChildPageBase, new()
    {
        m_switchPageMgr.BindChildPage<T>((int)type, caption);
        // switchTo is false because OnCreate picks the first page itself, once both tabs exist.
        m_switchPageMgr.CreateSingleTab<BarTab>((int)type, switchTo: false);
        m_switchPageMgr.SetTabIcon((int)type, icon);
    }

    private void SwitchPageAction(int oldPage, int newPage)
    {
        m_curPageType = (PetTabType)newPage;
        UICommonCfg.SetSprite(m_imgBackdrop, m_curPageType == PetTabType.CatchPage ? "pet-gate" : "pet-garden");
    }

    private void OnClickCloseBtn() => Close();
}
