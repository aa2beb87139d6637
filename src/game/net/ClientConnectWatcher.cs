namespace Holm.Game;

public enum ClientConnectWatcherStatus
{
    StatusInit,
    StatusReconnectAuto,
    StatusReconnectConfirm,
}

/// <summary>Brings a lost connection back: some times by itself, then with the player's consent.</summary>
public sealed class ClientConnectWatcher(GameClient client)
{
    private ClientConnectWatcherStatus m_status;
    private float m_statusTime;
    private int m_reconnetCnt;
    private int m_disconnectReason;
    private bool m_enable;

    // There is a newer version. The player hears so as soon as no battle goes on.
    private static bool s_isOutdated;

    public void SetEnable(bool enable)
    {
        if (m_enable == enable)
            return;
        m_enable = enable;
        Reset();
    }

    /// <summary>The player wants another try.</summary>
    public void OnReconnect()
    {
        if (m_status == ClientConnectWatcherStatus.StatusReconnectConfirm)
            SetStatus(ClientConnectWatcherStatus.StatusReconnectAuto);
    }

    public void Update()
    {
        if (s_isOutdated && !IsInBattle)
        {
            // Whatever has closed the question, such as the battle of a captain, hasn't answered it. Until then the line needn't come back.
            if (UISys.Mgr.GetWindow<CommonButtonTipUI>() == null)
                AskForRestart();
            return;
        }
        if (!m_enable)
            return;
        var isTrying = m_status == ClientConnectWatcherStatus.StatusReconnectAuto;
        if (client.IsEntered)
        {
            if (isTrying)
                Reset();
        }
        else if (m_status == ClientConnectWatcherStatus.StatusInit)
            Reconnect();
        // Time enough to connect and to log in; then the next try may come.
        else if (isTrying && GameTime.unscaledTime > m_statusTime + 1.2f * client.MsgTimeout)
            SetStatus(ClientConnectWatcherStatus.StatusInit);
    }

    /// <summary>Asks whether this version may still play; if it may not, the player has to start anew or leave.</summary>
    /// <param name="otherwise">What else there is to say: only one of the two is.</param>
    public static void CheckClientVersion(Action? otherwise = null)
    {
        // What the start screen has left alone, a restart doesn't bring either.
        if (!ZavPlatform.IsUseAssetBundle || AssetVersionMgr.Instance.isUnfit)
            otherwise?.Invoke();
        else
            AskForNewer(
                BaseConfigInfo.Version,
                hasNewer =>
                {
                    // A later try may have failed to ask.
                    s_isOutdated |= hasNewer;
                    if (!s_isOutdated)
                        otherwise?.Invoke();
                }
            );
    }

    private static bool IsInBattle => BattleSys.Instance is { IsRunningBattle: true } or { IsFree: false };

    private static void AskForNewer(string? version, Action<bool> answer) =>
        DHttpRequest.Request(
            DPlatform.GetCheckVersionUrl(version, false),
            (result, respone) => answer(IsOutdated(result, respone)),
            0,
            true
        );

    private static bool IsOutdated(CSMsgResult result, string? respone)
    {
        if (result != CSMsgResult.NoError || string.IsNullOrEmpty(respone))
            return false;
        if (DJson.Deserialize(respone) is { } json)
            return json.GetIntDataByKey("update") != 0 && !AssetVersionMgr.HasFailed(json.GetStringDataByKey("version"));
        DLogger.Error("Deserialize json [{0}] failed", respone);
        return false;
    }

    /// <summary>Nothing else helps then, so no other window about the connection comes or stays.</summary>
    private static void AskForRestart()
    {
        UISys.Mgr.CloseWindow<Tip_NetDisconn>();
        var question = Questions.Of(
            G.R(Texts.Common.Note),
            G.R(TextDefine.ID_ERR_VERSION_NEED_RELOGIN_GAME),
            PlatformImp.RestartGame,
            G.R(Texts.Login.Restart),
            ZavPlatform.QuitGame
        );
        question.BtnName[0] = G.R(Texts.Login.Quit);
        (question.HaveCloseBtn, question.IsFixedUI) = (false, true);
        question.Show();
    }

    /// <summary>
    /// The server plays by other rules than the last one. Perhaps they are those that the game came with; but a server that would update those again has a
    /// newer program.
    /// </summary>
    public static void OfferPackage(string why) =>
        AskForNewer(
            AssetVersionMgr.packageVersion,
            hasNewer =>
            {
                if (hasNewer)
                    Questions.Tell(why);
                else
                    Questions.Of(G.R(Texts.Common.Note), G.R(Texts.Login.BackToPackage), GoBack).Show();
            }
        );

    private static void GoBack()
    {
        AssetVersionMgr.ForgetUpdate();
        PlatformImp.RestartGame();
    }

    private void Reconnect()
    {
        // Behind a loading picture nobody can answer, and what it waits for may need the line.
        if (m_reconnetCnt > Params.Int(FuncIdDef.GameClientAutoReconnectCount) && !LoadingUI.HasInstance)
        {
            m_reconnetCnt++;
            SetStatus(ClientConnectWatcherStatus.StatusReconnectConfirm);
            client.GiveUpReconnect(m_disconnectReason);
            return;
        }
        if (m_reconnetCnt++ == 0)
            m_disconnectReason = client.LastNetErrCode;
        SetStatus(ClientConnectWatcherStatus.StatusReconnectAuto);
        CheckClientVersion();
        client.Reconnect();
    }

    private void Reset()
    {
        SetStatus(ClientConnectWatcherStatus.StatusInit);
        m_reconnetCnt = 0;
    }

    private void SetStatus(ClientConnectWatcherStatus status) => (m_status, m_statusTime) = (status, GameTime.unscaledTime);
}
