namespace Holm.Battle;

/// <summary>Like a ball that is thrown up the field: it slows down, and comes back down.</summary>
internal sealed class ParabolaFlight(FlyBullet bullet) : StraightFlight(bullet)
{
    protected override bool Bend(ref TSVector acceleration)
    {
        acceleration.z = -Param.m_gravity;
        return true;
    }
}
