using System.Globalization;
using Holm.Battle;
using Holm.Content.Build;
using Holm.Content.Tables;

namespace Holm.Content.Skills;

/// <summary>Compiles what skills do, and looks whether every skill has a timeline.</summary>
public static class TimelineStep
{
    /// <summary>The tables that timelines name rows of, and those that name timelines, by the field that is looked at.</summary>
    private static readonly Dictionary<string, string> s_tables = new()
    {
        ["BuffConfig"] = "BuffID",
        ["MonsterCfg"] = "MonsterID",
        ["SoundBaseConfig"] = "SoundID",
        ["SkillBaseConfg"] = "SkillDispID",
        ["SubSkillConfg"] = "SkillDispID",
    };

    public static IEnumerable<string> Inputs(Sources sources) =>
        sources
            .In("skills", ".json")
            .Concat(sources.In("tables", ".json").Where(file => s_tables.ContainsKey(Path.GetFileNameWithoutExtension(file))));

    public static void Run(StepRun run)
    {
        var rows = s_tables.ToDictionary(table => table.Key, table => ReadIds(run, table.Key, table.Value));
        var files = run.Sources.In("skills", ".json").ToList();
        Parallel.ForEach(files, file => Compile(run, file, rows));
        var timelines = files.Select(Path.GetFileNameWithoutExtension).ToHashSet();
        foreach (var id in rows["SkillBaseConfg"].Union(rows["SubSkillConfg"]))
            if (id != 0 && !timelines.Contains(id.ToString(CultureInfo.InvariantCulture)))
                run.Problems.StillMissing("timelines of skills");
    }

    private static void Compile(StepRun run, string file, Dictionary<string, HashSet<long>> rows)
    {
        try
        {
            var name = Path.GetFileNameWithoutExtension(file);
            if (!int.TryParse(name, NumberStyles.None, CultureInfo.InvariantCulture, out _))
                throw new SlipException(file, 0, "the name of the file must be the number of a timeline");
            var source = run.Sources.Read(file, bytes => Node.Parse(bytes));
            var filler = new TimelineFiller(rows, (line, text) => run.Problems.Add(file, line, text));
            run.Write($"SkillDisp/{name}.bytes", SkillDispFile.Write(filler.Fill(source)));
        }
        catch (SlipException slip)
        {
            run.Problems.Add(slip);
        }
    }

    private static HashSet<long> ReadIds(StepRun run, string table, string field)
    {
        var ids = new HashSet<long>();
        foreach (var file in run.Sources.In("tables", $"/{table}.json"))
        foreach (var row in run.Sources.Read(file, bytes => Node.Parse(bytes)).Items)
        foreach (var (name, value) in row.Fields)
            if (name == field && long.TryParse(value.Text, CultureInfo.InvariantCulture, out var id))
                ids.Add(id);
        return ids;
    }
}
