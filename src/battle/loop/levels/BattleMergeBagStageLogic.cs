namespace Holm.Battle;

/// <summary>The player arranges and merges the bag; no monster comes.</summary>
public sealed class BattleMergeBagStageLogic(BattleStageLogicCtrl owner) : BattleStageLogicBase(owner)
{
}
