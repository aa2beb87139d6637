/*
 * Works out the bullet's place from the time since it was fired, not from its last place. OnCreate
 * fixes the caster's position as the start, the two points and the duration; Fly then turns the
 * battle time into a share t and puts the bullet there, until t reaches 1 and the flight ends.
 */
namespace Holm.Battle;

/// <summary>Along a curve from its caster over one point to another, in a fixed time. No hit stops it before.</summary>
internal sealed class BezierFlight(FlyBullet bullet) : Flight(bullet)
{
    private FP m_startTime;
    private FP m_time;
    private TSVector m_start;
    private TSVector m_firstPoint;
    private TSVector m_secondPoint;

    public override void OnCreate(in CreatFlyBulletParam param)
    {
        m_start = Shot.m_lastCheckPos = Bullet.m_caster.Position;
        // The bonus shortens the flight: 2 seconds with a bonus of 0.25 become 1.5.
        m_time = Param.m_runTime * (FP.One - Shot.m_speedBonus);
        m_startTime = Context.time;
        var first = new TSVector(Param.m_firstX, 0, Param.m_firstY);
        var second = new TSVector(Param.m_secondX, 0, Param.m_secondY);
        if (Param.m_bezierGetPosType == MoveBezierGetPosType.RangeOfRandom)
        {
            // Each range holds its low end in x and its high end in y. Four numbers are drawn, in
            // this order.
            first = new TSVector(Draw(Param.m_firstXRange), 0, Draw(Param.m_firstYRange));
            second = new TSVector(Draw(Param.m_secondXRange), 0, Draw(Param.m_secondYRange));
        }
        if (Param.m_axisLockType == FlyBulletAxisLockType.FollowPlayerMoveDir)
        {
            // Turns both offsets before the start is added, so the curve opens towards where the
            // caster faces when it fires.
            var rotation = TSQuaternion.LookRotation(Bullet.m_caster.Forward);
            (first, second) = (rotation * first, rotation * second);
        }
        (m_firstPoint, m_secondPoint) = (first + m_start, second + m_start);
    }

    public override FlightResult Fly(ref TSVector velocity, ref TSVector direction)
    {
        var t = (Context.time - m_startTime) / m_time;
        if (t >= FP.One)
            return FlightResult.Ends;
        Bullet.CheckHitsOnly(direction);
        Shot.m_isTurned = true;
        Bullet.MoveTo(Bullet.transform.position, CalcBezierPos(t), CalcBezierForward(t));
        return FlightResult.GoesOn;
    }

    private FP Draw(TSVector2 range) => Context.random.Next(range.x, range.y);

    private TSVector CalcBezierPos(FP t)
    {
        // For coordinates 0, 10 and 0 and t at 0.5, a and b are both 5, and so is the result: the
        // first point bends the curve without lying on it.
        var a = m_start + (m_firstPoint - m_start) * t;
        var b = m_firstPoint + (m_secondPoint - m_firstPoint) * t;
        return a + (b - a) * t;
    }

    /// <summary>Where the curve leads to, drawn a little towards +x and +z by the 1 in each slope.</summary>
    private TSVector CalcBezierForward(FP t)
    {
        return new TSVector(
            Slope(m_start.x, m_firstPoint.x, m_secondPoint.x),
            0,
            Slope(m_start.z, m_firstPoint.z, m_secondPoint.z)
        ).normalized;

        FP Slope(FP p0, FP p1, FP p2) => FP.One - 2 * p0 + 2 * p0 * t + 2 * p1 - 4 * t * p1 + 2 * t * p2;
    }
}
