namespace Holm.Battle;

/// <summary>What an actor was at its death, for the effects that outlive it.</summary>
public sealed class ActorSnapshot : FMemPoolObject
{
    public uint actorId;
    public ActorAttrData attrData { get; private set; } = null!;
    public int MaxHp;
    public ActorEntitySide actorEntitySide;
    public TSVector currPos { get; private set; }
    public TSVector currForward;

    public void Init(ActorEntity? actor) => throw new NotImplementedException();
    public void SetSnapshotData(ActorEntity? actor) => throw new NotImplementedException();
    public void InitFromPool() => throw new NotImplementedException();
    public void Destroy() => throw new NotImplementedException();
}
