namespace Holm.Game;

using static InvitePlayerType;

/// <summary>Whom the player can invite: strangers who are online, friends and the guild, one by one, all at once, or by a card in the chat.</summary>
[Template("InviteFriendUI")]
public sealed partial class InviteFriendUI : UIWindow
{
    private static readonly (InvitePlayerType Type, TextDefine Name)[] s_tabs =
    [
        (ONLINE_PLAYER_TYPE, Texts.Coop.Online),
        (FRIEND_TYPE, TextDefine.ID_LABEL_FRIEND_MY_TAB),
        (LEAGUE_PLAYER_TYPE, Texts.Coop.GuildTab),
    ];

    private UIRecycleListWidget<InviteFriendUIItem> m_loopScrollWidget = null!;
    private List<TeamInviteData> m_itemList = [];
    private int m_curSelectChapterId,
        m_curSelectDifficultType;

    public InvitePlayerType CurSelectType { get; private set; }

    private static TeamSys Team => TeamSys.Instance;

    public void UpdateInfo(int chapterId, int difficultType)
    {
        (m_curSelectChapterId, m_curSelectDifficultType) = (chapterId, difficultType);
        RefreshList();
        RefreshButtons();
    }

    protected override void RegisterEvent()
    {
        AddUIEvent(ITeamUI_Event.UpdateRefreshBtnCD, RefreshButtons);
        AddUIEvent(ITeamUI_Event.UpdateOneClickInviteCD, RefreshButtons);
        AddUIEvent<TeamCardType>(ITeamUI_Event.UpdateRecruitBtnCD, _ => RefreshButtons());
        AddUIEvent(ITeamLogic_Event.OnInviteInfoChange, RefreshList);
        AddUIEvent(ITeamLogic_Event.OnInviteTimeChange, RefreshList);
        AddUIEvent(IJiaZuUI_Event.UpdateJiaZuMemberData, RefreshList);
    }

    protected override void OnCreate()
    {
        AudioSys.GameMgr.PlayUISoundEffect(SysEffectSoundID.SysSoundCommonTips);
        m_loopScrollWidget = CreateWidget<UIRecycleListWidget<InviteFriendUIItem>>(m_scrollList.sceneObject)!;
        m_loopScrollWidget.Init(0, m_itemPlayer, (item, i) => item.InitBase(m_itemList[i], CurSelectType));
        TabRow.Create<SwitchTabItem>(
            this,
            m_tfTabNode,
            s_tabs.Select(static tab => G.R(tab.Name)),
            i => RefreshListViewByType(s_tabs[i].Type)
        );
        Team.OnSetExtraTipsDisplay(m_textIncTips);
    }

    protected override void OnDestroy() => Team.DestroyAutoRefreshListTimer();

    private static void ShowWait(Button button, Text label, uint seconds, TextDefine idle, TextDefine waiting = Texts.Coop.InviteAgainIn)
    {
        button.interactable = seconds == 0;
        label.text = seconds == 0 ? G.R(idle) : G.R(waiting, seconds);
    }

    private static void Recruit(TeamCardType type)
    {
        if (Team.CurSelectCpInfo is { } chapter)
            TeamworkNetMgr.SendRecruitTeamCardReq(chapter.ChapterID, chapter.Difficult, type);
    }

    private void RefreshListViewByType(InvitePlayerType type)
    {
        CurSelectType = type;
        RefreshList();
        m_loopScrollWidget.SetItemCount(m_itemList.Count, true);
    }

    private void RefreshList()
    {
        Team.GetCanInvitePlayerListByType(CurSelectType, out var list);
        var isGuild = CurSelectType == LEAGUE_PLAYER_TYPE;
        var lacksGuild = isGuild && JiaZuDataMgr.Instance.JiaZuID == 0;
        m_itemList = [.. lacksGuild ? [] : list ?? []];
        m_loopScrollWidget.SetItemCount(m_itemList.Count);
        m_loopScrollWidget.LoopRectView.RefreshShownItems();
        m_goEmpty.SetActive(m_itemList.Count == 0 && !lacksGuild);
        m_goNoJiaZu.SetActive(lacksGuild);
        m_textIncTips.sceneObject.SetActive(!lacksGuild);
        m_btnOcInvite.sceneObject.SetActive(!lacksGuild);
        m_btnRefresh.sceneObject.SetActive(!isGuild);
        m_btnJiaZuRecruit.sceneObject.SetActive(isGuild && !lacksGuild);
        m_btnOneClickRecruit.sceneObject.SetActive(CurSelectType == ONLINE_PLAYER_TYPE);
    }

    private void RefreshButtons()
    {
        ShowWait(m_btnOcInvite, m_textOcInvite, Team.CurOneClickCDTime, Texts.Coop.InviteAll);
        ShowWait(m_btnRefresh, m_textRefreshCd, Team.RefreshBtnCDTime, Texts.Coop.Refresh, Texts.Coop.RefreshIn);
        ShowWait(m_btnOneClickRecruit, m_textOneClickRecruit, Team.CurRecruitCDTime, Texts.Coop.AskEverybody);
        ShowWait(m_btnJiaZuRecruit, m_textJiaZuRecruit, Team.CurLeagueRecruitCDTime, Texts.Coop.AskGuild);
    }

    private void OnClickOcInviteBtn() =>
        TeamworkNetMgr.Instance.SendRefreshFriendListReq(m_curSelectChapterId, m_curSelectDifficultType, true, false);

    private void OnClickRefreshBtn() =>
        TeamworkNetMgr.Instance.SendRefreshFriendListReq(m_curSelectChapterId, m_curSelectDifficultType, false, true);

    private void OnClickOneClickRecruitBtn() => Recruit(TeamCardType.TEAM_CARD_TYPE_NORMAL);

    private void OnClickJiaZuRecruitBtn() => Recruit(TeamCardType.TEAM_CARD_TYPE_LEAGUE);

    private void OnClickJoinJiaZuBtn()
    {
        if (JiaZuDataMgr.FindGuild())
            Close();
    }

    private void OnClickCloseBtn() => Close();
}

/// <summary>Somebody who can be invited.</summary>
[Template("InviteFriendUI/m_itemPlayer")]
public sealed partial class InviteFriendUIItem : UILoopItemWidget
{
    private InvitePlayerHeadInfo m_basicInfo = null!;
    private TeamInviteData m_curdata = null!;
    private InvitePlayerType m_curSelectType;

    public void InitBase(TeamInviteData data, InvitePlayerType type)
    {
        if (data.FriendData is not { } player)
            return;
        (m_curdata, m_curSelectType) = (data, type);
        m_basicInfo.InitInfo(player);
        m_goOnline.SetActive(player.isOnline);
        m_goOffline.SetActive(!player.isOnline);
        if (TeamSys.Instance.CurSelectCpInfo is { } room && LevelCfgMgr.Instance.GetChapterCfg(room.ChapterID) is { } chapter)
        {
            var isTired = player.Stma < chapter.StartCostStma;
            m_btnInvite.sceneObject.SetActive(player.isOnline && !isTired);
            m_textTips.sceneObject.SetActive(player.isOnline && isTired);
        }

        m_btnInvite.interactable = data.m_time < 1;
        m_textInvite.RunTo(data.m_time, write: WaitWords);
    }

    protected override void BindMemberProperty() => m_basicInfo = CreateWidgetByType<InvitePlayerHeadInfo>(m_tfInfoNode)!;

    private static string WaitWords(int left) =>
        left > 1 ? $"({TimeUtil.GetFormatTime(left, FormatTimeType.MinSecType, " : ")})" : G.R(Texts.Coop.Invite);

    private void OnClickInviteBtn()
    {
        if (TeamSys.Instance.CurSelectCpInfo is { } chapter)
            TeamworkNetMgr.Instance.SendInvitePlayerReq(chapter.ChapterID, chapter.Difficult, [m_curdata.ToEntry()], m_curSelectType);
    }
}

/// <summary>Head, name, level and power of a possible teammate. The head opens his details.</summary>
[Template("InvitePlayerHeadInfo")]
public sealed partial class InvitePlayerHeadInfo : UIEventItem<InvitePlayerHeadInfo>
{
    // Up to here ids belong to the game's own characters.
    private const ulong LastSystemRole = 10000;

    private PlayerHeadItem m_itemHeadInfo = null!;
    private (ulong Id, int World, uint Uin, string Name) m_role;
    private Action? m_extraAct;

    public void InitInfo(ContactsData player)
    {
        m_itemHeadInfo.SetValue(player);
        Show((player.roleId, player.WorldID, player.Uin, player.roleName), player.teamFightVal, player.level, player.BodyType);
    }

    public void InitInfo(CSRoleBaseShowData player)
    {
        m_itemHeadInfo.SetValue(player);
        Show((player.RoleID, player.WorldID, player.Uin, player.RoleName), player.FightVal, player.Level, (RoleBodyType)player.Sex);
    }

    /// <param name="action">Runs when the details have been opened.</param>
    public void BindExtraAction(Action? action) => m_extraAct = action;

    public void SetIsFriendTagOn(bool isOn) => m_goIsFriend.SetActive(isOn);

    protected override void BindMemberProperty()
    {
        m_itemHeadInfo = CreateWidgetByType<PlayerHeadItem>(m_tfHeadInfo)!;
        m_itemHeadInfo.BinkAction(OnClickHead);
    }

    private void Show((ulong Id, int World, uint Uin, string Name) role, uint power, uint level, RoleBodyType body)
    {
        m_role = role;
        m_textName.text = role.Name;
        m_textLevel.text = G.R(Texts.Battle.WeaponLevel, level);
        m_textFight.text = Amounts.Short(power);
        UICommonCfg.SetSprite(m_imgSex, UICommonCfg.GetSexIcon(body));
        SetIsFriendTagOn(FriendMgr.Instance.IsFriend(role.Id));
    }

    private void OnClickHead()
    {
        if (PlayerData.Current == null || ActorHelper.IsSelfRoleId(m_role.Id))
            UIManager.ShowTipMsg(TextDefine.ID_LABLE_CHAT_CLICK_SELF_TIPS);
        else if (m_role.Id <= LastSystemRole)
            UIManager.ShowTipMsg(Texts.Coop.BotHasNoCard);
        else
        {
            GameEvent.Get<IChatUI>().ShowPlayerDetail(m_role.Id, m_role.World, m_role.Uin, m_role.Name);
            m_extraAct?.Invoke();
        }
    }
}
