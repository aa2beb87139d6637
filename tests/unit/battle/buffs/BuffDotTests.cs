/*
 * Checks buffs that act once a second: damage, healing and shields. Dot builds the buff's rows
 * with shared defaults, which a test changes through a callback, and Buffs.Run starts a world with
 * them. A test then adds monsters, gives one the buff, lets time pass with Run or Watch, and
 * compares health, shield and whether the buff is still there. Watch joins one reading per second
 * into a string, so a whole course such as "45 40 35" is compared at once.
 */
using Holm.Battle.Tables;

namespace Holm.Battle.Tests;

public sealed class BuffDotTests
{
    /// <summary>
    /// Values for DotDamageData.AttrType. The tests also use 11 for a shield, and 0 for a buff that
    /// changes no health.
    /// </summary>
    private const int Damage = 1,
        Heal = 4;

    /// <summary>Damage takes 5, healing gives back a tenth; health is 50 of 100 at first.</summary>
    [
        Theory,
        InlineData(Damage, 0, 0, "0", "45 40 35"),
        InlineData(Damage, 1, 0, "0", "40 35 30"),
        InlineData(Damage, 0, 0, "0 0 0", "35 20 5")
    ]
    [InlineData(Damage, 0, 0, "3", "35 20 5"), InlineData(Damage, 0, 1, "0", "45 45 45"), InlineData(Heal, 1, 0, "0", "70 80 90")]
    [InlineData(Heal, 0, 0, "0 0", "70 90 100"), InlineData(0, 1, 0, "0", "50 50 50")]
    public void A_buff_acts_every_second(int kind, byte whenAdded, byte removeAfter, string adds, string health) =>
        Buffs.Run(
            world =>
            {
                var (monster, caster) = (world.AddMonster(), world.AddMonster());
                monster.ActorData.Hp = 50;
                // Several adds and one add with a count lead to the same stack: both "0 0 0" and
                // "3" take 15 a second, from 50 to 35, 20 and 5. A count of 0 adds one layer.
                foreach (var add in adds.Split(' '))
                    monster.Give(1, caster, int.Parse(add));
                // A tick on adding comes on top of the one after the first second, so damage
                // starts at 40 instead of 45. Two layers of healing give 20 a second, and the last
                // step stops at 100 and not at 110.
                Assert.Equal(health, world.Watch(3, () => monster.ActorData.Hp));
                Assert.Equal(removeAfter == 0, monster.Has(1));
            },
            Dot(kind, row => (row.DotTickConfig.TickWhenAdd, row.DotTickConfig.RemoveAfterDot) = (whenAdded, removeAfter))
        );

    /// <summary>Its body lies there to the end, or is gone at once.</summary>
    [Theory, InlineData(Damage, 0, 9, "45 45 45"), InlineData(Damage, 1, 9, "45 40 35"), InlineData(Heal, 0, 0.5f, "60 60 60")]
    public void A_dead_casters_buff_goes_on_only_if_it_says_so(int kind, byte still, float body, string health) =>
        Buffs.Run(
            world =>
            {
                var (monster, caster) = (world.AddMonster(), world.AddMonster(2));
                monster.ActorData.Hp = 50;
                monster.Give(1, caster);
                Assert.Equal(
                    health,
                    world.Watch(
                        3,
                        () =>
                        {
                            // The first reading comes after one tick and kills the caster, so that
                            // tick counts in each case. Later readings skip the blow because he is
                            // already dead.
                            if (!caster.IsDied)
                                monster.Hit(caster, 1000);
                            return monster.ActorData.Hp;
                        }
                    )
                );
            },
            [Rows.Monster(2, row => row.DiedDestroyTime = (FP)body), .. Dot(kind, row => row.DeathStillEffect = still)]
        );

    [Fact]
    public void A_shield_is_given_to_the_caster_once() =>
        Buffs.Run(
            world =>
            {
                var (monster, caster) = (world.AddMonster(), world.AddMonster());
                monster.Give(1, caster);
                world.Run(60);
                // The caster gets a tenth of 100 and the carrier nothing. Sixty frames leave time
                // for a second tick, which RemoveAfterDot prevents.
                Assert.Equal((10, 0, false), (caster.ActorData.Shield, monster.ActorData.Shield, monster.Has(1)));
            },
            Dot(11, row => row.DotTickConfig.RemoveAfterDot = 1)
        );

    [Fact]
    public void A_shields_buff_goes_with_the_shield() =>
        Buffs.Run(
            world =>
            {
                var monster = world.AddMonster();
                monster.Give(1, monster);
                // No frame has run since the buff was given, so the shield must be there from the
                // moment of adding. One point of it is left, and the buff stays.
                monster.Hit(monster, 9);
                world.Run(2);
                Assert.True(monster.Has(1));
                monster.Hit(monster, 1);
                world.Run(2);
                // The last point went to the shield, so health is untouched, and the buff is gone
                // along with the shield.
                Assert.Equal((0, 100, false), (monster.ActorData.Shield, monster.ActorData.Hp, monster.Has(1)));
            },
            Dot(11)
        );

    [Fact]
    public void A_hard_wound_doesnt_heal_and_the_untouchable_take_nothing() =>
        Buffs.Run(
            world =>
            {
                foreach (var state in new[] { 2, 3 })
                {
                    var monster = world.AddMonster();
                    monster.ActorData.Hp = 50;
                    monster.Give(state);
                    // State 2 is paired with the healing buff and state 3 with the damaging one,
                    // so health would move in both rounds if the state did nothing.
                    monster.Give(state == 2 ? 1 : 4, monster);
                    Assert.Equal("50 50", world.Watch(2, () => monster.ActorData.Hp));
                }
            },
            [
                .. Dot(Heal),
                .. Dot(Damage, id: 4),
                .. Buffs.State(2, BuffStateID.BUFF_STATE_HARD_WOUND),
                .. Buffs.State(3, BuffStateID.BUFF_STATE_DAMAGE_FORBID),
                new BuffStateForbidRule { StateID = 19, DamageForbid = 1 },
            ]
        );

    [Fact]
    public void A_tick_may_kill_and_take_its_own_buff_along() =>
        Buffs.Run(
            world =>
            {
                var (monster, caster) = (world.AddMonster(2), world.AddMonster());
                monster.ActorData.Hp = 6;
                // Ticks at once and takes 5 of 6, so the monster lives and the add succeeds.
                Assert.True(monster.Give(1, caster));
                // This tick kills, and death removes the buff while it is still being added. The
                // caller must be told that no buff is there.
                Assert.False(monster.Give(1, caster));
                Assert.True(monster.IsDied);
                world.Run(60);
                Assert.False(monster.Has(1));
            },
            [
                Rows.Monster(2, row => row.DiedDestroyTime = 9),
                .. Dot(Damage, row => (row.RemoveWhenDie, row.DotTickConfig.TickWhenAdd, row.DotTickConfig.RemoveAfterDot) = (1, 1, 1)),
            ]
        );

    [Fact]
    public void A_buff_whose_first_tick_brings_it_again_is_there_once() =>
        Buffs.Run(
            world =>
            {
                var monster = world.AddMonster();
                monster.Give(2);
                world.Run();
                // The first tick leaves 47, low enough to set off buff 2, which gives buff 1 again
                // while its first add is still under way.
                monster.ActorData.Hp = 52;
                monster.Give(1);
                // One removal must be enough. A second entry left by the nested add would still be
                // found below.
                Assert.True(monster.BuffMgr.RmvBuff(1));
                Assert.False(monster.Has(1));
            },
            [
                .. Dot(Damage, row => row.DotTickConfig.TickWhenAdd = 1),
                .. Buffs.Func(2, BuffFuncType.FuncHpBelowTriggeAddBuff, "5000 1 3 2"),
            ]
        );

    /// <summary>
    /// Damage is a flat 5, while the other kinds use a tenth as their ratio. Repeated adds stack up
    /// to three layers, with one tick a second. The change runs last, so it can override any of
    /// these.
    /// </summary>
    private static BProtoBaseStruct[] Dot(int kind, Action<BuffAttrConfig>? change = null, int id = 1) =>
        Buffs.Row(
            id,
            (buff, row) =>
            {
                buff.ReplaceType = (byte)BuffReplaceType.BUFF_REPLACE_REPEAT_ADD_ATTR;
                row.StackNum = 3;
                row.DotTickConfig.TickTime = 1;
                row.DotDamageData.AttrType = kind;
                row.DotDamageData.Param1 = kind == Damage ? FP.Zero : FP.EN1;
                row.DotDamageData.Param2 = kind == Damage ? 5 : 0;
                change?.Invoke(row);
            }
        );
}
