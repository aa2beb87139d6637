namespace Holm.Game;

public enum GameClientStatus
{
    StatusInit,
    StatusReconnect,
    StatusClose,

    /// <summary>Connected; nothing but the account's login may be sent.</summary>
    StatusLogin,

    /// <summary>The login was accepted, and everything may be sent.</summary>
    StatusEnter,
}

/// <summary>The connection to the game server: requests with their replies, messages that come unasked, and the heartbeat that tells whether it still lives.</summary>
public sealed class GameClient : Singleton<GameClient>, IGameClientEventHandle
{
    private const int SendBuffSize = 307200,
        RecvBuffSize = 512000;
    private const float DisconnectErrPause = 5;

    // The wait screen of a connection on its way; those of requests bear the request's number.
    private const uint ConnectWaitId = 1000002;

    private readonly PbWriteBuf m_sendBuff = new(SendBuffSize);
    private readonly PbStack m_pbStack = new();
    private readonly MsgDispatcher m_dispatcher = new();
    private readonly ClientConnectWatcher m_connectWatcher;
    private readonly NetClient? m_connect;
    private readonly float m_heartBeatDurTime;
    private readonly int m_heatBeatTimeoutMaxCount;
    private float m_nextDisconnectErrTime;
    private float m_lastHbTime,
        m_lastHeardTime;
    private CSPkg? m_heartBeat;
    private CSMsgDelegate? m_onHeartBeat;
    private int m_heatBeatTimeoutNum;
    private string m_lastHost = "";
    private int m_lastPort;

    public GameClient()
    {
        m_heartBeatDurTime = GetParam(FuncIdDef.GameClientHeatBeatDurTime, 5);
        m_heatBeatTimeoutMaxCount = (int)GetParam(FuncIdDef.GameClientHeatBeatRetryCount, 2);
        m_dispatcher.Timeout = GetParam(FuncIdDef.GameClientMsgTimeout, 5);
        m_connectWatcher = new ClientConnectWatcher(this);
        m_connect = DGameClientFactory.CreateTcpClient(
            this,
            new NetClientConfig { m_sendBuffSize = SendBuffSize, m_recvBuffSize = RecvBuffSize }
        );
        DLogger.Warning("GameClient timeout: {0}", MsgTimeout);
        if (ZavPlatform.IsEditorPlatform)
            EngineLog.Logged += ShowException;
    }

    /// <summary>A server was reached, and waits for the account's login; true when it takes the place of a lost connection.</summary>
    public event Action<bool>? ServerConnected;

    /// <summary>Reconnecting by itself has failed too often. Gets the reason; whoever asks the player goes on with <see cref="Reconnect"/>.</summary>
    public event Action<int>? ReconnectGivenUp;

    public GameClientStatus Status { get; set; }
    public bool IsEntered => Status == GameClientStatus.StatusEnter;
    public int LastNetErrCode { get; private set; }

    /// <summary>Seconds that a request waits for its reply.</summary>
    public float MsgTimeout => m_dispatcher.Timeout;

    /// <summary>Milliseconds to the server and back; -1 while they are unknown.</summary>
    public int Ping { get; private set; } = -1;

    /// <summary>For tools: a message has come, and is about to be handled.</summary>
    internal event Action<CSPkg>? Heard;

    /// <summary>How many messages have come.</summary>
    internal int ReceivedCount { get; private set; }

    /// <summary>
    /// How many messages have been dealt with that may have changed anything. Heartbeats change nothing; chat and the patrol's load, which
    /// come all the time, change only what listens to their own events.
    /// </summary>
    internal int NewsCount { get; private set; }

    internal IEnumerable<(int command, float since)> AwaitedReplies => m_dispatcher.AwaitedReplies;

    /// <summary>Only requests get their replies; who listens to a command hears nothing.</summary>
    internal bool IsDeaf
    {
        set => m_dispatcher.IsDeaf = value;
    }

    public void Connect(string host, int port, bool reconnect)
    {
        GiveUp();
        m_nextDisconnectErrTime = 0;
        m_lastHbTime = 0;
        m_heatBeatTimeoutNum = 0;
        (LastNetErrCode, Ping) = (0, -1);
        if (!reconnect)
            SetWatchReconnect(false);
        if (reconnect)
            GameEvent.Get<ICommUI>().ShowWaitUITip(ConnectWaitId, TextConfigMgr.Instance.GetText(TextDefine.ID_TIPS_RECONNECTING), null);
        else
            GameEvent.Get<ICommUI>().ShowWaitUI(ConnectWaitId);
        (m_lastHost, m_lastPort) = (host, port);
        Status = reconnect ? GameClientStatus.StatusReconnect : GameClientStatus.StatusInit;
        m_connect?.Connect(host, port);
    }

    /// <summary>Connects to the last server again.</summary>
    public void Reconnect()
    {
        if (m_lastHost == "" || m_lastPort <= 0)
        {
            UIManager.ShowTipMsg("Invalid reconnect param");
            return;
        }
        m_connectWatcher.OnReconnect();
        Connect(m_lastHost, m_lastPort, true);
    }

    /// <summary>Waits no longer for any reply; whoever asked hears that none came.</summary>
    public void GiveUp() => m_dispatcher.GiveUp();

    public void Shutdown()
    {
        m_connect?.CloseClient();
        Status = GameClientStatus.StatusInit;
        GiveUp();
    }

    /// <summary>Reconnects by itself from now on when the connection is lost, or no longer.</summary>
    public void SetWatchReconnect(bool needWatch) => m_connectWatcher.SetEnable(needWatch);

    /// <summary>Ends the connection if not even a heartbeat has been answered lately, and so has the next one tell how things stand.</summary>
    public void EndIfSilent()
    {
        if (IsEntered && GameTime.unscaledTime > m_lastHeardTime + 1.5f * m_heartBeatDurTime)
            EndSilent();
    }

    public void SetEncryptKey(string key) => m_connect?.SetEncryptKey(key);

    public void SetSimpleEncKey(uint key) => m_connect?.SetSimpleEncKey(key);

    /// <summary>Sends a request; false when it wasn't. The handler hears once how it ended, unless the connection isn't ready to send at all.</summary>
    public bool SendCSMsg(CSPkg reqPkg, int resCmd, CSMsgDelegate? resHandler, bool needShowWaitUI)
    {
        if (!CheckCanSend(reqPkg.Head.Cmd))
            return false;
        if (!DoSendData(reqPkg))
        {
            m_dispatcher.NotifyCmdError(resCmd, resHandler);
            return false;
        }
        if (resHandler == null)
            return true;
        var echo = reqPkg.Head.Echo;
        m_dispatcher.RegSeqHandle(echo, resCmd, resHandler);
        if (needShowWaitUI && echo != 0)
            GameEvent.Get<ICommUI>().ShowWaitUI(echo);
        return true;
    }

    /// <summary>Sends a message that has no reply, or one whose reply is still waited for.</summary>
    public bool SendCSMsg(CSPkg reqPkg) => CheckCanSend(reqPkg.Head.Cmd) && DoSendData(reqPkg);

    /// <summary>Listens to every message of a command: what comes unasked, and replies too.</summary>
    public void RegCmdHandle(int iCmdID, CSMsgDelegate msgDelegate) => m_dispatcher.RegCmdHandle(iCmdID, msgDelegate);

    public void RmvCmdHandle(int cmdId, CSMsgDelegate msgDelegate) => m_dispatcher.RmvCmdHandle(cmdId, msgDelegate);

    public static int GetNetworkType() =>
        (int)(
            Device.network switch
            {
                NetworkKind.Local => CSNetworkType.CSNETWORK_WIFI,
                NetworkKind.Carrier => CSNetworkType.CSNETWORK_3G,
                _ => CSNetworkType.CSNETWORK_UNKNOWN,
            }
        );

    /// <summary>Once per frame, whether or not there is a connection.</summary>
    public void OnUpdate()
    {
        m_dispatcher.Update();
        TickHeartBeat();
        CheckHeatBeatTimeout();
        m_connectWatcher.Update();
    }

    public void OnConnected()
    {
        GameEvent.Get<ICommUI>().FinWaitUI(ConnectWaitId);
        var isReconnect = Status == GameClientStatus.StatusReconnect;
        Status = GameClientStatus.StatusLogin;
        ServerConnected?.Invoke(isReconnect);
    }

    public void OnConnectFail(int errCode, string err)
    {
        UIManager.ShowTipMsg(TextConfigMgr.Instance.GetText(TextDefine.ID_TIPS_LOGIN_SVR_FAILED));
        GameEvent.Get<ICommUI>().FinWaitUI(ConnectWaitId);
        DLogger.Error("Client connect failed: {0},{1}", errCode, err);
        (Status, LastNetErrCode) = (GameClientStatus.StatusClose, errCode);
    }

    public void OnClosed(int errCode, string err)
    {
        UIManager.ShowTipMsg(TextConfigMgr.Instance.GetText(TextDefine.ID_TIPS_CONNECTED_CLOSE));
        GameEvent.Get<ICommUI>().FinWaitUI(0);
        DLogger.Error("Client closed: {0}, err:{1}", errCode, err);
        (Status, LastNetErrCode) = (GameClientStatus.StatusClose, errCode);
    }

    public void OnRecvData(PbReadBuf data)
    {
        // Whatever arrives proves that the connection lives.
        m_heatBeatTimeoutNum = 0;
        m_lastHeardTime = GameTime.unscaledTime;
        ReceivedCount++;
        data.readUInt16(out var magic, data.position);
        switch (magic)
        {
            case CSMiniPkgHead.PkgMagic:
                if (ProtoUtil.UnpackCSMiniMsg(data) is { } miniMsg)
                    m_dispatcher.NotifyMiniMsg(miniMsg);
                break;
            case CSPkgHead.PkgMagic:
                if (ProtoUtil.UnpackCSMsg(data) is { } msg)
                {
                    Heard?.Invoke(msg);
                    m_dispatcher.NotifyMsg(msg);
                    NewsCount += msg.Head.Cmd is Cmd.HeatBeatRes or Cmd.ChatNotifySpeak or Cmd.NotifyTourData ? 0 : 1;
                }
                break;
            default:
                DLogger.Fatal("unpack proto failed, invalid magic {0}", magic);
                break;
        }
    }

    internal void GiveUpReconnect(int reason) => ReconnectGivenUp?.Invoke(reason);

    // A row that is missing reads as 0, with which no connection would survive a frame.
    private static float GetParam(FuncIdDef id, float missing) => Params.Float(id) is > 0 and var value ? value : missing;

    private bool CheckCanSend(int cmd)
    {
        if (IsEntered || (Status == GameClientStatus.StatusLogin && cmd == Cmd.ActLoginReq))
            return true;
        if (GameTime.unscaledTime >= m_nextDisconnectErrTime)
        {
            m_nextDisconnectErrTime = GameTime.unscaledTime + DisconnectErrPause;
            DLogger.Error("GameClient not connected, send msg failed, CmdId[{0}]", cmd);
        }
        UIManager.ShowTipMsg(TextConfigMgr.Instance.GetText(TextDefine.ID_ERR_NETWORKD_DISCONNECT));
        return false;
    }

    /// <summary>For tools: a message is about to leave.</summary>
    internal static Action<CSPkg>? Sending { get; set; }

    private bool DoSendData(CSPkg reqPkg)
    {
        Sending?.Invoke(reqPkg);
        m_sendBuff.clearUsedData();
        var code = reqPkg.pack(m_sendBuff, 0, m_pbStack);
        if (code == PbError.ErrorType.PB_NO_ERROR)
            return m_connect?.SendMsg(m_sendBuff, false) ?? false;
        // A typed text can be longer than its field takes. Then the request fails, and not the button that sent it.
        DLogger.Warning(
            "pkg encode failed, CmdId[{0}] Err[{1}] Stack[{2}]",
            reqPkg.Head.Cmd,
            PbError.getErrorString(code),
            m_pbStack.TrackStack()
        );
        return false;
    }

    private void TickHeartBeat()
    {
        var now = GameTime.unscaledTime;
        if (!IsEntered || now <= m_lastHbTime + m_heartBeatDurTime)
            return;
        m_lastHbTime = now;
        // The same packet each time: a game that stands still allocates nothing.
        if (m_heartBeat == null)
            m_heartBeat = ProtoUtil.BuildCSMsg(Cmd.HeatBeatReq);
        else
            m_heartBeat.Head.Echo = ProtoUtil.GetNextSequeue();
        m_heartBeat.Body.HeatBeatReq.HeatEchoTime = now;
        SendCSMsg(m_heartBeat, Cmd.HeatBeatRes, m_onHeartBeat ??= OnHeartBeat, false);
    }

    private void OnHeartBeat(CSMsgResult result, CSPkg? msg)
    {
        if (result == CSMsgResult.NoError)
            Ping = (int)((GameTime.unscaledTime - msg!.Body.HeatBeatRes.HeatEchoTime) * 1000);
        // One that a lost connection leaves behind says nothing about the next.
        if (result != CSMsgResult.MsgTimeOut || !IsEntered)
            return;
        m_heatBeatTimeoutNum++;
        DLogger.Warning("heat beat timeout: {0}", m_heatBeatTimeoutNum);
    }

    private void CheckHeatBeatTimeout()
    {
        if (m_heatBeatTimeoutNum >= m_heatBeatTimeoutMaxCount)
            EndSilent();
    }

    private void EndSilent()
    {
        Shutdown();
        m_heatBeatTimeoutNum = 0;
        Status = GameClientStatus.StatusClose;
        DLogger.Error("heat beat detect timeout");
    }

    private static void ShowException(LogEntry entry)
    {
        if (entry.kind != LogKind.Exception)
            return;
        MainThread.Post(() => UIManager.ShowLogUI(G.R(Texts.Developer.ClientFailed, entry.text, entry.stack)));
    }
}
