using System.Text.RegularExpressions;
using Holm.Content.Build;

namespace Holm.Content.Tables;

/// <summary>
/// Makes rows of one that stands for many: { "for": { "weapon": "weapons", "level": "1..30" }, "WeaponID": "=weapon.id", ... }. "with" names values
/// that the row needs more than once, "when" leaves rows or parts of them out, "by" puts the rows into another order.
/// </summary>
public sealed partial class RowsForMany(RecordPair record, ThingFolders things, Vocabulary words, Problems problems)
{
    private const string For = "for",
        With = "with",
        When = "when",
        By = "by";

    private readonly HashSet<string> m_keys = [.. record.Keys.SelectMany(key => key), .. new[] { record.Group }.OfType<string>()];

    /// <summary>"{weapon.name}" in a text; "{0}" is left for the game.</summary>
    [GeneratedRegex(@"\{([a-zA-Z(][^}]*)\}")]
    private static partial Regex Insert();

    public IReadOnlyList<Node> Of(Node row)
    {
        if (row.Find(For) == null)
            return [row];
        things.Learn(row, record.Name);
        var rows = new List<Node>();
        Try(row, () => Scopes(row).ForEach(scope => Try(row, () => rows.Add(Change(Fill(row, scope, null), scope)))));
        return rows;
    }

    private void Try(Node row, Action work)
    {
        try
        {
            work();
        }
        catch (FormulaException slip)
        {
            var place = slip.About ?? row;
            problems.Add(place.File, place.Line, slip.Message);
        }
    }

    /// <summary>What the names in the row mean, for each row that it stands for.</summary>
    private List<Scope> Scopes(Node row)
    {
        IEnumerable<Scope> scopes = [new Scope(things, words) { Place = row }];
        foreach (var (name, list) in row.Find(For)!.Fields)
            scopes = scopes.SelectMany(scope => Each(scope, name, list));
        foreach (var (name, value) in row.Find(With)?.Fields ?? [])
            scopes = scopes.Select(scope => scope.With(name, value));
        scopes = scopes.Where(scope => IsWanted(row, scope));
        return row.Find(By) is { } order ? [.. scopes.OrderBy(scope => scope.Read(Formula.Of(order.Text).Evaluate(scope)))] : [.. scopes];
    }

    private IEnumerable<Scope> Each(Scope scope, string name, Node list)
    {
        if (list.Kind == NodeKind.Text)
            list = Formula.Of(list.Text).Evaluate(scope);
        if (list.Kind != NodeKind.List)
            throw new FormulaException($"{name}: expected a list, found {list.Describe()}", list);
        foreach (var item in list.Items)
        {
            if (item.Kind == NodeKind.Row)
                things.Meet(item);
            yield return scope.With(name, item) with
            {
                Place = item.Kind == NodeKind.Row ? item : scope.Place,
            };
        }
    }

    private static bool IsWanted(Node row, Scope scope) =>
        row.Find(When) is not { } condition || scope.IsTrue(Formula.Of(condition.Text).Evaluate(scope));

    private static Node Fill(Node value, Scope scope, string? inLanguage)
    {
        if (value is { Kind: NodeKind.Text, Text: ['=', ..] })
            // What a thing says may hold formulas in its turn.
            return Fill(scope.Worked(value), scope, inLanguage);
        if (value.Kind is not (NodeKind.List or NodeKind.Row) && !Insert().IsMatch(value.Text))
            return value;
        var filled = new Node
        {
            File = scope.Place.File,
            Line = scope.Place.Line,
            Kind = value.Kind,
            Text = Insert().Replace(value.Text, insert => TextOf(Formula.Of(insert.Groups[1].Value).Evaluate(scope), inLanguage)),
        };
        foreach (var item in value.Items.Where(item => IsWanted(item, scope)))
        {
            var one = Fill(item, scope, inLanguage);
            // A list that a formula brings joins the one it stands in.
            if (one.Kind == NodeKind.List && item.Kind == NodeKind.Text)
                filled.Items.AddRange(one.Items);
            else
                filled.Items.Add(one);
        }
        foreach (var (name, part) in value.Fields)
            if (name is not (For or With or When or By))
                filled.Fields.Add((name, Fill(part, scope, Language.IsKnown(name) ? name : inLanguage)));
        return filled;
    }

    private static string TextOf(Node value, string? inLanguage)
    {
        if (value.Kind == NodeKind.Row)
            value = value.Find(inLanguage ?? Language.Default) ?? value.Find(Language.Default) ?? value;
        return value.Kind is NodeKind.Text or NodeKind.Number
            ? value.Text
            : throw new FormulaException($"expected a text, found {value.Describe()}", value);
    }

    /// <summary>A thing can name the table and say what differs in a row of its own: "BagWeaponUpLevelConfig": [{ "Level": 12, "NeedMoneyCnt": 500 }].</summary>
    private Node Change(Node row, Scope scope)
    {
        foreach (var thing in scope.Values.Where(value => value.Kind == NodeKind.Row))
        foreach (var change in thing.Find(record.Name)?.Items ?? [])
        {
            var fits = change
                .Fields.Where(field => m_keys.Contains(field.Name))
                .All(key => row.Find(key.Name) is { } own && scope.Read(own) == scope.Read(key.Value));
            things.Change(change, fits);
            if (!fits)
                continue;
            row.Fields.RemoveAll(field => change.Find(field.Name) != null);
            row.Fields.AddRange(Fill(change, scope, null).Fields);
        }
        return row;
    }
}
