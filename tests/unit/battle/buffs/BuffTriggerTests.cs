/*
 * Checks buffs whose function acts by itself when something happens: time passes, health falls, a
 * hit lands, stacks grow or an enemy dies. Run puts the function under test on buff 1, adds skills
 * 7 and 8, and hands the test a world, an owner and a counter of the skills the owner has played.
 * Most tests give buff 1 to the owner, cause the event and then look for buff 2, a cast or changed
 * health. Watch advances a full second before it looks, so an event raised inside its callback
 * falls at the end of that second.
 */
using Holm.Battle.Tables;
using static Holm.Battle.BuffFuncType;

namespace Holm.Battle.Tests;

/// <summary>Buff 1 has the function, buff 2 is what it gives, skill 7 what it casts.</summary>
public sealed class BuffTriggerTests
{
    /// <summary>
    /// In the first case skill 7 comes every 2 seconds and stops after 2 casts, so the count rises
    /// at seconds 2 and 4. In the second a delay of 2 seconds precedes an interval of 1, so the
    /// first cast comes at second 3, and a limit of 0 lets the casts go on.
    /// </summary>
    [Theory, InlineData("7 3 2 0 2", "0 1 1 2 2 2"), InlineData("7 3 1 2 0", "0 0 1 2 3 4")]
    public void A_skill_is_cast_at_intervals(string parameters, string casts) =>
        Run(
            FuncAddSkillAndOptionTrigger,
            parameters,
            (world, owner, count) =>
            {
                owner.Give(1);
                Assert.Equal(casts, world.Watch(6, () => count()));
            }
        );

    [Fact]
    public void A_skill_is_cast_for_lost_health_also_for_what_was_lost_while_it_cooled_down() =>
        Run(
            FuncAddSkillAndOptionTrigger,
            "7 4 1500 3",
            (world, owner, count) =>
            {
                owner.Give(1);
                // 1500 is a loss of 15. The fall to 80 makes 20 and casts at second 2, and the
                // fall to 60 comes within the three seconds of cooldown. At second 5 the step from
                // 70 to 60 is just 10, too little alone, so the second cast shows that the earlier
                // loss still counts.
                var health = new Queue<int>([90, 80, 60, 70, 60, 50]);
                Assert.Equal(
                    "0 1 1 1 2 2",
                    world.Watch(
                        6,
                        () =>
                        {
                            // The cast happens while the health is being set, so the count read
                            // next already includes it.
                            owner.ActorData.Hp = health.Dequeue();
                            return count();
                        }
                    )
                );
            }
        );

    [Fact]
    public void A_skill_is_cast_for_every_third_hit_on_the_wall_but_not_too_often() =>
        Run(
            FuncAddSkillAndOptionTrigger,
            "7 5 3 2 2",
            (world, owner, count) =>
            {
                var wall = world.AddWall();
                owner.Give(1);
                Assert.Equal(
                    "0 1 1 2 2 2 2",
                    world.Watch(
                        7,
                        () =>
                        {
                            // Two hits a second bring the third hit in second 2, which casts. The
                            // sixth falls into the two seconds of cooldown and its cast waits
                            // until second 4. Two casts are the limit, so the count stays there
                            // although the hits go on.
                            for (var hit = 0; hit < 2; hit++)
                                owner.Hit(wall, 1);
                            return count();
                        }
                    )
                );
            }
        );

    [Fact]
    public void Below_a_share_of_health_a_buff_comes_at_intervals() =>
        Run(
            FuncHpBelowTriggeAddBuff,
            "5000 2 3 2",
            (world, owner, count) =>
            {
                owner.Give(1);
                world.Run();
                // Exactly half is not below the share of 5000; 49 is.
                owner.ActorData.Hp = 50;
                Assert.False(owner.Has(2));
                owner.ActorData.Hp = 49;
                // The first stack comes within the first second and the others two seconds apart,
                // at seconds 2 and 4. It ends at 3 by the parameters, since the row of buff 2
                // would allow five.
                Assert.Equal("1 2 2 3 3 3 3", world.Watch(7, () => owner.BuffMgr.GetBuffItem(2)!.BuffStackNum));
            }
        );

    [Fact]
    public void Below_a_share_of_health_a_loss_casts_a_skill() =>
        Run(
            FuncHpBelowTriggePlaySkill,
            "5000 7 2",
            (world, owner, count) =>
            {
                owner.Give(1);
                // 60 is above the share, 40 is below it and casts, 30 falls into the two seconds
                // of cooldown, and 20 casts again.
                var health = new Queue<int>([60, 40, 30, 20]);
                Assert.Equal(
                    "0 1 1 2",
                    world.Watch(
                        4,
                        () =>
                        {
                            owner.ActorData.Hp = health.Dequeue();
                            return count();
                        }
                    )
                );
            }
        );

    [Theory, InlineData("10000 2", true), InlineData("0 2", false)]
    public void Pain_gives_a_buff(string parameters, bool isGiven) =>
        Run(
            FuncHurtAddBuff,
            parameters,
            (world, owner, count) =>
            {
                // Lowered before the buff is there, so this loss must not count.
                owner.ActorData.Hp = 50;
                owner.Give(1);
                // Health that rises is no pain and gives nothing, even where the chance is 10000,
                // which is certain.
                owner.ActorData.Hp = 60;
                Assert.False(owner.Has(2));
                owner.ActorData.Hp = 50;
                Assert.Equal(isGiven, owner.Has(2));
            }
        );

    /// <summary>A hit of skill 7 with shot 9.</summary>
    [
        Theory,
        InlineData("7 9 10000 2 2", "target"),
        InlineData("0 0 10000 2 1", "owner"),
        InlineData("-2 0 10000 2 2", "target"),
        InlineData("8 0 10000 2 2", "")
    ]
    [InlineData("7 8 10000 2 2", ""), InlineData("7 0 0 2 2", "")]
    public void A_hit_gives_a_buff(string parameters, string receiver) =>
        Run(
            FuncHitAddBuff,
            parameters,
            (world, owner, count) =>
            {
                var target = world.AddMonster();
                // The case with -2 in place of a skill relies on this: the hit below is made with
                // the weapon's skill.
                owner.WeaponSkillId = 7;
                owner.Give(1);
                owner.Hit(target, 1, 7, 9);
                // Compares both actors at once, so a buff on the wrong one fails too; an empty
                // receiver means that neither may have it.
                Assert.Equal((receiver == "owner", receiver == "target"), (owner.Has(2), target.Has(2)));
            }
        );

    [Fact]
    public void Enough_stacks_become_another_buff() =>
        Run(
            FuncAddbuffByStackNum,
            "3 2 1 1",
            (world, owner, count) =>
            {
                owner.Give(1);
                owner.Give(1);
                Assert.False(owner.Has(2));
                // The third stack gives buff 2 at once, but buff 1 is still there until the next
                // frame has run.
                owner.Give(1);
                Assert.True(owner.Has(2) && owner.Has(1));
                world.Run();
                Assert.True(owner.Has(2) && !owner.Has(1));
            }
        );

    [Fact]
    public void A_buff_watches_anothers_stacks() =>
        Run(
            FuncAddbuffByStackNum,
            "2 2 2 3 3",
            (world, owner, count) =>
            {
                // The caster of buff 1 is another monster, because here the reward goes to the
                // caster and not to the carrier.
                var caster = world.AddMonster();
                owner.Give(1, caster);
                owner.Give(3);
                Assert.False(caster.Has(2));
                // The second stack of buff 3 meets the number that buff 1 waits for; buff 3 is
                // then used up, while buff 1 is the one watching.
                owner.Give(3);
                world.Run();
                Assert.Equal((true, false), (caster.Has(2), owner.Has(3)));
            },
            Buffs
                .Func(3, FuncHurtAddBuff, "0 0")
                .Select(row =>
                {
                    // ADD_ATTR lets the stacks count beyond the highest row, so buff 3 reaches two
                    // although its row is for one. Its own function has a chance of 0 and gives
                    // nothing.
                    if (row is BuffConfig buff)
                        buff.ReplaceType = (byte)BuffReplaceType.BUFF_REPLACE_ADD_ATTR;
                    if (row is BuffAttrConfig stack)
                        stack.StackNum = 1;
                    return row;
                })
        );

    /// <summary>Skill 8 plays for two seconds, then cools down for ten; there is a kill every second.</summary>
    [Theory, InlineData(FuncKillEnemyAddSkillDuration, "8 10000 20000", "Playing Playing Playing Playing CoolDown CoolDown")]
    [InlineData(FuncKillEnemyReduceCD, "8 8 40000 80000", "Playing CoolDown CoolDown Active Active Active")]
    [InlineData(FuncKillEnemyReduceCD, "0 0 20000", "Playing CoolDown CoolDown CoolDown CoolDown Active")]
    public void Kills_lengthen_a_skill_or_make_it_ready_earlier(BuffFuncType func, string parameters, string status) =>
        Run(
            func,
            parameters,
            (world, owner, count) =>
            {
                owner.Give(1);
                // Lengthened, the skill plays 2 + 2 = 4 seconds, as 20000 caps what the kills add.
                // With a cooldown cut by 4 a kill and by 8 at most, 2 of 10 seconds remain and it
                // is ready at second 4. Cut by 2 a kill without a cap, 8, 5 and 2 seconds are left
                // after seconds 2, 3 and 4, and it is seen ready at second 6.
                owner.Play(8);
                Assert.Equal(
                    status,
                    world.Watch(
                        6,
                        () =>
                        {
                            // A blow of 1000 kills at once, so a new monster is needed each
                            // second.
                            owner.Hit(world.AddMonster(), 1000, 8);
                            return owner.SkillCaster!.GetSkillCdCtrl(8)!.Status;
                        }
                    )
                );
            }
        );

    [Fact]
    public void Two_hits_are_blocked_but_none_that_cant_be() =>
        Run(
            FuncIgnoreDamage,
            "2",
            (world, owner, count) =>
            {
                var enemy = world.AddMonster();
                owner.Give(1);
                Assert.True(enemy.Hit(owner, 10).isBlockDamage);
                // Built by hand, because Hit offers no way to set the flag that keeps a damage
                // from being blocked.
                var piercing = new DamageInfo { damage = 5, m_banIgnoreDamageCount = true };
                ActorEntityEventHelper.SendSkillImpacted(owner, enemy, piercing, new SkillImpactData(), new SkillImpactSource());
                // This is the second blocked hit: the piercing one took its 5 health without using
                // up a block, so 95 remain.
                enemy.Hit(owner, 10);
                Assert.Equal(95, owner.ActorData.Hp);
                // The used-up buff goes with the next frame, after which a hit of 10 counts in
                // full.
                world.Run();
                Assert.False(owner.Has(1));
                enemy.Hit(owner, 10);
                Assert.Equal(85, owner.ActorData.Hp);
            }
        );

    [Fact]
    public void Two_that_hit_back_stop_after_one_blow_each() =>
        Run(
            FuncIgnoreDamage,
            "0 1 10000",
            (world, owner, count) =>
            {
                var enemy = world.AddMonster();
                // Damage is returned to the other side but not to a companion, so the two have to
                // be on different sides.
                enemy.ActorEntitySide = ActorEntitySide.SideAtk;
                foreach (var actor in new[] { owner, enemy })
                {
                    actor.ActorData.m_baseData.OutsideDamageRatio = 1;
                    actor.ActorData.MarkBaseImpactDirty();
                }
                owner.Give(1);
                enemy.Hit(owner, 10);
                Assert.Equal((100, 90), (owner.ActorData.Hp, enemy.ActorData.Hp));
                // Now both would return damage. The owner blocks the blow and sends it back, the
                // enemy blocks that, and there it must end, or the two would answer each other
                // without end.
                enemy.Give(1);
                enemy.Hit(owner, 10);
                Assert.Equal((100, 90), (owner.ActorData.Hp, enemy.ActorData.Hp));
            }
        );

    [Fact]
    public void A_companions_hit_is_blocked_but_not_returned() =>
        Run(
            FuncIgnoreDamage,
            "1 1 10000",
            (world, owner, count) =>
            {
                var companion = world.AddMonster();
                owner.Give(1);
                companion.Hit(owner, 10);
                Assert.Equal((100, 100), (owner.ActorData.Hp, companion.ActorData.Hp));
                // The block was used up although nothing was returned, so the buff goes as it
                // would after an enemy's hit.
                world.Run();
                Assert.False(owner.Has(1));
            }
        );

    [Fact]
    public void A_buff_wipes_out_a_states_buffs() =>
        Run(
            FuncRemoveBuffByState,
            "4",
            (world, owner, count) =>
            {
                // Buff 1 comes last, so that it finds the others in place. Both burns, 3 and 4,
                // must go, and buff 2 between them must stay.
                foreach (var buff in new[] { 3, 2, 4, 1 })
                    owner.Give(buff);
                Assert.Equal((false, true, false, true), (owner.Has(3), owner.Has(2), owner.Has(4), owner.Has(1)));
            },
            [.. Buffs.State(3, BuffStateID.BUFF_STATE_BURN), .. Buffs.State(4, BuffStateID.BUFF_STATE_BURN)]
        );

    [Theory, InlineData("0", "True True"), InlineData("15000", "False True")]
    public void A_buff_kills_its_carrier_in_time(string parameters, string isDead) =>
        Run(
            FuncKillSelf,
            parameters,
            (world, owner, count) =>
            {
                // 15000 is 1.5 seconds, so the owner lives at the first full second and is dead at
                // the next; with 0 it is dead by the first.
                owner.Give(1);
                Assert.Equal(isDead, world.Watch(2, () => owner.IsDied));
            }
        );

    /// <summary>Buff 2 has five stacks at most.</summary>
    [Theory, InlineData(FuncAddBuffStackLimit, "2 2 8", 7), InlineData(FuncAddBuffStack, "2 2 8", 8)]
    public void Another_buff_may_have_more_stacks(BuffFuncType func, string parameters, int stacks) =>
        Run(
            func,
            parameters,
            (world, owner, count) =>
            {
                owner.Give(2);
                owner.Give(1);
                // Twenty more are well beyond either limit, so the count shows the limit itself: 5
                // + 2 = 7 for the one function, and the 8 from the parameters for the other.
                for (var i = 0; i < 20; i++)
                    owner.Give(2);
                Assert.Equal(stacks, owner.BuffMgr.GetBuffItem(2)!.BuffStackNum);
            }
        );

    /// <summary>
    /// Sets up the owner, both skills and the rows of buffs 1 and 2; rows that a test passes come
    /// on top. Skill 8 has the times that the tests of kills calculate with.
    /// </summary>
    private static void Run(
        BuffFuncType func,
        string parameters,
        Action<World, ActorEntity, Func<int>> test,
        IEnumerable<BProtoBaseStruct>? rows = null
    ) =>
        Buffs.Run(
            new TestDriver()
                .AddSkill(Skills.Row(7), new SkillDispData())
                .AddSkill(
                    Skills.Row(8, change: row => (row.SkillDurationTime, row.SkillCD, row.DynamicCD) = (2, 10, 1)),
                    new SkillDispData()
                ),
            world =>
            {
                var (owner, casts) = (world.AddMonster(), 0);
                owner.Event.AddEventListener(
                    ActorEntityEventType.ActorSkillPlay,
                    (uint _) =>
                    {
                        // Counts whichever skill the owner plays, as the id is ignored.
                        casts++;
                    },
                    world
                );
                // Passes a function and not the number, so that a test reads the count as it
                // stands at that moment.
                test(world, owner, () => casts);
            },
            [.. Buffs.Func(1, func, parameters), .. Buffs.Func(2, FuncNone, "0"), .. rows ?? []]
        );
}
