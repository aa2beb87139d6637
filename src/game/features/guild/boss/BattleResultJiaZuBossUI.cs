namespace Holm.Game;

/// <summary>After a fight with the guild's boss: its bars, the guild's, and the best members. Closing it leads back to the boss.</summary>
[Template("BattleResultJiaZuBossUI")]
public sealed partial class BattleResultJiaZuBossUI : UIWindow
{
    private List<JiaZuBossPlayerRankItem>? m_playerRankItems;

    public override bool IsFixedUI() => true;

    public void InitUI(CSNotifyFinChapter resData)
    {
        m_textCurBattleProcess.text = $"{resData.LeagueBossData.CurLeagueBossSchedule}";
        m_texttotalBattleProcess.text = $"{resData.LeagueBossData.AllLeagueBossSchedule}";
    }

    protected override void RegisterEvent() => AddUIEvent(IJiaZuBossUI_Event.UpdateJiaZuBossData, RefreshRows);

    protected override void OnCreate()
    {
        var data = JiaZuBossDataMgr.Instance;
        m_textTitleName.text = $"{data.Config?.Name}\n{GuildLooks.Difficulty(data.CurDifficulty)}";
        RefreshRows();
    }

    private void RefreshRows()
    {
        var members = JiaZuDataMgr.Instance.GetMemberList(JiaZuMemberSortType.BossProcess, JiaZuMemberSequenceType.Positive);
        AdjustIconNum(
            ref m_playerRankItems,
            JiaZuBossDataMgr.Param(LeagueBossFuncParamType.LEAGUE_BOSS_FUNC_PARAM_RANK_NUM_MAX),
            m_tfKillConect,
            m_itemKill
        );
        foreach (var (i, row) in m_playerRankItems.Index())
            row.Init(members.ElementAtOrDefault(i), i + 1);
    }

    private void OnClickCloseBtn()
    {
        Close();
        BattleSys.Instance.LeaveBattle(true, true, jumpID: Ways.GuildBoss);
    }
}

[Template("BattleResultJiaZuBossUI/m_itemKill")]
public sealed partial class JiaZuBossPlayerRankItem : UIEventItem<JiaZuBossPlayerRankItem>
{
    private PlayerHeadItem m_head = null!;

    public void Init(LeagueMemberEntry? entry, int rank)
    {
        UICommonCfg.SetSprite(sceneObject.GetComponent<Image>(), entry.IsSelf() ? "row-self" : "row");
        m_rank.Set(rank, entry.IsSelf());
        m_textName.text = entry?.RoleBaseData.RoleName ?? G.R(Texts.Guild.NobodyYet);
        m_textKillCnt.text = $"{entry?.BossProgress}";
        m_head.Show(entry != null);
        if (entry is { RoleBaseData: var role })
            m_head.SetValue(role.Head, role.HeadSex, role.HeadFrame, role.HeadURL);
    }

    protected override void BindMemberProperty() => m_head = CreateWidgetByType<PlayerHeadItem>(m_tfHead)!;
}
