/*
 * Gives skill elements their life cycle: Init, Start, Stop and Destroy keep the status, and
 * subclasses act in the On methods that these call. Init comes first, since it sets the caster,
 * the play data and the id that the rest relies on, and it makes a used handle ready to start
 * again. SkillTemplateHandle adds the element's data and takes both triggers from it.
 * SkillVisualProxyHandle passes start, stop and destroy on to the visual's callbacks under the
 * handle's id.
 */
namespace Holm.Battle;

public enum SkillElementStatus
{
    ELEM_STATUS_INIT,
    ELEM_STATUS_RUN,
    ELEM_STATUS_STOP,
}

/// <summary>Runs one element of a timeline while its skill plays: from its start trigger to its stop trigger.</summary>
public abstract class SkillElementHandle
{
    protected uint m_skillId;
    protected SkillAttrDamageData[] m_damageAttr = [];
    protected SkillPlayData m_playData = null!;

    /// <summary>Unique in a battle; the visual knows the element by it.</summary>
    public uint m_handleGID { get; private set; }
    public SkillElementStatus Status { get; private set; }
    public ActorEntity CasterActor { get; private set; } = null!;
    public BattleContext Context => CasterActor.m_context;

    public abstract SkillTriggleParam GetStartTriggleParam();
    public abstract SkillTriggleParam GetStopTriggleParam();

    /// <summary>What is wrong with the element; null when it can run.</summary>
    public virtual string? CheckElementConfig() => null;

    protected virtual void OnInit() { }

    protected virtual void OnStart(SkillPlayData playData, SkillTriggleEvent eventType) { }

    /// <summary>Called only after a start.</summary>
    protected virtual void OnStop() { }

    protected virtual void OnDestroy() { }

    /// <summary>Makes the handle ready for a run of the skill.</summary>
    public void Init(SkillPlayData playData, SkillAttrDamageData[] damageAttr)
    {
        m_playData = playData;
        m_damageAttr = damageAttr;
        m_skillId = playData.m_skillId;
        CasterActor = playData.CasterActor;
        // Context is reached through CasterActor, which must therefore be set before this. Each
        // Init takes a new id, even for a handle used before.
        m_handleGID = Context.AllocNextHandleGID();
        Status = SkillElementStatus.ELEM_STATUS_INIT;
        OnInit();
    }

    public void Start(SkillPlayData playData, SkillTriggleEvent eventType)
    {
        // An element stopped before its start also stays stopped until the next Init.
        if (Status != SkillElementStatus.ELEM_STATUS_INIT)
            return;
        // Set before OnStart, so that a Stop called from within it finds the element running and
        // still reaches OnStop.
        Status = SkillElementStatus.ELEM_STATUS_RUN;
        OnStart(playData, eventType);
    }

    public void Stop()
    {
        var wasRunning = Status == SkillElementStatus.ELEM_STATUS_RUN;
        // Set before OnStop, so that a second Stop called from within it does nothing.
        Status = SkillElementStatus.ELEM_STATUS_STOP;
        if (wasRunning)
            OnStop();
    }

    public void Destroy()
    {
        Stop();
        // Runs on each call, even for an element that never started, unlike OnStop.
        OnDestroy();
    }

    /// <summary>
    /// Needs a caster that has a SkillCaster.
    /// </summary>
    protected SkillRepeatMgr GetRepeatTrigger() => CasterActor.SkillCaster!.RepeatTriggerMgr;
}

public abstract class SkillTemplateHandle<T>(T elemData) : SkillElementHandle
    where T : SkillElemData
{
    protected readonly T m_elemData = elemData;

    public T ElemData => m_elemData;

    public override SkillTriggleParam GetStartTriggleParam() => m_elemData.m_triggleStart;

    public override SkillTriggleParam GetStopTriggleParam() => m_elemData.m_triggleStop;
}

/// <summary>An element that only the visual shows.</summary>
public abstract class SkillVisualProxyHandle<T>(T elemData) : SkillTemplateHandle<T>(elemData)
    where T : SkillElemData
{
    protected override void OnStart(SkillPlayData playData, SkillTriggleEvent eventType) =>
        Tell(playData.VisualInterface.OnHandleStart, nameof(SkillPlayVisualInterface.OnHandleStart));

    protected override void OnStop() => Tell(m_playData.VisualInterface.OnHandleStop, nameof(SkillPlayVisualInterface.OnHandleStop));

    protected override void OnDestroy() =>
        Tell(m_playData.VisualInterface.OnHandleDestroy, nameof(SkillPlayVisualInterface.OnHandleDestroy));

    /// <summary>
    /// For subclasses to announce the element; this call also carries its data, while the later
    /// ones give only the id.
    /// </summary>
    protected void TellCreated(Action<uint, T>? call, string name)
    {
        try
        {
            call?.Invoke(m_handleGID, m_elemData);
        }
        catch (Exception e)
        {
            Report(name, e);
        }
    }

    private void Tell(Action<uint>? call, string name)
    {
        // An exception from the visual is reported and goes no further, so it cannot break off the
        // battle's own step.
        try
        {
            call?.Invoke(m_handleGID);
        }
        catch (Exception e)
        {
            Report(name, e);
        }
    }

    private void Report(string name, Exception e) =>
        HostErrors.Report($"[Exception]SkillPlayVisualInterface.{name}. skillId:{m_skillId}.", e);
}

/// <summary>An element that shoots or spawns.</summary>
public abstract class SkillShootBaseHandle<T>(T elemData) : SkillTemplateHandle<T>(elemData)
    where T : SkillElemData;
