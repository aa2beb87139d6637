/*
 * Carries a buff from Create to Destroy: its stack number, the row that goes with it, the timer
 * that ends it, and the BuffDot and function that act for it. BuffManger takes items from a pool
 * and calls Create, then ReplaceAdd when the same buff comes again. The end of the buff's time and
 * MarkToFree both work through m_durTimer, whose callback asks the manager to remove the buff.
 */
namespace Holm.Battle;

/// <summary>One buff on one actor.</summary>
public sealed class BufferItem : FMemPoolObject
{
    private const string ExpireTimer = "BuffExpire";

    private readonly Action m_buffExpired;
    private readonly BuffDot m_dot = new();
    private BuffManger m_buffMgr = null!;
    private FTimer? m_durTimer;

    // How caster and carrier stretch the buff's time.
    private FP m_finalDurationRatio;

    public BufferItem() => m_buffExpired = DestroyBuffFromTimer;

    public int BuffID { get; private set; }
    public int BuffStackNum { get; private set; }

    /// <summary>Binds only buffs that repeat their row.</summary>
    public int BuffMaxStackNum { get; set; }

    // The hit that brought the buff, if one did.
    public uint SourceSkillId { get; private set; }
    public uint SourceSubSkillId { get; private set; }
    public ActorEntity? CasterEntity { get; private set; }
    public BuffSource m_buffSource { get; private set; }

    /// <summary>The row of the current stack.</summary>
    public BuffAttrConfig m_attrConfig { get; private set; } = null!;
    public BuffConfigClient m_clientConfig { get; private set; } = null!;
    public BuffBaseFunc? m_buffFunc { get; private set; }

    public BuffConfig m_baseConfig => m_clientConfig.buffConfig;

    /// <summary>How often the row's attributes count.</summary>
    public int AttrTimes => IsRepeating(m_baseConfig) ? BuffStackNum : 1;

    private BattleContext Context => m_buffMgr.Context;
    /// <summary>
    /// A DurTime of 4 with a ratio of 1.5 gives 6.
    /// </summary>
    private FP FullTime => m_attrConfig.DurTime * m_finalDurationRatio;
    /// <summary>
    /// Ask FTimer.IsNull first: a buff without a time limit may have no timer.
    /// </summary>
    private FP LeftTime => m_durTimer!.m_triggerTime - Context.time;

    /// <summary>Whether the buff has one row for all stacks.</summary>
    public static bool IsRepeating(BuffConfig buff) =>
        (BuffReplaceType)buff.ReplaceType
            is BuffReplaceType.BUFF_REPLACE_REPEAT_ADD_ATTR
                or BuffReplaceType.BUFF_REPLACE_REPEAT_ADD_ATTR_RESET_TIME;

    public void Create(
        BuffManger buffMgr,
        ActorEntity? caster,
        BuffConfigClient config,
        BuffSource buffSource,
        int stackNum,
        uint sourceSkillId,
        uint sourceSubSkillId,
        FP durationRatio
    )
    {
        m_buffMgr = buffMgr;
        CasterEntity = caster;
        m_clientConfig = config;
        BuffID = config.buffConfig.BuffID;
        m_buffSource = buffSource;
        SourceSkillId = sourceSkillId;
        SourceSubSkillId = sourceSubSkillId;
        BuffStackNum = Math.Max(stackNum, 1);
        BuffMaxStackNum = config.GetBuffMaxStackNum();
        // Needs the stack number, and FullTime below needs this row and the ratio.
        m_attrConfig = config.FindAttr(BuffStackNum)!;
        m_finalDurationRatio = durationRatio;
        // Before the first tick, which may call MarkToFree: set afterwards, the full time would
        // replace the timer that is to remove the buff.
        SetDurtime(FullTime);
        // May tick at once, while m_buffFunc is still null and the manager doesn't list the buff
        // yet.
        m_dot.Init(this, buffMgr.m_actor);
        // Chosen by the first row and kept for later stacks, which reach it through
        // OnStackChanged.
        m_buffFunc = BuffFuncFactory.CreateFunc((BuffFuncType)m_attrConfig.FuncData.FuncId);
        m_buffFunc?.Create(this, buffMgr.m_actor, m_attrConfig.FuncData);
    }

    /// <summary>The actor gets the buff once more. True when its attributes may have changed.</summary>
    public bool ReplaceAdd(int stackNum)
    {
        switch ((BuffReplaceType)m_baseConfig.ReplaceType)
        {
            case BuffReplaceType.BUFF_REPLACE_INSTEAD:
                SetDurtime(FullTime);
                return false;
            case BuffReplaceType.BUFF_REPLACE_ADD_TIME:
                // LeftTime is read before SetDurtime destroys the old timer. With 3 left and a
                // full time of 6, the new timer runs for 9.
                if (!FTimer.IsNull(m_durTimer))
                    SetDurtime(LeftTime + FullTime);
                return false;
            case BuffReplaceType.BUFF_REPLACE_ADD_ATTR:
                RepalaceAddAttr(stackNum);
                return true;
            case BuffReplaceType.BUFF_REPLACE_REPEAT_ADD_ATTR:
                ReplaceRepeatAddAttr(stackNum);
                return true;
            case BuffReplaceType.BUFF_REPLACE_REPEAT_ADD_ATTR_RESET_TIME:
                // Before the stack is added, since its tick may mark the buff for removal and a
                // later reset would undo that.
                SetDurtime(FullTime);
                ReplaceRepeatAddAttr(stackNum);
                return true;
            default:
                return false;
        }
    }

    /// <summary>Lengthens the time that is left, or shortens it.</summary>
    public void AdjustDurtime(FP val)
    {
        if (val != FP.Zero && !FTimer.IsNull(m_durTimer))
            SetDurtime(LeftTime + val * m_finalDurationRatio);
    }

    /// <summary>Removes the buff once the callbacks of this frame are through, unless it gets new time before.</summary>
    public void MarkToFree()
    {
        // Takes the place of the running timer, so marking twice still leaves one removal. The
        // manager's list isn't touched here, which lets OnShiledValEnd mark buffs while it walks
        // the list.
        Context.timerMgr.DestroyTimer(ref m_durTimer);
        m_durTimer = Context.timerMgr.CreateOnceFrameTimer(ExpireTimer, m_buffExpired);
    }

    public void TriggerEffect() => m_buffMgr.ShowTrigger(this);

    public void InitFromPool() { }

    public void Destroy()
    {
        Context.timerMgr.DestroyTimer(ref m_durTimer);
        m_dot.Destroy();
        m_buffFunc?.Destroy();
        m_buffFunc = null;
        CasterEntity = null;
    }

    private void SetDurtime(FP durTime)
    {
        // Comes before the check of the time type, so a removal that MarkToFree has asked for is
        // also called off for a buff without a time limit.
        Context.timerMgr.DestroyTimer(ref m_durTimer);
        if (m_baseConfig.TimeType != (byte)BuffTimeType.BUFF_TIME_DURING)
            return;
        // With 2 left and 5 taken away, such a state gets 0 instead of -3.
        if (BuffConfigMgr.Instance.GetBuffForbidRule(m_baseConfig.State.StateID) is { AffectedByResistance: 1 })
            durTime = TSMath.Max(durTime, FP.Zero);
        m_durTimer = Context.timerMgr.CreateOnceTimer(ExpireTimer, durTime, m_buffExpired);
    }

    /// <summary>The row itself has the strength of its stack.</summary>
    private void RepalaceAddAttr(int stackNum)
    {
        // A given number replaces the old one and isn't added to it: from 3, a 5 gives 5 and a 0
        // gives 4.
        BuffStackNum = stackNum >= 1 ? stackNum : BuffStackNum + 1;
        m_attrConfig = m_clientConfig.FindAttr(BuffStackNum)!;
        // Reads the row through m_attrConfig, so the new row must be in place.
        m_dot.RefreshAttr();
        if (m_buffFunc == null)
            return;
        m_buffFunc.OnStackChanged(m_attrConfig.FuncData);
        var owner = m_buffMgr.m_actor;
        if (!owner.IsDied)
            ActorEntityEventHelper.SendBuffStackNumChange(owner, BuffID, BuffStackNum);
    }

    private void ReplaceRepeatAddAttr(int stackNum)
    {
        // With a maximum of 5, both one more on top of 5 and a given 8 end at 5.
        BuffStackNum = Math.Min(stackNum >= 1 ? stackNum : BuffStackNum + 1, BuffMaxStackNum);
        // Works out the heal again with the new AttrTimes, before the tick below uses it.
        m_dot.RefreshAttr();
        if (m_attrConfig.DotTickConfig.TickWhenAdd != 0)
            m_dot.Dot();
        // If the tick has led to Destroy, m_buffFunc is null by now and the call is skipped.
        m_buffFunc?.OnStackChanged(m_attrConfig.FuncData);
    }

    private void DestroyBuffFromTimer() => m_buffMgr.RmvBuff(BuffID);
}
