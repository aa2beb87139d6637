/*
 * Holds what one buff shows on one actor: its lasting effects, by their handles, and the config
 * they came from. An item is first bound to a buff and an actor, then loaded with a config, and
 * may be emptied and loaded again. Effects for a trigger or for the end aren't recorded; they run
 * out by their own duration.
 */
namespace Holm.Game;

/// <summary>The colour that a buff gives its carrier, its channels up to 255.</summary>
public sealed class BuffVisualHighLightData
{
    public Vector3 m_color { get; private set; }
    public float m_bias { get; private set; }

    /// <summary>
    /// The bias is capped at 1, so 1.5 becomes 1; the channels are taken over unscaled.
    /// </summary>
    public void Set(BuffVisualHighLight row) =>
        (m_color, m_bias) = (new Vector3(row.HitFlashColorR, row.HitFlashColorG, row.HitFlashColorB), Math.Min(row.HitFlashBias, 1));
}

/// <summary>What one buff shows on one actor.</summary>
public sealed class BuffVisualItem : IMemPoolObject
{
    private readonly List<ulong> m_effectList = [];
    private GameActor? m_ownActor;

    public int BuffID { get; private set; }
    public BuffVisualConfig? VisualConfig { get; private set; }

    public void InitFromPool() { }

    /// <summary>The effects go, and the buff shows that it ends.</summary>
    public void Destroy()
    {
        // The end effect needs the actor and the config, so both are let go only after it.
        DestroyBuffEffect();
        CreateBuffEndEffect();
        (m_ownActor, VisualConfig) = (null, null);
    }

    public bool NeedCallClearPool() => false;

    public void OnClearPool() { }

    public void CreateBuffVisualEffect(int buffId, GameActor actor) => (BuffID, m_ownActor) = (buffId, actor);

    public void LoadVisualEffect(BuffVisualConfig config)
    {
        // Stored even when there is no actor, so the config can still be asked whether it has a
        // colour.
        VisualConfig = config;
        if (m_ownActor == null)
            return;
        foreach (var effect in config.Effect)
        {
            if (EffectSys.GetBuffEffectPath(effect) == "")
                return;
            m_effectList.Add(CreateBuffEffect(m_ownActor, effect, effect.DurTime));
        }
    }

    public void DestroyBuffEffect()
    {
        foreach (var effect in m_effectList)
            EffectSys.Instance.DestroyEffect(effect, false);
        m_effectList.Clear();
    }

    public void CreateTriggerEffect()
    {
        // A duration of zero or less becomes 1, because the handle is dropped and nothing here
        // could end the effect later.
        if (m_ownActor != null && VisualConfig?.TriggerEffect is { Effect: not "" } effect)
            CreateBuffEffect(m_ownActor, effect, effect.DurTime > 0 ? effect.DurTime : 1);
    }

    private void CreateBuffEndEffect()
    {
        if (m_ownActor == null || VisualConfig?.EndEffect is not { Effect: not "" } effect)
            return;
        if (effect.DurTime > 0)
            CreateBuffEffect(m_ownActor, effect, effect.DurTime);
        else
            DLogger.EditorFatal("BuffVisualID[{0}] EndDurTime[{1}] must bigger than 0", VisualConfig.BuffVisualID, effect.DurTime);
    }

    /// <summary>As large as the actor's body, at one of its points or at a place of the world.</summary>
    private static ulong CreateBuffEffect(GameActor actor, BuffEffectDef def, float duration)
    {
        var body = actor.BindEntity!.ConfigData;
        // The smaller of the body's width and height counts. With radius 0.4, height 1.5 and Scale
        // 2 this gives 2 * 0.8 = 1.6. A Scale of zero or less gives 1, whatever the body.
        var scale = def.Scale > 0 ? def.Scale * Math.Min(body.RuntimeCapusRadius.AsFloat * 2, body.RuntimeCapusHeight.AsFloat) : 1;
        // Here the offsets are a place in the world, and the effect has no tie to the actor.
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
        // Otherwise the offsets belong to a point of the actor, which the effect follows.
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
