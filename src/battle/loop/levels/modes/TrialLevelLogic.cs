/*
 * Plays waves in which the battle is lost once no player is alive, and reports each monster kill
 * to the visuals after the shared kill handling.
 */
namespace Holm.Battle;

/// <summary>A trial, in which kills count.</summary>
public sealed class TrialLevelLogic(BattleContext context) : WaveLevelLogic(context, BattleLevelLogicType.TrialType)
{
    protected override void OnNoPlayerAlive() => BattleFinish(false);

    protected override void OnActorKill(ActorEntity killer, ActorEntity victim)
    {
        base.OnActorKill(killer, victim);
        if (ActorEntityHelper.IsMonsterActor(victim))
            SendVisualEvent(EntityVisualEvent.LEVEL_PLAYER_KILL_MONSTER, syncSend: true);
    }
}
