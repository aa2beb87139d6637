/*
 * Passes repeat events on to the delegates in the play's SkillRepeatVisualInterface, together with
 * the ids of the handle and the skill. The abstract base covers the events common to its handles,
 * while the sealed handles announce themselves in OnInit with their element data. The calls run
 * through the two Tell overloads, which skip an empty slot, catch what the visual throws and hand
 * it to HostErrors with the delegate's name.
 */
namespace Holm.Battle;

/// <summary>An element that only the visual shows, each time that something happens.</summary>
public abstract class SkillRepeatVisualProxyHandle<T>(T elemData) : SkillTemplateRepeatHandle<T>(elemData)
    where T : SkillElemData
{
    protected SkillRepeatVisualInterface VisualInter => m_ownPlayData.VisualInter;

    public override void OnShootTarget(ActorEntity caster, SkillTriggleShootData shootData, int triggleCount)
    {
        // Without a listener the method ends before it counts or filters targets.
        if (VisualInter.OnShootTarget is not { } call)
            return;
        var count = CountTargets(shootData, triggleCount);
        for (var i = 0; i < count; i++)
            if (Context.shootUtil.CanTriggerTarget(GetRepeatTriggleParam(), shootData.m_listTarget[i]))
                Tell(call, shootData.m_listTarget[i], nameof(OnShootTarget));
    }

    public override void OnTranslateStart(ActorEntity caster, int transId) => Tell(VisualInter.OnTranslateStart, nameof(OnTranslateStart));

    public override void OnTranslateFinish(ActorEntity caster, int transId) =>
        Tell(VisualInter.OnTranslateFinish, nameof(OnTranslateFinish));

    public override void OnHitScene(ActorEntity caster, HitWallTriggerData triggerData) =>
        Tell(VisualInter.OnHitScene, triggerData, nameof(OnHitScene));

    public override void OnSelfTrigger(ActorEntity caster) => Tell(VisualInter.OnSelfTrigger, nameof(OnSelfTrigger));

    public override void TriggerBulletCreate(ActorEntity ownActor) =>
        Tell(VisualInter.OnBulletCreate, nameof(SkillRepeatVisualInterface.OnBulletCreate));

    /// <summary>
    /// Being generic, it passes structs such as SkillShootTargetData or FP without boxing them. The
    /// name serves only the error text and has to match the delegate that is called.
    /// </summary>
    protected void Tell<TParam>(Action<uint, uint, TParam>? call, TParam param, string name)
    {
        try
        {
            call?.Invoke(m_handleGID, m_skillId, param);
        }
        catch (Exception e)
        {
            Report(name, e);
        }
    }

    private void Tell(Action<uint, uint>? call, string name)
    {
        try
        {
            call?.Invoke(m_handleGID, m_skillId);
        }
        catch (Exception e)
        {
            Report(name, e);
        }
    }

    private void Report(string name, Exception e) =>
        HostErrors.Report($"[Exception]SkillRepeatVisualInterface.{name}. skillId:{m_skillId}.", e);
}

public sealed class SkillRepeatEffectHandle(SkillElemEffect elemData) : SkillRepeatVisualProxyHandle<SkillElemEffect>(elemData)
{
    /// <summary>
    /// The visual gets the element data only here; later events carry just the ids and their own
    /// value, so it has to remember which element belongs to m_handleGID.
    /// </summary>
    protected override void OnInit() =>
        Tell(VisualInter.OnCreateEffectHandle, m_elemData, nameof(SkillRepeatVisualInterface.OnCreateEffectHandle));

    /// <summary>
    /// Needed besides the base class's events, because the base doesn't pass duration changes on.
    /// </summary>
    public override void OnSkillDurationChange(ActorEntity caster, FP durationTime) =>
        Tell(VisualInter.OnSkillDurationChange, durationTime, nameof(OnSkillDurationChange));
}

public sealed class SkillRepeatSoundHandle(SkillElemSound elemData) : SkillRepeatVisualProxyHandle<SkillElemSound>(elemData)
{
    protected override void OnInit() =>
        Tell(VisualInter.OnCreateSoundHandle, m_elemData, nameof(SkillRepeatVisualInterface.OnCreateSoundHandle));

    public override void OnSkillDurationChange(ActorEntity caster, FP durationTime) =>
        Tell(VisualInter.OnSkillDurationChange, durationTime, nameof(OnSkillDurationChange));
}

/// <summary>
/// Announces itself like the effect and sound handles, but doesn't forward changes of the skill's
/// duration.
/// </summary>
public sealed class SkillRepeatHideObjHandle(SkillElemHideObj elemData) : SkillRepeatVisualProxyHandle<SkillElemHideObj>(elemData)
{
    protected override void OnInit() =>
        Tell(VisualInter.OnCreateHideObjHandle, m_elemData, nameof(SkillRepeatVisualInterface.OnCreateHideObjHandle));
}
