/*
 * Sets the edges of the field, which are zero until BattleContext.Init calls Init. They are put
 * together from whole units and tenths in fixed point, without floating-point numbers: the left
 * edge is -3 - 0.8 = -3.8.
 */
namespace Holm.Battle;

/// <summary>The bounds of the field.</summary>
public sealed class BattleConfigData
{
    public FP SceneBoundaryLeft { get; private set; }
    public FP SceneBoundaryRight { get; private set; }
    public FP SceneBoundaryTop { get; private set; }
    public FP SceneBoundaryBottom { get; private set; }
    public FP WallBoundaryBottom { get; private set; }

    public void Init()
    {
        SceneBoundaryLeft = FP.One * -3 + FP.EN1 * -8;
        SceneBoundaryRight = FP.One * 3 + FP.EN1 * 8;
        SceneBoundaryTop = FP.One * 6 + FP.EN1 * 5;
        SceneBoundaryBottom = FP.One * -6 + FP.EN1 * -5;
        WallBoundaryBottom = FP.One * -3 + FP.EN1 * -3;
    }
}
