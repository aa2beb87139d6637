namespace Holm.Game;

/// <summary>The players who ask to be friends.</summary>
[Template("FriendApplyPage")]
public sealed partial class FriendApplyPage : UIWindow
{
    private readonly List<ContactsData> m_dataList = FriendMgr.Instance.GetFriendApplyData();
    private UIRecycleListWidget<FriendApplyItem> m_loopScrollWidget = null!;

    public override ModalType GetModalType() => ModalType.NormalHaveClose;

    protected override void RegisterEvent() => AddUIEvent(IFriendUI_Event.UpdateFriendData, UpdateApplyList);

    protected override void OnCreate()
    {
        m_loopScrollWidget = CreateWidget<UIRecycleListWidget<FriendApplyItem>>(m_scrollList.sceneObject)!;
        m_loopScrollWidget.Init(0, m_itemFriend, (row, index) => row.RefreshData(m_dataList[index]));
        UpdateApplyList();
    }

    private void UpdateApplyList()
    {
        m_goEmpty.SetActive(m_dataList.Count == 0);
        m_btnAcceptAll.sceneObject.SetActive(m_dataList.Count > 0);
        m_loopScrollWidget.SetItemCount(m_dataList.Count);
    }

    private void OnClickAcceptAllBtn() => FriendNetMsgMgr.Instance.HandleFriendAddReq(0, ApplyProcEnum.APPLY_PROC_ALLPASS);

    private void OnClickCloseBtn() => Close();
}

[Template("FriendApplyPage/m_itemFriend")]
public sealed partial class FriendApplyItem : UILoopItemWidget
{
    private FriendItemBaseInfo m_info = null!;
    private ContactsData m_data = null!;

    public void RefreshData(ContactsData data) => m_info.Refresh(m_data = data);

    protected override void BindMemberProperty() => m_info = CreateWidget<FriendItemBaseInfo>(m_itemBase)!;

    private void OnClickYesBtn() => FriendNetMsgMgr.Instance.HandleFriendAddReq(m_data.roleId, ApplyProcEnum.APPLY_PROC_PASS);

    private void OnClickNoBtn() => FriendNetMsgMgr.Instance.HandleFriendAddReq(m_data.roleId, ApplyProcEnum.APPLY_PROC_REFUSE);
}
