namespace Holm.Game;

/// <summary>Makes effects for windows. A node makes its own through CreateUIEffect, and they go with it.</summary>
public sealed class UIEffectHelper : Singleton<UIEffectHelper>
{
    /// <summary>A common effect by its id; null when there is no such id or no place for it.</summary>
    public UIEffectGo? CreateUIEffectGoById(uint effectId, Transform? parent, UIEffectSortingLayer? bindSortingLayer = null)
    {
        if (parent == null || CommonEffectConfigMgr.Instance.GetCommonEffectConfig(effectId) is not { } row)
            return null;
        var effect = CreateUIEffectGo(row.EffectPath, parent, parent.GetComponent<UIEffectSortingLayer>() ?? bindSortingLayer);
        if (effect != null)
            effect.localScale = Vector3.one * row.Scale;
        return effect;
    }

    /// <summary>An effect by its path: the particles "ui/tap" for "Effect/UI/tap", or else the template of that name. Null without a path.</summary>
    public UIEffectGo? CreateUIEffectGo(string path, Transform parent, UIEffectSortingLayer? bindSortingLayer = null)
    {
        if (path == "")
            return null;
        var effect = new UIEffectGo(
            WorldObjects.FindParticles(path) is { } particles ? Show(particles, parent) : DResources.AllocSceneObject(path, parent)
        );
        effect.BindSortingLayer(bindSortingLayer);
        return effect;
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
