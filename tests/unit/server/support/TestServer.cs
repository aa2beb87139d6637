using System.Collections.Concurrent;
using System.Net;
using Holm.Content;
using Holm.Content.Build;

namespace Holm.Server.Tests;

/// <summary>A seeded server with the real tables, a folder of its own and a clock that stands still. Whatever it logs fails the test.</summary>
internal sealed class TestServer : IDisposable
{
    private static readonly Lazy<string> s_content = new(Compile);
    private static readonly HttpClient s_http = new();

    private readonly Func<Feature>[] m_more;
    private readonly List<TestClient> m_clients = [];

    public TestServer(params Func<Feature>[] more)
    {
        m_more = more;
        Server = Start();
    }

    public static string ContentFolder => s_content.Value;
    public string Folder { get; } = Directory.CreateTempSubdirectory("holm-server-").FullName;
    public Func<string, byte[]?> ReadContent { get; set; } = ServerOptions.ReadFrom(ContentFolder);
    public ConcurrentQueue<string> Errors { get; } = [];
    public ConcurrentQueue<string> Warnings { get; } = [];
    public TestClock Clock { get; } = new();
    public bool IsDeveloper { get; set; } = true;

    /// <summary>Whether it looks at its clock only when time passes, from the next start.</summary>
    public bool IsDriven { get; set; }

    /// <summary>They hold from the next start.</summary>
    public ServerLimits Limits { get; set; } = new();
    public LocalServer Server { get; private set; }

    /// <summary>A client whose role is in the game, after these developers' commands. The name is that of account and role.</summary>
    public TestClient Enter(string name = "Mara", params string[] commands)
    {
        var client = Connect(name);
        client.Enter();
        client.Gm(commands);
        return client;
    }

    public TestClient Connect(string name = "Mara", string password = "secret")
    {
        m_clients.Add(new TestClient(Server.Address, name, password));
        return m_clients[^1];
    }

    /// <summary>Looks at a player from within the server, or changes him.</summary>
    public T Visit<T>(TestClient client, Func<Player, T> visit) => Server.Visit(world => visit(world.Players.Get(client.RoleId)));

    /// <summary>What that feature gives the player along into a battle.</summary>
    public CSBattlePlayerBaseData FighterOf<T>(TestClient client)
        where T : Feature =>
        Visit(
            client,
            static player =>
            {
                var fighter = new CSBattlePlayerBaseData();
                player.World.Use<T>().FillFighter(player, new ChapterConfig(), fighter);
                return fighter;
            }
        );

    public void Pass(TimeSpan time)
    {
        Clock.Now += time;
        Server.Tick();
    }

    public void Restart(Action? meanwhile = null)
    {
        Stop();
        meanwhile?.Invoke();
        Server = Start();
    }

    /// <summary>Sends a photo of so many bytes, or none.</summary>
    public (HttpStatusCode Status, string Text) Send(string path, string query, int size)
    {
        using var form = new MultipartFormDataContent();
        if (size > 0)
            form.Add(new ByteArrayContent([0xFF, 0xD8, 0xFF, .. new byte[size - 3]]), "upload_img", "photo.jpg");
        using var response = s_http.PostAsync(Server.Address + path + query, size > 0 ? form : null).Result;
        return (response.StatusCode, response.Content.ReadAsStringAsync().Result);
    }

    /// <summary>The report of a stage, after the time that it took.</summary>
    public CSLevelFinStageReq Report(CSLevelFinStageClientData played)
    {
        Pass(TimeSpan.FromSeconds(played.LastTime / 2));
        return new CSLevelFinStageReq { IsFin = 1, ClientData = played };
    }

    /// <summary>Another server on the same folder.</summary>
    public LocalServer Start() =>
        new(
            new ServerOptions
            {
                DataFolder = Folder,
                ReadContent = file => ReadContent(file),
                Key = TestClient.Key,
                IsDeveloper = IsDeveloper,
                Limits = Limits,
                Seed = 1,
                Time = Clock,
                TicksByItself = !IsDriven,
                LogError = Errors.Enqueue,
                LogWarning = Warnings.Enqueue,
            },
            m_more.Select(make => make())
        );

    public void Dispose()
    {
        Stop();
        Directory.Delete(Folder, true);
        Assert.True(Errors.IsEmpty, string.Join("\n", Errors.Distinct().Take(5)));
    }

    private void Stop()
    {
        Server.Dispose();
        m_clients.ForEach(client => client.Dispose());
        m_clients.Clear();
    }

    public static string InRepository(string path)
    {
        var root = AppContext.BaseDirectory;
        while (!File.Exists(Path.Combine(root, "Holm.slnx")))
            root = Path.GetDirectoryName(root)!;
        return Path.Combine(root, path);
    }

    private static string Compile()
    {
        var log = new StringWriter();
        var folder = Directory.CreateTempSubdirectory("holm-server-content-").FullName;
        AppDomain.CurrentDomain.ProcessExit += (_, _) => Directory.Delete(folder, true);
        var builder = new Builder(InRepository("content"), folder, Plan.Version, log);
        Assert.True(
            builder.Build((sources, problems) => Plan.All(sources, problems).Where(step => step.Name is "tables" or "skills")),
            log.ToString()
        );
        return folder;
    }
}

/// <summary>It begins on a Monday at noon, in a land whose time is UTC.</summary>
internal sealed class TestClock : TimeProvider
{
    public DateTimeOffset Now { get; set; } = new(2027, 1, 4, 12, 0, 0, TimeSpan.Zero);

    public override TimeZoneInfo LocalTimeZone => TimeZoneInfo.Utc;

    public override DateTimeOffset GetUtcNow() => Now;

    public override long TimestampFrequency => TimeSpan.TicksPerSecond;

    public override long GetTimestamp() => Now.UtcTicks;
}
