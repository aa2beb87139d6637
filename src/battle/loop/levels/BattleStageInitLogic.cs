namespace Holm.Battle;

/// <summary>Lasts until the first frame.</summary>
public sealed class BattleStageInitLogic(BattleStageLogicCtrl owner) : BattleStageLogicBase(owner)
{
}
