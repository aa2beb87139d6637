namespace Holm.Battle;

/// <summary>
/// How far one skill of one actor is: ready, playing, or cooling down. Time goes in steps: what a player's skill loses between them its next cooldown
/// makes up for, so that it fires as often as its cooldown says.
/// </summary>
public sealed class SkillCDCtrl : FMemPoolObject
{
    /// <summary>Who comes later than that has waited for a target.</summary>
    private static readonly FP s_mostLateness = 2 * FP.EN1;

    private BattleContext m_context = null!;
    private ActorEntity m_actor = null!;
    private SkillCDStatus m_status;
    private FP m_statusBeginTime;
    private FP m_basePlayingTime;

    // Asked for while the skill plays, and due when it cools down.
    private bool m_cacheResetCd;
    private FP m_cacheReduceTime;

    // By how much the last statuses have ended late.
    private FP m_lateness;

    public FP m_baseCDTime;
    public uint SkillID { get; private set; }
    public SkillCDMode CDMode { get; private set; }

    /// <summary>How long the current status lasts.</summary>
    public FP TotalStatusTime { get; set; }

    public SkillCDStatus Status
    {
        get => m_status;
        set
        {
            ChangeStatus(value);
            if (m_status != SkillCDStatus.CoolDown)
                return;
            TotalStatusTime -= m_lateness;
            m_lateness = FP.Zero;
            if (m_cacheResetCd)
            {
                m_cacheResetCd = false;
                ChangeStatus(SkillCDStatus.Active);
            }
            else if (m_cacheReduceTime > FP.Zero)
            {
                TotalStatusTime -= m_cacheReduceTime;
                m_cacheReduceTime = FP.Zero;
            }
        }
    }

    public FP StatusLeftTime =>
        TSMath.Max(FP.Zero, TotalStatusTime > FP.Zero ? TotalStatusTime - (m_context.time - m_statusBeginTime) : FP.Zero);
    public FP StatusLeftPercent => TotalStatusTime > FP.Zero ? StatusLeftTime / TotalStatusTime : FP.Zero;

    /// <summary>Sets the lengths anew; the status goes on.</summary>
    public void Init(BattleContext context, ActorEntity actor, uint skillID, FP cdTime, FP playingTime, SkillCDMode skillCDMode)
    {
        m_context = context;
        m_actor = actor;
        SkillID = skillID;
        CDMode = skillCDMode;
        (m_baseCDTime, m_basePlayingTime) = (cdTime, playingTime);
        SetStatusTime();
    }

    public void ResetCD()
    {
        if (m_status == SkillCDStatus.Playing)
            m_cacheResetCd = true;
        else if (m_status == SkillCDStatus.CoolDown)
            Status = SkillCDStatus.Active;
    }

    public void AddCacheReduceCDTime(FP time) => m_cacheReduceTime += time;

    public void InitFromPool()
    {
        m_status = SkillCDStatus.Active;
        m_statusBeginTime = -FP.One; // long ago
        m_lateness = FP.Zero;
        m_basePlayingTime = FP.Zero;
        m_cacheReduceTime = FP.Zero;
        m_baseCDTime = FP.Zero;
        TotalStatusTime = FP.Zero;
        m_cacheResetCd = false;
    }

    public void Destroy() { }

    /// <summary>Who hears of the change still finds the old status.</summary>
    private void ChangeStatus(SkillCDStatus status)
    {
        if (status != m_status)
        {
            CountLateness();
            m_statusBeginTime = m_context.time;
            ActorEntityEventHelper.SendSkillCDStatusChange(m_actor, SkillID, m_status, status);
        }
        m_status = status;
        SetStatusTime();
    }

    private void CountLateness()
    {
        var late = m_context.time - m_statusBeginTime - TotalStatusTime;
        if (late > s_mostLateness || m_actor.ActorType == ActorEntityType.eMonster)
            m_lateness = FP.Zero;
        else if (late > FP.Zero)
            m_lateness += late;
    }

    private void SetStatusTime() =>
        TotalStatusTime = m_status switch
        {
            SkillCDStatus.CoolDown => m_baseCDTime,
            SkillCDStatus.Playing => m_basePlayingTime,
            _ => FP.Zero,
        };
}
