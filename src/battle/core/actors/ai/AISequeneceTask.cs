/*
 * Each update either starts the current task or moves it on, and the index advances in the same
 * update once that task isn't running.
 */
namespace Holm.Battle;

/// <summary>Runs its tasks one after the other, one step a frame.</summary>
public sealed class AISequeneceTask : AIBaseTask
{
    private int m_index;
    private bool m_isLoop;

    protected override void OnInit() => m_isLoop = m_cfg.Param[0] != FP.Zero;

    protected override bool OnEnter()
    {
        m_index = 0;
        return true;
    }

    protected override void OnUpdate()
    {
        if (m_index >= m_taskList.Count)
        {
            if (!m_isLoop || m_taskList.Count == 0)
            {
                Exit();
                return;
            }
            m_index = 0;
        }
        var task = m_taskList[m_index];
        if (task.IsRunning)
            task.Update();
        else
            task.Enter();
        // A task that refused to start is skipped like one that has ended; its successor starts on
        // the next update.
        if (!task.IsRunning)
            m_index++;
    }
}
