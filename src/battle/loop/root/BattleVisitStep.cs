/*
 * Extends the frame stepper with a play speed, initially one, and a command source.
 */
namespace Holm.Battle;

/// <summary>Plays a recorded battle.</summary>
public sealed class BattleVisitStep : BattleStep
{
    public FP m_visitPlaySpeed = FP.One;

    public void BindSource(InputCmdDataSet source) => throw new NotImplementedException();
}
