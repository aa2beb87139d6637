/*
 * Opens the friends window when the ShowFriendUI event is raised, and fills it with three pages
 * behind tabs. On creation the window builds its tabs and then asks the server for the friend data
 * again. FriendItemBaseInfo is the shared part of a row: it writes one player's head, name, power
 * and presence from a ContactsData. Its head widget is made in BindMemberProperty, which has to
 * run before Refresh.
 */
namespace Holm.Game;

public sealed class FriendUIController : IUiController
{
    public void RegUIMessage() => GameEvent.AddListener<FriendUITabType>(IFriendUI_Event.ShowFriendUI, ShowFriendUI);

    private static void ShowFriendUI(FriendUITabType tabType) => UISys.Mgr.ShowWindowAsync<FriendUI>();
}

/// <summary>Friends, players to add, and those who are blocked.</summary>
[Template("FriendUI")]
public sealed partial class FriendUI : UIWindow
{
    private SwitchPageMgr m_switchPageMgr = null!;

    public override ModalType GetModalType() => ModalType.NormalHaveClose;

    protected override void OnCreate()
    {
        CreateSwitch();
        AudioSys.GameMgr.PlayUISoundEffect(SysEffectSoundID.SysSoundCommonTips);

        // Who is online may have changed since the list came.
        FriendNetMsgMgr.Instance.FriendDataReq();
    }

    private void CreateSwitch()
    {
        // Pages, tab and red dots are all keyed by the integer value of FriendUITabType, so a page
        // and its dot meet only if both use the same member.
        m_switchPageMgr = new SwitchPageMgr(m_tfTabNode, m_tfActivityNode, this);
        m_switchPageMgr.BindChildPage<FriendListPage>((int)FriendUITabType.Friend, TextDefine.ID_LABEL_FRIEND_MY_TAB);
        m_switchPageMgr.BindChildPage<FriendAddPage>((int)FriendUITabType.Add, TextDefine.ID_TIPS_FRIEND_ADD);
        m_switchPageMgr.BindChildPage<FriendBlackPage>((int)FriendUITabType.Black, TextDefine.ID_LABEL_FRIEND_BLACK_TAK);
        m_switchPageMgr.CreatTab<FootTab>((int)FriendUITabType.Friend);
        m_switchPageMgr.SetTabRedNode((int)FriendUITabType.Friend, FriendMgr.Instance.CheckTiLiRedNode);
        m_switchPageMgr.SetTabRedNode((int)FriendUITabType.Add, FriendMgr.Instance.CheckApplyRedNote);
    }

    private void OnClickCloseBtn() => Close();
}

/// <summary>Who a row is about. His head opens his card.</summary>
[Template("FriendItemBaseInfo")]
public sealed partial class FriendItemBaseInfo : UIWindowWidget
{
    public PlayerHeadItem Head { get; private set; } = null!;

    public void Refresh(ContactsData data, bool showsPresence = false, bool isPowerShort = true)
    {
        Head.SetValue(data, true);
        Head.SetLv(data.level, true);
        // The action captures this very data, so it has to be bound again with every refresh, or a
        // reused row would open the former player's card.
        Head.BinkAction(() => FriendMgr.Instance.ShowPlayerDetail(data));
        m_textName.text = data.roleName;
        PlayerRows.StyleName(m_textName, data.HaveBuyYueKa);
        m_textZhanLiNum.text = isPowerShort ? Amounts.Short(data.teamFightVal) : $"{data.teamFightVal}";
        // Without showsPresence both labels are hidden; with it exactly one of them is seen.
        m_textOnline.SetActive(showsPresence && data.isOnline);
        m_textOffline.SetActive(showsPresence && !data.isOnline);
        m_textOffline.text = FriendMgr.Instance.DisplayOffLineTime(data.LastLogoutTime);
    }

    protected override void BindMemberProperty() => Head = CreateWidgetByType<PlayerHeadItem>(m_tfHead)!;
}
