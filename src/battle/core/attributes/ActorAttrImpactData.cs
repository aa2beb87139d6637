/*
 * Carries one change to one attribute, with the arithmetic to apply it to a value and to fold
 * another change into it.
 */
namespace Holm.Battle;

/// <summary>One modifier of one attribute.</summary>
public struct ActorAttrImpactData(ActorAttrDataType dataType, ActorAttrAddType addType, FP value)
{
    public ActorAttrDataType m_dataType = dataType;
    public ActorAttrAddType m_addType = addType;
    public FP m_value = value;

    /// <summary>In a set, those with the lower number come first.</summary>
    public int m_priority;

    public void UpdateData(ActorAttrDataType dataType, ActorAttrAddType addType, FP value)
    {
        m_dataType = dataType;
        m_addType = addType;
        m_value = value;
    }

    public readonly ActorAttrImpactData Clone() => this;

    /// <summary>
    /// Both kinds of fraction work alike on a single value: 100 with 0.2 gives 120. They differ
    /// only in how they merge.
    /// </summary>
    public readonly FP CalAddVal(FP baseVal) =>
        m_addType switch
        {
            ActorAttrAddType.ABSOLUTE_VAL => baseVal + m_value,
            ActorAttrAddType.SUM_PERCENT_VAL or ActorAttrAddType.MUL_PERCENT_VAL => baseVal + baseVal * m_value,
            _ => baseVal,
        };

    public readonly bool CanMerge(in ActorAttrImpactData other) => m_addType == other.m_addType && m_dataType == other.m_dataType;

    /// <summary>
    /// Call only when CanMerge holds, as nothing is checked here. Compounded fractions of 0.2 and
    /// 0.5 become 0.2 + 0.5 * 1.2 = 0.8, while summed ones become 0.7.
    /// </summary>
    public void Merge(in ActorAttrImpactData other) =>
        m_value += m_addType is ActorAttrAddType.MUL_PERCENT_VAL or ActorAttrAddType.INVAL_VAL
            ? other.m_value * (FP.One + m_value)
            : other.m_value;
}
