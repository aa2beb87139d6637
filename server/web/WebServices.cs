/*
 * Maps the paths a client requests while logging in to response text, mostly JSON. Answer picks
 * the reply by path: LogIn checks the account and issues a login key, ListServers describes the
 * single world and the role held there, and the rest are fixed texts or built from the address. A
 * null result means an unknown path, which WebConnection turns into a 404, so a known path must
 * return text even when it reports a failure.
 */
using System.Text.Json;

namespace Holm.Server;

/// <summary>What the login asks for before it reaches the game server.</summary>
internal sealed class WebServices(Accounts accounts, RoleStore roles, string address, int gamePort)
{
    /// <summary>
    /// Sent as ret in the reply to a failed login; success sends 0.
    /// </summary>
    private const int WrongPassword = 1;

    // Of the agreement the game shows the address that it gets, as a page.
    private const string Agreement = """
        This copy of the game runs on your own machine.

        Your account, your progress and your settings stay in your user folder on this machine. Nothing is sent anywhere else, and nobody else can read it from here.

        Delete that folder, and everything is gone for good.
        """;

    /// <summary>The text for a path; null when there is nothing.</summary>
    public string? Answer(string path, Dictionary<string, string> query) =>
        path switch
        {
            "/auth" => JsonSerializer.Serialize(LogIn(query.GetValueOrDefault("uuid", ""), query.GetValueOrDefault("passwd", ""))),
            "/servers" => JsonSerializer.Serialize(ListServers(uint.TryParse(query.GetValueOrDefault("uin"), out var uin) ? uin : 0)),
            "/notices" => """{"list":[]}""",
            "/agreement" => JsonSerializer.Serialize(
                new
                {
                    title = query.GetValueOrDefault("openType") == "yinsi" ? "Privacy" : "Agreement",
                    content_url = address + "/agreement.txt",
                }
            ),
            "/agreement.txt" => Agreement,
            "/stop" => """{"stop_reason":""}""",
            _ => null,
        };

    /// <summary>
    /// Failure is an ordinary JSON reply with its own ret, not null, because null would reach the
    /// client as a 404 instead of a refused login.
    /// </summary>
    private object LogIn(string name, string password)
    {
        // An empty name is turned away before the accounts are asked at all. It gets the same
        // reply as a wrong password.
        if (name == "" || accounts.LogIn(name, password) is not { } account)
            return new { ret = WrongPassword, info = "wrong password" };
        // A new login key is requested on each successful login. The uin goes out twice, as a
        // number and as text in accountname.
        return new
        {
            ret = 0,
            info = "",
            uin = account.Uin,
            authtime = DateTimeOffset.UtcNow.ToUnixTimeSeconds(),
            loginkey = accounts.NewLoginKey(account),
            channelname = "local",
            channeltype = 0,
            accountname = account.Uin.ToString(),
            createtime = account.CreateTime.ToString(),
            is_bind_guest = 0,
            regionid = 0,
        };
    }

    /// <summary>
    /// A missing or unreadable uin arrives here as 0. The world is listed whether or not a role is
    /// found; only the two role lists depend on it.
    /// </summary>
    private object ListServers(uint uin)
    {
        var role = roles.Find(uin);
        return new
        {
            world_list = new[]
            {
                new
                {
                    // The same id is a number here but text in the two lists below, so a change of
                    // type in one place does not carry over to the others.
                    world_id = Lobby.WorldId,
                    world_name = "Holm",
                    state = "open|run|new",
                    conn_ip = "127.0.0.1",
                    conn_port = gamePort,
                    enter_svr_notice = "",
                    uin_open_time = 0,
                    ispingshen = 0,
                },
            },
            last_vist_worlds = role == null ? Array.Empty<string>() : [$"{Lobby.WorldId}"],
            role_world_ids = role == null ? [] : new[] { new { world_id = $"{Lobby.WorldId}", level = $"{role.Level}" } },
        };
    }
}
