/*
 * Checks which star number a cell shows and how a fraction becomes a whole percentage.
 */
namespace Holm.Game.Tests;

public sealed class FashionTests
{
    [Theory]
    [InlineData(0, "0 0 0 0 0")]
    [InlineData(3, "1 2 3 0 0")]
    [InlineData(7, "6 7 3 4 5")]
    [InlineData(10, "6 7 8 9 10")]
    [InlineData(11, "11 7 8 9 10")]
    public void Stars_beyond_five_cover_the_older_ones(uint star, string cells) =>
        Assert.Equal(cells, string.Join(' ', Enumerable.Range(0, 5).Select(cell => FashionStarNode.StarInCell(star, cell))));

    /// <summary>
    /// 0.59f lies just below 0.59 and must still give 59, while 0.125f gives 12 and isn't rounded
    /// up.
    /// </summary>
    [Theory]
    [InlineData(0.53f, 53)]
    [InlineData(0.59f, 59)]
    [InlineData(0.125f, 12)]
    [InlineData(0.337f, 33)]
    public void Percent_is_cut_off_but_not_by_the_noise_of_a_float(float value, int percent) =>
        Assert.Equal(percent, ZavMath.WholePercent(value));
}
