/*
 * Turns the weights into running sums once, draws a number up to their total at each entry, and
 * hands updates to the matching task until it stops running.
 */
namespace Holm.Battle;

/// <summary>Runs one of its tasks, chosen by weight.</summary>
public sealed class AIRandomSelectTask : AIBaseTask
{
    // The sums of the weights up to each task.
    private readonly List<FP> m_rateList = [];
    private FP m_totalVal;
    private AIBaseTask? m_chosen;

    protected override void OnInit()
    {
        for (var i = 0; i < m_taskList.Count; i++)
            m_rateList.Add(m_totalVal += m_cfg.Param[i]);
    }

    protected override bool OnEnter()
    {
        var draw = Context.random.Next(FP.Zero, m_totalVal);
        var index = 0;
        // With weights 1 and 3 the sums are 1 and 4: a draw of 2.5 passes the first and stops at
        // the second.
        while (index < m_rateList.Count && m_rateList[index] < draw)
            index++;
        m_chosen = index < m_taskList.Count ? m_taskList[index] : null;
        m_chosen?.Enter();
        return m_chosen != null;
    }

    protected override void OnUpdate()
    {
        if (m_chosen is { IsRunning: true })
            m_chosen.Update();
        else
            Exit();
    }
}
