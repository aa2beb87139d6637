/*
 * Checks the generator TSRandom against known numbers of the Mersenne Twister, and the weighted
 * picks of RandomUtil built on it. Generators get fixed seeds, so a failure comes back on the next
 * run. RandomItem gathers its picks in a list passed by reference, which it creates when null and
 * otherwise adds to.
 */
namespace Holm.Battle.Tests;

public sealed class RandomTests
{
    [Fact]
    public void The_sequence_is_that_of_the_published_generator()
    {
        var random = new TSRandom(5489);
        Assert.Equal([3499211612, 581869302, 3890346734], new[] { random.genrand_int32(), random.genrand_int32(), random.genrand_int32() });
        // Three numbers are drawn above, so this draws the fourth to the 9999th.
        for (var i = 4; i < 10000; i++)
            random.genrand_int32();
        Assert.Equal(4123659995, random.genrand_int32()); // the ten thousandth
    }

    [Fact]
    public void Equal_bounds_draw_nothing()
    {
        var random = new TSRandom(-1);
        Assert.Equal(5, random.Next(5, 5));
        Assert.Equal(FP.One, random.Next(FP.One, FP.One));
        // A fresh generator gives its first number, so the two calls above took none.
        Assert.Equal(new TSRandom(-1).genrand_int32(), random.genrand_int32());
        // Bounds in the wrong order are swapped, and the upper one stays excluded.
        Assert.InRange(random.Next(7, 3), 3, 6);
    }

    /// <summary>
    /// The item without weight stands first in one case and last in the other, the two ends of the
    /// range of weights.
    /// </summary>
    [Theory]
    [InlineData(new uint[] { 0, 5, 5 }, 0)]
    [InlineData(new uint[] { 5, 0 }, 1)]
    public void Nothing_without_weight_is_picked(uint[] weights, int never)
    {
        var random = new TSRandom(3);
        var items = Enumerable.Range(0, weights.Length).ToList();
        for (var i = 0; i < 200; i++)
            Assert.NotEqual(never, RandomUtil.RandomOneItem(random, items, item => weights[item]));
    }

    [Fact]
    public void Picks_that_are_not_put_back_run_out()
    {
        var context = new BattleContext { random = new TSRandom(3) };
        List<string>? picks = null;
        // Three picks from two items fail, but the two that were made stay in the list.
        Assert.False(RandomUtil.RandomItem(context, ["a", "b"], 3, _ => 4, _ => false, ref picks, true));
        Assert.Equal(["a", "b"], picks!.Order());
        // The callback's true puts the item back, so "a" can be picked three times; 2 + 3 = 5.
        Assert.True(RandomUtil.RandomItem(context, ["a"], 3, _ => 4, _ => true, ref picks, false));
        Assert.Equal(5, picks!.Count);
    }

    [Fact]
    public void An_item_whose_weight_fell_meanwhile_drops_out_with_all_of_it()
    {
        var (context, rarePicks) = (new BattleContext { random = new TSRandom(3) }, 0);
        List<string>? picks = null;
        // The first pick of "rare" puts it back with its weight down from 1000 to 1; the second
        // returns false and removes it. The other seven picks must then all be "plain".
        RandomUtil.RandomItem(context, ["rare", "plain"], 9, Weight, item => item == "plain" || ++rarePicks < 2, ref picks, true);
        Assert.Equal((9, 2), (picks!.Count, rarePicks));

        uint Weight(string item) => item == "rare" && rarePicks == 0 ? 1000u : 1;
    }
}
