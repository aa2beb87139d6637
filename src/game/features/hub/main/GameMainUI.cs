/*
 * Runs the main screen and the switching between its pages. BindMemberProperty creates the page
 * manager and then a tab for each entry of MainTabs that may be shown. OnCreate opens the fight
 * page, and from then on tab clicks, jumps and the back key go through SwitchPage, which checks
 * locks and keeps CurPageType. A change in the open functions makes each GameMainBtnItem redraw
 * its lock, and in each frame FitPages compares the room for the pages with the height it last
 * fitted.
 */
namespace Holm.Game;

/// <summary>The main screen: currencies on top, the tabs of <see cref="MainTabs"/> below, and between them the page of one.</summary>
[Template("GameMainUI")]
public sealed partial class GameMainUI : UIWindow
{
    private const int BrowserSkeletonRate = 30;
    private const float PageWidth = 750,
        PageHeight = 1334;

    private readonly Dictionary<MainTab, GameMainBtnItem> m_tabs = [];
    private SwitchPageMgr m_switchPageMgr = null!;
    private CurrencyDisplayBlock m_topCurrencyBar = null!;
    private float m_fittedHeight;

    /// <summary>
    /// BtnMax stands for no page yet, so the first SwitchPage to the fight page isn't turned away
    /// as already open.
    /// </summary>
    public GameMainButton CurPageType { get; private set; } = GameMainButton.BtnMax;

    public override bool IsFullScreen => true;

    public override bool IsFixedUI() => true;

    public override bool LeadsOut => true;

    /// <summary>
    /// Back closes the gem tips first, and otherwise leads to the fight page. On that page, with no
    /// tips to close, the result is false.
    /// </summary>
    public override bool TakeBackKey() => GetPage<EquipPage>()?.CloseGemTips() == true || IsOnMainLevelPage();

    public override ModalType GetModalType() => ModalType.NoneType;

    public static FuncType GetFuncType(GameMainButton type) => Array.Find(MainTabs.All, tab => tab.Id == type)?.Func ?? 0;

    /// <summary>False for the shop on a server that must not show one.</summary>
    public static bool CheckPageOpen(FuncType func) => func != FuncType.FUNC_TYPE_SHOP || !CheckShopPingShenHide();

    public MainLevelPage? GetChildPage() => GetPage<MainLevelPage>();

    /// <summary>Null until its tab was first opened.</summary>
    public T? GetPage<T>()
        where T : ChildPageBase => m_switchPageMgr.GetChildPage<T>() is { IsCreated: true } page ? page : null;

    public void JumpPage(GameMainButton type) => SwitchPage(type);

    /// <summary>A tab that is locked says why.</summary>
    public bool CanSwitchTo(GameMainButton type) =>
        m_switchPageMgr.GetTabById((int)type) != null
        && (type == GameMainButton.BtnFight || FuncOpenMgr.Instance.CheckFuncOpen(GetFuncType(type), true));

    public void SwitchPage(GameMainButton type)
    {
        // A tab left out in BindMemberProperty is unknown to the page manager, so CanSwitchTo
        // refuses it just as it does a locked one.
        if (type == CurPageType || !CanSwitchTo(type))
            return;
        CurPageType = type;
        m_switchPageMgr.SwichPage((int)type);
        m_topCurrencyBar.Show(type != GameMainButton.BtnJiaZu);
    }

    /// <summary>Goes back to the fight page; false when it was there already.</summary>
    public bool IsOnMainLevelPage()
    {
        // Read before the switch, which changes CurPageType.
        var wasElsewhere = CurPageType != GameMainButton.BtnFight;
        SwitchPage(GameMainButton.BtnFight);
        return wasElsewhere;
    }

    protected override void BindMemberProperty()
    {
        // Comes before the loop, because CreateTab binds pages and makes tabs through it.
        m_switchPageMgr = new SwitchPageMgr(m_rectBtns, m_rectPageParent, this);
        m_topCurrencyBar = CreateWidgetByType<CurrencyDisplayBlock>(m_rectCurrencyParent)!;
        foreach (var tab in MainTabs.All.Where(static tab => CheckPageOpen(tab.Func)))
            CreateTab(tab);
    }

    protected override void RegisterEvent()
    {
        AddUIEvent<FuncOpenTypeList>(IFuncOpenLogic_Event.OnFuncOpenDataChange, _ => RefreshLocks());
        AddUIEvent<int>(ILevelUI_Event.OnSelectChapter, RefreshBgUI);
    }

    protected override void OnCreate()
    {
        SetFit(m_rectInfo, true, 0, true);
        m_btnGM.sceneObject.SetActive(DeveloperMode.IsOn);
        // The event tells of a chapter when it is selected; the one selected before this window
        // opened is drawn here.
        RefreshBgUI(SelectChapterDataMgr.Instance.CurSelectChapterId);
        SwitchPage(GameMainButton.BtnFight);
    }

    protected override void OnVisible()
    {
        AudioSys.GameMgr.PlayUiBgm(SysBGMSoundID.SysSoundHome);
        AudioSys.GameMgr.InitVolume();
        DEngineUtil.SetFrameRate(DPlatform.IsWebGLMode() ? BattleSys.GetOutH5OrMiniFrameRate() : BattleSys.GetOutBattleFrameRate());
        Application.sparesBattery = true;
        if (DPlatform.IsWebGLMode())
            DSkel.SetWebGLFrameRate(BrowserSkeletonRate);
    }

    protected override void OnUpdate() => FitPages();

    private static bool CheckShopPingShenHide() => Offers.IsShopHidden;

    /// <summary>Where a notch or a host's menu takes some of the height, the pages shrink as a whole, so that nothing on them collides.</summary>
    private void FitPages()
    {
        var height = m_rectInfo.rect.height;
        // Most frames end here, with the height unchanged. A height of 0 would make the scale 0 as
        // well, and the divisions below would have no usable result.
        if (height == m_fittedHeight || height <= 0)
            return;
        m_fittedHeight = height;
        // At a height of 1200 the scale is 1200 / 1334, about 0.9, and the size delta becomes
        // 833.75 by 134; the width times the scale is 750 again. At 1500 the scale is 1 and the
        // delta is 750 by 0. The 1 taken off keeps a rounding difference from shrinking the pages.
        var scale = height < PageHeight - 1 ? height / PageHeight : 1;
        m_rectPageParent.localScale = Vector3.one * scale;
        m_rectPageParent.sizeDelta = new Vector2(PageWidth / scale, height / scale - height);
    }

    private void CreateTab(MainTab tab)
    {
        tab.BindPage(m_switchPageMgr);
        m_switchPageMgr.CreateSingleTab<GameMainBtnItem>((int)tab.Id, null, false);
        var item = m_tabs[tab] = (GameMainBtnItem)m_switchPageMgr.GetTabById((int)tab.Id)!;
        item.Init(tab.Id, tab.Func);
        item.BindClickEvent(_ => SwitchPage(tab.Id));
        // A locked tab shows no dot, and its own test isn't even asked.
        item.SetRedNote(() => FuncOpenMgr.Instance.CheckFuncOpen(tab.Func) && tab.IsRed());
    }

    private void RefreshLocks()
    {
        foreach (var item in m_tabs.Values)
            item.RefreshUI();
    }

    private void RefreshBgUI(int chapterId) =>
        UICommonCfg.SetSprite(
            m_imgbkg,
            LevelCfgMgr.Instance.GetChapterType(chapterId) == ChapterType.CHAPTER_TYPE_NORMAL ? "main-bg-day" : "main-bg-dusk"
        );

    private void OnClickGMBtn() => GameEvent.Get<ICommUI>().ShowGmPannel();
}

/// <summary>A tab of the bottom bar. The open one is wider and higher.</summary>
[Template("GameMainBtnItem")]
public sealed partial class GameMainBtnItem : SwitchTabItem
{
    private const float OpenWidth = 1.31f;

    private FuncType m_funcType;

    public void Init(GameMainButton btnType, FuncType funcType)
    {
        m_funcType = funcType;
        m_go.name = btnType.ToString();
        // The shop greets with a sound of its own.
        if (btnType == GameMainButton.BtnShop && m_go.GetComponent<UIButton>() is { } button)
            button.isClickSound = false;
        FuncOpenMgr.Instance.AddTransform(funcType, m_tfCenter);
        RefreshUI();
    }

    public void RefreshUI()
    {
        // Without a row nothing is redrawn: icon, name and lock stay as they were.
        if (FuncOpenCfgMgr.Instance.GetFuncOpenCfg((uint)m_funcType) is not { } row)
            return;
        var isOpen = FuncOpenMgr.Instance.CheckFuncOpen(m_funcType);
        // A missing or empty select icon falls back to the plain one.
        SetTabIcon(row.FuncSelectIcon is { Length: > 0 } selected ? selected : row.FuncIcon, row.FuncIcon);
        UpdateTabName(row.FuncNameID);
        m_goLock.SetActive(!isOpen);
        if (m_go.GetComponent<Button>() is { } button)
            button.answersMouse = isOpen;
        UISpriteHelper.Instance.SetGray(FindChildComponent<Image>("NoSelectNode/icon"), !isOpen);
        var caption = FindChildComponent<Text>("NoSelectNode/NoSelectText")!;
        caption.color = UICommonCfg.ParseColor(isOpen ? "A7E5FE" : "D9D9D9");
        caption.outlineColor = UICommonCfg.ParseColor(isOpen ? "26408F" : "363636");
    }

    public override void SetRedNote(Func<bool> show) => ShowDot(m_goRed, show);

    public override void SetState(bool select)
    {
        base.SetState(select);
        // Flexible width is shared out in proportion: beside four closed tabs the open one gets
        // 1.31 of 5.31 parts, about 25 percent, and each of the others about 19.
        m_go.GetComponent<LayoutElement>()!.flexibleWidth = select ? OpenWidth : 1;
    }
}
