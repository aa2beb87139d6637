/*
 * Loads the things of each folder when it is built, sorted by id, and hands them out by the name
 * of the folder. While the tables are read in parallel, their readers leave notes here: which
 * parts were asked for, which things were met, and whether a change found its row. These notes are
 * in concurrent dictionaries for that reason, while the folders themselves are only looked up
 * after the constructor. ReportUnused turns the notes into problems, so it must run after the last
 * table.
 */
using System.Collections.Concurrent;
using System.Globalization;
using System.Text.RegularExpressions;
using Holm.Content.Build;

namespace Holm.Content.Tables;

/// <summary>
/// Things that have a file of their own, such as weapons/bomb.json: all that belongs to one, which the tables' rows for many ask for. What its
/// file doesn't say stands in every.json beside it.
/// </summary>
public sealed partial class ThingFolders
{
    private const string Common = "every.json",
        IdField = "id";

    /// <summary>
    /// Scope looks a name up here before it turns to the game's words, so a folder hides a word of
    /// the same name.
    /// </summary>
    public static readonly string[] Names = ["weapons", "superWeapons", "pets", "gear", "gems", "comics", "costumes", "chapters"];

    private readonly Dictionary<string, Node> m_folders = [];

    /// <summary>Changes that things make to their rows, and whether there was such a row.</summary>
    private readonly ConcurrentDictionary<Node, bool> m_changes = [];

    /// <summary>
    /// Used as a set of names. The id is in it from the start, because this class itself needs it
    /// even if no row asks.
    /// </summary>
    private readonly ConcurrentDictionary<string, bool> m_parts = new() { [IdField] = true };
    private readonly ConcurrentDictionary<Node, bool> m_things = [];

    public ThingFolders(Sources sources, Problems problems)
    {
        foreach (var folder in Names)
        {
            var list = new Node
            {
                File = folder,
                Line = 0,
                Kind = NodeKind.List,
            };
            // Sorted as numbers, so 10 follows 9. Find can't give null here, since Read lets only
            // things with a numeric id through.
            list.Items.AddRange(
                Read(sources, folder, problems).OrderBy(thing => double.Parse(thing.Find(IdField)!.Text, CultureInfo.InvariantCulture))
            );
            m_folders[folder] = list;
        }
    }

    /// <summary>"weapon.name", wherever a row asks for it.</summary>
    [GeneratedRegex(@"\.([a-zA-Z]\w*)")]
    private static partial Regex Part();

    public Node? Find(string folder) => m_folders.GetValueOrDefault(folder);

    /// <summary>Remembers which parts a row for many asks for, whether or not it comes to that.</summary>
    public void Learn(Node row, string table)
    {
        // The table's own name counts as asked for, so a thing may have a part that is called like
        // the table.
        m_parts[table] = true;
        Learn(row);
    }

    private void Learn(Node asking)
    {
        // "=weapon.name + pet.level2" gives name and level2, while 1.5 gives nothing, as a digit
        // follows the dot. What stands before the dot is ignored: a part asked of one thing counts
        // as known for all.
        foreach (Match part in Part().Matches(asking.Text))
            m_parts[part.Groups[1].Value] = true;
        foreach (var inner in asking.Items.Concat(asking.Fields.Select(field => field.Value)))
            Learn(inner);
    }

    public void Meet(Node thing) => m_things[thing] = true;

    /// <summary>
    /// One fit is enough: a change that was tried on three rows and matched the second stays true,
    /// in whatever order the calls come.
    /// </summary>
    public void Change(Node change, bool fits) => m_changes.AddOrUpdate(change, fits, (_, before) => before || fits);

    /// <summary>After all tables: what the things say and nobody has asked for.</summary>
    public void ReportUnused(Problems problems)
    {
        // Things can hold formulas that ask for parts of other things. All of them are learnt from
        // before the first part is judged, or the result would depend on their order.
        foreach (var thing in m_folders.Values.SelectMany(folder => folder.Items))
        {
            Learn(thing);
            Meet(thing);
        }
        foreach (var thing in m_things.Keys)
        foreach (var (name, part) in thing.Fields)
        {
            if (!m_parts.ContainsKey(name))
                problems.Add(part.File, part.Line, $"{name}: there is no such part; no table asks for it");
            // Find gives one part for a name, so a part that isn't the one found shares its name
            // with another.
            if (thing.Find(name) != part)
                problems.Add(part.File, part.Line, $"{name}: stands twice");
        }
        foreach (var (change, fits) in m_changes)
            if (!fits)
                problems.Add(change.File, change.Line, "changes no row: there is none with these keys");
    }

    private static IEnumerable<Node> Read(Sources sources, string folder, Problems problems)
    {
        var common = $"{folder}/{Common}";
        // A folder without every.json, or with one that can't be read, simply shares nothing.
        var shared = sources.Has(common) ? ReadOne(sources, common, problems)?.Fields ?? [] : [];
        var owners = new Dictionary<string, string>();
        foreach (var file in sources.In(folder, ".json").Where(file => file != common))
        {
            if (ReadOne(sources, file, problems) is not { } thing)
                continue;
            // Checked before the shared parts are added, so an id in every.json can't stand in for
            // a missing one.
            if (thing.Find(IdField) is not { Kind: NodeKind.Number } id)
            {
                problems.Add(file, thing.Line, $"{IdField}: is missing; it is a number of its own");
                continue;
            }
            // The first file to claim an id keeps it; a later one is reported and left out of the
            // folder.
            if (!owners.TryAdd(id.Text, file))
            {
                problems.Add(file, id.Line, $"{IdField}: {id.Text} belongs to {owners[id.Text]}; choose another number");
                continue;
            }
            // What the thing says itself wins over every.json. ToList picks the parts before any
            // is added, so a name that stands twice in every.json is copied twice and ReportUnused
            // can still see it. The copied nodes keep their own file and line, and problems with
            // them point to every.json.
            thing.Fields.AddRange(shared.Where(part => thing.Find(part.Name) == null).ToList());
            yield return thing;
        }
    }

    /// <summary>
    /// Null means that the problem has been reported already, so callers only need to skip the
    /// file.
    /// </summary>
    private static Node? ReadOne(Sources sources, string file, Problems problems)
    {
        try
        {
            var thing = sources.Read(file, bytes => Node.Parse(bytes, file));
            if (thing.Kind == NodeKind.Row)
                return thing;
            problems.Add(file, thing.Line, "expected all that belongs to one thing, in braces");
        }
        catch (SlipException slip)
        {
            problems.Add(slip);
        }
        return null;
    }
}
