/*
 * Draws the state of the guild's boss from JiaZuBossDataMgr and sends the player on to the fight,
 * the cheers, the boxes and the other windows. The window keeps no progress of its own: each push
 * of boss data runs RefreshUI, which draws all parts anew. A change of the activity also restarts
 * the countdown. The widgets are made in BindMemberProperty, which must have run before OnCreate
 * draws for the first time. Buttons check their conditions again when clicked, since a grey button
 * still takes clicks.
 */
namespace Holm.Game;

/// <summary>The boss in its lair: how far the guild has come, the cheers in effect, and the way into the fight.</summary>
[Template("JiaZuBossMainUI")]
public sealed partial class JiaZuBossMainUI : UIWindow
{
    private const ActivityType Activity = ActivityType.ACTIVITY_TYPE_LEAGUE_BOSS;
    private const LeagueGrantType DifficultyGrant = LeagueGrantType.LEAGUE_GRANT_BOSS_CHANGE_DIFFICULTY;

    private readonly List<LeagueBossAwardConfig> m_familyBoxAwardList = [];
    /// <summary>
    /// The row callback reads this field when it draws a row, so a new list must be in place before
    /// SetItemCount is called.
    /// </summary>
    private List<LeagueBossHelpConfig> m_curShowLayerHelpCfgs = [];
    private UIRecycleListWidget<LayerHelperItem> m_loopLayerHelperItems = null!;
    private List<JiaZuBossBoxItem>? m_boxes;
    private JiaZuBuildBoxTips m_boxTips = null!;
    private UIActorWidget m_actorModel = null!;

    private static JiaZuBossDataMgr Data => JiaZuBossDataMgr.Instance;
    private static IJiaZuBossUI Events => GameEvent.Get<IJiaZuBossUI>();
    private static bool IsAwake => JiaZuBossDataMgr.IsAwake;

    public override ModalType GetModalType() => ModalType.NormalHaveClose;

    public void RefreshUI()
    {
        // Without a config the boss's name, goal and model stay as they were, while the other
        // parts are still drawn.
        if (Data.Config is { } boss)
            RefreshBoss(boss);
        RefreshFights();
        RefreshCheers();
        RefreshProgress();
    }

    protected override void BindMemberProperty()
    {
        m_loopLayerHelperItems = CreateWidget<UIRecycleListWidget<LayerHelperItem>>(m_scrollList.sceneObject)!;
        m_loopLayerHelperItems.Init(0, m_itemLayer, (row, i) => row.Init(m_curShowLayerHelpCfgs[i]));
        m_boxTips = CreateWidgetByType<JiaZuBuildBoxTips>(m_transform, false)!;
        m_actorModel = CreateWidgetByType<UIActorWidget>(m_tfMonster)!;
    }

    protected override void RegisterEvent()
    {
        AddUIEvent(IJiaZuBossUI_Event.UpdateJiaZuBossData, RefreshUI);
        AddUIEvent(IJiaZuBossUI_Event.UpdatePlayerJiaZuBossData, RefreshUI);
        AddUIEvent(ICommUI_Event.OnActivityOpenChg, OnActivityOpenChg);
    }

    protected override void OnCreate()
    {
        if (!Data.IsLookMainUi)
        {
            // Set before the dots are marked, so that a dot that depends on it is worked out with
            // the new value.
            Data.IsLookMainUi = true;
            RedDots.MarkAllDue();
        }
        m_textTitle.text = JiaZuCfgMgr.Instance.GetSystemCfg((int)FuncType.FUNC_TYPE_LEAGUE_BOSS)?.NameID ?? "";
        m_textPointsName.text = G.R(Texts.Guild.Together);
        SetEndTimeData();
        RefreshUI();
    }

    private void OnActivityOpenChg()
    {
        SetEndTimeData();
        RefreshUI();
    }

    private void SetEndTimeData()
    {
        // The countdown runs only for an awake boss with a known activity entry; otherwise a clock
        // from before is stopped.
        if (!IsAwake || ActivityDataMgr.Instance.GetActivityEntry(Activity) is not { } run)
            m_textEndTime.Stop();
        else
            m_textEndTime.RunTo(
                run.EndTime,
                () => UISpriteHelper.Instance.SetGray(m_btnFight.targetImage, true),
                static left => left > 0 ? G.R(Texts.Guild.BossSleepsIn) + GuildLooks.Clock(left) : G.R(Texts.Guild.BossSleeps)
            );
    }

    private void RefreshBoss(LeagueBossDifficultyConfig boss)
    {
        m_textBossName.text = boss.Name;
        m_textDifficulty.text = GuildLooks.Difficulty(boss.Difficulty);
        // Reaching the goal exactly counts as a win: with 100 needed, 99 still shows the goal and
        // 100 shows the defeat.
        m_textGoal.text =
            Data.GangFamilyKillHpCnt < boss.SuccNeedProgress
                ? G.R(Texts.Guild.ReachTogether, boss.SuccNeedProgress, boss.SuccExp)
                : G.R(Texts.Guild.BossDefeated, boss.SuccExp);
        m_goNoOpen.SetActive(!IsAwake);
        m_tfMonster.sceneObject.SetActive(IsAwake);
        // The model is loaded only while its parent is shown; a sleeping boss has the other
        // picture instead.
        if (IsAwake)
            m_actorModel.UpdateModel(UIActorModelType.Monster, boss.MonsterPic);
    }

    private void RefreshFights()
    {
        var most = Data.ChallengeMaxCount();
        m_textFightCnt.text = IsAwake ? $"{G.R(Texts.Guild.Attempts)}{most - Data.CurFightCnt}/{most}" : "";
        m_textFight.text = G.R(IsAwake ? Texts.Guild.FightBoss : Texts.Guild.BossClosed);
        UISpriteHelper.Instance.SetGray(m_btnFight.targetImage, !IsAwake);
        // The dots get the check itself and not its result, so it can be asked again later.
        ShowDot(m_goFightRed, Data.CheckHaveFightCnt);
        ShowDot(m_goAwardRed, Data.HasCanGetReward);
    }

    private void RefreshCheers()
    {
        var left = JiaZuBossDataMgr.Param(LeagueBossFuncParamType.LEAGUE_BOSS_FUNC_PARAM_HELP_MAX_NUM) - Data.PersonHasHelperCnt;
        m_textHelpCnt.text = G.R(Texts.Guild.CheersLeft) + GuildLooks.Tinted(left, "B65B3B");
        ShowDot(m_goHelpRed, () => IsAwake && Data.CheckHaveHelperCnt());
        m_btnHelp.IsPromising = IsAwake && Data.CheckHaveHelperCnt();
        // Counted from the guild's latest cheer, so a new one moves the end: a cheer at 1000 with
        // a duration of 600 ends at 1600. Once nothing is left the text is empty.
        var end = Data.GangLastAddTime + JiaZuBossDataMgr.Param(LeagueBossFuncParamType.LEAGUE_BOSS_FUNC_PARAM_HELP_DURATION);
        m_textHelpTime.RunTo(end, null, static left => left > 0 ? GuildLooks.Clock(left) : "");

        // Keeps the level in effect and those above it. With levels 0 to 5, level 3 leaves three
        // rows, and level 5 leaves only itself, which is how the sign for the maximum is chosen
        // below.
        m_curShowLayerHelpCfgs = [.. LayerHelperItem.Layers.Where(static row => row.Layer >= Data.CurLayerCnt)];
        m_goMaxHelper.SetActive(m_curShowLayerHelpCfgs.Count == 1);
        m_loopLayerHelperItems.SetItemCount(m_curShowLayerHelpCfgs.Count);
    }

    // The bar has one part more than there are boxes; that one is full as soon as the last box is passed.
    private void RefreshProgress()
    {
        // A sleeping boss shows an empty bar, while the player's own part below is shown in either
        // case.
        var progress = IsAwake ? Data.GangFamilyKillHpCnt : 0;
        m_textOwnProgress.text = G.R(Texts.Guild.MyPart) + Data.GangPersonKillHpCnt;
        m_textPoints.text = $"{progress}";

        var rows = m_familyBoxAwardList;
        JiaZuBossConfigMgr.Instance.GetGangBossAwardConfig((int)JiaZuBossAwardType.eFamilyAward, Data.CurDifficulty, rows);
        var passed = GuildLooks.BoxesPassed(progress, rows.Select(static row => (float)row.Progress));
        // Without rows the comparison with null is false, so the second branch is taken and
        // divides by 1.
        m_progressPoints.value = progress > rows.LastOrDefault()?.Progress ? 1 : passed / (rows.Count + 1);
        AdjustIconNum(ref m_boxes, rows.Count, m_tfChests, m_itemBox);
        foreach (var (i, box) in m_boxes.Index())
        {
            // Boxes stand at equal distances whatever progress they need: four of them are at 0.2,
            // 0.4, 0.6 and 0.8. The 1f keeps the division from being cut to a whole number.
            box.Init(rows[i], (i + 1f) / (rows.Count + 1));
            box.BindClickEvent(_ => OnClickBox(box));
        }
    }

    private void OnClickBox(JiaZuBossBoxItem box)
    {
        // A box that cannot be claimed, whether too early or already taken, shows its contents.
        // One that can be claimed sends the request only while the boss is awake.
        if (!box.CanGet)
            m_boxTips.RefreshTips(box.BootyID, box);
        else if (IsAwake)
            JiaZuBossNetMgr.Instance.GangBossDrawAwardReq(JiaZuBossAwardType.eFamilyAward);
        else
            UIManager.ShowTipMsg(Texts.Guild.NotAwake);
    }

    private void OnClickFightBtn()
    {
        // The activity is asked first, so a player without attempts is still told that the boss
        // sleeps when that is the case.
        if (!ActivityDataMgr.Instance.IsActivtyOpenAndDelay(Activity))
            UIManager.ShowTipMsg(Texts.Guild.BossAsleep);
        else if (!Data.CheckHaveFightCnt())
            UIManager.ShowTipMsg(Texts.Guild.NoAttemptsLeft);
        else
            BattleNetMgr.Instance.StartChapterReq(Data.CurLevelId, (int)LevelDifficultType.DifficultNormal);
    }

    private void OnClickChangeDiffBtn()
    {
        if (JiaZuDataMgr.Instance.CheckIsHasGrant(DifficultyGrant))
            Events.ShowJiaZuBossDifficultSelectUI();
        else if (
            JiaZuCfgMgr.Instance.GetJiaZuGrantConfigs().FindLast(static row => row.CareerGrant.Contains((int)DifficultyGrant)) is { } lowest
        )
            UIManager.ShowTipMsg(Texts.Guild.OnlyFromPosition, lowest.CareerName);
    }

    private void OnClickHelpBtn()
    {
        if (!IsAwake)
            UIManager.ShowTipMsg(Texts.Guild.BossSleeps);
        else if (!Data.CheckHaveHelperCnt())
            UIManager.ShowTipMsg(Texts.Guild.NoCheersLeft);
        else
            JiaZuBossNetMgr.Instance.GangBossHelpReq();
    }

    private void OnClickChapterTipsBtn()
    {
        if (LevelCfgMgr.Instance.GetChapterCfg(Data.CurLevelId) is { } chapter)
            UISys.Mgr.ShowWindowAsync<ChapterDetailUI>(window => window.Init(chapter.ChapterNum, ChapterType.CHAPTER_TYPE_LEAGUE_BOSS));
    }

    private void OnClickHelpInfoBtn() => Events.ShowJiaZuBossLayerHelpUI();

    private void OnClickAwardBtn() => Events.ShowJiaZuBossAwardMainUI();

    private void OnClickRankBtn() => Events.ShowJiaZuBossRankUI();

    private void OnClickCloseBtn() => Close();
}

/// <summary>
/// A box on the progress bar that remembers whether it can be claimed and what is in it, for the
/// window's click handler.
/// </summary>
public sealed class JiaZuBossBoxItem : GuildBox
{
    /// <summary>
    /// Leaves out whether the boss is awake, so that OnClickBox can tell the player that reason.
    /// </summary>
    public bool CanGet { get; private set; }
    public uint BootyID { get; private set; }

    public void Init(LeagueBossAwardConfig cfg, float at)
    {
        // One number stands for all boxes taken so far: at 200, the boxes for 100 and 200 are
        // taken and the one for 300 is not. That one can be claimed once the guild's progress
        // reaches 300.
        var isTaken = JiaZuBossDataMgr.Instance.FamilyAwardProcess >= cfg.Progress;
        (CanGet, BootyID) = (!isTaken && JiaZuBossDataMgr.Instance.GangFamilyKillHpCnt >= cfg.Progress, cfg.BootyID);
        // The box is lit only while the boss is awake, which is stricter than CanGet.
        Draw(at, cfg.Icon, cfg.Progress, CanGet && JiaZuBossDataMgr.IsAwake, isTaken);
    }
}
