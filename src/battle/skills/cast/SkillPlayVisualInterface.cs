namespace Holm.Battle;

/// <summary>Calls of the visual of one run of a skill, each with the number of an element's handle.</summary>
public sealed class SkillPlayVisualInterface
{
    public Action<uint, SkillElemEffect>? OnCreateEffectHandle;
    public Action<uint, SkillElemLineEffect>? OnCreateLineEffectHandle;
    public Action<uint, SkillElemSound>? OnCreateSoundHandle;
    public Action<uint, SkillElemHideObj>? OnCreateHifrObjHandle;
    public Action<uint>? OnHandleStart;
    public Action<uint>? OnHandleStop;
    public Action<uint>? OnHandleDestroy;
    public Action<uint, FP>? OnSkillDurationChange;

    public void Clear()
    {
        OnCreateEffectHandle = null;
        OnCreateLineEffectHandle = null;
        OnCreateSoundHandle = null;
        OnCreateHifrObjHandle = null;
        OnHandleStart = null;
        OnHandleStop = null;
        OnHandleDestroy = null;
        OnSkillDurationChange = null;
    }
}
