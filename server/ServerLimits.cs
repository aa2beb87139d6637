namespace Holm.Server;

/// <summary>How much of the host's machine strangers and players may take.</summary>
public sealed record ServerLimits
{
    /// <summary>Games and web requests together. Fewer when the system allows fewer open files.</summary>
    public int Connections { get; init; } = 1000;

    /// <summary>Those of one address that haven't signed in.</summary>
    public int StrangersOfOneAddress { get; init; } = 100;

    /// <summary>Those of one address who keep their places when none is left for others.</summary>
    public int PlayersOfOneAddress { get; init; } = 20;

    public int SecondsToSignIn { get; init; } = 10;

    /// <summary>After so long without a word a player's line is taken for dead; a living game says something every few seconds.</summary>
    public int SecondsOfSilence { get; init; } = 60;

    /// <summary>In a day, from one address.</summary>
    public int NewAccounts { get; init; } = 100;

    /// <summary>In a day, from anywhere.</summary>
    public int NewAccountsInAll { get; init; } = 2000;

    public int PhotoMegabytes { get; init; } = 200;
}
