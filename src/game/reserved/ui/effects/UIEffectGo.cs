namespace Holm.Game;

public sealed partial class UIEffectGo
{
    /// <summary>Lets the sorting component that it came with decide, if it has one.</summary>
    public void RefreshSelfSortingLayer() =>
        Do(
            this,
            static (go, effect) => effect.BindSortingLayer(go.GetComponent<UIEffectSortingLayer>() is { } own ? own : effect.m_sortingLayer)
        );

    /// <summary>Looks for the animator of a child, or for its own with an empty path; the first one found stays.</summary>
    public void InitAnim(string childPath = "") =>
        Do(
            childPath,
            (go, path) =>
            {
                if (m_animator == null)
                    m_animator = path == "" ? go.GetComponent<Animator>() : DEngineUtil.FindChildComponent<Animator>(go.transform, path);
            }
        );
}
