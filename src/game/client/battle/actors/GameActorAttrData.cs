/*
 * Keeps attribute values in public fields and reaches them by ActorAttrDataType through
 * reflection, so that no code has to name them one by one. The table s_fields ties a field to the
 * enum member of the same name and is shared by all instances. GetAttr and SetAttr carry values as
 * floats and convert for whole-number fields; CalImpact applies one change by reading and writing
 * through that pair.
 */
using System.Reflection;

namespace Holm.Game;

/// <summary>A player's attributes as windows show them. The battle has its own.</summary>
public sealed class GameActorAttrData
{
    /// <summary>
    /// Enum.Parse throws on a name it doesn't know, so a public instance field added here needs a
    /// member of the same name in ActorAttrDataType, or the whole class fails to initialise.
    /// </summary>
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
        // A field that the source lacks keeps the value it had before.
        foreach (var (type, field) in s_fields)
            if (typeof(CSActorAttrData).GetField(field.Name)?.GetValue(source) is { } value)
                SetAttr(type, Convert.ToSingle(value, CultureInfo.InvariantCulture));
    }

    public void Set(GameActorAttrData source)
    {
        // Copies the values as they are, so large whole numbers aren't rounded by a trip through
        // float.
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
        // Reflection won't store a float in an int field, so the value is cast first, which cuts
        // the fraction towards zero: 2.9 becomes 2.
        if (field.FieldType == typeof(int))
            field.SetValue(this, float.IsPositiveInfinity(value) ? int.MinValue : (int)value);
        else
            field.SetValue(this, value);
    }

    public void CalImpact(ActorAttrImpactData impact)
    {
        // A ratio works on the value at hand: 200 with 0.1 becomes 220. Whole fields are cut after
        // each change, so 5 with 0.5 twice gives 7, then 10, not 11.
        var value = GetAttr(impact.m_dataType);
        SetAttr(
            impact.m_dataType,
            impact.m_addType == ActorAttrAddType.ABSOLUTE_VAL ? value + impact.m_value : value * (1 + impact.m_value)
        );
    }
}
