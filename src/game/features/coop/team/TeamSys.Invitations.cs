namespace Holm.Game;

using ResDef;

// Invitations that have come, those who can be invited, and how long the buttons for it wait.
public sealed partial class TeamSys
{
    private readonly OrderedDictionary<ulong, TeamInviteData> m_inviteDatas = [];
    private readonly OrderedDictionary<InvitePlayerType, List<TeamInviteData>> m_canInvitePlayerList = [];

    // Those who were invited a moment ago. They outlast a refresh of their list.
    private readonly Dictionary<(InvitePlayerType, ulong), TeamInviteData> m_invited = [];
    private readonly List<CSInviteFriendEntry> m_allInviteListEntry = [];
    private readonly TeamCountdown m_oneClickInviteTimer = new("TeamInviteOneClickTimer", static () => UI.UpdateOneClickInviteCD()),
        m_refreshBtnTimer = new("TeamInviteListRefreshCD", static () => UI.UpdateRefreshBtnCD()),
        m_oneClickRecruitTimer = new("TeamOneClickRecruitCD", static () => UI.UpdateRecruitBtnCD(TeamCardType.TEAM_CARD_TYPE_NORMAL)),
        m_leagueTimer = new("LeagueRecruitBtnCD", static () => UI.UpdateRecruitBtnCD(TeamCardType.TEAM_CARD_TYPE_LEAGUE)),
        m_autoRefreshInviteListTimer = new("TeamAutoRefreshListCD");

    public uint CurOneClickCDTime => m_oneClickInviteTimer.Left;
    public uint RefreshBtnCDTime => m_refreshBtnTimer.Left;
    public uint CurRecruitCDTime => m_oneClickRecruitTimer.Left;

    public uint CurLeagueRecruitCDTime
    {
        get => m_leagueTimer.Left;
        set => m_leagueTimer.Left = value;
    }

    /// <summary>How long a card holds.</summary>
    private static uint CDTime => Params.UInt(FuncIdDef.SendTeamCardDuration);
    private static uint RespondTime => Params.UInt(FuncIdDef.TeamInviteRespondTime);
    private static ITeamLogic Logic => GameEvent.Get<ITeamLogic>();

    /// <summary>Whether an invitation waits for its answer.</summary>
    public bool IsShouDaoYaoQing() => m_inviteDatas.Count > 0;

    public void GetAllInviteList(ref List<TeamInviteData> list)
    {
        list.Clear();
        list.AddRange(m_inviteDatas.Values);
    }

    public void UpdateBeInvitedData(CSNotifyInviteBattle? invitation)
    {
        if (invitation != null)
            AddBeInvitedData(invitation);
    }

    public void RemoveInviteData(ulong roleId)
    {
        if (m_inviteDatas.Remove(roleId, out var invitation))
        {
            invitation.DestroyTimer();
            Logic.OnInviteInfoChange();
        }
        if (m_inviteDatas.Count == 0)
            UI.OnUpdateInviteFromOthersUI();
    }

    public void UpdateRefuseInviteData(CSNotifyRefuseInviteBattle? refusal)
    {
        if (refusal != null)
            UIManager.ShowTipMsg(Texts.Coop.MateCantCome, refusal.RefuseRoleName);
    }

    /// <param name="list">Null while that list has never come.</param>
    public void GetCanInvitePlayerListByType(InvitePlayerType type, out List<TeamInviteData>? list) =>
        list = m_canInvitePlayerList.GetValueOrDefault(type);

    public void ClearCanInvitePlayerList(InvitePlayerType type) => m_canInvitePlayerList.GetValueOrDefault(type)?.Clear();

    public void UpdateCanInvitePlayerList(CSOneFriendData player, InvitePlayerType type) => List(new ContactsData(player, type), type);

    public void UpdateCanInvitePlayerList(CSMiniRoleBaseShowData member) =>
        List(new ContactsData(member), InvitePlayerType.LEAGUE_PLAYER_TYPE);

    /// <summary>Everybody of every list.</summary>
    public List<CSInviteFriendEntry> GetCurOneClickInviteEntryList()
    {
        m_allInviteListEntry.Clear();
        m_allInviteListEntry.AddRange(m_canInvitePlayerList.Values.SelectMany(static list => list).Select(static entry => entry.ToEntry()));
        return m_allInviteListEntry;
    }

    /// <summary>These were invited, from one list or from all.</summary>
    public void HandleInviteFriendBattleRes(List<CSInviteFriendEntry> invited, InvitePlayerType type)
    {
        var isOneClick = type == InvitePlayerType.MAXCNT;
        foreach (var (listType, list) in m_canInvitePlayerList.Where(each => isOneClick || each.Key == type))
        foreach (var entry in list.Where(entry => invited.Exists(player => player.RoleID == entry.RoleId)))
        {
            entry.DestroyTimer();
            entry.m_time = TimeUtil.GetServerSeconds() + (int)RespondTime;
            entry.m_timer = GameTimerMgr.Instance.CreateOnceTimer(
                $"{entry.RoleId} invite",
                RespondTime,
                () => InviteFriendOnTimeOut(listType, entry)
            );
            m_invited[(listType, entry.RoleId)] = entry;
        }
        if (isOneClick)
        {
            m_oneClickInviteTimer.Start(RespondTime);
            UI.UpdateTeamPlayerInfo();
        }
        Logic.OnInviteTimeChange();
    }

    public void CreateRefreshBtnCDTimer() => m_refreshBtnTimer.Start(Params.UInt(FuncIdDef.RefeshTeamInviteListCD));

    public void CreateRecruitBtnCDTimer() => m_oneClickRecruitTimer.Start(CDTime);

    public void LeagueRecruitBtnCDTimer() => m_leagueTimer.Start(CDTime);

    public void CreateAutoRefreshListTimer(Action refreshReqAct) =>
        m_autoRefreshInviteListTimer.Start(Params.UInt(FuncIdDef.AutoRefeshTeamInviteListCD), refreshReqAct);

    public void DestroyAutoRefreshListTimer() => m_autoRefreshInviteListTimer.Stop();

    private void AddBeInvitedData(CSNotifyInviteBattle push)
    {
        var invitation = new TeamInviteData();
        invitation.GenData(push);
        invitation.m_timer = GameTimerMgr.Instance.CreateOnceTimer(
            $"{invitation.RoleId} invited",
            RespondTime,
            () => RemoveInviteData(invitation.RoleId)
        );

        // The timer of an earlier one would end this one.
        m_inviteDatas.GetValueOrDefault(invitation.RoleId)?.DestroyTimer();
        m_inviteDatas[invitation.RoleId] = invitation;
        Logic.OnInviteInfoChange();
        UI.ShowInviteFromOthersUI(false, false);
    }

    private void List(ContactsData contact, InvitePlayerType type)
    {
        m_canInvitePlayerList.TryAdd(type, []);
        var list = m_canInvitePlayerList[type];
        var entry = list.Find(entry => entry.RoleId == contact.roleId);
        if (entry == null)
            list.Add(entry = m_invited.GetValueOrDefault((type, contact.roleId)) ?? new());
        entry.GenData(contact);
    }

    private void InviteFriendOnTimeOut(InvitePlayerType type, TeamInviteData entry)
    {
        entry.m_time = 0;
        entry.DestroyTimer();
        m_invited.Remove((type, entry.RoleId));
        Logic.OnInviteTimeChange();
    }

    private void ForgetInvitations()
    {
        foreach (var each in m_inviteDatas.Values.Concat(m_invited.Values))
            each.DestroyTimer();
        foreach (
            var countdown in (TeamCountdown[])
                [m_oneClickInviteTimer, m_refreshBtnTimer, m_oneClickRecruitTimer, m_leagueTimer, m_autoRefreshInviteListTimer]
        )
            countdown.Stop();
        m_inviteDatas.Clear();
        m_invited.Clear();
        m_canInvitePlayerList.Clear();
        m_allInviteListEntry.Clear();
    }
}
