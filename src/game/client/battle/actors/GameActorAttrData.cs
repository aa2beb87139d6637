using System.Reflection;

namespace Holm.Game;

/// <summary>A player's attributes as windows show them. The battle has its own.</summary>
public sealed class GameActorAttrData
{
    private static readonly Dictionary<ActorAttrDataType, FieldInfo> s_fields = typeof(GameActorAttrData)
        .GetFields(BindingFlags.Public | BindingFlags.Instance)
        .ToDictionary(static field => Enum.Parse<ActorAttrDataType>(field.Name));

    public int MaxHp,
        InitSkillCount,
        InitShopCount,
        SkillHitCount,
        ShootTimes,
        ShootCount,
        BulletThroughResistance,
        ChainCount;
    public float StackShield,
        DamageAllowance,
        Atk,
        CritRatio,
        CritMulti,
        DodgeRatio,
        HitRatio,
        SkillCD,
        SkillRange,
        SkillHitInterval,
        SkillDuration,
        BulletFlySpeed,
        ShootRange;
    public float CasterPushRatio,
        TargetPushRatio,
        CasterPullRatio,
        TargetPullRatio,
        CasterDamage,
        CasterDamageRatio,
        CompoundDamageRatio,
        TargetDamageRatio;
    public float CasterPhysicalDamageRatio,
        CasterFireDamageRatio,
        CasterIceDamageRatio,
        CasterPoisonDamageRatio,
        CasterThunderDamageRatio;
    public float CasterBulletDamageRatio,
        CasterBoomDamageRatio,
        CasterGroundDamageRatio;
    public float PhysicalAtk,
        FireAtk,
        IceAtk,
        PoisonAtk,
        ThunderAtk,
        InitWeaponAtk;
    public float TargetPhysicalDamageRatio,
        TargetFireDamageRatio,
        TargetIceDamageRatio,
        TargetPoisonDamageRatio,
        TargetThunderDamageRatio;
    public float TargetBulletDamageRatio,
        TargetBoomDamageRatio,
        TargetGroundDamageRatio;
    public float CasterBleedStateDurationRatio,
        CasterBurnStateDurationRatio,
        CasterFrostbiteStateDurationRatio,
        CasterPoisoningStateDurationRatio;
    public float CasterParalysisStateDurationRatio,
        CasterStunStateDurationRatio,
        CasterFrozenStateDurationRatio;
    public float TargetBleedStateDurationRatio,
        TargetBurnStateDurationRatio,
        TargetFrostbiteStateDurationRatio,
        TargetPoisoningStateDurationRatio;
    public float TargetParalysisStateDurationRatio,
        TargetStunStateDurationRatio,
        TargetFrozenStateDurationRatio;

    /// <summary>Takes over what has the same name; the server knows more.</summary>
    public void Set(CSActorAttrData source)
    {
        foreach (var (type, field) in s_fields)
            if (typeof(CSActorAttrData).GetField(field.Name)?.GetValue(source) is { } value)
                SetAttr(type, Convert.ToSingle(value, CultureInfo.InvariantCulture));
    }

    public void Set(GameActorAttrData source)
    {
        foreach (var (_, field) in s_fields)
            field.SetValue(this, field.GetValue(source));
    }

    public void ClearAttr() => Set(new GameActorAttrData());

    public float GetAttr(ActorAttrDataType type) =>
        s_fields.TryGetValue(type, out var field) ? Convert.ToSingle(field.GetValue(this), CultureInfo.InvariantCulture) : 0;

    /// <summary>Attributes that no window shows are left out. Whole ones stop at their limits, but infinity counts as the lowest.</summary>
    public void SetAttr(ActorAttrDataType type, float value)
    {
        if (!s_fields.TryGetValue(type, out var field))
            return;
        if (field.FieldType == typeof(int))
            field.SetValue(this, float.IsPositiveInfinity(value) ? int.MinValue : (int)value);
        else
            field.SetValue(this, value);
    }

    public void CalImpact(ActorAttrImpactData impact)
    {
        var value = GetAttr(impact.m_dataType);
        SetAttr(
            impact.m_dataType,
            impact.m_addType == ActorAttrAddType.ABSOLUTE_VAL ? value + impact.m_value : value * (1 + impact.m_value)
        );
    }
}

/// <summary>Changes and what they make of a base.</summary>
public sealed class IndependentAttrData
{
    public ActorAttrImpactMgr m_baseImpactMgr { get; } = new();
    public GameActorAttrData m_baseData { get; } = new();
    public GameActorAttrData m_finalAttrData { get; } = new();

    public void RefreshAttr()
    {
        m_finalAttrData.Set(m_baseData);
        m_baseImpactMgr.RefreshFinalAttr(m_finalAttrData);
    }
}

/// <summary>Changes for everything, and for single skills.</summary>
public sealed class IndependentAttrDataMgr
{
    private readonly Dictionary<uint, IndependentAttrData> m_dicSkillAttrData = [];

    public IndependentAttrData m_attrData { get; } = new();

    public IndependentAttrData? GetSkillAttrData(uint skillID) => m_dicSkillAttrData.GetValueOrDefault(skillID);

    public void ClearAttrImpact()
    {
        m_attrData.m_baseImpactMgr.ClearImpact();
        foreach (var (_, data) in m_dicSkillAttrData)
            data.m_baseImpactMgr.ClearImpact();
    }

    public void AddAttrImpact(uint attrLibraryID)
    {
        foreach (var row in AttrDataConfigMgr.Instance.GetCommAttrLibCfg(attrLibraryID) ?? [])
        foreach (var impact in row.AttrData)
            m_attrData.m_baseImpactMgr.AddAttrImpact(impact);
    }

    /// <summary>-1 is for everything, 0 for nothing.</summary>
    public void AddAttrImpact(ResAttrImpactData row, int skillID)
    {
        if (skillID == 0)
            return;
        if (skillID < 0)
            m_attrData.m_baseImpactMgr.AddAttrImpact(row);
        else
            (
                m_dicSkillAttrData.TryGetValue((uint)skillID, out var data)
                    ? data
                    : m_dicSkillAttrData[(uint)skillID] = new IndependentAttrData()
            ).m_baseImpactMgr.AddAttrImpact(row);
    }

    public void RefreshAttr()
    {
        m_attrData.RefreshAttr();
        foreach (var (_, data) in m_dicSkillAttrData)
            data.RefreshAttr();
    }
}

/// <summary>What upgrades, gear and gems give the player.</summary>
public sealed class ActorAttrDataMgr : DataCenterModule<ActorAttrDataMgr>
{
    public IndependentAttrDataMgr UpgradeAttr { get; } = new();
    public IndependentAttrDataMgr EquipAttr { get; } = new();
    public IndependentAttrDataMgr GemAttr { get; } = new();

    /// <summary>From the gems on the page that is worn.</summary>
    public void UpdateGemAttr(IEnumerable<uint> inlaidGems)
    {
        GemAttr.ClearAttrImpact();
        foreach (var id in inlaidGems)
        {
            if (ItemConfigMgr.Instance.GetGemBaseConfig((int)id) is not { } gem)
                continue;
            GemAttr.AddAttrImpact(gem.Attr, -1);
            GemAttr.AddAttrImpact(gem.AttrLibraryID);
        }
        GemAttr.RefreshAttr();
    }
}
