/*
 * Creates, updates and frees effects, with a dictionary for lookups by number and a list for the
 * pass of each frame. The public Create methods share CreateEffectObject, which checks path and
 * limit and enters a pooled object in both, and then let the object load itself. OnLateUpdate
 * updates the effects and frees the ended ones through FreeEffectObejct. Dictionary, list and the
 * counts per kind must change together. The carriers that effects hang on are pooled here too,
 * below a root that outlives scene changes.
 */
namespace Holm.Game;

/// <summary>
/// Owns everything that flares up and goes: hits, deaths, what skills and buffs show. Whoever asks for an effect gets a number, 0 for none.
/// Too many of a kind are refused; those that live are never dropped for new ones.
/// </summary>
public sealed partial class EffectSys : BaseLogicSys<EffectSys>
{
    private readonly Dictionary<ulong, EffectObject> m_allEffect = [];
    /// <summary>
    /// The order means nothing, as OnLateUpdate fills gaps from the end.
    /// </summary>
    private readonly List<EffectObject> m_listAllEffect = [];
    private readonly List<Transform> m_listEffectTransPool = [];
    /// <summary>
    /// Starts at 1 because 0 tells callers that there is no effect. Numbers are not handed out
    /// again, so an old one finds nothing instead of a newer effect.
    /// </summary>
    private ulong m_nextEffectId = 1;
    private Transform? m_effectRoot;

    public EffectNumLimitCtrl EffectNumLimitCtrl { get; } = new();
    public int Count => m_listAllEffect.Count;

    public override bool OnInit()
    {
        // Reading the property creates the root.
        _ = Root;
        return true;
    }

    public override void OnLateUpdate()
    {
        for (var i = 0; i < m_listAllEffect.Count; i++)
        {
            var effect = m_listAllEffect[i];
            effect.Update();
            if (!effect.IsDestroyed)
                continue;
            // The last one fills the gap, which spares moving the rest. If B of A, B, C, D ends, D
            // takes its place, and the step back of i lets D still be updated in this frame.
            m_listAllEffect[i--] = m_listAllEffect[^1];
            m_listAllEffect.RemoveAt(m_listAllEffect.Count - 1);
            FreeEffectObejct(effect);
        }
    }

    /// <summary>Follows a point of an actor.</summary>
    public ulong CreateFollowingEffect(
        string effectPath,
        in EffectPos effect_pos,
        Quaternion localRot,
        Vector3 scale,
        float duration,
        float delayDestroy,
        bool syncRot,
        int sortlayer,
        EffectNumLimitParam numLimitParam
    )
    {
        if (CreateEffectObject(effectPath, numLimitParam, duration, delayDestroy) is not { } effect)
            return 0;
        effect.CreateFollowEffect(effectPath, effect_pos, localRot, scale, syncRot, sortlayer);
        return effect.m_effectId;
    }

    public ulong CreateWorldPosEffect(
        string effectPath,
        Vector3 pos,
        Quaternion rot,
        Vector3 scale,
        float duration,
        int sortlayer,
        float delayDestroy,
        EffectNumLimitParam numLimitParam,
        float delayShowTime = 0
    )
    {
        if (CreateEffectObject(effectPath, numLimitParam, duration, delayDestroy) is not { } effect)
            return 0;
        effect.CreateWorldEffect(effectPath, pos, rot, scale, sortlayer, delayShowTime);
        return effect.m_effectId;
    }

    /// <summary>Follows a point of an actor and draws a line from there.</summary>
    public ulong CreateLineRenderEffect(
        string effectPath,
        in EffectPos effect_pos,
        Quaternion localRot,
        Vector3 scale,
        float duration,
        float delayDestroy,
        bool syncRot,
        float lineMaxDist,
        int sortlayer,
        EffectNumLimitParam numLimitParam
    )
    {
        if (CreateEffectObject(effectPath, numLimitParam, duration, delayDestroy) is not { } effect)
            return 0;
        effect.CreateLineEffect(effectPath, effect_pos, localRot, scale, syncRot, lineMaxDist, sortlayer);
        return effect.m_effectId;
    }

    public ulong AllocEffectId() => m_nextEffectId++;

    public EffectObject? GetEffectObject(ulong effectId) => m_allEffect.GetValueOrDefault(effectId);

    /// <summary>At once, or after the time that it has for its end.</summary>
    public void DestroyEffect(ulong effectId, bool force)
    {
        // A number whose effect has already ended is ignored, so callers may destroy late or
        // twice.
        if (GetEffectObject(effectId) is not { } effect)
            return;
        if (!force)
        {
            // Whoever asked for it may have hung it on something that is about to go.
            if (effect.Trans.parent != Root)
                effect.Trans.SetParent(Root);
            // It stays in the list and in the count of its kind until its end is over and
            // OnLateUpdate frees it.
            effect.BeginDelayDestroy();
            return;
        }
        // FreeEffectObejct does not touch the list, so the effect has to be taken out here.
        m_listAllEffect.Remove(effect);
        FreeEffectObejct(effect);
    }

    /// <summary>Ends those that would end by themselves.</summary>
    public void ClearDurEffect()
    {
        // Only marks them, so the list does not change under the loop; the next OnLateUpdate frees
        // them.
        foreach (var effect in m_listAllEffect)
            effect.MarkDurEffectToDestroy();
    }

    public static string GetBuffEffectPath(BuffEffectDef? config) => config?.Effect ?? "";

    public Transform AllocEffectGo()
    {
        while (m_listEffectTransPool.Count > 0)
        {
            var carrier = m_listEffectTransPool[^1];
            m_listEffectTransPool.RemoveAt(m_listEffectTransPool.Count - 1);
            // A carrier that was destroyed while it lay in the pool compares equal to null and is
            // dropped.
            if (carrier == null)
                continue;
            carrier.sceneObject.SetActive(true);
            return carrier;
        }
        return new SceneObject(nameof(EffectObject), Root).transform;
    }

    /// <summary>Makes ready for so many effects at once.</summary>
    public void Reserve(int count)
    {
        GameMemPool<EffectObject>.Instance.Reserve(count);
        m_allEffect.EnsureCapacity(count);
        m_listAllEffect.EnsureCapacity(count);
        // ToList takes all carriers before the first goes back. Without it each would return to
        // the pool at once and be taken again, and a reserve of 50 could end with a single one.
        foreach (var carrier in Enumerable.Range(0, count).Select(_ => AllocEffectGo()).ToList())
        {
            carrier.ReserveChildren(1);
            FreeEffectGo(carrier);
        }
    }

    public void FreeEffectGo(Transform trans)
    {
        if (trans == null)
            return;
        trans.sceneObject.SetActive(false);
        // It may hang on another object, and would be lost with that one if it stayed there.
        if (trans.parent != Root)
            trans.SetParent(Root);
        m_listEffectTransPool.Add(trans);
    }

    private Transform Root
    {
        get
        {
            // Also fails when the root itself was destroyed, and a new one is made then.
            if (m_effectRoot != null)
                return m_effectRoot;
            var root = new SceneObject("EffectRoot");
            root.SurviveSceneChange();
            return m_effectRoot = root.transform;
        }
    }

    private EffectObject? CreateEffectObject(string effectPath, EffectNumLimitParam limit, float duration, float delayDestroy)
    {
        // An empty path is refused even with ForceCreate, which skips only the limit. A forced
        // effect is still counted and can fill its kind for others.
        if (string.IsNullOrEmpty(effectPath) || !limit.ForceCreate && !EffectNumLimitCtrl.CheckCnt(limit.LimitType))
            return null;
        // Alloc gives the object its number and default times, so the times must be set after it
        // and the number can be used below.
        var effect = GameMemPool<EffectObject>.Instance.Alloc();
        effect.NumLimitType = limit.LimitType;
        effect.SetDuration(duration);
        effect.SetDelayDestroyTime(delayDestroy);
        m_allEffect.Add(effect.m_effectId, effect);
        m_listAllEffect.Add(effect);
        EffectNumLimitCtrl.AddCnt(limit.LimitType);
        return effect;
    }

    private void FreeEffectObejct(EffectObject effect)
    {
        // Kind and number are read from the effect, so this must happen before the pool takes it
        // back.
        EffectNumLimitCtrl.DecCnt(effect.NumLimitType);
        m_allEffect.Remove(effect.m_effectId);
        GameMemPool<EffectObject>.Instance.Free(effect);
    }
}
