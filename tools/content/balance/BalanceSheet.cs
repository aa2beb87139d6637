/*
 * Turns simulated battles and lists of prices into text tables, and counts the numbers that leave
 * their limits. The public methods pair named lines with one of the static column lists and hand
 * both to Print, the one place that calculates, formats and checks. Chapter games are played only
 * when a column first asks for them, so that work happens inside Print, for several lines at once.
 * Column functions must therefore bear being called from several threads. Marks grows with each
 * table, so a caller reads it after the last one.
 */
using System.Globalization;

namespace Holm.Content.Balance;

/// <summary>
/// Plays all chapters and puts what a player has, how it goes and what growing costs side by side; values beyond their bounds get a mark. A new
/// column is a new line in one of the lists below.
/// </summary>
public sealed class BalanceSheet(GameTables tables, Curve curve, TextWriter log)
{
    /// <summary>
    /// Low and High are inclusive, and a side that isn't given stays open. Value may return NaN for
    /// "doesn't apply here"; Print shows that as a dash.
    /// </summary>
    private sealed record Column<T>(string Head, Func<T, double> Value, double Low = double.MinValue, double High = double.MaxValue)
    {
        /// <summary>For columns in which each line has bounds of its own.</summary>
        public Func<T, (double Low, double High)> Bounds { get; init; } = _ => (Low, High);
    }

    /// <summary>
    /// A "to" column belongs to the one before it: first stage, then the last stage that any game
    /// reached, averaged over only the games that got there. Friendly chapters are held to "welcome
    /// %" and the others to "wins %", so one of the two is always a dash. "better by" is in points:
    /// 60% as advised against 40% otherwise gives 20, above the 15 asked for.
    /// </summary>
    private static readonly Column<ChapterForecast>[] s_chapter =
    [
        new("player level", c => c.Player.Level),
        new("power", c => c.Power),
        new("wall", c => c.Player.Health),
        new("damage/s", c => c.At(0, s => s.DamageASecond)),
        new("to", c => c.At(c.Played.Max(g => g.Count) - 1, s => s.DamageASecond)),
        new("monsters", c => c.At(0, s => s.Monsters)),
        new("to", c => c.At(c.Played.Max(g => g.Count) - 1, s => s.Monsters)),
        new("health", c => c.At(0, s => s.Health)),
        new("to", c => c.At(c.Played.Max(g => g.Count) - 1, s => s.Health)),
        new("fight s", c => c.Played.SelectMany(g => g).Average(s => s.Seconds), 15, 30),
        new("longest", c => c.AsAdvised.SelectMany(g => g).Max(s => s.Seconds), 20, 120),
        new("endless", c => c.Played.Concat(c.Early).SelectMany(g => g).Count(s => s.Endless.Count > 0), High: 0),
        new("waves %", c => 100 * c.Waves(c.Played), 75),
        new("welcome %", c => c.IsFriendly ? 100 * ChapterForecast.Victories(c.Played) : double.NaN, 80),
        new("wins %", c => c.IsFriendly ? double.NaN : 100 * ChapterForecast.Victories(c.Played), 30, 80),
        new("as advised", c => 100 * ChapterForecast.Victories(c.AsAdvised)),
        new("otherwise", c => 100 * ChapterForecast.Victories(c.Otherwise)),
        new("better by", c => c.IsFriendly ? double.NaN : 100 * c.WorthOfAdvice, 15),
        new("wall left %", c => 100 * c.Played.Average(g => g[^1].WallLeft), 5),
        new("early: waves %", c => c.Player.Hours == 0 ? double.NaN : 100 * c.Waves(c.Early), 15),
        new("wins %", c => c.IsFriendly ? double.NaN : 100 * ChapterForecast.Victories(c.Early), High: 50),
        new("gold", c => c.Gold),
        new("a day", c => c.GoldADay),
        new("upgrades", c => c.Upgrades),
        new("hours", c => c.HoursToNext),
        new("of curve %", c => 100 * c.HoursToNext / (c.Next.Hours - c.Player.Hours), 45, 150),
    ];

    /// <summary>
    /// Most values are averages over the games that reached the stage, so "games" tells how many
    /// stand behind them. "wall lost %" can pass 100, because it adds up all damage while healing
    /// is left out.
    /// </summary>
    private static readonly Column<(ChapterForecast Chapter, int Stage)>[] s_stage =
    [
        new("monsters", s => s.Chapter.At(s.Stage, p => p.Monsters)),
        new("health", s => s.Chapter.At(s.Stage, p => p.Health)),
        new("damage/s", s => s.Chapter.At(s.Stage, p => p.DamageASecond)),
        new("fight s", s => s.Chapter.At(s.Stage, p => p.Seconds), 12, 45),
        new("longest", s => s.Chapter.Played.Where(g => g.Count > s.Stage).Max(g => g[s.Stage].Seconds)),
        new("wall lost %", s => 100 * s.Chapter.At(s.Stage, p => p.Harm)),
        new("left %", s => 100 * s.Chapter.At(s.Stage, p => p.WallLeft)),
        new("games", s => s.Chapter.Played.Count(g => g.Count > s.Stage)),
        new("early", s => s.Chapter.Early.Count(g => g.Count > s.Stage)),
        new("cells", s => s.Chapter.At(s.Stage, p => p.Cells)),
        new("pieces", s => s.Chapter.At(s.Stage, p => p.Pieces)),
        new("merged", s => s.Chapter.At(s.Stage, p => p.MergeLevel)),
        new("skills", s => s.Chapter.At(s.Stage, p => p.Skills)),
    ];

    /// <summary>
    /// Strength is a share, where 1 prints as 100; Gain is printed as it comes.
    /// </summary>
    private static readonly Column<WeaponTrial>[] s_weapon =
    [
        new("quality", w => w.Weapon.Quality - 1),
        new("cells", w => w.Weapon.GridCnt),
        new("of average %", w => 100 * w.Strength, 20, 200),
        // Luck makes five of these.
        new("wins more %", w => w.Gain, -15, 20),
    ];

    private static readonly Column<SkillTrial>[] s_skill =
    [
        new("group", s => s.Skill.GroupID),
        new("quality", s => s.Skill.Quaintly - 1),
        new("sooner by %", s => 100 * s.Gain, High: 10),
    ];

    /// <summary>
    /// High: 0 means that a single fight without an end is enough for a mark.
    /// </summary>
    private static readonly Column<FightTrial>[] s_fight =
    [
        new("fights", f => f.Fights),
        new("longest", f => f.Longest, High: 120),
        new("endless", f => f.Endless, High: 0),
        new("for monster", f => f.Left),
    ];

    /// <summary>
    /// "seconds" adds up the stages of a game before it averages the games, so it is the length of
    /// a whole try and not of one fight.
    /// </summary>
    private static readonly Column<ModeForecast>[] s_mode =
    [
        new("opens at", m => m.OpenLevel),
        new("stages", m => m.Stages),
        new("won", m => ModeForecast.Won(m.AtOpening)),
        new("seconds", m => m.AtOpening.Average(g => g.Sum(s => s.Seconds))),
        new("wall left %", m => 100 * m.AtOpening.Average(g => g[^1].WallLeft)),
        new("damage", m => ModeForecast.Damage(m.AtOpening)),
        new("welcome %", m => 100 * m.Welcome, 75),
        new("won late", m => ModeForecast.Won(m.Late)),
        new("damage late", m => ModeForecast.Damage(m.Late)),
    ];

    /// <summary>
    /// The limits come from the way itself, so two lines of one column can be judged differently. A
    /// way without an honest one to compare with gets a dash.
    /// </summary>
    private static readonly Column<PlayedWay>[] s_way =
    [
        new("worth", w => w.Worth.Value) { Bounds = static w => w.Plan },
        new("too early", w => w.Early.Value) { Bounds = static w => (double.MinValue, w.MostEarly) },
        new("of honest", w => w.Honest?.Worth.Value ?? double.NaN),
        new("more by %", w => w.Gain) { Bounds = static w => (double.MinValue, w.MostGain) },
    ];

    /// <summary>
    /// "times" is a ratio: wins that rise from 0.5 to 0.6 give 1.2, which is over 1.1 and marked.
    /// </summary>
    private static readonly Column<VideoForecast>[] s_videos =
    [
        new("wins %", v => 100 * v.Without),
        new("with all %", v => 100 * v.With),
        new("times", v => v.With / v.Without, High: 1.1),
    ];

    private static readonly Column<Offer>[] s_forMoney =
    [
        new("price", o => o.Price),
        new("worth", o => o.Worth),
        new("times", o => o.Times, 2, 6),
        new("of label %", o => 100 * o.OfTag, 90),
    ];

    /// <summary>
    /// Built by position: the first two columns and the last one are shared, and only "times" has
    /// other bounds. A column added at either end of s_forMoney changes what is picked here. This
    /// field must also stay below s_forMoney, since static fields are set in the order of the text.
    /// </summary>
    private static readonly Column<Offer>[] s_forDiamonds = [.. s_forMoney[..2], new("times", o => o.Times, 1.2, 3), s_forMoney[^1]];

    // A hundredth more comes from rounding a label.
    private static readonly Column<Comparison>[] s_comparison =
    [
        new("price", c => c.Price),
        new("beside", c => c.Beside),
        new("of that %", c => 100 * c.Price / c.Beside, High: 101),
    ];

    /// <summary>How many values have been marked so far.</summary>
    public int Marks { get; private set; }

    /// <summary>What all that is sold costs, and is worth; and prices that players see side by side.</summary>
    public void PrintOffers(OfferShelf shelf)
    {
        // A lookup gives an empty group for a missing key, so a shelf without one kind of offer
        // still prints that table, with no lines.
        var offers = shelf.All.ToLookup(o => o.IsForMoney, o => (o.Name, o));
        Print("for play money", s_forMoney, offers[true]);
        Print("for diamonds", s_forDiamonds, offers[false]);
        Print("beside each other", s_comparison, Comparison.All(tables, shelf).Select(c => (c.Name, c)));
    }

    /// <summary>How far a player gets in each mode on the day that it opens, and at the last chapter.</summary>
    public void PrintModes() =>
        Print(
            "mode",
            s_mode,
            tables.ModeChapters.AsParallel().AsOrdered().Select(c => ($"{c.ChapterID} {c.Name}", new ModeForecast(tables, curve, c)))
        );

    /// <summary>What the skills of a battle are worth.</summary>
    public void PrintSkills() =>
        Print("skill", s_skill, SkillTrial.Play(tables, curve).Select(s => ($"{s.Skill.BuildID} {s.Skill.Name}", s)));

    /// <summary>Whether each fight ends, with any bag.</summary>
    public void PrintFights() =>
        Print("fights", s_fight, tables.Chapters.Select(c => ($"{c.ChapterID} {c.Name}", new FightTrial(tables, curve, c))));

    /// <summary>What comes of different ways to play.</summary>
    public void PrintPlayers() => Print("way to play", s_way, new PlayedWays(tables, curve).All().Select(w => (w.Name, w)));

    public void PrintVideos() => Print("videos in battles", s_videos, [("", new VideoForecast(tables, curve))]);

    /// <summary>
    /// Each line has a forecast of its own, so the games that it keeps after the first use are
    /// touched by one worker only.
    /// </summary>
    public void PrintChapters() =>
        Print("chapter", s_chapter, tables.Chapters.Select(c => ($"{c.ChapterID} {c.Name}", new ChapterForecast(tables, curve, c))));

    /// <summary>False when there is no such chapter.</summary>
    public bool PrintStages(int chapter)
    {
        // Leaves before anything is written, so an unknown chapter puts no half table into the
        // log.
        if (tables.Chapters.Find(c => c.ChapterID == chapter) is not { } row)
            return false;
        // One forecast serves both tables, so its games are played once and the stages add up to
        // the chapter's line.
        var forecast = new ChapterForecast(tables, curve, row);

        // Has to come before the stages. This single line makes the forecast play and keep its
        // normal and early games; the stage lines, which share it between threads, then only read
        // them.
        Print("chapter", s_chapter, [($"{chapter} {row.Name}", forecast)]);
        // Stages count from 0 in the games and from 1 in the names: a StageCount of 3 gives "stage
        // 1" to "stage 3" for 0 to 2.
        Print(
            $"{chapter} {row.Name}",
            s_stage,
            Enumerable.Range(0, row.StageCount).Select(stage => ($"stage {stage + 1}", (forecast, stage)))
        );
        return true;
    }

    /// <summary>What a cell of each weapon does, compared with the others.</summary>
    public void PrintWeapons() =>
        Print("weapon", s_weapon, WeaponTrial.Play(tables, curve).Select(w => ($"{w.Weapon.WeaponID} {w.Weapon.Name}", w)));

    /// <summary>
    /// Workers calculate the numbers and marks; the calling thread alone formats, counts and
    /// writes, so neither the log nor the counter needs a lock.
    /// </summary>
    private void Print<T>(string head, Column<T>[] columns, IEnumerable<(string Name, T Value)> lines)
    {
        // At least 8 wide: "power" gets 8, "player level" 14. A longer number isn't cut but pushes
        // the rest of its line to the right.
        var widths = columns.Select(c => Math.Max(c.Head.Length, 6) + 2).ToArray();
        // The blank after each head stands above the place where cells have their mark.
        log.WriteLine(string.Concat(columns.Select((c, i) => c.Head.PadLeft(widths[i]) + " ").Prepend(head.PadRight(24))));
        var holes = 0;
        // AsOrdered keeps the lines in the order given, whichever worker is done first.
        foreach (
            var (name, numbers, marks) in lines
                .AsParallel()
                .AsOrdered()
                .Select(l =>
                {
                    // ToList runs the columns here, in the worker, and only once; the numbers are
                    // needed both for the marks and for the text.
                    var numbers = columns.Select(c => c.Value(l.Value)).ToList();
                    var bounds = columns.Select(c => c.Bounds(l.Value));
                    // Compares the exact value, not the printed one: with a low bound of 15, 14.96
                    // prints as 15 and is still marked. NaN fails both comparisons, so a dash
                    // never gets a mark.
                    return (l.Name, numbers, numbers.Zip(bounds, static (n, b) => n < b.Low || n > b.High).ToList());
                })
        )
        {
            // Runs only when the line is put together below, and counts as it goes; going through
            // the cells twice would count each mark twice.
            var cells = columns.Select(
                (column, i) =>
                {
                    var number = numbers[i];
                    var hole = marks[i];
                    if (hole)
                        holes++;
                    return Short(number).PadLeft(widths[i]) + (hole ? "!" : " ");
                }
            );
            log.WriteLine(string.Concat(cells.Prepend(name.PadRight(24))));
        }
        // Added after the loop, when all cells have been formatted and counted.
        Marks += holes;
        log.WriteLine(
            holes == 0 ? "Everything within its bounds." : $"{holes} value{(holes == 1 ? "" : "s")} marked with ! out of bounds."
        );
    }

    /// <summary>
    /// The size is taken without its sign, so losses look like gains: 2345678 becomes 2.35M, 12345
    /// becomes 12.3k, 123.4 becomes 123 and 12.34 becomes 12.3. The invariant culture keeps the
    /// decimal point the same on every machine.
    /// </summary>
    private static string Short(double value) =>
        double.IsNaN(value)
            ? "-"
            : value.ToString(
                Math.Abs(value) switch
                {
                    >= 1e6 => "0,,.0#M",
                    >= 1e4 => "0,.0k",
                    >= 100 => "0",
                    _ => "0.#",
                },
                CultureInfo.InvariantCulture
            );
}
