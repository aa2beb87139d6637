/*
 * Packs an event number and its named texts into one JSON message for DZavLib, and keeps no state.
 */
namespace Holm.Game;

/// <summary>What the platform's SDK is told about the player's way into the game.</summary>
public static class PlatformReport
{
    /// <summary>
    /// No number repeats across the three groups, so a new one has to take a free value; 18 and 27
    /// are already taken by the last group.
    /// </summary>
    public const int WorldId = 1,
        WorldName = 2,
        RoleId = 3,
        RoleName = 4,
        Level = 5,
        RoleCreated = 11,
        RoleEntered = 12,
        SwitchAccount = 13,
        CreateTime = 15,
        PayAddress = 17;
    public const int AuthSucceeded = 20,
        Upgrade = 22,
        AuthFailed = 23,
        GuidePassed = 24,
        SwitchAccountUS = 29,
        DataCenterReady = 31,
        LoadServers = 34,
        ServersLoaded = 35,
        Custom = 1000;
    public const int Payment = 18,
        FirstPayment = 27;

    public static void Send(int type, params (string Key, string Value)[] members) => DZavLib.DealMessage(type, DJson.Of(members));
}
