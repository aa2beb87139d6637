/*
 * Draws the guild's yard: name, level, experience, flag, leader, chat and the buildings that open
 * other windows. BindMemberProperty creates the widgets and must run before RegisterEvent, which
 * already takes a method of m_homeChat, and before Refresh, which walks the building list. Refresh
 * draws the whole, while an event redraws only the part it concerns. The guild's state is read
 * from JiaZuDataMgr; the window itself keeps just its widgets and the timer of the dissolve
 * countdown.
 */
namespace Holm.Game;

/// <summary>The guild tab of a member: a yard with six buildings around the leader.</summary>
[Template("JiaZuMainUI")]
public sealed partial class JiaZuMainUI : UIWindowWidget
{
    private readonly List<JiaZuMainUIBuildItem> m_jiaZuMainBulidItemLists = [];
    private UIActorWidget m_actorModel = null!;
    private JiaZuFlagTotemItem m_flag = null!;
    private HomeChatInfoBlock m_homeChat = null!;
    /// <summary>
    /// Null means that no countdown is running; RefreshJiaZuDissolveCountDown relies on that to
    /// keep to one timer.
    /// </summary>
    private GameTimer? m_autoDissolveTimer;

    private static JiaZuDataMgr Data => JiaZuDataMgr.Instance;
    private static IJiaZuUI Events => GameEvent.Get<IJiaZuUI>();

    public void Refresh()
    {
        UpdateJiaZuInfo();
        RefreshJiaZuShenQing();
        RefreshJiaZuDissolveCountDown();
        CheckZuZhangeModel();
    }

    protected override void BindMemberProperty()
    {
        m_homeChat = CreateWidgetByType<HomeChatInfoBlock>(m_tfHomeChatMsg)!;
        m_flag = CreateWidgetByType<JiaZuFlagTotemItem>(m_tfFlag)!;
        m_actorModel = CreateWidgetByType<UIActorWidget>(m_tfMengZhuModel)!;

        // The last argument is asked for the red dot; a building added without one never shows it.
        AddBuilding(m_itemBuildRW, FuncType.FUNC_TYPE_LEAGUE_RENWU, Events.ShowJiaZuTaskUI, Data.CheckHaveTaskRed);
        AddBuilding(m_itemBuildKYD, FuncType.FUNC_TYPE_LEAGUE_KANYIDAO, OpenMarket, Data.GetDiscountStoreMainRed);
        AddBuilding(m_itemBuildJS, FuncType.FUNC_TYPE_LEAGUE_JIANSHE, Events.ShowJiaZuBuildUI, Data.GetBuildRed);
        AddBuilding(m_itemBuildDT, FuncType.FUNC_TYPE_LEAGUE_DATING, Events.ShowJiaZuDaDianUI);
        AddBuilding(
            m_itemBuildActivity,
            FuncType.FUNC_TYPE_LEAGUE_HUODONG,
            Events.ShowJiaZuActivityUI,
            JiaZuBossDataMgr.Instance.CheckEntryRed
        );
        AddBuilding(m_itemBuildShop, FuncType.FUNC_TYPE_LEAGUE_SHANGDIAN, Events.ShowJiaZuExchangeUI);
    }

    protected override void RegisterEvent()
    {
        AddUIEvent(IJiaZuUI_Event.UpdateJiaZuData, UpdateJiaZuInfo);
        AddUIEvent(IJiaZuUI_Event.UpdateJiaZuBaseData, UpdateJiaZuInfo);
        AddUIEvent(IJiaZuUI_Event.UpdateJiaZuApplyData, RefreshJiaZuShenQing);
        AddUIEvent(IJiaZuUI_Event.ShowJiaZuShenQingUI, RefreshJiaZuShenQing);
        AddUIEvent(IJiaZuUI_Event.UpdateSuzerainData, RefreshZuZhangModel);
        AddUIEvent(ICommUI_Event.ShowWorldChatUI, m_homeChat.ShowChatUI);
    }

    /// <summary>
    /// The loop timer calls a method of this window, so it mustn't outlive it.
    /// </summary>
    protected override void OnDestroy() => GameTimerMgr.Instance.DestroyTimer(m_autoDissolveTimer);

    /// <summary>
    /// A missing pack is told apart from one whose time is up, and only a running bargain opens the
    /// window.
    /// </summary>
    private static void OpenMarket()
    {
        if (Data.Pack == null)
            UIManager.ShowTipMsg(Texts.Guild.NoBargain);
        else if (Data.IsBargainOver)
            UIManager.ShowTipMsg(Texts.Guild.BargainOver);
        else
            Events.ShowDiscountStoreUI();
    }

    private void AddBuilding(SceneObject place, FuncType type, Action open, Func<bool>? isRed = null)
    {
        var building = CreateWidget<JiaZuMainUIBuildItem>(place)!;
        building.InitItem(type, isRed);
        building.BindClickEvent(_ =>
        {
            // CheckFuncOpen comes first, then the guild's level. With an OpenLevel of 3, a guild
            // of level 2 gets the tip naming 3, and one of level 3 gets in. Without a config row
            // nothing opens.
            if (!FuncOpenMgr.Instance.CheckFuncOpen(type, true) || JiaZuCfgMgr.Instance.GetSystemCfg((int)type) is not { } row)
                return;
            if (Data.JiaZuLevel < row.OpenLevel)
                UIManager.ShowTipMsg(G.R(row.OpenTip, row.OpenLevel));
            else
                open();
        });
        m_jiaZuMainBulidItemLists.Add(building);
    }

    private void UpdateJiaZuInfo()
    {
        m_flag.Init();
        m_textJiaZuName.text = Data.JiaZuName;
        m_textLevel.text = G.R(TextDefine.ID_LABEL_JIAZU_LV, Data.JiaZuLevel);
        m_progressExp.ShowExp();
        // A data change may bring a new guild level, which can lift locks.
        m_jiaZuMainBulidItemLists.ForEach(static building => building.RefreshLock());
    }

    private void RefreshJiaZuShenQing() => m_btnShenQing.sceneObject.SetActive(Data.CheckJiaZuDaDianRed(true));

    private void RefreshJiaZuDissolveCountDown()
    {
        // Strictly less: with AutoDissolveTime 1000 the countdown shows at 999 and is gone at
        // 1000. The timer's own tick calls this method, so the last tick hides the panel and
        // destroys the timer.
        var isRunning = Data.IsShowAutoDissolveCountDown() && TimeUtil.GetServerSeconds() < Data.AutoDissolveTime;
        m_goDissolve.SetActive(isRunning);
        if (isRunning)
            m_autoDissolveTimer ??= GameTimerMgr.Instance.CreateLoopTimer("JiaZuActivityItem", 1, RefreshJiaZuDissolveCountDown);
        else
        {
            GameTimerMgr.Instance.DestroyTimer(m_autoDissolveTimer);
            // Without the null, the ??= above would keep the dead timer and a later countdown
            // would never tick.
            m_autoDissolveTimer = null;
        }
    }

    /// <summary>
    /// Uses the leader's full data when it is there, and otherwise requests it by his ids; the
    /// UpdateSuzerainData event then leads to RefreshZuZhangModel. With neither at hand nothing
    /// happens.
    /// </summary>
    private void CheckZuZhangeModel()
    {
        if (Data.SuzerainData != null)
            RefreshZuZhangModel();
        else if (Data.SuzerainInfo is { } leader)
            JiaZuNetMgr.Instance.GetSuzerainData(leader.RoleID, leader.WorldID, leader.Uin);
    }

    private void RefreshZuZhangModel()
    {
        if (Data.SuzerainData is not { } leader)
            return;
        m_textMengZhu.text = leader.roleName;
        m_actorModel.UpdatePlayerModel(leader);
    }

    private void OnClickShenQingBtn()
    {
        if (!Data.CheckIsHasGrant(LeagueGrantType.LEAGUE_GRANT_PROCESS_APPLY))
            return;
        // Has to come before the event goes out, as RefreshJiaZuShenQing listens to it and
        // evaluates the button again.
        Data.OnClickDaDianSetValue();
        Events.ShowJiaZuShenQingUI();
    }

    private void OnClickCheckMengZhuBtn()
    {
        if (Data.SuzerainData is { } leader)
            UISys.Mgr.ShowWindowAsync<PlayerDetailUI>(window => window.Init(leader));
    }

    private void OnClickRuleBtn() => GameEvent.Get<ICommUI>().ShowCommRuleUI(G.R(TextDefine.ID_LABEL_JIAZU_RULER_ONE));

    private void OnClickDissolveCountDownRuleBtn() => UISys.Mgr.ShowWindowAsync<JiaZuAutoDissolveTipsUI>();
}

/// <summary>A building of the yard. It wears a lock until the guild has the level for it.</summary>
[Template("JiaZuMainUI/m_itemBuildDT")]
public sealed partial class JiaZuMainUIBuildItem : UIEventItem<JiaZuMainUIBuildItem>
{
    private FuncType m_curType;

    public void InitItem(FuncType type, Func<bool>? isRed)
    {
        // Without a config row the item keeps its default type, name and dot.
        if (FuncOpenCfgMgr.Instance.GetFuncOpenCfg((uint)type) is not { } row)
            return;
        m_curType = type;
        m_textName.text = G.R(row.FuncNameID);
        ShowDot(m_goRedRoot, isRed ?? (static () => false));
    }

    public void RefreshLock() => m_goLock.SetActive(!JiaZuDataMgr.Instance.CheckFuncOpenByLevel(m_curType));
}

/// <summary>Why a guild is about to be closed.</summary>
[Template("JiaZuAutoDissolveTipsUI")]
public sealed partial class JiaZuAutoDissolveTipsUI : UIWindow
{
    public override ModalType GetModalType() => ModalType.NormalHaveClose;

    private void OnClickCloseBtn() => Close();
}
