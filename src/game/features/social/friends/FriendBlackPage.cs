namespace Holm.Game;

/// <summary>The blocked players.</summary>
[Template("FriendBlackPage")]
public sealed partial class FriendBlackPage : ChildPageBase
{
    private readonly List<ContactsData> m_dataList = FriendMgr.Instance.GetFriendBlackData();
    private UIRecycleListWidget<FriendBlackItem> m_loopScrollWidget = null!;

    protected override void RegisterEvent() => AddUIEvent(IFriendUI_Event.UpdateFriendData, RefreshBlackList);

    protected override void OnCreate()
    {
        m_loopScrollWidget = CreateWidget<UIRecycleListWidget<FriendBlackItem>>(m_scrollList.sceneObject)!;
        m_loopScrollWidget.Init(0, m_itemFriend, (row, index) => row.RefreshData(m_dataList[index]));
        RefreshBlackList();
    }

    private void RefreshBlackList()
    {
        m_textFriendNum.text = G.R(TextDefine.ID_LABEL_FRIEND_BLACK_NUM, m_dataList.Count, FriendCfgMgr.Instance.GetFriendMaxLimitCnt());
        m_loopScrollWidget.SetItemCount(m_dataList.Count);
        m_goEmpty.SetActive(m_dataList.Count == 0);
    }
}

[Template("FriendBlackPage/m_itemFriend")]
public sealed partial class FriendBlackItem : UILoopItemWidget
{
    private FriendItemBaseInfo m_info = null!;
    private ContactsData m_data = null!;

    public void RefreshData(ContactsData data) => m_info.Refresh(m_data = data, showsPresence: true);

    protected override void BindMemberProperty() => m_info = CreateWidget<FriendItemBaseInfo>(m_itemBase)!;

    private void OnClickDeleteBtn() => FriendNetMsgMgr.Instance.FriendDelBlackReq(m_data.roleId);
}
