namespace Holm.Battle;

/// <summary>Keeps one or several areas and bullets from hitting an actor too often.</summary>
public sealed class SkillShootPointNumLimit
{
    // Only while there are hits to remember: most explosions are over at once, and can share one.
    private Dictionary<uint, FP>? m_nextCanHitTime;

    /// <summary>Seconds between two hits.</summary>
    public FP m_hitDurTime;

    /// <summary>Forgets all hits: whoever shares the limit may have gone on counting after its owner's end.</summary>
    public void Init(FP hitDuration)
    {
        Destroy();
        m_hitDurTime = hitDuration;
    }

    /// <summary>Whether the actor may be hit now; if so, the hit counts.</summary>
    public bool CheckHitRecord(FP nowTime, ActorEntity actor)
    {
        if (m_nextCanHitTime == null)
        {
            m_nextCanHitTime = FDataPool<Dictionary<uint, FP>>.Instance.Alloc();
            // Room for a full field at once: none has to grow in the middle of a fight.
            m_nextCanHitTime.EnsureCapacity(256);
        }
        if (m_nextCanHitTime.TryGetValue(actor.ActorID, out var next) && nowTime < next)
            return false;
        m_nextCanHitTime[actor.ActorID] = nowTime + m_hitDurTime;
        return true;
    }

    public void Destroy()
    {
        m_nextCanHitTime?.Clear();
        FDataPool<Dictionary<uint, FP>>.Instance.Free(m_nextCanHitTime);
        m_nextCanHitTime = null;
    }
}
