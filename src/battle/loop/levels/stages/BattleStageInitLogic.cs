/*
 * Re-triggers each player's cached skills before the merge stage is entered, so the stage is over
 * within a single update.
 */
namespace Holm.Battle;

/// <summary>Lasts until the first frame.</summary>
public sealed class BattleStageInitLogic(BattleStageLogicCtrl owner) : BattleStageLogicBase(owner)
{
    public override void OnStart()
    {
        foreach (var player in Players)
            player.m_randomBuildCtrl.ReTriggerCacheSkill();
        m_owner.ChangeStage(BattleGamePlayStage.MergeBagStage, true);
    }
}
