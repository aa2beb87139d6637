namespace Holm.Game;

/// <summary>Makes effects for windows. A node makes its own through CreateUIEffect, and they go with it.</summary>
public sealed partial class UIEffectHelper : Singleton<UIEffectHelper>
{
    /// <summary>A common effect by its id; null when there is no such id or no place for it. A sorting component of the parent holds over the given one.</summary>
    public UIEffectGo? CreateUIEffectGoById(
        uint effectId,
        Transform? parent,
        UIEffectSortingLayer? bindSortingLayer = null,
        bool forceSync = false,
        Action<bool, UIEffectGo>? onCreated = null
    )
    {
        if (parent == null || CommonEffectConfigMgr.Instance.GetCommonEffectConfig(effectId) is not { } row)
            return null;
        var effect = CreateUIEffectGo(
            row.EffectPath,
            parent,
            parent.GetComponent<UIEffectSortingLayer>() ?? bindSortingLayer,
            forceSync,
            onCreated
        );
        if (effect != null)
            effect.localScale = Vector3.one * row.Scale;
        return effect;
    }

    /// <summary>An effect by its path: the particles "ui/tap" for "Effect/UI/tap", or else the template of that name. Null without a path.</summary>
    public UIEffectGo? CreateUIEffectGo(
        string path,
        Transform parent,
        UIEffectSortingLayer? bindSortingLayer = null,
        bool forceSync = false,
        Action<bool, UIEffectGo>? onCreated = null
    )
    {
        var effect = CreateUIEffectInst(path, parent, false, forceSync, onCreated);
        if (effect != null && bindSortingLayer != null)
            effect.BindSortingLayer(bindSortingLayer);
        return effect;
    }

    public UIEffectGo? CreateEffectGo(
        string path,
        Transform parent,
        UIEffectSortingLayer? bindSortingLayer = null,
        bool forceSync = false
    ) => CreateUIEffectGo(path, parent, bindSortingLayer, forceSync);

    /// <summary>Only in a browser does an effect arrive later; elsewhere the callback runs before this returns.</summary>
    public UIEffectGo? CreateUIEffectInst(
        string path,
        Transform parent,
        bool isWrapParent,
        bool forceSync,
        Action<bool, UIEffectGo>? onCreated
    )
    {
        if (path == "")
            return null;
        var effect = new UIEffectGo();
        effect.SetWrapParent(parent, isWrapParent);
        effect.SetOnCreated(onCreated);
        if (LocalizationManager.Instance.NeedTranslate)
            path = LocalizationManager.Instance.GetResTransPath(path);

        if (WorldObjects.FindParticles(path) is { } particles)
            effect.OnSceneObjectCreated(Show(particles, parent));
        else if (GameCoreConfig.RunWebGLMode && !forceSync)
            DResources.AllocSceneObjectAsync(path, effect.OnSceneObjectCreated, parent, effect.m_oper);
        else
            effect.OnSceneObjectCreated(DResources.AllocSceneObject(path, parent));
        return effect;
    }

    public void DestroyGoEffect(UIEffectGo? effect)
    {
        if (effect != null)
            effect.Destroy();
    }

    private static SceneObject Show(ParticleEffect particles, Transform parent)
    {
        var made = SceneObject.CreateRect("effect", parent);
        var look = SceneObject.CreateRect("look", made.transform);
        look.transform.localScale = Vector3.one * Sprite.PixelsPerUnit;
        look.AddComponent<UIEffectSortingLayer>().m_sortOrder = 1;
        var system = look.AddComponent<ParticleSystem>();
        system.useUnscaledTime = true;
        system.effect = particles;
        return made;
    }
}
