/*
 * Waits for KillEntity events from Awake on and adds a killed monster's AddMana to the owning
 * player's Mana, as long as the actor itself still lives.
 */
namespace Holm.Battle;

/// <summary>Gives the owning player mana for kills.</summary>
public sealed class ActorAddMpCmpt : ActorEntityCmpt
{
    public override void Awake() => AddEventListener<ActorEntity, uint, int>(ActorEntityEventType.KillEntity, OnKillEntity);

    private void OnKillEntity(ActorEntity killed, uint skillId, int shootId)
    {
        if (m_actor.IsDied || m_actor.OwnPlayer == null || !ActorEntityHelper.IsMonsterActor(killed))
            return;
        m_actor.OwnPlayer.Mana += ((MonsterEntity)killed).Cfg.AddMana;
    }
}
