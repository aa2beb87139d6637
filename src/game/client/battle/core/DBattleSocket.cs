namespace Holm.Game;

using Holm.Battle;

public enum SocketType : byte
{
    UDP,
    WX_UDP,
    WEB_SOCKET,
}

/// <summary>Brought by a host that has no plain UDP: it makes relay sockets of the kind that <see cref="DBattleSocket"/> names.</summary>
public interface IBattleSocketService
{
    BattleSocketCreateFunc GetBattleSocketCreateFunc(SocketType type);
}

/// <summary>Where the relay client gets its sockets.</summary>
public sealed class DBattleSocket : BaseClsTemplate<IBattleSocketService>
{
    public static SocketType SocketType { get; private set; }

    public static void SetBattleSocketType(SocketType type) => SocketType = type;

    /// <summary>Null without a service: then the relay client uses its own.</summary>
    public static BattleSocketCreateFunc? GetBattleSocketCreateFunc() => m_imp?.GetBattleSocketCreateFunc(SocketType);
}
