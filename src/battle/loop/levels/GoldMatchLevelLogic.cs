/*
 * Runs as a plain BattleLevelLogic that is marked GoldMatchType.
 */
namespace Holm.Battle;

public sealed class GoldMatchLevelLogic : BattleLevelLogic
{
    public GoldMatchLevelLogic(BattleContext context) : base(context, BattleLevelLogicType.GoldMatchType) { }
}
