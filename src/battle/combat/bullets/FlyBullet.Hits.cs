namespace Holm.Battle;

/// <summary>What a flying bullet hits, and what becomes of it then.</summary>
public sealed partial class FlyBullet
{
}

/// <summary>Slows a bullet down after a hit.</summary>
public sealed class BulletHitActorImpact : FMemPoolObject
{
    public uint m_actorGid;
    public FP m_destroyImpactTime;
    public FP m_bulletFlyResistance;

    public void InitFromPool() => (m_actorGid, m_destroyImpactTime) = (0, FP.Zero);
    public void Destroy() { }
}
