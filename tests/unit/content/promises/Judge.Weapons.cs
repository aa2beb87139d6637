/*
 * Checks by how much weapons hit harder, oftener or wider with a bonus, and that weapons the text
 * doesn't name stay as they were. For damage and rate, Who turns the words into a test for weapon
 * ids, FieldsFor turns a condition into fights with a factor for each, and Compare runs them
 * through Fight and reports the ids whose change is off. Critical damage, luck and reach have
 * measures of their own. Fights without any bonus are kept in m_plainFights and shared between
 * checks. Words that can't be understood throw instead of passing.
 */
using System.Collections.Concurrent;
using System.Text.RegularExpressions;
using Holm.Battle;

namespace Holm.Content.Tests;

/// <summary>How hard, how often and how far weapons hit.</summary>
public sealed partial class Judge
{
    // What "a wider area" is.
    private const double Wider = 0.15;

    // Many bonuses are compared with the same fight.
    private readonly ConcurrentDictionary<string, Dictionary<int, Deeds>> m_plainFights = new();

    private IEnumerable<string> TryHits(Bonus bonus, Match words) => TryHits(bonus, words, static n => n, new Field());

    /// <summary>
    /// The amount is turned into a relative gain by convert: "2 times as strong" becomes 2 - 1 = 1.
    /// The field carries special settings such as IsWeak, while FieldsFor replaces its weapons.
    /// </summary>
    private IEnumerable<string> TryHits(Bonus bonus, Match words, Func<double, double> convert, Field field)
    {
        // "20% less" becomes -0.2, since Compare measures a loss as a negative change.
        var amount = convert(Amount(words)) * (words.Groups["less"].Success ? -1 : 1);
        var who = Who(bonus, words);
        // Weapons that aren't named get a promise of 0, so a bonus that leaks to them is a fault.
        // Named ones get the amount times the factor of the field: 0.1 with a factor of 2 has to
        // show 0.2.
        return FieldsFor(words.Groups["where"].Value.Trim(), bonus, field)
            .SelectMany(at => Compare(bonus, at.Field, id => who(id) ? amount * at.Times : 0, static own => own.Hit));
    }

    /// <summary>
    /// Both halves of the promise are tried, and faults of either are reported.
    /// </summary>
    private IEnumerable<string> TryWideHits(Bonus bonus, Match words) => TryHits(bonus, words).Concat(TryReach(bonus, Wider));

    private IEnumerable<string> TryRate(Bonus bonus, Match words)
    {
        var who = Who(bonus, words);
        // Long enough for four casts, and for a difference of one.
        var slowest = bonus.Weapon == 0 ? 1 : m_skills[SkillOf(bonus.Weapon)].SkillCD;
        // With a cooldown of 2 and a promise of 10%, five cooldowns give 10 s and 1.2 / 0.1 gives
        // 12 s, so the fight lasts 12. A smaller promise needs a longer fight before it shows as a
        // whole cast.
        var field = new Field
        {
            Weapons = With(s_quickWeapons, bonus),
            Columns = 1,
            Seconds = (int)Math.Max(5 * slowest, 1.2 / Amount(words)),
        };
        // The leeway is wider than for damage, because casts come in whole numbers.
        return Compare(bonus, field, id => who(id) ? Amount(words) : 0, static own => own.Rate, 0.02);
    }

    /// <summary>Critical damage counts from the plain hit.</summary>
    private IEnumerable<string> TryCriticalHits(Bonus bonus, Match words)
    {
        var (who, plain) = (Who(bonus, words), new Field { Weapons = With(s_weapons, bonus) });
        var (without, with) = (Fight(bonus, plain, false), Fight(bonus, plain, true));
        var (luckyWithout, luckyWith) = (
            Fight(bonus, plain with { IsLucky = true }, false),
            Fight(bonus, plain with { IsLucky = true }, true)
        );
        foreach (var id in without.Keys)
        {
            // Each lucky hit is divided by the plain hit of the same side, so extra plain damage
            // from the bonus cancels out. Hits of 100 and 200 without it, 110 and 275 with it,
            // give 2.5 - 2 = 0.5.
            var more = luckyWith[id].Hit / with[id].Hit - luckyWithout[id].Hit / without[id].Hit;
            if (!IsAbout(more, who(id) ? Amount(words) : 0))
                yield return $"{NameOf(id)} {more:P1}";
        }
    }

    private IEnumerable<string> TryLuck(Bonus bonus, Match words)
    {
        const int SecondDraw = 1;
        var who = Who(bonus, words);
        // One weapon besides the gun shows whether the luck reaches those it shouldn't; the bonus'
        // own weapon joins if it isn't among them.
        foreach (var id in With([Gun, s_weapons[0]], bonus))
        {
            // Chances are compared by difference, not by ratio: from 5% to 15% is 0.1.
            var more = ChanceOf(true, id) - ChanceOf(false, id);
            if (!IsAbout(more, who(id) ? Amount(words) : 0))
                yield return $"{NameOf(id)} {more:P1}";
        }

        double ChanceOf(bool hasIt, int weapon)
        {
            var ground = new ProvingGround(hasIt ? bonus.Before + bonus.Brought : bonus.Before);
            // The bonus' weapon is placed even while another is tried. Distinct keeps it from
            // being placed twice, and the gun is no piece of the bag.
            foreach (var piece in new[] { bonus.Weapon, weapon }.Where(static piece => piece != Gun).Distinct())
                ground.Place(piece);
            ground.ForgetWeaponSkills();
            if (hasIt)
                bonus.Chosen(ground);
            ground.EnterFight();
            ActorEntity actor = weapon == Gun ? ground.Gun : ground.Player.m_bagWeaponList.Find(own => own.WeaponItemID == weapon)!;
            var target = ground.AddMonster(0, 0);
            // Strikes are made directly at the target, so neither aim nor cooldown plays a part.
            return ground.Chance(SecondDraw, () => ground.Strike(actor, target, SkillOf(weapon)).isCrit);
        }
    }

    /// <summary>How far a weapon reaches around its target; what holds for all is tried with a bomb.</summary>
    private static IEnumerable<string> TryReach(Bonus bonus, double promised)
    {
        const int Bomb = 102,
            Near = 80,
            Far = 230;
        var more = Measure(true) / Measure(false) - 1;
        // Monsters stand 0.01 apart, so the reach is known no finer than that, and the leeway has
        // to allow for it.
        if (!IsAbout(more, promised, 0.011))
            yield return $"{more:P1} further";

        double Measure(bool hasIt)
        {
            // Two rows, since ice lies before its target.
            var rows = Enumerable
                .Range(Near, Far - Near)
                .SelectMany(static step => new (FP, FP)[] { (step * FP.EN2, 3), (step * FP.EN2, 3 - 8 * FP.EN1) });
            // The weapon aims at (0, 3) before the rows appear, so they can't draw the cast to
            // themselves.
            var volley = new Volley(bonus with { Weapon = bonus.Weapon == 0 ? Bomb : bonus.Weapon }, hasIt, (0, 3), rows);
            // A monster is hit as soon as its edge is touched, so its radius is taken off the
            // farthest centre: 1.5 with a radius of 0.3 is a reach of 1.2. Max throws if the cast
            // hit nobody.
            return volley.Targets.Max(static target => target.X.AsFloat) - volley.Radius;
        }
    }

    /// <summary>Whom a condition names, with how many times the bonus each of them gets.</summary>
    private static IEnumerable<(Field Field, double Times)> FieldsFor(string where, Bonus bonus, Field plain)
    {
        // Replaces the weapons but keeps the other settings of the field that came in.
        plain = plain with { Weapons = With(s_weapons, bonus) };
        Field elite = plain with { Monster = Elite },
            boss = plain with { Monster = Boss };
        // A factor of 0 isn't skipped: that fight must show no change, which proves that the
        // condition really limits the bonus. An unknown condition throws, so a new wording needs a
        // case here.
        return where switch
        {
            "" => [(plain, 1)],
            "to elites and bosses" or "elites and bosses" => [(plain, 0), (elite, 1), (boss, 1)],
            "to elites" => [(plain, 0), (elite, 1), (boss, 0)],
            "to bosses" => [(plain, 0), (elite, 0), (boss, 1)],
            "ordinary monsters" => [(plain, 1), (elite, 0), (boss, 0)],
            ", twice as much to elites and bosses" => [(plain, 1), (elite, 2), (boss, 2)],
            "to burning, slowed, stunned or poisoned monsters" =>
            [
                (plain, 0),
                .. new[] { Burning, Frozen, Staggered, Poisoned }.Select(ailment => (plain with { Ailment = ailment }, 1.0)),
            ],
            "for each weapon in the bag" => [(plain, plain.Weapons.Count)],
            "for each skill you have chosen" => [(plain, 1)],
            "for each of these cells" =>
            [
                (plain with { Weapons = [bonus.Weapon] }, BattleBagCfgMgr.Instance.GetBagItemGraphCnt(bonus.Weapon)),
            ],
            "while the wall has less than a third of its health" => [(plain, 0), (plain with { Wall = 0.3 }, 1)],
            _ => throw new InvalidDataException($"nothing here can judge \"{where}\""),
        };
    }

    /// <summary>Whose number the words name.</summary>
    private Func<int, bool> Who(Bonus bonus, Match words)
    {
        // Lower case and no leading article, so "The gun" and "gun" meet the same case. A phrase
        // without the group gives an empty text.
        var who = Regex.Replace(words.Groups["who"].Value.ToLowerInvariant(), "^the ", "");
        switch (who)
        {
            case "" or "it":
                // A bonus without a weapon means all of them; otherwise its own weapon alone.
                return id => bonus.Weapon == 0 || id == bonus.Weapon;
            case "all" or "everybody" or "everything" or "all weapons and the gun" or "gun and weapons":
                return static _ => true;
            case "gun":
                return static id => id == Gun;
            case "weapons":
                return static id => id != Gun;
        }
        // The first word is tried as an element. With " weapons" after it the gun is left out even
        // if its element fits; without that, the gun counts too.
        if (Enum.TryParse<SkillMagicType>("SKILL_MAGIC_" + who.Split(' ')[0], ignoreCase: true, out var magic))
            return id => DamageOf(id).MagicType == (int)magic && !(who.EndsWith(" weapons") && id == Gun);
        // Without the plural "s", "bullets" and "bullet" are the same kind of damage.
        var harm = who.TrimEnd('s') switch
        {
            "bullet" => SkillDamageType.SKILL_DAMAGE_BULLET,
            "blast" => SkillDamageType.SKILL_DAMAGE_BOOM,
            "ground" => SkillDamageType.SKILL_DAMAGE_GROUND,
            _ => SkillDamageType.SKILL_DAMAGE_NONE,
        };
        if (harm != SkillDamageType.SKILL_DAMAGE_NONE)
            return id => DamageOf(id).DamageType == (int)harm;
        // Any other name is taken for the bonus' own weapon; if there is none, it throws rather
        // than judge the wrong ids.
        return bonus.Weapon != 0 ? id => id == bonus.Weapon : throw new InvalidDataException($"nobody knows who \"{who}\" is");
    }

    /// <summary>What grows by the bonus, weapon by weapon, and by how much; also those that it has nothing to do with.</summary>
    private IEnumerable<string> Compare(
        Bonus bonus,
        Field field,
        Func<int, double> promised,
        Func<Deeds, double> measure,
        double leeway = Rounding
    )
    {
        var (without, with) = (Fight(bonus, field, false), Fight(bonus, field, true));
        // Bonuses that add up are measured against the fight without any. If hits go from 100 to
        // 120 by earlier ones and to 130 by this one, that is 10 / 100 = 0.1; otherwise it is 10 /
        // 120, about 0.083.
        var first = bonus.AddsUp ? Fight(bonus with { Before = Bonus.Nothing }, field, false) : without;
        // Goes through the ids of the fight without the bonus; the other fights have to know the
        // same ids, or the lookup throws.
        foreach (var (id, own) in without)
        {
            var more = (measure(with[id]) - measure(own)) / measure(first[id]);
            if (!IsAbout(more, promised(id), leeway))
                yield return $"{NameOf(id)} {more:P1}";
        }
    }

    private IReadOnlyDictionary<int, Deeds> Fight(Bonus bonus, Field field, bool hasIt)
    {
        if (hasIt)
            return Skirmish.Fight(field, bonus.Before + bonus.Brought, bonus.Chosen);
        if (bonus.Before != Bonus.Nothing)
            return Skirmish.Fight(field, bonus.Before, static _ => { });
        // The ids are written out because a list's own text is just its type, and fights with
        // different weapons would share a key.
        var key = $"{string.Join(' ', field.Weapons)} {field}";
        // Several callers get the same dictionary, so nobody may change it.
        return m_plainFights.GetOrAdd(key, _ => Skirmish.Fight(field, static _ => { }, static _ => { }));
    }

    /// <summary>
    /// Makes sure that the bonus' own weapon takes part. If nothing is added the shared array
    /// itself is returned, so callers must not write to it.
    /// </summary>
    private static int[] With(int[] weapons, Bonus bonus) =>
        bonus.Weapon == 0 || weapons.Contains(bonus.Weapon) ? weapons : [.. weapons, bonus.Weapon];

    /// <summary>
    /// Weapon 102 has skill 10200; the gun doesn't follow this rule.
    /// </summary>
    private static uint SkillOf(int weapon) => weapon == Gun ? GunSkill : 100 * (uint)weapon;

    /// <summary>
    /// Goes by the first damage entry of the skill; a weapon without a skill in the tables throws.
    /// </summary>
    private ResDef.SkillAttrDamageData DamageOf(int weapon) => m_skills[SkillOf(weapon)].AttrDamageData[0];

    private string NameOf(int id) => id == Gun ? "the gun" : m_tables.Weapons.Find(weapon => weapon.WeaponID == id)?.Name ?? $"{id}";
}
