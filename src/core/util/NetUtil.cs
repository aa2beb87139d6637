using System.Diagnostics.CodeAnalysis;
using System.Net;
using System.Net.Sockets;

namespace Holm.Core;

public static class NetUtil
{
    /// <summary>Picks the IPv6 addresses out of a host's, in their order; false when it has none.</summary>
    public static bool IsHaveIpV6Address(IPAddress[] IPs, [NotNullWhen(true)] out IPAddress[]? outIPs)
    {
        outIPs = Array.FindAll(IPs, ip => ip.AddressFamily == AddressFamily.InterNetworkV6);
        if (outIPs.Length == 0)
            outIPs = null;
        return outIPs != null;
    }

    /// <summary>An address of a host, another one at each attempt, first those of IPv6; null when the name leads nowhere.</summary>
    public static IPEndPoint? GetEndPoint(string server, int port, int attempt = 0)
    {
        try
        {
            var addresses = Dns.GetHostAddresses(server);
            if (Socket.OSSupportsIPv6 && IsHaveIpV6Address(addresses, out var v6))
                addresses = [.. v6, .. addresses.Except(v6)];
            return addresses.Length == 0 ? null : new IPEndPoint(addresses[attempt % addresses.Length], port);
        }
        catch (SocketException)
        {
            return null;
        }
    }
}
