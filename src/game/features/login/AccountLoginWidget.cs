namespace Holm.Game;

/// <summary>Asks for a name and a password, where no platform does. They are kept for the next start once they have worked.</summary>
[Template("AccountLoginWidget")]
public sealed partial class AccountLoginWidget : UIWindowWidget
{
    private (string User, string Password)? m_trying;

    private static QuickAuthSaveData Quick => ClientSaveData.Instance.GetSaveData<QuickAuthSaveData>();
    private static bool HasGuest => PlatformConfigMgr.Instance.m_currPlatInfo is { IsLocal: true };

    /// <summary>With the last account in it, unless the player is at it already.</summary>
    public void Open()
    {
        if (!sceneObject.activeSelf)
        {
            m_inputUser.text = Quick.m_uuid ?? "";
            m_inputPwd.Offer(Quick.m_pwd ?? "");
        }
        Show(true);
    }

    protected override void RegisterEvent()
    {
        AddUIEvent(ILoginUI_Event.OnAuthSuccess, OnAuthSuccess);
        AddUIEvent(ILoginUI_Event.OnAuthFailed, () => m_trying = null);
    }

    protected override void OnCreate()
    {
        m_btnGuest.sceneObject.SetActive(HasGuest);
        m_inputUser.onValueChanged.AddListener(OnNameChanged);
        m_inputPwd.onSubmit.AddListener(_ => OnClickLoginBtn());
    }

    protected override void OnUpdate()
    {
        if (!Input.GetKeyDown(KeyCode.Tab))
            return;
        var next = m_inputUser.isFocused ? m_inputPwd : m_inputUser;
        next.ActivateInputField();
        next.Select(0, next.text.Length);
    }

    // The password that is kept belongs to the kept name alone. A guest has never seen his, and couldn't come back to a new account that has it.
    private void OnNameChanged(string name)
    {
        if (m_inputPwd.holdsOffer && name != Quick.m_uuid)
            m_inputPwd.Offer("");
    }

    private void OnAuthSuccess()
    {
        if (m_trying is var (user, password))
        {
            // An older saved game has its guest only here.
            if (HasGuest)
                AccountAuthMgr.GetGuestAccount();
            (Quick.m_uuid, Quick.m_pwd) = (user, password);
            Quick.Save();
        }
        m_trying = null;
        Show(false);
    }

    private void SignIn(string user, string password)
    {
        m_trying = (user, password);
        DataCenterSys.Instance.AuthMgr.RequestAuth(user, password);
    }

    private void OnClickLoginBtn()
    {
        if (m_inputUser.text == "")
            UIManager.ShowTipMsg(TextDefine.ID_TIPS_PLS_ENTER_NAME);
        else
            SignIn(m_inputUser.text, m_inputPwd.text);
    }

    private void OnClickGuestBtn()
    {
        var guest = AccountAuthMgr.GetGuestAccount();
        SignIn(guest.m_uuid!, guest.m_pwd ?? "");
    }

    private void OnClickCloseBtn() => Show(false);
}
