/*
 * Turns the sources into packed files in stages, and stops between them once problems have been
 * found. The table files are read in parallel and share one ThingFolders, which supplies things to
 * the rows and notes what was asked for. Pieces of the same record are then merged, the texts are
 * added, and the checks across tables run on the whole. Only after that are the battle's rules
 * numbered and the files written, one for each record class that a table has.
 */
using Holm.Content.Build;

namespace Holm.Content.Tables;

/// <summary>Reads all tables and texts, checks them against each other, and writes a file for each reader.</summary>
public sealed class TableStep(Schema schema, Vocabulary words, Wording wording, IReadOnlySet<string> assets, string battleRules)
{
    public void Run(StepRun run)
    {
        var files = run.Sources.In("tables", ".json").ToList();
        var read = new Table?[files.Count];
        var things = new ThingFolders(run.Sources, run.Problems);
        // Each task writes only its own slot, so no lock is needed and the rows keep the order of
        // the files, whichever is done first. A file that failed leaves null, which OfType drops
        // below.
        Parallel.For(0, files.Count, i => read[i] = Read(run, things, files[i]));
        // Has to wait for the loop above, since any table may be the one that asks for a part.
        things.ReportUnused(run.Problems);
        // A table can be spread over several folders.
        var tables = read.OfType<Table>()
            .GroupBy(t => t.Record)
            .Select(t => new Table(t.Key, [.. t.SelectMany(part => part.Rows)]))
            .ToList();
        // Added last, because the texts are taken from tables[^1] below. The stop after it matters
        // too: a table that failed to read would be replaced by an empty one, and references to it
        // would pass for content still to come.
        tables.Add(new Table(schema.Find(nameof(ResDef.TextConfig))!, [.. TextTable.Read(run.Sources, run.Problems, words, wording)]));
        if (run.Problems.Any)
            return;

        var texts = tables[^1].Rows.Select(r => (long)((ResDef.TextConfig)r.Client!).ID).ToHashSet();
        // Distinct, because an enum with two names for one number lists that number twice.
        foreach (var id in Enum.GetValues<ResDef.TextDefine>().Distinct())
            if (id != 0 && !texts.Contains((long)id))
                run.Problems.StillMissing($"the text {id}, which the code names");
        // The game reads every table; one that nobody has filled yet is empty.
        tables.AddRange(schema.Tables.Except(tables.Select(t => t.Record)).Select(record => new Table(record, [])).ToList());
        new TableChecks(tables, assets, run.Problems).Run();
        new GameRules(tables, run.Problems).Run();
        if (run.Problems.Any)
            return;

        BattleRules.Number(tables, battleRules);
        Parallel.ForEach(
            tables,
            table =>
            {
                if (table.Record.Client != null)
                    run.Write($"ResBin/{table.Record.Name}.bytes", Table.Pack(table.Rows.Select(r => r.Client!)));
                if (table.Record.Battle != null)
                    run.Write($"ResBin_fp/{table.Record.Name}.bytes", Table.Pack(table.Rows.Select(r => r.Battle!)));
            }
        );
    }

    private Table? Read(StepRun run, ThingFolders things, string file)
    {
        // The folder plays no part here: files of the same name in two folders feed the same
        // record.
        var name = Path.GetFileNameWithoutExtension(file);
        if (schema.Find(name) is not { } record)
        {
            run.Problems.Add(file, 0, $"there is no record {name}");
            return null;
        }
        try
        {
            var source = run.Sources.Read(file, bytes => Node.Parse(bytes, file));
            var many = new RowsForMany(record, things, words, run.Problems);
            // The spread runs the lazy rows to their end inside the try, so a slip while a row is
            // made or filled is caught here too. It costs the whole file its table, while other
            // files go on.
            if (source.Kind == NodeKind.List)
                return new Table(record, [.. source.Items.SelectMany(many.Of).Select(row => Fill(run, file, record, row))]);
            run.Problems.Add(file, source.Line, "expected a list of rows");
        }
        catch (SlipException slip)
        {
            run.Problems.Add(slip);
        }
        return null;
    }

    private Row Fill(StepRun run, string file, RecordPair record, Node source)
    {
        if (source.Kind != NodeKind.Row)
            run.Problems.Add(file, source.Line, "expected a row in braces");
        var filler = new RowFiller(words, wording, (value, text) => run.Problems.Add(value.File, value.Line, text));
        // A row made from a thing has that thing's file as its source, not the table's. Its
        // problems then name the table as well, such as Shop.Price instead of Price.
        var row = new Row(source.File, source.Line, Create(record.Client), Create(record.Battle))
        {
            Source = source,
            Path = source.File == file ? "" : record.Name + ".",
        };
        if (row.Client != null)
            filler.Fill(row.Client, source, row.Path);
        if (row.Battle != null)
            filler.Fill(row.Battle, source, row.Path);
        // Comes after both fills, since a field may belong to only one of the two records.
        filler.ReportUnused(source, row.Path);
        return row;
    }

    private static object? Create(Type? record) => record == null ? null : Activator.CreateInstance(record);
}
