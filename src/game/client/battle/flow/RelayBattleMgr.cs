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

    private BattleClient? m_client;
    private RelayFrameDataSet? m_relaySource;
    private BattleParam? m_battleParam;
    private uint m_relayBattleSeq;

    public RelayBattleStatus Status { get; private set; }

    /// <summary>Waiting for the other player, or for what was missed.</summary>
    public bool IsWaitReady => m_client is { } client && (client.IsWaitOtherReady || client.IsTraceReady);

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
        m_client = new BattleClient();
        m_client.RegEventHandle(OnClientEventHandle);
        m_relaySource = new RelayFrameDataSet(BattleCoreUtil.FixedFps);
        var isFast = BattleSys.Instance.CheckIsCanAddSpeed(false) && BattleSys.Instance.RelaySpeed == FastSpeed;
        var role = BattleSys.Instance.RoleID;
        if (
            !m_client.Connect(
                SyncTime,
                m_relaySource,
                room.RelaySvrHost,
                room.RelaySvrPort,
                room.RoomID,
                room.RoomSeq,
                role,
                Timeout,
                isFast ? FastSpeed : NormalSpeed
            )
        )
        {
            DLogger.Error(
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
        GameEvent.Get<ICommUI>().ShowWaitUI(WaitEcho);
        Status = RelayBattleStatus.StatusLogining;
        return true;
    }

    /// <summary>While the battle catches up nothing of it is shown.</summary>
    public void Update()
    {
        BattleVisualState.Visible = true;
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

    public void Reset()
    {
        m_client?.Destroy();
        m_client = null;
        m_relaySource = null;
        m_relayBattleSeq = 0;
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
        var news = Questions.OfNews(G.R(why), GiveUp);
        news.m_closeExtraAction = GiveUp;
        news.Show();

        // The server has to hear of it, or it would keep the player's place.
        void GiveUp()
        {
            if (Status != RelayBattleStatus.StatusLoadingErr)
                return;
            BattleNetMgr.Instance.RefuseContinueChapterReq();
            CancelRelayBattle();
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
