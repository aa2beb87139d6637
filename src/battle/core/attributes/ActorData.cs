namespace Holm.Battle;

/// <summary>An actor's HP, shield, MP and attributes. Setting them tells everyone who listens.</summary>
public sealed class ActorData : ActorEntityCmpt
{
    // The base set with the base modifiers applied: runtime modifiers change often, these don't.
    private ActorAttrData m_runtimeBase = null!;
    private ActorAttrImpactMgr? m_tempImpactMgr;
    private bool m_baseChanged = true;
    private bool m_runtimeChanged = true;
    private FP m_monsterMinMoveSpeed;
    private FP m_shieldMaxPercentage;
    private int m_maxHp;
    private int m_hp;
    private int m_hpCount;
    private FP m_mp;
    private int m_shiled;
    private int m_invincibleDeathNum;
    private int m_ignoreDamageCount;

    /// <summary>What the actor's kind fills in.</summary>
    public ActorAttrData m_baseData = null!;

    /// <summary>What every rule reads.</summary>
    public ActorAttrData AttrData { get; private set; } = null!;

    /// <summary>Modifiers for good; they belong to this component.</summary>
    public List<ActorAttrImpactMgr> ListImpact { get; } = [];

    /// <summary>Modifiers that come and go, such as buffs; they belong to whoever registered them.</summary>
    public List<ActorAttrImpactMgr> ListRuntimeImpact { get; } = [];

    /// <summary>The share of HP left over all bars.</summary>
    public FP HpPercent { get; private set; }

    /// <summary>Nobody sets it; the damage rules read 0.</summary>
    public FP OriginalMaxHp => FP.Zero;

    public int MaxHp
    {
        get => m_maxHp;
        set
        {
            m_maxHp = value;
            RefreshHpPercent();
        }
    }

    /// <summary>HP of the current bar. Whoever sets it keeps it within its bounds.</summary>
    public int Hp
    {
        get => m_hp;
        set
        {
            if (m_hp == value)
                return;
            var old = m_hp;
            m_hp = value;
            RefreshHpPercent();
            if (old > 0)
            {
                ActorEntityEventHelper.SendHpChg(m_actor, HpPercent, value < old);
                m_actor.SendVisualEvent(EntityVisualEvent.ACTOR_HP_CHANGE, canMerged: true);
            }
            if (value < old)
                m_actor.SendVisualEvent(EntityVisualEvent.PLAYER_ENTITY_DECREASE_HP, canMerged: true);
        }
    }

    /// <summary>HP bars left, the current one included.</summary>
    public int HpCount
    {
        get => m_hpCount;
        set
        {
            m_hpCount = value;
            RefreshHpPercent();
        }
    }

    public FP MP
    {
        get => m_mp;
        set
        {
            var old = m_mp;
            m_mp = TSMath.Clamp(value, FP.Zero, AttrData.MaxHp);
            if (value == old)
                return;
            ActorEntityEventHelper.SendMpChg(m_actor);
            m_actor.SendVisualEvent(EntityVisualEvent.PLAYER_ENTITY_MP_CHG, value < old, canMerged: true);
        }
    }

    public int MaxShield
    {
        get
        {
            var main = FindTeamPlayer();
            var owner = main != null ? main.ActorData : this;
            return (owner.m_shieldMaxPercentage * owner.m_maxHp).AsInt;
        }
    }

    /// <summary>In a team battle all shields of the team are the wall's main player's.</summary>
    public int Shield
    {
        get => m_shiled;
        set
        {
            var max = MaxShield;
            if (max != 0)
                value = Math.Min(value, max);
            if (m_shiled == value)
                return;
            var old = m_shiled;
            m_shiled = value;
            BLogger.Info("---------------shield value: {0}", m_shiled);

            if (IsTeamBattle && Context.actorMgr.m_wallEntity == null)
                return;
            var main = FindTeamPlayer();
            if (main != null)
            {
                main.ActorData.Shield += m_shiled;
                m_shiled = 0;
                return;
            }
            ActorEntityEventHelper.SendShieldChg(m_actor, old, m_shiled);
            m_actor.SendVisualEvent(EntityVisualEvent.ACTOR_SHILED_CHANGE, canMerged: true);
        }
    }

    /// <summary>Deaths that the actor still survives.</summary>
    public int InvincibleDeathNum
    {
        get => m_invincibleDeathNum;
        set
        {
            if (m_invincibleDeathNum == value)
                return;
            var old = m_invincibleDeathNum;
            m_invincibleDeathNum = value;
            ActorEntityEventHelper.SendInvincibleDeathChg(m_actor, old, value);
        }
    }

    /// <summary>Hits that the actor still ignores.</summary>
    public int IgnoreDamageCount
    {
        get => m_ignoreDamageCount;
        set
        {
            if (m_ignoreDamageCount == value)
                return;
            m_ignoreDamageCount = value;
            m_actor.SendVisualEvent(EntityVisualEvent.ACTOR_IGNORE_DAMAGE_COUNT_CHANGE, canMerged: true);
        }
    }

    public override void Awake()
    {
        AttrData = FMemPool<ActorAttrData>.Instance.Alloc();
        m_baseData = FMemPool<ActorAttrData>.Instance.Alloc();
        m_runtimeBase = FMemPool<ActorAttrData>.Instance.Alloc();
        m_monsterMinMoveSpeed = ParamConfigMgr.Instance.GetFloatParam(FuncIdDef.MonsterMinMoveSpeed);
    }

    public override void OnDestroy()
    {
        ClearImpactList(ListImpact, true);
        ClearImpactList(ListRuntimeImpact, false);
        FMemPool<ActorAttrData>.Instance.Free(AttrData);
        FMemPool<ActorAttrData>.Instance.Free(m_baseData);
        FMemPool<ActorAttrData>.Instance.Free(m_runtimeBase);
    }

    /// <summary>Registering refreshes nothing: that is up to the caller.</summary>
    public void RegAttrImpact(ActorAttrImpactMgr impactMgr)
    {
        ListImpact.Add(impactMgr);
        impactMgr.m_changed = MarkBaseImpactDirty;
        m_baseChanged = true;
    }

    public void RegRuntimgAttrImpact(ActorAttrImpactMgr impactMgr)
    {
        ListRuntimeImpact.Add(impactMgr);
        impactMgr.m_changed = MarkRuntimeImpactDirty;
        m_runtimeChanged = true;
    }

    public void UnRegRuntimeAttrImpact(ActorAttrImpactMgr impactMgr)
    {
        if (!ListRuntimeImpact.Remove(impactMgr))
            return;
        impactMgr.m_changed = null;
        m_runtimeChanged = true;
    }

    public void MarkBaseImpactDirty()
    {
        m_baseChanged = true;
        RefreshAttr();
    }

    public void MarkRuntimeImpactDirty()
    {
        m_runtimeChanged = true;
        RefreshAttr();
    }

    /// <summary>Computes the attributes anew, as far as modifiers have changed.</summary>
    public void RefreshAttr()
    {
        var oldSpeed = AttrData.MoveSpeed;
        if (m_baseChanged)
        {
            AttrData.Set(m_baseData);
            Apply(ListImpact);
            m_runtimeBase.Set(AttrData);
            Apply(ListRuntimeImpact);
        }
        else if (m_runtimeChanged)
        {
            AttrData.Set(m_runtimeBase);
            Apply(ListRuntimeImpact);
            if (ActorEntityHelper.IsMonsterActor(m_actor))
                AttrData.MoveSpeed = TSMath.Max(AttrData.MoveSpeed, TSMath.Min(m_monsterMinMoveSpeed, m_runtimeBase.MoveSpeed));
        }
        m_baseChanged = m_runtimeChanged = false;
        if (AttrData.MoveSpeed != oldSpeed)
            ActorEntityEventHelper.SendMoveSpeedChanged(m_actor);
        m_shieldMaxPercentage = ParamConfigMgr.Instance.GetFloatParam(FuncIdDef.ShieldMaxPercentage);
    }

    /// <summary>Stores both values and tells nobody.</summary>
    public void SetHP(int hp, int hpMax) => (m_hp, m_maxHp) = (hp, hpMax);

    public void RefreshHpPercent() => HpPercent = TSMath.Clamp(CalHpPercent(), FP.Zero, FP.One);

    public void ClearImpactList(List<ActorAttrImpactMgr> list, bool free)
    {
        foreach (var impactMgr in list)
        {
            impactMgr.m_changed = null;
            if (free)
                FMemPool<ActorAttrImpactMgr>.Instance.Free(impactMgr);
        }
        list.Clear();
    }

    private bool IsTeamBattle => Context.logic != null && Context.logic.LogicType == BattleLevelLogicType.TeamworkType;

    private void Apply(List<ActorAttrImpactMgr> impacts) =>
        ActorAttrImpactMgr.MergeAttrImpactList(ref m_tempImpactMgr, impacts).RefreshFinalAttr(AttrData);

    private FP CalHpPercent()
    {
        if (m_maxHp == 0)
            return FP.Zero;
        var current = (FP)m_hp / m_maxHp;
        var bars = AttrData.HpCount;
        return bars < 1 ? current : (FP)(m_hpCount - 1) / bars + current / bars;
    }

    /// <summary>The actor that holds this one's shield in a team battle; null when that is itself, for a wall and for enemies.</summary>
    private PlayerEntity? FindTeamPlayer()
    {
        if (!IsTeamBattle || Context.actorMgr.m_wallEntity is not WallEntity wall || wall == null)
            return null;
        var main = wall.MainPlayerEntity;
        if (main == null || m_actor.ActorEntitySide != main.ActorEntitySide)
            return null;
        return m_actor == main || m_actor.ActorType == ActorEntityType.eWall ? null : main;
    }
}
