/*
 * Runs as a plain BattleLevelLogic that is marked TrialType.
 */
namespace Holm.Battle;

public sealed class TrialLevelLogic : BattleLevelLogic
{
    public TrialLevelLogic(BattleContext context) : base(context, BattleLevelLogicType.TrialType) { }
}
