/*
 * Turns UI events into windows. RegUIMessage subscribes the handlers, so it has to run before the
 * first of these events is raised. Most events open or close a window on the spot; those for the
 * main screen, a challenge and a chapter go through methods that check or tidy up first.
 */
namespace Holm.Game;

/// <summary>Opens the main screen, and the windows that come up on it by themselves.</summary>
public sealed class GameMainUIController : IUiController
{
    public void RegUIMessage()
    {
        GameEvent.AddListener<Action?>(ICommUI_Event.ShowGameMainUI, ShowGameMainUI);
        GameEvent.AddListener(ICommUI_Event.CloseGameMainUI, static () => UISys.Mgr.CloseWindow<GameMainUI>());
        GameEvent.AddListener(ICommUI_Event.ShowLevelUpUI, static () => UISys.Mgr.ShowNoTweenWindow<LevelUpUI>());
        GameEvent.AddListener<FuncType>(ICommUI_Event.OnShowChallenge, OnShowChallenge);
        GameEvent.AddListener<int, LevelDifficultType, bool>(ICommUI_Event.ShowChapterStartUI, static (id, _, _) => ShowChapter(id));
        GameEvent.AddListener<string>(
            ILoginUI_Event.ShowNotifyUI,
            static notices => UISys.Mgr.ShowWindowAsync<GameNotifyUI>(board => board.Init(notices))
        );
        GameEvent.AddListener<CSBroadcastNotifyRes>(
            ICommUI_Event.ShowGameWorldTip,
            static news => UISys.Mgr.ShowNoTweenWindow<GameWorldTip>(strip => strip.AddMessage(news))
        );
        GameEvent.AddListener(ICommUI_Event.ShowKeepSkillUI, static () => UISys.Mgr.ShowWindowAsync<KeepBagEquipUI>());
    }

    /// <summary>
    /// The steps run in the window's callback. With a stack of 7, 9, main, 4 it considers only 7
    /// and 9 for closing, then announces the screen, and calls onLoaded last, so that the caller
    /// finds the stack tidied. ToList takes the ids beforehand, as closing a window may change the
    /// list being walked.
    /// </summary>
    private static void ShowGameMainUI(Action? onLoaded) =>
        UISys.Mgr.ShowNoTweenWindow<GameMainUI>(main =>
        {
            // What a battle has left open would lie below it for good, and be taken for the main screen by whoever goes back there.
            foreach (var id in UISys.Mgr.GetUIWindowStack(main).m_windowList.TakeWhile(id => id != main.WindowId).ToList())
                if (UISys.Mgr.FindWindow(id) is { } left && left.IsCanClear() && !left.IsSpecUI())
                    left.Close();
            GameEvent.Get<ICommUI>().MainUIShowed();
            GameEvent.Get<IActorLogicEvent>().OnCloseHideFightValUI();
            onLoaded?.Invoke();
        });

    /// <summary>
    /// Trial is the one mode handled; others are ignored without asking CheckFuncOpen.
    /// </summary>
    private static void OnShowChallenge(FuncType mode)
    {
        if (mode == FuncType.FUNC_TYPE_TRIAL && FuncOpenMgr.Instance.CheckFuncOpen(mode, true))
            GameEvent.Get<IBattleUI>().ShowTrialMainUI();
    }

    /// <summary>
    /// An id without a config row opens nothing.
    /// </summary>
    private static void ShowChapter(int chapterId)
    {
        if (LevelCfgMgr.Instance.GetChapterCfg(chapterId) is { } row)
            UISys.Mgr.ShowWindowAsync<ChapterDetailUI>(detail => detail.Init(row.ChapterNum, (ChapterType)row.ChapterType));
    }
}
