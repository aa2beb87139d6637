/*
 * Puts one buff at a time on a monster in a fresh ProvingGround and compares what it does with a
 * number from a table. A row names the buff, the measure and the expected value; the measure is
 * looked up in s_measures and run on the monster once the buff is on. Measures that need time move
 * the ground on themselves, through Gain or CountFrames, so they change the state that they read.
 */
using Holm.Battle;

namespace Holm.Content.Tests;

/// <summary>Every buff does what its description says.</summary>
public sealed class BuffContentTests(GameContent content) : IClassFixture<GameContent>
{
    private const uint GunSkill = 1001;

    /// <summary>
    /// These are cast by another monster instead of by the one that has them.
    /// </summary>
    private static readonly int[] s_fromNeighbours = [114, 115, 124];

    /// <summary>What each measure answers for a monster that has the buff.</summary>
    private static readonly Dictionary<string, Func<ProvingGround, MonsterEntity, double>> s_measures = new()
    {
        // Of a hit, or of what the monster can do otherwise.
        ["damage"] = (ground, monster) => ground.Hit(monster),
        ["ice"] = (ground, monster) => ground.Hit(monster, SkillMagicType.SKILL_MAGIC_ICE),
        ["fire"] = (ground, monster) => ground.Hit(monster, SkillMagicType.SKILL_MAGIC_FIRE),
        ["poison"] = (ground, monster) => ground.Hit(monster, SkillMagicType.SKILL_MAGIC_POISON),
        ["thunder"] = (ground, monster) => ground.Hit(monster, SkillMagicType.SKILL_MAGIC_THUNDER),
        ["bullet"] = (ground, monster) => ground.Hit(monster, type: SkillDamageType.SKILL_DAMAGE_BULLET),
        ["blast"] = (ground, monster) => ground.Hit(monster, type: SkillDamageType.SKILL_DAMAGE_BOOM),
        ["ground"] = (ground, monster) => ground.Hit(monster, type: SkillDamageType.SKILL_DAMAGE_GROUND),
        ["speed"] = (ground, monster) =>
            (monster.ActorData.AttrData.MoveSpeed / ground.AddMonster(0, 0).ActorData.AttrData.MoveSpeed).AsFloat,
        ["attack"] = (ground, monster) => (monster.ActorData.AttrData.Atk / ground.AddMonster(0, 0).ActorData.AttrData.Atk).AsFloat,

        // After three seconds: attacks lost, and shares of health.
        ["lost"] = (ground, monster) => -Gain(ground, monster) / ProvingGround.Attack,
        ["gained"] = (ground, monster) => Gain(ground, monster) / ProvingGround.Health,
        ["gained after a minute"] = (ground, monster) =>
        {
            // Any healing of the first minute is wiped out by setting health back to half, so only
            // what still comes afterwards counts. Buff 111 gains 0.06 at first and 0 here: it has
            // run out.
            ground.Run(60 * 30);
            monster.ActorData.Hp = ProvingGround.Health / 2;
            return Gain(ground, monster) / ProvingGround.Health;
        },
        ["shield"] = (_, monster) => (double)monster.ActorData.Shield / ProvingGround.Health,
        ["seconds held"] = (ground, monster) => CountFrames(ground, monster.IsHeld) / 30.0,
        ["held by anything"] = (_, monster) => new[] { 4, 6, 7 }.Count(buff => monster.BuffMgr.AddBuff(buff, null, BuffSource.None, 0)),
        ["dead"] = (ground, monster) => Gain(ground, monster) < 0 && monster.IsDied ? 1 : 0,
        ["hits ignored"] = (ground, monster) => Enumerable.Range(0, 10).Count(_ => ground.Hit(monster) == 0),
        ["misses"] = (ground, monster) => ground.Chance(0, () => ground.Strike(ground.Gun, monster, GunSkill).isMiss),
        ["speed when hurt"] = (ground, monster) =>
        {
            // One point below half. At exactly half, where monsters start, buff 112 leaves speed
            // at 1; here it gives 1.8.
            monster.ActorData.Hp = ProvingGround.Health / 2 - 1;
            // The dictionary names itself, which works because the lambda runs only after the
            // field is set.
            return s_measures!["speed"](ground, monster);
        },
        ["pushed"] = (ground, monster) =>
        {
            // A monster without the buff is pushed on a ground of its own, as the measure for the
            // first.
            var other = new ProvingGround();
            return ground.Push(monster) / other.Push(other.AddMonster(0, 0));
        },
    };

    [Fact]
    public void Buffs_of_monsters() =>
        content.Check(
            """
            1 lost 0.3
            2 lost 0.15
            3 speed 0.65
            4 seconds held 1.5
            5 ice 1.25
            6 seconds held 0.8
            7 seconds held 0.4
            8 damage 1.12
            9 attack 0.75
            10 lost 0.15
            101 damage 0.7
            101 poison 1.12
            102 damage 0.5
            102 poison 1.1
            103 fire 0.3
            103 ice 1.8
            104 ice 0.3
            104 fire 1.8
            105 thunder 0.3
            105 damage 1.8
            106 poison 0.3
            107 bullet 0.5
            108 blast 0.5
            109 ground 0
            110 held by anything 0
            111 gained 0.06
            111 gained after a minute 0
            112 speed 1
            112 speed when hurt 1.8
            113 speed 1.8
            113 attack 1.4
            114 speed 1.5
            115 shield 0.4
            116 misses 0.35
            117 hits ignored 5
            118 bullet 0.3
            119 pushed 0
            120 dead 1
            121 gained 0.015
            122 shield 0.25
            123 damage 0
            124 gained 0.08
            127 damage 0.4
            127 thunder 2
            128 ice 0.4
            128 thunder 2
            207 speed 0.92
            """,
            words =>
            {
                // A new ground for each row keeps buffs and lost health from reaching the next
                // one.
                var ground = new ProvingGround();
                var (monster, neighbour) = (ground.AddMonster(0, 0), ground.AddMonster(3, 5));
                // Half health leaves room to heal as well as to lose, and is the level from which
                // Gain counts.
                monster.ActorData.Hp = ProvingGround.Health / 2;
                var buff = int.Parse(words[0]);
                // Buffs below 100 come from the gun, the listed ones from the neighbour, the
                // others from the monster itself.
                ActorEntity caster =
                    buff < 100 ? ground.Gun
                    : s_fromNeighbours.Contains(buff) ? neighbour
                    : monster;
                // Without this, a refused buff would leave a plain monster to be measured, and
                // rows that expect 0 or 1 could pass.
                Assert.True(monster.BuffMgr.AddBuff(buff, caster, BuffSource.None, 0));
                // The name of a measure may have several words: all between the buff and the
                // expected number.
                return s_measures[string.Join(' ', words[1..^1])](ground, monster);
            }
        );

    /// <summary>Of health, since the buff came.</summary>
    private static double Gain(ProvingGround ground, MonsterEntity monster)
    {
        // One frame more than three seconds at 30 frames a second, so that an effect due at the
        // third second is counted.
        ground.Run(91);
        return monster.ActorData.Hp - ProvingGround.Health / 2;
    }

    /// <summary>
    /// Gives 0 if the condition does not hold at the start. It must end by itself, as nothing else
    /// stops the loop: buff 4 holds for 45 frames, which makes 1.5 seconds.
    /// </summary>
    private static int CountFrames(ProvingGround ground, Func<bool> condition)
    {
        var frames = 0;
        for (; condition(); frames++)
            ground.Run(1);
        return frames;
    }
}
