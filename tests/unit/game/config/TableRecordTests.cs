/*
 * Loads each table the helper lists, then reads the rows of the table containers that the managers
 * hold, and expects the log to stay empty. Tables, managers and containers are reached by
 * reflection, so a new one is covered without an edit here.
 */
using System.Reflection;

namespace Holm.Game.Tests.Config;

public sealed class TableRecordTests
{
    [Fact]
    public void Every_table_loads_for_every_manager()
    {
        // The game's own content when it is compiled, otherwise a row for each table.
        Assets.Mount();
        var compiled = Assets.folder;
        using var files = Directory.Exists(Path.Combine(compiled, "ResBin")) ? new TableFiles(compiled) : TableFiles.OfOnes();
        Assert.NotEmpty(TableFiles.Tables);
        foreach (var table in TableFiles.Tables)
            typeof(ResBinUtil).GetMethod(nameof(ResBinUtil.ReadResBin))!.MakeGenericMethod(table).Invoke(null, [null]);
        foreach (var type in typeof(ItemConfigMgr).Assembly.GetTypes().Where(type => type.Name.EndsWith("Mgr") && Containers(type).Any()))
        {
            var manager = Activator.CreateInstance(type);
            foreach (var container in Containers(type))
                container.FieldType.GetProperty("RawList")!.GetValue(container.GetValue(manager));
        }
        Assert.Empty(files.Log);
    }

    /// <summary>
    /// Finds the fields whose direct base type is a closed ResDataBase&lt;&gt;. Public fields, and
    /// private ones declared in a base class of the manager, are not returned by these flags.
    /// </summary>
    private static IEnumerable<FieldInfo> Containers(Type manager) =>
        manager
            .GetFields(BindingFlags.NonPublic | BindingFlags.Instance)
            .Where(field =>
                field.FieldType.BaseType is { IsGenericType: true } parent && parent.GetGenericTypeDefinition() == typeof(ResDataBase<>)
            );
}
