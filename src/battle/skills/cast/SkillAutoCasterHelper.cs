/*
 * Keeps a list of skill ids and, on each tick of a loop timer, asks the caster to play those that
 * aren't in cooldown. Ticks do nothing until SetActive has switched the helper on and its delay
 * has passed. Init must come first, since SetActive and Destroy use the context it stores.
 */
namespace Holm.Battle;

/// <summary>Casts an actor's automatic skills as soon as they are ready.</summary>
public sealed class SkillAutoCasterHelper : FMemPoolObject
{
    private readonly List<uint> m_skillIDList = [];
    private readonly Action m_autoPlaySkill;
    private BattleContext m_context = null!;
    private SkillCaster? m_skillCaster;
    private FTimer? m_autoPlayTimer;
    private bool m_active;
    private FP m_delayStartTime;

    public SkillAutoCasterHelper() => m_autoPlaySkill = AutoPlaySkill;

    public void Init(BattleContext context, SkillCaster skillCaster)
    {
        (m_context, m_skillCaster) = (context, skillCaster);
        context.timerMgr.CreateLoopTimer(ref m_autoPlayTimer, "SkillAutoCasterHelper.AutoPlaySkill", FP.EN1, m_autoPlaySkill);
    }

    public void AddSkill(uint skillID)
    {
        if (!m_skillIDList.Contains(skillID))
            m_skillIDList.Add(skillID);
    }

    public void SetActive(bool isActive, FP delayTime)
    {
        m_active = isActive;
        // Kept as a point in time: at time 10 with a delay of 2, ticks are idle before 12 and cast
        // from 12 on.
        m_delayStartTime = m_context.time + delayTime;
    }

    public void InitFromPool()
    {
        m_active = false;
        m_delayStartTime = FP.Zero;
    }

    public void Destroy()
    {
        m_skillIDList.Clear();
        // The timer goes before the caster is dropped, because a tick uses the caster without a
        // null check.
        m_context.timerMgr.DestroyTimer(ref m_autoPlayTimer);
        m_skillCaster = null;
    }

    private void AutoPlaySkill()
    {
        if (!m_active || m_delayStartTime > m_context.time)
            return;
        // A cast may add a skill.
        for (var i = 0; i < m_skillIDList.Count; i++)
            if (!m_skillCaster!.IsSkillInCD(m_skillIDList[i]))
                m_skillCaster.PlaySkill(m_skillIDList[i], false, true, false, false);
    }
}
