/*
 * Gives buffs or casts a skill when the owner's health changes. The two classes with a threshold
 * also run their handler once in OnCreate, since an owner already below it would otherwise wait
 * for the next change. The one that gives buffs repeats by a timer while health stays low; the one
 * that casts has no timer and acts again only on a later change.
 */
namespace Holm.Battle;

// What happens when the owner's health changes.

// Params: share of health, buff, how often, seconds between two
public sealed class BuffFuncHpBelowTriggeAddBuff : BuffBaseFunc
{
    private int m_triggerCount;
    private FP m_nextAddBuffTime;
    private FTimer? m_tickTimer;

    protected override void OnCreate()
    {
        Listen(ActorEntityEventType.ActorHpChg, OnHpChg);
        if (m_owner.ActorData.HpPercent > FP.Zero)
            OnHpChg(m_owner.ActorData.HpPercent, false);
    }

    protected override void OnDestroy() => Context.timerMgr.DestroyTimer(ref m_tickTimer);

    private void OnHpChg(FP hpPercent, bool isDecrease)
    {
        // Health must be strictly below the share: with 3000, exactly 0.3 stops the timer. A limit
        // of 0 gives no buff at all.
        if (m_triggerCount >= Param(2) || hpPercent >= (FP)Param(0) / 10000)
        {
            Context.timerMgr.DestroyTimer(ref m_tickTimer);
        }
        else if (FTimer.IsNull(m_tickTimer))
        {
            // Created before the first tick, because with a limit of 1 that tick already destroys
            // the timer.
            Context.timerMgr.CreateLoopTimer(ref m_tickTimer, "add buff func tick", Param(3), AddBuffTick);
            AddBuffTick();
        }
    }

    private void AddBuffTick()
    {
        if (m_nextAddBuffTime < Context.time && m_triggerCount < Param(2))
        {
            AddBuff(m_owner, Param(1));
            m_triggerCount++;
            // Kept when the timer is destroyed, so health that recovers and drops again can't
            // bring the next buff early.
            m_nextAddBuffTime = Context.time + Param(3);
        }
        if (m_triggerCount >= Param(2))
            Context.timerMgr.DestroyTimer(ref m_tickTimer);
    }
}

// Params: share of health, skill, seconds between two
public sealed class BuffFuncHpBelowTriggePlaySkill : BuffBaseFunc
{
    private FP m_nextPlaySkillTime;

    protected override void OnCreate()
    {
        Listen(ActorEntityEventType.ActorHpChg, OnHpChg);
        if (m_owner.ActorData.HpPercent > FP.Zero)
            OnHpChg(m_owner.ActorData.HpPercent, false);
    }

    private void OnHpChg(FP hpPercent, bool isDecrease)
    {
        if (hpPercent >= (FP)Param(0) / 10000 || m_nextPlaySkillTime >= Context.time)
            return;
        PlaySkill(Param(1));
        m_nextPlaySkillTime = Context.time + Param(2);
    }
}

// Params: chance, buff
public sealed class BuffFuncHurtAddBuff : BuffBaseFunc
{
    protected override void OnCreate() => Listen(ActorEntityEventType.ActorHpChg, OnHpChg);

    private void OnHpChg(FP hpPercent, bool isDecrease)
    {
        // The chance is drawn before the check for death, so a fatal loss uses up a random number
        // too.
        if (isDecrease && TestRate(Ratio(0)) && !m_owner.IsDied)
            AddBuff(m_owner, Param(1));
    }
}
