using System.Collections.Concurrent;
using System.Diagnostics;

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

    // Whoever asks for little doesn't wait until all is done that others want.
    private static readonly TimeSpan s_longest = TimeSpan.FromMilliseconds(50);

    // Battles are played again here, and their call chains are long.
    private const int StackSize = 16 << 20;

    private readonly BlockingCollection<IJob> m_jobs = [];
    private readonly Turns<IJob> m_crowd = new(),
        m_players = new();
    private readonly World m_world;
    private readonly Thread m_thread;

    public GameThread(World world)
    {
        m_world = world;
        m_thread = new Thread(Work, StackSize) { IsBackground = true, Name = "server" };
    }

    private interface IJob
    {
        /// <summary>Who waits for it; null for the server itself.</summary>
        Visitor? Visitor { get; }
        bool IsOfStranger { get; }
        void Drop();
        void Do();
        void Finish();
    }

    public void Start() => m_thread.Start();

    /// <summary>The task ends when what the work has done is on the disk.</summary>
    /// <param name="visitor">Who has asked for it.</param>
    /// <param name="isOfStranger">He comes in with this, or asks over the web. If he has to give way first, it isn't done.</param>
    public Task<T> Run<T>(Func<T> work, Visitor? visitor = null, bool isOfStranger = false)
    {
        var job = new Job<T>(work, visitor, isOfStranger);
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

    public Task Run(Action work, Visitor? visitor = null) =>
        Run(
            () =>
            {
                work();
                return true;
            },
            visitor
        );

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
        while (!m_jobs.IsCompleted || IsAnybodyWaiting())
        {
            var patience =
                IsAnybodyWaiting() ? 0
                : m_world.WhenIdle == null ? IdleMilliseconds
                : PauseMilliseconds;
            for (; m_jobs.TryTake(out var next, patience); patience = 0)
                (next.IsOfStranger ? m_crowd : m_players).Enqueue(next.Visitor?.Address ?? 0, next);

            if (!IsAnybodyWaiting() && !m_jobs.IsAddingCompleted && m_world.WhenIdle is { } work)
            {
                m_world.WhenIdle = null;
                work();
                continue;
            }

            // When they can't be written together each tries alone, and hears its own refusal.
            jobs.Clear();
            if (!IsAnybodyWaiting() && m_world.Options.TicksByItself)
                m_world.Tick();
            else if (!m_world.TryTogether(DoSome))
                jobs.ForEach(job => job.Do());
            m_world.Listeners.Tick();
            jobs.ForEach(job => job.Finish());
        }

        bool IsAnybodyWaiting() => !m_crowd.IsEmpty || !m_players.IsEmpty;

        void DoSome()
        {
            while (jobs.Count < MostStrangers && m_crowd.TryDequeue(out var next))
            {
                if (next.Visitor is { IsOut: true })
                    next.Drop();
                else
                    Do(next);
            }

            // However long strangers have taken, those who play have their own time.
            var start = Stopwatch.GetTimestamp();
            while (jobs.Count < MostTogether && Stopwatch.GetElapsedTime(start) < s_longest && m_players.TryDequeue(out var next))
                Do(next);
        }

        void Do(IJob job)
        {
            job.Do();
            jobs.Add(job);
        }
    }

    private sealed class Job<T>(Func<T> work, Visitor? visitor, bool isOfStranger)
        : TaskCompletionSource<T>(TaskCreationOptions.RunContinuationsAsynchronously),
            IJob
    {
        private T m_result = default!;
        private Exception? m_failure;

        public Visitor? Visitor => visitor;
        public bool IsOfStranger => isOfStranger;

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
