/*
 * Links UI events to the windows that answer them. Each controller adds its listeners in
 * RegUIMessage, and an event raised afterwards makes its handler ask UISys to show a window.
 * Arguments of the event travel on to the window's own Init or SwitchPage through a callback, so
 * whoever raises it needs no reference to the window class. RegUIMessage has to run before the
 * first raise, because the handlers are reached through these listeners.
 */
namespace Holm.Game;

public sealed class MissionUIController : IUiController
{
    public void RegUIMessage() =>
        GameEvent.AddListener<MissionTabType>(
            IMissionUI_Event.ShowMissionUI,
            static type => UISys.Mgr.ShowWindowAsync<MissionUI>(window => window.Init(type))
        );
}

/// <summary>Opens the windows of the welfare activities.</summary>
public sealed class WelfareUIController : IUiController
{
    public void RegUIMessage()
    {
        GameEvent.AddListener<WelfareType>(
            IWelfareUI_Event.ShowWelfareUI,
            static type => UISys.Mgr.ShowWindowAsync<WelfareUI>(window => window.Init(type))
        );
        GameEvent.AddListener<uint>(
            IWelfareUI_Event.ShowFirstChargeUI,
            static tier => UISys.Mgr.ShowWindowAsync<FirstChargeUI>(window => window.Init(tier))
        );
        GameEvent.AddListener(
            IWelfareUI_Event.ShowQuestionUI,
            static () => UISys.Mgr.ShowNoTweenWindow<QuestionnaireUI>(static window => window.Init())
        );
        GameEvent.AddListener<DailySpecialsActType, int>(
            IWelfareUI_Event.ShowDailySpecialsMainUI,
            static (type, childIndex) => UISys.Mgr.ShowFullWindowAsync<DailySpecialsMainUI>(window => window.Init(type, childIndex))
        );
        GameEvent.AddListener(IShopUI_Event.ShowMoneyBoxUI, static () => UISys.Mgr.ShowWindowAsync<CaiYuanGunGunUI>());
        // Two events share one handler, so a change to ShowUpPoolUI alters what both of them open.
        GameEvent.AddListener<UpPoolPageType>(IWelfareUI_Event.ShowUpPoolUI, ShowUpPoolUI);
        GameEvent.AddListener<UpPoolPageType>(IWelfareUI_Event.ShowMainUpPoolUI, ShowUpPoolUI);
    }

    private static void ShowUpPoolUI(UpPoolPageType type) => UISys.Mgr.ShowFullWindowAsync<UpPoolUI>(window => window.SwitchPage(type));
}

public sealed class XFCFUIController : IUiController
{
    public void RegUIMessage()
    {
        // The event carries the tab as an int, and the cast checks no range: callers must pass a
        // value of XFCFTabType, 0 for Sign to 3 for Gift.
        GameEvent.AddListener<int, int>(
            IXFCFUI_Event.ShowXFCFMainUI,
            static (tab, childPage) => UISys.Mgr.ShowWindowAsync<XFCFMainUI>(window => window.Init((XFCFTabType)tab, childPage))
        );
        GameEvent.AddListener<uint>(
            IXFCFUI_Event.ShowXFCFSignRetroActiveUI,
            static day => UISys.Mgr.ShowWindowAsync<XFCFSignRetroActiveUI>(window => window.Init(day))
        );
    }
}

/// <summary>Opens the windows that need a platform's store or social network. Without one, only developers see them.</summary>
public sealed class SpringEventActUIController : IUiController
{
    public void RegUIMessage()
    {
        GameEvent.AddListener(IPingLunActUI_Event.ShowPingLunActUI, static () => UISys.Mgr.ShowWindowAsync<PingLunActUI>());
        GameEvent.AddListener(IFBActUI_Event.ShowFBActUI, static () => UISys.Mgr.ShowWindowAsync<FBActUI>());
        GameEvent.AddListener(IBindAccountActUI_Event.ShowBindAccountActUI, static () => UISys.Mgr.ShowWindowAsync<BindAccountActUI>());
    }

    /// <summary>
    /// Raises the event instead of showing the window itself, so the scene takes the same path as
    /// the game and depends on the listener from RegUIMessage.
    /// </summary>
    [DeveloperScene]
    private static void ReviewGallery() => GameEvent.Get<IPingLunActUI>().ShowPingLunActUI();

    [DeveloperScene]
    private static void SocialPageGallery() => GameEvent.Get<IFBActUI>().ShowFBActUI();
}
