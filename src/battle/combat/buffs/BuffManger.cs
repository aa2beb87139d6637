namespace Holm.Battle;

/// <summary>From where a buff comes.</summary>
public enum BuffSource
{
    None,
    FromGem,
    FromRandomSkill,
    FromGun,
    FromTrial,
}

/// <summary>
/// An actor's buffs, in the order in which they came, with the attributes, states and permissions that follow from them. Timers and events drive it.
/// What buffs add to hits, what affixes do with buffs, and what visuals hear have files of their own.
/// </summary>
public sealed partial class BuffManger : ActorEntityCmpt
{
    private const int StateCount = (int)BuffStateID.BUFF_STATE_MAX;

    private readonly List<BufferItem> m_listBuff = [];

    // Which states the buffs carry. Those that others refuse or have ended don't count in StateMgr.
    private readonly bool[] m_buffState = new bool[StateCount];
    private ActorAttrImpactMgr? m_impactMgr;
    private bool m_muteMove;
    private bool m_muteSkill;
    private bool m_muteDamage;
    private bool m_hasNegativeTag;

    /// <summary>A skill is moving the actor.</summary>
    public bool m_translate;

    public BuffStateMgr StateMgr { get; } = new();
    public BuffMangerVisualInter VisualInter { get; } = new();

    public override void Awake()
    {
        AddEventListener<ActorStateID, ActorStateID>(ActorEntityEventType.ActorStateChanged, OnActorStateChange);
        StateMgr.InitAllState(m_actor);
        AddEventListener<bool>(ActorEntityEventType.BuffImpactInvsible, OnBuffInVisibleChange);
        AddEventListener<int, int>(ActorEntityEventType.ActorShiledChanged, OnShiledValEnd);
        AddEventListener<int>(ActorEntityEventType.SendRemoveBuff, MarkBuffToRemove);
    }

    public override void OnVisualReady()
    {
        var param = EntityVisualEventParam.CreateEventParam<EntityBuffVisualBind>(EntityVisualEvent.ACTOR_BUFF_VISUAL_BIND);
        param.visualInter = VisualInter;
        m_actor.SendVisualEvent(EntityVisualEvent.ACTOR_BUFF_VISUAL_BIND, param, syncSend: true);
    }

    public override void OnDestroy()
    {
        if (m_impactMgr != null)
        {
            m_actor.ActorData.UnRegRuntimeAttrImpact(m_impactMgr);
            FMemPool<ActorAttrImpactMgr>.Instance.Free(m_impactMgr);
            m_impactMgr = null;
        }
        foreach (var item in m_listBuff)
            FMemPool<BufferItem>.Instance.Free(item);
        m_listBuff.Clear();
        StateMgr.Destroy();
    }

    public bool CanMove() => !m_muteMove && !m_actor.ConfigData.m_noMove;

    public bool CanSkill() => !m_muteSkill;

    public bool CanBeDamaged() => !m_muteDamage;

    public bool CanBeBackOff() => !m_translate;

    public bool HasNegativeBuffState() => m_hasNegativeTag;

    public void SetTranslateState(bool translate) => m_translate = translate;

    public BufferItem? GetBuffItem(int buffId)
    {
        foreach (var item in m_listBuff)
            if (item.BuffID == buffId)
                return item;
        return null;
    }

    /// <summary>Appends the buffs that carry the state.</summary>
    public void GetBuffIdByStateId(int buffStateId, List<int> result)
    {
        foreach (var item in m_listBuff)
            if (item.m_baseConfig.State.StateID == buffStateId)
                result.Add(item.BuffID);
    }

    public bool AddBuff(int buffId, ActorEntity? caster, BuffSource buffSource, int stackNum) =>
        AddBuff(buffId, caster, buffSource, 0, 0, stackNum);

    /// <summary>True when the buff was added, or gained stacks or time. A stack number below 1 means one more.</summary>
    public bool AddBuff(int buffId, ActorEntity? caster, BuffSource buffSource, uint skillId, uint subSkillId, int stackNum)
    {
        if (GetBuffItem(buffId) is { } present)
            return AddAgain(present, stackNum);
        if (BuffConfigMgr.Instance.GetBuffConfig(buffId) is not { } config || StateMgr.CheckMutexState(config.buffConfig.State.StateID))
            return false;
        if (!GetDurationRatio(caster, config.buffConfig, out var durationRatio))
            return false;

        // It may act on its carrier before it counts among its buffs.
        var item = FMemPool<BufferItem>.Instance.Alloc();
        item.Create(this, caster, config, buffSource, stackNum, skillId, subSkillId, durationRatio);
        if (GetBuffItem(buffId) != null)
        {
            // Its first tick has brought it here already.
            FMemPool<BufferItem>.Instance.Free(item);
            return true;
        }
        m_listBuff.Add(item);
        RefreshBuffAttr();
        UpdateBuffState();
        ActorEntityEventHelper.SendActorBuffAdd(m_actor, item);
        Show(VisualInter.OnBuffAdd, item, "OnBuffAdd. buffId", buffId);
        return true;
    }

    /// <summary>False when the actor doesn't have the buff.</summary>
    public bool RmvBuff(int buffId)
    {
        if (GetBuffItem(buffId) is not { } item)
            return false;
        Show(VisualInter.OnBuffRmv, buffId, "OnBuffRmv. buffId", buffId);
        m_listBuff.Remove(item);
        FMemPool<BufferItem>.Instance.Free(item);
        RefreshBuffAttr();
        UpdateBuffState();
        ActorEntityEventHelper.SendActorBuffRmv(m_actor, buffId);
        return true;
    }

    /// <summary>Removes the buff once the callbacks of this frame are through.</summary>
    public void MarkBuffToRemove(int buffId) => GetBuffItem(buffId)?.MarkToFree();

    /// <summary>Lets the actor's buff functions of one kind lengthen a buff that it has given to somebody.</summary>
    public void ProcessTargetBuffTime(int buffFuncId, int buffID, ref FP val)
    {
        foreach (var item in m_listBuff)
            if (item.m_attrConfig.FuncData.FuncId == buffFuncId)
                item.m_buffFunc?.ModifyTargetBuffTime(buffID, ref val);
    }

    private bool AddAgain(BufferItem item, int stackNum)
    {
        if (
            StateMgr.CheckMutexState(item.m_baseConfig.State.StateID)
            || item.m_baseConfig.ReplaceType == (byte)BuffReplaceType.BUFF_REPLACE_FORBIT
        )
            return false;
        var hasNewAttr = item.ReplaceAdd(stackNum);
        // Its tick may have killed the carrier, and with it the buff.
        if (!m_listBuff.Contains(item))
            return false;
        if (hasNewAttr)
        {
            RefreshBuffAttr();
            if (item.m_attrConfig.EffectID >= 1)
                ShowStack(item, stackNum);
        }
        ActorEntityEventHelper.SendActorBuffAdd(m_actor, item);
        return true;
    }

    /// <summary>How caster and carrier stretch a buff's time. False when nothing is left of it.</summary>
    private bool GetDurationRatio(ActorEntity? caster, BuffConfig config, out FP ratio)
    {
        ratio = FP.Zero;
        if (config.TimeType != (byte)BuffTimeType.BUFF_TIME_DURING)
            return true;
        ratio = FP.One + ActorAttrHelper.CalCasterAttrAdjustTime(caster, config) + ActorAttrHelper.CalSelfAttrAdjustTime(m_actor, config);
        return ratio > FP.Zero;
    }

    /// <summary>The dead keep the attributes that they died with.</summary>
    private void RefreshBuffAttr()
    {
        if (m_actor.IsDied)
            return;
        if (m_impactMgr == null)
        {
            m_impactMgr = FMemPool<ActorAttrImpactMgr>.Instance.Alloc();
            m_impactMgr.Init("BuffMgr");
            m_actor.ActorData.RegRuntimgAttrImpact(m_impactMgr);
        }
        m_impactMgr.ClearImpact();
        foreach (var item in m_listBuff)
            for (var times = item.AttrTimes; times > 0; times--)
                foreach (var attr in item.m_attrConfig.AttrData)
                    m_impactMgr.AddAttrImpact(attr, IsAbsolute(attr) ? ProcessBuffAttr(item.BuffID, (int)attr.DataType) : FP.Zero);
        m_impactMgr.SetDirty();

        static bool IsAbsolute(ResAttrImpactData attr) =>
            attr.DataType != 0 && (ActorAttrAddType)attr.AddType == ActorAttrAddType.ABSOLUTE_VAL;
    }

    /// <summary>Begins and ends states as the buffs have come and gone. One that is refused isn't tried again while a buff carries it.</summary>
    private void UpdateBuffState()
    {
        Span<bool> old = stackalloc bool[StateCount];
        Span<FP> param = stackalloc FP[StateCount];
        m_buffState.CopyTo(old);
        Array.Clear(m_buffState);
        foreach (var item in m_listBuff)
        {
            var state = item.m_baseConfig.State;
            if (state.StateID is 0 or >= StateCount)
                continue;
            m_buffState[state.StateID] = true;
            param[state.StateID] = state.StateParam;
        }
        for (var state = 1; state < StateCount; state++)
            if (m_buffState[state] != old[state])
                SwitchState(state, param[state]);
        UpdatePermissions();
    }

    private void SwitchState(int state, FP param)
    {
        var isOn = m_buffState[state];
        if (!isOn)
            StateMgr.ClrState(state);
        else if (!StateMgr.SetState(state, param))
            return;
        ActorEntityEventHelper.SendBuffStateChanged(m_actor, (BuffStateID)state, isOn);
    }

    /// <summary>Asks the states that last, after all changes: one that has begun may have ended another.</summary>
    private void UpdatePermissions()
    {
        var muteMove = false;
        m_muteSkill = false;
        m_muteDamage = false;
        m_hasNegativeTag = false;
        for (var state = 1; state < StateCount; state++)
        {
            if (!StateMgr.IsBuffState(state) || BuffConfigMgr.Instance.GetBuffForbidRule(state) is not { } rule)
                continue;
            muteMove |= rule.MoveForbid != 0;
            m_muteSkill |= rule.SkillForbid != 0;
            m_muteDamage |= rule.DamageForbid != 0;
            m_hasNegativeTag |= rule.NegativeTag != 0;
        }
        if (muteMove == m_muteMove)
            return;
        m_muteMove = muteMove;
        ActorEntityEventHelper.SendCanMoveChanged(m_actor);
    }

    /// <summary>A buff that has given a shield goes with it.</summary>
    private void OnShiledValEnd(int oldVal, int newVal)
    {
        if (newVal >= 1)
            return;
        foreach (var item in m_listBuff)
            if (item.m_attrConfig.DotDamageData.AttrType == BuffDot.AttrTypeShield)
                item.MarkToFree();
    }

    private void OnActorStateChange(ActorStateID oldVal, ActorStateID newVal)
    {
        if (newVal != ActorStateID.Die)
            return;
        for (var i = m_listBuff.Count - 1; i >= 0; i--)
            if (i < m_listBuff.Count && m_listBuff[i].m_attrConfig.RemoveWhenDie == 1)
                RmvBuff(m_listBuff[i].BuffID);
    }
}
