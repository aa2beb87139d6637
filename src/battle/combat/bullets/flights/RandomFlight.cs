namespace Holm.Battle;

/// <summary>Ahead, but every now and then it turns to another side. The directions lie around one that changes only with a bounce.</summary>
internal sealed class RandomFlight(FlyBullet bullet) : StraightFlight(bullet)
{
    private FTimer? m_timer;
    private TSVector m_aim;
    private bool m_isTurning;

    public override void OnStartFly() => StartRandomChangeDir();

    public override void OnDestroy() => Context.timerMgr.DestroyTimer(ref m_timer);

    protected override bool Steer(ref TSVector direction)
    {
        if (!m_isTurning)
            return false;
        direction = RotateToRandomDir(direction);
        return true;
    }

    protected override void OnReflect() => m_isTurning = false;

    private void StartRandomChangeDir()
    {
        Context.timerMgr.DestroyTimer(ref m_timer);
        var time = TSMath.Max(FP.Zero, Context.random.Next(Param.m_selectMinTime, Param.m_selectMaxTime));
        m_timer = Context.timerMgr.CreateOnceTimer("StartRandomChangeDir", time, ChangeRandomDir);
    }

    private void ChangeRandomDir()
    {
        var degree = Context.random.Next(Param.m_minDegree, Param.m_maxDegree);
        m_isTurning = Shot.m_velocity.magnitude > FP.EN5;
        if (!m_isTurning)
            return;
        m_aim = TSQuaternionUtil.RotateYAxis(Shot.m_baseDirection, degree);
        StartRandomChangeDir();
    }

    private TSVector RotateToRandomDir(TSVector direction)
    {
        // The speed is turned into radians, but counts as degrees: bullets are made for the slow turn.
        var turned = TSVector.RotateTowards(direction, m_aim, Context.deltaTime * (Param.m_degreeChangeSpeed * TSMath.Deg2Rad));
        if (TSVector.Dot(turned, m_aim) < 95 * FP.EN2)
            return turned;
        m_isTurning = false;
        return m_aim;
    }
}
