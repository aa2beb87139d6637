/*
 * Remembers the speed, culling mode and float values wanted for an actor's animators. The setters
 * store a value and pass it to the living animators, while RecoveryAnimator gives the stored state
 * to a single one.
 */
namespace Holm.Game;

public sealed partial class ActorAnimatorAgent
{
    private float m_speed = 1;

    private AnimatorCullingMode m_cullingMode = AnimatorCullingMode.CullUpdateTransforms;

    public void ClearAnimator() => m_listAnimator.Clear();

    /// <summary>
    /// Resets only what is remembered; animators keep their current settings until something is
    /// applied to them again.
    /// </summary>
    public void ClearAllValue()
    {
        m_values.Clear();
        m_speed = 1;
        m_cullingMode = AnimatorCullingMode.CullUpdateTransforms;
    }

    public void SetSpeed(float speed)
    {
        m_speed = speed;
        GetLiving().ForEach(animator => animator.speed = speed);
    }

    public void SetAnimCullingMode(AnimatorCullingMode mode)
    {
        m_cullingMode = mode;
        GetLiving().ForEach(animator => animator.cullingMode = mode);
    }

    public void RecoveryAnimator(Animator animator)
    {
        animator.speed = m_speed;
        animator.cullingMode = m_cullingMode;
        foreach (var (id, value) in m_values)
            animator.SetFloat(id, value);
    }

    public void ReBindAnimator(Animator animator)
    {
        // Rebinding puts the animator's parameters back to their defaults, so the stored values
        // have to follow it.
        animator.Rebind();
        RecoveryAnimator(animator);
    }
}
