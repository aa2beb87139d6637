/*
 * Compares the numbers that players read with what the game does. Bonuses are measured by a Judge,
 * one case each through CheckAll, while the wishes need no battle: two tables are held against
 * each other.
 */
using Holm.Content.Balance;
using ResDef;

namespace Holm.Content.Tests;

/// <summary>What a text promises, the battle does.</summary>
public sealed class PromiseTests(GameContent content) : IClassFixture<GameContent>
{
    [Fact]
    public void Every_bonus_changes_what_its_text_names_by_about_as_much_as_it_says()
    {
        var tables = new GameTables(content.Target);
        var judge = new Judge(tables, BuildContentTests.Tried);
        content.CheckAll(new Bonuses(tables).All(), judge.Check);
    }

    [Fact]
    public void The_star_tells_what_a_wish_in_battle_gives()
    {
        const int Coins = 1;
        var tables = new GameTables(content.Target);
        var gifts = tables
            .All<WishPoolOptionLibCfg>()
            .ToLookup(static gift => (gift.OptionID, gift.Lv), static gift => $"{gift.Param[gift.OptionID == Coins ? 0 : 1]}");
        // The texts must match in order as well. A grade without any gift gets an empty list from
        // the lookup, and so fails if it tells of one.
        foreach (var grade in tables.All<StarWishOptionUpConfig>())
            Assert.Equal(
                gifts[((int)grade.OptionType, (int)grade.JieJi)],
                grade.AttrRate.Where(static told => !string.IsNullOrEmpty(told))
            );
    }
}
