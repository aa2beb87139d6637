namespace Holm.Battle;

// What the owner gains by killing.

// Params: skill, seconds that each of its kills lengthens it, most seconds in one cast (0: no limit), both in ten-thousandths
public sealed class BuffFuncKillEnemyAddSkillDuration : BuffBaseFunc
{
    private FP m_cacheTime;

    protected override void OnCreate()
    {
        Listen(ActorEntityEventType.KillEntity, OnKillEntity);
        Listen(ActorEntityEventType.ActorSkillCDStatusChange, OnCDStatusChange);
    }

    private void OnKillEntity(ActorEntity actorEntity, uint sourceSkillId, int shootID)
    {
        if (
            sourceSkillId != (uint)Param(0)
            || m_owner.SkillCaster?.GetSkillCdCtrl(sourceSkillId) is not { Status: SkillCDStatus.Playing } cdCtrl
        )
            return;
        if (Param(2) > 0 && m_cacheTime >= Ratio(2))
            return;
        m_cacheTime += Ratio(1);
        cdCtrl.TotalStatusTime += Ratio(1);
        ActorEntityEventHelper.SendSkillDurationChange(m_owner, sourceSkillId, cdCtrl.TotalStatusTime);
    }

    private void OnCDStatusChange(uint skillID, SkillCDStatus lastStatus, SkillCDStatus curStatus)
    {
        if (curStatus != SkillCDStatus.Playing && skillID == (uint)Param(0))
            m_cacheTime = FP.Zero;
    }
}

// Params: killing skill (0: any), skill that cools down faster (0: all), by how much, most in one cast of the killing skill (0: no limit),
// not 0 for a share in place of seconds, not 0 for the player whose weapon the owner is. Amounts in ten-thousandths
public sealed class BuffFuncKillEnemyReduceCD : BuffBaseFunc
{
    private FP m_cacheTime;

    protected override void OnCreate()
    {
        Listen(ActorEntityEventType.KillEntity, OnKillEntity);
        Listen(ActorEntityEventType.ActorSkillCDStatusChange, OnCDStatusChange);
    }

    private void OnKillEntity(ActorEntity actorEntity, uint sourceSkillId, int shootID)
    {
        if ((Param(0) >= 1 && sourceSkillId != (uint)Param(0)) || (Param(3) > 0 && m_cacheTime >= Ratio(3)))
            return;
        m_cacheTime += Ratio(2);
        var actor = Param(5) != 0 ? m_owner.GetOwnerEntity() : m_owner;
        if (actor == null || actor.SkillCaster is not { } skills)
            return;
        var (skill, isShare) = ((uint)Param(1), Param(4) != 0);
        if (skill != 0 && isShare)
            skills.ReduceCDPercentTime(skill, Ratio(2));
        else if (skill != 0)
            skills.ReduceCDTime(skill, Ratio(2));
        else if (isShare)
            skills.ReduceAllCDPercentTime(Ratio(2));
        else
            skills.ReduceAllCDTime(Ratio(2));
    }

    private void OnCDStatusChange(uint skillID, SkillCDStatus lastStatus, SkillCDStatus curStatus)
    {
        if (curStatus == SkillCDStatus.Playing && skillID == (uint)Param(0))
            m_cacheTime = FP.Zero;
    }
}
