using System.Globalization;
using System.Text.RegularExpressions;
using Holm.Battle;
using Holm.Content.Balance;
using SkillBaseConfg = ResDef.SkillBaseConfg;

namespace Holm.Content.Tests;

/// <summary>Reads what a bonus promises, and has a player fight with and without it.</summary>
/// <param name="tried">Builds that another test tries, for texts that say something very special.</param>
public sealed partial class Judge(GameTables tables, IReadOnlySet<uint> tried)
{
    private const int Gun = Skirmish.Gun,
        GunSkill = 1001,
        Elite = 2002,
        Boss = 3001,
        Burning = 1,
        Poisoned = 2,
        Frozen = 4,
        Staggered = 6;

    // Some of each element and of each kind of damage; and those that shoot often.
    private static readonly int[] s_weapons = [118, 101, 102, 111, 110, 104],
        s_quickWeapons = [118, 111, 101];

    // {n} is an amount, {who} whose number changes, {where} a condition.
    private static readonly (Regex Words, Func<Judge, Bonus, Match, IEnumerable<string>> Try)[] s_phrases =
    [
        Phrase("yours|awake", static (_, _, _) => []),
        Phrase(".+ next to .+", static (judge, bonus, _) => judge.AskOthers(bonus)),
        // Critical hits
        Phrase("{who} lands? {n} more critical hits", static (judge, bonus, words) => judge.TryLuck(bonus, words)),
        Phrase("{n} more critical hits( with everything)?", static (judge, bonus, words) => judge.TryLuck(bonus, words)),
        Phrase("critical hits( of the {who})? \\+{n}", static (judge, bonus, words) => judge.TryLuck(bonus, words)),
        Phrase("critical damage( of the {who})? \\+{n}", static (judge, bonus, words) => judge.TryCriticalHits(bonus, words)),
        // Damage
        Phrase(
            "{who} (deals?|do|does) {n} (more|(?<less>less)) damage{where}",
            static (judge, bonus, words) => judge.TryHits(bonus, words)
        ),
        Phrase("{n} more damage( of {who})?{where}", static (judge, bonus, words) => judge.TryHits(bonus, words)),
        Phrase("{n} as much damage again{where}", static (judge, bonus, words) => judge.TryHits(bonus, words)),
        Phrase("({who} )?damage{where} \\+{n}", static (judge, bonus, words) => judge.TryHits(bonus, words)),
        Phrase(
            "{who} hits? (?<where>elites and bosses|ordinary monsters) {n} harder",
            static (judge, bonus, words) => judge.TryHits(bonus, words)
        ),
        Phrase(
            "{n} more damage(?<where>, twice as much to elites and bosses)",
            static (judge, bonus, words) => judge.TryHits(bonus, words)
        ),
        Phrase(
            "(two|four|eight) made one: {n} times as strong",
            static (judge, bonus, words) => judge.TryHits(bonus, words, static n => n - 1)
        ),
        Phrase(
            "((?<who>gun) )?attack \\+{n}",
            static (judge, bonus, words) => judge.TryHits(bonus, words, static n => n / 100, new Field { IsWeak = true })
        ),
        // Time and room
        Phrase(
            "({who} )?(fires?|reloads|beats|comes) {n} (faster|more often)",
            static (judge, bonus, words) => judge.TryRate(bonus, words)
        ),
        Phrase("{n} faster", static (judge, bonus, words) => judge.TryRate(bonus, words)),
        Phrase("weapons reach {n} further around", static (_, bonus, words) => TryReach(bonus, Amount(words))),
        // The wall
        Phrase("health \\+{n}", static (_, bonus, words) => TryHealth(bonus, Amount(words), words.Value.EndsWith('%'))),
        Phrase("the wall takes {n} less damage", static (judge, bonus, words) => judge.TryWall(bonus, words)),
        Phrase("the wall takes {n} less damage from (?<kind>shots)", static (judge, bonus, words) => judge.TryWall(bonus, words)),
        Phrase("((?<kind>bullet|blast) )?damage taken -{n}", static (judge, bonus, words) => judge.TryWall(bonus, words)),
        Phrase("damage blocked \\+{n}", static (judge, bonus, words) => judge.TryWall(bonus, words)),
        Phrase(
            "{n} of all attacks go through a hole|dodge \\+{n}",
            static (_, bonus, words) => TryMisses(bonus, Amount(words), isWall: true)
        ),
        Phrase(
            "{n}( more)? coins after each wave",
            static (_, bonus, words) => Expect(Amount(words), bonus, AfterWave(static player => player.Gold))
        ),
        Phrase(
            "the wall regains {n}( of its)? health after each wave",
            static (_, bonus, words) => Expect(Amount(words), bonus, AfterWave(static player => player.m_hp / 1000.0))
        ),
        Phrase("new (pieces|draws) cost {n} (fewer coins|less)", static (_, bonus, words) => TryPrice(bonus, Amount(words))),
        Phrase("{n} more experience in (this )?battle", static (_, bonus, words) => TryExperience(bonus, Amount(words))),
        Phrase("one merge in {n} rises one level more", static (_, bonus, words) => Expect(1 / Amount(words), bonus, ShareOfLuckyMerges)),
        // Monsters
        Phrase(
            "(all )?monsters walk {n} ((?<less>slower)|faster)",
            static (_, bonus, words) => TryMonsters(bonus, words, static data => data.MoveSpeed)
        ),
        Phrase(
            "monsters hit {n} ((?<less>less hard)|harder)",
            static (_, bonus, words) => TryMonsters(bonus, words, static data => data.Atk)
        ),
        Phrase("monsters are pushed back {n} as far", static (_, bonus, words) => TryPush(bonus, Amount(words))),
        Phrase("one shot in {n} misses", static (_, bonus, words) => TryMisses(bonus, 1 / Amount(words), isWall: false)),
        // Pets
        Phrase("raises (a|any) carried( {who})? piece by {n} levels?", static (judge, bonus, words) => judge.TryRaise(bonus, words)),
        Phrase(
            "holds {n} energy",
            static (_, bonus, words) =>
                Expect(Amount(words), bonus, static ground => ground.Player.m_petMergeBagMgr.m_petRunData.Sum(static slot => slot.Energy))
        ),
        Phrase("regains {n} a wave", static (_, bonus, words) => Expect(Amount(words), bonus, RestOfPet)),
        Phrase("uses {who}(?<hard>, twice as hard)?", static (judge, bonus, words) => judge.TryPetSkill(bonus, words)),
        // Comics
        Phrase(
            "the wall regains {n} of its health",
            static (_, bonus, words) => TryHelp(bonus, Amount(words), static player => player.m_hp)
        ),
        Phrase(
            "a shield of {n} of the wall's health",
            static (_, bonus, words) => TryHelp(bonus, Amount(words), static player => player.Shield)
        ),
        Phrase("(.+[,:] )?(each )?{n} times the attack( in {seconds} seconds)?( each)?", static (_, bonus, words) => TryCast(bonus, words)),
        Phrase(
            "everybody slips on sauce: slower|freezes everybody",
            static (_, bonus, words) => TryHold(bonus, words.Value.StartsWith("Freezes"))
        ),
        // Star battles
        Phrase(
            "keep {n} coins to the end",
            static (_, bonus, words) => TryStar(bonus, Amount(words), -1, static (ground, n) => ground.Player.Gold = n)
        ),
        Phrase(
            "at most {n} kinds of pieces in the bag",
            static (judge, bonus, words) => TryStar(bonus, Amount(words), 1, judge.PlaceKinds)
        ),
        Phrase(
            "at least {n} kinds of pieces in the bag",
            static (judge, bonus, words) => TryStar(bonus, Amount(words), -1, judge.PlaceKinds)
        ),
        Phrase(
            "at least {n} pieces in the bag",
            static (_, bonus, words) => TryStar(bonus, Amount(words), -1, static (ground, n) => PlacePieces(ground, n, 1))
        ),
        Phrase(
            "{n} pieces of merge level {level}",
            static (_, bonus, words) =>
                TryStar(bonus, Amount(words), -1, (ground, n) => PlacePieces(ground, n, (int)Amount(words, "level")))
        ),
        Phrase(
            "the wall keeps {n} of its health",
            static (_, bonus, words) => TryStar(bonus, 100 * Amount(words), -1, static (ground, n) => ground.Player.OnSetHp(10 * n))
        ),
    ];

    private readonly Dictionary<uint, SkillBaseConfg> m_skills = tables.All<SkillBaseConfg>().ToDictionary(static skill => skill.SkillID);

    /// <summary>What isn't as the text says.</summary>
    public IEnumerable<string> Check(Bonus bonus)
    {
        // A text can promise several things.
        foreach (var part in Regex.Split(bonus.Text.TrimEnd('.'), "; |, and "))
        {
            var (words, check) = Read(part);
            if (check != null)
                foreach (var fault in check(this, bonus, words!))
                    yield return $"\"{part}\": {fault}";
            else
                foreach (var fault in AskOthers(bonus))
                    yield return $"\"{part}\": {fault}";
        }
    }

    private IEnumerable<string> AskOthers(Bonus bonus) => tried.Contains(bonus.Build) ? [] : ["nothing here can judge that"];

    private static (Match? Words, Func<Judge, Bonus, Match, IEnumerable<string>>? Check) Read(string text)
    {
        foreach (var (pattern, check) in s_phrases)
            if (pattern.Match(text) is { Success: true } words)
                return (words, check);
        return default;
    }

    private static (Regex, Func<Judge, Bonus, Match, IEnumerable<string>>) Phrase(
        string words,
        Func<Judge, Bonus, Match, IEnumerable<string>> check
    )
    {
        const string Number = @"[\d.]+%?|half|a quarter|a third|a fifth|twice|one|two|five";
        var pattern = words.Replace("{who}", "(?<who>.+?)").Replace("{where}", "(?<where> (to|for|while|in) .+?)?");
        pattern = Regex.Replace(pattern, "{(n|level|seconds)}", $"(?<$1>{Number})");
        return (new Regex($"^({pattern})$", RegexOptions.IgnoreCase | RegexOptions.ExplicitCapture | RegexOptions.CultureInvariant), check);
    }

    private static double Amount(Match words, string which = "n")
    {
        var text = words.Groups[which].Value.ToLowerInvariant();
        return text switch
        {
            "half" => 0.5,
            "a quarter" => 0.25,
            "a third" => 1.0 / 3,
            "a fifth" => 0.2,
            "twice" or "one" => 1,
            "two" => 2,
            "five" => 5,
            _ => double.Parse(text.TrimEnd('%'), CultureInfo.InvariantCulture) / (text.EndsWith('%') ? 100 : 1),
        };
    }

    private static bool IsAbout(double measured, double promised, double leeway = 0.0015) =>
        Math.Abs(measured - promised) <= Math.Max(0.3 * Math.Abs(promised), leeway);

    /// <summary>What a measure gains by the bonus.</summary>
    private static IEnumerable<string> Expect(double promised, Bonus bonus, Func<ProvingGround, double> measure)
    {
        var gain = measure(Enter(bonus, true)) - measure(Enter(bonus, false));
        if (!IsAbout(gain, promised))
            yield return $"{gain:0.###} in place of {promised:0.###}";
    }

    /// <summary>A player in the bag before the fight.</summary>
    private static ProvingGround Enter(Bonus bonus, bool hasIt)
    {
        var ground = new ProvingGround(hasIt ? bonus.Before + bonus.Brought : bonus.Before);
        if (hasIt)
            bonus.Chosen(ground);
        return ground;
    }
}
