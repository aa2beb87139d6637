/*
 * Checks three calculations on plain data: merging reward lists, trimming gem stacks and writing
 * the step of an attribute.
 */
namespace Holm.Game.Tests.Items;

/// <summary>The sums behind the windows of items that no journey reaches.</summary>
public sealed class ItemTests
{
    [Fact]
    public void Rewards_add_up_only_when_kind_id_and_each_parameter_are_equal()
    {
        const int Goods = 1,
            Gold = 2,
            Ore = 6,
            GuildCoins = 12;
        var first = List(Award(Gold, 0, 100), Award(Ore, 0, 1), Award(Goods, 7, 2, 1, 11));
        var second = List(Award(Gold, 2, 50), Award(GuildCoins, 0, 4), Award(Goods, 7, 3, 11, 1), Award(Goods, 7, 5, 1, 11));

        var merged = ItemHelper.MergeTwoBootyList(first, second);
        // Gold adds up to 100 + 50 although its ids differ, and the goods with parameters 1 and 11
        // to 2 + 5. Swapped parameters stay a separate entry. New entries follow those of the
        // first list in their own order. Only the first AwardItemCnt elements count.
        Assert.Equal([150, 1, 7, 4, 3], merged.AwardItem.Take(merged.AwardItemCnt).Select(award => award.AwardItemCnt));
        // Merging must leave its inputs unchanged.
        Assert.Equal(100, first.AwardItem[0].AwardItemCnt);
        Assert.Equal(60, ItemHelper.MergeBootyList(List([.. Enumerable.Range(1, 60).Select(id => Award(Goods, id, 1))])).AwardItemCnt);

        static CSBootyAwardList List(params CSBootyAwardItem[] awards) => new() { AwardItemCnt = awards.Length, AwardItem = awards };

        static CSBootyAwardItem Award(int type, int id, int count, int first = 0, int second = 0) =>
            new()
            {
                AwardItemType = type,
                AwardItemID = id,
                AwardItemCnt = count,
                AwardItemParam = [first, second, 0],
            };
    }

    /// <summary>
    /// Ten stacks hold 23 gems; batches of 4 leave 3 over, so 20 are sent. Nine stacks hold 19 and
    /// stay as they are.
    /// </summary>
    [Theory]
    [InlineData("3 1 2 2 3 2 2 2 2 4", "2 2 1 3 2 2 2 2 4")]
    [InlineData("3 1 2 2 3 2 2 2 2", "3 1 2 2 3 2 2 2 2")]
    public void Only_a_full_group_of_gems_is_trimmed_to_whole_batches(string stacks, string sent)
    {
        var group = new CSGemComposeGroup();
        foreach (var count in stacks.Split(' '))
            group.CostList[group.CostCnt++].CostNum = int.Parse(count, System.Globalization.CultureInfo.InvariantCulture);
        Assert.Equal(sent, string.Join(' ', GemOneClickComUI.HandleOverflow(group, 4).CostList.Select(cost => cost.CostNum)));
    }

    /// <summary>
    /// The second number is the step itself, not the next value. Only a positive step gets a plus,
    /// so zero is written as -0. Percentages are rounded to one decimal: 1.95 becomes 2.
    /// </summary>
    [Theory]
    [InlineData(0.0195f, 0.021f, true, false, "2% +2.1%")]
    [InlineData(-0.016f, -0.017f, true, false, "-1.6% -1.7%")]
    [InlineData(7.4f, 0, false, true, "7 (-0)")]
    public void A_step_of_an_attribute_is_written_with_its_sign(float now, float next, bool isPercent, bool inBrackets, string written)
    {
        var row = new EquipProTipItemParam("", now, next, isPercent: isPercent, isShowBracket: inBrackets);
        Assert.Equal(written, $"{row.CurrentText} {row.ChangeText}");
    }
}
