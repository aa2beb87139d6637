namespace Holm.Server;

/// <summary>Has room for so many errands at once. The others take turns, and who has gone meanwhile is waited for no longer.</summary>
internal sealed class Workshop(int places)
{
    private readonly Turns<TaskCompletionSource> m_waiting = new();
    private int m_free = places;

    public Task Enter(ulong address, CancellationToken isGone)
    {
        var turn = new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously);
        lock (m_waiting)
        {
            if (m_free > 0)
            {
                m_free--;
                return Task.CompletedTask;
            }
            m_waiting.Enqueue(address, turn);
        }
        isGone.Register(() => turn.TrySetCanceled());
        return turn.Task;
    }

    public void Leave()
    {
        lock (m_waiting)
        {
            while (m_waiting.TryDequeue(out var next))
                if (next.TrySetResult())
                    return;
            m_free++;
        }
    }
}
