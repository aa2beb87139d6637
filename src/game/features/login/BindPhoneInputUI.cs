/*
 * Sends a phone number to the platform for a code, then number and code together with the ids of
 * world, role and account. The answer comes through a static SDKCallback action, which
 * BindPhoneRes reads as JSON. The wait between codes lives in BindPhoneDataMgr; here it sets the
 * label and blocks a second request.
 */
namespace Holm.Game;

/// <summary>Binds a phone's number, with a code that the platform sends there.</summary>
[Template("BindPhoneInputUI")]
public sealed partial class BindPhoneInputUI : UIWindow
{
    private static BindPhoneDataMgr Phone => BindPhoneDataMgr.Instance;

    protected override void RegisterEvent()
    {
        SDKCallback.IphoneSuccessAction += BindPhoneRes;
        AddUIEvent<int>(
            IBindPhoneUI_Event.UpdateCountDown,
            left => m_textSendCodeTip.text = left > 0 ? $"{left}" : G.R(Texts.Login.SendCode)
        );
    }

    /// <summary>
    /// The static action would otherwise hold on to the destroyed window and go on calling it.
    /// </summary>
    protected override void OnDestroy() => SDKCallback.IphoneSuccessAction -= BindPhoneRes;

    [DeveloperScene]
    private static void BindPhoneGallery() => UISys.Mgr.ShowWindowAsync<BindPhoneInputUI>();

    private void BindPhoneRes(string response)
    {
        if (DJson.Deserialize(response) is not { } json)
            DLogger.Warning("parse json failed: {0}", response);
        else if (!json.ContainsKey("ret"))
            return;
        else if (json.GetIntDataByKey("ret") == 0)
            Close();
        else if (json.GetStringDataByKey("info") is { } why)
            UIManager.ShowTipMsg(why);
    }

    private void OnClickSendCodeBtn()
    {
        // A reopened window is held to the same countdown, since the timer isn't its own.
        if (Phone.IsRecovering || m_inputMobileNumber.text == "")
            return;
        DZavLib.SendCode(m_inputMobileNumber.text);
        Phone.StartTimer();
    }

    private void OnClickConfirmBtn()
    {
        var (number, code) = (m_inputMobileNumber.text, m_inputVerificationCode.text);
        // If any part is missing the tap does nothing; MobileBindCfg, for one, is null after a
        // logout.
        if (
            number != ""
            && code != ""
            && PlayerData.Current is { } player
            && DataCenterSys.Instance is { AuthMgr.CurrAuthAccount: { } account, DirMgr: var worlds }
            && Phone.MobileBindCfg is { } cfg
        )
            DZavLib.BindPhone(number, code, $"{worlds.SelectWorldId}", $"{player.roleid}", cfg.Url, $"{account.uin}");
    }

    private void OnClickCloseBtn() => Close();
}
