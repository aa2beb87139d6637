/*
 * Publishes three versions for two programs and asks over the web whether a client is offered a
 * newer one for its own.
 */
namespace Holm.Server.Tests;

public sealed class VersionTests
{
    [Theory]
    [InlineData("1.0.0.1.1", "old", "1.0.0.1.2")]
    [InlineData("1.0.0.1.2", "old", null)]
    [InlineData("1.0.0.1.1", "another", null)] // an engine that nothing was published for
    [InlineData("2.0.0.1.1", "new", "2.0.0.1.10")]
    [InlineData("1.0.0.1.11", "old", null)] // built after the last publishing
    public void A_client_is_offered_the_newest_version_for_its_own_program(string own, string program, string? offered)
    {
        using var server = new TestServer();
        // The versions are chosen so that order by text fails: 1.10 is newer than 1.9 only by
        // number. An offer joins app and version, as 2.0.0 and 1.10 make 2.0.0.1.10.
        Publish("1.2", "1.0.0", "old");
        Publish("1.9", "2.0.0", "new");
        Publish("1.10", "2.0.0", "new");

        var answer = server.Connect().Web($"/version?ver={own}&program={program}");
        Assert.Equal(offered != null ? 1 : 0, answer.GetProperty("update").GetInt32());
        Assert.Equal(offered ?? own, answer.GetProperty("version").GetString());

        void Publish(string version, string app, string program)
        {
            var folder = Directory.CreateDirectory(Path.Combine(server.Folder, "published", version)).FullName;
            File.WriteAllText(Path.Combine(folder, "root.bytes"), $$"""{"ver":"{{version}}","app":"{{app}}","program":"{{program}}"}""");
        }
    }
}
