/*
 * Measures one NetClient.Update that takes in a hundred messages from a MemorySocket, and prints
 * the best time of 500 rounds. The nested Factory hands its own socket to the client and keeps the
 * client, so that Run can reach both.
 */
using System.Diagnostics;
using Holm.Game;
using Holm.Game.Tests.Net;

namespace Holm.Bench;

/// <summary>The most messages that one frame takes in, a kilobyte each: deciphered, checked, read and handed to a listener.</summary>
internal static class NetBench
{
    private const int Messages = 100,
        Rounds = 500;

    public static void Run()
    {
        var factory = new Factory();
        // The factory has to be registered before GameClient is created, so that Client is set by
        // the time Update is called.
        DGameClientFactory.RegistImp(factory);
        var heard = 0;
        new GameClient().RegCmdHandle(MemorySocket.Push, (_, _) => heard++);

        var (best, allocated) = (double.MaxValue, 0L);
        for (var round = 0; round < Rounds; round++)
        {
            // Refilling the socket comes before both readings, so its cost isn't counted.
            factory.Socket.Close();
            factory.Socket.Add(Messages);
            var before = GC.GetAllocatedBytesForCurrentThread();
            var began = Stopwatch.GetTimestamp();
            factory.Client!.Update();
            best = Math.Min(best, Stopwatch.GetElapsedTime(began).TotalMilliseconds);
            allocated = GC.GetAllocatedBytesForCurrentThread() - before;
        }
        Console.WriteLine(
            $"{Messages} messages of 1 KB in one update: {best:0.00} ms of 2, {allocated} bytes allocated ({heard:N0} heard)"
        );
    }

    private sealed class Factory : IGameClientFactory
    {
        public MemorySocket Socket { get; } = new();
        public NetClient? Client { get; private set; }

        public NetClient CreateTcpClient(IGameClientEventHandle owner, NetClientConfig config) =>
            Client = new NetClient(owner, Socket, config);

        public void FreeClient(NetClient client) { }
    }
}
