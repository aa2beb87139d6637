/*
 * Collects the paths that a window preloads; the list is made only when the first path is added.
 */
namespace Holm.Game;

public abstract partial class UIWindowBase
{
    public void AddPreloadResource(string path) => (m_preloadList ??= []).Add(path);

    /// <summary>
    /// An effect id without a config adds nothing.
    /// </summary>
    public void AddPreloadEffectResource(uint effectId)
    {
        if (CommonEffectConfigMgr.Instance.GetCommonEffectConfig(effectId) is { } effect)
            AddPreloadResource(effect.EffectPath);
    }
}
