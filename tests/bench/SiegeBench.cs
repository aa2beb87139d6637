using System.Diagnostics;
using Holm.Core;
using Holm.Server;
using Holm.Server.Tests;

namespace Holm.Bench;

/// <summary>
/// What strangers can do to a server, done to one on this machine, while players play on. Each attack has its own server, is bounded in
/// count and time, and comes from many addresses, all of which are loopback. A missed bar fails the run.
/// </summary>
internal static class SiegeBench
{
    private const int Handles = 2000,
        Players = 50,
        PlayersPause = 50,
        SlowestAnswer = 250,
        SlowestEntry = 1000,
        MostSeconds = 20;
    private const double MostMemory = 50,
        MostDisk = 50;

    private static readonly (string Name, Func<Siege, Task> Attack)[] s_attacks =
    [
        ("nothing, for comparison", _ => Task.Delay(3000)),
        ("2,100 silent connections from one address", siege => siege.ConnectToGame(2100, _ => 1, [])),
        ("2,100 silent connections, each from another", siege => siege.ConnectToGame(2100, i => i + 1, [])),
        ("1,500 half-sent frames", siege => siege.ConnectToGame(1500, i => i + 1, HalfFrame())),
        ("1,500 half-sent web requests", siege => siege.ConnectToWeb(1500, i => i + 1, HalfRequest())),
        ("100 wrong logins at once, from one address", siege => siege.Guess(100, _ => 1)),
        ("100 wrong logins at once, each from another", siege => siege.Guess(100, i => i + 1)),
        ("100 newcomers at once", siege => siege.Enter(100)),
        ("3,000 right passwords of one player", siege => siege.ConnectToWeb(3000, _ => 1, RightPassword())),
        ("one player's line taken up 5,000 times", siege => siege.SignInAgain(5000)),
        ("600 photos from strangers", siege => siege.Upload(600, isSignedIn: false)),
        ("600 photos from a player", siege => siege.Upload(600, isSignedIn: true)),
    ];

    public static void Run()
    {
        Console.WriteLine(
            $"{Players} players play on; their slowest answer, a newcomer's way in, and what the server's memory and folder grew by"
        );
        foreach (var (name, attack) in s_attacks)
            if (!Withstands(name, attack))
                Environment.ExitCode = 1;
    }

    private static bool Withstands(string name, Func<Siege, Task> attack)
    {
        using var server = new ServerProcess(Handles, "--newcomers 200");
        using var crowd = new Crowd(server.Address, Players, PlayersPause);
        var (memory, disk) = (server.MemoryMegabytes, server.FolderMegabytes);
        server.ForgetPeak();
        crowd.TakeWaits();

        double during;
        using (var siege = new Siege(server.Address, TimeSpan.FromSeconds(MostSeconds)))
        {
            attack(siege).Wait();
            during = TimeToEnter(server, "During");
        }
        var afterwards = TimeToEnter(server, "Afterwards");
        (memory, disk) = (server.PeakMegabytes - memory, server.FolderMegabytes - disk);
        var slowest = crowd.TakeWaits().LastOrDefault(double.PositiveInfinity);

        var holds = slowest < SlowestAnswer && Math.Max(during, afterwards) < SlowestEntry && memory < MostMemory && disk < MostDisk;
        Console.WriteLine(
            $"{(holds ? "ok    " : "FAILED")} {name, -46} {slowest, 6:0} ms, {during, 5:0} ms, then {afterwards, 5:0} ms, {memory, 4:0} MB, {disk, 4:0} MB"
                + (server.IsAlive ? "" : $"; the server died: {server.Said.Split('\n')[0]}")
        );
        return holds;
    }

    /// <summary>Milliseconds; for ever when the door stays shut.</summary>
    private static double TimeToEnter(ServerProcess server, string name)
    {
        var start = Stopwatch.GetTimestamp();
        var entry = Task.Run(() => Crowd.Enter(server.Address, name).Dispose());
        try
        {
            return entry.Wait(TimeSpan.FromSeconds(MostSeconds))
                ? Stopwatch.GetElapsedTime(start).TotalMilliseconds
                : double.PositiveInfinity;
        }
        catch (AggregateException)
        {
            return double.PositiveInfinity;
        }
    }

    /// <summary>The first half of a frame that is nearly as long as one may be.</summary>
    private static byte[] HalfFrame()
    {
        var frame = new byte[Records.MostBytes - 64];
        var message = new byte[frame.Length - 32];
        new PacketFrame(TestClient.Key).EncMsgBuff(message, message.Length, frame);
        return frame[..(frame.Length / 2)];
    }

    private static byte[] RightPassword() =>
        [.. "POST /auth?uuid=Painter&passwd=secret HTTP/1.1\r\nHost: holm\r\nContent-Length: 0\r\n\r\n"u8];

    private static byte[] HalfRequest() =>
        [.. "POST /upload HTTP/1.1\r\nHost: holm\r\nContent-Length: 1000000\r\n\r\n"u8, .. new byte[500_000]];
}
