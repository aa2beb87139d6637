/*
 * Lets a buff react to what happens to its owner: a skill's hit or a gained build adds another
 * buff, and a countdown kills the owner. OnCreate subscribes or starts a timer, and the handlers
 * then check the buff's parameters before they act. The countdown keeps a frame timer that has to
 * be destroyed together with the buff.
 */
namespace Holm.Battle;

// Params: skill of a hit (0: any, -2: the owner's gun), shot (0: any), chance, buff, whom it gets, 1 for hits of skills alone
public sealed class BuffFuncHitAddBuff : BuffBaseFunc
{
    private enum AddBuffTargetType
    {
        Caster = 1,
        Target,
    }

    protected override void OnCreate() => Listen(ActorEntityEventType.SkillImpact, OnHit);

    private void OnHit(ActorEntity target, DamageInfo damage, SkillImpactData impactData, SkillImpactSource source)
    {
        if (damage.damage < 0 || (Param(5) == 1 && source.m_skillId == 0))
            return;
        // The chance is rolled last, so hits that fail the other filters use up no roll.
        if ((Param(1) != 0 && Param(1) != impactData.m_shootId) || !IsSkill(source.m_skillId) || !TestRate(Ratio(2)))
            return;
        var receiver = (AddBuffTargetType)Param(4) switch
        {
            AddBuffTargetType.Caster => m_owner,
            AddBuffTargetType.Target => target,
            _ => null,
        };
        if (!ActorEntityHelper.IsDied(receiver))
            AddBuff(receiver, Param(3));
    }
}

// Params: build, buff for having gained it
public sealed class BuffFuncLearnBuildAddBuff : BuffBaseFunc
{
    protected override void OnCreate() => Listen(ActorEntityEventType.ActorBuildAdd, OnBuildAdd);

    private void OnBuildAdd(uint buildId)
    {
        if (buildId == (uint)Param(0))
            AddBuff(m_owner, Param(1));
    }
}

// Params: seconds until the owner dies, in ten-thousandths
public sealed class BuffFuncKillSelf : BuffBaseFunc
{
    private FP m_endTime;
    private FTimer? m_tickTimer;

    protected override void OnCreate()
    {
        // A parameter of 25000 gives an end 2.5 seconds from now.
        m_endTime = Context.time + Ratio(0);
        // With 0 or less the owner dies within OnCreate and no timer is made.
        if (Param(0) <= 0)
            Kill();
        else
            Context.timerMgr.CreateLoopFrameTimer(ref m_tickTimer, "BuffFuncKillSelf", WaitKill);
    }

    protected override void OnDestroy() => Context.timerMgr.DestroyTimer(ref m_tickTimer);

    private void WaitKill()
    {
        if (m_endTime > Context.time)
            return;
        // Stopped before the kill, so that the loop can't kill a second time.
        Context.timerMgr.DestroyTimer(ref m_tickTimer);
        Kill();
    }

    private void Kill()
    {
        // Set before the event, so that whoever handles the death already finds 0 health.
        m_owner.ActorData.Hp = 0;
        ActorEntityEventHelper.SendStateEvent(m_owner, ActorStateEvent.Actor_Die);
    }
}
