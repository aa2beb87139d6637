namespace Holm.Game;

/// <summary>How the guild stands against its boss, and what the player has done and taken.</summary>
public sealed partial class JiaZuBossDataMgr : DataCenterModule<JiaZuBossDataMgr>
{
    private readonly List<LeagueBossAwardConfig> m_familyAwardCfgs = [];
    private LeagueBossData? m_gangBossData;
    private CSNotifyRoleLeagueBossData? m_playerGangBossData;

    public static bool IsAwake => ActivityDataMgr.Instance.IsActivtyOpen(ActivityType.ACTIVITY_TYPE_LEAGUE_BOSS);

    /// <summary>The boss's window was opened since the login, so no dot leads there any more.</summary>
    public bool IsLookMainUi { get; set; }
    public int CurDifficulty => m_gangBossData?.CurrDifficulty ?? 0;
    public int CurLevelId => m_gangBossData?.CurrChapterID ?? 0;

    /// <summary>How many cheers are in effect.</summary>
    public int CurLayerCnt => m_gangBossData?.HelpCnt ?? 0;
    public uint GangLastAddTime => m_gangBossData?.HelpStartTime ?? 0;
    public uint HasChangeDiffCnt => m_gangBossData?.ChangeDifficultyCnt ?? 0;
    public uint GangFamilyKillHpCnt => m_gangBossData?.Progress ?? 0;
    public int CurFightCnt => m_playerGangBossData?.ChallengeCnt ?? 0;
    public uint GangPersonKillHpCnt => m_playerGangBossData?.Progress ?? 0;
    public uint PersonHasHelperCnt => m_playerGangBossData?.HelpCnt ?? 0;

    /// <summary>The highest of the guild's thresholds whose award the player has taken.</summary>
    public uint FamilyAwardProcess => FamilyClaims.DefaultIfEmpty().Max();
    public uint PersonAwardProcess => PersonClaims.DefaultIfEmpty().Max();

    /// <summary>The row of this week's boss at the guild's difficulty.</summary>
    public LeagueBossDifficultyConfig? Config => Tables.GetGangBossDifficultyConfig(CurDifficulty, CurLevelId);

    private static JiaZuBossConfigMgr Tables => JiaZuBossConfigMgr.Instance;
    private IEnumerable<uint> FamilyClaims =>
        m_playerGangBossData is { } own ? own.LeagueAwardRecordList.Take((int)own.LeagueAwardRecordCnt) : [];
    private IEnumerable<uint> PersonClaims =>
        m_playerGangBossData is { } own ? own.PersonalAwardRecordList.Take((int)own.PersonalAwardRecordCnt) : [];

    public static int Param(LeagueBossFuncParamType type) => Tables.GetGangBossParamConfig(type)?.Value ?? 0;

    public static List<LeagueBossAwardConfig> AwardsOf(JiaZuBossAwardType type) => Tables.GetGangBossAwardConfig((int)type) ?? [];

    /// <summary>A boss in all its difficulties.</summary>
    public static IEnumerable<LeagueBossDifficultyConfig> RowsOf(int chapter) =>
        AwardsOf(JiaZuBossAwardType.eFamilyAward)
            .Select(static row => row.Difficulty)
            .Distinct()
            .Select(difficulty => Tables.GetGangBossDifficultyConfig(difficulty, chapter))
            .OfType<LeagueBossDifficultyConfig>();

    public override void OnRoleLogout()
    {
        IsLookMainUi = false;
        m_gangBossData = null;
        m_playerGangBossData = null;
    }

    public void UpdateNotifyGangBossDates(LeagueBossData data)
    {
        m_gangBossData = ProtoUtil.Clone(data);
        Tables.GetGangBossAwardConfig((int)JiaZuBossAwardType.eFamilyAward, CurDifficulty, m_familyAwardCfgs);
        GameEvent.Get<IJiaZuBossUI>().UpdateJiaZuBossData();
    }

    public void UpdateNotifyPlayerGangBossData(CSNotifyRoleLeagueBossData data)
    {
        m_playerGangBossData = ProtoUtil.Clone(data);
        GameEvent.Get<IJiaZuBossUI>().UpdatePlayerJiaZuBossData();
    }

    public int ChallengeMaxCount() => Math.Max(0, Param(LeagueBossFuncParamType.LEAGUE_BOSS_FUNC_PARAM_CHALLENGE_MAX_NUM));

    public bool CheckHaveFightCnt() => IsAwake && CurFightCnt < ChallengeMaxCount();

    public bool CheckHaveHelperCnt() => PersonHasHelperCnt < Param(LeagueBossFuncParamType.LEAGUE_BOSS_FUNC_PARAM_HELP_MAX_NUM);

    public bool CheckHasUnlock(int difficulty) => m_gangBossData?.FinDifficulty >= difficulty - 1;

    public bool HasCanGetFamilyReward() =>
        m_familyAwardCfgs.Exists(row => FamilyAwardProcess < row.Progress && row.Progress <= GangFamilyKillHpCnt);

    public bool HasCanGetPersonReward() =>
        AwardsOf(JiaZuBossAwardType.ePersonAward).Exists(row => PersonAwardProcess < row.Progress && row.Progress <= GangPersonKillHpCnt);

    public bool HasCanGetReward() => IsAwake && (HasCanGetFamilyReward() || HasCanGetPersonReward());

    /// <summary>The red dot of all that leads to the boss. A player or a guild that is too young for it couldn't put it out.</summary>
    public bool CheckEntryRed() =>
        !IsLookMainUi
        && FuncOpenMgr.Instance.CheckFuncOpen(FuncType.FUNC_TYPE_LEAGUE_BOSS)
        && JiaZuDataMgr.Instance.CheckFuncOpenByLevel(FuncType.FUNC_TYPE_LEAGUE_BOSS)
        && (CheckHaveFightCnt() || HasCanGetReward());
}
