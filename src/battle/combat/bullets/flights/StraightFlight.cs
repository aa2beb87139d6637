namespace Holm.Battle;

/// <summary>
/// Ahead, faster or slower, and to its target if it follows one. A hit or the range ends it. Unlike those that derive from it, it isn't made anew
/// for each shot, so what changes on the way stands in <see cref="Shot"/>.
/// </summary>
internal class StraightFlight(FlyBullet bullet) : Flight(bullet)
{
    /// <summary>Turns the bullet before it moves. False when it keeps its way.</summary>
    protected virtual bool Steer(ref TSVector direction) => false;

    /// <summary>Bends the way for the coming frames. False when it stays as it is.</summary>
    protected virtual bool Bend(ref TSVector acceleration) => false;

    protected virtual void OnReflect() { }

    public sealed override FlightResult Fly(ref TSVector velocity, ref TSVector direction)
    {
        // What hits and areas do to the speed is no part of the velocity, or it would count anew in each step.
        var ownSpeed = velocity.magnitude;
        var speed = Bullet.CalAfterHitActorSpeed(ownSpeed);
        var isTurned = Steer(ref direction);
        isTurned |= Bullet.RotateToLockTarget(ref direction);

        var position = Bullet.transform.position;
        if (!Bullet.CheckBulletHit(ref position, ref direction, out var hasReflect))
            return FlightResult.Arrives;
        if (isTurned || hasReflect)
        {
            velocity = direction * ownSpeed;
            Shot.m_isTurned = true;
        }
        if (hasReflect)
            Reflect(direction, ref velocity);
        Bullet.MoveTo(position, position + direction * speed * Context.deltaTime, direction);
        Accelerate(velocity, direction);
        Shot.m_distance += speed * Context.deltaTime;
        Bullet.ShowScale();
        if (Shot.m_range <= FP.EN4 || Shot.m_distance < Shot.m_range)
            return FlightResult.GoesOn;
        if (!Shot.m_fliesBack && Bullet.m_bulletData.m_outRangeAction == SkillBulletOutRangeAction.ActionHitScene)
            Bullet.SendHitSceneEvent(Bullet.m_shootId, direction);
        return FlightResult.Arrives;
    }

    private void Reflect(TSVector direction, ref TSVector velocity)
    {
        OnReflect();
        Shot.m_baseDirection = direction;
        var friction = Bullet.m_bulletData.m_gravityHitFriction;
        if (friction > FP.EN4)
            velocity.y = velocity.y > FP.Zero ? TSMath.Max(velocity.y - friction, FP.Zero) : TSMath.Min(velocity.y + friction, FP.Zero);
    }

    private void Accelerate(TSVector velocity, TSVector direction)
    {
        var acceleration = direction * Bullet.m_bulletData.m_acceSpeed;
        if (Shot.m_hasGravity)
            acceleration.y = -Shot.m_gravity;
        Shot.m_isTurned |= Bend(ref acceleration) || Shot.m_hasGravity;
        Shot.m_velocity = velocity + acceleration * Context.deltaTime;
    }
}
