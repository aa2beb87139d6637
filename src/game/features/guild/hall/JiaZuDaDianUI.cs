/*
 * The guild's hall shows name, level, notice and flag above two pages, the members and the log,
 * and offers a menu for editing, leaving or closing the guild. Its texts are read from
 * JiaZuDataMgr and drawn again on update events. The menu holds only what the player's rights
 * allow and is rebuilt on RefreshDropDown, which the member panel raises after each refresh of its
 * list. A mask over the hall follows the events for members' menus, so the hall needs no link to
 * the rows.
 */
namespace Holm.Game;

/// <summary>
/// The values are the numbers under which the pages and their tabs are bound.
/// </summary>
public enum JiaZuDaDianUITotalTab
{
    JiaZuDaDianMemberPanel,
    JiaZuDaDianLogPanel,
}

/// <summary>The hall: the guild at a glance, its members and its log.</summary>
[Template("JiaZuDaDianUI")]
public sealed partial class JiaZuDaDianUI : UIWindow
{
    private List<JiaZuDropDownItem>? m_dropDownList;
    private JiaZuFlagTotemItem m_flageItem = null!;

    public override bool IsFullScreen => true;

    private static JiaZuDataMgr Data => JiaZuDataMgr.Instance;
    private static IJiaZuUI Events => GameEvent.Get<IJiaZuUI>();

    protected override void RegisterEvent()
    {
        AddUIEvent(IJiaZuUI_Event.UpdateJiaZuBaseData, RefreshJiaZuBaseData);
        AddUIEvent(IJiaZuUI_Event.UpdateJiaZuMemberData, RefreshNoticeButton);
        // The mask lies under the control of events alone: this one shows it, and
        // OnHideAllMemberDropDown takes it away, whoever raises it.
        AddUIEvent(IJiaZuUI_Event.OnShowMemberDropDownMask, () => m_btnMemberMask.sceneObject.SetActive(true));
        AddUIEvent(IJiaZuUI_Event.OnHideAllMemberDropDown, () => m_btnMemberMask.sceneObject.SetActive(false));
        AddUIEvent(IJiaZuUI_Event.RefreshDropDown, RefreshDropDown);
    }

    protected override void OnCreate()
    {
        const int Members = (int)JiaZuDaDianUITotalTab.JiaZuDaDianMemberPanel,
            Log = (int)JiaZuDaDianUITotalTab.JiaZuDaDianLogPanel;
        var pages = new SwitchPageMgr(m_tfTabs, m_tfPanel, this);
        pages.BindChildPage<JiaZuDaDianMemberPanel>(Members, Texts.Guild.Members);
        pages.BindChildPage<JiaZuDaDianLogPanel>(Log, Texts.Guild.News);
        // Pages are bound first, then the tabs are made, then their icons are set; each step
        // builds on the one before.
        pages.CreatTab<JiaZuDaDianUITabItem>(Members);
        pages.SetTabIcon(Members, "features/friends", "features/friends");
        pages.SetTabIcon(Log, "features/notices", "features/notices");

        m_flageItem = CreateWidgetByType<JiaZuFlagTotemItem>(m_tfFlag)!;
        RefreshJiaZuBaseData();
        RefreshNoticeButton();
        RefreshDropDown();
        ShowDot(m_goRedPoint, () => Data.CheckJiaZuDaDianRed(true));
    }

    private static void Edit()
    {
        // Asked again on the click, because rights can change after the menu was filled.
        if (Data.CheckIsHasGrant(LeagueGrantType.LEAGUE_GRANT_CONFIG))
            Events.ShowJiaZuInfoChangeUI();
        else
            UIManager.ShowTipMsg(TextDefine.ID_LABEL_JIAZU_NOT_GUANLI_AUTHORITY);
    }

    private static void Leave()
    {
        // A leader is turned away before any question is asked.
        if (Data.MineCareer == LEAGUE_POS.LEAGUE_POS_LEADER)
            UIManager.ShowTipMsg(TextDefine.ID_LABEL_JIAZU_CANT_EXIT);
        else
            GuildLooks.Ask(
                TextDefine.ID_LABEL_JIAZU_EXIT,
                G.R(TextDefine.ID_LABEL_JIAZU_TIPS_EXIT, JiaZuDataMgr.ExitCD / (float)TimeUtil.Hour),
                TextDefine.ID_LABEL_JIAZU_EXIT,
                JiaZuNetMgr.Instance.OnJiaZuExitReq,
                Data.WhileMember(LeagueGrantType.LEAGUE_GRANT_EXIT)
            );
    }

    private static void Dissolve()
    {
        // The check runs here, and is also handed to the question as a condition, so it can be
        // asked again while the question is open.
        if (!Data.CheckIsCanDissolve())
            UIManager.ShowTipMsg(TextDefine.ID_LABEL_JIAZU_JIESAN_RULE);
        else
            GuildLooks.Ask(
                TextDefine.ID_LABEL_JIAZU_JIESANJIAZU,
                G.R(TextDefine.ID_LABEL_JIAZU_JIESAN_TIP, JiaZuDataMgr.ExitCD / (float)TimeUtil.Hour),
                TextDefine.ID_LABEL_JIAZU_JIESAN,
                JiaZuNetMgr.Instance.OnJiaZuDissolveReq,
                Data.CheckIsCanDissolve
            );
    }

    private void RefreshJiaZuBaseData()
    {
        // Without a grade there is no limit of members to show, so the whole block waits for the
        // next update.
        if (Data.Grade is not { } grade)
            return;
        m_flageItem.Init();
        m_textJiaZuName.text = Data.JiaZuName;
        m_textJiaZuID.text = G.R(TextDefine.ID_LABEL_JIAZU_ID, Data.JiaZuID);
        m_textJiaZuLv.text = G.R(TextDefine.ID_LABEL_JIAZU_LV, Data.JiaZuLevel);
        m_textMemberNum.text = G.R(TextDefine.ID_LABEL_JIAZU_MEMBER_CNT, Data.JiaZuMemberNum, grade.PlayerNumLimit);
        m_sliderProgress.ShowExp();
        // An empty notice is replaced by a greeting on the screen only; the data stays empty.
        m_textGongGao.text = Data.JiaZuNotice == "" ? G.R(Texts.Guild.Greeting) : Data.JiaZuNotice;
    }

    private void RefreshNoticeButton() => m_btnXiuGai.sceneObject.SetActive(Data.CheckIsHasGrant(LeagueGrantType.LEAGUE_GRANT_NOTICE));

    private void RefreshDropDown()
    {
        (LeagueGrantType Grant, TextDefine Label, Action Run)[] all =
        [
            (LeagueGrantType.LEAGUE_GRANT_CONFIG, Texts.Guild.Edit, Edit),
            (LeagueGrantType.LEAGUE_GRANT_EXIT, Texts.Guild.Leave, Leave),
            (LeagueGrantType.LEAGUE_GRANT_DISSOLUTION, Texts.Guild.Close, Dissolve),
        ];
        // Entries without the right are left out rather than shown grey, so the number of lines
        // varies with the player's position.
        var offered = Array.FindAll(all, static entry => Data.CheckIsHasGrant(entry.Grant));
        // Leaving and closing the guild are drawn as a loss; only editing is not.
        this.Fill(
            ref m_dropDownList,
            offered,
            m_tfDropDown,
            (item, entry) => item.Init(G.R(entry.Label), isLoss: entry.Grant != LeagueGrantType.LEAGUE_GRANT_CONFIG, entry.Run)
        );
    }

    /// <summary>
    /// The menu and the button that closes it are switched together; otherwise an open menu could
    /// not be dismissed, or the button would stay behind without one.
    /// </summary>
    private void ShowDropDown(bool isShown)
    {
        m_tfDropDown.sceneObject.SetActive(isShown);
        m_btnCloseDropDown.sceneObject.SetActive(isShown);
    }

    private void OnClickShenQingBtn()
    {
        // Without the right to handle applications the click ends here, before the data manager is
        // told of it.
        if (!Data.CheckIsHasGrant(LeagueGrantType.LEAGUE_GRANT_PROCESS_APPLY))
        {
            UIManager.ShowTipMsg(TextDefine.ID_LABEL_JIAZU_NOT_AUTHORITY);
            return;
        }
        Data.OnClickDaDianSetValue();
        Events.ShowJiaZuShenQingUI();
    }

    private void OnClickXiangQingBtn() => Events.ShowJiaZuLevelTipUI();

    private void OnClickXiuGaiBtn() => Events.ShowJiaZuGongGaoUI();

    private void OnClickGuanLiBtn() => ShowDropDown(true);

    private void OnClickCloseDropDownBtn() => ShowDropDown(false);

    /// <summary>
    /// Only raises the event; the hall's own listener then hides the mask.
    /// </summary>
    private void OnClickMemberMaskBtn() => Events.OnHideAllMemberDropDown();

    private void OnClickCloseBtn() => Close();
}

/// <summary>
/// Adds nothing to its base but a type of its own for CreatTab.
/// </summary>
public sealed class JiaZuDaDianUITabItem : SwitchTabItem;

/// <summary>A line of the hall's menu, or of a member's.</summary>
[Template("JiaZuDropDownItem")]
public sealed partial class JiaZuDropDownItem : UIEventItem<JiaZuDropDownItem>
{
    /// <summary>
    /// Serves any menu, as the caller brings the label, the look and the action.
    /// </summary>
    public void Init(string label, bool isLoss, Action run)
    {
        IsClickSound = false;
        m_textLabel.text = label;
        UICommonCfg.SetSprite(m_imgBg, isLoss ? "btn-danger" : "btn-secondary");
        BindClickEvent(_ => run());
    }
}
