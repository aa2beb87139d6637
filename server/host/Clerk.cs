namespace Holm.Server;

/// <summary>A thread for the long work that requests ask for, so that nobody else waits for it. What is short is done first: the longest costs only who has asked for it.</summary>
internal sealed class Clerk : IDisposable
{
    // Battles are played again here, and their call chains are long.
    private const int StackSize = 16 << 20;

    private readonly PriorityQueue<Action, long> m_tasks = new();
    private Thread? m_thread;
    private bool m_isOver;

    /// <summary>What has come of it: a value, or an exception that is thrown for whoever asks.</summary>
    /// <param name="asker">Once it has lost its account, nothing can come of its request, and the work is left.</param>
    public Task<Func<object?>> Run(Delay delay, Connection asker)
    {
        var done = new TaskCompletionSource<Func<object?>>(TaskCreationOptions.RunContinuationsAsynchronously);
        lock (m_tasks)
        {
            m_tasks.Enqueue(() => done.SetResult(Do(asker.IsReplaced ? static () => null : delay.Work)), delay.Length);
            Monitor.Pulse(m_tasks);
            if (m_thread != null)
                return done.Task;
            m_thread = new Thread(Work, StackSize) { IsBackground = true, Name = "clerk" };
            m_thread.Start();
        }
        return done.Task;
    }

    /// <summary>What is queued is done first.</summary>
    public void Dispose()
    {
        lock (m_tasks)
        {
            m_isOver = true;
            Monitor.Pulse(m_tasks);
        }
    }

    private static Func<object?> Do(Func<object?> work)
    {
        try
        {
            var result = work();
            return () => result;
        }
        catch (Exception e)
        {
            return () => throw new InvalidOperationException("the work beside the game thread", e);
        }
    }

    private void Work()
    {
        while (Next() is { } next)
            next();
    }

    private Action? Next()
    {
        lock (m_tasks)
        {
            Action? next;
            while (!m_tasks.TryDequeue(out next, out _) && !m_isOver)
                Monitor.Wait(m_tasks);
            return next;
        }
    }
}
