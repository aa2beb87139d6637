namespace Holm.Game;

/// <summary>
/// An effect in a window. What is asked of it before its object has arrived is done then; one whose template is missing shows nothing.
/// Once destroyed it equals null, so test with == and never with "is null", "?." or "??".
/// </summary>
public sealed partial class UIEffectGo
{
    private static readonly List<ParticleSystem> s_particles = [];

    private List<Action<SceneObject>>? m_wishes = [];
    private SceneObject? m_go;
    private Transform? m_parent;
    private UIEffectSortingLayer? m_sortingLayer;
    private Action<bool, UIEffectGo>? m_onCreated;
    private Vector3 m_localPos;
    private bool m_destroy,
        m_wrapParent;

    /// <summary>Null while it loads, and when its template is missing.</summary>
    public SceneObject? m_GoObj => m_go != null ? m_go : null;
    public bool ActiveSelf => m_go != null && m_go.activeSelf;

    /// <summary>What InitAnim has found.</summary>
    public Animator? m_animator { get; private set; }

    internal BAsyncOper m_oper { get; } = new();

    /// <summary>A place in the world; it counts only once the object is there.</summary>
    public Vector3 Position
    {
        set
        {
            if (m_go != null)
                m_go.transform.position = value;
        }
    }

    public Vector3 localPosition
    {
        get => m_go != null ? m_go.transform.localPosition : m_localPos;
        set => Do(m_localPos = value, static (go, at) => go.transform.localPosition = at);
    }

    public Quaternion localRotation
    {
        set => Do(value, static (go, turn) => go.transform.localRotation = turn);
    }

    public Vector3 localScale
    {
        set => Do(value, static (go, scale) => go.transform.localScale = scale);
    }

    public void SetActive(bool active) => Do(active, static (go, isOn) => go.SetActive(isOn));

    /// <summary>Changes the picture of one of its parts.</summary>
    public void SetPicture(string path, Sprite picture) =>
        Do((path, picture), static (go, part) => DEngineUtil.FindChildComponent<Image>(go.transform, part.path)?.sprite = part.picture);

    public void SetLayer(int layer, int ignorLayer = 0) =>
        Do((layer, ignorLayer), static (go, layers) => DEngineUtil.SetLayer(go, layers.layer, layers.ignorLayer));

    /// <summary>With "wrap" the parent is destroyed along with the effect.</summary>
    public void SetWrapParent(Transform? parent, bool wrap) => (m_parent, m_wrapParent) = (parent, wrap);

    /// <summary>Told once, when the load ends, whether there is an object.</summary>
    public void SetOnCreated(Action<bool, UIEffectGo>? onCreated) => m_onCreated = onCreated;

    /// <summary>Lets a component of the window say where the effect stands in the drawing order.</summary>
    public void BindSortingLayer(UIEffectSortingLayer? sortingLayer)
    {
        m_sortingLayer = sortingLayer;
        ResetSortLayer();
    }

    public void ResetSortLayer()
    {
        if (m_go != null && m_sortingLayer != null)
            m_sortingLayer.ResetLayer();
    }

    /// <summary>Puts the effect so many steps above the canvas that it lies on.</summary>
    public void AddUIEffectSortingLayer(int sortLayer) =>
        Do(
            sortLayer,
            (go, order) =>
            {
                var own = DEngineUtil.AddBehaviour<UIEffectSortingLayer>(go);
                own.ClearCacheCanvas();
                own.m_sortOrder = order;
                BindSortingLayer(own);
            }
        );

    /// <summary>Gives it a fixed place in the drawing order; only once the object is there.</summary>
    public void AddEffectSortingLayer(int sortLayer)
    {
        if (m_go != null)
            DEngineUtil.AddBehaviour<EffectSortingLayer>(m_go).ResetLayer(sortLayer, false);
    }

    /// <summary>Has its particles cut at the edges of the scroll views around it. A new effect asks for that by itself.</summary>
    public void CheckClipEffect() => Do(0, static (go, _) => UIClipEffectMgr.Instance.CheckClipEffect(go));

    public void RemoveCheckClipEffect() => Do(0, static (go, _) => UIClipEffectMgr.Instance.RmvScrollRect(go));

    /// <summary>Plays all its particles from the start.</summary>
    public void ReplayEffect()
    {
        if (m_go == null)
            return;
        m_go.GetComponentsInChildren(s_particles, true);
        foreach (var particles in s_particles)
        {
            particles.Stop(false);
            particles.Clear(false);
            particles.Play(false);
        }
    }

    /// <summary>Also ends a load, whose callback then never runs.</summary>
    public void Destroy()
    {
        m_oper.Cancel();
        if (m_destroy)
            return;
        m_destroy = true;
        (m_onCreated, m_wishes) = (null, null);
        if (m_go is { IsDestroyed: false } go)
            Afterimage.EndLooks(go, () => GiveBack(go));
        if (m_wrapParent && m_parent is { IsDestroyed: false } parent)
            Afterimage.EndLooks(parent.sceneObject, () => ZavUtil.SafeDestroy(parent.sceneObject));
        (m_go, m_parent) = (null, null);
    }

    public static bool operator ==(UIEffectGo? a, UIEffectGo? b) =>
        ReferenceEquals(a, b) || (a is null || a.m_destroy) && (b is null || b.m_destroy);

    public static bool operator !=(UIEffectGo? a, UIEffectGo? b) => !(a == b);

    public override bool Equals(object? other) => ReferenceEquals(this, other) || other is null && m_destroy;

    public override int GetHashCode() => System.Runtime.CompilerServices.RuntimeHelpers.GetHashCode(this);

    /// <summary>Hands it its object, or none when that could not be made.</summary>
    public void OnSceneObjectCreated(SceneObject? go)
    {
        var wishes = m_wishes ?? [];
        (m_go, m_wishes) = (go, null);
        if (go != null)
        {
            DEngineUtil.AddBehaviour<EffectOrderRecordBehaviour>(go).RefreshShader();
            // It may come from a pool, and have been grey there.
            UISpriteHelper.Instance.SetGray(go, false);
            CheckClipEffect();
            foreach (var wish in wishes)
                wish(go);
            ResetSortLayer();
        }
        m_onCreated?.Invoke(go != null, this);
    }

    /// <summary>Leaves nothing of this use on an object that a pool may hand out again.</summary>
    private static void GiveBack(SceneObject go)
    {
        UIClipEffectMgr.Instance.RmvScrollRect(go);
        EngineObject.Destroy(go.GetComponent<EffectSortingLayer>());
        EngineObject.Destroy(go.GetComponent<UIEffectSortingLayer>());
        EngineObject.Destroy(go.GetComponent<EffectOrderRecordBehaviour>());
        ZavUtil.SafeDestroy(go);
    }

    /// <summary>Now, or when the object arrives. Effects are moved in each frame, so the first way allocates nothing.</summary>
    private void Do<T>(T value, Action<SceneObject, T> apply)
    {
        if (m_go != null)
            apply(m_go, value);
        else
            m_wishes?.Add(Later(value, apply));
    }

    private static Action<SceneObject> Later<T>(T value, Action<SceneObject, T> apply) => go => apply(go, value);
}

/// <summary>When an effect that was played is over, and who wants to know; for <see cref="GameMemPool{T}"/>.</summary>
public sealed class UIEffectEndData : IMemPoolObject
{
    public UIEffectGo? EffGo;
    public float EndTime = -1;
    public Action? EndCallback;

    public void InitFromPool() { }

    public void Destroy()
    {
        EffGo = null;
        EndTime = -1;
        EndCallback = null;
    }

    public bool NeedCallClearPool() => false;

    public void OnClearPool() { }
}
