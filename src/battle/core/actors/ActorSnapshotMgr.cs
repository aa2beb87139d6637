namespace Holm.Battle;

/// <summary>Keeps the snapshots of dead actors as long as an effect wants them.</summary>
public sealed class ActorSnapshotMgr : BattleSystem
{
    private readonly Dictionary<uint, int> m_dicIndexSnapshotNum = [];
    private readonly List<ActorSnapshot> m_actorSnapshotList = [];

    public override void OnDestroy()
    {
        foreach (var snapshot in m_actorSnapshotList)
            FMemPool<ActorSnapshot>.Instance.Free(snapshot);
        m_actorSnapshotList.Clear();
        m_dicIndexSnapshotNum.Clear();
    }

    /// <summary>One more effect wants the actor's snapshot, should it die.</summary>
    public void NeedActorSnapshot(uint actorId) => m_dicIndexSnapshotNum[actorId] = m_dicIndexSnapshotNum.GetValueOrDefault(actorId) + 1;

    public void CheckNeedActorSnapshotByDestroy(ActorEntity? actor)
    {
        if (actor != null && m_dicIndexSnapshotNum.ContainsKey(actor.ActorID))
            CreateActorSnapshot(actor);
    }

    /// <summary>Taken once: a later one changes nothing.</summary>
    public void CreateActorSnapshot(ActorEntity actor)
    {
        if (GetActorSnapshot(actor.ActorID) != null)
            return;
        var snapshot = FMemPool<ActorSnapshot>.Instance.Alloc();
        snapshot.Init(actor);
        m_actorSnapshotList.Add(snapshot);
    }

    public ActorSnapshot? GetActorSnapshot(uint actorId)
    {
        foreach (var snapshot in m_actorSnapshotList)
            if (snapshot.actorId == actorId)
                return snapshot;
        return null;
    }

    /// <summary>One effect less; the last one takes the snapshot along.</summary>
    public void DestroyActorSnapshot(uint actorId)
    {
        if (!m_dicIndexSnapshotNum.TryGetValue(actorId, out var users))
            return;
        if (users > 1)
        {
            m_dicIndexSnapshotNum[actorId] = users - 1;
            return;
        }
        m_dicIndexSnapshotNum.Remove(actorId);
        var snapshot = GetActorSnapshot(actorId);
        if (snapshot == null)
            return;
        m_actorSnapshotList.Remove(snapshot);
        FMemPool<ActorSnapshot>.Instance.Free(snapshot);
    }
}
