/*
 * Drives pets through client requests against a private test server and checks both the replies
 * and the state the server keeps. Each test enters one player through the shared helper, which
 * prepares chapter, level and money before the test's own goods. Refusals are compared by their
 * reason, so a request that fails for another cause doesn't pass.
 */
namespace Holm.Server.Tests;

/// <summary>The rules of pets that no window lets a player run into.</summary>
public sealed class PetTests : IDisposable
{
    private readonly TestServer m_server = new();

    public void Dispose() => m_server.Dispose();

    [Fact]
    public void A_whole_pet_comes_at_its_own_star_and_further_ones_become_name_tags()
    {
        var client = Enter(30, "additem 33003 3");
        // Of the three, the first becomes the pet and the other two become 20 tags each, hence 40.
        var reply = client.Ask<CSItemUseRes>(new CSItemUseReq { ItemID = 33003, ItemNum = 3 });

        var pet = client.Last<CSNotifyPetData>().PetList[0];
        Assert.Equal((3u, 4u, 1u), (pet.PetID, pet.Star, pet.Level));
        Assert.Equal(40, m_server.Visit(client, player => player.Wallet.CountGoods(33103)));
        Assert.Equal(1, (int)reply.BootyAwardList.AwardItemCnt);
        Assert.Equal(Why.Owned, client.Refusal<CSPetActiveRes>(new CSPetActiveReq { PetID = 3 }));
    }

    [Fact]
    public void Tags_that_would_have_called_a_pet_turn_into_gold_when_it_comes_whole()
    {
        var client = Enter(30, "additem 33103 9999", "additem 33003 1");
        // Counted after entering, so the test holds whatever amount of tags and gold the setup
        // left.
        var (tags, gold) = Count();
        client.Ask<CSItemUseRes>(new CSItemUseReq { ItemID = 33003, ItemNum = 1 });
        Assert.Equal((tags - 20, gold + 20 * 300), Count());

        (long, long) Count() =>
            m_server.Visit(
                client,
                static player => (player.Wallet.CountGoods(33103), (long)player.Wallet.Count(CurrencyType.CURRENCY_GOLD))
            );
    }

    [Fact]
    public void Every_tenth_biscuit_brings_a_pet_and_none_is_laid_without_having_it()
    {
        // Two tens use up 20 of the 29, and the 9 left are one short of a third.
        var client = Enter(30, "additem 133 29");
        var ten = new CSBuyBoxReq { BoxID = 301, IsTen = 1 };
        for (var i = 0; i < 2; i++)
            Assert.Contains(client.Ask<CSBuyBoxRes>(ten).BootyList.AwardItem, won => won.AwardItemID is > 33000 and < 33100);
        Assert.Equal(Why.NotEnough, client.Refusal<CSBuyBoxRes>(ten));
    }

    [Fact]
    public void A_pet_stops_at_the_cap_of_its_star()
    {
        var client = Enter(30, "additem 33101 10", "additem 1031 999");
        client.Ask<CSPetActiveRes>(new CSPetActiveReq { PetID = 1 });
        // Nine steps take the pet from level 1 to 10; the tenth is refused.
        for (var level = 1; level < 10; level++)
            client.Ask<CSPetUpLevelRes>(new CSPetUpLevelReq { PetID = 1 });
        Assert.Equal(Texts.Pets.StarFirst, client.Refusal<CSPetUpLevelRes>(new CSPetUpLevelReq { PetID = 1 }));
    }

    [Theory]
    [InlineData(30, 1, 1)] // twice
    [InlineData(30, 3, 0)] // not owned
    [InlineData(23, 2, 1)] // the second slot is closed
    public void A_bad_line_up_leaves_the_old_one(int level, uint first, uint second)
    {
        var client = Enter(level, "additem 33101 10", "additem 33102 10");
        client.Ask<CSPetActiveRes>(new CSPetActiveReq { PetID = 1 });
        client.Ask<CSPetActiveRes>(new CSPetActiveReq { PetID = 2 });
        // Pet 1 alone is valid at both levels tested, so there is an old line-up to keep.
        client.Ask<CSPetBattleRes>(LineUp(1, 0));

        client.Refusal<CSPetBattleRes>(LineUp(first, second));
        var fighter = m_server.FighterOf<Pets>(client);
        Assert.Equal((1, 1u), (fighter.BattlePetData.PetCnt, fighter.BattlePetData.PetList[0].PetID));
    }

    /// <summary>
    /// The count stays 2 even when a slot is empty, which is written as 0.
    /// </summary>
    private static CSPetBattleReq LineUp(uint first, uint second) => new() { PetCnt = 2, PetList = [first, second, 0] };

    private TestClient Enter(int level, params string[] commands) =>
        m_server.Enter("Mara", ["passchapter 1007", $"setlevel {level}", "addmoney 2 500000", .. commands]);
}
