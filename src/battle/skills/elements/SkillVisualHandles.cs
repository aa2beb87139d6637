/*
 * Announces effects, hidden objects, line effects and sounds to the visual side of a skill. The
 * classes differ in the VisualInterface callback that their OnInit passes to TellCreated.
 */
namespace Holm.Battle;

public sealed class SkillEffectHandle(SkillElemEffect elemData) : SkillVisualProxyHandle<SkillElemEffect>(elemData)
{
    /// <summary>
    /// The interface is read here, so the play data must be in place before OnInit runs.
    /// </summary>
    protected override void OnInit() =>
        TellCreated(m_playData.VisualInterface.OnCreateEffectHandle, nameof(SkillPlayVisualInterface.OnCreateEffectHandle));
}

public sealed class SkillHideObjHandle(SkillElemHideObj elemData) : SkillVisualProxyHandle<SkillElemHideObj>(elemData)
{
    /// <summary>
    /// Callback and name must stay a pair, as the compiler checks neither against the other.
    /// </summary>
    protected override void OnInit() =>
        TellCreated(m_playData.VisualInterface.OnCreateHifrObjHandle, nameof(SkillPlayVisualInterface.OnCreateHifrObjHandle));
}

public sealed class SkillLineEffectHandle(SkillElemLineEffect elemData) : SkillVisualProxyHandle<SkillElemLineEffect>(elemData)
{
    protected override void OnInit() =>
        TellCreated(m_playData.VisualInterface.OnCreateLineEffectHandle, nameof(SkillPlayVisualInterface.OnCreateLineEffectHandle));
}

public sealed class SkillSoundHandle(SkillElemSound elemData) : SkillVisualProxyHandle<SkillElemSound>(elemData)
{
    protected override void OnInit() =>
        TellCreated(m_playData.VisualInterface.OnCreateSoundHandle, nameof(SkillPlayVisualInterface.OnCreateSoundHandle));
}
