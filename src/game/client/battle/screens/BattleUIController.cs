/*
 * Turns the events of a battle into windows. RegUIMessage gives the window manager a way to tell
 * how long a window may stay, then adds the listeners in three groups: screens, choices and
 * notices. A listener opens its window and passes on what the event carries through a callback.
 * NameStage and NameWave take a snapshot of the battle and return a test that compares it with the
 * present. When the battle is decided, ShowResult closes open choices and picks the result window;
 * when it is left, CloseAll shuts the listed windows.
 */
namespace Holm.Game;

using Holm.Battle;

/// <summary>Opens and closes the windows of battles.</summary>
public sealed class BattleUIController : IUiController
{
    /// <summary>None of these may stay over the main screen.</summary>
    private static readonly string[] s_windows =
    [
        nameof(BattleMainUI),
        nameof(BattleResultUI),
        nameof(BattleResultJiaZuBossUI),
        nameof(BattleTeamResultUI),
        nameof(BattleEmojiUI),
        nameof(BattlePauseUI),
        nameof(BattleGoldMatchPauseUI),
        nameof(BattleAutoCombatUI),
        nameof(BattleFirstPassBoxInfoUI),
        nameof(MonsterIntroduceUI),
        nameof(BattleLvUpRandomSkillUI),
        nameof(CutLevelUI),
        nameof(HpBarRoot),
        nameof(DamageTipsUIRoot),
        nameof(BattleTipsUI),
        nameof(BattleTurnTableUI),
        nameof(SuperWeaponMergeUI),
        nameof(BattleRandomZhuFuUI),
        nameof(BattleReliveUI),
        nameof(BattleWishPoolUI),
        nameof(BattleWatchADUI),
        nameof(BattleStatisticUI),
        nameof(DamageStatisticsUI),
        nameof(MonsterDetailsUI),
        nameof(BattleTaskInfoUI),
    ];

    private static UIManager Windows => UISys.Mgr;

    public void RegUIMessage()
    {
        // The method itself is handed over, not its result, so the battle is read when the manager
        // calls it and not at registration.
        Windows.Moment = NameStage;
        MergeStageScene.Register();
        RegScreens();
        RegChoices();
        RegNotices();
    }

    /// <summary>
    /// Each stage ends with its windows: the bag, the fight, and what is to be seen when the chapter is decided. What is answered to a question of the last
    /// one would hold for the next.
    /// </summary>
    private static Func<bool>? NameStage()
    {
        // Without a battle there is no stage that could end, so null is returned in place of a
        // test.
        if (!BattleSys.Instance.IsRunningBattle)
            return null;
        var wave = NameWave();
        // What is opened from the pause stays as long as that.
        if (Windows.GetWindow<BattlePauseUI>() != null)
            return wave;
        // Read once and kept by the returned test. A window opened over the bag keeps false, so
        // its test fails as soon as IsFightStage gives true. wave() is asked first, and when it
        // fails the stage is not asked for.
        var isFight = BattleSys.Instance.LogicVisual.IsFightStage();
        return () => wave() && BattleSys.Instance.LogicVisual.IsFightStage() == isFight;
    }

    /// <summary>From its bag to the end of its fight.</summary>
    private static Func<bool> NameWave()
    {
        // A wave is known by three values: whether a battle runs, which one it is, and whether it
        // has reached EndBattle. From (true, battle, false), going from the bag to the fight
        // changes nothing, but EndBattle gives (true, battle, true) and the test fails.
        var wave = Now();
        return () => Now() == wave;

        // Static, so it captures nothing: the snapshot and each later test read the live battle.
        static (bool, Battle?, bool) Now() =>
            (
                BattleSys.Instance.IsRunningBattle,
                BattleCoreSys.Instance.CurrentBattle,
                BattleSys.Instance.CurBattleState == ClientBattleState.EndBattle
            );
    }

    private static void RegScreens()
    {
        GameEvent.AddListener(IBattleUI_Event.ShowBattleHpBarRootUI, static () => Windows.ShowNoTweenWindow<HpBarRoot>());
        GameEvent.AddListener(IBattleUI_Event.ShowDamageTipsUIRoot, static () => Windows.ShowNoTweenWindow<DamageTipsUIRoot>());
        GameEvent.AddListener(IBattleUI_Event.ShowBattleMainUI, ShowBattleMainUI);
        // A replay shares the handler of a live battle, so a change to ShowBattleMainUI reaches
        // both.
        GameEvent.AddListener(IBattleUI_Event.ShowBattleMainReplayUI, ShowBattleMainUI);
        GameEvent.AddListener(IBattleUI_Event.ShowBattlePauseUI, ShowPause);
        GameEvent.AddListener(
            IBattleUI_Event.ShowBattleAutoCombatUI,
            static () => Windows.ShowWindowAsync<BattleAutoCombatUI>(static window => window.Init())
        );
        GameEvent.AddListener<Vector3>(
            IBattleUI_Event.ShowBattleFirstPassBoxInfoUI,
            static at => Windows.ShowNoTweenWindow<BattleFirstPassBoxInfoUI>(window => window.RefreshUI(at))
        );
        GameEvent.AddListener<CSNotifyFinChapter>(IBattleUI_Event.ShowBattleResultUI, ShowResult);
        GameEvent.AddListener<bool>(IBattleUI_Event.CloseAllBattleUI, CloseAll);
    }

    /// <summary>
    /// The same kind of offer goes to three windows here, and the event alone decides which.
    /// ShowResult closes those three before it shows a result, so a further window for such offers
    /// needs a line there too.
    /// </summary>
    private static void RegChoices()
    {
        GameEvent.AddListener<RandomBuildNormalData>(
            IBattleUI_Event.ShowRandomSkillUI,
            static offer => Windows.ShowNoTweenWindow<BattleLvUpRandomSkillUI>(window => window.RefreshUI(offer))
        );
        GameEvent.AddListener<RandomBuildNormalData>(
            IBattleUI_Event.ShowBattleRandomZhuFuUI,
            static offer => Windows.ShowNoTweenWindow<BattleRandomZhuFuUI>(window => window.RefreshUI(offer))
        );
        GameEvent.AddListener<RandomBuildNormalData>(IBattleUI_Event.ShowBattleTurnTable, ShowTurnTable);
        GameEvent.AddListener(IBattleUI_Event.ShowReliveUI, static () => Windows.ShowWindowAsync<BattleReliveUI>());
        GameEvent.AddListener(IBattleUI_Event.CloseReliveUI, static () => Windows.CloseWindow<BattleReliveUI>());
        // The inner callback captures type and item, because the window may be ready only after
        // this listener has returned.
        GameEvent.AddListener<AdType, BattleBagItemData>(
            IBattleUI_Event.ShowBattleADTip,
            static (type, item) => Windows.ShowWindowAsync<BattleWatchADUI>(window => window.InitUI(type, item))
        );
        GameEvent.AddListener(
            IBattleUI_Event.OpenWishPoolUI,
            static () => Windows.ShowNoTweenWindow<BattleWishPoolUI>(static window => window.UpdateUI())
        );
        GameEvent.AddListener<uint>(
            IBattleUI_Event.ShowSuperWeaponMergeUI,
            static id => Windows.ShowNoTweenWindow<SuperWeaponMergeUI>(window => window.Init(id))
        );
        GameEvent.AddListener(IBattleUI_Event.CloseSuperWeaponMergeUI, static () => Windows.CloseWindow<SuperWeaponMergeUI>());
    }

    /// <summary>
    /// CloseAll goes by the names in s_windows, so a window added here has to be named there too if
    /// it must go when the battle is left.
    /// </summary>
    private static void RegNotices()
    {
        GameEvent.AddListener<int>(
            IBattleUI_Event.ShowBattleTipsUI,
            static type => Windows.ShowWindowAsync<BattleTipsUI>(window => window.InitUI(type))
        );
        GameEvent.AddListener(IBattleUI_Event.CloseBattleTipsUI, static () => Windows.CloseWindow<BattleTipsUI>());
        GameEvent.AddListener<Vector3>(
            IBattleUI_Event.OnShowBattleStatisticUI,
            static button => Windows.ShowNoTweenWindow<BattleStatisticUI>(window => window.Init(button))
        );
        GameEvent.AddListener(
            IBattleUI_Event.ShowBattleTaskInfoUI,
            static () => Windows.ShowWindowAsync<BattleTaskInfoUI>(static window => window.InitUi())
        );
        GameEvent.AddListener<uint>(
            IBattleUI_Event.ShowMonsterIntroduceUI,
            static id => Windows.ShowWindowAsync<MonsterIntroduceUI>(window => window.InitUI(id))
        );
        GameEvent.AddListener(IBattleUI_Event.ShowCutLevelUI, static () => Windows.ShowNoTweenWindow<CutLevelUI>());
    }

    /// <summary>The numbers of the wall's bar are seen in front of that bar.</summary>
    private static void ShowBattleMainUI() =>
        Windows.ShowFullWindowAsync<BattleMainUI>(static _ => Windows.ShowNoTweenWindow<DamageTipsUIRoot>());

    /// <summary>
    /// A gold match has its own pause window. Only BattlePauseUI gets Lasts here, and NameStage
    /// looks for that window alone, so the two belong together. NameWave is called inside the
    /// callback, so the wave is that of the moment when the callback runs.
    /// </summary>
    private static void ShowPause()
    {
        if (BattleSys.Instance.DataMgr.ChapterType == ChapterType.CHAPTER_TYPE_GOLD_MATCH)
            Windows.ShowWindowAsync<BattleGoldMatchPauseUI>(static window => window.InitUI());
        else
            // Behind the pause of a team the time goes on, and the fight may begin.
            Windows.ShowWindowAsync<BattlePauseUI>(static window => window.Lasts = NameWave());
    }

    private static void ShowTurnTable(RandomBuildNormalData box) =>
        Windows.ShowNoTweenWindow<BattleTurnTableUI>(window =>
        {
            // Init comes first, so that Show already works on this box.
            window.Init(box, false);
            window.Show(true);
        });

    private static void CloseAll(bool leaveBattle)
    {
        // With false nothing happens at all: neither the windows nor the bag are touched.
        if (!leaveBattle)
            return;
        foreach (var window in s_windows)
            Windows.CloseWindow(window);
        BattleMergeBagUICtrl.Instance.OnLeaveBattle();
    }

    /// <summary>
    /// Asks three things in this order: whether the chapter is configured, whether there was more
    /// than one player, and of what type the chapter is.
    /// </summary>
    private static void ShowResult(CSNotifyFinChapter result)
    {
        // What the last monster has dropped comes too late, and so does a choice over which the wall of two has fallen.
        Windows.CloseWindow<BattleTurnTableUI>();
        Windows.CloseWindow<BattleLvUpRandomSkillUI>();
        Windows.CloseWindow<BattleRandomZhuFuUI>();

        // For a chapter without configuration the ?. gives null, and the nullable cast carries
        // that into the switch as a case of its own.
        switch ((ChapterType?)LevelCfgMgr.Instance.GetChapterCfg(result.Chapter.ChapterID)?.ChapterType)
        {
            case null:
                // No window can be chosen without a type, so the battle is left at once and no
                // result is shown.
                BattleSys.Instance.LeaveBattle(true, true);
                break;
            // Has to stand before the types: a trial with PlayerCount 2 gets the team's window,
            // while one with PlayerCount 1 goes on to CHAPTER_TYPE_TRIAL.
            case not null when result.PlayerCount > 1:
                Windows.ShowWindowAsync<BattleTeamResultUI>(window => window.InitFrame(result));
                break;
            case ChapterType.CHAPTER_TYPE_TRIAL:
                ShowResult<BattleTrailResultUI>(window => window.InitFrame(result));
                break;
            case ChapterType.CHAPTER_TYPE_WORLD_BOSS:
                ShowResult<BattleResultWorldBossUI>(window => window.InitFrame(result));
                break;
            case ChapterType.CHAPTER_TYPE_STAR_CHALLENGE:
                ShowResult<StarChallengeResultUI>(window => window.InitFrame(result));
                break;
            case ChapterType.CHAPTER_TYPE_GOLD_MATCH:
                ShowResult<BattleResultGoldMatchUI>(window => window.InitFrame(result));
                break;
            case ChapterType.CHAPTER_TYPE_LEAGUE_BOSS:
                ShowResult<BattleResultJiaZuBossUI>(window => window.InitUI(result));
                break;
            // Takes each configured type that has no case above, so a new type shows
            // BattleResultUI until it gets its own.
            default:
                ShowResult<BattleResultUI>(window => window.InitFrame(result));
                break;
        }
    }

    /// <summary>
    /// Keeps the options of the single player's results in one place. The team's window is opened
    /// without this helper and so takes the manager's defaults.
    /// </summary>
    private static void ShowResult<T>(Action<T> init)
        where T : UIWindow, new() => Windows.ShowWindowAsync(init, bShowWaitUI: true, TweenPop: false);
}
