/*
 * Sets only the start: OnCreate places the bullet at the lower edge of the view and gives it
 * direction and velocity, after which the inherited Fly moves it like a straight bullet.
 */
namespace Holm.Battle;

/// <summary>Straight up from the bottom of the view, at a fixed angle; from the caster where there is no view.</summary>
internal sealed class DiagonalFlight(FlyBullet bullet) : StraightFlight(bullet)
{
    public override void OnCreate(in CreatFlyBulletParam param)
    {
        var caster = Bullet.m_caster;
        var (position, direction, range) = (caster.Position, caster.Forward, Context.logic.GetRangeConfig());
        if (range != TSVector2.zeroVector)
        {
            // With the caster at x 3 and a range of 5, the bullet starts at 8 or -2; another
            // setting leaves it at 3.
            if (Param.m_initPosType == InitPosType.InitBottomRight)
                position.x += range.x;
            else if (Param.m_initPosType == InitPosType.InitBottomLeft)
                position.x -= range.x;
            position.z -= range.y;
            direction = Param.m_Angle == 90 ? TSVector.forward : TSQuaternionUtil.RotateYAxis(TSVector.forward, Param.m_Angle);
        }
        Shot.m_lastCheckPos = position;
        Bullet.SetForward(direction);
        Bullet.SetPosition(position);
        if (Shot.m_fixedSpeed <= FP.Zero)
            Shot.m_velocity = direction.normalized * Bullet.m_bulletData.m_initMoveSpeed * (FP.One + Shot.m_speedBonus);
    }
}
