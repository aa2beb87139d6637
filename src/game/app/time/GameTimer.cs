namespace Holm.Game;

public enum GameTimerType
{
    TimerTime = 0,
    TimerFrameUpdate = 1,
    TimerFrameLateUpdate = 2,
    TimerFrameOnceUpdate = 3,
    TimerUnscaledTime = 4,
}

/// <summary>The handle of one timer. Keep it only to destroy it or to ask whether it still lives.</summary>
public sealed class GameTimer
{
    // It is the node of the list that it stands in.
    internal GameTimer? m_next;
    internal GameTimer? m_prev;

    internal readonly string m_sourceName;
    internal readonly GameTimerType m_type;
    internal readonly bool m_loop;
    internal readonly float m_interval;
    internal Action? m_callAction;
    internal float m_triggerTime;
    internal bool m_destroyed;

    /// <summary>The running pass has taken it, and looks after its links.</summary>
    internal bool m_inExeQueue;

    internal GameTimer(string source, GameTimerType type, Action action, bool loop = false, float interval = 0)
    {
        m_sourceName = source;
        m_type = type;
        m_callAction = action;
        m_loop = loop;
        m_interval = interval;
    }

    /// <summary>True when there is no timer, or one that is over.</summary>
    public static bool IsNull([System.Diagnostics.CodeAnalysis.NotNullWhen(false)] GameTimer? timer) => timer == null || timer.m_destroyed;

    internal void MarkDestroyed()
    {
        m_destroyed = true;
        m_callAction = null;
    }

    internal void Call()
    {
        try
        {
            m_callAction!();
        }
        catch (Exception e)
        {
            EngineLog.Exception(e, $"timer {m_sourceName}");
        }
    }
}
