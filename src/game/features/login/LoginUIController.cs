/*
 * Turns login events into calls on windows, so that whoever raises an event needs no reference to
 * a window. RegUIMessage adds the listeners, and nothing here removes them. The lambdas are static
 * and keep no state between events.
 */
namespace Holm.Game;

/// <summary>Opens and closes the windows on the way in.</summary>
public sealed class LoginUIController : IUiController
{
    public void RegUIMessage()
    {
        GameEvent.AddListener(ILoginUI_Event.ShowMainLogin, static () => UISys.Mgr.ShowNoTweenWindow<MainLoginUI>());
        GameEvent.AddListener(ILoginUI_Event.CloseMainLogin, static () => UISys.Mgr.CloseWindow<MainLoginUI>());
        GameEvent.AddListener(
            ILoginUI_Event.ShowAuthUI,
            static () => UISys.Mgr.GetWindowAsync<MainLoginUI>(static window => window.ShowAuthUI())
        );
        // The role window is opened from the callback of the main login window, so that it follows
        // the screen behind it.
        GameEvent.AddListener(
            ILoginUI_Event.ShowCreateRoleUI,
            static () => UISys.Mgr.ShowNoTweenWindow<MainLoginUI>(static _ => UISys.Mgr.ShowWindowAsync<InputRoleNameUI>())
        );
        GameEvent.AddListener(ILoginUI_Event.CloseCreateRoleUI, static () => UISys.Mgr.CloseWindow<InputRoleNameUI>());
    }
}

/// <summary>
/// Opens the agreement window; the inner lambda captures title and content, so each event brings
/// its own texts.
/// </summary>
public sealed class UserPrivacyUIController : IUiController
{
    public void RegUIMessage() =>
        GameEvent.AddListener<string, string>(
            ILoginUI_Event.ShowUserPrivacyUI,
            static (title, content) => UISys.Mgr.ShowWindowAsync<UserPrivacyUI>(window => window.Init(title, content))
        );
}
