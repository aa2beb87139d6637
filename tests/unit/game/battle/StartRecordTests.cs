/*
 * Checks that the start parameters of a battle survive the way out of a CSBattleLevelStartParam
 * record and into another. Fill gives a record a value in each field, BattleHelper makes a battle
 * parameter of it and writes that into a second record, and Write flattens both into lines to
 * compare. The fields that get lost must be just those in s_unused. A second test overfills a list
 * to see that the count stays within the array.
 */
using System.Reflection;
using Holm.Battle;
using Holm.Exchange;

namespace Holm.Game.Tests.Battle;

public sealed class StartRecordTests
{
    /// <summary>What only the server has use for.</summary>
    private static readonly string[] s_unused =
    [
        "CostItemCnt",
        "CostItemID",
        "DefRank",
        "DefRoleID",
        "EquipCnt",
        "LeagueBossSchedule",
        "MaxNormalChapterID",
        "OnEnterFightStageTime",
        "TotalDamage",
        "XiaKeRoad",
    ];

    [Fact]
    public void A_record_starts_the_battle_that_it_was_written_from()
    {
        var record = (CSBattleLevelStartParam)Fill(new CSBattleLevelStartParam(), 0)!;
        var (context, again) = (new BattleContext(), new CSBattleLevelStartParam());
        context.Init(record.Fps, record.RandomSeed);
        BattleHelper.ConvertInputParamToCsParam(BattleHelper.CreateBattleParam(record), context, again);
        // Except leaves the lines that are missing or different in the second record. Each is cut
        // down to its field, as ".A[0].B = 7" to "B". The comparison is exact, so a field that
        // begins to be carried over has to leave s_unused as well.
        Assert.Equal(
            s_unused,
            Write("", record)
                .Except(Write("", again))
                .Where(line => !line.Contains(".EquipList"))
                .Select(line => line.Split(' ')[0].Split('.')[^1])
                .Distinct()
                .Order(StringComparer.Ordinal)
        );
    }

    [Fact]
    public void What_has_no_room_in_the_record_is_left_out()
    {
        var param = new StartLevelParam();
        var player = new BattlePlayerCreateParam();
        for (var i = 0; i < 1000; i++)
            player.GridItemDatas.Add(new BattleGridItemData());
        param.AddPlayerCreateParam(player);
        var record = new CSBattleLevelStartParam();

        BattleHelper.ConvertInputParamToCsParam(param, new BattleContext(), record);

        var run = record.PlayerData[0].PlayerRunData;
        // The count must be the array's length and not the 1000 that were given.
        Assert.Equal(run.GridItemList.Length, run.GridItemCnt);
    }

    /// <summary>Another number in every field, and every list full.</summary>
    private static object? Fill(object? record, int seed)
    {
        if (record == null)
            return null;
        foreach (var field in record.GetType().GetFields())
        {
            // From 0 the seeds run 3, 7, 42. The remainder keeps them between 3 and 91, so they
            // fit small number types too.
            seed = seed * 31 % 89 + 3;
            if (field.FieldType == typeof(byte))
                field.SetValue(record, (byte)1);
            else if (field.FieldType.IsPrimitive)
                field.SetValue(record, Convert.ChangeType(seed, field.FieldType));
            else if (field.GetValue(record) is not Array array)
                Fill(field.GetValue(record), seed);
            else
                for (var i = 0; i < array.Length; i++)
                    array.SetValue(
                        field.FieldType.GetElementType()!.IsPrimitive
                            ? Convert.ChangeType(seed + i, field.FieldType.GetElementType()!)
                            : Fill(Activator.CreateInstance(field.FieldType.GetElementType()!)!, seed + i),
                        i
                    );
        }
        // This needs a second pass, because the first has put a seed into the count fields as
        // well. Each count becomes the Capacity of its list and is found by the name in
        // CountedAttribute.
        foreach (var list in record.GetType().GetFields())
            if (list.GetCustomAttribute<CountedAttribute>() is { } counted && record.GetType().GetField(counted.Count) is { } count)
                count.SetValue(record, Convert.ChangeType(counted.Capacity, count.FieldType));
        return record;
    }

    /// <summary>
    /// Walks the value down to its primitives and gives one line for each, with the path that leads
    /// there. A null gives no line, so it shows in a comparison only through the lines that the
    /// other record has.
    /// </summary>
    private static IEnumerable<string> Write(string path, object? value) =>
        value switch
        {
            Array array => array.Cast<object>().SelectMany((item, i) => Write($"{path}[{i}]", item)),
            null => [],
            _ when value.GetType().IsPrimitive => [$"{path} = {value}"],
            _ => value
                .GetType()
                .GetFields()
                .Where(field => !field.IsStatic)
                .SelectMany(field => Write($"{path}.{field.Name}", field.GetValue(value))),
        };
}
