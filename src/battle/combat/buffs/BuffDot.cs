namespace Holm.Battle;

/// <summary>Lets a buff hurt or heal its carrier at intervals, or shield its caster once. What the buff's row says may change; the interval stays.</summary>
public sealed class BuffDot
{
    private const int AttrTypeDamage = 1;
    private const int AttrTypeHeal = 4;
    internal const int AttrTypeShield = 11;

    // Used for each tick: whoever hears of it doesn't keep them.
    private readonly HitInfo m_hitInfo = new() { hitType = SkillHitDamageType.BuffDot };
    private readonly DamageInfo m_damageInfo = new();
    private readonly SkillImpactData m_impactData = new();
    private readonly SkillImpactSource m_source = new();
    private readonly Action m_dot;
    private BufferItem m_buff = null!;
    private ActorEntity m_target = null!;
    private FTimer? m_dotTimer;

    /// <summary>What one tick heals, as a negative damage.</summary>
    private BigNumber m_dotVal;

    public BuffDot() => m_dot = Dot;

    private FTimerMgr Timers => m_target.Context.timerMgr;
    private SkillAttrDamageData Data => m_buff.m_attrConfig.DotDamageData;
    private BuffDotTickConfig Ticks => m_buff.m_attrConfig.DotTickConfig;

    public void Init(BufferItem buff, ActorEntity target)
    {
        m_buff = buff;
        m_target = target;
        m_source.m_buffId = buff.BuffID;
        if (!RefreshAttr())
            return;
        if (Ticks.TickWhenAdd != 0)
            Dot();
        Timers.CreateLoopTimer(ref m_dotTimer, "BuffDot", Ticks.TickTime, m_dot);
    }

    /// <summary>Takes over what the buff's row says now. A shield is given at once. True when the row ticks.</summary>
    public bool RefreshAttr()
    {
        (m_dotVal, m_impactData.m_ImpactType) = (0, SkillImpactType.HIT_NO_IMPACT);
        switch (Data.AttrType)
        {
            case AttrTypeDamage:
                return true;
            case AttrTypeHeal:
                m_impactData.m_ImpactType = SkillImpactType.ADD_HP;
                m_dotVal = -CalcHeal() * m_buff.AttrTimes;
                return true;
            case AttrTypeShield:
                AddShield();
                return false;
            default:
                return false;
        }
    }

    public void Dot()
    {
        var caster = m_buff.CasterEntity;
        // Also once its body is gone, when it equals null.
        if (!ReferenceEquals(caster, null) && caster.IsDied && m_buff.m_attrConfig.DeathStillEffect == 0)
            return;
        var isAlive = !m_target.IsDied;
        if (isAlive && !CalcImpact(caster))
            return;
        // Before the impact, which may end the buff by itself.
        if (Ticks.RemoveAfterDot == 1)
            m_buff.MarkToFree();
        if (isAlive)
            ActorEntityEventHelper.SendSkillImpacted(m_target, caster, m_damageInfo, m_impactData, m_source);
    }

    public void Destroy() => Timers.DestroyTimer(ref m_dotTimer);

    private static FP Scale(FP amount, FP ratio) => amount * TSMath.Max(FP.Zero, FP.One + ratio);

    private static FP GetSkillAttr(ActorEntity caster, ActorAttrDataType type) =>
        caster.SkillAttr?.GetImpactSkillAttr(type, 0, 0) ?? FP.Zero;

    /// <summary>Who pays for heals and shields: a weapon's player, else the caster itself.</summary>
    private ActorEntity? GetSource()
    {
        var caster = m_buff.CasterEntity;
        return caster != null && caster.ActorType == ActorEntityType.eBagWeapon ? caster.GetOwnerEntity() : caster;
    }

    private void AddShield()
    {
        var source = GetSource();
        if (source == null)
            return;
        var caster = m_buff.CasterEntity!;
        var shield = source.ActorData.MaxHp * Data.Param1 + Data.Param2;
        shield = Scale(shield, GetSkillAttr(caster, ActorAttrDataType.StackShield));
        shield = Scale(shield, GetSkillAttr(caster, ActorAttrDataType.CasterDamageRatio));
        shield = Scale(shield, GetSkillAttr(caster, ActorAttrDataType.CompoundDamageRatio));
        source.ActorData.Shield += shield.AsInt;
        source.ActorData.MarkBaseImpactDirty();
        if (Ticks.RemoveAfterDot == 1)
            m_buff.MarkToFree();
    }

    private BigNumber CalcHeal()
    {
        var source = GetSource();
        if (source == null)
            return 0;
        var caster = m_buff.CasterEntity!;
        // In this order: all bars of a boss together may be too much for the number.
        var heal = source.ActorData.MaxHp * Data.Param1 * source.ActorData.HpCount + Data.Param2;
        heal = Scale(heal, GetSkillAttr(caster, ActorAttrDataType.CasterDamageRatio));
        heal = Scale(heal, GetSkillAttr(caster, ActorAttrDataType.CompoundDamageRatio));
        var amount = (BigNumber)heal;
        return Data.Param3 > FP.Zero ? Math.Min(amount, (BigNumber)source.ActorData.AttrData.Atk * Data.Param3) : amount;
    }

    /// <summary>False when nothing happens: a hard wound, for one, doesn't heal.</summary>
    private bool CalcImpact(ActorEntity? caster)
    {
        m_damageInfo.Reset();
        m_damageInfo.sourceType = DamageSourceType.SourceBuffer;
        m_damageInfo.magicType = Data.MagicType;
        m_damageInfo.m_banIgnoreDamageCount = m_buff.m_attrConfig.DotBanIgnoreDamageCount != 0;
        if (Data.AttrType == AttrTypeDamage)
            CalcDamage(caster);
        else
            m_damageInfo.damage = m_dotVal;

        if (m_damageInfo.damage > 0)
            return m_target.BuffMgr.CanBeDamaged();
        return m_damageInfo.damage < 0 && !m_target.BuffMgr.StateMgr.IsBuffState(BuffStateID.BUFF_STATE_HARD_WOUND);
    }

    private void CalcDamage(ActorEntity? caster)
    {
        (m_hitInfo.sourceActor, m_hitInfo.targetActor) = (caster, m_target);
        (m_hitInfo.skillID, m_hitInfo.subSkillID) = (m_buff.SourceSkillId, m_buff.SourceSubSkillId);
        m_target.Context.damageHelper.CalcBuffDamage(m_hitInfo, m_damageInfo, Data);
        m_damageInfo.damage *= m_buff.AttrTimes;
        var ratio = caster == null ? FP.Zero : caster.BuffMgr.ProcessDotDamageRatio(m_buff.BuffID, m_target);
        if (ratio != FP.Zero)
            m_damageInfo.damage *= FP.One + ratio;
    }
}
