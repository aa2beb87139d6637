using System.Net.Sockets;

namespace Holm.Game;

public interface INetClientNativeCallback
{
    /// <summary>The host's name in a network with IPv6 alone; empty when it needs no other.</summary>
    string GetIpV6Host(string host, int port);
}

public sealed class NetClientNativeCallback : INetClientNativeCallback
{
    public string GetIpV6Host(string host, int port) => ZavLib.GetIpV6Host(host, $"{port}");
}

public static class NetClientUtil
{
    public static INetClientNativeCallback? NativeCallback { get; set; }

    /// <summary>The name by which this device reaches a host.</summary>
    public static string MapHost(string host, int port)
    {
        var isWeb = host.StartsWith("ws:", StringComparison.Ordinal) || host.StartsWith("wss:", StringComparison.Ordinal);
        var isAsked = DPlatform.IsIosPlatform() && !DPlatform.IsEditorPlatform() && !isWeb && Socket.OSSupportsIPv6;
        return isAsked && NativeCallback?.GetIpV6Host(host, port) is { Length: > 0 } mapped ? mapped : host;
    }
}
