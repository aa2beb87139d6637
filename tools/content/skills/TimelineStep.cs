/*
 * Turns each skill timeline under skills/ into a binary file and checks that the timelines named
 * in the skill tables exist. Run first gathers the ids of the tables and the names of the
 * particles, since every Compile call looks things up in them. The files are then compiled in
 * parallel, and the tables are checked last against the file names. Findings go to run.Problems,
 * so a bad file or row does not stop the rest.
 */
using System.Globalization;
using Holm.Battle;
using Holm.Content.Build;
using Holm.Content.Tables;

namespace Holm.Content.Skills;

/// <summary>Compiles what skills do, and looks whether every skill has a timeline.</summary>
public sealed class TimelineStep(Schema schema, Vocabulary words, IReadOnlySet<string> pictures)
{
    private const string Folder = "skills",
        Particles = "particles/";

    /// <summary>The tables that timelines name rows of, by the field that is looked at.</summary>
    private static readonly Dictionary<string, string> s_named = new()
    {
        ["BuffConfig"] = "BuffID",
        ["MonsterCfg"] = "MonsterID",
        ["SoundBaseConfig"] = "SoundID",
        ["SkillEffectGroupConfig"] = "EffectGroupID",
    };

    /// <summary>The tables that name timelines.</summary>
    private static readonly string[] s_naming = ["SkillBaseConfg", "SubSkillConfg"];

    private const string Timeline = "SkillDispID";

    /// <summary>
    /// Covers what Run reads: timelines, particles, the folders of ThingFolders and both sets of
    /// tables. A source that Run newly reads belongs here too.
    /// </summary>
    public static IEnumerable<string> Inputs(Sources sources) =>
        sources
            .In(Folder, ".json")
            .Concat(sources.In("particles", ".json"))
            .Concat(ThingFolders.Names.SelectMany(folder => sources.In(folder)))
            .Concat(s_named.Keys.Concat(s_naming).SelectMany(table => TableFiles(sources, table)));

    private static IEnumerable<string> TableFiles(Sources sources, string table) => sources.In("tables", $"/{table}.json");

    public void Run(StepRun run)
    {
        // The tables have a step of their own, which tells what is wrong in them.
        var things = new ThingFolders(run.Sources, new Problems());
        // Complete before the parallel loop starts; from then on it is only handed to the fillers.
        var rows = s_named.ToDictionary(
            table => table.Key,
            table => Values(run.Sources, things, table.Key, table.Value).Select(value => value.Id).ToHashSet()
        );
        // The file particles/bullet/Spark.json becomes bullet/Spark. HasEffect lowers the case of
        // the group but not of the name, so Effect/Bullet/Spark finds it and Effect/Bullet/spark
        // does not.
        var particles = run
            .Sources.In("particles", ".json")
            .Select(file => Path.ChangeExtension(file[Particles.Length..], null))
            .ToHashSet();
        var files = run.Sources.In(Folder, ".json").ToList();
        Parallel.ForEach(files, file => Compile(run, file, rows, HasEffect));

        // Names of files, whether they compiled or not. A broken timeline is thus reported once,
        // and not again for each row that names it.
        var timelines = files.Select(Path.GetFileNameWithoutExtension).ToHashSet();
        foreach (var table in s_naming)
        foreach (var (id, value) in Values(run.Sources, things, table, Timeline))
        {
            // A row with 0 names no timeline.
            if (id == 0 || timelines.Contains(id.ToString(CultureInfo.InvariantCulture)))
                continue;
            // Without a single timeline no row is to blame, so this message carries no place.
            if (timelines.Count == 0)
                run.Problems.StillMissing("timelines of skills");
            else
                run.Problems.Add(value.File, value.Line, $"{Timeline}: there is no timeline {Folder}/{id}.json");
        }

        // As the game looks for it: particles of its group or of all, and for what flies also a picture.
        bool HasEffect(string path) =>
            path.Split('/', 3) is ["Effect", var group, var name]
            && (
                particles.Contains($"{group.ToLowerInvariant()}/{name}")
                || particles.Contains(name)
                || (group == "Bullet" && pictures.Contains(name))
            );
    }

    private static void Compile(StepRun run, string file, Dictionary<string, HashSet<long>> rows, Func<string, bool> hasEffect)
    {
        try
        {
            var name = Path.GetFileNameWithoutExtension(file);
            // NumberStyles.None takes digits alone: -5, +5 and names with spaces are refused, as
            // is 3000000000, which overflows an int.
            if (!int.TryParse(name, NumberStyles.None, CultureInfo.InvariantCulture, out _))
                throw new SlipException(file, 0, "the name of the file must be the number of a timeline");
            var source = run.Sources.Read(file, bytes => Node.Parse(bytes));
            // What the filler reports through this callback doesn't end the work, and the output
            // is still written. Only a SlipException skips it.
            var filler = new TimelineFiller(rows, hasEffect, (line, text) => run.Problems.Add(file, line, text));
            run.Write($"SkillDisp/{name}.bytes", SkillDispFile.Write(filler.Fill(source)));
        }
        catch (SlipException slip)
        {
            run.Problems.Add(slip);
        }
    }

    /// <summary>The numbers in one field of a table, with their places.</summary>
    private IEnumerable<(long Id, Node Value)> Values(Sources sources, ThingFolders things, string table, string field)
    {
        var many = new RowsForMany(schema.Find(table)!, things, words, new Problems());
        // Rows without the field, or whose text is no whole number, are passed over silently.
        // Parse gets the file here because Run reports the File and Line of the values.
        foreach (var file in TableFiles(sources, table))
        foreach (var row in sources.Read(file, bytes => Node.Parse(bytes, file)).Items.SelectMany(many.Of))
            if (row.Find(field) is { } value && long.TryParse(value.Text, CultureInfo.InvariantCulture, out var id))
                yield return (id, value);
    }
}
