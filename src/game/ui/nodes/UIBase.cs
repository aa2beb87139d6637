namespace Holm.Game;

/// <summary>A subscription of a node on the event bus.</summary>
public readonly record struct WindowMsgRecord(int m_msgType, Delegate m_handler);

/// <summary>A piece of the interface that has code behind it. What it subscribes to through here leaves the event bus with it.</summary>
public abstract class UIBase
{
    protected SceneObject m_go = null!;
    protected RectTransform m_transform = null!;
    protected string m_name = "";
    protected bool m_destroyed = true;
    protected bool m_freed;
    private readonly List<WindowMsgRecord> m_uiRegistMsgList = [];

    /// <summary>True before it was created as well.</summary>
    public bool IsDestroyed => m_destroyed;
    public bool IsCreated => !m_destroyed;

    /// <summary>Destroyed for good; it never comes back.</summary>
    public bool IsFreed => m_freed;

    public SceneObject sceneObject => m_go;
    public RectTransform transform => m_transform;
    public string name => m_name != "" ? m_name : m_name = GetType().Name;

    public void AddUIEvent(int eventId, Action handler) => Record(GameEvent.AddListener(eventId, handler), eventId, handler);

    public void AddUIEvent<T>(int eventId, Action<T> handler) => Record(GameEvent.AddListener(eventId, handler), eventId, handler);

    public void AddUIEvent<T, U>(int eventId, Action<T, U> handler) => Record(GameEvent.AddListener(eventId, handler), eventId, handler);

    public void AddUIEvent<T, U, V>(int eventId, Action<T, U, V> handler) =>
        Record(GameEvent.AddListener(eventId, handler), eventId, handler);

    public void ClearAllRegistEvent()
    {
        foreach (var record in m_uiRegistMsgList)
            GameEvent.RemoveListener(record.m_msgType, record.m_handler);
        m_uiRegistMsgList.Clear();
    }

    private void Record(bool accepted, int eventId, Delegate handler)
    {
        if (accepted)
            m_uiRegistMsgList.Add(new WindowMsgRecord(eventId, handler));
    }
}
