/*
 * Turns the arm from the centre to the bullet a little each frame and pushes the bullet outwards
 * along it. OnCreate sets the centre, the first distance and the outward speed; Fly renews the
 * centre if it follows the caster, adds the outward acceleration and moves the bullet.
 */
namespace Holm.Battle;

/// <summary>Around its caster, or around the point where it was fired, and outwards if it has a speed. No hit stops it.</summary>
internal sealed class OrbitFlight(FlyBullet bullet) : Flight(bullet)
{
    private TSVector m_center;
    private FP m_awaySpeed;

    /// <summary>
    /// Without a speed outwards the velocity is 0, and yet the bullet has to go on circling.
    /// </summary>
    public override bool CanHover => true;

    public override void OnCreate(in CreatFlyBulletParam param)
    {
        m_center = Param.m_followCaster ? Bullet.m_caster.Position : param.initPos;
        m_awaySpeed = Bullet.m_curSkillNotEffectByAttr ? FP.Zero : Param.m_awayInitSpeed;
        Shot.m_velocity = param.initForward * m_awaySpeed;
        Shot.m_lastCheckPos = m_center + TSVecterNormalizeUtil.TSVectorNormalized(param.initForward) * Param.m_AroundInitDis;
        Bullet.SetForward(Shot.m_velocity);
        Bullet.SetPosition(Shot.m_lastCheckPos);
    }

    public override FlightResult Fly(ref TSVector velocity, ref TSVector direction)
    {
        if (Param.m_followCaster)
            m_center = Bullet.m_caster.Position;
        m_awaySpeed += Param.m_awayAccel * Context.deltaTime;
        var arm = Bullet.transform.position - m_center;
        var turned = TSQuaternionUtil.RotateYAxis(arm, Param.m_fixDir * Context.deltaTime);
        Bullet.CheckHitsOnly(direction);
        // The areas' bonus is applied anew here and kept out of m_awaySpeed, or it would grow with
        // each frame.
        Shot.m_velocity = arm.normalized * m_awaySpeed * (FP.One + Shot.m_areaSpeed);
        Shot.m_isTurned = true;
        Bullet.MoveTo(Bullet.transform.position, m_center + turned + velocity * Context.deltaTime, Shot.m_velocity);
        return FlightResult.GoesOn;
    }
}
