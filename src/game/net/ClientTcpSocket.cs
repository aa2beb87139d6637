using System.Net;
using System.Net.Sockets;

namespace Holm.Game;

public sealed class ClientTcpSocket(NetClientConfig config) : ClientSocket(config.m_sendBuffSize, config.m_recvBuffSize)
{
    protected override async Task<Stream> Open(string server, int port, int attempt, CancellationToken giveUp)
    {
        var addresses = await Dns.GetHostAddressesAsync(server, giveUp);
        // An address that never answers uses up a whole attempt, so each attempt begins with the next one.
        var first = attempt % addresses.Length;
        var client = new TcpClient { NoDelay = true };
        try
        {
            await client.ConnectAsync([.. addresses[first..], .. addresses[..first]], port, giveUp);
            return client.GetStream();
        }
        catch
        {
            client.Dispose();
            throw;
        }
    }
}
