namespace Holm.Game;

/// <summary>Suggested players, or the one that a search has found.</summary>
[Template("FriendAddPage")]
public sealed partial class FriendAddPage : ChildPageBase
{
    private List<FriendAddItem>? m_friendAddItems;

    protected override void RegisterEvent()
    {
        AddUIEvent<FriendSearchResultData>(IFriendUI_Event.UpdateSearchData, found => List(found.GetDataList()));
        AddUIEvent(IFriendUI_Event.UpdateRecommonFriend, RefreshPage);
    }

    protected override void OnCreate()
    {
        m_inputID.onSubmit.AddListener(_ => OnClickSearchBtn());
        RefreshPage();
        ShowDot(m_goApplyRedPoint, FriendMgr.Instance.CheckApplyRedNote);
    }

    private void RefreshPage() => List(FriendMgr.Instance.GetFindData());

    private void List(List<ContactsData> players)
    {
        this.Fill(ref m_friendAddItems, players, m_tfRows, (row, player) => row.RefreshData(player), m_itemFriend);
        m_goEmpty.SetActive(players.Count == 0);
    }

    private void OnClickSearchBtn()
    {
        if (m_inputID.text != "")
            FriendNetMsgMgr.Instance.FriendSearchReq(m_inputID.text);
        else
            UIManager.ShowTipMsg(Texts.Social.SaySomething);
    }

    private void OnClickRefreshBtn() => FriendNetMsgMgr.Instance.FriendReCommendReq();

    private void OnClickApplyListBtn() => UISys.Mgr.ShowWindowAsync<FriendApplyPage>();
}

[Template("FriendAddPage/m_itemFriend")]
public sealed partial class FriendAddItem : UIWindowWidget
{
    private FriendItemBaseInfo m_info = null!;
    private ContactsData m_data = null!;

    public void RefreshData(ContactsData data)
    {
        m_info.Refresh(m_data = data);
        ChangeBtnState(false);
    }

    protected override void BindMemberProperty() => m_info = CreateWidget<FriendItemBaseInfo>(m_itemBase)!;

    private void ChangeBtnState(bool isAlready)
    {
        m_btnAdd.sceneObject.SetActive(!isAlready);
        m_btnAlreadyAdd.sceneObject.SetActive(isAlready);
    }

    private void OnClickAddBtn()
    {
        // By the time of the answer the row may show another player.
        var asked = m_data;
        FriendNetMsgMgr.Instance.FriendAddReq(
            asked.roleId,
            () =>
            {
                if (!IsDestroyed && m_data == asked)
                    ChangeBtnState(true);
            }
        );
    }
}
