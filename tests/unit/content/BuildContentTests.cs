/*
 * Measures a fight or a player twice, once without a build and once with it, and compares the two
 * with the number in a table. ShotTable goes through Shots, which plays eight seconds against a
 * field of monsters in its constructor and keeps the results as properties. OtherTable goes
 * through Measure, which reads coins, health and the like from the player. Both start from a new
 * ProvingGround, so the two runs share no state. Tried offers the expected numbers of both tables
 * by build, with several for a build that has several rows.
 */
using System.Globalization;
using Holm.Battle;

namespace Holm.Content.Tests;

/// <summary>Every skill that players choose does what its description says, and so do those that pieces and their neighbours bring.</summary>
public sealed class BuildContentTests(GameContent content) : IClassFixture<GameContent>
{
    /// <summary>
    /// The gun has no weapon number of its own in the table, so 0 stands for it and GunSkill is the
    /// skill that it plays.
    /// </summary>
    private const int Gun = 0,
        Crossbow = 101,
        GunSkill = 1001;

    /// <summary>
    /// Build, weapon (0: the gun), what is measured for eight seconds, under which condition, and how it compares to that without the build and the neighbour: as a ratio,
    /// for chances as a difference, and 1 for more of something.
    /// </summary>
    private const string ShotTable = """
        1     101 damage 1.12
        1     0   damage 1.12
        2     101 crits 0.05
        3     101 damage critical 1.2
        4     101 pause 0.926
        4     0   pause 0.926
        13    101 damage elite 1.4
        13    101 damage boss 1.4
        13    101 damage 1
        14    101 damage ailing 1.15
        15    101 damage 1.01
        16    101 damage 1.01
        17    101 damage wall-hurt 1.4
        17    0   damage wall-hurt 1.4
        17    101 damage 1
        31    116 damage beside-102 1.25
        31    101 damage beside-102 1
        32    101 pause beside-106 0.833
        33    110 damage beside-108 1.2
        34    0   damage battery 1.1
        35    111 damage beside-105 1.25
        36    103 crits beside-104 0.1
        37    102 damage beside-116 1.25
        41    101 pause 0.833
        61    101 damage 1.2
        11509 101 pause beside-115 0.833

        1001  0   damage 1.1
        1002  0   damage critical 1
        1003  0   pause 0.952
        1003  101 pause 0.952
        1004  0   hits 2
        1005  0   damage 1.08
        1005  101 damage 1.08
        1006  0   damage critical 1.333
        1011  0   hits 2
        1012  0   damage 2
        1013  0   hits 2
        1014  0   buff-1 1
        1021  0   damage 1.6
        1022  0   damage 2.5
        1023  0   damage 4.6
        1024  0   damage 9

        10101 101 buff-4 1
        10103 101 hits 2
        10201 102 damage 1.6
        10202 102 more-hits deadly 1
        10301 103 damage 1.6
        10302 103 more-hits 1
        10402 104 more-hits 1
        10501 105 damage 1.6
        10502 105 layers-8 2
        10602 106 buff-4 1
        10802 108 buff-7 1
        10901 109 push 1.5
        11002 110 more-hits 1
        11101 111 damage 1.6
        11102 111 hits 2
        11201 112 damage 1.75
        11202 112 more-hits 1
        11209 112 damage 2
        11209 112 damage hurt 1
        11301 113 damage 1.6
        11302 113 attack 0.75
        11401 114 push 1.5
        11402 114 buff-3 1
        11501 115 held 1.5
        11502 115 pause 0.8
        11601 116 damage 1.5
        11801 118 crits 0.3
        11802 118 more-hits 1
        11809 118 crits 0.25
        11901 119 damage elite 2.2
        11902 119 more-hits 1
        11909 119 damage boss 1.5
        12001 120 damage 1.6
        12002 120 damage frozen 1.6
        20101 201 pause 0.8
        20201 202 pause 0.8
        20301 203 pause 0.8
        20401 204 pause 0.8
        20501 205 pause 0.8
        20601 206 pause 0.8
        """;

    /// <summary>
    /// Build, measure and expected change. Prices, experience, speed and the health of a cactus
    /// change by a share, so -0.2 is a fifth less; the rest are plain differences, such as 50 coins
    /// more.
    /// </summary>
    private const string OtherTable = """
        5 health-after-a-wave 0.08
        6 shield 0.1
        7 coins-after-a-wave 12
        8 price-of-a-draw -0.2
        9 experience 0.25
        10 coins 50
        11 levels 2
        12 pockets-in-the-next-draw 1
        19 speed-of-monsters -0.08
        11701 health-of-a-cactus 0.5
        """;

    /// <summary>What is expected here, by build.</summary>
    public static ILookup<uint, double> Tried { get; } =
        (ShotTable + '\n' + OtherTable)
            .Split('\n')
            .Select(static line => line.Split(' '))
            .Where(static words => words.Length > 1)
            .ToLookup(static words => uint.Parse(words[0]), static words => double.Parse(words[^1], CultureInfo.InvariantCulture));

    [Fact]
    public void Builds_that_change_shots() =>
        content.Check(
            ShotTable,
            words =>
            {
                // Only a row of five words has a condition. "13 101 damage elite 1.4" has one,
                // while "13 101 damage 1" shows that the same build does nothing against common
                // monsters.
                var (build, weapon, condition) = (uint.Parse(words[0]), int.Parse(words[1]), words.Length > 4 ? words[3] : "");
                var (without, with) = (new Shots(build, weapon, condition, false), new Shots(build, weapon, condition, true));
                // Measures that depend on luck or on the field ask only for clearly more: a tenth
                // more hits, or 0.1 more buffs per hit. The last arm takes any other word as a
                // buff, so layers-8 and new measures must stand above it.
                return words[2] switch
                {
                    "damage" => with.Damage / without.Damage,
                    "hits" => with.Hits / without.Hits,
                    "more-hits" => with.Hits > without.Hits * 1.1 ? 1 : 0,
                    "pause" => with.Pause / without.Pause,
                    "push" => with.Push / without.Push,
                    "attack" => with.Attack / without.Attack,
                    "held" => with.Held / without.Held,
                    "crits" => with.Crits - without.Crits,
                    "layers-8" => with.Layers / without.Layers,
                    var buff => with.CountBuffs(buff) > without.CountBuffs(buff) + 0.1 ? 1 : 0,
                };
            }
        );

    [Fact]
    public void Builds_that_change_something_else() =>
        content.Check(
            OtherTable,
            words =>
            {
                // No build gives the measure to compare with.
                var (without, with) = (Measure(words[1], null), Measure(words[1], uint.Parse(words[0])));
                // A ratio less 1 turns into a share: experience of 10 instead of 8 is 10 / 8 - 1 =
                // 0.25.
                return words[1] is "price-of-a-draw" or "experience" or "speed-of-monsters" or "health-of-a-cactus"
                    ? with / without - 1
                    : with - without;
            }
        );

    private static double Measure(string what, uint? build)
    {
        // What can be read at once returns from the switch; the measures that need a wave fall
        // through to the fight below. Weapons are placed before the build is chosen, so that it
        // finds them there.
        var ground = new ProvingGround();
        var player = ground.Player;
        if (what == "health-of-a-cactus")
            ground.Place(117);
        // Two pieces for the build to raise: their levels together must grow by 2.
        if (what == "levels")
            (_, _) = (ground.Place(101), ground.Place(102));
        if (build != null)
            player.m_randomBuildCtrl.SelectBuild(build.Value, true);
        ground.Run(2);
        switch (what)
        {
            case "coins":
                return player.Gold;
            case "shield":
                // The wall's health is 1000 here, so this is a share of it.
                return player.Shield / 1000.0;
            case "price-of-a-draw":
                return player.m_mergeBagMgr.RefreshRequiredGold;
            case "levels":
                return player.GetMergeBagData().AllInBagItemDatas.Sum(item => item.MergeLv);
            case "health-of-a-cactus":
                // Only what the cactus adds to the wall's 1000, as the build changes that part and
                // not the whole.
                return player.m_maxHp - 1000;
            case "experience":
                player.AddExp(8);
                return player.Exp;
            case "pockets-in-the-next-draw":
                // The draw must come after the build was chosen, since the build acts on the next
                // one.
                player.m_mergeBagMgr.GenNextItemGrop(true, false, false);
                return player.GetMergeBagData().AllOutBagItemDatas.Count(item => item.ItemID == 405);
        }
        // At half health the wall has room to heal: 0.08 of 1000 takes it from 500 to 580.
        player.OnSetHp(500);
        var monster = ground.Fight();
        // Read while the wave is on, before Win ends it.
        if (what == "speed-of-monsters")
            return monster.ActorData.AttrData.MoveSpeed.AsFloat;
        ground.Win();
        return what == "coins-after-a-wave" ? player.Gold : player.m_hp / 1000.0;
    }

    /// <summary>What a weapon does to a field of monsters in eight seconds.</summary>
    private sealed class Shots
    {
        /// <summary>The last shots still have the time to land.</summary>
        private const int LastCast = 210;

        /// <summary>Until then nobody is knocked back twice.</summary>
        private const int FirstKnocks = 120;

        /// <summary>Nothing that brings layers has fired twice by then.</summary>
        private const int FirstCasts = 90;

        /// <summary>
        /// The buff whose layers are counted.
        /// </summary>
        private const int Acid = 8;

        /// <summary>
        /// How often each buff came to any monster of the field, by the buff's number.
        /// </summary>
        private readonly Dictionary<int, int> m_buffs = [];

        /// <summary>
        /// The order matters: first the state that the condition asks for, then the neighbour, the
        /// build and the weapon, and only then the shooting.
        /// </summary>
        public Shots(uint build, int weaponId, string condition, bool isWith)
        {
            var ground = new ProvingGround();
            // Far above certainty, so that hits are critical and their damage can be compared.
            if (condition == "critical")
                ground.Gun.ActorData.m_baseData.CritRatio = 2;
            if (condition == "wall-hurt")
                ground.Gun.ActorData.Hp = 300;
            // Placed in both runs, like the crossbow further down, so that only the build differs
            // between them.
            if (condition == "battery")
                ground.Place(301);
            // The run without the build lacks the neighbour too, so a row measures both together.
            // "31 101 damage beside-102 1" shows that this neighbour changes nothing for a
            // crossbow.
            if (isWith && condition.StartsWith("beside-", StringComparison.Ordinal))
                ground.Place(int.Parse(condition["beside-".Length..]));
            // Some weapons have their build from the start.
            var affixes = ground.Player.m_affixDataMgr;
            // Taken away for the one run, and for the other chosen only if it is not there yet: a
            // second choice would count the build twice.
            if (!isWith)
                affixes.RmvAffix(build, 0);
            else if (affixes.GetAffixSelectTimes(build) == 0)
                ground.Player.m_randomBuildCtrl.SelectBuild(build, true);
            if (condition == "battery")
                ground.Place(101);
            ActorEntity actor = weaponId == Gun ? ground.Gun : ground.Place(weaponId)!;
            ground.Run(2);
            Shoot(ground, actor, condition);
        }

        /// <summary>The most that a hit deals.</summary>
        public double Damage { get; private set; }
        /// <summary>
        /// Counts hits on all monsters that deal damage, critical or not, but not the damage of
        /// buffs.
        /// </summary>
        public double Hits { get; private set; }

        /// <summary>Between two casts.</summary>
        public double Pause { get; private set; }
        /// <summary>
        /// The chance itself, read from the attributes and not counted from hits, so a difference
        /// of 0.05 needs no luck.
        /// </summary>
        public double Crits { get; private set; }

        /// <summary>The furthest that a monster is knocked back at once.</summary>
        public double Push { get; private set; }
        /// <summary>
        /// Frames of being held, added up over the living monsters: two monsters held for 10 frames
        /// make 20.
        /// </summary>
        public double Held { get; private set; }

        /// <summary>Of the weakest monster.</summary>
        public double Attack { get; private set; } = double.PositiveInfinity;

        /// <summary>That the first cast of acid has left.</summary>
        public double Layers { get; private set; }

        /// <summary>For each hit.</summary>
        public double CountBuffs(string buff) => m_buffs.GetValueOrDefault(int.Parse(buff["buff-".Length..])) / Hits;

        private void Shoot(ProvingGround ground, ActorEntity actor, string condition)
        {
            var skill = actor is BagWeaponEntity weapon ? weapon.GetWeaponSkillID() : GunSkill;
            // Unlike a placed weapon, the gun has to be told which skill it uses.
            if (actor == ground.Gun)
                actor.WeaponSkillId = skill;
            // The starting place is kept beside each monster, as Push is measured from there.
            var field = new List<(MonsterEntity Monster, TSVector Place)>();
            // The crossbow shoots through the row before it.
            var columns = actor.ActorConfigId == Crossbow ? [actor.Position.x] : Enumerable.Range(-3, 7).Select(x => (FP)x);
            // Nine rows in each of seven columns make 63 monsters; the crossbow gets a single
            // column of nine, in line with itself.
            foreach (var x in columns)
                for (var z = -2; z <= 6; z++)
                    field.Add((AddMonster(ground, x, z, condition), new TSVector(x, 0, z)));

            // 240 frames are eight seconds. Casting stops at 210, a second before the end.
            for (var frame = 0; frame < 240; frame++)
            {
                if (frame < LastCast)
                    actor.SkillCaster!.PlaySkill(skill, false, true, false, false);
                ground.Run(1);
                if (frame < FirstKnocks)
                    Push = Math.Max(Push, field.Max(entry => TSVector.Distance(entry.Monster.Position, entry.Place).AsFloat));
                // The lowest value seen in any frame stays, so a weakening that has passed by the
                // end still counts.
                Attack = Math.Min(Attack, field.Min(static entry => entry.Monster.ActorData.AttrData.Atk.AsFloat));
                // A monster without the buff has 0 layers.
                if (frame < FirstCasts)
                    Layers = Math.Max(Layers, field.Max(static entry => entry.Monster.BuffMgr.GetBuffItem(Acid)?.BuffStackNum ?? 0));
                Held += field.Count(entry => !entry.Monster.IsDied && entry.Monster.IsHeld());
            }
            // The length of the pause, not the rate: 0.833 is 1 / 1.2, for casts that come a fifth
            // more often.
            Pause = actor.SkillCaster!.GetSkillCdCtrl(skill)!.m_baseCDTime.AsFloat;
            Crits = ground.Context.damageHelper.GetCalFinalSkillAttrByType(actor, ActorAttrDataType.CritRatio, skill, 0).AsFloat;
        }

        private MonsterEntity AddMonster(ProvingGround ground, FP x, FP z, string condition)
        {
            var monster = ground.AddMonster(
                x,
                z,
                condition switch
                {
                    "elite" => 2002,
                    "boss" => 3001,
                    _ => ProvingGround.Dummy,
                }
            );
            if (condition == "hurt")
                monster.ActorData.Hp /= 2;
            // Any hit that deals damage kills, for builds that act on a death.
            if (condition == "deadly")
                monster.ActorData.Hp = 1;
            // Given before the listeners below are added, so that this buff and the one for frozen
            // monsters do not count as the weapon's own.
            if (condition == "ailing")
                monster.BuffMgr.AddBuff(9, ground.Gun, BuffSource.None, 0);
            if (condition == "frozen")
                monster.BuffMgr.AddBuff(4, ground.Gun, BuffSource.None, 0);
            monster.Event.AddEventListener(
                ActorEntityEventType.SkillImpacted,
                (ActorEntity _, DamageInfo damage, SkillImpactData _, SkillImpactSource source) =>
                {
                    // Damage that a buff deals over time is no hit of the weapon, and neither is a
                    // hit that deals nothing.
                    if (source.m_buffId != 0 || damage.damage == 0)
                        return;
                    Hits++;
                    // Only critical hits count under that condition and only common ones
                    // otherwise. A lucky critical hit would else be the greatest and spoil the
                    // ratio.
                    if (damage.isCrit == (condition == "critical"))
                        Damage = Math.Max(Damage, damage.damage);
                },
                this
            );
            monster.Event.AddEventListener(
                ActorEntityEventType.ActorBuffAdd,
                (BufferItem buff) =>
                {
                    m_buffs[buff.BuffID] = m_buffs.GetValueOrDefault(buff.BuffID) + 1;
                },
                this
            );
            return monster;
        }
    }
}
