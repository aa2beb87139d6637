using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;

namespace Holm.Server;

/// <summary>The server's doors: the web, the game's TCP port next to it, and the relay with the same number for UDP.</summary>
internal sealed class Listeners : IDisposable
{
    private readonly ConcurrentDictionary<ulong, Connection> m_connections = [];
    private readonly World m_world;
    private readonly GameThread m_thread;
    private readonly Dispatcher m_dispatcher;
    private readonly TcpListener m_game;
    private readonly WebHost m_web;
    private ulong m_lastId;

    public Listeners(World world, GameThread thread)
    {
        var options = world.Options;
        (m_world, m_thread, m_dispatcher) = (world, thread, new Dispatcher(world));
        m_game = new TcpListener(options.Address, options.Port == 0 ? 0 : options.Port + 1);
        m_game.Start();
        Relay = new RelayHost(options.Address, options.Port == 0 ? 0 : GamePort, options.Time, options.TicksByItself);
        m_web = new WebHost(world, thread, Serve);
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

    private void CloseConnections()
    {
        foreach (var connection in m_connections.Values)
            connection.Close();
    }

    public void Dispose()
    {
        m_game.Dispose();
        CloseConnections();
        m_web.Dispose();
        Companions.Dispose();
        Relay.Dispose();
    }

    private async Task Accept()
    {
        while (true)
        {
            try
            {
                var socket = await m_game.AcceptSocketAsync().ConfigureAwait(false);
                socket.NoDelay = true;
                _ = Serve(new NetworkStream(socket, ownsSocket: true));
            }
            catch (SocketException e) when (e.SocketErrorCode is SocketError.ConnectionReset or SocketError.ConnectionAborted)
            {
                // Gone before it was let in.
            }
            catch (Exception e) when (e is SocketException or InvalidOperationException)
            {
                return;
            }
        }
    }

    private async Task Serve(Stream stream)
    {
        var connection = new Connection(Interlocked.Increment(ref m_lastId), stream, m_world.Options.Key);
        m_connections[connection.Id] = connection;
        try
        {
            await connection.Serve(packet => m_thread.Run(() => m_dispatcher.Answer(connection, packet)));
        }
        catch (Exception e)
        {
            m_world.Options.LogError($"server: {e}");
        }
        m_connections.TryRemove(connection.Id, out _);
        _ = m_thread.Run(() => m_dispatcher.OnClosed(connection));
    }
}
