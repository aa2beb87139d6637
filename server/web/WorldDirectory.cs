namespace Holm.Server;

/// <summary>What the login asks for before it reaches the game server: worlds and the agreement.</summary>
internal sealed class WorldDirectory : Feature
{
    // Of the agreement the game shows the address that it gets, as a page.
    private const string Agreement = """
        This copy of the game runs on your own machine.

        Your account, your progress and your settings stay in your user folder on this machine. Nothing is sent anywhere else, and nobody else can read it from here.

        Nothing in the game costs real money. The other players are made up, unless somebody joins your server.

        Delete that folder, and everything is gone for good.
        """;

    public override void Route(Routes routes)
    {
        routes.Web("/servers", ListWorlds);
        routes.Web("/agreement", NameAgreement);
        routes.Web("/agreement.txt", _ => Agreement);
        routes.Web("/stop", _ => new { stop_reason = IsRunning(Population.HomeWorld) ? "" : Trouble });
        routes.Web("/trouble", _ => new { text = Trouble });
    }

    private string Trouble => World.Trouble is { } trouble ? Tables.Text(trouble) : "";

    public bool IsRunning(int worldId) => worldId == Population.HomeWorld && World.Database.State != StoreState.InUse;

    private object NameAgreement(WebCall call) =>
        new { title = call["openType"] == "yinsi" ? "Privacy" : "Agreement", content_url = World.Listeners.WebAddress + "/agreement.txt" };

    private object ListWorlds(WebCall call)
    {
        var roles = Store.Find<Account>(call.Number("uin"))?.Roles ?? [];
        return new
        {
            world_list = new[]
            {
                new
                {
                    world_id = Population.HomeWorld,
                    world_name = "Holm",
                    state = IsRunning(Population.HomeWorld) ? "open|run|new" : "open",
                    conn_ip = World.Listeners.Host,
                    conn_port = World.Listeners.GamePort,
                    enter_svr_notice = "",
                    uin_open_time = 0,
                    ispingshen = 0,
                },
            },
            last_vist_worlds = roles.Keys.Select(world => $"{world}").ToList(),
            role_world_ids = roles.Select(role => new { world_id = $"{role.Key}", level = $"{Players.Get(role.Value).Level}" }).ToList(),
        };
    }
}
