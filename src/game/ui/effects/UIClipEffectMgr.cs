[assembly: TemplateElement("UIParticleMaskBehaviour", typeof(Holm.Game.UIParticleMaskBehaviour))]

namespace Holm.Game;

/// <summary>An object whose renderers are cut, with the masks that cut them.</summary>
public sealed class UIClipEffectBufferData(SceneObject go, List<RectTransform> masks, Renderer[] renderers)
{
    internal const string ClipKeyword = "CLIP_RECT";

    public SceneObject Go => go;
    public List<RectTransform> MaskTrfList => masks;
    public Renderer[] RendererArr => renderers;

    /// <summary>What its materials were last told; null before the first time.</summary>
    public Rect? LastClipRect { get; internal set; }

    public void ResetRenderData()
    {
        foreach (var renderer in renderers)
            if (renderer != null)
                renderer.material.DisableKeyword(ClipKeyword);
    }
}

/// <summary>
/// Cuts particles at the edges of the scroll views that they lie in, which masks alone do only to what lies on the canvas. It looks at the end
/// of each frame, as masks move with a window that pops up, and writes only what changed. While nothing is registered it costs nothing.
/// </summary>
public sealed partial class UIClipEffectMgr : Singleton<UIClipEffectMgr>
{
    private static readonly PropertyName s_clipRect = "_ClipRect";

    private readonly List<UIClipEffectBufferData> m_effects = [];
    private GameTimer? m_gameTimer;

    /// <summary>Null for what lies in no mask, has no renderers, or was registered already.</summary>
    public UIClipEffectBufferData? CheckClipEffect(SceneObject? effectGo)
    {
        if (effectGo == null || IndexOf(effectGo) >= 0)
            return null;
        var masks = new List<RectTransform>();
        for (var at = effectGo.transform; at is not null; at = at.parent)
            if (at.GetComponent<RectMask>() is not null || at.GetComponent<Mask>() is not null)
                masks.Add((RectTransform)at);
        var renderers = new List<Renderer>();
        effectGo.GetComponentsInChildren(renderers, true);
        renderers.RemoveAll(static renderer => renderer is Canvas);
        if (masks.Count == 0 || renderers.Count == 0)
            return null;

        m_effects.Add(new UIClipEffectBufferData(effectGo, masks, [.. renderers]));
        if (GameTimer.IsNull(m_gameTimer))
            m_gameTimer = GameTimerMgr.Instance.CreateLoopFrameLateTimer(nameof(UIClipEffectMgr), Refresh);
        return m_effects[^1];
    }

    public void RmvScrollRect(SceneObject? effectGo)
    {
        if (IndexOf(effectGo) is not (>= 0 and var index))
            return;
        m_effects[index].ResetRenderData();
        m_effects.RemoveAt(index);
    }

    /// <summary>The part of the world that all of the rectangles show; empty where they don't meet.</summary>
    public static Rect CalcClipRect(IReadOnlyList<RectTransform> masks)
    {
        Span<Vector3> corners = stackalloc Vector3[4];
        Rect? seen = null;
        for (var i = 0; i < masks.Count; i++)
        {
            if (masks[i] == null)
                continue;
            masks[i].GetWorldCorners(corners);
            var area = new Rect(corners[0].x, corners[0].y, corners[2].x - corners[0].x, corners[2].y - corners[0].y);
            seen = seen is { } before ? before.Intersect(area) : area;
        }
        return seen is { width: > 0, height: > 0 } overlap ? overlap : default;
    }

    private int IndexOf(SceneObject? go) => m_effects.FindIndex(known => ReferenceEquals(known.Go, go));

    private void Refresh()
    {
        m_effects.RemoveAll(static effect => effect.Go == null);
        foreach (var effect in m_effects)
            DoClipEffect(effect, false);
        if (m_effects.Count == 0)
            GameTimerMgr.Instance.DestroyTimer(m_gameTimer);
    }

    private static void DoClipEffect(UIClipEffectBufferData effect, bool forceRefresh)
    {
        if (effect.Go == null || !effect.Go.activeInHierarchy)
            return;
        var seen = CalcClipRect(effect.MaskTrfList);
        if (seen == effect.LastClipRect && !forceRefresh)
            return;
        effect.LastClipRect = seen;
        foreach (var renderer in effect.RendererArr)
        {
            if (renderer == null)
                continue;
            renderer.material.EnableKeyword(UIClipEffectBufferData.ClipKeyword);
            renderer.material.SetVector(s_clipRect, new System.Numerics.Vector4(seen.x, seen.y, seen.xMax, seen.yMax));
        }
    }
}

/// <summary>For renderers that a template brings: has them respect the masks above. Every shader can be cut, so none is exchanged.</summary>
public sealed class UIParticleMaskBehaviour : Behaviour
{
    public void CheckShader() => UIClipEffectMgr.Instance.CheckClipEffect(sceneObject);

    protected override void Start() => CheckShader();
}
