/*
 * Checks how actor attributes are stored and combined, through GameActorAttrData alone and through
 * the base and final data of IndependentAttrData.
 */
namespace Holm.Game.Tests.Battle;

public sealed class AttributeTests
{
    [Theory]
    [InlineData(123.9f, 123)]
    [InlineData(1e20f, int.MaxValue)]
    [InlineData(float.PositiveInfinity, int.MinValue)]
    public void Whole_attributes_are_cut(float value, int stored)
    {
        // 123.9 loses its fraction, 1e20 stops at int.MaxValue, yet positive infinity comes out as
        // int.MinValue.
        var data = new GameActorAttrData();
        data.SetAttr(ActorAttrDataType.MaxHp, value);
        Assert.Equal(stored, data.MaxHp);
    }

    [Theory]
    [InlineData(ActorAttrAddType.ABSOLUTE_VAL, 100.3f)]
    [InlineData(ActorAttrAddType.SUM_PERCENT_VAL, 130)]
    [InlineData(ActorAttrAddType.MUL_PERCENT_VAL, 132)] // 1.1 times 1.2
    public void Changes_of_a_kind_add_up_or_compound(ActorAttrAddType kind, float result)
    {
        var data = new IndependentAttrData();
        // From 100, absolute changes give 100 + 0.1 + 0.2, summed percents 100 * (1 + 0.3), and
        // multiplied ones 100 * 1.1 * 1.2.
        data.m_baseData.SetAttr(ActorAttrDataType.Atk, 100);
        data.m_baseImpactMgr.AddAttrImpact(ActorAttrDataType.Atk, kind, 0.1f);
        data.m_baseImpactMgr.AddAttrImpact(ActorAttrDataType.Atk, kind, 0.2f);
        data.RefreshAttr();
        Assert.Equal(result, data.m_finalAttrData.Atk, 3);
    }
}
