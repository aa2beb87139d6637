/*
 * Shows buffs on an actor, from the hooks that report them down to the effects and the colour.
 * BuffVisualCmpt receives the hooks with the bind event and keeps one pooled BuffVisualItem for
 * each buff id; the item creates the effects and remembers the handles of the lasting ones. When a
 * coloured buff comes or goes, the component searches its list again and sends the result to the
 * actor as an event. BuffStateVisualCmpt works apart from this and only mirrors the buff states
 * for others to query.
 */
namespace Holm.Game;

using Holm.Battle;

/// <summary>The colour that a buff gives its carrier, its channels up to 255.</summary>
public sealed class BuffVisualHighLightData
{
    /// <summary>
    /// Kept in the range of the config row; whoever needs channels from 0 to 1 has to divide.
    /// </summary>
    public Vector3 m_color { get; private set; }
    public float m_bias { get; private set; }

    /// <summary>
    /// Only the upper end of the bias is limited: 0.6 stays 0.6 and 2 becomes 1.
    /// </summary>
    public void Set(BuffVisualHighLight row) =>
        (m_color, m_bias) = (new Vector3(row.HitFlashColorR, row.HitFlashColorG, row.HitFlashColorB), Math.Min(row.HitFlashBias, 1));
}

/// <summary>What one buff shows on one actor.</summary>
public sealed class BuffVisualItem : IMemPoolObject
{
    /// <summary>
    /// Handles of the effects that DestroyBuffEffect has to end. Trigger and end effects aren't
    /// among them.
    /// </summary>
    private readonly List<ulong> m_effectList = [];
    private GameActor? m_ownActor;

    public int BuffID { get; private set; }
    public BuffVisualConfig? VisualConfig { get; private set; }

    public void InitFromPool() { }

    /// <summary>The effects go, and the buff shows that it ends.</summary>
    public void Destroy()
    {
        // Lasting effects go first, then the end effect is made while actor and config are still
        // set. Clearing those two earlier would make CreateBuffEndEffect return without showing
        // anything.
        DestroyBuffEffect();
        CreateBuffEndEffect();
        (m_ownActor, VisualConfig) = (null, null);
    }

    public bool NeedCallClearPool() => false;

    public void OnClearPool() { }

    /// <summary>
    /// Creates nothing yet, but gives the item the id it is found by and the actor its effects are
    /// placed on.
    /// </summary>
    public void CreateBuffVisualEffect(int buffId, GameActor actor) => (BuffID, m_ownActor) = (buffId, actor);

    public void LoadVisualEffect(BuffVisualConfig config)
    {
        // Comes before the check for an actor, since the choice of the colour reads the config and
        // needs no actor.
        VisualConfig = config;
        if (m_ownActor == null)
            return;
        foreach (var effect in config.Effect)
        {
            if (EffectSys.GetBuffEffectPath(effect) == "")
                return;
            // Adds to what is there already. A caller that wants to replace the effects calls
            // DestroyBuffEffect first.
            m_effectList.Add(CreateBuffEffect(m_ownActor, effect, effect.DurTime));
        }
    }

    public void DestroyBuffEffect()
    {
        foreach (var effect in m_effectList)
            EffectSys.Instance.DestroyEffect(effect, false);
        // The handles are spent now; emptying the list makes a second call harmless.
        m_effectList.Clear();
    }

    public void CreateTriggerEffect()
    {
        // The handle isn't kept, so the effect needs an end of its own: a DurTime of 0 becomes 1,
        // while 2.5 stays.
        if (m_ownActor != null && VisualConfig?.TriggerEffect is { Effect: not "" } effect)
            CreateBuffEffect(m_ownActor, effect, effect.DurTime > 0 ? effect.DurTime : 1);
    }

    private void CreateBuffEndEffect()
    {
        if (m_ownActor == null || VisualConfig?.EndEffect is not { Effect: not "" } effect)
            return;
        // By now the item is on its way out and could not stop the effect, so one without a
        // positive duration is logged and not created.
        if (effect.DurTime > 0)
            CreateBuffEffect(m_ownActor, effect, effect.DurTime);
        else
            DLogger.EditorFatal("BuffVisualID[{0}] EndDurTime[{1}] must bigger than 0", VisualConfig.BuffVisualID, effect.DurTime);
    }

    /// <summary>As large as the actor's body, at one of its points or at a place of the world.</summary>
    private static ulong CreateBuffEffect(GameActor actor, BuffEffectDef def, float duration)
    {
        var body = actor.BindEntity!.ConfigData;
        // Scale is relative to the narrower side of the body: radius 0.5 and height 0.8 give
        // min(1, 0.8) = 0.8, and a Scale of 1.5 then makes 1.2. Without a positive Scale the
        // effect keeps its own size, 1.
        var scale = def.Scale > 0 ? def.Scale * Math.Min(body.RuntimeCapusRadius.AsFloat * 2, body.RuntimeCapusHeight.AsFloat) : 1;
        // With WordPos 1 the offsets are world coordinates and the actor gives only the size.
        if (def.WordPos == 1)
            return EffectSys.Instance.CreateWorldPosEffect(
                def.Effect,
                new Vector3(def.OffsetX, def.OffsetY, def.OffsetZ),
                Quaternion.identity,
                Vector3.one * scale,
                duration,
                def.EffectSortLayer,
                0,
                default
            );
        // In the other case the place is made from the actor, one of its points and the offsets,
        // and the effect moves along with it.
        var place = new EffectPos();
        place.Init(actor, def.EffectDummy, def.OffsetX, def.OffsetY, def.OffsetZ);
        return EffectSys.Instance.CreateFollowingEffect(
            def.Effect,
            place,
            Quaternion.identity,
            Vector3.one * scale,
            duration,
            0,
            def.EffectSyncRotate != 0,
            def.EffectSortLayer,
            default
        );
    }
}

/// <summary>Shows an actor's buffs. The newest that has a colour colours the actor.</summary>
public sealed class BuffVisualCmpt : ActorCmpt
{
    /// <summary>
    /// New items go to the end, and a buff that comes again while it has an item keeps its old
    /// place. The colour depends on this order.
    /// </summary>
    private readonly List<BuffVisualItem> m_listBuffVisual = [];
    /// <summary>
    /// One object serves all refreshes; its values hold only until the next one.
    /// </summary>
    private readonly BuffVisualHighLightData m_rimShaderEffect = new();
    /// <summary>
    /// Reused between calls to spare a new list for each state change, so it has to be cleared
    /// before it is filled.
    /// </summary>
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
        // The pool owns the items from here on, so no reference to them may stay in the list.
        m_listBuffVisual.Clear();
    }

    private void OnBuffVisualBind(EntityVisualEvent eventId)
    {
        if (GetEventParam<EntityBuffVisualBind>()?.visualInter is not { } hooks)
            return;
        // Plain assignment, so a second bind to the same hooks doesn't make a handler run twice.
        hooks.OnBuffAdd = OnBuffAdd;
        hooks.OnBuffRmv = OnBuffRmv;
        hooks.OnVisibleChange = SetAllBuffVisiable;
        hooks.OnBuffTriggerEffect = _ => m_listBuffVisual.ForEach(static item => item.CreateTriggerEffect());
        hooks.OnBuffTriggerStackEffect = OnBuffTriggerStackEffect;
    }

    private void OnBuffAdd(BufferItem buff)
    {
        // A buff without a visual for this stack count gets no item, and its removal later finds
        // nothing to do.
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
        // Clears the effects of the previous stack count, as loading would otherwise put the new
        // ones beside them.
        item.DestroyBuffEffect();
        item.LoadVisualEffect(config);
    }

    private void OnBuffRmv(int buffId)
    {
        if (FindBuffVisualItem(buffId) is not { } item)
            return;
        m_listBuffVisual.Remove(item);
        // Has to be read before Free, because Destroy drops the config. The refresh waits until
        // the item is out of the list, so that an older coloured buff can take over.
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
        // True means that the actor is still in the state, so nothing is taken away. Only when it
        // has ended are the buffs behind it looked up.
        if (Entity!.BuffMgr.StateMgr.GetStateParamFromVisual(state, out _))
            return;
        m_findList.Clear();
        Entity.BuffMgr.GetBuffIdByStateId(param.buffStateId, m_findList);
        foreach (var buffId in m_findList)
            FindBuffVisualItem(buffId)?.DestroyBuffEffect();
    }

    private void OnStateChanged(EntityVisualEvent eventId)
    {
        // Death takes the effects only. The items stay, and OnBuffRmv or OnDestroy returns them to
        // the pool.
        if (Entity != null && Entity.CurrState == ActorStateID.Die)
            SetAllBuffVisiable(false);
    }

    private void SetAllBuffVisiable(bool visible)
    {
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
        // The search comes first to keep to one item for each id, on which FindBuffVisualItem and
        // OnBuffRmv rely.
        if (FindBuffVisualItem(buffId) is { } present)
            return present;
        var item = GameMemPool<BuffVisualItem>.Instance.Alloc();
        item.CreateBuffVisualEffect(buffId, OwnActor);
        m_listBuffVisual.Add(item);
        return item;
    }

    private void RefreshBuffRimEffect()
    {
        // Stays null if no buff has a colour, and is sent even so, since this is how the actor
        // learns that the last colour is gone.
        BuffVisualHighLightData? rim = null;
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
    /// <summary>
    /// Indexed by the number of the state; all states start as not set.
    /// </summary>
    private readonly bool[] m_allStateSet = new bool[(int)BuffStateID.BUFF_STATE_MAX];

    public bool IsState(BuffStateID state) => m_allStateSet[(int)state];

    public override void Awake() => AddEntityEventListener(EntityVisualEvent.ACTOR_BUFF_STATE_CHANGE, OnBuffStateChanged);

    private void OnBuffStateChanged(EntityVisualEvent eventId)
    {
        // The cast turns negative numbers into huge ones, so -1 fails the same comparison as a
        // state at or beyond the length.
        if (GetEventParam<EntityBuffStateChangeParam>() is not { buffStateId: var state } || (uint)state >= (uint)m_allStateSet.Length)
            return;
        // The value is asked for anew instead of being flipped, so a repeated event does no harm,
        // and a state held by two buffs stays set until the manager says otherwise.
        m_allStateSet[state] = Entity!.BuffMgr.StateMgr.GetStateParamFromVisual((BuffStateID)state, out _);
    }
}
