using System.Diagnostics;
using System.Net.Sockets;

namespace Holm.Game;

/// <summary>
/// The line to the game server as a journey holds it. Game time stands still until the server has dealt with all that it was sent:
/// it works in order, so that is when a heartbeat sent behind all else has come back. A journey can also cut the line, or let it fall silent.
/// </summary>
internal sealed class JourneyLine(Tour tour, Action? tickServer, Action? restartServer)
{
    // Seconds of game time between two looks for what the server says by itself.
    public const float LookInterval = 1;

    // By the clock on the wall: only a server that hangs takes so long.
    private static readonly TimeSpan s_longest = TimeSpan.FromMinutes(3);

    // What the game rightly complains of without a line.
    private static readonly string[] s_complaints =
    [
        "Client closed",
        "Client connect failed",
        "GameClient not connected",
        "msg timeout",
        "package Holm.Proto",
        "heat beat detect timeout",
    ];

    // Seconds of game time that an answer takes on a slow line.
    private const float Latency = 0.4f;

    private readonly List<(int command, uint echo)> m_sent = [];
    private Wire? m_wire;
    private LineState m_state;
    private (int Request, LineState State)? m_trap;
    private Storm? m_storm;
    private bool m_isSettling;
    private float m_nextLook;

    // When the next answer is due on a slow line; null while nothing was asked.
    private float? m_nextAnswer;
    private bool m_isSlow;
    private float m_troubledUntil;
    private bool m_isTroubled;

    private enum LineState
    {
        Up,
        Down,
        Silent,
        Deaf,
        Late,
    }

    /// <summary>Nothing is left to the threads: the game hears the server only between frames, which ticks only after it has answered.</summary>
    public bool IsExact { get; set; }

    public IClientSocket Wrap(IClientSocket socket) => m_wire = new Wire(socket, this);

    /// <summary>From a break of the line until the game is in again, and what it had asked before has timed out.</summary>
    public bool IsRightComplaint(string error) => m_isTroubled && s_complaints.Any(error.Contains);

    public void OnSending(CSPkg message)
    {
        if (message.Head.Cmd != Cmd.HeatBeatReq)
            m_sent.Add((message.Head.Cmd, message.Head.Echo));
        if (m_trap is var (request, state) && request == message.Head.Cmd)
            Change(state, cut: false);
    }

    /// <summary>"sent:FooReq" is how often that has left, "asked:FooReq" under how many numbers; null for other names.</summary>
    public string? CountSent(string name)
    {
        if (name.Split(':') is not [("sent" or "asked") and var kind, var request])
            return null;
        var command = CommandOf(request);
        var sent = m_sent.Where(one => one.command == command);
        return $"{(kind == "sent" ? sent : sent.Distinct()).Count()}";
    }

    private static ushort CommandOf(string request) =>
        (ushort?)typeof(Cmd).GetField(request)?.GetValue(null) ?? throw new TourException($"there is no command {request}");

    public IEnumerable<object?>? Read(string step, string[] words) =>
        (step, words) switch
        {
            ("line", ["cut"]) => Tour.Do(() => Change(LineState.Up, cut: true)),
            ("line", ["down"]) => Tour.Do(() => Change(LineState.Down, cut: true)),
            ("line", ["silent"]) => Tour.Do(() => Change(LineState.Silent, cut: false)),
            ("line", ["deaf"]) => Tour.Do(() => Change(LineState.Deaf, cut: false)),
            ("line", ["late"]) => Tour.Do(() => Change(LineState.Late, cut: false)),
            ("line", ["silent" or "deaf", "at-report"]) => Read(step, [words[0], "at", nameof(Cmd.LevelFinStageReq)]),
            ("line", ["silent" or "deaf", "at", var request]) => Tour.Do(() =>
                m_trap = (CommandOf(request), words[0] == "deaf" ? LineState.Deaf : LineState.Silent)
            ),
            ("line", ["slow"]) => Tour.Do(() => m_isSlow = true),
            ("line", ["stormy"]) => Tour.Do(BeginStorm),
            ("line", ["up"]) => Tour.Do(() =>
            {
                m_storm?.End();
                Change(LineState.Up, cut: false);
            }),
            ("server", ["restart"]) => Tour.Do(RestartServer),
            ("expect-lockstep", [var frames]) => Tour.WaitWhile(() => RelayHashes.WhyApart((int)TourScript.Number(frames)), 0),
            ("relay", [var state]) when Enum.TryParse<RelayLine.State>(state, true, out var known) => Tour.Do(() => RelayLine.Set(known)),
            _ => null,
        };

    /// <summary>Sometimes the connection ends with the line, sometimes it only falls silent, and sometimes it is the other link alone.</summary>
    private void BeginStorm()
    {
        var random = new Random(tour.seed * 2 + (tour.isSecond ? 1 : 0));
        m_storm = new Storm(
            random,
            isAway =>
            {
                var kind = random.Next(3);
                if (!isAway)
                    Change(LineState.Up, cut: false);
                else if (kind > 0)
                    Change(kind == 1 ? LineState.Down : LineState.Silent, cut: kind == 1);
            }
        );
    }

    /// <summary>The server may have something to say now.</summary>
    public void Stir() => m_nextLook = 0;

    /// <summary>Returns when nothing is on its way any more, and tells whether anything was sent.</summary>
    public bool Settle(bool isStirred)
    {
        if (
            m_isTroubled
            && m_state == LineState.Up
            && m_wire is { IsConnected: true }
            && GameClient.Instance.IsEntered
            && !GameClient.Instance.AwaitedReplies.Any()
        )
            m_isTroubled = false;
        m_storm?.Update();
        if (tour.isRealTime || IsUnderWay())
            return false;
        m_isSettling = true;
        var hasSent = IsExact && AwaitAnswers(mustLook: false);
        var isDue = Time.unscaledTime >= m_nextLook;
        if (isDue)
            m_nextLook = Time.unscaledTime + LookInterval;
        // The relay of a battle for two has something to send in each frame.
        if (isDue || tour.hasSecond || m_wire != null && !BattleSys.Instance.IsSingleMode)
            tickServer?.Invoke();
        hasSent |= AwaitAnswers(isDue || isStirred);
        m_isSettling = false;
        return hasSent;
    }

    /// <summary>Only on a slow line the game goes on while an answer is on its way.</summary>
    private bool IsUnderWay()
    {
        if (!m_isSlow || m_state != LineState.Up || !GameClient.Instance.IsEntered)
            return false;
        if (m_nextAnswer == null && m_wire is { HasSent: true })
            m_nextAnswer = Time.unscaledTime + Latency;
        if (Time.unscaledTime < m_nextAnswer)
            return true;
        m_nextAnswer = null;
        return false;
    }

    private bool AwaitAnswers(bool mustLook)
    {
        if (m_wire is not { } wire)
            return false;

        var hasSent = false;
        for (; mustLook || wire.IsConnecting || wire.HasSent; mustLook = false)
        {
            PumpWhile(() => wire.IsConnecting);
            hasSent |= wire.HasSent;
            if (!wire.IsConnected || m_state is LineState.Silent or LineState.Late)
                wire.HasSent = false;
            else if (m_state == LineState.Deaf)
                AwaitLostAnswer(wire);
            else if (GameClient.Instance.IsEntered)
                AwaitEcho(wire);
            else
                AwaitLogin(wire);
        }
        if (hasSent && wire.IsConnected && m_state == LineState.Up)
            CheckAnswered();
        return hasSent;
    }

    private void PumpWhile(Func<bool> isWaiting)
    {
        for (var (start, rounds) = (Stopwatch.GetTimestamp(), 0); isWaiting(); rounds++)
        {
            if (Stopwatch.GetElapsedTime(start) > s_longest)
                throw new TourException("the server doesn't answer");
            if (rounds > 20)
                Thread.Sleep(1);
            else
                Thread.Yield();
            var (heard, begun) = (GameClient.Instance.ReceivedCount, tour.meter is null ? default : FrameMeter.mark);
            GameClientFactoryImp.Instance.Pump();
            if (GameClient.Instance.ReceivedCount != heard)
                tour.meter?.CountSince(begun);
        }
    }

    private void AwaitEcho(Wire wire)
    {
        var isBack = false;
        var opened = wire.Opened;
        var isSent = GameClient.Instance.SendCSMsg(ProtoUtil.BuildCSMsg(Cmd.HeatBeatReq), Cmd.HeatBeatRes, (_, _) => isBack = true, false);
        wire.HasSent = false;
        // What comes meanwhile may have the game send the very request with which the line falls silent.
        PumpWhile(() => isSent && !isBack && wire.IsConnected && wire.Opened == opened && m_state == LineState.Up);
    }

    private void AwaitLostAnswer(Wire wire)
    {
        var missed = wire.Missed;
        var isSent = GameClient.Instance.SendCSMsg(ProtoUtil.BuildCSMsg(Cmd.HeatBeatReq));
        wire.HasSent = false;
        PumpWhile(() => isSent && wire.IsConnected && wire.Missed == missed);
    }

    // Nothing but the account's login may be sent yet, so whatever comes is its answer.
    private void AwaitLogin(Wire wire)
    {
        if (!wire.HasSent)
            return;
        var heard = GameClient.Instance.ReceivedCount;
        wire.HasSent = false;
        PumpWhile(() => wire.IsConnected && GameClient.Instance.ReceivedCount == heard);
        wire.HasSent |= GameClient.Instance.IsEntered;
    }

    private void CheckAnswered()
    {
        foreach (var (command, since) in GameClient.Instance.AwaitedReplies)
        {
            if (command == Cmd.HeatBeatRes || since < m_troubledUntil)
                continue;
            var name = Array.Find(typeof(Cmd).GetFields(), field => field.GetValue(null) is ushort id && id == command)?.Name;
            tour.Report($"a request has no answer: {name} ({command}) doesn't come");
        }
    }

    private void Change(LineState state, bool cut)
    {
        m_state = state;
        m_trap = null;
        m_troubledUntil = Time.unscaledTime;
        m_isTroubled = true;
        // No connection goes on after a gap.
        if (cut || state == LineState.Up && m_wire is { HasLost: true })
            m_wire?.Cut();
    }

    private void RestartServer()
    {
        Change(LineState.Up, cut: false);
        restartServer!();
    }

    private sealed class Wire : IClientSocket
    {
        private readonly IClientSocket m_socket;
        private readonly JourneyLine m_line;
        private ClientSocketEventType? m_due;

        public Wire(IClientSocket socket, JourneyLine line)
        {
            (m_socket, m_line) = (socket, line);
            socket.SocketEvent += Tell;
        }

        public event Action<ClientSocketEventType>? SocketEvent;

        public bool IsConnecting { get; private set; }
        public bool HasSent { get; set; }

        /// <summary>Something that was sent on this connection, by either side, never arrived.</summary>
        public bool HasLost { get; private set; }

        /// <summary>Bytes from the server that were thrown away.</summary>
        public int Missed { get; private set; }

        /// <summary>How often it began to connect.</summary>
        public int Opened { get; private set; }
        public bool IsConnected => m_socket.IsConnected;
        public SocketError LastSockError => m_socket.LastSockError;
        public string LastErrDesc => m_socket.LastErrDesc;

        public void Connect(string server, int port, int iTimeout, int retryNum)
        {
            Close();
            Opened++;
            IsConnecting = true;
            if (m_line.m_state == LineState.Down)
                m_due = ClientSocketEventType.EventConnectFail;
            else
                m_socket.Connect(server, port, 0, retryNum);
        }

        public void Close()
        {
            m_socket.Close();
            IsConnecting = HasLost = false;
            m_due = null;
        }

        public void Cut()
        {
            if (!IsConnected)
                return;
            Close();
            m_due = ClientSocketEventType.EventDisconnected;
        }

        public bool Send(byte[] data, int offset, int len)
        {
            HasSent = true;
            HasLost |= m_line.m_state is LineState.Silent or LineState.Deaf;
            return m_line.m_state == LineState.Silent || m_socket.Send(data, offset, len);
        }

        public int Recv(byte[] buf, int iOffset, int maxSize)
        {
            var isHeld =
                m_line.m_state is LineState.Silent or LineState.Late
                || m_line is { IsExact: true, m_isSettling: false }
                || m_line is { m_isSlow: true, m_isSettling: false } && GameClient.Instance.IsEntered;
            var count = isHeld ? 0 : m_socket.Recv(buf, iOffset, maxSize);
            if (m_line.m_state != LineState.Deaf || count <= 0)
                return count;
            Missed += count;
            HasLost = true;
            return 0;
        }

        public void Update()
        {
            if (m_due is { } due)
                Tell(due);
            m_socket.Update();
        }

        public void LateUpdate() => m_socket.LateUpdate();

        private void Tell(ClientSocketEventType type)
        {
            IsConnecting = false;
            m_due = null;
            SocketEvent?.Invoke(type);
        }
    }
}
