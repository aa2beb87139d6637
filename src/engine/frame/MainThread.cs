using System.Collections.Concurrent;

namespace Holm.Engine;

/// <summary>Brings work that ended on another thread back to the one that runs the frames.</summary>
public static class MainThread
{
    private static readonly ConcurrentQueue<Action> s_posted = new();

    /// <summary>Runs the action at the beginning of the next frame.</summary>
    public static void Post(Action action) => s_posted.Enqueue(action);

    /// <summary>Does work in the background, and then tells how it went at the beginning of a frame.</summary>
    public static void Run<T>(Func<T> work, Action<Task<T>> done)
    {
        var task = Task.Run(work);
        KeepInStep(task.ContinueWith(_ => Post(() => done(task)), TaskScheduler.Default));
    }

    /// <summary>In a tour game time stands still for work in the background: there this returns only when the task has ended.</summary>
    public static T KeepInStep<T>(T task)
        where T : Task
    {
        if (!Time.isHurried)
            return task;
        var meter = Tour.playing?.meter;
        var begun = meter is null ? 0 : FrameMeter.now;
        Task.WaitAny(task);
        meter?.LeaveOutSince(begun);
        return task;
    }

    internal static void RunPosted()
    {
        // What an action posts waits for the next frame.
        for (var left = s_posted.Count; left > 0 && s_posted.TryDequeue(out var action); left--)
        {
            try
            {
                action();
            }
            catch (Exception e)
            {
                EngineLog.Exception(e, "posted to the main thread");
            }
        }
    }

    internal static void Clear() => s_posted.Clear();
}
