namespace Holm.Game;

/// <summary>Asks for a name and a password, where no platform does. The last ones are tried first.</summary>
[Template("AccountLoginWidget")]
public sealed partial class AccountLoginWidget : UIWindowWidget
{
    protected override void RegisterEvent() => AddUIEvent(ILoginUI_Event.OnAuthSuccess, () => Show(false));

    protected override void OnCreate()
    {
        var quick = ClientSaveData.Instance.GetSaveData<QuickAuthSaveData>();
        (m_inputUser.text, m_inputPwd.text) = (quick.m_uuid ?? "", quick.m_pwd ?? "");
    }

    private void OnClickLoginBtn()
    {
        var quick = ClientSaveData.Instance.GetSaveData<QuickAuthSaveData>();
        (quick.m_uuid, quick.m_pwd) = (m_inputUser.text, m_inputPwd.text);
        quick.Save();
        DataCenterSys.Instance.AuthMgr.RequestAuth(m_inputUser.text, m_inputPwd.text);
    }

    private void OnClickCloseBtn() => Show(false);
}
