/*
 * Leads the player in by steps that DoLogin takes in order: sign in the account, load the list of
 * servers, check the chosen world's version and state, start the game. A step that must wait
 * returns, and an event or another press brings control back. The automatic try and the PLAY
 * button both end in DoLogin and differ in fromAuto. m_isStarting carries a press across sign-in
 * and loading, so that OnDirLoadSuccess can go on without a second one.
 */
namespace Holm.Game;

/// <summary>The first screen. Once the account is known and a server chosen, its button leads into the game.</summary>
[Template("MainLoginUI")]
public sealed partial class MainLoginUI : UIWindow
{
    private const uint LoadServersWait = 1000000;
    private const float AutoLoginDelay = 0.2f;

    private AccountLoginWidget? m_accountLogin;
    private GameTimer? m_autoLoginTimer;

    // He has pressed PLAY, and his account is being signed in for that.
    private bool m_isStarting;

    private static WorldDirMgr Dir => DataCenterSys.Instance.DirMgr;
    private static AccountAuthMgr Auth => DataCenterSys.Instance.AuthMgr;
    private static bool IsAgreementNeeded => DZavLib.NeedShowUserPrivcy() || LoginSys.CheckNeedUserPrivacy();

    public override bool IsFullScreen => true;

    public override bool IsFixedUI() => true;

    public override bool LeadsOut => true;

    /// <summary>Closes the form for name and password, if that is open.</summary>
    public override bool TakeBackKey()
    {
        // Read before the form is hidden, since afterwards the answer would be false every time.
        var isFormOpen = m_accountLogin?.sceneObject.activeSelf == true;
        m_accountLogin?.Show(false);
        return isFormOpen;
    }

    public void ShowAuthUI()
    {
        // The player has to fill in the form now, so the earlier press is forgotten and the next
        // list of servers doesn't lead into the game by itself.
        m_isStarting = false;
        m_accountLogin?.Open();
    }

    protected override void BindMemberProperty()
    {
        m_btnSelectSrv.sceneObject.SetActive(false);
        // Without a platform SDK the button is there in any case; with one, only if it supports a
        // switch of account.
        m_btnSwitchAccount.sceneObject.SetActive(!ZavPlatform.IsSDKVersion || DZavLib.SupportSwitchAccount());
        m_accountLogin = CreateWidgetByType<AccountLoginWidget>(m_tfAccount, false);
        // Set without notice and before the listener is added, so that showing the stored consent
        // doesn't write it back.
        m_toggle.SetIsOnWithoutNotify(LoginSys.Instance.IsAgreeUserPrivacy());
        m_toggle.onValueChanged.AddListener(LoginSys.Instance.SetAgreeUserPrivacy);
        m_tfPrivacy.sceneObject.SetActive(IsAgreementNeeded);
    }

    protected override void RegisterEvent()
    {
        AddUIEvent(ILoginUI_Event.OnLoadDirSuccess, OnDirLoadSuccess);
        AddUIEvent(ILoginUI_Event.OnCurrDirChanged, RefreshSrvInfo);
        AddUIEvent(ILoginUI_Event.OnAuthFailed, ShowAccountPanel);
        AddUIEvent(ILoginUI_Event.OnAuthLogout, OnAuthLogout);
        // Set without notice, or the toggle's listener would call SetAgreeUserPrivacy again.
        AddUIEvent<bool>(ILoginUI_Event.SetAgreeUserPrivacy, m_toggle.SetIsOnWithoutNotify);
    }

    protected override void OnCreate()
    {
        DPlatform.OnGameAppLoaded();
        SetFit(m_rectContainer);
        RefreshSrvInfo();
        // A release's own logo has the name in it.
        if (UIReleaseTextureHelper.SetReleaseLogo(m_imgLogo, UIReleaseTextureHelper.LOGO_TEXTURE_NAME, true))
            m_textName.sceneObject.SetActive(false);
        UIReleaseTextureHelper.SetReleaseLogo(m_imgBg, UIReleaseTextureHelper.LOGIN_TEXTURE_NAME);
        CreateUIEffect(CommonEffectID.UIDengLu, m_tfLoadingEffBg);
        LoginSys.Instance.TellOfTrouble();
        m_autoLoginTimer = GameTimerMgr.Instance.CreateOnceTimer("auto login", AutoLoginDelay, AutoLogin);
        m_textVersion.text = BaseConfigInfo.Version ?? "null";
        // Both are what the law asks of the Chinese release.
        m_btnAgeTips.sceneObject.SetActive(!LocalizationManager.Instance.NeedTranslate);
        m_textBottom.sceneObject.SetActive(!LocalizationManager.Instance.NeedTranslate);
        // The first that applies wins: a mini game's own id if it isn't 0, then a number from the
        // SDK's configuration, then the default text. An SDK value that is missing or no number
        // fails TryParse and falls through.
        m_textBottom.text = TextConfigMgr.Instance.GetText(
            MiniGameLib.IsMiniGame() && BaseConfigInfo.AnnotationTextID != 0 ? (TextDefine)BaseConfigInfo.AnnotationTextID
            : int.TryParse(DZavLib.GetSdkCfg("AnnotationTextID"), out var id) ? (TextDefine)id
            : TextDefine.ID_LABEL_COM_LOGIN_BOTTOM_TEXT
        );
    }

    protected override void OnVisible()
    {
        AudioSys.GameMgr.InitVolume();
        AudioSys.GameMgr.PlayUiBgm(SysBGMSoundID.SysSoundLogin);
    }

    protected override void OnDestroy()
    {
        // A login still pending would otherwise fire for a destroyed window.
        GameTimerMgr.Instance.DestroyTimer(m_autoLoginTimer);
        UISys.Mgr.CloseWindow<UserPrivacyUI>();
        UISys.Mgr.CloseWindow<AgeTipsUI>();
        DWebView.CloseWebView();
    }

    // The connection is looked at only now: a logout opens this window before it closes that.
    private void AutoLogin()
    {
        m_autoLoginTimer = null;
        if (!GameClient.Instance.IsEntered)
            DoLogin(true);
    }

    private void OnClickStartBtn()
    {
        AudioSys.GameMgr.PlayUISoundEffect(SysEffectSoundID.UIEnter);
        DoClickLogin(false);
    }

    private void DoClickLogin(bool fromAuto)
    {
        // The tick is demanded only where an agreement is needed; without it the player gets a tip
        // and no step is taken.
        if (IsAgreementNeeded && !m_toggle.isOn)
            UIManager.ShowTipMsg(TextConfigMgr.Instance.GetText(TextDefine.ID_TIPS_AGREE_USER_AND_PRIVACY_AGREEMENT));
        else
            DoLogin(fromAuto);
    }

    /// <summary>One step further: the account first, then the server.</summary>
    private void DoLogin(bool fromAuto)
    {
        // A press during the delay must not be followed by the automatic try as well.
        GameTimerMgr.Instance.DestroyTimer(m_autoLoginTimer);
        m_autoLoginTimer = null;
        if (!Auth.IsAuthSuccess)
        {
            if (ZavPlatform.IsSDKVersion)
                DZavLib.Login();
            else
                StartAuth(fromAuto);
            // The outcome of the sign-in arrives later, so nothing below may run yet.
            return;
        }
        if (Dir.GetWorldInfo(Dir.SelectWorldId) is not { } world)
        {
            // The list of servers was lost on its way, and the player has closed the message that said so.
            m_isStarting = !fromAuto;
            Dir.LoadDir(true);
            return;
        }
        // The order is a priority: version, then whether the world runs, then whether it takes
        // newcomers. Null isn't the same as UPDATE_NONE: only null can lead to the older version,
        // and only where other worlds are forbidden. The last step needs CanAutoLogin for an
        // automatic try, while a press is enough by itself.
        var gray = Dir.CheckNeedGrayUpdate(world.world_id);
        if (gray is { m_updateType: not AssetUpdateType.UPDATE_NONE })
            ShowUpdateConfirm(gray, true);
        else if (gray == null && Dir.IsForbidEnterOtherWorld())
            ShowUpdateConfirm(Dir.GetCurrGrayDownVerInfo(), false);
        else if (!world.IsRunning)
            LoginSys.RequestServerStopReason(world.world_id);
        else if (IsClosedToNewcomers(world))
            OfferNewestWorld(world);
        else if (Dir.CanAutoLogin || !fromAuto)
            DataCenterSys.Instance.StartLoginGame();
    }

    /// <summary>The world plays another version than this one: a newer, or an older one.</summary>
    private static void ShowUpdateConfirm(AssetVerInfo verInfo, bool up)
    {
        DLogger.Warning("gray update: {0}", verInfo.m_updateType);
        // An error shows its own message and an unknown type is only logged; just the asset and
        // program updates reach the player as a message to confirm.
        if (verInfo.m_updateType == AssetUpdateType.UPDATE_ERROR)
            UIManager.ShowTipMsg(verInfo.m_err ?? "");
        else if (verInfo.m_updateType is not (AssetUpdateType.UPDATE_ASSET or AssetUpdateType.UPDATE_PROGRAME))
            DLogger.Warning("invalid update type: {0}", verInfo.m_updateType);
        else
            Questions.Tell(
                G.R(up ? TextDefine.ID_TIPS_GRAY_UPDATE_CONTENT : TextDefine.ID_TIPS_GRAY_UPDATE_OLD_CONTENT),
                () => StartGrayUpdate(verInfo, up)
            );
    }

    private static void StartGrayUpdate(AssetVerInfo verInfo, bool up)
    {
        (HolmStartParamData.fromGrayUpdate, HolmStartParamData.grayVerInfo) = (true, verInfo);
        // The start parameters, the chosen world and the small package's record are all written
        // before the scene is loaded and the windows are closed.
        Dir.KeepChoice();
        // A small package records the version on the way up and drops the record on the way down;
        // other packages do neither.
        if (DPlatform.IsSmallPkg() && up)
            DSmallPackage.RecordSmallPkgGrayInfo(verInfo.m_version ?? "", verInfo.m_assetUrl ?? "");
        else if (DPlatform.IsSmallPkg())
            DSmallPackage.RemoveSmallPkgGrayInfo();
        DLogger.Warning("start gray {0} version: {1}", up ? "up" : "down", verInfo.m_assetUrl);
        Scenes.Load(HolmStartParamData.SceneName);
        UISys.Mgr.CloseAllWindow(true);
    }

    private void StartAuth(bool fromAuto)
    {
        var quick = AccountAuthMgr.GetQuickAccount();
        // Without a kept name there is nothing to sign in with, so the form opens, even for an
        // automatic try.
        if (string.IsNullOrEmpty(quick.m_uuid))
        {
            ShowAuthUI();
            return;
        }
        // Set before the request, so that the flag is in place however soon the answer comes.
        m_isStarting = !fromAuto;
        Auth.RequestAuth(quick.m_uuid, quick.m_pwd ?? "");
    }

    /// <summary>
    /// All three must hold: a closing time is set, the account has no login there yet, and the time
    /// has passed. With uin_open_time at 1000 a newcomer still gets in at second 1000 but not at
    /// 1001; 0 never closes.
    /// </summary>
    private static bool IsClosedToNewcomers(WorldInfo world) =>
        world.uin_open_time != 0
        && Dir.GetAccoundSvrLoginInfo(world.world_id) == null
        && Time.clock.GetUtcNow().ToUnixTimeSeconds() > world.uin_open_time;

    private static void OfferNewestWorld(WorldInfo world)
    {
        // Agreeing only changes the selection, and entering takes another press. If there is no
        // last open world, the present id is assigned again.
        var question = Questions.Of(
            G.R(TextDefine.ID_LABEL_LOGIN_OLD_SVR_CONFIRM_TITLE),
            world.enter_svr_notice,
            static () => Dir.SelectWorldId = Dir.GetLastOpenWorldInfo()?.world_id ?? Dir.SelectWorldId,
            G.R(TextDefine.ID_LABEL_LOGIN_OLD_SVR_CONFIRM_TRUE_BTN)
        );
        question.BtnName[0] = G.R(TextDefine.ID_LABEL_LOGIN_OLD_SVR_CONFIRM_FALSE_BTN);
        // Reversed in place before Show, so the colours change sides while the names stay where
        // they are.
        Array.Reverse(question.BtnColor);
        question.Show();
    }

    private void OnDirLoadSuccess()
    {
        RefreshSrvInfo();
        // Hidden since creation or the last logout, because there was no list to choose from.
        m_btnSelectSrv.sceneObject.SetActive(true);
        if (MiniGameLib.IsMiniGame() && ZavPlatform.IsSDKVersion && !Dir.IsWhiteFlag)
        {
            // Set with notice, so the value also reaches LoginSys. It comes before DoClickLogin,
            // which reads the toggle.
            if (!MiniGameLib.IsDyGame())
                m_toggle.isOn = Dir.IsAutoSignPrivacy;
            if (DataCenterSys.Instance.IsNeedAutoLogin)
            {
                // Cleared first, so that a later load of the list doesn't log in by itself again.
                DataCenterSys.Instance.IsNeedAutoLogin = false;
                DoClickLogin(true);
            }
        }
        GameEvent.Get<ICommUI>().FinWaitUI(LoadServersWait);
        // A remembered press goes on only with the account signed in, IsInformed set and no notice
        // board open.
        if (m_isStarting && Auth.IsAuthSuccess && LoginSys.Instance.IsInformed && !MainScreen.IsNoticeBoardOpen)
            DoLogin(false);
        // Cleared last: if the chosen world is missing from this list too, DoLogin sets the flag
        // and loads again, and a flag left standing could repeat that with each load.
        m_isStarting = false;
    }

    private void RefreshSrvInfo()
    {
        // Before the list has come there may be no such world; the line then stays as it is until
        // a later event calls this again.
        if (Dir.GetWorldInfo(Dir.SelectWorldId) is not { } world)
            return;
        UICommonCfg.SetSprite(m_imgSrvState, world.StateIconName);
        m_textSrvName.text = world.name;
    }

    private void OnAuthLogout()
    {
        m_btnSelectSrv.sceneObject.SetActive(false);
        // A kept account needs no form, and with an SDK the platform does the asking.
        if (Auth.KeepsAccount || ZavPlatform.IsSDKVersion)
            return;

        // The player wants another account: the last one must not sign in by itself.
        GameTimerMgr.Instance.DestroyTimer(m_autoLoginTimer);
        m_autoLoginTimer = null;
        if (!MainScreen.IsNoticeBoardOpen)
            ShowAuthUI();
    }

    private void ShowAccountPanel()
    {
        // With an SDK the form isn't used, so a failed sign-in opens nothing here.
        if (!ZavPlatform.IsSDKVersion)
            ShowAuthUI();
    }

    private void OnClickSelectSrvBtn()
    {
        // With one world or none there is nothing to choose, and the tap does nothing.
        if (Dir.worldList.Count > 1)
            UISys.Mgr.ShowWindowAsync<ServerSelectorUI>();
    }

    /// <summary>
    /// Without an SDK the game logs out by itself. With one the platform is asked, by a message in
    /// the US and TW areas and through GameToPlatformLogout elsewhere.
    /// </summary>
    private void OnClickSwitchAccountBtn()
    {
        // Without an account there is nobody to log out: the form was closed again.
        if (!ZavPlatform.IsSDKVersion && !Auth.IsAuthSuccess)
            ShowAuthUI();
        else if (!ZavPlatform.IsSDKVersion)
            Auth.OnPlatformLogout();
        else if (BaseConfigInfo.LocalAreaType == LocalAreaType.US)
            DZavLib.DealMessage(PlatformReport.SwitchAccountUS, "");
        else if (BaseConfigInfo.LocalAreaType == LocalAreaType.TW)
            DZavLib.DealMessage(PlatformReport.SwitchAccount, "");
        else
            DZavLib.GameToPlatformLogout();
    }

    private void OnClickNotifyBtn()
    {
        // Only an open form blocks the notices; a form that doesn't exist compares as null and
        // lets them load.
        if (m_accountLogin?.sceneObject.activeSelf != true)
            LoginSys.LoadNotify(isAskedFor: true);
    }

    private void OnClickAgeTipsBtn() => UISys.Mgr.ShowWindowAsync<AgeTipsUI>();

    private void OnClickYonghuBtn() => ShowAgreement("user");

    private void OnClickYinsiBtn() => ShowAgreement("yinsi");

    private static void ShowAgreement(string type)
    {
        // The platform's own view goes before the game's, and if neither is needed the tap shows
        // nothing.
        if (DZavLib.NeedShowUserPrivcy())
            DZavLib.ShowUserPrivcyView(type);
        else if (LoginSys.CheckNeedUserPrivacy())
            LoginSys.LoadUserPrivacy(type);
    }
}
