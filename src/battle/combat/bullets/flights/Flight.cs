namespace Holm.Battle;

/// <summary>What a frame has done to a bullet.</summary>
internal enum FlightResult
{
    GoesOn,

    /// <summary>A hit or the range ends its way: it flies back, stays there for a while or ends, as its element says.</summary>
    Arrives,

    /// <summary>It is gone.</summary>
    Ends,
}

/// <summary>
/// A way of flying. It is made anew for each shot, so its fields need no reset. The bullet's own code does what all have in common: it waits,
/// stays at the end, follows its target, strikes with its areas and minds the edge of the view.
/// </summary>
internal abstract class Flight(FlyBullet bullet)
{
    /// <summary>Whether the bullet goes on without a velocity.</summary>
    public virtual bool CanHover => false;

    protected FlyBullet Bullet => bullet;
    protected ref Shot Shot => ref bullet.m_shot;
    protected SkillFlyBulletMoveMode Param => bullet.m_bulletData.m_flyBulletMoveMode;
    protected BattleContext Context => bullet.Context;

    /// <summary>Moves the bullet by one frame.</summary>
    /// <param name="velocity">With the caster's bonus of now.</param>
    /// <param name="direction">That of the velocity.</param>
    public abstract FlightResult Fly(ref TSVector velocity, ref TSVector direction);

    /// <summary>The bullet was made: it stands where it was fired, and has its velocity.</summary>
    public virtual void OnCreate(in CreatFlyBulletParam param) { }

    /// <summary>It sets off, at once or after its delay.</summary>
    public virtual void OnStartFly() { }

    public virtual void OnDestroy() { }
}
