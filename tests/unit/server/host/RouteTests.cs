/*
 * Reads the game's sources as text and checks that the requests named there have a route on a test
 * server, and that each registered route makes the reply which ReplyTo derives from its request's
 * name.
 */
using System.Reflection;
using System.Text.RegularExpressions;

namespace Holm.Server.Tests;

/// <summary>The game's sources beside the server's routes.</summary>
public sealed partial class RouteTests : IDisposable
{
    private static readonly Dictionary<string, Type> s_messages = typeof(CSPkg)
        .Assembly.GetTypes()
        .Where(type => type.IsDefined(typeof(MessageAttribute)))
        .ToDictionary(type => type.Name);

    private readonly TestServer m_server = new();

    /// <summary>
    /// The group leaves out the prefix, so CSFooReq, Cmd.FooReq and Cmd.CSFooReq all yield FooReq,
    /// to which the test puts CS again.
    /// </summary>
    [GeneratedRegex(@"\b(?:CS|Cmd\.(?:CS)?)(\w+(?:Req|IsRead|TriggerReport))\b")]
    private static partial Regex Request { get; }

    public void Dispose() => m_server.Dispose();

    [Fact]
    public void Every_request_that_the_game_names_is_answered_with_its_own_reply()
    {
        var routes = m_server.Server.Visit(world => world.Routes.Requests.Values.ToDictionary(route => route.Request.Name));
        var named = Directory
            .EnumerateFiles(TestServer.InRepository("src/game"), "*.cs", SearchOption.AllDirectories)
            .Where(file => !file.Split(Path.DirectorySeparatorChar).Contains("obj"))
            .SelectMany(file => Request.Matches(File.ReadAllText(file)))
            .Select(found => "CS" + found.Groups[1].Value)
            .Where(s_messages.ContainsKey)
            .ToHashSet();

        // Asked in one direction: a route that the sources don't name is no failure.
        Assert.Empty(named.Except(routes.Keys));
        // A name without a matching Res message, such as CSFooIsRead, which is turned into
        // CSFooIsRRes, expects null, so its route must have no NewReply.
        Assert.All(routes.Values, route => Assert.Equal(ReplyTo(route.Request), route.NewReply?.Invoke().GetType()));
    }

    // One request is answered by its own echo, and nobody waits to hear what a battle's record comes to.
    private static Type? ReplyTo(Type request) =>
        request == typeof(CSVipServiceRecordReq) ? request
        : request == typeof(CSLevelVerifyBattleReq) ? null
        : s_messages.GetValueOrDefault(request.Name[..^"Req".Length] + "Res");
}
