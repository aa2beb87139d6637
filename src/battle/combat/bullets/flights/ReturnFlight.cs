namespace Holm.Battle;

/// <summary>Back to where the bullet was fired. It hits on its way, but nothing stops it.</summary>
internal sealed class ReturnFlight(FlyBullet bullet) : Flight(bullet)
{
    public override FlightResult Fly(ref TSVector velocity, ref TSVector direction)
    {
        var step = Bullet.CalAfterHitActorSpeed(Bullet.m_bulletData.m_initMoveSpeed) * Context.deltaTime;
        var position = Bullet.transform.position;
        var home = MoveUtil.GetXZForward(Shot.m_startPos, position);
        var distance = home.magnitude;
        if (distance <= step)
            return FlightResult.Ends;
        var way = home / distance;
        Bullet.CheckHitsOnly(way);
        Bullet.MoveTo(position, position + way * step, way);
        return FlightResult.GoesOn;
    }
}
