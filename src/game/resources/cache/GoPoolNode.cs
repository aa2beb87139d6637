namespace Holm.Game;

/// <summary>The record of an instance that may come back to the pool. Frame and time are those of its making or its last parking.</summary>
public readonly record struct GoProperty(string resPath, int layer, uint frameID, float frameTime, Vector3 initScale);

/// <summary>The parked instances of one path, with the limits of its cache rule.</summary>
public sealed class GoPoolNode
{
    public readonly List<SceneObject> m_listGo = [];
    public int m_maxCacheCnt,
        m_minCacheCnt,
        m_cacheFreeTime;

    /// <summary>Instances that have a record, parked or in use.</summary>
    public int m_goRefCnt;
    public float m_poolGoRefreshTime;
}

/// <summary>An instance that is parked when its time has come.</summary>
public sealed class DelayDestroyGo
{
    public GoProperty m_property;
    public SceneObject? m_go;
    public int m_goHashId;
    public float m_destroyTime;
}

/// <summary>Travels with an instance of the pool: takes its record along when it dies, and knows who listened to it when it was new.</summary>
public sealed class PooledInstance : Behaviour
{
    private static readonly List<Selectable> s_controls = [];

    [NotCloned]
    private Action? m_restoreListeners;

    /// <summary>A new owner must not run the last one's actions.</summary>
    public void ForgetLaterListeners() => m_restoreListeners?.Invoke();

    protected override void OnCreate()
    {
        sceneObject.GetComponentsInChildren(s_controls, true);
        foreach (var control in s_controls)
            m_restoreListeners += control switch
            {
                Button button => button.onClick.Remember(),
                Toggle toggle => toggle.onValueChanged.Remember(),
                Slider slider => slider.onValueChanged.Remember(),
                InputField input => input.onValueChanged.Remember(),
                Dropdown dropdown => dropdown.onValueChanged.Remember(),
                _ => null,
            };
        s_controls.Clear();
    }

    protected override void OnDestroy()
    {
        if (XGoPoolMgr.HasInstance)
            XGoPoolMgr.Instance.RemoveGoProperty(sceneObject.GetInstanceID());
    }
}
