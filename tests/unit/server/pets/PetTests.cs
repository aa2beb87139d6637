namespace Holm.Server.Tests;

/// <summary>The rules of pets, the wishing star, comics and the codex that no window lets a player run into.</summary>
public sealed class PetTests : IDisposable
{
    private readonly TestServer m_server = new();

    public void Dispose() => m_server.Dispose();

    [Fact]
    public void A_whole_pet_comes_at_its_own_star_and_further_ones_become_name_tags()
    {
        var client = Enter(30, "additem 33003 3");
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
        client.Ask<CSPetBattleRes>(LineUp(1, 0));

        client.Refusal<CSPetBattleRes>(LineUp(first, second));
        var fighter = FighterOf<Pets>(client);
        Assert.Equal((1, 1u), (fighter.BattlePetData.PetCnt, fighter.BattlePetData.PetList[0].PetID));
    }

    [Fact]
    public void The_wishing_star_breaks_through_at_the_end_of_a_stage_and_only_there()
    {
        var client = Enter(60, "additem 1041 999", "additem 1042 9");
        Assert.Equal(Texts.StarWish.LevelFirst, client.Refusal<CSStarWishBreakRes>(new CSStarWishBreakReq()));
        for (var level = 1; level < 10; level++)
            client.Ask<CSStarWishLevelRes>(new CSStarWishLevelReq());
        Assert.Equal(Texts.StarWish.BreakFirst, client.Refusal<CSStarWishLevelRes>(new CSStarWishLevelReq()));

        client.Ask<CSStarWishBreakRes>(new CSStarWishBreakReq());
        var star = client.Last<CSNotifyStarWishData>();
        Assert.Equal((10u, 2u), (star.Level, star.Stage));
        Assert.Equal(Texts.StarWish.LevelFirst, client.Refusal<CSStarWishBreakRes>(new CSStarWishBreakReq()));
    }

    [Fact]
    public void A_wish_waits_for_the_star_s_level_and_takes_its_grade_into_battle()
    {
        var (client, coins) = (Enter(60, "additem 1041 999", "additem 1043 5"), new CSStarWishOptionUpReq { OptionType = 1 });
        for (var level = 1; level < 6; level++)
        {
            Assert.Equal(Texts.StarWish.LevelFirst, client.Refusal<CSStarWishOptionUpRes>(coins));
            client.Ask<CSStarWishLevelRes>(new CSStarWishLevelReq());
        }
        client.Ask<CSStarWishOptionUpRes>(coins);

        var fighter = FighterOf<StarWish>(client);
        var wishes = fighter.WishPoolOptionLvList.Take(fighter.WishPoolOptionLvCnt).Select(wish => (wish.OptionType, wish.OptionLv));
        Assert.Equal([(1, 2), (2, 1), (4, 1)], wishes);
    }

    [Theory]
    [InlineData(new[] { 1, 2 }, 7, false)]
    [InlineData(new[] { 1, 2, 3 }, 7, true)]
    [InlineData(new[] { 4 }, 7, true)]
    [InlineData(new[] { 4 }, 8, false)] // its chapter isn't won
    public void A_later_series_opens_with_the_one_before_begun_or_the_one_before_that_whole(int[] owned, int wanted, bool isGiven)
    {
        var client = Enter(30);
        foreach (var comic in owned)
            client.Ask<CSActiveManhuaRes>(new CSActiveManhuaReq { ManhuaID = comic });
        Assert.Equal(isGiven, client.Try<CSActiveManhuaRes>(new CSActiveManhuaReq { ManhuaID = wanted }).Result.Ret == 0);
    }

    [Fact]
    public void A_slot_takes_an_owned_skill_that_the_other_lacks_and_an_empty_one_is_not_listed()
    {
        var client = Enter(30);
        client.Ask<CSActiveManhuaRes>(new CSActiveManhuaReq { ManhuaID = 1 });
        client.Ask<CSActiveManhuaRes>(new CSActiveManhuaReq { ManhuaID = 2 });
        client.Ask<CSSetManhuaBattleRes>(new CSSetManhuaBattleReq { ManhuaID = 1, Pos = 2 });
        foreach (var comic in new[] { 1, 2, 3 })
            client.Refusal<CSSetManhuaBattleRes>(new CSSetManhuaBattleReq { ManhuaID = comic, Pos = 1 });

        client.Ask<CSSetManhuaBattleRes>(new CSSetManhuaBattleReq { Pos = 2 });
        Assert.Equal(0, client.Last<CSNotifyManhuaBattleData>().ManhuaBattleCount);
    }

    [Fact]
    public void The_codex_pays_once_and_keeps_a_weapon_apart_from_the_monster_of_its_id()
    {
        var client = Enter(30);
        var end = new CSBattlePlayerRunData { WeaponRecordDataCnt = 1 };
        end.WeaponRecordDataList[0] = new() { WeaponId = 101, MaxMergeLv = 2 };
        m_server.Visit(
            client,
            player =>
            {
                player.World.Use<Codex>().OnStagePlayed(player, new ChapterConfig(), end);
                return 0;
            }
        );

        client.Ask<CSRecvTuJianRes>(new CSRecvTuJianReq { Type = 2, ID = 1011 });
        Assert.Equal(Why.Claimed, client.Refusal<CSRecvTuJianRes>(new CSRecvTuJianReq { Type = 2, ID = 1011 }));
        Assert.Equal(Why.NothingToClaim, client.Refusal<CSRecvTuJianRes>(new CSRecvTuJianReq { Type = 1, ID = 1011 }));
        Assert.Equal(Why.NothingToClaim, client.Refusal<CSRecvTuJianRes>(new CSRecvTuJianReq { Type = 2, ID = 1013 }));
    }

    private static CSPetBattleReq LineUp(uint first, uint second) => new() { PetCnt = 2, PetList = [first, second, 0] };

    private CSBattlePlayerBaseData FighterOf<T>(TestClient client)
        where T : Feature =>
        m_server.Visit(
            client,
            player =>
            {
                var fighter = new CSBattlePlayerBaseData();
                player.World.Use<T>().FillFighter(player, new ChapterConfig(), fighter);
                return fighter;
            }
        );

    private TestClient Enter(int level, params string[] commands) =>
        m_server.Enter("Mara", ["passchapter 1007", $"setlevel {level}", "addmoney 2 500000", .. commands]);
}
