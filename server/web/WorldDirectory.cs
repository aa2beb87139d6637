/*
 * Tells a client which worlds exist, whether they can be entered and what the agreement and
 * privacy texts say. Route binds the paths; ListWorlds joins the fixed table of worlds with the
 * signed-in account's roles and the settings that Versions gives for the call. IsRunning decides a
 * world's state both in that list and in the reply to "/stop", so the two agree.
 */
namespace Holm.Server;

/// <summary>What the login asks for before it reaches the game server: worlds and the agreement.</summary>
internal sealed class WorldDirectory : Feature
{
    // An account has a role of its own in each. They share their people, boards and calendar.
    private static readonly Entry[] s_worlds =
    [
        new(Population.HomeWorld, Texts.Names.HolmKeep, true),
        new(2, Texts.Names.Frostgate, true),
        new(3, Texts.Names.OldQuarry, false),
    ];

    public override void Route(Routes routes)
    {
        routes.Web("/servers", ListWorlds);
        routes.Web("/agreement", NameAgreement);
        routes.Web("/agreement.txt", _ => Tables.Text(Texts.Login.AgreementText));
        routes.Web("/privacy.txt", _ => Tables.Text(Texts.Login.PrivacyText));
        // The id is read from the query as an unsigned 64-bit number, which is why WhyStopped
        // checks its range before casting.
        routes.Web("/stop", call => new { stop_reason = WhyStopped(call.Number("worldid")) });
        routes.Web("/trouble", _ => new { text = Trouble });
    }

    private string Trouble => World.Trouble is { } trouble ? Tables.Text(trouble) : "";

    /// <summary>
    /// Needs an open database as well as an entry marked open, so closing the database stops all
    /// worlds at once. An id that is not in the table counts as not running.
    /// </summary>
    public bool IsRunning(int worldId) => World.Database.IsOpen && s_worlds.Any(world => world.Id == worldId && world.IsOpen);

    /// <summary>
    /// A closed database is looked at first, so its trouble is reported rather than that of the
    /// world. The upper bound keeps the cast from wrapping: 4294967298 would otherwise become 2 and
    /// pass for an existing world.
    /// </summary>
    private string WhyStopped(ulong worldId) =>
        !World.Database.IsOpen ? Trouble
        : worldId <= int.MaxValue && IsRunning((int)worldId) ? ""
        : Tables.Text(Texts.Login.WorldClosed);

    // A mini game shows the text itself, all others the page.
    private object NameAgreement(WebCall call)
    {
        // Title, text and page are chosen together so that they cannot get mixed up. Any openType
        // other than "yinsi" gets the agreement.
        var (title, text, page) =
            call["openType"] == "yinsi"
                ? (Texts.Login.PrivacyTitle, Texts.Login.PrivacyText, "/privacy.txt")
                : (Texts.Login.AgreementTitle, Texts.Login.AgreementText, "/agreement.txt");
        return new
        {
            title = Tables.Text(title),
            content = Tables.Text(text),
            content_url = World.Listeners.WebAddress + page,
        };
    }

    private object ListWorlds(WebCall call)
    {
        // Where somebody plays is told to nobody else.
        var uin = Use<Accounts>().IsSignedIn(call) ? (uint)call.Number("uin") : 0;
        // Runs lazily, once for each of the two lists below, so players are looked up after Expect
        // has been called. Roles whose player is not found are left out, and without an account
        // both lists are empty.
        var roles =
            from role in Store.Find<Account>(uin)?.Roles ?? []
            let player = Players.Find(role.Value)
            where player != null
            select (World: $"{role.Key}", player.Role);
        // Browsers get a WebSocket address with the web port, other clients the bare host with the
        // game port. Scheme and port must change together.
        var isBrowser = call["h5"] == "1";
        if (uin != 0)
            Use<Login>().Expect(uin);
        // May be null; each field below then falls back to a neutral value: no worlds, update 0
        // and no ban.
        var gray = Use<Versions>().GrayFor(call);
        return new
        {
            gray_world = gray?.Worlds ?? [],
            gray_update = gray?.Update ?? new { update = 0 },
            ban_enter_other = gray is { BansOthers: true } ? 1 : 0,
            world_list = s_worlds
                .Select(world => new
                {
                    world_id = world.Id,
                    world_name = Tables.Text(world.Name),
                    state = IsRunning(world.Id) ? "open|run|new" : "",
                    conn_ip = isBrowser ? $"ws://{World.Listeners.Host}" : World.Listeners.Host,
                    conn_port = isBrowser ? World.Listeners.WebPort : World.Listeners.GamePort,
                    enter_svr_notice = "",
                    uin_open_time = 0,
                    ispingshen = 0,
                })
                .ToList(),
            auto_sign = World.Options.IsDeveloper ? 1 : 0,
            last_vist_worlds = roles.OrderByDescending(role => role.Role.LastLoginTime).Select(role => role.World).ToList(),
            role_world_ids = roles.Select(role => new { world_id = role.World, level = $"{role.Role.Level}" }).ToList(),
        };
    }

    private sealed record Entry(int Id, TextDefine Name, bool IsOpen);
}
