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
}
