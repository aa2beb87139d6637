namespace Holm.Game;

/// <summary>Floats over all else while invitations wait, and unfolds into their list. With a teammate it is the way back to him.</summary>
[Template("MainInviteTipUI")]
public sealed partial class MainInviteTipUI : UIWindow
{
    private UIRecycleListWidget<MainInvitePlayerItem> m_loopScrollWidget = null!;
    private List<TeamInviteData> m_inviteDataList = [];
    private int m_curInviteCnt;

    private static TeamSys Team => TeamSys.Instance;

    // Unfolded, it is in front like any other window.
    public override bool IsPassing => !IsCreated || !m_rectContent.sceneObject.activeSelf;

    public override UIWindowType GetWindowType() => UIWindowType.WindowTop;

    public override ModalType GetModalType() => ModalType.NoneType;

    public override bool IsFixedUI() => true;

    public override bool TakeBackKey()
    {
        OnHideCurrentListView();
        return true;
    }

    /// <param name="isOn">With the list unfolded.</param>
    public void SetDisplayUI(bool isOn)
    {
        SetMainPopUpUIActive(isOn);
        GameEvent.Get<ITeamUI>().OnSetMainLvPageInviteBtnAct(false);
    }

    public void SetMainPopUpUIActive(bool isOn)
    {
        m_goShade.SetActive(isOn);
        m_rectContent.sceneObject.SetActive(isOn);
        if (isOn)
            PopIn.Play(m_rectContent);
        RefreshUI();
    }

    public void OnHideCurrentListView() => SetMainPopUpUIActive(false);

    public void RefreshUI()
    {
        Team.GetAllInviteList(ref m_inviteDataList);
        var (count, isUnfolded, hasTeammate) = (
            m_inviteDataList.Count,
            m_rectContent.sceneObject.activeSelf,
            Team.IsCurRoomHasOtherPlayers()
        );
        if (count == 0 && !isUnfolded && !hasTeammate)
        {
            Close();
            return;
        }

        m_loopScrollWidget.SetItemCount(count);
        m_loopScrollWidget.LoopRectView.RefreshShownItems();
        m_goEmpty.SetActive(count == 0);
        if (count > m_curInviteCnt)
        {
            m_curInviteCnt = count;
            GameEvent.Get<ITeamUI>().OnSetMainLvPageInviteBtnAct(false);
        }
        m_textTeamTips.text = G.R(Texts.Coop.InvitationCount, count);
        m_btnTeamInvite.sceneObject.SetActive(!isUnfolded && !hasTeammate);
        m_btnBackToTeam.sceneObject.SetActive(!isUnfolded && hasTeammate);
        m_toggleDisagree.isOn = Team.NotAcceptInvite;
    }

    protected override void RegisterEvent()
    {
        AddUIEvent(ITeamUI_Event.OnUpdateInviteFromOthersUI, RefreshUI);
        AddUIEvent(ITeamLogic_Event.OnInviteInfoChange, RefreshUI);
        AddUIEvent(ITeamLogic_Event.OnInviteTimeChange, RefreshUI);
        AddUIEvent(ITeamUI_Event.UpdateTeamPlayerInfo, RefreshUI);
        AddUIEvent(ITeamUI_Event.UpdateInviteTeamData, RefreshUI);
        AddUIEvent(IBattleLogicEvent_Event.AfterBattleStart, Close);
    }

    protected override void OnCreate()
    {
        m_loopScrollWidget = CreateWidget<UIRecycleListWidget<MainInvitePlayerItem>>(m_scrollList.sceneObject)!;
        m_loopScrollWidget.Init(0, m_itemPlayer, (item, i) => item.Init(m_inviteDataList[i], this));
        m_toggleDisagree.onValueChanged.AddListener(OnToggleDisagree);
        Team.OnSetExtraTipsDisplay(m_textInviteTips);
    }

    // Who has found the way back himself needs none.
    protected override void OnUpdate()
    {
        if (m_btnBackToTeam.sceneObject.activeSelf && MainScreen.ShowsFightPage)
            Close();
    }

    protected override void OnDestroy() => Tween.Cancel(m_rectContent.sceneObject);

    private void OnToggleDisagree(bool isOn)
    {
        if (isOn == Team.NotAcceptInvite)
            return;
        TeamworkNetMgr.Instance.SendNotAcptNotFrdInviteReq(
            !isOn,
            static _ =>
            {
                ClientSaveData.Instance.GetSaveData<SystemSaveData>().Save();
                GameEvent.Get<ITeamUI>().OnUpdateInviteFromOthersUI();
            }
        );
    }

    private void OnClickCloseBtn() => OnHideCurrentListView();

    private void OnClickTeamInviteBtn() => SetMainPopUpUIActive(true);

    private void OnClickBackToTeamBtn()
    {
        Close();
        GameEvent.Get<ITeamUI>().ShowTeamworkUI();
    }
}

/// <summary>An invitation.</summary>
[Template("MainInviteTipUI/m_itemPlayer")]
public sealed partial class MainInvitePlayerItem : UILoopItemWidget
{
    private InvitePlayerHeadInfo m_baseInfo = null!;
    private TeamInviteData m_curInviteData = null!;

    public void Init(TeamInviteData data, MainInviteTipUI parentUI)
    {
        m_curInviteData = data;
        m_baseInfo.InitInfo(data.BaseShowData);
        m_baseInfo.BindExtraAction(parentUI.OnHideCurrentListView);
        if (LevelCfgMgr.Instance.GetChapterCfg(data.chapterInfo.ChapterID) is not { } chapter)
            return;
        m_textChapterName.text = ChapterTexts.Title(chapter);
        UICommonCfg.SetSprite(m_imgChapter, chapter.IconName);
    }

    protected override void BindMemberProperty() => m_baseInfo = CreateWidgetByType<InvitePlayerHeadInfo>(m_tfInfoNode)!;

    private void OnClickAcceptBtn()
    {
        var data = m_curInviteData;
        TeamworkNetMgr.Instance.SendAcceptInvitedReq(
            data.chapterInfo,
            data.RoleId,
            data.BaseShowData.Uin,
            data.redoubleCnt,
            data.battleMgrInstanceID
        );
    }

    private void OnClickRefuseBtn() =>
        TeamworkNetMgr.Instance.SendRefuseInvitedReq(m_curInviteData.RoleId, m_curInviteData.BaseShowData.Uin);
}
