/*
 * Ends an effect in a soft way and makes it ready for its next showing. DelayDestroy treats each
 * of the three lists in its own manner: objects are hidden, particles stop emitting, animators get
 * a flag. OnEnable brings objects and emission back.
 */
namespace Holm.Game;

public interface IEffectDestroy
{
    void DelayDestroy();
}

/// <summary>Lets go of an effect softly: some parts vanish, others only stop to grow, the rest plays its end.</summary>
public sealed partial class EffectDestroyCtr : Behaviour, IEffectDestroy
{
    /// <summary>
    /// Set by DelayDestroy, so that OnEnable shows only objects that were hidden there.
    /// </summary>
    private bool m_setDisappeared;

    public List<SceneObject> DestroyImmediatelySceneObjects { get; } = [];
    public List<ParticleSystem> DestroyLateParticles { get; } = [];
    public List<Animator> DestroyAnimators { get; } = [];

    public void DelayDestroy()
    {
        m_setDisappeared = true;
        foreach (var part in DestroyImmediatelySceneObjects)
            ZavUtil.SetGoActive(part, false);
        // Particles already in the air live on.
        foreach (var particles in DestroyLateParticles)
            particles.emission = false;
        SetDestroy(true);
    }

    protected override void OnEnable()
    {
        if (m_setDisappeared)
            foreach (var part in DestroyImmediatelySceneObjects)
                ZavUtil.SetGoActive(part, true);
        m_setDisappeared = false;
        foreach (var particles in DestroyLateParticles)
            particles.emission = true;
    }

    private void SetDestroy(bool destroy)
    {
        foreach (var animator in DestroyAnimators)
            animator.SetBool("Destroy", destroy);
    }
}
