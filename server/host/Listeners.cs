using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;

namespace Holm.Server;

/// <summary>The server's doors: the web, the game's TCP port next to it, and the relay with the same number for UDP.</summary>
internal sealed class Listeners : IDisposable
{
    private const int AcceptPauseMilliseconds = 200;

    // For what is being worked on when the server stops, such as a victory that is played again.
    private static readonly TimeSpan s_patience = TimeSpan.FromSeconds(5);

    private readonly ConcurrentDictionary<ulong, Connection> m_connections = [];
    private readonly Visitors m_visitors;
    private readonly World m_world;
    private readonly GameThread m_thread;
    private readonly Dispatcher m_dispatcher;
    private readonly TcpListener m_game;
    private readonly WebHost m_web;
    private readonly Clerk m_clerk = new();
    private int m_unanswered;
    private ulong m_lastId;
    private long m_second;
    private volatile bool m_isClosing;

    public Listeners(World world, GameThread thread)
    {
        var options = world.Options;
        m_world = world;
        m_thread = thread;
        m_dispatcher = new Dispatcher(world);
        m_visitors = new Visitors(options.Limits);
        m_game = new TcpListener(options.Address, options.GamePort ?? (options.Port == 0 ? 0 : options.Port + 1));
        m_game.Start();
        Relay = new RelayHost(options.Address, options.Port == 0 ? 0 : GamePort, options.Time, options.TicksByItself);
        m_web = new WebHost(world, thread, m_visitors, Serve);
        _ = Accept();
    }

    public int WebPort => m_web.Port;
    public int GamePort => ((IPEndPoint)m_game.LocalEndpoint).Port;
    public RelayHost Relay { get; }

    /// <summary>The made-up players who are in the relay's rooms.</summary>
    public Companions Companions { get; } = new();

    /// <summary>The name under which clients reach this machine.</summary>
    public string Host => m_world.Options.HostName ?? m_world.Options.Address.ToString();
    public string WebAddress => new UriBuilder("http", Host, WebPort).ToString().TrimEnd('/');

    public Connection? Find(ulong id) => id == ulong.MaxValue ? Nobody : m_connections.GetValueOrDefault(id);

    /// <summary>Stands in for a client in a rehearsal.</summary>
    public Connection Nobody => field ??= new Connection(ulong.MaxValue, Stream.Null, m_world.Options.Key);

    /// <summary>
    /// Has each connection count the seconds in which this is called. Those of a machine that slept, or whose clock was set, count for one.
    /// </summary>
    public void Tick()
    {
        var second = m_world.Options.Time.GetUtcNow().ToUnixTimeSeconds();
        if (second == m_second)
            return;
        m_second = second;
        foreach (var connection in m_connections.Values)
            connection.OnSecond(m_world.Options.Limits);
    }

    private void CloseConnections()
    {
        foreach (var connection in m_connections.Values)
            connection.Close();
    }

    public void Dispose()
    {
        m_isClosing = true;
        m_game.Dispose();
        CloseConnections();
        SpinWait.SpinUntil(() => Volatile.Read(ref m_unanswered) == 0, s_patience);
        m_clerk.Dispose();
        m_web.Dispose();
        Companions.Dispose();
        Relay.Dispose();
    }

    private async Task Accept()
    {
        var trouble = "";
        while (!m_isClosing)
        {
            try
            {
                var socket = await m_game.AcceptSocketAsync().ConfigureAwait(false);
                _ = Serve(socket);
                trouble = "";
            }
            catch (Exception e) when (e is SocketException or InvalidOperationException)
            {
                // It may pass, as a want of file handles does: the next one can still come in.
                if (e.Message != trouble && !m_isClosing)
                    m_world.Options.LogError($"server: nobody can come in: {e.Message}");
                trouble = e.Message;
                await Task.Delay(AcceptPauseMilliseconds).ConfigureAwait(false);
            }
        }
    }

    private async Task Serve(Socket socket)
    {
        await using var stream = new NetworkStream(socket, ownsSocket: true);
        using var visitor = m_visitors.Welcome(Door.Game, socket.RemoteEndPoint, stream.Dispose);
        // The next one needn't wait at the door. Of thousands most have had to give way before anybody looks at them.
        await Task.Yield();
        if (visitor.IsOut)
            return;
        socket.NoDelay = true;
        await Serve(stream, visitor);
    }

    private async Task<bool> Answer(Connection connection, CSPkg packet)
    {
        var known = new Dictionary<object, Func<object?>>();
        var isEntry = packet.Head.Cmd is Cmd.ActLoginReq or Cmd.RoleCreateReq or Cmd.RoleLoginReq;
        Interlocked.Increment(ref m_unanswered);
        try
        {
            while (true)
            {
                Delay? delay = null;
                var isWelcome = await m_thread.Run(
                    () => m_dispatcher.Answer(connection, packet, known, out delay),
                    connection.Visitor,
                    isEntry
                );
                if (delay == null)
                    return isWelcome;
                known[delay.Topic] = await m_clerk.Run(delay, connection);
            }
        }
        finally
        {
            Interlocked.Decrement(ref m_unanswered);
        }
    }

    private async Task Serve(Stream stream, Visitor visitor)
    {
        var connection = new Connection(Interlocked.Increment(ref m_lastId), stream, m_world.Options.Key, visitor);
        m_connections[connection.Id] = connection;
        try
        {
            await connection.Serve(packet => Answer(connection, packet));
        }
        catch (Exception e)
        {
            m_world.Options.LogError($"server: {e}");
        }
        m_connections.TryRemove(connection.Id, out _);
        if (connection.HasAccount)
            _ = m_thread.Run(() => m_dispatcher.OnClosed(connection), visitor);
    }
}
