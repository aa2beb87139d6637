/*
 * Checks the way of config rows from bytes to lists, keyed tables and the managers for buffs and
 * bag items. Tests pack rows with TestDriver and read them back through the registered driver,
 * inside OwnThread.Run where a driver or manager is involved. Read gives the plain list of one
 * file, so that null and empty can be told apart. Fill puts values into the fields of a row by
 * reflection for the round trip.
 */
namespace Holm.Battle.Tests;

public sealed class TableTests
{
    [Fact]
    public void Every_row_reads_back_as_it_was_written()
    {
        var random = new Random(5);
        // Takes its types from the namespace, so a new row type is tested without a change here.
        // It must derive from BProtoBaseStruct and have a constructor without parameters.
        foreach (var type in typeof(LevelPos).Assembly.GetTypes().Where(type => type is { Namespace: "Holm.Battle.Tables", IsEnum: false }))
        {
            var row = (BProtoBaseStruct)Activator.CreateInstance(type)!;
            Fill(row, random);
            var bytes = TestDriver.Pack([row]);
            var copy = (BProtoBaseStruct)Activator.CreateInstance(type)!;
            // Pack puts a file head before the rows; unpack gets the bytes of the single row after
            // it.
            Assert.Equal(
                PbError.ErrorType.PB_NO_ERROR,
                copy.unpack(new PbReadBuf(bytes[ResFileHead.Size..], bytes.Length - ResFileHead.Size), 0, new PbStack())
            );
            var error = "";
            Assert.True(ZavObjectCompare.Compare(row, copy, new PbStack(), ref error), $"{type.Name}: {error}");
        }
    }

    [Fact]
    public void Files_that_are_no_tables_are_empty_ones() =>
        OwnThread.Run(() =>
        {
            var whole = TestDriver.Pack([new LevelMapConfig { MapID = 7 }]);
            Assert.Equal(7u, Read(whole)![0].MapID);
            // A file without bytes gives null, like the damaged ones below.
            Assert.Null(Read([]));
            Assert.Null(Read(whole[..19]));
            Assert.Null(Read([.. whole[..3], 9, .. whole[4..]])); // another tag
            // Bytes 12 to 15 hold the number of rows, highest byte first. Turning the last from 1
            // to 0, as below, is a valid count of none and gives an empty list instead of null.
            Assert.Null(Read([.. whole[..12], 127, 255, 255, 255, .. whole[16..]])); // more rows than bytes
            Assert.Empty(Read([.. whole[..15], 0, .. whole[16..]])!);
        });

    [Fact]
    public void A_repeated_key_ends_a_table_where_it_stands() =>
        OwnThread.Run(
            new TestDriver().Add(Map(1), Map(2), Map(1), Map(3)),
            () =>
            {
                var table = new ResDictionary<uint, LevelMapConfig>(row => row.MapID);
                // The second 1 ends the reading, so 3 is missing although its row is sound.
                Assert.Equal([1u, 2u], table.Data.Keys.Order());
                Assert.Empty(table.RawList);
                var groups = new ResDictionaryList<uint, LevelMapConfig>(row => row.MapID);
                // A table of lists takes repeated keys: both rows with ID 1 stand under it.
                Assert.Equal(2, groups.Find(1)!.Count);
            }
        );

    [Fact]
    public void A_table_may_have_a_file_of_its_own_or_take_the_rows_of_another() =>
        OwnThread.Run(
            new TestDriver { Files = { ["Maps"] = TestDriver.Pack([Map(1), Map(2), Map(3)]) } },
            () =>
            {
                // The second argument names the file to read in place of one named after the row
                // type.
                var all = new ResDictionary<uint, LevelMapConfig>(row => row.MapID, "Maps");
                // Takes its rows from the table above, with keys of another type: row 3 stands
                // under 30, and row 2 is filtered out.
                var odd = new ResDictionary<ulong, LevelMapConfig>(row => row.MapID * 10)
                {
                    SourceRawList = all,
                    Filter = row => row.MapID != 2,
                };
                var groups = new ResDictionaryList<uint, LevelMapConfig>(row => row.MapID % 2) { SourceRawList = all };
                // The tables share the row objects, so a change to a row shows in both.
                Assert.Same(all.Find(3), odd.Find(30));
                Assert.False(odd.TryGetValue(20, out _));
                // The key is the remainder by 2, so the odd IDs share a list in the order of the
                // file.
                Assert.Equal([1u, 3u], groups.Find(1)!.Select(row => row.MapID));
            }
        );

    [Fact]
    public void Buffs_take_their_rows_up_to_a_gap() =>
        OwnThread.Run(
            new TestDriver()
                .Add(Stack(1, 1), Stack(1, 2), Stack(1, 4), Stack(2, 3), Stack(2, 7))
                .Add(
                    new BuffConfig { BuffID = 1 },
                    new BuffConfig { BuffID = 2, ReplaceType = 4 },
                    new BuffConfig { BuffID = 3 },
                    new BuffConfig { BuffID = 1 },
                    new BuffStateForbidRule
                    {
                        StateID = 12,
                        StunForbid = 1,
                        FreezeForbid = 1,
                    },
                    new BuffStateForbidRule { StateID = 40 }
                ),
            () =>
            {
                var buffs = BuffConfigMgr.Instance;
                // Stack 3 is missing, so the row for 4 is left out.
                Assert.Equal([1, 2], buffs.GetBuffConfig(1)!.listAttrConfig.Select(row => row.StackNum));
                // The run may begin above 1: it starts at 3 and ends before 7.
                Assert.Equal([3], buffs.GetBuffConfig(2)!.listAttrConfig.Select(row => row.StackNum));
                // Buff 3 has a row of its own but no attribute rows, and isn't found.
                Assert.Null(buffs.GetBuffConfig(3));
                // Stacks outside the run take its nearest end: 0 gives row 1 and 9 gives row 2.
                Assert.Equal([1, 1, 2, 2], new[] { 0, 1, 2, 9 }.Select(stacks => buffs.GetBuffConfig(1)!.FindAttr(stacks)!.StackNum));
                Assert.Equal(StateRelateType.StateReplaceAndMutex, buffs.GetStateRelate(3, 12));
                Assert.Equal(StateRelateType.StateExist, buffs.GetStateRelate(2, 12));
                // The rows include a rule for state 40, yet none is handed out for it.
                Assert.Null(buffs.GetBuffForbidRule(40));
            }
        );

    [Fact]
    public void Bag_items_know_their_cells_and_highest_level() =>
        OwnThread.Run(
            new TestDriver().Add(
                new BattleBagItemConfig { ItemID = 5, GraphDataID = 9 },
                new BattleBagItemGraphDataCfg { GraphDataID = 9, Data = "3110010" },
                new BattleBagItemMergeCfg { ItemID = 5, mergeLv = 1 },
                new BattleBagItemMergeCfg { ItemID = 5, mergeLv = 5 }
            ),
            () =>
            {
                var bag = BattleBagCfgMgr.Instance;
                // Item 5 leads to its graph through GraphDataID 9; an unknown item has 0 cells.
                Assert.Equal((3, 0), (bag.GetBagItemGraphCnt(5), bag.GetBagItemGraphCnt(6)));
                // The highest level counts, not the number of rows, which is 2 here.
                Assert.Equal((5, 0), (bag.GetItemMaxMergeLv(5), bag.GetItemMaxMergeLv(6)));
                Assert.Empty(bag.GetSkillUnlockCfgList(5));
            }
        );

    /// <summary>
    /// Registers a new driver whose one file is the given bytes, under the row type's name, and so
    /// replaces the one before.
    /// </summary>
    private static List<LevelMapConfig>? Read(byte[] file)
    {
        BattleCoreMgr.RegDriver(new TestDriver { Files = { [nameof(LevelMapConfig)] = file } });
        return ResBinUtil.ReadResBin<LevelMapConfig>();
    }

    private static LevelMapConfig Map(uint id) => new() { MapID = id };

    private static BuffAttrConfig Stack(int buff, int stackNum) => new() { BuffID = buff, StackNum = stackNum };

    /// <summary>
    /// Arrays keep their length and are filled in place. The present value decides how a field is
    /// filled, so no field or array element may be null in a new row.
    /// </summary>
    private static void Fill(object row, Random random)
    {
        foreach (var field in row.GetType().GetFields())
        {
            var value = field.GetValue(row)!;
            if (value is Array array)
            {
                for (var i = 0; i < array.Length; i++)
                    array.SetValue(Fill(array.GetValue(i)!, random, field.Name), i);
            }
            else
            {
                field.SetValue(row, Fill(value, random, field.Name));
            }
        }
    }

    private static object Fill(object value, Random random, string name)
    {
        // The field's name, cut to eight characters, tells strings of different fields apart.
        if (value is string)
            return name[..Math.Min(name.Length, 8)];
        // Must come before the last step, which would otherwise fill FP field by field like a
        // nested row.
        if (value is FP)
            return new FP(random.NextInt64());
        // Numbers below 100 fit even the smallest integer types.
        if (value.GetType().IsPrimitive)
            return Convert.ChangeType(random.Next(100), value.GetType());
        // A nested row is filled in place, and the same object goes back to be stored again.
        Fill(value, random);
        return value;
    }
}
