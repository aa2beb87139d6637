namespace Holm.Battle;

/// <summary>The waves come.</summary>
public sealed class BattleFightStageLogic(BattleStageLogicCtrl owner) : BattleStageLogicBase(owner)
{
}
