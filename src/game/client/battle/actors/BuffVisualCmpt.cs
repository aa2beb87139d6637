/*
 * Keeps one pooled item for each buff shown on the actor and a flag for each buff state. The bind
 * event brings a set of hooks, and through these the buffs report that they were added, removed or
 * triggered. An item makes and destroys its own effects, while the component picks the colour
 * among all items and sends it to the actor as an event. Losing a state or dying destroys effects
 * but leaves the items in the list until their buffs are removed.
 */
namespace Holm.Game;

using Holm.Battle;

/// <summary>Shows an actor's buffs. The newest that has a colour colours the actor.</summary>
public sealed class BuffVisualCmpt : ActorCmpt
{
    /// <summary>
    /// In the order in which the buffs first came, which is what makes the last match the newest.
    /// </summary>
    private readonly List<BuffVisualItem> m_listBuffVisual = [];
    /// <summary>
    /// Filled anew and sent each time, so a receiver that keeps the reference sees its values
    /// change with the next refresh.
    /// </summary>
    private readonly BuffVisualHighLightData m_rimShaderEffect = new();
    private readonly List<int> m_findList = [];

    public override void Awake()
    {
        AddEntityEventListener(EntityVisualEvent.ACTOR_BUFF_VISUAL_BIND, OnBuffVisualBind);
        AddEntityEventListener(EntityVisualEvent.ACTOR_BUFF_STATE_CHANGE, OnBuffStateChanged);
        AddEntityEventListener(EntityVisualEvent.ACTOR_STATE_CHANGE, OnStateChanged);
    }

    public override void OnDestroy()
    {
        foreach (var item in m_listBuffVisual)
            GameMemPool<BuffVisualItem>.Instance.Free(item);
        // Without this a later OnBuffRmv could find an item that was already freed and free it
        // twice.
        m_listBuffVisual.Clear();
    }

    private void OnBuffVisualBind(EntityVisualEvent eventId)
    {
        if (GetEventParam<EntityBuffVisualBind>()?.visualInter is not { } hooks)
            return;
        // Assigned, not added: these take the place of handlers set before.
        hooks.OnBuffAdd = OnBuffAdd;
        hooks.OnBuffRmv = OnBuffRmv;
        hooks.OnVisibleChange = SetAllBuffVisiable;
        hooks.OnBuffTriggerEffect = _ => m_listBuffVisual.ForEach(static item => item.CreateTriggerEffect());
        hooks.OnBuffTriggerStackEffect = OnBuffTriggerStackEffect;
    }

    private void OnBuffAdd(BufferItem buff)
    {
        if (BuffConfigMgr.Instance.GetBuffVisualConfig(buff.BuffID, buff.BuffStackNum) is not { } config)
            return;
        TryGetBuffVisualItem(buff.BuffID).LoadVisualEffect(config);
        if (config.HaveHighLight != 0)
            RefreshBuffRimEffect();
    }

    private void OnBuffTriggerStackEffect(BufferItem buff, int stack)
    {
        if (BuffConfigMgr.Instance.GetBuffVisualConfig(buff.BuffID, stack) is not { } config)
            return;
        var item = TryGetBuffVisualItem(buff.BuffID);
        // LoadVisualEffect only appends, so the effects of the former stack have to go first.
        item.DestroyBuffEffect();
        item.LoadVisualEffect(config);
    }

    private void OnBuffRmv(int buffId)
    {
        if (FindBuffVisualItem(buffId) is not { } item)
            return;
        m_listBuffVisual.Remove(item);
        // Read before the item is freed, since its Destroy sets VisualConfig to null. The item has
        // also left the list by now, so the refresh can't choose it again.
        var hadColor = item.VisualConfig is { HaveHighLight: not 0 };
        GameMemPool<BuffVisualItem>.Instance.Free(item);
        if (hadColor)
            RefreshBuffRimEffect();
    }

    /// <summary>The buffs behind a state lose their effects with it.</summary>
    private void OnBuffStateChanged(EntityVisualEvent eventId)
    {
        if (GetEventParam<EntityBuffStateChangeParam>() is not { } param)
        {
            DLogger.EditorFatal("invalid event param: {0}", (int)eventId);
            return;
        }
        var state = (BuffStateID)param.buffStateId;
        // The state still holds, perhaps through another buff, so the effects stay.
        if (Entity!.BuffMgr.StateMgr.GetStateParamFromVisual(state, out _))
            return;
        m_findList.Clear();
        Entity.BuffMgr.GetBuffIdByStateId(param.buffStateId, m_findList);
        // Buffs without an item, for instance those that have no visual config, are passed over.
        foreach (var buffId in m_findList)
            FindBuffVisualItem(buffId)?.DestroyBuffEffect();
    }

    private void OnStateChanged(EntityVisualEvent eventId)
    {
        if (Entity != null && Entity.CurrState == ActorStateID.Die)
            SetAllBuffVisiable(false);
    }

    private void SetAllBuffVisiable(bool visible)
    {
        // Hiding destroys the effects, so there is nothing to show again here; they come back only
        // when a visual is loaded.
        if (visible)
            return;
        foreach (var item in m_listBuffVisual)
            item.DestroyBuffEffect();
    }

    private BuffVisualItem? FindBuffVisualItem(int buffId)
    {
        foreach (var item in m_listBuffVisual)
            if (item.BuffID == buffId)
                return item;
        return null;
    }

    private BuffVisualItem TryGetBuffVisualItem(int buffId)
    {
        if (FindBuffVisualItem(buffId) is { } present)
            return present;
        var item = GameMemPool<BuffVisualItem>.Instance.Alloc();
        // Binds the id and the actor. It must come before LoadVisualEffect, which creates no
        // effects without an actor.
        item.CreateBuffVisualEffect(buffId, OwnActor);
        m_listBuffVisual.Add(item);
        return item;
    }

    private void RefreshBuffRimEffect()
    {
        BuffVisualHighLightData? rim = null;
        // With red, colourless and blue buffs added in that order, blue wins; once it is removed,
        // red returns. When none has a colour, null is sent and tells the receiver so.
        if (m_listBuffVisual.FindLast(static item => item.VisualConfig is { HaveHighLight: not 0 }) is { VisualConfig.HighLight: { } row })
        {
            m_rimShaderEffect.Set(row);
            rim = m_rimShaderEffect;
        }
        OwnActor.Event.SendEvent<BuffVisualHighLightData?>(ActorEventType.BuffImpactRimEffect, rim);
    }
}

/// <summary>Knows which states an actor's buffs have put it in.</summary>
public sealed class BuffStateVisualCmpt : ActorCmpt
{
    private readonly bool[] m_allStateSet = new bool[(int)BuffStateID.BUFF_STATE_MAX];

    /// <summary>
    /// The index isn't checked here: the state must lie below BUFF_STATE_MAX.
    /// </summary>
    public bool IsState(BuffStateID state) => m_allStateSet[(int)state];

    public override void Awake() => AddEntityEventListener(EntityVisualEvent.ACTOR_BUFF_STATE_CHANGE, OnBuffStateChanged);

    private void OnBuffStateChanged(EntityVisualEvent eventId)
    {
        // As an unsigned number a negative state becomes very large, -1 for instance 4294967295,
        // so one comparison refuses both ends.
        if (GetEventParam<EntityBuffStateChangeParam>() is not { buffStateId: var state } || (uint)state >= (uint)m_allStateSet.Length)
            return;
        m_allStateSet[state] = Entity!.BuffMgr.StateMgr.GetStateParamFromVisual((BuffStateID)state, out _);
    }
}
