namespace Holm.Game;

/// <summary>The player's guild as the server has told of it: its record, members, applicants and log, and the guilds that one could join.</summary>
public sealed partial class JiaZuDataMgr : DataCenterModule<JiaZuDataMgr>
{
    /// <summary>The position of a row that only holds a place.</summary>
    public const int PlaceholderPos = -1;

    private readonly List<LeagueMemberEntry> m_memberList = [];
    private readonly List<LeagueApplyEntry> m_applyList = [];
    private readonly Dictionary<int, CSFlagUnlockEntry> m_dictUnlockFlag = [],
        m_dictUnlockTotem = [];
    private readonly List<LeagueFlagConfig> m_flagsCfgs = [],
        m_totemCfgs = [];
    private readonly List<ulong> m_applyJiaZuIDList = [];

    // The first member of each position: he sets its tasks.
    private readonly Dictionary<int, LeagueMemberEntry> m_taskReleaseDic = [];
    private uint m_lastLeaveTime;
    private bool m_isClickDaDian;

    /// <summary>0 for a player without a guild.</summary>
    public ulong JiaZuID { get; private set; }
    public string JiaZuName { get; private set; } = "";
    public int JiaZuFlag { get; private set; }
    public int JiaZuTotem { get; private set; }
    public int JiaZuLevel { get; private set; }
    public int JiaZuExp { get; private set; }

    /// <summary>For the members.</summary>
    public string JiaZuNotice { get; private set; } = "";

    /// <summary>For those who might join.</summary>
    public string JiaZuDeclaration { get; private set; } = "";
    public CSLeagueJoinCondition? JiaZuJoinCondition { get; private set; }

    /// <summary>The second from which the guild may have another name.</summary>
    public uint JiaZuChangeNameCD { get; private set; }
    public uint AutoDissolveTime { get; private set; }
    public LEAGUE_POS MineCareer { get; private set; }
    public int JiaZuMemberNum { get; private set; }
    public int DeputyNum { get; private set; }
    public int ElderNum { get; private set; }

    /// <summary>The leader, as the list of members shows him.</summary>
    public CSMiniRoleBaseShowData? SuzerainInfo { get; private set; }

    /// <summary>All about the leader, once it was asked for.</summary>
    public OtherPlayerData? SuzerainData { get; set; }
    public LeagueLogData? LogData { get; private set; }

    /// <summary>What was last recommended or found.</summary>
    public List<LeagueShowData> RecommendDataLst { get; } = [];

    /// <summary>The row of the guild's level. Windows are told of the guild's end before they close.</summary>
    public LeagueGradeConfig? Grade => JiaZuID == 0 ? null : Tables.GetJiaZuGradeConfigByLv(JiaZuLevel);

    /// <summary>Seconds between leaving a guild and joining one.</summary>
    public static int ExitCD => (int)Tables.GetFloatParam(LeagueParamType.LEAGUE_DISSOLVE_OR_EXIT_CD);

    private static JiaZuCfgMgr Tables => JiaZuCfgMgr.Instance;
    private static IJiaZuUI Events => GameEvent.Get<IJiaZuUI>();
    private static ulong OwnId => PlayerData.Current?.roleid ?? 0;

    /// <summary>Leads to the guilds that one could join; false, with a tip, for a player who may not have one yet.</summary>
    public static bool FindGuild()
    {
        var isOpen = FuncOpenMgr.Instance.CheckFuncOpen(FuncType.FUNC_TYPE_LEAGUE, true);
        if (isOpen)
            Events.ShowJiaZuRecommendJoinUI();
        return isOpen;
    }

    public override void OnRoleLogout()
    {
        m_lastLeaveTime = 0;
        m_jiaZuBuildProgressCfg.Clear();
        ClearData();
        ClearDiscountStoreData();
    }

    public void UpdateJiaZuData(CSNotifyLeagueData data)
    {
        UpdateJiaZuApplyData(data.LeagueApplyData);
        UpdateJiaZuBaseData(data.LeagueBaseData);
        UpdateJiaZuMemberData(data.LeagueMemberData);
        UpdateJiaZuLogData(data.LeagueLogData);
        JiaZuBossDataMgr.Instance.UpdateNotifyGangBossDates(data.LeagueBossData);
        Events.UpdateJiaZuData();
    }

    public void UpdateJiaZuBaseData(LeagueBaseData data)
    {
        JiaZuID = data.LeagueID;
        JiaZuName = data.LeagueName;
        JiaZuFlag = data.LeagueFlag;
        JiaZuTotem = data.LeagueTotem;
        JiaZuLevel = data.Level;
        JiaZuExp = unchecked((int)data.Exp);
        DailyBuildProgress = data.BuildProgress;
        (JiaZuNotice, JiaZuDeclaration) = (data.LeagueNotice, data.LeagueDeclaration);
        (JiaZuChangeNameCD, AutoDissolveTime) = (data.ModifyNameCD, data.AutoDissolveTime);
        JiaZuJoinCondition = ProtoUtil.Clone(data.JoinCondition);

        m_dictUnlockFlag.Clear();
        m_dictUnlockTotem.Clear();
        foreach (var entry in ProtoUtil.CloneAll(data.FlagUnlockList, data.FlagUnlockNum))
            UnlockedOf((LeagueFlagType)entry.FlagType)?[entry.FlagID] = entry;
        Events.UpdateJiaZuBaseData();
    }

    public void UpdateJiaZuApplyData(LeagueApplyData data)
    {
        Replace(m_applyList, ProtoUtil.CloneAll(data.ApplyList, data.ApplyCnt));
        Events.UpdateJiaZuApplyData();
    }

    public void UpdateJiaZuMemberData(LeagueMemberData data)
    {
        Replace(m_memberList, ProtoUtil.CloneAll(data.MemberList, data.MemberCnt));
        JiaZuMemberNum = data.MemberCnt;
        DeputyNum = m_memberList.Count(static member => member.Pos == (int)LEAGUE_POS.LEAGUE_POS_VICE_LEADER);
        ElderNum = m_memberList.Count(static member => member.Pos == (int)LEAGUE_POS.LEAGUE_POS_ZHANGLAO);
        m_taskReleaseDic.Clear();
        foreach (var member in m_memberList)
            m_taskReleaseDic.TryAdd(member.Pos, member);

        OfferMembersToTeams();
        FindPositions();
        Events.UpdateJiaZuMemberData();
    }

    public void UpdateJiaZuLogData(LeagueLogData? data)
    {
        if (data == null)
            return;
        LogData = ProtoUtil.Clone(data);
        Replace(BuildLogList, LogData.BuildLogList.Take(LogData.BuildLogCnt));
        Events.UpdateJiaZuLogData();
    }

    /// <summary>The player's own record. It is the only way to lose a guild.</summary>
    public void UpdateJiaZuPlayerData(CSNotifyRoleLeagueData data)
    {
        if (data.LeagueID == 0)
        {
            ClearData();
            Events.CloseJiaZuAllUI();
        }
        (m_lastLeaveTime, DailyTaskActive) = (data.LastLeaveTime, data.TaskActive);
        (DiscountGiftCD, BuyDiscountGiftTime) = (data.DiscountGiftCD, data.BuyDiscountGiftTime);
        Replace(m_jiaZuDailyBuildList, data.DailyBuildList.Take(data.DailyBuildCnt).Select(ProtoUtil.Clone));
        Replace(m_awardBuildList, data.AwardBuildList.Take(data.AwardBuildCnt));
        Replace(m_applyJiaZuIDList, data.ApplyLeagueList.Take(data.ApplyLeagueCnt));
        Replace(m_jiaZuTaskLst, ProtoUtil.CloneAll(data.TaskList, data.TaskCnt));
        Replace(m_jiaZuTaskActiveLst, data.TaskActiveList.Take(data.TaskActiveCnt));
        Events.UpdateJiaZuPlayerData();
    }

    public void UpdateJiaZuRecommendData(CSRefreshLeagueListRes data) => SetRecommended(data.LeagueList, data.LeagueCnt);

    public void UpdateJiaZuSearchData(CSSearchLeagueRes data) => SetRecommended(data.LeagueList, data.LeagueCnt);

    public void UpdateSuzerainData(OtherPlayerData data)
    {
        SuzerainData = data;
        Events.UpdateSuzerainData();
    }

    /// <summary>The guild itself stays until the player's own record says that it is gone.</summary>
    public void OnLeaveJiaZu() => Events.OnLeaveJiaZu();

    /// <summary>Seconds until the player may join a guild again; 0 or less when he may.</summary>
    public float GetJoinCD() => (long)m_lastLeaveTime + ExitCD - TimeUtil.GetServerSeconds();

    public LeagueMemberEntry? GetCSGangMemberEntryByRoleID(ulong roleID) =>
        m_memberList.Find(member => member.RoleBaseData.RoleID == roleID);

    /// <summary>The list itself, which the next call sorts anew.</summary>
    public List<LeagueMemberEntry> GetMemberList(JiaZuMemberSortType sortType, JiaZuMemberSequenceType sequenceType)
    {
        if (m_memberList.FindLastIndex(static member => member.Pos == PlaceholderPos) is >= 0 and var placeholder)
            m_memberList.RemoveAt(placeholder);

        var way = sequenceType == JiaZuMemberSequenceType.Antithesis ? 1 : -1;
        Comparison<LeagueMemberEntry>? order = sortType switch
        {
            JiaZuMemberSortType.Power => (a, b) => way * Power(a, b),
            JiaZuMemberSortType.Career => (a, b) => a.Pos != b.Pos ? way * b.Pos.CompareTo(a.Pos) : Power(b, a),
            JiaZuMemberSortType.WeekActive => (a, b) => way * a.WeekActive.CompareTo(b.WeekActive),
            JiaZuMemberSortType.OnLineState => (a, b) =>
                way
                * (a.Online, b.Pos, a.WeekActive, a.RoleBaseData.FightVal).CompareTo(
                    (b.Online, a.Pos, b.WeekActive, b.RoleBaseData.FightVal)
                ),
            JiaZuMemberSortType.BossProcess => (a, b) => way * a.BossProgress.CompareTo(b.BossProgress),
            _ => null,
        };
        if (order != null)
            m_memberList.Sort(order);
        return m_memberList;

        static int Power(LeagueMemberEntry a, LeagueMemberEntry b) => a.RoleBaseData.FightVal.CompareTo(b.RoleBaseData.FightVal);
    }

    public bool CheckIsCanDissolve() => m_memberList is [{ Pos: (int)LEAGUE_POS.LEAGUE_POS_LEADER }];

    /// <summary>Id 0 stands for the own guild's.</summary>
    public string GetJiaZuFlagOrTotemIcon(LeagueFlagType type, int id)
    {
        if (id == 0)
            id = type == LeagueFlagType.LEAGUE_FLAG ? JiaZuFlag : JiaZuTotem;
        return Tables.GetJiaZuFlagConfigsByType((int)type)?.Find(row => row.FlagID == id)?.FlagIcon ?? "";
    }

    public bool CheckIsHasGrant(LeagueGrantType grantType) =>
        MineCareer != 0 && Tables.GetJiaZuGrantConfigById((int)MineCareer)?.CareerGrant.Contains((int)grantType) == true;

    /// <summary>Holds while the player stays in this guild, and keeps that right in it.</summary>
    public Func<bool> WhileMember(LeagueGrantType? grant = null)
    {
        var guild = JiaZuID;
        return () => guild != 0 && JiaZuID == guild && (grant is not { } right || CheckIsHasGrant(right));
    }

    /// <summary>The same, while somebody else is in it too, below him.</summary>
    public Func<bool> WhileAbove(ulong roleId, LeagueGrantType grant)
    {
        var isMember = WhileMember(grant);
        return () => isMember() && GetCSGangMemberEntryByRoleID(roleId)?.Pos > (int)MineCareer;
    }

    public bool CheckIsJiaZuMemberFull() => JiaZuMemberNum >= (Grade?.PlayerNumLimit ?? 0);

    public List<LeagueApplyEntry> GetApplyList() => m_applyList;

    public bool CheckJiaZuIsApply(ulong id) => m_applyJiaZuIDList.Contains(id);

    public bool CheckIsFlagOrTotemUnlock(LeagueFlagType type, int id) => UnlockedOf(type)?.ContainsKey(id) ?? false;

    /// <summary>The flags or emblems on offer, in a list that the next call for that kind fills anew.</summary>
    public List<LeagueFlagConfig>? GetShowFlagConfigsByType(LeagueFlagType type)
    {
        if (UnlockedOf(type) is not { } unlocked || Tables.GetJiaZuFlagConfigsByType((int)type) is not { } rows)
            return null;
        var shown = type == LeagueFlagType.LEAGUE_FLAG ? m_flagsCfgs : m_totemCfgs;
        Replace(shown, rows.Where(row => row.DisplayType == 0 || row.DisplayType == 1 && unlocked.ContainsKey(row.FlagID)));
        return shown;
    }

    /// <summary>Somebody waits to be let in, and the player could do it.</summary>
    public bool CheckJiaZuDaDianRed(bool ignoreDaDian) =>
        FuncOpenMgr.Instance.CheckFuncOpen(FuncType.FUNC_TYPE_LEAGUE_DATING)
        && CheckIsHasGrant(LeagueGrantType.LEAGUE_GRANT_PROCESS_APPLY)
        && m_applyList.Count > 0
        && (ignoreDaDian || !m_isClickDaDian);

    public void OnClickDaDianSetValue() => m_isClickDaDian = true;

    public LeagueMemberEntry? GetJiaZuTaskMemberData(int careerID) => m_taskReleaseDic.GetValueOrDefault(careerID);

    public bool IsShowAutoDissolveCountDown() => false;

    /// <summary>Whether the guild's level opens one of its functions.</summary>
    public bool CheckFuncOpenByLevel(FuncType funcType, bool showTips = false)
    {
        if (Tables.GetSystemCfg((int)funcType) is not { } row)
            return false;
        if (JiaZuLevel < row.OpenLevel && showTips)
            UIManager.ShowTipMsg(row.OpenTip);
        return JiaZuLevel >= row.OpenLevel;
    }

    /// <summary>How far the bar of the guild's level is filled. At the top level it stays full.</summary>
    public (int Now, int Goal)? GetExpProgress() =>
        Grade is not { } row ? null
        : Tables.GetAllJiaZuGradeCfg().TrueForAll(other => other.Grade <= row.Grade) ? (Math.Min(JiaZuExp, row.Exp), row.Exp)
        : (JiaZuExp, row.Exp);

    /// <summary>The red dot of the main screen's tab.</summary>
    public bool CheckTabRed() =>
        JiaZuID != 0 && (CheckHaveTaskRed() || CheckJiaZuDaDianRed(true) || JiaZuBossDataMgr.Instance.CheckEntryRed());

    private static void Replace<T>(List<T> list, IEnumerable<T> items)
    {
        list.Clear();
        list.AddRange(items);
    }

    private Dictionary<int, CSFlagUnlockEntry>? UnlockedOf(LeagueFlagType type) =>
        type switch
        {
            LeagueFlagType.LEAGUE_FLAG => m_dictUnlockFlag,
            LeagueFlagType.LEAGUE_TOTEM => m_dictUnlockTotem,
            _ => null,
        };

    private void SetRecommended(LeagueShowData[] guilds, int count)
    {
        Replace(RecommendDataLst, ProtoUtil.CloneAll(guilds, count));
        Events.UpdateJiaZuRecommendData();
    }

    private void OfferMembersToTeams()
    {
        TeamSys.Instance.ClearCanInvitePlayerList(InvitePlayerType.LEAGUE_PLAYER_TYPE);
        foreach (var member in m_memberList.Where(static member => member.RoleBaseData.RoleID != OwnId))
        {
            member.RoleBaseData.Online = member.Online;
            TeamSys.Instance.UpdateCanInvitePlayerList(member.RoleBaseData);
        }
    }

    private void FindPositions()
    {
        if (PlayerData.Current == null)
        {
            MineCareer = LEAGUE_POS.LEAGUE_POS_INVALID;
            return;
        }
        MineCareer = (LEAGUE_POS?)GetCSGangMemberEntryByRoleID(OwnId)?.Pos ?? MineCareer;
        var known = LookOf(SuzerainInfo);
        SuzerainInfo = GetJiaZuTaskMemberData((int)LEAGUE_POS.LEAGUE_POS_LEADER)?.RoleBaseData ?? SuzerainInfo;
        // Another one, or he has changed since he was asked for.
        if (!Equals(LookOf(SuzerainInfo), known))
            SuzerainData = null;

        static object? LookOf(CSMiniRoleBaseShowData? role) =>
            role == null ? null : (role.RoleID, role.RoleName, role.Level, role.FightVal, role.Sex, role.ClothID, role.GunID);
    }

    private void ClearData()
    {
        JiaZuID = 0;
        JiaZuName = "";
        JiaZuNotice = "";
        JiaZuDeclaration = "";
        JiaZuFlag = 0;
        JiaZuTotem = 0;
        JiaZuLevel = 0;
        JiaZuExp = 0;
        JiaZuMemberNum = 0;
        DailyBuildProgress = 0;
        JiaZuChangeNameCD = 0;
        AutoDissolveTime = 0;
        DiscountGiftCD = 0;
        BuyDiscountGiftTime = 0;
        SuzerainData = null;
        SuzerainInfo = null;
        JiaZuJoinCondition = null;
        LogData = null;
        (MineCareer, m_isClickDaDian) = (LEAGUE_POS.LEAGUE_POS_INVALID, false);
        BuildLogList.Clear();
        m_memberList.Clear();
        m_taskReleaseDic.Clear();
        m_applyList.Clear();
        m_jiaZuTaskLst.Clear();
        m_dictUnlockFlag.Clear();
        m_dictUnlockTotem.Clear();
        m_flagsCfgs.Clear();
        m_totemCfgs.Clear();
        m_applyJiaZuIDList.Clear();
        OfferMembersToTeams();
    }
}
