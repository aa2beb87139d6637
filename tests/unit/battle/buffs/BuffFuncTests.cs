/*
 * Checks what buff functions add to a hit: damage ratios, certain critical hits, changed skill
 * attributes and extra damage. A test hands Buffs.Run the table rows it needs, gives buff 1 to a
 * monster in the world built from them, and then asks the monster's BuffMgr directly, so no hit is
 * sent here. Shares and ratios in the parameters count in ten-thousandths, so 1000 is 0.1. Where
 * time matters, world.Run advances it in frames, thirty to a second.
 */
using Holm.Battle.Tables;
using static Holm.Battle.BuffFuncType;

namespace Holm.Battle.Tests;

public sealed class BuffFuncTests
{
    /// <summary>Skill 7 with sub-skill 8 and shot 9 hits a stunned target with 40 % of its health and 3 stacks of buff 2, five units up. The wall has a quarter left.</summary>
    [Theory]
    [InlineData(FuncAdjustSkillDamageByRatio, "7 10000 1000 0", 0.2), InlineData(FuncAdjustSkillDamageByRatio, "8 10000 1000 9", 0.2)]
    [InlineData(FuncAdjustSkillDamageByRatio, "7 10000 1000 1", 0), InlineData(FuncAdjustSkillDamageByRatio, "6 10000 1000 0", 0)]
    [InlineData(FuncAdjustSkillDamageByRatio, "7 0 1000 0", 0), InlineData(FuncAdjustSkillDamageByRatio, "-2 10000 1000 0", 0)]
    [
        InlineData(FuncAdjustSkillDamageByState, "0 4 1000", 0.2),
        InlineData(FuncAdjustSkillDamageByState, "-1 1 1000", 0),
        InlineData(FuncAdjustSkillDamageByState, "7 1 1000", 0.2)
    ]
    [
        InlineData(FuncAdjustSkillDamageByState, "7 4 1000", 0),
        InlineData(FuncAdjustSkillDamageByState, "-2 1 1000", 0.2),
        InlineData(FuncAdjustSkillDamageByState, "6 -1 1000", 0.2)
    ]
    [InlineData(FuncAdjustSkillDamageByRandom, "3000 3000", 0.3)]
    [InlineData(FuncAdjustSkillDamageByBuffStackNum, "8 2 1000", 0.3), InlineData(FuncAdjustSkillDamageByBuffStackNum, "7 5 1000", 0)]
    [InlineData(FuncAdjustSkillDamageByBuffStackNum, "0 5 1000", 0.1), InlineData(FuncAdjustSkillDamageByBuffStackNum, "6 -1 1000", 0.1)]
    [InlineData(FuncDamageHealthIncreased, "3900 1000", 0.1), InlineData(FuncDamageHealthIncreased, "4100 1000", 0)]
    [InlineData(FuncXWaveIncreasedDamage, "3 1000", 0.1), InlineData(FuncXWaveIncreasedDamage, "2 1000", 0)]
    [
        InlineData(FuncDamageWhenWallHp, "1 2400 1000", 0.1),
        InlineData(FuncDamageWhenWallHp, "1 2600 1000", 0),
        InlineData(FuncDamageWhenWallHp, "2 2600 1000", 0.1)
    ]
    [InlineData(FuncDamageWhenWallHp, "2 2400 1000", 0), InlineData(FuncDamageWhenWallHp, "3 2400 1000", 0)]
    [InlineData(FuncMonsterDamageVerticalxDistance, "5 1000", 0.1), InlineData(FuncMonsterDamageVerticalxDistance, "4 1000", 0)]
    public void Hits_deal_more_damage_under_conditions(BuffFuncType func, string parameters, double ratio) =>
        Buffs.Run(
            world =>
            {
                // The height of 5 makes the distance function pass with a parameter of 5 and fail
                // with 4.
                var (owner, target, wall) = (world.AddMonster(), world.AddMonster(z: 5), world.AddWall());
                world.Context.logic.m_curLevelBaseCfg = new LevelBaseConfig { Stage = 3 };
                wall.ActorData.MaxHp = 100;
                // A quarter is 2500 in the parameters: type 1 passes at 2400 and fails at 2600,
                // type 2 does the reverse, and type 3 gives nothing.
                wall.ActorData.Hp = 25;
                target.ActorData.Hp = 40;
                owner.WeaponSkillId = 7;
                target.Give(2, stacks: 3);
                target.Give(3);
                // Two stacks double what the ratio and state functions give, 2 * 0.1 = 0.2. The
                // stack function counts the target's buff 2 instead, 3 * 0.1 = 0.3, while the
                // health, stage, wall and distance functions stay at 0.1.
                owner.Give(1, stacks: 2);
                owner.Give(4);

                Assert.Equal(ratio, owner.BuffMgr.ProcessSkillDamageRatio(target, 7, 8, 9).AsFloat, 0.001);
                // Give passes BuffSource.None, so nothing may land in the ratio for gems.
                Assert.Equal(FP.Zero, owner.BuffMgr.ProcessGemDamageRatio(target, 7, 8, 9));
            },
            [
                .. Buffs.Func(1, func, parameters),
                .. Buffs.Row(2),
                .. Buffs.State(3, BuffStateID.BUFF_STATE_STUN),
                .. Buffs.Row(4),
                new BuffStateForbidRule { StateID = 1, NegativeTag = 1 },
            ]
        );

    [Fact]
    public void Gems_add_to_a_ratio_of_their_own() =>
        Buffs.Run(
            world =>
            {
                var owner = world.AddMonster();
                // Calls AddBuff itself, because Give has no way to name a gem as the source.
                owner.BuffMgr.AddBuff(1, owner, BuffSource.FromGem, 0);
                Assert.Equal(FP.Zero, owner.BuffMgr.ProcessSkillDamageRatio(owner, 1, 0, 0));
                Assert.Equal(FP.EN4 * 1000, owner.BuffMgr.ProcessGemDamageRatio(owner, 1, 0, 0));
            },
            Buffs.Func(1, FuncXWaveIncreasedDamage, "0 1000")
        );

    /// <summary>
    /// Type 1 wants health above the share, type 2 below it, and type 3 gives nothing. A share of
    /// 12000 passes at full health, although 100 % is less than 120 %.
    /// </summary>
    [
        Theory,
        InlineData("1 5000", 51, 1),
        InlineData("1 5000", 49, 0),
        InlineData("2 5000", 49, 1),
        InlineData("2 5000", 51, 0),
        InlineData("1 12000", 100, 1),
        InlineData("3 5000", 51, 0)
    ]
    public void Health_decides_over_certain_critical_hits(string parameters, int health, int ratio) =>
        Buffs.Run(
            world =>
            {
                var (owner, target) = (world.AddMonster(), world.AddMonster());
                target.ActorData.Hp = health;
                owner.Give(1);
                Assert.Equal(ratio, owner.BuffMgr.ProcessCritRatio(target));
            },
            Buffs.Func(1, FuncAttackingMustCritical, parameters)
        );

    [Fact]
    public void A_skills_attribute_changes_so_many_times() =>
        Buffs.Run(
            world =>
            {
                var owner = world.AddMonster();
                owner.Give(1, stacks: 2);
                FP Ask(uint skill, ActorAttrDataType type) => owner.BuffMgr.ProcessAdjustAttrValue(skill, type);
                // One question has the wrong attribute and the other the wrong skill. Both give
                // zero and use up neither of the two changes.
                Assert.Equal(FP.Zero, Ask(7, ActorAttrDataType.Atk) + Ask(8, ActorAttrDataType.CritRatio));
                Assert.Equal(2 * (1000 * FP.EN4), Ask(7, ActorAttrDataType.CritRatio));
                // One change is spent and one is left, so the buff outlives this frame.
                world.Run();
                Assert.True(owner.Has(1));
                Assert.NotEqual(FP.Zero, Ask(7, ActorAttrDataType.CritRatio));
                // The second change was the last one, and the next frame clears the buff away.
                world.Run();
                Assert.False(owner.Has(1));
            },
            [
                .. Buffs.Func(1, FuncSkillAttrChange, "7 10000 5 1000 2 2"),
                new SkillBaseConfg { SkillID = 7, SkillCastType = 2 },
                new SkillBaseConfg { SkillID = 8, SkillCastType = 2 },
            ]
        );

    /// <summary>Half of the target's health, worth up to three attacks, every two seconds for each skill.</summary>
    [Fact]
    public void Extra_damage_comes_at_intervals() =>
        Buffs.Run(
            world =>
            {
                var owner = world.AddMonster();
                owner.Give(1);
                (FP, FP) Ask(uint skill, uint subSkill) =>
                    (owner.BuffMgr.ProcessAdjustEtraDamageFunc(skill, subSkill, out var limit), limit);
                // The first interval has to pass before there is any extra damage.
                Assert.Equal((0, 0), Ask(7, 8));
                // 61 frames are just over the two seconds that 20000 stands for.
                world.Run(61);
                // Sub-skill 9 does not match the 8 in the parameters. Asking in vain does not
                // start a new interval, so the right sub-skill still gets its damage below.
                Assert.Equal((0, 0), Ask(7, 9));
                var extra = (5000 * FP.EN4, 30000 * FP.EN4);
                Assert.Equal(extra, Ask(7, 8));
                Assert.Equal((0, 0), Ask(7, 8));
                // Skill 6 has an interval of its own, so it is not held back by what skill 7 has
                // just used.
                Assert.Equal(extra, Ask(6, 8));
                world.Run(61);
                Assert.Equal(extra, Ask(7, 8));
                // Extra damage for critical hits is a separate question, which this function
                // leaves at zero, limit included.
                Assert.Equal((0, 0), (owner.BuffMgr.ProcessAdjustCritEtraDamageFunc(7, out var limit), limit));
            },
            Buffs.Func(1, FuncEtraDamage, "5000 30000 20000 0 8")
        );
}
