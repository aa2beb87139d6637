/*
 * Plays the wishing star through real requests on a test server and checks when levelling,
 * breaking through and upgrading a wish are refused. Enter gives a role the chapter, level, gold
 * and items first, so that a refusal comes from the star's own order of steps.
 */
namespace Holm.Server.Tests;

/// <summary>The rules of the wishing star that no window lets a player run into.</summary>
public sealed class StarWishTests : IDisposable
{
    private readonly TestServer m_server = new();

    public void Dispose() => m_server.Dispose();

    [Fact]
    public void The_wishing_star_breaks_through_at_the_end_of_a_stage_and_only_there()
    {
        var client = Enter("additem 1041 999", "additem 1042 9");
        Assert.Equal(Texts.StarWish.LevelFirst, client.Refusal<CSStarWishBreakRes>(new CSStarWishBreakReq()));
        // Nine level-ups bring the star to level 10, where the next is refused until the break.
        // The break raises the stage to 2 and leaves the level at 10.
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
        var (client, coins) = (Enter("additem 1041 999", "additem 1043 5"), new CSStarWishOptionUpReq { OptionType = 1 });
        // Option 1 is refused in all five rounds, and goes through only after the fifth level-up.
        // In battle it then has grade 2, the others 1.
        for (var level = 1; level < 6; level++)
        {
            Assert.Equal(Texts.StarWish.LevelFirst, client.Refusal<CSStarWishOptionUpRes>(coins));
            client.Ask<CSStarWishLevelRes>(new CSStarWishLevelReq());
        }
        client.Ask<CSStarWishOptionUpRes>(coins);

        var fighter = m_server.FighterOf<StarWish>(client);
        var wishes = fighter.WishPoolOptionLvList.Take(fighter.WishPoolOptionLvCnt).Select(wish => (wish.OptionType, wish.OptionLv));
        Assert.Equal([(1, 2), (2, 1), (4, 1)], wishes);
    }

    private TestClient Enter(params string[] commands) =>
        m_server.Enter("Mara", ["passchapter 1007", "setlevel 60", "addmoney 2 500000", .. commands]);
}
