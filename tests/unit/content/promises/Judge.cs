/*
 * Splits the text of a bonus into promises, finds for each the first phrase that fits, and runs
 * the check that belongs to it. Checks yield a line per fault, so a bonus that keeps its word
 * yields nothing. A part without a phrase goes to AskOthers, which looks for its amount among
 * values another test has seen. Check finally makes sure that a weapon's build whose text doesn't
 * mention damage leaves damage alone. Phrase, Amount, IsAbout, Expect and Enter are the common
 * tools: the first two read the words, the others measure and compare.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using Holm.Battle;
using Holm.Content.Balance;
using SkillBaseConfg = ResDef.SkillBaseConfg;

namespace Holm.Content.Tests;

/// <summary>Reads what a bonus promises, and has a player fight with and without it.</summary>
public sealed partial class Judge
{
    /// <summary>
    /// The gun's id comes from Skirmish, so it fits the keys of the fights' results. The last four
    /// are buffs: FieldsFor hands them to fights as ailments, and the tricks look for Frozen among
    /// a monster's buffs.
    /// </summary>
    private const int Gun = Skirmish.Gun,
        GunSkill = 1001,
        Elite = 2002,
        Boss = 3001,
        Burning = 1,
        Poisoned = 2,
        Frozen = 4,
        Staggered = 6;

    /// <summary>
    /// Goes into the patterns as it is. A word added here needs a case in Amount too, or
    /// double.Parse throws on it.
    /// </summary>
    private const string Number = @"[\d.]+%?|half|a quarter|a third|a fifth|twice|one|two|five";

    // Hits are whole points.
    private const double Rounding = 0.0005;

    // Some of each element and of each kind of damage; and those that shoot often.
    private static readonly int[] s_weapons = [118, 101, 102, 111, 110, 104],
        s_quickWeapons = [118, 111, 101];

    private readonly GameTables m_tables;
    /// <summary>
    /// Values by build. A build that is missing here can't be judged by AskOthers, and that is a
    /// fault.
    /// </summary>
    private readonly ILookup<uint, double> m_tried;
    /// <summary>
    /// By skill id, for cooldowns, elements and kinds of damage; SkillOf leads from a weapon to its
    /// key.
    /// </summary>
    private readonly Dictionary<uint, SkillBaseConfg> m_skills;
    /// <summary>
    /// Order matters, since Read takes the first fit. "More damage in a wider area" has to stand
    /// before the general damage phrase, which would take "in a wider area" for a condition that
    /// FieldsFor doesn't know and throws on. Special wordings therefore belong above general ones.
    /// </summary>
    private readonly (Regex Words, Func<Bonus, Match, IEnumerable<string>> Try)[] m_phrases;

    /// <param name="tried">What another test has seen of builds, for texts that say something very special.</param>
    public Judge(GameTables tables, ILookup<uint, double> tried)
    {
        m_tables = tables;
        m_tried = tried;
        // Throws if two skills share an id, so a lookup can't be ambiguous.
        m_skills = tables.All<SkillBaseConfg>().ToDictionary(static skill => skill.SkillID);
        m_phrases = ListPhrases();
    }

    /// <summary>What isn't as the text says.</summary>
    public IEnumerable<string> Check(Bonus bonus)
    {
        // A text can promise several things.
        foreach (var part in Regex.Split(bonus.Text.TrimEnd('.'), "; |, and "))
        {
            // "A; B, and C." gives the parts A, B and C, without the full stop, as phrases must
            // fit a part from end to end. The words are null just when the check is, so the branch
            // below may rely on them.
            var (words, check) = Read(part);
            if (check != null)
                foreach (var fault in check(bonus, words!))
                    yield return $"\"{part}\": {fault}";
            else
                foreach (var fault in AskOthers(bonus, part))
                    yield return $"\"{part}\": {fault}";
        }
        // Of what a weapon learns the text names all.
        if (bonus.Weapon != 0 && bonus.Build != 0 && !bonus.Text.Contains("damage"))
            foreach (var fault in Compare(bonus, new Field { Weapons = With(s_weapons, bonus) }, static _ => 0, static own => own.Hit))
                yield return $"\"{bonus.Text}\", but it changes damage: {fault}";
    }

    // {n} is an amount, {who} whose number changes, {where} a condition.
    private (Regex Words, Func<Bonus, Match, IEnumerable<string>> Try)[] ListPhrases() =>
        [
            Phrase("yours|awake", static (_, _) => []),
            Phrase(".+ next to .+", (bonus, words) => AskOthers(bonus, words.Value)),
            // Critical hits
            Phrase("{who} lands? {n} more critical hits", TryLuck),
            Phrase("{n} more critical hits( with everything)?", TryLuck),
            Phrase("critical hits( of the {who})? \\+{n}", TryLuck),
            Phrase("critical damage( of the {who})? \\+{n}", TryCriticalHits),
            // Damage
            Phrase("{who} deals? {n} more damage in a wider area", TryWideHits),
            Phrase("{who} (deals?|do|does) {n} (more|(?<less>less)) damage{where}", TryHits),
            Phrase("{n} more damage( of {who})?{where}", TryHits),
            Phrase("{n} as much damage again{where}", TryHits),
            Phrase("({who} )?damage{where} \\+{n}", TryHits),
            Phrase("{who} hits? (?<where>elites and bosses|ordinary monsters) {n} harder", TryHits),
            Phrase("{n} more damage(?<where>, twice as much to elites and bosses)", TryHits),
            Phrase(
                "(two|four|eight) made one: {n} times as strong",
                (bonus, words) => TryHits(bonus, words, static n => n - 1, new Field())
            ),
            Phrase(
                "((?<who>gun) )?attack \\+{n}",
                (bonus, words) => TryHits(bonus, words, static n => n / 100, new Field { IsWeak = true })
            ),
            // Time and room
            Phrase("({who} )?(fires?|reloads|beats|comes) {n} (faster|more often)", TryRate),
            Phrase("{n} faster", TryRate),
            Phrase("weapons reach {n} further around", (bonus, words) => TryReach(bonus, Amount(words))),
            // The wall
            Phrase("health \\+{n}", (bonus, words) => TryHealth(bonus, Amount(words), words.Value.EndsWith('%'))),
            Phrase("the wall takes {n} less damage", TryWall),
            Phrase("the wall takes {n} less damage from (?<kind>shots)", TryWall),
            Phrase("((?<kind>bullet|blast) )?damage taken -{n}", TryWall),
            Phrase("damage blocked \\+{n}", TryWall),
            Phrase("{n} of all attacks go through a hole|dodge \\+{n}", (bonus, words) => TryMisses(bonus, Amount(words), isWall: true)),
            Phrase(
                "{n}( more)? coins? after each wave",
                (bonus, words) => Expect(Amount(words), bonus, AfterWave(static player => player.Gold))
            ),
            Phrase(
                "your wall regains {n}( of its)? health after each wave",
                (bonus, words) => Expect(Amount(words), bonus, AfterWave(static player => player.m_hp / 1000.0))
            ),
            Phrase("(new pieces cost|refreshing costs) {n} (fewer coins|less)", (bonus, words) => TryPrice(bonus, Amount(words))),
            Phrase("{n} more experience in (this )?battle", (bonus, words) => TryExperience(bonus, Amount(words))),
            Phrase("one merge in {n} rises one level more", (bonus, words) => Expect(1 / Amount(words), bonus, ShareOfLuckyMerges)),
            // Monsters
            Phrase(
                "(all )?monsters walk {n} ((?<less>slower)|faster)",
                (bonus, words) => TryMonsters(bonus, words, static data => data.MoveSpeed)
            ),
            Phrase("monsters hit {n} ((?<less>less hard)|harder)", (bonus, words) => TryMonsters(bonus, words, static data => data.Atk)),
            Phrase("monsters are pushed back {n} as far", (bonus, words) => TryPush(bonus, Amount(words))),
            Phrase("one shot in {n} misses", (bonus, words) => TryMisses(bonus, 1 / Amount(words), isWall: false)),
            // Pets
            Phrase("raises (a|any) carried( {who})? piece by {n} levels?", TryRaise),
            Phrase(
                "holds {n} energy",
                (bonus, words) =>
                    Expect(
                        Amount(words),
                        bonus,
                        static ground => ground.Player.m_petMergeBagMgr.m_petRunData.Sum(static slot => slot.Energy)
                    )
            ),
            Phrase("regains {n} a wave", (bonus, words) => Expect(Amount(words), bonus, RestOfPet)),
            Phrase("every {seconds} s .+ hits {count} monsters for {n} of its attack", TryPetThrows),
            Phrase("uses {who}(?<hard>, twice as hard)?", TryPetSkill),
            // Tricks of single weapons
            Phrase("{n} more {who} in (the air|each throw)", (bonus, words) => TryShots(bonus, Amount(words))),
            Phrase("the gun fires {n} more bullet", (bonus, words) => TryShots(bonus, Amount(words))),
            Phrase("the crossbow shoots {n} bolts side by side", (bonus, words) => TryShots(bonus, Amount(words) - 1)),
            Phrase("a second (saw|orb) .+", (bonus, _) => TryShots(bonus, 1)),
            Phrase(
                "(crossbow bolts|spines) pierce {n} more monsters?|lightning jumps to {n} more monsters?",
                (bonus, words) => TryTargets(bonus, Amount(words))
            ),
            Phrase("the (saw rolls|fire burns) {n} longer", (bonus, words) => TryDuration(bonus, Amount(words))),
            Phrase(
                "rockets burst into {n} small bombs|two lines of fire instead of {n}|the glove punches {n}",
                (bonus, words) => TryPieces(bonus, Amount(words))
            ),
            Phrase("the ice covers {n} more road|(the orb )?shocks {n} further", (bonus, words) => TryReach(bonus, Amount(words))),
            Phrase("every {n}th (?<what>hit|bolt) freezes for {seconds} s", TryFreezing),
            Phrase("who stays on the ice for {seconds} s freezes", (bonus, words) => TryIce(bonus, Amount(words, "seconds"))),
            Phrase("four blasts ((?<crowd>where the crowd is thickest)|around random monsters), each {n} times the attack", TryBlasts),
            // Comics
            Phrase("your wall regains {n} of its health", (bonus, words) => TryHelp(bonus, Amount(words), static player => player.m_hp)),
            Phrase(
                "a shield of {n} of your wall's health",
                (bonus, words) => TryHelp(bonus, Amount(words), static player => player.Shield)
            ),
            Phrase("(.+[,:] )?(each )?{n} times the attack( in {seconds} seconds)?( each)?", TryCast),
            Phrase(
                "everybody slips on sauce: slower|freezes everybody",
                (bonus, words) => TryHold(bonus, words.Value.StartsWith("Freezes"))
            ),
            // Star battles
            Phrase(
                "keep {n} coins? to the end",
                (bonus, words) => TryStar(bonus, Amount(words), -1, static (ground, n) => ground.Player.Gold = n)
            ),
            Phrase("at most {n} kinds? of pieces? in the bag", (bonus, words) => TryStar(bonus, Amount(words), 1, PlaceKinds)),
            Phrase("at least {n} kinds? of pieces? in the bag", (bonus, words) => TryStar(bonus, Amount(words), -1, PlaceKinds)),
            Phrase(
                "at least {n} pieces? in the bag",
                (bonus, words) => TryStar(bonus, Amount(words), -1, static (ground, n) => PlacePieces(ground, n, 1))
            ),
            Phrase(
                "{n} pieces? of merge level {level}",
                (bonus, words) => TryStar(bonus, Amount(words), -1, (ground, n) => PlacePieces(ground, n, (int)Amount(words, "level")))
            ),
            Phrase(
                "the wall keeps {n} of its health",
                (bonus, words) => TryStar(bonus, 100 * Amount(words), -1, static (ground, n) => ground.Player.OnSetHp(10 * n))
            ),
        ];

    /// <summary>The first amount of the text is what they expect: in itself, or as a factor.</summary>
    private IEnumerable<string> AskOthers(Bonus bonus, string text)
    {
        // A text nobody has tried is a fault, not a pass, so a new wording can't slip through
        // unnoticed.
        if (!m_tried.Contains(bonus.Build))
            yield return "nothing here can judge that";
        else if (Regex.Match(text, $@"\b(?<n>{Number})(?!\w)", RegexOptions.IgnoreCase) is { Success: true } words)
        {
            // Just the first number counts; a text that has none passes as soon as its build has
            // been tried.
            var amount = Amount(words);
            // The other test may have stored a gain, a loss or a factor. For 25% these are 0.25,
            // -0.25, 1.25 for more, 0.8 for a time that shrinks as the rate grows, and 0.75 for
            // less.
            double[] fitting = [amount, -amount, 1 + amount, 1 / (1 + amount), 1 - amount];
            // One fitting value is enough, and the narrow leeway just evens out rounding: here the
            // numbers are compared as expectations, not measured in a fight.
            if (!m_tried[bonus.Build].Any(seen => Array.Exists(fitting, fit => Math.Abs(seen - fit) < 0.001)))
                yield return "another test expects something else";
        }
    }

    /// <summary>
    /// Gives the match along with the check, because the check reads its amounts and names from the
    /// groups.
    /// </summary>
    private (Match? Words, Func<Bonus, Match, IEnumerable<string>>? Check) Read(string text)
    {
        foreach (var (pattern, check) in m_phrases)
            if (pattern.Match(text) is { Success: true } words)
                return (words, check);
        // Both halves are null, which sends Check to AskOthers.
        return default;
    }

    /// <summary>
    /// Turns a readable wording into a pattern. Apart from the placeholders the words are a regular
    /// expression already, so a literal plus needs a backslash.
    /// </summary>
    private static (Regex, Func<Bonus, Match, IEnumerable<string>>) Phrase(string words, Func<Bonus, Match, IEnumerable<string>> check)
    {
        // The name is matched lazily, so it ends where the rest of the phrase can begin. A
        // condition is optional and starts with a space and one of four words; that space is part
        // of the group, which is why TryHits trims it.
        var pattern = words.Replace("{who}", "(?<who>.+?)").Replace("{where}", "(?<where> (to|for|while|in) .+?)?");
        // Each placeholder becomes a group of the same name, so "{seconds}" is later read by
        // Amount(words, "seconds").
        pattern = Regex.Replace(pattern, "{(n|count|level|seconds)}", $"(?<$1>{Number})");
        // The brackets tie both anchors to the whole phrase; without them "yours|awake" would fit
        // any text that starts with the one or ends with the other. ExplicitCapture keeps plain
        // brackets from becoming groups. Two alternatives may both hold {n}: they share the group,
        // and the one that matched fills it.
        return (new Regex($"^({pattern})$", RegexOptions.IgnoreCase | RegexOptions.ExplicitCapture | RegexOptions.CultureInvariant), check);
    }

    /// <summary>
    /// Reads an amount as a plain number or a share: "25%" is 0.25, "25" stays 25. The group has to
    /// have matched, since an empty text can't be parsed.
    /// </summary>
    private static double Amount(Match words, string which = "n")
    {
        var text = words.Groups[which].Value.ToLowerInvariant();
        // "Twice" is 1, not 2, because checks compare gains: twice as far is one time more.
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

    /// <summary>
    /// Allows 15% of the promise or the leeway, whichever is more. A promised 0.2 accepts about
    /// 0.17 to 0.23, while a promised 0 accepts just the leeway, so unwanted side effects stand
    /// out. NaN and infinity never pass for a finite promise, so a measure divided by zero becomes
    /// a fault.
    /// </summary>
    private static bool IsAbout(double measured, double promised, double leeway = Rounding) =>
        Math.Abs(measured - promised) <= Math.Max(0.15 * Math.Abs(promised), leeway);

    /// <summary>What a measure gains by the bonus.</summary>
    private static IEnumerable<string> Expect(double promised, Bonus bonus, Func<ProvingGround, double> measure)
    {
        // Each side gets a fresh player, so a measure may spend coins or play waves without
        // touching the other. The gain is a difference in the measure's own unit, not a ratio: 12
        // coins against 10 are 2.
        var gain = measure(Enter(bonus, true)) - measure(Enter(bonus, false));
        if (!IsAbout(gain, promised))
            yield return $"{gain:0.###} in place of {promised:0.###}";
    }

    /// <summary>A player in the bag before the fight.</summary>
    private static ProvingGround Enter(Bonus bonus, bool hasIt)
    {
        // What came before is there on both sides, so that it cancels out and just the bonus
        // itself is measured.
        var ground = new ProvingGround(hasIt ? bonus.Before + bonus.Brought : bonus.Before);
        // Unlike Arm this places no weapon and starts no fight; a measure that needs either has to
        // see to it.
        if (hasIt)
            bonus.Chosen(ground);
        return ground;
    }
}
