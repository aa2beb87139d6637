using System.Net;
using System.Net.Sockets;

namespace Holm.Server;

/// <summary>
/// Everything that a player on his own needs of the outside world: accounts, the list of servers and the game server, reachable from this machine alone.
/// One thread does it all, so nothing in here needs a lock.
/// </summary>
public sealed class LocalServer : IDisposable
{
    private const int PollMicroseconds = 20000;

    // Battles are played again on this thread, and their call chains are long.
    private const int StackSize = 16 << 20;

    private readonly Socket m_web = Listen();
    private readonly Socket m_game = Listen();
    private readonly List<Connection> m_connections = [];
    private readonly WebServices m_services;
    private readonly Lobby m_lobby;
    private readonly string m_key;
    private readonly Thread m_thread;
    private volatile bool m_isClosing;

    /// <summary>The key is the one that game clients encipher their frames with.</summary>
    public LocalServer(string contentFolder, string dataFolder, string key)
    {
        m_key = key;
        var accounts = new Accounts(Path.Combine(dataFolder, "accounts.json"));
        var roles = new RoleStore(Path.Combine(dataFolder, "roles"));
        m_lobby = new Lobby(new Tables(Path.Combine(contentFolder, "ResBin")), accounts, roles, new BattleReplay(contentFolder));
        m_services = new WebServices(accounts, roles, Address, PortOf(m_game));
        m_thread = new Thread(Run, StackSize) { IsBackground = true, Name = "server" };
        m_thread.Start();
    }

    /// <summary>Where the web services begin.</summary>
    public string Address => $"http://127.0.0.1:{PortOf(m_web)}";

    /// <summary>What a player has achieved is kept already: nothing waits for this.</summary>
    public void Dispose()
    {
        m_isClosing = true;
        m_thread.Join();
        m_connections.ForEach(static connection => connection.Dispose());
        m_web.Dispose();
        m_game.Dispose();
    }

    private static Socket Listen()
    {
        var socket = new Socket(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp);
        socket.Bind(new IPEndPoint(IPAddress.Loopback, 0));
        socket.Listen();
        return socket;
    }

    private static int PortOf(Socket socket) => ((IPEndPoint)socket.LocalEndPoint!).Port;

    private void Run()
    {
        var ready = new List<Socket>();
        while (!m_isClosing)
        {
            ready.Clear();
            ready.AddRange([m_web, m_game, .. m_connections.Select(static connection => connection.Socket)]);
            Socket.Select(ready, null, null, PollMicroseconds);
            if (ready.Remove(m_web))
                m_connections.Add(new WebConnection(m_web.Accept(), m_services));
            if (ready.Remove(m_game))
                m_connections.Add(new GameConnection(m_game.Accept(), m_key, m_lobby));
            m_connections.RemoveAll(connection => ready.Contains(connection.Socket) && !Serve(connection));
        }
    }

    // A peer that goes away, or talks nonsense, ends its own connection only.
    private static bool Serve(Connection connection)
    {
        try
        {
            if (connection.Receive())
                return true;
        }
        catch (SocketException)
        {
            // Players come back by themselves when they can.
        }
        catch (Exception e)
        {
            Console.Error.WriteLine($"server: {e}");
        }
        connection.Dispose();
        return false;
    }
}
