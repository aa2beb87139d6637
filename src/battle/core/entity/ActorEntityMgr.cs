/*
 * Keeps the battle's actors in one list, announces their creation, death and kills through events,
 * and offers lookups by id and by side. Physics and target search are reached through it as well.
 */
namespace Holm.Battle;

/// <summary>Owns every actor of a battle, in the order in which they came.</summary>
public sealed class ActorEntityMgr : BattleSystem
{
    public event Action<ActorEntity>? OnActorCreate;
    public event Action<ActorEntity>? OnActorDieAction;

    /// <summary>Killer, then victim.</summary>
    public event Action<ActorEntity, ActorEntity>? OnActorKillAction;

    /// <summary>
    /// Compare it with ==, since a destroyed wall may still be referenced here.
    /// </summary>
    public ActorEntity? m_wallEntity;
    /// <summary>
    /// A foreach over it throws if the list changes meanwhile, so take care in loops that create or
    /// destroy actors.
    /// </summary>
    public List<ActorEntity> m_listActor = [];

    public ActorPhysics Physics => throw new NotImplementedException();
    public FindTargetHelper FindTargetHelper => throw new NotImplementedException();

    public ActorEntity? CreateActorEntity(ActorEntityCreateData createData) => throw new NotImplementedException();
    public bool DestroyActor(ActorEntity actor) => throw new NotImplementedException();
    public void OnActorDied(ActorEntity actor) => throw new NotImplementedException();
    public void OnActorKill(ActorEntity killer, ActorEntity victim) => throw new NotImplementedException();
    public ActorEntity? GetActorByID(uint id) => throw new NotImplementedException();
    public List<ActorEntity> GetAllActorsBySide(ActorEntitySide side) => throw new NotImplementedException();
    public List<ActorEntity> GetAllEnemyActors(ActorEntitySide side) => throw new NotImplementedException();
    /// <summary>
    /// Fills a walker that the caller supplies. One that has been walked stays at its end until
    /// Clear, so it cannot simply be walked again.
    /// </summary>
    public void GetAllActorsBySide(ActorEntitySideFilter filter, FMultiList<ActorEntity> result) => throw new NotImplementedException();
    public List<ActorEntity> GetPlayerEntityList() => throw new NotImplementedException();
    public ActorEntity? GetWallEntity() => m_wallEntity;
    public int GetFlockNeighbourActorCount(uint actorId) => throw new NotImplementedException();
}
