/*
 * Holds the delegate slots through which the battle's repeat handles reach the visual; an empty
 * slot means that nobody listens, so callers have to check for null.
 */
namespace Holm.Battle;

/// <summary>Calls of an actor's visual about elements that react to events, each with the numbers of the handle and of the skill.</summary>
public sealed class SkillRepeatVisualInterface
{
    public Action<uint, uint, SkillElemEffect>? OnCreateEffectHandle;
    public Action<uint, uint, SkillElemSound>? OnCreateSoundHandle;
    public Action<uint, uint, SkillElemHideObj>? OnCreateHideObjHandle;
    public Action<uint, uint>? OnDestroyHandle;
    /// <summary>
    /// Carries no ids, unlike the other slots, so a listener can't tell a handle or skill from the
    /// call.
    /// </summary>
    public Action? OnSelfDestroy;
    public Action<uint, uint, SkillShootTargetData>? OnShootTarget;
    public Action<uint, uint>? OnTranslateStart;
    public Action<uint, uint>? OnTranslateFinish;
    public Action<uint, uint, HitWallTriggerData>? OnHitScene;
    public Action<uint, uint>? OnSelfTrigger;
    public Action<uint, uint, FP>? OnSkillDurationChange;
    public Action<uint, uint>? OnBulletCreate;

    /// <summary>
    /// Empties every slot, so that old subscribers are neither called nor kept alive through this
    /// object. A slot added above has to be cleared here too.
    /// </summary>
    public void Clear()
    {
        OnCreateEffectHandle = null;
        OnCreateSoundHandle = null;
        OnCreateHideObjHandle = null;
        OnSelfDestroy = null;
        OnShootTarget = null;
        OnHitScene = null;
        OnSkillDurationChange = null;
        OnDestroyHandle = null;
        OnTranslateStart = null;
        OnTranslateFinish = null;
        OnSelfTrigger = null;
        OnBulletCreate = null;
    }
}
