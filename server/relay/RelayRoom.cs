using System.Net;
using Holm.Battle;

namespace Holm.Server;

/// <summary>One battle's frames, and how far each player has them.</summary>
[Saved("RelayRoom")]
internal sealed class RelayRoom(uint roomId, uint roomSeq, ulong[] roleIds, bool isSlow, double now)
{
    public const int MaxPlayers = 2;

    public const int Fps = 15;

    private const int MaxFrames = 100_000;

    // In tenths.
    private const int MinSpeedUp = 10;
    private const int MaxSpeedUp = 20;

    private const double AwayAfter = 5;
    private const double OverAfter = 600;
    private const double LongestStall = 1;

    // How long one who is ready waits for the other. Whoever comes later catches up.
    private const double Patience = 15;

    // When the bags are packed, the first monsters come after two seconds, and need as long again into reach. Nobody wants to look at an empty road:
    // so many frames pass in a quarter of their time.
    private const int FramesOfApproach = 7 * Fps / 2,
        Haste = 4;

    private readonly List<(uint SpeedUp, CSRelayOnePlayerFrameCmd[] Commands)> m_frames = [];
    private uint m_speedUp = MinSpeedUp;
    private double m_nextFrame;
    private double? m_firstReady;
    private bool m_hasStarted;

    // The frame with which the fight begins; 0 before.
    private uint m_fightFrame;

    public uint RoomSeq { get; } = roomSeq;
    public RelayPlayer[] Players { get; } = [.. roleIds.Select((roleId, index) => new RelayPlayer(roleId, (byte)(index + 1), now))];

    /// <summary>The latest frame.</summary>
    public uint FrameId => (uint)m_frames.Count;

    public CSRelayRoomAllPlayerInfo PlayerInfo
    {
        get
        {
            var info = new CSRelayRoomAllPlayerInfo { PlayerCount = (byte)Players.Length };
            for (var i = 0; i < Players.Length; i++)
                (info.PlayerList[i].RoleID, info.PlayerList[i].PlayId) = (Players[i].RoleId, Players[i].PlayId);
            return info;
        }
    }

    private bool IsApproach => m_fightFrame > 0 && FrameId < m_fightFrame + FramesOfApproach;

    public RelayPlayer? FindPlayer(ulong roleId) => Array.Find(Players, player => player.RoleId == roleId);

    public RelayPlayer? FindPlayer(byte playId) => Array.Find(Players, player => player.PlayId == playId);

    public bool HasPlayerAt(EndPoint address) => Array.Exists(Players, player => player.IsAt(address));

    /// <summary>Nobody will ask for its frames any more, but some may still play in it.</summary>
    public bool IsForgotten { get; set; }

    /// <summary>What the players did in each frame.</summary>
    public List<CSRelayOnePlayerFrameCmd[]> Commands => m_frames.ConvertAll(static frame => frame.Commands);

    public bool IsOver(double now) =>
        m_frames.Count >= MaxFrames
        || Array.TrueForAll(Players, player => IsForgotten && player.HasLeft || now > player.LastHeard + OverAfter);

    /// <summary>Each wave has a room of its own. Until it starts, whoever likes it fastest chooses the speed: his mate may have to be slower.</summary>
    public void Login(CSRelayLoginRoomReq req, CSRelayLoginRoomRes res)
    {
        if (!m_hasStarted && req.SpeedUp > m_speedUp)
            SetSpeedUp(unchecked((int)req.SpeedUp));
        res.Fps = Fps;
        res.SlowMode = (byte)(isSlow ? 1 : 0);
        res.SpeedUp = (int)m_speedUp;
        res.AllPlayerInfo = PlayerInfo;
    }

    public bool SetSpeedUp(int speedUp)
    {
        if (speedUp is < MinSpeedUp or > MaxSpeedUp)
            return false;
        m_speedUp = (uint)speedUp;
        return true;
    }

    public RelayRoomStatus GetReady(RelayPlayer player, uint received, double now)
    {
        player.IsReady = true;
        player.Received = Math.Min(received, FrameId);
        m_firstReady ??= now;
        if (!m_hasStarted && now < m_firstReady + Patience && !Array.TrueForAll(Players, each => each.IsReady || each.IsExcused))
            return RelayRoomStatus.WaitOther;
        m_hasStarted = true;
        return received == 0 ? RelayRoomStatus.Battle : RelayRoomStatus.Rejoin;
    }

    // Receipts may overtake one another.
    public void Acknowledge(RelayPlayer player, uint received)
    {
        player.HasAnswered |= received > player.Received;
        player.Received = Math.Clamp(received, player.Received, FrameId);
    }

    /// <summary>False when no frame was due.</summary>
    public bool ProduceFrames(double now)
    {
        foreach (var player in Players)
            player.IsReady &= now <= player.LastHeard + AwayAfter;
        // A battle that nobody watches stands still.
        if (!m_hasStarted || !Array.Exists(Players, player => player.IsReady))
            return false;
        if (now < m_nextFrame)
            return false;
        if (now > m_nextFrame + LongestStall)
            m_nextFrame = now;
        for (; m_nextFrame <= now; m_nextFrame += 10.0 / (Fps * m_speedUp * (IsApproach ? Haste : 1)))
        {
            var speaking = Players.Where(player => player.HasCommands);
            m_frames.Add((m_speedUp, [.. speaking.Select(player => player.TakeCommands(IsAlone(player)))]));
            if (m_fightFrame == 0 && TeamLevelLogic.AreReady(Players, static player => player.ReadyStage))
                m_fightFrame = FrameId;
        }
        return true;
    }

    private bool IsAlone(RelayPlayer player) => Array.TrueForAll(Players, other => other == player || !other.IsReady);

    public void Fill(CSRelayBroadcastFrameData broadcast, uint first)
    {
        (broadcast.RoomInfo.RoomID, broadcast.RoomInfo.RoomSeq) = (roomId, RoomSeq);
        broadcast.SvrFrameId = FrameId;
        broadcast.FrameCount = (byte)Math.Min(broadcast.FrameData.Length, FrameId - first + 1);
        for (var i = 0; i < broadcast.FrameCount; i++)
        {
            var (speedUp, commands) = m_frames[(int)first - 1 + i];
            var frame = broadcast.FrameData[i];
            frame.FrameID = first + (uint)i;
            frame.SpeedUp = speedUp;
            frame.PlayerCount = (byte)commands.Length;
            frame.PlayerData = commands;
        }
    }
}
