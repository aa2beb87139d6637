using System.Net;
using Holm.Battle;

namespace Holm.Server;

/// <summary>Sends the first bytes of a buffer as one datagram. The buffer is used again right away.</summary>
public delegate void SendDatagram(byte[] data, int length, EndPoint to);

/// <summary>
/// The rooms of co-op battles. A room collects the commands of its players, numbers the frames and repeats each until it has
/// arrived; the players' machines run the battle. Clock and network belong to the caller.
/// </summary>
public sealed class Relay(SendDatagram send)
{
    private const int MaxRooms = 1000;
    private const int MaxDatagram = 2048;
    private const int MaxDatagramsPerFrame = 5;

    private readonly Dictionary<uint, RelayRoom> m_rooms = [];
    private readonly PbStack m_stack = new();
    private readonly PbReadBuf m_reader = new();
    private readonly PbWriteBuf m_writer = new(MaxDatagram);

    public int RoomCount => m_rooms.Count;

    /// <summary>Opens a room for these players, in the order in which the battle lists them. False when there is no place.</summary>
    public bool OpenRoom(uint roomId, uint roomSeq, ulong[] roleIds, bool isSlow, double now)
    {
        if (roomId == 0 || roleIds.Length is 0 or > RelayRoom.MaxPlayers || m_rooms.Count >= MaxRooms)
            return false;
        return m_rooms.TryAdd(roomId, new RelayRoom(roomId, roomSeq, roleIds, isSlow, now));
    }

    /// <summary>The room doesn't wait for this player.</summary>
    public void Excuse(uint roomId, ulong roleId) => m_rooms.GetValueOrDefault(roomId)?.FindPlayer(roleId)?.IsExcused = true;

    public bool HasRoom(uint roomId) => m_rooms.ContainsKey(roomId);

    /// <summary>Whether the role's game has ever come into the room. Whoever has played to the end has left it.</summary>
    public bool HasEntered(uint roomId, ulong roleId) => m_rooms.GetValueOrDefault(roomId)?.FindPlayer(roleId) is { Address: not null };

    /// <summary>What the players did in each frame of a room; nothing when it isn't there.</summary>
    public IReadOnlyList<CSRelayOnePlayerFrameCmd[]> FramesOf(uint roomId) => m_rooms.GetValueOrDefault(roomId)?.Commands ?? [];

    /// <summary>The battle is judged: the room closes when its players have left.</summary>
    public void Forget(uint roomId) => m_rooms.GetValueOrDefault(roomId)?.IsForgotten = true;

    /// <summary>Takes a datagram. Whatever isn't a request of a player of an open room changes nothing.</summary>
    public void Receive(byte[] data, int length, EndPoint sender, double now)
    {
        var pkg = new CSRelayPkg();
        m_reader.set(data, length);
        if (pkg.unpack(m_reader, 0, m_stack) != PbError.ErrorType.PB_NO_ERROR || pkg.Head.Magic != CSRelayPkg.Magic)
            return;
        if (pkg.Body.RelayLoginRoomReq is { } login)
            Login(login, sender, now);
        if (pkg.Body.ReadyBattleReq is { } ready)
            GetReady(ready, sender, now);
        if (pkg.Body.RelaySyncFrameDataReq is { } sync)
            Sync(sync, data.AsSpan(0, length), sender, now);
        if (pkg.Body.RelaySetSpeedUpReq is { } speed)
            SetSpeedUp(speed, sender);
        if (pkg.Body.RelayCloseReq is { } close)
            Leave(close, sender);
    }

    /// <summary>Lets the rooms produce the frames that are due. Call it more often than they are.</summary>
    public void Update(double now)
    {
        foreach (var (roomId, room) in m_rooms)
        {
            if (room.IsOver(now))
                m_rooms.Remove(roomId);
            else if (room.ProduceFrames(now))
                Broadcast(room);
        }
    }

    private void Login(CSRelayLoginRoomReq req, EndPoint sender, double now)
    {
        var pkg = FProtoUtil.CreateRelayPkg(RelayCmd.LoginRoomRes);
        var res = pkg.Body.RelayLoginRoomRes!;
        res.RoomInfo = req.RoomInfo;
        var room = FindRoom(req.RoomInfo);
        if (room?.FindPlayer(req.RoleID) is { } player)
        {
            if (!player.Tie(sender, now))
                return;
            room.Login(req, res);
        }
        else
            res.Ret = BattleClient.WrongRoom;
        Send(pkg, sender);
    }

    private void GetReady(CSRelayReadyBattleReq req, EndPoint sender, double now)
    {
        var pkg = FProtoUtil.CreateRelayPkg(RelayCmd.ReadyBattleRes);
        var res = pkg.Body.ReadyBattleRes!;
        res.RoomInfo = req.RoomInfo;
        res.ClientFrameId = req.ClientFrameId;
        var room = FindRoom(req.RoomInfo);
        if (room?.FindPlayer(req.RoomPlayerID) is { } player)
        {
            // Whoever comes back has a new port and doesn't log in again.
            if (!player.Tie(sender, now))
                return;
            res.Status = (int)room.GetReady(player, req.ClientFrameId, now);
            res.ServerFrameId = room.FrameId;
            res.AllPlayerInfo = room.PlayerInfo;
        }
        else
            res.Ret = BattleClient.WrongRoom;
        Send(pkg, sender);
    }

    private void Sync(CSRelaySyncFrameDataReq req, ReadOnlySpan<byte> datagram, EndPoint sender, double now)
    {
        var room = FindRoom(req.RoomInfo);
        if (room?.FindPlayer(req.RoomPlayerID) is not { } player || !player.IsAt(sender))
            return;
        player.LastHeard = now;
        if (player.IsReady)
        {
            room.Acknowledge(player, req.RevClientFrameID);
            player.Queue(req.FrameData, datagram);
            return;
        }
        var pkg = FProtoUtil.CreateRelayPkg(RelayCmd.NotifyNeedReReady);
        var notice = pkg.Body.RelayNotifyNeedReReady!;
        notice.RoomInfo = req.RoomInfo;
        notice.Status = (int)RelayRoomStatus.Rejoin;
        notice.AllPlayerInfo = room.PlayerInfo;
        Send(pkg, sender);
    }

    private void SetSpeedUp(CSRelaySetSpeedUpReq req, EndPoint sender)
    {
        var room = FindRoom(req.RoomInfo);
        if (room == null || !room.HasPlayerAt(sender))
            return;
        var pkg = FProtoUtil.CreateRelayPkg(RelayCmd.SetSpeedUpRes);
        var res = pkg.Body.RelaySetSpeedUpRes!;
        (res.RoomInfo, res.Ret) = (req.RoomInfo, room.SetSpeedUp(req.SpeedUp) ? 0u : BattleClient.WrongRoom);
        Send(pkg, sender);
    }

    private void Leave(CSRelayCloseReq req, EndPoint sender)
    {
        if (FindRoom(req.RoomInfo)?.FindPlayer(req.PlayerId) is { } player && player.IsAt(sender))
            player.Leave();
    }

    private void Broadcast(RelayRoom room)
    {
        var pkg = FProtoUtil.CreateRelayPkg(RelayCmd.BroadcastFrameData);
        foreach (var player in room.Players)
        {
            if (!player.IsReady)
                continue;
            var first = player.Received + 1;
            // Whoever is far behind gets more at once; but an address for which somebody else may have spoken isn't flooded.
            var most = player.HasAnswered ? MaxDatagramsPerFrame : 1;
            for (var count = 0; count < most && first <= room.FrameId; count++)
                first += SendFrames(room, pkg, first, player.Address!);
        }
    }

    /// <summary>Sends as many frames as fit into one datagram.</summary>
    private uint SendFrames(RelayRoom room, CSRelayPkg pkg, uint first, EndPoint to)
    {
        var broadcast = pkg.Body.RelayBroadcastFrameData!;
        room.Fill(broadcast, first);
        while (!Send(pkg, to))
            broadcast.FrameCount /= 2;
        return broadcast.FrameCount;
    }

    private RelayRoom? FindRoom(CSRelayRoomInfo info) =>
        m_rooms.TryGetValue(info.RoomID, out var room) && room.RoomSeq == info.RoomSeq ? room : null;

    private bool Send(CSRelayPkg pkg, EndPoint to)
    {
        m_writer.clearUsedData();
        if (pkg.pack(m_writer, 0, m_stack) != PbError.ErrorType.PB_NO_ERROR)
            return false;
        send(m_writer.beginPtr!, m_writer.position, to);
        return true;
    }
}
