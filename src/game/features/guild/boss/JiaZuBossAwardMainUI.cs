/*
 * Shows the boss's awards on two tabs, the guild's and the player's own. The window binds the
 * pages and their red dots; each page fills its list with JiaZuBossAwardItem rows from the award
 * table and fills it again when boss data or the opening of activities changes. A row works out
 * its state from JiaZuBossDataMgr. Claims go to JiaZuBossNetMgr by kind of award, from a row as
 * from the page's button for all.
 */
namespace Holm.Game;

/// <summary>The boss's awards: those that the guild earns together, and the player's own.</summary>
[Template("JiaZuBossAwardMainUI")]
public sealed partial class JiaZuBossAwardMainUI : UIWindow
{
    /// <summary>
    /// The award kinds double as page ids, so tabs, pages and red dots are matched by the same
    /// numbers.
    /// </summary>
    private const int Family = (int)JiaZuBossAwardType.eFamilyAward,
        Person = (int)JiaZuBossAwardType.ePersonAward;

    private SwitchPageMgr m_switchPageMgr = null!;

    public override ModalType GetModalType() => ModalType.NormalHaveClose;

    protected override void OnCreate()
    {
        m_switchPageMgr = new SwitchPageMgr(m_tfTabNode, m_tfPageNode, this);
        m_switchPageMgr.BindChildPage<JiaZuBossFamilyAwardPage>(Family, Texts.Guild.AwardsOfGuild);
        m_switchPageMgr.BindChildPage<JiaZuBossPersonAwardPage>(Person, Texts.Guild.AwardsOfMine);
        m_switchPageMgr.CreatTab<FootTab>(Family);
        // IsAwake has to be asked as well, since HasCanGetFamilyReward compares only progress and
        // claims and would hold after the boss has closed.
        m_switchPageMgr.SetTabRedNode(Family, () => JiaZuBossDataMgr.IsAwake && JiaZuBossDataMgr.Instance.HasCanGetFamilyReward());
        m_switchPageMgr.SetTabRedNode(Person, () => JiaZuBossDataMgr.IsAwake && JiaZuBossDataMgr.Instance.HasCanGetPersonReward());
    }

    private void OnClickCloseBtn() => Close();
}

/// <summary>The guild's awards, one difficulty at a time.</summary>
[Template("JiaZuBossFamilyAwardPage")]
public sealed partial class JiaZuBossFamilyAwardPage : ChildPageBase
{
    private const JiaZuBossAwardType Kind = JiaZuBossAwardType.eFamilyAward;

    private List<JiaZuBossAwardItem>? m_jiaZuBossAwardItems;
    /// <summary>
    /// The difficulty names without colour, in the order of the dropdown's options. ShowChosen
    /// starts from these each time, so tints don't pile up.
    /// </summary>
    private List<string> m_showStageText = [];

    protected override void RegisterEvent()
    {
        // Three sources feed these rows: the guild's progress and difficulty, the player's claims,
        // and whether the boss is open.
        AddUIEvent(IJiaZuBossUI_Event.UpdateJiaZuBossData, RefreshRows);
        AddUIEvent(IJiaZuBossUI_Event.UpdatePlayerJiaZuBossData, RefreshRows);
        AddUIEvent(ICommUI_Event.OnActivityOpenChg, RefreshRows);
    }

    protected override void OnCreate()
    {
        // Position and difficulty are tied: the rest of the page takes option i as difficulty i +
        // 1. The table must therefore list the difficulties from 1 upwards without gaps. Rows of
        // 1, 1, 2, 3 give three options, and index 2 stands for difficulty 3.
        m_showStageText =
        [
            .. JiaZuBossDataMgr.AwardsOf(Kind).Select(static row => row.Difficulty).Distinct().Select(GuildLooks.Difficulty),
        ];
        m_dropDown.AddOptions(m_showStageText);
        m_dropDown.onValueChanged.AddListener(_ => ShowChosen("644E3B"));
        // Draws the page once by hand, so it is filled even if setting the value below changes
        // nothing, as for a guild at difficulty 1 with index 0 already chosen.
        ShowChosen("332D49");
        m_dropDown.value = JiaZuBossDataMgr.Instance.CurDifficulty - 1;
    }

    private void ShowChosen(string color)
    {
        foreach (var (i, words) in m_showStageText.Index())
            m_dropDown.options[i] = i == m_dropDown.value ? GuildLooks.Tinted(words, color) : words;
        // The options were replaced behind the dropdown's back, so the text it shows has to be
        // renewed.
        m_dropDown.RefreshShownValue();
        RefreshRows();
    }

    private void RefreshRows()
    {
        var rows = JiaZuBossDataMgr.AwardsOf(Kind).FindAll(row => row.Difficulty == m_dropDown.value + 1);
        this.Fill(ref m_jiaZuBossAwardItems, rows, m_tfRows, (item, row) => item.InitCfg(row));
        // Depends on the guild's own difficulty and not on the chosen one. While the player looks
        // at difficulty 3 and the guild is at 2, the rows can be out of reach and this still true.
        m_btnGetAll.IsPromising = JiaZuBossDataMgr.IsAwake && JiaZuBossDataMgr.Instance.HasCanGetFamilyReward();
    }

    private void OnClickGetAllBtn() => JiaZuBossNetMgr.Instance.GangBossDrawAwardReq(Kind);
}

[Template("JiaZuBossPersonAwardPage")]
public sealed partial class JiaZuBossPersonAwardPage : ChildPageBase
{
    private const JiaZuBossAwardType Kind = JiaZuBossAwardType.ePersonAward;

    private List<JiaZuBossAwardItem>? m_jiaZuBossAwardItems;

    protected override void RegisterEvent()
    {
        // The guild's own event isn't needed here, as personal rows use only the player's progress
        // and claims.
        AddUIEvent(IJiaZuBossUI_Event.UpdatePlayerJiaZuBossData, RefreshRows);
        AddUIEvent(ICommUI_Event.OnActivityOpenChg, RefreshRows);
    }

    protected override void OnCreate() => RefreshRows();

    private void RefreshRows()
    {
        var rows = JiaZuBossDataMgr.AwardsOf(Kind);
        this.Fill(ref m_jiaZuBossAwardItems, rows, m_tfRows, (item, row) => item.InitCfg(row));
        m_btnGetAll.IsPromising = JiaZuBossDataMgr.IsAwake && JiaZuBossDataMgr.Instance.HasCanGetPersonReward();
    }

    private void OnClickGetAllBtn() => JiaZuBossNetMgr.Instance.GangBossDrawAwardReq(Kind);
}

/// <summary>One award. A grey button asks too, and the server says why not.</summary>
public sealed class JiaZuBossAwardItem : GoalRow
{
    private LeagueBossAwardConfig m_awardConfig = null!;

    private static JiaZuBossDataMgr Data => JiaZuBossDataMgr.Instance;
    private bool IsFamily => m_awardConfig.AwardType == (int)JiaZuBossAwardType.eFamilyAward;
    /// <summary>
    /// Difficulty matters only for the guild's awards; for a personal one this is false whatever
    /// its row says.
    /// </summary>
    private bool IsOfOtherDifficulty => IsFamily && m_awardConfig.Difficulty != Data.CurDifficulty;

    public void InitCfg(LeagueBossAwardConfig cfg)
    {
        m_awardConfig = cfg;
        ShowRewards(BootyConfigMgr.Instance.GetBootyConfigByBootyID((int)cfg.BootyID));

        // When the boss is closed or the row is of another difficulty, progress counts as 0 and
        // nothing as taken, because the stored numbers belong to the guild's current difficulty.
        var counts = JiaZuBossDataMgr.IsAwake && !IsOfOtherDifficulty;
        var progress =
            !counts ? 0
            : IsFamily ? Data.GangFamilyKillHpCnt
            : Data.GangPersonKillHpCnt;
        // Of another difficulty's steps none below the highest that was taken pays.
        var isTaken = counts && (IsFamily ? Data.FamilyAwardProcess : Data.PersonAwardProcess) >= cfg.Progress;
        // With awards taken up to 300 and progress at 500, the step at 300 is taken, the one at
        // 400 can be claimed, and the one at 600 is still out of reach.
        var state = ClaimButton.StateOf(isTaken, counts && progress >= cfg.Progress);
        // Closed is asked first: progress is then 0, and the state alone couldn't tell a closed
        // boss from a goal not yet reached.
        var label =
            !JiaZuBossDataMgr.IsAwake ? Texts.Guild.BossClosed
            : state == ClaimState.Claim ? Texts.Guild.Claim
            : Texts.Guild.NotYet;
        ShowGoal(cfg.Name, progress, cfg.Progress, state, caption: label, countsOn: true);
    }

    /// <summary>
    /// A locked row takes the same path, so a press on it gets a tip or the server's answer.
    /// </summary>
    protected override void OnLocked() => OnClaim();

    /// <summary>
    /// The two reasons known here are told without asking the server. The request names only the
    /// kind of award, not this row's threshold.
    /// </summary>
    protected override void OnClaim()
    {
        if (!JiaZuBossDataMgr.IsAwake)
            UIManager.ShowTipMsg(Texts.Guild.NotAwake);
        else if (IsOfOtherDifficulty)
            UIManager.ShowTipMsg(Texts.Guild.OtherDifficulty);
        else
            JiaZuBossNetMgr.Instance.GangBossDrawAwardReq((JiaZuBossAwardType)m_awardConfig.AwardType);
    }
}
