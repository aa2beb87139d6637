/*
 * Tracks cooldowns with one pooled controller per skill id. CostMpAndAddCD charges a cast and sets
 * the controller's lengths from config, attributes and sub-skills; DoPlaySkill then switches it to
 * playing, and CheckSkillCDStatus moves it on to cooling down and active as time runs out. Resets
 * and reductions act on the same controllers. A skill without a controller counts as ready, and
 * requests to change its cooldown do nothing.
 */
namespace Holm.Battle;

/// <summary>The cooldowns of an actor's skills, in the order in which they were first cast.</summary>
public sealed partial class SkillCaster
{
    // How the durations of sub-skills count.
    private const int LongestDuration = 1;
    private const int SummedDuration = 2;

    private readonly List<SkillCDCtrl> m_listAllCdCtrls = new(2);

    /// <summary>Also while the skill plays.</summary>
    public bool IsSkillInCD(uint skillId) => GetSkillCdCtrl(skillId) is { Status: not SkillCDStatus.Active };

    public SkillCDCtrl? GetSkillCdCtrl(uint skillId)
    {
        foreach (var cdCtrl in m_listAllCdCtrls)
            if (cdCtrl.SkillID == skillId)
                return cdCtrl;
        return null;
    }

    /// <summary>The share of the skill's cooldown that is left.</summary>
    public FP GetSkillCDPercent(uint skillId) =>
        GetSkillCdCtrl(skillId) is { Status: SkillCDStatus.CoolDown } cdCtrl ? cdCtrl.StatusLeftPercent : FP.Zero;

    /// <summary>How long the skill plays; 0 when it doesn't.</summary>
    public FP GetSkillDurationTime(uint skillId) =>
        GetSkillCdCtrl(skillId) is { Status: SkillCDStatus.Playing } cdCtrl ? cdCtrl.TotalStatusTime : FP.Zero;

    public void SwitchSkillCDStatus(uint skillID, SkillCDStatus status)
    {
        if (GetSkillCdCtrl(skillID) is not { } cdCtrl)
            return;
        // In this mode the playing phase is skipped, so the cooldown starts with the cast and
        // GetSkillDurationTime gives 0 throughout.
        if (status == SkillCDStatus.Playing && cdCtrl.CDMode == SkillCDMode.CD_MODE_IGNORE_DURATION)
            status = SkillCDStatus.CoolDown;
        // Sent before the status changes, so listeners still find the skill playing.
        if (status == SkillCDStatus.CoolDown && cdCtrl.Status == SkillCDStatus.Playing)
            ActorEntityEventHelper.SendSkillDurationChange(m_actor, skillID, FP.Zero);
        cdCtrl.Status = status;
    }

    /// <summary>Lets the skill begin anew, with another cooldown.</summary>
    public void RestartCD(uint skillID, FP cdTime)
    {
        // The new length must be set before the switch: a skill that ignores its duration goes
        // straight to cooling down and reads it there. It holds until the next paid cast calls
        // Init.
        if (GetSkillCdCtrl(skillID) is { } cdCtrl)
            cdCtrl.m_baseCDTime = cdTime;
        SwitchSkillCDStatus(skillID, SkillCDStatus.Playing);
    }

    /// <summary>
    /// For a playing skill the reset is remembered, and the cooldown is skipped once playing ends.
    /// </summary>
    public void ResetCD(uint skillID) => GetSkillCdCtrl(skillID)?.ResetCD();

    // Reductions, for skills that allow them.

    /// <summary>While the skill plays, the time is kept for its cooldown.</summary>
    public void ReduceCDTime(uint skillID, FP reduceTime)
    {
        if (GetSkillCdCtrl(skillID) is not { } cdCtrl || !IsDynamic(cdCtrl))
            return;
        if (cdCtrl.Status == SkillCDStatus.Playing)
            cdCtrl.AddCacheReduceCDTime(reduceTime);
        else if (cdCtrl.Status == SkillCDStatus.CoolDown)
            cdCtrl.TotalStatusTime -= reduceTime;
    }

    public void ReduceCDPercentTime(uint skillID, FP percent)
    {
        // The share is taken of the whole status time, not of what is left: with 10 in total and 4
        // left, 0.2 takes off 2 and leaves 2. Unlike ReduceCDTime, this keeps nothing for later
        // while the skill plays.
        if (GetSkillCdCtrl(skillID) is { } cdCtrl)
            Reduce(cdCtrl, cdCtrl.TotalStatusTime * percent);
    }

    public void ReduceAllCDTime(FP reduceTime)
    {
        foreach (var cdCtrl in m_listAllCdCtrls)
            Reduce(cdCtrl, reduceTime);
    }

    public void ReduceAllCDPercentTime(FP percent)
    {
        foreach (var cdCtrl in m_listAllCdCtrls)
            Reduce(cdCtrl, cdCtrl.TotalStatusTime * percent);
    }

    private static void Reduce(SkillCDCtrl cdCtrl, FP time)
    {
        // The total may drop below zero; StatusLeftTime then gives 0, and the next status check
        // makes the skill active.
        if (cdCtrl.Status == SkillCDStatus.CoolDown && IsDynamic(cdCtrl))
            cdCtrl.TotalStatusTime -= time;
    }

    /// <summary>
    /// A skill without a config matches no pattern here and so counts as reducible.
    /// </summary>
    private static bool IsDynamic(SkillCDCtrl cdCtrl) => SkillConfigMgr.Instance.GetSkillBaseConfig(cdCtrl.SkillID) is not { DynamicCD: 0 };

    private void CheckSkillCDStatus()
    {
        // By index, because a status change sends an event, and a listener that casts a new skill
        // would add to the list and break a foreach.
        for (var i = 0; i < m_listAllCdCtrls.Count; i++)
        {
            var cdCtrl = m_listAllCdCtrls[i];
            if (cdCtrl.Status == SkillCDStatus.Playing && cdCtrl.StatusLeftTime <= FP.Zero)
                cdCtrl.Status = SkillCDStatus.CoolDown;
            // Asks the status anew instead of using else, so a skill with no cooldown gets from
            // playing to active within one frame.
            if (cdCtrl.Status == SkillCDStatus.CoolDown && cdCtrl.StatusLeftTime <= FP.Zero)
                cdCtrl.Status = SkillCDStatus.Active;
        }
    }

    /// <summary>
    /// Must run before DoPlaySkill, whose switch to playing needs the controller to exist.
    /// </summary>
    private void CostMpAndAddCD(SkillBaseConfg skillBaseCfg)
    {
        if (skillBaseCfg.CostMP != 0)
            m_actor.ActorData.MP -= skillBaseCfg.CostMP;
        // Only whole points are charged, and a skill that had to wait for another is paid for when it begins.
        if (skillBaseCfg.CostMana.AsLong > 0 && m_actor.OwnPlayer is { } player)
            player.Mana -= skillBaseCfg.CostMana.AsLong;
        var cdCtrl = GetSkillCdCtrl(skillBaseCfg.SkillID);
        var isFirst = cdCtrl == null;
        if (cdCtrl == null)
            m_listAllCdCtrls.Add(cdCtrl = FMemPool<SkillCDCtrl>.Instance.Alloc());
        var mode = (SkillCDMode)skillBaseCfg.SkillCDMode;
        // Refreshes the lengths at every paid cast, so attribute changes count from then on.
        cdCtrl.Init(Context, m_actor, skillBaseCfg.SkillID, CalcCDTime(skillBaseCfg), CalcPlayingTime(skillBaseCfg), mode);
        // An attached or automatic skill in this mode spends its first cast on starting the
        // cooldown: PlayOwnSkill sees the status and gives the run back unplayed.
        if (isFirst && mode == SkillCDMode.CD_MODE_IGNORE_DURATION)
            cdCtrl.Status = SkillCDStatus.CoolDown;
    }

    private FP CalcCDTime(SkillBaseConfg cfg)
    {
        var ratio = Limit(ActorAttrDataType.SkillCD, ActorAttrHelper.GetFinalAttr(m_actor, ActorAttrDataType.SkillCD, cfg.SkillID, 0));
        var speed = Limit(
            ActorAttrDataType.AtkSpeedRatio,
            ActorAttrHelper.GetCalFinalAttr(m_actor, ActorAttrDataType.AtkSpeedRatio, cfg.SkillID, 0)
        );
        // Attack speed divides and the cooldown attribute multiplies, both after clamping: 10 with
        // speed 0.25 and ratio -0.1 gives 10 / 1.25 * 0.9 = 7.2.
        return cfg.SkillCD / (FP.One + speed) * (FP.One + ratio);
    }

    private static FP Limit(ActorAttrDataType type, FP value) =>
        AttrDataCfgMgr.Instance.GetAttrDataConfig(type) is { } limits ? TSMath.Clamp(value, limits.MinLimit, limits.MaxLimit) : value;

    /// <summary>Sub-skills, if there are any, decide it alone: the longest of some, and the sum of others.</summary>
    private FP CalcPlayingTime(SkillBaseConfg cfg)
    {
        if (m_subSkillMgr?.GetAllSubSkillDatas(cfg.SkillID) is not { Count: > 0 } subSkills)
            return cfg.SkillDurationTime * GetDurationRatio(cfg.SkillID, 0);
        var (longest, sum) = (FP.Zero, FP.Zero);
        foreach (var data in subSkills)
        {
            if (SkillConfigMgr.Instance.GetSubSkillConfig(data.m_subSkillId) is not { } subSkill)
                continue;
            var duration = subSkill.SkillDurationTime * GetDurationRatio(cfg.SkillID, data.m_subSkillId);
            if (subSkill.SkillDurationMode == SummedDuration)
                sum += duration;
            else if (subSkill.SkillDurationMode == LongestDuration)
                longest = TSMath.Max(longest, duration);
        }
        // Durations of 2 and 3 in the longest mode and 1 and 1.5 in the summed mode give 3 + 2.5 =
        // 5.5. Sub-skills of another mode, or without a config, add nothing.
        return longest + sum;
    }

    private FP GetDurationRatio(uint skillId, uint subSkillId) =>
        FP.One + ActorAttrHelper.GetFinalAttr(m_actor, ActorAttrDataType.SkillDuration, skillId, subSkillId);

    private void DoFreeSkillCDCtrls()
    {
        foreach (var cdCtrl in m_listAllCdCtrls)
            FMemPool<SkillCDCtrl>.Instance.Free(cdCtrl);
        m_listAllCdCtrls.Clear();
    }
}
