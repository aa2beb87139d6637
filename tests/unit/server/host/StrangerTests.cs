/*
 * Drives a test server with raw sockets that never sign in and with full clients, and checks who
 * is closed, who is refused and whose turn comes first. Time on the server is moved by Pass, while
 * closing and answering are awaited in real time by polling. Tests about limits set Limits and
 * then restart the server before anybody connects. Tests about turns hold the server with Hold,
 * let requests pile up, release it and read from the Bell or Labour feature in which order they
 * were done.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;
using Microsoft.Data.Sqlite;

namespace Holm.Server.Tests;

/// <summary>What somebody without an account, or without the right one, may take of the host's machine and of others.</summary>
public sealed class StrangerTests : IDisposable
{
    /// <summary>
    /// Values of ret in the answer to a login; the tests take 0 for success.
    /// </summary>
    private const int WrongPassword = 1,
        NoNewAccounts = 10,
        TooManyTries = 11;

    private readonly TestServer m_server = new();
    /// <summary>
    /// Holds each raw socket a test opens, those of Ring included, so that it stays open until
    /// Dispose and the server sees a living but idle connection.
    /// </summary>
    private readonly List<Socket> m_sockets = [];

    public void Dispose()
    {
        m_sockets.ForEach(socket => socket.Dispose());
        m_server.Dispose();
    }

    [Fact]
    public void Who_does_not_sign_in_is_closed_and_so_is_a_player_whose_line_has_died()
    {
        var mara = m_server.Enter();
        var silent = Connect();
        Wait(9);
        // Nine seconds are still within a stranger's time. The next assertion then lets up to
        // twenty more pass, one by one, and is content if he is closed after one of them.
        Assert.False(IsClosed(silent));
        // A busy machine lets him in late, and his time begins then.
        Assert.Contains(true, Enumerable.Range(0, 20).Select(_ => IsClosedAfterASecond(silent)));

        // Her time counts from this Listen: after 59 seconds she is still online, after 61 her
        // line is closed.
        mara.Listen();
        Wait(59);
        Assert.True(m_server.Visit(mara, player => player.IsOnline));
        Wait(2);
        Assert.ThrowsAny<IOException>(mara.Listen);
        // The player may go offline a little later than the line ends, so this is polled and not
        // asked once.
        Assert.True(SpinWait.SpinUntil(() => !m_server.Visit(mara, player => player.IsOnline), TimeSpan.FromSeconds(10)));
    }

    [Fact]
    public void The_oldest_stranger_makes_room_for_the_next()
    {
        m_server.Limits = new ServerLimits { StrangersOfOneAddress = 5 };
        m_server.Restart();
        // Six connections against a limit of five: the first has to go and the sixth stays.
        // Entering afterwards shows that the full crowd doesn't keep a player out.
        var strangers = Enumerable.Range(0, 6).Select(_ => Connect()).ToList();
        Assert.True(Closes(strangers[0]));
        Assert.False(IsClosed(strangers[^1]));
        m_server.Enter().Listen();
    }

    [Fact]
    public void A_crowd_at_the_game_s_door_pushes_out_nobody_who_signs_in_at_the_web_s()
    {
        m_server.Limits = new ServerLimits { Connections = 8 };
        m_server.Restart();
        // He connects before the crowd and is thus the oldest of all. With 11 connections for 8
        // places he would be the first to go if both doors shared one queue.
        var newcomer = Connect(world => world.Listeners.WebPort);
        var strangers = Enumerable.Range(0, 10).Select(_ => Connect()).ToList();
        Assert.True(Closes(strangers[0]));
        Assert.False(IsClosed(newcomer));
    }

    [Fact]
    public void Nobody_fills_the_house_with_players_of_his_own_and_they_do_not_push_out_one_another()
    {
        if (!OperatingSystem.IsLinux())
            return;
        m_server.Limits = new ServerLimits { Connections = 8, PlayersOfOneAddress = 3 };
        m_server.Restart();
        var players = Enumerable.Range(0, 7).Select(ComeFromOneHouse).ToList();
        players.ForEach(player => player.Enter());
        // All seven got in although their address is allowed three, since there was still room.
        // This one isn't made with the house's address and makes the eighth connection; it is the
        // house's oldest player who loses his line for it. One more from the house is then refused
        // himself, and players[1] keeps his place.
        m_server.Enter().Listen();
        Assert.ThrowsAny<IOException>(players[0].Listen);
        Assert.ThrowsAny<IOException>(ComeFromOneHouse(0).Enter);
        players[1].Listen();
        players.ForEach(player => player.Dispose());
    }

    /// <summary>Half of the places are enough for those who only stand there.</summary>
    [Fact]
    public void Who_never_signs_in_pushes_out_no_player()
    {
        if (!OperatingSystem.IsLinux())
            return;
        // The five players are over their address's share of one and would be the first candidates
        // if strangers could displace players. Half of twelve places are six, so twenty strangers
        // have to push out one another.
        m_server.Limits = new ServerLimits { Connections = 12, PlayersOfOneAddress = 1 };
        m_server.Restart();
        var players = Enumerable.Range(0, 5).Select(ComeFromOneHouse).ToList();
        players.ForEach(player => player.Enter());
        var strangers = Enumerable
            .Range(0, 20)
            .Select(i => Connect(world => i % 2 == 0 ? world.Listeners.WebPort : world.Listeners.GamePort));
        // The query is lazy: the twenty connections are opened by this ToList, so it must run once
        // and before the players listen. Enumerating it again would open twenty more.
        Assert.True(Closes(strangers.ToList()[0]));
        players.ForEach(player => player.Listen());
        players.ForEach(player => player.Dispose());
    }

    /// <summary>Only on Linux has a machine more than one address of its own without being set up for it.</summary>
    [Fact]
    public void A_crowd_that_asks_for_pages_holds_up_nobody_else_and_what_it_left_behind_is_not_done()
    {
        if (!OperatingSystem.IsLinux())
            return;
        var bell = new Bell();
        using var server = new TestServer(() => bell) { Limits = new ServerLimits { StrangersOfOneAddress = 5 } };
        server.Restart();
        // While the server is held no page is answered, so the requests of both addresses lie
        // waiting together and the order of Rung shows whom the server picks.
        var release = Hold(server);
        // Eight against a limit of five, so three of them are closed while their requests are
        // still unanswered.
        var crowd = Enumerable.Range(0, 8).Select(_ => Ring("127.1.0.1")).ToList();
        // The server doesn't notice them quite in the order in which they came.
        Assert.True(SpinWait.SpinUntil(() => crowd.Count(socket => Ends(socket, TimeSpan.Zero)) == 3, TimeSpan.FromSeconds(10)));
        Ring("127.0.0.1");
        // By the time that a later page is answered, the others are being waited for.
        server.Send("/nowhere", "", 0);
        Thread.Sleep(300);
        release();
        Assert.True(SpinWait.SpinUntil(() => bell.Rung.Count >= 6, TimeSpan.FromSeconds(10)));
        // The wait above ends at the sixth ring. These ticks give the three abandoned requests a
        // chance to be done after all, before the exact count is taken: five that stayed and one
        // from the other address.
        for (var i = 0; i < 4; i++)
            server.Server.Tick();
        Assert.Equal(6, bell.Rung.Count);
        // The latecomer rang last and would stand at index 5 if pages were answered in order of
        // arrival. Indices 1 to 4 must hold a caller other than the first, so the addresses take
        // turns.
        Assert.Contains(bell.Rung[1..5], from => from != bell.Rung[0]);

        Socket Ring(string from)
        {
            m_sockets.Add(new Socket(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp));
            // Binding before connecting chooses the address the server sees; port 0 leaves the
            // port to the system.
            m_sockets[^1].Bind(new IPEndPoint(IPAddress.Parse(from), 0));
            m_sockets[^1].Connect(IPAddress.Loopback, new Uri(server.Server.Address).Port);
            m_sockets[^1].Send("GET /bell HTTP/1.1\r\nHost: holm\r\n\r\n"u8);
            return m_sockets[^1];
        }
    }

    [Fact]
    public void Players_of_one_address_who_ask_for_much_hold_up_nobody_else()
    {
        if (!OperatingSystem.IsLinux())
            return;
        var labour = new Labour();
        using var server = new TestServer(() => labour);
        var clients = Enumerable
            .Range(0, 5)
            .Select(i => new TestClient(server.Server.Address, $"Player{i}", "secret") { From = HomeOf(i) })
            .ToList();
        clients.ForEach(client => client.Enter());
        var release = Hold(server);
        // The pauses make the order of arrival certain: Player0 to Player3 from the first address,
        // Player4 last from the second.
        foreach (var client in clients)
        {
            client.Send(new CSActiveEmojiReq());
            Thread.Sleep(100);
        }
        release();
        Assert.True(SpinWait.SpinUntil(() => labour.Done.Count == 5, TimeSpan.FromSeconds(10)));
        // In order of arrival Player4 would be at index 4. At index 1 he comes right after the
        // first request of the other address, ahead of its remaining three.
        Assert.Equal("Player4", labour.Done[1]);
        clients.ForEach(client => client.Dispose());

        static IPAddress HomeOf(int player) => IPAddress.Parse(player < 4 ? "127.1.0.1" : "127.1.0.2");
    }

    [Fact]
    public void A_crowd_whose_pages_take_long_leaves_players_their_turn()
    {
        var (bell, labour) = (new Bell { Takes = TimeSpan.FromMilliseconds(30) }, new Labour());
        using var server = new TestServer(() => bell, () => labour);
        var mara = server.Enter();
        var release = Hold(server);
        // Send waits for its answer and the server is held, so each page needs a thread of its
        // own.
        var pages = Enumerable.Range(0, 30).Select(_ => new Thread(() => server.Send("/bell", "", 0))).ToList();
        pages.ForEach(page => page.Start());
        Thread.Sleep(500);
        mara.Send(new CSActiveEmojiReq());
        Thread.Sleep(100);
        release();
        Assert.True(SpinWait.SpinUntil(() => labour.Done.Count == 1, TimeSpan.FromSeconds(10)));
        // All thirty pages came before Mara's request and would take 900 ms together. At most ten,
        // about 300 ms, may be begun before she has had her turn.
        Assert.InRange(bell.Rung.Count, 0, 10);
        pages.ForEach(page => page.Join());
    }

    [Fact]
    public void A_page_for_everybody_that_would_change_something_changes_nothing()
    {
        using var server = new TestServer(() => new Bell());
        server.Send("/bell", "?steal=1", 0);
        Assert.False(server.Server.Visit(world => world.Store.Keys<Account>().Contains(1)));
        // The page is registered without a key, so its Put must leave no account behind and be
        // reported in the log.
        Assert.True(server.Errors.TryDequeue(out var logged) && logged.Contains("asks for no key"));
    }

    private sealed class Labour : Feature
    {
        /// <summary>
        /// Names in the order in which the requests were answered, which is what the tests about
        /// turns look at.
        /// </summary>
        public List<string> Done { get; } = [];

        public override void Route(Routes routes) => routes.On<CSActiveEmojiReq, CSActiveEmojiRes>((player, _, _) => Done.Add(player.Name));
    }

    private sealed class Bell : Feature
    {
        public List<ulong> Rung { get; } = [];
        public TimeSpan Takes { get; init; }

        public override void Route(Routes routes) =>
            routes.Web(
                "/bell",
                call =>
                {
                    // Noted before the sleep, so a page that is still being answered already
                    // counts.
                    Rung.Add(call.From);
                    Thread.Sleep(Takes);
                    if (call["steal"] != "")
                        Store.Put(1, new Account());
                    return "";
                }
            );
    }

    [Fact]
    public void A_stranger_cannot_announce_a_long_message()
    {
        var (socket, message) = (Connect(), new byte[8000]);
        var frame = new byte[message.Length + 64];
        new PacketFrame(TestClient.Key).EncMsgBuff(message, message.Length, frame);
        // The first 20 bytes announce a message of 8000 that never follows. The server has to
        // close on the announcement instead of waiting for the rest.
        socket.Send(frame.AsSpan(0, 20));
        Assert.True(Closes(socket));
    }

    [Fact]
    public void Guessing_gets_slower_but_keeps_nobody_out_of_his_home()
    {
        m_server.Connect();
        // The account just made remembers where it is at home. Without that document, and after a
        // restart, Mara counts as coming from elsewhere and the stricter limit on her account
        // applies.
        m_server.Server.Visit(world => world.Database.Run("DELETE FROM documents WHERE kind = 'Accounts.Home'"));
        m_server.Restart();
        Assert.Equal([1, 1, 1, 1, 1, TooManyTries], Enumerable.Range(0, 6).Select(_ => LogIn("guess")));
        // After five wrong guesses even the right password is turned away until five seconds have
        // passed.
        Assert.Equal(TooManyTries, LogIn("secret"));
        m_server.Pass(TimeSpan.FromSeconds(5));
        Assert.Equal(0, LogIn("secret"));

        // From now on this is Mara's home, so that only the address has to wait.
        m_server.Restart();
        // From home, twenty wrong guesses are each answered as wrong, where the account's own
        // limit would have stepped in at the sixth. After them it is the address that must wait.
        Assert.All(Enumerable.Range(0, 20), _ => Assert.Equal(WrongPassword, LogIn("guess")));
        Assert.Equal(TooManyTries, LogIn("secret"));

        int LogIn(string password) => m_server.Connect("Mara", password).Account.GetProperty("ret").GetInt32();
    }

    [Fact]
    public void An_address_makes_only_so_many_accounts_a_day()
    {
        m_server.Limits = new ServerLimits { NewAccounts = 2 };
        m_server.Restart();
        // Ann and Ben use up the two new accounts, Cid is refused, and Ann gets in again because
        // her account already exists.
        Assert.Equal([0, 0, NoNewAccounts, 0], new[] { "Ann", "Ben", "Cid", "Ann" }.Select(LogIn));
        m_server.Pass(TimeSpan.FromDays(1));
        Assert.Equal(0, LogIn("Cid"));

        int LogIn(string name) => m_server.Connect(name).Account.GetProperty("ret").GetInt32();
    }

    [Fact]
    public void Where_somebody_plays_is_told_only_to_himself()
    {
        var mara = m_server.Enter();
        // A missing or wrong key brings an empty list and no error, so the counts differ only by
        // the key.
        Assert.Equal(0, CountRoles(""));
        Assert.Equal(0, CountRoles("&loginkey=guess"));
        Assert.Equal(1, CountRoles($"&loginkey={mara.LoginKey}"));

        int CountRoles(string key) => mara.Web($"/servers?uin={mara.Uin}{key}").GetProperty("role_world_ids").GetArrayLength();
    }

    /// <summary>Each address that may change something is called as its owner would, first without his keys.</summary>
    [Fact]
    public void Nothing_changes_over_the_web_without_a_key()
    {
        var (mara, olaf) = (m_server.Enter("Mara", "setlevel 20"), m_server.Connect("Olaf"));
        m_server.Pass(TimeSpan.FromDays(14));
        // Takes the first parameter out of the survey's address: page?a=b&c=d is split into page,
        // a=b and c=d, and index 1 is a=b.
        var survey = m_server.Visit(mara, player => player.World.Use<SurveyPage>().AddressFor(player)).Split('?', '&')[1];
        var order = ShopTests.CheckAndOrder(mara, 1);
        mara.Ask<CSKJCheckRes>(new CSKJCheckReq { GoodId = 1 });

        // One query serves all paths, so it carries the parameters of each. A new route with a key
        // needs its own parameters added here, or the second assertion below fails for it.
        var about =
            $"?uin={mara.Uin}&uuid=Olaf&who={mara.RoleId}&answers=0,1,2&roleid={mara.RoleId}&goodid=1&app_order_id={order}&amount=1&Content=Hello";
        var keys = $"&loginkey={mara.LoginKey}&{survey}&passwd=secret";
        var routes = m_server.Server.Visit(world => world.Routes.WebPaths.ToLookup(path => path.Value.IsOpen));
        // Without this the loop over routes with a key could run over nothing and pass.
        Assert.NotEmpty(routes[false]);

        // If one of the others changed anything, the server would log it.
        foreach (var (path, _) in routes[true])
            m_server.Send(path, about + keys, 0);
        // The call with keys shows that the parameters were good enough to change something;
        // otherwise a page that merely failed would look protected.
        foreach (var (path, route) in routes[false])
        {
            var before = Kept();
            m_server.Send(path, about, Math.Min(route.MostBytes, 1000));
            Assert.True(before == Kept(), $"{path} wants no key");
            m_server.Send(path, about + keys, Math.Min(route.MostBytes, 1000));
            Assert.False(before == Kept(), $"{path} should have changed something");
        }

        // Documents, and what else lies in the folder.
        string Kept()
        {
            using var database = new SqliteConnection($"Data Source={Path.Combine(m_server.Folder, "holm.db")};Mode=ReadOnly");
            database.Open();
            using var query = database.CreateCommand();
            // A fixed order makes two readings comparable as plain text.
            query.CommandText = "SELECT kind, key, json FROM documents ORDER BY kind, key";
            using var rows = query.ExecuteReader();
            var kept = new StringBuilder();
            while (rows.Read())
                kept.AppendLine($"{rows[0]} {rows[1]} {rows[2]}");
            // Other files count by name and length. Those of the database are left out, since its
            // documents are read above.
            foreach (var file in new DirectoryInfo(m_server.Folder).GetFiles("*", SearchOption.AllDirectories))
                if (!file.Name.StartsWith("holm.db", StringComparison.Ordinal))
                    kept.AppendLine($"{file.Name} {file.Length}");
            return kept.ToString();
        }
    }

    private TestClient ComeFromOneHouse(int player) =>
        new(m_server.Server.Address, $"Player{player}", "secret") { From = IPAddress.Parse("127.1.0.1") };

    /// <summary>Keeps the server from answering anybody until it is released.</summary>
    private static Action Hold(TestServer server)
    {
        // A thread enters Visit and waits there, which keeps the server occupied. The 30 seconds
        // are an upper bound, so a test that fails before releasing doesn't block the server for
        // good.
        var (held, open) = (new ManualResetEventSlim(), new ManualResetEventSlim());
        var busy = new Thread(() =>
            server.Server.Visit(_ =>
            {
                held.Set();
                return open.Wait(TimeSpan.FromSeconds(30));
            })
        );
        busy.Start();
        // Returning earlier would let requests slip in before the server is really held.
        held.Wait();
        return () =>
        {
            open.Set();
            busy.Join();
        };
    }

    private void Wait(int seconds)
    {
        for (var i = 0; i < seconds; i++)
            m_server.Pass(TimeSpan.FromSeconds(1));
    }

    private Socket Connect() => Connect(static world => world.Listeners.GamePort);

    private Socket Connect(Func<World, int> door)
    {
        // Asked anew at each call, so the port is that of the server as it runs now, also after a
        // Restart.
        var port = m_server.Server.Visit(door);
        m_sockets.Add(new Socket(SocketType.Stream, ProtocolType.Tcp));
        m_sockets[^1].Connect(IPAddress.Loopback, port);
        return m_sockets[^1];
    }

    private bool IsClosedAfterASecond(Socket socket)
    {
        Wait(1);
        return IsClosed(socket);
    }

    /// <summary>Whether the server has ended the connection, or does so within a moment.</summary>
    private static bool IsClosed(Socket socket) => Ends(socket, TimeSpan.FromMilliseconds(300));

    /// <summary>
    /// For an end that is expected: ten seconds cost nothing when it comes soon. IsClosed waits
    /// briefly because a socket that stays open uses up the whole wait.
    /// </summary>
    private static bool Closes(Socket socket) => Ends(socket, TimeSpan.FromSeconds(10));

    /// <summary>
    /// A socket becomes readable by data or by its end; receiving 0 bytes means the end, and a
    /// reset counts as one too. Waiting data means open, but each check takes one byte of it away.
    /// </summary>
    private static bool Ends(Socket socket, TimeSpan wait)
    {
        try
        {
            return socket.Poll(wait, SelectMode.SelectRead) && socket.Receive(new byte[1]) == 0;
        }
        catch (SocketException)
        {
            return true;
        }
    }
}
