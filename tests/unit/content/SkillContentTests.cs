/*
 * Casts single skills on a ProvingGround and measures what comes of them. In the two tables each
 * line gives a skill, the kind of measurement and the expected number; GameContent.Check splits
 * the line, calls the lambda with its words and compares the result with the last one. The lambda
 * sets the scene by the kind, casts, runs a fixed number of frames and picks the result in a
 * switch, so a new kind needs a branch there. Lines run on several threads, and each has a battle
 * of its own.
 */
using Holm.Battle;

namespace Holm.Content.Tests;

/// <summary>Skills do what the comments beside them promise. Builds have tests of their own, which try all weapons.</summary>
public sealed class SkillContentTests(GameContent content) : IClassFixture<GameContent>
{
    private const int Goblin = 1002;
    private const uint TidalWave = 20300;

    // A small one, an elite, and all bosses of chapters and modes.
    private static readonly int[] s_monsters =
    [
        Goblin,
        2002,
        .. Enumerable.Range(3001, 13),
        .. Enumerable.Range(4001, 3),
        .. Enumerable.Range(4011, 3),
    ];

    /// <summary>A monster casts its skill, with a neighbour beside it; at the wall when that is to be hit.</summary>
    [Fact]
    public void Skills_of_monsters() =>
        content.Check(
            """
            2001 hits 1
            2002 hits 1
            2003 hits 1
            2004 steps 1.6
            2005 hits 1
            2006 hits 1
            2006 gone 1
            2007 buff-114 1
            2008 healed 0.08
            2009 buff-115 1
            2010 hits 3
            2011 hits 1
            2012 steps 2
            2013 hits 1
            2051 summoned-when-dead 2
            2052 summoned-when-dead 1
            2053 summoned-when-dead 3
            2101 summoned 3
            2102 hits 1
            2102 healed-itself 0.02
            2103 hits 1
            2103 steps 2.5
            2104 buff-114 1
            2105 hits 1
            2105 steps 3.85
            2106 hits 8
            2107 hits 1
            2108 buff-123 1
            2108 steps 2
            2108 safe-on-land 0
            2109 summoned 2
            2110 hits 4
            """,
            words =>
            {
                var ground = new ProvingGround();
                var wall = ground.Context.actorMgr.GetWallEntity()!;
                // Skills that are to hit the wall are cast from -2.5, right before it. The others
                // start at 2, which leaves room to walk: 1.6 steps end at 0.4.
                var place = words[1] is "hits" or "safe-on-land" ? -FP.Half * 5 : 2;
                var (caster, neighbour) = (ground.AddMonster(0, place, Goblin), ground.AddMonster(1, place, Goblin));
                // Half of the health is taken away so that healing can show. A result of 0.08
                // means that health went from 0.5 to 0.58 of the whole.
                foreach (var monster in new[] { caster, neighbour })
                    monster.ActorData.Hp = ProvingGround.Health / 2;
                var (start, hits, buffed, safe) = (caster.Position, 0, false, 0);
                wall.Event.AddEventListener(
                    ActorEntityEventType.SkillImpacted,
                    (ActorEntity? _, DamageInfo _, SkillImpactData _, SkillImpactSource _) =>
                    {
                        hits++;
                    },
                    this
                );
                caster.SkillCaster!.PlaySkill(uint.Parse(words[0]), false, true, false, false);
                // Killed before a single frame has run, so whatever is summoned comes from the
                // death during the cast.
                if (words[1] == "summoned-when-dead")
                    ActorEntityEventHelper.SendStateEvent(caster, ActorStateEvent.Actor_Die);
                // Five seconds at 30 frames each.
                for (var frame = 0; frame < 150; frame++)
                {
                    ground.Run(1);
                    // Counts the frames in which the caster has finished its skill but still can't
                    // be damaged. The table expects none, so protection must end together with the
                    // skill.
                    if (caster.SkillCaster.CurrSkillId == 0 && !caster.BuffMgr.CanBeDamaged())
                        safe++;
                    // One frame with the buff on either of the two is enough, since it may be gone
                    // by the end. The number follows the five characters of "buff-", so "buff-114"
                    // looks for 114.
                    if (words[1].StartsWith("buff-"))
                        buffed |= new[] { caster, neighbour }.Any(monster => monster.BuffMgr.GetBuffItem(int.Parse(words[1][5..])) != null);
                }
                // The count of summoned monsters leaves out the caster, whether it lives or not,
                // and takes off one for the neighbour: three summoned make four others, less one.
                // Steps are positive towards the wall, where z falls.
                return words[1] switch
                {
                    "hits" => hits,
                    "steps" => (start.z - caster.Position.z).AsFloat,
                    "gone" => caster.IsDied ? 1 : 0,
                    "safe-on-land" => safe,
                    "healed" => neighbour.ActorData.Hp / (double)ProvingGround.Health - 0.5,
                    "healed-itself" => caster.ActorData.Hp / (double)ProvingGround.Health - 0.5,
                    "summoned" or "summoned-when-dead" => ground
                        .Context.actorMgr.m_listActor.OfType<MonsterEntity>()
                        .Count(monster => monster != caster) - 1,
                    _ => buffed ? 1 : 0,
                };
            }
        );

    /// <summary>The gun casts at a crowd of nine; how many hits land in eight seconds, or what share of its health the player gains.</summary>
    [Fact]
    public void Skills_of_players() =>
        content.Check(
            """
            1001 hits 1
            50100 hits 2
            55010 health 0.12
            55030 more-than-12 1
            55050 hits 108
            55070 hits 9
            55090 hits 9
            55100 hits 5
            55120 shield 0.25
            20100 more-than-60 1
            20200 more-than-40 1
            20300 hits 9
            20400 more-than-16 1
            20500 hits 20
            20600 hits 10
            """,
            words =>
            {
                var ground = new ProvingGround();
                var (data, hits) = (ground.Gun.ActorData, 0);
                if (words[1] == "health")
                    ground.Fight(); // before, the player is healed all the time
                // Comes after the fight has begun, or the healing before it would spoil the
                // measurement. The lost half leaves room for a gain, and 0.12 means that the
                // player ends at 0.62 of full health.
                data.Hp = data.MaxHp / 2;
                // Sets up three rows of three: x goes from -1 to 1 and z from 0 to 2, so number 5
                // stands at x 1, z 1.
                for (var i = 0; i < 9; i++)
                {
                    var monster = ground.AddMonster(i % 3 - 1, i / 3, Goblin);
                    monster.Event.AddEventListener(
                        ActorEntityEventType.SkillImpacted,
                        (ActorEntity? _, DamageInfo _, SkillImpactData _, SkillImpactSource source) =>
                        {
                            // Damage that a buff deals over time isn't a hit of the skill.
                            if (source.m_buffId == 0)
                                hits++;
                        },
                        this
                    );
                }
                ground.Gun.SkillCaster!.PlaySkill(uint.Parse(words[0]), false, false, false, false);
                ground.Run(240);
                // Where the number of hits isn't fixed, the kind holds a bound and the result is 1
                // or 0. So "more-than-12 1" passes from 13 hits on.
                return words[1] switch
                {
                    "hits" => hits,
                    "health" => data.Hp / (double)data.MaxHp - 0.5,
                    "shield" => data.Shield / (double)data.MaxHp,
                    var atLeast => hits > int.Parse(atLeast["more-than-".Length..]) ? 1 : 0,
                };
            }
        );

    /// <summary>Whoever a glove has just knocked back stands firm for some seconds, but not before the wave. No boss is ever moved, nor kept from the wall.</summary>
    [Fact]
    public void Bosses_alone_stand_up_to_the_tidal_wave() =>
        content.CheckAll(
            s_monsters,
            static id =>
            {
                var ground = new ProvingGround();
                var monster = ground.AddMonster(0, 0, id);
                // The push must come first and the wave right after it, while the monster still
                // stands firm from the glove. A wave cast alone wouldn't show that it overcomes
                // this.
                var knocked = ground.Push(monster);
                var place = monster.Position;
                ground.Gun.SkillCaster!.PlaySkill(TidalWave, false, false, false, false);
                ground.Run(90);
                // Measured from where the glove left the monster, and with its sign: only the way
                // back from the wall counts, so walking forward can't pass for being washed away.
                var washed = (monster.Position - place).z.AsFloat;
                var isMoved = (knocked > 1, washed > 2);
                // Both answers must agree with the kind of monster. A goblin has to be moved more
                // than 1 by the glove and more than 2 by the wave, a boss by neither; one out of
                // two fails.
                return isMoved == (!monster.IsBoss(), !monster.IsBoss())
                    ? []
                    : [$"knocked back by {knocked:0.##}, then washed by {washed:0.##}"];
            }
        );
}
