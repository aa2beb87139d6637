/*
 * Draws one row of the member list and runs the menu for changing that member's post. Init fills
 * the row and shows the menu button only if the player outranks the member and has something to do
 * to him. A press on the button works out the operations again and fills the menu; a choice goes
 * to Operate, which folds the menus and then asks, refuses or sends a request through JiaZuNetMgr.
 * A lower post number means a higher rank, and the comparisons here rest on that.
 */
namespace Holm.Game;

/// <summary>A member; for those who rank above him, with a menu.</summary>
[Template("JiaZuDaDianMemberPanel/m_itemJiaZuMember")]
public sealed partial class JiaZuMemberItem : UILoopItemWidget
{
    private List<JiaZuDropDownItem>? m_dropDownList;
    private PlayerHeadItem m_playerHeadItem = null!;
    private LeagueMemberEntry m_data = null!;

    private static JiaZuDataMgr Data => JiaZuDataMgr.Instance;

    /// <summary>
    /// The arms are tried in order, and their edges differ. Ninety minutes away gives 1 hour,
    /// exactly one day still counts as 24 hours, and anything over a week gets the general text. A
    /// logout time ahead of the server clock gives a negative span, shown as plain offline.
    /// </summary>
    public static string DisplayOffLineTime(uint lastLoginOutTime) =>
        (TimeUtil.GetServerSeconds() - lastLoginOutTime) switch
        {
            < 0 => G.R(TextDefine.ID_LABEL_COMM_OFFLINE),
            < TimeUtil.Hour and var away => G.R(Texts.Guild.MinutesAgo, away / TimeUtil.Minute),
            <= TimeUtil.Day and var away => G.R(Texts.Guild.HoursAgo, away / TimeUtil.Hour),
            <= TimeUtil.Week and var away => G.R(Texts.Guild.DaysAgo, away / TimeUtil.Day),
            _ => G.R(TextDefine.ID_LABEL_JIAZU_LIXIAN),
        };

    public void Init(LeagueMemberEntry data)
    {
        var role = data.RoleBaseData;
        // Must be set before the menu button is judged below, because GetOperList reads the post
        // from m_data.
        m_data = data;
        // A placeholder entry keeps its place in the list but shows nothing. The rest of the row
        // is filled all the same, so it needs its role data too.
        m_goRoot.SetActive(data.Pos != JiaZuDataMgr.PlaceholderPos);
        UICommonCfg.SetSprite(sceneObject.GetComponent<Image>(), data.IsSelf() ? "row-self" : "row");
        m_playerHeadItem.SetValue(role.Head, role.HeadSex, role.HeadFrame, role.HeadURL);
        m_playerHeadItem.SetLv(role.Level, true);
        m_textName.text = role.RoleName;
        m_textZhanli.text = $"{role.FightVal}";
        m_textWeekActivity.text = $"{data.WeekActive}";
        // A post without a row in the table shows no title.
        m_textCareer.text = JiaZuCfgMgr.Instance.GetJiaZuGrantConfigById(data.Pos)?.CareerName ?? "";
        UICommonCfg.SetSprite(m_goCareer.GetComponent<Image>(), data.Pos < (int)LEAGUE_POS.LEAGUE_POS_NORMAL ? "badge-hot" : "badge");
        m_goCrown.SetActive(data.Pos == (int)LEAGUE_POS.LEAGUE_POS_LEADER);
        m_textOnLineState.text =
            data.Online == 1
                ? GuildLooks.Tinted(G.R(TextDefine.ID_LABEL_COMM_ONLINE), "5F8C37")
                : GuildLooks.Tinted(DisplayOffLineTime(data.LastOnlineTime), "7081B0");
        // Equal posts fail the test, so the player's own row has no menu.
        m_btnDropDown.sceneObject.SetActive((int)Data.MineCareer < data.Pos && GetOperList().Any());
    }

    protected override void BindMemberProperty()
    {
        m_playerHeadItem = CreateWidgetByType<PlayerHeadItem>(m_tfHead)!;
        // Reads m_data at the click, not now: the row is reused, and the details must be those of
        // the member it shows at that moment.
        m_playerHeadItem.BinkAction(() => m_data.ShowDetails());
    }

    /// <summary>
    /// Operate raises this event, and every row that listens folds its own menu, whichever of them
    /// was open.
    /// </summary>
    protected override void RegisterEvent() =>
        AddUIEvent(IJiaZuUI_Event.OnHideAllMemberDropDown, () => m_tfDropDown.sceneObject.SetActive(false));

    /// <summary>
    /// The labels for deputy and elder show how many there are against the grade's limit, as
    /// counted when the menu opens. Whatever has no arm of its own gets the label for sending away.
    /// </summary>
    private static string LabelOf(JiaZuMemberOperType operation, LeagueGradeConfig grade) =>
        operation switch
        {
            JiaZuMemberOperType.Abdicate => G.R(Texts.Guild.MakeLeader),
            JiaZuMemberOperType.GiveDeputy => G.R(Texts.Guild.Deputies, Data.DeputyNum, grade.DeputyNumLimit),
            JiaZuMemberOperType.GiveElder => G.R(Texts.Guild.Elders, Data.ElderNum, grade.ElderNumLimit),
            JiaZuMemberOperType.GiveMember => G.R(TextDefine.ID_LABEL_JIAZU_MEMBER),
            _ => G.R(Texts.Guild.SendAway),
        };

    /// <summary>
    /// Handing over the lead and sending a member away are put to the player as questions first.
    /// The other posts are sent at once, unless the post is full.
    /// </summary>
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
                    () => net.OnJiaZuLeaderTransferReq(member.RoleID),
                    Data.WhileAbove(member.RoleID, LeagueGrantType.LEAGUE_GRANT_ABDICATION)
                );
                break;
            case JiaZuMemberOperType.Remove:
                GuildLooks.Ask(
                    TextDefine.ID_LABEL_COMM_TIP,
                    G.R(Texts.Guild.AskSendAway, member.RoleName),
                    TextDefine.ID_LABEL_COMM_CONFIRM,
                    () => net.OnJiaZuKickReq(member.RoleID),
                    Data.WhileAbove(member.RoleID, LeagueGrantType.LEAGUE_GRANT_REMOVE_MEMBER),
                    isYesLikely: false
                );
                break;
            // With 2 deputies of 2 allowed, this case catches the choice and shows a tip. With 1
            // of 2 the guard fails and the choice falls to the default below.
            case JiaZuMemberOperType.GiveDeputy when Data.DeputyNum >= grade.DeputyNumLimit:
                UIManager.ShowTipMsg(TextDefine.ID_LABEL_JIAZU_FUZUZHANG_FULL);
                break;
            case JiaZuMemberOperType.GiveElder when Data.ElderNum >= grade.ElderNumLimit:
                UIManager.ShowTipMsg(TextDefine.ID_LABEL_JIAZU_ZHANGLAO_FULL);
                break;
            default:
                // The operation's number is sent as the post itself, so the operations for posts
                // must keep the same numbers as LEAGUE_POS.
                net.OnJiaZuApointReq((uint)operation, member.RoleID);
                break;
        }
    }

    /// <summary>
    /// Runs lazily: a caller that wants a fixed list has to copy it, while Init stops at the first
    /// entry.
    /// </summary>
    private IEnumerable<JiaZuMemberOperType> GetOperList()
    {
        if (Data.MineCareer == LEAGUE_POS.LEAGUE_POS_NORMAL)
            yield break;
        if (Data.CheckIsHasGrant(LeagueGrantType.LEAGUE_GRANT_ABDICATION))
            yield return JiaZuMemberOperType.Abdicate;
        // Starts one below the player's own post, so he can give away neither his own nor a higher
        // one here. If his post is p and the normal one p + 3, a member at p + 2 is offered p + 1
        // and p + 3.
        for (var pos = Data.MineCareer + 1; pos <= LEAGUE_POS.LEAGUE_POS_NORMAL; pos++)
            if ((int)pos != m_data.Pos)
                yield return (JiaZuMemberOperType)pos;
        if (Data.CheckIsHasGrant(LeagueGrantType.LEAGUE_GRANT_REMOVE_MEMBER))
            yield return JiaZuMemberOperType.Remove;
    }

    private void OnClickDropDownBtn()
    {
        // Without the grade row there are no limits to show or to test, so the menu stays shut.
        if (Data.Grade is not { } grade)
            return;
        // Both are fixed at this moment. The row may be filled with another member while the menu
        // is open, and the choice must still reach the one it was opened for.
        var (operations, member) = (GetOperList().ToList(), m_data.RoleBaseData);
        m_tfDropDown.sceneObject.SetActive(true);
        this.Fill(
            ref m_dropDownList,
            operations,
            m_tfDropDown,
            (item, operation) =>
                item.Init(
                    LabelOf(operation, grade),
                    isLoss: operation == JiaZuMemberOperType.Remove,
                    () => Operate(operation, member, grade)
                )
        );
        GameEvent.Get<IJiaZuUI>().OnShowMemberDropDownMask();
    }
}
