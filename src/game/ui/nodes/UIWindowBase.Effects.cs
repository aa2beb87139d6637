/*
 * The creating overloads pass what UIEffectHelper returns through RegEffectGo into one list, which
 * Destroy ends through DestroyEffect, after OnDestroy and before the children go.
 */
namespace Holm.Game;

// Effects that go with the node.
public abstract partial class UIWindowBase
{
    /// <summary>
    /// Null until the first effect is registered, so a node without effects has no list.
    /// </summary>
    private List<UIEffectGo>? m_listEffectGo;

    public UIEffectGo? CreateUIEffect(
        CommonEffectID effectId,
        Transform? parent,
        UIEffectSortingLayer? bindSortingLayer = null,
        bool forceSync = false,
        Action<bool, UIEffectGo>? onCreated = null
    ) => CreateUIEffect((uint)effectId, parent, bindSortingLayer, forceSync, onCreated);

    public UIEffectGo? CreateUIEffect(
        uint effectId,
        Transform? parent,
        UIEffectSortingLayer? bindSortingLayer = null,
        bool forceSync = false,
        Action<bool, UIEffectGo>? onCreated = null
    ) => RegEffectGo(UIEffectHelper.Instance.CreateUIEffectGoById(effectId, parent, bindSortingLayer, forceSync, onCreated));

    public UIEffectGo? CreateUIEffect(
        string path,
        Transform parent,
        UIEffectSortingLayer? bindSortingLayer = null,
        bool forceSync = false
    ) => RegEffectGo(UIEffectHelper.Instance.CreateEffectGo(path, parent, bindSortingLayer, forceSync));

    /// <summary>
    /// Hands its argument back, null included, so that the creating methods can wrap their call in
    /// it. An effect already listed isn't added again, or DestroyEffect would destroy it twice.
    /// </summary>
    public UIEffectGo? RegEffectGo(UIEffectGo? effect)
    {
        if (effect != null && m_listEffectGo?.Contains(effect) != true)
            (m_listEffectGo ??= []).Add(effect);
        return effect;
    }

    /// <summary>
    /// Only forgets the effect, which lives on: ending it is then up to the caller.
    /// </summary>
    public void UnRegEffectGo(UIEffectGo effect) => m_listEffectGo?.Remove(effect);

    public void DestroyUIEffect(UIEffectGo? effect)
    {
        if (effect == null)
            return;
        // Off the list first, so that a later DestroyEffect doesn't meet it again.
        UnRegEffectGo(effect);
        effect.Destroy();
    }

    /// <summary>
    /// The emptied list stays in use, so effects can be registered afterwards and a second call
    /// does nothing.
    /// </summary>
    public void DestroyEffect()
    {
        if (m_listEffectGo == null)
            return;
        foreach (var effect in m_listEffectGo)
            effect.Destroy();
        m_listEffectGo.Clear();
    }
}
