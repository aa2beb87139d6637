using System.Globalization;

namespace Holm.Content.Balance;

/// <summary>
/// Puts what a player has, what a chapter asks and what growing costs side by side, one line for each chapter; values beyond their bounds get a
/// mark. With a chapter's number: the same for its stages. A new column is a new line in <see cref="s_chapter"/> or <see cref="s_stage"/>.
/// </summary>
public sealed class BalanceSheet(GameTables tables, Curve curve)
{
    private sealed record Column<T>(string Head, Func<T, double> Value, double Low = double.MinValue, double High = double.MaxValue);

    private static readonly Column<ChapterForecast>[] s_chapter =
    [
        new("player level", c => c.Player.Level),
        new("power", c => c.Power),
        new("wall", c => c.Player.Health),
        new("damage/s", c => c.Damage[0]),
        new("to", c => c.Damage[^1]),
        new("monsters", c => c.Stages[0].Count),
        new("to", c => c.Stages[^1].Count, 10, 45),
        new("health", c => c.Stages[0].Health),
        new("to", c => c.Stages[^1].Health),
        new("fight s", c => c.Seconds.Average(), 15, 30),
        new("longest", c => c.Seconds.Max(), 15, 36),
        new("wall left %", c => 100 * c.WallLeft[^1], 30),
        new("early wins %", c => 100 * c.EarlyWins, 30, 97),
        new("gold", c => c.Gold),
        new("a day", c => c.GoldADay),
        new("upgrades", c => c.Upgrades),
        new("hours", c => c.HoursToNext),
        new("of curve %", c => 100 * c.HoursToNext / (c.Next.Hours - c.Player.Hours), 45, 150),
    ];

    private static readonly Column<(ChapterForecast Chapter, int Stage)>[] s_stage =
    [
        new("monsters", s => s.Chapter.Stages[s.Stage].Count),
        new("health", s => s.Chapter.Stages[s.Stage].Health),
        new("damage/s", s => s.Chapter.Damage[s.Stage]),
        new("fight s", s => s.Chapter.Seconds[s.Stage], 12, 36),
        new("wall left %", s => 100 * s.Chapter.WallLeft[s.Stage], 20),
        new("early %", s => 100 * Math.Max(0, s.Chapter.WallLeftEarly[s.Stage])),
        new("cells", s => s.Chapter.Bags[s.Stage].Cells),
        new("pieces", s => s.Chapter.Bags[s.Stage].Pieces.Count),
        new("merged", s => s.Chapter.Bags[s.Stage].Pieces.Average(p => p.Level)),
        new("skills", s => s.Chapter.Bags[s.Stage].Skills),
    ];

    public void Print(TextWriter log) => Print(log, "chapter", s_chapter,
        tables.Chapters.AsParallel().AsOrdered().Select(c => ($"{c.ChapterID} {c.Name}", new ChapterForecast(tables, curve, c))));

    public bool Print(TextWriter log, int chapter)
    {
        if (tables.Chapters.Find(c => c.ChapterID == chapter) is not { } row) return false;
        var forecast = new ChapterForecast(tables, curve, row);
        Print(log, $"{chapter} {row.Name}", s_stage, forecast.Stages.Select((s, i) => ($"stage {s.Level.Stage}", (forecast, i))));
        return true;
    }

    private static void Print<T>(TextWriter log, string head, Column<T>[] columns, IEnumerable<(string Name, T Value)> lines)
    {
        var widths = columns.Select(c => Math.Max(c.Head.Length, 6) + 2).ToArray();
        log.WriteLine(string.Concat(columns.Select((c, i) => c.Head.PadLeft(widths[i]) + " ").Prepend(head.PadRight(24))));
        var holes = 0;
        foreach (var (name, value) in lines)
        {
            var cells = columns.Select((column, i) =>
            {
                var number = column.Value(value);
                var hole = number < column.Low || number > column.High;
                if (hole) holes++;
                return Short(number).PadLeft(widths[i]) + (hole ? "!" : " ");
            });
            log.WriteLine(string.Concat(cells.Prepend(name.PadRight(24))));
        }
        log.WriteLine(holes == 0 ? "Everything within its bounds." : $"{holes} value{(holes == 1 ? "" : "s")} marked with ! out of bounds.");
    }

    private static string Short(double value) =>
        value.ToString(Math.Abs(value) switch { >= 1e6 => "0,,.0#M", >= 1e4 => "0,.0k", >= 100 => "0", _ => "0.#" }, CultureInfo.InvariantCulture);
}
