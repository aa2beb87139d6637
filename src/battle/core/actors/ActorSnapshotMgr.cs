namespace Holm.Battle;

/// <summary>Keeps the snapshots of dead actors as long as an effect wants them.</summary>
public sealed class ActorSnapshotMgr : BattleSystem
{
    public void NeedActorSnapshot(uint actorId) => throw new NotImplementedException();
    public void CheckNeedActorSnapshotByDestroy(ActorEntity? actor) => throw new NotImplementedException();
    public void CreateActorSnapshot(ActorEntity actor) => throw new NotImplementedException();
    public ActorSnapshot? GetActorSnapshot(uint actorId) => throw new NotImplementedException();
    public void DestroyActorSnapshot(uint actorId) => throw new NotImplementedException();
}
