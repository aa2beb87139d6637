using System.Collections;

namespace Holm.Game;

/// <summary>
/// Leads from the login window to a role: account, list of servers, connection, role. Each step ends with an event that this waits for; the steps themselves are
/// <see cref="AccountAuthMgr"/>, <see cref="WorldDirMgr"/>, <see cref="DataCenterSys"/> and <see cref="LoginShareData"/>.
/// </summary>
public sealed class LoginSys : Singleton<LoginSys>
{
    private const float RefreshInterval = 120,
        NoticeDelay = 4;

    private readonly CommFlagSaveData m_saveData = ClientSaveData.Instance.GetSaveData<CommFlagSaveData>();
    private GameTimer? m_refreshSvrTimer;
    private bool m_hasAskedForTrouble;

    // As the board last had them in this run.
    private string? m_news;

    public LoginSys()
    {
        GameEvent.AddListener(ILoginUI_Event.OnAuthSuccess, OnAuthSuccess);
        GameEvent.AddListener(ILoginUI_Event.OnAuthFailed, OnAuthFailed);
        GameEvent.AddListener(ILoginUI_Event.OnAuthLogout, StopCheckSvrTimer);
        GameEvent.AddListener<bool, ulong>(ILoginUI_Event.OnAccountLoginOK, OnActLoginOK);
        SDKCallback.LoginSuccessAction += OnSDKLoginSuccess;
        SDKCallback.LoginCancelAction += OnSDKLoginCancel;
        SDKCallback.GameLogoutAction += OnGameLogout;
        SDKCallback.ExitAction += OnExit;
        SDKCallback.BackBtnClickAction += BackBtnOnClick;
        SDKCallback.UpgradeAction += static () => DZavLib.DealMessage(PlatformReport.Upgrade, "");
    }

    /// <summary>Whether he has been told the news, or that there are none. The agreement comes before them.</summary>
    public bool IsInformed => m_news != null;

    /// <summary>The platform has logged out: whatever the account service still answers is out of date.</summary>
    public bool NeedLogout { get; private set; }

    public bool IsFirstOpenUserPrivacy() => !MiniGameLib.IsMiniGame() && m_saveData.Login_IsFirstOpenUserPrivacy == 0;

    public void SetFirstOpenUserPrivacy(bool state)
    {
        m_saveData.Login_IsFirstOpenUserPrivacy = state ? 0 : 1;
        m_saveData.Save();
    }

    public static bool CheckNeedUserPrivacy() =>
        BaseConfigInfo.LocalAreaType is not (LocalAreaType.JP or LocalAreaType.VN)
        && (ZavPlatform.IsIosPlatform || ZavPlatform.IsPcOrEditorPlatform || DZavLib.IsSDKVersion());

    public bool IsAgreeUserPrivacy() =>
        MiniGameLib.IsMiniGame() ? DataCenterSys.Instance.DirMgr.IsAutoSignPrivacy : m_saveData.Login_SetAgreeUserPrivacy == 1;

    public void SetAgreeUserPrivacy(bool state)
    {
        m_saveData.Login_SetAgreeUserPrivacy = state ? 1 : 0;
        m_saveData.Save();
    }

    /// <summary>The news that he hasn't seen since the game started. A player who has asked for them sees all, or hears that there are none.</summary>
    public static void LoadNotify(bool isAskedFor = false)
    {
        var platform = PlatformConfigMgr.Instance;
        var url = new HttpRequestUrl(platform.NoticeUrl)
            .AddParam("cid", DZavLib.GetChannelName())
            .AddParam("ver", BaseConfigInfo.Version)
            .AddParam("channelname", platform.DirChannelName)
            .AddParam("pkg_name", platform.DirChannelName);
        DHttpRequest.Request(url.UrlFullPath, Answer, 0, false);

        void Answer(CSMsgResult result, string? text)
        {
            var isOld = text == Instance.m_news;
            if (result == CSMsgResult.NoError)
                Instance.m_news = text;
            if (isAskedFor && !HasNews(result, text))
                UIManager.ShowTipMsg(Texts.Login.NoNews);
            else if (isAskedFor || !isOld)
                LoadNotifyRes(result, text);
        }
    }

    public static void LoadNotifyRes(CSMsgResult result, string? text)
    {
        if (HasNews(result, text))
            GameEvent.Get<ILoginUI>().ShowNotifyUI(text!);
    }

    /// <summary>"user" for the agreement, "yinsi" for the privacy policy.</summary>
    public static void LoadUserPrivacy(string openType)
    {
        var platform = PlatformConfigMgr.Instance;
        var url = new HttpRequestUrl(platform.UserPrivacyPath)
            .AddParam("openType", openType)
            .AddParam("channelname", platform.DirChannelName)
            .AddParam("cid", DZavLib.GetChannelName())
            .AddParam("pkg_name", platform.DirChannelName);
        DHttpRequest.Request(
            url.UrlFullPath,
            static (result, text) =>
            {
                if (result != CSMsgResult.NoError || Parse(text) is not { } json)
                    return;
                if (json.GetStringDataByKey(MiniGameLib.IsMiniGame() ? "content" : "content_url") is { Length: > 0 } page)
                    GameEvent.Get<ILoginUI>().ShowUserPrivacyUI(json.GetStringDataByKey("title") ?? "", page);
                else
                    DLogger.Warning("url is null ");
            },
            0,
            false
        );
    }

    /// <summary>Tells the player why a server is down.</summary>
    public static void RequestServerStopReason(int worldId)
    {
        var url = new HttpRequestUrl(PlatformConfigMgr.Instance.StopReasonPath).AddParam("worldid", $"{worldId}");
        DHttpRequest.Request(
            url.UrlFullPath,
            static (result, text) =>
            {
                var answer = result == CSMsgResult.NoError ? Parse(text) : null;
                UIManager.ShowTipMsg(
                    answer == null
                        ? TextConfigMgr.Instance.GetText(TextDefine.ID_TEXT_SELECT_SERVER_DOWN)
                        : answer.GetStringDataByKey("stop_reason") ?? ""
                );
            },
            0,
            false
        );
    }

    /// <summary>Once in a run: tells the player if the server has found his saved game damaged, or in use by another game.</summary>
    public void TellOfTrouble()
    {
        if (m_hasAskedForTrouble || PlatformConfigMgr.Instance.m_currPlatInfo?.TroublePath is not { Length: > 0 } url)
            return;

        m_hasAskedForTrouble = true;
        DHttpRequest.Request(url, Show, 0, false);

        static void Show(CSMsgResult result, string? answer)
        {
            if (result != CSMsgResult.NoError || Parse(answer)?.GetStringDataByKey("text") is not { Length: > 0 } text)
                return;
            Questions.Tell(text, size: new Vector2(660, 520));
        }
    }

    /// <summary>A mini game's host makes the player wait until the account is known.</summary>
    public static void EndHostsWait()
    {
        if (MiniGameLib.IsMiniGame())
            GameEvent.Get<ICommUI>().RemoveAsyncWaitRecord("account success");
    }

    private static bool HasNews(CSMsgResult result, string? text) =>
        result == CSMsgResult.NoError && Parse(text)?.GetJsonDataByKey("list") is { ArrayCount: > 0 };

    private static DJsonData? Parse(string? text)
    {
        var json = DJson.Deserialize(text ?? "");
        if (json == null)
            DLogger.Error("parse json failed: {0}", text);
        return json;
    }

    private void OnAuthSuccess()
    {
        if (IsFirstOpenUserPrivacy() && CheckNeedUserPrivacy())
            LoadUserPrivacy("user");
        else if (!MiniGameLib.IsMiniGame())
            LoadNotify();
        DataCenterSys.Instance.DirMgr.LoadDir(true);
        StopCheckSvrTimer();
        m_refreshSvrTimer = GameTimerMgr.Instance.CreateLoopTimer(
            "loginSys",
            RefreshInterval,
            static () => DataCenterSys.Instance.DirMgr.LoadDir(false)
        );
    }

    private void OnAuthFailed()
    {
        StopCheckSvrTimer();
        // Without a platform's login the player is writing his name and password anew.
        if (!ZavPlatform.IsSDKVersion)
            return;
        RoutineMgr.Instance.StartGlobalRoutine(nameof(OnAuthFailed), ShowNoticeLater());

        static IEnumerator ShowNoticeLater()
        {
            yield return new WaitForSeconds(NoticeDelay);
            // By now he may be in.
            if (!DataCenterSys.Instance.AuthMgr.IsAuthSuccess)
                LoadNotify();
        }
    }

    private void OnActLoginOK(bool haveRole, ulong roleID)
    {
        StopCheckSvrTimer();
        if (!haveRole)
        {
            GameEvent.Get<ILoginUI>().ShowCreateRoleUI();
            return;
        }
        LoginShareData.Instance.ReqRoleLogin(roleID);
        FirstPictures.PrepareMainScreen();
    }

    private void StopCheckSvrTimer()
    {
        GameTimerMgr.Instance.DestroyTimer(m_refreshSvrTimer);
        m_refreshSvrTimer = null;
    }

    private void OnSDKLoginSuccess(string msg)
    {
        NeedLogout = false;
        if (DJson.Deserialize(msg) is { IsTableType: true } json)
        {
            DataCenterSys.Instance.AuthMgr.RequestAuth(json);
            return;
        }
        // It may hold a token, so only its length is told.
        DLogger.Warning("解析SDKauth失败:{0} {1}", "***", msg.Length);
        DCrashReport.ReportException("AuthFailed", $"no JSON in {msg.Length} letters", Environment.StackTrace);
    }

    private void OnSDKLoginCancel(string msg)
    {
        EndHostsWait();
        UIManager.ShowTipMsg(TextConfigMgr.Instance.GetText(TextDefine.ID_TIPS_PLATFORM_AUTH_FAIL, msg));
        StopCheckSvrTimer();
    }

    private void OnGameLogout()
    {
        NeedLogout = true;
        DataCenterSys.Instance.AuthMgr.OnPlatformLogout();
        StopCheckSvrTimer();
    }

    private static void BackBtnOnClick()
    {
        if (CheckCloseCurTopUIWindow())
            return;
        if (ZavPlatform.IsSDKVersion)
            DZavLib.ExitGame();
        else
            OnExit(true);
    }

    /// <summary>True also when the window on top did something else with the key, or nothing may be left now.</summary>
    private static bool CheckCloseCurTopUIWindow() =>
        UISys.Mgr.GetTopOpened() is { } top
        && (top.TakeBackKey() || !top.LeadsOut || UISys.Mgr.GetSortWindowList().Exists(static window => window.KeepsPlayer));

    private static void OnExit(bool showGameExit)
    {
        if (showGameExit)
            Questions.Of(G.R(TextDefine.ID_LABEL_LOGIN_EXIT_GAME), DoQuit).Show();
        else
            DoQuit();
    }

    private static void DoQuit()
    {
        if (!GameClient.Instance.IsEntered)
        {
            ZavPlatform.QuitGame();
            return;
        }
        GameClient.Instance.SendCSMsg(
            ProtoUtil.BuildCSMsg(Cmd.ActLogoutReq),
            Cmd.ActLogoutRes,
            // Whoever wants to leave may, also when the server says no or nothing at all.
            static (_, _) =>
            {
                GameClient.Instance.Shutdown();
                ZavPlatform.QuitGame();
            },
            true
        );
    }
}
