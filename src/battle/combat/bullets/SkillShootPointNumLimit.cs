namespace Holm.Battle;

/// <summary>Keeps several areas or bullets from hitting one actor too often.</summary>
public sealed class SkillShootPointNumLimit
{
    /// <summary>Seconds between two hits.</summary>
    public FP m_hitDurTime;

    public void Init(FP hitDuration) => m_hitDurTime = hitDuration;

    /// <summary>Whether the actor may be hit now; if so, the hit counts.</summary>
    public bool CheckHitRecord(FP nowTime, ActorEntity actor) => throw new NotImplementedException();
    public void Destroy() => throw new NotImplementedException();
}

/// <summary>Remembers when an area last hit whom.</summary>
public static class SkillShootPointNumRecordPool
{
    public static void Clear() { }
}
