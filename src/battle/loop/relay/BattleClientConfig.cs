namespace Holm.Battle;

#pragma warning disable HOLM901 // Real time decides when a packet goes out, never what happens in the battle.

/// <summary>The relay client's patience. Times in seconds.</summary>
public static class BattleClientConfig
{
    public const double SendReadyIntervalTime = 0.2;

    /// <summary>So many frames of the server may be missing without catching up first.</summary>
    public const int EnterWaitReadyStatusFrameCount = 50;

    /// <summary>Fewer frames of the battle behind the server than this is caught up.</summary>
    public const int RecoveryReadyStatusFrameCount = 20;

    /// <summary>After this, own commands that no frame has brought back are sent again.</summary>
    public const double ResendTime = 0.3;
    public const double OfflineTimeout = 2;
    public const double ReReadyTimeout = 2;
    public const int ConnectRetryCount = 3;

    /// <summary>After this, a login that isn't answered is sent again.</summary>
    public const double LoginIntervalTime = 0.3;

    /// <summary>So many own commands may wait for their turn.</summary>
    public const int MaxWaitingCommands = 64;

    /// <summary>Frames a second of a battle, and of one in a slow room.</summary>
    public const int Fps = 30;
    public const int SlowFps = 15;
}
