/*
 * Shows how a fight with the guild's boss ended. InitUI writes what belongs to this fight and then
 * calls RefreshRows, which runs again at each UpdateJiaZuBossData event, so the guild's total and
 * the ranking can still move while the window is open. Each place in the ranking is a
 * JiaZuBossPlayerRankItem, which gets a member or null.
 */
namespace Holm.Game;

using Holm.Battle;

/// <summary>After a fight with the guild's boss: its bars, the guild's, and the best members. Closing it leads back to the boss.</summary>
[Template("BattleResultJiaZuBossUI")]
public sealed partial class BattleResultJiaZuBossUI : UIWindow
{
    private List<JiaZuBossPlayerRankItem>? m_playerRankItems;

    // When the fight ended; more may follow.
    private long m_together;

    public override bool IsFixedUI() => true;

    public void InitUI(CSNotifyFinChapter resData)
    {
        m_textCurBattleProcess.text = $"{resData.LeagueBossData.CurLeagueBossSchedule}";
        m_together = resData.LeagueBossData.AllLeagueBossSchedule;
        // The guild may have turned to another difficulty meanwhile.
        var health = BattleSys.Instance.DataMgr.GenStartLevelParam()?.LeagueBossData.HPRatio.RawValue;
        // The difficulty that was fought is found by the boss's health ratio. The table holds a
        // float and the fight a fixed-point raw value, so the float is scaled by FP.L_ONE and both
        // are compared as whole numbers. Without start parameters health is null, which equals no
        // row.
        var boss = JiaZuBossDataMgr.RowsOf(resData.Chapter.ChapterID).FirstOrDefault(row => ToRaw(row.HpRate) == health);
        // Falls back to the guild's present difficulty. That row can be null as well, and then the
        // title stays empty.
        boss ??= JiaZuBossDataMgr.Instance.Config;
        m_textTitleName.text = boss == null ? "" : $"{boss.Name}\n{GuildLooks.Difficulty(boss.Difficulty)}";
        RefreshRows();

        static long ToRaw(float rate) => (long)((double)rate * FP.L_ONE);
    }

    protected override void RegisterEvent() => AddUIEvent(IJiaZuBossUI_Event.UpdateJiaZuBossData, RefreshRows);

    private void RefreshRows()
    {
        // He may have left meanwhile, or been sent away.
        var hasGuild = JiaZuDataMgr.Instance.JiaZuID != 0;
        m_goGuild.SetActive(hasGuild);
        m_goRanking.SetActive(hasGuild);
        m_goNoGuild.SetActive(!hasGuild);
        var members = JiaZuDataMgr.Instance.GetMemberList(JiaZuMemberSortType.BossProcess, JiaZuMemberSequenceType.Positive);
        // The larger number wins, so the total never falls below the one at the fight's end. With
        // 500 then and members adding up to 480 it shows 500; once they reach 530 it shows 530.
        m_texttotalBattleProcess.text = $"{Math.Max(m_together, members.Sum(static member => member.BossProgress))}";
        // The number of rows comes from the config and not from the member count. Without a guild
        // it is 0.
        AdjustIconNum(
            ref m_playerRankItems,
            hasGuild ? JiaZuBossDataMgr.Param(LeagueBossFuncParamType.LEAGUE_BOSS_FUNC_PARAM_RANK_NUM_MAX) : 0,
            m_tfKillConect,
            m_itemKill
        );
        // With 3 members and 5 rows, the last two get null and still show ranks 4 and 5.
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

    /// <summary>
    /// entry is null for a place nobody holds. IsSelf is called on it even then, so it has to go on
    /// accepting null.
    /// </summary>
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

    /// <summary>
    /// Init relies on the head made here, so binding must come before the first Init.
    /// </summary>
    protected override void BindMemberProperty() => m_head = CreateWidgetByType<PlayerHeadItem>(m_tfHead)!;
}
