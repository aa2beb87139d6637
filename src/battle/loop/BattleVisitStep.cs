/*
 * Replays a recorded battle: UpdateStep runs the frames that the engine clock has made due,
 * several per update when it is behind, up to the record's frame count. BindSource has to come
 * first, since UpdateStep reads the record.
 */
namespace Holm.Battle;

#pragma warning disable HOLM901 // Real time decides when a frame runs, never what happens in it.

/// <summary>Plays a recorded battle.</summary>
public sealed class BattleVisitStep : BattleStep
{
    private const int MaxFramesPerUpdate = 10;

    private InputCmdDataSet m_cmdSet = null!;

    public FP m_visitPlaySpeed = FP.One;

    public void BindSource(InputCmdDataSet source) => m_cmdSet = source;

    protected override void OnInit() => m_visitPlaySpeed = FP.One;

    public override void UpdateStep()
    {
        var now = BattleContext.Driver.GetEngineTime();
        // Speed 2 halves the wait between frames; zero can't divide and plays at normal speed.
        var length = Seconds(m_visitPlaySpeed == FP.Zero ? Context.deltaTime : Context.deltaTime / m_visitPlaySpeed);
        for (var count = 0; m_currFrame < m_cmdSet.TotalRunFrameCount; count++)
        {
            if (count == MaxFramesPerUpdate)
            {
                // Forgets the backlog left after ten frames.
                m_lastFrameTime = now;
                return;
            }
            var due = m_lastFrameTime + length;
            if (due > now)
                return;
            StepNext();
            m_lastFrameTime = due;
        }
    }
}
