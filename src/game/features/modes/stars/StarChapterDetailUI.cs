/*
 * Shows one battle of the star challenge with its monsters, rules, tasks and rewards, and starts
 * it. The opener must call Init with the chapter, since the rest depends on its ID. The challenge
 * button starts the battle when a weapon plan is saved and otherwise opens the plan dialog. The
 * task widget serves both this dialog and a running battle, and matches rewards and tasks to stars
 * by their place in the config's lists.
 */
namespace Holm.Game;

/// <summary>A battle of the star challenge: its monsters, its own rules, and what its stars ask and bring.</summary>
[Template("StarChapterDetailUI")]
public sealed partial class StarChapterDetailUI : ModeDialog, IEventWindow
{
    private int m_chapterId;

    public ActivityType? Event => StarChallengeDataMgr.Activity;

    /// <summary>
    /// Creates its widgets on every call, so it is meant to run once for a window; StarChallengeUI
    /// does so while opening it.
    /// </summary>
    public void Init(ChapterConfig chapter)
    {
        m_chapterId = chapter.ChapterID;
        m_textTitle.text = $"{ChapterTexts.Title(chapter)} - {UICommonCfg.GetChapterTypeDesStr((ChapterType)chapter.ChapterType)}";
        CreateWidget<MonsterShelf>(m_itemMonsters)!.Init(m_chapterId);
        CreateWidgetByType<ElementTitleItem>(m_tfElement)!.InitItem(chapter);
        // Without a row in the star challenge's table, the title, monsters and element are still
        // shown, but the rules, stars and tasks are not filled in.
        if (StarChallengeConfigMgr.Instance.GetStarChallengeChapterConfig(0, m_chapterId) is not { } row)
            return;

        m_goRandomMerge.SetActive(row.IsRandomMerge == 1);
        m_goRandomBeside.SetActive(row.IsRandomMerge != 1);
        // A wave number of 0 means no limit, so the line is hidden; its text is set either way.
        m_textWaveLimit.sceneObject.SetActive(row.JumpMergeWaveNum != 0);
        m_textWaveLimit.text = G.R(Texts.Modes.BagClosesAfter, row.JumpMergeWaveNum);
        var stars = StarChallengeDataMgr.Instance.GetTaskFinishCntOneChapter(m_chapterId, 0, 0);
        m_textStars.text = G.R(Texts.Modes.StarsOf, stars, StarChallengeConfigMgr.Instance.GetMaxStarCurChapter(0, m_chapterId));
        CreateWidget<StarChallengeTaskInfoWidget>(m_itemTasks)!.RefreshPage(false, m_chapterId, 0);
    }

    protected override void OnCreate() => Modes.Play(SysEffectSoundID.SysSoundCommonTips);

    private void OnClickChallengeBtn()
    {
        if (!ActivityDataMgr.Instance.IsActivtyOpen(StarChallengeDataMgr.Activity))
            UIManager.ShowTipMsg(Texts.Modes.Over);
        else if (StarChallengeFightPlanUI.SavedPlan.Count > 0)
            Modes.Start(m_chapterId);
        else
            UISys.Mgr.ShowWindowAsync<StarChallengeFightPlanUI>();
    }

    private void OnClickCloseBtn() => Close();
}

/// <summary>What the stars of a chapter ask for and what they bring, with ticks on those that are won.</summary>
[Template("StarChallengeTaskInfoWidget")]
public sealed partial class StarChallengeTaskInfoWidget : UIWindowWidget
{
    /// <summary>
    /// With more stars than this in the chapter, every reward shows a single star and a number
    /// instead of a row of stars.
    /// </summary>
    private const int MostDrawnStars = 3;

    private List<StarChallengeTaskItem>? m_challengeTaskItemList;
    private List<StarChallengeRewardItem>? m_rewardItems;

    /// <param name="isBattle">It is the running battle's chapter, whatever is named.</param>
    /// <param name="curLevelStarCnt">What that battle has won, as the server keeps it.</param>
    public void RefreshPage(bool isBattle, int chapterId, int curLevelStarCnt)
    {
        // Until the challenge's data has come, the widget stays as it is.
        if (StarChallengeDataMgr.Instance is not { Data: { } data } stars)
            return;
        var (config, libId) = (StarChallengeConfigMgr.Instance, data.LibID);
        // A running battle brings its own chapter and library, so its tasks and rewards are read
        // from that library even if Data names another. With no battle running, the arguments
        // stand.
        if (isBattle && BattleCoreSys.Instance.CurrentBattle?.Context.logic is { } logic)
            (chapterId, libId) = (logic.GetCurChapterConfig()?.ChapterID ?? chapterId, logic.GetBattleStarChallengeData().LIbID);

        var (booties, count) = (
            config.GetStarBootyList(libId, chapterId),
            stars.GetTaskFinishCntOneChapter(chapterId, (short)curLevelStarCnt, libId)
        );
        // The booty at place i is paid for star i + 1, and each of its rows becomes a reward of
        // its own. If the first booty has two rows and the second one, the stars are 1, 1, 2. A
        // booty without a config adds nothing.
        var rewards = booties.SelectMany(
            static (booty, i) => (BootyConfigMgr.Instance.GetBootyConfigByBootyID(booty) ?? []).Select(row => (Stars: i + 1, Row: row))
        );
        // The highest star comes first, and rows of the same star keep their order, as the sort is
        // stable.
        this.Fill(
            ref m_rewardItems,
            rewards.OrderByDescending(static reward => reward.Stars).ToList(),
            m_tfRewards,
            (item, reward) => item.RefreshPage(count >= reward.Stars, reward.Stars, reward.Row, booties.Count > MostDrawnStars),
            m_itemReward
        );

        // A chapter without a task list gets an empty one. The state joins what is stored for the
        // chapter with what the battle has won, one bit for each task.
        var (tasks, met) = (
            config.GetStarTaskInfoList(libId, chapterId) ?? [],
            stars.GetOverallTaskState(stars.FindEntry(chapterId)?.Star ?? 0, (short)curLevelStarCnt)
        );
        // A chapter without tasks shows the boss text instead. Only in a battle is that text
        // replaced by the stars won so far.
        m_goBossTask.SetActive(tasks.Count == 0);
        if (isBattle)
            m_goBossTask.GetComponent<Text>()!.text = G.R(Texts.Modes.StarsOf, curLevelStarCnt, booties.Count);
        AdjustIconNum(ref m_challengeTaskItemList, tasks.Count, m_tfTaskRoot, m_itemStarTask);
        // The shift binds before the &, so bit i answers for task i: a state of 5 (binary 101)
        // ticks tasks 0 and 2.
        foreach (var (i, task) in tasks.Index())
            m_challengeTaskItemList[i].RefreshPage((met >> i & 1) != 0, task);
    }
}

[Template("StarChallengeTaskInfoWidget/m_itemStarTask")]
public sealed partial class StarChallengeTaskItem : UIWindowWidget
{
    // The wall keeps so much of its health; without a number that is any victory.
    private const int WallStands = (int)Battle.Tables.StarChallengeTaskType.BATTLE_FINISH_WEAPON_MORE_HP;

    public void RefreshPage(bool isFinish, StarChallengeStarConfig cfg)
    {
        UICommonCfg.SetSprite(m_imgStar, isFinish ? "star-on" : "star-off");
        m_goFinish.SetActive(isFinish);
        m_textTask.text = cfg is { ConditionType: WallStands, ConditionParam1: 0 }
            ? G.R(Texts.Modes.WinTheBattle)
            : TextFormat.Fill(StarChallengeConfigMgr.Instance.GetTaskDes(cfg.ConditionType), cfg.ConditionParam1, cfg.ConditionParam2);
    }
}

[Template("StarChallengeTaskInfoWidget/m_itemReward")]
public sealed partial class StarChallengeRewardItem : UIWindowWidget
{
    private RewardItem m_reward = null!;

    public void RefreshPage(bool isFinish, int starCnt, BootyConfig cfg, bool showStarCnt)
    {
        m_reward.InitItem(cfg);
        m_goFinish.SetActive(isFinish);
        // In the short form a reward for star 5 is one lit star and ×5. Otherwise a reward for
        // star 2 is two lit stars without a number.
        m_stars.Set(showStarCnt ? 1 : starCnt, showStarCnt ? 1 : starCnt);
        m_textStarCnt.text = showStarCnt ? $"×{starCnt}" : "";
    }

    /// <summary>
    /// RefreshPage uses the reward item without a check, so it has to be made here, before the
    /// first refresh.
    /// </summary>
    protected override void BindMemberProperty() => m_reward = CreateWidgetByType<RewardItem>(m_tfReward)!;
}
