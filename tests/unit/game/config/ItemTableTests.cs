/*
 * Checks how ItemConfigDataMgr makes one kind of view out of goods, equipment, gems and weapon
 * elements, how GemMergePlan spends stacks of gems, and how equipment prefixes are listed. Table
 * rows go in through TableFiles.Put before the code that looks them up runs. The merge plan needs
 * no table, just a compose row and the stacks grouped by slot.
 */
namespace Holm.Game.Tests.Config;

public sealed class ItemTableTests : IDisposable
{
    private readonly TableFiles m_files = new();

    public void Dispose() => m_files.Dispose();

    [Fact]
    public void An_id_in_several_tables_is_goods_before_equipment()
    {
        m_files.Put(
            new GoodsConfig
            {
                ItemID = 901,
                NameText = "coin",
                IconName_Man = "m",
                IconName_Women = "w",
                GetWayID = [4, 0, 0, 0],
            }
        );
        m_files.Put(
            new EquipConfig { ItemID = 901 },
            new EquipConfig
            {
                ItemID = 902,
                DescriptionText = "hat",
                WearMinLv = -1,
            }
        );
        m_files.Put(
            new GemBaseConfig
            {
                ItemID = 903,
                Name = "ruby",
                Quality = 0x104,
            }
        );
        m_files.Put(
            new WeaponElementBaseConfig
            {
                ItemID = 904,
                Desc = "{0} and {1}",
                DescParamCnt = 2,
                DescParam1 = 0.5f,
                DescParam2 = 3,
                IsRare = 1,
            }
        );

        var views = new uint[] { 901, 902, 903, 904 }
            .Select(id => ItemConfigDataMgr.Instance.GetItemConfig(id)!)
            .ToArray();
        Assert.Equal(
            [ItemType.ITEM_GOODS, ItemType.ITEM_EQUIP, ItemType.ITEM_GEM, ItemType.ITEM_WEAPON_ELEMENT],
            views.Select(view => view.ItemType)
        );
        // The text has a different source in each table: goods without a description give an empty
        // one, a gem gives its Name, and a weapon element puts DescParam1 and DescParam2 into
        // Desc.
        Assert.Equal(["", "hat", "ruby", "0.5 and 3"], views.Select(view => view.Desc));
        // The gem's Quality of 0x104 comes out as 4, without its higher bits.
        Assert.Equal([0, 0, 4, 0], views.Select(view => (int)view.Quality));
        // The -1 of the hat and the tables that set no level all come out as 1.
        Assert.All(views, view => Assert.Equal(1, view.WearMinLv));
        Assert.Same(views[0], ItemConfigDataMgr.Instance.GetItemConfig(901));

        Assert.Equal("m", views[0].IconName);
        // The view exists already, so it has to choose its icon by the role's sex at each reading.
        Role.LogIn(new CSRoleBaseData { Sex = (byte)RoleBodyType.ROLE_BODY_FEMALE });
        Assert.Equal("w", views[0].IconName);

        m_files.Listen();
        Assert.Null(ItemConfigDataMgr.Instance.GetItemConfig(905));
        // Asked again on purpose: a missing id is reported at each lookup, so two lookups make two
        // errors.
        Assert.Null(ItemConfigDataMgr.Instance.GetItemConfig(905));
        Assert.Equal(2, m_files.Errors.Count());
    }

    /// <summary>
    /// A merge spends needNum gems, whichever stacks they lie in. With 2 and the stacks 3, 0, 2
    /// there are two merges: they take 3 from the first stack, skip the empty one and take 1 from
    /// the last. Too few gems, or a needNum of 0, make no group.
    /// </summary>
    [Theory]
    [InlineData(3, new uint[] { 2, 2, 5 }, new[] { 2, 2, 5 })]
    [InlineData(2, new uint[] { 1, 5 }, new[] { 1, 5 })]
    [InlineData(2, new uint[] { 3, 0, 2 }, new[] { 3, 1 })] // One gem is left over.
    [InlineData(3, new uint[] { 1, 1 }, null)]
    [InlineData(0, new uint[] { 5 }, null)]
    [InlineData(12, new uint[] { 1, 1, 1, 1, 1, 1, 1, 1, 1, 1, 1, 1 }, new[] { 1, 1, 1, 1, 1, 1, 1, 1, 1, 1 })] // No room for more stacks.
    [InlineData(2, new uint[] { 50 }, new[] { 40 })] // At most 20 merges.
    public void Gems_of_a_slot_merge_together(int needNum, uint[] stacks, int[]? costs)
    {
        var plan = new GemMergePlan();
        plan.Add(
            new GemComposeConfig { Quality = 4, NeedNum = needNum },
            new() { [5] = [.. stacks.Select((count, i) => new Stack((uint)i + 1, count))] }
        );
        if (costs == null)
        {
            Assert.Empty(plan.Groups);
            return;
        }
        var group = Assert.Single(plan.Groups);
        Assert.Equal((4, 5), (group.ComposeQuality, group.ComposePart));
        // Only the first CostCnt entries of CostList belong to the plan.
        Assert.Equal(costs, group.CostList.Take(group.CostCnt).Select(cost => cost.CostNum));
    }

    [Fact]
    public void The_merge_plan_stops_at_twenty_merges()
    {
        var plan = new GemMergePlan();
        var gems = new Dictionary<int, List<IGemStack>>
        {
            [1] = [new Stack(1, 18)],
            [2] = [new Stack(2, 5)],
            [3] = [new Stack(3, 5)],
        };
        // The limit spans slots and calls: 18 merges in slot 1 leave 2 for slot 2, none for slot 3
        // and none for the second Add.
        plan.Add(new GemComposeConfig { Quality = 2, NeedNum = 1 }, gems);
        plan.Add(new GemComposeConfig { Quality = 3, NeedNum = 1 }, gems);
        Assert.Equal([18, 2], plan.Groups.Select(group => group.CostList[0].CostNum));
    }

    [Fact]
    public void Prefixes_are_listed_once_for_each_number_of_attributes()
    {
        m_files.Put(new[] { 1, 2, 1, 3 }.Select((count, i) => new EquipPrefixParamConfig { Prefix = i, ExtraAttrNum = count }).ToArray());
        // Prefix 2 has as many attributes as prefix 0, and the earlier row stands for both.
        Assert.Equal([0, 1, 3], new ItemConfigMgr().GetEquipPrefixCfgByAttrCnt().Select(row => row.Prefix));
    }
}
