/*
 * Takes the finished tables and reports mistakes that show only between rows or between tables.
 * The ids of all tables are gathered first, while the object is built, so that a reference can be
 * looked up whatever order the tables are walked in. Run then takes the tables in parallel: it
 * compares the keys of each, and follows each row's fields down through nested records to the
 * references and asset names. Findings go to the shared problems, which the caller looks at
 * afterwards.
 */
using System.Globalization;
using Holm.Content.Art;
using Holm.Content.Build;

namespace Holm.Content.Tables;

/// <summary>What can only be seen with all tables side by side: keys, references, and the pictures and sounds that rows name.</summary>
public sealed class TableChecks(IReadOnlyList<Table> tables, IReadOnlySet<string> assets, Problems problems)
{
    /// <summary>
    /// Complete before Run starts and only read there, so the parallel loops need no lock. Two
    /// tables with the same record name would make ToDictionary throw, so the pieces of a spread
    /// table must be merged beforehand.
    /// </summary>
    private readonly Dictionary<string, HashSet<long>> m_ids = tables.ToDictionary(t => t.Record.Name, Ids);

    public void Run()
    {
        Parallel.ForEach(
            tables,
            table =>
            {
                foreach (var key in table.Record.Keys)
                    CheckKey(table, key);
                foreach (var row in table.Rows)
                    CheckFields(row, row.Main, "");
            }
        );
    }

    /// <summary>What other rows may call the rows of a table by: the first field of its keys, or its group.</summary>
    private static HashSet<long> Ids(Table table)
    {
        // Only the first field of a key counts: with a key of id and level, the rows (5, 1) and
        // (5, 2) both give the id 5. Fields of text are dropped, since references are compared as
        // numbers.
        var names = table.Record.Keys.Select(k => k[0]).Append(table.Record.Group).OfType<string>().Distinct();
        var fields = names.Select(n => RecordShape.Of(table.Record.Main).Find(n)!).Where(f => f.Element != typeof(string)).ToList();
        return [.. table.Rows.SelectMany(row => fields.Select(f => Number(f.Info.GetValue(row.Main)!)))];
    }

    private void CheckKey(Table table, string[] key)
    {
        var fields = key.Select(k => RecordShape.Of(table.Record.Main).Find(k)!.Info).ToList();
        var seen = new Dictionary<string, Row>();
        foreach (var row in table.Rows)
        {
            // Fields of a key are compared together as one text, so 7 and 2 become "7, 2". The
            // first row keeps its entry, and each later double points back to it.
            var value = string.Join(", ", fields.Select(f => f.GetValue(row.Main)));
            if (seen.TryAdd(value, row))
                continue;
            var first = seen[value];
            row.Complain(
                problems,
                string.Join(", ", key),
                $"{value} stands already in {(first.File == row.File ? "" : first.File + ", ")}line {first.Line}"
            );
        }
    }

    private void CheckFields(Row row, object record, string path)
    {
        foreach (var field in RecordShape.Of(record.GetType()).Fields)
        {
            var asset = AssetFields.KindOf(field);
            if (asset == null && !field.IsRecord && field.References.Length == 0)
                continue;
            var value = field.Info.GetValue(record)!;
            // Elements of an array are named by index and nested fields by a dot, as in
            // Drops[2].Item. Row.Complain cuts such a name at the first dot or bracket to find the
            // line of Drops.
            if (value is not Array list)
                Check(value, path + field.Name);
            else
                for (var i = 0; i < list.Length; i++)
                    Check(list.GetValue(i)!, $"{path}{field.Name}[{i}]");

            void Check(object one, string name)
            {
                if (field.IsRecord)
                    CheckFields(row, one, name + ".");
                else if (asset != null)
                    CheckAsset(row, asset, (string)one, name);
                else
                    CheckReference(row, field, Number(one), name);
            }
        }
    }

    private void CheckAsset(Row row, string kind, string asset, string field)
    {
        // An empty name means that the row has no asset. Figures are looked up by the name that
        // Figures makes of theirs, other kinds by the name as it stands.
        if (asset != "" && !assets.Contains(kind == AssetFields.Figure ? Figures.AssetName(asset) : asset))
            row.Complain(problems, field, $"there is no {kind} {asset}");
    }

    private void CheckReference(Row row, RecordField field, long id, string name)
    {
        // Zero and negative ids refer to nothing, and one match among the named tables is enough.
        // If A is empty and B holds 1 and 2, a 9 counts as still missing, because it could belong
        // to A.
        if (id <= 0 || field.References.Any(t => m_ids.GetValueOrDefault(t)?.Contains(id) == true))
            return;
        var targets = string.Join(" or ", field.References);
        // A table without any rows comes with a room that is still to be built.
        if (field.References.Any(t => m_ids.GetValueOrDefault(t) is not { Count: > 0 }))
            problems.StillMissing($"rows of {targets}");
        else
            row.Complain(problems, name, $"there is no {id} in {targets}");
    }

    /// <summary>
    /// Brings enums and integers of different widths to one type, so that a uint 5 in one record
    /// matches an int 5 in another.
    /// </summary>
    private static long Number(object value) => Convert.ToInt64(value, CultureInfo.InvariantCulture);
}
