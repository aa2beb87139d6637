/*
 * Keeps a battle client in step with its relay server: login, ready request, frames in, own
 * commands out. Connect starts the login, the host asks for the battle with SendReadyBattleData,
 * and Update drives resends, timeouts and flushes. Answers arrive through HandleUdpPkg, which
 * hands them to handlers that act only in fitting statuses. Status is the shared state behind it
 * all, and received frames go into the RelayFrameDataSet given to Connect. Own commands wait in a
 * queue, and only one datagram of them is under way at a time.
 */
using System.Net;
using static Holm.Battle.BattleClientStatus;

namespace Holm.Battle;

/// <summary>
/// The order of the values counts: IsConnected and SendReadyBattleData compare ranges of them, so a
/// new status must be put in the right place.
/// </summary>
public enum BattleClientStatus
{
    /// <summary>Not connected.</summary>
    StatusInit,

    /// <summary>Waiting for the answer to the login.</summary>
    StatusConnecting,

    /// <summary>In the room; the battle is being prepared.</summary>
    StatusConnected,

    /// <summary>Waiting for the answer to the ready request.</summary>
    StatusWaitBattle,

    /// <summary>Far behind: runs frames as fast as it can, and sends no commands.</summary>
    StatusWaitTraceReady,
    /// <summary>
    /// The one status in which SendFrameCmdData accepts commands; leaving it empties the queue.
    /// </summary>
    StatusBattle,

    /// <summary>Waiting for the player to ask for a reconnect.</summary>
    StatusOffline,

    /// <summary>The room has ended or refused the client.</summary>
    StatusFinish,
}

/// <summary>
/// How a login went. The number passed along is 0, except for EventConnectFail, where it is the
/// server's result or WrongRoom.
/// </summary>
public enum ClientSocketEventType
{
    EventConnected,
    EventConnectFail,
    EventConnectTimeout,
}

#pragma warning disable HOLM901 // Real time decides when a packet goes out, never what happens in the battle.

/// <summary>A co-op battle's connection to its relay server. Everything happens within the calls of the host.</summary>
public sealed class BattleClient
{
    /// <summary>The relay's answer for a room that isn't there; also the id of the text that says so.</summary>
    public const int WrongRoom = 20040018;

    private readonly RelayPackets m_packets = new();
    /// <summary>
    /// Goes into all requests as the same object. A RoomID of 0 means that there is no room.
    /// </summary>
    private readonly CSRelayRoomInfo m_roomInfo = new();
    private readonly List<Action<ClientSocketEventType, int>> m_eventHandle = [];

    // Own commands that haven't left yet, oldest first. The later ones, which are new since the last flush, may still be replaced.
    private readonly List<BattleFrameCmd> m_commands = [];
    /// <summary>
    /// How many commands at the front of the queue were there at the last flush and can't be
    /// replaced any more.
    /// </summary>
    private int m_settledCommands;

    // The datagram with own commands that no frame has brought back yet. The next ones wait for that.
    private byte[]? m_unheard;
    /// <summary>
    /// Type of the first command in that datagram, by which LookForOwnCommands recognises it in a
    /// frame.
    /// </summary>
    private byte m_unheardType;
    private double m_unheardTime;

    // The latest of the server's frames that had own commands in it.
    private uint m_lastOwnFrame;

    private IBattleSocket? m_socket;
    private RelayFrameDataSet? m_frameDataSet;
    private string m_lastServer = "";
    private int m_lastPort;
    private ulong m_roleId;
    private byte m_playerId;
    /// <summary>
    /// Tells a reconnect from the first ready request: only a reconnect has a deadline in Update
    /// and can end in StatusOffline.
    /// </summary>
    private bool m_onceReadyed;
    private bool m_waitOtherReady;

    // Frames have come for which the server has no receipt.
    private bool m_owesReceipt;
    private int m_connectRetryCount;
    private double m_connectTimeout = 2;
    private double m_syncMinDurTime = 0.03;
    /// <summary>
    /// Start of the current status. RetryLogin also moves it on, to give each login attempt the
    /// full timeout.
    /// </summary>
    private double m_statusTime;
    private double m_lastRecvFrameTime;
    private double m_lastSendLoginTime;
    private double m_lastSendReadyBattleTime;
    private double m_lastSendThisFrameTime;

    public BattleClientStatus Status
    {
        get;
        private set
        {
            // Setting the same status again must not restart m_statusTime. Each repeated ready
            // request sets StatusWaitBattle, and the reconnect deadline would otherwise never be
            // reached.
            if (field == value)
                return;
            // The field still holds the old status here. Commands from before a break are dropped
            // and not sent after it.
            if (field == StatusBattle)
                DropQueue();
            field = value;
            m_statusTime = Now;
            BLogger.Warning("battle client status: {0}, time:{1}", value, m_statusTime);
        }
    }

    public bool SlowMode { get; private set; }

    /// <summary>How much faster than real time the room plays.</summary>
    public FP SpeedUp
    {
        get;
        // Without any speed no further frame would ever be due.
        set => field = value > FP.Zero ? value : field;
    } = FP.One;
    public bool IsOfflined => Status == StatusOffline;
    public bool IsFirstTryReady => Status == StatusWaitBattle && !m_onceReadyed;
    public bool IsOfflineAndAutoConnecting => Status == StatusWaitBattle && m_onceReadyed;
    public bool IsWaitOtherReady => Status == StatusWaitBattle && m_waitOtherReady;
    public bool IsConnected => IsInRoom && Status is >= StatusConnected and <= StatusBattle;
    public bool IsReady => IsInRoom && Status == StatusBattle;
    public bool IsTraceReady => IsInRoom && Status == StatusWaitTraceReady;

    /// <summary>
    /// Already true while the login is unanswered, since Connect sets the room; that is why the
    /// public properties check the status as well.
    /// </summary>
    private bool IsInRoom => m_socket != null && m_roomInfo.RoomID != 0;
    private static double Now => BattleContext.Driver.GetEngineRealTime();

    /// <summary>What the player has done last is still on its way, or hasn't run yet.</summary>
    public bool AwaitsOwnCommands =>
        m_unheard != null || m_commands.Count > 0 || ClientRunFrameId() < m_frameDataSet?.GetClientFrameEndIdFrameSvrId(m_lastOwnFrame);

    public uint ClientRunFrameId() => m_frameDataSet?.ClientRunFrameId ?? 0;

    /// <summary>How far the server is, counted in frames of the battle like the client's.</summary>
    public uint SvrRunFrameId() => m_frameDataSet?.GetClientFrameEndIdFrameSvrId(m_frameDataSet.SvrFrameId) ?? 0;

    public void RegEventHandle(Action<ClientSocketEventType, int> handler) => m_eventHandle.Add(handler);

    /// <summary>Times in seconds; the speed-up in tenths.</summary>
    public bool Connect(
        double syncMinDurTime,
        RelayFrameDataSet relaySourceData,
        string server,
        int port,
        uint roomId,
        uint roomSeq,
        ulong roleId,
        double timeout,
        int speedUp
    )
    {
        BLogger.Warning("start battle connect: {0}:{1}, sync durTime:{2}", server, port, syncMinDurTime);
        // Has to come before the new values are stored, because Close clears the data set and the
        // room.
        Close(CSRelayClientCloseReason.CS_RELAY_CLOSE_CLIENT);
        m_frameDataSet = relaySourceData;
        m_syncMinDurTime = syncMinDurTime;
        if (string.IsNullOrEmpty(server))
        {
            BLogger.Fatal("invalid server address");
            return false;
        }
        BLogger.Warning("connect relay server: {0}:{1}", server, port);
        m_connectTimeout = timeout;
        m_socket = BattleSockectFactory.CreateBattleSocket();
        m_socket.SetHandleRead(HandleUdpPkg);
        // Set before the socket is created: HandleLogin takes an answer only in this status, and
        // the login timeout starts here.
        Status = StatusConnecting;
        m_lastServer = server;
        m_lastPort = port;
        m_roleId = roleId;
        (m_roomInfo.RoomID, m_roomInfo.RoomSeq) = (roomId, roomSeq);
        // In tenths, so 15 gives 1.5. With 0 the setter keeps the former speed.
        SpeedUp = (FP)speedUp / 10;
        m_connectRetryCount = 0;
        if (CreateSocket(SendLogin))
            return true;
        BLogger.Warning("socket create error");
        return false;
    }

    /// <summary>Once per engine frame.</summary>
    public void Update()
    {
        m_socket?.Update();
        var now = Now;
        // Read after the socket's update, so a status changed there counts at once. The first case
        // that fits wins, so giving up comes before sending again.
        switch (Status)
        {
            case StatusWaitTraceReady or StatusBattle:
                CheckFlush(now);
                if (now > m_lastRecvFrameTime + BattleClientConfig.OfflineTimeout)
                    PrepareReReady();
                break;
            // Counted from the first request of this reconnect. With 2 seconds here and 0.2
            // between requests, about ten go out before the client is offline.
            case StatusWaitBattle when m_onceReadyed && now > m_statusTime + BattleClientConfig.ReReadyTimeout:
                Status = StatusOffline;
                break;
            case StatusWaitBattle when now > m_lastSendReadyBattleTime + BattleClientConfig.SendReadyIntervalTime:
                SendReadyBattleData(m_frameDataSet!.RecvedRunSvrFrameId);
                break;
            case StatusConnecting when now > m_statusTime + m_connectTimeout:
                RetryLogin(now);
                break;
            case StatusConnecting when now > m_lastSendLoginTime + BattleClientConfig.LoginIntervalTime:
                SendLogin();
                break;
        }
    }

    /// <summary>Says up to which of the server's frames the battle can run; 0 when it has just been built.</summary>
    public bool SendReadyBattleData(uint frameId)
    {
        // Refused before the login is answered and after the room has ended. From StatusBattle or
        // StatusOffline the call takes the client back to waiting.
        if (!IsInRoom || Status is < StatusConnected or > StatusOffline)
            return false;
        Status = StatusWaitBattle;
        m_lastSendReadyBattleTime = Now;
        var pkg = m_packets.Get(RelayCmd.ReadyBattleReq);
        var req = pkg.Body.ReadyBattleReq!;
        req.RoomInfo = m_roomInfo;
        req.RoomPlayerID = m_playerId;
        req.ClientFrameId = frameId;
        return SendCmdData(pkg);
    }

    /// <summary>
    /// Queues an own command. Of those given between two flushes only the latest of each kind counts, but every move of a bag item does.
    /// False when the command is dropped.
    /// </summary>
    public bool SendFrameCmdData(BattleFrameCmd cmd)
    {
        if (!IsReady || FProtoUtil.Copy(cmd, null) is not { } copy)
            return false;
        // The search starts behind the settled commands. With types A and B queued and only A
        // settled, a new B replaces the old one, but a new A is added at the end.
        var place =
            cmd.Type == (byte)FrameCmdType.FRAME_CMD_MOVE_BAG_ITEM
                ? -1
                : m_commands.FindIndex(m_settledCommands, queued => queued.Type == cmd.Type);
        if (place >= 0)
            m_commands[place] = copy;
        else if (m_commands.Count < BattleClientConfig.MaxWaitingCommands)
            m_commands.Add(copy);
        else
            return false;
        return true;
    }

    /// <summary>
    /// Takes tenths and only asks: SpeedUp stays as it is until BattleRelayInput finds the new
    /// speed in a frame.
    /// </summary>
    public void SendRelaySetSpeedUpReq(int speedUp)
    {
        var pkg = m_packets.Get(RelayCmd.SetSpeedUpReq);
        pkg.Body.RelaySetSpeedUpReq!.RoomInfo = m_roomInfo;
        pkg.Body.RelaySetSpeedUpReq.SpeedUp = speedUp;
        SendCmdData(pkg);
    }

    public void TryReReadyFromOffline()
    {
        if (Status != StatusOffline)
            return;
        // Set first, so that the reconnect deadline starts now. If the request sent on connecting
        // stays unanswered, Update repeats it.
        Status = StatusWaitBattle;
        CreateSocket(() => SendReadyBattleData(m_frameDataSet!.RecvedRunSvrFrameId));
    }

    /// <summary>The server hears of it only when the battle has ended.</summary>
    public void Close(CSRelayClientCloseReason closeReason)
    {
        // The farewell needs the open socket, the room and the player id, so it goes out before
        // they are cleared.
        if (m_socket != null)
        {
            if (closeReason == CSRelayClientCloseReason.CS_RELAY_CLOSE_BATTLE_FIN && IsConnected)
                SendClose(closeReason);
            m_socket.Close();
            m_socket.SetHandleRead(null);
            m_socket = null;
        }
        m_roomInfo.RoomID = 0;
        m_playerId = 0;
        Status = StatusInit;
        m_frameDataSet = null;
        m_lastSendThisFrameTime = m_lastSendReadyBattleTime = 0;
        // Frame ids of the next room may be lower; with the old value LookForOwnCommands would
        // skip them and CheckFlush would hold commands back.
        m_lastOwnFrame = 0;
        m_owesReceipt = false;
        m_onceReadyed = false;
        m_waitOtherReady = false;
        SlowMode = false;
    }

    public void Destroy()
    {
        Close(CSRelayClientCloseReason.CS_RELAY_CLOSE_CLIENT);
        m_eventHandle.Clear();
    }

    private bool CreateSocket(BattleSocketOnConnect onConnect) => m_socket!.Create(m_lastServer, 0, m_lastPort, onConnect);

    private void RetryLogin(double now)
    {
        BLogger.Warning("connect to client timeout: {0}, max timeout:{1}", now - m_statusTime, m_connectTimeout);
        // The first attempt isn't counted, so 3 retries make 4 attempts: with a timeout of 2
        // seconds the event comes after about 8.
        if (m_connectRetryCount >= BattleClientConfig.ConnectRetryCount)
        {
            RaiseEvent(ClientSocketEventType.EventConnectTimeout, 0);
            Close(CSRelayClientCloseReason.CS_RELAY_CLOSE_CLIENT);
            return;
        }
        BLogger.Warning("resend connect request: {0}", m_connectRetryCount);
        // Moved on by hand, because the status stays the same and its setter would do nothing.
        m_statusTime = now;
        m_socket!.Close();
        if (!CreateSocket(SendLogin))
            BLogger.Warning("socket.reconnect.error");
        m_connectRetryCount++;
    }

    /// <summary>The next update sends a ready request.</summary>
    private void PrepareReReady()
    {
        Status = StatusWaitBattle;
        // Zero makes the request due at once instead of up to 0.2 seconds later.
        m_lastSendReadyBattleTime = 0;
        m_owesReceipt = m_waitOtherReady = false;
    }

    private void DropQueue()
    {
        m_unheard = null;
        m_commands.Clear();
        m_settledCommands = 0;
        m_owesReceipt = false;
    }

    private void RaiseEvent(ClientSocketEventType type, int code)
    {
        // Runs over a copy, so a handler may register another one or call Destroy without breaking
        // the loop.
        foreach (var handler in m_eventHandle.ToArray())
            handler(type, code);
    }

    private bool SendLogin()
    {
        m_lastSendLoginTime = Now;
        var pkg = m_packets.Get(RelayCmd.LoginRoomReq);
        var req = pkg.Body.RelayLoginRoomReq!;
        req.RoomInfo = m_roomInfo;
        req.RoleID = m_roleId;
        req.SpeedUp = (uint)(SpeedUp * 10).AsInt;
        return SendCmdData(pkg);
    }

    /// <summary>Sends own commands and the receipt for frames. The server takes a datagram that comes again for the same one.</summary>
    private void CheckFlush(double now)
    {
        // Sends the same bytes again, regardless of the minimum time between flushes.
        if (m_unheard != null && now > m_unheardTime + BattleClientConfig.ResendTime)
        {
            m_unheardTime = now;
            m_socket!.SendTo(m_unheard, 0, m_unheard.Length);
        }
        if (now < m_lastSendThisFrameTime + m_syncMinDurTime)
            return;
        // Settles the whole queue even when nothing leaves now, for instance while a datagram is
        // still unheard.
        m_settledCommands = m_commands.Count;
        // With the frame in which the last ones came back the receipt is another one, or the same command would make the same datagram.
        var hasCommands = m_unheard == null && m_commands.Count > 0 && m_frameDataSet!.RecvedRunSvrFrameId >= m_lastOwnFrame;
        if (!hasCommands && !m_owesReceipt)
            return;
        m_lastSendThisFrameTime = now;
        var pkg = m_packets.Get(RelayCmd.SyncFrameDataReq);
        var req = pkg.Body.RelaySyncFrameDataReq!;
        req.RoomInfo = m_roomInfo;
        req.RoomPlayerID = m_playerId;
        // Goes along with commands too, so a sync packet of either kind settles the owed receipt.
        req.RevClientFrameID = m_frameDataSet!.RecvedRunSvrFrameId;
        m_owesReceipt = false;
        // What doesn't fit stays at the front for a later datagram. If there were room for 4, then
        // of 6 waiting commands 2 would remain, both settled.
        var count = hasCommands ? Math.Min(m_commands.Count, req.FrameData.FrameCmdData.Length) : 0;
        for (var i = 0; i < count; i++)
            req.FrameData.FrameCmdData[i] = m_commands[i];
        req.FrameData.FrameCmdCount = (byte)count;
        SendCmdData(pkg);
        // A receipt alone isn't kept for resending.
        if (count == 0)
            return;
        // Must follow the sending directly, as it copies the last packet. The type below is read
        // before the commands leave the queue.
        m_unheard = m_packets.CopyLast();
        m_unheardType = m_commands[0].Type;
        m_unheardTime = now;
        m_commands.RemoveRange(0, count);
        m_settledCommands -= count;
    }

    private void LookForOwnCommands(CSRelaySyncOneFrameData frame)
    {
        // Frames up to the last one with own commands have been looked at already, so a repeated
        // frame can't clear a newer datagram.
        if (frame.FrameID <= m_lastOwnFrame)
            return;
        foreach (var player in frame.PlayerData.AsSpan(0, frame.PlayerCount))
        {
            if (player.PlayerID != m_playerId || player.FrameCmdCount == 0)
                continue;
            // Noted even when the type doesn't match, since AwaitsOwnCommands and CheckFlush ask
            // for the latest own frame.
            m_lastOwnFrame = frame.FrameID;
            if (player.FrameCmdData[0].Type == m_unheardType)
                m_unheard = null;
        }
    }

    private void SendClose(CSRelayClientCloseReason reason)
    {
        var pkg = m_packets.Get(RelayCmd.CloseReq);
        var req = pkg.Body.RelayCloseReq!;
        req.RoomInfo = m_roomInfo;
        req.PlayerId = m_playerId;
        req.Reason = (int)reason;
        SendCmdData(pkg);
    }

    private bool SendCmdData(CSRelayPkg pkg) => m_packets.Send(pkg, m_socket);

    private void HandleUdpPkg(byte[] data, int dataLen, EndPoint endPoint)
    {
        if (m_packets.Read(data, dataLen) is not { } pkg)
            return;
        if (pkg.Body.RelayLoginRoomRes is { } login)
            HandleLogin(login);
        if (pkg.Body.RelayBroadcastFrameData is { } broadcast)
            HandleBroadcast(broadcast);
        if (pkg.Body.ReadyBattleRes is { } ready)
            HandleReady(ready);
        if (pkg.Body.RelayNotifyNeedReReady is { } notice)
            HandleReReadyNotice(notice);
    }

    private void HandleLogin(CSRelayLoginRoomRes res)
    {
        // Logins are repeated until answered, so several answers may come. A later one must not
        // initialise the data set again.
        if (Status != StatusConnecting)
            return;
        if (res.Ret != 0)
        {
            BLogger.Warning("connect kcp result failed: {0}", res.Ret);
            RaiseEvent(ClientSocketEventType.EventConnectFail, (int)res.Ret);
            return;
        }
        // A room whose frames the battle cannot divide among its own can't be played.
        var battleFps = res.SlowMode != 0 ? BattleClientConfig.SlowFps : BattleClientConfig.Fps;
        // Accepts 1 to 30 frames a second, or 1 to 15 in a slow room.
        if (!CompareRoomInfo(res.RoomInfo) || res.Fps <= 0 || res.Fps > battleFps)
        {
            BLogger.Warning("connect relay failed, check room info error");
            RaiseEvent(ClientSocketEventType.EventConnectFail, WrongRoom);
            return;
        }
        SlowMode = res.SlowMode != 0;
        SpeedUp = (FP)res.SpeedUp / 10;
        var players = res.AllPlayerInfo;
        // Only the first PlayerCount entries are searched. If the role isn't among them, the
        // player id stays 0 from Close.
        var own = Array.FindIndex(players.PlayerList, 0, players.PlayerCount, player => player.RoleID == m_roleId);
        if (own >= 0)
            m_playerId = players.PlayerList[own].PlayId;
        m_frameDataSet!.ClientFps = battleFps;
        m_frameDataSet.Init(players.PlayerCount, players.PlayerList, res.Fps);
        // Set before the event is raised, so a handler can send the ready request right away.
        Status = StatusConnected;
        RaiseEvent(ClientSocketEventType.EventConnected, 0);
        BLogger.Info("relay connected ok....");
    }

    private void HandleReady(CSRelayReadyBattleRes res)
    {
        if (Status != StatusWaitBattle)
            return;
        if (res.Ret != 0)
        {
            Status = StatusFinish;
            return;
        }
        if (!CompareRoomInfo(res.RoomInfo))
            return;
        // With WaitOther and Wait the status stays the same, so Update keeps asking. A value
        // without a case ends the room for this client.
        switch ((RelayRoomStatus)res.Status)
        {
            case RelayRoomStatus.WaitOther:
                m_waitOtherReady = true;
                break;
            case RelayRoomStatus.Battle or RelayRoomStatus.Rejoin:
                EnterBattle(res);
                break;
            case RelayRoomStatus.Wait:
                break;
            default:
                Status = StatusFinish;
                break;
        }
    }

    private void EnterBattle(CSRelayReadyBattleRes res)
    {
        var received = m_frameDataSet!.RecvedRunSvrFrameId;
        // The server would go on from a frame that hasn't arrived here. Returning leaves the
        // client waiting, and the next request names its true position.
        if (received < res.ClientFrameId)
        {
            BLogger.Warning("invalid ready res clientId[{0}], latest client[{1}]", res.ClientFrameId, received);
            return;
        }
        // With the client at 100, a server at 150 is near and one at 151 is not. The cast keeps
        // the sum from wrapping around.
        var isNear = (ulong)res.ClientFrameId + BattleClientConfig.EnterWaitReadyStatusFrameCount >= res.ServerFrameId;
        Status = isNear ? StatusBattle : StatusWaitTraceReady;
        m_onceReadyed = true;
        // Without this the time of the last frame before the break would trigger the offline
        // timeout at once.
        m_lastRecvFrameTime = Now;
    }

    private void HandleBroadcast(CSRelayBroadcastFrameData broadcast)
    {
        if (!IsReady && !IsTraceReady)
            return;
        if (!CompareRoomInfo(broadcast.RoomInfo))
        {
            BLogger.Fatal("invlaid broadcast room info");
            return;
        }
        // A broadcast without frames counts as a sign of life too.
        m_lastRecvFrameTime = Now;
        var frames = m_frameDataSet!;
        var nearEnough = frames.ClientRunFrameId + BattleClientConfig.RecoveryReadyStatusFrameCount;
        // Compared in frames of the battle: with the client at 100, a server at 119 ends the
        // catching up, one at 120 doesn't.
        if (IsTraceReady && frames.GetClientFrameEndIdFrameSvrId(broadcast.SvrFrameId) < nearEnough)
            Status = StatusBattle;
        for (var i = 0; i < broadcast.FrameCount; i++)
        {
            LookForOwnCommands(broadcast.FrameData[i]);
            frames.ProcessFrameData(broadcast.FrameData[i]);
        }
        // Adds to a receipt still owed; a broadcast without frames must not cancel it.
        m_owesReceipt |= broadcast.FrameCount > 0;
        frames.SvrFrameId = broadcast.SvrFrameId;
    }

    private void HandleReReadyNotice(CSRelayNotifyNeedReReady notice)
    {
        if (!CompareRoomInfo(notice.RoomInfo))
            return;
        // A status outside the enum ends the room; a known one makes only a client in StatusBattle
        // ask again.
        if (!Enum.IsDefined((RelayRoomStatus)notice.Status))
            Status = StatusFinish;
        else if (Status == StatusBattle)
            PrepareReReady();
    }

    private bool CompareRoomInfo(CSRelayRoomInfo room)
    {
        // Both numbers must match, so a packet from an earlier run of the same room number is
        // turned away.
        if (room.RoomID == m_roomInfo.RoomID && room.RoomSeq == m_roomInfo.RoomSeq)
            return true;
        BLogger.Warning(
            "CompareRoomInfo failed, roomId:[{0}][{1}] SeqID:[{2}][{3}]",
            m_roomInfo.RoomID,
            room.RoomID,
            m_roomInfo.RoomSeq,
            room.RoomSeq
        );
        return false;
    }
}
