/*
 * Fills each routed request with random but repeatable values and sends it at several stages of a
 * player's life. Prepare brings a client to the stage, Wild builds a message by reflection with
 * Value supplying its fields, and Send checks what became of the connection. Afterwards a
 * bystander must still be answered and all goods must lie within sane amounts. Two further tests
 * cover a client that stops reading and a request without a route.
 */
using System.Reflection;

namespace Holm.Server.Tests;

/// <summary>Every request that any feature answers, with values that no game would send.</summary>
public sealed class WildRequestTests : IDisposable
{
    /// <summary>
    /// Edges of the number types. Value cuts them to the width of the field, so -1 becomes
    /// 4,294,967,295 in a uint.
    /// </summary>
    private static readonly long[] s_extremes =
    [
        0,
        -1,
        -2,
        255,
        65535,
        1_000_000,
        int.MaxValue,
        int.MinValue,
        uint.MaxValue,
        long.MaxValue,
        long.MinValue,
    ];

    // Numbers that name something, so that requests get past their first check.
    private static readonly long[] s_known =
    [
        101,
        102,
        116,
        147,
        201,
        301,
        1001,
        1002,
        2001,
        3001,
        4001,
        10_001,
        10_020,
        20_101,
        30_101,
        (1L << 32) + 1,
    ];
    /// <summary>
    /// Among them a broken format string, markup, a path, a quote for SQL, line breaks and
    /// characters of several bytes. Otto is the bystander's name, so some requests refer to a real
    /// player.
    /// </summary>
    private static readonly string[] s_texts =
    [
        "",
        " ",
        "Otto",
        "{0}{",
        "<color=red>",
        "../../x",
        "'; DROP TABLE documents; --",
        "\n\t",
        "龙😀",
        "additem 1 -1",
    ];

    private readonly TestServer m_server = new();
    /// <summary>
    /// The fixed seed repeats the same values in each run. One more or one fewer draw changes all
    /// that follow.
    /// </summary>
    private readonly Random m_random = new(1);

    /// <summary>
    /// The order matters: Prepare and Send compare stages with &gt;=.
    /// </summary>
    public enum Stage
    {
        BeforeLogin,
        WithoutRole,
        Newcomer,
        Rich,
    }

    public void Dispose() => m_server.Dispose();

    [Theory]
    [InlineData(Stage.BeforeLogin, 1)]
    [InlineData(Stage.WithoutRole, 2)]
    [InlineData(Stage.Newcomer, 8)]
    [InlineData(Stage.Rich, 30)]
    public void No_request_breaks_anything(Stage stage, int rounds)
    {
        var bystander = m_server.Enter("Otto");
        // Sorted, so that with the fixed seed a request gets the same values in each run, whatever
        // the order of the routes.
        var routes = m_server.Server.Visit(world => world.Routes.Requests.Values.OrderBy(route => route.Request.Name).ToList());
        var sender = Prepare(stage);
        for (var round = 0; round < rounds; round++)
        {
            // Creating a role would end the stage without one, so that request is left out there.
            foreach (var route in routes.Where(route => stage != Stage.WithoutRole || route.Request != typeof(CSRoleCreateReq)))
                Send(sender, stage, (IMessage)Wild(route.Request));
            // Nineteen hours shift the time of day from round to round: 0, 19, 14, 9 and so on.
            // Thirty rounds cover almost 24 days.
            if (stage == Stage.Rich)
                m_server.Pass(TimeSpan.FromHours(19));
        }

        bystander.Ask<CSFinGuideRes>(new CSFinGuideReq());
        // AllAmounts is lazy, so the inner ToList makes it count while the server is being
        // visited. A negative or runaway balance shows up here.
        var amounts = m_server.Server.Visit(world => world.Players.Real.SelectMany(player => AllAmounts(player).ToList()).ToList());
        Assert.All(amounts, amount => Assert.InRange(amount, 0, 1_000_000_000));
    }

    /// <summary>A hundred of them fit into a small machine: none is kept more than a few megabytes, of which the system holds the most.</summary>
    [Fact]
    public void A_client_that_stops_reading_stalls_nobody_and_is_shown_out()
    {
        var (deaf, bystander, shouts) = (m_server.Enter(), m_server.Enter("Otto"), 0);
        for (; shouts < 200 && m_server.Visit(deaf, player => player.IsOnline); shouts++)
        {
            m_server.Visit(deaf, Shout);
            // Asked after each shout, so a server that waited for the deaf client would be noticed
            // at once.
            bystander.Ask<CSFinGuideRes>(new CSFinGuideReq());
        }
        // Each shout is 200,000 characters: the server must bear about 2 MB of unread messages and
        // give up by about 8 MB.
        Assert.InRange(shouts, 10, 40);
        Assert.True(SpinWait.SpinUntil(() => !m_server.Visit(deaf, player => player.IsOnline), 30_000));

        static bool Shout(Player player)
        {
            player.Push(new CSWatchBattleRecRes { BattleCmd = new string('x', 200_000) });
            return true;
        }
    }

    [Fact]
    public void A_request_that_nobody_answers_is_logged_and_refused_at_once()
    {
        Assert.Equal(Why.NotOpen, m_server.Enter().Refusal<CSBattleItemRes>(new CSBattleItemReq()));
        Assert.True(m_server.Errors.TryDequeue(out var logged) && logged.Contains(nameof(CSBattleItemReq)));
    }

    private TestClient Prepare(Stage stage)
    {
        var client = m_server.Connect();
        if (stage == Stage.WithoutRole)
            client.LogIn();
        if (stage >= Stage.Newcomer)
            client.Enter();
        if (stage != Stage.Rich)
            return client;

        client.Gm("setlevel 40", "passchapter 1009");
        var goods = m_server.Server.Visit(world => world.Tables.All<GoodsConfig>().ConvertAll(row => row.ItemID));
        // Item 5 gives "additem 5 1000000" and item 101 gives "additem 101 40", far below the
        // billion that the test allows at the end.
        client.Gm([
            .. goods.Where(id => id != (uint)CurrencyType.CURRENCY_EXP).Select(id => $"additem {id} {(id < 100 ? 1_000_000 : 40)}"),
        ]);
        return client;
    }

    private void Send(TestClient sender, Stage stage, IMessage request)
    {
        sender.Heard.Clear();
        sender.Send(request);
        if (stage == Stage.BeforeLogin)
        {
            // Before login a request has to cost the sender his line. HangUp then clears the way
            // for the next request.
            Assert.ThrowsAny<IOException>(sender.Listen);
            sender.HangUp();
            return;
        }

        Assert.True(Record.Exception(sender.Listen) == null, $"{request} has ended the connection: {string.Join('\n', m_server.Errors)}");
        // After a logout the remaining requests would no longer be sent by a player in the game.
        if (request is CSActLogoutReq && stage >= Stage.Newcomer)
            sender.Enter();
    }

    private static IEnumerable<long> AllAmounts(Player player) =>
        player.World.Tables.All<GoodsConfig>().Select(row => player.Wallet.CountGoods(row.ItemID));

    /// <summary>Anything that can be packed.</summary>
    private object Wild(Type type)
    {
        var record = (ProtoBaseStruct)Activator.CreateInstance(type)!;
        var fields = type.GetFields(BindingFlags.Public | BindingFlags.Instance);
        // Plain fields come first because the loop over arrays overwrites the counters among them.
        // The other way round a random number would replace the true count.
        foreach (var field in fields.Where(field => !field.FieldType.IsArray && !field.IsDefined(typeof(SelectedByAttribute))))
            field.SetValue(record, Value(field.FieldType, field));

        foreach (var field in fields.Where(field => field.FieldType.IsArray))
        {
            var list = (Array)field.GetValue(record)!;
            var counter = field.GetCustomAttributesData().Select(mark => mark.ConstructorArguments.FirstOrDefault().Value).OfType<string>();
            var count = list.Length;
            // If a mark on the array names a field of the record, that field gets the number of
            // filled entries: 0 to 6 for a list of 20, 0 to 3 for one of 3. Without a counter the
            // whole list is filled.
            if (counter.FirstOrDefault() is { } name && type.GetField(name) is { } counted)
                counted.SetValue(record, Convert.ChangeType(count = m_random.Next(Math.Min(list.Length, 6) + 1), counted.FieldType));
            for (var i = 0; i < count; i++)
                list.SetValue(Value(field.FieldType.GetElementType()!, field), i);
        }
        record.create();
        return record;
    }

    private object Value(Type type, FieldInfo field)
    {
        if (type == typeof(string))
        {
            // Each string, or array of strings, must carry MaxBytes, or First throws. One text in
            // six fills the room completely.
            var room = (int)
                field
                    .GetCustomAttributesData()
                    .First(mark => mark.AttributeType == typeof(MaxBytesAttribute))
                    .ConstructorArguments[0]
                    .Value!;
            return (m_random.Next(6) == 0 ? new string('w', room) : s_texts[m_random.Next(s_texts.Length)]).Fit(room);
        }
        // What is neither text nor primitive is taken for a nested record; an enum would fail at
        // the cast in Wild.
        if (!type.IsPrimitive)
            return Wild(type);

        // Half of the draws are 0 to 5, a quarter are known numbers and a quarter extremes.
        var number = m_random.Next(8) switch
        {
            < 4 => m_random.Next(6),
            < 6 => s_known[m_random.Next(s_known.Length)],
            _ => s_extremes[m_random.Next(s_extremes.Length)],
        };
        // The casts drop the upper bits: 65535 becomes -1 in a short and long.MinValue becomes 0
        // in an int. A negative number stands for NaN in a float.
        return Type.GetTypeCode(type) switch
        {
            TypeCode.Byte => (byte)number,
            TypeCode.SByte => (sbyte)number,
            TypeCode.Int16 => (short)number,
            TypeCode.UInt16 => (ushort)number,
            TypeCode.Int32 => (int)number,
            TypeCode.UInt32 => (uint)number,
            TypeCode.UInt64 => (ulong)number,
            TypeCode.Single => number < 0 ? float.NaN : number,
            _ => Convert.ChangeType(number, type),
        };
    }
}
