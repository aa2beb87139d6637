using System.Reflection;
using Holm.Core;
using ResDef;

namespace Holm.Content.Tables;

/// <summary>The record classes of a table: the client's, the battle's, or both, filled from the same rows.</summary>
public sealed record RecordPair(string Name, Type? Client, Type? Battle)
{
    /// <summary>The one that says more about its fields.</summary>
    public Type Main => Client ?? Battle!;

    /// <summary>Fields that no two rows may share.</summary>
    public IEnumerable<string[]> Keys => Main.GetCustomAttributes<TableKeyAttribute>().Select(k => k.Fields);

    /// <summary>The field that gathers rows into a list.</summary>
    public string? Group => Main.GetCustomAttribute<TableGroupAttribute>()?.Field;
}

/// <summary>Every record class that can have a table.</summary>
public sealed class Schema
{
    private readonly Dictionary<string, RecordPair> m_pairs = [];

    public Schema(IEnumerable<Type> records)
    {
        foreach (var name in records.GroupBy(r => r.Name))
            m_pairs[name.Key] = new RecordPair(
                name.Key,
                name.FirstOrDefault(r => r.IsDefined(typeof(RecordAttribute))),
                name.FirstOrDefault(r => r.IsDefined(typeof(BattleRecordAttribute)))
            );
    }

    public static Schema OfTheGame() =>
        new(
            typeof(TextConfig)
                .Assembly.GetTypes()
                .Where(t => t.Namespace == "ResDef" && t.IsDefined(typeof(RecordAttribute)))
                .Concat(
                    Assembly
                        .Load("Holm.Battle")
                        .GetTypes()
                        .Where(t => t.Namespace == "Holm.Battle.Tables" && t.IsDefined(typeof(BattleRecordAttribute)))
                )
        );

    public IEnumerable<Assembly> Assemblies => Types.Select(t => t.Assembly).Distinct();

    /// <summary>The records with a table of their own: all that aren't parts of others.</summary>
    public IEnumerable<RecordPair> Tables
    {
        get
        {
            var parts = Types.SelectMany(t => RecordShape.Of(t).Fields).Where(f => f.IsRecord).Select(f => f.Element.Name).ToHashSet();
            return m_pairs.Values.Where(p => !parts.Contains(p.Name));
        }
    }

    /// <summary>All that tables, templates and timelines take fields or names from.</summary>
    public IEnumerable<Type> Seen =>
        Types.Concat(
            Assemblies.SelectMany(a => a.GetExportedTypes()).Where(t => t.IsEnum || t.IsSubclassOf(typeof(Battle.DDataPropertyBase)))
        );

    private IEnumerable<Type> Types => m_pairs.Values.SelectMany(p => new[] { p.Client, p.Battle }).OfType<Type>();

    public RecordPair? Find(string name) => m_pairs.GetValueOrDefault(name);
}
