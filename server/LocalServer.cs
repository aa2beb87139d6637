namespace Holm.Server;

/// <summary>Everything that the game needs of the outside world: web services, the game server and the relay.</summary>
public sealed class LocalServer : IDisposable
{
    private readonly Database m_database;
    private readonly GameThread m_thread;
    private readonly World m_world;

    public LocalServer(ServerOptions options)
        : this(options, []) { }

    /// <summary>Tests can add features of their own.</summary>
    internal LocalServer(ServerOptions options, IEnumerable<Feature> more)
    {
        m_database = new Database(options.DataFolder, options.LogWarning);
        m_world = new World(options, m_database, [.. FeatureList.Create(), .. more]);
        m_thread = new GameThread(m_world);
        try
        {
            m_world.Listeners = new Listeners(m_world, m_thread);
        }
        catch
        {
            m_database.Dispose();
            throw;
        }
        m_thread.Start();
    }

    /// <summary>Where the web services begin.</summary>
    public string Address => m_world.Listeners.WebAddress;
    public int GamePort => m_world.Listeners.GamePort;
    public StoreState StoreState => m_database.State;

    /// <summary>Returns when all that has arrived is answered and the server has noticed what time it is. One that ticks by itself may still play battles again.</summary>
    public void Tick()
    {
        m_thread.Run(m_world.Tick).GetAwaiter().GetResult();
        m_world.Listeners.Relay.Tick();
        m_world.Listeners.Companions.Tick();
    }

    /// <summary>Plays a login through and undoes it, so that the first player doesn't wait for its code to be compiled.</summary>
    public void WarmUp() => m_thread.Run(() => m_world.Rehearse(() => m_world.Use<Login>().Rehearse(0))).GetAwaiter().GetResult();

    /// <summary>The content has changed, and nobody is playing yet: tables are read anew.</summary>
    public void ForgetTables() =>
        m_thread
            .Run(() =>
            {
                m_world.Tables.Forget();
                m_world.Outbox.ForgetRules();
            })
            .GetAwaiter()
            .GetResult();

    /// <summary>Name and password of the account that played here last, of those whose names begin so. For the game in this process, when it has lost them.</summary>
    public (string Name, string Password)? Reopen(string name) => Visit(world => world.Use<Accounts>().Reopen(name));

    /// <summary>Looks at the world or changes it, in a transaction of its own. A refusal is thrown.</summary>
    internal T Visit<T>(Func<World, T> visit) =>
        m_thread
            .Run(() =>
            {
                T result = default!;
                m_world.Tick();
                return m_world.Transact("a visit", () => result = visit(m_world)) is { } refusal ? throw refusal : result;
            })
            .GetAwaiter()
            .GetResult();

    /// <summary>What players have achieved is kept already; only the time, and that of their leaving, is still noted.</summary>
    public void Dispose()
    {
        m_world.Listeners.Dispose();
        m_thread.Run(() => m_world.Transact("stopping", Stop));
        m_thread.Dispose();
        m_database.Dispose();
    }

    private void Stop()
    {
        m_world.Players.Online.ToList().ForEach(player => player.Leave());
        m_world.Clock.Keep();
    }
}
