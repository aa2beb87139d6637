/*
 * Turns wait events into two windows once RegUIMessage has subscribed: numbered waits share one
 * WaitingUI, while named waits gather in one AsyncWaitingUI until the last name is removed.
 */
namespace Holm.Game;

/// <summary>Shows that the game waits, for whoever makes it wait.</summary>
public sealed class WaittingUIController : IUiController
{
    public void RegUIMessage()
    {
        GameEvent.AddListener<uint>(ICommUI_Event.ShowWaitUI, static id => Wait(id, "", null));
        GameEvent.AddListener<uint, string, Action?>(ICommUI_Event.ShowWaitUITip, Wait);
        // Without an open window this does nothing; while one loads, the check is put off until it
        // has loaded.
        GameEvent.AddListener<uint>(
            ICommUI_Event.FinWaitUI,
            static id =>
                UISys.Mgr.GetWindowAsync<WaitingUI>(window =>
                {
                    // After waits for 5 and then 7, a finish for 5 changes nothing; 7 or 0 closes
                    // the window.
                    if (window.FinWaitUI(id))
                        window.Close();
                })
        );
        GameEvent.AddListener<string>(ICommUI_Event.ShowAsyncWaitUI, static name => Wait(name, ""));
        GameEvent.AddListener<string, string>(ICommUI_Event.ShowAsyncWaitUITip, Wait);
        GameEvent.AddListener<string>(
            ICommUI_Event.RemoveAsyncWaitRecord,
            static name => UISys.Mgr.GetWindowAsync<AsyncWaitingUI>(window => window.RemoveRecordName(name))
        );
    }

    private static void Wait(uint id, string tip, Action? onWaiting) =>
        UISys.Mgr.ShowNoTweenWindow<WaitingUI>(window => window.ShowWaitUI(id, tip, onWaiting));

    /// <summary>
    /// A name recorded twice counts once, so one removal ends it.
    /// </summary>
    private static void Wait(string name, string tip) =>
        UISys.Mgr.ShowNoTweenWindow<AsyncWaitingUI>(window => window.RecordAsyncUI(name, tip));
}
