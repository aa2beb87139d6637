namespace Holm.Game;

/// <summary>What an officer can do to a member. The three positions have the numbers of <see cref="LEAGUE_POS"/>.</summary>
public enum JiaZuMemberOperType
{
    Abdicate = 1,
    GiveDeputy,
    GiveElder,
    GiveMember,
    Remove,
}

/// <summary>The members, sorted in one of four ways.</summary>
[Template("JiaZuDaDianMemberPanel")]
public sealed partial class JiaZuDaDianMemberPanel : ChildPageBase
{
    private UIRecycleListWidget<JiaZuMemberItem> m_loopScrollWidget = null!;
    private JiaZuMemberSortType m_sortType = JiaZuMemberSortType.OnLineState;
    private JiaZuMemberSequenceType m_sequenceType;
    private List<LeagueMemberEntry> m_memberList = [];

    public void RefreshJiaZuMember(JiaZuMemberSortType sortType, JiaZuMemberSequenceType sequenceType)
    {
        (m_sortType, m_sequenceType) = (sortType, sequenceType);
        var before = m_memberList;
        m_memberList = [.. JiaZuDataMgr.Instance.GetMemberList(sortType, sequenceType)];

        // An open menu would end up beside somebody else, or offer what no longer holds.
        if (!before.Select(Seat).SequenceEqual(m_memberList.Select(Seat)))
            GameEvent.Get<IJiaZuUI>().OnHideAllMemberDropDown();
        m_loopScrollWidget.SetItemCount(m_memberList.Count);
        GameEvent.Get<IJiaZuUI>().RefreshDropDown();

        static (ulong, int) Seat(LeagueMemberEntry member) => (member.RoleBaseData.RoleID, member.Pos);
    }

    protected override void RegisterEvent()
    {
        AddUIEvent(IJiaZuUI_Event.UpdateJiaZuMemberData, () => RefreshJiaZuMember(m_sortType, m_sequenceType));
        AddUIEvent<JiaZuMemberSortType, JiaZuMemberSequenceType>(IJiaZuUI_Event.OnSortMemberList, RefreshJiaZuMember);
    }

    protected override void OnCreate()
    {
        m_loopScrollWidget = CreateWidget<UIRecycleListWidget<JiaZuMemberItem>>(m_scrollList.sceneObject)!;
        m_loopScrollWidget.Init(0, m_itemJiaZuMember, (row, i) => row.Init(m_memberList[i]));
        SceneObject[] heads = [m_itemSortPower, m_itemSortCareer, m_itemSortActivity, m_itemSortOnLineState];
        foreach (var (key, head) in heads.Index())
            CreateWidget<JiaZuMemberSortItem>(head)!.InitData((JiaZuMemberSortType)key, m_sortType, m_sequenceType);
        RefreshJiaZuMember(m_sortType, m_sequenceType);
    }
}

/// <summary>Sorts by its key; pressed again, the other way round.</summary>
[Template("JiaZuDaDianMemberPanel/m_itemSortPower")]
public sealed partial class JiaZuMemberSortItem : UIEventItem<JiaZuMemberSortItem>
{
    private static readonly Color s_selectColor = UICommonCfg.ParseColor("FFC93A"),
        s_unSelectColor = UICommonCfg.ParseColor("8E91A2");

    private JiaZuMemberSortType m_mineSortType;

    // Null while the list is sorted by another key.
    private JiaZuMemberSequenceType? m_curSequenceType;

    public void InitData(JiaZuMemberSortType sortType, JiaZuMemberSortType curSortType, JiaZuMemberSequenceType curSequenceType)
    {
        m_mineSortType = sortType;
        BindClickEvent(_ => OnClickSort());
        RefreshShow(curSortType, curSequenceType);
    }

    public void RefreshShow(JiaZuMemberSortType sortType, JiaZuMemberSequenceType sequenceType)
    {
        m_curSequenceType = sortType == m_mineSortType ? sequenceType : null;
        m_imgPositive.color = m_curSequenceType == JiaZuMemberSequenceType.Positive ? s_selectColor : s_unSelectColor;
        m_imgAntithesis.color = m_curSequenceType == JiaZuMemberSequenceType.Antithesis ? s_selectColor : s_unSelectColor;
    }

    public void OnClickSort()
    {
        var way =
            m_curSequenceType == JiaZuMemberSequenceType.Positive ? JiaZuMemberSequenceType.Antithesis : JiaZuMemberSequenceType.Positive;
        GameEvent.Get<IJiaZuUI>().OnSortMemberList(m_mineSortType, way);
    }

    protected override void RegisterEvent() =>
        AddUIEvent<JiaZuMemberSortType, JiaZuMemberSequenceType>(IJiaZuUI_Event.OnSortMemberList, RefreshShow);
}

/// <summary>A member; for those who rank above him, with a menu.</summary>
[Template("JiaZuDaDianMemberPanel/m_itemJiaZuMember")]
public sealed partial class JiaZuMemberItem : UILoopItemWidget
{
    private List<JiaZuDropDownItem>? m_dropDownList;
    private PlayerHeadItem m_playerHeadItem = null!;
    private LeagueMemberEntry m_data = null!;

    private static JiaZuDataMgr Data => JiaZuDataMgr.Instance;

    public static string DisplayOffLineTime(uint lastLoginOutTime) =>
        (TimeUtil.GetServerSeconds() - lastLoginOutTime) switch
        {
            < 0 => G.R(TextDefine.ID_LABEL_COMM_OFFLINE),
            < TimeUtil.Hour and var away => G.R(TextDefine.LabelId20370098, away / TimeUtil.Minute),
            <= TimeUtil.Day and var away => G.R(TextDefine.LabelId20370099, away / TimeUtil.Hour),
            <= TimeUtil.Week and var away => G.R(TextDefine.LabelId20370100, away / TimeUtil.Day),
            _ => G.R(TextDefine.ID_LABEL_JIAZU_LIXIAN),
        };

    public void Init(LeagueMemberEntry data)
    {
        var role = data.RoleBaseData;
        m_data = data;
        m_goRoot.SetActive(data.Pos != JiaZuDataMgr.PlaceholderPos);
        UICommonCfg.SetSprite(sceneObject.GetComponent<Image>(), data.IsSelf() ? "row-self" : "row");
        m_playerHeadItem.SetValue(role.Head, role.HeadSex, role.HeadFrame, role.HeadURL);
        m_playerHeadItem.SetLv(role.Level, true);
        (m_textName.text, m_textZhanli.text, m_textWeekActivity.text) = (role.RoleName, $"{role.FightVal}", $"{data.WeekActive}");
        m_textCareer.text = JiaZuCfgMgr.Instance.GetJiaZuGrantConfigById(data.Pos)?.CareerName ?? "";
        m_textOnLineState.text =
            data.Online == 1
                ? GuildLooks.Tinted(G.R(TextDefine.ID_LABEL_COMM_ONLINE), "5F8C37")
                : GuildLooks.Tinted(DisplayOffLineTime(data.LastOnlineTime), "7081B0");
        m_btnDropDown.sceneObject.SetActive((int)Data.MineCareer < data.Pos && GetOperList().Any());
    }

    protected override void BindMemberProperty()
    {
        m_playerHeadItem = CreateWidgetByType<PlayerHeadItem>(m_tfHead)!;
        m_playerHeadItem.BinkAction(() => m_data.ShowDetails());
    }

    protected override void RegisterEvent() =>
        AddUIEvent(IJiaZuUI_Event.OnHideAllMemberDropDown, () => m_tfDropDown.sceneObject.SetActive(false));

    private static string LabelOf(JiaZuMemberOperType operation, LeagueGradeConfig grade) =>
        operation switch
        {
            JiaZuMemberOperType.Abdicate => G.R(TextDefine.LabelId20370090),
            JiaZuMemberOperType.GiveDeputy => G.R(TextDefine.LabelId20370091, Data.DeputyNum, grade.DeputyNumLimit),
            JiaZuMemberOperType.GiveElder => G.R(TextDefine.LabelId20370092, Data.ElderNum, grade.ElderNumLimit),
            JiaZuMemberOperType.GiveMember => G.R(TextDefine.ID_LABEL_JIAZU_MEMBER),
            _ => G.R(TextDefine.LabelId20370093),
        };

    private static void Operate(JiaZuMemberOperType operation, CSMiniRoleBaseShowData member, LeagueGradeConfig grade)
    {
        var net = JiaZuNetMgr.Instance;
        GameEvent.Get<IJiaZuUI>().OnHideAllMemberDropDown();
        switch (operation)
        {
            case JiaZuMemberOperType.Abdicate:
                GuildLooks.Ask(
                    TextDefine.ID_LABEL_JIAZU_SHANRANGZUZHANG,
                    G.R(TextDefine.ID_LABEL_JIAZU_SHANRANG_TIP, member.RoleName),
                    TextDefine.ID_LABEL_JIAZU_SHANRANG,
                    () => net.OnJiaZuLeaderTransferReq(member.RoleID)
                );
                break;
            case JiaZuMemberOperType.Remove:
                GuildLooks.Ask(
                    TextDefine.ID_LABEL_COMM_TIP,
                    G.R(TextDefine.LabelId20370120),
                    TextDefine.ID_LABEL_COMM_CONFIRM,
                    () => net.OnJiaZuKickReq(member.RoleID),
                    isYesLikely: false
                );
                break;
            case JiaZuMemberOperType.GiveDeputy when Data.DeputyNum >= grade.DeputyNumLimit:
                UIManager.ShowTipMsg(TextDefine.ID_LABEL_JIAZU_FUZUZHANG_FULL);
                break;
            case JiaZuMemberOperType.GiveElder when Data.ElderNum >= grade.ElderNumLimit:
                UIManager.ShowTipMsg(TextDefine.ID_LABEL_JIAZU_ZHANGLAO_FULL);
                break;
            default:
                net.OnJiaZuApointReq((uint)operation, member.RoleID);
                break;
        }
    }

    private IEnumerable<JiaZuMemberOperType> GetOperList()
    {
        if (Data.MineCareer == LEAGUE_POS.LEAGUE_POS_NORMAL)
            yield break;
        if (Data.CheckIsHasGrant(LeagueGrantType.LEAGUE_GRANT_ABDICATION))
            yield return JiaZuMemberOperType.Abdicate;
        for (var pos = Data.MineCareer + 1; pos <= LEAGUE_POS.LEAGUE_POS_NORMAL; pos++)
            if ((int)pos != m_data.Pos)
                yield return (JiaZuMemberOperType)pos;
        if (Data.CheckIsHasGrant(LeagueGrantType.LEAGUE_GRANT_REMOVE_MEMBER))
            yield return JiaZuMemberOperType.Remove;
    }

    private void OnClickDropDownBtn()
    {
        if (Data.Grade is not { } grade)
            return;
        var (operations, member) = (GetOperList().ToList(), m_data.RoleBaseData);
        m_tfDropDown.sceneObject.SetActive(true);
        AdjustIconNum(ref m_dropDownList, operations.Count, m_tfDropDown);
        foreach (var (item, operation) in m_dropDownList.Zip(operations))
            item.Init(LabelOf(operation, grade), isLoss: operation == JiaZuMemberOperType.Remove, () => Operate(operation, member, grade));
        GameEvent.Get<IJiaZuUI>().OnShowMemberDropDownMask();
    }
}
