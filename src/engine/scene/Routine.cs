using System.Collections;

namespace Holm.Engine;

/// <summary>Something a routine can wait for: it goes on in the first frame that finds this done.</summary>
public interface IWait
{
    bool isDone { get; }
}

/// <summary>Waits for seconds of play, which stop while the time scale is 0.</summary>
public sealed class WaitForSeconds(float seconds)
{
    public float seconds { get; } = seconds;
}

/// <summary>Waits for seconds of the wall clock.</summary>
public sealed class WaitForRealSeconds(float seconds)
{
    public float seconds { get; } = seconds;
}

/// <summary>Waits until a condition holds, which is asked once a frame.</summary>
public sealed class WaitUntil(Func<bool> condition) : IWait
{
    public bool isDone => condition();
}

/// <summary>
/// Steps that run one a frame. A step may yield null (go on next frame), WaitForSeconds, WaitForRealSeconds,
/// further steps to run in between, or any IWait: another routine, a web request, a scene on its way.
/// </summary>
public sealed class Routine : IWait
{
    private static readonly List<Routine> s_running = [];

    private readonly Behaviour m_host;
    private readonly int m_activeTurn;
    private readonly Stack<IEnumerator> m_steps = new();
    private IWait? m_wait;
    private float m_until,
        m_realUntil;
    private int m_steppedAt = -1;

    private Routine(Behaviour host, IEnumerator steps)
    {
        m_host = host;
        m_activeTurn = host.sceneObject.ActiveTurn;
        m_steps.Push(steps);
    }

    public bool isDone { get; private set; }

    public void Stop() => isDone = true;

    internal static Routine Start(Behaviour host, IEnumerator steps)
    {
        var routine = new Routine(host, steps);
        if (!host.sceneObject.activeInHierarchy)
            EngineLog.Warning($"{host.Place} is switched off and can't start a routine");
        s_running.Add(routine);
        routine.Advance();
        return routine;
    }

    internal static void RunAll()
    {
        var end = s_running.Count;
        for (var i = 0; i < end; i++)
            s_running[i].Advance();
        s_running.RemoveAll(static routine => routine.isDone);
    }

    internal static void Clear() => s_running.Clear();

    private void Advance()
    {
        // An object that was switched off and on again, as one out of a pool, doesn't go on with what it did before.
        if (m_host.IsDestroyed || !m_host.sceneObject.activeInHierarchy || m_host.sceneObject.ActiveTurn != m_activeTurn)
            Stop();
        if (isDone || m_steppedAt == Time.frameCount || Time.time < m_until || Time.unscaledTime < m_realUntil)
            return;
        try
        {
            if (m_wait is { isDone: false })
                return;
            m_wait = null;
            Step();
        }
        catch (Exception e)
        {
            Stop();
            EngineLog.Exception(e, $"routine of {m_host.Place}");
        }
    }

    private void Step()
    {
        m_steppedAt = Time.frameCount;
        while (m_steps.TryPeek(out var steps))
        {
            if (!steps.MoveNext())
                m_steps.Pop();
            else if (steps.Current is IEnumerator inner)
                m_steps.Push(inner);
            else
            {
                WaitFor(steps.Current);
                return;
            }
        }
        Stop();
    }

    private void WaitFor(object? what)
    {
        if (what is WaitForSeconds play)
            m_until = Time.time + play.seconds;
        else if (what is WaitForRealSeconds real)
            m_realUntil = Time.unscaledTime + real.seconds;
        else
            m_wait = what as IWait;
    }
}
