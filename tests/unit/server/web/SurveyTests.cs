/*
 * Answers the survey over HTTP as a browser would and takes a page that starts with "Thank you" as
 * success. The refused attempts come before the good one, because the survey can be finished only
 * once.
 */
namespace Holm.Server.Tests;

public sealed class SurveyTests
{
    [Fact]
    public async Task Only_its_own_address_and_whole_answers_finish_the_survey()
    {
        using var server = new TestServer();
        using var web = new HttpClient();
        var (mara, other) = (server.Enter("Mara", "setlevel 20"), server.Enter("Olaf", "setlevel 20"));
        server.Pass(TimeSpan.FromDays(14));

        Assert.False(await Answer(other, "0,1,2"));
        Assert.False(await Answer(mara, "0,1"));
        Assert.False(await Answer(mara, "0,1,3"));
        Assert.True(await Answer(mara, "0,1,2"));
        Assert.False(await Answer(mara, "0,1,2"));

        async Task<bool> Answer(TestClient keyOf, string answers)
        {
            // The address carries the key of keyOf, but Mara's role is appended, so Olaf's key
            // must not open her survey.
            var address = server
                .Visit(keyOf, player => player.World.Use<SurveyPage>().AddressFor(player))
                .Replace("/survey?", "/survey/answers?");
            return (await web.GetStringAsync($"{address}{mara.RoleId}&answers={answers}")).StartsWith(
                "Thank you",
                StringComparison.Ordinal
            );
        }
    }
}
