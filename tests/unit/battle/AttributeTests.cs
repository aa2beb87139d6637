/*
 * Tests how modifiers change an actor's attributes, and the rules for health, shield, speed, size
 * and buff time that build on them. The first tests work on bare attribute data and modifier sets,
 * without a battle. Those that need an actor go through Run, which lets the test add its own rows
 * before the world exists and then hands it a fresh monster. Param and Impact build the rows and
 * modifiers.
 */
using static Holm.Battle.ActorAttrAddType;

namespace Holm.Battle.Tests;

public sealed class AttributeTests
{
    /// <summary>
    /// A product of halves is exact in fixed point, so results can be compared without a tolerance.
    /// </summary>
    private static readonly FP s_quarter = FP.Half * FP.Half;

    /// <summary>
    /// All cases start from 100. Summed: 100 * (1 + 0.25 + 0.5) = 175. Compounded: 100 * 1.25 * 1.5
    /// = 187.5. Amounts first, although added last: (100 + 50) * 1.5 = 225. The raw value 644245094
    /// is a hair under 0.15 of 2^32, so MaxHp comes to just under 115 and is cut to 114, while Atk
    /// keeps its fraction.
    /// </summary>
    public static TheoryData<string, (ActorAttrDataType, ActorAttrAddType, FP)[], FP> Modifiers =>
        new()
        {
            {
                "fractions of one kind are summed",
                [(ActorAttrDataType.Atk, SUM_PERCENT_VAL, s_quarter), (ActorAttrDataType.Atk, SUM_PERCENT_VAL, FP.Half)],
                175
            },
            {
                "or compounded",
                [(ActorAttrDataType.Atk, MUL_PERCENT_VAL, s_quarter), (ActorAttrDataType.Atk, MUL_PERCENT_VAL, FP.Half)],
                187 + FP.Half
            },
            {
                "amounts come first",
                [(ActorAttrDataType.MaxHp, SUM_PERCENT_VAL, FP.Half), (ActorAttrDataType.MaxHp, ABSOLUTE_VAL, 50)],
                225
            },
            { "whole numbers round down", [(ActorAttrDataType.MaxHp, SUM_PERCENT_VAL, new FP(644245094L))], 114 },
            { "one kind does nothing", [(ActorAttrDataType.Atk, SUM_OTHER_PERCENT_VAL, FP.Half)], 100 },
        };

    [Theory]
    [MemberData(nameof(Modifiers))]
    public void Modifiers_apply_in_their_order(string rule, (ActorAttrDataType, ActorAttrAddType, FP)[] modifiers, FP expected)
    {
        var data = new ActorAttrData { Atk = 100, MaxHp = 100 };
        var set = new ActorAttrImpactMgr();
        foreach (var (type, kind, value) in modifiers)
            set.AddAttrImpact(type, kind, value);
        set.RefreshFinalAttr(data);
        // Reads only the attribute of the first modifier, so all modifiers of a case must concern
        // the same one. The rule's name is shown on failure.
        Assert.True(expected == data.GetAttr(modifiers[0].Item1), rule);
    }

    [Fact]
    public void A_modifier_that_comes_earlier_by_priority_is_not_merged_into_a_later_one()
    {
        var data = new ActorAttrData { Atk = 100 };
        var set = new ActorAttrImpactMgr();
        set.MergeAttrImpact(new ActorAttrImpactData(ActorAttrDataType.Atk, SUM_PERCENT_VAL, FP.Half) { m_priority = 1 });
        set.AddAttrImpact(ActorAttrDataType.Atk, SUM_PERCENT_VAL, FP.One);
        // Kept apart, the two compound: 100 * 1.5 * 2 = 300. Merged into one sum they would give
        // 100 * (1 + 0.5 + 1) = 250.
        set.RefreshFinalAttr(data);
        Assert.Equal((FP)300, data.Atk);
    }

    [Fact]
    public void Every_attribute_is_reached_by_its_number()
    {
        var data = new ActorAttrData();
        foreach (var type in Enum.GetValues<ActorAttrDataType>().Where(type => type != ActorAttrDataType.None))
        {
            // Each attribute gets its own number as its value, so two that were mixed up would
            // show.
            data.CalImpact(new ActorAttrImpactData(type, ABSOLUTE_VAL, (int)type));
            Assert.Equal((int)type, data.GetAttr(type).AsInt);
        }
        // For a number without an attribute the write is dropped and the read gives zero; neither
        // throws.
        data.CalImpact(new ActorAttrImpactData((ActorAttrDataType)94, ABSOLUTE_VAL, 5));
        Assert.Equal(FP.Zero, data.GetAttr((ActorAttrDataType)94));
    }

    [Fact]
    public void Hp_is_counted_over_all_bars_and_its_changes_are_told() =>
        Run(
            driver => { },
            actor =>
            {
                var told = new List<(FP, bool)>();
                actor.Event.AddEventListener(
                    ActorEntityEventType.ActorHpChg,
                    (FP part, bool isDecrease) => told.Add((part, isDecrease)),
                    this
                );
                actor.ActorData.AttrData.HpCount = 3;
                actor.ActorData.HpCount = 2;
                actor.ActorData.Hp = 50;
                // With three bars of 100 and the second one half full, 100 + 50 of 300 are left,
                // which is 0.5. The range allows for rounding in the division.
                Assert.InRange(actor.ActorData.HpPercent.AsFloat, 0.4999, 0.5001);
                actor.ActorData.Hp = 0;
                actor.ActorData.Hp = 10; // nobody hears of a return from 0
                // The two entries are the falls to 50 and to 0; setting the number of bars adds
                // none.
                Assert.Equal(2, told.Count);
                Assert.True(told[1].Item2);
            }
        );

    [Fact]
    public void A_shield_is_capped_by_a_share_of_hp() =>
        Run(
            driver => driver.Add(Param(FuncIdDef.ShieldMaxPercentage, FP.Half)),
            actor =>
            {
                actor.ActorData.MaxHp = 101;
                actor.ActorData.Shield = 80;
                // Half of 101 is 50.5, and a shield is a whole number, so the 80 asked for become
                // 50.
                Assert.Equal(50, actor.ActorData.Shield);
            }
        );

    [Theory]
    [InlineData(5, 5)]
    [InlineData(20, 10)] // never more than its own
    public void A_slowed_monster_keeps_the_least_speed(int leastTenths, int tenths) =>
        Run(
            driver => driver.Add(Param(FuncIdDef.MonsterMinMoveSpeed, (FP)leastTenths / 10)),
            actor =>
            {
                var slow = new ActorAttrImpactMgr();
                // Takes away the whole speed of 1, so what remains comes from the least speed
                // alone: 0.5 stays 0.5, but 2.0 is held to the monster's own 1.
                slow.AddAttrImpact(ActorAttrDataType.MoveSpeed, SUM_PERCENT_VAL, -FP.One);
                actor.ActorData.RegRuntimgAttrImpact(slow);
                // Marks the set as changed; the slowed speed can be read right afterwards without
                // a call of RefreshAttr.
                slow.SetDirty();
                Assert.Equal((FP)tenths / 10, actor.ActorData.AttrData.MoveSpeed);
                actor.ActorData.UnRegRuntimeAttrImpact(slow);
                actor.ActorData.RefreshAttr();
                Assert.Equal(FP.One, actor.ActorData.AttrData.MoveSpeed);
            }
        );

    [Fact]
    public void Layers_answer_for_single_skills() =>
        Run(
            driver => { },
            actor =>
            {
                // SkillAttr is used only after the actor has its player component.
                actor.AddPlayerCmpt();
                var attr = actor.SkillAttr!;
                ResAttrImpactData[] range = [Impact(ActorAttrDataType.SkillRange, ABSOLUTE_VAL, 5)];
                attr.GemAttr.AddAttrImpact(range, 101);
                attr.GemAttr.AddAttrImpact(range, 0);
                attr.GlobalAttr.AddAttrImpact(range, -1);
                attr.GunAttr.AddAttrImpact(range, -1);
                // Added modifiers are put into effect layer by layer, before anything is read.
                attr.GemAttr.RefreshAttr();
                attr.GlobalAttr.RefreshAttr();
                attr.GunAttr.RefreshAttr();
                // Four entries of 5 were added, but skill 101 gets two of them and 102 just one:
                // the entry made for 101 must not leak to its neighbour.
                Assert.Equal(
                    [10, 5],
                    new[] { 101u, 102u }.Select(skill => attr.GetImpactSkillAttr(ActorAttrDataType.SkillRange, skill, 0).AsInt)
                );
                var sets = new List<ActorAttrImpactMgr>();
                // Fills the list it is given instead of returning one.
                attr.GetSkillAttrImpactMgrList(101, 0, sets);
                Assert.Equal(7, sets.Count);
            }
        );

    [Fact]
    public void Sizes_follow_the_scale()
    {
        var config = new ActorConfigData
        {
            CapusRadius = 1,
            CapusHeight = 4,
            WalkRadius = 1,
        };
        config.ActorScale = 2;
        Assert.Equal((2, 8, 2), (config.RuntimeCapusRadius.AsInt, config.RuntimeCapusHeight.AsInt, config.CollideOffset.AsInt));
        // The box is as wide as the scaled diameter, 4, and as high as the scaled height, 8; it
        // begins one radius below the origin, hence -2 to 6.
        Assert.Equal(new AABBBoxVer(new TSVector2(-2, -2), new TSVector2(2, 6)), config.RuntimeBaseAABBBox);
    }

    [Theory]
    [InlineData(0, 0.25)]
    [InlineData(1, 0.5)]
    public void Casters_lengthen_the_states_of_their_buffs(byte negative, float expected) =>
        Run(
            driver => driver.Add(new BuffStateForbidRule { StateID = (int)BuffStateID.BUFF_STATE_STUN, NegativeTag = negative }),
            actor =>
            {
                var buff = new BuffConfig();
                buff.State.StateID = (ushort)BuffStateID.BUFF_STATE_STUN;
                // With no player component and no ratio set, the caster adds no time.
                Assert.Equal(FP.Zero, ActorAttrHelper.CalCasterAttrAdjustTime(actor, buff));
                actor.AddPlayerCmpt();
                actor.ActorData.AttrData.CasterStunStateDurationRatio = s_quarter;
                // The ratio of 0.25 counts once for a state with tag 0 and gives 0.5 for one with
                // tag 1.
                Assert.Equal(expected, ActorAttrHelper.CalCasterAttrAdjustTime(actor, buff).AsFloat);
            }
        );

    internal static FuncParamConfig Param(FuncIdDef id, FP value) => new() { FuncID = (int)id, FuncVal = value };

    /// <summary>
    /// The row stores its type and kind as plain numbers, so the enums are cast to the widths of
    /// its fields.
    /// </summary>
    internal static ResAttrImpactData Impact(ActorAttrDataType type, ActorAttrAddType kind, FP value) =>
        new()
        {
            DataType = (short)type,
            AddType = (byte)kind,
            Value = value,
        };

    private static void Run(Action<TestDriver> prepare, Action<MonsterEntity> test)
    {
        var driver = new TestDriver().Add(Rows.Model(), Rows.Monster());
        // Must come before the thread starts, so that the world finds the test's own rows in
        // place.
        prepare(driver);
        OwnThread.Run(driver, () => test(new World().AddMonster()));
    }
}
