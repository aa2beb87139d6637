using System.Text.RegularExpressions;
using Holm.Content.Build;
using Holm.Core;

namespace Holm.Content.Tables;

/// <summary>
/// Makes rows of one that stands for many: { "for": { "weapon": "weapons", "level": "1..30" }, "WeaponID": "=weapon.id", ... }. "with" names values
/// that the row needs more than once, "when" leaves it out, "by" puts the rows into another order. An entry of a list can do the same.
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

    /// <summary>"{value:coin|coins}": the word that fits the number.</summary>
    [GeneratedRegex(@"^([^?]+)(:[^:|]+\|[^:|]+)$")]
    private static partial Regex Plural();

    public IReadOnlyList<Node> Of(Node row)
    {
        if (row.Find(For) == null)
            return [row];
        things.Learn(row, record.Name);
        var rows = new List<Node>();
        Try(
            row,
            () =>
            {
                foreach (var scope in Scopes(row, new Scope(things, words) { Place = row }).ToList())
                    Try(row, () => rows.Add(Change(Fill(row, scope, null), scope)));
            }
        );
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

    /// <summary>What the names in a row, or in a part of one, mean each time that it is to come.</summary>
    private IEnumerable<Scope> Scopes(Node part, Scope outer)
    {
        IEnumerable<Scope> scopes = [outer];
        foreach (var (name, list) in part.Find(For)?.Fields ?? [])
            scopes = scopes.SelectMany(scope => Each(scope, name, list));
        foreach (var (name, value) in part.Find(With)?.Fields ?? [])
            scopes = scopes.Select(scope => scope.With(name, value));
        if (part.Find(When) is { } condition)
            scopes = scopes.Where(scope => scope.IsTrue(Formula.Of(condition.Text).Evaluate(scope)));
        if (part.Find(By) is { } order)
            scopes = scopes.OrderBy(scope => scope.Read(Formula.Of(order.Text).Evaluate(scope)));
        return scopes;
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

    private Node Fill(Node value, Scope scope, string? inLanguage)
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
            Text = Insert().Replace(value.Text, insert => Inserted(insert.Groups[1].Value, scope, inLanguage)),
        };
        foreach (var item in value.Items)
        foreach (var inner in Scopes(item, scope))
        {
            var one = Fill(item, inner, inLanguage);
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

    private static string Inserted(string insert, Scope scope, string? inLanguage)
    {
        if (Plural().Match(insert) is { Success: true } plural)
            return TextFormat.Fill($"{{0{plural.Groups[2]}}}", Inserted(plural.Groups[1].Value, scope, inLanguage));
        return TextOf(Formula.Of(insert).Evaluate(scope), inLanguage);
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
