namespace Holm.Game;

using Holm.Battle;

public enum RelayBattleStatus
{
    StatusInit,
    StatusLogining,
    StatusLoadingErr,
    StatusLogined,
}

/// <summary>Connects to the room in which two players fight, and keeps the connection going.</summary>
public sealed class RelayBattleMgr
{
    /// <summary>Of the sign that the player waits for the relay.</summary>
    public const uint WaitEcho = 1000007;

    private const int NormalSpeed = 15,
        FastSpeed = 18;
    private const float Timeout = 2,
        SyncTime = 1 / 60f;

    // A room is gone when its stage is over, or the server was started anew. The next one is told by the game's own connection, which takes a moment longer.
    private const float PatienceWithoutRoom = 4,
        PauseWithoutLine = 1;

    private BattleClient? m_client;
    private RelayFrameDataSet? m_relaySource;
    private BattleParam? m_battleParam;
    private CSRoomInfo? m_room;
    private uint m_relayBattleSeq;

    // Why the room can't be entered, whether the player knows that, and when there is more to do about it.
    private TextDefine m_why;
    private float m_goOnAt;
    private bool m_isTold;

    public RelayBattleStatus Status { get; private set; }

    /// <summary>Waiting for the other player, or for what was missed.</summary>
    public bool IsWaitReady => m_client is { } client && (client.IsWaitOtherReady || client.IsTraceReady);

    private bool IsLineLost => m_why == TextDefine.ID_ERROR_RELAY_CONNECT_TIMEOUT;

    public bool AwaitsOwnCommands => m_client?.AwaitsOwnCommands == true;

    public bool IsInRelayBattle() => Status is RelayBattleStatus.StatusLogining or RelayBattleStatus.StatusLogined;

    public void CancelRelayBattle() => BattleSys.Instance.LeaveBattle(true, true);

    public bool StartRelayLevel(uint battleSeq, BattleParam battleParam, CSRoomInfo room)
    {
        // The last stage is still to be seen, but must not run on without its client.
        if (m_client != null)
            BattleCoreSys.Instance.FinishBattleByServer();
        Reset();
        m_relayBattleSeq = battleSeq;
        m_battleParam = battleParam;
        ProtoUtil.Copy(room, ref m_room);
        m_client = new BattleClient();
        m_client.RegEventHandle(OnClientEventHandle);
        m_relaySource = new RelayFrameDataSet(BattleCoreUtil.FixedFps);
        if (!Connect(m_client, m_relaySource, room))
            return false;
        GameEvent.Get<ICommUI>().ShowWaitUI(WaitEcho);
        return true;
    }

    private bool Connect(BattleClient client, RelayFrameDataSet frames, CSRoomInfo room)
    {
        var isFast = BattleSys.Instance.CheckIsCanAddSpeed(false) && BattleSys.Instance.RelaySpeed == FastSpeed;
        var (role, speed) = (BattleSys.Instance.RoleID, isFast ? FastSpeed : NormalSpeed);
        Status = RelayBattleStatus.StatusLogining;
        if (client.Connect(SyncTime, frames, room.RelaySvrHost, room.RelaySvrPort, room.RoomID, room.RoomSeq, role, Timeout, speed))
            return true;
        DLogger.Warning(
            "connect relay server failed: {0}:{1}, RoomId:{2}, RoomSeq:{3}, role:{4}",
            room.RelaySvrHost,
            room.RelaySvrPort,
            room.RoomID,
            room.RoomSeq,
            role
        );
        OnClientConnectFailed(TextDefine.ID_ERROR_RELAY_CONNECT_TIMEOUT);
        return false;
    }

    /// <summary>While the battle catches up nothing of it is shown.</summary>
    public void Update()
    {
        BattleVisualState.Visible = true;
        if (Status == RelayBattleStatus.StatusLoadingErr)
            GoOnAfterFailure();
        if (m_client == null || !IsInRelayBattle())
            return;
        m_client.Update();
        if (m_client == null)
        {
            DCrashReport.ReportException(nameof(RelayBattleMgr), "update set client to null", "");
            return;
        }
        GameEvent.Get<IRelayBattleUI>().UpdateRelayUI(m_client);
        BattleVisualState.Visible = m_client.Status != BattleClientStatus.StatusWaitTraceReady;
    }

    /// <summary>The battle is over, and the room can close.</summary>
    public void LeaveRoom()
    {
        m_client?.Close(CSRelayClientCloseReason.CS_RELAY_CLOSE_BATTLE_FIN);
        Reset();
    }

    public void Reset()
    {
        // The battle may be over before the player is in its room.
        if (Status == RelayBattleStatus.StatusLogining)
            GameEvent.Get<ICommUI>().FinWaitUI(WaitEcho);
        m_client?.Destroy();
        m_client = null;
        m_relaySource = null;
        m_relayBattleSeq = 0;
        m_isTold = false;
        Status = RelayBattleStatus.StatusInit;
        GameEvent.Get<IRelayBattleUI>().Reset();
    }

    private void OnClientEventHandle(Holm.Battle.ClientSocketEventType eventType, int errCode)
    {
        if (eventType == Holm.Battle.ClientSocketEventType.EventConnected)
            OnClientConnected();
        else if (eventType == Holm.Battle.ClientSocketEventType.EventConnectTimeout)
            OnClientConnectFailed(TextDefine.ID_ERROR_RELAY_CONNECT_TIMEOUT);
        else
            OnClientConnectFailed((TextDefine)errCode);
    }

    private void OnClientConnectFailed(TextDefine why)
    {
        Status = RelayBattleStatus.StatusLoadingErr;
        GameEvent.Get<ICommUI>().FinWaitUI(WaitEcho);
        m_why = why;
        m_goOnAt =
            GameTime.unscaledTime
            + (
                !IsLineLost ? PatienceWithoutRoom
                : m_isTold ? PauseWithoutLine
                : 0
            );
    }

    /// <summary>A line that is lost may come back at any time, so the room's door is knocked at behind the news too. They go as soon as it opens.</summary>
    private void GoOnAfterFailure()
    {
        if (!IsLineLost && !GameClient.Instance.IsEntered)
            m_goOnAt = GameTime.unscaledTime + PatienceWithoutRoom;
        if (GameTime.unscaledTime < m_goOnAt)
            return;
        m_goOnAt = float.PositiveInfinity;
        if (!m_isTold)
            Tell();
        if (IsLineLost)
            Connect(m_client!, m_relaySource!, m_room!);
    }

    private void Tell()
    {
        m_isTold = true;
        // Whoever was in something else when the captain started has only the loading picture left, and would hear nothing behind it.
        var ui = GameEvent.Get<ICommUI>();
        if (UISys.Mgr.CheckWindowValid<LoadingUI>() && !UISys.Mgr.CheckWindowValid<BattleMainUI>())
            ui.ShowGameMainUI(ui.OnLoadFinish);
        var battle = m_relayBattleSeq;
        var news = Questions.OfNews(G.R(m_why), Leave).While(() => m_relayBattleSeq == battle && Status != RelayBattleStatus.StatusLogined);
        news.m_arrBtnName[0] = G.R(Texts.Battle.Leave);
        news.m_closeExtraAction = Leave;
        news.Show();

        void Leave()
        {
            CancelRelayBattle();
            BattleNetMgr.Instance.OfferToComeBack();
        }
    }

    private void OnClientConnected()
    {
        if (m_client == null)
            return;
        GameEvent.Get<ICommUI>().FinWaitUI(WaitEcho);
        if (Status != RelayBattleStatus.StatusLogining)
            return;
        Status = RelayBattleStatus.StatusLogined;
        BattleSys.Instance.EnterLevelFromRelay(
            m_relayBattleSeq,
            m_battleParam!,
            new RelayBattleStartParam(m_client, m_relaySource!, m_client.SlowMode)
        );
    }
}
