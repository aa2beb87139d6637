using System.Globalization;

namespace Holm.Content.Balance;

/// <summary>What the curve expects of a player who comes to a chapter.</summary>
public sealed record ExpectedPlayer(double Hours, double Level, double WeaponLevel, double Stars, double Attack, double Health);

/// <summary>The curve that all numbers follow. It stands where designers read it: in the table of BALANCE.md that begins with "chapter".</summary>
public sealed class Curve
{
    private readonly List<ExpectedPlayer> m_players = [];

    public Curve(string file)
    {
        var rows = File.ReadLines(file)
            .SkipWhile(l => !l.StartsWith("| chapter |", StringComparison.Ordinal))
            .TakeWhile(l => l.StartsWith('|'))
            .Select(l => l.Trim('|').Split('|').Select(c => c.Trim()).ToList())
            .ToList();
        if (rows.Count < 4)
            throw new InvalidDataException($"{file} has no table of chapters");
        foreach (var row in rows.Skip(2))
        {
            double Value(string column, int part = 0) =>
                double.Parse(row[rows[0].IndexOf(column)].Split(", ")[part].Replace(",", ""), CultureInfo.InvariantCulture);
            m_players.Add(
                new ExpectedPlayer(
                    Value("hours played"),
                    Value("player level"),
                    Value("weapons: level, stars"),
                    Value("weapons: level, stars", 1),
                    Value("attack"),
                    Value("health")
                )
            );
        }
    }

    /// <summary>Between two chapters, and on beyond the last one, as the curve has gone so far.</summary>
    public ExpectedPlayer At(double chapter)
    {
        var first = Math.Clamp((int)chapter, 1, m_players.Count - 1);
        var (from, to, way) = (m_players[first - 1], m_players[first], chapter - first);
        double Step(double a, double b) => a + (b - a) * way;
        double Grow(double a, double b) => a * Math.Pow(b / a, way);
        return new ExpectedPlayer(
            Step(from.Hours, to.Hours),
            Step(from.Level, to.Level),
            Step(from.WeaponLevel, to.WeaponLevel),
            Math.Min(Step(from.Stars, to.Stars), 5),
            Grow(from.Attack, to.Attack),
            Grow(from.Health, to.Health)
        );
    }
}
