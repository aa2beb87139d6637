/*
 * Runs as a plain BattleLevelLogic that is marked SampleLevelType.
 */
namespace Holm.Battle;

public sealed class SampleLevelLogic : BattleLevelLogic
{
    public SampleLevelLogic(BattleContext context) : base(context, BattleLevelLogicType.SampleLevelType) { }
}
