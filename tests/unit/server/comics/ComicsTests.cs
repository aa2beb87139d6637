/*
 * Activates comics over the client's messages and checks which further ones the server then opens,
 * and which of them a battle slot accepts.
 */
namespace Holm.Server.Tests;

/// <summary>The rules of comics that no window lets a player run into.</summary>
public sealed class ComicsTests : IDisposable
{
    private readonly TestServer m_server = new();

    public void Dispose() => m_server.Dispose();

    /// <summary>
    /// Comics 1 to 3 act as one series, 4 belongs to the next and 7 to the one after. So 7 opens
    /// with 4 alone or with 1, 2 and 3 together, but not with 1 and 2.
    /// </summary>
    [Theory]
    [InlineData(new[] { 1, 2 }, 7, false)]
    [InlineData(new[] { 1, 2, 3 }, 7, true)]
    [InlineData(new[] { 4 }, 7, true)]
    [InlineData(new[] { 4 }, 8, false)] // its chapter isn't won
    public void A_later_series_opens_with_the_one_before_begun_or_the_one_before_that_whole(int[] owned, int wanted, bool isGiven)
    {
        var client = m_server.Enter("Mara", "passchapter 1007", "setlevel 30");
        foreach (var comic in owned)
            client.Ask<CSActiveManhuaRes>(new CSActiveManhuaReq { ManhuaID = comic });
        Assert.Equal(isGiven, client.Try<CSActiveManhuaRes>(new CSActiveManhuaReq { ManhuaID = wanted }).Result.Ret == 0);
    }

    [Fact]
    public void A_slot_takes_an_owned_skill_that_the_other_lacks_and_an_empty_one_is_not_listed()
    {
        var client = m_server.Enter("Mara", "passchapter 1007", "setlevel 30");
        client.Ask<CSActiveManhuaRes>(new CSActiveManhuaReq { ManhuaID = 1 });
        client.Ask<CSActiveManhuaRes>(new CSActiveManhuaReq { ManhuaID = 2 });
        client.Ask<CSSetManhuaBattleRes>(new CSSetManhuaBattleReq { ManhuaID = 1, Pos = 2 });
        // Comic 1 sits in slot 2 already and 3 isn't owned. All three refusals must leave slot 1
        // empty, or the count below wouldn't reach 0.
        foreach (var comic in new[] { 1, 2, 3 })
            client.Refusal<CSSetManhuaBattleRes>(new CSSetManhuaBattleReq { ManhuaID = comic, Pos = 1 });

        // Without a ManhuaID the request empties the slot.
        client.Ask<CSSetManhuaBattleRes>(new CSSetManhuaBattleReq { Pos = 2 });
        Assert.Equal(0, client.Last<CSNotifyManhuaBattleData>().ManhuaBattleCount);
    }
}
