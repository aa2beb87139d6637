namespace Holm.Game;

public interface IGameClientFactory
{
    NetClient CreateTcpClient(IGameClientEventHandle owner, NetClientConfig config);

    /// <summary>Leaves the connection as it is, but nothing moves it on any more.</summary>
    void FreeClient(NetClient client);
}

/// <summary>Makes connections that live with the engine's frame.</summary>
public sealed class DGameClientFactory : BaseClsTemplate<IGameClientFactory>
{
    public static NetClient? CreateTcpClient(IGameClientEventHandle owner, NetClientConfig config) => m_imp?.CreateTcpClient(owner, config);

    public static void FreeClient(NetClient client) => m_imp?.FreeClient(client);
}
