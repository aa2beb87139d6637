/*
 * Reuses short-lived objects for interface effects, and plays one effect where the pointer is
 * pressed. Get takes an object from the pool or makes one, and Release resets it and puts it back.
 * For the click effect, Init must run first to build the object and collect its particle systems,
 * which Update then moves and restarts on each press.
 */
namespace Holm.Game;

/// <summary>A pool for whatever the interface's effects need for a moment.</summary>
public sealed class UiEffectObjectPool<T>(Action<T>? actionOnGet, Action<T>? actionOnRelease) where T : class, new()
{
    private readonly Stack<T> m_Stack = [];

    /// <summary>Ever made.</summary>
    public int countAll { get; private set; }
    /// <summary>
    /// Right only if nothing but objects from Get is released, as countAll grows nowhere else.
    /// </summary>
    public int countActive => countAll - countInactive;
    public int countInactive => m_Stack.Count;

    public T Get()
    {
        if (!m_Stack.TryPop(out var element))
        {
            element = new T();
            countAll++;
        }
        actionOnGet?.Invoke(element);
        return element;
    }

    public void Release(T element)
    {
        // Searches the whole stack by Equals, so the cost grows with the objects at rest. A second
        // release is logged and leaves the object alone.
        if (m_Stack.Contains(element))
        {
            DLogger.Error("Internal error. Trying to destroy object that is already released to pool.");
            return;
        }
        // Reset comes before the push, so what rests in the pool is already clean for the next
        // Get.
        actionOnRelease?.Invoke(element);
        m_Stack.Push(element);
    }
}

/// <summary>Lists for a moment.</summary>
public static class UiEffectListPool<T>
{
    /// <summary>
    /// One pool for each T. Lists are emptied on release, so they hold on to nothing while they
    /// rest; the caller must not use one after giving it back.
    /// </summary>
    private static readonly UiEffectObjectPool<List<T>> s_ListPool = new(null, static list => list.Clear());

    public static List<T> Get() => s_ListPool.Get();
    public static void Release(List<T> toRelease) => s_ListPool.Release(toRelease);
}

/// <summary>Shows where the pointer went down, as long as no battle runs. The window manager updates it.</summary>
public sealed class MouseEffectInputMgr
{
    private const uint ClickEffect = 59;
    private const int OnTop = 9999;

    private readonly List<ParticleSystem> m_clickPsList = [];
    private SceneObject? m_cursorClickGo;

    public void Init(Transform canvas)
    {
        if (CommonEffectConfigMgr.Instance.GetCommonEffectConfig(ClickEffect) is not { } cfg) return;
        var root = RootMgr.Instance.CreateRoot("MouseTopRoot", true, canvas);
        m_cursorClickGo = WorldObjects.Alloc(cfg.EffectPath, root.RooTransform);
        // Without a configuration or an object the field stays null, and Update does nothing.
        if (m_cursorClickGo == null) return;
        // The interface stands upright.
        m_cursorClickGo.transform.localRotation = WorldObjects.Flat.inverse;
        m_cursorClickGo.transform.localScale = Vector3.one * cfg.Scale;
        ZavUtil.SetLayer(m_cursorClickGo, GameLayer.UILayer);
        // Includes inactive children, and is done once, so Update needs no search.
        m_cursorClickGo.GetComponentsInChildren(m_clickPsList, true);
        foreach (var particles in m_clickPsList) particles.sortingOrder = OnTop;
        m_cursorClickGo.SetActive(false);
    }

    public void Update()
    {
        if (m_cursorClickGo == null || !Input.pointerDown) return;
        m_cursorClickGo.SetActive(true);
        m_cursorClickGo.transform.position = UISys.Mgr.Camera.ScreenToWorldPoint(Input.pointerPosition);
        foreach (var particles in m_clickPsList)
        {
            // Clearing between Stop and Play removes the particles of the last press, so quick
            // presses don't pile up.
            particles.Stop();
            particles.Clear();
            particles.Play();
        }
    }
}
