namespace Holm.Game;

/// <summary>The way in: account, server, role, agreements.</summary>
[DEventInterface(DEventGroup.GroupUI)]
public interface ILoginUI
{
    void ShowMainLogin();
    void CloseMainLogin();

    /// <summary>The list of worlds has come, or not.</summary>
    [Unheard]
    void OnLoadDirResult(CSMsgResult result);

    /// <summary>The account's server has answered, or not.</summary>
    [Unheard]
    void OnAuthResult(CSMsgResult result, AuthAccountObject resAccount);
    void OnLoadDirSuccess();

    /// <summary>Another world was chosen.</summary>
    void OnCurrDirChanged();
    void OnAuthSuccess();
    void OnAuthFailed();
    void OnAuthLogout();

    /// <summary>The world has let the player in; he may still have to make a role.</summary>
    void OnAccountLoginOK(bool haveRole, ulong roleID);
    void UpdateRandomName(string name);

    [Unraised]
    void ShowAuthUI();
    void ShowCreateRoleUI();
    void CloseCreateRoleUI();
    void ShowNotifyUI(string response);
    void ShowUserPrivacyUI(string title, string content);

    [Unraised]
    void SetAgreeUserPrivacy(bool agree);
}
