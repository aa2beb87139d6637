namespace Holm.Battle;

/// <summary>What an actor was at its death, for the effects that outlive it.</summary>
public sealed class ActorSnapshot : FMemPoolObject
{
    public uint actorId { get; private set; }
    public ActorAttrData attrData { get; private set; } = null!;
    public int MaxHp { get; private set; }
    public ActorEntitySide actorEntitySide { get; private set; }
    public TSVector currPos { get; private set; }
    public TSVector currForward { get; private set; }

    public void Init(ActorEntity? actor)
    {
        if (actor == null)
            return;
        actorId = actor.ActorID;
        SetSnapshotData(actor);
    }

    /// <summary>An actor that is gone leaves it as it is: its attributes serve another one by now.</summary>
    public void SetSnapshotData(ActorEntity? actor)
    {
        if (actor == null)
            return;
        attrData.Set(actor.ActorData.AttrData);
        MaxHp = actor.ActorData.MaxHp;
        actorEntitySide = actor.ActorEntitySide;
        currPos = actor.Position;
        currForward = actor.Forward;
    }

    public void InitFromPool()
    {
        attrData = FMemPool<ActorAttrData>.Instance.Alloc();
        actorId = 0;
        MaxHp = 0;
        actorEntitySide = ActorEntitySide.SideNone;
        currPos = currForward = TSVector.zero;
    }

    public void Destroy() => FMemPool<ActorAttrData>.Instance.Free(attrData);
}
