namespace Holm.Battle;

/// <summary>Bonuses that belong to single skills or sources, in six layers.</summary>
public sealed class SkillAttrCmpt : ActorEntityCmpt
{
    private const int Count = 6;
    private const int IgnoringCount = 3;

    // In the order of the properties. Empty once the actor is gone: then they serve other actors.
    private IndependentAttrDataMgr[] m_layers = [];

    /// <summary>Always empty.</summary>
    public IndependentAttrDataMgr UpgradeAttr => m_layers[0];
    public IndependentAttrDataMgr GemAttr => m_layers[1];

    /// <summary>Weapon affixes.</summary>
    public IndependentAttrDataMgr BuildAttr => m_layers[2];

    /// <summary>The main gun. It changes hits, but no single attribute that is asked for.</summary>
    public IndependentAttrDataMgr GunAttr => m_layers[3];

    /// <summary>Gameplay skills.</summary>
    public IndependentAttrDataMgr GPAttr => m_layers[4];
    public IndependentAttrDataMgr GlobalAttr => m_layers[5];

    // Guns, gameplay skills and global bonuses pierce nothing.
    private ReadOnlySpan<IndependentAttrDataMgr> IgnoringLayers => m_layers.AsSpan(0, Math.Min(IgnoringCount, m_layers.Length));

    public override void Awake() => Reset();

    /// <summary>Starts anew with empty layers.</summary>
    public void Reset()
    {
        OnDestroy();
        m_layers = new IndependentAttrDataMgr[Count];
        for (var i = 0; i < Count; i++)
        {
            m_layers[i] = FMemPool<IndependentAttrDataMgr>.Instance.Alloc();
            m_layers[i].Owner = m_actor;
        }
    }

    public override void OnDestroy()
    {
        foreach (var layer in m_layers)
            FMemPool<IndependentAttrDataMgr>.Instance.Free(layer);
        m_layers = [];
    }

    /// <summary>What the layers and the actor's buffs add to an attribute for one skill and sub-skill.</summary>
    public FP GetImpactSkillAttr(ActorAttrDataType attrDataType, uint skillID, uint subSkillID)
    {
        if (m_layers.Length == 0)
            return FP.Zero;
        var sum = GetBuffValue(attrDataType, skillID);
        foreach (var layer in m_layers)
            if (layer != GunAttr)
                sum += layer.GetSkillAttr(attrDataType, skillID, subSkillID);
        return sum;
    }

    public void ImpactSkillAttr(ActorAttrDataType attrDataType, ref FP attrValue, uint skillID = 0, uint subSkillID = 0) =>
        attrValue += GetImpactSkillAttr(attrDataType, skillID, subSkillID);

    public FP GetBuffValue(ActorAttrDataType attrDataType, uint skillID) =>
        skillID == 0 ? FP.Zero : m_actor.BuffMgr.ProcessAdjustAttrValue(skillID, attrDataType);

    /// <summary>Appends every modifier set that a hit of the skill and sub-skill counts.</summary>
    public void GetSkillAttrImpactMgrList(uint skillID, uint subSkillID, List<ActorAttrImpactMgr> list)
    {
        foreach (var layer in m_layers)
            layer.GetSkillAttrImpactMgr(skillID, subSkillID, list);
    }

    public FP GetIgnoreAttrBySkillMagic(SkillMagicType magicType)
    {
        var sum = FP.Zero;
        foreach (var layer in IgnoringLayers)
            sum += ActorAttrHelper.GetIgnoreAttrBySkillMagic(layer.AttrData, magicType);
        return sum;
    }

    public FP GetIgnoreAttrBySkillDamageType(SkillDamageType damageType)
    {
        var sum = FP.Zero;
        foreach (var layer in IgnoringLayers)
            sum += ActorAttrHelper.GetIgnoreAttrBySkillDamageType(layer.AttrData, damageType);
        return sum;
    }
}
