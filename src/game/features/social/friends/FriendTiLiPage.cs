namespace Holm.Game;

/// <summary>The gifts of stamina that wait.</summary>
[Template("FriendTiLiPage")]
public sealed partial class FriendTiLiPage : UIWindow
{
    private const float TakeAllPause = 4;

    private readonly List<ContactsData> m_dataList = FriendMgr.Instance.GetFriendTiLiData();
    private UIRecycleListWidget<FriendTiLiItem> m_loopScrollWidget = null!;
    private float m_canGetFrom;

    public override ModalType GetModalType() => ModalType.NormalHaveClose;

    protected override void RegisterEvent()
    {
        AddUIEvent(IFriendUI_Event.UpdateFriendData, RefreshPage);
        AddUIEvent(IFriendUI_Event.UpdateFriendTiLIData, RefreshPage);
    }

    protected override void OnCreate()
    {
        m_loopScrollWidget = CreateWidget<UIRecycleListWidget<FriendTiLiItem>>(m_scrollList.sceneObject)!;
        m_loopScrollWidget.Init(0, m_itemFriend, (row, index) => row.RefreshData(m_dataList[index]));
        RefreshPage();
    }

    private void RefreshPage()
    {
        var (hasGifts, left) = (m_dataList.Count > 0, FriendMgr.Instance.CanReceiveTiLiCnt());
        m_goEmpty.SetActive(!hasGifts);
        m_btnOneKeyReceive.sceneObject.SetActive(hasGifts && left > 0);
        m_btnNotActiveOneKey.sceneObject.SetActive(hasGifts && left == 0);
        m_textCanReceiveNum.SetActive(hasGifts);
        m_textCanReceiveNum.text = G.R(TextDefine.ID_LABEL_FRIEND_CAN_RECEIVE_TILI_NUM, left);
        m_loopScrollWidget.SetItemCount(m_dataList.Count);
    }

    private void OnClickOneKeyReceiveBtn()
    {
        if (Time.time < m_canGetFrom)
            return;
        m_canGetFrom = Time.time + TakeAllPause;
        FriendNetMsgMgr.Instance.FriendGetTiliReq(0, true);
    }

    private void OnClickCloseBtn() => Close();
}

[Template("FriendTiLiPage/m_itemFriend")]
public sealed partial class FriendTiLiItem : UILoopItemWidget
{
    private FriendItemBaseInfo m_info = null!;
    private ContactsData m_data = null!;

    public void RefreshData(ContactsData data)
    {
        m_info.Refresh(m_data = data, isPowerShort: false);
        m_textTile.text = $"{FriendCfgMgr.Instance.GetSendTiLiVal()}";
        var canTake = data.sendCnt < FriendCfgMgr.Instance.GetMaxSendTiLiCnt();
        m_btnGet.sceneObject.SetActive(canTake);
        m_btnGet.IsPromising = FriendMgr.Instance.CanReceiveTiLiCnt() > 0;
        m_btnNoGet.sceneObject.SetActive(!canTake);
        RefreshRedNode();
    }

    protected override void BindMemberProperty() => m_info = CreateWidget<FriendItemBaseInfo>(m_itemBase)!;

    protected override void RegisterEvent() => AddUIEvent(IChatUI_Event.OnPrivateChatUpdate, RefreshRedNode);

    private void RefreshRedNode() => m_info.Head.SetRedPoint(() => ChatSys.Instance.HasUnReadPrivateChatData(m_data.roleId));

    private void OnClickGetBtn() => FriendNetMsgMgr.Instance.FriendGetTiliReq(m_data.roleId, false);
}
