/*
 * Interrupts the server at awkward moments and checks what the saved game holds afterwards: a
 * handler throws, the disk is full, the process is killed, or files and single documents are
 * damaged. Most of the deals go through the Market feature, which changes gold, goods and a ledger
 * in one request, so a half-saved request shows up as numbers that don't fit together. Files are
 * changed in the callback of Restart, while the server is down. Several tests end in
 * AssertUntouched, which makes one good deal and checks it before and after another restart.
 */
using System.Diagnostics;

namespace Holm.Server.Tests;

/// <summary>Whatever goes wrong, either all of a request is there or none.</summary>
public sealed class StoreTests : IDisposable
{
    private readonly TestServer m_server = new(() => new Market());

    private string DatabaseFile => Path.Combine(m_server.Folder, Database.FileName);

    public void Dispose() => m_server.Dispose();

    /// <summary>HOLM_KILLS asks for more rounds.</summary>
    [Fact]
    public void A_server_that_is_killed_has_every_answered_deal_and_no_half_one()
    {
        var rounds = int.Parse(Environment.GetEnvironmentVariable("HOLM_KILLS") ?? "6");
        string[] names = ["Mara", "Otto"];
        var roles = names.Select(name => m_server.Enter(name, "addmoney 2 10000000")).ToArray();
        // The worth is taken before the first deal, as the sum that every round must come back to.
        // The fixed seed gives the same row of delays in each run.
        var (worth, answered, random) = (Worth(roles), new int[2], new Random(1));
        for (var round = 0; round < rounds; round++)
        {
            // The killed server is a process of its own on the same folder, so it has to live
            // inside the callback, while this one has let go of the files.
            m_server.Restart(() => TradeUntilKilled(names, roles, answered, random.Next(5, 120)));
            Assert.Equal(worth, Worth(roles));
            for (var i = 0; i < 2; i++)
            {
                var kept = m_server.Visit(roles[i], player => player.State<Market.Ledger>().Deals);
                // A deal may be saved and its answer die with the server, so the ledger can be one
                // ahead. It can't be two, since a trader waits for each answer before the next
                // request.
                Assert.InRange(kept, answered[i], answered[i] + 1);
                // The next round counts from what was really saved; else a lost answer would be
                // added to the next one and break the range.
                answered[i] = kept;
            }
        }
        // TradeUntilKilled makes one deal for each role before its timer starts, so even the
        // shortest round adds one.
        Assert.All(answered, count => Assert.True(count >= rounds));
    }

    [Fact]
    public void A_handler_that_throws_after_taking_the_cost_has_changed_and_said_nothing()
    {
        var client = m_server.Enter();
        Assert.Equal(Why.Failed, client.Refusal<CSBattleItemRes>(Market.Request(Market.Deal.Throw)));
        // Heard is emptied before the request and leaves out heartbeats, so the single message is
        // the refusal itself. A push of the gold that was taken, which the handler has flushed
        // before it throws, would be a second.
        Assert.Single(client.Heard);
        Assert.True(m_server.Errors.TryDequeue(out var logged) && logged.Contains("the till is stuck"));
        AssertUntouched(client);
    }

    [Fact]
    public void A_full_disk_refuses_and_loses_nothing()
    {
        var client = m_server.Enter();
        // The Hoard deal writes a note of 1,048,576 characters, which doesn't fit under this cap,
        // while the small Buy in AssertUntouched still must.
        m_server.Server.Visit(world => world.Database.Run("PRAGMA max_page_count = 64"));
        Assert.Equal(Texts.Server.CantSave, client.Refusal<CSBattleItemRes>(Market.Request(Market.Deal.Hoard)));
        Assert.True(m_server.Errors.TryDequeue(out var logged) && logged.Contains("full"));
        AssertUntouched(client);
    }

    /// <summary>The server also notes by itself now and then what time it is.</summary>
    [Fact]
    public void On_a_disk_that_stays_full_everybody_still_hears_why()
    {
        var client = m_server.Enter();
        m_server.Server.Visit(world => world.Database.Run("PRAGMA query_only = ON"));
        // Eleven minutes let the server's own note of the time fall due while SQLite refuses
        // writes. That failure must not keep the next request from getting its answer.
        m_server.Pass(TimeSpan.FromMinutes(11));
        Assert.Equal(Texts.Server.CantSave, client.Refusal<CSBattleItemRes>(Market.Request(Market.Deal.Hoard)));
        // Writing is allowed again before Dispose stops the server, and what the failed writes
        // have logged is dropped.
        m_server.Server.Visit(world => world.Database.Run("PRAGMA query_only = OFF"));
        m_server.Errors.Clear();
    }

    /// <summary>A server that was killed leaves its log beside the file.</summary>
    [Fact]
    public void A_copy_made_while_the_server_runs_is_the_whole_game_whatever_log_lies_where_it_is_put()
    {
        var (copy, log) = (Path.Combine(m_server.Folder, "copy.db"), DatabaseFile + "-wal");
        m_server.Enter("Mara", "addmoney 2 100");
        Database.Copy(m_server.Folder, copy);
        // The copy may be read and written by its owner alone. GetUnixFileMode isn't supported on
        // Windows, hence the condition.
        if (!OperatingSystem.IsWindows())
            Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(copy));
        m_server.Enter("Mara", "addmoney 2 50");
        // This log belongs to the game with 650 gold, while the copy was made at 600.
        var others = File.ReadAllBytes(log);
        m_server.Restart(() =>
        {
            // The copy now lies beside a log that isn't its own, and is copied once more in that
            // state. The start must ignore the log: 600 + 7 gives 607, where replaying it would
            // bring back the 50.
            File.Move(copy, DatabaseFile, overwrite: true);
            File.WriteAllBytes(log, others);
            Database.Copy(m_server.Folder, copy);
        });
        Assert.Equal(607u, m_server.Enter("Mara", "addmoney 2 7").Base.Gold);

        // The counterpart: file and log are read while the server runs and put back as a pair, as
        // a kill would leave them. This log does belong to the file, so the 607 must still be
        // there.
        var (own, file) = (File.ReadAllBytes(log), File.ReadAllBytes(DatabaseFile));
        m_server.Restart(() =>
        {
            File.WriteAllBytes(DatabaseFile, file);
            File.WriteAllBytes(log, own);
        });
        Assert.Equal(607u, m_server.Enter().Base.Gold);
        Assert.Throws<IOException>(() => Database.Copy(m_server.Folder, DatabaseFile));
    }

    [Theory]
    [InlineData(0, false)]
    [InlineData(100, false)]
    [InlineData(5000, false)]
    [InlineData(100, true)]
    public void A_damaged_file_is_kept_and_the_spare_takes_its_place(int bytesLeft, bool isSpareDamagedToo)
    {
        var role = m_server.Enter("Mara", "addmoney 2 100").RoleId;
        // This restart makes sure that the spare holds the 600 gold before the file is cut short.
        m_server.Restart();
        byte[] damaged = [];
        m_server.Restart(() =>
        {
            // The shortened bytes are kept in a variable too, to be compared with the file that
            // was set aside.
            File.WriteAllBytes(DatabaseFile, damaged = File.ReadAllBytes(DatabaseFile)[..bytesLeft]);
            if (isSpareDamagedToo)
                File.WriteAllText(Path.Combine(m_server.Folder, Database.SpareName), "not what it was, and long enough to be looked at");
        });

        Assert.Equal(damaged, File.ReadAllBytes(DatabaseFile + ".damaged-1"));
        var client = m_server.Enter();
        Assert.Contains("damaged", client.Web("/trouble").GetProperty("text").GetString());
        // From the spare come 500 + 100 = 600 gold. With both files damaged a new game begins at
        // 500, and its first role gets the same id again.
        Assert.Equal((role, isSpareDamagedToo ? 500u : 600u), (client.RoleId, client.Base.Gold));
    }

    [Fact]
    public void The_spare_of_a_server_that_runs_for_months_is_no_older_than_a_day()
    {
        m_server.Enter("Mara", "addmoney 2 100");
        // No restart lies between the gift and this day, so the gold can be in the spare only if
        // the running server renews it by itself.
        m_server.Pass(TimeSpan.FromDays(1));
        m_server.Restart(() => File.WriteAllBytes(DatabaseFile, File.ReadAllBytes(DatabaseFile)[..100]));
        Assert.Equal(600u, m_server.Enter().Base.Gold);
    }

    [Theory]
    [InlineData("json = substr(json, 1, 20)", 600)]
    [InlineData("json = replace(json, '650', '950')", 600)] // a sound text, but not what was written
    [InlineData("kind = 'Walmet.State'", 600)] // its name is damaged
    [InlineData("json = '[]', sum = NULL", 0)] // what was written, but by another game
    public void A_damaged_document_costs_only_what_has_happened_to_it_since_the_last_start(string damage, uint gold)
    {
        // The spare gets the wallet at 600; the 50 and level 7 come after it. Only the wallet is
        // damaged then, so the gold falls back to 600 while the level stays 7. The row whose text
        // is replaced and whose sum is removed ends with 0 instead.
        m_server.Enter("Mara", "addmoney 2 100");
        m_server.Restart();
        m_server.Enter("Mara", "addmoney 2 50", "setlevel 7");
        m_server.Server.Visit(world =>
            world.Database.Run($"UPDATE documents SET {damage} WHERE kind = 'Wallet.State' AND key >= {1L << 32}")
        );
        m_server.Restart();

        var client = m_server.Enter();
        Assert.Equal((gold, 7), (client.Base.Gold, client.Base.Level));
        client.Listen();
        Assert.Contains("A damaged page", m_server.Visit(client, player => player.State<Mailbox>().Letters[^1].Title));
        Assert.True(m_server.Errors.TryDequeue(out var logged) && logged.Contains("set aside"));
        // Another restart shows that the repaired wallet was saved and not just held in memory.
        m_server.Restart();
        Assert.Equal(gold, m_server.Enter().Base.Gold);
    }

    /// <summary>He has come since the last spare copy was made, or somebody's hand has slipped.</summary>
    [Theory]
    [InlineData("json = replace(json, 'Ben', 'Bfn')")]
    [InlineData("kind = 'Rolf'")]
    [InlineData("json = replace(json, ':20,', ':\"20\",'), sum = NULL")]
    public void Who_has_lost_his_name_keeps_all_else_and_is_missed_by_nobody(string damage)
    {
        // Both are in one guild, so Mara's visit and the change of day have to cope with a member
        // whose Role document can't be read.
        string[] member = ["setlevel 20", "passchapter 1006", "finguide", "joinguild Wallflowers"];
        m_server.Enter("Mara", member);
        var ben = m_server.Enter("Ben", [.. member, "addmoney 2 100"]);
        m_server.Restart(() =>
        {
            // Without pooling, disposing the connection really closes the file, before the server
            // opens it again.
            using var file = new Microsoft.Data.Sqlite.SqliteConnection($"Data Source={DatabaseFile};Pooling=False");
            file.Open();
            using var command = file.CreateCommand();
            command.CommandText = $"UPDATE documents SET {damage} WHERE kind = 'Role' AND key = {ben.RoleId}";
            command.ExecuteNonQuery();
        });
        m_server.Enter("Mara");
        m_server.Pass(TimeSpan.FromDays(1));
        // The day is noted as done although Ben's document is damaged, so he hasn't held up the
        // daily work.
        Assert.Equal(m_server.Server.Visit(world => world.Clock.Today), m_server.Server.Visit(world => world.Store.Get<LastDay>().Day));
        var again = m_server.Enter("Ben");
        Assert.Equal((ben.RoleId, ben.Base.Gold, 20), (again.RoleId, again.Base.Gold, again.Base.Level));

        // As after a start on a full disk.
        m_server.Restart();
        m_server.Server.Visit(world =>
        {
            // Only the Role document goes. Entering must lead back to the same role id and not
            // make a second role.
            world.Store.Delete<Role>(ben.RoleId);
            return true;
        });
        Assert.Equal(ben.RoleId, m_server.Enter("Ben").RoleId);
        Assert.True(m_server.Errors.TryDequeue(out var logged) && logged.Contains("set aside"));
    }

    /// <summary>Its documents lack the fields that are new. That they get them when somebody asks for the worlds changes nothing.</summary>
    [Fact]
    public void An_update_in_the_middle_of_the_day_lets_everybody_in()
    {
        m_server.Enter();
        m_server.Restart();
        // The sum is cleared together with the change, because a text that doesn't match its sum
        // counts as damaged, and this one should pass for an older document.
        m_server.Server.Visit(world =>
            world.Database.Run("UPDATE documents SET json = json_remove(json, '$.IsGuideDone'), sum = NULL WHERE kind = 'Role'")
        );
        m_server.Restart();
        Assert.Equal("Mara", m_server.Enter().Base.RoleName);
    }

    [Fact]
    public void What_fails_after_the_commit_holds_up_nothing_and_is_not_tried_again()
    {
        var client = m_server.Enter();
        m_server.Server.Visit(world =>
        {
            // The callback runs when the data is already saved, so its exception may be logged but
            // must not undo the visit or block the deal that AssertUntouched makes next.
            world.Outbox.AfterCommit(() => throw new IOException("the bell is stuck"));
            return true;
        });
        Assert.True(m_server.Errors.TryDequeue(out var logged) && logged.Contains("the bell is stuck"));
        AssertUntouched(client);
    }

    [Fact]
    public void A_second_game_on_the_folder_is_told_so_and_changes_nothing()
    {
        var first = m_server.Enter();
        using (var second = m_server.Start())
        using (var late = new TestClient(second.Address, "Otto", "secret"))
        {
            Assert.Contains("already running", late.Web("/trouble").GetProperty("text").GetString());
            Assert.NotEqual(0, late.LogIn().Result.Ret);
        }
        // Otto has signed in at the second server, yet the store knows one account, so that server
        // has written nothing.
        Assert.Single(m_server.Server.Visit(world => world.Store.Keys<Account>()));
        AssertUntouched(first);
    }

    [Fact]
    public void A_game_that_was_saved_by_a_newer_version_is_left_alone_and_not_taken_for_one_in_use()
    {
        // Run returns the result of the first statement, the old version, which is put back below
        // so that the server can start again.
        var version = m_server.Server.Visit(world => world.Database.Run("PRAGMA user_version; PRAGMA user_version = 99"));
        m_server.Restart(() =>
        {
            // The second round shows that a database which was turned away has released its lock;
            // else the state would be that of a folder in use.
            for (var i = 0; i < 2; i++)
            {
                using var database = new Database(m_server.Folder);
                Assert.Equal(StoreState.Newer, database.State);
            }
            using var file = new Microsoft.Data.Sqlite.SqliteConnection($"Data Source={DatabaseFile}");
            file.Open();
            using var command = file.CreateCommand();
            command.CommandText = $"PRAGMA user_version = {version}";
            command.ExecuteNonQuery();
        });
    }

    [Fact]
    public void Where_nothing_can_be_written_the_player_is_told_so_and_not_of_another_game()
    {
        var obstacle = Path.Combine(m_server.Folder, "lock");
        m_server.Restart(() =>
        {
            // A directory in place of the lock file can't be opened for writing. The file has to
            // go first, since both can't have the same name.
            File.Delete(obstacle);
            Directory.CreateDirectory(obstacle);
        });
        Assert.Equal(StoreState.ReadOnly, m_server.Server.StoreState);
        var client = m_server.Connect();
        Assert.Contains("protected", client.Web("/trouble").GetProperty("text").GetString());
        Assert.NotEqual(0, client.LogIn().Result.Ret);
    }

    /// <summary>In memory, for the connection that goes on, and on disk.</summary>
    private void AssertUntouched(TestClient client)
    {
        // Expects a role that still has its first 500 gold and no deal. Buying one ware leaves
        // 497; anything that the failed request had taken or counted would show here, or after the
        // restart in the ledger and the goods.
        client.Ask<CSBattleItemRes>(Market.Request(Market.Deal.Buy));
        Assert.Equal(500u - Market.Price, client.Base.Gold);
        m_server.Restart();
        Assert.Equal(
            (1, 3),
            m_server.Visit(client, player => (player.State<Market.Ledger>().Deals, player.Wallet.CountGoods(Market.Ware)))
        );
    }

    /// <summary>
    /// Counts a ware at its price, so no whole deal changes the sum over both roles: buying 7 turns
    /// 21 gold into goods worth 21, and giving moves 21 gold from one to the other. Half a deal
    /// would change it.
    /// </summary>
    private long Worth(TestClient[] roles) =>
        roles.Sum(role =>
            m_server.Visit(
                role,
                player => player.Wallet.Count(CurrencyType.CURRENCY_GOLD) + player.Wallet.CountGoods(Market.Ware) * Market.Price
            )
        );

    private void TradeUntilKilled(string[] names, TestClient[] roles, int[] answered, int milliseconds)
    {
        // Runs Market.Main, which prints its address and then waits for a line. The redirected
        // input stays open and silent, so the process lives until it is killed.
        var start = new ProcessStartInfo("dotnet", [typeof(Market).Assembly.Location, TestServer.ContentFolder, m_server.Folder])
        {
            RedirectStandardInput = true,
            RedirectStandardOutput = true,
        };
        using var server = Process.Start(start)!;
        var address = server.StandardOutput.ReadLine()!;
        var clients = names.Select(name => new TestClient(address, name, "secret")).ToList();
        for (var i = 0; i < 2; i++)
        {
            clients[i].Enter();
            Deal(i);
        }

        var traders = Enumerable.Range(0, 2).Select(i => new Thread(() => Trade(i))).ToList();
        traders.ForEach(trader => trader.Start());
        Thread.Sleep(milliseconds);
        server.Kill();
        // The files are free only when the process has ended, and the counts are final only when
        // both traders have stopped.
        server.WaitForExit();
        traders.ForEach(trader => trader.Join());
        clients.ForEach(client => client.Dispose());

        void Deal(int i)
        {
            // The count chooses the deal: even numbers buy, odd ones give to the other role, and
            // the amount runs from 1 to 7. After 8 deals that is a Buy of 1 + 8 % 7 = 2.
            var request = Market.Request((Market.Deal)(answered[i] % 2), 1 + answered[i] % 7, roles[1 - i].Base.RoleNO);
            clients[i].Heard.Clear();
            // Only an answered success counts. Each trader writes its own place in the array, so
            // the two threads need no lock.
            if (clients[i].WaitFor<CSBattleItemRes>(clients[i].Send(request)).Result.Ret == 0)
                answered[i]++;
        }

        void Trade(int i)
        {
            try
            {
                // Ends by the exception from the broken connection; a stream that ends early
                // throws an IOException as well.
                while (true)
                    Deal(i);
            }
            catch (IOException)
            {
                // The server is dead.
            }
        }
    }
}
