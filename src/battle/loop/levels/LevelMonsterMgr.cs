/*
 * Declares how a level drives its monsters: it is set up with a level id, starts spawning from a
 * given wave, is updated, hears of actors that are created, killed or dead, and is asked whether
 * the waves have ended.
 */
namespace Holm.Battle;

/// <summary>The level's waves and its living monsters.</summary>
public sealed class LevelMonsterMgr(BattleLevelLogic logic)
{
    public void Init(uint levelID) => throw new NotImplementedException();
    public void StartSpawn(int startWave) => throw new NotImplementedException();
    public FP GetStartSpawnTime() => throw new NotImplementedException();
    public void OnUpdate() => throw new NotImplementedException();
    public bool CheckAllWaveEnd() => throw new NotImplementedException();
    public bool CheckCanTriggerTypeOthersEnd() => throw new NotImplementedException();
    public void OnActorCreate(ActorEntity actor) => throw new NotImplementedException();
    public void OnActorDie(ActorEntity actor) => throw new NotImplementedException();
    public void OnActorKill(ActorEntity killer, ActorEntity victim) => throw new NotImplementedException();
    public void DestroyAll() => throw new NotImplementedException();
}
