namespace Holm.Content.Balance;

/// <summary>What the curve expects of a player who comes to a chapter.</summary>
/// <param name="OnTop">The share that all his percentages add to his damage.</param>
public sealed record ExpectedPlayer(
    double Hours,
    double Level,
    double WeaponLevel,
    double Stars,
    double Gun,
    double Attack,
    double Health,
    double OnTop
);

/// <summary>The curve that all numbers follow. It stands in the table of BALANCE.md that begins with "chapter".</summary>
public sealed class Curve
{
    private readonly List<ExpectedPlayer> m_players = [];

    public Curve(string file)
    {
        foreach (var row in PlanTable.Read(file, "chapter"))
        {
            double Value(string column, int part = 0) => PlanTable.Number(row[column].Split(", ")[part]);
            m_players.Add(
                new ExpectedPlayer(
                    Value("hours played"),
                    Value("player level"),
                    Value("weapons: level, stars"),
                    Value("weapons: level, stars", 1),
                    Value("gun"),
                    Value("attack"),
                    Value("health"),
                    Value("on top, %") / 100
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
            Step(from.Gun, to.Gun),
            Grow(from.Attack, to.Attack),
            Grow(from.Health, to.Health),
            Step(from.OnTop, to.OnTop)
        );
    }
}
