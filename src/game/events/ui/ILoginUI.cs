namespace Holm.Game;

/// <summary>The way in: account, server, role, agreements.</summary>
[DEventInterface(DEventGroup.GroupUI)]
public interface ILoginUI
{
    void ShowMainLogin();
    void CloseMainLogin();

    [Unheard]
    void OnLoadDirResult(CSMsgResult result);

    [Unheard]
    void OnAuthResult(CSMsgResult result, AuthAccountObject resAccount);
    void OnLoadDirSuccess();
    void OnCurrDirChanged();
    void OnAuthSuccess();
    void OnAuthFailed();
    void OnAuthLogout();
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
