using System.Collections.Concurrent;

namespace Holm.Server;

/// <summary>The one thread that touches the world, so nothing in there needs a lock.</summary>
internal sealed class GameThread : IDisposable
{
    private const int IdleMilliseconds = 200;

    // Battles are played again here, and their call chains are long.
    private const int StackSize = 16 << 20;

    private readonly BlockingCollection<Action> m_work = [];
    private readonly Thread m_thread;

    public GameThread(Action whenIdle) => m_thread = new Thread(() => Work(whenIdle), StackSize) { IsBackground = true, Name = "server" };

    public void Start() => m_thread.Start();

    public Task<T> Run<T>(Func<T> work)
    {
        var done = new TaskCompletionSource<T>(TaskCreationOptions.RunContinuationsAsynchronously);
        try
        {
            m_work.Add(() =>
            {
                try
                {
                    done.SetResult(work());
                }
                catch (Exception e)
                {
                    done.SetException(e);
                }
            });
        }
        catch (InvalidOperationException)
        {
            // The server is stopping.
            done.SetCanceled();
        }
        return done.Task;
    }

    public Task Run(Action work) =>
        Run(() =>
        {
            work();
            return true;
        });

    /// <summary>What is queued is done first.</summary>
    public void Dispose()
    {
        m_work.CompleteAdding();
        if (m_thread.IsAlive)
            m_thread.Join();
    }

    private void Work(Action whenIdle)
    {
        while (!m_work.IsCompleted)
        {
            if (m_work.TryTake(out var next, IdleMilliseconds))
                next();
            else
                whenIdle();
        }
    }
}
