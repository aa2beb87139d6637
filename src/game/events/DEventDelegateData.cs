namespace Holm.Game;

/// <summary>
/// The handlers of one event, in the order in which they came. What a handler subscribes or unsubscribes while its own event runs
/// takes effect when the send ends. A handler that throws is logged and stops neither the others nor the sender.
/// </summary>
internal sealed class DEventDelegateData(int evnetType)
{
    private readonly int m_eventType = evnetType;
    private readonly List<Delegate> m_listExist = [];
    private readonly List<Delegate> m_addList = [];
    private readonly List<Delegate> m_deleteList = [];
    private bool m_isExcute;
    private bool m_dirty;

    public bool AddHandler(Delegate handler)
    {
        if (m_listExist.Contains(handler))
        {
            DLogger.EditorFatal("repeate add handler");
            return false;
        }
        m_dirty |= m_isExcute;
        (m_isExcute ? m_addList : m_listExist).Add(handler);
        return true;
    }

    public void RmvHandler(Delegate handler)
    {
        if (m_isExcute)
        {
            m_dirty = true;
            m_deleteList.Add(handler);
        }
        else if (!m_listExist.Remove(handler))
        {
            DLogger.EditorFatal("delete handle failed, not exist, EvntId: {0}", StringId.HashToString(m_eventType));
        }
    }

    // The flag is no depth count: a handler that sends its own event again ends the deferring for the rest of the outer send.
    public void Callback<TCall>(TCall call)
        where TCall : struct, IEventCall
    {
        m_isExcute = true;
        for (var i = 0; i < m_listExist.Count; i++)
        {
            try
            {
                call.Invoke(m_listExist[i]);
            }
            catch (Exception e)
            {
                EngineLog.Exception(e, StringId.HashToString(m_eventType));
            }
        }
        CheckModify();
    }

    private void CheckModify()
    {
        m_isExcute = false;
        if (!m_dirty)
            return;
        m_dirty = false;
        m_listExist.AddRange(m_addList);
        m_addList.Clear();
        foreach (var handler in m_deleteList)
            m_listExist.Remove(handler);
        m_deleteList.Clear();
    }
}
