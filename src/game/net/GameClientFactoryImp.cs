namespace Holm.Game;

/// <summary>Moves the connections on in each frame. It is created with the services, so its turn comes before the game logic's.</summary>
public sealed class GameClientFactoryImp : BBehaviourSingleton<GameClientFactoryImp>, IGameClientFactory
{
    private readonly List<NetClient> m_listClient = [];

    /// <summary>Puts something between the game and each socket: a journey does.</summary>
    internal static Func<IClientSocket, IClientSocket>? WrapSocket { get; set; }

    public NetClient CreateTcpClient(IGameClientEventHandle owner, NetClientConfig config)
    {
        IClientSocket socket = BaseConfigInfo.IsH5 ? new ClientWebSocket(config) : new ClientTcpSocket(config);
        var client = new NetClient(owner, WrapSocket?.Invoke(socket) ?? socket, config);
        m_listClient.Add(client);
        return client;
    }

    public void FreeClient(NetClient client) => m_listClient.Remove(client);

    /// <summary>Sends and receives between two frames.</summary>
    internal void Pump() => Run(static client => client.Update());

    protected override void Update()
    {
        // Replies are handled here, ahead of the game logic that takes the frame's time.
        GameTime.StartFrame();
        Run(static client => client.Update());
    }

    protected override void LateUpdate() => Run(static client => client.LateUpdate());

    private void Run(Action<NetClient> step)
    {
        for (var i = 0; i < m_listClient.Count; i++)
        {
            try
            {
                step(m_listClient[i]);
            }
            catch (Exception e)
            {
                EngineLog.Exception(e, nameof(NetClient));
            }
        }
    }
}
