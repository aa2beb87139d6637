/*
 * Checks the life of a buff: how long it lasts, how its stacks count when it comes again, and how
 * it goes by time, by request, or with its carrier. Timed and Attack build the rows, Buffs.Run
 * builds the world from them, and the tests then give buffs and advance frames, thirty to a
 * second. Two further tests make sure that a failing visual is merely reported and that repeated
 * burning allocates nothing.
 */
using Holm.Battle.Tables;
using static Holm.Battle.BuffReplaceType;

namespace Holm.Battle.Tests;

public sealed class BuffTests
{
    /// <summary>
    /// The second buff comes after two seconds. Replacing the buff or resetting its time ends it at
    /// 2 + 5 = 7, adding time at 5 + 5 = 10, and the other types keep the first end at 5.
    /// </summary>
    [
        Theory,
        InlineData(BUFF_REPLACE_INSTEAD, 7),
        InlineData(BUFF_REPLACE_FORBIT, 5),
        InlineData(BUFF_REPLACE_ADD_TIME, 10),
        InlineData(BUFF_REPLACE_ADD_ATTR, 5)
    ]
    [InlineData(BUFF_REPLACE_REPEAT_ADD_ATTR, 5), InlineData(BUFF_REPLACE_REPEAT_ADD_ATTR_RESET_TIME, 7)]
    public void A_buff_of_five_seconds_that_comes_again_after_two_ends_in_time(BuffReplaceType type, int end) =>
        Buffs.Run(
            world =>
            {
                var monster = world.AddMonster();
                Assert.True(monster.Give(1));
                world.Run(60);
                Assert.Equal(type != BUFF_REPLACE_FORBIT, monster.Give(1));
                // 60 frames have passed, so this stops one frame short of the end: for 7 seconds
                // 60 + 149 = 209, and frame 210 removes the buff.
                world.Run(end * 30 - 61);
                Assert.True(monster.Has(1));
                world.Run();
                Assert.False(monster.Has(1));
            },
            Timed(1, 5, type)
        );

    /// <summary>Rows have ten times their stack number as attack.</summary>
    [Theory, InlineData(BUFF_REPLACE_INSTEAD, "1", "0 0", 1, 20), InlineData(BUFF_REPLACE_ADD_ATTR, "1 2 3", "0 0 0 0 0", 5, 40)]
    [InlineData(BUFF_REPLACE_ADD_ATTR, "1 2 3", "0 0 1", 1, 20), InlineData(BUFF_REPLACE_REPEAT_ADD_ATTR, "3", "0 0", 2, 70)]
    [
        InlineData(BUFF_REPLACE_REPEAT_ADD_ATTR, "3", "0 0 0 0", 3, 100),
        InlineData(BUFF_REPLACE_REPEAT_ADD_ATTR_RESET_TIME, "3", "2 0", 3, 100)
    ]
    public void Stacks_bring_attributes(BuffReplaceType type, string rows, string adds, int stacks, int attack) =>
        Buffs.Run(
            world =>
            {
                var monster = world.AddMonster();
                // A 0 adds one stack, unless the type replaces the buff, while another number sets
                // the count: "0 0 1" ends at 1 and "2 0" at 3.
                foreach (var add in adds.Split(' '))
                    monster.Give(1, stacks: int.Parse(add));
                // The monster's own attack of 10 is included. ADD_ATTR uses a single row, the
                // highest one reached, so five stacks with rows up to 3 give 10 + 30 = 40. The
                // repeating types multiply their row, 10 + 2 * 30 = 70, and stop at its stack
                // number, 10 + 3 * 30 = 100.
                Assert.Equal((stacks, attack), (monster.BuffMgr.GetBuffItem(1)!.BuffStackNum, monster.ActorData.AttrData.Atk.AsInt));
                // One call takes the whole stack, so the attack falls back to 10 and a second call
                // finds nothing to remove.
                Assert.True(monster.BuffMgr.RmvBuff(1));
                Assert.Equal(10, monster.ActorData.AttrData.Atk);
                Assert.False(monster.BuffMgr.RmvBuff(1));
            },
            [
                new BuffConfig
                {
                    BuffID = 1,
                    TimeType = 1,
                    ReplaceType = (byte)type,
                },
                .. rows.Split(' ').Select(stack => Attack(int.Parse(stack))),
            ]
        );

    [Fact]
    public void Caster_and_carrier_stretch_a_buffs_time()
    {
        Buffs.Run(
            world =>
            {
                var monster = world.AddMonster();
                // Minus a half cuts the burn from 3 seconds to 1.5, so it is seen at the first
                // full second and gone at the next.
                monster.ActorData.m_baseData.TargetBurnStateDurationRatio = -FP.Half;
                monster.ActorData.MarkBaseImpactDirty();
                Assert.True(monster.Give(1));
                Assert.Equal("True False", world.Watch(2, () => monster.Has(1)));

                // Minus one leaves the burn no time at all, so it is refused. Buff 2 carries the
                // same state but is endless, and is still accepted.
                monster.ActorData.m_baseData.TargetBurnStateDurationRatio = -1;
                monster.ActorData.MarkBaseImpactDirty();
                Assert.False(monster.Give(1));
                Assert.True(monster.Give(2));
            },
            [
                .. Timed(1, 3, change: buff => buff.State.StateID = 4),
                .. Buffs.State(2, BuffStateID.BUFF_STATE_BURN),
                new BuffStateForbidRule { StateID = 4 },
            ]
        );
    }

    [Fact]
    public void Buffs_go_with_their_carrier_unless_they_stay()
    {
        Buffs.Run(
            world =>
            {
                // Monster 2 has a DiedDestroyTime of 5, so it stays in the world after its death
                // and both steps can be checked apart.
                var monster = world.AddMonster(2);
                for (var buff = 1; buff <= 3; buff++)
                    monster.Give(buff);
                // Death takes buffs 1 and 3, which have RemoveWhenDie set, and skips buff 2
                // between them, which goes when the actor is destroyed.
                monster.Hit(monster, 1000);
                Assert.Equal((true, false, true, false), (monster.IsDied, monster.Has(1), monster.Has(2), monster.Has(3)));
                world.Actors.DestroyActor(monster);
                Assert.False(monster.Has(2));
            },
            [Rows.Monster(2, row => row.DiedDestroyTime = 5), .. Buffs.Row(1, Mortal), .. Buffs.Row(2), .. Buffs.Row(3, Mortal)]
        );

        static void Mortal(BuffConfig buff, BuffAttrConfig row) => row.RemoveWhenDie = 1;
    }

    [Fact]
    public void A_buff_that_is_asked_to_go_goes_after_the_callbacks_of_the_frame_and_new_time_keeps_it() =>
        Buffs.Run(
            world =>
            {
                var monster = world.AddMonster();
                monster.Give(1);
                ActorEntityEventHelper.SendRemoveBuff(monster, 1);
                Assert.True(monster.Has(1));
                // Giving the buff again before the frame runs overrides the waiting request, so
                // the frame below leaves it in place.
                monster.Give(1);
                world.Run();
                Assert.True(monster.Has(1));
                ActorEntityEventHelper.SendRemoveBuff(monster, 1);
                world.Run();
                Assert.False(monster.Has(1));
            },
            Timed(1, 5)
        );

    [Fact]
    public void A_failing_visual_changes_nothing()
    {
        // Made here and not by Buffs.Run, so that the exceptions it has collected can be read
        // after the run.
        var driver = new TestDriver();
        Buffs.Run(
            driver,
            world =>
            {
                var monster = world.AddMonster();
                monster.BuffMgr.VisualInter.OnBuffAdd = _ => throw new InvalidOperationException();
                monster.BuffMgr.VisualInter.OnBuffRmv = _ => throw new InvalidOperationException();
                Assert.True(monster.Give(1) && monster.BuffMgr.RmvBuff(1) && !monster.Has(1));
            },
            Buffs.Row(1)
        );
        // One entry for the give and one for the removal: both exceptions are caught and reported
        // with the buff's id, while Give and RmvBuff still return true.
        Assert.Equal(
            ["[Exception]BuffMangerVisualInter.OnBuffAdd. buffId:1.", "[Exception]BuffMangerVisualInter.OnBuffRmv. buffId:1."],
            driver.Exceptions
        );
    }

    /// <summary>Burning, for one, comes with every hit.</summary>
    [Fact]
    public void Buffs_that_come_and_go_take_no_memory() =>
        Buffs.Run(
            world =>
            {
                var (monster, caster) = (world.AddMonster(), world.AddMonster());
                // These rounds come before the measurement, so that whatever is allocated on first
                // use is not counted.
                for (var round = 0; round < 20; round++)
                    Burn();
                Assert.Equal(0, Memory.LeastAllocated(Burn));
                // Shows that the burn did its damage; otherwise the zero above could come from a
                // buff that does nothing.
                Assert.True(monster.ActorData.Hp < 100);

                // The second give adds a stack and resets the time to one second. 60 frames
                // outlast that, so a round leaves no buff behind for the next.
                void Burn()
                {
                    monster.Give(1, caster);
                    monster.Give(1, caster);
                    world.Run(60);
                }
            },
            [
                .. Timed(1, 1, BUFF_REPLACE_REPEAT_ADD_ATTR_RESET_TIME, buff => buff.State.StateID = 4).Select(Burning),
                new BuffStateForbidRule { StateID = 4, NegativeTag = 1 },
            ]
        );

    private static BProtoBaseStruct Burning(BProtoBaseStruct row)
    {
        // Timed returns a BuffConfig and a BuffAttrConfig; the former passes through unchanged.
        if (row is BuffAttrConfig burning)
        {
            burning.StackNum = 3;
            burning.DotDamageData.AttrType = 1;
            burning.DotDamageData.Param2 = 1;
            // Ticks of half a second fit into the buff's single second, so it hurts before it
            // ends.
            burning.DotTickConfig.TickTime = FP.Half;
        }
        return row;
    }

    private static BProtoBaseStruct[] Timed(
        int id,
        int seconds,
        BuffReplaceType type = BUFF_REPLACE_INSTEAD,
        Action<BuffConfig>? change = null
    ) =>
        Buffs.Row(
            id,
            (buff, row) =>
            {
                buff.TimeType = (byte)BuffTimeType.BUFF_TIME_DURING;
                buff.ReplaceType = (byte)type;
                row.DurTime = seconds;
                // Comes last, so that a test can override the values set above.
                change?.Invoke(buff);
            }
        );

    /// <summary>
    /// The row for stack 3 gives 30 attack, for example, which the expected sums in
    /// Stacks_bring_attributes build on.
    /// </summary>
    private static BuffAttrConfig Attack(int stack)
    {
        var row = new BuffAttrConfig { BuffID = 1, StackNum = stack };
        row.AttrData[0].DataType = (short)ActorAttrDataType.Atk;
        row.AttrData[0].AddType = (byte)ActorAttrAddType.ABSOLUTE_VAL;
        row.AttrData[0].Value = 10 * stack;
        return row;
    }
}
