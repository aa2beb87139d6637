/*
 * Checks promises about the wall, prices, experience, monsters, pets, cast skills and battle stars
 * by playing them out. Each Try method yields a complaint with what it found when that doesn't
 * match the promise, and nothing when it does; as iterators they play no battle until someone
 * enumerates them. Several enter one fresh battle with the bonus and one without, and compare the
 * two. Checks of cast skills begin on a plain ProvingGround and run the bonus's Chosen there. The
 * other helpers measure a number or bring a battle into a wanted state.
 */
using System.Text.RegularExpressions;
using Holm.Battle;

namespace Holm.Content.Tests;

/// <summary>The wall, the purse, monsters, pets and whatever else a battle has beside weapons.</summary>
public sealed partial class Judge
{
    /// <summary>
    /// Shares of health are reckoned from Health, and half of it is set where healing is to show.
    /// </summary>
    private const int Health = 1000,
        CrowdSize = 9,
        Loners = 4;

    /// <summary>
    /// A gain of 50 points is 0.05 as a share. That holds only while the player has Health points
    /// at most without the bonus.
    /// </summary>
    private static IEnumerable<string> TryHealth(Bonus bonus, double promised, bool isShare)
    {
        var gain = Enter(bonus, true).Player.m_maxHp - Enter(bonus, false).Player.m_maxHp;
        if (!IsAbout(isShare ? (double)gain / Health : gain, promised))
            yield return $"{gain} points";
    }

    /// <summary>A monster hits the wall, as those do that the text speaks of.</summary>
    private IEnumerable<string> TryWall(Bonus bonus, Match words)
    {
        // Any other word falls to SKILL_DAMAGE_NONE, and then a skill of just that type is looked
        // for, not a skill of any type.
        var harm = words.Groups["kind"].Value.ToLowerInvariant() switch
        {
            "shots" or "bullet" => SkillDamageType.SKILL_DAMAGE_BULLET,
            "blast" => SkillDamageType.SKILL_DAMAGE_BOOM,
            _ => SkillDamageType.SKILL_DAMAGE_NONE,
        };
        var skills = m_tables.All<ResDef.MonsterCfg>().SelectMany(static monster => monster.Skills).Where(m_skills.ContainsKey);
        // Only the first damage line of a skill is looked at. FirstOrDefault gives 0 when nothing
        // fits, which the next step takes as no skill.
        var skill = skills.FirstOrDefault(id => m_skills[id].AttrDamageData[0] is { AttrType: 1 } damage && damage.DamageType == (int)harm);
        if (skill == 0)
        {
            yield return "no monster attacks like that";
            yield break;
        }
        // A percentage is judged as a share and a plain number as a difference: a hit that falls
        // from 100 to 80 is 0.2 or 20.
        var (without, with) = (Hit(false), Hit(true));
        if (!IsAbout(words.Groups["n"].Value.EndsWith('%') ? 1 - with / without : without - with, Amount(words)))
            yield return $"{with} in place of {without}";

        // Each side gets a battle of its own, and the monster's attack is set to the same value in
        // both, so that the two hits can be compared.
        double Hit(bool hasIt)
        {
            var ground = EnterFight(bonus, hasIt);
            var monster = ground.AddMonster(0, 0);
            monster.ActorData.AttrData.Atk = ProvingGround.Attack;
            return ground.Strike(monster, ground.Context.actorMgr.GetWallEntity()!, skill).damage;
        }
    }

    /// <summary>The gun misses a monster, or a monster the wall.</summary>
    private static IEnumerable<string> TryMisses(Bonus bonus, double promised, bool isWall)
    {
        const int FirstDraw = 0,
            Knock = 2001;
        // Promised in points of chance and not as a ratio: from 5% to 15% is 0.1.
        var more = ChanceOf(true) - ChanceOf(false);
        if (!IsAbout(more, promised))
            yield return $"{more:P1}";

        double ChanceOf(bool hasIt)
        {
            var ground = EnterFight(bonus, hasIt);
            var (monster, wall) = (ground.AddMonster(0, 0), ground.Context.actorMgr.GetWallEntity()!);
            return ground.Chance(
                FirstDraw,
                () => (isWall ? ground.Strike(monster, wall, Knock) : ground.Strike(ground.Gun, monster, GunSkill)).isMiss
            );
        }
    }

    /// <summary>
    /// Plays nothing itself but returns a measure that can be taken on any ground. Health is halved
    /// before the fight, since a full wall would have no room to show what it regains.
    /// </summary>
    private static Func<ProvingGround, double> AfterWave(Func<BattlePlayer, double> measure) =>
        ground =>
        {
            ground.Player.OnSetHp(Health / 2);
            ground.Fight();
            ground.Win();
            return measure(ground.Player);
        };

    /// <summary>Pieces are bought before the fight, for whole coins.</summary>
    private static IEnumerable<string> TryPrice(Bonus bonus, double promised)
    {
        var (without, with) = (
            Enter(bonus, false).Player.m_mergeBagMgr.RefreshRequiredGold,
            Enter(bonus, true).Player.m_mergeBagMgr.RefreshRequiredGold
        );
        // Rounding may be off by less than a coin: 10 coins with a promise of 0.25 should become
        // 7.5, so 7 and 8 pass and 9 doesn't. A price that hasn't fallen at all fails even where
        // the promised saving is below one coin.
        if (with >= without || Math.Abs(with - without * (1 - promised)) >= 1)
            yield return $"{with} coins in place of {without}";
    }

    /// <summary>All monsters of the first wave fall to the gun.</summary>
    private static IEnumerable<string> TryExperience(Bonus bonus, double promised)
    {
        var more = Gain(true) / Gain(false) - 1;
        if (!IsAbout(more, promised))
            yield return $"{more:P1}";

        double Gain(bool hasIt)
        {
            var ground = Enter(bonus, hasIt);
            ground.Fight();
            // Ends with the battle or after 600 frames, which is 20 seconds at the 30 frames a
            // second that CastAtCrowd reckons with.
            for (var frame = 0; frame < 600 && !ground.Context.IsBattleFinish; frame++)
            {
                // Looked up anew in each frame, as more monsters may have come. The copy is needed
                // because a hit may change the list while it is being walked.
                foreach (
                    var monster in ground
                        .Context.actorMgr.m_listActor.OfType<MonsterEntity>()
                        .Where(static monster => !monster.IsDied)
                        .ToArray()
                )
                {
                    (monster.ActorData.Hp, monster.ActorData.HpCount) = (1, 1);
                    // With Hp and HpCount both at 1, one shot that lands should be enough for any
                    // monster.
                    ground.Hit(monster);
                }
                ground.Run(1);
            }
            var ladder = ground.Context.logic.GetCurChapterConfig()!.LvUpLibId;
            // Exp alone leaves out what went into the levels already passed, so their cost is
            // added: at level 3 that is NeedExp of levels 1 and 2. At level 1 the range is empty.
            var levels = Enumerable
                .Range(1, ground.Player.Level - 1)
                .Sum(level => BattleConfigMgr.Instance.GetBattleLvUpConfig(ladder, level)!.NeedExp);
            return levels + ground.Player.Exp;
        }
    }

    /// <summary>
    /// An estimate from many tries: 120 lucky merges of 1000 give 0.12.
    /// </summary>
    private static double ShareOfLuckyMerges(ProvingGround ground)
    {
        const int Merges = 1000,
            Weapon = 101;
        var bag = ground.Player.m_mergeBagMgr;
        var lucky = 0;
        for (var merge = 0; merge < Merges; merge++)
        {
            // Two pieces of level 1 ordinarily make level 2, so anything above is luck. The result
            // of the merge is read from the second piece, which is then deleted so that the bag
            // doesn't fill up over the rounds.
            var (one, other) = (bag.CreateBagItemToBag(Weapon, -1, 1)!, bag.CreateBagItemToBag(Weapon, -1, 1)!);
            Assert.True(bag.TryMergeItemOutBag(one.uid, other.uid));
            lucky += other.MergeLv > 2 ? 1 : 0;
            bag.DeleteItem(other);
        }
        return lucky / (double)Merges;
    }

    private static IEnumerable<string> TryMonsters(Bonus bonus, Match words, Func<ActorAttrData, FP> measure)
    {
        // A text that speaks of less promises a fall: 80 against 100 is measured as -0.2 and
        // compared with -0.2.
        var promised = words.Groups["less"].Success ? -Amount(words) : Amount(words);
        var more =
            (measure(Enter(bonus, true).Fight().ActorData.AttrData) / measure(Enter(bonus, false).Fight().ActorData.AttrData)).AsFloat - 1;
        if (!IsAbout(more, promised))
            yield return $"{more:P1}";
    }

    private static IEnumerable<string> TryPush(Bonus bonus, double promised)
    {
        // Judged as a share of the way without the bonus: 6 against 5 is 0.2.
        var more = Push(true) / Push(false) - 1;
        if (!IsAbout(more, promised))
            yield return $"{more:P1} further";

        double Push(bool hasIt)
        {
            var ground = Enter(bonus, hasIt);
            return ground.Push(ground.AddMonster(0, 0));
        }
    }

    /// <summary>Weapons that the pet may raise, and others.</summary>
    private IEnumerable<string> TryRaise(Bonus bonus, Match words)
    {
        // 0 stands for a text that names no kind, and then all weapons are to rise. Enum.Parse
        // throws on a name that it doesn't know.
        var magic = words.Groups["who"].Success
            ? Enum.Parse<SkillMagicType>("SKILL_MAGIC_" + words.Groups["who"].Value, ignoreCase: true)
            : 0;
        foreach (var weapon in m_tables.Weapons.DistinctBy(static weapon => weapon.MagicType))
        {
            var ground = Enter(bonus, true);
            // The weapon starts at level 1, so Mergelevel less 1 is its rise. The entry is fetched
            // before the skill runs and read afterwards, which counts on the skill changing that
            // same object.
            var levels = Carry(ground, weapon.WeaponID, 1);
            ground.Player.m_petMergeBagMgr.ProcessPetSkill();
            // Weapons of another kind have to rise by exactly 0, so a pet that raises too many is
            // noticed as well.
            var promised = magic == 0 || (int)magic == weapon.MagicType ? Amount(words) : 0;
            if (levels.Mergelevel - 1 != promised)
                yield return $"{weapon.Name} rises by {levels.Mergelevel - 1}";
        }
    }

    /// <summary>
    /// Without a pet there is nothing to measure, hence 0. Energy is emptied right before the skill
    /// runs, so what is left afterwards doesn't include any from earlier.
    /// </summary>
    private static double RestOfPet(ProvingGround ground)
    {
        const int Large = 116,
            Dear = 3;
        var pets = ground.Player.m_petMergeBagMgr;
        if (pets.m_petRunData.Count == 0)
            return 0;
        Carry(ground, Large, Dear);
        pets.m_petRunData[0].Energy = 0;
        pets.ProcessPetSkill();
        return pets.m_petRunData[0].Energy;
    }

    /// <summary>
    /// Puts a new piece into the bag of the first pet and returns the pet's entry for it. There has
    /// to be a pet, for m_petRunData[0] is read unchecked.
    /// </summary>
    private static BattlePetBagWeaponData Carry(ProvingGround ground, int weapon, int level)
    {
        var pets = ground.Player.m_petMergeBagMgr;
        var item = ground.Player.m_mergeBagMgr.CreateBagItemToBag(weapon, -1, level)!;
        pets.TryOperatePetBag(true, item.uid, pets.m_petRunData[0].SlotID, (uint)weapon, (uint)level);
        return pets.GetPetBagWeaponData(pets.m_petRunData[0].SlotID)!;
    }

    /// <summary>Into a row of monsters. That a pet of many stars hits twice as hard is said, and tried, on its own.</summary>
    private IEnumerable<string> TryPetThrows(Bonus bonus, Match words)
    {
        var ground = EnterFight(bonus, true);
        var (pet, own) = (ground.Player.LeftPetEntity!, ground.Player.m_createParam.PetDatas[0]);
        var (skill, deeds, hits) = (pet.GetPetSkillID(), new Deeds(), 0);
        deeds.CountCasts(pet, skill);
        // Four monsters stand in line with the pet, at z from -2 to 1. They are listened to before
        // the battle runs, and only hits by the pet's own skill count.
        for (var z = -2; z < 2; z++)
            ground
                .AddMonster(pet.Position.x, z)
                .Event.AddEventListener(
                    ActorEntityEventType.SkillImpacted,
                    (ActorEntity _, DamageInfo damage, SkillImpactData _, SkillImpactSource source) =>
                    {
                        if (source.m_skillId != skill)
                            return;
                        hits++;
                        deeds.Hit = Math.Max(deeds.Hit, damage.damage);
                    },
                    this
                );
        ground.Run(30 * 20);

        var share = m_tables
            .All<ResDef.PetUpStarConfig>()
            .Find(star => star.PetID == own.PetID && star.PetStar == own.Star)!
            .FightDamageRatio;
        // Reckons the hit back to a plain pet, by taking out the ratio of its stars and a factor
        // of 2 when the skill isn't its own SkillDispID. A hit of 1.6 attacks at a ratio of 0.8
        // with the doubled skill gives 1.
        var strength = deeds.Hit / ProvingGround.Attack / share / (skill == m_skills[skill].SkillDispID ? 1 : 2);
        if (!IsAbout(strength, Amount(words)) || !IsAbout(1 / deeds.Rate, Amount(words, "seconds")))
            yield return $"{strength:P0} every {1 / deeds.Rate:0.0} s";
        // This has to match exactly: 5 throws with a count of 3 need 15 hits in the whole row.
        if (hits != deeds.Casts * Amount(words, "count"))
            yield return $"{hits} hits of {deeds.Casts} throws";
    }

    /// <summary>In attacks of the pet itself, which grows with its stars. "Twice as hard" is compared with what a pet without that does.</summary>
    private IEnumerable<string> TryPetSkill(Bonus bonus, Match words)
    {
        var (hardness, hits) = (
            words.Groups["hard"].Success ? 2 : 1,
            Skirmish.Fight(new Field(), bonus.Before + bonus.Brought, bonus.Chosen)
        );
        // Single throws unless exactly one entry is there beside the gun's. Its key is used as the
        // id of the pet's skill.
        var pet = hits.Single(static own => own.Key != Gun);
        var skill = m_skills[(uint)pet.Key];
        var simple = m_skills[(uint)skill.SkillDispID].AttrDamageData[0];
        if (skill.SkillName != words.Groups["who"].Value)
            yield return $"it uses {skill.SkillName}";
        // The battle only has to show a hit other than 0. How hard it is comes from the tables, as
        // the skill's Param1 against that of its SkillDispID; a skill that is its own SkillDispID
        // gives 1.
        if (pet.Value.Hit == 0 || !IsAbout(skill.AttrDamageData[0].Param1 / simple.Param1, hardness))
            yield return $"it deals {pet.Value.Hit}";
    }

    /// <summary>Cast in a fight: what happens to the wall, in shares of its health.</summary>
    private static IEnumerable<string> TryHelp(Bonus bonus, double promised, Func<BattlePlayer, double> measure)
    {
        var ground = new ProvingGround();
        ground.EnterFight();
        ground.Gun.ActorData.Hp = Health / 2;
        ground.Run(2);
        // Read two frames after the health was halved, so that the halving isn't taken for an
        // effect of the cast.
        var before = measure(ground.Player);
        bonus.Chosen(ground);
        ground.Run(60);
        var gain = (measure(ground.Player) - before) / Health;
        if (!IsAbout(gain, promised))
            yield return $"{gain:P1}";
    }

    /// <summary>Cast at a crowd: the hardest hit, or all that one monster suffers, in attacks.</summary>
    private static IEnumerable<string> TryCast(Bonus bonus, Match words)
    {
        // One place for each monster, loners included. If the text names seconds, the greatest sum
        // on one monster counts, otherwise the hardest hit: three hits of 0.5 attacks are 1.5 or
        // 0.5.
        var (sums, hardest) = (new double[CrowdSize + Loners], 0.0);
        CastAtCrowd(
            bonus,
            4,
            (number, damage) =>
            {
                hardest = Math.Max(hardest, damage);
                sums[number] += damage;
            }
        );
        var dealt = (words.Groups["seconds"].Success ? sums.Max() : hardest) / ProvingGround.Attack;
        if (!IsAbout(dealt, Amount(words)))
            yield return $"{dealt:0.##} times";
    }

    private static IEnumerable<string> TryHold(Bonus bonus, bool isFrozen)
    {
        // The effect has to be there one second after the cast, on the loners too. Slowing is
        // judged against each monster's own base speed.
        var crowd = CastAtCrowd(bonus, 1, static (_, _) => { });
        if (
            !crowd.TrueForAll(monster =>
                isFrozen ? monster.IsHeld() : monster.ActorData.AttrData.MoveSpeed < monster.ActorData.m_baseData.MoveSpeed
            )
        )
            yield return "not everybody";
    }

    /// <summary>Who was there, some seconds after the cast.</summary>
    private static List<MonsterEntity> CastAtCrowd(Bonus bonus, int seconds, Action<int, double> onHit)
    {
        var ground = new ProvingGround();
        ground.EnterFight();
        // Three by three, and some who keep away.
        var crowd = Enumerable.Range(0, CrowdSize).Select(number => ground.AddMonster(number % 3 - 1, number / 3)).ToList();
        // The crowd fills x from -1 to 1 and z from 0 to 2; the loners stand at x -3 and 3, with z
        // -3 and 5. Being added last, they get the numbers 9 to 12.
        crowd.AddRange(Enumerable.Range(0, Loners).Select(number => ground.AddMonster(number % 2 == 0 ? -3 : 3, number / 2 * 8 - 3)));
        foreach (var (number, monster) in crowd.Index())
            monster.Event.AddEventListener(
                ActorEntityEventType.SkillImpacted,
                (ActorEntity _, DamageInfo damage, SkillImpactData _, SkillImpactSource source) =>
                {
                    // Shots of the gun and damage by buffs are left out, as they would mix with
                    // the hits of the cast.
                    if (source.m_buffId == 0 && source.m_skillId != GunSkill)
                        onHit(number, damage.damage);
                },
                monster
            );
        bonus.Chosen(ground);
        ground.Run(30 * seconds);
        return crowd;
    }

    /// <summary>A star is won just so, and not with one step less.</summary>
    private static IEnumerable<string> TryStar(Bonus bonus, double asked, int step, Action<ProvingGround, int> reach)
    {
        // With 5 asked and a step of -1, 5 has to win the star and 4 must not. Where the star sets
        // an upper limit, the step has to be positive.
        if (!IsWon((int)asked))
            yield return $"not for {asked}";
        if (IsWon((int)asked + step))
            yield return $"also for {asked + step}";

        bool IsWon(int number)
        {
            var ground = Enter(bonus, false);
            reach(ground, number);
            ground.Context.logic.BattleFinish(true);
            // ChallengeStarCnt is read as bits, and the shift comes before the &. A value of 5,
            // binary 101, means that stars 0 and 2 are won and star 1 isn't.
            return (ground.Player.ChallengeStarCnt >> bonus.Star & 1) != 0;
        }
    }

    /// <summary>
    /// One piece for each of the first weapons in the table, so a count beyond its length places
    /// them all and no more.
    /// </summary>
    private void PlaceKinds(ProvingGround ground, int count)
    {
        foreach (var weapon in m_tables.Weapons.Take(count))
            ground.Place(weapon.WeaponID);
    }

    /// <summary>
    /// Places the same weapon over and over, unlike PlaceKinds; a count of 0 places nothing.
    /// </summary>
    private static void PlacePieces(ProvingGround ground, int count, int level)
    {
        for (; count > 0; count--)
            ground.Place(s_weapons[0], level);
    }

    private static ProvingGround EnterFight(Bonus bonus, bool hasIt)
    {
        var ground = Enter(bonus, hasIt);
        ground.EnterFight();
        return ground;
    }
}
