using System.Globalization;

namespace Holm.Content.Tables;

/// <summary>What the names in a formula mean: first the row's own loops and values, then the folders of things, then the game's names for numbers.</summary>
public sealed record Scope(ThingFolders Things, Vocabulary Words)
{
    // Deeper than any sound formula, and soon enough to name the one that leads back to itself.
    private const int MaxDepth = 40;

    private int m_depth;

    /// <summary>Names with their values, the latest first.</summary>
    private (string Name, Node Value, Scope Outer)? m_latest;

    /// <summary>What a result counts as standing at.</summary>
    public required Node Place { get; init; }

    public IEnumerable<Node> Values
    {
        get
        {
            for (var scope = this; scope.m_latest is { } latest; scope = latest.Outer)
                yield return latest.Value;
        }
    }

    public Scope With(string name, Node value) => this with { m_latest = (name, value, this) };

    public Node Find(string name)
    {
        for (var scope = this; scope.m_latest is { } latest; scope = latest.Outer)
            if (latest.Name == name)
                return Worked(latest.Value);
        if (Things.Find(name) is { } folder)
            return folder;
        return Words.Find(name) is { } number ? Write(number) : throw new FormulaException($"there is no {name} here");
    }

    /// <summary>A part of a thing. A formula that stands there is worked out here, so that it can speak of this row's level.</summary>
    public Node? Part(Node? thing, string name, bool needed)
    {
        if (thing?.Kind != NodeKind.Row)
            throw new FormulaException($"has no parts, so no {name}", thing);
        if (thing.Find(name) is { } part)
            return Worked(part);
        return needed ? throw new FormulaException($"{name}: is missing", thing) : null;
    }

    /// <summary>The value itself, or what its formula comes to.</summary>
    public Node Worked(Node value)
    {
        if (value is not { Kind: NodeKind.Text, Text: ['=', .. var text] })
            return value;
        if (m_depth == MaxDepth)
            throw new FormulaException("leads back to itself", value);
        try
        {
            return Formula.Of(text).Evaluate(this with { m_depth = m_depth + 1 });
        }
        catch (FormulaException slip) when (slip.About == null)
        {
            throw new FormulaException($"\"{value.Text}\": {slip.Message}", value);
        }
    }

    public double Read(Node? value)
    {
        if (value?.Kind == NodeKind.Number)
            return double.Parse(value.Text, NumberStyles.Float, CultureInfo.InvariantCulture);
        return value?.Kind == NodeKind.Text && Words.Find(value.Text) is { } number
            ? number
            : throw new FormulaException($"expected a number, found {value?.Describe()}", value);
    }

    /// <summary>Nothing, 0 and an empty list are false.</summary>
    public bool IsTrue(Node? value) =>
        value?.Kind switch
        {
            NodeKind.Row => true,
            NodeKind.List => value.Items.Count > 0,
            _ => Read(value) != 0,
        };

    public Node Write(double value) =>
        new()
        {
            File = Place.File,
            Line = Place.Line,
            Kind = NodeKind.Number,
            Text = value.ToString(CultureInfo.InvariantCulture),
        };

    public Node Truth(bool value) => Write(value ? 1 : 0);

    public Node List(IEnumerable<Node> items)
    {
        var list = new Node
        {
            File = Place.File,
            Line = Place.Line,
            Kind = NodeKind.List,
        };
        list.Items.AddRange(items);
        return list;
    }
}
