/*
 * Runs as a plain BattleLevelLogic that is marked TowerType.
 */
namespace Holm.Battle;

public sealed class TowerLevelLogic : BattleLevelLogic
{
    public TowerLevelLogic(BattleContext context) : base(context, BattleLevelLogicType.TowerType) { }
}
