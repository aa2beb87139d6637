namespace Holm.Game;

using Holm.Battle;

/// <summary>The link to the relay as a journey spoils it.</summary>
internal sealed class RelayLine : IBattleSocket
{
    private const double LostShare = 0.2;
    private const float Delay = 0.15f;

    // One series for all links, each of which loses other datagrams.
    private static readonly Random s_random = new(1);

    private static State s_state;

    private readonly UdpSocket m_socket = new();
    private readonly Queue<(float Due, Action Arrive)> m_underway = [];

    public enum State
    {
        Up,
        Lossy,
        Down,
    }

    public static void Set(State state)
    {
        s_state = state;
        RelayHashes.Begin();
        BattleSockectFactory.SetCreateFunc(static () => new RelayLine());
    }

    /// <summary>The system may give a link the port of an old one, to which the room speaks that was played in before, until it notices that nobody is there.</summary>
    public static bool IsRightComplaint(string error) => error.Contains("invlaid broadcast room info");

    public bool Create(string server, int localPort, int remotePort, BattleSocketOnConnect callback) =>
        m_socket.Create(server, localPort, remotePort, callback);

    public void SetHandleRead(OnHandleRead? handler) =>
        m_socket.SetHandleRead((data, length, sender) => Carry(data[..length], copy => handler?.Invoke(copy, length, sender)));

    public bool SendTo(byte[] buffer, int offset, int length)
    {
        Carry(buffer[offset..(offset + length)], copy => m_socket.SendTo(copy, 0, length));
        return true;
    }

    public void Update()
    {
        m_socket.Update();
        while (m_underway.TryPeek(out var next) && next.Due <= Time.unscaledTime)
            m_underway.Dequeue().Arrive();
    }

    public void Close()
    {
        m_underway.Clear();
        m_socket.Close();
    }

    private void Carry(byte[] datagram, Action<byte[]> arrive)
    {
        if (s_state == State.Up)
            arrive(datagram);
        else if (s_state == State.Lossy && s_random.NextDouble() >= LostShare)
            m_underway.Enqueue((Time.unscaledTime + Delay, () => arrive(datagram)));
    }
}
