/*
 * Lists the guild's members and lets the player choose the order by pressing one of four heads. A
 * press raises OnSortMemberList, which reaches both the panel, which fetches and draws the list,
 * and the heads, which recolour their arrows. The panel remembers the last key and direction, so
 * an update of the member data keeps the chosen order.
 */
namespace Holm.Game;

/// <summary>What an officer can do to a member. The three positions have the numbers of <see cref="LEAGUE_POS"/>.</summary>
public enum JiaZuMemberOperType
{
    /// <summary>
    /// The values below count on from this one, so GiveDeputy is 2, GiveElder 3 and GiveMember 4.
    /// Moving or inserting an entry would break the match with the positions.
    /// </summary>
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
    // So few rows leave room for a sign below them.
    private const int FewMembers = 2;

    private UIRecycleListWidget<JiaZuMemberItem> m_loopScrollWidget = null!;
    private JiaZuMemberSortType m_sortType = JiaZuMemberSortType.OnLineState;
    private JiaZuMemberSequenceType m_sequenceType;
    private List<LeagueMemberEntry> m_memberList = [];

    public void RefreshJiaZuMember(JiaZuMemberSortType sortType, JiaZuMemberSequenceType sequenceType)
    {
        (m_sortType, m_sequenceType) = (sortType, sequenceType);
        var before = m_memberList;
        // A copy of its own, so that the old list can still be compared with the new one even if
        // the manager sorts its list again.
        m_memberList = [.. JiaZuDataMgr.Instance.GetMemberList(sortType, sequenceType)];

        // An open menu would end up beside somebody else, or offer what no longer holds.
        if (!before.Select(Seat).SequenceEqual(m_memberList.Select(Seat)))
            GameEvent.Get<IJiaZuUI>().OnHideAllMemberDropDown();
        // Comes after the new list is in place, since the rows read m_memberList by index.
        m_loopScrollWidget.SetItemCount(m_memberList.Count);
        m_goRoom.SetActive(m_memberList.Count <= FewMembers);
        GameEvent.Get<IJiaZuUI>().RefreshDropDown();

        // What a menu depends on: who sits in a row and with which position. A change of power
        // alone leaves an open menu alone, unless it moves somebody to another row.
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
        // The index is cast to JiaZuMemberSortType below, so this order must follow the values of
        // that enum.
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
        // Heads of other keys become null here, which turns both of their arrows grey.
        m_curSequenceType = sortType == m_mineSortType ? sequenceType : null;
        m_imgPositive.color = m_curSequenceType == JiaZuMemberSequenceType.Positive ? s_selectColor : s_unSelectColor;
        m_imgAntithesis.color = m_curSequenceType == JiaZuMemberSequenceType.Antithesis ? s_selectColor : s_unSelectColor;
    }

    public void OnClickSort()
    {
        // A head that is not in use starts with Positive; pressed again it gives Antithesis, and
        // then Positive once more.
        var way =
            m_curSequenceType == JiaZuMemberSequenceType.Positive ? JiaZuMemberSequenceType.Antithesis : JiaZuMemberSequenceType.Positive;
        // The head does not change itself here: its colours follow when the event comes back to
        // RefreshShow.
        GameEvent.Get<IJiaZuUI>().OnSortMemberList(m_mineSortType, way);
    }

    protected override void RegisterEvent() =>
        AddUIEvent<JiaZuMemberSortType, JiaZuMemberSequenceType>(IJiaZuUI_Event.OnSortMemberList, RefreshShow);
}
