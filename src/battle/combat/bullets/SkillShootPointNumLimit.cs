namespace Holm.Battle;

/// <summary>Keeps one or several areas and bullets from hitting an actor too often.</summary>
public sealed class SkillShootPointNumLimit
{
    private readonly Dictionary<uint, FP> m_nextCanHitTime = [];

    /// <summary>Seconds between two hits.</summary>
    public FP m_hitDurTime;

    public void Init(FP hitDuration) => m_hitDurTime = hitDuration;

    /// <summary>Whether the actor may be hit now; if so, the hit counts.</summary>
    public bool CheckHitRecord(FP nowTime, ActorEntity actor)
    {
        if (m_nextCanHitTime.TryGetValue(actor.ActorID, out var next) && nowTime < next) return false;
        m_nextCanHitTime[actor.ActorID] = nowTime + m_hitDurTime;
        return true;
    }

    public void Destroy() => m_nextCanHitTime.Clear();
}
