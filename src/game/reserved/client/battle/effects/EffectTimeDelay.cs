/*
 * Acts on scene objects some time after being enabled. EffectTimeDelay watches the clock in
 * Update, performs one action on its target per enabling, and on disabling takes back a switch of
 * the target object. Delay hides its own object and has a timer show it again. Showing it runs
 * OnEnable a second time, so Delay carries a flag that lets that pass through.
 */
namespace Holm.Game;

public enum EffectTimeDelayMode
{
    None,
    SceneObjectOn,
    SceneObjectOff,
    EmitterOn,
    EmitterOff,
    AnimationStart,
    AnimationStop,
}

/// <summary>Switches something some time after it has appeared.</summary>
public sealed class EffectTimeDelay : Behaviour
{
    /// <summary>
    /// Set once the action has run; until then OnDisable has nothing to take back.
    /// </summary>
    private bool m_trigger;
    private bool m_waits;
    private float m_fireAt;

    public EffectTimeDelayMode ModeSet { get; set; }
    public float timeDelay { get; set; }
    public Transform? trans { get; set; }
    public string skelAniName { get; set; } = "";

    protected override void OnEnable()
    {
        // Without a target or a mode there is nothing to wait for, and Update returns at once.
        m_waits = trans != null && ModeSet != EffectTimeDelayMode.None;
        // Enabled at time 10 with a delay of 2, it fires in the first Update at 12 or later.
        m_fireAt = Time.time + timeDelay;
    }

    protected override void Update()
    {
        if (!m_waits || Time.time < m_fireAt)
            return;
        m_waits = false;
        m_trigger = true;
        Fire(trans!.sceneObject);
    }

    protected override void OnDisable()
    {
        // Just the two object modes are undone below; emitters and animations stay as the action
        // left them.
        if (trans == null || !m_trigger)
            return;
        if (ModeSet == EffectTimeDelayMode.SceneObjectOn)
            trans.sceneObject.SetActive(false);
        if (ModeSet == EffectTimeDelayMode.SceneObjectOff)
            trans.sceneObject.SetActive(true);
    }

    private void Fire(SceneObject target)
    {
        switch (ModeSet)
        {
            case EffectTimeDelayMode.SceneObjectOn or EffectTimeDelayMode.SceneObjectOff:
                target.SetActive(ModeSet == EffectTimeDelayMode.SceneObjectOn);
                break;
            case EffectTimeDelayMode.EmitterOn:
                target.GetComponent<ParticleSystem>()?.Play();
                break;
            case EffectTimeDelayMode.EmitterOff:
                target.GetComponent<ParticleSystem>()?.Stop();
                break;
            // With an empty name no case matches, so nothing is played.
            case EffectTimeDelayMode.AnimationStart when skelAniName != "":
                DSkel.PlayAnimation(target, skelAniName, false, true);
                break;
            case EffectTimeDelayMode.AnimationStop when target.GetComponent<SkeletonAnimation>() is { } character:
                character.animationName = "";
                break;
        }
    }
}

/// <summary>Appears later than the rest of its effect.</summary>
public sealed class Delay : Behaviour
{
    /// <summary>
    /// Tells the enabling that Appear causes from one that comes from outside, which must hide the
    /// object and wait again.
    /// </summary>
    private bool m_enableMySelf;

    public float delayTime { get; set; } = 1;

    protected override void OnEnable()
    {
        if (!m_enableMySelf)
        {
            sceneObject.SetActive(false);
            GameTimerMgr.Instance.CreateOnceTimer(nameof(Delay), delayTime, Appear);
        }
        m_enableMySelf = false;
    }

    private void Appear()
    {
        // The timer is not cancelled on disabling or destruction, so it can fire when this
        // behaviour is gone.
        if (this == null)
            return;
        m_enableMySelf = true;
        sceneObject.SetActive(true);
        // Under an inactive parent SetActive(true) runs no OnEnable to use up the flag. Left set,
        // it would make the next real enabling skip its delay.
        if (!sceneObject.activeInHierarchy)
            m_enableMySelf = false;
    }
}
