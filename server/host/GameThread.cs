using System.Collections.Concurrent;

namespace Holm.Server;

/// <summary>The one thread that touches the world, so nothing in there needs a lock.</summary>
internal sealed class GameThread : IDisposable
{
    private const int IdleMilliseconds = 200,
        PauseMilliseconds = 50,
        MostTogether = 32;

    // To bring somebody in takes longer than all else that players ask for, and anybody can ask for pages. When a crowd comes, it queues, and those who
    // play go on.
    private const int MostStrangers = 2;

    // Battles are played again here, and their call chains are long.
    private const int StackSize = 16 << 20;

    private readonly BlockingCollection<IJob> m_jobs = [];
    private readonly Turns<IJob> m_crowd = new();
    private readonly World m_world;
    private readonly Thread m_thread;

    public GameThread(World world)
    {
        m_world = world;
        m_thread = new Thread(Work, StackSize) { IsBackground = true, Name = "server" };
    }

    private interface IJob
    {
        /// <summary>Who waits for it in the crowd; null for players, and for the server itself.</summary>
        Visitor? Stranger { get; }
        void Drop();
        void Do();
        void Finish();
    }

    public void Start() => m_thread.Start();

    /// <summary>The task ends when what the work has done is on the disk.</summary>
    /// <param name="stranger">Somebody who comes in with this, or asks over the web. If he has to give way first, it isn't done.</param>
    public Task<T> Run<T>(Func<T> work, Visitor? stranger = null)
    {
        var job = new Job<T>(work, stranger);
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
        var (jobs, strangers) = (new List<IJob>(), 0);
        while (!m_jobs.IsCompleted || !m_crowd.IsEmpty)
        {
            jobs.Clear();
            strangers = 0;
            while (strangers < MostStrangers && m_crowd.TryDequeue(out var first))
                Take(first);
            var patience = m_world.WhenIdle == null ? IdleMilliseconds : PauseMilliseconds;
            while (jobs.Count < MostTogether && m_jobs.TryTake(out var next, jobs.Count == 0 ? patience : 0))
            {
                if (next.Stranger is { } stranger && strangers == MostStrangers)
                    m_crowd.Enqueue(stranger.Address, next);
                else
                    Take(next);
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

        void Take(IJob job)
        {
            if (job.Stranger is { IsOut: true })
            {
                job.Drop();
                return;
            }
            jobs.Add(job);
            strangers += job.Stranger == null ? 0 : 1;
        }

        void DoAll() => jobs.ForEach(job => job.Do());
    }

    private sealed class Job<T>(Func<T> work, Visitor? stranger)
        : TaskCompletionSource<T>(TaskCreationOptions.RunContinuationsAsynchronously),
            IJob
    {
        private T m_result = default!;
        private Exception? m_failure;

        public Visitor? Stranger => stranger;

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
