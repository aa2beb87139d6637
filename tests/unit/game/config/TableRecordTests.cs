using System.Reflection;
using Holm.Core;
using ResDef;

namespace Holm.Game.Tests.Config;

public sealed class TableRecordTests
{
    private static readonly Type[] s_records = typeof(GoodsConfig).Assembly.GetTypes()
        .Where(t => t.Namespace == nameof(ResDef) && t.GetCustomAttribute<RecordAttribute>() != null).ToArray();

    [Fact]
    public void Default_rows_of_all_records_add_up_to_8901_bytes()
    {
        Assert.Equal(232, s_records.Length);
        Assert.Equal(8901, s_records.Sum(SizeOfDefaultRow));
    }

    [Fact]
    public void Keys_groups_and_references_name_what_exists()
    {
        foreach (var record in s_records)
        {
            var named = record.GetCustomAttributes<TableKeyAttribute>().SelectMany(k => k.Fields)
                .Concat(record.GetCustomAttributes<TableGroupAttribute>().Select(g => g.Field));
            Assert.All(named, field => Assert.NotNull(record.GetField(field)));
            foreach (var target in record.GetFields().SelectMany(f => f.GetCustomAttribute<ReferencesAttribute>()?.Tables ?? []))
                Assert.True(HasOneColumnToPointAt(target), $"{record.Name} points at {target.Name}, which has neither a group nor a key of one field");
        }
    }

    private static bool HasOneColumnToPointAt(Type table) =>
        table.GetCustomAttribute<TableGroupAttribute>() != null || table.GetCustomAttributes<TableKeyAttribute>().Any(k => k.Fields.Length == 1);

    private static int SizeOfDefaultRow(Type record)
    {
        var buf = new PbWriteBuf(4096);
        var row = (ProtoBaseStruct)Activator.CreateInstance(record)!;
        Assert.Equal(PbError.ErrorType.PB_NO_ERROR, row.pack(buf, 0, new PbStack()));
        return buf.position;
    }
}
