namespace Holm.Battle;

/// <summary>Runs delayed and repeated work in battle time. It is the first system of each frame.</summary>
public sealed class FTimerMgr : BattleSystem
{
    // Sorted by time; of equal times the newest comes first.
    private readonly FLinkList<FTimer> m_runningList = new();
    private readonly FLinkList<FTimer> m_frameUpdateList = new();
    private readonly FLinkList<FTimer> m_frameOnceUpdateList = new();
    private readonly List<FTimer> m_exeQueue = [];
    private readonly Stack<FTimer> m_free = new();

    /// <summary>Near which the next one probably belongs; null after it has gone.</summary>
    private FTimer? m_lastAdded;

    public override void FixedUpdate()
    {
        FireDueTimers();
        FireFrameTimers();
        FireNextFrameTimers();
    }

    /// <summary>Fires once, when that many seconds have passed.</summary>
    public FTimer CreateOnceTimer(string source, FP elapse, Action action)
    {
        var timer = NewTimer(action, false, FP.Zero);
        AddSorted(timer, Context.time + elapse);
        return timer;
    }

    /// <summary>Fires at most once a frame; the interval counts from the frame in which it fired. The holder must not have a live timer.</summary>
    public void CreateLoopTimer(ref FTimer? timer, string source, FP interval, Action action)
    {
        if (IsTaken(timer, nameof(CreateLoopTimer), source))
            return;
        timer = NewTimer(action, true, TSMath.Max(interval, FP.EN3));
        AddSorted(timer, Context.time + timer.m_interval);
    }

    /// <summary>Fires every frame. The holder must not have a live timer.</summary>
    public void CreateLoopFrameTimer(ref FTimer? timer, string source, Action action)
    {
        if (IsTaken(timer, nameof(CreateLoopFrameTimer), source))
            return;
        timer = NewTimer(action, true, FP.Zero);
        Add(m_frameUpdateList, timer, null);
    }

    /// <summary>Fires once, at the next update.</summary>
    public FTimer CreateOnceFrameTimer(string source, Action action)
    {
        var timer = NewTimer(action, false, FP.Zero);
        Add(m_frameOnceUpdateList, timer, null);
        return timer;
    }

    /// <summary>Stops a timer, if it still runs, and takes it back.</summary>
    public void DestroyTimer(ref FTimer? timer)
    {
        if (timer == null)
            return;
        timer.m_callAction = null;
        timer.m_isGivenBack = true;
        if (!timer.m_isFiring)
            Free(timer);
        timer = null;
    }

    /// <summary>Makes new ones until so many are free.</summary>
    internal void Reserve(int count)
    {
        m_free.EnsureCapacity(2 * count);
        while (m_free.Count < count)
            m_free.Push(new FTimer());
    }

    private FTimer NewTimer(Action action, bool loop, FP interval)
    {
        if (!m_free.TryPop(out var timer))
            timer = new FTimer();
        timer.m_callAction = action;
        timer.m_loop = loop;
        timer.m_interval = interval;
        timer.m_isGivenBack = false;
        return timer;
    }

    private void Free(FTimer timer)
    {
        Unlink(timer);
        m_free.Push(timer);
    }

    private static bool IsTaken(FTimer? timer, string operation, string source)
    {
        if (FTimer.IsNull(timer))
            return false;
        BLogger.EditorFatal(operation + " failed, not destory loop timer: {0}", source);
        return true;
    }

    private static void Add(FLinkList<FTimer> list, FTimer timer, FTimer? next)
    {
        list.AddBefore(timer, next);
        timer.m_ownList = list;
    }

    private void Unlink(FTimer timer)
    {
        if (timer == m_lastAdded)
            m_lastAdded = timer.m_next;
        timer.m_ownList?.Remove(timer);
        timer.m_ownList = null;
    }

    private void AddSorted(FTimer timer, FP triggerTime)
    {
        timer.m_triggerTime = triggerTime;
        var next = m_lastAdded ?? m_runningList.m_head;
        while (next?.m_prev is { } earlier && earlier.m_triggerTime >= triggerTime)
            next = earlier;
        while (next != null && next.m_triggerTime < triggerTime)
            next = next.m_next;
        Add(m_runningList, timer, next);
        m_lastAdded = timer;
    }

    private void FireDueTimers()
    {
        m_exeQueue.Clear();
        while (m_runningList.m_head is { } timer && timer.m_triggerTime <= Context.time)
            Take(timer);
        // What a callback creates or re-arms waits for the next frame, even if it is due.
        for (var i = 0; i < m_exeQueue.Count; i++)
        {
            var timer = m_exeQueue[i];
            Fire(timer);
            if (!FTimer.IsNull(timer))
                AddSorted(timer, Context.time + timer.m_interval);
        }
    }

    private void FireFrameTimers()
    {
        for (var timer = m_frameUpdateList.m_head; timer != null; )
        {
            timer.m_isFiring = true;
            timer.m_callAction!();
            // A timer that destroyed itself has kept its place until here, for the link to the next one.
            var next = timer.m_next;
            EndFire(timer);
            timer = next;
        }
    }

    private void FireNextFrameTimers()
    {
        m_exeQueue.Clear();
        while (m_frameOnceUpdateList.m_head is { } timer)
            Take(timer);
        for (var i = 0; i < m_exeQueue.Count; i++)
            Fire(m_exeQueue[i]);
    }

    private void Take(FTimer timer)
    {
        Unlink(timer);
        timer.m_isFiring = true;
        m_exeQueue.Add(timer);
    }

    /// <summary>Calls a timer that nobody has destroyed meanwhile; it stays alive only if it loops.</summary>
    private void Fire(FTimer timer)
    {
        timer.m_callAction?.Invoke();
        if (!timer.m_loop)
            timer.m_callAction = null;
        EndFire(timer);
    }

    private void EndFire(FTimer timer)
    {
        timer.m_isFiring = false;
        if (timer.m_isGivenBack)
            Free(timer);
    }
}
