namespace Holm.Game;

/// <summary>The friends, and the gifts for them.</summary>
[Template("FriendListPage")]
public sealed partial class FriendListPage : ChildPageBase
{
    private readonly List<ContactsData> m_dataList = FriendMgr.Instance.GetFriendListData();
    private UIRecycleListWidget<FriendListItem> m_loopScrollWidget = null!;

    protected override void RegisterEvent()
    {
        AddUIEvent(IFriendUI_Event.UpdateFriendData, RefreshPage);
        AddUIEvent(IFriendUI_Event.UpdateFriendTiLIData, RefreshPage);
    }

    protected override void OnCreate()
    {
        m_loopScrollWidget = CreateWidget<UIRecycleListWidget<FriendListItem>>(m_scrollList.sceneObject)!;
        m_loopScrollWidget.Init(0, m_itemFriend, (row, index) => row.RefreshData(m_dataList[index]));
        RefreshPage();
    }

    private void RefreshPage()
    {
        var (friends, limits) = (FriendMgr.Instance, FriendCfgMgr.Instance);
        m_loopScrollWidget.SetItemCount(m_dataList.Count);
        m_goEmpty.SetActive(m_dataList.Count == 0);
        m_textFriendNum.text = G.R(TextDefine.ID_LABEL_FRIEND_NUM, m_dataList.Count, limits.GetFriendMaxLimitCnt());

        var left = friends.GetSendsLeft();
        m_textCanGiveTiLiCount.text = G.R(
            left > 0 ? TextDefine.ID_LABEL_FRIEND_CAN_GETTILI : TextDefine.ID_LABEL_FRIEND_CANNOT_GETTILI,
            left
        );
        m_btnOneKeyGive.sceneObject.SetActive(friends.CanSendTiLiCnt() > 0);
        m_btnDisabledOneKeyGive.sceneObject.SetActive(friends.CanSendTiLiCnt() == 0);
        m_btnOneKeyGive.IsPromising = left > 0;
        ShowDot(m_goReceiveTiLiRedPoint, friends.CheckTiLiRedNode);
    }

    private void OnClickOneKeyGiveBtn() => FriendNetMsgMgr.Instance.FriendSendTiliReq(0, true);

    private void OnClickReceiveTiLiBtn() => UISys.Mgr.ShowWindowAsync<FriendTiLiPage>();
}

[Template("FriendListPage/m_itemFriend")]
public sealed partial class FriendListItem : UILoopItemWidget
{
    private FriendItemBaseInfo m_info = null!;
    private ContactsData m_data = null!;

    public void RefreshData(ContactsData data)
    {
        m_data = data;
        m_info.Refresh(data, showsPresence: true);
        var canGive = data.sendCnt < FriendCfgMgr.Instance.GetMaxSendTiLiCnt();
        m_btnGive.sceneObject.SetActive(canGive);
        m_btnGive.IsPromising = FriendMgr.Instance.GetSendsLeft() > 0;
        m_btnNoGive.sceneObject.SetActive(!canGive);
        RefreshRedNode();
    }

    protected override void BindMemberProperty() => m_info = CreateWidget<FriendItemBaseInfo>(m_itemBase)!;

    protected override void RegisterEvent() => AddUIEvent(IChatUI_Event.OnPrivateChatUpdate, RefreshRedNode);

    private void RefreshRedNode() => ShowDot(m_goChatRed, () => ChatSys.Instance.HasUnReadPrivateChatData(m_data.roleId));

    private void OnClickGiveBtn() => FriendNetMsgMgr.Instance.FriendSendTiliReq(m_data.roleId, false);

    private void OnClickChatBtn()
    {
        if (ActorHelper.IsSelfRoleId(m_data.roleId))
            return;
        var partner = new ChatBaseData
        {
            roleId = m_data.roleId,
            roleName = m_data.roleName,
            WorldID = (uint)m_data.WorldID,
            bodyType = m_data.BodyType,
            level = m_data.level,
            HeadID = ResBinUtil.Make64Key(m_data.head, m_data.HeadSex),
            HeadFrameiD = m_data.HeadFrame,
        };
        GameEvent.Get<IChatUI>().CreatePrivateChatChannal(partner);
    }
}
