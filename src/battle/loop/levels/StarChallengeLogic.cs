/*
 * Marks its level StarChallengeType, for which LevelExpCalc.AddExp adds no experience.
 */
namespace Holm.Battle;

public sealed class StarChallengeLogic : BattleLevelLogic
{
    public StarChallengeLogic(BattleContext context) : base(context, BattleLevelLogicType.StarChallengeType) { }
}
