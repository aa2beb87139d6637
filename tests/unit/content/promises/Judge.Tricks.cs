using System.Text.RegularExpressions;
using Holm.Battle;

namespace Holm.Content.Tests;

/// <summary>What single weapons learn.</summary>
public sealed partial class Judge
{
    /// <summary>More shots count only where they can be seen: not on top of each other.</summary>
    private static IEnumerable<string> TryShots(Bonus bonus, double promised)
    {
        var more = Count(true) - Count(false);
        if (more != promised)
            yield return $"{more} more can be seen";

        int Count(bool hasIt)
        {
            var ground = Arm(bonus, hasIt);
            ground.AddMonster(0, -1);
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
                casts += last == SkillCDStatus.Active ? 1 : 0;
            },
            weapon
        );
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
                if (first == 0 && source.m_skillId == SkillOf(bonus.Weapon))
                    first = ground.Context.time.AsFloat;
            },
            monster
        );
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
                loners += number >= CrowdSize ? 1 : 0;
                hardest = Math.Max(hardest, damage / ProvingGround.Attack);
            }
        );
        if (words.Groups["crowd"].Success && loners > 0)
            yield return "also where nobody else stands";
        if (!IsAbout(hardest, Amount(words)))
            yield return $"{hardest:0.##} times";
    }

    /// <summary>A fight with the bonus' weapon alone, if it isn't the gun's.</summary>
    private static ProvingGround Arm(Bonus bonus, bool hasIt)
    {
        var ground = new ProvingGround(hasIt ? bonus.Before + bonus.Brought : bonus.Before);
        if (bonus.Weapon != Gun)
            ground.Place(bonus.Weapon);
        ground.ForgetWeaponSkills();
        if (hasIt)
            bonus.Chosen(ground);
        ground.EnterFight();
        return ground;
    }
}
