using System.Runtime.InteropServices;

namespace Holm.Battle;

/// <summary>A set of modifiers that grows by merging. Whoever changes a registered set calls <see cref="SetDirty"/> afterwards.</summary>
public sealed class ActorAttrImpactMgr : FMemPoolObject
{
    // One entry for each attribute and kind of change, by priority, then in the order in which they first came.
    private readonly List<ActorAttrImpactData> m_listEffect = [];

    /// <summary>Whom the set belongs to, to refresh its attributes.</summary>
    internal Action? m_changed;
    public string m_name = "";

    public void Init(string name) => m_name = name;

    public void AddAttrImpact(ActorAttrDataType dataType, ActorAttrAddType addType, FP val)
    {
        if (dataType != ActorAttrDataType.None)
            MergeAttrImpact(new ActorAttrImpactData(dataType, addType, val));
    }

    public void AddAttrImpact(List<AttrData> list)
    {
        foreach (var data in list)
            AddAttrImpact((ActorAttrDataType)data.DataType, (ActorAttrAddType)data.AddType, data.Value);
    }

    public void AddAttrImpact(ResAttrImpactData[] arrData)
    {
        foreach (var data in arrData)
            AddAttrImpact(data);
    }

    public void AddAttrImpact(ResAttrImpactData resData) => AddAttrImpact(resData, FP.Zero);

    /// <summary>A row without a value of its own stays out, whatever is added to it.</summary>
    public void AddAttrImpact(ResAttrImpactData resData, FP additveVal)
    {
        if (resData.Value != FP.Zero)
            AddAttrImpact((ActorAttrDataType)resData.DataType, (ActorAttrAddType)resData.AddType, resData.Value + additveVal);
    }

    public void AddRatioAttrImpact(ResAttrImpactData resData, FP ratio)
    {
        if (resData.Value != FP.Zero)
            AddAttrImpact((ActorAttrDataType)resData.DataType, (ActorAttrAddType)resData.AddType, resData.Value * ratio);
    }

    public void MergeAttrImpact(in ActorAttrImpactData impactData)
    {
        var effects = CollectionsMarshal.AsSpan(m_listEffect);
        var place = 0;
        for (; place < effects.Length && effects[place].m_priority <= impactData.m_priority; place++)
        {
            if (!effects[place].CanMerge(impactData))
                continue;
            effects[place].Merge(impactData);
            return;
        }
        m_listEffect.Insert(place, impactData);
    }

    public void Merge(ActorAttrImpactMgr other)
    {
        foreach (var impact in other.m_listEffect)
            MergeAttrImpact(impact);
    }

    public void ClearImpact() => m_listEffect.Clear();

    public void SetDirty() => m_changed?.Invoke();

    /// <summary>Merges the sets into the result, which the caller keeps for the next time.</summary>
    public static ActorAttrImpactMgr MergeAttrImpactList(ref ActorAttrImpactMgr? resultMgr, List<ActorAttrImpactMgr> list)
    {
        if (resultMgr == null)
        {
            resultMgr = FMemPool<ActorAttrImpactMgr>.Instance.Alloc();
            resultMgr.Init("inner_merge_list");
        }
        resultMgr.ClearImpact();
        foreach (var mgr in list)
            resultMgr.Merge(mgr);
        return resultMgr;
    }

    /// <summary>Applies the set: absolute amounts first, then summed fractions, then compounded ones.</summary>
    public void RefreshFinalAttr(ActorAttrData attrData)
    {
        CalAttrList(attrData, ActorAttrAddType.ABSOLUTE_VAL);
        CalAttrList(attrData, ActorAttrAddType.SUM_PERCENT_VAL);
        CalAttrList(attrData, ActorAttrAddType.MUL_PERCENT_VAL);
    }

    /// <summary>Applies modifiers just as they stand.</summary>
    public static void CalAttrList(ActorAttrData attrData, List<ActorAttrImpactData> list)
    {
        foreach (var impact in list)
            attrData.CalImpact(impact);
    }

    public void InitFromPool()
    {
        m_changed = null;
        m_name = "";
        m_listEffect.Clear();
    }

    public void Destroy() { }

    private void CalAttrList(ActorAttrData attrData, ActorAttrAddType addType)
    {
        foreach (ref readonly var impact in CollectionsMarshal.AsSpan(m_listEffect))
            if (impact.m_addType == addType)
                attrData.CalImpact(impact);
    }
}
