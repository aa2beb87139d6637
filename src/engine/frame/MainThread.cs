using System.Collections.Concurrent;

namespace Holm.Engine;

/// <summary>Brings work that ended on another thread back to the one that runs the frames.</summary>
public static class MainThread
{
    private static readonly ConcurrentQueue<Action> s_posted = new();

    /// <summary>Runs the action at the beginning of the next frame.</summary>
    public static void Post(Action action) => s_posted.Enqueue(action);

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
