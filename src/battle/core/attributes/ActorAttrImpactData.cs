namespace Holm.Battle;

/// <summary>One modifier of one attribute.</summary>
public sealed class ActorAttrImpactData
{
    public ActorAttrAddType m_addType;
    public ActorAttrDataType m_dataType;
    public FP m_value;
    public int m_priority;

    public void UpdateData(ActorAttrDataType dataType, ActorAttrAddType addType, FP value) => (m_dataType, m_addType, m_value) = (dataType, addType, value);

    public FP CalAddVal(FP baseVal) => m_addType switch
    {
        ActorAttrAddType.ABSOLUTE_VAL => baseVal + m_value,
        ActorAttrAddType.SUM_PERCENT_VAL or ActorAttrAddType.MUL_PERCENT_VAL => baseVal + baseVal * m_value,
        _ => baseVal,
    };

    public bool CanMerge(ActorAttrImpactData other) => m_addType == other.m_addType && m_dataType == other.m_dataType;

    public void Merge(ActorAttrImpactData other)
    {
        var compounds = m_addType is ActorAttrAddType.MUL_PERCENT_VAL or ActorAttrAddType.INVAL_VAL;
        m_value += compounds ? other.m_value * (FP.One + m_value) : other.m_value;
    }

    public ActorAttrImpactData Clone() => (ActorAttrImpactData)MemberwiseClone();
}
