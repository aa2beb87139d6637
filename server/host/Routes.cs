using Microsoft.AspNetCore.Http;

namespace Holm.Server;

/// <summary>Who a connection is. It has an account once that is in, and a role once that is.</summary>
[Unsaved]
internal sealed class Session
{
    public uint Uin;
    public int WorldId;
    public ulong RoleId;
}

/// <summary>Who sent the request that is being answered.</summary>
internal sealed record Caller(Connection Connection, Session Session, uint Echo);

/// <summary>What features answer and keep. A message's class knows its command, so no number stands here or there.</summary>
internal sealed class Routes
{
    private readonly Dictionary<int, Route> m_requests = [];
    private readonly Dictionary<(BootyItemType, GoodsFuncType?), IKeeper> m_keepers = [];

    /// <param name="NewReply">Null for a request without a reply.</param>
    public sealed record Route(Type Request, Func<IMessage>? NewReply, Action<World, Caller, IMessage, IMessage?> Answer);

    public IReadOnlyDictionary<int, Route> Requests => m_requests;
    public Dictionary<string, Func<Player, GmLine, string?>> GmCommands { get; } = new(StringComparer.OrdinalIgnoreCase);
    public Dictionary<string, WebRoute> WebPaths { get; } = [];
    public List<(string Prefix, RequestDelegate Serve)> WebFolders { get; } = [];

    /// <summary>A request of a player who is in the game.</summary>
    public void On<TRequest, TReply>(Action<Player, TRequest, TReply> answer)
        where TRequest : IMessage
        where TReply : IMessage, new() =>
        Add<TRequest>(
            () => new TReply(),
            (world, caller, request, reply) => answer(PlayerOf(world, caller), (TRequest)request, (TReply)reply!)
        );

    /// <summary>The same for a request without a reply.</summary>
    public void On<TRequest>(Action<Player, TRequest> answer)
        where TRequest : IMessage => Add<TRequest>(null, (world, caller, request, _) => answer(PlayerOf(world, caller), (TRequest)request));

    /// <summary>A request that needs no role, or needs to know its connection.</summary>
    public void OnCaller<TRequest, TReply>(Action<Caller, TRequest, TReply> answer)
        where TRequest : IMessage
        where TReply : IMessage, new() =>
        Add<TRequest>(() => new TReply(), (_, caller, request, reply) => answer(caller, (TRequest)request, (TReply)reply!));

    /// <summary>A developers' command. It may say what it did.</summary>
    public void Gm(string name, Func<Player, GmLine, string?> run) => GmCommands.Add(name, run);

    public void Gm(string name, Action<Player, GmLine> run) =>
        Gm(
            name,
            (player, line) =>
            {
                run(player, line);
                return null;
            }
        );

    /// <summary>
    /// A web path, answered in a transaction: with a text, with bytes, with any other object as JSON, or with null for "not found".
    /// What takes long is answered with an <see cref="Errand"/>. Anybody can ask, so nothing that is kept may change: the host refuses that.
    /// </summary>
    public void Web(string path, Func<WebCall, object?> answer) => WebPaths.Add(path, new WebRoute(answer, IsOpen: true));

    /// <summary>The same for what may change something, and looks by itself for a key of its own, such as a password.</summary>
    public void WebWithKey(string path, Func<WebCall, object?> answer) => WebPaths.Add(path, new WebRoute(answer));

    /// <summary>
    /// The same for who is signed in, as the address says with "uin" and "loginkey", and isn't refused by what is asked once for each request. From
    /// others nothing is read but the address.
    /// </summary>
    public void WebOfAccount(string path, int mostBytes, Action<WebCall> admit, Func<WebCall, object?> answer) =>
        WebPaths.Add(path, new WebRoute(answer, false, admit, mostBytes));

    /// <summary>All paths that begin so, served beside the game thread: for files, which need no documents.</summary>
    public void WebFolder(string prefix, RequestDelegate serve) => WebFolders.Add((prefix, serve));

    public void Keep(BootyItemType type, IKeeper keeper) => m_keepers.Add((type, null), keeper);

    /// <summary>Goods of this use don't lie in the bag, as the chips of weapons don't.</summary>
    public void Keep(GoodsFuncType use, IKeeper keeper) => m_keepers.Add((BootyItemType.BOOTY_ITEM_TYPE_GOODS, use), keeper);

    public IKeeper? FindKeeper(BootyItemType type, GoodsFuncType? use) =>
        m_keepers.GetValueOrDefault((type, use)) ?? m_keepers.GetValueOrDefault((type, null));

    public static Player PlayerOf(World world, Caller caller) =>
        world.Players.Find(caller.Session.RoleId) ?? throw new Refusal(Why.LoginExpired);

    private void Add<TRequest>(Func<IMessage>? newReply, Action<World, Caller, IMessage, IMessage?> answer)
        where TRequest : IMessage => m_requests.Add(CommandOf<TRequest>.Id, new Route(typeof(TRequest), newReply, answer));
}

/// <summary>The words after a developers' command.</summary>
internal sealed record GmLine(string[] Words)
{
    public string Rest => string.Join(' ', Words);

    /// <summary>Refuses anything but a number from 1 to a thousand million.</summary>
    public int Number(int index) =>
        int.TryParse(Words.ElementAtOrDefault(index), out var number) && number is >= 1 and <= 1_000_000_000
            ? number
            : throw new Refusal(Texts.Server.GmNumber, index + 1);
}

/// <param name="IsOpen">For everybody, and so changes nothing.</param>
/// <param name="Admit">May refuse an account before the body is read; null when no login key is wanted.</param>
/// <param name="MostBytes">Of the body that an account may send.</param>
internal sealed record WebRoute(Func<WebCall, object?> Answer, bool IsOpen = false, Action<WebCall>? Admit = null, int MostBytes = 0);

/// <summary>An answer that first needs long work. That is done beside the game thread, and what it leads to answers in a transaction of its own.</summary>
internal sealed record Errand(Func<Func<object?>> Work);

/// <summary>A web request: the values of its query and form, whose names may be in any case, an uploaded file's bytes under its field's name, and any other body.</summary>
/// <param name="From">The sender's address, as <see cref="Visitor"/> has it.</param>
internal sealed record WebCall(ulong From, Dictionary<string, string> Values, Dictionary<string, byte[]> Files, byte[] Body)
{
    /// <summary>In which it is answered.</summary>
    public string Language { get; init; } = Multilingual.own;

    public string this[string name] => Values.GetValueOrDefault(name, "");

    /// <summary>0 for what is no number.</summary>
    public ulong Number(string name) => ulong.TryParse(this[name], out var number) ? number : 0;
}
