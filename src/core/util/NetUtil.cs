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

    /// <summary>The first address of a host, by IPv6 where both sides have it; null when the name leads nowhere.</summary>
    public static IPEndPoint? GetEndPoint(string server, int port)
    {
        try
        {
            var addresses = Dns.GetHostAddresses(server);
            if (Socket.OSSupportsIPv6 && IsHaveIpV6Address(addresses, out var v6))
                addresses = v6;
            return addresses.Length == 0 ? null : new IPEndPoint(addresses[0], port);
        }
        catch (SocketException)
        {
            return null;
        }
    }
}
