using System.Collections.Concurrent;

namespace Holm.Server;

/// <summary>The one thread that touches the world, so nothing in there needs a lock.</summary>
internal sealed class GameThread : IDisposable
{
    private const int IdleMilliseconds = 200,
        PauseMilliseconds = 50,
        MostTogether = 32;

    // To bring somebody in takes longer than all else that players ask for. When a crowd comes, it queues, and those who play go on.
    private const int MostEntries = 2;

    // Battles are played again here, and their call chains are long.
    private const int StackSize = 16 << 20;

    private readonly BlockingCollection<IJob> m_jobs = [];
    private readonly Queue<IJob> m_crowd = [];
    private readonly World m_world;
    private readonly Thread m_thread;

    public GameThread(World world)
    {
        m_world = world;
        m_thread = new Thread(Work, StackSize) { IsBackground = true, Name = "server" };
    }

    private interface IJob
    {
        bool IsEntry { get; }

        /// <summary>Somebody who wanted to come in, and isn't there any more.</summary>
        bool IsGone { get; }
        void Drop();
        void Do();
        void Finish();
    }

    public void Start() => m_thread.Start();

    /// <summary>The task ends when what the work has done is on the disk.</summary>
    /// <param name="newcomer">Somebody who comes in with this.</param>
    public Task<T> Run<T>(Func<T> work, Connection? newcomer = null)
    {
        var job = new Job<T>(work, newcomer);
        try
        {
            m_jobs.Add(job);
        }
        catch (InvalidOperationException)
        {
            // The server is stopping.
            job.SetCanceled();
        }
        return job.Task;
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
        m_jobs.CompleteAdding();
        if (m_thread.IsAlive)
            m_thread.Join();
    }

    private void Work()
    {
        var jobs = new List<IJob>();
        while (!m_jobs.IsCompleted || m_crowd.Count > 0)
        {
            jobs.Clear();
            var entries = 0;
            while (entries < MostEntries && m_crowd.TryDequeue(out var first))
            {
                if (first.IsGone)
                {
                    first.Drop();
                    continue;
                }
                jobs.Add(first);
                entries++;
            }
            var patience = m_world.WhenIdle == null ? IdleMilliseconds : PauseMilliseconds;
            while (jobs.Count < MostTogether && m_jobs.TryTake(out var next, jobs.Count == 0 ? patience : 0))
            {
                if (next.IsEntry && ++entries > MostEntries)
                    m_crowd.Enqueue(next);
                else
                    jobs.Add(next);
            }
            if (jobs.Count == 0 && !m_jobs.IsAddingCompleted && m_world.WhenIdle is { } work)
            {
                m_world.WhenIdle = null;
                work();
                continue;
            }

            // When they can't be written together each tries alone, and hears its own refusal.
            if (jobs.Count == 0 && m_world.Options.TicksByItself)
                m_world.Tick();
            else if (jobs.Count <= 1 || !m_world.TryTogether(DoAll))
                DoAll();
            m_world.Listeners.Tick();
            jobs.ForEach(job => job.Finish());
        }

        void DoAll() => jobs.ForEach(job => job.Do());
    }

    private sealed class Job<T>(Func<T> work, Connection? newcomer)
        : TaskCompletionSource<T>(TaskCreationOptions.RunContinuationsAsynchronously),
            IJob
    {
        private T m_result = default!;
        private Exception? m_failure;

        public bool IsEntry => newcomer != null;
        public bool IsGone => newcomer is { IsOut: true };

        public void Drop() => SetCanceled();

        public void Do()
        {
            try
            {
                (m_result, m_failure) = (work(), null);
            }
            catch (Exception e)
            {
                m_failure = e;
            }
        }

        public void Finish()
        {
            if (m_failure == null)
                SetResult(m_result);
            else
                SetException(m_failure);
        }
    }
}
