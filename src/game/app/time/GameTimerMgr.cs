namespace Holm.Game;

/// <summary>
/// Named callbacks after a delay, at an interval, in every frame or in the next one. They run before all logic systems.
/// A timer that throws is logged and goes on; the others don't notice.
/// </summary>
public sealed class GameTimerMgr : BehaviourSingleton<GameTimerMgr>
{
    private const float ShortestInterval = 0.001f;

    private readonly GameTimerList m_runningList = new();
    private readonly GameTimerList m_unscaleRunningList = new();
    private readonly GameTimerList m_frameUpdateList = new();
    private readonly GameTimerList m_frameOnceUpdateList = new();
    private readonly GameTimerList m_frameLateUpdateList = new();

    /// <summary>Runs once, after some seconds of play.</summary>
    public GameTimer CreateOnceTimer(string source, float elapse, Action timerAction) =>
        AddTimed(new GameTimer(source, GameTimerType.TimerTime, timerAction), elapse);

    /// <summary>Runs again and again. A frame that comes late makes up for nothing.</summary>
    public GameTimer CreateLoopTimer(string source, float interval, Action timerAction) =>
        AddLoop(source, GameTimerType.TimerTime, interval, timerAction);

    /// <summary>The same for a field that must not lose a timer which still runs.</summary>
    public void CreateLoopTimer(ref GameTimer? timer, string source, float interval, Action timerAction)
    {
        if (GameTimer.IsNull(timer))
            timer = CreateLoopTimer(source, interval, timerAction);
        else
            DLogger.EditorFatal("GameTimer CreateLoopFrameTimer failed, not destory loop timer: {0}", source);
    }

    /// <summary>Like CreateOnceTimer, but goes on while the game is paused.</summary>
    public GameTimer CreateUnscaleOnceTimer(string source, float elapse, Action timerAction) =>
        AddTimed(new GameTimer(source, GameTimerType.TimerUnscaledTime, timerAction), elapse);

    public GameTimer CreateUnscaleLoopTimer(string source, float interval, Action timerAction) =>
        AddLoop(source, GameTimerType.TimerUnscaledTime, interval, timerAction);

    /// <summary>Runs in every frame. A timer that the field held before is left alone.</summary>
    public GameTimer CreateLoopFrameTimer(ref GameTimer? timer, string source, Action timerAction) =>
        timer = AddFramed(source, GameTimerType.TimerFrameUpdate, timerAction);

    public GameTimer CreateLoopFrameLateTimer(string source, Action timerAction) =>
        AddFramed(source, GameTimerType.TimerFrameLateUpdate, timerAction);

    /// <summary>Runs once, in the next frame.</summary>
    public GameTimer CreateOnceFrameTimer(string source, Action timerAction) =>
        AddFramed(source, GameTimerType.TimerFrameOnceUpdate, timerAction);

    public void DestroyTimer(GameTimer? timer)
    {
        if (GameTimer.IsNull(timer))
            return;
        timer.MarkDestroyed();
        if (!timer.m_inExeQueue)
            ListOf(timer).Remove(timer);
    }

    public override bool IsHaveLateUpdate() => true;

    public override void Update()
    {
        RunDue(m_runningList, GameTime.time);
        RunDue(m_unscaleRunningList, GameTime.unscaledTime);
        RunFrame(m_frameUpdateList);
        RunOnce(m_frameOnceUpdateList);
    }

    public override void LateUpdate() => RunFrame(m_frameLateUpdateList);

    // What an action adds, even if due already, waits for a later frame: it goes into the list, not into the chain cut off here.
    private static void RunDue(GameTimerList list, float now)
    {
        var end = list.m_head;
        for (; end != null && end.m_triggerTime <= now; end = end.m_next)
            end.m_inExeQueue = true;
        for (GameTimer? timer = list.TakeUntil(end), next; timer != null; timer = next)
        {
            next = timer.m_next;
            timer.m_next = timer.m_prev = null;
            if (timer.m_destroyed)
                continue;
            timer.Call();
            timer.m_inExeQueue = false;
            if (timer.m_destroyed)
                continue;
            if (timer.m_loop)
                list.AddSorted(timer, now + timer.m_interval);
            else
                timer.MarkDestroyed();
        }
    }

    // What an action adds here still runs in this pass.
    private static void RunFrame(GameTimerList list)
    {
        for (GameTimer? timer = list.m_head, next; timer != null; timer = next)
        {
            timer.m_inExeQueue = true;
            timer.Call();
            timer.m_inExeQueue = false;
            next = timer.m_next;
            if (timer.m_destroyed)
                list.Remove(timer);
        }
    }

    private static void RunOnce(GameTimerList list)
    {
        for (GameTimer? timer = list.TakeUntil(null), next; timer != null; timer = next)
        {
            timer.m_inExeQueue = true;
            timer.Call();
            next = timer.m_next;
            timer.MarkDestroyed();
        }
    }

    private GameTimer AddLoop(string source, GameTimerType type, float interval, Action action)
    {
        interval = Math.Max(interval, ShortestInterval);
        return AddTimed(new GameTimer(source, type, action, true, interval), interval);
    }

    private GameTimer AddTimed(GameTimer timer, float elapse)
    {
        var now = timer.m_type == GameTimerType.TimerTime ? GameTime.time : GameTime.unscaledTime;
        ListOf(timer).AddSorted(timer, now + elapse);
        return timer;
    }

    private GameTimer AddFramed(string source, GameTimerType type, Action action)
    {
        var timer = new GameTimer(source, type, action);
        ListOf(timer).AddTail(timer);
        return timer;
    }

    private GameTimerList ListOf(GameTimer timer) =>
        timer.m_type switch
        {
            GameTimerType.TimerTime => m_runningList,
            GameTimerType.TimerUnscaledTime => m_unscaleRunningList,
            GameTimerType.TimerFrameUpdate => m_frameUpdateList,
            GameTimerType.TimerFrameOnceUpdate => m_frameOnceUpdateList,
            _ => m_frameLateUpdateList,
        };
}
