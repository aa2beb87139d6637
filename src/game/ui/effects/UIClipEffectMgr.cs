namespace Holm.Game;

/// <summary>
/// Cuts particles at the edges of the scroll views that they lie in, which masks alone do only to what lies on the canvas.
/// While nothing is registered it costs nothing.
/// </summary>
public sealed class UIClipEffectMgr : Singleton<UIClipEffectMgr>
{
    private const string ClipKeyword = "CLIP_RECT";

    private static readonly PropertyName s_clipRect = "_ClipRect";

    private readonly List<ClippedEffect> m_effects = [];
    private GameTimer? m_gameTimer;

    /// <summary>Nothing happens to what lies in no mask, or was registered already.</summary>
    public void CheckClipEffect(SceneObject? effectGo)
    {
        if (effectGo == null || m_effects.Exists(known => known.Go == effectGo))
            return;
        var masks = new List<RectTransform>();
        for (var at = effectGo.transform.parent; at is not null; at = at.parent)
            if (at.GetComponent<RectMask>() is not null || at.GetComponent<Mask>() is not null)
                masks.Add((RectTransform)at);
        if (masks.Count == 0)
            return;
        var renderers = new List<Renderer>();
        effectGo.GetComponentsInChildren(renderers, true);
        m_effects.Add(new ClippedEffect(effectGo, masks, renderers));
        if (GameTimer.IsNull(m_gameTimer))
            m_gameTimer = GameTimerMgr.Instance.CreateLoopFrameLateTimer(nameof(UIClipEffectMgr), Refresh);
    }

    public void RmvScrollRect(SceneObject? effectGo)
    {
        foreach (var effect in m_effects.FindAll(known => known.Go == effectGo))
        foreach (var renderer in effect.Renderers)
            renderer.material.DisableKeyword(ClipKeyword);
        m_effects.RemoveAll(known => known.Go == effectGo);
    }

    /// <summary>The part of the world that all of the rectangles show; empty where they don't meet.</summary>
    public static Rect CalcClipRect(IReadOnlyList<RectTransform> masks)
    {
        Span<Vector3> corners = stackalloc Vector3[4];
        Rect? seen = null;
        foreach (var mask in masks)
        {
            mask.GetWorldCorners(corners);
            var area = new Rect(corners[0].x, corners[0].y, corners[2].x - corners[0].x, corners[2].y - corners[0].y);
            seen = seen is { } before ? before.Intersect(area) : area;
        }
        return seen ?? default;
    }

    private void Refresh()
    {
        m_effects.RemoveAll(static effect => effect.Go == null);
        foreach (var effect in m_effects)
        {
            var seen = CalcClipRect(effect.Masks);
            if (seen == effect.LastClipRect)
                continue;
            effect.LastClipRect = seen;
            foreach (var renderer in effect.Renderers)
            {
                renderer.material.EnableKeyword(ClipKeyword);
                renderer.material.SetVector(s_clipRect, new System.Numerics.Vector4(seen.x, seen.y, seen.xMax, seen.yMax));
            }
        }
        if (m_effects.Count == 0)
            GameTimerMgr.Instance.DestroyTimer(m_gameTimer);
    }

    private sealed class ClippedEffect(SceneObject go, List<RectTransform> masks, List<Renderer> renderers)
    {
        public readonly SceneObject Go = go;
        public readonly List<RectTransform> Masks = masks;
        public readonly List<Renderer> Renderers = renderers;
        public Rect LastClipRect;
    }
}
