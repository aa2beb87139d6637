namespace Holm.Game;

/// <summary>
/// An effect in a window. Once destroyed it equals null, so test with == and never with "is null", "?." or "??". An effect whose template
/// is missing can be handled like any other and shows nothing.
/// </summary>
public sealed class UIEffectGo
{
    private static readonly List<ParticleSystem> s_particles = [];

    private readonly SceneObject? m_go;
    private UIEffectSortingLayer? m_sortingLayer;
    private bool m_destroy;

    internal UIEffectGo(SceneObject? go) => m_go = go;

    /// <summary>Null when its template is missing.</summary>
    public SceneObject? m_GoObj => m_go != null ? m_go : null;
    public bool ActiveSelf => m_go != null && m_go.activeSelf;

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
        get => m_go != null ? m_go.transform.localPosition : Vector3.zero;
        set
        {
            if (m_go != null)
                m_go.transform.localPosition = value;
        }
    }

    public Quaternion localRotation
    {
        set
        {
            if (m_go != null)
                m_go.transform.localRotation = value;
        }
    }

    public Vector3 localScale
    {
        set
        {
            if (m_go != null)
                m_go.transform.localScale = value;
        }
    }

    public void SetActive(bool active) => DEngineUtil.SetSceneObjectActive(m_go, active);

    public void SetLayer(int layer, int ignorLayer = 0)
    {
        if (m_go != null)
            DEngineUtil.SetLayer(m_go, layer, ignorLayer);
    }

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
    public void AddUIEffectSortingLayer(int sortLayer)
    {
        if (m_go == null)
            return;
        m_sortingLayer = DEngineUtil.AddBehaviour<UIEffectSortingLayer>(m_go);
        m_sortingLayer.m_sortOrder = sortLayer;
        m_sortingLayer.ResetLayer();
    }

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

    public void Destroy()
    {
        m_destroy = true;
        ZavUtil.SafeDestroy(m_go);
    }

    public static bool operator ==(UIEffectGo? a, UIEffectGo? b) =>
        ReferenceEquals(a, b) || (a is null || a.m_destroy) && (b is null || b.m_destroy);

    public static bool operator !=(UIEffectGo? a, UIEffectGo? b) => !(a == b);

    public override bool Equals(object? other) => ReferenceEquals(this, other) || other is null && m_destroy;

    public override int GetHashCode() => System.Runtime.CompilerServices.RuntimeHelpers.GetHashCode(this);
}
