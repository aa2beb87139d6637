using System.Diagnostics;
using Holm.Proto;
using Holm.Server;
using Holm.Server.Tests;

namespace Holm.Bench;

/// <summary>Requests that pay and are kept, over loopback, beside bare commits to the same disk.</summary>
internal static class ServerBench
{
    private const int Clients = 200,
        Seconds = 3;

    public static void Run()
    {
        var folder = Directory.CreateTempSubdirectory("holm-bench-").FullName;
        var options = new ServerOptions
        {
            DataFolder = folder,
            ReadContent = ServerOptions.ReadFrom("out/content"),
            Key = TestClient.Key,
            IsDeveloper = true,
            Limits = new ServerLimits { NewAccounts = Clients },
        };
        using (var server = new LocalServer(options))
        {
            var clients = Enumerable.Range(0, Clients).Select(i => new TestClient(server.Address, $"Bench{i}", "secret")).ToList();
            clients.ForEach(client => client.Enter());
            clients.ForEach(client => client.ReuseMessages(new CSPkg()));
            Ask(clients);

            var (bare, together, alone) = (BareCommits(Path.Combine(folder, "bare")), Ask(clients), Ask(clients[..1]));
            Console.WriteLine($"bare commits       {bare, 8:0} a second");
            Console.WriteLine(
                $"{Clients} clients        {together.Count / Seconds, 8} a second, {together.Count / Seconds / bare:P0} of that; 99th percentile {At(together, 0.99):0.0} ms"
            );
            Console.WriteLine($"one client         {At(alone, 0.5), 8:0.00} ms at the median");
            Console.WriteLine($"login after 400 days {LoginAfterLongAway(clients), 6:0.0} ms");
            clients.ForEach(client => client.Dispose());
        }
        Directory.Delete(folder, true);
    }

    private static double BareCommits(string folder)
    {
        using var database = new Database(folder);
        var (clock, count) = (Stopwatch.StartNew(), 0);
        for (; clock.Elapsed.TotalSeconds < Seconds; count++)
            database.Write([("bare", (ulong)(count % Clients), $$"""{"Gold":{{count}}}""")]);
        return count / clock.Elapsed.TotalSeconds;
    }

    /// <summary>Milliseconds of each request, the shortest first.</summary>
    private static List<double> Ask(List<TestClient> clients)
    {
        var (clock, times) = (Stopwatch.StartNew(), clients.ConvertAll(_ => new List<double>()));
        var threads = clients.Select((client, i) => new Thread(() => KeepAsking(client, times[i]))).ToList();
        threads.ForEach(thread => thread.Start());
        threads.ForEach(thread => thread.Join());
        return [.. times.SelectMany(own => own).Order()];

        void KeepAsking(TestClient client, List<double> own)
        {
            while (clock.Elapsed.TotalSeconds < Seconds)
            {
                var start = Stopwatch.GetTimestamp();
                client.Heard.Clear();
                client.WaitFor<CSGMRes>(client.Send(new CSGMReq { input = "addmoney 2 1" }));
                own.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            }
        }
    }

    private static double LoginAfterLongAway(List<TestClient> clients)
    {
        foreach (var client in clients.Skip(1))
            client.Ask<CSActLogoutRes>(new CSActLogoutReq());
        clients[0].Gm($"addtime {400 * Clock.Day}");

        var start = Stopwatch.GetTimestamp();
        clients[1].Ask<CSRoleLoginRes>(new CSRoleLoginReq { RoleID = clients[1].RoleId });
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }

    private static double At(List<double> sorted, double share) => sorted[(int)(sorted.Count * share)];
}
