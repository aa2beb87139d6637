namespace Holm.Battle;

/// <summary>Counts the events that a bullet sends as if it had hit the scene.</summary>
internal struct HitSceneSeries
{
    private FP m_lastSendTime;
    private int m_totalSendCount;

    /// <summary>Whether one is to be sent now; if so, it counts.</summary>
    public bool IsDue(SkillBulletHitSceneParam param, FP startTime, FP nowTime)
    {
        if (param.m_count > 0 && m_totalSendCount >= param.m_count)
            return false;
        if (nowTime <= startTime + param.m_delay || nowTime < m_lastSendTime + param.m_interVal)
            return false;
        m_lastSendTime = nowTime;
        m_totalSendCount++;
        return true;
    }
}
