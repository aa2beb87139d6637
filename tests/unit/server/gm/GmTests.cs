/*
 * Sends console commands as a client does and checks that a bad one, or one on a server for
 * players, changes nothing.
 */
namespace Holm.Server.Tests;

public sealed class GmTests : IDisposable
{
    private readonly TestServer m_server = new();

    public void Dispose() => m_server.Dispose();

    [Theory]
    [InlineData("additem 101 -5")]
    [InlineData("additem 999999 1")]
    [InlineData("additem 20101 1000000")]
    [InlineData("addmoney 99 1")]
    [InlineData("addmoney 2 99999999999")]
    [InlineData("settime 2020-01-01 00:00:00")]
    [InlineData("setlevel 9000")]
    [InlineData("dance")]
    public void A_wrong_command_says_so_and_does_nothing(string line)
    {
        var client = m_server.Enter();
        Assert.StartsWith("error: ", client.Try<CSGMRes>(new CSGMReq { input = line }).msg);
        // The error must be the only message; a command that had done something would have sent
        // news of it too.
        Assert.Single(client.Heard);
    }

    [Fact]
    public void A_players_server_takes_no_commands()
    {
        // Takes effect with the restart, so the client enters afterwards.
        m_server.IsDeveloper = false;
        m_server.Restart();
        var client = m_server.Enter();
        Assert.StartsWith("error: ", client.Try<CSGMRes>(new CSGMReq { input = "addmoney 2 5" }).msg);
        // Had the command worked, this would be 505.
        Assert.Equal(500u, client.Base.Gold);
    }
}
