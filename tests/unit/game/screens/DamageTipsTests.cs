/*
 * Checks the numbers that float up from hits: how they are shortened, which of them are shown in a
 * crowd and which look they get. The tests call the deciding methods directly, without a screen.
 */
namespace Holm.Game.Tests;

using Holm.Battle;

public sealed class DamageTipsTests
{
    /// <summary>
    /// 1250 gives 1.2 and not 1.3, and from a hundred units on no decimal is left: 123,456,789
    /// becomes 123.
    /// </summary>
    [Theory]
    [InlineData(1234, false, 1.2)]
    [InlineData(1250, false, 1.2)]
    [InlineData(100_000, false, 100)]
    [InlineData(2_500_000, true, 2.5)]
    [InlineData(123_456_789, true, 123)]
    public void Large_numbers_are_shortened(long amount, bool inMillions, double value) =>
        Assert.Equal((inMillions ? Texts.Battle.Millions : Texts.Battle.Thousands, value), DamageTipsMgr.Shorten(amount));

    [Fact]
    public void In_a_crowd_only_hits_that_count_get_a_number()
    {
        var sizes = new NumberSizes();
        // Fifty hits of 1000 set the measure. A hit of 40 is then small: told at 5, dropped at 30
        // unless it is critical.
        foreach (var _ in Enumerable.Range(0, 50))
            sizes.Of(new DamageInfo { damage = 1000 });
        var (tick, critical) = (new DamageInfo { damage = 40 }, new DamageInfo { damage = 40, isCrit = true });
        Assert.True(sizes.IsTold(tick, 5));
        Assert.False(sizes.IsTold(tick, 30));
        Assert.True(sizes.IsTold(critical, 30));
        Assert.True(sizes.IsTold(new DamageInfo { damage = 1001 }, 30));
    }

    /// <summary>
    /// The rows go from the strongest rule to the weakest. Negative damage is a heal even if
    /// critical, a critical hit hides the ratio, and the ratio's sign hides the element, which
    /// shows only at ratio 0.
    /// </summary>
    [Theory]
    [InlineData(-250, true, 0, 0, DamageType.AddHp)]
    [InlineData(90, true, 2, 1, DamageType.Crit)]
    [InlineData(90, false, 2, 1, DamageType.ADDHit)]
    [InlineData(90, false, 2, -1, DamageType.ReductionHit)]
    [InlineData(90, false, 2, 0, DamageType.MagicIce)]
    [InlineData(90, false, 1, 0, DamageType.NormalDamage)]
    public void A_heal_comes_before_a_critical_hit_and_that_before_its_element(
        long damage,
        bool isCrit,
        int element,
        int ratio,
        DamageType look
    ) =>
        Assert.Equal(
            look,
            DamageTipsMgr.KindOf(
                new DamageInfo
                {
                    damage = damage,
                    isCrit = isCrit,
                    magicType = element,
                    m_totalDamageRatio = ratio,
                }
            )
        );
}
