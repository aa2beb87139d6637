namespace Holm.Battle;

/// <summary>Keeps running the first of its tasks that can start. It never ends by itself.</summary>
public sealed class AISequeneceSelectTask : AIBaseTask
{
    private AIBaseTask? m_runningTask;

    protected override bool OnEnter()
    {
        m_runningTask = null;
        return true;
    }

    protected override void OnUpdate()
    {
        m_runningTask?.Update();
        if (m_runningTask is { IsRunning: true })
            return;
        m_runningTask = null;
        foreach (var task in m_taskList)
        {
            if (!task.Enter())
                continue;
            m_runningTask = task;
            return;
        }
    }
}
