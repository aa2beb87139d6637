/*
 * Tries promises about what one weapon gains: shots in the air, targets pierced, pieces, duration,
 * freezing and blasts. Most counts and durations come from two fights, with and without the bonus,
 * whose difference or ratio is held against the promise; freezing and ice promise absolute values,
 * so one fight with the bonus is enough. Arm sets up such a fight, and Volley uses it for one
 * cast, recording whom it hit and what flew. The Try methods are iterators: no fight runs until
 * the result is read, and an empty result means the promise held.
 */
using System.Text.RegularExpressions;
using Holm.Battle;

namespace Holm.Content.Tests;

/// <summary>What single weapons learn.</summary>
public sealed partial class Judge
{
    /// <summary>More shots count only where they can be seen: not on top of each other.</summary>
    private static IEnumerable<string> TryShots(Bonus bonus, double promised)
    {
        // Both counts are whole numbers, so the difference has to match exactly: 3 shots against 2
        // are one more.
        var more = Count(true) - Count(false);
        if (more != promised)
            yield return $"{more} more can be seen";

        int Count(bool hasIt)
        {
            var ground = Arm(bonus, hasIt);
            ground.AddMonster(0, -1);
            // Stops at the first frame that shows a shot of this weapon and looks at that frame
            // alone, so three shots of which two coincide count as 2. If nothing flies within 90
            // frames the count is 0.
            for (var frame = 0; frame < 90; frame++)
            {
                ground.Run(1);
                var shots = ground.Context.bulletMgr.m_listBullet.FindAll(shot =>
                    shot is FlyBullet && shot.m_skillId == SkillOf(bonus.Weapon)
                );
                if (shots.Count > 0)
                    return shots.Select(static shot => shot.transform.position).Distinct().Count();
            }
            return 0;
        }
    }

    /// <summary>Through a row of monsters a single bolt hits several times.</summary>
    private static IEnumerable<string> TryFreezing(Bonus bonus, Match words)
    {
        var ground = Arm(bonus, true);
        var weapon = ground.Player.m_bagWeaponList[0];
        var (casts, hits, freezes, seconds) = (0, 0, 0, 0.0);
        weapon.Event.AddEventListener(
            ActorEntityEventType.ActorSkillCDStatusChange,
            (uint _, SkillCDStatus last, SkillCDStatus _) =>
            {
                // A cast counts when its skill leaves the Active status, so one still under way at
                // the end isn't in the sum.
                casts += last == SkillCDStatus.Active ? 1 : 0;
            },
            weapon
        );
        // Six monsters stand in the weapon's own column, from z = -3 to 2, so hits can outnumber
        // casts.
        for (var z = -3; z < 3; z++)
        {
            var monster = ground.AddMonster(weapon.Position.x, z);
            monster.Event.AddEventListener(
                ActorEntityEventType.SkillImpacted,
                (ActorEntity _, DamageInfo _, SkillImpactData _, SkillImpactSource source) =>
                {
                    hits += source.m_skillId == SkillOf(bonus.Weapon) ? 1 : 0;
                },
                weapon
            );
            monster.Event.AddEventListener(
                ActorEntityEventType.ActorBuffAdd,
                (BufferItem buff) =>
                {
                    freezes += buff.BuffID == Frozen ? 1 : 0;
                    seconds = buff.m_attrConfig.DurTime.AsFloat;
                },
                weapon
            );
        }
        ground.Run(30 * 40);
        // A text about hits divides the hits by the freezes, one about bolts the casts: 60 hits
        // and 12 freezes are every 5th. Without a freeze the division gives infinity or NaN, which
        // IsAbout refuses, so that is reported as well.
        var every = (words.Groups["what"].Value == "hit" ? hits : casts) / (double)freezes;
        if (!IsAbout(every, Amount(words)) || !IsAbout(seconds, Amount(words, "seconds")))
            yield return $"every {every:0.#}th, for {seconds} s";
    }

    private static IEnumerable<string> TryIce(Bonus bonus, double promised)
    {
        var ground = Arm(bonus, true);
        var monster = ground.AddMonster(0, -1);
        var first = 0.0;
        monster.Event.AddEventListener(
            ActorEntityEventType.SkillImpacted,
            (ActorEntity _, DamageInfo _, SkillImpactData _, SkillImpactSource source) =>
            {
                // Zero means no hit yet; later hits must not restart the clock.
                if (first == 0 && source.m_skillId == SkillOf(bonus.Weapon))
                    first = ground.Context.time.AsFloat;
            },
            monster
        );
        // Single frames catch the moment when the buff appears. If it doesn't within 300 frames,
        // the time up to the last one is compared.
        for (var frame = 0; frame < 300 && monster.BuffMgr.GetBuffItem(Frozen) == null; frame++)
            ground.Run(1);
        var seconds = ground.Context.time.AsFloat - first;
        if (Math.Abs(seconds - promised) > 0.2)
            yield return $"after {seconds:0.#} s";
    }

    /// <summary>A crowd, and some who keep away from it.</summary>
    private static IEnumerable<string> TryBlasts(Bonus bonus, Match words)
    {
        var (loners, hardest) = (0, 0.0);
        CastAtCrowd(
            bonus,
            4,
            (number, damage) =>
            {
                // Numbers from CrowdSize on are taken for those who stand apart.
                loners += number >= CrowdSize ? 1 : 0;
                hardest = Math.Max(hardest, damage / ProvingGround.Attack);
            }
        );
        // Blasts around random monsters may well hit loners; just the wording with the crowd rules
        // them out.
        if (words.Groups["crowd"].Success && loners > 0)
            yield return "also where nobody else stands";
        if (!IsAbout(hardest, Amount(words)))
            yield return $"{hardest:0.##} times";
    }

    /// <summary>Monsters in a column before the weapon: how many of them a single cast hits.</summary>
    private static IEnumerable<string> TryTargets(Bonus bonus, double promised)
    {
        var more = Count(true) - Count(false);
        if (more != promised)
            yield return $"{more} more are hit";

        // Steps 5 to 12, halved, put eight more monsters at 2.5 to 6 behind the one at 2. Targets
        // is a set, so a monster hit twice counts once.
        int Count(bool hasIt) =>
            new Volley(bonus, hasIt, (0, 2), Enumerable.Range(5, 8).Select(static step => (FP.Zero, (FP)step / 2))).Targets.Count;
    }

    private static IEnumerable<string> TryDuration(Bonus bonus, double promised)
    {
        // A ratio, since the promise is relative: 3 s against 2 s are 0.5 longer.
        var more = Measure(true) / Measure(false) - 1;
        if (!IsAbout(more, promised))
            yield return $"{more:P1} longer";

        double Measure(bool hasIt) => new Volley(bonus, hasIt, (0, 2), []).Seconds;
    }

    private static IEnumerable<string> TryPieces(Bonus bonus, double promised)
    {
        var more = Count(true) - Count(false);
        if (more != promised)
            yield return $"{more} more fly";

        // Counts over the whole time a Volley watches, so pieces that appear one after another are
        // included, unlike in TryShots.
        int Count(bool hasIt) => new Volley(bonus, hasIt, (0, 2), []).Shots;
    }

    /// <summary>A fight with the bonus' weapon alone, if it isn't the gun's.</summary>
    private static ProvingGround Arm(Bonus bonus, bool hasIt)
    {
        var ground = new ProvingGround(hasIt ? bonus.Before + bonus.Brought : bonus.Before);
        if (bonus.Weapon != Gun)
            ground.Place(bonus.Weapon);
        // The order matters: skills are forgotten before the bonus makes its choice, and the
        // choice is made before the fight starts. TryLuck keeps the same order.
        ground.ForgetWeaponSkills();
        if (hasIt)
            bonus.Chosen(ground);
        ground.EnterFight();
        return ground;
    }

    /// <summary>What a single cast of a weapon does. Places are seen from the weapon.</summary>
    private sealed class Volley
    {
        private const int Fps = 30,
            Frames = 8 * Fps;

        private readonly ProvingGround m_ground;
        private readonly BagWeaponEntity m_weapon;

        /// <param name="others">Come once the weapon has aimed.</param>
        public Volley(Bonus bonus, bool hasIt, (FP X, FP Z) target, IEnumerable<(FP X, FP Z)> others)
        {
            m_ground = Arm(bonus, hasIt);
            m_weapon = m_ground.Player.m_bagWeaponList[0];
            // Without this the weapon would go on casting by itself, and the numbers would no
            // longer belong to a single cast.
            m_weapon.SkillCaster!.SkillAutoCasterHelper!.SetActive(false, 0);
            Add(target);
            m_weapon.SkillCaster.PlaySkill(m_weapon.GetWeaponSkillID(), false, true, false, false);
            m_ground.Run(1);
            foreach (var place in others)
                Add(place);
            // Counts the frames in which a shot was seen. The key holds m_sessSeq too, so a Bullet
            // object that returns with another number is a new shot.
            var flown = new Dictionary<(Bullet Shot, uint Life), int>();
            for (var frame = 0; frame < Frames; frame++)
            {
                m_ground.Run(1);
                foreach (var shot in m_ground.Context.bulletMgr.m_listBullet.Where(shot => shot.m_caster == m_weapon))
                    flown[(shot, shot.m_sessSeq)] = flown.GetValueOrDefault((shot, shot.m_sessSeq)) + 1;
            }
            Shots = flown.Count;
            // 45 frames are 1.5 s. DefaultIfEmpty makes it 0 if nothing flew, where Max alone
            // would throw; the watch ends after 8 s, so longer lives are cut off there.
            Seconds = flown.Values.DefaultIfEmpty().Max() / (double)Fps;
        }

        /// <summary>
        /// Holds the places as they were handed to Add, relative to the weapon, so callers can
        /// compare them with what they asked for.
        /// </summary>
        public HashSet<(FP X, FP Z)> Targets { get; } = [];

        /// <summary>Of a monster.</summary>
        public double Radius { get; private set; }

        /// <summary>What has flown or lain there for more than a moment.</summary>
        public int Shots { get; }

        /// <summary>As long as the one that lasted longest.</summary>
        public double Seconds { get; }

        private void Add((FP X, FP Z) place)
        {
            var monster = m_ground.AddMonster(m_weapon.Position.x + place.X, m_weapon.Position.z + place.Z);
            Radius = monster.ConfigData.RuntimeCapusRadius.AsFloat;
            monster.Event.AddEventListener(
                ActorEntityEventType.SkillImpacted,
                (ActorEntity _, DamageInfo _, SkillImpactData _, SkillImpactSource source) =>
                {
                    // Hits by other skills, such as the gun's, must not count for this weapon.
                    if (source.m_skillId == m_weapon.GetWeaponSkillID())
                        Targets.Add(place);
                },
                this
            );
        }
    }
}
