namespace Holm.Game;

/// <summary>A change of one attribute. Percentages are fractions.</summary>
public sealed class ActorAttrImpactData(ActorAttrDataType dataType, ActorAttrAddType addType, float value)
{
    public ActorAttrDataType m_dataType { get; } = dataType;
    public ActorAttrAddType m_addType { get; } = addType;
    public float m_value { get; private set; } = value;

    public bool CanMerge(ActorAttrDataType dataType, ActorAttrAddType addType) => m_dataType == dataType && m_addType == addType;

    /// <summary>Changes of a kind add up; only those that multiply compound.</summary>
    public void Merge(float value) => m_value += m_addType == ActorAttrAddType.MUL_PERCENT_VAL ? (m_value + 1) * value : value;
}

/// <summary>Changes of attributes as windows show them: one entry for each attribute and kind.</summary>
public sealed partial class ActorAttrImpactMgr
{
    private const float Nothing = 0.001f;

    private static readonly ActorAttrAddType[] s_order =
    [
        ActorAttrAddType.ABSOLUTE_VAL,
        ActorAttrAddType.SUM_PERCENT_VAL,
        ActorAttrAddType.SUM_OTHER_PERCENT_VAL,
        ActorAttrAddType.MUL_PERCENT_VAL,
    ];

    public List<ActorAttrImpactData> listEffect { get; } = [];

    public void AddAttrImpact(ActorAttrDataType dataType, ActorAttrAddType addType, float value)
    {
        if (dataType == ActorAttrDataType.None)
            return;
        if (listEffect.Find(known => known.CanMerge(dataType, addType)) is { } same)
            same.Merge(value);
        else
            listEffect.Add(new ActorAttrImpactData(dataType, addType, value));
    }

    public void AddAttrImpact(ResAttrImpactData row, float ratio = 1)
    {
        if (Math.Abs(row.Value) >= Nothing)
            AddAttrImpact((ActorAttrDataType)row.DataType, (ActorAttrAddType)row.AddType, row.Value * ratio);
    }

    public void ClearImpact() => listEffect.Clear();

    /// <summary>Amounts first, then sums of percentages, then those that multiply.</summary>
    public void RefreshFinalAttr(GameActorAttrData attrData)
    {
        foreach (var kind in s_order)
        foreach (var impact in listEffect)
            if (impact.m_addType == kind)
                attrData.CalImpact(impact);
    }
}
